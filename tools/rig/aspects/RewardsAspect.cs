/*
 * Compares the player's boosts, timed challenges and waiting presents with the server's user
 * record. Running times get a tolerance, and presents are turned into text through Name on both
 * sides so that they can be compared as plain lists.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>Boosts, challenges, and the presents that wait for their place.</summary>
public sealed class RewardsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("boosts", sides.GameUser.Boosts, sides.User["boosts"]);
        sides.Same("challenges", sides.GameUser.TimeChallenges, sides.User["time_challenges"], "time_left");
        // Pairs by position and stops at the shorter list, so both sides must keep the same order.
        foreach (var (ours, theirs) in sides.GameUser.TimeChallenges.Zip(sides.User["time_challenges"]!))
            sides.Near($"time left of {ours.TemplateId}", ours.TimeLeft, theirs["time_left"], Server.Calls.Due.Tolerance);

        // The game's record keeps those that were placed; the buttons tell what still waits.
        var buttons = sides.Game.World.Scenes.Find<ActionButtons>()?.Buttons.OfType<PendingRewardButton>();
        // A button with a count of 2 gives two equal entries, to match one server record per
        // present. Without the buttons' scene the check is skipped.
        if (buttons?.SelectMany(button => Enumerable.Repeat(Name(button.Data.Type.ToString(), button.Data.Params.Values), button.CurrentCount)).ToList() is { } waiting)
            sides.Same("presents", waiting, new JArray(sides.User["pending_rewards"]!.Select(reward => Name((string)reward["type"]!, reward["params"]!.Values().Select(value => (string)value!)))));
    }

    private static string Name(string type, IEnumerable<string> values) => $"{type} {string.Join(' ', values)}";
}
