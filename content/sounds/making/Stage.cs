/*
 * Mixes sounds into a left and a right buffer and, without regard to side, into a third that feeds
 * the echo. All sounds must be placed before the recording is taken, and it is taken once, because
 * that step adds the echo into the buffers that hold the dry sound. In a loop, time is a ring:
 * what runs past the end comes in again at the start. The limiter uses none of this state and
 * works in place on finished channels.
 */
using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>A place outdoors or in a cave: echo length in seconds, how much high tone survives, distance of the walls.</summary>
public sealed record Space(double Seconds, double Bright, double Size)
{
    public static readonly Space Clearing = new(0.55, 0.45, 0.8);
    public static readonly Space Valley = new(1.5, 0.3, 1.6);
    public static readonly Space Cave = new(1.25, 0.55, 1);
}

/// <summary>Collects sounds at their time, place and distance, and turns them into a finished recording.</summary>
public sealed class Stage(double seconds, Space space, bool loop = false)
{
    /// <summary>
    /// Delays in samples at Size 1. They share no common factor, so their echoes seldom fall
    /// together.
    /// </summary>
    private static readonly int[] Lines = [1187, 1423, 1601, 1867, 2053, 2251, 2399, 2617];

    private readonly double[] _left = Silence(seconds), _right = Silence(seconds), _echo = Silence(seconds);

    public double Seconds => seconds;

    /// <param name="side">-1 is left, 1 is right.</param>
    /// <param name="far">The part that reaches the ear by way of the surroundings.</param>
    public Stage Play(double[] sound, double at = 0, double gain = 1, double side = 0, double far = 0.07)
    {
        // Equal power: in the middle sin and cos are both 0.707, which the root of 2 brings back
        // to 1; at side -1 the left gets 1.41 and the right nothing.
        var (sin, cos) = Math.SinCos((side + 1) * Math.PI / 4);
        var from = Samples(at);
        for (var i = 0; i < sound.Length; i++)
        {
            var to = from + i;
            if (loop)
                to = (to % _left.Length + _left.Length) % _left.Length;
            else if (to < 0 || to >= _left.Length)
                continue;
            var x = sound[i] * gain;
            _left[to] += x * cos * Math.Sqrt(2);
            _right[to] += x * sin * Math.Sqrt(2);
            _echo[to] += x * far;
        }
        return this;
    }

    public double[][] Record(int channels)
    {
        // A loop has to begin with the echo of its own end, so the input runs through twice and
        // only the second round is kept.
        var (left, right) = loop ? Reverberate([.. _echo, .. _echo]) : Reverberate(_echo);
        var skip = left.Length - _left.Length;
        for (var i = 0; i < _left.Length; i++)
        {
            _left[i] += left[skip + i];
            _right[i] += right[skip + i];
        }
        return channels == 2 ? [_left, _right] : [_left.Plus(_right).Times(0.5)];
    }

    /// <summary>Eight delay lines that feed each other; each turn costs loudness and high tones.</summary>
    private (double[] Left, double[] Right) Reverberate(double[] input)
    {
        var left = new double[input.Length];
        var right = new double[input.Length];
        var lines = Lines.Select(l => new double[(int)(l * space.Size)]).ToArray();
        // e^-6.9 is about 0.001, so each line loses 60 dB in space.Seconds, however long it is.
        var keep = lines.Select(l => Math.Exp(-6.9 * l.Length / (space.Seconds * Rate))).ToArray();
        var dull = new double[8];
        var turn = new double[8];
        var at = new int[8];
        var damp = Math.Exp(-Math.Tau * Mix(1200, 9000, space.Bright) / Rate);
        double[][] smear = [new double[229], new double[613], new double[347]];
        double wall = 0;
        for (var i = 0; i < input.Length; i++)
        {
            var x = input[i];
            foreach (var pass in smear)
            {
                // All-pass stages: they spread a click over time without changing the balance of
                // tones.
                var p = i % pass.Length;
                double old = pass[p], fed = x + 0.62 * old;
                pass[p] = fed;
                x = old - 0.62 * fed;
            }
            wall += 0.004 * (x - wall);
            x -= wall;
            double sum = 0;
            for (var k = 0; k < 8; k++)
            {
                dull[k] = lines[k][at[k]] * (1 - damp) + dull[k] * damp;
                turn[k] = dull[k] * keep[k];
                sum += turn[k];
            }
            // Taking 2/8 of the sum from each line keeps the energy of the eight values: eight
            // ones become eight times -1. Loss comes only from keep and damp; a larger factor
            // could make the echo grow.
            sum *= 0.25;
            for (var k = 0; k < 8; k++)
            {
                lines[k][at[k]] = x + turn[k] - sum;
                at[k] = (at[k] + 1) % lines[k].Length;
            }
            left[i] = turn[0] - turn[1] + turn[2] - turn[3] + turn[4] + turn[5] - turn[6] - turn[7];
            right[i] = turn[0] + turn[1] - turn[2] - turn[3] - turn[4] + turn[5] + turn[6] - turn[7];
        }
        return (left, right);
    }

    /// <summary>Holds peaks below the ceiling: looks 3 ms ahead and turns down smoothly.</summary>
    public static void Limit(double[][] channels, double ceiling, double release, bool loop)
    {
        int length = channels[0].Length, ahead = Samples(0.003);
        int Wrap(int i) => loop ? (i % length + length) % length : Math.Clamp(i, 0, length - 1);
        var need = new double[length];
        // One gain serves all channels, so a peak on one side does not shift the sound sideways. A
        // peak of twice the ceiling needs 0.5.
        for (var i = 0; i < length; i++)
            need[i] = Math.Min(1, ceiling / Math.Max(1e-9, channels.Max(c => Loudness.PeakNear(c, i))));
        if (need.Min() >= 1)
            return;
        var held = new double[length];
        double gain = 1, back = Fade(release);
        // A loop is run through once before anything is kept, so that the gain at its start
        // carries on from its end.
        for (var i = loop ? -length : -ahead; i < length; i++)
        {
            double lowest = 1;
            for (var k = 0; k <= ahead; k++)
                lowest = Math.Min(lowest, need[Wrap(i + k)]);
            gain = Math.Min(lowest, 1 - (1 - gain) * back);
            if (i >= 0)
                held[i] = gain;
        }
        for (var i = 0; i < length; i++)
        {
            // The mean turns sudden drops into ramps. Each held value in it had already looked
            // ahead to i, so none is above need[i] and the ceiling still holds.
            double sum = 0;
            for (var k = 0; k <= ahead; k++)
                sum += held[Wrap(i - k)];
            foreach (var channel in channels)
                channel[i] *= sum / (ahead + 1);
        }
    }
}
