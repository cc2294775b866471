/*
 * Turns the state of the village into lists of things to do, all in one pass of the constructor.
 * Later steps see what earlier ones have set aside in Kept, so the order there is the ranking:
 * food, open building sites, homes, quests, gates and, from a certain level on, the village's own
 * plans. Follow translates a quest into calls of the Want and Try methods, which fill the lists,
 * and LiveOn does the same for the time beside the quests. The lists are not brought up to date
 * afterwards.
 */
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>What has to be done for the open quests and for a village that thrives, the most pressing first in each list.</summary>
internal sealed partial class Wishes
{
    public const string Shard = "product_premium_shard";

    private const string Hut = "building_grass_hut";

    // Until then the player does what the quests say, and nothing else.
    private const int LevelOfOwnIdeas = 5;

    private readonly Lore _lore;
    private readonly Survey _village;

    public Wishes(Lore lore, Survey village)
    {
        (_lore, _village) = (lore, village);
        // Runs before the quests so that food heads Gather and Make.
        FillLarder();
        // Only the remainder counts: a site that needs 10 of a product and has 4 asks for 6.
        foreach (var site in village.Sites.Where(site => !site.Data.IsDelivered))
            Want(ProductUtils.Counts(site.Data.Resources.Select(entry => ((string)entry.product_id, entry.needed - entry.count))));
        if (village.People.Count(Survey.IsHomeless) > village.Homes.Count(home => home.IsEmpty()))
            WantHome();
        // False sorts before true, so quests to extend come last, and the others start with the
        // one nearest its end. The first two are followed even if the basket is crowded; for each
        // later one IsCrowded is worked out anew, with what the quests before it have set aside.
        foreach (var (place, quest) in village.Quests.OrderBy(quest => quest.TaskTemplate!.Type == "extend").ThenByDescending(quest => quest.TaskEvaluator!.ProgressPercent).Index())
        {
            if (place < 2 || !IsCrowded)
                Follow(quest);
        }
        foreach (var gate in village.Gates.Where(gate => village.Level > gate.RequiredEvoLevel))
            WantLand(gate);
        if (village.Level >= LevelOfOwnIdeas)
            LiveOn();
    }

    /// <summary>What is in the basket and meant for something.</summary>
    public Dictionary<string, int> Kept { get; } = [];

    /// <summary>
    /// Sums up the shortfalls of a product over the wishes. Work under way is not taken off here;
    /// TryMake does that itself.
    /// </summary>
    public Dictionary<string, int> Lacking { get; } = [];

    public List<(VOMaterialSupplierTemplate Kind, int Amount)> Gather { get; } = [];

    /// <summary>With what is set aside for each: a lesser wish must not use up the goods of a quest.</summary>
    public List<(IProductConversion Recipe, int Runs, Dictionary<string, int> Goods)> Make { get; } = [];

    /// <summary>
    /// May hold a seed more than once, as each wish for its harvest adds it again.
    /// </summary>
    public List<ISeedInfo> Sow { get; } = [];

    public HashSet<VOAnimalTemplate> Hunt { get; } = [];

    /// <summary>Tame animals whose eggs, milk or wool are wanted.</summary>
    public HashSet<VOAnimalTemplate> Tend { get; } = [];

    public List<AnimalDataProvider> Tame { get; } = [];

    /// <summary>Whose pen is needed for another kind.</summary>
    public List<AnimalDataProvider> SetFree { get; } = [];

    public List<VOConstructionPlan> Build { get; } = [];

    public List<(BuildingDataProvider Building, VOUpgradeTemplate Stage)> Improve { get; } = [];

    public List<IResearch> Think { get; } = [];

    public List<ExtensionBuildingDataProvider> Lands { get; } = [];

    public List<string> HandOut { get; } = [];

    /// <summary>How full the food bar has to be.</summary>
    public float Food { get; private set; }

    // What is not meant for anything can be thrown away.
    private bool IsCrowded => Kept.Values.Sum() + Lacking.Where(lack => !_lore.Recipes.Contains(lack.Key)).Sum(lack => lack.Value) > _village.Space * 0.85;

    public int Spare(string product) => _village.Stock(product) - Kept.GetValueOrDefault(product);

    private void Follow(VOUserStoryTask quest)
    {
        var (about, task) = (quest.TaskTemplate!.Params, quest.TaskEvaluator!);
        // A target of 8 at a quarter done leaves 6. The minimum of 1 matters near the end, where
        // rounding could give 0 for a quest that is still open.
        var left = Math.Max(1, (int)MathF.Round(task.Target * (1 - task.ProgressPercent)));
        switch (quest.TaskTemplate.Type)
        {
            case "collectProduct":
                // Goes past Want because stock at hand is not to count here: all that is left has
                // to be obtained anew, and not by crafting.
                Obtain(about["product_id"], left, 0, mayMake: false);
                break;
            case "produce":
                // TryMake reads the entry in Lacking, so it has to be there first. Stock is not
                // set against the amount here either.
                Lack(about["product_id"], left);
                TryMake(about["product_id"], left, 0, mayBuild: true);
                break;
            case "haveProduct":
                // Takes the full target and not what is left, since Want itself allows for the
                // stock.
                Want(about["product_id"], (int)task.Target);
                break;
            case "equip":
                HandOut.Add(about["product_id"]);
                Want(about["product_id"], left);
                break;
            case "build":
                WantThing(about["object_id"]);
                break;
            case "upgrade":
                // Cuts the prefix and the last two characters, then reads the last one as a digit:
                // "upgrade_building_granary_2" gives "building_granary" and stage 2. Stages of two
                // digits do not fit this form.
                WantStage(about["upgrade_id"]["upgrade_".Length..^2], about["upgrade_id"][^1] - '0');
                break;
            case "research":
                WantResearch(_lore.Researches.Single(research => research.Id == about["research_id"]));
                break;
            case "animalEnterEnclosure":
                WantTame(about["animal_id"], isAsked: true);
                break;
            case "charge" or "extend" or "expand":
                // Takes in all gates, also those the constructor leaves out because of their
                // level. A gate met here is passed over there.
                foreach (var gate in _village.Gates)
                    WantLand(gate);
                break;
            case "fillFood":
                Food = task.Target;
                if (_village.MaxFood < Food)
                    WantFirst("building_granary", "building_food_store");
                break;
            case "birthBaby":
                // A new home is wished for only if no home is empty and none has a couple of two.
                if (_village.Homes.All(home => home.Building.Data.FamilyInfo?.Couple.Count != 2 && !home.IsEmpty()))
                    WantHome();
                break;
            default:
                // The constructor lets this through, so an unknown type ends the planning instead
                // of being passed over.
                throw new PlayFailure($"The player doesn't understand the quest {quest.StoryTaskId}.");
        }
    }

