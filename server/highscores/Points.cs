/*
 * Works out a player's points from the counters of things done and from what stands in the park
 * now. Nothing is stored: each call sums over the tables again, and GetUserHighscores reads the
 * result by contest number. A new contest therefore belongs at the end of the array, as the
 * position is its number.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Highscores;

/// <summary>What a player has reached in each of the tribes' contests.</summary>
public static class Points
{
    /// <summary>In the order of the numbers under which the contests travel.</summary>
    public static int[] Of(Player player)
    {
        var tables = player.Call.Tables;
        // Splits "products.products" into table and list, then adds counter times worth for each
        // row: 10 pieces "_produced" with a worth of 3 give 30.
        double Sum(string list, string ending, Func<string, double> worth) => tables[list.Split('.')[0]][list.Split('.')[1]]!
            .Select(row => (string)row["_id"]!).Sum(id => player.Counted(id + ending) * worth(id));
        // Something without a construction plan, or whose plan has no level, counts as level 1.
        double PlanLevel(string list, string id) => (double?)tables.Find("prototypes.constructions", (string?)tables.Row(list, id)["construction_plan_id"])?["evolevel"] ?? 1;
        double Food(string id) => (double?)tables.Product(id)["food_value"] ?? 0;

        // Buildings without upgrades add no stages.
        var stages = tables["prototypes"]["buildings"]!.SelectMany(building => building["upgrades"] ?? new JArray());
        return
        [
            (int)player.Documents.All("decoration").Sum(decoration => PlanLevel("prototypes.decorations", (string)decoration["decoration_id"]!)),
            (int)Sum("products.products", "_produced", Food),
            (int)(Sum("products.products", "_collected", _ => 1) + player.Documents.All("enclosures").Sum(pen => pen["animals"]!.Count())),
            (int)Sum("products.products", "_produced", id => (double)tables.Product(id)["evolevel"]!),
            (int)(Sum("prototypes.buildings", "_built", id => PlanLevel("prototypes.buildings", id))
                + stages.Sum(stage => player.Counted(stage["Id"] + "_upgraded") * (double)stage["evo_level"]!)),
        ];
    }
}
