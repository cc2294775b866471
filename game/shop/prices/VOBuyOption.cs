using Newtonsoft.Json;
using Tuppets.Park;

namespace Tuppets.Shop;

/// <summary>A fixed price by its name.</summary>
public class VOBuyOption
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public VOPrice Price { get; set; }
}
