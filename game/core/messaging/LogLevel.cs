/*
 * Chooses the engine's log method in EngineLogger; Trace and Log share one.
 */
namespace Tuppets.Core;

public enum LogLevel
{
    Trace,
    Log,
    Warning,
    Error,
}
