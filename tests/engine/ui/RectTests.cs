/*
 * Checks how the canvas takes its size from the window and how rectangles inside it follow
 * anchors, pivot and scale, with y pointing up on both canvas and screen.
 */
using System.Numerics;

namespace Engine.Tests;

public class RectTests
{
    /// <summary>
    /// At 1024 by 768 a height of 720 would leave a width of 960, under the least of 1152, so the
    /// width is held at 1152 and the height becomes 864.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 1280, 720)]
    [InlineData(2560, 1440, 1280, 720)]
    [InlineData(1280, 800, 1152, 720)]
    [InlineData(1024, 768, 1152, 864)]
    [InlineData(2520, 1080, 1680, 720)]
    public void Canvas_is_720_high_unless_the_screen_is_narrow(int width, int height, float canvasWidth, float canvasHeight)
    {
        using var ui = new UiWorld(width, height);
        Assert.Equal(canvasWidth, ui.Canvas.Rect!.Width, 1f);
        Assert.Equal(canvasHeight, ui.Canvas.Rect.Height, 1f);
        Assert.Equal(new Vector2(width, height), ui.World.System<Interface>().ToScreen(ui.Canvas.Rect.Size / 2));
    }

    [Fact]
    public void Canvas_follows_the_window()
    {
        using var ui = new UiWorld();
        var corner = ui.Box("corner", 0, 0, 100, 40);
        // With anchor and pivot at the top right, the position is the canvas corner: 1280 / 2,
        // later 1680 / 2.
        corner.Rect!.AnchorMin = corner.Rect.AnchorMax = corner.Rect.Pivot = Vector2.One;
        Assert.Equal(640, corner.Position.X, 0.01f);
        ui.World.System<Screen>().SetSize(2520, 1080, false);
        ui.Step();
        Assert.Equal(840, corner.Position.X, 0.01f);
    }

    [Fact]
    public void Corners_follow_anchors_pivot_and_scale()
    {
        using var ui = new UiWorld();
        var outer = ui.Box("outer", 100, 50, 400, 200);
        var inner = new SceneObject("inner", outer) { Rect = new UiRect { Pivot = Vector2.Zero } };
        // Takes left, top, right and bottom: 400 - 10 - 30 is 360 wide, 200 - 20 - 40 is 140 high.
        inner.Rect!.Fill(10, 20, 30, 40);
        Assert.Equal(new Vector2(360, 140), inner.Rect.Size);
        var corners = inner.Rect.WorldCorners;
        Assert.Equal(new Vector3(-90, -10, 0), corners[0]);
        Assert.Equal(new Vector3(270, 130, 0), corners[2]);
        outer.LocalScale = new Vector3(0.5f);
        Assert.Equal(new Area(5, 20, 180, 70), inner.Rect.WorldArea);
        Assert.Equal(new Vector2(-200 + 10, -100 + 40), new Vector2(inner.LocalPosition.X, inner.LocalPosition.Y));
    }

    [Fact]
    public void Points_of_the_screen_are_found_in_a_rectangle()
    {
        using var ui = new UiWorld(2560, 1440);
        var box = ui.Box("box", 100, 0, 50, 50);
        // Two pixels make one unit: 220 / 2 - 100 is 10 and 10 / 2 is 5.
        Assert.Equal(new Vector2(10, 5), box.Rect!.FromScreen(new Vector2(1280 + 220, 720 + 10)));
        Assert.True(box.Rect.ContainsScreen(ui.PixelOf(box)));
        Assert.False(box.Rect.ContainsScreen(new Vector2(1280, 720)));
    }
}
