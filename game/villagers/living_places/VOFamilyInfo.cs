using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>The family of a house.</summary>
public class VOFamilyInfo
{
    public MongoId? BuildingInstanceId { get; set; }

    public List<MongoId> Employees { get; set; } = [];

    /// <summary>Father and mother; empty when no couple lives here.</summary>
    public List<MongoId> Couple { get; set; } = [];

    [JsonProperty("baby_completion_time")]
    public EpochTime? BabyCompletionTime { get; set; }

    [JsonProperty("baby_count")]
    public int BabyCount { get; set; }

    [JsonProperty("baby_skill_points")]
    public ulong BabySkillPoints { get; set; }

    [JsonProperty("baby_name_id")]
    public string? BabyNameId { get; set; }

    [JsonProperty("baby_gender")]
    public Gender BabyGender { get; set; }

    /// <summary>The man or the woman of the couple; none when there is no couple any more.</summary>
    public IEmployee? Partner(Gender gender) =>
        Couple.Count == 2 ? ServiceLocator.Get<IEmployeeManager>().GetEmployee(Couple[gender == Gender.Male ? 0 : 1]) : null;
}
