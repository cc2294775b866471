/*
 * Builds a voice in two steps: a source that imitates the vocal folds, then a chain of resonances
 * that gives it its vowels. Speak turns letters into curves for voice, breath and three
 * resonances, blurs them so that the letters run into each other, and adds the bursts of stops at
 * the end; Call gets its curves from the caller. Every curve needs a value for each output sample.
 * The blur rewrites the curve it is given, and the mouth overwrites its source.
 */
using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>Who speaks. Size 1 is a grown man's throat; smaller throats have higher numbers.</summary>
public sealed record Throat(double Hz, double Size)
{
    /// <summary>Part of each swing in which the vocal folds are open: 0.4 pressed, 0.8 gentle.</summary>
    public double Open { get; init; } = 0.6;
    public double Breath { get; init; } = 0.05;
    /// <summary>Uneven swings: hoarse, then growling.</summary>
    public double Rough { get; init; } = 0.01;
    /// <summary>
    /// Depth in semitones of a steady wobble, 5.6 times a second.
    /// </summary>
    public double Tremor { get; init; }
    /// <summary>
    /// Hertz above which the buzz, but not the breath, grows duller.
    /// </summary>
    public double Bright { get; init; } = 7500;
    /// <summary>
    /// Divides the length of each letter in Speak; Call is given its seconds and takes no notice.
    /// </summary>
    public double Speed { get; init; } = 1;
}

/// <summary>Speaks nonsense: a buzzing source, shaped by the resonances of throat and mouth.</summary>
public static class Voice
{
    /// <summary>Resonances in hertz, voice, breath, seconds, and the hiss when a closed mouth bursts open.</summary>
    private readonly record struct Sound(double F1, double F2, double F3, double Voiced, double Breath, double Seconds, double Burst = 0);

    /// <summary>
    /// A word may hold only these signs; any other makes Speak throw.
    /// </summary>
    private static readonly Dictionary<char, Sound> Sounds = new()
    {
        ['a'] = new(750, 1150, 2500, 1, 0, 0.085),
        ['e'] = new(520, 1850, 2550, 0.95, 0, 0.08),
        ['i'] = new(290, 2250, 3000, 0.85, 0, 0.08),
        ['o'] = new(480, 850, 2450, 1, 0, 0.085),
        ['u'] = new(320, 780, 2300, 0.9, 0, 0.08),
        ['@'] = new(580, 1250, 2450, 0.95, 0, 0.07),
        ['m'] = new(260, 950, 2150, 0.42, 0, 0.065),
        ['n'] = new(270, 1500, 2500, 0.42, 0, 0.06),
        ['w'] = new(290, 620, 2200, 0.6, 0, 0.055),
        ['y'] = new(270, 2150, 3000, 0.65, 0, 0.055),
        ['l'] = new(330, 1100, 2800, 0.6, 0, 0.055),
        ['r'] = new(340, 1150, 1600, 0.6, 0, 0.055),
        ['h'] = new(600, 1300, 2500, 0.06, 0.5, 0.06),
        ['b'] = new(210, 800, 2200, 0.1, 0, 0.05, 900),
        ['d'] = new(210, 1700, 2650, 0.1, 0, 0.045, 3800),
        ['g'] = new(210, 1500, 2300, 0.1, 0, 0.05, 1700),
        ['p'] = new(350, 850, 2200, 0, 0.02, 0.06, 1000),
        ['t'] = new(350, 1750, 2650, 0, 0.02, 0.05, 4200),
        ['k'] = new(350, 1600, 2300, 0, 0.02, 0.055, 1900),
        ['-'] = new(500, 1300, 2500, 0, 0, 0.05),
    };

