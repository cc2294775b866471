using System.Diagnostics;
using System.Text;

namespace Tuppets.Core;

/// <summary>The one place to log to. Where the texts go is up to the sinks of <see cref="LoggingMessage"/>.</summary>
public static class Logger
{
    private static readonly Stopwatch _watch = Stopwatch.StartNew();
    private static long _lastMilliseconds;
    private static long _lastTicks;

    // One game a thread, each with sinks of its own.
    [ThreadStatic]
    private static EventHandler<LogEventArgs>? _sinks;

    public static event EventHandler<LogEventArgs> LoggingMessage
    {
        add => _sinks += value;
        remove => _sinks -= value;
    }

    public static void Log(string message, LogLevel level = LogLevel.Log)
    {
        _sinks?.Invoke(null, new LogEventArgs(message, level));
    }

    public static void Log(WebError error)
    {
        if (_sinks == null)
            return;
        var text = new StringBuilder(error.message).Append('\n');
        foreach (var entry in error.data ?? [])
            text.Append(entry).Append('\n');
        Log(text.ToString(), LogLevel.Error);
    }

    public static void ResetTime()
    {
        _lastMilliseconds = _watch.ElapsedMilliseconds;
        _lastTicks = _watch.ElapsedTicks;
    }

    /// <summary>Logs the time since the last call of this or of <see cref="ResetTime"/>.</summary>
    public static void TimeLog(string tag)
    {
        if (_sinks != null)
            Log($"[time:m]{tag} took {_watch.ElapsedMilliseconds - _lastMilliseconds}ms ; {_watch.ElapsedTicks - _lastTicks} Ticks");
        ResetTime();
    }
}
