/*
 * Checks three small helpers: reading enumeration values from text, a remainder that suits
 * negative numbers, and MD5 digests of text.
 */
namespace Tuppets.Core.Tests;

public class UtilityTests
{
    [Theory]
    [InlineData("red", Dye.Red, null)]
    [InlineData(" 2 ", Dye.Blue, null)]
    [InlineData("mauve", Dye.None, "[Error:r]mauve is not a member of the Tuppets.Core.Tests.UtilityTests+Dye enumeration.")]
    [InlineData(null, Dye.None, "[Error:r] is not a member of the Tuppets.Core.Tests.UtilityTests+Dye enumeration.")]
    [InlineData("9", Dye.None, "[Error:r]9 is not an underlying value of theTuppets.Core.Tests.UtilityTests+Dyeenumeration.")]
    public void Enumerations_are_read_from_names_and_numbers(string? text, Dye expected, string? logged)
    {
        using var log = new RecordedLog();
        Assert.Equal(expected, EnumConverter<Dye>.Convert(text, true));
        // SingleOrDefault also fails on a second entry, so a bad text may be logged once at most
        // and a good one not at all.
        Assert.Equal(logged, log.Texts.SingleOrDefault());
    }

    [Theory]
    [InlineData(7, 3, 1)]
    [InlineData(-7, 3, 2)]
    [InlineData(-5, 5, 0)]
    public void The_remainder_is_never_negative(int x, int mod, int expected) => Assert.Equal(expected, MathUtil.PositiveModulo(x, mod));

    [Fact]
    public void Digests_are_of_ascii_text()
    {
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", MD5Helper.CalculateHash(""));
        // ASCII has no "ä" and encodes it as "?", so both texts have the same digest.
        Assert.Equal(MD5Helper.CalculateHash("K?se"), MD5Helper.CalculateHash("Käse"));
    }

    /// <summary>
    /// Has to be public because a public test method takes it as a parameter. The order counts: " 2
    /// " is read as Blue by its number.
    /// </summary>
    public enum Dye
    {
        None,
        Red,
        Blue,
    }
}
