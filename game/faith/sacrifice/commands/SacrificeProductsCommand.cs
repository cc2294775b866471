/*
 * Trades products for bowl content, changing the basket and the altar together, and reports the
 * altar, product and amount to the server.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>Puts things from the basket into an altar's bowl.</summary>
public class SacrificeProductsCommand(IProductTemplate product, int amount, VOBuilding altar) : AbstractCommand
{
    public override string CommandName => "sacrificeProducts";

    protected override void ExecuteCommand()
    {
        ServiceLocator.Get<IProductManager>().RemoveProduct(product, amount);
        // Products count by their SacrificeValue: 10 of them with a value of 3 add 30.
        altar.sacrifice_current += amount * product.SacrificeValue;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", altar.id);
        data.Add("product_id", product.Id);
        data.Add("amount", amount);
    }
}
