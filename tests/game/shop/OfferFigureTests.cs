/*
 * Pins down rounding and edge cases of the percentages and currency signs in the shop, by reading
 * computed values from plain templates.
 */
namespace Tuppets.Shop.Tests;

public sealed class OfferFigureTests
{
    /// <summary>
    /// The gain is the distance from what is needed, without a sign: 900 for 1000 reads 10. With
    /// nothing needed there is no ratio, hence null.
    /// </summary>
    [Theory]
    [InlineData(1000, 1500, 50)]
    [InlineData(1000, 1333, 33)]
    [InlineData(1000, 2005, 100)]
    [InlineData(1000, 900, 10)]
    [InlineData(0, 10, null)]
    public void The_gain_of_a_chest(int needed, int rewarded, int? gain) =>
        Assert.Equal(gain, new VOPremiumChestTemplate { PremiumNeeded = needed, PremiumRewarded = rewarded }.Gain);

    /// <summary>
    /// Halves go to the even number: 1 instead of 8 saves 87.5 and gives 88, 3 instead of 8 saves
    /// 62.5 and gives 62.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 67)]
    [InlineData(1, 8, 88)]
    [InlineData(3, 8, 62)]
    [InlineData(150, 100, -50)]
    [InlineData(5, 0, 0)]
    public void The_discount_of_a_bargain(int price, int before, int discount) =>
        Assert.Equal(discount, new VOPrimeDayOfferTemplate { Price = price, OriginalPrice = before }.Discount);

    /// <summary>
    /// Codes are matched by case, so eur is as unknown as null.
    /// </summary>
    [Theory]
    [InlineData("EUR", "€")]
    [InlineData("AED", "\u062f.\u0625.\u200f")]
    [InlineData("BHD", "\u062f.\u0628.\u200f ")]
    [InlineData("eur", "missing")]
    [InlineData(null, "missing")]
    public void The_sign_of_a_currency(string? code, string sign) => Assert.Equal(sign, CurrencyList.GetSymbol(code));
}
