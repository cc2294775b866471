/*
 * Generates, shapes, mixes and filters sounds held as arrays of samples. Shape, Plus, Map and the
 * filter calls overwrite the array they are given and return that same array, so calls can be
 * chained, and a caller that still needs the input must copy it first. The functions from Curve,
 * Hit and Wander take seconds and serve as gains for Shape or as moving frequencies for the
 * filters. Filtering here goes through the Filter struct, which is tuned first and then fed one
 * sample at a time, in order.
 */
namespace Tuppets.Content.Sounds;

/// <summary>Small building blocks; signals are plain arrays of samples at 44.1 kHz.</summary>
public static class Dsp
{
    public const int Rate = 44100;

    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);
    public static double Db(double db) => Math.Pow(10, db / 20);
    /// <summary>
    /// The floor keeps silence finite: a gain of 0 gives -180 dB.
    /// </summary>
    public static double ToDb(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-9));
    public static double Semitones(double steps) => Math.Pow(2, steps / 12);
    public static double Mix(double a, double b, double t) => a + (b - a) * t;

    public static double Range(this Random random, double low, double high) => low + (high - low) * random.NextDouble();
    /// <summary>
    /// Uniform from -1 up to 1, not just one of two signs.
    /// </summary>
    public static double Sign(this Random random) => random.NextDouble() * 2 - 1;

    /// <summary>1 / e after the given time, as a factor a sample.</summary>
    public static double Fade(double seconds) => Math.Exp(-1 / (seconds * Rate));

    public static double[] Silence(double seconds) => new double[Samples(seconds)];

    /// <summary>
    /// Two draws are added for each sample, so values lie between -2 and 2 and gather around 0.
    /// </summary>
    public static double[] Noise(this Random random, double seconds)
    {
        var signal = Silence(seconds);
        for (var i = 0; i < signal.Length; i++)
            signal[i] = random.Sign() + random.Sign();
        return signal;
    }

    /// <summary>Breakpoints (time, value), joined by soft slopes.</summary>
    public static Func<double, double> Curve(params (double Time, double Value)[] points) => t =>
    {
        if (t <= points[0].Time)
            return points[0].Value;
        // Points must be in order of time. Two at the same time make a jump: no t falls between
        // them, so the division never meets a zero span.
        for (var i = 1; i < points.Length; i++)
            if (t < points[i].Time)
            {
                var x = (t - points[i - 1].Time) / (points[i].Time - points[i - 1].Time);
                // The weight is flat at both ends. From (0, 0) to (1, 10), t = 0.25 gives 0.0625 *
                // 2.5 = 0.156, so 1.56.
                return Mix(points[i - 1].Value, points[i].Value, x * x * (3 - 2 * x));
            }
        return points[^1].Value;
    };

    /// <summary>Rises to 1 in the first time, then falls by 60 dB in the second.</summary>
    public static Func<double, double> Hit(double rise, double fall) =>
        t => t < rise ? 0.5 - 0.5 * Math.Cos(Math.PI * t / rise) : Math.Exp(-6.9 * (t - rise) / fall);

    /// <summary>A smooth random walk between -1 and 1 with so many turns a second; it repeats after the given period.</summary>
    public static Func<double, double> Wander(this Random random, double hz, double period)
    {
        var count = Math.Max(3, (int)Math.Round(hz * period));
        var values = Enumerable.Range(0, count).Select(_ => random.Sign()).ToArray();
        return t =>
        {
            var x = t / period * count;
            var i = (int)Math.Floor(x);
            x -= i;
            // Wraps the index both ways, since % keeps the sign: at t = 0, P(-1) is the last
            // value, which closes the loop.
            double P(int k) => values[((i + k) % count + count) % count];
            double a = P(-1), b = P(0), c = P(1), d = P(2);
            // A cubic that gives b at x = 0 and c at x = 1, with slopes that agree where two
            // pieces meet.
            return b + 0.5 * x * (c - a + x * (2 * a - 5 * b + 4 * c - d + x * (3 * (b - c) + d - a)));
        };
    }

    public static double[] Shape(this double[] signal, Func<double, double> gain)
    {
        for (var i = 0; i < signal.Length; i++)
            signal[i] *= gain((double)i / Rate);
        return signal;
    }

    public static double[] Times(this double[] signal, double gain) => signal.Shape(_ => gain);

    /// <summary>
    /// Never lengthens the signal: what falls outside is dropped. With at = -0.01, from is -441, so
    /// the first 441 samples of other are skipped.
    /// </summary>
    public static double[] Plus(this double[] signal, double[] other, double at = 0, double gain = 1)
    {
        var from = Samples(at);
        for (var i = Math.Max(0, -from); i < other.Length && from + i < signal.Length; i++)
            signal[from + i] += other[i] * gain;
        return signal;
    }

    public static double[] Map(this double[] signal, Func<double, double> function)
    {
        for (var i = 0; i < signal.Length; i++)
            signal[i] = function(signal[i]);
        return signal;
    }

    public static double Peak(this double[] signal) => signal.Length == 0 ? 0 : signal.Max(Math.Abs);
    public static double[] ToPeak(this double[] signal, double peak) => signal.Times(peak / Math.Max(signal.Peak(), 1e-9));

    public static double[] LowPass(this double[] signal, double hz, double q = 0.707) => signal.Filter(_ => hz, q, (low, _, _) => low);
    public static double[] HighPass(this double[] signal, double hz, double q = 0.707) => signal.Filter(_ => hz, q, (_, _, high) => high);
    public static double[] BandPass(this double[] signal, double hz, double q) => signal.Filter(_ => hz, q, (_, band, _) => band / q);
    public static double[] BandPass(this double[] signal, Func<double, double> hz, double q) => signal.Filter(hz, q, (_, band, _) => band / q);
    public static double[] LowPass(this double[] signal, Func<double, double> hz, double q = 0.707) => signal.Filter(hz, q, (low, _, _) => low);

    /// <summary>Adds a resonance: the band around the frequency gets louder by the given factor.</summary>
    public static double[] Body(this double[] signal, double hz, double q, double gain)
    {
        var filter = new Filter(hz, q);
        // Band / q has a gain of 1 at the centre, so there the sum is gain * x. The lambda shares
        // the variable filter, so its state carries on from sample to sample.
        return signal.Map(x => { filter.Feed(x); return x + (gain - 1) * filter.Band / q; });
    }

    private static double[] Filter(this double[] signal, Func<double, double> hz, double q, Func<double, double, double, double> pick)
    {
        var filter = new Filter(hz(0), q);
        for (var i = 0; i < signal.Length; i++)
        {
            // Retuning costs a tangent, so the frequency is read only every 16 samples, about 0.36
            // ms.
            if (i % 16 == 0)
                filter.Tune(hz((double)i / Rate), q);
            filter.Feed(signal[i]);
            signal[i] = pick(filter.Low, filter.Band, filter.High);
        }
        return signal;
    }

    /// <summary>Runs a process over a loop that has been playing for a while already, so that the result is a loop too.</summary>
    public static double[] AsLoop(this double[] loop, Func<double[], double[]> process) =>
        process([.. loop, .. loop])[loop.Length..];
}

/// <summary>A state variable filter that may be retuned while it runs.</summary>
public struct Filter
{
    /// <summary>
    /// _s1 and _s2 are the filter's memory. Tune leaves them alone, which is why a moving frequency
    /// does not restart the sound.
    /// </summary>
    private double _g, _k, _a, _s1, _s2;
    public double Low, Band, High;

    public Filter(double hz, double q) => Tune(hz, q);

    public void Tune(double hz, double q)
    {
        // Towards half the sample rate the tangent runs to infinity; the clamp stops at 19845 Hz.
        _g = Math.Tan(Math.PI * Math.Clamp(hz, 5, 0.45 * Dsp.Rate) / Dsp.Rate);
        _k = 1 / q;
        _a = 1 / (1 + _g * (_g + _k));
    }

    public void Feed(double x)
    {
        // High is solved first, so that High + Band / q + Low equals x within the same sample.
        // Keep the order: each state is replaced only after its old value has been used.
        High = (x - (_g + _k) * _s1 - _s2) * _a;
        Band = _g * High + _s1;
        _s1 = _g * High + Band;
        Low = _g * Band + _s2;
        _s2 = _g * Band + Low;
    }
}
