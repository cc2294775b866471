using Newtonsoft.Json;

namespace Tuppets.Villagers;

/// <summary>Work that is credited to a villager.</summary>
public class EmployeeWorkTime
{
    [JsonProperty("employee_id")]
    public string EmployeeId { get; set; } = "";

    [JsonProperty("work_time")]
    public float WorkTime { get; set; }
}
