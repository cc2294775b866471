namespace Engine;

public enum ShapeForm
{
    /// <summary>A box with round corners.</summary>
    Box,

    /// <summary>Only the rim of one.</summary>
    Rim,

    /// <summary>An arc that grows clockwise from the top with the amount.</summary>
    Ring,

    /// <summary>Beams of light that turn slowly.</summary>
    Rays,

    /// <summary>A tip that points down, or up with a negative thickness.</summary>
    Wedge,
}

/// <summary>A simple shape in any colour, sharp at any size.</summary>
public class Shape : Graphic
{
    public ShapeForm Form { get; set; }

    /// <summary>Colour at the lower end; none: the same as at the top.</summary>
    public Color? Bottom { get; set; }

    public float Radius { get; set; } = 12;

    public float Thick { get; set; } = 3;

    public float Amount { get; set; } = 1;

    public int Count { get; set; } = 12;

    /// <summary>Turns a second of real time.</summary>
    public float Speed { get; set; }

    protected override void Paint(Brush brush)
    {
        var (w, h) = (brush.Size.X, brush.Size.Y);
        switch (Form)
        {
            case ShapeForm.Box when Radius <= 0:
                brush.Solid(0, 0, w, h, Tint, Bottom);
                break;
            case ShapeForm.Box:
                brush.Round(0, 0, w, h, Radius, Tint, Bottom);
                break;
            case ShapeForm.Rim:
                brush.Rim(0, 0, w, h, Radius, Thick, Tint);
                break;
            case ShapeForm.Ring:
                brush.Ring(w / 2, h / 2, (Math.Min(w, h) - Thick) / 2, Thick, 0, Amount, Tint);
                break;
            case ShapeForm.Rays:
                brush.Rays(w / 2, h / 2, Math.Min(w, h) / 2, Count, Tint, (float)(World.Time.RealNow * Speed % 1));
                break;
            case ShapeForm.Wedge:
                brush.Wedge(w / 2, Thick < 0 ? h : 0, w / 2, Thick < 0 ? -h : h, Tint);
                break;
        }
    }
}
