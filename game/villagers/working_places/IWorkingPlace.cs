namespace Tuppets.Villagers;

/// <summary>An entity's module at which villagers work.</summary>
public interface IWorkingPlace
{
    /// <summary>None while nothing is to be done.</summary>
    IWorkingPlaceData? WorkingPlaceData { get; }

    /// <summary>A villager is on the way here.</summary>
    bool IsWorkerWalking { get; set; }
}
