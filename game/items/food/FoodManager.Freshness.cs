/*
 * Ages the food in stock and turns it into its rotten product when its freshness is used up.
 * _templates holds what the catalogue says about a food and _userFood one record per product in
 * stock. AdvanceSimulation lowers the durability of the records, while ProductAmountChanged
 * creates missing ones and mixes the freshness of new units into the old.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Park;
using Tuppets.Rules;

namespace Tuppets.Items;

// All units of a kind share one freshness, and rot together when it is used up.
public partial class FoodManager
{
    private readonly List<VOFoodTemplate> _templates = [];
    private readonly List<VOFood> _userFood = [];

    public virtual void AdvanceSimulation(ParkState state)
    {
        // While the food feature is locked, nothing ages.
        if (!_unlockManager.IsObjectUnlocked(FEATURE_FOOD))
            return;
        foreach (var food in _userFood)
            food.Durability = Wear.Spoiled(food.Durability, state.FoodSpoilage);
        // FindAll gives a separate list, so stock changes in the loop can add or replace records
        // in _userFood without breaking the enumeration.
        foreach (var food in _userFood.FindAll(food => Wear.IsSpoiled(food.Durability) && food is { Template.IsFreshFood: true, UserProduct.Count: > 0 }))
        {
            // Read before the removal, which lowers the stock it comes from.
            var count = food.UserProduct.Count;
            _productManager.RemoveProduct(food.UserProduct.ProductTemplate, count);
            _productManager.AddProduct(food.Template!.RottenProductTemplate, count);
        }
        // Published on each tick that gets this far, even if nothing has rotted, since durability
        // has moved.
        _bus.Publish(new FoodSpoilageChangedMessage(this));
    }

    public virtual void UpdateSimulation()
    {
    }

    // What food rots into has a food value without being of the category.
    public override IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data) => data["food_value"] is null ? null : ReadTemplate(template, data);

    public override void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
        // Losing units leaves the freshness of the rest unchanged.
        if (newCount < oldCount || !IsOfKind(product))
            return;
        var food = FindFood(product.ProductId);
        if (food == null)
        {
            // Units that were there before must have a record already; only a stock that starts
            // from nothing may get one here.
            if (oldCount > 0)
                throw new InvalidOperationException("Tried to update spoilage of product with 'food' category, but did not found VOFood entry: " + product.ProductId);
            product.AddExtensionData(food = AddNewFood(product, 0));
        }
        // Losses have returned above, so this leaves out just an unchanged positive count. Going
        // from 5 to 8 averages old and fresh units; staying at 5 keeps the durability.
        if (newCount < 1 || newCount > oldCount)
            food.Durability = Wear.Average(food.Durability, oldCount, newCount, food.Template?.Durability ?? 0);
    }

    protected override IProductTemplateExtension? ReadTemplate(IProductTemplate template, JToken data)
    {
        var food = new VOFoodTemplate { Id = template.Id, FoodValue = data.Number("food_value"), Durability = data.Number("durability"), Spoilage = data.Number("spoilage") };
        // A food without a rotten_identifier keeps both rotten fields unset.
        if (data.Text("rotten_identifier") is { Length: > 0 } rotten)
            (food.RottenFoodId, food.RottenProductTemplate) = (rotten, _productManager.GetTemplate(rotten));
        _templates.Add(food);
        // Stock may be read before its template. Such a record gets its template here, while
        // AddNewFood covers the opposite order.
        FindFood(template.Id)?.Template = food;
        return food;
    }

    protected override IUserProductExtension? ReadStock(IUserProduct product, JToken data) => AddNewFood(product, data.Number("durability"));

    private VOFood? FindFood(string productId) => _userFood.Find(food => food.ProductId == productId);

    private VOFood AddNewFood(IUserProduct product, float durability)
    {
        // A record of an earlier stock would let its dead entry rot again with every tick.
        _userFood.RemoveAll(food => food.ProductId == product.ProductId);
        var added = new VOFood
        {
            UserProduct = product,
            Durability = durability,
            ProductId = product.ProductId,
            Template = _templates.Find(template => template.Id == product.ProductId),
        };
        _userFood.Add(added);
        return added;
    }
}
