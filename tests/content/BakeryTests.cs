/*
 * Runs the Bakery on small folders of text files to pin down when a result is made again, kept or
 * removed. Run returns the names of what it baked, as folder/name, and the tests compare these
 * lists. State between runs lives in the Workplace's folders, so a new Bakery there continues from
 * the last one.
 */
using System.IO;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

public class BakeryTests
{
    sealed class Baker(string folder, params Bake[] bakes) : IBaker
    {
        public string Folder => folder;
        public string Target => "resources/" + folder;
        public IEnumerable<Bake> Bakes => bakes;
    }

    /// <summary>
    /// Stands for a real bake with one that shows its input: the text "a" becomes "A" in name.out,
    /// so a result tells which source it came from.
    /// </summary>
    static Bake Upper(string name, string source) => new(name, [source], o => File.WriteAllText(o.File(name + ".out"), File.ReadAllText(o.Folders.Full(source)).ToUpperInvariant()));

    [Fact]
    public void Only_what_has_other_sources_is_baked_again()
    {
        using var place = new Workplace().With("clay/a.txt", "a").With("clay/b.txt", "b");
        var baker = new Baker("clay", Upper("a", "clay/a.txt"), Upper("b", "clay/b.txt"));
        IReadOnlyList<string> Bake(params string[] again) => new Bakery(place.Folders, [baker]).Run(again);

        Assert.Equal(["clay/a", "clay/b"], Bake());
        Assert.Empty(Bake());
        // Nothing has changed here; naming "b" alone forces it.
        Assert.Equal(["clay/b"], Bake("b"));
        place.With("clay/a.txt", "new");
        Assert.Equal(["clay/a"], Bake());
        Assert.Equal("NEW", place.Tree(baker).Text("resources/clay/a.out"));
        // A result that has vanished is baked again even though its source is the same.
        File.Delete(place.Folders.Full("clay/baked/b.out"));
        Assert.Equal(["clay/b"], Bake());
    }

    [Fact]
    public void Line_ends_of_a_checkout_do_not_count()
    {
        using var place = new Workplace().With("clay/a.txt", "a\nb");
        var baker = new Baker("clay", Upper("a", "clay/a.txt"));
        new Bakery(place.Folders, [baker]).Run([]);
        // Only the line ends differ from the first run, as they may between two checkouts, so
        // nothing may be baked.
        place.With("clay/a.txt", "a\r\nb");
        Assert.Empty(new Bakery(place.Folders, [baker]).Run([]));
    }

    [Fact]
    public void Results_that_nobody_makes_any_more_go()
    {
        using var place = new Workplace().With("clay/a.txt", "a").With("clay/b.txt", "b");
        new Bakery(place.Folders, [new Baker("clay", Upper("a", "clay/a.txt"), Upper("b", "clay/b.txt"))]).Run([]);
        var left = new Baker("clay", Upper("a", "clay/a.txt"));
        // The source b.txt is still there; its result goes because no bake makes it any longer.
        new Bakery(place.Folders, [left]).Run([]);
        Assert.False(File.Exists(place.Folders.Full("clay/baked/b.out")));
        Assert.Equal(["resources/clay/a.out"], place.Tree(left).Paths);
    }

    [Fact]
    public void Who_needs_a_result_bakes_after_it()
    {
        using var place = new Workplace().With("clay/a.txt", "a");
        var clay = new Baker("clay", Upper("a", "clay/a.txt"));
        // Its source is the other baker's result. The bakers are passed in the wrong order below,
        // so the order of the run must come from the sources.
        var paint = new Baker("paint", Upper("b", "clay/baked/a.out"));
        Assert.Equal(["clay/a", "paint/b"], new Bakery(place.Folders, [paint, clay]).Run([]));
    }

    [Fact]
    public void A_failed_bake_keeps_the_old_result()
    {
        using var place = new Workplace().With("clay/a.txt", "a");
        new Bakery(place.Folders, [new Baker("clay", Upper("a", "clay/a.txt"))]).Run([]);
        place.With("clay/a.txt", "b");
        var broken = new Baker("clay", new Bake("a", ["clay/a.txt"], o =>
        {
            // Half a file is written before the throw, so the test would notice if output reached
            // the tree before the bake was done.
            File.WriteAllText(o.File("a.out"), "half");
            throw new InvalidOperationException("out of clay");
        }));
        Assert.ThrowsAny<Exception>(() => new Bakery(place.Folders, [broken]).Run([]));
        Assert.Equal("A", place.Tree(broken).Text("resources/clay/a.out"));
        // The failed run must not count as done: the source still holds "b", so the next run has
        // to bake it.
        Assert.Equal(["clay/a"], new Bakery(place.Folders, [new Baker("clay", Upper("a", "clay/a.txt"))]).Run([]));
    }
}
