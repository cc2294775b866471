/*
 * Leads a figure through a graph of states by queueing animations at a player. Initialize comes
 * first: it builds the graph from the configs and sets the state and activity to begin with.
 * Requests for an animation, a state or an activity take back what is pending, find the way from
 * the current state and enqueue it. The player's items report back through
 * IAnimationPlaybackContext, and the state changes there, when an animation with a target begins,
 * not when it is queued. When the player wants input, the filter picks one of the current state's
 * animations.
 */
using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

public delegate void AutoAnimationEventHandler(AutoAnimationController sender, AutoAnimationEventArgs e);

public class AutoAnimationEventArgs(AutoAnimationPlaybackItem item) : EventArgs
{
    public AutoAnimationPlaybackItem Item { get; } = item;
}

/// <summary>
/// Knows what a figure can do and how it gets from one state to another. Whoever asks names a state, an activity or an
/// animation; while nobody asks, it lets the figure do something by chance.
/// </summary>
public class AutoAnimationController : Component, IAnimationPlaybackContext
{
    /// <summary>
    /// Seconds in which the playing animation is brought to its end when an activity is asked for.
    /// </summary>
    private const float ActivityFade = 0.1f;

    public List<AutoAnimationConfig> configs = [];
    public string defaultStateName = "default";
    public string defaultActivityName = "default";

    /// <summary>Before each choice of its own the figure is turned to the nearest quarter.</summary>
    public bool snapRotation;

    private AutoAnimationStateCollection _states = new();
    /// <summary>
    /// Null before Initialize and when the default state is unknown; the figure then chooses
    /// nothing by itself, and the first animation asked for decides its state.
    /// </summary>
    private AutoAnimationStateItem? _currentState;
    private string _currentActivity = "";
    private IAnimationPlayer? _player;

    public event AutoAnimationEventHandler? AnimationStarted;

    /// <summary>Played to its end, or taken back.</summary>
    public event AutoAnimationEventHandler? AnimationCompleted;

    public IAnimationResourceProvider ResourceProvider { get; set; } = null!;

    public IAutoAnimationFilter? Filter { get; private set; }

    public AutoAnimationPlaybackItem? CurrentPlaybackItem => _player?.CurrentAnimation;

    public AnimatorMachine? Controller => _player?.Controller;

    public string CurrentActivity => _currentActivity;

    /// <summary>
    /// Builds the graph anew, so later changes to configs count only after another call. States of
    /// the same name in several configs become one.
    /// </summary>
    public void Initialize(IAnimationPlayer player, IAnimationResourceProvider resources, IAutoAnimationFilter filter)
    {
        _player = player;
        ResourceProvider = resources;
        Filter = filter;
        _states = new AutoAnimationStateCollection();
        foreach (var config in configs)
        {
            if (config != null)
                _states.AddConfig(config);
        }
        _currentState = _states.GetState(defaultStateName);
        _currentActivity = defaultActivityName;
    }

    public bool HasAnimation(string animationName) => _states.HasAnimation(animationName);

    /// <summary>Plays one animation, after the way to a state that has it.</summary>
    public void PlayAnimation(string animationName, AnimationCompleteCallback? onComplete, string? additionalInfo)
    {
        // While the controller is disabled, the request is reported as a success without playing;
        // an unknown animation fails.
        if (!Enabled || !_states.HasAnimation(animationName))
        {
            onComplete?.Invoke(new CallbackResult(Enabled ? AnimationResult.Failed : AnimationResult.Success, animationName, additionalInfo));
            return;
        }
        // Those who are taken back hear of it within this call, before the new animation is
        // queued.
        ClearPendingAnimations();
        // Without a state there is nowhere to start a way from, so the figure is put straight into
        // the first state that has the animation.
        if (_currentState == null)
            _currentState = _states.GetStateContainingAnimation(animationName);
        else if (!_currentState.HasAnimation(animationName))
            SetVisualState(_states.GetStateNameContainingAnimation(animationName), null, null, true);
        // Queued behind the way there. The caller's callback goes with this item alone, so it
        // isn't told of the steps before.
        EnqueueAnimation(_states.GetAnimation(animationName), onComplete, additionalInfo);
    }

