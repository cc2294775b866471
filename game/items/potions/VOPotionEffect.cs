/*
 * Holds a potion's effects as PotionManager reads them from the product data.
 */
using Newtonsoft.Json;

namespace Tuppets.Items;

public class VOPotionEffect : IPotionEffect
{
    [JsonProperty("type")]
    public PotionEffectType Type { get; set; }

    [JsonProperty("amount")]
    public float Amount { get; set; }

    [JsonProperty("mode")]
    public PotionMode Mode { get; set; }

    [JsonProperty("group")]
    public string? Group { get; set; }

    [JsonProperty("valid_targets")]
    public List<string>? ValidTargets { get; set; }

    [JsonProperty("explicit_targets")]
    public List<string>? ExplicitTargets { get; set; }
}

public class VOPotionEffects : IPotionEffects
{
    [JsonProperty("potion_effects")]
    public List<IPotionEffect>? PotionEffects { get; set; }

    /// <summary>
    /// Not part of the JSON. It is null until set from outside, as PotionManager fills in only the
    /// effects.
    /// </summary>
    [JsonIgnore]
    public IProductTemplate ProductTemplate { get; set; } = null!;
}
