using Newtonsoft.Json;

namespace Tuppets.Park;

/// <summary>An object that stands in a park. Its entity changes the same record as the park holds.</summary>
public class VOParkObject : IVOParkObject
{
    [JsonProperty("_id")]
    public MongoId id { get; set; }

    public int cell_x { get; set; }

    public int cell_y { get; set; }

    public float Scale { get; set; }

    /// <summary>In degrees.</summary>
    public float Rotation { get; set; }

    public virtual bool flipped { get; set; }

    [JsonIgnore]
    public virtual string TemplateId => "0";
}
