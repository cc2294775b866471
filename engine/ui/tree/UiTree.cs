using System.Numerics;

namespace Engine;

/// <summary>An interface object as it is painted and hit in this frame.</summary>
internal struct UiNode
{
    public SceneObject Object;
    public UiRect? Rect;
    public UiParts? Parts;
    public Canvas Canvas;
    public int Parent;

    /// <summary>From the object's space to pixels counted downwards, as it is painted.</summary>
    public Matrix3x2 Place;

    /// <summary>The same without effects: a button that shrinks under the finger stays under it.</summary>
    public Matrix3x2 Rest;

    /// <summary>What the effects above it do, in pixels.</summary>
    public Matrix3x2 Effects;
    public bool HasEffects;
    public PixelBox Clip;

    /// <summary>What cuts off the children: a mask leaves its own frame whole.</summary>
    public PixelBox InnerClip;
    public float Alpha;
    public bool BlocksPointer;
}

/// <summary>All active objects of all canvases in the order in which they are painted.</summary>
internal sealed class UiTree(Interface owner)
{
    private readonly List<(SceneObject Object, Canvas Canvas, int Parent)> _canvases = [];
    private readonly List<(int Order, int First, int End)> _parts = [];
    private UiNode[] _nodes = new UiNode[256];

    public int Count { get; private set; }

    public Span<UiNode> Nodes => _nodes.AsSpan(0, Count);

    /// <summary>Ranges of nodes that belong to one canvas, the lowest first.</summary>
    public IReadOnlyList<(int Order, int First, int End)> Parts => _parts;

    public void Gather(IEnumerable<Canvas> roots)
    {
        Count = 0;
        _parts.Clear();
        _canvases.Clear();
        foreach (var canvas in roots)
            _canvases.Add((canvas.Object, canvas, -1));
        // Canvases within canvases join the list while it is being read.
        for (var i = 0; i < _canvases.Count; i++)
        {
            var (place, canvas, parent) = _canvases[i];
            var first = Count;
            Add(place, canvas, parent);
            _parts.Add((canvas.Order, first, Count));
        }
        Sort();
    }

    /// <summary>Works out place, clip and transparency of every node, parents first.</summary>
    public void Settle()
    {
        var (scale, middle) = (owner.Scale, owner.Pixels / 2);
        var screen = new PixelBox(0, 0, owner.Pixels.X, owner.Pixels.Y);
        foreach (ref var node in Nodes)
        {
            if (node.Parent >= 0)
                Inherit(ref node, _nodes[node.Parent]);
            else
                (node.Alpha, node.BlocksPointer, node.HasEffects) = (1, true, false);
            // Lists that drop down reach beyond the masks around them.
            if (node.Canvas.Object == node.Object)
                node.Clip = screen;
            var world = node.Object.WorldMatrix;
            node.Place = new Matrix3x2(
                world.M11 * scale, -world.M12 * scale, world.M21 * scale, -world.M22 * scale, middle.X + (world.M41 * scale), middle.Y - (world.M42 * scale));
            node.Rest = node.Place;
            if (node.Parts is { } parts)
                Apply(ref node, parts);
            if (node.HasEffects)
                node.Place *= node.Effects;
            node.InnerClip = node.Clip;
            if (node.Parts?.Mask is { Enabled: true } && node.Rect is { } rect)
                node.InnerClip = node.Clip.Within(Around(rect.Area, node.Place));
        }
    }

    /// <summary>The largest box through which nothing shines.</summary>
    public PixelBox FindOpaque()
    {
        var (largest, isSettled) = (default(PixelBox), false);
        foreach (ref var node in Nodes)
        {
            if (node.Parts?.Opaque is not { IsActiveAndEnabled: true } opaque)
                continue;
            if (!isSettled)
                Settle();
            isSettled = true;
            if (opaque.Hides(node) is var box && box.Surface > largest.Surface)
                largest = box;
        }
        return largest;
    }

    private static void Inherit(ref UiNode node, in UiNode parent)
    {
        (node.Clip, node.Alpha, node.BlocksPointer) = (parent.InnerClip, parent.Alpha, parent.BlocksPointer);
        (node.HasEffects, node.Effects) = (parent.HasEffects, parent.Effects);
    }

    private static void Apply(ref UiNode node, UiParts parts)
    {
        if (parts.Group is { Enabled: true } group)
        {
            if (group.IgnoresParents)
                (node.Alpha, node.BlocksPointer) = (1, true);
            node.Alpha *= group.Alpha;
            node.BlocksPointer &= group.BlocksPointer;
        }
        foreach (var part in parts.Effects)
        {
            if (part is Component { Enabled: false } || part.Effect is var effect && effect == PaintEffect.None)
                continue;
            node.Alpha *= effect.Alpha;
            var middle = Vector2.Transform(node.Rect!.Area.Center, node.Place);
            var shift = Vector2.TransformNormal(effect.Shift, node.Place);
            var change = Matrix3x2.CreateScale(effect.Scale, middle) * Matrix3x2.CreateTranslation(shift);
            node.Effects = node.HasEffects ? change * node.Effects : change;
            node.HasEffects = true;
        }
    }

    public static PixelBox Around(Area area, in Matrix3x2 place) => PixelBox.Nothing
        .With(Vector2.Transform(new Vector2(area.X, area.Y), place)).With(Vector2.Transform(new Vector2(area.Right, area.Y), place))
        .With(Vector2.Transform(new Vector2(area.X, area.Top), place)).With(Vector2.Transform(new Vector2(area.Right, area.Top), place));

    private void Add(SceneObject place, Canvas canvas, int parent)
    {
        if (Count == _nodes.Length)
            Array.Resize(ref _nodes, Count * 2);
        var index = Count++;
        var rect = place.Rect;
        _nodes[index] = new UiNode { Object = place, Rect = rect, Parts = rect?.Parts.Of(place), Canvas = canvas, Parent = parent };
        foreach (var child in place.ChildList)
        {
            if (!child.ActiveSelf || child.IsDestroyed)
                continue;
            if (child.Rect?.Parts.Of(child).Canvas is { Enabled: true, OverridesOrder: true } own)
                _canvases.Add((child, own, index));
            else
                Add(child, canvas, index);
        }
    }

    // Few canvases, and nearly always in order already; equal ones keep theirs.
    private void Sort()
    {
        for (var i = 1; i < _parts.Count; i++)
        {
            var part = _parts[i];
            var at = i;
            for (; at > 0 && _parts[at - 1].Order > part.Order; at--)
                _parts[at] = _parts[at - 1];
            _parts[at] = part;
        }
    }
}
