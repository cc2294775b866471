/*
 * Synthesises notes sample by sample: Blow renders a whole line for a wind instrument, Pluck a
 * single note of a string. Blow carries level, pitch, phase and filter state from note to note in
 * one loop, so it needs at least one note and the notes in order of their start. Pluck does not
 * read Start; its sound begins at once, and the caller has to place it.
 */
using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>A note as an instrument sees it: seconds, hertz, force from 0 to 1; slurred notes are not tongued anew.</summary>
public readonly record struct Note(double Start, double Length, double Hz, double Force = 0.8, bool Slurred = false)
{
    public double End => Start + Length;
}

/// <summary>How a wind instrument answers: overtones, breath, speed of speaking, vibrato.</summary>
public sealed record Pipe(double[] Overtones, double Breath, double Speak, double Vibrato, double Scoop)
{
    /// <summary>
    /// The first overtone is the fundamental. Speak is in seconds, Vibrato and Scoop are in cents;
    /// a negative Scoop starts a tongued note below its pitch.
    /// </summary>
    public static readonly Pipe Flute = new([1, 0.36, 0.24, 0.075, 0.045, 0.018, 0.008], 0.16, 0.022, 11, -30);
    public static readonly Pipe Ocarina = new([1, 0.045, 0.07, 0.008, 0.006], 0.12, 0.03, 9, -70);
    public static readonly Pipe Horn = new([1, 0.95, 0.8, 0.6, 0.42, 0.3, 0.2, 0.13, 0.08, 0.05], 0.015, 0.03, 6, -90);
}

public static class Played
{
    /// <summary>Plays one line on a pipe: pitch glides, the tongue parts the notes, long notes begin to sway.</summary>
    public static double[] Blow(Pipe pipe, IReadOnlyList<Note> notes, double seconds, Random random)
    {
        var output = Silence(seconds);
        var breath = new Filter(500, 9);
        var breath2 = new Filter(500, 9);
        var chiff = new Filter(500, 2.5);
        var waver = random.Wander(5, seconds + 1);
        var sway = random.Wander(0.7, seconds + 1);
        double glide = Fade(0.006), level = 0, target = 0, slow = 0, hz = notes[0].Hz, phase = 0, swayPhase = 0;
        var whole = 1 / Math.Sqrt(pipe.Overtones.Sum(o => o * o));
        double rise = Fade(pipe.Speak * 0.6), fall = Fade(0.026), stop = Fade(0.008);
        var next = 0;
        // Force 0 keeps the target at zero until the first note starts.
        Note note = notes[0] with { Force = 0 };
        double started = -1;
        for (var i = 0; i < output.Length; i++)
        {
            var t = (double)i / Rate;
            if (next < notes.Count && t >= notes[next].Start)
            {
                note = notes[next++];
                if (!note.Slurred)
                    started = t;
            }
            double into = t - note.Start, spoken = t - started;
            // In the last 22 ms before a tongued note the breath is cut with the 8 ms fade, which
            // takes level down to about 6 % and parts the notes.
            var tongue = next < notes.Count && !notes[next].Slurred && notes[next].Start - t < 0.022;
            target = t < note.End && !tongue ? note.Force * (0.86 + 0.14 * Math.Exp(-spoken / 0.09)) : 0;
            var rate = target > level ? rise : tongue ? stop : fall;
            level = target + (level - target) * rate;
            // Smoothing a second time rounds off the corner that level has at each onset.
            slow = level + (slow - level) * rate;
            if (slow < 1e-5 && target == 0)
                continue;

            // Vibrato begins 0.22 s into a note and is full at 0.47 s.
            var swaying = Math.Clamp((into - 0.22) / 0.25, 0, 1);
            swayPhase += Math.Tau * (5.1 + 0.4 * sway(t)) / Rate;
            var cents = swaying * pipe.Vibrato * Math.Sin(swayPhase) + 3 * waver(t)
                + (note.Slurred ? 0 : pipe.Scoop * Math.Exp(-spoken / 0.022));
            hz = note.Slurred ? note.Hz + (hz - note.Hz) * glide : note.Hz;
            double now = hz * Math.Pow(2, cents / 1200), strength = slow * (1 + 0.06 * swaying * Math.Sin(swayPhase + 0.6));
            phase += now / Rate;
            // Wrapping makes no click, because the overtones are whole multiples of phase.
            phase -= Math.Floor(phase);

            double tone = 0, speaking = Math.Exp(-spoken / 0.028), high = Math.Clamp(700 / now, 0.35, 1.5);
            // Overtones above half the sample rate would fold back as false tones, so they end at
            // 15 kHz.
            for (var k = 0; k < pipe.Overtones.Length && now * (k + 1) < 15000; k++)
            {
                var part = pipe.Overtones[k];
                // Soft notes lose their upper overtones: for k = 2 the first factor is strength +
                // 0.25, so 1 at a strength of 0.75 but 0.4 at 0.15.
                if (k > 0)
                    part *= Math.Pow(strength + 0.25, 0.5 * k) * high * (1 + 1.4 * speaking);
                tone += part * Math.Sin(Math.Tau * phase * (k + 1));
            }
            if (i % 32 == 0)
            {
                breath.Tune(now, 9);
                breath2.Tune(now * 2.02, 7);
                chiff.Tune(Math.Min(now * 3.1, 6500), 2.5);
            }
            var air = random.Sign() + random.Sign();
            breath.Feed(air);
            breath2.Feed(air);
            chiff.Feed(air);
            // Each band is divided by the q it was tuned with, for a gain of 1 at its centre;
            // change the two together.
            var wind = breath.Band / 9 * 2.2 + breath2.Band / 7 * 0.8 + chiff.Band / 2.5 * (0.16 + 2.6 * speaking) + air * 0.02;
            output[i] = strength * whole * (tone + pipe.Breath * wind);
        }
        return output;
    }

