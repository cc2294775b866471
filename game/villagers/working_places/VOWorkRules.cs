/*
 * Maps the shared JSON keys of the work tables onto IWorkingPlaceTemplate. NeedsAllActivityTypes
 * keeps the interface's default, so one activity is enough; a subclass that answers otherwise has
 * to list the interface again for it to count.
 */
using Newtonsoft.Json;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>What the tables say alike of every kind of work.</summary>
public abstract class VOWorkRules : IWorkingPlaceTemplate
{
    [JsonProperty("activity_types")]
    public virtual List<ActivityType>? ActivityTypes { get; set; }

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