    private void FillLarder()
    {
        // Below level 5 a total of 50 is enough. From then on a food bar that holds 100 calls for
        // 100 * 1.3 + 30 = 160, counted over the bar and the food in the basket.
        if (_village.Food + _village.Goods.Values.Sum(heap => _lore.FoodValue(heap.ProductId) * heap.Count) >= (_village.Level < LevelOfOwnIdeas ? 50 : (_village.MaxFood * 1.3) + 30))
            return;
        // Picks the most filling dish that a workshop here can make and whose ingredients suffice
        // for two runs. MaxBy gives null if there is none.
        var dish = _lore.Recipes.SelectMany(recipes => recipes).Where(recipe => _lore.FoodValue(recipe.ProductId) > 0 && CanMake(recipe) && _village.Has(recipe.ProductSources.Times(2)))
            .MaxBy(recipe => _lore.FoodValue(recipe.ProductId));
        // The empty set of goods means that nothing is set aside: the ingredients stay open to
        // later wishes.
        if (dish != null)
            Make.Add((dish, 20, []));
        // At level 4 this asks for 15 + 3 * 4 = 27 of each food that can be gathered.
        foreach (var kind in _village.Suppliers.Select(group => group.Key).Where(kind => _lore.FoodValue(kind.Products[0].product_id) > 0))
            Gather.Add((kind, 15 + (3 * _village.Level)));
    }

    private bool HasNextStage(BuildingDataProvider building) =>
        !building.IsUpgrading && building.Template.upgrades?.Exists(next => next.Stage == building.UpgradeStage + 1 && next.EvoLevel <= _village.Level) == true;

    // Life goes on beside the quests.
    private void LiveOn()
    {
        foreach (var festival in _village.Buildings.Where(building => building.Owner.GetModule<IEventBuildingModule>() is { IsEventRunning: true }))
            WantStage(festival, 0);
        // Goes over a copy because WantStage can lead to TryMake, which adds to Make and would
        // break a loop over the list itself.
        foreach (var (recipe, runs, _) in Make.ToArray())
        {
            // First finds a shop here, since a recipe gets into Make only after CanMake has seen
            // its workshop in the village.
            if (_village.Own(recipe.BuildingId).First() is var shop && runs > 2 * shop.Data.production_slots![0].MaxProduction)
                WantStage(shop, 0);
        }
        if (_village.Used > _village.Space * 0.75)
            WantRoom(0);
        // With a space of 200 the limit is 170: 150 kept and 25 lacking pieces without a recipe
        // end the planning here.
        if (IsCrowded)
            return;
        if (_village.MaxFood < 15 * _village.People.Length)
            WantThing("building_food_store");
        if (!_village.Homes.Any(home => home.IsEmpty()))
            WantHome();
        // TakeWhile asks before each research, so the loop stops once one has got into Think.
        // Those tried before it may have set goods aside already.
        foreach (var research in _lore.Researches.TakeWhile(_ => Think.Count == 0))
            WantResearch(research);
        foreach (var building in _village.Buildings.Where(building => !building.Owner.HasModule<IEventBuildingModule>())
            .Where(HasNextStage).OrderBy(building => building.UpgradeStage).Take(2))
            WantStage(building, 0);
        foreach (var (id, (plan, result)) in _lore.Plans.Where(entry => Survey.IsOpen(entry.Value.Plan)))
        {
            // Counts entries in Make and not runs: two wishes for one workshop are enough to call
            // for another of its kind.
            var isBusyWorkshop = result is VOBuildingTemplate { max_production: > 0 } && Make.Count(wish => wish.Recipe.BuildingId == id) > 1;
            if (isBusyWorkshop || (result is VOFieldTemplate && Sow.Count > 0) || (result is VOBuildingTemplate { max_production: > 0 } && BuiltObjects.Count(plan.id) == 0))
                WantThing(id);
        }
        // If nothing matches, the default pair has a null key, which the check below relies on.
        var (pretty, _) = _lore.Plans.FirstOrDefault(entry => entry.Value is (var plan, VODecorationTemplate) && Survey.IsOpen(plan) && BuiltObjects.Count(plan.id) == 0
            && plan.Resources!.All(need => need.ProductId != ProductManager.PRODUCT_CURRENCY_PREMIUM));
        if (pretty != null && Build.Count < 3)
            WantThing(pretty);
    }
}
