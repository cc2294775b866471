using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>The pockets of a villager: one open, three to buy, three for clothes.</summary>
public static class Inventory
{
    private const int Clothing = 8;
    private const int Open = 1;
    private const int General = 4;
    private const int All = 7;

    /// <summary>The pockets with which everybody comes, under the ids that the game has given them.</summary>
    public static JObject Standard(JObject sent)
    {
        var slots = sent.GetValue("slots", StringComparison.OrdinalIgnoreCase) as JArray;
        if (slots?.Count != All)
            throw new Refusal($"a villager has {All} pockets");
        return new JObject
        {
            ["slots"] = new JArray(slots.Select((slot, i) => new JObject
            {
                ["_id"] = Ids.Checked((string?)slot["_id"]),
                ["locked"] = i is >= Open and < General,
                ["categories"] = i < General ? new JArray() : new JArray(Clothing),
                ["dye_color"] = 0,
                ["equipment"] = null,
            })),
        };
    }

    public static JObject Slot(JObject villager, string id) =>
        villager["inventory"]!["slots"]!.Cast<JObject>().FirstOrDefault(slot => (string?)slot["_id"] == id) ?? throw new Refusal("the villager has no pocket " + id);
}
