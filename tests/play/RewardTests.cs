/*
 * Follows what a player gets outside of buying: pending rewards that must be placed, and the
 * presents of a pet. The first test writes three rewards into the server's player before the game
 * is entered, places them one after another and checks that the server has none left. The second
 * collects from a pet three times and follows its waiting time.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Tests.Play;

/// <summary>Rewards that wait find their place in the park, here and on the real server.</summary>
public sealed class RewardTests
{
    private const string Waiting = """
        [{"type":"Decoration","params":{"decoration_id":"deco_torch"}},{"type":"Construction","params":{"construction_id":"construction_fence"}},{"type":"Pets","params":{"pets_id":"pets_dodo"}}]
        """;

    [Fact]
    public void What_the_player_was_given_can_be_placed()
    {
        using var game = new PlayedGame(new PlaySettings { Park = park => park.Level(3).NoQuests().Player.User["pending_rewards"] = JArray.Parse(Waiting) });
        // Must come before Enter: the rewards are announced while the session begins, and later
        // listeners would miss them.
        var (waiting, placed) = (game.Listen<AddPendingRewardMessage>(), game.Listen<OnSubmitPendingRewardMessage>());
        game.Enter();

        foreach (var reward in waiting)
        {
            reward.OnClick(reward.Reward);
            game.UntilPopup();
            game.Tap("PopupButton");
            game.Until("the question is gone", () => !game.HasPopup);
            // What has no place yet can't be thrown away or stored.
            Assert.Empty(game.Controls("PlacementButtons/remove").Concat(game.Controls("PlacementButtons/cave")));
            // Placing may already have ended with the answer in the popup; only if it is still
            // going on does it have to be committed.
            if (!ServiceLocator.Get<IInputManager>().IsDefaultInputMode())
                ServiceLocator.Get<IInputManager>().StopInputMode(InputModeStop.Commit);
            game.Step(5);
        }
        Assert.Equal([RewardType.Decoration, RewardType.Construction, RewardType.Pets], placed.Select(message => message.Reward.Type));
        game.AssertBothSidesAgree();
        Assert.Empty(game.Ask(player => player.User["pending_rewards"]!));
    }

    [Fact]
    public void A_pet_takes_longer_with_every_present()
    {
        const string Pet = "pets_dodo";
        // The charge time is set to the present, so the first present is ready without waiting.
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Pet, change: pet => pet["next_charge_time"] = park.Player.Call.Now));
        // Six hours at first, then 2160 seconds more each time. That is a tenth of the first wait
        // and not of the last one, which would give 26136 in the third round.
        foreach (var seconds in new[] { 21600, 23760, 25920 })
        {
            game.ClosePopups();
            game.Until("it sparkles", () => game.World.Scenes.FindObject("SparkleEffect") is { ActiveInHierarchy: true });
            game.Tap(Pet);
            game.AssertBothSidesAgree();
            // Up to a minute may pass between the tap and this look, so a little less than the
            // full time is allowed, but not more.
            Assert.InRange(game.Thing(Pet).GetModule<PetsDataProvider>()!.Data.next_charge_time!.GetRemainingSeconds(), seconds - 60, seconds);
            game.Skip(TimeSpan.FromSeconds(seconds));
        }
    }
}
