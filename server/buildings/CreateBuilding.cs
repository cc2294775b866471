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
        Building.Equip(Player, record, production_slot_ids ?? research_slot_ids ?? repair_slot_ids ?? sacrifice_slot_ids);
        Building.AddStorage(Player, record, 1);
        return record["event_building_data"] is JObject loot ? Loot.Answer(loot) : null;
    }
}
