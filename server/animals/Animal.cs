using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Animals;

/// <summary>Animals roam the park or live in a pen, whose record holds them.</summary>
public static class Animal
{
    public static IEnumerable<JObject> All(Player player) => player.Documents.All("animals").Concat(InPens(player));

    public static JObject Find(Player player, string id) =>
        player.Documents.Find("animals", id) ?? InPens(player).FirstOrDefault(animal => (string?)animal["_id"] == id) ?? throw new Refusal("the park has no animal " + id);

    // The game may be a minute's step ahead.
    public static bool HasSomethingToGive(JObject animal) => (bool)animal["in_enclosure"]! && (double)animal["hunger_value"]! <= (double)animal["hunger_decay"]!;

    /// <summary>Wild ones come back some time after they were hunted, those in pens get ready again.</summary>
    public static void Advance(Player player, int minutes)
    {
        foreach (var animal in All(player))
        {
            if ((bool)animal["in_enclosure"]!)
                animal["hunger_value"] = Renewal.AnimalWait((float)animal["hunger_value"]!, (float)animal["hunger_decay"]!, minutes);
            else if (!(bool)animal["alive"]! && animal["loot"]!.Type == JTokenType.Null)
                Revive(animal, Renewal.AnimalWait((float)animal["charge_value"]!, (float)animal["charge_decay"]!, minutes));
        }
    }

    private static IEnumerable<JObject> InPens(Player player) => player.Documents.All("enclosures").SelectMany(pen => pen["animals"]!).Cast<JObject>();

    private static void Revive(JObject animal, float wait)
    {
        animal["alive"] = wait == 0;
        animal["charge_value"] = wait == 0 ? Renewal.LongestAnimalWait : wait;
    }
}
