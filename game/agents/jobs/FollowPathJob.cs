/*
 * Walks a path through the controller and reports how it ended, by one callback or the other.
 * Start begins the move, and OnWalkEnded marks the job done when the controller answers. Forcing
 * the job reports the abort at once, while the figure itself is halted in the next Update or Stop.
 */
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>A path was walked to its end.</summary>
public delegate void EntityReachedTarget();

/// <summary>A walk ended before its goal.</summary>
public delegate void JobAborted();

/// <summary>Walks a path.</summary>
public class FollowPathJob(Path path, EntityReachedTarget? onTargetReachedCallback, JobAborted? onJobAborted) : BehaviourJob
{
    private bool _isDone;
    private bool _doneForced;
    private JobAborted? _onJobAborted = onJobAborted;

    public override bool DoneForced
    {
        get => _doneForced;
        set
        {
            if (value && !_isDone)
                TellAborted();
            _doneForced = value;
        }
    }

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        // One that was interrupted comes here again only to be put away.
        if (_doneForced)
        {
            _isDone = true;
        }
        else if (animator == null)
        {
            // Without a controller no answer would ever come, so the walk fails here and the abort
            // is told within Start.
            OnWalkEnded(MotionActionResult.Failed);
        }
        else
        {
            path.BeginAt(animator.GetPosition());
            animator.MoveOnPath(path, 0, OnWalkEnded);
        }
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        if (_doneForced && !_isDone)
            animator?.StopMove();
        JobStarted = false;
    }

    public override bool IsDone(GameEntity entity, IActorController? animator) => _isDone;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        entity.Follow(animator);
        if (_doneForced && !_isDone)
        {
            // An answer that StopMove brings about is ignored by OnWalkEnded, since _doneForced is
            // already set and the abort was told by the setter.
            animator?.StopMove();
            _isDone = true;
        }
    }

    private void OnWalkEnded(MotionActionResult result)
    {
        if (_isDone || _doneForced)
            return;
        _isDone = true;
        if (result == MotionActionResult.Success)
            onTargetReachedCallback?.Invoke();
        else
            TellAborted();
    }

    // Once, however often it is told to end.
    private void TellAborted()
    {
        var callback = _onJobAborted;
        // Cleared before the call, so that a callback which forces this job again doesn't call
        // itself.
        _onJobAborted = null;
        callback?.Invoke();
    }
}
