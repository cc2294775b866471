/*
 * Sells one step of warehouse space at a time, priced from a base price and the number of steps
 * bought so far.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Products;

public sealed class BuyWarehouseSpace : PaidCommand
{
    private JToken Warehouse => Player.User["warehouse"]!;

    protected override long Price =>
        Prices.BasketSpace(Tables.BuyOption("warehouse_space_base"), (int)Warehouse["space_bought"]!, Tables.Constant("warehouse_price_exponent"));

    protected override void Deliver()
    {
        Warehouse["max_space"] = (int)Warehouse["max_space"]! + (int)Tables.Constant("buy_warehouse_space_size");
        // Price reads this number, so it must grow with each purchase or the next step would be
        // priced like this one.
        Warehouse["space_bought"] = (int)Warehouse["space_bought"]! + 1;
    }
}
