/*
 * Checks two layout groups and a button that repeats its click while held, by stepping the
 * session's world and reading positions and times.
 */
using System.Numerics;
using Engine;
using Tuppets.App.Tests;

namespace Tuppets.Ui.Tests;

public sealed class ViewHelperTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Children_stand_on_a_ring_and_the_last_row_of_a_grid_in_the_middle()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var ring = ViewFixture.Box("ring", canvas, 100, 100).Add<RingLayoutGroup>();
        (ring.Align, ring.Distribution) = (LayoutAlign.Middle, DistributionMode.EvenOffset);
        var grid = ViewFixture.Box("grid", canvas, 100, 100).Add<CenteredGrid>();
        (grid.Columns, grid.CellSize, grid.Spacing) = (3, new Vector2(20), new Vector2(5));
        for (var i = 0; i < 8; i++)
            ViewFixture.Box("child", i < 4 ? ring.Object : grid.Object, 20, 20);
        // The fifth child of the grid leaves two in its last row of three columns. They are 20 + 5
        // = 25 apart, so centred they stand at -12.5 and 12.5.
        ViewFixture.Box("child", grid.Object, 20, 20);
        Play(0.1f);
        Assert.All(ring.Object.Children, child => Assert.Equal(50, new Vector2(child.LocalPosition.X, child.LocalPosition.Y).Length(), 0.1f));
        // Four children are 90 degrees apart, and the offset of half a step puts the first at 45.
        Assert.Equal(45, MathF.Atan2(ring.Object.Children[0].LocalPosition.Y, ring.Object.Children[0].LocalPosition.X) * 180 / MathF.PI, 0.1f);
        Assert.Equal([-12.5f, 12.5f], grid.Object.Children.Skip(3).Select(child => child.LocalPosition.X));
    }

    [Fact]
    public void A_held_button_clicks_faster_and_faster()
    {
        var button = new SceneObject("button").Add<Button>();
        var held = button.Object.Add<ButtonClickDelay>();
        var clicks = new List<double>();
        button.Clicked += () => clicks.Add(_session.World.Time.Now);
        held.OnPointerDown(null!);
        // 190 steps of 0.01 make 1.9 seconds, enough for the ten pauses below, which add up to
        // 1.7.
        for (var i = 0; i < 190; i++)
            _session.World.Step(0.01f);
        var pauses = clicks.Zip(clicks.Prepend(0), (now, before) => now - before);
        Assert.All(pauses.Zip([0.25, 0.25, 0.25, 0.25, 0.15, 0.15, 0.15, 0.15, 0.05, 0.05]), pause => Assert.Equal(pause.Second, pause.First, 0.021));
        held.OnPointerUp(null!);
        var count = clicks.Count;
        Play(0.5f);
        Assert.Equal(count, clicks.Count);
    }

    private void Play(float seconds)
    {
        // The small margin keeps a rounding error in the sum from adding a step.
        for (var passed = 0f; passed < seconds - 0.001f; passed += 1 / 30f)
            _session.World.Step(1 / 30f);
    }
}
