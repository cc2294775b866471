using Hollbek.Animations;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>An entity's module at which villagers work.</summary>
public interface IWorkingPlace
{
    /// <summary>None while there is nothing to do that has rules.</summary>
    IWorkingPlaceTemplate? WorkingPlaceTemplate { get; }

    /// <summary>None while nothing is to be done.</summary>
    IWorkingPlaceData? WorkingPlaceData { get; }

    WorkingPlaceType WorkingPlaceType { get; }

    /// <summary>The id of the park object.</summary>
    string WorkingPlaceId { get; }

    string WorkingPlaceName { get; }

    /// <summary>Where its workers may walk.</summary>
    PathNetwork.PathGroups AllowedPathGroups { get; }

    WorkingPlaceResultType ResultType { get; }

    int MaxWorkers { get; }

    /// <summary>A villager is on the way here.</summary>
    bool IsWorkerWalking { get; set; }

    /// <summary>Stands for this place where an object offers several jobs.</summary>
    ContextMenuButtonConfig GetJobButtonConfig();

    /// <summary>So many hands are at it from now on.</summary>
    void UpdateWorkTime(float workBonus);

    float GetDurabilityLoss(float workTimeSeconds);

    /// <summary>For things that are used up by the piece.</summary>
    float GetDurabilityLossUnits();

    float GetExperienceGain(float workTimeSeconds);

    int GetNeededFood();

    /// <summary>Shows that work goes on.</summary>
    void PlayStateEffect();

    void ResetStateEffect();

    /// <summary>Lets the moving parts of the place follow a worker.</summary>
    void InitializeSlaveAnimationController(AutoAnimationController masterController);

    /// <summary>None or empty: there is no choice.</summary>
    IEnumerable<IWorkingOption>? GetWorkingOptions();

    /// <summary>Pins over the villager and the place while the villager walks there.</summary>
    IEnumerable<string> GetIcons(EmployeeDataProvider? employee);
}
