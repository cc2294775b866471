namespace Hollbek.Animations;

/// <summary>Hears of the animations that it has ordered.</summary>
public interface IAnimationPlaybackContext
{
    void AnimationStarted(AutoAnimationPlaybackItem item);

    /// <summary>Played to its end, or taken back.</summary>
    void AnimationDone(AutoAnimationPlaybackItem item);
}
