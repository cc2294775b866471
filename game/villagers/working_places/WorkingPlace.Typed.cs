/*
 * Gives a park object the default answers of a working place, so that a subclass mainly supplies
 * its rules, record, limits, icons and duration. Wear, experience and food are read from
 * WorkingPlaceTemplate and fall to 0 while it is null. Timing goes through UpdateWorkTime to the
 * static helper in WorkingPlace, which writes completion time and bonus into WorkingPlaceData.
 */
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A park object that is a working place as a whole: a tree, a building site, a field.</summary>
public abstract class WorkingPlace<TTemplate, TData>(GameEntity owner, TTemplate template, TData data, GameEntityType type)
    : ParkObjectDataProvider<TTemplate, TData>(owner, template, data, type), IWorkingPlace
    where TTemplate : VOParkObjectTemplate
    where TData : VOParkObject
{
    public abstract IWorkingPlaceTemplate? WorkingPlaceTemplate { get; }

    public abstract IWorkingPlaceData? WorkingPlaceData { get; }

    public abstract WorkingPlaceType WorkingPlaceType { get; }

    public virtual string WorkingPlaceId => Id;

    public virtual string WorkingPlaceName => Template.id;

    public virtual PathNetwork.PathGroups AllowedPathGroups => PathNetwork.PathGroups.AllDudes;

    public abstract WorkingPlaceResultType ResultType { get; }

    public abstract int MaxWorkers { get; }

    public virtual bool IsWorkerWalking { get; set; }

    public virtual List<ActivityType>? RequiredActivities => WorkingPlaceTemplate?.ActivityTypes;

    public virtual List<SkillType>? ValidSkills => WorkingPlaceTemplate?.ValidSkills;

    /// <summary>
    /// GetIcons is called with null here, so overrides must cope without a villager. An empty
    /// result gives a button without an icon.
    /// </summary>
    public virtual ContextMenuButtonConfig GetJobButtonConfig() => new() { Icon = GetIcons(null).FirstOrDefault() };

    /// <summary>
    /// The duration counts only when the work starts, cut to whole seconds; later calls scale what
    /// is left by the change in bonus.
    /// </summary>
    public virtual void UpdateWorkTime(float workBonus) => WorkingPlace.UpdateWorkTime(this, workBonus, GetWorkDuration());

    /// <summary>
    /// A loss of 0.5 a second makes 30 for 60 seconds of work.
    /// </summary>
    public virtual float GetDurabilityLoss(float workTimeSeconds) => (WorkingPlaceTemplate?.DurabilityLoss ?? 0) * workTimeSeconds;

    public virtual float GetDurabilityLossUnits() => 0;

    public virtual float GetExperienceGain(float workTimeSeconds) => (WorkingPlaceTemplate?.ExperienceGain ?? 0) * workTimeSeconds;

    public virtual int GetNeededFood() => WorkingPlaceTemplate?.NeededFood ?? 0;

    public virtual void PlayStateEffect()
    {
    }

    public virtual void ResetStateEffect()
    {
    }

    public virtual void InitializeSlaveAnimationController(AutoAnimationController masterController)
    {
    }

    public virtual IEnumerable<IWorkingOption>? GetWorkingOptions() => null;

    public abstract IEnumerable<string> GetIcons(EmployeeDataProvider? employee);

    /// <summary>Seconds that one villager without any skill needs.</summary>
    public abstract float GetWorkDuration();
}
