using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>
/// Finds the place of a panel whose tail points at something in the park: above it, beside or below it where there is no room, and never behind the display.
/// The panel hangs on its tail: its pivot goes there, so that it still points at the same spot when its contents and its size change.
/// All lengths are in units of the interface.
/// </summary>
/// <param name="panel">A child named "tail" hangs at one of its edges.</param>
/// <param name="border">How far it keeps away from the sides and the top.</param>
/// <param name="reach">Rather than further up it lies beside its subject.</param>
/// <param name="mayCoverSubject">It stays above, and rather hides the upper part of its subject than what stands around.</param>
public sealed class PanelRoom(SceneObject panel, Vector2 border, float reach = PanelRoom.FarGap, bool mayCoverSubject = false)
{
    /// <summary>How far above or below its subject a panel may lie.</summary>
    public const float FarGap = 130;

    /// <summary>So much of its subject, from below, no panel hides.</summary>
    public const float FreePart = 0.33f;

    private const float Corner = 24;
    private const float LongestGapBeside = 16;
    private const float TailLength = 11;
    private const float Rim = 4;

    // A panel that has found another place comes back above its subject only when there is room to spare.
    private const float Spare = 24;

    private Side _side;

    private enum Side
    {
        Above,
        Right,
        Left,
        Below,
    }

    /// <summary>How large it is once it has opened.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Where there is no room above, it looks for some on the left before the right.</summary>
    public bool IsLeftFirst { get; set; }

    /// <param name="tip">Where it stands if there is room.</param>
    /// <param name="seen">Where that is seen what it is about.</param>
    /// <param name="screen">Size of the canvas.</param>
    /// <param name="covered">What it keeps clear of.</param>
    /// <param name="isNear">Only within its reach; else it may go further, and lies anywhere and only shows the way if there is no room.</param>
    /// <returns>Its place; none if there is no room.</returns>
    public Vector2? Find(Vector2 tip, Area seen, Vector2 screen, IReadOnlyList<Area> covered, bool isNear = false)
    {
        var size = panel.Rect!.Size * Scale;
        var (leftAndBelow, rightAndAbove) = FindOverhang();
        var low = Vector2.Max(border with { Y = border.X }, leftAndBelow + new Vector2(Rim));
        var high = screen - size - Vector2.Max(border, rightAndAbove + new Vector2(Rim));
        var corner = MathF.Min(Corner, size.X / 2);
        var over = tip - new Vector2(size.X / 2, 0);
        var free = seen.Cut(new Area(0, 0, screen.X, screen.Y - border.Y));
        var furthest = isNear ? reach : FarGap;
        var (first, second) = IsLeftFirst ? (Side.Left, Side.Right) : (Side.Right, Side.Left);

        if (mayCoverSubject)
            return TryAbove(0, furthest);
        if (_side is Side.Right or Side.Left && TryAbove(Spare, reach) is null && TryBeside(_side) is { } beside)
            return beside;
        if (_side == Side.Below && TryAbove(Spare, furthest) is null && TryBelow(true) is { } below)
            return below;
        return TryAbove(0, reach) ?? TryBeside(first) ?? TryBeside(second) ?? TryAbove(0, furthest) ?? TryBelow(true) ?? (isNear ? null : TryBelow(false));

        // It gives way as far as its tail still points at the subject.
        Vector2? TryAbove(float spare, float gap)
        {
            var (from, to) = (new Vector2(tip.X - size.X + corner, mayCoverSubject ? MathF.Min(seen.Y + (seen.Height * FreePart), tip.Y) : tip.Y), new Vector2(tip.X - corner, tip.Y + gap));
            if (Try(over, from, to, spare) is not { } place)
                return null;
            var root = new Vector2((tip.X - place.X) / size.X, 0);
            if (spare == 0)
                Point(Side.Above, root, new Vector2(0, -TailLength), 0);
            return place + (root * size);
        }

        Vector2? TryBeside(Side side)
        {
            var way = side == Side.Right ? 1 : -1;
            // Of what stands at the very top it points at the lower part.
            var middle = MathF.Min(free.Center.Y, screen.Y - border.Y - corner);
            var (x, half) = (way > 0 ? seen.Right + TailLength : seen.X - TailLength - size.X, size.Y / 2);
            var far = x + (way * LongestGapBeside);
            var (from, to) = (new Vector2(MathF.Min(x, far), middle - size.Y + corner), new Vector2(MathF.Max(x, far), middle - corner));
            if (free.IsEmpty || Try(new Vector2(x, middle - half), from, to) is not { } place)
                return null;
            var root = new Vector2(way > 0 ? 0 : 1, (middle - place.Y) / size.Y);
            Point(side, root, new Vector2(-way * TailLength, 0), -90 * way);
            return place + (root * size);
        }

        Vector2? TryBelow(bool isClose)
        {
            var under = new Vector2(over.X, seen.Y - TailLength - size.Y);
            var from = isClose ? new Vector2(tip.X - size.X + corner, under.Y - furthest) : Vector2.Zero;
            if (seen.IsEmpty || Try(under, from, under with { X = isClose ? tip.X - corner : screen.X }) is not { } place)
                return null;
            var root = new Vector2(Math.Clamp(tip.X - place.X, corner, size.X - corner) / size.X, 1);
            Point(Side.Below, root, new Vector2(0, TailLength), 180);
            return place + (root * size);
        }

        Vector2? Try(Vector2 wanted, Vector2 from, Vector2 to, float spare = 0)
        {
            var (before, after) = (leftAndBelow + new Vector2(spare), rightAndAbove + new Vector2(spare));
            var all = size + before + after;
            var (first, last) = (Vector2.Max(low + new Vector2(spare), from), Vector2.Min(high - new Vector2(spare), to));
            return HudRoom.Find(new Area(wanted.X - before.X, wanted.Y - before.Y, all.X, all.Y), first - before, last - before, covered) + before;
        }
    }

