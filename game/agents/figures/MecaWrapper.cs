/*
 * Drives a figure's animator as a state machine: each Update with a positive time step runs the
 * step for the present MotionState, then writes speed and direction to the animator. The driver
 * says what is wanted (walk, turn, stop, clip, place to match), and the code answers by setting
 * animator bools and then watching which state the animator is in before it moves on. Idle leads
 * to a walk, a turn on the spot or a clip; a walk ends through Stop, and clips follow one another
 * in PlayAnimation until none is ready.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations;

namespace Tuppets.Agents;

/// <summary>The legs of a figure: carries out what the driver asks for by the states of the figure's animator.</summary>
public class MecaWrapper(Animator animator) : IMecaWrapper
{
    private const string IdleState = "Idle";
    private const string WalkState = "Walk";
    private const string StandTurnState = "StandTurn";
    private const string SpecialState = "SpecialA";
    private const string TurnAround = "TurnAround";

    private const float WalkFade = 0.5f;
    private const float IdleFade = 0.25f;
    private const float LargestSlide = 0.2f;

    /// <summary>
    /// Steering as a share of a half turn, SteerRatio * MoveAngle / 180: an angle of 90 at a ratio
    /// of 1 gives 0.5.
    /// </summary>
    private readonly ContinuousFloat _moveDir = new(0);
    /// <summary>
    /// The item that PlayClip started last, null once it was completed. The driver's
    /// CurrentAnimation may already be the next one.
    /// </summary>
    private AutoAnimationPlaybackItem? _currentAnimation;
    private bool _hasPlayed;

    public float SteerRatio { get; set; } = 1;

    public MotionState MotionState { get; set; } = MotionState.Idle;

    public AnimatorMachine? Controller { get; set; }

    public float GetCurrentActiveStateNormalizedTime() => animator.Current.Time;

    public void SetCurrentActiveStateNormalizedTime(float nt, float fadeTime) => animator.MoveTo(nt, fadeTime);

    public void Update(IMecaDriver driver)
    {
        var dt = animator.World.Time.Delta;
        if (dt <= 0)
            return;
        switch (MotionState)
        {
            case MotionState.Idle:
                LeaveIdle(driver);
                break;
            case MotionState.StartWalk:
                // If the animator hasn't entered Walk by now, Idle takes over and begins the walk
                // again for as long as the driver asks. The Walk bool stays set meanwhile.
                MotionState = IsStateActive(WalkState) ? MotionState.Walk : MotionState.Idle;
                break;
            case MotionState.Walk:
                Walk(driver, dt);
                break;
            // Waits until the animator has left Walk. Only then may the bool be cleared, or the
            // turn could be lost before it began.
            case MotionState.StartTurnAround when !IsStateActive(WalkState):
                MotionState = MotionState.TurnAround;
                animator.SetBool(TurnAround, false);
                break;
            case MotionState.TurnAround:
                _moveDir.Change(0, dt);
                if (IsStateActive(WalkState))
                    MotionState = MotionState.Walk;
                break;
            case MotionState.StartStandTurn:
                StartStandTurn();
                break;
            // The order matters, for ApplyTargetMatching moves the figure: it runs only when the
            // animator is back in Idle, and the state is left once the driver needs no more
            // matching.
            case MotionState.StandTurn when IsStateActive(IdleState) && !ApplyTargetMatching(driver, dt, 1):
                MotionState = MotionState.Idle;
                break;
            case MotionState.Stop:
                Stop(driver, dt);
                break;
            case MotionState.PlayAnimation:
                PlayAnimation(driver, dt);
                break;
        }
        // The pattern takes in all four walking states before the && applies. A MoveSpeed of 0
        // gives speed 1, so the animator doesn't freeze in a walk.
        animator.Speed = MotionState is MotionState.StartWalk or MotionState.Walk or MotionState.StartTurnAround or MotionState.TurnAround && driver.MoveSpeed > 0
            ? driver.MoveSpeed : 1;
        animator.SetFloat("Direction", _moveDir.Value);
    }

    /// <summary>A fade as a share of the state. Where a clip ends, the fade ends with it.</summary>
    internal static float NormalizeFadeTime(float fade, StateInfo state)
    {
        if (fade <= 0)
            return fade;
        var played = state.Time - MathF.Floor(state.Time);
        // With a length of 2, a time of 0.9 and a fade of 0.5, only 0.2 is left: a clip that
        // doesn't loop gets the share 0.1, a looping one 0.5 / 2 = 0.25.
        return fade > state.Length * (1 - played) && !state.Loops ? 1 - played : fade / state.Length;
    }

    /// <summary>Whether what is left of the clip is no more than the fade into the next one.</summary>
    internal static bool IsClipComplete(float fade, StateInfo state) => fade / state.Length >= 1 - state.Time;

    /// <summary>
    /// False without a current animation, so callers may use CurrentAnimation without a null check
    /// after it.
    /// </summary>
    private static bool IsReady(IMecaDriver driver) => driver.CurrentAnimation?.State == AutoAnimationPlaybackState.Ready && !IsTurnDue(driver);

    /// <summary>Nothing is played before the figure looks about where it should.</summary>
    private static bool IsTurnDue(IMecaDriver driver) => driver.IsStandTurnRequested() && MathF.Abs(driver.MoveAngle) > MecaDriver.LargestLean;

    /// <summary>
    /// A ready clip goes before a turn, and a turn before a walk. A turn that is due makes IsReady
    /// false and so still comes before the clip.
    /// </summary>
    private void LeaveIdle(IMecaDriver driver)
    {
        // A walk that was over before its first step must not begin after all: nobody would end it.
        if (!driver.IsWalkRequested())
            animator.SetBool(WalkState, false);
        if (IsReady(driver))
        {
            MotionState = MotionState.PlayAnimation;
            PlayClip(driver.CurrentAnimation!, driver.CurrentClipFadeTime);
        }
        else if (driver.IsStandTurnRequested())
        {
            Begin(MotionState.StartStandTurn, StandTurnState, driver);
        }
        else if (driver.IsWalkRequested())
        {
            Begin(MotionState.StartWalk, WalkState, driver);
            _moveDir.Set(SteerRatio * driver.MoveAngle / 180);
        }
    }

    /// <summary>
    /// The sign of the angle is kept in TurnDirection: -90 becomes -0.5.
    /// </summary>
    private void Begin(MotionState state, string parameter, IMecaDriver driver)
    {
        MotionState = state;
        animator.SetBool(parameter, true);
        animator.SetFloat("TurnDirection", driver.MoveAngle / 180);
    }

    private void Walk(IMecaDriver driver, float dt)
    {
        // Who has arrived stops first and turns then, or he would walk away from his goal.
        if (IsStateActive(WalkState) && driver.IsTurnAroundRequested() && !driver.IsStopRequested())
        {
            MotionState = MotionState.StartTurnAround;
            animator.SetBool(TurnAround, true);
            // Its sign decides to which side the figure turns.
            _moveDir.Set(SteerRatio * driver.MoveAngle / 180);
        }
        else if (IsStateActive(WalkState) && driver.IsStopRequested())
        {
            MotionState = MotionState.Stop;
            animator.SetBool(WalkState, false);
        }
        else
        {
            _moveDir.Change(SteerRatio * driver.MoveAngle / 180, dt);
        }
    }

    /// <summary>
    /// Repeated with each update until the animator has entered StandTurn. Walk is cleared so that
    /// it can't compete with the turn, and StandTurn is cleared on entry so that the turn isn't
    /// taken twice.
    /// </summary>
    private void StartStandTurn()
    {
        if (IsStateActive(StandTurnState))
        {
            MotionState = MotionState.StandTurn;
            animator.SetBool(StandTurnState, false);
            return;
        }
        animator.Play(IdleState);
        animator.SetBool(StandTurnState, true);
        animator.SetBool(WalkState, false);
    }

    /// <summary>
    /// A ready clip may cut the halt short. Otherwise the figure is drawn to its place even before
    /// Idle is active, at five times the rate of a stand turn; when a turn is due the matching is
    /// skipped, so that Idle can start the turn.
    /// </summary>
    private void Stop(IMecaDriver driver, float dt)
    {
        _moveDir.Change(0, dt);
        if (IsReady(driver))
        {
            MotionState = MotionState.PlayAnimation;
            PlayClip(driver.CurrentAnimation!, driver.CurrentClipFadeTime);
        }
        else if ((IsTurnDue(driver) || !ApplyTargetMatching(driver, dt, 5)) && IsStateActive(IdleState))
        {
            MotionState = MotionState.Idle;
        }
    }

    private void PlayAnimation(IMecaDriver driver, float dt)
    {
        // This has to come before IsReady is asked, since UpdateCurrentAnimation lets the driver
        // move on to the item that is checked there.
        if (_currentAnimation == null || HasEnded(_currentAnimation, driver))
        {
            _currentAnimation?.Complete();
            _currentAnimation = null;
            driver.UpdateCurrentAnimation();
        }
        if (IsReady(driver))
        {
            if (IsStateActive(WalkState))
                animator.SetBool(WalkState, false);
            PlayClip(driver.CurrentAnimation!, driver.CurrentClipFadeTime);
        }
        else if (_currentAnimation != null)
        {
            MatchWhilePlaying(driver, dt);
        }
        else if (driver.IsWalkRequested())
        {
            Begin(MotionState.StartWalk, WalkState, driver);
            // The animator takes fades as a share of the current state: 0.5 in a state of length 2
            // is 0.25.
            animator.Fade(WalkState, WalkFade / animator.Current.Length);
        }
        else
        {
            MotionState = MotionState.Idle;
            animator.Fade(IdleState, IdleFade / animator.Current.Length);
        }
    }

    /// <summary>
    /// A clip ends early by the length of the next fade, so that the two overlap: with a length of
    /// 2 and a fade of 0.5 it counts as over from time 0.75. A pastime also gives way to a turn
    /// that is due.
    /// </summary>
    private bool HasEnded(AutoAnimationPlaybackItem item, IMecaDriver driver) =>
        IsStateActive(WalkState)
        || (IsStateActive(SpecialState) && IsClipComplete(driver.CurrentClipFadeTime, animator.Current))
        || (item.IsPastime && IsTurnDue(driver));

    private void PlayClip(AutoAnimationPlaybackItem item, float fade)
    {
        _currentAnimation = item;
        // Taken before the switch, while Current is still the state that is being left.
        var share = NormalizeFadeTime(fade, animator.Current);
        // Those who are there when the park opens must not all begin to breathe at once.
        var start = _hasPlayed || !item.IsPastime ? 0 : animator.World.Random.NextSingle();
        _hasPlayed = true;
        // All clips share this one state, so the clip must be in its slot before the state is
        // entered.
        animator.Clips[SpecialState] = item.Clip;
        if (share > 0)
            animator.Fade(SpecialState, share, start);
        else
            animator.Play(SpecialState, start);
        animator.Evaluate();
        // Start has to take the item out of Ready, or the next update would play the clip from its
        // beginning again.
        item.Start();
    }

    /// <summary>
    /// Returns whether the driver still asked for matching, not whether the figure has arrived.
    /// With a factor of 5 and a dt of 0.02 it moves by up to 0.05 and turns by up to 9 degrees.
    /// </summary>
    private bool ApplyTargetMatching(IMecaDriver driver, float dt, float factor)
    {
        if (!driver.IsMatchRequired(out var position, out var rotation))
            return false;
        Approach(position, dt * factor * 0.5f);
        Turn(rotation, dt * factor * 90);
        return true;
    }

    private void MatchWhilePlaying(IMecaDriver driver, float dt)
    {
        if (!driver.IsMatchRequired(out var position, out var rotation))
            return;
        // A larger gap is closed in one jump, as a long slide would show during a clip. At 0.4 a
        // second the longest slide, 0.2, takes half a second.
        var isFar = position is { } place && Vector3.Distance(place, animator.Object.Position) > LargestSlide;
        Approach(position, isFar ? float.MaxValue : dt * 0.4f);
        Turn(rotation, dt * (IsTurnDue(driver) ? 240 : 30));
    }

    private void Approach(Vector3? target, float most)
    {
        if (target is not { } goal)
            return;
        var way = goal - animator.Object.Position;
        // The last step lands on the goal instead of passing it. This also covers a distance of
        // zero, which Normalize could not handle.
        animator.Object.Position = way.Length() <= most ? goal : animator.Object.Position + Vector3.Normalize(way) * most;
    }

    private void Turn(Quaternion? target, float most)
    {
        if (target is { } rotation)
            animator.Object.Rotation = Angles.Towards(animator.Object.Rotation, rotation, most);
    }

    private bool IsStateActive(string name) => animator.Current.Name == name;
}
