/*
 * Shows the job of a building's first production slot: its needs, its food and what it will yield.
 * The buttons pass the slot on to IProductionManager, and the answer comes back over the message
 * bus: a start redraws the panel, a finish takes it away and updates the building's module.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>The panel over a workshop.</summary>
public class ProductionIngameInfo : SlotIngameInfo<VOProductionSlot>
{
    public ProductRow ToProductsList = null!;

    public new string Id => Slot.ProductConversion?.Id.Value ?? "";

    /// <summary>
    /// None without a recipe, whereas NeededFood and ShowJob rely on one being in the slot.
    /// </summary>
    protected override IEnumerable<ProductCount>? Needs => Slot.ProductConversion?.ProductSources.Times(Slot.Quantity);

    protected override int NeededFood => Slot.ProductConversion!.NeededFood * Slot.Quantity;

    private static IProductionManager Productions => ServiceLocator.Get<IProductionManager>();

    public override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(MessageBus.Subscribe<ProductionStartedMessage>(_ => Refresh(false)));
        AddSubscribtionForCleanup(MessageBus.Subscribe<ProductionFinishedMessage>(_ => OnProductionFinished()));
    }

    public void StartProduction() => Productions.StartProduction(Slot, Entity);

    public void FinishProduction() => Productions.AccelerateProduction(Slot);

    public void OnCancelProduction() => Productions.CancelProduction(Slot, Entity, true);

    /// <summary>
    /// The building must have at least one production slot.
    /// </summary>
    protected override VOProductionSlot GetSlot(VOBuilding building) => building.production_slots![0];

    protected override void ShowJob()
    {
        ToProductsList.Object.SetActive(!Slot.IsFinished());
        // Results are given for one unit, so 2 per unit with a Quantity of 3 shows 6.
        ToProductsList.ShowAmounts(Slot.ProductConversion!.ProductResults.Times(Slot.Quantity));
        foreach (var tile in ToProductsList.Tiles)
        {
            tile.ShowBackground(false);

            // The corner button stands there.
            tile.ImgInfo?.Object.SetActive(false);
        }
    }

    // What was bought to its end shows its pin at once.
    private void OnProductionFinished()
    {
        HideAndDestroy();
        Entity.GetModule<ProductionEntityModule>()?.UpdateSimulation();
    }
}
