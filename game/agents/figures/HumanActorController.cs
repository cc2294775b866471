using System.Numerics;
using Engine;
using Hollbek.Animations;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>The figure of a villager: walks, turns and stands where it is told to, and plays what its state graph chooses.</summary>
[Late(LateRound.Figures)]
public class HumanActorController : Component, IActorController, IMindsBeingCloned
{
    private const float RotationReached = 5;

    /// <summary>Seconds of the last step before it stands.</summary>
    private const float LastStep = 0.25f;

    /// <summary>A figure that is moved further was put there; it didn't walk.</summary>
    private const float LongestStep = 0.6f;

    /// <summary>Seconds. In longer frames, as in a window that dozes, steering overshoots and the figure would run off.</summary>
    private const float LongestSteeredFrame = 0.08f;

    // Below 0: as the driver has it.
    public float SteerRatio = -1;
    public float AheadDistance = -1;
    public float StopDistance = -1;
    public float ClipFadeDuration = -1;

    private AutoAnimationController _autoAnimCtrl = null!;
    private MecaWrapper _mecaWrapper = null!;
    private MecaDriver? _steering;
    private Animator _animator = null!;
    private Figure? _figure;
    private Quaternion _rotTarget = Quaternion.Identity;
    private Vector3 _lastStep;
    private float _lastStepLeft;

    // Where the last frame left it on its way.
    private Vector3? _walkedFrom;

    public float DefaultMovementSpeed { get; set; } = 2;

    private MecaDriver Steering
    {
        get
        {
            WakeFigure();
            return _steering!;
        }
    }

    public float GetDistanceToTarget() => Steering.GetDistanceToGoal();

    public void PlayAnimation(string animName, AnimationCompleteCallback? onAnimComplete = null, float abortFadeTime = -1)
    {
        if (abortFadeTime >= 0)
            AbortCurrentAnimation(abortFadeTime);
        GetAutoAnimationController().PlayAnimation(animName, onAnimComplete, null);
    }

    public void SetVisualState(string visualStateName, AnimationCompleteCallback? onVisualStateSet = null) =>
        GetAutoAnimationController().SetVisualState(visualStateName, onVisualStateSet, null, true);

    public void SetActivity(string activityName, AnimationCompleteCallback? onActivitySet = null)
    {
        Steering.ClearTarget();
        try
        {
            GetAutoAnimationController().SetActivity(activityName, onActivitySet, null);
        }
        catch (Exception fault) when (fault is KeyNotFoundException or ArgumentException)
        {
            Logger.Log($"{Name} can't do \"{activityName}\": {fault.Message}", LogLevel.Warning);
        }
    }

    public void StopAnimation() => Steering.CurrentAnimation?.Abort();

    public void MoveOnPath(Path path, float posTolerance, Action<MotionActionResult>? callback)
    {
        if (Steering.IsPathWithinSkipTolerance(path, posTolerance))
        {
            callback?.Invoke(MotionActionResult.Success);
            return;
        }
        SetActivity("walk");
        Steering.Start(path, callback);
        Steering.SetTargetPositionTolerance(posTolerance);
    }

    public void StopMove()
    {
        Steering.Abort();
        Steering.ClearTarget();
    }

    public void SetTargetRotation(Quaternion rot, float tolerance) => Steering.SetTargetRotation(rot, tolerance);

    public void SetTargetPosition(Vector3 pos) => Steering.SetTargetPosition(pos, 0);

    public void SetLookAtPosition(Vector3 targetPos, float tolerance)
    {
        var place = Steering.Path?.Nodes.LastOrDefault()?.TargetPosition ?? GetPosition();
        _rotTarget = Angles.Looking((targetPos - place) with { Y = 0 }, Object.Up);
        Steering.SetTargetRotation(_rotTarget, tolerance);
    }

    public void ForcePosition(Vector3 pos) => (Object.Position, _walkedFrom) = (pos, null);

    public void AbortCurrentAnimation(float fadeTime) => GetAutoAnimationController().AbortCurrentAnimation(fadeTime);

    public bool IsTargetRotationReached() => Angles.Between(_rotTarget, GetRotation()) <= RotationReached;

    public AutoAnimationController GetAutoAnimationController()
    {
        WakeFigure();
        return _autoAnimCtrl;
    }

    /// <summary>What plays the figure's clips for its state graph.</summary>
    public IAnimationPlayer GetAutoAnimationPlayer() => Steering;

    public MotionState GetMotionState() => _mecaWrapper.MotionState;

    public Vector3 GetPosition() => Object.Position;

    public Quaternion GetRotation() => Object.Rotation;

    public Vector3 GetForwardDir() => Object.Forward;

