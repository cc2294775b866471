/*
 * Swaps what is in a pocket for a thing from the stock, returning the old one with its durability.
 */
namespace Tuppets.Server.Equipment;

public sealed class ExchangeEquipmentWithWarehouse : PocketCommand
{
    public required string equipment_template_id;

    public override object? Run()
    {
        var slot = Slot;
        var old = slot.Equipment;
        // Fill sets a colour only for clothing with a dye of its own, so the old colour must go
        // first.
        if (Tables.Product(equipment_template_id)["clothing"] != null)
            slot.DyeColor = 0;
        Fill(slot, equipment_template_id);
        if (old != null)
            Player.Stock.Return(old.EquipmentId, old.Durability);
        return null;
    }
}
