/*
 * Refills the food bar for premium currency. The price is worked out from the gap in the bar while
 * the request is being built, and stays as it was even if the food changes before it is carried
 * out. Setting the bar and announcing the refill happen in separate command steps.
 */
using Tuppets.App;
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.Items;

/// <summary>
/// Carries a finished food level to UpdateFood; IncreaseMaxFoodRequest uses it too.
/// </summary>
public class BuyFoodUpdate(float currentFood) : IFoodUpdate
{
    public float CurrentFood { get; } = currentFood;
}

/// <summary>Fills the food bar for crystals.</summary>
public class BuyFoodRequest(IFoodManager foodManager, IPaymentManager paymentManager) : BasePaymentRequest<BuyFoodRequest>(CalcPrice(foodManager, paymentManager), 1)
{
    public override string CommandName => "buyRefillFood";

    public static IPrice CalcPrice(IFoodManager foodManager, IPaymentManager paymentManager) => new VOPrice(
        Prices.Food(foodManager.MaxFood, foodManager.CurrentFood, Const.Get("refill_food_factor"), paymentManager.GetBuyOption("refill_food_base").Amount), Currency.Premium);

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        MessageBus.Publish(new RefillFoodMessage(this));
    }

    /// <summary>
    /// Reads the maximum at this moment, so the bar is full even if its length has changed since
    /// the price was set.
    /// </summary>
    protected override void OnCommandAdded() => foodManager.UpdateFood(new BuyFoodUpdate(foodManager.MaxFood));
}
