/*
 * Holds the saved state of one praying place. PrayingModule counts it as active while
 * CompletionTime is set, and copies that into Started whenever the work time is updated.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Faith;

public class VOPrayingSlot : IWorkingPlaceData
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    [JsonProperty("completion_time")]
    public EpochTime? CompletionTime { get; set; }

    [JsonProperty("work_bonus")]
    public float WorkBonus { get; set; }

    public float DropBonus { get; set; }

    public int? WorkingOption { get; set; }

    public bool Started { get; set; }
}
