/*
 * Carries the objects for new ground as read from JSON, and GetAllObjectsPackageWise spreads the
 * three lists into one sequence for whoever places them.
 */
using Newtonsoft.Json;
using Tuppets.Animals;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>What stands on newly bought ground.</summary>
public class ExtendParkResponse
{
    [JsonProperty("extension_id")]
    public string ExtensionId { get; set; }

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOBuilding> buildings { get; set; } = [];

    [JsonProperty("material_suppliers")]
    [JsonConverter(typeof(RecordListConverter))]
    public List<VOMaterialSupplier> MaterialSuppliers { get; set; } = [];

    [JsonConverter(typeof(RecordListConverter))]
    public List<VOAnimal> animals { get; set; } = [];

    /// <summary>
    /// The outer sequence holds exactly one package, built anew on each call: buildings first, then
    /// suppliers, then animals.
    /// </summary>
    public IEnumerable<IEnumerable<VOParkObject>> GetAllObjectsPackageWise() =>
        [[.. buildings, .. MaterialSuppliers, .. animals]];
}
