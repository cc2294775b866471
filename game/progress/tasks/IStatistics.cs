namespace Tuppets.Progress;

/// <summary>Counts what the player has done.</summary>
public interface IStatistics
{
    void IncrementStat(string statName, float amount);
}
