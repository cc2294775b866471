using Engine;

namespace Hollbek.Animations;

internal static class AnimatorExtensions
{
    /// <summary>Moves the state that plays to another point of its time, at once or within so many seconds.</summary>
    public static void MoveTo(this Animator animator, float normalizedTime, float fadeTime)
    {
        var state = animator.Current;
        if (fadeTime > 0)
            animator.Fade(state.Id, fadeTime / state.Length, normalizedTime);
        else
            animator.Play(state.Id, normalizedTime);
        animator.Evaluate();
    }
}
