/*
 * Removes a building once the checks in Leave have passed. RemoveObject deletes the record
 * afterwards, so residents and storage are dealt with while it still exists.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Park;

public sealed class RemoveBuilding() : RemoveObject("buildings")
{
    protected override void Leave(JObject record)
    {
        // Nobody can build another fire, elders' circle or way to new land.
        var building = new Building(record);
        var type = (string?)building.Template(Player)["building_type"];
        // The count includes this building, so a gathering building may go only while another with
        // the same BuildingId stands.
        if (type is "research" or "extension" || (type == "gathering" && Building.All(Player).Count(other => other.BuildingId == building.BuildingId) == 1))
            throw new Refusal($"{building.BuildingId} stays");
        if (building.FamilyInfo?.BabyCompletionTime != null)
            throw new Refusal("a baby is expected there");
        foreach (var villager in Villager.Where(Player, villager => villager.LivingPlaceId == instance_id))
            villager.MoveOut(Player);
        building.TakeStorageAway(Player);
    }
}
