/*
 * Collects what a decoration has to give: Loot.Collect gets the player's record with its template
 * row, and its result is the answer.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Decorations;

public sealed class CollectDecorationReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var decoration = Player.Object("decoration", instance_id);
        return Loot.Collect(Player, decoration, Tables.Row("prototypes.decorations", (string?)decoration["decoration_id"]));
    }
}
