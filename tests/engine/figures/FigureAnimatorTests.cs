/*
 * Checks the state machine that drives a figure: changes between states, travel and turning, clips
 * put into slots, moments told to a Listener, and bones. The tests set parameters or call Play and
 * Fade, then Evaluate to apply this without letting time pass, or Run to advance in steps of 0.1
 * seconds. Times of a state are counted in lengths of its clip, so 2 means twice through.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class FigureAnimatorTests : FigureWorld
{
    /// <summary>
    /// SpecialA has no way in or out and is reached only by Play or Fade. SpecialB is entered from
    /// Idle by the trigger and has no way out either. The number after a steering parameter is the
    /// angle in degrees that a value of 1 stands for.
    /// </summary>
    private const string Villager = """
        <machine start="Idle" keepsState="true">
          <bool name="Walk"/><bool name="StandTurn"/><float name="Direction"/><float name="TurnDirection"/><trigger name="Jump"/>
          <state name="Idle"><to state="Walk" when="Walk" fade="0.2"/><to state="StandTurn" when="StandTurn"/><to state="SpecialB" when="Jump"/></state>
          <state name="Walk" clip="walk" travel="1" steer="Direction 360"><to state="Idle" when="!Walk"/></state>
          <state name="StandTurn" turn="TurnDirection 180"><clip name="turn"/><to state="Idle"/></state>
          <state name="SpecialA" slot="SpecialA"/>
          <state name="SpecialB" slot="SpecialB"/>
        </machine>
        """;

    [Fact]
    public void Walking_carries_the_figure_at_the_playback_speed_and_steers_it()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.Speed = 2;
        animator.SetBool("Walk", true);
        animator.Evaluate();
        // During the fade Current already names the state that is being entered, and Next names it
        // too. Next is empty once the 0.2 seconds are over.
        Assert.Equal("Base Layer.Walk", animator.Current.FullName);
        Assert.Equal("Walk", animator.Next.Name);
        Run(4);
        Assert.Equal("", animator.Next.Name);
        // Measured only after the fade, so that the blend from standing does not shorten the way.
        var start = animator.Object.Position;
        Run(10);
        // Ten steps are 1 second, at a playback speed of 2.
        Assert.Equal(2, animator.Object.Position.Z - start.Z, 2);
        animator.SetFloat("Direction", 0.25f);
        Run(5);
        // 0.25 * 360 = 90 degrees.
        Assert.Equal(90, animator.Object.Turn, 1);
        Assert.Empty(Lines);
    }

    [Fact]
    public void A_turn_on_the_spot_ends_where_it_was_asked_to()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.SetFloat("TurnDirection", -0.5f);
        animator.SetBool("StandTurn", true);
        animator.Evaluate();
        // The wish is taken back at once, but the turn has begun and must still run to its end.
        animator.SetBool("StandTurn", false);
        Run(12);
        // -0.5 * 180 = -90, which reads as 270.
        Assert.Equal(270, animator.Object.Turn, 1);
        Assert.Equal("Idle", animator.Current.Name);
        Assert.True(animator.Object.Position.Length() < 0.001f);
    }

    [Fact]
    public void A_clip_in_a_slot_plays_once_counts_beyond_its_end_and_tells_each_moment_once()
    {
        var animator = MakeAnimator(Villager, "boy");
        var heard = animator.Get<Listener>()!.Heard;
        animator.SetBool("Walk", true);
        Run(3);
        animator.Clips["SpecialA"] = animator.Get<Figure>()!.Model!.Clips["wave"].Once();
        // Filling a slot must not restart the machine or forget its parameters.
        Assert.Equal("Walk", animator.Current.Name);
        Assert.True(animator.GetBool("Walk"));
        // Walking may have told moments of its own, which do not belong to the count below.
        heard.Clear();
        animator.Play("SpecialA");
        animator.Evaluate();
        // A second Evaluate passes no time, so it must not tell a moment that lies at the start
        // twice.
        animator.Evaluate();
        Assert.Empty(heard);
        Run(10);
        Assert.Equal(["type|staging#identifier|high#", "type|staging#identifier|end#"], heard);
        // One second over a clip of 0.5 seconds is 2. The count goes on past the end although the
        // clip plays once, and the two moments are not told again.
        Assert.Equal(2, animator.Current.Time, 3);
        Assert.Equal(0.5f, animator.Current.Length, 3);
    }

    [Fact]
    public void Fading_into_the_end_of_the_same_state_ends_it_early()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.Clips["SpecialA"] = animator.Get<Figure>()!.Model!.Clips["wave"];
        animator.Play("SpecialA");
        Run(1);
        var state = animator.Current;
        Assert.Equal(0.2f, state.Time, 3);
        // The length of the fade is given in lengths of the state as well: 0.1 / 0.5 = 0.2. The
        // last argument is where to enter, and 1 is the end. So the state counts as over after 0.1
        // seconds.
        animator.Fade(state.Id, 0.1f / state.Length, 1);
        animator.Evaluate();
        Assert.True(animator.Current.Time >= 1);
    }

    [Fact]
    public void A_trigger_is_used_up_by_the_change_it_causes()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.SetTrigger("Jump");
        animator.Evaluate();
        Assert.Equal("SpecialB", animator.Current.Name);
        animator.Play("Idle");
        // Were the trigger still set, Idle would jump to SpecialB again here.
        animator.Evaluate();
        Assert.Equal("Idle", animator.Current.Name);
        // Parameters come grouped as floats, bools and triggers, not in the order of the machine's
        // text.
        Assert.Equal(["Direction", "TurnDirection", "Walk", "StandTurn", "Jump"], animator.Parameters.Select(parameter => parameter.Name));
    }

    [Fact]
    public void A_looping_clip_tells_its_moments_each_round_and_its_state_lasts_through_a_break()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.SetBool("Walk", true);
        animator.Evaluate();
        Run(20);
        // Two rounds in 2 seconds, with one moment each.
        Assert.Equal(2, animator.Get<Listener>()!.Heard.Count);
        animator.Object.SetActive(false);
        Run(2);
        animator.Object.SetActive(true);
        // The machine says keepsState; state and parameters must outlast the time switched off.
        Assert.Equal("Walk", animator.Current.Name);
        Assert.True(animator.GetBool("Walk"));
    }

    [Fact]
    public void Paused_nothing_moves()
    {
        var animator = MakeAnimator(Villager, "boy");
        animator.SetBool("Walk", true);
        animator.Evaluate();
        World.Time.Scale = 0;
        Run(5);
        // Evaluate has changed the state, but with a time scale of 0 no step adds to it.
        Assert.Equal(0, animator.Current.Time);
        Assert.Equal(Vector3.Zero, animator.Object.Position);
    }

    [Fact]
    public void Bones_anchors_and_what_they_hold_follow_the_clip_unmirrored()
    {
        var animator = MakeAnimator(Villager, "boy");
        var grip = animator.Object.Find("grip_r")!;
        animator.Evaluate();
        // The right hand is on the right, and forward is forward.
        Near(new Vector3(0.5f, 1, 0.1f), grip.Position);
        animator.Clips["SpecialA"] = animator.Get<Figure>()!.Model!.Clips["wave"];
        // Entering at 1 shows the last pose of the clip without having to run it.
        animator.Play("SpecialA", 1);
        animator.Evaluate();
        // Counted clockwise from above the quarter turn of the file, which counts the other way, is one to the left.
        Near(new Vector3(0.4f, 1, 0), grip.Position);
        Assert.Equal(270, grip.Turn, 1);
    }

    [Fact]
    public void Unknown_names_are_said_once_and_change_nothing()
    {
        var animator = MakeAnimator(Villager, "boy");
        for (var i = 0; i < 3; i++)
        {
            animator.SetBool("Fly", true);
            animator.Play("Heaven");
        }
        Assert.Equal("Idle", animator.Current.Name);
        // Six calls with two unknown names give two lines, one for each name.
        Assert.Equal(2, Lines.Count);
    }

    private static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{actual} instead of {expected}");
}
