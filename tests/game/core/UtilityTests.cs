using Engine;

namespace Tuppets.Core.Tests;

public class UtilityTests
{
    [Fact]
    public void All_elements_with_the_smallest_key_are_found()
    {
        string[] words = ["cabbage", "pea", "bean", "yam"];
        Assert.Equal(["pea", "yam"], words.ElemenentWithMin(word => word.Length));
        Assert.Empty(Array.Empty<string>().ElemenentWithMin(word => word.Length));
    }

    [Fact]
    public void Random_elements_are_distinct_and_checked_when_read()
    {
        using var world = new World();
        int[] numbers = [1, 2, 3, 4];
        Assert.Equal(numbers, numbers.GetRandomDistinctElements(4).Order());
        Assert.Empty(numbers.GetRandomDistinctElements(-1));
        var tooMany = numbers.GetRandomDistinctElements(5);
        var error = Assert.Throws<ArgumentException>("count", () => tooMany.First());
        Assert.StartsWith("count > this.Count", error.Message);
    }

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
        Assert.Equal(MD5Helper.CalculateHash("K?se"), MD5Helper.CalculateHash("Käse"));
    }

    public enum Dye
    {
        None,
        Red,
        Blue,
    }
}
