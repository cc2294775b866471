/*
 * Starts one animation without waiting for the turn to the camera, and is done when the controller
 * calls back, whatever the result.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Plays one animation at once, towards the player when there is a camera.</summary>
public class PriorityAnimationJob(string animationName, Camera? lookAtCamera, float abortFadeTime) : BehaviourJob
{
    private Vector3 _direction;
    private bool _isDone;
    private bool _doneForced;

    public override bool DoneForced
    {
        get => _doneForced;
        set
        {
            _doneForced = value;
            // Only ever adds: setting DoneForced back to false doesn't make a finished job run
            // again.
            _isDone |= value;
        }
    }

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        if (animator == null)
        {
            // Nobody would call back, and the job would never end.
            _isDone = true;
            return;
        }
        // Without a living camera the direction stays zero and the figure keeps its facing.
        if (lookAtCamera.Alive() is { } camera)
        {
            _direction = camera.Object.Position;
            animator.SetLookAtPosition(_direction, 0);
        }
        animator.PlayAnimation(animationName, _ => _isDone = true, abortFadeTime);
    }

    public override bool IsDone(GameEntity entity, IActorController? animator) => _isDone;

    public override Vector3 GetJobDirection() => _direction;
}
