namespace Tuppets.View;

/// <summary>The module that moves the picture of an entity, as the render module drives it.</summary>
public interface IAnimatedModule
{
    /// <param name="animationCompleteState">The render state that follows; none: the picture stays as it is.</param>
    void SetVisualState(string visualStateName, string? animationCompleteState, bool playTransition);

    void PlayAnimation(string animName, string? animationCompleteState, bool abortAnimation);

    /// <summary>Tells whoever listens that a marked moment of a clip has come.</summary>
    void FireEvent(string type, IReadOnlyDictionary<string, string> data);
}
