/*
 * Leads a workshop's first slot from choice to collection. Choosing a card plans its recipe with
 * the amount on that card, and starting, accelerating and cancelling go through
 * IProductionManager, while collecting goes through the building's ProductionEntityModule. The
 * cards are drawn by ProductSelectionView and refreshed when a production is finished or
 * cancelled.
 */
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>A workshop's recipes. The card of the one that is in its first slot also starts, stops and collects it.</summary>
public class ProductionWindow : BuildingWindow<ProductionWindowAction>
{
    public ProductSelectionView ProductSelection = null!;

    protected override SceneObject WorkView => ProductSelection.Object;

    /// <summary>
    /// The upgrade page opens first only if the action asks for it and the slot isn't active.
    /// </summary>
    protected override bool OpensAtUpgrade => _windowAction!.WindowState == ProductionWindowState.Upgrade && !Slot.IsActive();

    /// <summary>
    /// A recipe in any slot bars the upgrade, not just one in the first, even if its work hasn't
    /// started.
    /// </summary>
    protected override UpgradeView.LockedReason LockedReason =>
        Building.Data.production_slots!.Exists(slot => slot.ProductConversion != null) ? UpgradeView.LockedReason.Production : UpgradeView.LockedReason.None;

    private static IProductionManager Productions => ServiceLocator.Get<IProductionManager>();

    /// <summary>
    /// Needs a filled slot list, which ProductionWindowAction.HasSlot asks about.
    /// </summary>
    private VOProductionSlot Slot => Building.Data.production_slots![0];

    public void OnProductionChosen(SceneObject control)
    {
        // The card is looked up from the control that was pressed. An occupied slot, a control
        // outside a card or an empty card ends it here, so a planned recipe isn't overwritten.
        if (Slot.ProductConversion != null || control.GetAbove<ProductionViewModel>() is not { SelectedConversion: { } recipe } card)
            return;
        new PlanProductionCommand(Slot, recipe, Building, card.Quantity).Execute();
        CloseTowardsBuilding();
    }

    public void OnStartProduction()
    {
        Productions.StartProduction(Slot, Building.Owner);
        CloseTowardsBuilding();
    }

    public void OnCollectProduction()
    {
        if (!Slot.IsFinished())
            return;
        var products = ServiceLocator.Get<IProductManager>();
        if (!products.HasWarehouseSpace(Slot.ProductConversion!.ProductResults.Times(1)))
        {
            products.ShowNoSpaceLeftMessage(Slot.ProductConversion.ProductResults.Times(Slot.Quantity));
            return;
        }
        Building.Owner.GetModule<ProductionEntityModule>()!.Collect(Slot.Id);
        OnCloseClicked();
        _bus.Publish(new FocusMessage(Building.Owner.Spatial.CenterCell, this, true));
    }

    public void OnAccelerateProduction() => Productions.AccelerateProduction(Slot);

    public void OnCancelProduction() => Productions.CancelProduction(Slot, Building.Owner, true);

    protected override void Init()
    {
        base.Init();
        // Empties the cards, so that amounts from an earlier visit don't carry over.
        ProductSelection.Clear();
        AddSubscribtionForCleanup(_bus.Subscribe<ProductionFinishedMessage>(_ => ProductSelection.RefreshCards()));
        AddSubscribtionForCleanup(_bus.Subscribe<ProductionCanceledMessage>(_ => ProductSelection.RefreshCards()));
    }

    protected override void RefreshWork() => ProductSelection.Refresh(Building, Slot);

    protected override void FocusWork()
    {
        // The recipe the action asks for goes before the one in the slot; with neither, the page
        // stays where it is.
        if ((_windowAction!.SelectedProductConversion ?? Slot.ProductConversion) is { } recipe)
            ProductSelection.FocusProduction(recipe);
    }
}
