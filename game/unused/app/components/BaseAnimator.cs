/*
 * Drives a value along a curve and leaves it to subclasses to apply it in Sample. Each Update
 * turns CurrentTimer into a curve value, applies it, and only then advances the timer.
 * AnimationFinished keeps the event from being raised again until Reset clears it.
 */
using Engine;

namespace Tuppets.App;

public enum AnimationType
{
    Loop,

    /// <summary>There and back.</summary>
    Ping,
    Once,
}

/// <summary>Follows a curve over time.</summary>
public abstract class BaseAnimator : Component
{
    /// <summary>From 0 to 1.</summary>
    public Curve Curve = new((0, 0), (1, 1));

    /// <summary>Seconds of one pass.</summary>
    public float Duration = 1;

    /// <summary>Name of what is changed.</summary>
    public string Value = "";

    public bool StartRandom;

    public AnimationType TypeOfAnimation;

    [NotCopied]
    public float CurrentTimer;

    [NotCopied]
    public bool AnimationFinished;

    public bool PlayInverse;

    /// <summary>Raised once, when the end of the curve is reached.</summary>
    public event Action? EventAnimationFinished;

    public void Reset() => (AnimationFinished, CurrentTimer) = (false, 0);

    protected override void Awake()
    {
        if (StartRandom)
            CurrentTimer = World.Random.NextSingle() * Duration;
        // Applies the starting value directly, not through the curve, so the subject is set before
        // the first Update.
        Sample(PlayInverse ? 1 : 0);
    }

    protected override void Update()
    {
        var sample = GetSample(CurrentTimer);
        Sample(sample);
        CurrentTimer += World.Time.Delta;
        // The end is judged by the curve's value, not by the time: at least 1 forwards, at most 0
        // in reverse. A curve that gets there early finishes early, and sampling goes on
        // afterwards.
        if (AnimationFinished || (PlayInverse ? sample > 0 : sample < 1))
            return;
        AnimationFinished = true;
        EventAnimationFinished?.Invoke();
    }

    protected virtual float GetSample(float time)
    {
        // Avoids dividing by a duration of zero.
        if (Math.Abs(Duration) < float.Epsilon)
            return 0;
        // Loop and Ping write the wrapped time back, so the timer stays small. Ping with a
        // Duration of 2 at time 3 gives 1 - |1 - 1.5| = 0.5, on its way back.
        var share = TypeOfAnimation switch
        {
            AnimationType.Loop => (CurrentTimer = time % Duration) / Duration,
            AnimationType.Ping => 1 - Math.Abs(1 - ((CurrentTimer = time % (2 * Duration)) / Duration)),
            AnimationType.Once => Math.Clamp(time / Duration, 0, 1),
            _ => throw new ArgumentOutOfRangeException(nameof(time), TypeOfAnimation, "There is no such animation."),
        };
        return Curve.At(PlayInverse ? 1 - share : share);
    }

    protected abstract void Sample(float sample);
}
