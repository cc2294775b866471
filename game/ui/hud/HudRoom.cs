using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>Knows what the fixed display covers, and finds room beside it for what floats over the park.</summary>
public sealed class HudRoom : Component
{
    private const float LookSeconds = 0.2f;
    private const float Gap = 3;

    [ThreadStatic]
    private static HudRoom? _instance;

    private readonly List<Area> _covered = [];
    private double _nextLook;

    /// <summary>What is covered now, from the lower left corner of the canvas.</summary>
    public static IReadOnlyList<Area> Covered
    {
        get
        {
            _instance.Alive()?.Look();
            return _instance.Alive()?._covered ?? [];
        }
    }

    /// <summary>The place nearest to the wanted one at which nothing covers a rectangle; none if there is no room.</summary>
    /// <param name="wanted">Where it would lie if it could.</param>
    /// <param name="low">Its lower left corner goes no further down or to the left.</param>
    /// <param name="high">Nor further up or to the right.</param>
    /// <param name="covered">What it keeps clear of.</param>
    public static Vector2? Find(Area wanted, Vector2 low, Vector2 high, IReadOnlyList<Area> covered)
    {
        if (low.X > high.X || low.Y > high.Y)
            return null;
        var start = Vector2.Clamp(new Vector2(wanted.X, wanted.Y), low, high);
        if (IsFreeAt(start))
            return start;
        // It goes no further than it has to, so it ends beside something.
        var reach = new Area(low.X, low.Y, high.X - low.X + wanted.Width, high.Y - low.Y + wanted.Height);
        var near = covered.Where(area => !area.Cut(reach).IsEmpty).ToArray();
        var columns = near.SelectMany(area => new[] { area.X - wanted.Width, area.Right }).Where(x => x >= low.X && x <= high.X).Append(start.X).ToArray();
        var rows = near.SelectMany(area => new[] { area.Y - wanted.Height, area.Top }).Where(y => y >= low.Y && y <= high.Y).Append(start.Y).ToArray();
        var (best, least) = ((Vector2?)null, float.MaxValue);
        foreach (var x in columns)
        {
            foreach (var y in rows)
            {
                var corner = new Vector2(x, y);
                var way = Vector2.DistanceSquared(corner, start);
                if (way < least && IsFreeAt(corner))
                    (best, least) = (corner, way);
            }
        }
        return best;

        bool IsFreeAt(Vector2 corner) => IsFree(wanted with { X = corner.X, Y = corner.Y }, covered);
    }

    /// <summary>Whether nothing covers any of it.</summary>
    public static bool IsFree(Area wanted, IReadOnlyList<Area> covered)
    {
        foreach (var area in covered)
        {
            if (wanted.X < area.Right && wanted.Right > area.X && wanted.Y < area.Top && wanted.Top > area.Y)
                return false;
        }
        return true;
    }

    protected override void Awake() => _instance = this;

    // Widgets come, go and unfold, but not in every frame.
    private void Look()
    {
        if (World.Time.RealNow < _nextLook)
            return;
        _nextLook = World.Time.RealNow + LookSeconds;
        _covered.Clear();
        var middle = Object.Rect!.Size / 2;
        foreach (var graphic in Object.AllBelow<Graphic>())
        {
            // A picture without a sprite shows nothing, but takes taps that were meant for what lies below.
            if (graphic is not (Picture or Shape or Label { Text.Length: > 0 }) || graphic is Picture { Sprite: null, CatchesPointer: false } || graphic.Alpha == 0)
                continue;
            var area = graphic.Object.Rect!.WorldArea;
            if (graphic is Label { NaturalSize: { } letters })
                area = area.Cut(new Area(area.Center.X - (letters.X / 2), area.Center.Y - (letters.Y / 2), letters.X, letters.Y));
            if (graphic.Object.GetAbove<Mask>() is { } mask)
                area = area.Cut(mask.WorldArea);
            area = area with { X = area.X + middle.X, Y = area.Y + middle.Y };
            // While a spell is chosen its light lies along the edges, and hides nothing.
            if (!graphic.CatchesPointer && area.Width >= middle.X * 2)
                continue;
            if (!area.IsEmpty && !_covered.Exists(other => other.Contains(new Vector2(area.X, area.Y)) && area.Right <= other.Right && area.Top <= other.Top))
                _covered.Add(area.Grown(Gap));
        }
    }
}
