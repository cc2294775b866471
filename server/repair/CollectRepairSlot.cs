using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Jobs;

namespace Tuppets.Server.Repair;

public sealed class CollectRepairSlot : RepairCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        Slot.Clear();
        foreach (var place in Slot.Record["equipment_slots"]!)
        {
            if (place["equipment"] is not JObject item)
                continue;
            var product = (string)item["equipment_id"]!;
            place["equipment"] = null;
            if ((float?)Tables.Find("products.products", product)?["durability"] is not { } most)
                continue;
            var gain = (float?)RepairSlot.Repair(Player, product)?["durability_gain"] ?? 0;
            Player.Stock.Return(product, Wear.Mended((float)item["durability"]!, gain, most));
        }
        return null;
    }
}
