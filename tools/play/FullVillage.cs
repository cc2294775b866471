/*
 * Fills a prepared park with the kinds found in the game's tables, so new entries there turn up
 * without a change here. Build first clears what the park had, then places buildings, suppliers,
 * decorations, fields and the rest through the local Put, which asks FreeCells for room on the
 * listed grounds. Villagers, goods and supplies come last. ProgramMeasure uses it as its heavy
 * park.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Tools;

/// <summary>A park that owns all lands and one of everything, each in all its stages, with villagers of every age.</summary>
public static class FullVillage
{
    public const string Name = "all";

    // Filled row by row, so that things of a kind stand side by side.
    private static readonly (int X, int Y, int Width, int Height)[] _grounds = [(70, 86, 60, 56), (50, 66, 80, 18), (50, 86, 18, 56), (134, 66, 20, 76), (50, 144, 100, 20)];

    public static void Build(PreparedPark park)
    {
        var (player, tables) = (park.Player, park.Player.Call.Tables);
        park.Level(30).NoQuests().Remove("buildings").Remove("material_suppliers").Remove("decoration").Remove("animals");
        var free = new FreeCells(player);
        var places = _grounds.SelectMany(ground => FreeCells.Cells(ground.X, ground.Y, (ground.Width, ground.Height))).ToArray();

        void Put(JToken kind, Action<string, int, int> put)
        {
            // Without a free place the pattern doesn't match, and the thing is left out silently.
            if (free.TakeFirst((string)kind["_id"]!, places) is var (x, y))
                put((string)kind["_id"]!, x, y);
        }

        JToken Kinds(string list) => tables["prototypes"][list]!;

        foreach (var building in Kinds("buildings"))
        {
            // Stage 0 is the building before any upgrade, so three upgrades give four copies, and
            // none gives one.
            for (var stage = 0; stage <= (building["upgrades"]?.Count() ?? 0); stage++)
                Put(building, (id, x, y) => park.Put(id, x, y, record => record["extension_id"] = (string?)building["building_type"] == "extension" ? "Level02" : null).Stage(id, stage));
        }
        foreach (var supplier in Kinds("materialSuppliers"))
        {
            // Untouched, down to the last quarry, and used up.
            foreach (var left in new[] { (int)supplier["quarry_amount"]!, 1, 0 })
                Put(supplier, (id, x, y) => park.Put(id, x, y, record => record["quarries_left"] = left));
        }
        foreach (var decoration in Kinds("decorations"))
        {
            for (var used = 0; used <= (int)decoration["max_skips"]!; used++)
                Put(decoration, (id, x, y) => park.Put(id, x, y, record => record["times_used"] = used));
        }
        var fields = Kinds("fields").ToArray();
        // The null at the end adds one field with nothing sown.
        var seeds = tables["products"]["products"]!.Where(product => product["seed_info"] is JObject).Select(product => (string?)product["_id"]).Append(null);
        // The kinds of field take turns, and the third argument drops by one after each full
        // round: with 4 kinds, seeds 0 to 3 get 3, 4 to 7 get 2, 8 to 11 get 1, then 3 again.
        foreach (var (i, seed) in seeds.Index())
            Put(fields[i % fields.Length], (id, x, y) => park.Field(id, seed, 3 - (i / fields.Length % 3), x, y));
        // Of the constructions only every ninth is placed (0, 9, 18 and so on); pets, enclosures
        // and animals all get their turn.
        foreach (var kind in Kinds("constructions").Where((_, i) => i % 9 == 0).Concat(Kinds("pets")).Concat(Kinds("enclosures")).Concat(Kinds("animals")))
            Put(kind, (id, x, y) => park.Put(id, x, y));

        // Three villagers for each phase, nine in all: the third is a man in phase 2 and a woman
        // otherwise.
        foreach (var phase in new[] { 1, 2, 4 })
            park.AddVillager(isMale: false, phase).AddVillager(isMale: true, phase).AddVillager(isMale: phase == 2, phase);
        foreach (var product in tables["products"]["products"]!)
            park.Goods((string)product["_id"]!, 40);
        park.Food(500).Energy(400).FreeSpace(10000);
    }
}
