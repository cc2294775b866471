using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>The record of a chamber that keeps objects of the park.</summary>
public interface IStorageChamber : IContainerChamber
{
    int MaxSlots { get; set; }
}

public interface IStorageChamberTemplate : IContainerChamberTemplate
{
    int InitialFreeSlots { get; }

    /// <summary>Crystals for the first slot that is bought.</summary>
    int UnlockSlotPrice { get; }
}

/// <summary>An object in the cave. It keeps its id, and its present goes on charging.</summary>
public interface IStoredObject
{
    MongoId Id { get; }

    /// <summary>The id of its template.</summary>
    string ObjectId { get; }

    /// <summary>The plan by which it was built; none for a kind that the game no longer has.</summary>
    string? PlanId { get; }

    IChargingReward Reward { get; }
}
