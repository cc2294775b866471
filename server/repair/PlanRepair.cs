/*
 * Marks a repair slot as planned; StartRepair takes the mark away again.
 */
namespace Tuppets.Server.Repair;

public sealed class PlanRepair : RepairCommand
{
    public override object? Run()
    {
        Slot.Planned = true;
        return null;
    }
}
