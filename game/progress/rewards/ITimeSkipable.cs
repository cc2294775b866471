namespace Tuppets.Progress;

public enum TimeSkipType
{
    BabyBirth = 0,
}

/// <summary>Something in the park whose time a reward can shorten.</summary>
public interface ITimeSkipable
{
    IEnumerable<TimeSkipType> ValidTimeSkipTypes { get; }

    /// <summary>Whether there is time to shorten now.</summary>
    bool TimeSkipUsable();

    /// <param name="relativeTimeSkip">The share of the remaining time that still remains.</param>
    void ApplyTimeSkip(float relativeTimeSkip, int babySkillPoints);

    void ShowTimeSkipEffect();
}
