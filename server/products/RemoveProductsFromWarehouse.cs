/*
 * Takes units out of stock and gives nothing for them; Stock.Take refuses negative amounts and
 * more than are there.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Products;

public sealed class RemoveProductsFromWarehouse : Command
{
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        Player.Stock.Take(product_id, amount);
        return null;
    }
}
