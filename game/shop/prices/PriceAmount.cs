using Engine;

namespace Tuppets.Shop;

/// <summary>A price paid several times.</summary>
public class PriceAmount(IBasePrice price, uint count) : IBasePrice
{
    public PriceType Type => price.Type;

    public uint Amount
    {
        get => price.Amount * count;
        set
        {
            // It follows from the price.
        }
    }

    public Sprite? GetIcon() => price.GetIcon();
}
