/*
 * Empties a finished slot and books what its recipe yields for the whole quantity. ExecuteCommand
 * works out the changes and keeps them in _changedProducts, from which AddResult and
 * OnCommandAdded later read. The stock and the statistics change only in OnCommandAdded.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;

namespace Tuppets.Workshops;

/// <summary>A finished batch goes into the stock.</summary>
public class CollectProductsForSlotCommand(IProductionSlot slot, GameEntity building) : EndSlotCommand(slot, building)
{
    private readonly IProductionSlot _slot = slot;
    private List<ProductChanged> _changedProducts = [];

    public override string CommandName => "collectProductsSlot";

    private static IProductManager Products => ServiceLocator.Get<IProductManager>();

    protected override void ExecuteCommand()
    {
        var results = _slot.ProductConversion!.ProductResults;
        // Recipe and quantity are used before Empty, which sets them to null and 0.
        _changedProducts = results.Changes(_slot.Quantity);
        results.Times(_slot.Quantity).ForEach(FlyOut);
        base.ExecuteCommand();
        _slot.Empty();
        RemovePanel<ProductionIngameInfo>();
        MessageBus.Publish(new ProductionFinishedMessage(this, _changedProducts));
    }

    protected override void AddResult(Dictionary<string, object?> data) => data.Add("products", _changedProducts);

    protected override void OnCommandAdded()
    {
        // Boxes of paint go to the cave, each as a thing of its own.
        var boxes = _changedProducts.FindAll(goods => Products.GetTemplate(goods.ProductId)?.Categories.Contains(ProductCategory.PaintingBox) == true);
        foreach (var box in boxes)
            ServiceLocator.Get<Faith.IPaintingsManager>().OpenBoxes(box.ProductId, box.Amount);
        // Opened boxes are left out here, or they would also land in the stock as goods.
        Products.UpdateProducts(new ProductsChanged { ProductsChange = [.. _changedProducts.Except(boxes)] });
        // Runs over the full list, so boxes count as produced too. The key must match the one that
        // "produce" tasks watch.
        foreach (var goods in _changedProducts)
            ServiceLocator.Get<IStatistics>().IncrementStat(goods.ProductId + ProductionManager.STAT_PRODUCED, goods.Amount);
        base.OnCommandAdded();
    }
}
