using Tuppets.Villagers;

namespace Tuppets.Items;

// What each way of harvesting brings now.
public partial class MaterialSupplierDataProvider
{
    /// <summary>All that is left, with the worker's skill, the option and the potions.</summary>
    public List<ProductCount> GetWorkerYield()
    {
        var (percent, pieces) = (1f, 0f);
        foreach (var effect in OutputEffects)
        {
            if (effect.Mode == PotionMode.Relative)
                percent *= effect.Amount;
            else
                pieces += effect.Amount;
        }

        var potions = percent == 1 ? 1 : 1 + (percent / 100);
        return Yield(amount => pieces + (amount * QuarriesLeft * Data.DropBonus * WorkingOption.GetFactor(Data.WorkingOption) * potions));
    }

    public List<ProductCount> GetEnergyYield() => Yield(amount => amount * QuarriesLeft * WorkingOption.GetFactor(Data.WorkingOption));

    /// <summary>One quarry.</summary>
    public List<ProductCount> GetTapYield() => Yield(amount => amount);

    // Loot that the catalogue doesn't know yields nothing.
    private List<ProductCount> Yield(Func<int, float> ofAmount) =>
    [
        .. from loot in Template.Products
           where loot.ProductTemplate != null
           select new ProductCount { Product = loot.ProductTemplate!, Count = (int)MathF.Round(ofAmount(loot.amount), MidpointRounding.ToEven) },
    ];
}
