/*
 * Makes recipes for every villager in every mood, 8 times 7, and then for the animals. A voice is
 * a Throat, which is either given a spelled word through Voice.Speak or a bare cry through
 * Voice.Call. Melody and loudness are curves over the call from 0 to 1, and Swell supplies the
 * usual loudness. The tables hold only data: All combines them as it is enumerated, and sound is
 * made when a recipe's function runs with its stage and Random. Numbers drawn inside those
 * functions therefore differ from one rendering to the next.
 */
using static Tuppets.Content.Sounds.Dsp;
using static Tuppets.Content.Sounds.Natural;

namespace Tuppets.Content.Sounds;

/// <summary>Villagers of four ages and both sexes who speak nonsense, and animals.</summary>
public static class CreatureSounds
{
    /// <summary>
    /// The order counts: All picks words by the index in this table, so a villager put in between
    /// gives new words to those after. The first number is the pitch in Hz, the names become the
    /// first half of the recipe names.
    /// </summary>
    private static readonly (string Name, Throat Throat)[] Villagers =
    [
        ("boy", new(310, 1.34) { Breath = 0.06, Speed = 1.1, Bright = 10100 }),
        ("girl", new(345, 1.38) { Breath = 0.07, Speed = 1.1, Bright = 10100 }),
        ("lad", new(178, 1.12) { Breath = 0.05, Speed = 1.05, Bright = 8600 }),
        ("lass", new(255, 1.22) { Breath = 0.07, Speed = 1.05, Bright = 9100 }),
        ("man", new(112, 0.98) { Breath = 0.04, Speed = 0.95, Bright = 7200, Open = 0.55 }),
        ("woman", new(212, 1.16) { Breath = 0.07, Bright = 7900, Open = 0.65 }),
        ("grandpa", new(128, 0.97) { Breath = 0.13, Rough = 0.05, Tremor = 0.5, Speed = 0.82, Bright = 6200 }),
        ("grandma", new(196, 1.12) { Breath = 0.14, Rough = 0.04, Tremor = 0.55, Speed = 0.84, Bright = 6700 }),
    ];

    /// <summary>
    /// One melody serves all villagers, added on top of each one's own pitch. All compares the
    /// names "tired", "laugh" and "chat" when it sets speed and loudness, so rename them in both
    /// places. No list of words may be empty, for its length is a divisor.
    /// </summary>
    private static readonly (string Mood, string[] Words, Func<double, double> Melody)[] Moods =
    [
        ("yes", ["ugaa", "mhamm", "yaba", "ahaa"], Curve((0, -1), (0.35, 0), (0.6, 3), (0.85, 6), (1, 5))),
        ("no", ["n@-n@@", "uh-uhh", "mm-na", "nugoo"], Curve((0, 4), (0.3, 3), (0.55, 0), (1, -5))),
        ("happy", ["yahaaa", "wuhiii", "hhehhehhee", "yubaduu"], Curve((0, 1), (0.25, 6), (0.45, 3), (0.75, 9), (1, 6))),
        ("tired", ["haaaaou", "ooaaahh", "ahhaaoo", "uuaaahm"], Curve((0, 0), (0.25, 4), (0.6, 1), (1, -7))),
        ("hungry", ["nyamnyam", "mmnyaam", "gugunyam", "nyomnyom"], Curve((0, 0), (0.2, 3), (0.45, -1), (0.7, 4), (1, 1))),
        ("laugh", ["hahahaha", "hehehehe", "hohohoho", "hihihihi"], Curve((0, 7), (0.2, 8), (0.6, 4), (1, 1))),
        ("chat", ["ugabuga", "nadolubu", "wabagomu", "bulamando"], Curve((0, 0), (0.2, 3), (0.45, -1), (0.75, 5), (1, -2))),
    ];

