using System.Numerics;

namespace Engine;

/// <summary>Makes its rectangle as large as what is in it: the children of its layout group, its text, that of a child, its first child or its sprite.</summary>
public sealed class FitSize : Component
{
    public bool Width { get; set; }

    public bool Height { get; set; }

    /// <summary>Added around the content: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    public Vector2 Min { get; set; }

    /// <summary>Largest size; 0: any.</summary>
    public Vector2 Max { get; set; }

    internal void FitNow(UiRect rect, UiParts parts)
    {
        if (Content(parts) is not { } wanted)
            return;
        wanted = Vector2.Max(wanted + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W), Min);
        if (Max.X > 0)
            wanted.X = Math.Min(wanted.X, Max.X);
        if (Max.Y > 0)
            wanted.Y = Math.Min(wanted.Y, Max.Y);
        var size = rect.Size;
        wanted = new Vector2(Width ? wanted.X : size.X, Height ? wanted.Y : size.Y);
        if (wanted != size)
            rect.Size = wanted;
    }

    private Vector2? Content(UiParts parts)
    {
        if (parts.Layout is { Enabled: true } group)
            return group.ContentSize;
        if (Natural(parts.Graphics, true) is { } text)
            return text;
        Vector2? first = null;
        foreach (var child in Object.ChildList)
        {
            if (child is not { ActiveSelf: true, Rect: { } rect })
                continue;
            if (Natural(rect.Parts.Of(child).Graphics, true) is { } inner)
                return inner;
            first ??= rect.Size;
        }
        return first ?? Natural(parts.Graphics, false);
    }

    private static Vector2? Natural(Graphic[] graphics, bool isText)
    {
        foreach (var graphic in graphics)
        {
            if (graphic.Enabled && graphic is Label == isText && graphic.NaturalSize is { } size)
                return size;
        }
        return null;
    }
}