    public void ForceRotation(Quaternion rot) => Object.Rotation = rot;

    public void ForceTargetRotation()
    {
        if (Steering.TargetRotation is { } rotation)
            ForceRotation(rotation);
    }

    public void ForceTargetPosition()
    {
        if (Steering.TargetPosition is { } position)
            ForcePosition(position);
    }

    /// <summary>Takes over from the figure that showed the same villager before: its pace, its walk and what it was doing.</summary>
    public void GoOnFor(HumanActorController other)
    {
        DefaultMovementSpeed = other.DefaultMovementSpeed;
        var graph = other.GetAutoAnimationController();
        graph.ClearPendingAnimations();
        other.StopAnimation();
        SetActivity(graph.CurrentActivity);
        Steering.GoOnFor(other.Steering);
        (_lastStep, _lastStepLeft) = (other._lastStep, other._lastStepLeft);
        Draw();
        _animator.Evaluate();
    }

    /// <summary>A copy lives on its own, with the clips of the first.</summary>
    public void OnCloned(SceneObject original)
    {
        if (original.GetBelow<AutoAnimationController>(true) is { ResourceProvider: { } clips, Filter: { } filter })
            GetAutoAnimationController().Initialize(GetAutoAnimationPlayer(), clips, filter);
    }

    protected override void Awake() => WakeFigure();

    protected override void LateUpdate()
    {
        Tune();
        var wasWalking = Steering.Path != null;
        if (wasWalking && World.Time.Delta > LongestSteeredFrame)
            KeepToPath();
        var before = GetPosition();
        GoOnWithLastStep();
        Steering.Update();
        if (wasWalking && GetPosition() != before)
            BeginLastStep(before - GetPosition());
        _mecaWrapper.Update(Steering);
        _walkedFrom = Steering.Path != null ? GetPosition() : null;
    }

    /// <summary>Lays the step that it has just made along its path, and turns it to where that goes on.</summary>
    private void KeepToPath()
    {
        if (_walkedFrom is { } from && Path.FloorPlaneDistance(from, GetPosition()) is > 0 and var stride)
        {
            ForcePosition(from);
            ForcePosition(Steering.GetPathPosition(stride) with { Y = from.Y });
        }
        var ahead = (Steering.GetPathPosition(Steering.AheadDistance) - GetPosition()) with { Y = 0 };
        if (ahead != Vector3.Zero)
            ForceRotation(Angles.Looking(ahead, Vector3.UnitY));
    }

    // Jobs may drive the figure before it has woken.
    private void WakeFigure()
    {
        if (_steering != null)
            return;
        _autoAnimCtrl = Get<AutoAnimationController>() ?? Object.Add<AutoAnimationController>();
        _animator = Get<Animator>() ?? Object.Add<Animator>();
        _figure = Get<Figure>();
        _mecaWrapper = new MecaWrapper(_animator);
        _steering = new MecaDriver(this, _mecaWrapper);
    }

    private void Tune()
    {
        var driver = Steering;
        _mecaWrapper.SteerRatio = SteerRatio = SteerRatio >= 0 ? SteerRatio : _mecaWrapper.SteerRatio;
        driver.StopDistance = StopDistance = StopDistance >= 0 ? StopDistance : driver.StopDistance;
        driver.AheadDistance = AheadDistance = AheadDistance >= 0 ? AheadDistance : driver.AheadDistance;
        driver.CurrentClipFadeTime = ClipFadeDuration = ClipFadeDuration >= 0 ? ClipFadeDuration : driver.CurrentClipFadeTime;
    }

    /// <summary>It stands at its goal from the moment in which it arrives, and is drawn on the last step there.</summary>
    private void BeginLastStep(Vector3 way)
    {
        if (way.Length() < LongestStep)
        {
            // The one before may not be over yet.
            _lastStep = way + (_lastStep * Rest(_lastStepLeft));
            _lastStepLeft = LastStep;
            Draw();
            _animator.Evaluate();
        }
    }

    private void GoOnWithLastStep()
    {
        if (_lastStepLeft > 0)
        {
            _lastStepLeft = MathF.Max(0, _lastStepLeft - World.Time.Delta);
            Draw();
        }
    }

    private void Draw()
    {
        _figure?.Shift = Vector3.Transform(_lastStep * Rest(_lastStepLeft), Quaternion.Inverse(GetRotation()));
        // The steps that fade out would carry it beyond its goal.
        _animator.MovesObject = _lastStepLeft == 0 || Steering.Path != null || _mecaWrapper.MotionState == MotionState.StandTurn;
    }

    private static float Rest(float left) => left / LastStep * (left / LastStep);
}
