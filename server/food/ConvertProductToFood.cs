/*
 * Feeds products from the stock into the park's food bar, where villagers' work draws from it.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Food;

public sealed class ConvertProductToFood : Command
{
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        var template = Tables.Product(product_id);
        // Only a product whose rotten_identifier is a string counts as food; a missing or null one
        // is refused.
        if (template["rotten_identifier"] is not { Type: JTokenType.String })
            throw new Refusal($"nobody eats {product_id}");
        Player.Stock.Take(product_id, amount);
        var food = (int)Player.Park["current_food"]!;
        // Meal is told the present level and the maximum, and the fraction of its result is cut
        // off before it is added.
        Player.Park["current_food"] = food + (int)Renewal.Meal((float)template["food_value"]!, amount, food, (int)Player.Park["max_food"]!);
        return null;
    }
}
