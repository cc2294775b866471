using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Animals;

public interface IAnimalFoodManager
{
    /// <summary>Those that serve one of these at least, in the order of the catalogue.</summary>
    IEnumerable<IAnimalFoodTemplate> GetTemplatesForFoodTypes(IEnumerable<string> foodTypes);

    bool IsAnimalFood(IProductTemplate template);
}

/// <summary>Reads what the catalogue of products tells of the snacks for animals.</summary>
public class AnimalFoodManager(IMessageBus bus, IProductManager productManager) : ProductExtender(bus, productManager, ProductCategory.AnimalFood), IAnimalFoodManager
{
    private readonly List<VOAnimalFoodTemplate> _templates = [];

    public override int PriorityNum => 6;

    public override InitPriority Priority => InitPriority.PreInit;

    public IEnumerable<IAnimalFoodTemplate> GetTemplatesForFoodTypes(IEnumerable<string> foodTypes) => _templates.FindAll(food => food.FoodTypes.Intersect(foodTypes).Any());

    public bool IsAnimalFood(IProductTemplate template) => ValidateCategories(template.Categories);

    protected override void DeInitializeSelf()
    {
        base.DeInitializeSelf();
        _templates.Clear();
    }

    protected override IProductTemplateExtension ReadTemplate(IProductTemplate template, JToken data)
    {
        var food = new VOAnimalFoodTemplate
        {
            Id = template.Id,
            FoodTypes = (data as JObject)?["animal_food_types"] switch
            {
                JArray types => [.. types.Select(type => type.ToString())],
                JValue { Value: not null } type => [type.ToString()],
                _ => [],
            },
        };
        _templates.Add(food);
        return food;
    }
}
