using System.Numerics;

namespace Engine;

public enum LayoutAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Middle,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>
/// Places the active children of its object in every frame, before drawing. Their scale doesn't count: a child that grows for a moment moves no other.
/// </summary>
public abstract class LayoutGroup : Component
{
    private readonly List<UiRect> _items = [];

    /// <summary>Left, top, right and bottom margin.</summary>
    public Vector4 Padding { get; set; }

    public LayoutAlign Align { get; set; }

    /// <summary>What the children need, with the margins.</summary>
    public Vector2 ContentSize
    {
        get
        {
            Gather();
            return Measure() + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        }
    }

    /// <summary>The children that take part, in their order.</summary>
    protected IReadOnlyList<UiRect> Items => _items;

    /// <summary>Width and height inside the margins.</summary>
    protected Vector2 Room => (Object.Rect?.Size ?? Vector2.Zero) - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);

    /// <summary>Share of the free room that lies left of and above the children.</summary>
    protected Vector2 AlignShare => new((int)Align % 3 / 2f, (int)Align / 3 / 2f);

    /// <summary>Places the children now.</summary>
    public void LayoutNow() => World.System<Interface>().LayoutNow(Object);

    internal void PlaceNow()
    {
        Gather();
        if (_items.Count > 0)
            Place();
    }

    /// <summary>Width and height that the children need without the margins.</summary>
    protected abstract Vector2 Measure();

    protected abstract void Place();

    /// <summary>Puts a child's upper left corner so far from that of the room inside the margins.</summary>
    protected void Put(UiRect item, float left, float top) => item.PutCorner(Padding.X + left, Padding.Y + top);

    private void Gather()
    {
        _items.Clear();
        foreach (var child in Object.ChildList)
        {
            if (child is { ActiveSelf: true, IsDestroyed: false, Rect: { } rect } && rect.Parts.Of(child).Item is not { Enabled: true, Ignored: true })
                _items.Add(rect);
        }
    }
}

/// <summary>What a child wants from the group around it.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>It stays where it is and takes no room.</summary>
    public bool Ignored { get; set; }

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    public float Grow { get; set; }
}
