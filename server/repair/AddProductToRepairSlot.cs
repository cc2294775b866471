using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Repair;

public sealed class AddProductToRepairSlot : RepairCommand
{
    public override object? Run()
    {
        var place = EquipmentSlot;
        if ((bool)place["locked"]! || Slot.Started || place["equipment"] is JObject)
            throw new Refusal("the place isn't free");
        Slot.Record["product_repair_id"] = RepairSlot.Repair(Player, equipment_template_id)?["_id"] ?? throw new Refusal(equipment_template_id + " can't be mended");
        place["equipment"] = new JObject { ["equipment_id"] = equipment_template_id, ["durability"] = Player.Stock.Durability(equipment_template_id) };
        Player.Stock.Take(equipment_template_id, 1);
        return null;
    }
}
