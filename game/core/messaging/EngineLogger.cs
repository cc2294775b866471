/*
 * Connects the static Logger to the engine's log, but only in development or with full logging,
 * and picks the engine's method by level.
 */
using Engine;

namespace Tuppets.Core;

/// <summary>Writes what the game logs to the engine's log, where somebody will read it.</summary>
public class EngineLogger : Component
{
    protected override void Awake()
    {
        if (World.Settings.IsDevelopment || World.Settings.IsLoggedInFull)
            Logger.LoggingMessage += OnLoggingMessage;
    }

    /// <summary>
    /// Logger keeps its sinks per thread, so this only finds the handler on the thread that ran
    /// Awake.
    /// </summary>
    protected override void OnDestroyed() => Logger.LoggingMessage -= OnLoggingMessage;

    private void OnLoggingMessage(object? sender, LogEventArgs entry)
    {
        switch (entry.level)
        {
            case LogLevel.Trace or LogLevel.Log:
                World.Log.Write(entry.message);
                break;
            case LogLevel.Warning:
                World.Log.Warn(entry.message);
                break;
            case LogLevel.Error:
                World.Log.Error(entry.message);
                break;
        }
    }
}
