/*
 * Charges a gate with the player's energy, which ExtendPark requires before it opens the land
 * behind. The gate's extension id picks the row with the level and the cost.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Extension;

public sealed class ChargeBuildingWithEnergy : Command
{
    public required string building_instance_id;

    public override object? Run()
    {
        var gate = Building.Of(Player, building_instance_id);
        var land = Tables.Row("extensions", gate.ExtensionId);
        if (gate.Charged)
            throw new Refusal("it is charged already");
        if ((int)land["evo_level"]! > Player.Level)
            throw new Refusal($"it needs level {land["evo_level"]}");
        // Comes after both refusals, so a charged gate or too low a level uses no energy.
        Player.UseEnergy((float)land["energy_cost"]!);
        gate.Charged = true;
        return null;
    }
}
