using Newtonsoft.Json.Linq;
using Tuppets.Park;

namespace Tuppets.Items;

// All units of a kind share one freshness, and rot together when it is used up.
public partial class FoodManager
{
    private readonly List<VOFoodTemplate> _templates = [];
    private readonly List<VOFood> _userFood = [];

    public virtual void AdvanceSimulation(ParkState state)
    {
        if (!_unlockManager.IsObjectUnlocked(FEATURE_FOOD))
            return;
        foreach (var food in _userFood)
            food.Durability = Math.Max(-float.Epsilon, food.Durability - state.FoodSpoilage);
        foreach (var food in _userFood.FindAll(food => food is { Durability: <= float.Epsilon, Template.IsFreshFood: true, UserProduct.Count: > 0 }))
        {
            var count = food.UserProduct.Count;
            _productManager.RemoveProduct(food.UserProduct.ProductTemplate, count);
            _productManager.AddProduct(food.Template!.RottenProductTemplate, count);
        }
        _bus.Publish(new FoodSpoilageChangedMessage(this));
    }

    public virtual void UpdateSimulation()
    {
    }

    public virtual IProductTemplateExtension? GetExtensionData(IProductTemplate template, JToken data)
    {
        if (data["food_value"] is null)
            return null;
        var food = new VOFoodTemplate { Id = template.Id, FoodValue = (float)data["food_value"]!, Durability = (float)data["durability"]!, Spoilage = (float)data["spoilage"]! };
        if ((string?)data["rotten_identifier"] is { } rotten)
            (food.RottenFoodId, food.RottenProductTemplate) = (rotten, _productManager.GetTemplate(rotten));
        _templates.Add(food);
        FindFood(template.Id)?.Template = food;
        return food;
    }

    public virtual IUserProductExtension? GetExtensionData(IUserProduct product, JToken data) => IsFood(product) ? AddNewFood(product, (float)data["durability"]!) : null;

    public virtual void ProductAmountChanged(VOUserProduct product, int oldCount, int newCount)
    {
        if (newCount < oldCount || !IsFood(product))
            return;
        var food = FindFood(product.ProductId);
        if (food == null)
        {
            if (oldCount > 0)
                throw new InvalidOperationException("Tried to update spoilage of product with 'food' category, but did not found VOFood entry: " + product.ProductId);
            product.AddExtensionData(food = AddNewFood(product, 0));
        }
        if (newCount < 1)
            food.Durability = 0;
        else if (newCount > oldCount)
            food.Durability = ((oldCount * food.Durability) + ((newCount - oldCount) * (food.Template?.Durability ?? 0))) / newCount;
    }

    private static bool IsFood(IUserProduct product) => product.ProductTemplate?.Categories.Contains(ProductCategory.Food) == true;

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
