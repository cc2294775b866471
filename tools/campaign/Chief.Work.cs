/*
 * Begins the work of the village: building, research, upgrades, production, sowing, animals,
 * prayer and gathering. Act calls these methods in its own order, and each returns true as soon as
 * one deed was done, which ends the turn. What _wishes asks for comes first; stocks beyond that
 * are filled only before a pause and while less than 85 percent of the basket is used. Jobs that
 * are begun by a worker's arrival go through JobAt and Man, the others through _hands after a
 * check that somebody could do them.
 */
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tools;

// Which jobs are begun.
internal sealed partial class Chief
{
    // Series of taps on bushes and rocks, before the finger is tired.
    private int _fingers = game.Age < TimeSpan.FromHours(1) ? 400 : 60;

    private BuildingDataProvider Circle => _village.Own(Lore.Circle).First();

    private bool Build()
    {
        // A site that has all its goods is started before another is marked out.
        if (_village.Sites.FirstOrDefault(site => !site.Data.IsDelivered && !game.Get<Buildings.IConstructionManager>().GetMissingProducts(site.Data).Any()) is { } marked)
            return Do($"starts {marked.Template.id}", 2, () => _hands.Start(marked));
        // No third site is marked out while two have their goods but no completion time yet. Any
        // stops at the first plan for which there is room, since Do returns true.
        return _village.Sites.Count(site => site.Data.CompletionTime == null && site.Data.IsDelivered) < 2
            && _wishes.Build.Any(plan => RoomFor(plan.id) is { } cell && Do($"marks out {plan.id}", 6, () => _hands.MarkOut(plan, cell)));
    }

    /// <summary>What somebody planned by hand and couldn't begin would keep its place from everything else.</summary>
    private bool GiveUpPlans() => _village.Buildings.Any(building => CancelOf(building) is { } cancel && Do($"gives up a plan for {building.Template.id}", 2, cancel));

    /// <summary>
    /// Hands back the deed without doing it, or null if nothing is planned and not started. Only
    /// the first plan found is given up, research before production before an upgrade; a second one
    /// in the same building waits for the next call.
    /// </summary>
    private Action? CancelOf(BuildingDataProvider building) =>
        building.Data.research_slots?.Find(slot => slot is { Planned: true, Started: false }) is { } idea ? () => game.Get<IResearchManager>().CancelResearch(idea, building.Owner, false)
        : building.Data.production_slots?.Find(slot => slot is { Planned: true, Started: false }) is { } job ? () => game.Get<IProductionManager>().CancelProduction(job, building.Owner, false)
        : building.Data.Upgrades?.Exists(stage => stage is { Planned: true, Started: false }) == true ? building.Owner.GetModule<Buildings.UpgradeModule>()!.CancelOrAbortUpgrade
        : null;

    private bool Think() =>
        _wishes.Think is [var research, ..] && Survey.IsIdle(Circle) && HasWorker(research) && Do($"starts {research.Id}", 4, () => _hands.Think(Circle, research));

    /// <summary>
    /// A home with a baby on the way is left alone. Find gives an empty pair if no wish fits, which
    /// the pattern on the building turns into false.
    /// </summary>
    private bool Improve() =>
        _wishes.Improve.Find(wish => Survey.IsIdle(wish.Building) && wish.Building.Data.FamilyInfo?.BabyCompletionTime == null && HasWorker(wish.Stage)) is ({ } building, var stage)
        && Do($"starts {stage.Id}", 4, () => _hands.Improve(building, stage));

    /// <summary>
    /// A wish may use the goods set aside for itself as well as what is spare. Before a pause
    /// staples are made at least 8 times, even if the wish needs fewer.
    /// </summary>
    private bool Make() => _wishes.Make.Any(wish =>
        Make(wish.Recipe, IsLeaving && IsStaple(wish.Recipe) ? Math.Max(wish.Runs, 8) : wish.Runs, product => wish.Goods.GetValueOrDefault(product) + _wishes.Spare(product)));

