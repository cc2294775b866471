using Tuppets.Progress;
using Tuppets.Rules;

namespace Tuppets.Villagers;

// The steps in which villagers learn, as the server lists them.
public partial class EmployeeManager
{
    public virtual IEnumerable<IExperienceLevelInfo> GetExperienceLevels(IExperienceInfo oldInfo, IExperienceInfo newInfo) =>
        _experienceLevels.Where(row => Learning.Reaches(row.Experience, oldInfo.Current, newInfo.Current));

    public virtual IExperienceLevelInfo? GetExperienceLevelInfo(IExperienceInfo info) =>
        _experienceLevels.OrderByDescending(row => row.Experience).FirstOrDefault(row => row.Experience <= info.Current);

    public virtual IExperienceLevelInfo? GetExperienceLevelInfo(uint level) => _experienceLevels.Find(row => row.Level == level);

    /// <summary>What can be learnt up to that phase of life.</summary>
    public virtual ulong GetMaxExperience(uint lifePhase) =>
        _experienceLevels.Where(row => row.LifePhase <= lifePhase).Select(row => row.Experience).DefaultIfEmpty().Max();
}
