namespace Tuppets.Server.Repair;

public sealed class PlanRepair : RepairCommand
{
    public override object? Run()
    {
        Slot["planned"] = true;
        return null;
    }
}
