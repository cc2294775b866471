using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Park;

public sealed class RemoveBuilding() : RemoveObject("buildings")
{
    protected override void Leave(JObject record)
    {
        if ((string?)record["extension_id"] is { } land && Player.Park["unlocked_extensions"]!.All(id => (string?)id != land))
            throw new Refusal("it is the way to " + land);
        if (record["family_info"]?["baby_completion_time"] is { Type: not JTokenType.Null })
            throw new Refusal("a baby is expected there");
        foreach (var villager in Player.Documents.All("employees").Where(villager => Villager.Home(villager) == instance_id))
            Villager.MoveOut(Player, villager);
        Building.AddStorage(Player, record, -1);
    }
}
