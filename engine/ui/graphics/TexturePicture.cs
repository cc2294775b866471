using System.Numerics;

namespace Engine;

/// <summary>Shows a whole texture or a part of it, also one that a camera draws.</summary>
public class TexturePicture : Graphic
{
    [NotCopied]
    public Texture? Texture { get; set; }

    /// <summary>The part that is shown, from 0 to 1, counted from the lower left corner.</summary>
    public Area Part { get; set; } = new(0, 0, 1, 1);

    public override Vector2? NaturalSize => Texture is null ? null : new Vector2(Texture.Width, Texture.Height);

    protected override void Paint(Brush brush)
    {
        if (Texture is null)
            return;
        if (Texture is RenderPicture film)
        {
            brush.Film(film, Tint);
            return;
        }

        var (w, h) = (brush.Size.X, brush.Size.Y);
        brush.Quad(
            Texture, [Vector2.Zero, new Vector2(w, 0), brush.Size, new Vector2(0, h)],
            [new Vector2(Part.X, Part.Top), new Vector2(Part.Right, Part.Top), new Vector2(Part.Right, Part.Y), new Vector2(Part.X, Part.Y)], Tint);
    }
}
