using Engine;

namespace Tuppets.Shop;

public enum PriceType
{
    Composite,
    Balance,
    Product,
}

/// <summary>What something costs, as views show it.</summary>
public interface IBasePrice
{
    PriceType Type { get; }

    uint Amount { get; set; }

    Sprite? GetIcon();
}
