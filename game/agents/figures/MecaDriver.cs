/*
 * Turns a path, a target position and a target rotation into MoveSpeed and MoveAngle, and passes
 * queued animations one by one into CurrentAnimation. Update does this work: it picks a matching
 * strategy and then either follows the path or lets the figure stand and turn. The request methods
 * answer from what the last Update left, so they need it to run first. A walk ends by arrival,
 * which puts the figure on its goal, or by Abort, and both report to the callback given to Start.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations;

namespace Tuppets.Agents;

/// <summary>The will of a figure: turns its path and the place where it is to stand into a speed and a heading, and holds the animations that wait.</summary>
public partial class MecaDriver(IActorController avatar, IMecaWrapper mecaWrapper) : IMecaDriver, IAnimationPlayer
{
    public const float DEFAULT_STOP_DISTANCE = 0.4f;
    public const float DEFAULT_AHEAD_DISTANCE = 1;
    public const float TURN_AROUND_THRESHOLD = 110;

    /// <summary>Turns beyond these degrees take steps; no clip is played meanwhile.</summary>
    public const float LargestLean = 30;

    private const float LargestAngleAtGoal = 70;

    // Nobody sees less, and rounding would never let a figure arrive.
    private const float SmallestStep = 0.001f;
    private const float SmallestTurn = 0.1f;

    private readonly PlaybackQueue _queue = new();
    private MatchingStrategy _currentStrategy = MatchingStrategy.None;
    private Action<MotionActionResult>? _callback;
    private float _targetPositionTolerance;
    private float _targetRotationTolerance;

    /// <summary>The first node of the path that the figure hasn't passed.</summary>
    private int _next = 1;

    private enum MatchingStrategy
    {
        None,
        WalkPath,
        StandTurn,
        Animation,
    }

    public Path? Path
    {
        get;
        set
        {
            field = value;
            // Node 0 is where the first stretch begins, so the figure heads for node 1. An index
            // kept from the path before would skip nodes of the new one.
            _next = 1;
        }
    }

    /// <summary>So near to the goal it has arrived.</summary>
    public float StopDistance { get; set; } = DEFAULT_STOP_DISTANCE;

    /// <summary>How far ahead on its path it looks.</summary>
    public float AheadDistance { get; set; } = DEFAULT_AHEAD_DISTANCE;

    public float CurrentClipFadeTime { get; set; }

    public Vector3? TargetPosition { get; private set; }

    public Quaternion? TargetRotation { get; private set; }

    public AutoAnimationPlaybackItem? CurrentAnimation { get; private set; }

    public float MoveSpeed { get; private set; }

    public float MoveAngle { get; private set; }

    /// <summary>Nothing is chosen by chance while the figure is on its way or about to be.</summary>
    public bool InputRequired => _queue.IsFree && CurrentAnimation?.State != AutoAnimationPlaybackState.Loading
        && avatar.GetMotionState() is MotionState.Idle or MotionState.PlayAnimation && Path == null && !IsTurnDue;

    public AnimatorMachine? Controller
    {
        get => mecaWrapper.Controller;
        set => mecaWrapper.Controller = value;
    }

    /// <summary>
    /// With a tolerance of 5, being 20 degrees off is not yet a turn, but 40 is; a tolerance above
    /// 30 raises the limit.
    /// </summary>
    private bool IsTurnDue => Path == null && MathF.Abs(DeltaRotationAngle()) > MathF.Max(_targetRotationTolerance, LargestLean);

    public void Enqueue(AutoAnimationPlaybackItem anim) => _queue.Enqueue(anim);

    public void ClearPendingAnimations()
    {
        // An item that was dequeued but isn't playing yet is out of the queue's reach, so it is
        // aborted here. One that plays runs on.
        if (CurrentAnimation is { State: not AutoAnimationPlaybackState.Playing } waiting)
            waiting.Abort();
        _queue.Clear();
    }

    public void AbortCurrentAnimation(float fadeTime)
    {
        // The steps of a walk or turn are no animation to be ended.
        if (CurrentAnimation?.State == AutoAnimationPlaybackState.Playing)
            mecaWrapper.SetCurrentActiveStateNormalizedTime(1, fadeTime);
        else if (CurrentAnimation?.State == AutoAnimationPlaybackState.Loading)
            CurrentAnimation.Abort();
    }

    public void SyncronizeNormalizedTime(float nt) => mecaWrapper.SetCurrentActiveStateNormalizedTime(nt, 0);

    public void Start(Path path, Action<MotionActionResult>? callback)
    {
        // The old walk's callback hears of the cancelling before the new one takes its place.
        if (Path != null)
            Abort();
        Path = path;
        _callback = callback;
    }

    /// <summary>Takes another one's way and goal over.</summary>
    public void GoOnFor(MecaDriver other)
    {
        (Path, _callback) = (other.Path, other._callback);
        (TargetPosition, _targetPositionTolerance) = (other.TargetPosition, other._targetPositionTolerance);
        (TargetRotation, _targetRotationTolerance) = (other.TargetRotation, other._targetRotationTolerance);
        (other.Path, other._callback) = (null, null);
    }

    public bool Abort()
    {
        Path = null;
        Report(MotionActionResult.Canceled);
        return true;
    }

    public void SetTargetPosition(Vector3 pos, float tolerance)
    {
        TargetPosition = pos;
        _targetPositionTolerance = tolerance;
        // A walk under way goes on to the new place instead of ending at its old last node.
        Path?.JoinBack(pos);
    }

    public void SetTargetPositionTolerance(float tolerance) => _targetPositionTolerance = tolerance;

    public void SetTargetRotation(Quaternion rot, float tolerance)
    {
        TargetRotation = rot;
        _targetRotationTolerance = tolerance;
    }

    public void ClearTarget()
    {
        TargetPosition = null;
        TargetRotation = null;
        _targetPositionTolerance = 0;
        _targetRotationTolerance = 0;
    }

    /// <summary>
    /// With a stop distance of 0.4 and a tolerance of 0.1, a path shorter than 0.5 needs no walk.
    /// </summary>
    public bool IsPathWithinSkipTolerance(Path path, float posTolerance) => path.Length < StopDistance + posTolerance;

    public bool IsStandTurnRequested() =>
        _currentStrategy == MatchingStrategy.StandTurn && MathF.Abs(DeltaRotationAngle()) > MathF.Max(_targetRotationTolerance, SmallestTurn);

    public bool IsTurnAroundRequested() => MathF.Abs(MoveAngle) > TURN_AROUND_THRESHOLD;

    public bool IsWalkRequested() => Path != null && MoveSpeed > 0;

    public bool IsStopRequested() => MoveSpeed == 0;

    public bool IsMatchRequired(out Vector3? pos, out Quaternion? rot)
    {
        pos = null;
        rot = null;
        // On a walk the path leads, so nothing is matched at speed. In the Update that arrives,
        // the strategy is still WalkPath but the speed is 0, and matching can begin at once.
        if (_currentStrategy == MatchingStrategy.None || (_currentStrategy == MatchingStrategy.WalkPath && MoveSpeed != 0))
            return false;
        if (MathF.Abs(DeltaRotationAngle()) > MathF.Max(_targetRotationTolerance, SmallestTurn))
            rot = TargetRotation;
        if (DeltaPosition().Length() > MathF.Max(_targetPositionTolerance, SmallestStep))
            pos = TargetPosition;
        return pos != null || rot != null;
    }

    public void UpdateCurrentAnimation()
    {
        if (CurrentAnimation?.State == AutoAnimationPlaybackState.Done)
            CurrentAnimation = null;
        // The finished item is let go first, so the next one follows in the same call.
        CurrentAnimation ??= _queue.Dequeue();
    }

    public void Update()
    {
        UpdateCurrentAnimation();
        // The first case that fits wins: a path goes before standing, and an animation holds off a
        // turn until IsTurnDue. StandTurn takes the rest, also when only the position is off.
        _currentStrategy = TargetPosition == null && TargetRotation == null ? MatchingStrategy.None
            : Path != null ? MatchingStrategy.WalkPath
            : CurrentAnimation != null && !IsTurnDue ? MatchingStrategy.Animation
            : MatchingStrategy.StandTurn;
        if (Path != null)
        {
            FollowPath();
            return;
        }
        MoveSpeed = 0;
        MoveAngle = IsStandTurnRequested() ? DeltaRotationAngle() : 0;
    }

    private void FollowPath()
    {
        var place = SnapToPath(avatar.GetPosition());
        // May skip a node where the way turns back. The place found above still counts from the
        // old node, so the skip takes effect at the next snap.
        Advance(place);
        var distance = DistanceToGoal(place);
        // Must be set before the test below, because IsPassing reads it.
        MoveAngle = GetPositionAngleDegree(PointAhead(place, AheadDistance));
        // With a stop distance of 0.4 and a tolerance of 0.1 it walks on at 0.6 and has arrived at
        // 0.5.
        if (distance > StopDistance + _targetPositionTolerance && !IsPassing(distance))
        {
            MoveSpeed = avatar.DefaultMovementSpeed;
            return;
        }
        MoveSpeed = 0;
        MoveAngle = 0;
        // An explicit target goes before the last node; with neither, the figure stays where it
        // is.
        if ((TargetPosition ?? Path!.Nodes.LastOrDefault()?.TargetPosition) is { } goal)
            avatar.ForcePosition(goal);
        // Cleared before the report, or a path that the callback starts would be lost.
        Path = null;
        Report(MotionActionResult.Success);
    }

    /// <summary>Its goal lies beside it: it would walk round it for ever.</summary>
    private bool IsPassing(float distance) =>
        distance < DEFAULT_STOP_DISTANCE && MathF.Abs(MoveAngle) > LargestAngleAtGoal && avatar.GetMotionState() == MotionState.Walk;

    // Whoever hears it may send the figure on at once.
    private void Report(MotionActionResult result)
    {
        var callback = _callback;
        // Emptied before the call, so each callback is told once and one that is set during the
        // call isn't wiped.
        _callback = null;
        callback?.Invoke(result);
    }

    /// <summary>Degrees to the right.</summary>
    private float GetPositionAngleDegree(Vector3 position)
    {
        var direction = position - avatar.GetPosition();
        var forward = avatar.GetForwardDir();
        // Atan2 counts from X towards Z, so forward minus direction grows to the right: facing +Z
        // (90) with the point at +X (0) makes 90. A point straight above or below has no heading
        // and gives 0.
        return direction is { X: 0, Z: 0 } ? 0
            : Angles.Difference(0, (MathF.Atan2(forward.Z, forward.X) - MathF.Atan2(direction.Z, direction.X)) / Angles.ToRadians);
    }

    /// <summary>
    /// Without a target rotation the angle is 0, so no turn is ever asked for.
    /// </summary>
    private float DeltaRotationAngle() =>
        TargetRotation is { } target ? Angles.Difference(Angles.TurnOf(avatar.GetRotation()), Angles.TurnOf(target)) : 0;

    /// <summary>
    /// Height is dropped, so a difference in Y alone never calls for a match.
    /// </summary>
    private Vector3 DeltaPosition() => TargetPosition is { } target ? (target - avatar.GetPosition()) with { Y = 0 } : Vector3.Zero;
}
