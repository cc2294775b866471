/*
 * Reads the game's templates once, in the constructor, and arranges them for look-up by product,
 * plan and recipe, with researches, seeds and tools as plain arrays. Plans has to be filled before
 * Recipes, which asks for the conversions of each building found there. The remaining methods only
 * search what was gathered.
 */
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>What a player can read on the cards of the running game: how each thing is made, built and found out.</summary>
internal sealed class Lore
{
    public const string Circle = "building_cult_place";

    public Lore(PlayedGame game)
    {
        var factories = game.Get<IFactoryManager>();
        Products = game.Get<IProductManager>().GetTemplates().ToDictionary(product => (string)product.Id);
        foreach (var plan in game.Get<IConstructionManager>().ConstructionPlans.OfType<VOConstructionPlan>())
        {
            // A plan without a result is left out, and of two plans with the same result the later
            // one stays.
            if (factories.GetConstructionPlanResult(plan) is { } result)
                Plans[result.id] = (plan, result);
        }
        // One product can have several recipes, from one building or many; an id that nothing
        // makes gives an empty sequence.
        Recipes = Plans.Keys.SelectMany(game.Get<IProductionManager>().GetProductConversionsForBuilding).Where(recipe => !recipe.InActive).ToLookup(recipe => recipe.ProductId);
        Researches = [.. game.Get<IResearchManager>().GetResearchesForBuilding(Circle).OrderBy(research => research.EvoLevel)];
        // Products without seed data yield null, which OfType drops; the tools below are sifted
        // the same way.
        Seeds = [.. Products.Values.Select(product => product.GetExtensionData<ISeedInfo>()).OfType<ISeedInfo>()];
        Tools = [.. Products.Values.Select(product => product.GetExtensionData<IEquipmentTemplate>()).OfType<IEquipmentTemplate>().OrderBy(tool => tool.ProductTemplate.EvoLevel)];
    }

    public Dictionary<string, IProductTemplate> Products { get; }

    /// <summary>By the id of what they build.</summary>
    public Dictionary<string, (VOConstructionPlan Plan, VOParkObjectTemplate Result)> Plans { get; } = [];

    /// <summary>By the id of what they make.</summary>
    public ILookup<string, IProductConversion> Recipes { get; }

    public IResearch[] Researches { get; }

    public ISeedInfo[] Seeds { get; }

    /// <summary>The simplest first.</summary>
    public IEquipmentTemplate[] Tools { get; }

    /// <summary>
    /// A missing list, an empty one and one that says "none" all mean that bare hands will do.
    /// </summary>
    public static bool NeedsTool(List<ActivityType>? activities) => activities is { Count: > 0 } && !activities.IsNone();

    public IEnumerable<IEquipmentTemplate> ToolsFor(List<ActivityType>? activities) => Tools.Where(tool => tool.ActivityTypes.Contains(activities));

    /// <summary>
    /// Food that isn't fresh counts as 0, like things that aren't food; an unknown id throws.
    /// </summary>
    public float FoodValue(string product) => Products[product].GetExtensionData<IFoodTemplate>() is { IsFreshFood: true } food ? food.FoodValue : 0;

    public bool Is(string product, ProductCategory category) => Products[product].Categories.Contains(category);
}
