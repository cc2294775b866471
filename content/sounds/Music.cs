/*
 * Plays scores written as text and offers the results as recipes. Each piece creates a Score from
 * a tempo and its chords, then chains one call of Line per instrument. Line reads the text into
 * cells and, by the instrument's name, blows a pipe, sounds a pitch through Tone or strikes a sign
 * through Beat, which calls Clap and Shout for hands and voices. The results are laid on the stage
 * that the recipe hands in. Chance within a line comes from its cells and its instrument, so lines
 * share no random source.
 */
using static Tuppets.Content.Sounds.Dsp;

namespace Tuppets.Content.Sounds;

/// <summary>The theme and the fanfares, all in D major.</summary>
public static class Music
{
    /// <summary>
    /// D4 is the root in hertz that pitches are multiplied from. Both parts of the theme use
    /// ThemeGain, so a change of level reaches opening and dance alike.
    /// </summary>
    private const double D4 = 293.665, Tempo = 120, ThemeGain = 0.235;

    /// <summary>
    /// Octave is a factor on D4: the flute's root is 587.33 Hz, the horn's 293.665 Hz. A name that
    /// is neither here nor bars, gut or bass has its cells read as signs for Beat.
    /// </summary>
    private static readonly Dictionary<string, (Pipe Pipe, double Octave)> Pipes = new()
    {
        ["flute"] = (Pipe.Flute, 2),
        ["ocarina"] = (Pipe.Ocarina, 2),
        ["horn"] = (Pipe.Horn, 1),
    };

    /// <summary>Plays one line of a score on one instrument; lines of drums, hands and voices may have any name.</summary>
    private static Stage Line(this Stage stage, Score score, string instrument, double gain, double side, string line)
    {
        // Not every pass of the loop below is one cell: a pipe takes a whole slurred group at once
        // and moves the index along.
        var cells = score.Read(line);
        for (var i = 0; i < cells.Count; i++)
        {
            var cell = cells[i];
            // Seeding from cell and instrument repeats the same small deviations for the same
            // seed. The name "drum" adds 4 * 7 + 100 = 128, so renaming an instrument can change
            // how its line is played.
            var random = new Random(cell.Seed * 31 + instrument.Length * 7 + instrument[0]);
            // The beat is taken from the exact start, as a position from 0 up to 4 within the bar:
            // with a bar of 2 seconds, a start of 2.5 gives beat 1. Only the playing time gets the
            // delay of up to 7 ms, so notes come late but not early.
            double beat = cell.Start / score.Bar * 4 % 4, at = cell.Start + random.Range(0, 0.007);
            // An accent beats the position in the bar; then come the first beat, the other whole
            // beats and whatever lies between. The last factor may lift an accent slightly above
            // 1.
            var force = (cell.Accent ? 1 : beat < 0.01 ? 0.88 : beat % 1 < 0.01 ? 0.8 : 0.68) * random.Range(0.93, 1.03);
            if (Pipes.TryGetValue(instrument, out var wind))
            {
                var last = i;
                // Slurred cells that follow belong to the same breath, so "3 ~4" becomes one sound
                // with two notes.
                while (last + 1 < cells.Count && cells[last + 1].Slurred)
                    last++;
                // Starts are made relative to the first note of the breath. Inner notes keep their
                // full length so that the slur has no hole; the last gives up 0.03 seconds to part
                // it from the next breath. A pipe plays one pitch at a time, so only the first of
                // a chord is used.
                var notes = cells[i..(last + 1)].Select((c, n) => new Note(c.Start - cell.Start, c.Length - (i + n < last ? 0 : 0.03),
                    D4 * wind.Octave * Semitones(score.Pitches(c).First()), force, n > 0)).ToArray();
                // The extra 0.3 seconds leave the last note room to die away.
                stage.Play(Played.Blow(wind.Pipe, notes, notes[^1].End + 0.3, random), at, gain, side, 0.3);
                // Continues after the group; without this, its slurred notes would be played again
                // one by one.
                i = last;
            }
            else if (instrument is "bars" or "gut" or "bass")
                foreach (var hz in score.Pitches(cell).Select(p => D4 * Semitones(p)))
                {
                    stage.Play(Tone(instrument, hz, cell.Length, force, random), at, gain, side, instrument == "bass" ? 0.04 : 0.22);
                    // Strums the gut strings 13 ms apart, so the third note of a+b+c comes 26 ms
                    // after the first. Bars and bass strike a chord at once.
                    at += instrument == "gut" ? 0.013 : 0;
                }
            else
                stage.Play(Beat(cell.Sign, force, random), at, gain, side, 0.16);
        }
        // Handing back the stage lets a piece chain its lines.
        return stage;
    }

