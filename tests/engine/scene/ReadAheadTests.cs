/*
 * Checks a list of assets that one start leaves for the next, so that they can be read ahead. The
 * list may hold anything, but loading must give the same results and log lines as without it.
 * `Finish` writes the new list; disposing without it changes nothing.
 */
using System.IO;

namespace Engine.Tests;

public sealed class ReadAheadTests : TestWorld
{
    [Fact]
    public void Whatever_the_last_start_has_left_each_asset_comes_as_it_would_without()
    {
        var list = PathOf("start.assets");
        Write("good.png", new Texture(3, 2).Encode());
        Write("unasked.png", new Texture(1, 1).Encode());
        Write("new.png", new Texture(5, 1).Encode());
        Write("broken.png", "no picture");
        // Besides one good entry: a double, one nobody asks for, a broken and a missing file, a
        // wrong type, an impossible path and a line cut short.
        string[] left = ["Texture\tgood.png", "Texture\tgood.png", "Texture\tunasked.png", "Texture\tbroken.png", "Texture\tgone.png", "Model\tgood.png", "Texture\t../\0", "half a li"];
        File.WriteAllLines(list, left);

        // A start that is broken off leaves the list as it was.
        new ReadAhead(World.Assets, list).Dispose();
        Assert.Equal(left, File.ReadAllLines(list));

        using (var ahead = new ReadAhead(World.Assets, list))
        {
            var good = World.Assets.Load<Texture>("good")!;
            Assert.Equal((3, "good", "good"), (good.Width, good.Path, good.Name));
            Assert.Same(good, World.Assets.Load<Texture>("good"));
            Assert.Equal(5, World.Assets.Load<Texture>("new")!.Width);
            // Bad entries stay silent as long as nobody asks for them. The broken picture is
            // reported at its own `Load`, which still returns a texture.
            Assert.Empty(Lines);
            Assert.NotNull(World.Assets.Load<Texture>("broken"));
            Assert.Contains("can't be read", Assert.Single(Lines));
            ahead.Finish();
        }
        // Asked for after `Finish`, so it is missing from the list below. That list has each asset
        // once, in the order of the first request, the broken one included.
        World.Assets.Load<Texture>("unasked");

        Assert.Equal(["Texture\tgood.png", "Texture\tnew.png", "Texture\tbroken.png"], File.ReadAllLines(list));
    }
}
