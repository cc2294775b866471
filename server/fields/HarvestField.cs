/*
 * Ends the work on a field, puts the reported harvest into the stock and empties the field for the
 * next seed. The client names the amounts; the server only holds them against an upper limit.
 * Clear comes last, since the limit still needs the seed's job and the chosen option.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Fields;

public sealed class HarvestField : Command
{
    private const double MostByBonus = 10;

    public required string instance_id;
    public required ProductChanged[] products_changed;
    public WorkTime[]? work_times;

    public override object? Run()
    {
        var field = new Field(Player.Object("fields", instance_id));
        var place = Workplaces.Find(Player, "field", instance_id);
        Workers.Finish(Player, place, work_times);
        var seeds = (int)Tables.Row("prototypes.fields", field.FieldId)["needed_seed_amount"]!;
        var factor = seeds * WorkingOption.AmountFactor(Call, place.Option) * MostByBonus;
        foreach (var product in ProductChanged.Summed(products_changed))
        {
            // With 3 seeds, a yield of 2 each and an amount factor of 1, up to 60 pieces pass. A
            // product that isn't among the results has the limit 0.
            if (product.amount > place.Job["HarvestResults"]!.Where(result => (string?)result["product_id"] == product.id).Sum(result => (int)result["Quantity"]!) * factor)
                throw new Refusal($"{product.amount} of {product.id} are too many");
            Player.Stock.Add(product.id, product.amount);
            Player.Count(product.id + "_collected", product.amount);
        }
        field.Clear();
        return null;
    }
}
