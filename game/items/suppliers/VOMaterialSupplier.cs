/*
 * Carries the changing state of one supplier as JSON, from the quarries left to the running
 * harvest and its potions; MaterialSupplierDataProvider reads and writes it directly.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Items;

public class VOMaterialSupplier : VOWorkObject, IRandomRewardProvider
{
    public string material_supplier_id { get; set; }

    /// <summary>How often it can still be harvested.</summary>
    public int quarries_left { get; set; }

    public int move_price { get; set; }

    /// <summary>
    /// Null while no harvest is running; TakeAll clears it.
    /// </summary>
    [JsonProperty("quarry_completion_delta_time")]
    public override EpochTime? CompletionTime { get; set; }

    public List<VOReward>? next_rewards { get; set; }

    [JsonProperty("potion_ids")]
    public List<string>? PotionIds { get; set; }

    [JsonIgnore]
    public override string TemplateId => material_supplier_id;
}
