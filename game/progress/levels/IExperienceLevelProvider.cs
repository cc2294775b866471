namespace Tuppets.Progress;

/// <summary>Knows the steps in which villagers learn.</summary>
public interface IExperienceLevelProvider
{
    /// <summary>The levels reached between the two.</summary>
    IEnumerable<IExperienceLevelInfo> GetExperienceLevels(IExperienceInfo oldInfo, IExperienceInfo newInfo);

    IExperienceLevelInfo? GetExperienceLevelInfo(IExperienceInfo info);

    IExperienceLevelInfo? GetExperienceLevelInfo(uint level);

    ulong GetMaxExperience(uint lifePhase);
}
