/*
 * Checks small helpers for digests, property copying, mixed orders and version numbers. The world
 * lives as long as the test and holds the Device whose version is read.
 */
using Engine;

namespace Tuppets.App.Tests;

public sealed class HelperTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The two MD5 helpers agree on "hut" but not on "hütte", so their digests are not
    /// interchangeable. Random strings are hexadecimal and end at 64 characters, even if 99 are
    /// asked for.
    /// </summary>
    [Fact]
    public void Digests_differ_beyond_ascii()
    {
        Assert.Equal(CryptoHelper.CreateMD5("hut"), EncodingUtils.GetMd5Sum("hut"));
        Assert.NotEqual(CryptoHelper.CreateMD5("hütte"), EncodingUtils.GetMd5Sum("hütte"));
        Assert.Matches("^[0-9a-f]{8}$", CryptoHelper.GetRandomString(8));
        Assert.Equal(64, CryptoHelper.GetRandomString(99).Length);
    }

    /// <summary>
    /// Name is copied although the source cannot set it, because the target can. Colour stays empty
    /// because the target's setter is private. A null target gives an ArgumentException.
    /// </summary>
    [Fact]
    public void Properties_are_copied_where_others_may_set_them()
    {
        var source = new Hut("a") { Size = 3, Colour = "red" };
        var target = new Tent();
        Reflection.CopyProperties(source, target);
        Assert.Equal((3, "a", "", 0L), (target.Size, target.Name, target.Colour, target.Age));
        var error = Assert.Throws<ArgumentException>(() => Reflection.CopyProperties(source, null!));
        Assert.Equal("Source or/and Destination Objects are null", error.Message);
    }

    [Fact]
    public void Mixed_orders_hold_every_number_once()
    {
        // Sorting the mapped indexes must give 0 to length - 1 again, which fails if an index is
        // missing or doubled. The form with a random sequence is compared for lengths above 4, the
        // table form for all five.
        foreach (var length in new[] { 3, 4, 5, 12, 97 })
        {
            var mixed = new MathUtilities.Permutation(length, new MathUtilities.RandomSequence(length));
            if (length > 4)
                Assert.Equal(Enumerable.Range(0, length), Enumerable.Range(0, length).Select(mixed.GetPermutatedIndex).Order());
            var table = new MathUtilities.Permutation(length, false);
            Assert.Equal(Enumerable.Range(0, length), Enumerable.Range(0, length).Select(table.GetPermutatedIndexAlt).Order());
        }
        Assert.Equal(6, MathUtilities.GetGreatestCommonFactor(12, 18));
        Assert.Equal(100, Enumerable.Range(0, 100).Select(_ => (int)new Uid()).Distinct().Count());
    }

    [Fact]
    public void Versions_have_three_parts()
    {
        _world.System<Device>().AppVersion = "2.7.113";
        Assert.Equal((2, 7, 113, "2.7"),
            (GameVersionUtilities.GetMajorRelease(), GameVersionUtilities.GetMinorRelease(), GameVersionUtilities.GetCurrentBuildNumber(), GameVersionUtilities.GetGameRelease()));
    }

    public sealed class Hut(string name)
    {
        public string Name { get; } = name;

        public int Size { get; set; }

        public string Colour { get; set; } = "";

        public int Age { get; set; }
    }

    public sealed class Tent
    {
        public string Name { get; set; } = "none";

        public int Size { get; set; }

        public string Colour { get; private set; } = "";

        public long Age { get; set; }
    }
}
