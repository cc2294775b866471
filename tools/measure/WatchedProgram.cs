using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Threading;

namespace Tuppets.Tools;

/// <summary>The program as a player starts it, in a process of its own, seen through its log and through what the system counts.</summary>
public sealed class WatchedProgram : IDisposable
{
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(60);

    private readonly Process _process;
    private readonly string _log;

    /// <param name="display">Another screen than this program's.</param>
    public WatchedProgram(string folder, string? display = null)
    {
        _log = Path.Combine(folder, "game.log");
        File.Delete(_log);
        // As ./play starts it: not the copy beside this tool, whose libraries aren't precompiled.
        var program = Path.Combine(AppContext.BaseDirectory, "../../Desktop/debug/Desktop.dll");
        var start = new ProcessStartInfo("dotnet", [program, "--data", folder]) { RedirectStandardError = true, RedirectStandardOutput = true };
        start.Environment["MALLOC_ARENA_MAX"] = "1";
        if (display != null)
            start.Environment["DISPLAY"] = display;
        _process = Process.Start(start)!;
        _process.BeginErrorReadLine();
        _process.BeginOutputReadLine();
    }

    public double PeakMegabytes
    {
        get
        {
            _process.Refresh();
            return _process.PeakWorkingSet64 / 1048576.0;
        }
    }

    /// <summary>The number that follows those words in the log, once they are there.</summary>
    public double NumberAfter(string words) => Await(words) is { } rest ? double.Parse(rest, CultureInfo.InvariantCulture) : double.PositiveInfinity;

    /// <summary>The rest of the first line of the log with those words; null if none comes.</summary>
    public string? Await(string words)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < _longestWait && !_process.HasExited; Thread.Sleep(10))
        {
            if (ReadLog().Split(words) is [_, var rest, ..] && rest.Split('\n') is [var line, _, ..])
                return line;
        }
        return null;
    }

    /// <summary>Percent of one core, over the seconds to come.</summary>
    public double Busy(double seconds)
    {
        _process.Refresh();
        var before = _process.TotalProcessorTime;
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        _process.Refresh();
        return (_process.TotalProcessorTime - before).TotalSeconds / seconds * 100;
    }

    public void Dispose()
    {
        _process.Kill();
        _process.WaitForExit();
        _process.Dispose();
    }

    private string ReadLog()
    {
        if (!File.Exists(_log))
            return "";
        using var reader = new StreamReader(new FileStream(_log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
