/*
 * Turns a finished job at an animal into goods for the player. ExecuteCommand fixes the drop,
 * frees the workers, ends the job and sends icons flying to the baskets; the lists it fills then
 * serve the server data, the stock and the statistics, so all three agree on the amounts.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Brings home what a finished job at an animal yields, and lets the worker go.</summary>
/// <param name="goodsKey">Under which the server expects the goods.</param>
public abstract class AnimalYieldCommand(AnimalYieldPlace place, string goodsKey) : AbstractCommand
{
    private List<ProductChanged> _goods = [];
    private List<EmployeeWorkTime> _workTimes = [];

    protected override void ExecuteCommand()
    {
        // Skill and option leave with the worker.
        var drop = ProductUtils.Counts(place.GetCurrentDrop()).ToList();
        _goods = drop.ConvertAll(goods => new ProductChanged { ProductId = goods.Product.Id, Amount = goods.Count });
        // Must follow the reading of the drop, which depends on the worker; his work times are
        // kept for the server.
        _workTimes = place.ReleaseWorkers();
        place.Animal.Data.EndJob();
        var from = new Vector3(WorldGUIUtils.Cell2UIPosition(place.Owner.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
        foreach (var goods in drop)
        {
            // A product without a basket position only lacks the flying icon; it is still in
            // _goods and gets counted.
            if (WarehouseWidget.GET_DROP_POSITION(goods.Product) is { } basket)
                MessageBus.Publish(new EffectMessage(this, new CollectEffect(ProductUtils.GetSprite(goods.Product), from, basket, goods.Count)));
        }
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", place.Animal.Id);
        data.Add(goodsKey, _goods);
        data.Add("work_times", _workTimes);
    }

    protected override void OnCommandAdded()
    {
        // Relies on _goods from ExecuteCommand; while that list is empty, neither stock nor
        // statistics change.
        ServiceLocator.Get<IProductManager>().UpdateProducts(new ProductsChanged { ProductsChange = _goods });
        foreach (var goods in _goods)
            ServiceLocator.Get<IStatistics>().IncrementStat(goods.ProductId + "_collected", goods.Amount);
    }
}
