using Engine;

namespace Hollbek.Animations;

/// <summary>Plays the animations of a figure one after the other, each as soon as its clip is there.</summary>
public interface IAnimationPlayer
{
    AutoAnimationPlaybackItem? CurrentAnimation { get; }

    /// <summary>Nothing waits, and the figure is free to do something of its own choice.</summary>
    bool InputRequired { get; }

    void Enqueue(AutoAnimationPlaybackItem anim);

    /// <summary>Takes back all that has not begun to play.</summary>
    void ClearPendingAnimations();

    /// <summary>Moves the playing clip to its end, so that it completes early.</summary>
    /// <param name="fadeTime">Seconds.</param>
    void AbortCurrentAnimation(float fadeTime);

    void SyncronizeNormalizedTime(float time);

    AnimatorMachine? Controller { get; set; }
}
