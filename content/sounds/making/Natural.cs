using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>Water, wind, leaves, earth: noises shaped by time.</summary>
public static class Natural
{
    /// <summary>An air bubble in water: a round tone that climbs as the bubble nears the surface.</summary>
    public static double[] Bubble(double hz, double ring, double rise = 0.5)
    {
        var sound = Silence(ring * 1.1);
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var t = (double)i / Rate;
            phase += hz * (1 + rise * t / ring) / Rate;
            sound[i] = Math.Sin(Math.Tau * phase) * Math.Exp(-6.9 * t / ring) * Math.Min(1, t / 0.0015);
        }
        return Struck.FadeOut(sound, ring * 0.15);
    }

    /// <summary>Many small sounds at random moments; density is their number a second over time.</summary>
    public static double[] Scatter(double seconds, Func<double, double> density, Random random, Func<double, double[]> grain)
    {
        var sound = Silence(seconds);
        for (double t = 0; t < seconds;)
        {
            var now = density(t);
            var wait = -Math.Log(1 - random.NextDouble()) / Math.Max(now, 0.5);
            t += Math.Min(wait, 0.05);
            if (wait <= 0.05 && t < seconds && now > 0)
                sound.Plus(grain(t), t);
        }
        return sound;
    }

    /// <summary>Leaves, grass, straw: dry little scratches.</summary>
    public static double[] Rustle(double seconds, Func<double, double> density, double hz, Random random) =>
        Scatter(seconds, density, random, _ =>
        {
            double length = random.Range(0.002, 0.011), strength = Math.Pow(random.NextDouble(), 2.5);
            return random.Noise(length * 1.2).BandPass(hz * random.Range(0.55, 1.7), 1.3).Shape(Hit(length * 0.2, length)).Times(strength);
        });

    /// <summary>Something heavy meets soft ground.</summary>
    public static double[] Thud(double hz, double ring, Random random)
    {
        var sound = Silence(ring * 1.1);
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var t = (double)i / Rate;
            phase += hz * (1 + 1.3 * Math.Exp(-t / 0.018)) / Rate;
            sound[i] = Math.Sin(Math.Tau * phase) * Hit(0.003, ring)(t);
        }
        var earth = random.Noise(ring * 0.6).LowPass(420, 0.6).Shape(Hit(0.002, ring * 0.5));
        return Struck.FadeOut(sound, 0.02).Plus(earth, 0, 0.7);
    }

    /// <summary>Air that is pushed aside: the pitch of the noise follows a curve.</summary>
    public static double[] Whoosh(double seconds, Func<double, double> hz, Func<double, double> gain, double q, Random random) =>
        random.Noise(seconds).BandPass(hz, q).BandPass(hz, q * 0.6).Shape(gain);

    /// <summary>A whistled tone that follows a curve; birds are little else.</summary>
    public static double[] Whistle(double seconds, Func<double, double> hz, Func<double, double> gain, double second = 0.06)
    {
        var sound = Silence(seconds);
        double phase = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            var t = (double)i / Rate;
            phase += hz(t) / Rate;
            sound[i] = gain(t) * (Math.Sin(Math.Tau * phase) + second * Math.Sin(2 * Math.Tau * phase));
        }
        return sound;
    }
}
