using Engine;

namespace Tuppets.Shop;

/// <summary>A package as the store module sees it.</summary>
public class PaymentItem
{
    /// <summary>Crystals.</summary>
    public int Value { get; set; }

    /// <summary>Crystals with the bonus.</summary>
    public int BonusValue { get; set; }

    public string Tier { get; set; } = "";

    public bool IsBonusOffer { get; set; }

    public bool IsBestPrice { get; set; }

    /// <summary>The store's id; without one the store isn't told of the package.</summary>
    public string? PackageId { get; set; }

    public StoreProductType Type { get; set; }

    public List<int>? BonusItems { get; set; }

    public int IngameCurrency { get; set; }

    /// <summary>In percent.</summary>
    public int Discount => Value == 0 ? 0 : (int)MathF.Round(((BonusValue / (float)Value) - 1) * 100);
}
