using System.Numerics;

namespace Engine;

/// <summary>A picture of the interface: a place in the atlas, or a whole texture.</summary>
public sealed class Sprite : Asset
{
    /// <summary>A sprite that shows a whole texture, with so many pixels per canvas unit.</summary>
    public Sprite(Texture texture, string name = "", float density = 1)
    {
        Name = name;
        Place(texture, new Area(0, 0, texture.Width, texture.Height), density);
    }

    internal Sprite(string name) => Name = name;

    /// <summary>Size in canvas units, without the soft shadow around it.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How far the soft shadow reaches beyond the body.</summary>
    public float Pad { get; internal set; }

    /// <summary>Left, top, right and bottom parts that keep their size when the sprite is stretched as a frame.</summary>
    public Vector4 Border { get; internal set; }

    /// <summary>The middle of the sides is repeated, not stretched.</summary>
    public bool IsTiled { get; internal set; }

    public bool HasBorder => Border != Vector4.Zero;

    internal Texture? Texture { get; private set; }

    /// <summary>Its place in the texture in pixels, counted downwards from the upper left corner.</summary>
    internal Area Pixels { get; private set; }

    /// <summary>The file with a finer print of it, if there is one.</summary>
    internal string? CloseUp { get; set; }

    /// <summary>Pixels per canvas unit.</summary>
    internal float Density { get; private set; } = 1;

    /// <summary>Only what shows a whole texture takes it along; it comes back when the sprite is drawn again.</summary>
    public override void Release()
    {
        if (Texture is { } texture && Pixels.Size == new Vector2(texture.Width, texture.Height))
            texture.Release();
    }

    /// <summary>The colour so many pixels to the right of and above its middle. Slow for a sprite of the atlas.</summary>
    public Color GetPixel(Vector2 fromMiddle)
    {
        var pixels = (Texture as AtlasPage)?.ReadPixels() ?? Texture!;
        var x = (int)(Pixels.X + (Pixels.Size.X / 2) + fromMiddle.X);
        var y = (int)(pixels.Height - Pixels.Y - (Pixels.Size.Y / 2) + fromMiddle.Y);
        return pixels.GetPixel(Math.Clamp(x, 0, pixels.Width - 1), Math.Clamp(y, 0, pixels.Height - 1));
    }

    internal void Place(Texture texture, Area pixels, float density)
    {
        (Texture, Pixels, Density) = (texture, pixels, density);
        Size = (pixels.Size / density) - new Vector2(2 * Pad);
    }
}

internal sealed class SpriteReader : IAssetReader<Sprite>
{
    private const string MissingName = "icon_sprite_missing";

    // Files are drawn twice as large, for large screens.
    private const float FileDensity = 2;

    /// <summary>Nearly all sprites stand in the atlas; a picture file alone is one as well.</summary>
    public IReadOnlyList<string> Endings { get; } = [".png"];

    public Sprite Read(AssetFile file, World world) => new(AtlasPage.Of(file, false), file.Name, FileDensity);

    public Sprite? Find(string path, World world) => world.System<Interface>().Atlas.Find(path);

    public Sprite? StandIn(string path, World world) => world.System<Interface>().Atlas.Find(MissingName);
}
