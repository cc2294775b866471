/*
 * Holds the record and the template of a decoration chamber, and the decorations stored in it. A
 * stored decoration is its own charging reward, so Reward returns the object itself, and the
 * explicit IStoredObject members map its fields to the names that the storage module uses.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

public class VODecoStorageChamber : VOContainerChamber, IStorageChamber
{
    /// <summary>
    /// A null in the JSON becomes an empty list, so readers need no check.
    /// </summary>
    public List<VOChamberDeco> Decorations { get; set => field = value ?? []; } = [];

    [JsonProperty("deco_slots_max")]
    public int MaxSlots { get; set; }
}

public class VODecoStorageChamberTemplate : VOContainerChamberTemplate, IStorageChamberTemplate
{
    [JsonProperty("deco_slots_free")]
    public int InitialFreeSlots { get; set; }

    [JsonProperty("deco_slot_price")]
    public int UnlockSlotPrice { get; set; }
}

public class VOChamberDeco : IStoredObject, IChargingReward
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public string decoration_id { get; set; }

    public EpochTime? next_charge_time { get; set; }

    public List<VOReward>? next_rewards { get; set; }

    public int times_used { get; set; }

    /// <summary>None for a kind that the game no longer has.</summary>
    [JsonIgnore]
    public VODecorationTemplate? Template { get; set; }

    string IStoredObject.ObjectId => decoration_id;

    /// <summary>
    /// Null without a template, so AbstractStorageChamberModule.Count does not count such a
    /// decoration for a plan.
    /// </summary>
    string? IStoredObject.PlanId => Template?.construction_plan_id;

    IChargingReward IStoredObject.Reward => this;
}
