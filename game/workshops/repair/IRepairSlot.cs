using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>The hooks of a mending bench. All that hangs on them is mended in one job.</summary>
public interface IRepairSlot : IWorkSlot
{
    /// <summary>As the server last told it; it only names what missing materials are bought for.</summary>
    string? RepairingId { get; set; }

    List<VOEmployeeInventorySlot> EquipmentSlots { get; }

    /// <summary>One for each piece, except for those that the tables no longer mend.</summary>
    List<IRepairing> Repairings { get; }

    /// <summary>Only carried; each hook knows whether it is locked.</summary>
    int UnlockedEquipmentSlots { get; set; }

    VOPrice GetAcceleratePrice(IPrice basePrice);

    /// <summary>The materials of all pieces, summed by product.</summary>
    List<ProductUserCount> GetRequiredProducts();

    void AddRepairing(IRepairing repairing);

    /// <summary>Of several pieces of this kind, one leaves.</summary>
    void RemoveRepairingForEquipment(string equipmentId);
}

/// <summary>What the pieces in a slot come to.</summary>
public static class RepairSlots
{
    public static int GetDuration(this IRepairSlot slot) => slot.Repairings.Sum(repairing => repairing.Duration);

    public static int GetNeededFood(this IRepairSlot slot) => slot.Repairings.Sum(repairing => repairing.NeededFood);

    public static List<ProductCount> GetNeeds(this IRepairSlot slot) => slot.GetRequiredProducts().ConvertAll(row => new ProductCount { Product = row.Product, Count = row.Count });

    /// <summary>In the order of the hooks; what the catalogue doesn't know is left out.</summary>
    public static List<VOEquipment> GetPieces(this IRepairSlot slot) =>
        [.. slot.EquipmentSlots.Select(hook => hook.Equipment).OfType<VOEquipment>().Where(piece => piece.Template != null)];
}
