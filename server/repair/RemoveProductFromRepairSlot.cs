using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Repair;

public sealed class RemoveProductFromRepairSlot : RepairCommand
{
    public override object? Run()
    {
        var place = EquipmentSlot;
        if (Slot.Started || place["equipment"] is not JObject item)
            throw new Refusal("there is nothing to take out");
        place["equipment"] = null;
        Player.Stock.Return((string)item["equipment_id"]!, (float)item["durability"]!);
        return null;
    }
}
