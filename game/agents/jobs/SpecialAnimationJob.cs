/*
 * Turns a figure first and plays its animation after that, one step per Update. Start sets the
 * point to look at, Update waits until the controller reports the turn as reached, and a later
 * Update starts the animation once. The job is done when OnComplete is called or DoneForced is
 * set. With a camera, the figure goes on following it after the animation has started.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Turns to a point or to the player, then plays one animation.</summary>
public class SpecialAnimationJob : BehaviourJob
{
    private const int ChecksBeforeRepeat = 100;
    private const float AbortFade = 0.2f;

    private readonly string _animationName;
    private readonly bool _isVisualState;
    private readonly Camera? _lookAtCamera;
    private Vector3 _direction;
    private bool _directionReached;
    /// <summary>
    /// Counts the updates spent on turning, and returns to 0 only when the turn is over.
    /// </summary>
    private int _targetRotationCheckCount;
    private bool _animationStarted;
    private bool _animationComplete;
    private bool _doneForced;
    private IActorController? _animator;

    /// <param name="isVisualState">The name is that of a state into which the figure goes.</param>
    /// <param name="direction">The point to face; zero: no turn.</param>
    public SpecialAnimationJob(string specialAnimation, bool isVisualState, Vector3 direction)
    {
        _animationName = specialAnimation;
        _isVisualState = isVisualState;
        _direction = direction;
        _directionReached = direction == Vector3.Zero;
    }

    public SpecialAnimationJob(string specialAnimation, bool isVisualState, Camera lookAtCamera)
        : this(specialAnimation, isVisualState, lookAtCamera.Object.Position)
    {
        _lookAtCamera = lookAtCamera;
        // A camera that happens to stand at zero would otherwise count as no turn.
        _directionReached = false;
    }

    public SpecialAnimationJob(string specialAnimation, bool isVisualState)
        : this(specialAnimation, isVisualState, Vector3.Zero)
    {
    }

    public string AnimationName => _animationName;

    public override bool DoneForced
    {
        get => _doneForced;
        set
        {
            // Only a job that has started and not completed may abort, or it would cut off an
            // animation that belongs to somebody else.
            if (value && JobStarted && !_animationComplete)
                _animator?.AbortCurrentAnimation(AbortFade);
            _doneForced = value;
        }
    }

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        _animator = animator;
        // Without a controller there is nothing to wait for, so the job is done at once.
        _animationComplete = animator == null;
        animator?.SetActivity("default");
        if (!_directionReached)
            animator?.SetLookAtPosition(_direction, 0);
    }

    public override bool IsDone(GameEntity entity, IActorController? animator) => _animationComplete || _doneForced;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        if (animator == null)
            return;
        if (!_directionReached)
        {
            _directionReached = animator.IsTargetRotationReached();
            // From the 100th check on, the look target is set anew with each update that still
            // finds the turn unfinished at its start, in case the first request was lost.
            if (++_targetRotationCheckCount >= ChecksBeforeRepeat)
                animator.SetLookAtPosition(_direction, 0);
            // The animation begins in the update after the turn at the earliest; a job without a
            // turn never comes in here and plays in its first update.
            return;
        }
        _targetRotationCheckCount = 0;
        if (!_animationStarted)
        {
            // Set before playing, so that later updates only follow the camera.
            _animationStarted = true;
            Play(animator);
        }
        if (_lookAtCamera.Alive() is { } camera)
        {
            // Read anew each time because the camera may move. GetJobDirection gives the same
            // point.
            _direction = camera.Object.Position;
            animator.SetLookAtPosition(_direction, 0);
        }
    }

    public override Vector3 GetJobDirection() => _direction;

    private void Play(IActorController animator)
    {
        if (_isVisualState)
            animator.SetVisualState(_animationName, OnComplete);
        else
            animator.PlayAnimation(_animationName, OnComplete);
    }

    private void OnComplete(CallbackResult result) => _animationComplete = true;
}
