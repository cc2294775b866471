using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>One way in which a body rings: pitch, time until it has faded by 60 dB, strength.</summary>
public readonly record struct Mode(double Hz, double Ring, double Gain);

/// <summary>Things that are hit. Each is a set of modes, set going by a contact: short and hard or long and soft.</summary>
public static class Struck
{
    /// <param name="contact">How long the two things touch, in milliseconds: stone on stone 0.1, wood 0.5, fingertip 4.</param>
    /// <param name="bend">How much sharper the pitch is at first, as a factor (skins are tightened by the blow).</param>
    public static double[] Strike(IEnumerable<Mode> modes, double contact, double bend = 0, double bendTime = 0.03)
    {
        var list = modes.Where(m => m.Hz is > 20 and < 0.42 * Rate).ToArray();
        var output = Silence(list.Max(m => m.Ring) * 1.15 + 0.01);
        var push = Math.Max(2, Samples(contact / 1000));
        foreach (var mode in list)
        {
            double re = 0, im = 0, damp = Math.Exp(-6.9 / (mode.Ring * Rate)), angle = Math.Tau * mode.Hz / Rate;
            var (sin, cos) = Math.SinCos(angle);
            var end = Math.Min(output.Length, Samples(mode.Ring * 1.15 + 0.01));
            for (var i = 0; i < end; i++)
            {
                if (bend != 0 && i % 8 == 0)
                    (sin, cos) = Math.SinCos(angle * (1 + bend * Math.Exp(-i / (bendTime * Rate))));
                (re, im) = (damp * (re * cos - im * sin), damp * (re * sin + im * cos));
                if (i < push)
                    re += mode.Gain * (1 - Math.Cos(Math.Tau * (i + 0.5) / push)) / push;
                output[i] += im;
            }
        }
        return FadeOut(output, 0.01);
    }

    public static double[] FadeOut(double[] signal, double seconds)
    {
        var length = Math.Min(signal.Length, Samples(seconds));
        for (var i = 0; i < length; i++)
            signal[^(i + 1)] *= 0.5 - 0.5 * Math.Cos(Math.PI * i / length);
        return signal;
    }

    private static IEnumerable<Mode> Modes(double hz, double ring, double damping, double uneven, Random random,
        params (double Ratio, double Gain)[] modes) =>
        modes.Select(m => new Mode(
            hz * m.Ratio * (1 + uneven * random.Sign()),
            ring / (1 + damping * (m.Ratio - 1)) * (1 + uneven * random.Sign()),
            m.Gain * (1 + 3 * uneven * random.Sign())));

    /// <summary>A tuned bar of the log xylophone over a hollow that strengthens its lowest tone.</summary>
    public static double[] Bar(double hz, double force, Random random)
    {
        var ring = 0.95 * Math.Pow(262 / hz, 0.55);
        var bar = Strike(
        [
            new(hz, ring, 1), new(hz * 1.0035, ring * 0.7, 0.18),
            new(hz * 3.93 * random.Range(0.99, 1.01), ring * 0.2, 0.42 * force),
            new(hz * 6.4 * random.Range(0.98, 1.02), ring * 0.09, 0.12 * force),
            new(hz * 9.3 * random.Range(0.98, 1.02), ring * 0.06, 0.2 * force),
        ], Mix(0.8, 0.35, force));
        return bar.ToPeak(1).Plus(Wood(310, 0.06, 0.5, random), 0, 0.13 * force).Times(force);
    }

    /// <summary>Solid or hollow wood of no clear pitch: log, peg, board, beam. Its grain adds modes of its own to those of a bar.</summary>
    public static double[] Wood(double hz, double ring, double contact, Random random)
    {
        var bar = Modes(hz, ring, 0.7, 0.05, random, (1, 1), (1.52, 0.45), (2.31, 0.5), (2.76, 0.7), (3.74, 0.35), (5.4, 0.5), (8.9, 0.35));
        var grain = Enumerable.Range(0, 14).Select(i => 1.7 * Math.Pow(1.19, i + random.NextDouble()))
            .Select(ratio => new Mode(hz * ratio, ring / ratio, random.Range(0.1, 0.45)));
        return Strike(bar.Concat(grain), contact).ToPeak(1).Plus(Tick(contact, random), 0, 0.3);
    }

    /// <summary>The first touch, before anything rings.</summary>
    private static double[] Tick(double contact, Random random) =>
        random.Noise(0.012).BandPass(Math.Clamp(1600 / contact, 900, 6000), 0.6).Shape(Hit(0.0003, 0.002 + 0.006 * contact));

    public static double[] Stone(double hz, double ring, double contact, Random random) =>
        Strike(Modes(hz, ring, 0.22, 0.07, random,
            (1, 0.8), (1.38, 0.7), (1.83, 0.9), (2.24, 0.7), (2.71, 1), (3.37, 0.8), (4.05, 0.7), (4.9, 0.6), (5.8, 0.5), (7.1, 0.4)), contact);

    /// <summary>Shells, crystals and small bones that tinkle.</summary>
    public static double[] Chime(double hz, double ring, Random random) =>
        Strike(Modes(hz, ring, 0.35, 0.012, random,
            (1, 1), (1.004, 0.5), (2.76, 0.5), (2.77, 0.2), (5.4, 0.28), (8.9, 0.12)), 0.12);

    /// <summary>An open stroke on a skin drum: soft contact, the pitch falls into place.</summary>
    public static double[] Skin(double hz, double ring, double force, Random random)
    {
        var modes = Modes(hz, ring, 0.75, 0.012, random,
            (1, 1), (1.51, 0.52), (1.99, 0.42), (2.31, 0.28), (2.46, 0.25), (2.92, 0.2), (3.5, 0.14), (4.1, 0.09));
        var tone = Strike(modes, Mix(4.5, 2, force), 0.05 + 0.08 * force, 0.035);
        var hand = random.Noise(0.03).BandPass(900, 0.8).Shape(Hit(0.0008, 0.018));
        return tone.ToPeak(1).Plus(hand, 0, 0.22 * force).Times(force);
    }

    /// <summary>A slap at the rim: little body, much skin.</summary>
    public static double[] Slap(double hz, double force, Random random)
    {
        var tone = Strike(Modes(hz, 0.1, 0.25, 0.02, random,
            (1, 0.35), (1.59, 0.5), (2.14, 0.6), (2.65, 0.8), (3.16, 0.9), (3.6, 0.8), (4.15, 0.7), (4.9, 0.5), (5.6, 0.4)), 0.7, 0.04, 0.02);
        var hand = random.Noise(0.05).BandPass(2300, 0.7).Shape(Hit(0.0005, 0.035));
        return tone.ToPeak(0.8).Plus(hand, 0, 0.6).Times(force);
    }

    /// <summary>Seeds in a gourd: many small knocks, as many as the shaking gives energy.</summary>
    public static double[] Rattle(double seconds, Func<double, double> shake, double hz, Random random)
    {
        var seeds = Silence(seconds);
        double sound = 0, fade = Fade(0.0007);
        for (var i = 0; i < seeds.Length; i++)
        {
            var energy = shake((double)i / Rate);
            if (random.NextDouble() < 0.045 * Math.Sqrt(energy))
                sound += energy * random.Range(0.3, 1);
            sound *= fade;
            seeds[i] = sound * random.Sign();
        }
        return seeds.Body(hz, 5, 5).Body(hz * 1.72, 5, 4).HighPass(hz * 0.6);
    }
}
