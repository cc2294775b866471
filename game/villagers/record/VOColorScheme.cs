using Newtonsoft.Json;

namespace Tuppets.Villagers;

/// <summary>A villager's colours, each red, green and blue from 0 to 1.</summary>
public class VOColorScheme
{
    [JsonProperty("hair")]
    public List<float> HairRGB { get; set; } = [];

    [JsonProperty("skin")]
    public List<float> SkinRGB { get; set; } = [];

    [JsonProperty("cloth")]
    public List<float> ClothRGB { get; set; } = [];

    [JsonProperty("shoe")]
    public List<float> ShoeRGB { get; set; } = [];

    [JsonProperty("accessory")]
    public List<float> AccessoryRGB { get; set; } = [];
}
