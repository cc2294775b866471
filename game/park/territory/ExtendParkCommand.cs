using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>Buys an extension. What stands on the new ground comes with the answer.</summary>
public class ExtendParkCommand : AbstractCommand
{
    private readonly IExtensionBuilding _building;
    private readonly List<ProductChanged> _usedProducts;
    private readonly ExtensionManager _territory;

    public ExtendParkCommand(IExtensionBuilding building, List<ProductChanged> usedProducts, ExtensionManager territory)
    {
        _building = building;
        _usedProducts = usedProducts;
        _territory = territory;
        Batch = BatchType.Instant;
    }

    public override string CommandName => "extendPark";

    private string ExtensionId => _building.Extension!.id;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        _territory.ForgetPurchase(ExtensionId);
        var response = new ExtendParkResponse();
        RemoteServices.Converter.PopulateObject(response, result.data!.ToString(Formatting.None), false);
        ServiceLocator.Get<IInstanceManager>().Own.ParkManager.ExtendPark(response);
    }

    public override void ActionFailed(ExecutionBatchResult result)
    {
        base.ActionFailed(result);
        _territory.ForgetPurchase(ExtensionId);
    }

    protected override void ExecuteCommand()
    {
        _territory.NotePurchase(ExtensionId);
        ServiceLocator.Get<IProductManager>().RemoveProducts(_usedProducts);
        _building.PlayExtensionAnimation();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("extension_id", ExtensionId);
        data.Add("used_products", _usedProducts);
    }
}
