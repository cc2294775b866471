namespace Tuppets.Progress;

/// <summary>What a villager has learnt.</summary>
public interface IExperienceInfo
{
    ulong Current { get; }

    /// <summary>Nobody learns more in this phase of life.</summary>
    ulong Max { get; }

    /// <summary>Not yet spent on skills.</summary>
    ulong Points { get; }

    uint Level { get; }
}

/// <summary>How it was before a change.</summary>
public class ExperienceInfo(IExperienceInfo info) : IExperienceInfo
{
    public virtual ulong Current { get; } = info.Current;

    public virtual ulong Max { get; } = info.Max;

    public virtual ulong Points { get; } = info.Points;

    public virtual uint Level { get; } = info.Level;
}
