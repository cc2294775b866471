/*
 * Paints the background of the village as one stereo loop of a minute, and a few far calls as
 * recipes of their own. Day layers wind, leaves, a brook and birds on its stage, while Far dulls a
 * single call and plays it once. The song methods return plain buffers: each reserves Silence long
 * enough for its notes and adds Chirp or Whistle notes at running times. All chance comes from the
 * one Random handed down, so an added or moved draw changes everything drawn after it.
 */
using static Tuppets.Content.Sounds.Dsp;
using static Tuppets.Content.Sounds.Natural;

namespace Tuppets.Content.Sounds;

/// <summary>
/// The village when nobody does anything. Birds that one would recognise at every return of the loop
/// are not in it but single sounds, to be played now and then.
/// </summary>
public static class Ambience
{
    public static IEnumerable<Recipe> All =>
    [
        new("day", 60, Day) { Stereo = true, Loop = true, Loudness = -30, Space = Space.Valley },
        Far("cuckoo", _ => Coo([(0, 0.2, 1.0), (0.33, 0.32, 0.8)], 690, 0.03)),
        Far("dove", _ => Coo([(0, 0.2, 1), (0.27, 0.42, 1.13), (0.76, 0.3, 1)], 470, 0.12)),
        Far("woodpecker", r =>
        {
            // One second has to hold all thirteen knocks; the last starts at 0.526.
            var knocks = Silence(1);
            // The squared term shortens the gaps from 50 to 37 milliseconds, so the drumming
            // speeds up. The sine swells the peak from 0.75 to 1 at the seventh knock and back
            // again.
            for (var i = 0; i < 13; i++)
                knocks.Plus(Struck.Wood(840, 0.04, 0.3, r).ToPeak(0.6 + 0.4 * Math.Sin(Math.PI * (i + 2) / 16)), i * 0.051 - i * i * 0.0006);
            return knocks;
        }),
        Far("blackbird", r => Blackbird(r, 1.3)) with { Variants = 3 },
    ];

    /// <summary>
    /// The low-pass at 3500 takes off the highs, as distance does.
    /// </summary>
    private static Recipe Far(string name, Func<Random, double[]> sound) =>
        new("far-" + name, 1.5, (s, r) => s.Play(sound(r).LowPass(3500, 0.5), 0.01, 1, 0, 0.4)) { Space = Space.Valley, Loudness = -32 };

