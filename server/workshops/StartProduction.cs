namespace Tuppets.Server.Workshops;

public sealed class StartProduction() : SlotCommand("production_slots", "production_slot")
{
    public override object? Run()
    {
        Start(Place.Job["sources"]!, (int)Slot["quantity"]!);
        Slot["planned"] = false;
        return null;
    }
}
