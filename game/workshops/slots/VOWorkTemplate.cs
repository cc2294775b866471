using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>What the tables say alike of recipes, ideas and mending.</summary>
public abstract class VOWorkTemplate : IWorkingPlaceTemplate
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_id")]
    public string BuildingId { get; set; }

    public int Duration { get; set; }

    [JsonProperty("activity_types")]
    public List<ActivityType>? ActivityTypes { get; set; }

    [JsonProperty("skill_types")]
    public List<SkillType>? ValidSkills { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    [JsonProperty("life_phases")]
    public List<uint>? ValidLifePhases { get; set; }

    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }
}
