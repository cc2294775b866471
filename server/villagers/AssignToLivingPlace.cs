/*
 * Moves the listed villagers into one building, in the order given.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Villagers;

public sealed class AssignToLivingPlace : Command
{
    public required string[] employee_ids;
    public required string building_instance_id;

    public override object? Run()
    {
        // Looked up once and shared by all the moves; an empty list moves nobody.
        var building = Building.Of(Player, building_instance_id);
        foreach (var id in employee_ids)
            Villager.Of(Player, id).MoveIn(Player, building);
        return null;
    }
}
