/*
 * Compares the player's warehouse with the server's: counts by product id, then the wear of
 * equipment, then the basket's room.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Items;

namespace Tuppets.Tools;

/// <summary>Goods, crystals and the room in the basket.</summary>
public sealed class StockAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var (game, server) = (sides.Game.Get<IProductManager>().GetWarehouse()!, sides.User["warehouse"]!);
        // Turns the list into an object keyed by product id, so order doesn't matter: an entry for
        // a with count 3 becomes {a: 3}. A repeated id throws.
        var counts = new JObject(server["products"]!.Select(entry => new JProperty((string)entry["product_id"]!, entry["count"])));
        sides.Same("stock", game.Products.ToDictionary(product => product.ProductId, product => product.Count), counts);
        // Wear is compared only for entries with a count above zero, and only where the game's
        // product carries equipment data.
        foreach (var entry in server["products"]!.Where(entry => (int)entry["count"]! > 0))
        {
            if (game.Products.FirstOrDefault(product => product.ProductId == (string?)entry["product_id"])?.GetExtensionData<IEquipment>() is { } stock)
                sides.Near($"stock.{stock.EquipmentId}.durability", stock.Durability, entry["durability"], 0.01);
        }
        sides.Same("basket.max_space", game.MaxSpace, server["max_space"]);
        sides.Same("basket.space_bought", game.SpaceBought, server["space_bought"]);
    }
}
