using System.Numerics;

namespace Engine;

public enum PictureMode
{
    /// <summary>A frame if the sprite has borders, else plain.</summary>
    Auto,
    Simple,
    Sliced,
    Tiled,
    Filled,
}

/// <summary>Shows a sprite.</summary>
public class Picture : Graphic
{
    public Sprite? Sprite { get; set; }

    public PictureMode Mode { get; set; }

    /// <summary>Keeps width and height of the sprite in proportion and centres it.</summary>
    public bool KeepsAspect { get; set; }

    public FillWay FillWay { get; set; }

    /// <summary>The part that is shown of a filled picture, 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => field = Math.Clamp(value, 0, 1);
    } = 1;

    /// <summary>Of a frame, how much of the middle is painted when something solid lies on the rest. Saves time in large windows.</summary>
    public float Middle { get; set; } = float.MaxValue;

    /// <summary>Size of a frame's corners, as a share of the drawn one.</summary>
    public float Corner { get; set; } = 1;

    /// <summary>Turns it clockwise, in degrees.</summary>
    public float Angle { get; set; }

    public override Vector2? NaturalSize => Sprite?.Size;

    protected override void Paint(Brush brush)
    {
        if (Sprite is null)
            return;
        var (width, height) = (brush.Size.X, brush.Size.Y);
        switch (Mode)
        {
            case PictureMode.Filled:
                var box = KeepsAspect ? Fitted(brush.Size) : new Area(0, 0, width, height);
                brush.Part(Sprite, box.X, box.Y, box.Width, box.Height, Tint, FillWay, FillAmount);
                break;
            case PictureMode.Tiled:
                brush.Tiles(Sprite, 0, 0, width, height, Tint);
                break;
            case PictureMode.Sliced or PictureMode.Auto when Sprite.HasBorder:
                brush.Frame(Sprite, 0, 0, width, height, Tint, Middle, Corner);
                break;
            default:
                PaintPlain(brush, Sprite);
                break;
        }
    }

    private void PaintPlain(Brush brush, Sprite sprite)
    {
        var box = KeepsAspect || Angle != 0 ? Fitted(brush.Size) : new Area(0, 0, brush.Size.X, brush.Size.Y);
        if (Angle != 0)
            brush.Icon(sprite, box.Center.X, box.Center.Y, Math.Max(box.Width, box.Height), Tint, Angle * Angles.ToRadians);
        else
            brush.Image(sprite, box.X, box.Y, box.Width, box.Height, Tint);
    }

    private Area Fitted(Vector2 room)
    {
        var size = Sprite!.Size;
        size *= Math.Min(room.X / size.X, room.Y / size.Y);
        return new Area((room.X - size.X) / 2, (room.Y - size.Y) / 2, size.X, size.Y);
    }
}

/// <summary>A sprite with its aspect kept, which the pointer goes through: what stands on buttons and cards.</summary>
public class Icon : Picture
{
    public Icon()
    {
        KeepsAspect = true;
        CatchesPointer = false;
    }
}
