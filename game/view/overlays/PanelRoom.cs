using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Finds the place of a panel whose tail points at something in the park: above it, beside or below it where there is no room, and never behind the display.</summary>
public static class PanelRoom
{
    // In units of the interface.
    private const float Corner = 24;
    private const float LongestGap = 130;
    private const float LongestGapBeside = 16;
    private const float TailLength = 11;

    /// <param name="panel">Its pivot is in the middle of its lower edge. A child named "tail" hangs there.</param>
    /// <param name="scale">How large it is once it has opened.</param>
    /// <param name="tip">Where it stands if there is room.</param>
    /// <param name="subject">What it is about.</param>
    /// <param name="screen">Size of the canvas.</param>
    /// <param name="border">How far it keeps away from the sides and the top.</param>
    /// <param name="covered">What it keeps clear of besides.</param>
    /// <returns>Its place; none if there is no room near its subject.</returns>
    public static Vector2? Find(SceneObject panel, float scale, Vector2 tip, SceneObject? subject, Vector2 screen, Vector2 border, IReadOnlyList<Area> covered)
    {
        var size = panel.Rect!.Size * scale;
        var pivot = new Vector2(size.X / 2, 0);
        var (low, high) = (border with { Y = border.X }, screen - size - border);
        var corner = MathF.Min(Corner, size.X / 2);

        // It gives way as far as its tail still points at the subject.
        var over = tip - pivot;
        if (Try(over, new Vector2(tip.X - size.X + corner, tip.Y), new Vector2(tip.X - corner, tip.Y + LongestGap)) is { } place)
        {
            Point(panel, new Vector2(0.5f, 0), new Vector2((tip.X - place.X - pivot.X) / scale, -TailLength), 0);
            return place + pivot;
        }

        var seen = FindArea(subject, screen);
        var free = seen.Cut(new Area(0, 0, screen.X, screen.Y - border.Y));
        var half = size.Y / 2;
        foreach (var side in free.IsEmpty ? [] : (int[])[1, -1])
        {
            // Of what stands at the very top it points at the lower part.
            var middle = MathF.Min(free.Center.Y, screen.Y - border.Y - corner);
            var x = side > 0 ? seen.Right + TailLength : seen.X - TailLength - size.X;
            var far = x + (side * LongestGapBeside);
            var found = Try(new Vector2(x, middle - half), new Vector2(MathF.Min(x, far), middle - size.Y + corner), new Vector2(MathF.Max(x, far), middle - corner));
            if (found is not { } beside)
                continue;
            Point(panel, new Vector2(side > 0 ? 0 : 1, 0.5f), new Vector2(-side * TailLength, (middle - beside.Y - half) / scale), -90 * side);
            return beside + pivot;
        }

        var under = new Vector2(over.X, seen.Y - TailLength - size.Y);
        if (seen.IsEmpty || Try(under, new Vector2(tip.X - size.X + corner, under.Y - LongestGap), new Vector2(tip.X - corner, under.Y)) is not { } below)
            return null;
        Point(panel, new Vector2(0.5f, 1), new Vector2((tip.X - below.X - pivot.X) / scale, TailLength), 180);
        return below + pivot;

        Vector2? Try(Vector2 wanted, Vector2 from, Vector2 to) =>
            HudRoom.Find(new Area(wanted.X, wanted.Y, size.X, size.Y), Vector2.Max(low, from), Vector2.Min(high, to), covered);
    }

    private static Area FindArea(SceneObject? subject, Vector2 screen)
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

    private static void Point(SceneObject panel, Vector2 side, Vector2 place, float turn)
    {
        if (panel.Find("tail") is not { Rect: { } rect } tail || (rect.AnchorMin == side && rect.AnchoredPosition == place))
            return;
        (rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition) = (side, side, place);
        tail.LocalRotation = Angles.FromEuler(0, 0, turn);
    }
}
