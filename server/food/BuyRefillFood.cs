using Tuppets.Server.Payment;

namespace Tuppets.Server.Food;

public class BuyRefillFood : PaidCommand
{
    protected override double Price
    {
        get
        {
            var missing = (int)Player.Park["max_food"]! - (int)Player.Park["current_food"]!;
            return missing / Tables.Constant("refill_food_factor") * Tables.BuyOption("refill_food_base");
        }
    }

    protected override void Deliver() => Player.Park["current_food"] = (int)Player.Park["max_food"]!;
}
