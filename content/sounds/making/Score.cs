namespace Tuppets.Content.Sounds;

/// <summary>One sign of a line of music: when it starts, how long it lasts (seconds), and a number that is the same
/// for the same place counted from the end, so that two pieces with one ending end in the same way to the last sample.</summary>
public readonly record struct Cell(double Start, double Length, string Sign, bool Accent, bool Slurred, int Seed);

/// <summary>
/// Music as text. Bars are parted by |, the signs in a bar share its time evenly.
///   1 to 7   steps of the major scale; ' after them an octave up, , an octave down, # before them a semitone up
///   a b c d  tones of the chord from low to high; r its root, q its fifth, both low
///   1+3+5    together      -  goes on      .  rest      %  the bar before once more
///   5!       louder        ~5 slurred, not tongued anew
/// Anything else (x, B, hey) is a sign that the instrument itself understands.
/// </summary>
public sealed class Score(double tempo, double swing, string chords)
{
    private static readonly int[] Major = [0, 2, 4, 5, 7, 9, 11];

    public double Bar { get; } = 4 * 60 / tempo;

    private List<Cell>? _chords;

    public List<Cell> Read(string line)
    {
        var cells = new List<Cell>();
        var bars = line.Split('|').Select(b => b.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)).ToList();
        for (var b = 0; b < bars.Count; b++)
        {
            if (bars[b] is ["%"])
                bars[b] = bars[b - 1];
            var step = Bar / bars[b].Length;
            for (var i = 0; i < bars[b].Length; i++)
            {
                var sign = bars[b][i];
                double late = i % 2 == 1 && bars[b].Length % 8 == 0 ? swing * step : 0, start = b * Bar + i * step + late;
                if (sign == "-")
                    cells[^1] = cells[^1] with { Length = b * Bar + (i + 1) * step - cells[^1].Start };
                else if (sign != ".")
                    cells.Add(new(start, step - late, sign.Trim('!', '~'), sign.EndsWith('!'), sign.StartsWith('~'), (bars.Count - b) * 64 + i));
            }
        }
        if (bars.Count != chords.Split('|').Length)
            throw new FormatException($"{bars.Count} bars instead of {chords.Split('|').Length}: {line}");
        return cells;
    }

    /// <summary>Semitones above the keynote.</summary>
    public IEnumerable<int> Pitches(Cell cell) => cell.Sign.Split('+').Select(sign => Pitch(sign, cell.Start));

    private int Pitch(string sign, double time)
    {
        var octave = sign.Count(c => c == '\'') - sign.Count(c => c == ',');
        var sharp = sign.StartsWith('#') ? 1 : 0;
        var name = sign.Trim('\'', ',', '#');
        int step;
        if (char.IsDigit(name[0]))
            step = name[0] - '1';
        else
        {
            _chords ??= Read(chords);
            var root = _chords.Last(c => c.Start <= time + 0.03).Sign[0] - '1';
            int[] tones = [.. new[] { root % 7, (root + 2) % 7, (root + 4) % 7 }.Order()];
            int Low(int s) => s > 3 ? s - 7 : s;
            step = name[0] switch
            {
                'r' => Low(root),
                'q' => Low((root + 4) % 7),
                _ => tones[(name[0] - 'a') % 3] + 7 * ((name[0] - 'a') / 3),
            };
        }
        var folded = (step % 7 + 7) % 7;
        return Major[folded] + 12 * ((step - folded) / 7 + octave) + sharp;
    }
}