    /// <param name="melody">Semitones above the speaker's pitch, over the word from 0 to 1.</param>
    public static double[] Speak(Throat who, string word, Func<double, double> melody, Random random)
    {
        var letters = word.Select(c => Sounds[c]).ToArray();
        // An h is breathed through the mouth shape of the next letter. Going backwards lets
        // several in a row take it over; an h at the end keeps its own.
        for (var i = letters.Length - 2; i >= 0; i--)
            if (word[i] == 'h')
                letters[i] = letters[i] with { F1 = letters[i + 1].F1, F2 = letters[i + 1].F2, F3 = letters[i + 1].F3 };
        // Half a rest goes before the word and one and a half after it, as room for blurs and
        // bursts. At speed 1, "ba" lasts 0.135 s, from 0.03 s on, in a buffer of 0.255 s.
        double rest = 0.06, spoken = letters.Sum(l => l.Seconds) / who.Speed;
        var voiced = Silence(rest + spoken + rest);
        double[] air = Silence(rest + spoken + rest), f1 = new double[air.Length], f2 = new double[air.Length], f3 = new double[air.Length];
        var bursts = Silence(rest + spoken + rest);
        var at = rest * 0.5;
        for (var n = 0; n < letters.Length; n++)
        {
            var end = at + letters[n].Seconds / who.Speed;
            // The first and last letters reach to the edges so that the resonances have a shape
            // there too; voice and breath stay 0 outside the word.
            int from = n == 0 ? 0 : Samples(at), to = n == letters.Length - 1 ? air.Length : Samples(end);
            for (var i = from; i < to; i++)
            {
                var speaking = i >= Samples(at) && i < Samples(end);
                // The voice sinks over the last 0.0935 s of the word, from its full strength to
                // 0.15 of it.
                voiced[i] = speaking ? letters[n].Voiced * Math.Min(1, 0.15 + (rest / 2 + spoken - (double)i / Rate) / 0.11) : 0;
                air[i] = speaking ? letters[n].Breath : 0;
                (f1[i], f2[i], f3[i]) = (letters[n].F1, letters[n].F2, letters[n].F3);
            }
            if (letters[n].Burst > 0)
            {
                // Bursts join after the mouth and miss its shaping, so their pitch is fitted to
                // the throat here.
                var burst = random.Noise(0.03).BandPass(letters[n].Burst * Math.Sqrt(who.Size), 1.6);
                bursts.Plus(burst.Shape(Hit(0.001, letters[n].Voiced > 0 ? 0.014 : 0.028)), end - 0.004, 0.5);
            }
            at = end;
        }
        Blur(voiced, 0.022);
        Blur(air, 0.02);
        foreach (var formant in new[] { f1, f2, f3 })
            Blur(formant, 0.05 / who.Speed);

        var source = Buzz(who, voiced, air, t => melody(Math.Clamp((t - rest / 2) / spoken, 0, 1)), random);
        return Mouth(source, who.Size, f1, f2, f3).Plus(bursts, 0, 0.35).HighPass(90).ToPeak(1);
    }

    /// <summary>A cry without words; every curve runs from 0 to 1 over its length, the two resonances pass through three values.</summary>
    public static double[] Call(Throat who, double seconds, Func<double, double> melody, Func<double, double> loudness,
        (double A, double B, double C) first, (double A, double B, double C) second, Random random)
    {
        double[] Track(Func<double, double> curve) => Enumerable.Range(0, Samples(seconds)).Select(i => curve(i / (seconds * Rate))).ToArray();
        double[] Formant((double A, double B, double C) hz) => Track(Curve((0, hz.A), (0.45, hz.B), (1, hz.C)));
        var voiced = Track(loudness);
        var source = Buzz(who, voiced, new double[voiced.Length], t => melody(t / seconds), random);
        return Mouth(source, who.Size, Formant(first), Formant(second), Track(_ => 2600)).HighPass(40).ToPeak(1);
    }

