/*
 * Moves a decoration from the park into the cave by storing a reduced copy and then removing the
 * park document.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Cave;

public sealed class MoveDecoToContainer : CaveCommand
{
    public required string decoration_instance_id;

    public override object? Run()
    {
        var decoration = Player.Object("decoration", decoration_instance_id);
        // Position, rotation, scale and flip are left out, because MoveToParkCommand.Place sets
        // them anew on the way back.
        Store(Decorations, new JObject
        {
            ["_id"] = decoration["_id"],
            ["decoration_id"] = decoration["decoration_id"],
            ["next_charge_time"] = decoration["next_charge_time"],
            ["next_rewards"] = decoration["next_rewards"],
            ["times_used"] = decoration["times_used"],
        });
        Player.Documents.Remove("decoration", decoration_instance_id);
        return null;
    }
}
