/*
 * Describes a skill and words its texts. The name and the one-level description are looked up on
 * first reading and kept, while Describe(level) builds its text anew on each call.
 */
using System.Globalization;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>A skill that every villager has, at first without any level.</summary>
public class VOSkillTemplate
{
    private string? _translation;
    private string? _descriptionTranslation;

    public MongoId _id { get; set; }

    public SkillType skill_type { get; set; }

    public float bonus_per_level { get; set; }

    [JsonProperty("max_level")]
    public int MaxLevel { get; set; }

    [JsonIgnore]
    public string Id => _id;

    [JsonIgnore]
    public string Translation => _translation ??= Loca.Get($"skill_{Id}_name");

    /// <summary>Says what one level brings.</summary>
    [JsonIgnore]
    public string DescriptionTranslation => _descriptionTranslation ??= Describe($"{Percent(1)} % {Loca.Get("per_point")}");

    /// <summary>Says what so many levels bring.</summary>
    public string Describe(int level) => Describe(Percent(level) + "%");

    /// <summary>
    /// Seven digits hide the rounding of floats, and the invariant culture keeps the decimal point:
    /// level 3 at 0.05 gives "15".
    /// </summary>
    private string Percent(int level) => (level * (bonus_per_level * 100)).ToString("G7", CultureInfo.InvariantCulture);

    private string Describe(string percentage) => Loca.Get($"skill_{Id}_description", "percentage", percentage);
}
