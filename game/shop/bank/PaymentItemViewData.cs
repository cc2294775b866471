using Engine;

namespace Tuppets.Shop;

/// <summary>One package as the bank shows it.</summary>
public class PaymentItemViewData
{
    public required string ImageName { get; init; }

    public required string Identifier { get; init; }

    public required string LocalizedPrice { get; init; }

    public List<BonusItemData>? BonusItems { get; init; }

    public required string LocalizedDescription { get; init; }

    public required string LocalizedName { get; init; }

    /// <summary>Seconds; none for what lasts.</summary>
    public float? RemainingTime { get; init; }

    public int Coins { get; init; }

    public int CoinsWithoutDiscount { get; init; }

    /// <summary>The bonus in percent.</summary>
    public int Discount { get; init; }
}

public record BonusItemData(Sprite? IconSprite, int Count);
