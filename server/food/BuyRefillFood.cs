/*
 * Sells a full food bar: the price is worked out from the bar's size and present level, and
 * delivery sets the level to the maximum.
 */
using Tuppets.Rules;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Food;

public class BuyRefillFood : PaidCommand
{
    protected override long Price =>
        Prices.Food((int)Player.Park["max_food"]!, (int)Player.Park["current_food"]!, Tables.Constant("refill_food_factor"), Tables.BuyOption("refill_food_base"));

    protected override void Deliver() => Player.Park["current_food"] = (int)Player.Park["max_food"]!;
}
