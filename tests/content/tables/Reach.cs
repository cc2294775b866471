/*
 * Starts from a few given products and passes over the tables again and again, until no pass finds
 * anything new or earlier. Product levels are stored between passes, while places, stages,
 * research and tame animals are worked out from them on each request. Everything follows one rule:
 * a thing can be had at the latest level among its needs, and at the earliest among its
 * alternatives. The constructor does all the passes, so the public methods give final answers.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Content.Tests;

/// <summary>Works out the earliest level at which each product, building, stage and piece of knowledge can be had.</summary>
public sealed class Reach
{
    /// <summary>
    /// Stands for "cannot be had". It must stay above every real level, because the minimums and
    /// maximums treat it as an ordinary number.
    /// </summary>
    public const int Never = 99;

    readonly Dictionary<string, int> _products = new() { ["product_currency_premium"] = 1, ["product_premium_shard"] = 1, ["product_mush"] = 4 };
    /// <summary>
    /// Holds suppliers and animals alike, each with the lowest level of a land it is found in.
    /// </summary>
    readonly Dictionary<string, int> _spots = [];
    readonly Dictionary<string, JToken> _plans = ById("prototypes.constructions"), _researches = ById("researches");
    readonly Dictionary<string, JToken> _places = new[] { "buildings", "fields", "enclosures", "decorations" }.SelectMany(list => ById("prototypes." + list)).ToDictionary();
    readonly Dictionary<string, JToken> _stages = Tables.Rows("prototypes.buildings").SelectMany(building => building["upgrades"] as JArray ?? []).ToDictionary(stage => stage.Text("Id"));
    /// <summary>
    /// The levels are functions because those of research depend on products whose levels still
    /// change between passes.
    /// </summary>
    readonly ILookup<string, Func<int>> _unlocks;
    readonly HashSet<string> _given;

    public Reach()
    {
        var lands = ById("extensions");
        var contents = Tables.Table("extension_contents").Select(content => (Land: content.Text("extension_id"), Content: content))
            .Append((Land: "Level01", Content: Tables.Table("new_player")["park"]!)).ToList();
        foreach (var (land, content) in contents)
            foreach (string spot in content["material_suppliers"]!.Select(one => one.Text("material_supplier_id")).Concat(content["animals"]!.Select(one => one.Text("animal_id"))))
                _spots[spot] = Math.Min(_spots.GetValueOrDefault(spot, Never), (int)lands[land]["evo_level"]!);
        // Buildings that already stand in a land need no construction plan and count as level 1.
        _given = [.. contents.SelectMany(content => content.Content["buildings"]!).Select(building => building.Text("building_id"))];

        // A finished epoch brings the next level, all other tasks give their rewards within their own.
        var byTask = from task in Tables.Rows("story_tasks.templates")
                     from unlocked in Unlocked(task)
                     let level = int.Parse(task.Text("_id").Split('_')[1]) + (task.Text("_id").StartsWith("e_", StringComparison.Ordinal) ? 1 : 0)
                     select (Id: unlocked, Level: new Func<int>(() => level));
        var byResearch = from research in _researches.Values
                         from unlocked in Unlocked(research)
                         select (Id: unlocked, Level: new Func<int>(() => Research(research.Text("_id"))));
        // One id may be unlocked by several tasks and researches, and a lookup keeps them all.
        _unlocks = byTask.Concat(byResearch).ToLookup(one => one.Id, one => one.Level);

        while (Step())
        {
        }
    }

    public int Product(string id) => _products.GetValueOrDefault(id, Never);

    public int Research(string id)
    {
        var research = _researches[id];
        // Prerequisites are followed by recursion, so they must not form a circle. Products come
        // from the stored levels, which ends the recursion there.
        return Latest((int)research["evolevel"]!, Products(research["sources"]!), research["prerequisites"]!.Select(known => Research((string)known!)));
    }

    public int Place(string id)
    {
        if (_given.Contains(id))
            return 1;
        var plan = _plans[_places[id].Text("construction_plan_id")];
        return Latest((int)plan["evolevel"]!, [plan.Text("lock") == "unlocked" ? 1 : Unlock(plan.Text("_id"))], Products(plan["resources"]!));
    }

    public int Stage(string id)
    {
        var stage = _stages[id];
        int number = (int)stage["Stage"]!;
        // The name between the prefix and the last underscore is the building:
        // "upgrade_building_hut_2" gives "building_hut", and the stage before it is
        // "upgrade_building_hut_1". Stage 1 builds on the place itself.
        string building = id["upgrade_".Length..id.LastIndexOf('_')];
        int before = number == 1 ? Place(building) : Stage($"upgrade_{building}_{number - 1}");
        return Latest((int)stage["evo_level"]!, [before, stage.Text("require_unlock_object").Length > 0 ? Unlock(id) : 1], Products(stage["required_products"]!));
    }

    public int Tame(string animal)
    {
        var job = ById("prototypes.animals")[animal]["tame_info"]!;
        // Any enclosure with enough space will do, so the earliest counts. Min throws if none is
        // large enough.
        int pen = Tables.Rows("prototypes.enclosures").Where(pen => (int)pen["Space"]! >= (int)job["required_space"]!).Min(pen => Place(pen.Text("_id")));
        return Latest(_spots[animal], [Tool(job["activity_types"]), pen]);
    }

    bool Step()
    {
        // A new product adds 1000 and its level, an earlier level takes the difference away. One
        // product added at 3 and another lowered from 7 to 5 change the number by 1001.
        var before = _products.Values.Sum() + 1000 * _products.Count;
        // Every supplier in the table must be found in some land, or the lookup in _spots throws.
        foreach (var supplier in Tables.Rows("prototypes.materialSuppliers"))
            foreach (var yield in supplier["products"]!)
                Had(yield, _spots[supplier.Text("_id")], (int)supplier["evolevel"]!, Tool(yield["activity_types"]));
        foreach (var recipe in Tables.Rows("products.product_conversions"))
        {
            // Stage 0 means that the plain building is enough, so it adds no need beyond the
            // building itself.
            int stage = (int)recipe["upgrade_stage"]! is > 0 and var number ? Stage($"upgrade_{recipe["building_id"]}_{number}") : 1;
            Had(recipe, [(int)recipe["evolevel"]!, Place(recipe.Text("building_id")), stage, .. Products(recipe["sources"]!)]);
        }
        foreach (var product in Tables.Rows("products.products"))
        {
            // A harvest needs the seed product itself, its level and a small field to plant it on.
            foreach (var harvest in product["seed_info"]?["HarvestResults"] ?? new JArray())
                Had(harvest, Product(product.Text("_id")), (int)product["evolevel"]!, Place("plot_field_small"));
            // A dyed piece can be had once both the undyed piece and the dye can, so the later of
            // the two is stored.
            if (product["clothing"]?[0] is { } piece && piece.Text("dye_id").Length > 0)
                _products[product.Text("_id")] = Math.Max(Product(piece.Text("original_product_id")), Product(piece.Text("dye_id")));
        }
        foreach (var animal in Tables.Rows("prototypes.animals"))
        {
            if (animal["hunt_info"] is { } hunt)
                foreach (var loot in animal["loot_info"]!["Loot"]!)
                    Had(loot, _spots[animal.Text("_id")], Tool(hunt["activity_types"]));
            foreach (var result in animal["collect_info"]?["Results"] ?? new JArray())
                Had(result, Tame(animal.Text("_id")));
        }
        return _products.Values.Sum() + 1000 * _products.Count != before;
    }

    void Had(JToken product, params int[] needs)
    {
        string id = product.Text("product_id");
        // Needs of 3, 5 and 1 give 5, which is stored only if it is earlier than what is known. If
        // one need is Never, the result is 99 and nothing is stored.
        if (needs.Max() < Product(id))
            _products[id] = needs.Max();
    }

    /// <summary>
    /// The earliest giver counts; an id that nothing unlocks has only the appended Never.
    /// </summary>
    int Unlock(string id) => _unlocks[id].Select(level => level()).Append(Never).Min();

    int Tool(JToken? activities)
    {
        // One product that shares any of the activities is enough, so the earliest is taken. No
        // activities, or "none" among them, means that bare hands will do and gives 1.
        var needed = (activities ?? new JArray()).Select(activity => (string?)activity).ToHashSet();
        return needed.Count == 0 || needed.Contains("none")
            ? 1
            : Tables.Rows("products.products").Where(product => (product["activity_types"] ?? new JArray()).Any(activity => needed.Contains((string?)activity)))
                .Select(product => Product(product.Text("_id"))).Append(Never).Min();
    }

    IEnumerable<int> Products(JToken needs) => needs.Select(need => Product(need.Text("product_id")));

    /// <summary>
    /// Level 4 with needs of 2 and 6 gives 6. Without any needs the default of 1 leaves the level
    /// as it is.
    /// </summary>
    static int Latest(int level, params IEnumerable<int>[] needs) => Math.Max(level, needs.SelectMany(need => need).DefaultIfEmpty(1).Max());

    static Dictionary<string, JToken> ById(string list) => Tables.Rows(list).ToDictionary(row => row.Text("_id"));

    /// <summary>
    /// Rewards of other types are passed over, and a giver without a list of rewards unlocks
    /// nothing.
    /// </summary>
    static IEnumerable<string> Unlocked(JToken giver) =>
        (giver["rewards"] as JArray ?? []).Where(reward => reward.Text("type") == "UnlockObject").Select(reward => reward["params"]!.Text("object_id"));
}
