/*
 * Draws the interface in two steps: Describe lets the graphics of each visible node write quads
 * into layers, then Paint draws these layers in order, later ones on top. Layers live on between
 * frames and are taken by position, so one may serve other canvases, or change between still and
 * moving, from one frame to the next. Moving layers upload their quads at each draw, still ones go
 * through a CachedLayer.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Turns the tree of the interface into quads and paints them: what stands still in a cached layer, what moves by itself.</summary>
internal sealed class InterfacePainter(Interface owner) : IDisposable
{
    // Soft shadows and long texts reach beyond their rectangle.
    private const float Overhang = 64;

    private readonly List<Layer> _layers = [];

    public void Paint(UiTree tree)
    {
        // Without a window the graphics are still described, but nothing is drawn and the atlas is
        // not fitted.
        var hasWindow = Raylib.IsWindowReady();
        if (hasWindow)
            owner.Atlas.Fit(owner.Scale);
        var used = Describe(tree);
        if (!hasWindow)
            return;
        for (var i = 0; i < _layers.Count; i++)
        {
            // A layer not used in this frame still holds quads of an earlier one, which would show
            // again if they stayed.
            if (i >= used)
                _layers[i].Quads.Clear();
            _layers[i].Draw(owner.Pixels);
        }
    }

    public void Dispose()
    {
        if (!Raylib.IsWindowReady())
            return;
        foreach (var layer in _layers)
            layer.Dispose();
        QuadPainter.DisposeShared();
    }

    private int Describe(UiTree tree)
    {
        var used = 0;
        var nodes = tree.Nodes;
        foreach (var (_, first, end) in tree.Parts)
        {
            // Reads the first node, so a part must not be empty. Canvases that are still, still,
            // moving, still give three layers: the last cannot join the first two without slipping
            // below the moving one.
            var isMoving = nodes[first].Canvas.IsMoving;
            // Neighbours of one kind share a layer; the order of the canvases stays.
            if (used == 0 || _layers[used - 1].IsMoving != isMoving)
            {
                if (used == _layers.Count)
                    _layers.Add(new Layer(owner.Atlas));
                _layers[used].Quads.Clear();
                _layers[used++].IsMoving = isMoving;
            }
            var brush = _layers[used - 1].Brush;
            for (var i = first; i < end; i++)
            {
                if (nodes[i].Parts is { Graphics.Length: > 0 } parts && nodes[i].Alpha > 0.002f)
                    Paint(nodes[i], parts, brush);
            }
        }
        return used;
    }

    private void Paint(in UiNode node, UiParts parts, Brush brush)
    {
        var area = node.Rect!.Area;
        // The test uses the grown area, so a node just outside its clip still paints a shadow that
        // reaches in.
        if (node.Clip.IsEmpty || !UiTree.Around(area.Grown(Overhang), node.Place).Touches(node.Clip))
            return;
        // The brush gets a space that starts at the upper left corner with y downwards. For 100 by
        // 40 units around a central pivot, (0, 0) becomes (-50, 20) and (100, 40) becomes (50,
        // -20), before the node's place is applied.
        brush.Begin(new Matrix3x2(1, 0, 0, -1, area.X, area.Top) * node.Place, area.Size, node.Clip, node.Alpha, owner.Scale);
        foreach (var graphic in parts.Graphics)
        {
            if (!graphic.Enabled)
                continue;
            // A graphic that throws is logged, and the others of the node still get their turn.
            try
            {
                graphic.PaintNow(brush);
            }
            catch (Exception fault)
            {
                owner.World.Log.Exception(fault);
            }
        }
    }

    private sealed class Layer : IDisposable
    {
        private QuadPainter? _painter;

        /// <summary>
        /// Quads is set by its initializer before this body runs. The brush is handed that very
        /// list, so it is cleared for each frame and not replaced.
        /// </summary>
        public Layer(Atlas atlas) => Brush = new Brush(Quads, atlas);

        public QuadList Quads { get; } = new();

        public Brush Brush { get; }

        public bool IsMoving { get; set; }

        public CachedLayer? Kept { get; private set; }

        public void Draw(Vector2 size)
        {
            if (IsMoving)
            {
                if (Quads.Count == 0)
                    return;
                _painter ??= new QuadPainter();
                _painter.Upload(Quads);
                _painter.Draw(Quads, size);
                return;
            }
            Kept ??= new CachedLayer();
            Kept.Draw(Quads, size);
        }

        public void Dispose()
        {
            // Both can exist, since a layer that changed its kind keeps the painter of the other.
            _painter?.Dispose();
            Kept?.Dispose();
        }
    }
}
