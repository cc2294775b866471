/*
 * Holds the JSON fields that jobs at an animal have in common and hands them to the work system as
 * an IWorkingPlaceTemplate; a list missing from the data stays null, a missing number stays zero.
 */
using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>What every job at an animal asks for and gives.</summary>
public abstract class VOAnimalJobInfo : IWorkingPlaceTemplate
{
    [JsonProperty("activity_types")]
    public virtual List<ActivityType>? ActivityTypes { get; set; }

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
}
