using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>The state of the work at a place whose record doesn't keep it.</summary>
public class WorkingPlaceData : IWorkingPlaceData
{
    public EpochTime? CompletionTime { get; set; }

    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    public int? WorkingOption { get; set; }
}
