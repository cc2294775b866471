/*
 * Checks how places, turns and rectangles pass from parent to child, with numbers that can be
 * worked out by hand. World values are read straight after a change, with no frame between, so
 * they must follow at once.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class PlaceTests : IDisposable
{
    private readonly TestWorld _test = new();

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Angles_grow_clockwise_seen_from_above()
    {
        var parent = new SceneObject("a") { LocalPosition = new Vector3(10, 0, 0), Turn = 90 };
        var child = new SceneObject("b", parent) { LocalPosition = new Vector3(0, 0, 2) };
        // A turn of 90 takes forward from z to x, so the child 2 ahead of its parent at x 10
        // stands at x 12.
        Near(new Vector3(12, 0, 0), child.Position);
        Near(Vector3.UnitX, child.Forward);
        Assert.Equal(90, parent.Turn, 3);

        child.Position = new Vector3(10, 0, 5);
        // Seen from the turned parent, world z is its negative x: 5 along z becomes -5 in x.
        Near(new Vector3(-5, 0, 0), child.LocalPosition);
        parent.LookAt(new Vector3(10, 0, 7));
        Near(new Vector3(5, 0, 0), child.Position - parent.Position + new Vector3(10, 0, 0));
    }

    [Fact]
    public void A_new_parent_can_keep_the_place_in_the_world()
    {
        var parent = new SceneObject("a") { LocalPosition = new Vector3(1, 2, 3), Turn = 30, LocalScale = new Vector3(2) };
        var thing = new SceneObject("b") { LocalPosition = new Vector3(5, 0, 5), Turn = 10 };
        thing.SetParent(parent, keepWorld: true);
        Near(new Vector3(5, 0, 5), thing.Position);
        // Without `keepWorld` the local numbers stay and are now read as world ones. Under the
        // parent, x had become about 1.23 (the offset turned back by 30 degrees and halved), so it
        // can't be 5.
        thing.SetParent(null);
        Assert.NotEqual(5, thing.Position.X, 3);
    }

    [Fact]
    public void Rectangles_follow_their_parents()
    {
        var canvas = new SceneObject("canvas") { Rect = new UiRect { SizeDelta = new Vector2(1000, 720) } };
        var corner = new SceneObject("corner", canvas) { Rect = new UiRect() };
        corner.Rect.AnchorMin = corner.Rect.AnchorMax = corner.Rect.Pivot = Vector2.One;
        corner.Rect.SizeDelta = new Vector2(100, 50);
        corner.Rect.AnchoredPosition = new Vector2(-10, -20);
        // The position is that of the pivot. The canvas lies around its middle, so its upper right
        // corner is (500, 360), and the offset of (-10, -20) leads to (490, 340). At a width of
        // 800 the corner is at 400, which gives 390.
        Near(new Vector3(490, 340, 0), corner.Position);
        canvas.Rect.SizeDelta = new Vector2(800, 720);
        Near(new Vector3(390, 340, 0), corner.Position);
    }

    /// <summary>
    /// Compares by distance, because turning leaves small rounding errors that an exact comparison
    /// would trip over.
    /// </summary>
    private static void Near(Vector3 expected, Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-3f, $"{expected} expected, {actual} found");
}
