using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>What a record keeps of the work done at it.</summary>
public interface IWorkingPlaceData
{
    /// <summary>None while nobody works.</summary>
    EpochTime? CompletionTime { get; set; }

    /// <summary>Of all who work here together.</summary>
    float WorkBonus { get; set; }

    float DropBonus { get; set; }

    int? WorkingOption { get; set; }
}
