using System.Numerics;

namespace Engine;

/// <summary>A component that paints into its object's rectangle.</summary>
public abstract class Graphic : Component, IHitArea
{
    /// <summary>Tints what is painted; white leaves it as it is.</summary>
    public virtual Color Color { get; set; } = Color.White;

    /// <summary>Whether the pointer hits it, or what lies behind.</summary>
    public virtual bool CatchesPointer { get; set; } = true;

    /// <summary>Colour that a control lays over it for its state.</summary>
    internal Color StateTint { get; set; } = Color.White;

    protected Color Tint => StateTint == Color.White ? Color : Color.Times(StateTint);

    [NotCopied]
    public float Alpha
    {
        get => Color.A / 255f;
        set => Color = Color.WithAlpha(value);
    }

    public bool IsHit(Vector2 point) => CatchesPointer && Object.Rect is { } rect && rect.Area.Contains(point);

    /// <summary>The size in which it looks best; what has none keeps its rectangle's.</summary>
    public virtual Vector2? NaturalSize => null;

    /// <summary>Paints it; called in every frame in which it is active.</summary>
    protected abstract void Paint(Brush brush);

    internal void PaintNow(Brush brush) => Paint(brush);
}
