/*
 * Puts an updatable that throws in every frame into a running game, and checks that the popup
 * about it can still be answered and that a new session then works.
 */
using Tuppets.Core;

namespace Tuppets.Tests.Play;

public sealed class LastingFaultTests
{
    [Fact]
    public void A_fault_in_every_frame_still_lets_the_player_reload()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Has to come before the fault, since an error that isn't expected makes the rig fail at
        // the next step.
        game.Expect("out of tune");
        var (updater, broken) = (game.Get<IUpdater>(), new Broken());
        updater.AddUpdatable(broken);
        // The fault lasts until the old session is taken down and is removed just then, so that
        // the new session starts without it.
        using var end = game.Get<IMessageBus>().Subscribe<DeInitializeApplicationMessage>(_ => updater.RemoveUpdatable(broken));
        Assert.Contains("out of tune", game.UntilPopup()!.Content);
        game.Back();
        game.Until("the session has ended", () => !game.IsRunning, 5);
        game.Enter();
        game.AssertBothSidesAgree();
    }

    private sealed class Broken : IUpdatable
    {
        public void SetUpdater(IUpdater updater)
        {
        }

        public bool TimedUpdate(float dtime) => throw new InvalidOperationException("out of tune");
    }
}
