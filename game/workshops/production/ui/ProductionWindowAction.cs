/*
 * Carries the building, page and recipe with which a ProductionWindow opens; the window reads them
 * back when it chooses its view and its card.
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

public enum ProductionWindowState
{
    Selection = 0,
    Upgrade = 1,
}

public class ProductionWindowAction(BuildingDataProvider building, ProductionWindowState state = ProductionWindowState.Selection, IProductConversion? recipe = null)
    : BuildingWindowAction(building)
{
    public ProductionWindowState WindowState { get; } = state;

    /// <summary>The recipe to turn to.</summary>
    public IProductConversion? SelectedProductConversion { get; } = recipe;

    protected override Type Window => typeof(ProductionWindow);

    /// <summary>
    /// False for a missing list as well as an empty one.
    /// </summary>
    protected override bool HasSlot => BuildingData.Data.production_slots is { Count: > 0 };
}