    /// <summary>A panel that opens looks for its best place, wherever it lay the last time.</summary>
    public void Forget() => Point(Side.Above, new Vector2(0.5f, 0), new Vector2(0, -TailLength), 0);

    /// <summary>What it covers at a place, with its buttons and its name.</summary>
    public Area CoverAt(Vector2 place)
    {
        var size = panel.Rect!.Size * Scale;
        var (leftAndBelow, rightAndAbove) = FindOverhang();
        var (low, all) = (place - (size * panel.Rect.Pivot) - leftAndBelow, size + leftAndBelow + rightAndAbove);
        return new Area(low.X, low.Y, all.X, all.Y);
    }

    /// <summary>Where something of the park is seen, from the lower left corner of the canvas.</summary>
    public static Area FindArea(SceneObject? subject, Vector2 screen)
    {
        var bounds = subject?.AllBelow<Drawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)) ?? Bounds.Empty;
        if (bounds.IsEmpty || ParkInputComponent.Instance?.MainCamera is not { } camera)
            return default;
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < 8; i++)
        {
            var corner = camera.WorldToViewport(bounds.Corner(i));
            var place = new Vector2(corner.X, corner.Y) * screen;
            (low, high) = (Vector2.Min(low, place), Vector2.Max(high, place));
        }
        return new Area(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>How far its buttons and its name stand out: to the left and below, to the right and above.</summary>
    private (Vector2 LeftAndBelow, Vector2 RightAndAbove) FindOverhang()
    {
        var (own, shown) = (panel.Rect!.WorldArea, Scale / panel.LocalScale.X);
        var (low, high) = (Vector2.Zero, Vector2.Zero);
        foreach (var part in panel.Children)
        {
            if (!part.ActiveSelf || part.Name == "tail" || part.Rect is not { } rect)
                continue;
            var area = rect.WorldArea;
            low = Vector2.Max(low, new Vector2(own.X - area.X, own.Y - area.Y) * shown);
            high = Vector2.Max(high, new Vector2(area.Right - own.Right, area.Top - own.Top) * shown);
        }
        return (low, high);
    }

    /// <param name="side">Where the panel lies.</param>
    /// <param name="root">Where the tail begins, as a share of the panel.</param>
    /// <param name="outwards">From there to its middle.</param>
    /// <param name="turn">In degrees.</param>
    private void Point(Side side, Vector2 root, Vector2 outwards, float turn)
    {
        _side = side;
        panel.Rect!.Pivot = root;
        if (panel.Find("tail") is not { Rect: { } rect } tail || (rect.AnchorMin == root && rect.AnchoredPosition == outwards))
            return;
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (root, root, outwards);
        tail.LocalRotation = Angles.FromEuler(0, 0, turn);
    }
}