    /// <summary>
    /// At level 8 staples are made while there are fewer than 14, treats while there is none, and
    /// other things not at all, as no stock is below 0. The scantest comes first, with a bonus for
    /// higher recipes: a stock of 4 counts as 2 at recipe level 1 and as 1 at level 3.
    /// </summary>
    private bool FillWorkshops() => IsLeaving && _village.Used < _village.Space * 0.85 && _lore.Recipes.SelectMany(recipes => recipes)
        .Where(recipe => _village.Stock(recipe.ProductId) < (IsStaple(recipe) ? 10 + (_village.Level / 2) : IsTreat(recipe) ? 1 : 0) && _wishes.CanMake(recipe))
        .OrderBy(recipe => _village.Stock(recipe.ProductId) / (1.0 + recipe.Evolevel)).Any(recipe => Make(recipe, IsTreat(recipe) ? 1 : 12, _wishes.Spare));

    private bool IsStaple(IProductConversion recipe) => _lore.Is(recipe.ProductId, ProductCategory.Material) || _lore.Is(recipe.ProductId, ProductCategory.Food);

    private bool Make(IProductConversion recipe, int most, Func<string, int> usable)
    {
        // An idle workshop of sufficient stage is needed, and the last such one is taken.
        var shop = _village.Own(recipe.BuildingId).LastOrDefault(shop => shop.UpgradeStage >= recipe.UpgradeStage && Survey.IsIdle(shop));
        if (shop == null || !HasWorker(recipe))
            return false;
        // The scarcest thing decides: 18 usable pieces at 6 a run allow 3 runs, even if 12 are
        // asked for and the food would do for 5. The 0.01 keeps a recipe that needs no food from
        // dividing by zero.
        var runs = recipe.ProductSources.Select(source => usable(source.ProductId) / source.Quantity)
            .Concat([most, shop.Data.production_slots![0].MaxProduction, (int)(FoodLeft / Math.Max(0.01, recipe.NeededFood))]).Min();
        return runs > 0 && Do($"makes {recipe.Id} {runs} times", 5, () => _hands.Make(shop, recipe, runs));
    }

    private bool Sow()
    {
        // Seeds nobody wished for are sown only before a pause, the highest level first, and only
        // while there are fewer than 30 of what they yield.
        var spare = IsLeaving && _village.Used < _village.Space * 0.85
            ? _lore.Seeds.Where(seed => seed.ProductTemplate.EvoLevel <= _village.Level && _village.Stock(seed.HarvestResults[0].ProductId) < 30)
                .OrderByDescending(seed => seed.ProductTemplate.EvoLevel)
            : Enumerable.Empty<ISeedInfo>();
        // The fields that need the most seeds choose first.
        foreach (var field in _village.Fields.Where(field => !field.IsPlanted).OrderByDescending(field => field.Template.NeededSeedAmount))
        {
            // Among the wished seeds, the one growing on the fewest fields comes first, so that
            // several wishes share the fields. The spare ones follow only after all of these.
            var seeds = _wishes.Sow.OrderBy(seed => _village.Fields.Count(other => other.CurrentSeed == seed)).Concat(spare);
            if (seeds.FirstOrDefault(seed => _village.Stock(seed.ProductTemplate.Id) >= field.Template.NeededSeedAmount && HasWorker(seed)) is { } seed)
                return Do($"sows {seed.ProductTemplate.Id}", 3, () => _hands.Sow(field, _village.Goods[seed.ProductTemplate.Id]));
        }
        return false;
    }

    private bool Tame() => _wishes.Tame.Any(animal => Man(JobAt(animal.Owner, WorkingPlaceType.ANIMAL_TAME)));

    /// <summary>
    /// An animal that is to be tamed is never hunted, even if its kind is on the list.
    /// </summary>
    private bool Hunt() => _village.Animals
        .Where(animal => _wishes.Hunt.Contains(animal.Template) && animal is { Alive: true, IsBusy: false, Data: { Tamed: false, InEnclosure: false } } && !_wishes.Tame.Contains(animal))
        .Any(animal => Man(JobAt(animal.Owner, WorkingPlaceType.ANIMAL_HUNT)));

    /// <summary>
    /// Only hungry animals in a pen are visited. Before a pause that means every kind, otherwise
    /// only those whose yield is wished for.
    /// </summary>
    private bool Tend() => _village.Animals
        .Where(animal => animal is { IsBusy: false, Data: { InEnclosure: true, HungerValue: <= 0 } } && (_wishes.Tend.Contains(animal.Template) || IsLeaving))
        .Any(animal => Man(JobAt(animal.Owner, WorkingPlaceType.ANIMAL_COLLECT)));