    public static IEnumerable<Recipe> All
    {
        get
        {
            for (var v = 0; v < Villagers.Length; v++)
                for (var m = 0; m < Moods.Length; m++)
                {
                    // These locals are declared inside the loop on purpose: the function in each
                    // recipe runs later and must hold its own word, melody and speaker. If it used
                    // v and m, it would find them at their final values.
                    var (name, throat) = Villagers[v];
                    var (mood, words, melody) = Moods[m];
                    // The halved index shifts each pair of the table by one more, so the words
                    // start at 0, 1, 3, 0, 2, 3, 1, 2 for the first mood. Both sexes of one age
                    // thus say different words, and each of the four is used twice.
                    var word = words[(v + v / 2 + m) % words.Length];
                    var slow = mood == "tired" ? 0.75 : 1;
                    // A changed copy, so the throat in the table keeps its speed for the other
                    // moods. A tired grandpa speaks at 0.82 * 0.75 = 0.615.
                    var speaker = throat with { Speed = throat.Speed * slow };
                    // What they say among themselves stays in the background.
                    yield return new($"{name}-{mood}", 1.2, (s, r) => s.Play(Voice.Speak(speaker, word, melody, r))) { Loudness = mood switch { "laugh" or "chat" => -24, "tired" => -28, _ => -19 }, Vary = 1 };
                }
            // Vary is set here for all animals at once and would override a value in the list.
            // Loudness and Variants stay as each animal has them.
            foreach (var animal in Animals)
                yield return animal with { Vary = 1 };
        }
    }

    /// <summary>Loudness of a cry: grows, stays, fades.</summary>
    private static Func<double, double> Swell(double grown, double fading, double held = 0.85) => Curve((0, 0), (grown, 1), (fading, held), (1, 0));

