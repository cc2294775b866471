/*
 * Fills a park by chaining the class's other steps: objects first, then goods, villagers, cave
 * contents and supplies. What is placed comes from the game's tables, filtered by the player's
 * level and unlocked plans, so both must be set before the call.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Tools;

// A park in which there is something to do everywhere.
public sealed partial class PreparedPark
{
    private static readonly string[] _workTools = ["product_stone_axe", "product_stone_hammer", "product_knife_stone"];
    private static readonly string[] _animalTools = ["product_spear_hardened", "product_knife_stone", "product_feed_grain"];

    /// <summary>One of all that can be built at the park's level, sown fields, hungry animals, villagers with worn tools, goods and crystals.</summary>
    public PreparedPark Furnished()
    {
        // Leaves out construction sites, which have to be the last entry of _kinds for this.
        var things = _kinds.SkipLast(1).SelectMany(kind => Tables["prototypes"][kind.Templates]!).Select(thing => (string)thing["_id"]!).ToArray();
        var plans = Tables["prototypes"]["constructions"]!.Where(plan => IsOfThisLevel(plan) && ((string?)plan["lock"] == "unlocked" || Player.Has((string)plan["_id"]!)));
        // Ids match by what follows their first underscore, so a plan ending in "_grass_hut" after
        // its prefix picks "building_grass_hut".
        foreach (var id in plans.SelectMany(plan => things.Where(thing => thing.Split('_', 2)[^1] == ((string)plan["_id"]!).Split('_', 2)[1])))
        {
            // The three fields are empty, just sown and ripe.
            if (Tables.Find("prototypes.fields", id) != null)
                Field(id).Field(id, "product_seed_peas", growth: 1).Field(id, "product_seed_peas");
            else if (Tables.Find("prototypes.enclosures", id) != null)
                Pen(id, ["dodo", "dodo"]);
            else
                Put(id);
        }
        foreach (var product in Tables["products"]["products"]!.Where(IsOfThisLevel))
            Goods((string)product["_id"]!, 20);
        foreach (var tools in (string[][])[_workTools, _animalTools])
            AddVillager(phase: 3, home: "building_grass_hut", tools: tools, durability: 20).Put("building_grass_hut");
        return Couple().Couple(babyIn: 300).PaintBox("painting_build_1_part_1").Stored("deco_torch", seconds: 0).Crystals(5000).Food(200).FreeSpace(500);
    }

    /// <summary>
    /// A row without an evolevel is left out, since a comparison with null is false.
    /// </summary>
    private bool IsOfThisLevel(JToken row) => (int?)row["evolevel"] <= Player.Level;
}
