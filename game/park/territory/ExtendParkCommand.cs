/*
 * Buys the extension that a building opens. Executing notes the purchase with the
 * ExtensionManager, takes the products and plays the animation; the server's answer then brings
 * the new ground into the own park. Success and failure both clear the noted purchase.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Buys an extension. What stands on the new ground comes with the answer.</summary>
public class ExtendParkCommand : AbstractCommand
{
    private readonly IExtensionBuilding _building;
    /// <summary>
    /// The same list is taken from the player and reported to the server.
    /// </summary>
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

    /// <summary>
    /// The building must have an extension, since each step of the command asks for this id.
    /// </summary>
    private string ExtensionId => _building.Extension!.id;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        _territory.ForgetPurchase(ExtensionId);
        var response = new ExtendParkResponse();
        RemoteServices.Converter.PopulateObject(response, result.data!.ToString(Formatting.None), false);
        var parks = ServiceLocator.Get<IInstanceManager>();
        // Goes to the own park explicitly, because the player may be visiting a friend when the
        // answer arrives.
        parks.Own.ParkManager.ExtendPark(response);
        // The camera stays where it is during a visit.
        if (parks.IsOwn)
            ShowGround();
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

    // The fog parts, and whoever has paid for that wants to see it.
    private void ShowGround()
    {
        var ground = _territory.GetExtensionDef(ExtensionId);
        // Aims at the middle of the ground: a position of 10 and a width of 6 give 13.
        MessageBus.Publish(new FocusMessage(Cell.GetCell(ground.Position.X + (ground.Width / 2), ground.Position.Y + (ground.Height / 2), 0), this, true));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("extension_id", ExtensionId);
        data.Add("used_products", _usedProducts);
    }
}