    /// <param name="playTransition">Play what leads there; otherwise the figure is there at once.</param>
    public void SetVisualState(string targetState, AnimationCompleteCallback? onComplete, string? additionalInfo, bool playTransition)
    {
        // Already there: success at once, and what is pending stays in the queue.
        if (Enabled && _currentState?.Name == targetState)
        {
            Report(AnimationResult.Success);
            return;
        }
        if (!Enabled || !_states.HasState(targetState))
        {
            Report(AnimationResult.Failed);
            return;
        }
        ClearPendingAnimations();
        var chain = _currentState != null && playTransition ? _states.FindTransition(_currentState.Name, targetState) : null;
        if (chain == null)
        {
            // Worked out before the state is replaced, as it depends on the old one. Only a jump
            // that was asked for gets a choice here; when merely no way was found, PlayAnimation
            // may be about to queue its own animation.
            var isChoiceDue = _currentState != null && !playTransition;
            _currentState = _states.GetState(targetState);
            if (isChoiceDue)
                EnqueueChoice();
            Report(AnimationResult.Success);
            return;
        }
        // Only the last step carries the callback: it reports success when the whole way is
        // played, or the abort when that step is taken back.
        for (var i = 0; i < chain.Count; i++)
            EnqueueAnimation(chain[i], i == chain.Count - 1 ? onComplete : null, additionalInfo);

        void Report(AnimationResult result) => onComplete?.Invoke(new CallbackResult(result, null, additionalInfo));
    }

    /// <summary>Goes to a state that serves the activity. What plays now ends early in any case.</summary>
    public void SetActivity(string targetActivity, AnimationCompleteCallback? onComplete, string? additionalInfo)
    {
        ClearPendingAnimations();
        AbortCurrentAnimation(ActivityFade);
        if (Enabled && _currentActivity != targetActivity && _states.HasActivity(targetActivity))
        {
            // A callback that runs within this call, as when no way has to be played, still sees
            // the old activity.
            SetVisualState(_states.GetStateSupportingActivity(targetActivity, _currentState).Name, onComplete, additionalInfo, true);
            _currentActivity = targetActivity;
            return;
        }
        var result = Enabled && _currentActivity == targetActivity ? AnimationResult.Success : AnimationResult.Failed;
        onComplete?.Invoke(new CallbackResult(result, null, additionalInfo));
    }

    public void AbortCurrentAnimation(float fadeTime) => _player?.AbortCurrentAnimation(fadeTime);

    public void ClearPendingAnimations() => _player?.ClearPendingAnimations();

    public void SetController(AnimatorMachine? controller) => _player!.Controller = controller;

    /// <summary>
    /// The item asks for its clip as soon as it is made, so a clip can load while earlier
    /// animations play. Needs Initialize, unlike the two calls above, which do nothing without a
    /// player.
    /// </summary>
    public void EnqueueAnimation(AutoAnimationAnimConfig anim, AnimationCompleteCallback? cb, string? additionalInfo) =>
        _player!.Enqueue(new AutoAnimationPlaybackItem(anim, this, ResourceProvider, cb, additionalInfo));

    /// <summary>
    /// Explicit, because the event has the same name. The state changes before listeners are told,
    /// so a request made during the animation plans its way from the target.
    /// </summary>
    void IAnimationPlaybackContext.AnimationStarted(AutoAnimationPlaybackItem item)
    {
        if (item.Config.TargetSate.Length > 0)
            _currentState = _states.GetState(item.Config.TargetSate);
        AnimationStarted?.Invoke(this, new AutoAnimationEventArgs(item));
    }

    void IAnimationPlaybackContext.AnimationDone(AutoAnimationPlaybackItem item)
    {
        // Listeners come first, and the item's own callback came before them, so either can queue
        // something before the figure chooses for itself.
        AnimationCompleted?.Invoke(this, new AutoAnimationEventArgs(item));
        ChooseIfIdle();
    }

    protected AutoAnimationAnimConfig? FindAnimation(AnimationCondition condition) => _states.GetAnimationWhere(condition);

    protected override void Update()
    {
        // Asked again here because the filter may have chosen nothing the last time.
        ChooseIfIdle();
    }

    private void ChooseIfIdle()
    {
        if (_player?.InputRequired != true || _currentState == null)
            return;
        if (snapRotation)
            SnapRotation();
        EnqueueChoice();
    }

    private void EnqueueChoice()
    {
        // Animations that stay in the state, and those whose target serves the current activity.
        // If "talking" has the states "stand" and "sit", one that leads to "lie" is no candidate.
        var candidates = _currentState!.Animations
            .Where(animation => animation.TargetSate.Length == 0 || _states.StateSupportsActivity(animation.TargetSate, _currentActivity));
        if (Filter!.FilterAnimations(candidates, Object.Forward) is { } choice)
            EnqueueAnimation(choice, null, null);
    }

    // Only about the upright axis: figures in the park stand on it.
    private void SnapRotation() => Object.Rotation = Angles.Turned(MathF.Round(Angles.TurnOf(Object.Rotation) / 90) * 90);
}
