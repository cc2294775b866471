namespace Tuppets.Villagers;

/// <summary>Where a villager came from.</summary>
public enum WorkerType
{
    /// <summary>There from the start.</summary>
    Start = 0,
    External = 1,
    Born = 2,
}
