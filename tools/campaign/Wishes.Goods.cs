/*
 * Works out how to come by goods the village is short of. Want sets aside what the basket still
 * has to spare and hands the shortfall to Obtain, which tries gathering, crafting, growing,
 * tending, hunting, building and taming until one way applies. A way notes its work in the shared
 * wish lists and may call Want again for ingredients, seeds or tools. What is set aside in Kept is
 * gone for later wishes, so the order of calls decides who gets scarce goods.
 */
using Tuppets.Animals;
using Tuppets.Items;
using Tuppets.Workshops;

namespace Tuppets.Tools;

// Where goods come from, and what that takes in its turn.
internal sealed partial class Wishes
{
    private const string Mush = "product_mush";
    /// <summary>
    /// Bounds the recursion from Want through Obtain and back, so recipes that need each other come
    /// to an end. At this depth a shortage only makes Want return false and is not entered in
    /// Lacking.
    /// </summary>
    private const int Deepest = 8;

    public bool CanMake(IProductConversion recipe) => recipe.Evolevel <= _village.Level && _village.Own(recipe.BuildingId).Any(shop => shop.UpgradeStage >= recipe.UpgradeStage);

    /// <summary>Sets aside what is there and sees to the rest; true if nothing lacks.</summary>
    private bool Want(IEnumerable<ProductCount> needs, int depth = 0) => needs.Aggregate(true, (hasAll, need) => Want(need.Product.Id, need.Count, depth) && hasAll);

    private bool Want(string product, int amount, int depth = 0)
    {
        // With 10 in stock, 7 of them kept, and 5 wanted, 3 are set aside here and the other 2 go
        // to Obtain.
        var there = Math.Clamp(Spare(product), 0, amount);
        Kept[product] = Kept.GetValueOrDefault(product) + there;
        if (there < amount && depth < Deepest)
            Obtain(product, amount - there, depth + 1, mayMake: true);
        // False also when the rest has just been wished for, so callers go ahead only once
        // everything lies in the basket.
        return there == amount;
    }

    private void Lack(string product, int amount) => Lacking[product] = Lacking.GetValueOrDefault(product) + amount;

    private void Obtain(string product, int amount, int depth, bool mayMake)
    {
        // Comes first because TryGather and TryMake read Lacking[product] and rely on the entry
        // being there.
        Lack(product, amount);
        // The first way that returns true ends the chain, so the order is a ranking: a workshop is
        // built or raised only if harvest, pens and hunt offer nothing, and taming comes last.
        _ = TryGather(product, amount, depth) || (mayMake && TryMake(product, amount, depth, mayBuild: false)) || TryGrow(product, depth)
            || TryTend(product, depth) || TryHunt(product, depth) || (mayMake && TryMake(product, amount, depth, mayBuild: true)) || TryTame(product, depth);
    }

    private bool TryGather(string product, int amount, int depth)
    {
        if (_village.Suppliers.FirstOrDefault(group => group.Key.Products[0].product_id == product)?.Key is not { } kind)
            return false;
        // A wish for 5 and then one for 3 leave entries of 5 and 8, so the later one states the
        // whole need.
        Gather.Add((kind, Math.Max(amount, Lacking[product])));
        WantTool(kind.Products[0].activity_types, depth);
        return true;
    }

    private bool TryMake(string product, int amount, int depth, bool mayBuild)
    {
        // Nobody can make food go soft on purpose.
        var recipes = _lore.Recipes[product]
            .Where(recipe => recipe.Evolevel <= _village.Level && recipe.ProductSources.All(source => source.ProductId != Mush || Spare(Mush) >= source.Quantity * amount)).ToArray();
        // Recipes with the ingredients for one run at hand come first; the others still count, as
        // Want sees to what they lack.
        if (recipes.Where(CanMake).OrderByDescending(recipe => _village.Has(recipe.ProductSources.Times(1))).FirstOrDefault() is { } way)
        {
            var each = way.ProductResults.Sum(result => result.Quantity);
            var underWay = _village.Own(way.BuildingId).Select(shop => shop.Data.production_slots![0]).Where(slot => slot.ProductConversion == way).Sum(slot => slot.Quantity);
            // Rounds up to whole runs and takes off what the workshops already do. With 2 pieces a
            // run, 5 asked for, 9 lacking in all and 3 runs under way, it is min(3, 5 - 3) = 2.
            var runs = Math.Min((amount + each - 1) / each, ((Lacking[product] + each - 1) / each) - underWay);
            if (runs > 0)
            {
                // Has to be read before the call of Want, which raises Kept and so lowers what
                // Spare reports.
                var goods = way.ProductSources.ToDictionary(source => source.ProductId, source => Math.Clamp(Spare(source.ProductId), 0, source.Quantity * runs));
                Want(way.ProductSources.Times(runs), depth);
                Make.Add((way, runs, goods));
            }
            // True even with no runs to add: the work under way covers the need, and Obtain should
            // look no further.
            return true;
        }
        if (!mayBuild || recipes is not [var first, ..])
            return false;
        WantStage(first.BuildingId, first.UpgradeStage, depth);
        return true;
    }

