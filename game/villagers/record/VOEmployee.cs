using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>A villager as the server keeps it.</summary>
public class VOEmployee : IEmployee
{
    public MongoId _id { get; set; }

    public Gender Gender { get; set; }

    [JsonProperty("employee_name_id")]
    public string? EmployeeNameId { get; set; }

    [JsonProperty("working_place_id")]
    public string? WorkingPlaceId { get; set; }

    [JsonProperty("assigned_time")]
    public EpochTime? AssignedTime { get; set; }

    [JsonProperty("living_place_id")]
    public MongoId? LivingPlaceId { get; set; }

    public List<MongoId> Parents { get; set; } = [];

    public List<string> Parts { get; set; } = [];

    public ulong Age { get; set; }

    [JsonProperty("life_phase")]
    public uint LifePhase { get; set; }

    [JsonProperty("life_span")]
    public ulong LifeSpan { get; set; }

    public VOEmployeeInventory? Inventory { get; set; }

    public VOExperience Experience { get; set; } = new();

    /// <summary>The server uses both names.</summary>
    public MongoId id
    {
        get => _id;
        set => _id = value;
    }

    [JsonIgnore]
    public string Id => _id;

    public void SetXPFactor(float newFactor) => Experience.BonusFactor = newFactor;
}
