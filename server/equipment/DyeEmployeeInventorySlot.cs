/*
 * Dyes the thing in a pocket, using up one dye.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

public sealed class DyeEmployeeInventorySlot : PocketCommand
{
    public required string dye_id;

    public override object? Run()
    {
        if (Slot.Equipment is not { } item)
            throw new Refusal("there is nothing to dye");
        // Refuses a product that is no dye before any is taken from the stock.
        Slot.DyeColor = Dye.Color(Call, dye_id);
        Player.Stock.Take(dye_id, 1);

        // Most pieces have a product of their own for each colour.
        var plain = (string?)Tables.Product(item.EquipmentId)["clothing"]?[0]?["original_product_id"] ?? item.EquipmentId;
        // The search goes by the undyed product, so a red shirt is looked up as plain shirt plus
        // blue dye and can be dyed again.
        var dyed = Tables["products"]["products"]!.FirstOrDefault(product =>
            (string?)product["clothing"]?[0]?["original_product_id"] == plain && (string?)product["clothing"]![0]!["dye_id"] == dye_id);
        // Without such a product the item keeps its id and only the pocket's colour changes.
        if (dyed != null)
            item.EquipmentId = (string)dyed["_id"]!;
        return null;
    }
}
