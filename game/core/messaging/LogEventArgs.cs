/*
 * Carries one text and its level from Logger to the sinks.
 */
namespace Tuppets.Core;

public class LogEventArgs(string message, LogLevel level) : EventArgs
{
    public readonly string message = message;
    public readonly LogLevel level = level;
}