    private static IEnumerable<Recipe> Animals =>
    [
        new("baby", 1.4, (s, r) =>
        {
            var baby = new Throat(430, 1.5) { Breath = 0.08, Speed = 0.95, Bright = 10500 };
            s.Play(Voice.Speak(baby, "aguuu", Curve((0, 0), (0.3, 5), (0.7, 2), (1, 7)), r));
            // Three chimes of a rising D major chord, 0.12 s apart and each softer than the one
            // before, ring over the end of the babble.
            s.Play(Struck.Chime(1174.66, 0.7, r), 0.62, 0.25, 0, 0.5).Play(Struck.Chime(1479.98, 0.7, r), 0.74, 0.22, 0, 0.5).Play(Struck.Chime(1760, 0.8, r), 0.86, 0.2, 0, 0.5);
        }),

        new("snore", 1.7, (s, r) =>
        {
            // The rough breath in lasts 0.8 s. After a rest of 0.15 s a soft whoosh follows as the
            // breath out.
            var nose = new Throat(r.Range(58, 70), 0.9) { Rough = 0.3, Breath = 0.5, Bright = 2600, Open = 0.5 };
            s.Play(Voice.Call(nose, 0.8, Curve((0, -3), (0.6, 2), (1, 3)), Swell(0.5, 0.85, 0.9), (300, 420, 380), (900, 1100, 1000), r));
            s.Play(Whoosh(0.6, Curve((0, 900), (0.5, 500)), Curve((0, 0), (0.15, 1), (0.55, 0)), 1.2, r), 0.95, 0.25);
        }) { Variants = 2, Loudness = -28 },

        new("boar", 1.0, (s, r) =>
        {
            // The throat is drawn once before the loop, so all three grunts come from the same
            // animal. They last 0.16, 0.22 and 0.28 s and start every 0.24 s, which leaves a small
            // gap between them while they grow louder from 0.7 to 1.
            var boar = new Throat(r.Range(92, 108), 1.0) { Open = 0.5, Rough = 0.3, Breath = 0.35, Bright = 5200 };
            for (var i = 0; i < 3; i++)
                s.Play(Voice.Call(boar, 0.16 + 0.06 * i, Curve((0, -2), (0.4, 3), (1, -4)), Swell(0.2, 0.5), (400, 620, 420), (1000, 1500, 1000), r), 0.24 * i, 0.7 + 0.15 * i);
        }) { Loudness = -20 },

        new("deer", 1.0, (s, r) =>
        {
            var deer = new Throat(r.Range(230, 255), 0.95) { Open = 0.5, Rough = 0.10, Breath = 0.25, Bright = 7000 };
            s.Play(Voice.Call(deer, 0.62, Curve((0, -4), (0.25, 3), (0.6, 2), (1, -6)), Swell(0.15, 0.5), (520, 760, 480), (1300, 1500, 1100), r));
        }) { Loudness = -20 },

        new("goat", 1.2, (s, r) =>
        {
            var goat = new Throat(r.Range(255, 285), 1.15) { Open = 0.45, Rough = 0.06, Breath = 0.12, Bright = 9500 };
            // Counted over the whole call, not per second: 8 to 10 shakes in 0.95 s.
            var shakes = r.Range(8, 10);
            Func<double, double> line = Curve((0, -3), (0.15, 1), (1, -3)), swell = Swell(0.1, 0.7, 0.8);
            // Pitch and loudness shake with the same sine, so the bleat is loudest where it is
            // highest. The factor runs from 0.24 to 1 and never quite cuts the voice off between
            // shakes.
            s.Play(Voice.Call(goat, 0.95, x => line(x) + 1.6 * Math.Sin(Math.Tau * shakes * x), x => swell(x) * (0.62 + 0.38 * Math.Sin(Math.Tau * shakes * x)), (650, 850, 700), (1700, 1900, 1600), r));
        }) { Loudness = -20 },

        new("aurochs", 1.8, (s, r) =>
        {
            var cow = new Throat(r.Range(84, 94), 0.72) { Open = 0.6, Rough = 0.03, Breath = 0.10, Bright = 4200 };
            s.Play(Voice.Call(cow, 1.5, Curve((0, -3), (0.25, 2), (0.7, 3), (1, -3)), Swell(0.25, 0.75, 0.9), (280, 640, 420), (700, 1050, 800), r));
        }),

        new("dodo", 1.3, (s, r) =>
        {
            var bird = new Throat(r.Range(300, 340), 0.92) { Open = 0.75, Breath = 0.1, Bright = 5300 };
            // Takes over breath and build from the bird but has a fixed pitch, so the clack at
            // 0.82 stays the same while the coo varies.
            var beak = bird with { Hz = 520, Rough = 0.05, Open = 0.45, Bright = 12000 };
            s.Play(Voice.Speak(bird, "duudooo", Curve((0, -1), (0.3, 0), (0.5, 5), (1, 2)), r));
            s.Play(Voice.Call(beak, 0.17, Curve((0, -3), (0.4, 2), (1, -5)), Swell(0.2, 0.5), (700, 1100, 800), (1500, 1900, 1500), r), 0.82, 0.5);
        }),

        new("mammoth", 1.5, (s, r) =>
        {
            var trunk = new Throat(r.Range(370, 430), 0.85) { Open = 0.42, Rough = 0.025, Breath = 0.12, Bright = 14000 };
            // The rumble starts 0.1 s before the trumpet and outlasts it, ending at 1.3 against
            // 1.15 s. At 0.45 it stays underneath.
            var belly = new Throat(42, 0.5) { Rough = 0.12, Bright = 900 };
            // Climbs 8 steps in the first seventh, holds nearly level and drops at the end; the
            // slow middle carries the blast.
            var trumpet = Curve((0, -9), (0.14, -1), (0.3, 1), (0.72, 0.5), (1, -10));
            s.Play(Voice.Call(trunk, 1.05, trumpet, Swell(0.25, 0.75, 0.9), (650, 950, 600), (1500, 2100, 1300), r), 0.1);
            s.Play(Voice.Call(belly, 1.3, Curve((0, 0), (0.4, 3), (1, -2)), Swell(0.15, 0.6, 0.6), (300, 420, 300), (800, 900, 800), r), 0, 0.45);
        }),

        new("sabretooth", 1.4, (s, r) =>
        {
            var cat = new Throat(r.Range(88, 104), 0.82) { Open = 0.45, Rough = 0.16, Breath = 0.22, Bright = 9000 };
            // The pitch peaks at 0.3 and loudness at 0.35 of the call, so the roar opens high and
            // then sinks for more than half its length.
            var roar = Curve((0, -4), (0.3, 5), (0.55, 4), (1, -7));
            s.Play(Voice.Call(cat, 1.2, roar, Swell(0.35, 0.6), (380, 900, 480), (1000, 1500, 950), r));
        }),

        new("cub", 0.9, (s, r) =>
        {
            var cub = new Throat(r.Range(520, 560), 1.45) { Open = 0.5, Rough = 0.07, Breath = 0.12, Bright = 10000 };
            s.Play(Voice.Call(cub, 0.6, Curve((0, -3), (0.35, 4), (1, -5)), Swell(0.25, 0.6), (450, 950, 500), (2000, 1600, 950), r));
        }) { Loudness = -21 },

        new("bear", 1.4, (s, r) =>
        {
            // One throat for both growls. The second starts at 0.4, just before the first ends at
            // 0.42, so the short one runs into the long one without a hole.
            var bear = new Throat(r.Range(66, 76), 0.74) { Open = 0.55, Rough = 0.18, Breath = 0.25, Bright = 4800 };
            s.Play(Voice.Call(bear, 0.42, Curve((0, -2), (0.4, 2), (1, -3)), Swell(0.25, 0.5), (350, 520, 380), (850, 1000, 800), r), 0, 0.7);
            s.Play(Voice.Call(bear, 0.85, Curve((0, 0), (0.3, 4), (1, -5)), Swell(0.2, 0.6), (380, 680, 350), (850, 1150, 780), r), 0.4);
        }),

        new("turkey", 1.3, (s, r) =>
        {
            var turkey = new Throat(r.Range(560, 640), 1.15) { Open = 0.45, Rough = 0.03, Breath = 0.08, Bright = 12000 };
            var gobbles = r.Range(12, 14);
            // Goes from 0 to 1 and back once per gobble and starts at 0, so the call opens on a
            // closed throat. With 12 gobbles the first peak is at x = 1/24.
            double Gobble(double x) => 0.5 - 0.5 * Math.Cos(Math.Tau * gobbles * x);
            Func<double, double> line = Curve((0, -3), (0.2, 3), (1, -4)), swell = Swell(0.06, 0.7, 0.7);
            // The same pulse lifts the pitch by 5 and opens the loudness from 0.08 to full, which
            // breaks one long call into separate gobbles of 70 to 80 milliseconds.
            s.Play(Voice.Call(turkey, 0.95, x => line(x) + 5 * Gobble(x), x => swell(x) * (0.08 + 0.92 * Gobble(x)),
                (800, 1000, 700), (1700, 2000, 1500), r));
        }),

        new("rabbit", 0.8, (s, r) =>
        {
            // Four short rustles, the last over by about 0.31 s, so that the first squeak at 0.38
            // stands free.
            for (var i = 0; i < 4; i++)
                s.Play(r.Noise(0.05).BandPass(r.Range(3200, 4200), 1.2).Shape(Hit(0.012, 0.045)), i * 0.085, 0.22);
            // Both squeaks share this throat; the second is longer, louder and rises further, like
            // an answer to the first.
            var rabbit = new Throat(r.Range(1150, 1350), 2.1) { Open = 0.7, Breath = 0.08, Bright = 14000 };
            s.Play(Voice.Call(rabbit, 0.1, Curve((0, -2), (0.5, 4), (1, 1)), Swell(0.3, 0.5), (900, 1100, 900), (1900, 2200, 1900), r), 0.38, 0.7);
            s.Play(Voice.Call(rabbit, 0.13, Curve((0, 0), (0.4, 6), (1, 2)), Swell(0.3, 0.5), (900, 1200, 900), (1900, 2300, 1900), r), 0.52);
        }) { Loudness = -21 },
    ];
}
