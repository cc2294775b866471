using System.IO;
using Engine;
using Tuppets.Server.Storage;

namespace Tuppets.Desktop;

/// <summary>The run's log in a file of the player's; faults are seen in the terminal too.</summary>
internal sealed class LogFile : IDisposable
{
    private const int LongestLine = 240;

    // Whatever goes wrong in every frame must not fill the disk. Together with the old file it takes twice that.
    private const long LargestFile = 20_000_000;

    private readonly string _path;
    private readonly bool _isVerbose;
    private readonly object _one = new();
    private StreamWriter _file;

    public LogFile(string path, bool isVerbose)
    {
        (_path, _isVerbose) = (path, isVerbose);
        _file = Open();
    }

    // The server writes from threads of its own.
    public void Write(string text) => Try(() =>
    {
        if (_file.BaseStream is { CanSeek: true, Position: > LargestFile })
        {
            _file.Dispose();
            _file = Open();
        }
        _file.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {text}");
    });

    public void Write(string text, string stack, LogKind kind)
    {
        if (kind is LogKind.Log && !_isVerbose && text.Length > LongestLine)
            text = text[..LongestLine] + "...";
        Write($"{kind}: {text}{(stack.Length > 0 ? "\n" + stack : "")}");
        if (kind is LogKind.Error or LogKind.Exception or LogKind.Assert)
            Console.Error.WriteLine(text);
    }

    public void Dispose() => Try(() => _file.Dispose());

    // Another program may hold the old one.
    private StreamWriter Open()
    {
        try
        {
            if (File.Exists(_path))
                File.Move(_path, _path + ".old", true);
            var file = new StreamWriter(_path) { AutoFlush = true };
            OwnerOnly.Keep(_path);
            return file;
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
        lock (_one)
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
