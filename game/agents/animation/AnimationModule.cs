/*
 * Passes orders for clips, visual states and activities to the entity's animation controller, and
 * does nothing with them while there is none. An order may name a follow-up state; the controller
 * then gets OnComplete as callback, which sets that state on the entity's MeshRenderModule.
 * Separately, listeners register by event type, and FireEvent calls those of its type.
 */
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Agents;

public delegate void AnimationEventListener(IReadOnlyDictionary<string, string> data);

/// <summary>Moves the picture of an entity, lets its look follow, and tells others of the marked moments.</summary>
public class AnimationModule : IGameEntityModule, IAnimatedModule
{
    private const string Unknown = "unknown";
    private const string NoState = "default";

    private readonly Dictionary<string, List<AnimationEventListener>> _eventListeners = [];
    private AutoAnimationController? _controller;
    private string _currentActivity = Unknown;

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>It goes along with somebody else's animations.</summary>
    public bool IsSlaveController => _controller is SlaveAutoAnimationController;

    public void SetController(AutoAnimationController? controller)
    {
        _controller = controller;
        // A new controller hasn't been told any activity, so the next SetActivity must get past
        // the comparison there.
        _currentActivity = Unknown;
    }

    public void SetMasterController(AutoAnimationController? master) => (_controller as SlaveAutoAnimationController)?.SetMasterController(master);

    public void PlayAnimation(string animName, string? animationCompleteState, bool abortAnimation)
    {
        // Aborting comes before the new order, or it would strike the clip just asked for.
        if (abortAnimation)
            _controller?.AbortCurrentAnimation(0);
        _controller?.PlayAnimation(animName, Follow(animationCompleteState), animationCompleteState);
    }

    public void SetVisualState(string visualStateName, string? animationCompleteState, bool playTransition)
    {
        (_controller as SlaveAutoAnimationController)?.AbortAnimationSlaving();
        _controller?.SetVisualState(visualStateName, Follow(animationCompleteState), animationCompleteState, playTransition);
    }

    public void SetActivity(string activity, string? animationCompleteActivity)
    {
        // Repeating the present activity is ignored, even with another follow-up, so its animation
        // isn't started afresh.
        if (activity != _currentActivity)
        {
            _currentActivity = activity;
            _controller?.SetActivity(activity, Follow(animationCompleteActivity), animationCompleteActivity);
        }
    }

    public void RegisterEventListener(string type, AnimationEventListener listener)
    {
        if (!_eventListeners.TryGetValue(type, out var listeners))
            _eventListeners[type] = listeners = [];
        if (listeners.Contains(listener))
            throw new InvalidOperationException("AnimationEventListener already registered!");
        listeners.Add(listener);
    }

    public void UnRegisterEventListener(string type, AnimationEventListener listener) => _eventListeners.GetValueOrDefault(type)?.Remove(listener);

    /// <summary>Tells a marked moment of a clip.</summary>
    public void FireEvent(string type, IReadOnlyDictionary<string, string> data)
    {
        // The copy lets a listener register or unregister during the round; one removed meanwhile
        // is still called this time.
        foreach (var listener in _eventListeners.GetValueOrDefault(type)?.ToArray() ?? [])
            listener(data);
    }

    private AnimationCompleteCallback? Follow(string? nextState) => nextState == null ? null : OnComplete;

    /// <summary>Goes on to the state that was ordered along, unless the present one insists on its own successor.</summary>
    private void OnComplete(CallbackResult result)
    {
        // A state that isn't interruptable lets only its own successor through: with NextState
        // "b", a result carrying "c" is dropped and one carrying "b" is taken.
        if (result.AnimResult == AnimationResult.Failed
            || Owner?.Renderer is not MeshRenderModule look
            || look.GetStateInfo(look.State) is not { } state
            || (!state.Interruptable && result.AdditionalInfo != state.NextState))
            return;
        // "default" stands for no state at all and is stored as null.
        look.State = result.AdditionalInfo == NoState ? null! : result.AdditionalInfo!;
    }
}
