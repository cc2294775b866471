using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Products;

/// <summary>
/// What the player owns of each product. Food and equipment share one durability for all units of a kind, so units that come in
/// change the average.
/// </summary>
public sealed class Stock(Player player)
{
    public const string Crystals = "product_currency_premium";
    public const string Shards = "product_premium_shard";

    private JArray Entries => (JArray)player.User["warehouse"]!["products"]!;

    public int Count(string product) => (int?)Find(product)?["count"] ?? 0;

    public float Durability(string product) => (float?)Find(product)?["durability"] ?? 0;

    /// <summary>New units, as good as new.</summary>
    public void Add(string product, int amount)
    {
        var template = player.Call.Tables.Product(product);
        if (amount < 0)
            throw new Refusal($"{amount} of {product} can't be added");
        if (amount > 0)
            Mix(product, amount, (float?)template["durability"]);
    }

    /// <summary>One unit that has been in use. What is worn out is gone.</summary>
    public void Return(string product, float durability)
    {
        if (durability > 0)
            Mix(product, 1, durability);
    }

    public void Take(string product, int amount)
    {
        var count = Count(product);
        if (amount < 0 || amount > count)
            throw new Refusal($"{amount} of {product} are needed, {count} are there");
        if (amount > 0)
            Find(product)!["count"] = count - amount;
    }

    /// <summary>Takes a list of products, each entry with an id and an amount under the given names.</summary>
    public void Take(IEnumerable<JToken> products, string id, string amount, int times = 1)
    {
        foreach (var product in products)
            Take((string)product[id]!, (int)product[amount]! * times);
    }

    /// <summary>Lets food grow older; what has gone off becomes what it rots into.</summary>
    public void Spoil(float seconds)
    {
        foreach (var entry in Entries.Cast<JObject>().ToList())
        {
            var product = (string)entry["product_id"]!;
            var template = player.Call.Tables.Product(product);
            if (!IsFood(template))
                continue;
            var freshness = Wear.Spoiled((float?)entry["durability"] ?? 0, seconds);
            entry["durability"] = freshness;
            var count = (int)entry["count"]!;
            if (!Wear.IsSpoiled(freshness) || count == 0 || (string?)template["rotten_identifier"] is not { } rotten)
                continue;
            Take(product, count);
            Add(rotten, count);
        }
    }

    public static bool IsFood(JObject template) => template["categories"]!.Any(category => (string?)category == "Food");

    private void Mix(string product, int amount, float? durability)
    {
        var entry = Find(product);
        if (entry == null)
            Entries.Add(entry = new JObject { ["product_id"] = product, ["count"] = 0 });
        var count = (int)entry["count"]!;
        if (durability is { } added)
            entry["durability"] = Wear.Average((float?)entry["durability"] ?? 0, count, count + amount, added);
        entry["count"] = count + amount;
    }

    private JObject? Find(string product) => Entries.Cast<JObject>().FirstOrDefault(entry => (string?)entry["product_id"] == product);
}
