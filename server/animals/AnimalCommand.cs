/*
 * Holds what the commands at a single animal share: finding it and its template, ending a job,
 * wiping the traces of work and crediting products. A command usually calls Finish with the name
 * of its job, hands the workplace it gets back to Credit if there is something to collect, and
 * then changes the animal's record.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Animals;

/// <summary>Something done to an animal.</summary>
public abstract class AnimalCommand : Command
{
    // Skills and options add to what a worker brings home.
    private const double MostByBonus = 10;

    public required string instance_id;
    public WorkTime[]? work_times;

    /// <summary>
    /// Searched for again at each use, so it fails between taking an animal out of one place and
    /// adding it to another; keep it in a variable there.
    /// </summary>
    protected JObject Target => Animal.Find(Player, instance_id);

    protected JObject Template => Tables.Row("prototypes.animals", (string?)Target["animal_id"]);

    /// <summary>Ends a job that has had its time.</summary>
    protected Workplace Finish(string job)
    {
        var place = Workplaces.Find(Player, job, instance_id);
        Workers.Finish(Player, place, work_times);
        return place;
    }

    /// <summary>
    /// Clears the job, its end, option and bonus, so that nothing of the last work counts for the
    /// next.
    /// </summary>
    protected static void Rest(JObject animal)
    {
        var work = new WorkRecord(animal) { EndTime = null };
        animal["current_job"] = 0;
        work.WorkingOption = null;
        work.WorkBonus = 0;
    }

    /// <summary>Credits what the animal gave, never more than it has.</summary>
    protected void Credit(Workplace place, IEnumerable<ProductChanged> products, JToken yields, string amount)
    {
        // The amounts come from the game, so this is only an upper bound: a yield of 3 with an
        // amount factor of 1 lets up to 30 pass, and 31 are refused.
        var factor = WorkingOption.AmountFactor(Call, place.Option) * MostByBonus;
        foreach (var product in ProductChanged.Summed(products))
        {
            // Several rows for one product add up. A product that isn't among the yields has a
            // most of 0, so any positive amount of it is refused.
            var most = yields.Where(yield => (string?)yield["product_id"] == product.id).Sum(yield => (int)yield[amount]!);
            if (product.amount > most * factor)
                throw new Refusal($"{product.amount} of {product.id} are too many");
            Player.Stock.Add(product.id, product.amount);
            Player.Count(product.id + "_collected", product.amount);
        }
    }
}
