using System.Globalization;
using System.Threading;

namespace Tuppets.Tools;

/// <summary>
/// What the player has done, step by step, as the game told it before it was killed. The next park must be one that the
/// player has seen, and none older than the last that the server had agreed to.
/// </summary>
public sealed class Journal
{
    private readonly Lock _lock = new();
    private readonly Dictionary<int, string> _parks = [];
    private int _kept;
    private int _begun;

    /// <summary>Why the run has failed; empty while all is well.</summary>
    public string Fault { get; private set; } = "";

    /// <summary>Rises with every sign of a game that plays on.</summary>
    public int Signs { get; private set; }

    public int Steps => _begun;

    public int Loads { get; private set; }

    /// <summary>A line of the game: a word, the number of a step and perhaps a park.</summary>
    public void Note(string line)
    {
        var words = line.Split(' ', 3);
        if (words.Length < 2 || !int.TryParse(words[1], CultureInfo.InvariantCulture, out var step))
            return;
        lock (_lock)
        {
            switch (words[0])
            {
                case BusyPlayer.Begins:
                    _begun = step;
                    _parks.Remove(step);
                    break;
                case BusyPlayer.Did:
                    _parks[step] = words[2];
                    break;
                case BusyPlayer.Kept:
                    _kept = Math.Max(_kept, step);
                    Signs++;
                    break;
                case BusyPlayer.Loaded:
                    Check(step, words[2]);
                    _parks[step] = words[2];
                    _begun = _kept = step;
                    Signs++;
                    Loads++;
                    break;
            }
        }
    }

    private void Check(int step, string park)
    {
        if (Fault.Length > 0)
            return;
        if (step < _kept || step > _begun)
            Fault = $"The park is as after step {step}, but the server had agreed to step {_kept} of {_begun}.";
        else if (_parks.TryGetValue(step, out var known) && known != park)
            Fault = $"After step {step} the park was\n{known}\nand is\n{park}";
    }
}
