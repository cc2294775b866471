using Tuppets.Server.Buildings;

namespace Tuppets.Server.Workshops;

/// <summary>
/// Takes the recipe's sources once per unit of the slot's Quantity, then turns the plan into
/// started work.
/// </summary>
public sealed class StartProduction() : SlotCommand(WorkSlot.Production, "production_slot")
{
    public override object? Run()
    {
        Start(Place.Job["sources"]!, Slot.Quantity);
        Slot.Planned = false;
        return null;
    }
}
