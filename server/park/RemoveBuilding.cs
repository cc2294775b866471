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
        var type = (string?)Building.Template(Player, record)["building_type"];
        if (type is "research" or "extension" || (type == "gathering" && Player.Documents.All("buildings").Count(other => (string?)other["building_id"] == (string?)record["building_id"]) == 1))
            throw new Refusal($"{record["building_id"]} stays");
        if (record["family_info"]?["baby_completion_time"] is { Type: not JTokenType.Null })
            throw new Refusal("a baby is expected there");
        foreach (var villager in Player.Documents.All("employees").Where(villager => Villager.Home(villager) == instance_id))
            Villager.MoveOut(Player, villager);
        Building.AddStorage(Player, record, -1);
    }
}
