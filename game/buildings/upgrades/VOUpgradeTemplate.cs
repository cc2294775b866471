using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>One stage of the chain through which a building grows.</summary>
public class VOUpgradeTemplate : VOWorkRules
{
    public string Id { get; set; }

    public int Stage { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("upgrade_duration")]
    public int UpgradeDuration { get; set; }

    [JsonProperty("upgrade_boni")]
    public List<VOUpgradeBonusTemplate> UpgradeBoni { get; set; } = [];

    /// <summary>Crystals among them are a fee.</summary>
    [JsonProperty("required_products")]
    public List<VOProductEntry> RequiredProducts { get; set; } = [];

    [JsonProperty("evo_level")]
    public int EvoLevel { get; set; }

    [JsonProperty("max_workers")]
    public int MaxWorkers { get; set; }

    [JsonProperty("require_unlock_object")]
    public string? UnlockedObject { get; set; }

    /// <summary>What a start takes from the stock.</summary>
    public List<ProductCount> GetNeeds() => ProductUtils.Counts(RequiredProducts.Select(entry => (entry.ProductId, entry.Amount)));
}
