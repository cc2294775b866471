/*
 * Builds the short sounds of buttons, windows and rewards as a list of recipes, which SoundBaker
 * finds by reflection and bakes. A recipe holds a name, a length in seconds and a function that
 * lays generated sounds on a stage, each with a start time and a gain. Reading the list only
 * creates the recipes; nothing is computed until such a function runs.
 */
using static Tuppets.Content.Sounds.Dsp;
using static Tuppets.Content.Sounds.Natural;
using static Tuppets.Content.Sounds.Struck;

namespace Tuppets.Content.Sounds;

/// <summary>Buttons, windows and rewards. Every tuned sound takes its notes from the D major of the music.</summary>
public static class InterfaceSounds
{
    /// <summary>
    /// Hertz, with an octave as a doubling, so the recipes write D6 * 2 for 2349.32 instead of
    /// naming more notes.
    /// </summary>
    private const double D5 = 587.33, Fs5 = 739.99, A5 = 880, B5 = 987.77, D6 = 1174.66, Fs6 = 1479.98, A6 = 1760;

    /// <summary>
    /// This must stay public, static and of exactly this type, since SoundBaker compares the
    /// property type for equality and passes over a class that doesn't match.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        new("click", 0.13, (s, r) => s
            .Play(Wood(880, 0.075, 0.6, r).ToPeak(1))
            .Play(Skin(240, 0.06, 0.5, r), 0, 0.35))
            { Loudness = -24 },

        new("click-fail", 0.32, (s, r) => s
            .Play(Wood(587.33, 0.09, 1, r).Plus(Skin(233, 0.11, 0.8, r), 0, 0.4))
            .Play(Wood(440, 0.12, 1, r).Plus(Skin(196, 0.14, 0.9, r), 0, 0.4), 0.12))
            { Loudness = -21 },

        new("pin", 0.4, (s, r) => s
            .Play(Bubble(430, 0.09, 1.1), 0, 0.8)
            .Play(Bar(A5, 0.7, r), 0.045, 0.8)
            .Play(Bar(D6, 0.6, r), 0.1, 0.6))
            { Loudness = -21 },

        new("menu-open", 0.5, (s, r) => s
            .Play(Whoosh(0.3, Curve((0, 500), (0.22, 2600)), Curve((0, 0), (0.1, 1), (0.28, 0)), 1.1, r), 0, 0.35)
            .Play(Wood(420, 0.07, 1, r).ToPeak(0.5), 0.02)
            .Play(Bar(D5, 0.7, r), 0.06, 0.6)
            .Play(Bar(A5, 0.8, r), 0.14, 0.7))
            { Loudness = -21 },

        new("menu-close", 0.45, (s, r) => s
            .Play(Whoosh(0.26, Curve((0, 2300), (0.22, 450)), Curve((0, 0), (0.05, 1), (0.25, 0)), 1.1, r), 0, 0.35)
            .Play(Bar(A5, 0.6, r), 0.02, 0.55)
            .Play(Bar(D5, 0.7, r), 0.1, 0.65)
            .Play(Wood(330, 0.07, 1, r).ToPeak(0.6), 0.17))
            { Loudness = -21 },

        new("page", 0.34, (s, r) => s
            .Play(Whoosh(0.32, Curve((0, 800), (0.16, 3300), (0.3, 1700)), Curve((0, 0), (0.12, 1), (0.3, 0)), 0.9, r), 0, 1)
            .Play(Rustle(0.3, Curve((0, 100), (0.12, 700), (0.26, 0)), 3800, r), 0, 0.5))
            { Loudness = -23, Variants = 2, Vary = 1 },

        new("coins", 0.7, (s, r) =>
        {
            // The start time moves on by a random gap after each coin, so the sixth falls between
            // 0.175 and 0.425 seconds.
            double at = 0;
            for (var i = 0; i < 6; i++, at += r.Range(0.035, 0.085))
                s.Play(Chime(r.Range(2100, 3900), r.Range(0.12, 0.3), r), at, r.Range(0.5, 1), r.Range(-0.3, 0.3));
            // Played last but heard near the start: the time argument places a sound, not the
            // order of the calls.
            s.Play(Wood(620, 0.06, 0.8, r).ToPeak(0.5), 0.02);
        })
            { Loudness = -20, Variants = 2 },

        new("gems", 1.1, (s, r) =>
        {
            // A D major chord climbing on into the next octave.
            double[] notes = [D6, Fs6, A6, D6 * 2, Fs6 * 2];
            // Each note comes 65 ms later and 0.08 weaker, so the fifth starts at 0.26 with a gain
            // of 0.43.
            for (var i = 0; i < notes.Length; i++)
                s.Play(Chime(notes[i], 0.75, r), i * 0.065, 0.75 - 0.08 * i, 0, 0.4);
            // The top A completes the climb 80 ms after the fifth note, a little later than the
            // even step would bring it.
            s.Play(Chime(A6 * 2, 0.5, r), 0.34, 0.3, 0, 0.5);
        })
            { Loudness = -20 },

        new("store", 0.32, (s, r) => s
            .Play(Bubble(r.Range(270, 330), 0.13, 0.9), 0.012, 1)
            .Play(Wood(210, 0.07, 2.5, r).ToPeak(0.7))
            .Play(Rustle(0.14, Curve((0, 900), (0.12, 0)), 2600, r), 0.01, 0.35))
            { Variants = 3, Loudness = -20, Vary = 1 },

        new("level-up", 1.5, (s, r) =>
        {
            double[] run = [D5, Fs5, A5, D6];
            // The four bars start at 0 to 0.255 seconds while their side moves from -0.2 to 0.25.
            for (var i = 0; i < run.Length; i++)
                s.Play(Bar(run[i], 0.85, r), i * 0.085, 0.5, -0.2 + 0.15 * i, 0.3);
            // Note times count from the start of the phrase: the long D6 at 0.26, played from
            // 0.08, sounds at 0.34, together with the ocarina and the deepest drum.
            var tune = Played.Blow(Pipe.Flute, [new(0, 0.1, A5, 0.8), new(0.13, 0.1, B5, 0.8), new(0.26, 0.75, D6, 0.95)], 1.3, r);
            s.Play(tune, 0.08, 0.32, 0.1, 0.35).Play(Played.Blow(Pipe.Ocarina, [new(0, 0.75, Fs5, 0.9)], 1.1, r), 0.34, 0.22, -0.3, 0.35);
            s.Play(Skin(98, 0.4, 1, r), 0, 0.5).Play(Skin(196, 0.25, 0.9, r), 0.17, 0.4).Play(Skin(82, 0.5, 1, r), 0.34, 0.7);
            // The envelope peaks at 0.3, so from 0.02 on the rattle swells up to just before that
            // shared beat.
            s.Play(Rattle(0.9, Curve((0, 0.1), (0.3, 1), (0.36, 0.5), (0.85, 0)), 3600, r).ToPeak(0.25), 0.02, 1, 0.3);
            s.Play(Chime(Fs6 * 2, 0.6, r), 0.36, 0.1, -0.4, 0.6).Play(Chime(A6 * 2, 0.6, r), 0.45, 0.08, 0.4, 0.6);
        })
            { Stereo = true, Space = Space.Cave },

        new("notice", 0.75, (s, r) => s
            .Play(Played.Blow(Pipe.Ocarina, [new(0, 0.11, A5, 0.85), new(0.15, 0.3, D6, 0.9)], 0.7, r), 0, 0.7, 0, 0.3)
            .Play(Bar(A5, 0.7, r), 0, 0.3)
            .Play(Bar(D6, 0.7, r), 0.15, 0.35))
            { Loudness = -20 },
    ];
}
