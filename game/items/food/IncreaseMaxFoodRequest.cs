/*
 * Sells a longer food bar and fills it in the same purchase. The price is the present refill price
 * plus the base amount for the extra space, so an emptier bar can make it dearer.
 */
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>Buys a longer food bar, and a full one.</summary>
public class IncreaseMaxFoodRequest(IFoodManager foodManager, IPaymentManager paymentManager)
    : BasePaymentRequest<IncreaseMaxFoodRequest>(CalcPrice(foodManager, paymentManager), 1)
{
    public const string SizeConstant = "buy_foodbar_space_size";

    public override string CommandName => "buyIncreaseMaxFood";

    public static IPrice CalcPrice(IFoodManager foodManager, IPaymentManager paymentManager) =>
        new VOPrice(BuyFoodRequest.CalcPrice(foodManager, paymentManager).Amount + paymentManager.GetBuyOption("foodbar_space_base").Amount, Currency.Premium);

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // The maximum must grow first, as the next line fills up to it. With 60 of 100 and a size
        // of 50, the bar ends at 150 of 150.
        foodManager.IncreaseMaxFood((int)Const.Get(SizeConstant));
        foodManager.UpdateFood(new BuyFoodUpdate(foodManager.MaxFood));
    }
}
