/*
 * Carries one list of templates for each kind of park object, along with a checksum and a flag
 * that says whether the client's copy still holds. The lists start empty, so one that the response
 * leaves out can be walked without a test for null.
 */
using Newtonsoft.Json;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>The templates of everything that can stand in a park.</summary>
public class GetGamePrototypesResponse : ICacheResponse, IKeptAsSent
{
    /// <summary>
    /// Left out of the JSON in both directions, so code has to set it.
    /// </summary>
    [JsonIgnore]
    public string? SentText { get; set; }

    /// <summary>What the client has kept is still right; the lists stay out.</summary>
    [JsonProperty("checksum_matches")]
    public bool ChecksumMatches { get; set; }

    [JsonProperty("checksum")]
    public string Checksum { get; set; }

    /// <summary>
    /// The lists have no JsonProperty, so their own names are the JSON names and renaming one
    /// changes the format.
    /// </summary>
    public List<VOAnimalTemplate> animals { get; set; } = [];

    public List<VOBuildingTemplate> buildings { get; set; } = [];

    public List<VOEnclosureTemplate> enclosures { get; set; } = [];

    public List<VOMaterialSupplierTemplate> materialSuppliers { get; set; } = [];

    public List<VOConstructionPlan> constructions { get; set; } = [];

    public List<VOFieldTemplate> fields { get; set; } = [];

    public List<VODecorationTemplate> decorations { get; set; } = [];

    public List<VOPetsTemplate> pets { get; set; } = [];

    public List<VOContainerTemplate> containers { get; set; } = [];
}
