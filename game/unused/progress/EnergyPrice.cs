using Engine;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Progress;

public class EnergyPrice(uint amount) : IBasePrice
{
    public PriceType Type => PriceType.Balance;

    public uint Amount { get; set; } = amount;

    public Sprite? GetIcon() => IconUtils.GetIcon("blitz_i");
}
