using System.IO;
using Engine;

namespace Tuppets.Desktop;

/// <summary>The run's log in a file of the player's; faults are seen in the terminal too.</summary>
internal sealed class LogFile : IDisposable
{
    private const int LongestLine = 240;

    private readonly StreamWriter _file;
    private readonly bool _isVerbose;

    public LogFile(string path, bool isVerbose)
    {
        _isVerbose = isVerbose;
        if (File.Exists(path))
            File.Move(path, path + ".old", true);
        _file = new StreamWriter(path) { AutoFlush = true };
    }

    // The server writes from threads of its own.
    public void Write(string text) => Try(() => _file.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {text}"));

    public void Write(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Log && !_isVerbose && text.Length > LongestLine)
            text = text[..LongestLine] + "...";
        Write($"{kind}: {text}{(stack.Length > 0 ? "\n" + stack : "")}");
        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assert)
            Console.Error.WriteLine(text);
    }

    public void Dispose() => Try(_file.Dispose);

    // A full disk is no reason to end the game.
    private void Try(Action action)
    {
        lock (_file)
        {
            try
            {
                action();
            }
            catch (IOException)
            {
            }
        }
    }
}
