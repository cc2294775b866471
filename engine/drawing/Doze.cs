namespace Engine;

/// <summary>What is left to do for a window while nobody looks at it.</summary>
internal enum DozeWork
{
    Nothing,
    Step,
    Draw,
}

/// <summary>Decides when a window rests, and how little it does then. All times are seconds of one clock.</summary>
internal sealed class Doze
{
    /// <summary>Between two looks at mouse and focus.</summary>
    public const double Nap = 0.04;

    // Time for what the player has set off to come to rest.
    private const double Drowsiness = 1;

    // Music has to be refilled and the server's answers heard.
    private const double StepEvery = 0.35;

    // Some desktops keep no copy of a window, and show holes where it was covered.
    private const double DrawEvery = 10;

    private bool _hasHadFocus;
    private double _stirred;
    private double _stepped;
    private double _drawn;

    public bool IsDozing { get; private set; }

    /// <param name="isStirred">The player does something to the window, or waits for it.</param>
    public DozeWork Decide(double now, bool isFocused, bool isMinimised, bool isStirred)
    {
        _hasHadFocus |= isFocused;
        // A virtual screen may never give a focus.
        if (isStirred || (!isMinimised && (isFocused || !_hasHadFocus)))
            _stirred = now;
        IsDozing = now - _stirred >= Drowsiness;
        if (IsDozing && now - _stepped < StepEvery)
            return DozeWork.Nothing;
        _stepped = now;
        if (IsDozing && (isMinimised || now - _drawn < DrawEvery))
            return DozeWork.Step;
        _drawn = now;
        return DozeWork.Draw;
    }
}
