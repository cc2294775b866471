/*
 * Checks that ShopPriceConverter chooses the kind of price by the type field, in lower or upper
 * case, takes the amount from either "price" or "amount", and throws for "Composite", an unknown
 * type or none.
 */
using Newtonsoft.Json;
using Tuppets.Friends;
using Tuppets.Shop;

namespace Tuppets.Tests.Play;

public sealed class ShopPriceTests
{
    [Theory]
    [InlineData("{type:'balance',price:7}", PriceType.Balance)]
    [InlineData("{type:'PRODUCT',amount:7}", PriceType.Product)]
    [InlineData("{type:'Composite'}", null)]
    [InlineData("{type:'barter'}", null)]
    [InlineData("{}", null)]
    public void The_type_chooses_the_kind_of_price(string json, PriceType? type)
    {
        // Being a local function, the reading can be handed to Assert.Throws, which has to run it
        // itself to catch the exception.
        IBasePrice Read() => JsonConvert.DeserializeObject<IBasePrice>(json, new ShopPriceConverter())!;
        if (type is null)
            Assert.Throws<ArgumentException>(Read);
        else
            Assert.Equal((type.Value, 7u), (Read().Type, Read().Amount));
    }
}
