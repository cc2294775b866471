using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Desktop;

/// <summary>Taps its way to what a picture is to show: past the start screen and the popups into the park, and on into a window.</summary>
internal sealed class Visitor(World world, string windowButton)
{
    // A person needs a moment, too.
    private const double Pause = 1;

    private double _next;

    /// <summary>Asked after each frame; takes the next step while the answer is no.</summary>
    public bool HasArrived()
    {
        if (Bootstrap.Instance is not { IsRunning: true })
            return false;
        if (world.Scenes.Find<LoadingScreen>() is { } start)
            Tap(start.SkipButton?.Object);
        else if (world.Scenes.Find<PopupManager>()?.HasOpenPopup() == true)
            GoBack();
        else if (windowButton.Length > 0 && world.Scenes.Find<Navigator>()?.IsWIndowOpen() != true)
            Tap(world.Scenes.FindObject(windowButton));
        else
            return true;
        return false;
    }

    private void Tap(SceneObject? button)
    {
        if (button is not { ActiveInHierarchy: true, Rect: { } rect } || !IsDue())
            return;
        var input = world.System<InputState>();
        input.MoveMouse(world.System<Interface>().ToScreen(rect.WorldArea.Center));
        input.SetButton(0, true);
        input.SetButton(0, false);
    }

    private void GoBack()
    {
        if (!IsDue())
            return;
        world.System<InputState>().SetKey(Key.Escape, true);
        world.System<InputState>().SetKey(Key.Escape, false);
    }

    private bool IsDue()
    {
        if (world.Time.RealNow < _next)
            return false;
        _next = world.Time.RealNow + Pause;
        return true;
    }
}
