/*
 * Builds the sounds of work, weather and magic as recipes for SoundBaker. Simple ones are chains
 * of generated sounds written straight into the list; Fire, Lightning and Love have methods of
 * their own, with the signature a recipe calls, and SawStroke supplies the strokes of the saw. All
 * chance is drawn from the random source passed in, so adding or moving a draw alters the ones
 * after it.
 */
using static Tuppets.Content.Sounds.Dsp;
using static Tuppets.Content.Sounds.Natural;
using static Tuppets.Content.Sounds.Struck;

namespace Tuppets.Content.Sounds;

/// <summary>Work, weather and magic in the village.</summary>
public static class WorldSounds
{
    /// <summary>
    /// Where Vary is above zero, SoundList also writes it to the table of pitch changes, provided
    /// that all files of the recipe exist.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        new("place", 1.0, (s, r) =>
        {
            s.Play(Thud(68, 0.26, r), 0, 0.8);
            s.Play(Wood(185, 0.2, 1.2, r), 0.004);
            s.Play(Wood(262, 0.15, 0.8, r).ToPeak(0.7), 0.07).Play(Wood(349, 0.12, 0.7, r).ToPeak(0.5), 0.125);
            s.Play(Rustle(0.6, Curve((0, 900), (0.1, 500), (0.55, 0)), 2600, r), 0.02, 0.5);
            // D, A and D an octave higher, 60 ms apart, ring softly after the knocks of wood.
            foreach (var (hz, at) in new[] { (293.66, 0.16), (440, 0.22), (587.33, 0.28) })
                s.Play(Bar(hz, 0.6, r), at, 0.2, 0, 0.3);
        }),

        new("hammer", 0.35, (s, r) => s
            .Play(Wood(r.Range(380, 460), 0.12, 0.35, r).ToPeak(1))
            .Play(Stone(1750, 0.035, 0.15, r).ToPeak(0.4))
            .Play(Thud(110, 0.09, r), 0, 0.4))
            { Variants = 3, Vary = 0.7 },

        new("chop", 0.45, (s, r) => s
            .Play(r.Noise(0.03).BandPass(2600, 0.6).Shape(Hit(0.0004, 0.022)), 0, 0.8)
            .Play(Wood(r.Range(150, 185), 0.16, 0.5, r).ToPeak(1))
            .Play(Wood(r.Range(520, 640), 0.08, 0.3, r).ToPeak(0.55), 0.001)
            .Play(Rustle(0.22, Curve((0, 500), (0.05, 260), (0.2, 0)), 3200, r), 0.03, 0.4))
            { Variants = 3, Loudness = -21, Vary = 0.7 },

        new("berries", 0.42, (s, r) => s
            .Play(Rustle(0.3, Curve((0, 100), (0.07, 900), (0.16, 300), (0.28, 0)), 4200, r), 0, 0.8)
            .Play(Wood(r.Range(1500, 1900), 0.02, 0.2, r).ToPeak(0.35), 0.1)
            .Play(Bubble(r.Range(620, 780), 0.06, 0.8), 0.112, 0.8))
            { Variants = 3, Loudness = -22, Vary = 1 },

        new("mine", 0.5, (s, r) => s
            .Play(Stone(r.Range(1050, 1250), 0.13, 0.1, r).ToPeak(1))
            .Play(Stone(430, 0.07, 0.6, r).ToPeak(0.5))
            .Play(Scatter(0.4, Curve((0, 10), (0.06, 70), (0.38, 0)), r, _ =>
                Stone(r.Range(1500, 3200), r.Range(0.012, 0.03), 0.15, r).ToPeak(Math.Pow(r.NextDouble(), 2) * 0.3)), 0.03))
            { Variants = 3, Loudness = -21, Vary = 0.7 },

        new("saw", 1.0, (s, r) => s
            .Play(SawStroke(0.42, 88, 1, r), 0, 1)
            .Play(SawStroke(0.36, 104, 1.16, r), 0.48, 0.7))
            { Variants = 2, Loudness = -21, Vary = 0.5 },

        new("cook", 1.5, (s, r) => s
            .Play(Scatter(1.4, Curve((0, 6), (0.3, 16), (1.1, 12), (1.4, 0)), r, _ =>
                Bubble(r.Range(170, 520), r.Range(0.05, 0.11), r.Range(0.5, 1.3)).Times(r.Range(0.25, 1))), 0, 0.7)
            .Play(Scatter(1.4, Curve((0, 30), (0.5, 220), (1.4, 0)), r, _ =>
                r.Noise(0.004).BandPass(r.Range(3500, 8000), 1.5).Shape(Hit(0.0005, 0.004)).Times(Math.Pow(r.NextDouble(), 3))), 0, 0.5)
            .Play(r.Noise(1.45).BandPass(5200, 0.5).Shape(Curve((0, 0), (0.25, 1), (0.9, 0.7), (1.45, 0))), 0, 0.035)
            .Play(Wood(660, 0.06, 1.2, r).ToPeak(0.4), 0.35).Play(Wood(590, 0.06, 1.2, r).ToPeak(0.35), 0.78))
            { Variants = 2 },

        new("fire", 30, Fire) { Loop = true, Loudness = -27 },

        new("splash", 0.9, (s, r) => s
            .Play(r.Noise(0.35).BandPass(Curve((0, 3200), (0.3, 1300)), 0.6).Shape(Hit(0.004, 0.3)), 0, 0.8)
            .Play(Bubble(230, 0.2, 0.9), 0.035, 0.9)
            .Play(Scatter(0.75, Curve((0, 60), (0.12, 90), (0.7, 0)), r, _ =>
                Bubble(700 * Math.Pow(4, r.NextDouble()), r.Range(0.015, 0.05), 0.4).Times(r.Range(0.08, 0.4))), 0.06))
            { Variants = 2, Loudness = -21, Vary = 1 },

        new("step", 0.26, (s, r) => s
            .Play(Thud(r.Range(82, 100), 0.05, r), 0.002, 0.5)
            .Play(Rustle(0.12, Curve((0, 900), (0.03, 700), (0.11, 0)), r.Range(650, 900), r), 0, 0.8)
            .Play(Rustle(0.11, Curve((0, 1500), (0.03, 900), (0.1, 0)), r.Range(2300, 3000), r), 0, 0.7)
            .Play(Rustle(0.12, Curve((0, 300), (0.03, 1300), (0.11, 0)), r.Range(3000, 3900), r), r.Range(0.065, 0.085), 0.5))
            { Variants = 4, Loudness = -31, Vary = 1.5 },

        new("munch", 0.5, (s, r) =>
        {
            // Three bites 0.14 seconds apart with gains of 1, 0.8 and 0.6, each followed 50 ms
            // later by a small wet bubble.
            for (var i = 0; i < 3; i++)
                s.Play(Rustle(0.12, Curve((0, 1400), (0.03, 700), (0.11, 0)), r.Range(1500, 2300), r), i * 0.14, 1 - 0.2 * i).Play(Bubble(r.Range(240, 330), 0.05, 0.6), i * 0.14 + 0.05, 0.4);
        })
            { Variants = 2, Loudness = -25, Vary = 1.5 },

        new("whoosh", 0.4, (s, r) => s
            .Play(Whoosh(0.3, Curve((0, 600), (0.1, r.Range(2600, 3300)), (0.28, 900)), Curve((0, 0), (0.09, 1), (0.28, 0)), 1.4, r)))
            { Variants = 2, Loudness = -22, Vary = 1 },

        new("clap", 0.2, (s, r) => s.Play(r.Noise(0.08).BandPass(r.Range(1100, 1700), 1.3).Shape(Hit(0.0007, 0.05))))
            { Variants = 3, Loudness = -30, Vary = 1.5 },

        new("lift", 0.4, (s, r) => s
            .Play(Whoosh(0.3, Curve((0, 300), (0.25, 1500)), Curve((0, 0), (0.12, 1), (0.28, 0)), 1, r), 0, 0.4)
            .Play(Bubble(260, 0.16, 1.2), 0.03))
            { Loudness = -21 },

        new("drum", 0.7, (s, r) => s
            .Play(Skin(r.Range(190, 210), 0.3, 0.9, r), 0, 0.8)
            .Play(Skin(r.Range(380, 420), 0.2, 0.9, r))
            .Play(Slap(420, 0.8, r), 0, 1.2))
            { Variants = 2, Loudness = -21, Vary = 0.5 },

        new("lightning", 1.5, Lightning) { Stereo = true, Space = Space.Valley, Loudness = -16 },
        new("love", 1.5, Love) { Stereo = true, Space = Space.Cave },

        new("dust", 0.5, (s, r) => s
            .Play(r.Noise(0.42).LowPass(Curve((0, 2600), (0.1, 1300), (0.4, 420)), 0.6).HighPass(180).Shape(Hit(0.012, 0.36)), 0, 1)
            .Play(Thud(95, 0.09, r), 0, 0.35))
            { Variants = 2, Loudness = -21, Vary = 1 },

        new("curtain", 0.8, (s, r) => s
            .Play(Whoosh(0.5, Curve((0, 350), (0.2, 950), (0.5, 420)), Curve((0, 0), (0.14, 1), (0.5, 0)), 0.7, r), 0, 0.35)
            .Play(Scatter(0.7, Curve((0, 0), (0.08, 55), (0.3, 38), (0.65, 0)), r, _ =>
                Wood(r.Range(1300, 2600), r.Range(0.025, 0.05), 0.35, r).ToPeak(r.Range(0.2, 1))), 0.04))
            { Variants = 2, Loudness = -21 },
    ];

    /// <summary>Teeth that tear through wood one after the other.</summary>
    private static double[] SawStroke(double seconds, double teeth, double pitch, Random random)
    {
        // The noise is reshaped in place, sample by sample, and filtered only afterwards.
        var rasp = random.Noise(seconds);
        double phase = 0;
        for (var i = 0; i < rasp.Length; i++)
        {
            // x runs from 0 to just under 1 over the stroke. The power of 0.8 moves the greatest
            // speed forward to about x = 0.42, so the saw speeds up faster than it slows down.
            double x = (double)i / rasp.Length, speed = Math.Sin(Math.PI * Math.Pow(x, 0.8));
            // Adding up the phase keeps the teeth evenly joined while their rate changes. With 88
            // teeth the rate goes from 22 a second at the ends to 110 at full speed.
            phase += teeth * (0.25 + speed) / Rate;
            // Keeps the fraction only, so each wrap to 0 is the bite of a new tooth.
            phase -= Math.Floor(phase);
            // A tooth bites hard and fades until the next one, from a factor of 1.25 to about
            // 0.26. The squared speed brings the stroke in from silence and out again.
            rasp[i] *= speed * speed * (0.25 + Math.Exp(-phase * 5));
        }
        // Pitch scales the band and the three resonances together, so a stroke at 1.16 sounds like
        // a smaller saw; the final low pass stays where it is.
        return rasp.BandPass(1500 * pitch, 0.45).Body(470 * pitch, 4, 3).Body(1130 * pitch, 4, 3.5).Body(2350 * pitch, 3, 3)
            .LowPass(6500).ToPeak(1);
    }

    /// <summary>
    /// Layers a low roar, a faint hiss and random crackles over the whole length of the stage, so a
    /// new length in the recipe needs no change here.
    /// </summary>
    private static void Fire(Stage stage, Random random)
    {
        var length = stage.Seconds;
        // Roar, hiss and crackles share these two curves, which makes them rise and fall as one
        // fire.
        Func<double, double> flicker = random.Wander(6, length), swell = random.Wander(0.7, length);
        var roar = random.Noise(length).AsLoop(s => s.LowPass(240, 0.6).HighPass(50));
        stage.Play(roar.Shape(t => 0.75 + 0.2 * flicker(t) + 0.25 * swell(t)), 0, 0.75);
        // Reads the flicker a tenth of a second ahead, so the hiss moves just before the roar.
        // Squaring deepens it: a flicker of 0 gives 0.36, one of 1 gives 1.
        stage.Play(random.Noise(length).AsLoop(s => s.BandPass(900, 0.4)).Shape(t => Math.Pow(0.6 + 0.4 * flicker(t + 0.1), 2)), 0, 0.06);
        // Random waits with an exponential spread, as for events independent of each other: at a
        // swell of 0 there are 17 crackles a second, 59 ms apart on average. 1 - NextDouble()
        // can't be 0, so the logarithm stays finite. The divisor must stay positive, or time would
        // run backwards.
        for (double t = 0; t < length; t += -Math.Log(1 - random.NextDouble()) / (17 + 9 * swell(t)))
        {
            // The fourth power makes most crackles weak: a draw of 0.5 gives 0.06. Strong ones are
            // also lower, by up to half.
            double strength = Math.Pow(random.NextDouble(), 4), hz = random.Range(1200, 5200) * (1 - 0.5 * strength);
            stage.Play(random.Noise(0.012).BandPass(hz, 1.4).Shape(Hit(0.0003, 0.003 + 0.008 * strength)), t, 0.04 + 0.22 * strength);
            // Takes a draw above about 0.77, so roughly a quarter of the crackles get a knock of
            // wood as well.
            if (strength > 0.35)
                stage.Play(Wood(random.Range(280, 520), 0.03, 0.6, random).ToPeak(0.16 * strength), t);
        }
    }

    private static void Lightning(Stage stage, Random random)
    {
        // A short rising hiss that peaks at 0.085 seconds, where the first cracks may fall.
        stage.Play(Whoosh(0.1, Curve((0, 900), (0.09, 6000)), Curve((0, 0), (0.085, 1), (0.1, 0)), 2, random), 0, 0.5);
        for (var i = 0; i < 16; i++)
        {
            // The power crowds the cracks towards the start of a span of 0.16 seconds. Later ones
            // are weaker: at its end the exponential is down to 0.24.
            double at = 0.085 + 0.16 * Math.Pow(random.NextDouble(), 1.8), strength = Math.Exp(-(at - 0.085) * 9) * random.Range(0.4, 1);
            var crack = random.Noise(0.05).LowPass(random.Range(3000, 12000)).Shape(Hit(0.0002, random.Range(0.012, 0.045)));
            stage.Play(crack, at, strength, random.Range(-0.6, 0.6), 0.3);
        }
        var lumps = random.Wander(14, 2);
        // Each side gets its own noise and reads the same lumps 20 ms earlier or later, so the
        // thunder is wide yet rolls as one. It starts at 0.09 and lasts 1.4, just inside the
        // recipe's 1.5 seconds.
        foreach (var side in new[] { -1, 1 })
            stage.Play(random.Noise(1.4).LowPass(Curve((0, 4200), (0.15, 900), (0.5, 300), (1.4, 130)), 0.7)
                .Shape(t => Hit(0.004, 1.5)(t) * (0.75 + 0.5 * lumps(t + side * 0.02))), 0.09, 1.6, side * 0.7, 0.25);
        stage.Play(Thud(46, 0.6, random), 0.09, 1.1);
    }

    private static void Love(Stage stage, Random random)
    {
        // The notes D, F sharp, A and C sharp over two octaves, ending on a high D.
        double[] harp = [293.66, 369.99, 440, 554.37, 587.33, 739.99, 880, 1108.73, 1174.66];
        // Sweeps upwards in steps of 45 ms while the side goes from -0.5 to 0.46.
        for (var i = 0; i < harp.Length; i++)
            stage.Play(Played.Pluck(new(0, 1.1, harp[i], 0.75), 1.4, 0.75, random), 0.045 * i, 0.42, -0.5 + 0.12 * i, 0.45);
        double[] sparks = [1479.98, 1760, 2217.46, 2349.32, 2959.96, 1479.98, 1760];
        // The sparks begin at 0.3, before the harp's last string at 0.36, and up to 20 ms of
        // chance keeps them from sounding mechanical.
        for (var i = 0; i < sparks.Length; i++)
            stage.Play(Chime(sparks[i], 0.7, random), 0.3 + 0.075 * i + random.Range(0, 0.02), 0.13, random.Range(-0.8, 0.8), 0.8);
        // The second note starts where the first ends and is slurred, so the pitch changes within
        // one breath. Its 1.2 seconds, played from 0.3, end with the recipe at 1.5.
        var sigh = Played.Blow(Pipe.Ocarina, [new(0, 0.2, 739.99, 0.7), new(0.2, 0.65, 880, 0.8, true)], 1.2, random);
        stage.Play(sigh, 0.3, 0.28, 0.1, 0.6);
    }
}
