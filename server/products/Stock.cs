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

    public IEnumerable<StockEntry> Entries => Records.Select(entry => new StockEntry((JObject)entry));

    private JArray Records => (JArray)player.User["warehouse"]!["products"]!;

    public int Count(string product) => Find(product)?.Count ?? 0;

    public float Durability(string product) => Find(product)?.Durability ?? 0;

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
            Find(product)!.Count = count - amount;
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
        foreach (var entry in Entries.ToList())
        {
            var template = player.Call.Tables.Product(entry.ProductId);
            if (!IsFood(template))
                continue;
            // The rule ends a crumb below zero, which is nothing to store.
            entry.Durability = MathF.Max(0, Wear.Spoiled(entry.Durability, seconds));
            var count = entry.Count;
            if (!Wear.IsSpoiled(entry.Durability) || count == 0 || (string?)template["rotten_identifier"] is not { } rotten)
                continue;
            Take(entry.ProductId, count);
            Add(rotten, count);
        }
    }

    public static bool IsFood(JObject template) => template["categories"]!.Any(category => (string?)category == "Food");

    private void Mix(string product, int amount, float? durability)
    {
        var entry = Find(product);
        if (entry == null)
            Records.Add((entry = new StockEntry(product)).Record);
        var count = entry.Count;
        if (durability is { } added)
            entry.Durability = Wear.Average(entry.Durability, count, count + amount, added);
        entry.Count = count + amount;
    }

    private StockEntry? Find(string product) => Entries.FirstOrDefault(entry => entry.ProductId == product);
}
