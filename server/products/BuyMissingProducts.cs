/*
 * Sells the player a list of goods in one purchase: Price values and checks each entry, Deliver
 * puts the goods in stock.
 */
using Newtonsoft.Json;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Products;

/// <summary>Buys what an action lacks, just before the action itself.</summary>
public sealed class BuyMissingProducts : PaidCommand
{
    public required Missing[] added_products;

    /// <summary>
    /// One entry whose product value or amount isn't above zero throws, which refuses the whole
    /// purchase and not just that entry.
    /// </summary>
    protected override long Price => Prices.Goods(added_products.Select(missing =>
        (float)Tables.Product(missing.product_id)["product_value"]! is > 0 and var value && missing.amount > 0
            ? (value, missing.amount)
            : throw new Refusal($"{missing.amount} of {missing.product_id} can't be bought")));

    protected override void Deliver()
    {
        foreach (var missing in added_products)
        {
            Player.Stock.Add(missing.product_id, missing.amount);
            // Bought goods raise the same counter as goods that come from a reward.
            Player.Count(missing.product_id + "_collected", missing.amount);
        }
    }

    public sealed class Missing
    {
        [JsonProperty(Required = Required.Always)]
        public string product_id = "";

        /// <summary>
        /// An entry that leaves this out gets 0, which Price refuses.
        /// </summary>
        public int amount;
    }
}
