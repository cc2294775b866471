/*
 * Decides whether a plan may be built, from its unlocking, the player's evolution level and the
 * number already owned.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public static class BuiltObjects
{
    public static bool MayBuild(IConstructionPlan plan) => plan.IsUnlocked() && IsInReach(plan) && !IsAtLimit(plan);

    /// <summary>
    /// Without an evolution level the comparison with null is false, so no plan is in reach.
    /// </summary>
    public static bool IsInReach(IConstructionPlan plan) => plan.EvolutionLevel <= ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level;

    /// <summary>
    /// A MaxCount below 1 means no limit; with 3, the third one reaches it.
    /// </summary>
    public static bool IsAtLimit(IConstructionPlan plan) => plan.MaxCount >= 1 && Count(plan.Id) >= plan.MaxCount;

    /// <summary>How many of a plan the player has: in the park, as sites, and in the cave.</summary>
    public static int Count(string planId)
    {
        var standing = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities()
            .Count(entity => entity.GetModule<ParkObjectDataProvider>()?.Template.construction_plan_id == planId);
        return standing + ICaveStore.All.Sum(store => store.Count(planId));
    }
}
