/*
 * Enlarges the warehouse by a fixed step from the game constants, at a price that the caller has
 * worked out beforehand.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>Buys more room in the warehouse. Each time costs more.</summary>
public class BuyWarehouseSpacePaymentRequest(IPrice price) : BasePaymentRequest<BuyWarehouseSpacePaymentRequest>(price, 1)
{
    public const string BUY_OPTION_WAREHOUSE_SPACE = "warehouse_space_base";
    public const string GAME_CONSTANT_BY_WAREHOUSE_SPACE_SIZE = "buy_warehouse_space_size";
    public const string WAREHOUSE_EXPONENT = "warehouse_price_exponent";

    public override string CommandName => "buyWarehouseSpace";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        var products = ServiceLocator.Get<IProductManager>();
        products.IncreaseWarehouseSpace((int)Const.Get(GAME_CONSTANT_BY_WAREHOUSE_SPACE_SIZE));
        // Counts purchases, not places: one step adds 1 here, however much room it brings. A
        // warehouse has to exist by then.
        products.GetWarehouse()!.SpaceBought++;
    }
}
