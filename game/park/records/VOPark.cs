using Newtonsoft.Json;
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Everything that stands and lives in one player's park. Lists that the server leaves out are empty.</summary>
public class VOPark : IPark
{
    public DateTime last_sim_update { get; set; }

    public int last_sim_tick { get; set; }

    [JsonProperty("current_food")]
    public int CurrentFood { get; set; }

    [JsonProperty("max_food")]
    public int MaxFood { get; set; }

    /// <summary>So many villagers may still join from outside.</summary>
    [JsonProperty("may_spawn_external_tuppets")]
    public int MaySpawnExternalTuppetsCounter { get; set; }

    [JsonProperty("current_population")]
    public int CurrentPopulation { get; set; }

    /// <summary>The free ones; those of an enclosure are in its record.</summary>
    [JsonConverter(typeof(RecordListConverter))]
    public List<VOAnimal> Animals { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOBuilding> Buildings { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VODecoration> Decoration { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOEnclosure> Enclosures { get; set => field = value ?? []; } = [];

    [JsonProperty("material_suppliers")]
    [JsonConverter(typeof(RecordListConverter))]
    public List<VOMaterialSupplier> MaterialSuppliers { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOConstruction> Constructions { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOEmployee> Employees { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOField> Fields { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOPets> Pets { get; set => field = value ?? []; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOContainer> Containers { get; set => field = value ?? []; } = [];

    /// <summary>In the order in which their scenes are loaded.</summary>
    [JsonProperty("unlocked_extensions")]
    public List<string> UnlockedExtensions { get; set => field = value ?? []; } = [];

    [JsonProperty("material_supplier_respawn_remainings")]
    public Dictionary<string, VOMaterialSupplierRespawnRemaining> MaterialSupplierRespawnRemainings { get; set => field = value ?? []; } = [];

    /// <summary>
    /// The objects in the order of their spawning: the suppliers first, since buildings that stand over them hide them.
    /// </summary>
    public IEnumerable<IEnumerable<VOParkObject>> GetAllObjectsPackageWise()
    {
        yield return MaterialSuppliers;
        yield return Buildings.Concat<VOParkObject>(Decoration)
            .Concat(Constructions)
            .Concat(Enclosures)
            .Concat(Enclosures.SelectMany(enclosure => enclosure.Animals))
            .Concat(Fields)
            .Concat(Animals)
            .Concat(Pets)
            .Concat(Containers);
    }
}
