using Newtonsoft.Json;

namespace Tuppets.Park;

/// <summary>What all park objects of one kind have in common. Shared, never changed.</summary>
public class VOParkObjectTemplate
{
    [JsonProperty("_id")]
    public MongoId id { get; set; }

    /// <summary>The plan that builds such an object, and gives it its name.</summary>
    public virtual string construction_plan_id { get; set; }
}
