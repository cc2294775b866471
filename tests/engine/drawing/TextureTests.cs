namespace Engine.Tests;

public class TextureTests
{
    [Fact]
    public void Points_survive_the_way_through_a_file()
    {
        var texture = new Texture(3, 2);
        texture.SetPixel(0, 0, new Color(255, 0, 0));
        texture.SetPixels(1, 1, 2, 1, [new Color(1, 2, 3, 4), Color.White]);
        var read = Texture.FromFile(texture.Encode());
        Assert.Equal((3, 2), (read.Width, read.Height));
        Assert.Equal(texture.GetPixels(), read.GetPixels());
        Assert.Equal([new Color(1, 2, 3, 4), Color.White], read.GetPixels(1, 1, 2, 1));
        Assert.False(read.Load([1, 2, 3]));
    }

    [Fact]
    public void Between_points_colours_are_mixed()
    {
        var texture = new Texture(2, 2);
        texture.SetPixels(0, 0, 2, 2, [Color.Black, Color.White, Color.Black, Color.White]);
        Assert.Equal(Color.Black, texture.Sample(0.25f, 0.5f));
        Assert.Equal(new Color(128, 128, 128), texture.Sample(0.5f, 0.5f));
        Assert.Equal(Color.White, texture.Sample(1, 1));
    }
}
