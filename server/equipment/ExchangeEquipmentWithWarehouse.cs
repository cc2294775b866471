using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Equipment;

public sealed class ExchangeEquipmentWithWarehouse : PocketCommand
{
    public required string equipment_template_id;

    public override object? Run()
    {
        var slot = Slot;
        var old = slot["equipment"] as JObject;
        if (Tables.Product(equipment_template_id)["clothing"] != null)
            slot["dye_color"] = 0;
        Fill(slot, equipment_template_id);
        if (old != null)
            Player.Stock.Return((string)old["equipment_id"]!, (float)old["durability"]!);
        return null;
    }
}
