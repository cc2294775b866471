/*
 * Checks when collected actions are sent to the server as an "executeBatch" request, and that a
 * restart saves them first. The constructor raises the server's batch time to 30 before the game
 * starts, then enters the park. The first test makes one action per case, sees that nothing is
 * sent, triggers the case and counts exactly one new request. The cases share one running game, so
 * each must leave the batch empty for the next.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tests.Play;

/// <summary>When the player's actions travel to the server.</summary>
public sealed class SavingTests : IDisposable
{
    private readonly BadLineGame _player = new();

    public SavingTests()
    {
        // Longer than a test takes between two looks.
        _player.Game.Server.Change(_player.Game.PlayerId, player => player.Call.Tables["constants"]["batch_request_time"] = 30);
        // The constant has to be changed before this call, since the game reads its tables from
        // the server while it starts.
        _player.Start();
        _player.Game.Enter();
    }

    private World World => _player.Game.World;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Actions_are_sent_when_there_are_many_when_they_are_old_and_when_the_player_turns_away()
    {
        // A player who comes back begins a new half minute, and has something to tell.
        World.SetFocused(true);
        World.SetFocused(false);
        World.SetFocused(true);
        _player.Game.Step(20);
        // Save is polled once a frame until it returns true, so the counting starts with nothing
        // left to send.
        _player.Game.Until("all is saved", Bootstrap.Instance.Save);
        foreach (var (what, act) in new (string, Action)[]
        {
            ("thirty actions", () => Repeat(29, _player.ThrowLogAway)),
            ("half a minute", () => _player.Game.Step(30 * 30)),
            ("an action that can't wait", () => new Urgent().Execute()),
            ("the question whether to quit", () => World.System<InputState>().SetKey(Key.Escape, true)),
            ("the end of the program", () => Assert.False(Bootstrap.Instance.Save())),
            ("a lost focus", () => World.SetFocused(false)),
        })
        {
            var sent = _player.CountRequests("executeBatch");
            // This one action is what the case must send; with the 29 of the first case it makes
            // thirty.
            _player.ThrowLogAway();
            _player.Game.Step(20);
            Assert.True(sent == _player.CountRequests("executeBatch"), $"Sent before {what}.");
            act();
            _player.Game.Step(2);
            World.System<InputState>().SetKey(Key.Escape, false);
            _player.Game.Until("all is saved after " + what, () => _player.Batch.IsEmpty, 5);
            Assert.True(sent + 1 == _player.CountRequests("executeBatch"), $"Not sent once after {what}.");
        }
        Assert.True(Bootstrap.Instance.Save());
    }

    [Fact]
    public void A_restart_that_the_player_asked_for_saves_first()
    {
        _player.Game.Expect(Loca.Get("popup_app_restart_requested_title"));
        _player.ThrowLogAway();
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
        _player.Restart();
        Assert.Equal(BadLineGame.FirstWood - 1, _player.Wood);
    }

    private static void Repeat(int times, Action act)
    {
        for (var i = 0; i < times; i++)
            act();
    }

    private sealed class Urgent : AbstractCommand
    {
        /// <summary>
        /// The batch type alone makes this action urgent, as it does nothing locally and adds no
        /// data.
        /// </summary>
        public Urgent() => Batch = BatchType.Instant;

        public override string CommandName => "getNotifications";

        protected override void ExecuteCommand()
        {
        }

        protected override void AddTransferData(Dictionary<string, object?> data)
        {
        }
    }
}