    /// <summary>
    /// Line calls this for bars, gut and bass alone, so the last case is the bass, two octaves
    /// down: a root of 293.665 Hz becomes 73.4 Hz, the pitch of the big drum. Bars take no length,
    /// and gut strings get at least 0.3 seconds however short the cell is.
    /// </summary>
    private static double[] Tone(string instrument, double hz, double length, double force, Random random) => instrument switch
    {
        "bars" => Struck.Bar(hz, force, random),
        "gut" => Played.Pluck(new(0, Math.Max(length, 0.3), hz, force), 1.5, 0.6, random),
        _ => Played.Pluck(new(0, length, hz / 4, force), 1.3, 0.35, random),
    };

    /// <summary>
    /// The sign alone decides the sound, whatever the line is called, and capitals matter: "o" is a
    /// lower skin than "O". Claps and shouts ignore the force. An unknown sign throws, so a slip in
    /// a score stops the bake instead of leaving a silent gap.
    /// </summary>
    private static double[] Beat(string sign, double force, Random random) => sign switch
    {
        "B" => Struck.Skin(73.4, 0.42, force, random),
        "o" => Struck.Skin(220, 0.3, force, random),
        "O" => Struck.Skin(294, 0.22, force, random),
        "s" => Struck.Slap(330, force * 0.8, random),
        "x" => Struck.Rattle(0.12, Hit(0.02, 0.09), 3900, random).ToPeak(force),
        "X" => Struck.Rattle(0.2, Hit(0.03, 0.16), 3500, random).ToPeak(force),
        "c" => Clap(random),
        "hey" => Shout("hei", random),
        "ho" => Shout("ho", random),
        _ => throw new FormatException($"Nothing sounds like {sign}."),
    };

    /// <summary>Six pairs of hands, not quite together.</summary>
    private static double[] Clap(Random random)
    {
        // A pair of hands starts at most 0.018 seconds in and lasts 0.08, so the buffer of 0.14
        // holds them all. Plus has to add into this buffer, because its result isn't kept.
        var hands = Silence(0.14);
        for (var i = 0; i < 6; i++)
        {
            // Every pair draws its own band and decay, which keeps the six from merging into one
            // loud clap.
            var pair = random.Noise(0.08).BandPass(random.Range(1000, 2300), 1.3).Shape(Hit(0.0007, random.Range(0.03, 0.07)));
            hands.Plus(pair, random.Range(0, 0.018), 0.5);
        }
        return hands.ToPeak(0.8);
    }

    /// <summary>Five villagers at once.</summary>
    private static double[] Shout(string word, Random random)
    {
        var crowd = Silence(0.6);
        // The pitches form a D major chord over more than an octave, and size grows with them.
        // Each is then detuned by up to 1.5 percent.
        foreach (var (hz, size) in new[] { (147, 1.0), (185, 1.05), (220, 1.12), (294, 1.18), (370, 1.32) })
        {
            var who = new Throat(hz * random.Range(0.985, 1.015), size) { Breath = 0.08, Speed = 0.75 };
            crowd.Plus(Voice.Speak(who, word, Curve((0, -2), (0.3, 1), (1, -3)), random), random.Range(0, 0.03), 0.3);
        }
        return crowd;
    }

