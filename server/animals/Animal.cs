/*
 * Reads and changes the animals of a park, which are kept in two places: loose ones as documents
 * under "animals", penned ones inside the "animals" array of their pen's record. All and Find join
 * both, so the commands needn't know where an animal is. Advance moves their waiting times on,
 * WhyNotInto judges whether a pen can take an animal, and Return puts one back where there is
 * room.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Animals;

/// <summary>Animals roam the park or live in a pen, whose record holds them.</summary>
public static class Animal
{
    public static IEnumerable<JObject> All(Player player) => player.Documents.All("animals").Concat(InPens(player));

    /// <summary>
    /// Looks among the loose animals first and goes through the pens only when none has the id.
    /// </summary>
    public static JObject Find(Player player, string id) =>
        player.Documents.Find("animals", id) ?? InPens(player).FirstOrDefault(animal => (string?)animal["_id"] == id) ?? throw new Refusal("the park has no animal " + id);

    // The game may be a minute's step ahead.
    public static bool HasSomethingToGive(JObject animal) => (bool)animal["in_enclosure"]! && (double)animal["hunger_value"]! <= (double)animal["hunger_decay"]!;

    /// <summary>Wild ones come back some time after they were hunted, those in pens get ready again.</summary>
    public static void Advance(Player player, int minutes)
    {
        foreach (var animal in All(player))
        {
            // In a pen it is hunger that runs. Outside only a dead animal whose loot is null moves
            // on, so one with loot still lying there doesn't come back until that is collected.
            if ((bool)animal["in_enclosure"]!)
                animal["hunger_value"] = Renewal.AnimalWait((float)animal["hunger_value"]!, (float)animal["hunger_decay"]!, minutes);
            else if (!(bool)animal["alive"]! && animal["loot"]!.Type == JTokenType.Null)
                Revive(animal, Renewal.AnimalWait((float)animal["charge_value"]!, (float)animal["charge_decay"]!, minutes));
        }
    }

    /// <summary>
    /// Gives the reason for a refusal, or null if the animal may go in.
    /// </summary>
    public static string? WhyNotInto(Player player, JObject pen, JObject animal)
    {
        var (tables, others) = (player.Call.Tables, pen["animals"]!);
        JToken Taming(JToken one) => tables.Row("prototypes.animals", (string?)one["animal_id"])["tame_info"]!;
        int SpaceOf(JToken one) => (int)Taming(one)["required_space"]!;
        // With a required_space of 2 each, three in the pen and a fourth need 8: a Space of 8 is
        // enough, with 7 it is full.
        if (others.Sum(SpaceOf) + SpaceOf(animal) > (int)tables.Row("prototypes.enclosures", (string?)pen["enclosure_id"])["Space"]!)
            return "the pen is full";
        // The newcomer isn't counted: a max_roommates of 3 lets it join two others but not three.
        // Only animals of the same animal_id share a pen.
        return others.Count() >= (int)Taming(animal)["max_roommates"]! || others.Any(other => (string?)other["animal_id"] != (string?)animal["animal_id"])
            ? "it doesn't get on with those in the pen"
            : null;
    }

    /// <summary>Back to its pen. If that has gone or others live there now, it waits outside for another.</summary>
    public static void Return(Player player, JObject animal, string pen)
    {
        // The pen is judged anew, since it may have gone or filled up in the meantime.
        if (player.Documents.Find("enclosures", pen) is { } home && WhyNotInto(player, home, animal) is null)
        {
            ((JArray)home["animals"]!).Add(animal);
            return;
        }
        (animal["in_enclosure"], animal["tamed"]) = (false, true);
        // Loose but tamed, it meets what AnimalEnterEnclosure asks for and needn't be tamed again.
        player.Documents.Add("animals", (string)animal["_id"]!, animal);
    }

    private static IEnumerable<JObject> InPens(Player player) => player.Documents.All("enclosures").SelectMany(pen => pen["animals"]!).Cast<JObject>();

    private static void Revive(JObject animal, float wait)
    {
        // At 0 it lives again and its wait is set back to the longest, ready for the next hunt;
        // until then the shorter wait is stored.
        animal["alive"] = wait == 0;
        animal["charge_value"] = wait == 0 ? Renewal.LongestAnimalWait : wait;
    }
}
