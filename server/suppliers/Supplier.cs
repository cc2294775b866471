using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Suppliers;

/// <summary>Bushes, trees, rocks and whatever else can be gathered from.</summary>
public static class Supplier
{
    public static JObject Template(Player player, JObject supplier) =>
        player.Call.Tables.Row("prototypes.materialSuppliers", (string?)supplier["material_supplier_id"]);

    /// <summary>Credits what was gathered, never more than the supplier could give.</summary>
    public static object Gather(Player player, JObject supplier, IEnumerable<ProductChanged> products, double most)
    {
        var yields = Template(player, supplier)["products"]!.ToDictionary(yield => (string)yield["product_id"]!, yield => (int)yield["amount"]!);
        foreach (var product in ProductChanged.Summed(products))
        {
            if (!yields.TryGetValue(product.id, out var amount) || product.amount > Math.Ceiling(amount * most))
                throw new Refusal($"{product.amount} of {product.id} are too many");
            player.Stock.Add(product.id, product.amount);
            player.Count(product.id + "_collected", product.amount);
        }
        if ((int)supplier["quarries_left"]! == 0)
        {
            Loot.Grant(player, supplier);
            supplier["next_rewards"] = Reward.Roll(player.Call, Template(player, supplier)["possible_rewards"]);
            if (!(bool)Template(player, supplier)["respawn"]!)
                player.Documents.Remove("material_suppliers", (string)supplier["_id"]!);
        }
        return new { next_rewards = supplier["next_rewards"] };
    }

    /// <summary>All that is left of it goes at once.</summary>
    public static void Empty(JObject supplier)
    {
        supplier["quarries_left"] = 0;
        supplier["quarry_completion_delta_time"] = null;
        supplier["working_option"] = null;
        supplier["work_bonus"] = 0.0;
        supplier["potion_ids"] = null;
    }
}
