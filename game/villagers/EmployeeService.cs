/*
 * Asks the remote "employees" service for the prototype data through one call object that is built
 * in the constructor and sent anew on each request.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Villagers;

public class EmployeeService : BaseService
{
    public EmployeeService(IRemoteServices remoteServices) : base(remoteServices, "employees")
    {
        getPrototypeInfos = new DunmarJsonCall<EmployeePrototypeInfos>(this, "getPrototypeInfos");
    }

    public DunmarJsonCall<EmployeePrototypeInfos> getPrototypeInfos { get; }

    public void GetPrototypeInfos() => Send(getPrototypeInfos);
}

/// <summary>What all villagers can learn and be called.</summary>
public class EmployeePrototypeInfos
{
    /// <summary>
    /// A null in the answer becomes an empty list, so readers can loop without a check; the two
    /// lists below do the same.
    /// </summary>
    public List<ExperienceLevelInfo> ExperienceInfos { get; set => field = value ?? []; } = [];

    public List<VOSkillTemplate> SkillInfos { get; set => field = value ?? []; } = [];

    public List<VOEmployeeNameTemplate> EmployeeNames { get; set => field = value ?? []; } = [];
}
