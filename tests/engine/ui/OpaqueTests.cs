/*
 * Checks which pixels of the world count as hidden behind an opaque window, and that none do once
 * the window is translucent or switched off.
 */
namespace Engine.Tests;

public class OpaqueTests
{
    [Fact]
    public void The_world_is_left_out_only_behind_what_is_wholly_there()
    {
        using var ui = new UiWorld();
        var screen = ui.World.System<Screen>();
        var window = ui.Box("window", 0, 60, 400, 200);
        window.Add<Opaque>().Rim = 10;
        var group = window.Add<CanvasGroup>();
        ui.Step();
        // The middle is at (640, 360 - 60); half of 400 by 200 goes to each side, less the rim of
        // 10.
        Assert.Equal(new PixelBox(450, 210, 830, 390), screen.Hidden);

        group.Alpha = 0.9f;
        ui.Step();
        Assert.True(screen.Hidden.IsEmpty);

        group.Alpha = 1;
        ui.Step();
        window.SetActive(false);
        ui.Step();
        Assert.True(screen.Hidden.IsEmpty);
    }
}
