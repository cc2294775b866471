/*
 * Jobs that end by time or at once, two of them with a callback. The timed ones count their
 * duration down in Update, and IsDone looks at what is left. The callback runs inside IsDone for
 * the timed job, but inside Start for the one without duration.
 */
using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Lasts so many seconds.</summary>
public class TimedAnimationJob(string animationName, float duration, Vector3 direction) : BehaviourJob
{
    public string AnimationName { get; } = animationName;

    protected float Duration { get; private set; } = duration;

    /// <summary>
    /// Without an animator the job is over at once. A duration of exactly 0 still counts as running
    /// until an Update takes something off.
    /// </summary>
    public override bool IsDone(GameEntity entity, IActorController? animator) => animator == null || Duration < 0;

    public override void Update(GameEntity entity, IActorController? animator, float dtime) => Duration -= dtime;

    public override Vector3 GetJobDirection() => direction;
}

/// <summary>Lasts so many seconds, then tells.</summary>
public class CallbackTimedAnimationJob(string animationName, float duration, Vector3 direction, Action callback)
    : TimedAnimationJob(animationName, duration, direction)
{
    private Action? _callback = callback;

    public override bool IsDone(GameEntity entity, IActorController? animator)
    {
        if (!base.IsDone(entity, animator))
            return false;
        // Cleared before the call, so that it runs once, even if IsDone is asked again later or
        // from within the callback.
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
        return true;
    }
}

/// <summary>Only tells that its turn has come.</summary>
public class CallbackAnimationJob(Vector3 direction, Action callback) : BehaviourJob
{
    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        callback();
    }

    /// <summary>
    /// Start has already done all the work, so there is nothing to wait for.
    /// </summary>
    public override bool IsDone(GameEntity entity, IActorController? animator) => true;

    public override Vector3 GetJobDirection() => direction;
}
