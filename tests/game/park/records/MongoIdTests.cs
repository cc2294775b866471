/*
 * Checks how ids are packed from their four ingredients, counted on, compared with texts, and read
 * from and written to JSON. The exact bytes are tested through Create with fixed input, while
 * CreateNew is tested for form and uniqueness.
 */
using Engine;
using Newtonsoft.Json;

namespace Tuppets.Park.Tests;

public class MongoIdTests
{
    /// <summary>
    /// Numbers are written low byte first: 1,600,000,000 is 0x5F5E1000 and gives 00105e5f. The
    /// halves of 0x12345672 fold to 0x1234 ^ 0x5672 = 0x4446, written 4644, and -2 keeps its low
    /// three bytes, feffff.
    /// </summary>
    [Fact]
    public void Packs_time_device_chance_and_counter()
    {
        // The letters a to e fold to "a"^"d", "b"^"e" and "c".
        Assert.Equal("00105e5f" + "050763" + "4644" + "feffff", MongoId.Create(1_600_000_000, "abcde", 0x12345672, -2).Value);
        Assert.Equal("00105e5f" + "610000" + "0000" + "010203", MongoId.Create(1_600_000_000, "a", 0, 0x030201).Value);
    }

    /// <summary>
    /// The step after 0xFFFFFE jumps to -0xFFFFFF, whose low three bytes are 000001.
    /// </summary>
    [Theory]
    [InlineData(5, 6)]
    [InlineData(16777213, 16777214)]
    [InlineData(16777214, -16777215)]
    public void Counts_and_wraps(int counter, int next) => Assert.Equal(next, MongoId.GetNext3ByteCount(counter));

    [Fact]
    public void New_ids_differ()
    {
        using var world = new World(new WorldSettings());
        var ids = Enumerable.Range(0, 100).Select(_ => MongoId.CreateNew().Value!).ToList();
        Assert.Equal(100, ids.Distinct().Count());
        Assert.All(ids, id => Assert.Matches("^[0-9a-f]{24}$", id));
    }

    [Fact]
    public void Compares_with_texts()
    {
        MongoId id = "ABC";
        MongoId? none = null;
        // Comparison with a text respects case.
        Assert.True(id == "ABC" && id != "abc" && id == new MongoId("ABC"));
        // An absent id equals a null text, but converting it to a string throws.
        Assert.True(none == (string?)null && none != "ABC" && id != (string?)null);
        Assert.True(id.Equals("ABC") && id.Equals(new MongoId("ABC")) && !id.Equals(3));
        Assert.Equal("-7", (MongoId)(-7));
        Assert.Equal("id", Assert.Throws<ArgumentNullException>(() => (string)none!).ParamName);
    }

    /// <summary>
    /// Of an object, the value of $oid or $id is taken and other keys are skipped. Fractions,
    /// arrays and objects without an id give null instead of failing.
    /// </summary>
    [Theory]
    [InlineData("\"abc\"", "abc")]
    [InlineData("7", "7")]
    [InlineData("{\"x\":\"y\",\"$oid\":\"abc\"}", "abc")]
    [InlineData("{\"$id\":42}", "42")]
    [InlineData("{\"x\":1}", null)]
    [InlineData("null", null)]
    [InlineData("1.5", null)]
    [InlineData("[1]", null)]
    public void Reads_all_forms(string json, string? expected)
    {
        var ids = JsonConvert.DeserializeObject<MongoId[]>($"[{json}]", new MongoIdConverter());
        Assert.Equal(expected, ids![0]?.Value);
    }

    [Fact]
    public void Writes_texts() =>
        Assert.Equal("[\"abc\",null]", JsonConvert.SerializeObject(new MongoId[] { "abc", new(null) }, new MongoIdConverter()));
}
