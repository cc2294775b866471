/*
 * Reads the potion_effects of products for ConvertPotion: Effects picks those of one type and
 * refuses a product that has no such member, while Exclude looks for a group that two potions
 * share.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Potions;

public static class Potion
{
    public static IEnumerable<JToken> Effects(Call call, string product, string type) =>
        (call.Tables.Product(product)["potion_effects"] ?? throw new Refusal(product + " is no potion")).Where(effect => (string?)effect["type"] == type);

    /// <summary>A job takes only one potion of a group.</summary>
    public static bool Exclude(Call call, string one, string other) => Groups(call, one).Intersect(Groups(call, other)).Any();

    /// <summary>
    /// Effects without a group are left out, so a potion with no groups excludes nothing, not even
    /// a second one of its own.
    /// </summary>
    private static IEnumerable<string?> Groups(Call call, string product) =>
        (call.Tables.Find("products.products", product)?["potion_effects"] ?? new JArray()).Select(effect => (string?)effect["group"]).Where(group => !string.IsNullOrEmpty(group));
}