    /// <summary>A gut string that is plucked: a travelling wave that loses its edges at every turn.</summary>
    public static double[] Pluck(Note note, double ring, double bright, Random random)
    {
        var period = Rate / note.Hz;
        var soft = Mix(0.52, 0.2, bright) * Math.Pow(Math.Clamp(note.Hz / 220, 0.4, 3), -0.25);
        var omega = Math.Tau * note.Hz / Rate;
        // The low-pass in the loop delays the wave as well. This is its delay in samples at the
        // note's pitch; the line is shortened by it, or the note would sound flat.
        var delay = Math.Atan2(soft * Math.Sin(omega), 1 - soft * Math.Cos(omega)) / omega;
        var whole = period - delay;
        // Leaves a rest of 0.3 to 1.3 samples for the all-pass that uses bend. At 220 Hz and
        // bright 0.5, period is 200.45 and delay 0.56, so length is 199 and rest 0.89.
        var length = (int)(whole - 0.3);
        double rest = whole - length, bend = (1 - rest) / (1 + rest);
        // The gain of one trip, for 60 dB over ring * Hz trips, divided by what the low-pass takes
        // at this pitch. It can pass 1, hence the cap in the loop.
        var loss = Math.Exp(-6.9 / (ring * note.Hz)) / ((1 - soft) / Math.Sqrt(1 - 2 * soft * Math.Cos(omega) + soft * soft));

        var width = Math.Clamp(Samples(Mix(0.0022, 0.0007, bright * note.Force)), 4, length / 2);
        var spot = Math.Max(2, (int)(length * random.Range(0.19, 0.23)));
        var line = new double[length];
        for (var i = 0; i < width; i++)
        {
            var push = 1 - Math.Cos(Math.Tau * (i + 0.5) / width);
            line[i] += push;
            // The opposite push about a fifth further on weakens overtones near every fifth, and
            // the two sum to zero, so no offset circulates.
            line[(i + spot) % length] -= push;
        }

        var output = Silence(Math.Min(ring * 1.1, note.Length + 0.25));
        double damped = 0, passIn = 0, passOut = 0;
        var at = 0;
        for (var i = 0; i < output.Length; i++)
        {
            var muted = i > note.Length * Rate ? Fade(0.05) : 1;
            var x = line[at];
            damped = (1 - soft) * x + soft * damped;
            var passed = bend * (damped - passOut) + passIn;
            (passIn, passOut) = (damped, passed);
            // Each cell comes by once a period, so the fade per sample is raised to that power.
            line[at] = passed * Math.Min(loss, 0.99999) * Math.Pow(muted, period);
            at = (at + 1) % length;
            output[i] = x;
        }
        // These calls change output itself, so their result can be dropped.
        output.Body(196, 3, 2.2).Body(395, 3, 1.8).Body(820, 2, 1.4).HighPass(70).ToPeak(note.Force);
        var thumb = random.Noise(0.012).BandPass(1500, 0.8).Shape(Hit(0.001, 0.01));
        return Struck.FadeOut(output.Plus(thumb, 0, 0.1 * note.Force), 0.02);
    }
}
