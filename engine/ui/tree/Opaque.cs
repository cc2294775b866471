using System.Numerics;

namespace Engine;

/// <summary>Promises that nothing shines through its rectangle, so the world behind it is not drawn.</summary>
public sealed class Opaque : Component
{
    /// <summary>How much of each edge the promise leaves out, for round corners and ragged rims.</summary>
    public float Rim { get; set; }

    /// <summary>The pixels that it hides now: none while it fades or is turned.</summary>
    internal PixelBox Hides(in UiNode node)
    {
        var area = node.Rect!.Area;
        if (node.Alpha < 1 || new Vector2(node.Place.M12, node.Place.M21) != Vector2.Zero || Math.Min(area.Width, area.Height) <= 2 * Rim)
            return default;
        return UiTree.Around(area.Grown(-Rim), node.Place).Within(node.Clip);
    }
}
