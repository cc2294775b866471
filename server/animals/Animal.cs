using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Animals;

/// <summary>Animals roam the park or live in a pen, whose record holds them.</summary>
public static class Animal
{
    private const double Full = 100;

    public static IEnumerable<JObject> All(Player player) => player.Documents.All("animals").Concat(InPens(player));

    public static JObject Find(Player player, string id) =>
        player.Documents.Find("animals", id) ?? InPens(player).FirstOrDefault(animal => (string?)animal["_id"] == id) ?? throw new Refusal("the park has no animal " + id);

    // The game may be a minute's step ahead.
    public static bool HasSomethingToGive(JObject animal) => (bool)animal["in_enclosure"]! && (double)animal["hunger_value"]! <= (double)animal["hunger_decay"]!;

    /// <summary>Wild ones come back some time after they were hunted, those in pens get ready again. Single precision, as in the game: a crumb decides on the minute.</summary>
    public static void Advance(Player player, double minutes)
    {
        foreach (var animal in All(player))
        {
            if ((bool)animal["in_enclosure"]!)
                animal["hunger_value"] = MathF.Max(0, (float)animal["hunger_value"]! - (float)minutes * (float)animal["hunger_decay"]!);
            else if (!(bool)animal["alive"]! && animal["loot"]!.Type == JTokenType.Null)
                Revive(animal, (float)minutes * (float)animal["charge_decay"]!);
        }
    }

    private static IEnumerable<JObject> InPens(Player player) => player.Documents.All("enclosures").SelectMany(pen => pen["animals"]!).Cast<JObject>();

    private static void Revive(JObject animal, float by)
    {
        var left = (float)animal["charge_value"]! - by;
        animal["alive"] = left <= 0;
        animal["charge_value"] = left <= 0 ? Full : left;
    }
}
