using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>A module of the cave that keeps decorations or the buildings of events. One may be put there before the server has told what it will bring.</summary>
public interface ICaveStore
{
    /// <summary>Those of the own park.</summary>
    static IEnumerable<ICaveStore> All =>
        ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.CONTAINER).SelectMany(cave => cave.GetModules<ICaveStore>());

    /// <summary>What is stored under that id takes over time, present and uses.</summary>
    void SetNextRewards(MongoId id, IChargingReward reward);

    /// <summary>How many it keeps that were built by a plan.</summary>
    int Count(string planId);
}
