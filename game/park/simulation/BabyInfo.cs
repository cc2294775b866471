using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Park;

/// <summary>A baby that has come to a house.</summary>
public class BabyInfo
{
    [JsonProperty("building_instance_id")]
    public MongoId? BuildingInstanceId { get; set; }

    [JsonProperty("baby_completion_time")]
    public EpochTime? BabyCompletionTime { get; set; }

    [JsonProperty("baby_skill_points")]
    public ulong BabySkillPoints { get; set; }
}
