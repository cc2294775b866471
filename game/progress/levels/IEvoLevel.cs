namespace Tuppets.Progress;

/// <summary>What an epoch of the tribe allows.</summary>
public interface IEvoLevel
{
    /// <summary>The most villagers there may be.</summary>
    int PopulationLimit { get; set; }

    int Level { get; set; }
}
