using Raylib_cs;

namespace Engine;

/// <summary>
/// Notices a click that begins and ends between two frames, as a tap on a touchpad does, or any click while a frame takes long.
/// The library only tells whether a button is down now. But every press and release also goes to its gestures, so a gesture that
/// no mouse can make is left there as a seal: when it is broken although no button has changed, there was a click.
/// </summary>
internal static class BriefClicks
{
    private const Gesture Seal = Gesture.PinchIn;

    // The library's number for the recorded event that sets the gesture.
    private const uint SetGesture = 17;

    private static bool _isSealed;

    public static bool IsSealBroken => _isSealed && Raylib.GetGestureDetected() != Seal;

    /// <summary>Whether any button was pressed or let go since this was asked last.</summary>
    public static unsafe bool WasButtonUsed()
    {
        var isBroken = IsSealBroken;
        var seal = new AutomationEvent { Type = SetGesture };
        seal.Params[0] = (int)Seal;
        Raylib.PlayAutomationEvent(seal);
        _isSealed = Raylib.GetGestureDetected() == Seal;
        return isBroken;
    }
}
