/*
 * Holds the looting rules of an animal: time, price and the entries with their amounts and
 * required activities.
 */
using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>What a hunted animal leaves.</summary>
public class VOLootInfo : VOWorkRules, IAccelerateable
{
    /// <summary>In seconds.</summary>
    [JsonProperty("loot_duration")]
    public int LootDuration { get; set; }

    public List<VOLoot> Loot { get; set; } = [];

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    /// <summary>Those of all entries.</summary>
    [JsonIgnore]
    public override List<ActivityType>? ActivityTypes => [.. Loot.SelectMany(entry => entry.activity_types ?? [])];

    /// <summary>
    /// Takes the first entry for the product. Null means either that no entry matches or that the
    /// entry names no activities.
    /// </summary>
    public List<ActivityType>? GetRequiredActivitiesForLoot(string loot) => Loot.Find(entry => entry.product_id == loot)?.activity_types;
}