    /// <summary>
    /// The chords and every line run for twelve bars, which the length of the recipe counts on.
    /// From the fifth bar on, chords and flute are those of the first eight bars of Dance, so a
    /// change to the tune belongs in both.
    /// </summary>
    private static void Opening(Stage stage, Random random)
    {
        var score = new Score(Tempo, 0.1, "1 | 1 | 1 | 5 | 1 | 6 | 4 | 5 | 1 | 6 | 4 5 | 1");
        stage
            .Line(score, "flute", 0.30, -0.15, """
                . | . | . | . . . . . . 3 ~4
                | 5 . 5 6 - 5 3 - | 1 . 1 2 - 3 - . | 6 . 6 1' - 6 5 - | 5 - 3 - 2 - . .
                | 5 . 5 6 - 5 3 - | 1 . 1 2 - 3 5 - | 1' - 6 5 - 3 2 - | 1 - 1 1 1 - . .
                """)
            .Line(score, "bars", 0.36, 0.3, """
                . | . | 1 5 3 5 1 5 3 5 | 2 5 7 5 2' 7 5 .
                | a c b c a c b c | a c b c a . 3' 5' | a c b c a c b c | a c b c d . 7 2'
                | a c b c a c b c | % | a b c b a b c b | 1+1' - 1 1 1+5 - . .
                """)
            .Line(score, "gut", 0.28, -0.4, """
                . | . | . | . | . . a+b+c . . . a+b+c . | % | % | % | % | % | . a+b+c . . . a+b+c . . | 1+3+5 - - . . . . .
                """)
            .Line(score, "bass", 0.7, 0, """
                . | . | . | . | r - - r - - q - | % | % | % | % | % | r - - - r - - - | r - r r r - . .
                """)
            .Line(score, "drum", 1.1, 0.08, """
                B! . . B . . B . | B! . s B . o o s | B . s B . o s . | B . s B . o o o
                | B . s B . o s . | % | % | B . s B . o o s | B . s B . o s . | % | B . s B . o s . | B . B B B . . .
                """)
            .Line(score, "small drum", 0.5, -0.3, """
                O . . O . . O . | O . . O O . O O | . O . . O . . O | % | % | % | % | . O . . O . O O | . O . . O . . O | % | % | O . O O O . . .
                """)
            .Line(score, "rattle", 0.55, 0.5, """
                . | x x x x x x x X | X x x x X x x x | % | % | % | % | % | % | % | % | X . X X X . . .
                """)
            .Line(score, "claps", 0.4, -0.2, """
                . | . | . | . | . | . | . | . | . . c . . . c . | % | . . c . . . c c | c . c c c . . .
                """)
            .Line(score, "crowd", 0.34, 0, """
                . . . . . . ho . | . . . . . . hey . | . | . | . | . | . | . | . | . | . | . . . . . . hey .
                """);
    }

    /// <summary>
    /// Sixteen bars in every line. The recipe loops after exactly that time, so a bar more or less
    /// needs its length changed too.
    /// </summary>
    private static void Dance(Stage stage, Random random)
    {
        var score = new Score(Tempo, 0.1, "1 | 6 | 4 | 5 | 1 | 6 | 4 5 | 1 | 4 | 1 | 4 | 6 | 2 | 1 | 4 5 | 1");
        stage
            .Line(score, "flute", 0.30, -0.15, """
                5 . 5 6 - 5 3 - | 1 . 1 2 - 3 - . | 6 . 6 1' - 6 5 - | 5 - 3 - 2 - . .
                | 5 . 5 6 - 5 3 - | 1 . 1 2 - 3 5 - | 1' - 6 5 - 3 2 - | 1 - 1 1 1 - . .
                | . | . . . . . 5 ~6 ~5 | . | . . . . . 5 ~6 ~1' | 6 . 6 5 - 4 2 - | 5 . 5 4 - 3 1 . | 1' - 6 5 - 3 2 - | 1 - 1 1 1 - . .
                """)
            .Line(score, "ocarina", 0.2, 0.25, """
                3 . 3 4 - 3 1 - | 6, . 6, 6, - 1 - . | 4 . 4 6 - 4 1 - | 2 - 7, - 7, - . .
                | 3 . 3 4 - 3 1 - | 6, . 6, 6, - 1 3 - | 6 - 4 2 - 7, 7, - | 3, - 3, 3, 3, - . .
                | 6 - - ~5 6 - 1' - | 5 - - ~3 5 - . . | 6 - - ~5 6 - 1' - | 2' - 1' ~6 1' - . . | 4 . 4 3 - 2 6, - | 3 . 3 2 - 1 5, . | . | .
                """)
            .Line(score, "bars", 0.36, 0.3, """
                a c b c a c b c | a c b c a . 3' 5' | a c b c a c b c | a c b c d . 7 2'
                | a c b c a c b c | % | a b c b a b c b | 1+1' - 1 1 1+5 - . .
                | a b c d c b a b | a b c d c b c d | a b c d c b a b | a b c d c b c d
                | a c b c a c b c | % | a b c b a b c b | 1+1' - 1 1 1+5 - . .
                """)
            .Line(score, "gut", 0.28, -0.4, """
                . . a+b+c . . . a+b+c . | % | % | % | % | % | . a+b+c . . . a+b+c . . | 1+3+5 - - . . . . .
                | a+b+c - - - a+b+c - - - | % | % | % | . . a+b+c . . . a+b+c . | % | . a+b+c . . . a+b+c . . | 1+3+5 - - . . . . .
                """)
            .Line(score, "bass", 0.7, 0, """
                r - - r - - q - | % | % | % | % | % | r - - - r - - - | r - r r r - . .
                | r - - - q - - - | % | % | % | r - - r - - q - | % | r - - - r - - - | r - r r r - . .
                """)
            .Line(score, "drum", 1.1, 0.08, """
                B . s B . o s . | % | % | B . s B . o o s | B . s B . o s . | % | % | B . B B B . . .
                | B . . o . . o . | % | % | B . . o . o o o | B . s B . o s . | % | B . s B . o s . | B . B B B . . .
                """)
            .Line(score, "small drum", 0.5, -0.3, """
                . O . . O . . O | % | % | . O . . O . O O | . O . . O . . O | % | % | O . O O O . . .
                | . . . . O . . . | % | % | . . . . O . O O | . O . . O . . O | % | % | O . O O O . . .
                """)
            .Line(score, "rattle", 0.55, 0.5, """
                X x x x X x x x | % | % | % | % | % | % | X . X X X . . .
                | x . x x x . x x | % | % | % | X x x x X x x x | % | % | X . X X X . . .
                """)
            .Line(score, "claps", 0.4, -0.2, """
                . . c . . . c . | % | % | . . c . . . c c | . . c . . . c . | % | . . c . . . c c | c . c c c . . .
                | . | . | . | . | . . c . . . c . | % | . . c . . . c c | c . c c c . . .
                """)
            .Line(score, "crowd", 0.34, 0, """
                . | . | . | . . . . . . ho . | . | . | . | . . . . . . hey . | . | . | . | . | . | . | . | . . . . . . hey .
                """);
    }

