/*
 * Holds the food bar against the server's park record, then the durability of stocked food against
 * the user record's warehouse.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Tools;

/// <summary>The food bar, and how long the food in stock keeps.</summary>
public sealed class FoodAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var (food, park) = (ServiceLocator.Instance.GetService<IFoodManager>(), sides.Game.Parks.Own.ParkManager.ParkData!);
        // The park data stands in when the lookup gives no food manager.
        sides.Same("food.current", food?.CurrentFood ?? park.CurrentFood, sides.Park["current_food"]);
        sides.Same("food.max", food?.MaxFood ?? park.MaxFood, sides.Park["max_food"]);
        foreach (var product in sides.Game.Get<IProductManager>().GetWarehouse()!.Products)
        {
            // Durability may differ by up to 1; a product the server lacks counts as 0 there.
            if (product.Count > 0 && product.GetExtensionData<IFood>() is { } stock)
                sides.Near("food.freshness." + product.ProductId, stock.Durability, sides.User.SelectToken($"warehouse.products[?(@.product_id == '{product.ProductId}')].durability"), 1);
        }
    }
}
