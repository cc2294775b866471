/*
 * Implements IActorController without moving or animating anything, so that tests of jobs can play
 * the figure's part themselves. Calls worth checking are noted in _orders and read through Take,
 * while the callbacks of walks and animations are kept until a test invokes them. Position and
 * FacesTarget are what the jobs get to see, and a test sets them by hand between updates.
 */
using System.Numerics;
using Hollbek.Animations;

namespace Tuppets.Agents.Tests;

/// <summary>A figure that only notes what it is told. The test ends its walks and animations.</summary>
public sealed class TestActor : IActorController
{
    private readonly List<string> _orders = [];

    public Vector3 Position { get; set; }

    /// <summary>
    /// Orders to look or turn leave this unchanged; the test decides when the figure has turned far
    /// enough.
    /// </summary>
    public bool FacesTarget { get; set; }

    public Path? Path { get; private set; }

    /// <summary>
    /// Stays set after StopMove and after being called, until the next MoveOnPath replaces it.
    /// </summary>
    public Action<MotionActionResult>? EndWalk { get; private set; }

    public AnimationCompleteCallback? EndAnimation { get; private set; }

    public float DefaultMovementSpeed { get; set; } = 2;

    /// <summary>The orders since the last time.</summary>
    public string Take()
    {
        var orders = string.Join(", ", _orders);
        _orders.Clear();
        return orders;
    }

    /// <summary>
    /// Needs an earlier PlayAnimation or SetVisualState that passed a callback, otherwise it
    /// throws. The callback is kept, so calling this twice reports success twice.
    /// </summary>
    public void Succeed() => EndAnimation!(new CallbackResult(AnimationResult.Success, null, null));

    public void PlayAnimation(string animName, AnimationCompleteCallback? onAnimComplete = null, float abortFadeTime = -1)
    {
        _orders.Add("play " + animName);
        EndAnimation = onAnimComplete;
    }

    public void SetVisualState(string visualStateName, AnimationCompleteCallback? onVisualStateSet = null)
    {
        _orders.Add("state " + visualStateName);
        EndAnimation = onVisualStateSet;
    }

    /// <summary>
    /// Unlike the other two animation orders this one succeeds at once and leaves EndAnimation as
    /// it was. The bare activity name is noted, so "sitting" stands alone in the text.
    /// </summary>
    public void SetActivity(string activityName, AnimationCompleteCallback? onActivitySet = null)
    {
        _orders.Add(activityName);
        onActivitySet?.Invoke(new CallbackResult(AnimationResult.Success, null, null));
    }

    /// <summary>
    /// Position does not change here. A test that wants an arrival sets Position first and then
    /// calls EndWalk.
    /// </summary>
    public void MoveOnPath(Path path, float posTolerance, Action<MotionActionResult>? callback)
    {
        _orders.Add("walk");
        Path = path;
        EndWalk = callback;
    }

    public void StopMove() => _orders.Add("stop");

    public void SetLookAtPosition(Vector3 targetPos, float tolerance) => _orders.Add("look");

    /// <summary>
    /// Moves the figure without a note, so a forced position shows in Position but not in Take.
    /// </summary>
    public void ForcePosition(Vector3 pos) => Position = pos;

    public void AbortCurrentAnimation(float fadeTime) => _orders.Add("abort");

    public bool IsTargetRotationReached() => FacesTarget;

    public Vector3 GetPosition() => Position;

    public MotionState GetMotionState() => MotionState.Idle;

    public Quaternion GetRotation() => Quaternion.Identity;

    public Vector3 GetForwardDir() => Vector3.UnitZ;

    public float GetDistanceToTarget() => 0;

    public AutoAnimationController GetAutoAnimationController() => throw new NotSupportedException();

    public void StopAnimation()
    {
    }

    public void SetTargetRotation(Quaternion rot, float tolerance)
    {
    }

    public void SetTargetPosition(Vector3 pos)
    {
    }

    public void ForceRotation(Quaternion rot)
    {
    }

    public void ForceTargetRotation()
    {
    }

    public void ForceTargetPosition()
    {
    }
}