    /// <summary>
    /// Three bars at 126 beats a minute take 5.71 seconds; the recipe's 6.2 leave the last chord
    /// about half a second to ring. The roll in the second bar has sixteen entries where the others
    /// have eight.
    /// </summary>
    private static void Epoch(Stage stage, Random random)
    {
        var score = new Score(126, 0, "1 | 4 5 | 1");
        stage
            .Line(score, "horn", 0.2, -0.2, "5, . 5, 5, 1 - 3 - | 4 - 6 - 5 - 7 - | 1' - - - - - . .")
            .Line(score, "horn", 0.15, 0.25, "3, . 3, 3, 5, - 1 - | 1 - 4 - 2 - 5 - | 5 - - - - - . .")
            .Line(score, "flute", 0.22, 0, ". . . . . . 5 ~6 | 6 - 1' - 7 - 2' - | 3' - - - - - . .")
            .Line(score, "bars", 0.3, 0.35, ". . . . 1 3 5 1' | 4 6 1' 6 5 7 2' 5' | 1'+3'+5' - - - - - - -")
            .Line(score, "bass", 0.65, 0, "r - r r r - - - | r - - - r - - - | r - - - - - - -")
            .Line(score, "drum", 1.1, 0.08, "B . B B B . s . | B . s . B o o o o o s s s s s s | B . . . . . . .")
            .Line(score, "rattle", 0.45, 0.4, ". . . . X . X . | X . X . X x x x x x x x x x x x | X . . . . . . .")
            .Line(score, "crowd", 0.3, 0, ". | . | hey . . . . . . .");
    }

    /// <summary>
    /// One bar of about 1.43 seconds. All five lines put their goal, chord or strong beat, on the
    /// fourth entry, so they have to be shifted together.
    /// </summary>
    private static void TaskDone(Stage stage, Random random)
    {
        var score = new Score(168, 0, "1");
        stage
            .Line(score, "bars", 0.4, 0.15, "5 1' 3' 5'+1' . . . .")
            .Line(score, "ocarina", 0.2, -0.15, ". . 3' 5' - - . .")
            .Line(score, "gut", 0.28, -0.3, ". . . 1+3+5+1' - - - -")
            .Line(score, "drum", 0.7, 0, "o . o B . . . .")
            .Line(score, "rattle", 0.35, 0.3, "x x x X . . . .");
    }

    /// <summary>
    /// 240 / Tempo is the length of a bar of four beats, 2 seconds at 120, which makes 24.4 seconds
    /// for the opening and 32 for the dance. The dance gets no time to ring out, as its end must
    /// meet its start.
    /// </summary>
    public static IEnumerable<Recipe> All =>
    [
        // It rings out, because the game starts the dance only once it has seen the opening end.
        new("theme-opening", 12 * 240 / Tempo + 0.4, Opening) { Stereo = true, Gain = ThemeGain, Space = Space.Cave },
        new("theme-dance", 16 * 240 / Tempo, Dance) { Stereo = true, Loop = true, Gain = ThemeGain, Space = Space.Cave },
        new("epoch", 6.2, Epoch) { Stereo = true, Space = Space.Cave },
        new("task-done", 1.5, TaskDone) { Stereo = true, Space = Space.Cave },
    ];
}
