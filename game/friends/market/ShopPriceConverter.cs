/*
 * Chooses the class for a price in JSON by its "type", so that it can be read where only
 * IBasePrice is declared.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Shop;

namespace Tuppets.Friends;

/// <summary>Reads a price whose kind only its "type" tells.</summary>
[SharedConverter(11)]
public class ShopPriceConverter : JsonCreationConverter<IBasePrice>
{
    public override bool CanConvert(Type objectType) => objectType == typeof(IBasePrice);

    /// <summary>
    /// Case doesn't matter: "balance" gives a VOPrice. An unknown name fails in Enum.Parse, and a
    /// known type without an arm here fails in the last one, both with an ArgumentException.
    /// </summary>
    protected override IBasePrice Create(Type objectType, JObject jObject) => Enum.Parse<PriceType>((string?)jObject["type"] ?? "", true) switch
    {
        PriceType.Balance => new VOPrice(),
        PriceType.Product => new ProductPrice(),
        var other => throw new ArgumentException($"The shop has no prices of the type {other}."),
    };
}
