using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>
/// Finds the place of a panel whose tail points at something in the park: above it, beside or below it where there is no room, and never behind the display.
/// The panel hangs on its tail: its pivot goes there, so that it still points at the same spot when its contents and its size change.
/// </summary>
public static class PanelRoom
{
    /// <summary>How far above or below its subject a panel may lie, in units of the interface like all lengths here.</summary>
    public const float FarGap = 130;

    /// <summary>So much of its subject, from below, no panel hides.</summary>
    public const float FreePart = 0.33f;

    private const float Corner = 24;
    private const float LongestGapBeside = 16;
    private const float TailLength = 11;
    private const float Rim = 4;

    // A panel that has found another place comes back above its subject only when there is room to spare.
    private const float Spare = 24;

    /// <param name="panel">A child named "tail" hangs at one of its edges.</param>
    /// <param name="scale">How large it is once it has opened.</param>
    /// <param name="tip">Where it stands if there is room.</param>
    /// <param name="seen">Where that is seen what it is about.</param>
    /// <param name="screen">Size of the canvas.</param>
    /// <param name="border">How far it keeps away from the sides and the top.</param>
    /// <param name="covered">What it keeps clear of besides.</param>
    /// <param name="longestGap">Less than <see cref="FarGap"/> for one that would seem to be a neighbour's.</param>
    /// <param name="nearGap">Rather than further up it lies beside its subject.</param>
    /// <param name="mayCoverSubject">It rather hides the upper part of its subject than what stands around.</param>
    /// <param name="mayBeFar">If there is no room near its subject, it lies anywhere and only shows the way.</param>
    /// <returns>Its place; none if there is no room near its subject.</returns>
    public static Vector2? Find(
        SceneObject panel, float scale, Vector2 tip, Area seen, Vector2 screen, Vector2 border, IReadOnlyList<Area> covered, float longestGap = FarGap, float nearGap = FarGap, bool mayCoverSubject = false,
        bool mayBeFar = true)
    {
        var size = panel.Rect!.Size * scale;
        var (leftAndBelow, rightAndAbove) = FindOverhang(panel, scale);
        var low = Vector2.Max(border with { Y = border.X }, leftAndBelow + new Vector2(Rim));
        var high = screen - size - Vector2.Max(border, rightAndAbove + new Vector2(Rim));
        var corner = MathF.Min(Corner, size.X / 2);
        var over = tip - new Vector2(size.X / 2, 0);
        var free = seen.Cut(new Area(0, 0, screen.X, screen.Y - border.Y));

        if (mayCoverSubject)
            return TryAbove(0, longestGap);

        var now = panel.Find("tail")?.Rect?.AnchorMin ?? default;
        if (now.Y is > 0 and < 1 && TryAbove(Spare, nearGap) is null && TryBeside(now.X > 0 ? -1 : 1) is { } beside)
            return beside;
        if (now.Y == 1 && TryAbove(Spare, longestGap) is null && TryBelow(true) is { } below)
            return below;
        return TryAbove(0, nearGap) ?? TryBeside(1) ?? TryBeside(-1) ?? TryAbove(0, longestGap) ?? TryBelow(true) ?? (mayBeFar ? TryBelow(false) : null);

        // It gives way as far as its tail still points at the subject.
        Vector2? TryAbove(float spare, float gap)
        {
            var (from, to) = (new Vector2(tip.X - size.X + corner, mayCoverSubject ? MathF.Min(seen.Y + (seen.Height * FreePart), tip.Y) : tip.Y), new Vector2(tip.X - corner, tip.Y + gap));
            if (Try(over, from, to, spare) is not { } place)
                return null;
            var root = new Vector2((tip.X - place.X) / size.X, 0);
            if (spare == 0)
                Point(panel, root, new Vector2(0, -TailLength), 0);
            return place + (root * size);
        }

        Vector2? TryBeside(int side)
        {
            // Of what stands at the very top it points at the lower part.
            var middle = MathF.Min(free.Center.Y, screen.Y - border.Y - corner);
            var (x, half) = (side > 0 ? seen.Right + TailLength : seen.X - TailLength - size.X, size.Y / 2);
            var far = x + (side * LongestGapBeside);
            var (from, to) = (new Vector2(MathF.Min(x, far), middle - size.Y + corner), new Vector2(MathF.Max(x, far), middle - corner));
            if (free.IsEmpty || Try(new Vector2(x, middle - half), from, to) is not { } place)
                return null;
            var root = new Vector2(side > 0 ? 0 : 1, (middle - place.Y) / size.Y);
            Point(panel, root, new Vector2(-side * TailLength, 0), -90 * side);
            return place + (root * size);
        }

        Vector2? TryBelow(bool isNear)
        {
            var under = new Vector2(over.X, seen.Y - TailLength - size.Y);
            var from = isNear ? new Vector2(tip.X - size.X + corner, under.Y - longestGap) : Vector2.Zero;
            if (seen.IsEmpty || Try(under, from, under with { X = isNear ? tip.X - corner : screen.X }) is not { } place)
                return null;
            var root = new Vector2(Math.Clamp(tip.X - place.X, corner, size.X - corner) / size.X, 1);
            Point(panel, root, new Vector2(0, TailLength), 180);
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
    public static void Forget(SceneObject panel) => Point(panel, new Vector2(0.5f, 0), new Vector2(0, -TailLength), 0);

    /// <summary>What a panel covers at a place, with its buttons and its name.</summary>
    public static Area Cover(SceneObject panel, float scale, Vector2 place)
    {
        var size = panel.Rect!.Size * scale;
        var (leftAndBelow, rightAndAbove) = FindOverhang(panel, scale);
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
    private static (Vector2 LeftAndBelow, Vector2 RightAndAbove) FindOverhang(SceneObject panel, float scale)
    {
        var (own, shown) = (panel.Rect!.WorldArea, scale / panel.LocalScale.X);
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

    /// <param name="panel">What the tail belongs to.</param>
    /// <param name="root">Where the tail begins, as a share of the panel.</param>
    /// <param name="outwards">From there to its middle.</param>
    /// <param name="turn">In degrees.</param>
    private static void Point(SceneObject panel, Vector2 root, Vector2 outwards, float turn)
    {
        panel.Rect!.Pivot = root;
        if (panel.Find("tail") is not { Rect: { } rect } tail || (rect.AnchorMin == root && rect.AnchoredPosition == outwards))
            return;
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (root, root, outwards);
        tail.LocalRotation = Angles.FromEuler(0, 0, turn);
    }
}
