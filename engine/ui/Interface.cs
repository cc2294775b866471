using System.Numerics;

namespace Engine;

/// <summary>
/// The canvases of a world: their size, layout, drawing and what lies under a point of the screen.
/// The canvas is laid out 720 units high; on narrow screens it grows in height instead of losing width.
/// </summary>
public sealed class Interface : WorldSystem
{
    public const float Height = 720;

    private const float NarrowestWidth = 1152;
    private const int MostRounds = 4;

    private readonly List<Canvas> _canvases = [];
    private readonly Comparer<List<int>> _byPlace = Comparer<List<int>>.Create((a, b) =>
        a.Zip(b, (x, y) => x.CompareTo(y)).FirstOrDefault(order => order != 0, a.Count.CompareTo(b.Count)));
    private readonly UiTree _tree;
    private readonly InterfacePainter _painter;
    private List<Action> _afterLayout = [];
    private Screen _screen = null!;
    private Canvas[] _roots = [];
    private int _treeVersion = -1;

    public Interface()
    {
        _tree = new UiTree(this);
        _painter = new InterfacePainter(this);
    }

    // After the cameras, since the interface lies on top of what they see.
    public override int Order => 100;

    public Atlas Atlas => field ??= new Atlas(World);

    /// <summary>Width and height of a canvas in units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; private set; }

    internal Vector2 Pixels { get; private set; }

    public override void Begin()
    {
        _screen = World.System<Screen>();
        Measure();
        // Whoever has an interface wants it to be touched as well.
        World.System<Pointers>();
    }

    /// <summary>A point of the screen in pixels from its lower left, as a place in the canvases' world: the middle of the screen is its origin.</summary>
    public Vector2 FromScreen(Vector2 pixel) => (pixel - (Pixels / 2)) / Scale;

    public Vector2 ToScreen(Vector2 place) => (place * Scale) + (Pixels / 2);

    /// <summary>Calls back once, after the next layout.</summary>
    public void AfterLayout(Action call) => _afterLayout.Add(call);

    /// <summary>Does the layout now, for instance to read sizes of what has just been built.</summary>
    public void LayoutNow(SceneObject? below = null)
    {
        Measure();
        Gather();
        Layout(below);
    }

    public override void Arrange()
    {
        LayoutNow();
        Tell();
        if (_screen.IsDrawn)
            _screen.Hidden = _tree.FindOpaque();
    }

    public override void Paint()
    {
        Gather();
        _tree.Settle();
        if (_screen.IsDrawn)
            _painter.Paint(_tree);
    }

    public override void Dispose()
    {
        _painter.Dispose();
        base.Dispose();
    }

    /// <summary>What the pointer would hit of the interface at a point of the screen, the topmost first.</summary>
    public List<PointerHit> HitsAt(Vector2 pixel)
    {
        var hits = new List<PointerHit>();
        Gather();
        _tree.Settle();
        var point = pixel with { Y = Pixels.Y - pixel.Y };
        var nodes = _tree.Nodes;
        for (var part = _tree.Parts.Count - 1; part >= 0; part--)
        {
            var (_, first, end) = _tree.Parts[part];
            for (var i = end - 1; i >= first; i--)
            {
                if (IsHit(nodes[i], point))
                    hits.Add(new PointerHit(nodes[i].Object, new Vector3(FromScreen(pixel), 0), 0));
            }
        }
        return hits;
    }

    internal void Add(Canvas canvas)
    {
        _canvases.Add(canvas);
        _treeVersion = -1;
    }

    internal void Remove(Canvas canvas)
    {
        _canvases.Remove(canvas);
        _treeVersion = -1;
    }

    // Canvases of the same order lie as they stand in the scene, however often they are switched off and on.
    private void Gather()
    {
        if (_treeVersion != World.TreeVersion)
        {
            _treeVersion = World.TreeVersion;
            _roots = [.. _canvases.Where(canvas => canvas.IsRoot).OrderBy(canvas => PathOf(canvas.Object), _byPlace)];
        }
        _tree.Gather(_roots);
    }

    private static List<int> PathOf(SceneObject place)
    {
        var path = new List<int>();
        for (var above = place; above != null; above = above.Parent)
            path.Insert(0, above.SiblingIndex);
        return path;
    }

    private static bool IsHit(in UiNode node, Vector2 point)
    {
        if (!node.BlocksPointer || node.Parts is not { HitAreas.Length: > 0 } parts || !node.Clip.Holds(point) || !Matrix3x2.Invert(node.Rest, out var back))
            return false;
        var local = Vector2.Transform(point, back);
        foreach (var area in parts.HitAreas)
        {
            if (area is not Component { IsActiveAndEnabled: false } && area.IsHit(local))
                return true;
        }
        return false;
    }

    private void Measure()
    {
        var pixels = new Vector2(_screen.Width, _screen.Height);
        if (pixels == Pixels)
            return;
        Pixels = pixels;
        Scale = Math.Min(pixels.Y / Height, pixels.X / NarrowestWidth);
        Size = pixels / Scale;
        foreach (var canvas in _canvases)
            canvas.Fit();
    }

    // Children before their parents; what a round moved may change what others need, so the next one looks again.
    private void Layout(SceneObject? below)
    {
        for (var round = 0; round < MostRounds; round++)
        {
            var before = World.PlaceVersion;
            for (var i = _tree.Count - 1; i >= 0; i--)
            {
                var node = _tree.Nodes[i];
                if (node.Parts is not { } parts || (parts.Fit is null && parts.Layout is null) || (below != null && !node.Object.IsWithin(below)))
                    continue;
                if (parts.Fit is { Enabled: true } fit)
                    fit.FitNow(node.Rect!, parts);
                if (parts.Layout is { Enabled: true } group)
                    group.PlaceNow();
            }
            if (World.PlaceVersion == before)
                return;
        }
    }

    private void Tell()
    {
        for (var i = 0; i < _tree.Count; i++)
        {
            var node = _tree.Nodes[i];
            if (node.Parts is not { RectListeners.Length: > 0 } parts || node.Rect!.Size is var size && size == node.Rect.ToldSize)
                continue;
            node.Rect.ToldSize = size;
            foreach (var listener in parts.RectListeners)
                listener.TellRectChanged();
        }
        if (_afterLayout.Count == 0)
            return;
        var calls = _afterLayout;
        _afterLayout = [];
        foreach (var call in calls)
        {
            try
            {
                call();
            }
            catch (Exception fault)
            {
                World.Log.Exception(fault);
            }
        }
    }
}
