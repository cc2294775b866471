/*
 * Subscribes to Logger.LoggingMessage when built and adds each entry to a list until Dispose
 * unsubscribes, so tests hold it in a using variable.
 */
namespace Tuppets.Core.Tests;

/// <summary>Keeps what this thread logs.</summary>
public sealed class RecordedLog : IDisposable
{
    public RecordedLog() => Logger.LoggingMessage += Record;

    public List<(string Text, LogLevel Level)> Entries { get; } = [];

    public IEnumerable<string> Texts => Entries.Select(entry => entry.Text);

    public void Dispose() => Logger.LoggingMessage -= Record;

    private void Record(object? sender, LogEventArgs entry) => Entries.Add((entry.message, entry.level));
}
