using System.Numerics;
using Hollbek.Animations;

namespace Tuppets.Agents;

/// <summary>The figure of a creature, as its jobs drive it.</summary>
public interface IActorController
{
    /// <summary>How fast its clips play while it walks.</summary>
    float DefaultMovementSpeed { get; set; }

    /// <summary>What is left of the path; 0 without one.</summary>
    float GetDistanceToTarget();

    /// <param name="abortFadeTime">Seconds in which what plays now ends; below 0 it plays to its end first.</param>
    void PlayAnimation(string animName, AnimationCompleteCallback? onAnimComplete = null, float abortFadeTime = -1);

    void SetVisualState(string visualStateName, AnimationCompleteCallback? onVisualStateSet = null);

    /// <summary>Also forgets where the figure was to stand and look.</summary>
    void SetActivity(string activityName, AnimationCompleteCallback? onActivitySet = null);

    void StopAnimation();

    /// <summary>A path that isn't worth a step is a success at once.</summary>
    void MoveOnPath(Path path, float posTolerance, Action<MotionActionResult>? callback);

    void StopMove();

    /// <param name="tolerance">Degrees.</param>
    void SetTargetRotation(Quaternion rot, float tolerance);

    /// <summary>The exact spot where it is to stand; also the end of a path that it walks.</summary>
    void SetTargetPosition(Vector3 pos);

    /// <summary>Turns to face that point, at the end of the path when it walks.</summary>
    void SetLookAtPosition(Vector3 targetPos, float tolerance);

    void ForcePosition(Vector3 pos);

    /// <param name="fadeTime">Seconds.</param>
    void AbortCurrentAnimation(float fadeTime);

    /// <summary>Whether it faces what it was last told to look at.</summary>
    bool IsTargetRotationReached();

    AutoAnimationController GetAutoAnimationController();

    MotionState GetMotionState();

    Vector3 GetPosition();

    Quaternion GetRotation();

    Vector3 GetForwardDir();

    void ForceRotation(Quaternion rot);

    void ForceTargetRotation();

    void ForceTargetPosition();
}
