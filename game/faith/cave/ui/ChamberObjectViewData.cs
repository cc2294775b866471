using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

public enum StorageObjectType
{
    Deco = 0,
    Building = 1,
}

/// <summary>One slot of a storage chamber. Time and uses are those of the object that is ready first.</summary>
public class ChamberObjectViewData
{
    public StorageObjectType Type { get; init; }

    /// <summary>The id of the template.</summary>
    public string ObjectId { get; init; } = "";

    /// <summary>Which object it is, where each has a slot of its own.</summary>
    public MongoId? InstanceId { get; init; }

    /// <summary>The id of the plan.</summary>
    public string TemplateId { get; init; } = "";

    public List<VOReward> PossibleRewards { get; init; } = [];

    /// <summary>Seconds of a wait before any use.</summary>
    public int ChargeTime { get; init; }

    public int UpgradeStage { get; init; }

    /// <summary>The live records of what the slot holds, so that an answer of the server shows at once.</summary>
    public IReadOnlyList<IChargingReward> Rewards { get; init; } = [];

    /// <summary>0 for an empty slot.</summary>
    public int Count => Rewards.Count;

    public int CollectableCount => Rewards.Count(reward => reward.IsCharged());

    public bool Collectable => CollectableCount > 0;

    public string Translation => Buildings.VOConstructionPlan.GetName(TemplateId);

    public EpochTime? NextChargeTime => Next?.next_charge_time;

    public int TimesUsed => Next?.times_used ?? 0;

    public long RemainingSeconds => NextChargeTime?.GetRemainingSeconds() ?? 0;

    /// <summary>How much of the wait is over, from 0 to 1.</summary>
    public float Progress => Next?.GetChargeSeconds(ChargeTime) is > 0 and int total ? Math.Max(0, 1 - ((float)RemainingSeconds / total)) : 1;

    private IChargingReward? Next => Rewards.MinBy(reward => reward.next_charge_time?.DateTime ?? DateTime.MaxValue);
}
