using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Workshops;

/// <summary>Gives a production up; what went into it is lost.</summary>
public sealed class CancelProduction : ProductionCommand
{
    public override object? Run()
    {
        Workers.ReleaseAll(Player, Place, work_times);
        Empty(Slot);
        return null;
    }
}
