/*
 * Takes the given amount of a product out of the stock through the product manager, plays the
 * trashcan sound, and names the product id and the amount in the command's transfer data.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Items;

/// <summary>Throws products away.</summary>
public class RemoveProductsCommand(IProductTemplate product, int amount) : AbstractCommand
{
    public override string CommandName => "removeProductsFromWarehouse";

    protected override void ExecuteCommand()
    {
        ServiceLocator.Get<IProductManager>().RemoveProduct(product, amount);
        ServiceLocator.Get<ISoundManager>().PlaySound("trashcan");
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("product_id", (string)product.Id);
        data.Add("amount", amount);
    }
}
