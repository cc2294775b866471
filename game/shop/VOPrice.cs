/*
 * Pairs a whole amount, which can't be negative, with its currency; in JSON the amount is called
 * "price".
 */
using Newtonsoft.Json;

namespace Tuppets.Shop;

/// <summary>An amount of a currency.</summary>
public class VOPrice
{
    [JsonProperty("price")]
    public uint Amount { get; set; }

    public Currency Currency { get; set; }

    public VOPrice()
    {
    }

    public VOPrice(uint amount, Currency currency)
    {
        Amount = amount;
        Currency = currency;
    }
}
