/*
 * Checks that the content tables agree with each other and with the names the game code uses. The
 * tests read through Tables, mostly turn one side into a set of known names and look for what
 * falls outside it. Stages and Rewards at the end gather building upgrades and reward-like objects
 * for several tests. Nothing is changed, as the parsed tables are shared with other tests.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Tuppets.Progress;

namespace Tuppets.Content.Tests;

/// <summary>What one table names has to be in another.</summary>
public class ReferenceTests
{
    /// <summary>Members that name something, and the lists in which it has to be.</summary>
    public static TheoryData<string, string> References => new()
    {
        { "product_id", "products.products" },
        { "result", "products.products" },
        { "rotten_identifier", "products.products" },
        { "dye_id", "products.products" },
        { "original_product_id", "products.products" },
        { "painting_box_id", "products.products" },
        { "building_id", "prototypes.buildings" },
        { "material_supplier_id", "prototypes.materialSuppliers" },
        { "animal_id", "prototypes.animals" },
        { "pets_id", "prototypes.pets" },
        { "container_id", "prototypes.containers" },
        { "research_id", "researches" },
        { "extension_id", "extensions" },
        { "story_task_id", "story_tasks.templates" },
        { "time_challenge_id", "time_challenges" },
        { "event_id", "time_challenges" },
        { "painting_id", "products.paintings" },
        { "employee_name_id", "employees.EmployeeNames" },
    };

    [Theory]
    [MemberData(nameof(References))]
    public void Every_name_leads_somewhere(string member, string list)
    {
        // The member is looked for at any depth in every table, not just in the lists known to
        // hold it. Empty strings, nulls and numbers are passed over, so an optional reference may
        // stay empty. A hit is reported with its table and path.
        var known = Tables.Ids(list).ToHashSet();
        var dead = from table in Tables.Names
                   from property in ((JContainer)Tables.Table(table)).Descendants().OfType<JProperty>()
                   where property.Name == member && property.Value.Type == JTokenType.String && (string)property.Value! is { Length: > 0 } id && !known.Contains(id)
                   select $"{table}: {property.Path} = {property.Value}";
        Assert.Empty(dead);
    }

    [Fact]
    public void A_gift_of_one_kind_is_shown_by_the_picture_of_what_comes()
    {
        // ToDictionary throws when two aliases share a name. Only gifts that have an alias are
        // looked at, and Single throws if such a gift holds more or less than one reward.
        var pictures = new Art.Rewards().Aliases.ToDictionary(alias => alias.Name, alias => alias.Of);
        foreach (var gift in Tables.Rows("gifts.daily").Where(gift => pictures.ContainsKey("gifts/daily/" + gift.Text("_id"))))
        {
            var reward = gift["rewards"]!.Single();
            // The two premium types are matched to fixed products, the others name theirs in
            // params. A product_id of "product_x" thus wants the picture
            // "products/icon_product_x".
            var product = reward.Text("type") switch { "Premium" => "product_currency_premium", "PremiumShard" => "product_premium_shard", _ => reward["params"]!.Text("product_id") };
            Assert.Equal("products/icon_" + product, pictures["gifts/daily/" + gift.Text("_id")]);
        }
    }

    /// <summary>With any other the game doesn't start.</summary>
    [Fact]
    public void Rewards_are_of_a_type_that_the_game_knows() =>
        Assert.Subset(
            Enum.GetNames<RewardType>().ToHashSet(),
            Rewards.Where(reward => reward.Path.Contains("reward", StringComparison.Ordinal)).Select(reward => reward.Text("type")).ToHashSet());

    [Fact]
    public void What_is_unlocked_exists()
    {
        // These can be unlocked but are looked up in no table here, so a new feature of this kind
        // has to be added by hand.
        string[] features = ["feature_food", "feature_working_options", "spell_love"];
        var known = Tables.Ids("prototypes.constructions").Concat(Stages.Select(stage => stage.Text("Id"))).Concat(features).ToHashSet();
        // Assert.Subset takes the larger set first: each unlocked object has to be among the known
        // ones.
        Assert.Subset(known, Rewards.Where(reward => reward.Text("type") == "UnlockObject").Select(reward => reward["params"]!.Text("object_id")).ToHashSet());
    }

    /// <summary>
    /// Ids also walks into the parts of story tasks, so a part may not reuse the id of another
    /// task. A row without an id counts as "", and two of those fail as well.
    /// </summary>
    [Theory]
    [InlineData("products.products")]
    [InlineData("products.product_conversions")]
    [InlineData("products.product_repairs")]
    [InlineData("products.product_sacrifice")]
    [InlineData("prototypes.buildings")]
    [InlineData("prototypes.constructions")]
    [InlineData("prototypes.decorations")]
    [InlineData("prototypes.materialSuppliers")]
    [InlineData("prototypes.animals")]
    [InlineData("researches")]
    [InlineData("story_tasks.templates")]
    public void Ids_are_given_once(string list) =>
        Assert.Empty(Tables.Ids(list).GroupBy(id => id).Where(same => same.Count() > 1).Select(same => same.Key));

    /// <summary>
    /// The second argument is a list parted by spaces. A product in several categories is checked
    /// for each, so one that is both Food and Tool needs the members of both. Only a missing member
    /// fails: one written as null in the JSON is still a token and passes.
    /// </summary>
    [Theory]
    [InlineData("Food", "food_value durability spoilage rotten_identifier")]
    [InlineData("Tool", "durability activity_types work_bonus")]
    [InlineData("Weapon", "durability activity_types range")]
    [InlineData("Clothing", "durability clothing")]
    [InlineData("Dye", "dyeing")]
    [InlineData("Potion", "potion_effects")]
    [InlineData("Convertible", "convertible_info")]
    [InlineData("Seed", "seed_info")]
    [InlineData("AnimalFood", "animal_food_types")]
    [InlineData("PaintingBox", "painting")]
    public void Products_have_what_their_category_needs(string category, string members) => Assert.Empty(
        from product in Tables.Rows("products.products")
        where product["categories"]!.Any(one => (string?)one == category)
        from member in members.Split(' ')
        where product[member] == null
        select $"{product["_id"]} lacks {member}");

    /// <summary>The game finds a plan by the name of what it becomes.</summary>
    [Fact]
    public void Everything_that_is_built_has_a_plan_of_its_name()
    {
        // The part before the first underscore is swapped for "construction", so "building_mill"
        // needs "construction_mill". The template has to name that plan itself, and the plan has
        // to exist.
        var plans = Tables.Ids("prototypes.constructions").ToHashSet();
        Assert.Empty(
            from list in new[] { "buildings", "fields", "enclosures", "decorations" }
            from template in Tables.Rows("prototypes." + list)
            let plan = Regex.Replace(template.Text("_id"), "^[^_]+", "construction")
            where template.Text("construction_plan_id") != plan || !plans.Contains(plan)
            select template.Text("_id"));
    }

    /// <summary>
    /// Both sides are compared as sorted lists, not as sets. A task that nobody gives is missing on
    /// the right, and one that a new player has and a reward gives again stands there twice, so
    /// both cases fail. Distinct lets several tasks lead to the same next one. Parts of composite
    /// tasks are counted too and need a beginning of their own.
    /// </summary>
    [Fact]
    public void Every_task_begins_exactly_once()
    {
        var first = Tables.Table("new_player")["user"]!["story_tasks"]!.Select(id => (string)id!);
        var given = Tables.Rows("story_tasks.templates").SelectMany(task => task["rewards"] as JArray ?? []).Where(reward => reward.Text("type") == "StoryTask")
            .Select(reward => reward["params"]!.Text("story_task_id")).Distinct();
        Assert.Equal(Tables.Ids("story_tasks.templates").Order(), first.Concat(given).Order());
    }

    /// <summary>The game asks for these by name, and stops when one is missing.</summary>
    [Fact]
    public void Prices_and_constants_are_complete()
    {
        // The second number of Enumerable.Range is a count: Range(1, 3) gives inventory slots 1 to
        // 3, but Range(2, 3) gives repair slots 2 to 4.
        string[] prices =
        [
            "refill_energy_base", "refill_food_base", "foodbar_space_base", "warehouse_space_base", "finish_upgrade_base", "finish_research_base", "finish_deco_reward_base",
            "complete_friend_jobs", "complete_all_friend_jobs", "extend_max_friends", "buy_baby_growth", "buy_name",
            .. Enumerable.Range(1, 3).Select(n => $"unlock_inventory_slot_{n}"), .. Enumerable.Range(2, 3).Select(n => $"unlock_repair_equipment_slot_{n}"),
        ];
        // The range at the end adds four names for each n from 1 to 4, sixteen in all.
        string[] constants =
        [
            "energy_gain_per_minute", "refill_energy_factor", "refill_food_factor", "buy_foodbar_space_size", "buy_warehouse_space_size", "warehouse_price_exponent",
            "clothes_repair_discount", "production_xp_multiplier", "evolevel_client_max", "pray_reward", "pray_time", "employee_max_lifespan", "employee_needs_partner_start_age",
            .. Enumerable.Range(1, 4).SelectMany(n => new[] { $"employee_life_phase_{n}_start", $"working_option_{n}_duration_factor",
                $"working_option_{n}_amount_factor", $"working_option_{n}_mana_factor" }),
        ];
        var known = ((JObject)Tables.Table("constants")).Properties().Select(constant => constant.Name).ToHashSet();
        Assert.Subset(known, constants.ToHashSet());
        // These prices follow from the table: a constant such as "working_option_2_premium" asks
        // for a buy option of the same name, so adding one without the other fails.
        var options = known.Where(name => name.EndsWith("_premium", StringComparison.Ordinal) && name.StartsWith("working_option_", StringComparison.Ordinal));
        Assert.Subset(Tables.Ids("buy_options.buy_options").ToHashSet(), prices.Concat(options).ToHashSet());
    }

    /// <summary>
    /// Buildings without an upgrades array add nothing.
    /// </summary>
    static IEnumerable<JToken> Stages => Tables.Rows("prototypes.buildings").SelectMany(building => building["upgrades"] as JArray ?? []);

    /// <summary>
    /// Rewards are known by their shape alone, an object with a type and a params object, wherever
    /// it stands. Story tasks have that shape too, which is why callers narrow the result by path
    /// or type.
    /// </summary>
    static IEnumerable<JToken> Rewards => Tables.Names.SelectMany(name => ((JContainer)Tables.Table(name)).Descendants().OfType<JObject>())
        .Where(one => one["params"] is JObject && one["type"] != null);
}