    private bool TryGrow(string product, int depth)
    {
        if (Array.Find(_lore.Seeds, seed => seed.HarvestResults[0].ProductId == product && seed.ProductTemplate.EvoLevel <= _village.Level) is not { } seed)
            return false;
        // No seeds are asked for if the crop is already in Sow, or if a field grows it and no
        // seeds are left. Otherwise the largest field sets the amount, and DefaultIfEmpty makes it
        // 0 where there are no fields.
        if (!Sow.Contains(seed) && !_village.Fields.Any(field => field.CurrentSeed == seed && _village.Stock(seed.ProductTemplate.Id) == 0))
            Want(seed.ProductTemplate.Id, _village.Fields.Select(field => field.Template.NeededSeedAmount).DefaultIfEmpty(0).Max(), depth);
        Sow.Add(seed);
        return true;
    }

    private bool TryHunt(string product, int depth)
    {
        var prey = _village.Animals.Where(animal => !animal.Data.InEnclosure).Select(animal => animal.Template).Distinct()
            .Where(kind => kind.HuntInfo != null && kind.LootInfo!.Loot.Exists(loot => loot.product_id == product)).ToArray();
        // A kind whose tool is missing stays out of Hunt, but the method still returns true, as
        // WantTool may have asked for the tool.
        foreach (var kind in prey.Where(kind => WantTool(kind.HuntInfo!.ActivityTypes, depth)))
            Hunt.Add(kind);
        return prey.Length > 0;
    }

    private bool TryTend(string product, int depth)
    {
        var givers = Givers(product).Where(animal => animal.Data.InEnclosure).ToArray();
        foreach (var kind in givers.Select(animal => animal.Template).Distinct())
        {
            Tend.Add(kind);
            WantTool(kind.CollectInfo!.ActivityTypes, depth);
        }
        // One animal is too few for a kitchen.
        if (givers is [var first, ..] && _village.Animals.FirstOrDefault(animal => animal.Template == first.Template && !animal.Data.InEnclosure) is { } wild
            && _village.PenFor(wild) != null)
            WantTame(wild.Template.id, false, depth);
        return givers.Length > 0;
    }

    private bool TryTame(string product, int depth)
    {
        // Obtain gets here only after TryTend has found no giver in a pen, so this animal lives
        // outside.
        if (Givers(product).FirstOrDefault() is not { } animal)
            return false;
        WantTame(animal.Template.id, true, depth);
        return true;
    }

    private IEnumerable<AnimalDataProvider> Givers(string product) =>
        _village.Animals.Where(animal => animal.Template.CollectInfo?.Results.Exists(result => result.ProductId == product) == true);

    /// <summary>True if the tribe has one.</summary>
    private bool WantTool(List<ActivityType>? activities, int depth)
    {
        if (!Lore.NeedsTool(activities) || _village.People.Any(villager => activities.IsMet(villager.Employee.GetActivityTypes())))
            return true;
        var tools = _lore.ToolsFor(activities).Select(tool => tool.ProductTemplate).ToArray();
        if (Array.Find(tools, tool => _village.Stock(tool.Id) > 0) is { } there)
        {
            // One tool serves all wishes that need it, so the count is raised to 1 and not added
            // up.
            Kept[there.Id] = Math.Max(1, Kept.GetValueOrDefault(there.Id));
            return true;
        }
        // A tool already in Lacking is not asked for again, however many activities call for it.
        if (Array.Find(tools, tool => tool.EvoLevel <= _village.Level && _lore.Recipes.Contains(tool.Id)) is { } simplest && !Lacking.ContainsKey(simplest.Id))
            Want(simplest.Id, 1, depth);
        return false;
    }
}