    /// <summary>The vocal folds: air flows while they are open and stops abruptly when they shut.</summary>
    public static double[] Buzz(Throat who, double[] voiced, double[] air, Func<double, double> semitones, Random random)
    {
        var output = new double[voiced.Length];
        var waver = random.Wander(7, 5);
        double phase = 0, uneven = 1, strength = 1, tilt = 0, dull = Math.Exp(-Math.Tau * who.Bright / Rate);
        var odd = false;
        for (var i = 0; i < output.Length; i++)
        {
            var t = (double)i / Rate;
            var hz = who.Hz * Semitones(semitones(t) + 0.25 * waver(t) + who.Tremor * Math.Sin(Math.Tau * 5.6 * t));
            var step = hz * uneven / Rate;
            phase += step;
            if (phase >= 1)
            {
                phase -= 1;
                odd = !odd;
                // Drawn anew only between swings, so that none changes midway. With roughness
                // every second swing is also weaker, by up to 0.6, which adds a growl an octave
                // below.
                uneven = 1 + who.Rough * random.Sign();
                strength = 1 + 2.5 * who.Rough * random.Sign() - (odd ? Math.Min(0.6, 3 * who.Rough) : 0);
            }
            // The curve 2x - 3x² sums to zero over the open part and ends at -1; the jump back to
            // 0 is the snap of the folds.
            double x = phase / who.Open, flow = x < 1 ? 2 * x - 3 * x * x : 0, shut = (phase - who.Open) / step;
            // Rounds that jump over the samples just before and after it, with shut counted in
            // samples. A bare step would add false tones foreign to the pitch.
            if (shut is > -1 and < 1)
                flow += 0.5 * (shut < 0 ? (shut + 1) * (shut + 1) : -(shut - 1) * (shut - 1));
            tilt = flow * strength * voiced[i] * (1 - dull) + tilt * dull;
            // Breath weakens while the folds are shut and so pulses with the voice; air sounds
            // even where there is no voice.
            var gap = x < 1 ? 1 : 0.35;
            output[i] = tilt + (who.Breath * voiced[i] * gap + air[i] * 0.35) * 0.5 * (random.Sign() + random.Sign());
        }
        return output;
    }

    private static double[] Mouth(double[] source, double size, double[] f1, double[] f2, double[] f3)
    {
        // Smaller throats get fewer resonances: 14 at size 1, 9 at size 2. Above about 6.3 there
        // would be fewer than the three tuned by index below, which would throw.
        var formants = new Resonance[Math.Min(14, (int)(19 / size))];
        for (var i = 0; i < source.Length; i++)
        {
            // Tuning is costly and the curves move slowly, so every 16th sample is enough. The
            // turn at i = 0 is needed: an untuned resonance gives only zeros.
            if (i % 16 == 0)
            {
                formants[0].Tune(f1[i] * size, 70 + 0.03 * f1[i]);
                formants[1].Tune(f2[i] * size, 90 + 0.02 * f2[i]);
                formants[2].Tune(f3[i] * size, 150);
                for (var k = 3; k < formants.Length; k++)
                    formants[k].Tune((400 + 1000 * k) * size, 40 * k + 90);
            }
            var x = source[i];
            // Called through the array, because a copy of the struct would lose its memory of past
            // outputs.
            for (var k = 0; k < formants.Length; k++)
                x = formants[k].Next(x);
            source[i] = x;
        }
        return source;
    }

    /// <summary>Softens steps without moving them.</summary>
    public static void Blur(double[] values, double seconds)
    {
        var half = Math.Max(1, Samples(seconds / 2));
        for (var pass = 0; pass < 2; pass++)
        {
            // Running sums make each mean one subtraction, whatever the width, and allow values to
            // be overwritten meanwhile.
            var sums = new double[values.Length + 1];
            for (var i = 0; i < values.Length; i++)
                sums[i + 1] = sums[i] + values[i];
            for (var i = 0; i < values.Length; i++)
            {
                // At the edges the window shrinks and the divisor with it, so a level curve stays
                // level to its ends.
                int from = Math.Max(0, i - half), to = Math.Min(values.Length, i + half);
                values[i] = (sums[to] - sums[from]) / (to - from);
            }
        }
    }
}

/// <summary>One resonance of a pipe-like body; low tones pass unchanged.</summary>
public struct Resonance
{
    private double _a, _b, _c, _y1, _y2;

    /// <summary>
    /// Changes only the factors and keeps the past outputs, so a sounding resonance can be moved
    /// without starting afresh.
    /// </summary>
    public void Tune(double hz, double width)
    {
        hz = Math.Min(hz, 0.46 * Rate);
        _c = -Math.Exp(-Math.Tau * width / Rate);
        _b = 2 * Math.Exp(-Math.PI * width / Rate) * Math.Cos(Math.Tau * hz / Rate);
        // The three factors add up to 1, so a constant input settles at its own value.
        _a = 1 - _b - _c;
    }

    public double Next(double x)
    {
        var y = _a * x + _b * _y1 + _c * _y2;
        (_y2, _y1) = (_y1, y);
        return y;
    }
}
