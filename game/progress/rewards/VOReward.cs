using System.Globalization;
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
    public Dictionary<string, string> Params { get; set => field = value ?? []; } = [];

    /// <summary>For types that have no picture of their own.</summary>
    [JsonProperty("icon")]
    public string? Icon { get; set; }

    public static VOReward Crystals(int amount) => new() { Type = RewardType.Premium, Params = { ["amount"] = amount.ToString(CultureInfo.InvariantCulture) } };

    /// <summary>The text of a parameter; empty when the server left it out.</summary>
    public string Param(string name) => Params.GetValueOrDefault(name) ?? "";

    /// <summary>A parameter as a whole number; 0 when it is none.</summary>
    public int Number(string name) => int.TryParse(Param(name), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
