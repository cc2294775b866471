using System.Threading;
using Engine;

namespace Tuppets.Tools;

/// <summary>Hears the logs of game and server, and knows which of their faults nobody has expected.</summary>
internal sealed class FaultWatch
{
    private const int KeptLines = 5000;

    // The server writes from threads of its own.
    private readonly Lock _lock = new();
    private readonly List<string> _lines = [];
    private readonly List<string> _faults = [];
    private readonly List<string> _unexpected = [];
    private readonly List<string> _expected = [];

    public string[] Lines => Copy(_lines);

    public string[] Faults => Copy(_faults);

    public void Expect(IEnumerable<string> parts)
    {
        lock (_lock)
            _expected.AddRange(parts);
    }

    public void HearGame(string text, string stack, LogKind kind) =>
        Note($"{kind}: {text}", kind switch { LogKind.Error => text, LogKind.Exception => $"{text}\n{stack}", _ => IsRawKey(text) || HasNoPicture(text) ? text : null });

    public void HearServer(string text) =>
        Note("Server: " + text, text.Contains(" was refused", StringComparison.Ordinal) || text.StartsWith("[Call]", StringComparison.Ordinal) ? "Server: " + text : null);

    /// <summary>The faults that nobody has expected since the last time.</summary>
    public string[] TakeUnexpected()
    {
        lock (_lock)
        {
            string[] faults = [.. _unexpected];
            _unexpected.Clear();
            return faults;
        }
    }

    // A key that is put together or handed on is out of sight of the check that reads the code.
    private static bool IsRawKey(string line) => line.Contains("Loca-key '", StringComparison.Ordinal);

    // The popup shows the tick of something done, whatever it says.
    private static bool HasNoPicture(string line) => line.Contains("No icon was set", StringComparison.Ordinal);

    private void Note(string line, string? fault)
    {
        lock (_lock)
        {
            if (_lines.Count >= 2 * KeptLines)
                _lines.RemoveRange(0, KeptLines);
            _lines.Add(line);
            if (fault is null)
                return;
            _faults.Add(fault);
            if (!_expected.Exists(part => fault.Contains(part, StringComparison.Ordinal)))
                _unexpected.Add(fault);
        }
    }

    private string[] Copy(List<string> list)
    {
        lock (_lock)
            return [.. list];
    }
}
