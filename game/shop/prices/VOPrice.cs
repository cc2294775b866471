/*
 * Holds an amount and its currency as a price, filled from JSON or by the constructor.
 */
using Engine;
using Newtonsoft.Json;

namespace Tuppets.Shop;

/// <summary>An amount of a currency.</summary>
public class VOPrice : IPrice
{
    [JsonProperty("price")]
    public uint Amount { get; set; }

    public Currency Currency { get; set; }

    [JsonIgnore]
    public PriceType Type => PriceType.Balance;

    public VOPrice()
    {
    }

    public VOPrice(uint amount, Currency currency)
    {
        Amount = amount;
        Currency = currency;
    }

    /// <summary>
    /// Builds the path from the lower-case currency name, so each currency needs a sprite named
    /// that way.
    /// </summary>
    public Sprite? GetIcon() => World.Current.Assets.Load<Sprite>("Sprites/Icons/icon_currency_" + Currency.ToString().ToLowerInvariant());
}
