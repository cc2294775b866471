/*
 * Checks that a Texture keeps its points through encoding, late reading and writing, and that it
 * mixes colours between them. Pictures are made in code, encoded and read back, either directly or
 * as assets of a test world, so the expected points are known exactly. Rectangles are given as x,
 * y, width and height.
 */
namespace Engine.Tests;

public class TextureTests
{
    [Fact]
    public void Points_survive_the_way_through_a_file()
    {
        var texture = new Texture(3, 2);
        texture.SetPixel(0, 0, new Color(255, 0, 0));
        // The faint alpha of 4 matters: a way through the file that multiplied colours by alpha
        // would lose the 1, 2, 3.
        texture.SetPixels(1, 1, 2, 1, [new Color(1, 2, 3, 4), Color.White]);
        var read = Texture.FromFile(texture.Encode());
        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(texture.GetPixels(), read.GetPixels());
        Assert.Equal([new Color(1, 2, 3, 4), Color.White], read.GetPixels(1, 1, 2, 1));
        Assert.False(read.Load([1, 2, 3]));
    }

    [Fact]
    public void A_picture_of_the_content_is_read_when_its_points_are_asked_for_and_keeps_what_is_written()
    {
        using var test = new TestWorld();
        var made = new Texture(3, 2);
        made.SetPixel(0, 0, new Color(255, 0, 0));
        test.Write("Pictures/a.png", made.Encode());
        var texture = test.World.Assets.Load<Texture>("Pictures/a")!;
        Assert.Equal((3, 2), (texture.Width, texture.Height));
        texture.Unpack();
        Assert.Equal(made.GetPixels(), texture.GetPixels());
        texture.SetPixel(2, 1, Color.White);
        // The white point exists only in memory and not in the file, so Release must not throw it
        // away.
        texture.Release();
        Assert.Equal((new Color(255, 0, 0), Color.White), (texture.GetPixel(0, 0), texture.GetPixel(2, 1)));

        // A head alone passes for a picture until it is drawn; nothing may fall over then.
        test.Write("Pictures/torn.png", made.Encode()[..30]);
        Assert.Equal(new Color[6], test.World.Assets.Load<Texture>("Pictures/torn")!.GetPixels());
        Assert.Contains(test.Lines, line => line.Contains("torn.png is a broken picture"));
        test.Write("Pictures/text.png", "no picture"u8.ToArray());
        Assert.Equal(8, test.World.Assets.Load<Texture>("Pictures/text")!.Width);
    }

    [Fact]
    public void Between_points_colours_are_mixed()
    {
        var texture = new Texture(2, 2);
        texture.SetPixels(0, 0, 2, 2, [Color.Black, Color.White, Color.Black, Color.White]);
        // Points have their centres at 0.25 and 0.75. At 0.5 black and white count half each,
        // 127.5, rounded to 128. At 1 the edge colour holds; wrapping around would mix in black.
        Assert.Equal(Color.Black, texture.Sample(0.25f, 0.5f));
        Assert.Equal(new Color(128, 128, 128), texture.Sample(0.5f, 0.5f));
        Assert.Equal(Color.White, texture.Sample(1, 1));
    }
}