    private static void Day(Stage stage, Random random)
    {
        var length = stage.Seconds;
        // Both sides and all bands of leaves follow this one wind, so a gust is heard everywhere.
        // The floor of 0.06 in Wind matters: with both wanderers at -1 the sum would be -0.08, and
        // a broken power of a negative number is NaN.
        Func<double, double> gust = random.Wander(0.15, length), breeze = random.Wander(0.45, length);
        double Wind(double t) => Math.Clamp(0.45 + 0.36 * gust(t) + 0.17 * breeze(t), 0.06, 1);
        foreach (var side in new[] { -1, 1 })
        {
            // The cutoff follows the wind between 218 and 500 Hz. It is asked at t % length, so
            // that times past the end read the wind of the beginning.
            var rush = random.Noise(length).AsLoop(s => s.LowPass(t => 200 + 300 * Wind(t % length), 0.6).HighPass(70));
            stage.Play(rush.Shape(t => 0.25 + 0.75 * Wind(t)), 0, 0.16, side * 0.8, 0);
            for (var band = 0; band < 6; band++)
            {
                // The bands climb from 650 to about 6800 Hz. The growing exponent silences high
                // leaves first in a lull: at a wind of 0.5 the lowest band keeps 0.5, the highest
                // 0.15.
                double hz = 650 * Math.Pow(1.6, band), calm = 1 + 0.35 * band;
                var flutter = random.Wander(3 + band, length);
                var leaves = random.Noise(length).AsLoop(s => s.BandPass(hz, 1.1));
                // The result is dropped, so this relies on Shape changing the buffer itself. Side
                // -1 reads the wind 0.4 s ahead and side 1 as much behind, which lets a gust
                // travel across.
                leaves.Shape(t => Math.Pow(Wind(t - side * 0.4), calm) * (0.7 + 0.55 * flutter(t)));
                stage.Play(leaves, 0, 0.062 * Math.Pow(0.74, band), side * random.Range(0.5, 1), 0);
            }
        }
        // Random gaps with a mean of 1/70 s, some 4200 bubbles a minute, without a beat. Taking 1
        // - NextDouble keeps the logarithm away from zero.
        for (double t = 0; t < length; t += -Math.Log(1 - random.NextDouble()) / 70)
        {
            // The power of 1.5 favours deep bubbles: pitch runs from 380 to 2280 Hz, but a draw of
            // 0.5 gives only about 716.
            var brook = Bubble(380 * Math.Pow(6, Math.Pow(random.NextDouble(), 1.5)), random.Range(0.015, 0.06), random.Range(0.1, 0.5));
            stage.Play(brook.LowPass(2400, 0.5), t, 0.05 * Math.Pow(random.NextDouble(), 2), random.Range(0.1, 0.8), 0.25);
        }
        // A steady murmur under the bubbles, placed at 0.45, the middle of their range from 0.1 to
        // 0.8.
        stage.Play(random.Noise(length).AsLoop(s => s.BandPass(520, 0.6).LowPass(1300)), 0, 0.008, 0.45, 0);

        Sing(0.7, 6, -0.6, 0.075, 0.2, Tit);
        Sing(3.1, 9, 0.45, 0.07, 0.3, Finch);
        Sing(5.2, 11, -0.2, 0.065, 0.55, r => Blackbird(r, 2.2));
        Sing(2.4, 7, 0.85, 0.055, 0.35, Sparrow);
        Sing(8.0, 13, -0.85, 0.05, 0.6, Wren);
        Sing(4.4, 12, 0.1, 0.035, 0.9, Tit);

        void Sing(double first, double pause, double side, double gain, double far, Func<Random, double[]> bird)
        {
            // No song starts in the last second of the loop. A pause of 6 comes out between 3.3
            // and 9 s, and a greater far lowers the cutoff, from 8000 Hz at 0.2 to 4500 at 0.9.
            for (var t = first; t < length - 1; t += pause * random.Range(0.55, 1.5))
                stage.Play(bird(random).LowPass(9000 - 5000 * far, 0.5), t, gain * random.Range(0.5, 1.1), side + random.Range(-0.08, 0.08), far);
        }
    }

    /// <summary>One note of a song: from one pitch by way of another to a third.</summary>
    private static double[] Chirp(double length, double from, double over, double to, double second = 0.05) =>
        Whistle(length, t => from * Math.Pow(over / from, Math.Min(1, 2 * t / length)) * Math.Pow(to / over, Math.Max(0, 2 * t / length - 1)),
            t => Math.Pow(Math.Sin(Math.PI * Math.Pow(Math.Clamp(t / length, 0, 1), 0.7)), 0.8), second);

    private static double[] Tit(Random r)
    {
        double high = r.Range(4500, 5300), low = high * r.Range(0.7, 0.78), step = r.Range(0.13, 0.17);
        var count = r.Next(3, 6);
        // Each pair of notes takes two steps, and the low one ends 0.35 steps before the next
        // pair, so the buffer fits any count.
        var song = Silence(count * step * 2 + 0.2);
        for (var i = 0; i < count; i++)
            song.Plus(Chirp(step * 0.6, high * 0.97, high, high * 0.99), i * step * 2)
                .Plus(Chirp(step * 0.8, low * 1.04, low, low * 0.98), i * step * 2 + step * 0.85, 0.8);
        return song;
    }

