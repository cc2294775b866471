using Hollbek.Animations;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Villagers;

/// <summary>
/// One of the jobs that an entity offers: a slot of a workshop, a stage of a building, something to do with an animal.
/// Unless told otherwise it takes one worker, offers no options, and wears and teaches by the second.
/// </summary>
public abstract class WorkingPlaceModule : IGameEntityModule, IWorkingPlace, IJobProvider, ITimeProvider
{
    public virtual GameEntity Owner { get; set; } = null!;

    public abstract IWorkingPlaceTemplate? WorkingPlaceTemplate { get; }

    public abstract IWorkingPlaceData? WorkingPlaceData { get; }

    public abstract WorkingPlaceType WorkingPlaceType { get; }

    public abstract string WorkingPlaceId { get; }

    public abstract string WorkingPlaceName { get; }

    public virtual PathNetwork.PathGroups AllowedPathGroups => UnassignedDudes | Enclosure | EnclosureEntrance;

    public virtual WorkingPlaceResultType ResultType => WorkingPlaceResultType.None;

    public virtual int MaxWorkers => 1;

    public virtual bool IsWorkerWalking { get; set; }

    public virtual EpochTime? CompletionTime => WorkingPlaceData?.CompletionTime;

    public float WorkBonus => WorkingPlaceData?.WorkBonus ?? 0;

    /// <summary>The time is up, and the result waits for the player.</summary>
    public bool IsFinished => CompletionTime?.GetRemainingSeconds() == 0;

    /// <summary>Seconds that one villager without any skill needs.</summary>
    public abstract float GetWorkDuration();

    public abstract HasJobResultType HasJob(IEnumerable<ActivityType> jobType);

    public abstract IEnumerable<string> GetIcons(EmployeeDataProvider? employee);

    public virtual bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus) => false;

    public virtual ContextMenuButtonConfig GetJobButtonConfig() => new() { Icon = GetIcons(null).FirstOrDefault(), Label = GetJobLabel() };

    public virtual void UpdateWorkTime(float workBonus) => WorkingPlace.UpdateWorkTime(this, workBonus, GetWorkDuration());

    public virtual float GetDurabilityLoss(float workTimeSeconds) => CountWork(workTimeSeconds) * (WorkingPlaceTemplate?.DurabilityLoss ?? 0);

    public virtual float GetExperienceGain(float workTimeSeconds) => CountWork(workTimeSeconds) * (WorkingPlaceTemplate?.ExperienceGain ?? 0);

    public virtual float GetDurabilityLossUnits() => 0;

    public virtual int GetNeededFood() => WorkingPlaceTemplate?.NeededFood ?? 0;

    public virtual IEnumerable<IWorkingOption>? GetWorkingOptions() => null;

    public virtual void InitializeSlaveAnimationController(AutoAnimationController masterController)
    {
    }

    public virtual void PlayStateEffect()
    {
    }

    public virtual void ResetStateEffect()
    {
    }

    /// <summary>Under the job's picture where the player chooses among several, such as "6x".</summary>
    protected virtual string GetJobLabel() => "";

    /// <summary>The seconds that wear and teach. Places with options answer with <see cref="WorkingPlaceExtensions.CountPlainTime"/>.</summary>
    protected virtual float CountWork(float workTimeSeconds) => workTimeSeconds;
}
