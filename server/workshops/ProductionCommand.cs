/*
 * Binds commands to production slots and holds the emptying that collecting, cancelling and
 * RetiredJobs share.
 */
using Tuppets.Server.Buildings;

namespace Tuppets.Server.Workshops;

public abstract class ProductionCommand() : SlotCommand(WorkSlot.Production, "production_slot")
{
    protected internal static void Empty(WorkSlot slot)
    {
        slot.Clear();
        slot.ProductConversionId = null;
        slot.Quantity = 0;
        slot.ForgetPotions();
    }
}
