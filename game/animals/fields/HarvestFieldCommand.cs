using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Brings a ripe crop into the basket.</summary>
public class HarvestFieldCommand(FieldDataProvider plot) : AbstractCommand
{
    private List<ProductChanged> _products = [];
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "harvestField";

    protected override void ExecuteCommand()
    {
        // The workers take their skills with them.
        var harvest = plot.GetHarvest();
        _products = harvest.ConvertAll(goods => new ProductChanged { ProductId = goods.Product.Id, Amount = goods.Count });
        _workTimes = plot.ReleaseWorkers();
        plot.SetSeed(null);
        var from = new Vector3(WorldGUIUtils.Cell2UIPosition(plot.Owner.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
        foreach (var goods in harvest)
        {
            if (WarehouseWidget.GET_DROP_POSITION(goods.Product) is { } basket)
                MessageBus.Publish(new EffectMessage(this, new CollectEffect(ProductUtils.GetSprite(goods.Product), from, basket, goods.Count)));
        }
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", plot.Id);
        data.Add("work_times", _workTimes);
        data.Add("products_changed", _products);
    }

    protected override void OnCommandAdded()
    {
        ServiceLocator.Get<IProductManager>().UpdateProducts(new ProductsChanged { ProductsChange = _products });
        foreach (var product in _products)
            ServiceLocator.Get<IStatistics>().IncrementStat(product.ProductId + StatisticTypes.TYPE_COLLECT, product.Amount);
    }
}
