namespace Tuppets.Progress;

/// <summary>What a task measures.</summary>
public interface ITaskProgress
{
    float CalcProgress();

    /// <summary>From where a task counts that begins now; 0 where what is there already counts.</summary>
    float CalcStartCount();
}

/// <summary>Measures one count of the player's record, or the sum of several.</summary>
/// <param name="calcStartProgress">False: all that was ever counted counts.</param>
public class StatisticTaskProgress(IStatistics statistics, IEnumerable<string> stats, bool calcStartProgress) : ITaskProgress
{
    private readonly string[] _stats = [.. stats];

    public StatisticTaskProgress(IStatistics statistics, string stat, bool calcStartProgress) : this(statistics, [stat], calcStartProgress)
    {
    }

    public virtual float CalcProgress() => _stats.Sum(statistics.GetStatValue);

    public virtual float CalcStartCount() => calcStartProgress ? CalcProgress() : 0;
}
