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
        _file = Open(path);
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

    // Another program may hold the old one.
    private static StreamWriter Open(string path)
    {
        try
        {
            if (File.Exists(path))
                File.Move(path, path + ".old", true);
            return new StreamWriter(path) { AutoFlush = true };
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"There will be no log: {fault.Message}");
            return StreamWriter.Null;
        }
    }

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
