/*
 * Describes a kind of supplier as it comes in JSON: duration, food and products are given for one
 * quarry, and MaterialSupplierDataProvider multiplies them by the quarries left.
 */
using Newtonsoft.Json;
using Tuppets.Animals;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Items;

public class VOMaterialSupplierTemplate : VOParkObjectTemplate, IWorkingPlaceTemplate
{
    /// <summary>Seconds of work for one harvest.</summary>
    [JsonProperty("quarry_duration")]
    public int QuarryDuration { get; set; }

    /// <summary>
    /// The full number, against which HasVisualState measures what is left; it is the divisor
    /// there, so it has to be above zero.
    /// </summary>
    [JsonProperty("quarry_amount")]
    public int QuarryAmount { get; set; }

    [JsonProperty("clicks_needed")]
    public int ClicksNeeded { get; set; }

    /// <summary>In milliseconds.</summary>
    [JsonProperty("click_duration")]
    public int ClickDuration { get; set; }

    [JsonProperty("move_price")]
    public int MovePrice { get; set; }

    /// <summary>False: it disappears with its last harvest.</summary>
    public bool Respawn { get; set; }

    public bool Movable { get; set; }

    [JsonProperty("charge_time")]
    public int ChargeTime { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    public int Evolevel { get; set; }

    [JsonProperty("needed_mana_per_quarry")]
    public int NeededManaPerQuarry { get; set; }

    /// <summary>
    /// For one quarry: 2 with 4 quarries left makes 8 for the whole job.
    /// </summary>
    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }

    [JsonProperty("skill_types")]
    public List<SkillType>? ValidSkills { get; set; }

    [JsonProperty("life_phases")]
    public List<uint>? ValidLifePhases { get; set; }

    /// <summary>What one quarry yields.</summary>
    public List<VOLoot> Products { get; set; } = [];

    /// <summary>
    /// Built anew at each read. A loot without types counts as NONE, and a type that two loots
    /// share appears twice.
    /// </summary>
    [JsonIgnore]
    public List<ActivityType> ActivityTypes => [.. Products.SelectMany(loot => loot.activity_types ?? [ActivityType.NONE])];
}
