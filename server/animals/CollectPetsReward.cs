/*
 * Hands out the reward of a pet, whose own record serves as the loot slot, by the table row of its
 * pets_id.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Animals;

public sealed class CollectPetsReward : Command
{
    public required string instance_id;

    public override object Run()
    {
        var pet = Player.Object("pets", instance_id);
        return Loot.Collect(Player, pet, Tables.Row("prototypes.pets", (string?)pet["pets_id"]), delaysNext: false);
    }
}
