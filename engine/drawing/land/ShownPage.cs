using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// <summary>How a drawable stands in the land: on its own, or merged into a page while it keeps still.</summary>
internal sealed class StillState
{
    // So many frames without moving make a still thing. New ones count as still until they move.
    private const int Patience = 8;

    private int _place = -1;
    private int _look = -1;
    private int _frames = Patience;

    /// <summary>The page into which it is merged; then nobody draws it alone.</summary>
    public ShownPage? Page { get; set; }

    public bool IsStill => _frames >= Patience;

    /// <summary>Looks at it once a frame; false when it has moved or changed since.</summary>
    public bool Watch(MeshDrawable thing)
    {
        var isSame = _place == thing.Object.PlaceVersion && _look == thing.LookVersion;
        var isNew = _place < 0;
        (_place, _look) = (thing.Object.PlaceVersion, thing.LookVersion);
        if (!isSame && !isNew)
            _frames = 0;
        else if (_frames < Patience)
            _frames++;
        return isSame || isNew;
    }
}

/// <summary>One page as it is shown now, and what is to be done to it.</summary>
internal sealed class ShownPage(LandPage page)
{
    private readonly List<Geometry> _scenery = [];
    private readonly List<Bounds> _sceneryBounds = [];
    private readonly List<Geometry> _ground = [];
    private readonly List<Geometry> _water = [];
    private readonly List<Geometry> _falls = [];
    private readonly List<Geometry> _margins = [];
    private Dictionary<object, List<MergedRange>> _ranges = [];
    private Task? _findingControls;

    public LandPage Page { get; } = page;

    public Lazy<byte[]> Controls { get; private set; } = new([]);

    public Bounds Bounds { get; private set; } = page.Bounds;

    /// <summary>Worked out: it casts shadows on others.</summary>
    public bool IsBuilt { get; set; }

    /// <summary>Its ground is painted, with the shadows on it: it can be drawn.</summary>
    public bool HasGround { get; set; }

    /// <summary>Deep in the mist: nothing to see.</summary>
    public bool IsHidden { get; set; }

    /// <summary>The mist has just lifted from it: it may appear when it is ready.</summary>
    public bool MayWait { get; set; }

    /// <summary>How it will look, while another thread works that out.</summary>
    public Task<PageShape>? Building { get; set; }

    /// <summary>When it is to be worked out anew; not before things have come to rest.</summary>
    public double? DueAt { get; set; }

    /// <summary>Something on it has come, gone or moved, and it doesn't show that yet.</summary>
    public bool IsChanging => DueAt != null || Building != null;

    /// <summary>The player has looked at it.</summary>
    public bool WasSeen { get; set; }

    /// <summary>Where the ground has changed since it was lit.</summary>
    public Bounds Changed { get; set; } = Bounds.Empty;

    /// <summary>The mist has changed since it was worked out.</summary>
    public bool IsFogOld { get; set; }

    /// <summary>What casts shadows on it, by the place where it was lit.</summary>
    public Dictionary<MeshDrawable, (Matrix4x4 Place, Bounds Bounds)> Lit { get; } = [];

    public void Take(PageShape shape)
    {
        Release();
        _scenery.AddRange(shape.Scenery.Select(Upload));
        _sceneryBounds.AddRange(shape.Scenery.Select(piece => piece.Bounds));
        _ground.AddRange(shape.Ground.Select(Upload));
        _water.AddRange(shape.Water.Select(Upload));
        _falls.AddRange(shape.Falls.Select(Upload));
        _margins.AddRange(shape.Margins.Select(Upload));
        (_ranges, Bounds, Controls) = (shape.Ranges, shape.Bounds, shape.Controls);
        _findingControls = null;
    }

    /// <summary>Has another thread work out what the painter of the ground must know; true once that is done.</summary>
    public bool PrepareControls()
    {
        var controls = Controls;
        return controls.IsValueCreated || (_findingControls ??= Task.Run(() => controls.Value)).IsCompleted;
    }

    public void Hide(MeshDrawable thing)
    {
        if (!_ranges.Remove(thing, out var ranges))
            return;
        foreach (var range in ranges)
            _scenery[range.Piece].Hide(range.First, range.Count);
    }

    public void DrawScenery(CameraView view)
    {
        for (var i = 0; i < _scenery.Count; i++)
        {
            if (view.Sees(_sceneryBounds[i]) && !view.Hides(_sceneryBounds[i]))
                _scenery[i].Draw();
        }
    }

    /// <summary>It couldn't be worked out, so there is nothing to paint.</summary>
    public bool IsEmpty => _ground.Count + _water.Count == 0;

    public bool HasWater => _water.Count > 0;

    public bool HasFalls => _falls.Count > 0;

    public void DrawFalls() => Draw(_falls, false);

    public void DrawSurface() => Draw(_ground, false);

    public void DrawWater() => Draw(_water, false);

    /// <summary>Draws what may be seen in an area of the map along a slope.</summary>
    public void DrawCasters(Area area, Vector2 slope)
    {
        for (var i = 0; i < _scenery.Count; i++)
        {
            var box = _sceneryBounds[i];
            var fall = slope * MathF.Max(0, box.Max.Y);
            var least = new Vector2(box.Min.X, -box.Max.Z) + Vector2.Min(Vector2.Zero, fall);
            var most = new Vector2(box.Max.X, -box.Min.Z) + Vector2.Max(Vector2.Zero, fall);
            if (least.X < area.Right && most.X > area.X && least.Y < area.Top && most.Y > area.Y)
                _scenery[i].Draw(everything: true);
        }
    }

    public void DrawGround()
    {
        Draw(_ground, true);
        Draw(_water, true);
        Draw(_margins, true);
    }

    public void Release()
    {
        foreach (var geometry in _scenery.Concat(_ground).Concat(_water).Concat(_falls).Concat(_margins))
            geometry.Dispose();
        _scenery.Clear();
        _sceneryBounds.Clear();
        _ground.Clear();
        _water.Clear();
        _falls.Clear();
        _margins.Clear();
    }

    private static Geometry Upload(MergedPiece piece) => Geometry.Of(piece.Vertices, piece.Indices, piece.Seen);

    private static void Draw(List<Geometry> pieces, bool everything)
    {
        foreach (var piece in pieces)
            piece.Draw(everything);
    }
}
