namespace Hollbek.Animations;

public enum AnimationResult
{
    Success,

    /// <summary>Taken back before it began.</summary>
    Aborted,

    Failed,
}

/// <summary>How a request ended.</summary>
/// <param name="AdditionalInfo">What the caller gave along.</param>
public sealed record CallbackResult(AnimationResult AnimResult, string? AnimationName, string? AdditionalInfo)
{
    private const string TransitionMark = "_ts_";

    public bool IsTransition => AnimationName?.Contains(TransitionMark) == true;
}

public delegate void AnimationCompleteCallback(CallbackResult result);
