using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Faith;

/// <summary>Praying as a job of a research building. It takes no tool and no food, and all ages may join.</summary>
public class PrayingModule(VOPrayingSlot prayingSlot) : WorkingPlaceModule, IWorkingPlaceTemplate
{
    public const string STAT_PRAYED = "prayed";

    private const string Religion = "research_religion";

    public bool Active => prayingSlot.CompletionTime != null;

    public override IWorkingPlaceTemplate WorkingPlaceTemplate => this;

    public override IWorkingPlaceData WorkingPlaceData => prayingSlot;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.PRAY;

    public override string WorkingPlaceId => prayingSlot.Id;

    public override string WorkingPlaceName => "pray";

    public override int MaxWorkers => 4;

    public List<ActivityType> ActivityTypes { get; } = [ActivityType.NONE];

    public List<SkillType> ValidSkills { get; } = [SkillType.WISDOM_RELIGION];

    public List<uint> ValidLifePhases { get; } = [1, 2, 3, 4];

    public float DurabilityLoss => 1;

    public float ExperienceGain => 0;

    public int NeededFood => 0;

    public override float GetWorkDuration() => Const.Get("pray_time");

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["icon_pray"];

    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Owner.GetModule<BuildingDataProvider>() is { HasResearch: false, IsUpgrading: false } && ServiceLocator.Get<IResearchManager>().IsResearchFinished(Religion)
            ? HasJobResultType.Accept
            : HasJobResultType.None;

    public override void UpdateWorkTime(float workBonus)
    {
        base.UpdateWorkTime(workBonus);
        // As on the server. A prayer that all have left would otherwise keep the research window shut.
        prayingSlot.Started = Active;
    }
}
