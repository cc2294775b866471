namespace Tuppets.Progress;

public interface IEvoLevelProvider
{
    /// <summary>The player's epoch.</summary>
    IEvoLevel? EvoLevel { get; }
}
