using System.Numerics;

namespace Engine;

/// <summary>Shows a text. Marks: &lt;color=red&gt;..&lt;/color&gt;, &lt;size=20&gt;..&lt;/size&gt;, &lt;br&gt; and {wood} for a picture.</summary>
public class Label : Graphic
{
    private (TextOrder Order, TextLayout? Layout) _shown;
    private (TextOrder Order, TextLayout? Layout) _natural;

    public Label() => CatchesPointer = false;

    public virtual string Text { get; set; } = "";

    public TextStyle? Style { get; set; }

    /// <summary>Size of the letters; 0: the style's.</summary>
    public float Size { get; set; }

    public TextAlign Align { get; set; } = TextAlign.Center;

    public TextPlace Place { get; set; } = TextPlace.Middle;

    /// <summary>Breaks lines at the end of the rectangle; a word that is too long is cut.</summary>
    public bool Wraps { get; set; }

    /// <summary>Makes the letters smaller until the text fits.</summary>
    public bool Shrinks { get; set; } = true;

    /// <summary>Shows marks as they are written. For everything that players write.</summary>
    public bool IsPlain { get; set; }

    /// <summary>Colour of the letters where it isn't the style's.</summary>
    public Color? OwnColor { get; set; }

    /// <summary>Colour of the letters; the style's as long as none was set.</summary>
    [NotCopied]
    public override Color Color
    {
        get => OwnColor ?? Used.Top;
        set => OwnColor = value;
    }

    public override Vector2? NaturalSize => Layout(ref _natural, Wraps ? new Vector2(Object.Rect?.Width ?? 0, 0) : Vector2.Zero, false).Extent;

    internal TextStyle Used => Style ?? TextStyle.Plain;

    internal float UsedSize => Size > 0 ? Size : Used.Size;

    internal TextLayout Shown => Layout(ref _shown, Object.Rect?.Size ?? Vector2.Zero, Shrinks);

    /// <summary>Width of a text in one line as this label would show it.</summary>
    public float Measure(string text) =>
        TextLayout.Make(World.System<Interface>().Atlas, new TextOrder(text, Used, UsedSize, Vector2.Zero, IsPlain: IsPlain)).Extent.X;

    protected override void Paint(Brush brush)
    {
        if (Text.Length == 0)
            return;
        var color = Color;
        var style = Used;
        // Fading a text keeps the style's two colours, another colour replaces both.
        var bottom = color with { A = style.Top.A } == style.Top ? style.Bottom ?? style.Top : color;
        var (top, alpha) = (color with { A = 255 }, color.A / 255f * StateTint.A / 255f);
        bottom = bottom with { A = 255 };
        if (StateTint != Color.White)
            (top, bottom) = (top.Times(StateTint with { A = 255 }), bottom.Times(StateTint with { A = 255 }));
        brush.Text(Shown, style, Vector2.Zero, new TextTint(top, bottom, alpha));
    }

    private TextLayout Layout(ref (TextOrder Order, TextLayout? Layout) known, Vector2 room, bool shrinks)
    {
        var atlas = World.System<Interface>().Atlas;
        var order = new TextOrder(Text ?? "", Used, UsedSize, room, Wraps, shrinks, Align, Place, IsPlain, atlas.Version);
        if (known.Layout is null || order != known.Order)
            known = (order, TextLayout.Make(atlas, order));
        return known.Layout!;
    }
}
