using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class VOAnimal : VOWorkObject
{
    public MongoId animal_id { get; set; }

    [JsonProperty("current_job")]
    public AnimalJob CurrentJob { get; set; }

    [JsonProperty("charge_decay")]
    public float ChargeDecay { get; set; }

    [JsonProperty("charge_value")]
    public float ChargeValue { get; set; }

    public bool Alive { get; set; }

    /// <summary>What its carcass holds. None: it lives, or is on its way back.</summary>
    public List<string>? Loot { get; set; }

    public bool Tamed { get; set; }

    [JsonProperty("in_enclosure")]
    public bool InEnclosure { get; set; }

    [JsonProperty("hunger_decay")]
    public float HungerDecay { get; set; }

    [JsonProperty("hunger_value")]
    public float HungerValue { get; set; }

    /// <summary>None for a wild one.</summary>
    [JsonIgnore]
    public EnclosureContainerModule? Enclosure { get; set; }

    [JsonIgnore]
    public override string TemplateId => animal_id;

    /// <summary>A time that stayed would keep it from walking, and turn the next worker away.</summary>
    public void EndJob() => (CompletionTime, CurrentJob, WorkBonus, WorkingOption) = (null, AnimalJob.None, 0, null);
}
