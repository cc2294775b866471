using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Items;

public class MaterialSupplierHarvestedMessage(object sender, List<ProductChanged> changedProducts) : MessageBase(sender)
{
    public List<ProductChanged> ChangedProducts { get; } = changedProducts;
}

/// <summary>What all ways of harvesting a supplier share: the goods come into the stock, and what doesn't grow back goes with the last of them.</summary>
public abstract class SupplierHarvestCommand(MaterialSupplierDataProvider supplier) : GrantRandomRewardCommand(supplier.Data, supplier.Owner)
{
    private List<ProductCount> _yield = [];
    private bool _isAnswered;

    protected MaterialSupplierDataProvider Supplier => supplier;

    protected List<ProductChanged> ChangedProducts { get; private set; } = [];

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        _isAnswered = true;
        RemoveIfUsedUp();
    }

    protected sealed override void ExecuteCommand()
    {
        _yield = GetYield();
        ChangedProducts = _yield.ConvertAll(goods => new ProductChanged { ProductId = goods.Product.Id, Amount = goods.Count });
        Harvest();
    }

    protected abstract List<ProductCount> GetYield();

    /// <summary>Takes the quarries.</summary>
    protected abstract void Harvest();

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        ServiceLocator.Get<IProductManager>().UpdateProducts(new ProductsChanged { ProductsChange = ChangedProducts });
        foreach (var product in ChangedProducts)
            ServiceLocator.Get<IStatistics>().IncrementStat(product.ProductId + "_collected", product.Amount);
        MessageBus.Publish(new MaterialSupplierHarvestedMessage(this, ChangedProducts));
    }

    /// <summary>All that was left has been taken, and whoever worked here has left.</summary>
    protected void TakeAll()
    {
        (supplier.Data.CompletionTime, supplier.Data.WorkBonus) = (null, 0);
        supplier.QuarriesLeft = 0;
        RemoveIfUsedUp();
    }

    protected void FlyOut()
    {
        foreach (var goods in _yield)
        {
            if (WarehouseWidget.GET_DROP_POSITION(goods.Product) is { } basket)
                MessageBus.Publish(new EffectMessage(this, new CollectEffect(ProductUtils.GetSprite(goods.Product), UiPosition, basket, goods.Count)));
        }
    }

    // The answer may come before the lightning is over.
    private void RemoveIfUsedUp()
    {
        if (_isAnswered && !supplier.Template.Respawn && supplier.QuarriesLeft <= 0 && supplier.Owner is { } entity)
            entity.EntityManager.RemoveEntity(entity);
    }
}
