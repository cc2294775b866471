namespace Tuppets.Server.Workshops;

public abstract class ProductionCommand() : SlotCommand("production_slots", "production_slot")
{
    protected void EmptySlot()
    {
        var slot = Slot;
        Clear(slot);
        slot["product_conversion_id"] = null;
        slot["quantity"] = 0;
        slot["potion_ids"] = null;
    }
}
