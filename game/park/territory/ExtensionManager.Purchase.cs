using Tuppets.Items;

namespace Tuppets.Park;

// Buying more ground. What the stock lacks can be bought along, for crystals.
public partial class ExtensionManager
{
    // A second tap before the server has answered must not pay twice.
    private readonly HashSet<string> _pending = [];

    public static int CalcPrice(IEnumerable<ProductCount> missingProducts) => (int)BuyMissingProductsCommand.GetValue(missingProducts);

    public void ExtendPark(IExtensionBuilding building)
    {
        if (building.Extension is not { } extension)
            return;
        string id = extension.id;
        var used = extension.Cost.Select(cost => new ProductChanged { ProductId = cost.ProductId, Amount = cost.Quantity }).ToList();
        new StartWithCosts
        {
            Name = "parkextension",
            ObjectType = "extension_shrine",
            ObjectId = id,
            Needs = [.. extension.Cost.Where(cost => cost.Product != null).Select(cost => new ProductCount { Product = cost.Product!, Count = cost.Quantity })],
            MayStart = () => !HasUserExtension(id) && !_pending.Contains(id),
            Commands = () => [new ExtendParkCommand(building, used, this)],
        }.AskOnce();
    }

    /// <summary>The server has refused: the ground can be bought again.</summary>
    internal void ForgetPurchase(string extensionId) => _pending.Remove(extensionId);

    internal void NotePurchase(string extensionId)
    {
        _pending.Add(extensionId);
        // The server counts from here on, not from when the new ground is shown.
        StartRespawns(GetMaterialSupplierRespawnInfosForUser(), Parks.Own.ParkManager);
    }
}
