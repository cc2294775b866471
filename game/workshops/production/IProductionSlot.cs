using Tuppets.Park;
using Tuppets.Shop;

namespace Tuppets.Workshops;

/// <summary>A recipe with a quantity: in a slot, or on offer.</summary>
public interface IProduction
{
    IProductConversion? ProductConversion { get; set; }

    int Quantity { get; set; }

    bool MayProduce { get; }

    /// <summary>The stock has the materials for the whole quantity.</summary>
    bool HasAllResources { get; }

    bool Unlocked { get; }

    string? LockInfoText { get; set; }
}

public interface IProductionSlot : IProduction, IWorkSlot
{
    MongoId? ProductConversionId { get; set; }

    ProductionSlotType Type { get; }

    VOPrice? Price { get; }

    int MaxProduction { get; set; }

    /// <summary>The potions that were used on this batch.</summary>
    List<string>? PotionIds { get; set; }

    VOPrice GetAcceleratePrice(IPrice basePrice);
}

public static class Productions
{
    public static void Empty(this IProductionSlot slot)
    {
        slot.Reset();
        (slot.ProductConversion, slot.ProductConversionId, slot.Quantity, slot.PotionIds) = (null, null, 0, null);
    }

    internal static bool IsInStock(this IProduction production) => production.ProductConversion?.ProductSources.AreInStock(production.Quantity) == true;
}