    /// <summary>
    /// Research and prayer share the Circle, so nobody prays while research is still wished for.
    /// </summary>
    private bool Pray() =>
        (IsLeaving || _wishes.Lacking.ContainsKey(Wishes.Shard)) && _wishes.Think.Count == 0 && _village.Knows("research_religion") && Survey.IsIdle(Circle)
        && Man(JobAt(Circle.Owner, WorkingPlaceType.PRAY));

    private bool Gather()
    {
        // Runs only if no wish could be served, because the query isn't carried out before Any
        // asks for it. At level 8 a material counts as scarce below 19.
        var spare = _village.Suppliers.Select(group => group.Key)
            .Where(kind => IsLeaving && _village.Used < _village.Space * 0.85 && _village.Stock(kind.Products[0].product_id) < 15 + (_village.Level / 2))
            .OrderBy(kind => _village.Stock(kind.Products[0].product_id));
        return _wishes.Gather.Any(wish => Gather(wish.Kind, wish.Amount)) || spare.Any(kind => Gather(kind, 1));
    }

    // Villagers first, then lightning, then fingers. A newcomer finds them out the other way round, and the lightning last.
    private bool Gather(VOMaterialSupplierTemplate kind, int amount)
    {
        // A supplier counts as taken from the moment somebody walks there, so two villagers aren't
        // sent for the same load.
        var isTaken = _village.Suppliers[kind].ToLookup(supplier => supplier.CompletionTime != null || supplier.IsWorkerWalking);
        // Nothing to do if those at work will already bring enough. Otherwise the fullest free
        // supplier is chosen, and among equals the one nearest to the Circle.
        if (isTaken[true].Sum(supplier => supplier.GetWorkerYield()[0].Count) >= amount
            || isTaken[false].Where(supplier => supplier.QuarriesLeft > 0 && !IsHidden(supplier.Owner) && !supplier.Owner.GetModule<HarvestMaterialSupplierModule>()!.HarvestingWithEnergy)
                .OrderByDescending(supplier => supplier.QuarriesLeft).ThenBy(supplier => supplier.Owner.Spatial.Cell.DistanceSqr(Circle.Owner.Spatial.Cell)).FirstOrDefault() is not { } spot)
            return false;
        if (game.Age.TotalMinutes >= 1.5 && Man(JobAt(spot.Owner, WorkingPlaceType.MATERIAL_SUPPLIER)))
            return true;
        var harvest = spot.Owner.GetModule<HarvestMaterialSupplierModule>()!;
        // Energy for the dearest gate that isn't charged yet is held back: with 60 left, a strike
        // of 15 and a gate of 50, only 45 would remain, so there is no strike. Without such gates
        // 0 is held back.
        var saved = _wishes.Lands.Where(gate => !gate.Data.charged).Select(gate => gate.EnergyNeeded).DefaultIfEmpty(0).Max();
        if (game.Age.TotalMinutes >= 5 && harvest.MayUseEnergy == Progress.UseEnergyAllowance.Allowed && _village.Energy.Energy - harvest.EnergyNeeded >= saved)
            return Do($"strikes {new Target(spot.Owner)}", 3, () => _hands.Strike(spot.Owner), QuestArrows.PlaceOf(spot.Owner));
        if (!harvest.PlayerMayHelp || _fingers == 0)
            return false;
        // One series is used up per call, however many clicks it has; the clicks only make it last
        // longer, 4 seconds for 10 of them.
        _fingers--;
        return Do($"picks at {new Target(spot.Owner)}", 1 + (kind.ClicksNeeded * 0.3), () => _hands.Pick(spot), QuestArrows.PlaceOf(spot.Owner));
    }

    /// <summary>
    /// Null if the place has no such job, which Man answers with false.
    /// </summary>
    private static WorkingPlaceAssignmentModule? JobAt(GameEntity place, WorkingPlaceType type) =>
        place.GetModules<WorkingPlaceAssignmentModule>().FirstOrDefault(job => job.WorkingPlaceType == type);
}
