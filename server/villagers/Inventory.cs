using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Equipment;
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
    public static IEnumerable<Pocket> Standard(JObject sent)
    {
        var slots = sent.GetValue("slots", StringComparison.OrdinalIgnoreCase) as JArray;
        if (slots?.Count != All)
            throw new Refusal($"a villager has {All} pockets");
        return slots.Select((slot, i) => Pocket.Create(Ids.Checked((string?)slot["_id"]), i is >= Open and < General, i < General ? [] : [Clothing]));
    }
}
