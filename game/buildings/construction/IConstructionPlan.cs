using Tuppets.Items;
using Tuppets.Shop;

namespace Tuppets.Buildings;

/// <summary>What it takes to build something.</summary>
public interface IConstructionPlan : IUnlockable, IAccelerateable
{
    int EvolutionLevel { get; }

    /// <summary>Seconds that one villager without any skill needs.</summary>
    int ConstructionTime { get; }

    /// <summary>How many the player may have at his level; less than 1: any number.</summary>
    int MaxCount { get; }

    int NeededFood { get; }

    LockType Lock { get; }

    IEnumerable<VOConstructionPlanResource>? Resources { get; }

    ConstructionCategory Category { get; }

    List<ActivityType>? ActivityTypes { get; }
}
