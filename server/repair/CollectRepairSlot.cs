using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Jobs;

namespace Tuppets.Server.Repair;

public sealed class CollectRepairSlot : RepairCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        Clear(Slot);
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
