/*
 * Holds the state of a mending slot as it comes from JSON, together with the repairings for the
 * pieces on its hooks. The repairings aren't part of the JSON: they are empty after loading and
 * have to be filled through AddRepairing. Materials are worked out from them anew at each call.
 */
using Newtonsoft.Json;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public class VORepairSlot : VOWork, IRepairSlot
{
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    [JsonProperty("building_instance_id")]
    public string BuildingInstanceId { get; set; }

    [JsonProperty("product_repair_id")]
    public string? RepairingId { get; set; }

    [JsonProperty("equipment_slots")]
    public List<VOEmployeeInventorySlot> EquipmentSlots { get; set; } = [];

    [JsonProperty("unlocked_equipmentslots")]
    public int UnlockedEquipmentSlots { get; set; }

    public bool Locked { get; set; }

    [JsonIgnore]
    public List<IRepairing> Repairings { get; } = [];

    /// <summary>
    /// Also true when nothing is needed, since TrueForAll holds for an empty list.
    /// </summary>
    [JsonIgnore]
    public bool HasAllResources => GetRequiredProducts().TrueForAll(row => row.UserCount >= row.Count);

    public VOPrice GetAcceleratePrice(IPrice basePrice) => new(basePrice.Amount, basePrice.Currency);

    /// <summary>
    /// Lines for the same product are added up: repairings that need 2 and 3 of one give a single
    /// row with Count 5. Lines whose Product isn't linked yet are skipped.
    /// </summary>
    public List<ProductUserCount> GetRequiredProducts() =>
    [
        .. from line in Repairings.SelectMany(repairing => repairing.ProductSources)
           where line.Product != null
           group line.Quantity by line.Product! into need
           select new ProductUserCount { Product = need.Key, Count = need.Sum(), UserCount = ServiceLocator.Get<IProductManager>().GetProductCount(need.Key.Id) },
    ];

    public void AddRepairing(IRepairing repairing) => Repairings.Add(repairing);

    public void RemoveRepairingForEquipment(string equipmentId)
    {
        // Takes out one match only, so with two pieces of the same kind the other keeps its
        // repairing.
        if (Repairings.Find(repairing => repairing.EquipmentId == equipmentId) is { } first)
            Repairings.Remove(first);
    }
}
