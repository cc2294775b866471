using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

public sealed class DyeEmployeeInventorySlot : PocketCommand
{
    public required string dye_id;

    public override object? Run()
    {
        if (Slot["equipment"] is not JObject item)
            throw new Refusal("there is nothing to dye");
        Slot["dye_color"] = Dye.Color(Call, dye_id);
        Player.Stock.Take(dye_id, 1);

        // Most pieces have a product of their own for each colour.
        var plain = (string?)Tables.Product((string?)item["equipment_id"])["clothing"]?[0]?["original_product_id"] ?? (string)item["equipment_id"]!;
        var dyed = Tables["products"]["products"]!.FirstOrDefault(product =>
            (string?)product["clothing"]?[0]?["original_product_id"] == plain && (string?)product["clothing"]![0]!["dye_id"] == dye_id);
        if (dyed != null)
            item["equipment_id"] = dyed["_id"];
        return null;
    }
}
