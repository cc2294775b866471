using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>Something was counted, if only with the same result.</summary>
public class StatisticChangedMessage(IStatistics statistics, string stat, float newValue, float oldValue) : IMessage
{
    public object Sender => statistics;

    public string Stat { get; } = stat;

    public float NewValue { get; } = newValue;

    public float OldValue { get; } = oldValue;
}
