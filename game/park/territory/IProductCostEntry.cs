using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>A product that something costs. Crystals are one, too.</summary>
public interface IProductCostEntry
{
    string ProductId { get; }

    int Quantity { get; }

    IProductTemplate? Product { get; }
}
