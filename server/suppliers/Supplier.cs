/*
 * Wraps the stored record of one thing to gather from, so that setting a property writes into that
 * record. The harvest commands fetch it with Of, take loads away by setting QuarriesLeft or
 * calling Empty, and then call Gather. Gather lowers no loads itself: it credits the goods and
 * reads from QuarriesLeft whether the last load is gone, so this order matters.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Suppliers;

/// <summary>A bush, tree, rock or whatever else can be gathered from.</summary>
public sealed class Supplier(JObject record) : WorkRecord(record, "quarry_completion_delta_time")
{
    private const string List = "material_suppliers";

    /// <summary>The name of its type.</summary>
    public string MaterialSupplierId => (string)Record["material_supplier_id"]!;

    /// <summary>Loads that can still be gathered.</summary>
    public int QuarriesLeft
    {
        get => (int)Record["quarries_left"]!;
        set => Record["quarries_left"] = value;
    }

    /// <summary>
    /// Rolled when the last load goes. Until then Gather answers with what an earlier roll left in
    /// the record, or with null.
    /// </summary>
    private JToken? NextRewards
    {
        get => Record["next_rewards"];
        set => Record["next_rewards"] = value;
    }

    public static Supplier Of(Player player, string id) => new(player.Object(List, id));

    public static List<Supplier> Where(Player player, Func<Supplier, bool> test) =>
        player.Documents.Where(List, record => test(new Supplier(record))).ConvertAll(record => new Supplier(record));

    public JObject Template(Player player) => player.Call.Tables.Row("prototypes.materialSuppliers", MaterialSupplierId);

    /// <summary>Credits what was gathered, never more than the supplier could give.</summary>
    public object Gather(Player player, IEnumerable<ProductChanged> products, double most)
    {
        // The limit is counted in loads: with 5 pieces in a load and most at 2.5, up to 13 pieces
        // pass, as 12.5 is rounded up. A product that the template doesn't list is refused.
        var template = Template(player);
        var yields = template["products"]!.ToDictionary(yield => (string)yield["product_id"]!, yield => (int)yield["amount"]!);
        foreach (var product in ProductChanged.Summed(products))
        {
            if (!yields.TryGetValue(product.id, out var amount) || product.amount > Math.Ceiling(amount * most))
                throw new Refusal($"{product.amount} of {product.id} are too many");
            player.Stock.Add(product.id, product.amount);
            player.Count(product.id + "_collected", product.amount);
        }
        if (QuarriesLeft == 0)
        {
            Loot.Grant(player, Record);
            NextRewards = Reward.Roll(player.Call, template["possible_rewards"]);
            // A kind that doesn't respawn loses its document here, but this object still holds the
            // record, so the answer below can read the new roll.
            if (!(bool)template["respawn"]!)
                player.Documents.Remove(List, Id);
        }
        return new { next_rewards = NextRewards };
    }

    /// <summary>All that is left of it goes at once.</summary>
    public void Empty()
    {
        // The traces of the work go too, so that no end time, option or bonus carries over to the
        // next job. Callers must read what they need of these beforehand.
        QuarriesLeft = 0;
        EndTime = null;
        WorkingOption = null;
        WorkBonus = 0;
        ForgetPotions();
    }
}
