using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class VOSeedInfoTemplate : ISeedInfo
{
    [JsonProperty("product_id")]
    public MongoId Id { get; set; }

    [JsonIgnore]
    public IProductTemplate ProductTemplate { get; set; }

    [JsonProperty("growth_duration")]
    public int GrowthDuration { get; set; }

    public List<VOHarvestResult> HarvestResults { get; set; } = [];

    public string Skin { get; set; }

    [JsonProperty("activity_types")]
    public List<ActivityType>? ActivityTypes { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    [JsonProperty("life_phases")]
    public List<uint>? ValidLifePhases { get; set; }

    [JsonProperty("skill_types")]
    public List<SkillType>? ValidSkills { get; set; }

    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }
}

public class VOHarvestResult
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; }

    /// <summary>For each seed.</summary>
    public int Quantity { get; set; }
}
