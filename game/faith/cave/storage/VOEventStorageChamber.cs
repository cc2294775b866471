/*
 * Holds the record and the template of an event building chamber, and the buildings stored in it.
 * A stored building keeps its charge in a separate EventBuildingSlot, which Reward hands out.
 * Stages and UpgradeReward are worked out from UpgradeStage at each read, so they follow a change
 * of it.
 */
using Newtonsoft.Json;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

public class VOEventStorageChamber : VOContainerChamber, IStorageChamber
{
    /// <summary>
    /// A null in the JSON becomes an empty list.
    /// </summary>
    public List<VOChamberBuilding> Buildings { get; set => field = value ?? []; } = [];

    [JsonProperty("building_slots_max")]
    public int MaxSlots { get; set; }
}

public class VOEventStorageChamberTemplate : VOContainerChamberTemplate, IStorageChamberTemplate
{
    [JsonProperty("building_slots_free")]
    public int InitialFreeSlots { get; set; }

    [JsonProperty("building_slot_price")]
    public int UnlockSlotPrice { get; set; }
}

public class VOChamberBuilding : IStoredObject
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public string building_id { get; set; }

    /// <summary>
    /// For a building_id of "mill", stage 2 makes Stages give upgrade_mill_1 and upgrade_mill_2,
    /// and UpgradeReward takes the template's row for exactly 2. Stage 0 gives no stages, but still
    /// needs a row.
    /// </summary>
    [JsonProperty("upgrade_stage")]
    public int UpgradeStage { get; set; }

    /// <summary>
    /// Starts with a new slot, so a building without this entry in its JSON still has one for
    /// Reward.
    /// </summary>
    [JsonProperty("event_building_data")]
    public EventBuildingSlot EventBuildingSlot { get; set; } = new();

    /// <summary>None for a kind that the game no longer has.</summary>
    [JsonIgnore]
    public VOBuildingTemplate? Template { get; set; }

    /// <summary>All that were finished, for the record of one that stands in the park again.</summary>
    [JsonIgnore]
    public List<VOUpgrade> Stages => [.. Enumerable.Range(1, UpgradeStage).Select(stage => new VOUpgrade { UpgradeId = $"upgrade_{building_id}_{stage}", Finished = true })];

    /// <summary>What it gives at its stage.</summary>
    [JsonIgnore]
    public VOUpgradeReward UpgradeReward => Template?.UpgradeRewards?.Find(row => row.UpgradeStage == UpgradeStage)
        ?? throw new InvalidOperationException($"{building_id} has no rewards for stage {UpgradeStage}.");

    string IStoredObject.ObjectId => building_id;

    string? IStoredObject.PlanId => Template?.construction_plan_id;

    IChargingReward IStoredObject.Reward => EventBuildingSlot;
}
