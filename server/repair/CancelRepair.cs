using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Repair;

/// <summary>Stops the work; the things stay where they are.</summary>
public sealed class CancelRepair : RepairCommand
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        Slot.Clear();
        return null;
    }
}
