/*
 * Carries the settings of a mending slot, such as its price and its numbers of hooks, as plain
 * data without logic.
 */
using Newtonsoft.Json;
using Tuppets.Shop;

namespace Tuppets.Workshops;

public class VORepairSlotTemplate
{
    public int Id { get; set; }

    public bool Locked { get; set; }

    public VOPrice? Price { get; set; }

    [JsonProperty("max_product_slots")]
    public int MaxEquipmentSlots { get; set; }

    [JsonProperty("initial_unlocked_slots")]
    public int InitialUnlockedEquipmentSlots { get; set; }
}
