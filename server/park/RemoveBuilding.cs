using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Park;

public sealed class RemoveBuilding() : RemoveObject("buildings")
{
    protected override void Leave(JObject record)
    {
        foreach (var villager in Player.Documents.All("employees").Where(villager => Villager.Home(villager) == instance_id))
            Villager.MoveOut(Player, villager);
        Building.AddStorage(Player, record, -1);
    }
}
