using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Tuppets.Progress;

/// <summary>A reward, whatever grants it: its type and what that type needs to know.</summary>
public partial class VOReward : IReward
{
    [JsonProperty("type")]
    [JsonConverter(typeof(StringEnumConverter))]
    public RewardType Type { get; set; }

    [JsonProperty("params")]
    public Dictionary<string, string> Params { get; set; } = [];

    /// <summary>For types that have no picture of their own.</summary>
    [JsonProperty("icon")]
    public string? Icon { get; set; }
}
