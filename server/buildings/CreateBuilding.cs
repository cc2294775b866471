/*
 * Supplies the general object creation with the building list, the templates and their key, and
 * fits out each new record with work slots and storage. Loot is answered only for a building with
 * event data.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Buildings;

public class CreateBuilding : CreateObject
{
    public string[]? production_slot_ids;
    public string[]? research_slot_ids;
    public string[]? repair_slot_ids;
    public string[]? sacrifice_slot_ids;

    protected override string List => "buildings";
    protected override string Templates => "buildings";
    protected override string TemplateKey => "building_id";

    protected override object? Equip(JObject record)
    {
        var building = new Building(record);
        // The first array that isn't null wins, in the order written here; when none was sent,
        // null is passed on.
        building.Equip(Player, production_slot_ids ?? research_slot_ids ?? repair_slot_ids ?? sacrifice_slot_ids);
        building.AddStorage(Player);
        return building.EventBuildingData is { } loot ? Loot.Answer(loot) : null;
    }
}