    private static double[] Finch(Random r)
    {
        var song = Silence(2.6);
        int trill = r.Next(5, 9), all = trill + r.Next(3, 7);
        double at = 0, hz = r.Range(4500, 5300), step = r.Range(0.12, 0.15);
        // The notes of the trill crowd together by 6 % each, the later ones spread by 3 %. Even
        // the longest song ends near 1.95 s, inside the 2.6 reserved.
        for (var i = 0; i < all; i++, at += step, step *= i < trill ? 0.94 : 1.03)
        {
            hz *= i == trill ? 0.82 : 0.965;
            song.Plus(Chirp(step * 0.72, hz * 1.18, hz * 0.92, hz * 0.8), at, 0.5 + 0.04 * i);
        }
        var top = r.Range(1.3, 1.7);
        // Three songs in four end with a flourish that leaps up and falls back.
        if (r.Next(4) > 0)
            song.Plus(Chirp(0.12, hz * 0.9, hz * top, hz * top * 1.05), at)
                .Plus(Chirp(r.Range(0.1, 0.2), hz * top, hz * 0.95, hz * 0.9), at + 0.13);
        return song;
    }

    private static double[] Blackbird(Random r, double length)
    {
        var song = Silence(length + 0.3);
        double[] scale = [1650, 1850, 2080, 2210, 2480, 2780];
        double at = 0;
        // The last whistle starts 0.45 s before length, so even the longest, its rest and the four
        // twitters end within the extra 0.3 s.
        while (at < length - 0.45)
        {
            double hz = scale[r.Next(scale.Length)], note = r.Range(0.09, 0.28);
            song.Plus(Chirp(note, hz * r.Range(0.9, 1.08), hz, hz * r.Range(0.88, 1.1), 0.09), at, r.Range(0.7, 1));
            at += note + r.Range(0.015, 0.09);
        }
        for (var i = 0; i < 4; i++, at += 0.06)
            song.Plus(Chirp(0.045, r.Range(4200, 5600), r.Range(4800, 6800), r.Range(3800, 5200)), at, 0.25);
        return song;
    }

    private static double[] Sparrow(Random r)
    {
        var song = Silence(2.2);
        double hz = r.Range(3000, 3500), at = 0;
        for (var i = r.Next(2, 5); i > 0; i--, at += r.Range(0.3, 0.5))
            song.Plus(Chirp(r.Range(0.06, 0.09), hz, hz * r.Range(1.35, 1.55), hz * 1.1, 0.15), at);
        return song;
    }

    private static double[] Wren(Random r)
    {
        var song = Silence(2.4);
        // There is no step in the loop head: the inner loop runs at least once each time and moves
        // at forward, which is what ends this one.
        for (double at = 0; at < 2.1;)
        {
            double hz = r.Range(3600, 6600), step = r.Range(0.055, 0.1);
            for (var i = r.Next(2, 7); i > 0 && at < 2.1; i--, at += step)
                song.Plus(Chirp(step * 0.7, hz * 1.12, hz, hz * 0.85), at, r.Range(0.6, 1));
        }
        return song;
    }

    /// <summary>Hollow, slow notes: start, length, pitch.</summary>
    private static double[] Coo((double At, double Length, double Pitch)[] notes, double hz, double second)
    {
        // The last entry sets the length, so notes must be in order of time and not empty. The
        // dove's three need 0.76 + 0.3 + 0.05 = 1.11 s.
        var song = Silence(notes[^1].At + notes[^1].Length + 0.05);
        foreach (var (at, length, pitch) in notes)
        {
            // Each note slides up into its pitch during the first quarter and sinks slightly
            // after. Notes should last more than 0.084 s, or the loudness points at 0.05 and 0.6
            // of the length change places.
            var line = Curve((0, hz * pitch * 0.93), (length * 0.25, hz * pitch), (length, hz * pitch * 0.97));
            song.Plus(Whistle(length, line, Curve((0, 0), (0.05, 1), (length * 0.6, 0.8), (length, 0)), second), at);
        }
        return song;
    }
}
