using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Repair;

public sealed class CollectRepairSlot : CancelRepair
{
    public override object? Run()
    {
        Due.Check(Call, Slot["completion_time"]);
        base.Run();
        foreach (var place in Slot["equipment_slots"]!)
        {
            if (place["equipment"] is not JObject item)
                continue;
            var product = (string)item["equipment_id"]!;
            var most = (float)Tables.Product(product)["durability"]!;
            place["equipment"] = null;
            Player.Stock.Return(product, Math.Min(most, (float)item["durability"]! + (float)RepairSlot.Repair(Player, product)["durability_gain"]! * most));
        }
        return null;
    }
}
