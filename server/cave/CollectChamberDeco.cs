/*
 * Collects the loot of a decoration kept in the cave. The decoration record itself serves as the
 * loot slot, and its prototype row gives the terms.
 */
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Cave;

public sealed class CollectChamberDeco : CaveCommand
{
    public required string decoration_instance_id;

    public override object Run()
    {
        var decoration = Stored(Decorations, decoration_instance_id);
        return Loot.Collect(Player, decoration, Tables.Row("prototypes.decorations", (string?)decoration["decoration_id"]));
    }
}
