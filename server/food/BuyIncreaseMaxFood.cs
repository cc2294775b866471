/*
 * Sells more space in the food bar together with a refill, at the refill price plus a base price.
 */
namespace Tuppets.Server.Food;

/// <summary>A longer bar, and a full one.</summary>
public sealed class BuyIncreaseMaxFood : BuyRefillFood
{
    protected override long Price => base.Price + Tables.BuyOption("foodbar_space_base");

    protected override void Deliver()
    {
        // The space must grow before the refill, which fills up to max_food.
        Player.Park["max_food"] = (int)Player.Park["max_food"]! + (int)Tables.Constant("buy_foodbar_space_size");
        base.Deliver();
    }
}
