namespace Tuppets.Progress;

/// <summary>Counts what the player has done. The server counts the same by itself.</summary>
public interface IStatistics
{
    /// <summary>0 for what was never counted.</summary>
    float GetStatValue(string statName);

    void IncrementStat(string statName, float amount);
}
