/*
 * Checks that focus commands reach the server as one batch with their timestamps.
 */
namespace Tuppets.App.Tests;

public sealed class GameFocusChangeTests : IDisposable
{
    private readonly Session _session = new();

    public GameFocusChangeTests()
    {
        // With a batch size of 3, the third command completes the batch and sends it, so the test
        // needs no waiting.
        _session.Constants["batch_size"] = 3;
        var batches = new BatchManager(new BatchService(_session.Gateway), _session.Bus);
        // The commands are created without arguments, so the manager has to be registered as a
        // service.
        _session.Services.RegisterInstance<IBatchManager>(null, batches);
        batches.Initialize();
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void The_server_learns_when_the_player_was_away()
    {
        // The first foreground command has no background before it and is sent with timestamp 0;
        // the later two carry the current time in seconds.
        new GameFocusChangeForegroundCommand().Execute();
        new GameFocusChangeBackgroundCommand().Execute();
        new GameFocusChangeForegroundCommand().Execute();
        var now = DateUtils.GetTime() / 1000;
        Assert.Contains(
            $$$"""[{"command_name":"focusChangedForeground","timestamp":0},{"command_name":"focusChangedBackground","timestamp":{{{now}}}},"""
                + $$$"""{"command_name":"focusChangedForeground","timestamp":{{{now}}}}]""",
            _session.Transport.Sent[0].postData);
    }
}
