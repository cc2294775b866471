/*
 * Measures the loudness and the peaks of a recording, given as one array of samples a channel,
 * without changing it. Windows weighs each channel, adds up their power and yields the mean power
 * of overlapping windows; Loudest takes the highest, Overall averages them behind two gates.
 * TruePeak goes its own way and estimates the curve between samples with the Between table. The
 * channels must be equally long.
 */
using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>Loudness as broadcasters measure it (BS.1770), and peaks between the samples.</summary>
public static class Loudness
{
    /// <summary>The loudest window of the given length, in LUFS: 0.4 s is "momentary", 3 s is "short term".</summary>
    public static double Loudest(double[][] channels, double window = 0.4) => ToLufs(Windows(channels, window).Max());

    /// <summary>The whole recording without its pauses, in LUFS.</summary>
    public static double Overall(double[][] channels)
    {
        var windows = Windows(channels, 0.4).Where(w => ToLufs(w) > -70).ToArray();
        if (windows.Length == 0)
            return -70;
        // Power is averaged, not decibels. The second gate cannot empty the list, since the
        // loudest window is never below the average.
        var gate = ToLufs(windows.Average()) - 10;
        return ToLufs(windows.Where(w => ToLufs(w) > gate).Average());
    }

    private static double ToLufs(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-10));

    private static IEnumerable<double> Windows(double[][] channels, double seconds)
    {
        int length = Samples(seconds), hop = Samples(0.02);
        // Running totals over all channels: sums[n] is the power of the first n samples, so a
        // window costs one subtraction.
        var sums = new double[channels[0].Length + 1];
        foreach (var channel in channels)
        {
            var weighted = Weigh(channel);
            double sum = 0;
            for (var i = 0; i < weighted.Length; i++)
                sums[i + 1] += sum += weighted[i] * weighted[i];
        }
        // A recording shorter than the window gives one window, still divided by the full length:
        // 0.2 s of steady tone in a 0.4 s window reads 3 dB lower.
        for (var end = Math.Min(length, sums.Length - 1); end < sums.Length; end += hop)
            yield return (sums[end] - sums[Math.Max(0, end - length)]) / length;
    }

    private static double[] Weigh(double[] signal)
    {
        // First a shelf that leaves low tones alone and lifts high ones by about 4 dB, then a
        // high-pass near 38 Hz.
        double k = Math.Tan(Math.PI * 1681.97445 / Rate), q = 0.70717524, high = Db(3.99984385), band = Math.Pow(high, 0.49966677);
        var a0 = 1 + k / q + k * k;
        var shelf = Biquad(signal, (high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        k = Math.Tan(Math.PI * 38.1354709 / Rate);
        q = 0.50032704;
        a0 = 1 + k / q + k * k;
        return Biquad(shelf, 1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
    }

    private static double[] Biquad(double[] input, double b0, double b1, double b2, double a1, double a2)
    {
        var output = new double[input.Length];
        double s1 = 0, s2 = 0;
        for (var i = 0; i < input.Length; i++)
        {
            double x = input[i], y = b0 * x + s1;
            s1 = b1 * x - a1 * y + s2;
            s2 = b2 * x - a2 * y;
            output[i] = y;
        }
        return output;
    }

    /// <summary>
    /// Row phase weighs the neighbours for a point phase / 4 of a sample later; column 5 belongs to
    /// the sample itself.
    /// </summary>
    private static readonly double[][] Between = Enumerable.Range(0, 4).Select(phase => Enumerable.Range(-5, 12).Select(tap =>
    {
        var x = tap - phase / 4.0;
        return x == 0 ? 1 : Math.Sin(Math.PI * x) / (Math.PI * x) * Math.Pow(Math.Cos(Math.PI * x / 13), 2);
    }).ToArray()).ToArray();

    /// <summary>The highest point between a sample and the next.</summary>
    public static double PeakNear(double[] signal, int at)
    {
        var peak = Math.Abs(signal[at]);
        // The 12 taps reach from 5 samples before to 6 after. Near the ends, or below 0.3, the
        // plain sample is returned.
        if (at < 5 || at + 6 >= signal.Length || peak < 0.3)
            return peak;
        for (var phase = 1; phase < 4; phase++)
        {
            double sum = 0;
            for (var tap = 0; tap < 12; tap++)
                sum += signal[at - 5 + tap] * Between[phase][tap];
            peak = Math.Max(peak, Math.Abs(sum));
        }
        return peak;
    }

    public static double TruePeak(double[][] channels) =>
        channels.Max(c => Enumerable.Range(0, c.Length).Max(i => PeakNear(c, i)));
}
