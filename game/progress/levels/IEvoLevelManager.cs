namespace Tuppets.Progress;

public interface IEvoLevelManager
{
    /// <summary>None above the last level, and before the table has come.</summary>
    VOEvoLevel? GetEvoLevelData(int level);
}
