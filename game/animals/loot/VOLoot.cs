using Newtonsoft.Json;
using Tuppets.Items;

namespace Tuppets.Animals;

/// <summary>One thing that an animal or a supplier yields.</summary>
public class VOLoot
{
    /// <summary>One of them is needed to get it; none: bare hands do.</summary>
    public List<ActivityType>? activity_types { get; set; }

    public string product_id { get; set; } = "";

    public int amount { get; set; }

    /// <summary>None for a product that the catalogue doesn't know.</summary>
    [JsonIgnore]
    public IProductTemplate? ProductTemplate { get; set; }
}
