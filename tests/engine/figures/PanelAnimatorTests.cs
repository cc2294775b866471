/*
 * Drives an animator with small machines written as text and checks the scale, parts, events and
 * log lines that come of it. `Panel` is the machine of an opening and closing panel, shared by the
 * first three tests; the others bring their own. Time passes only in `Run`, at 0.1 s a frame, so
 * the frame counts are chosen against curves that last 0.4 s.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class PanelAnimatorTests : FigureWorld
{
    /// <summary>
    /// `Close` has two ways out. The one without a condition waits for the end of the clip, which
    /// also calls `OnClosed`; the one with `IsOpen` can be taken before that. A test relies on this
    /// when it opens the panel again halfway.
    /// </summary>
    private const string Panel = """
        <machine>
          <bool name="IsOpen"/>
          <state name="Closed" clip="closed"><to state="Open" when="IsOpen"/></state>
          <state name="Open" clip="open"><to state="Close" when="!IsOpen" fade="0.1"/></state>
          <state name="Close" clip="close" end="OnClosed"><to state="Closed"/><to state="Open" when="IsOpen"/></state>
          <clip name="closed"><track change="scale" curve="0"/></clip>
          <clip name="open"><track change="scale" curve="0 0, 0.4 1"/><event at="0.2" text="half"/></clip>
          <clip name="close"><track change="scale" curve="0 1, 0.4 0"/></clip>
        </machine>
        """;

    [Fact]
    public void A_panel_grows_shrinks_and_tells_its_end_once()
    {
        var animator = MakeAnimator(Panel);
        var heard = animator.Get<Listener>()!.Heard;
        Run(1);
        Assert.Equal(0, animator.Object.LocalScale.X);
        animator.SetBool("IsOpen", true);
        Assert.True(animator.GetBool("IsOpen"));
        // Half size is curve time 0.2, or two frames of 0.1, so one of these three frames passes
        // before the clip moves on.
        Run(3);
        Assert.Equal(0.5f, animator.Object.LocalScale.X, 3);
        Run(5);
        Assert.Equal(Vector3.One, animator.Object.LocalScale);
        Assert.Equal(["half"], heard);
        animator.SetBool("IsOpen", false);
        // Closing is still under way after four frames, so the end must not have been told yet.
        // The next twenty leave ample time for a second call, which would show up in the list.
        Run(4);
        Assert.Equal(["half"], heard);
        Run(20);
        Assert.Equal(["half", "closed"], heard);
        Assert.Equal("Closed", animator.Current.Name);
        Assert.Empty(Lines);
    }

    [Fact]
    public void Opened_again_while_closing_it_tells_no_end()
    {
        var animator = MakeAnimator(Panel);
        Open(animator);
        animator.SetBool("IsOpen", false);
        // Three frames stop in the middle of `Close`. Running on to its end here would call
        // `OnClosed` and spoil the test.
        Run(3);
        animator.SetBool("IsOpen", true);
        Run(20);
        Assert.DoesNotContain("closed", animator.Get<Listener>()!.Heard);
        Assert.Equal(Vector3.One, animator.Object.LocalScale);
    }

    [Fact]
    public void Switched_off_it_answers_no_forgets_all_and_tells_no_end()
    {
        var animator = MakeAnimator(Panel);
        Open(animator);
        animator.SetBool("IsOpen", false);
        Run(3);
        // Set to true just before the object goes off, so that the false read below shows a lost
        // value and not the one set earlier.
        animator.SetBool("IsOpen", true);
        animator.Object.SetActive(false);
        Assert.False(animator.GetBool("IsOpen"));
        Run(20);
        animator.Object.SetActive(true);
        // No frame has run since the object came back: the first state and its scale of 0 are
        // there at once.
        Assert.Equal("Closed", animator.Current.Name);
        Assert.Equal(0, animator.Object.LocalScale.X);
        animator.SetBool("IsOpen", true);
        Assert.True(animator.GetBool("IsOpen"));
        Assert.DoesNotContain("closed", animator.Get<Listener>()!.Heard);
    }

    [Fact]
    public void A_closing_clip_that_is_missing_still_ends()
    {
        var animator = MakeAnimator("""
            <machine><bool name="IsOpen" value="true"/>
              <state name="Open" clip="gone"><to state="Close" when="!IsOpen"/></state>
              <state name="Close" clip="lost" end="OnClosed"/></machine>
            """);
        Run(1);
        animator.SetBool("IsOpen", false);
        // Neither `gone` nor `lost` is defined as a clip. The state still ends, a single time
        // although thirty frames pass, and the log holds two lines rather than one for each frame.
        Run(30);
        Assert.Equal(["closed"], animator.Get<Listener>()!.Heard);
        Assert.Equal(2, Lines.Count);
    }

    [Fact]
    public void Clips_move_parts_and_numbers_of_components_and_leave_the_rest_alone()
    {
        var animator = MakeAnimator("""
            <machine><state name="Go"><clip name="go"/></state>
              <clip name="go"><track on="bar" change="Gauge.Fill" curve="0 2, 0.4 6"/><track on="bar" change="x" curve="0 0, 0.4 10"/><track on="none" change="x"/></clip></machine>
            """);
        // Made after the machine was set, so the track has to find `bar` by name later than that.
        // Its place away from zero shows how a track treats the place it finds.
        var bar = new SceneObject("bar", animator.Object) { LocalPosition = new Vector3(5, 3, 0) };
        var gauge = bar.Add<Gauge>();
        // Two frames reach curve time 0.2, the middle. `Fill` is 2 + (6 - 2) / 2 = 4. The x track
        // gives 5, which is added to the 5 the bar began with, while y keeps its 3.
        Run(2);
        Assert.Equal(4, gauge.Fill);
        Assert.Equal(new Vector3(10, 3, 0), bar.LocalPosition);
        Run(8);
        // The clip is over by now, so a place set from outside must stay. An animator that went on
        // writing its last value would move the bar back.
        bar.LocalPosition = Vector3.Zero;
        Run(2);
        Assert.Equal(Vector3.Zero, bar.LocalPosition);
        Assert.Single(Lines);
    }

    /// <summary>
    /// Every case costs the whole machine and logs one line with the given word. `(3)` is the line
    /// number in the file: two line breaks come before the faulty state.
    /// </summary>
    [Theory]
    [InlineData("<machine><state name=\"A\" clipp=\"x\"/></machine>", "clipp")]
    [InlineData("<machine><state name=\"A\"><to state=\"B\"/></state></machine>", "B")]
    [InlineData("<machine><state name=\"A\"><to state=\"A\" when=\"Hop\"/></state></machine>", "Hop")]
    [InlineData("<machine>\n\n<state name=\"A\"><go/></state></machine>", "(3)")]
    [InlineData("<machine><state name=\"A\" speed=\"fast\"/></machine>", "speed")]
    public void Faults_in_a_machine_are_named(string file, string word)
    {
        Assert.Null(MakeAnimator(file).Machine);
        Assert.Contains(word, Assert.Single(Lines));
    }

    /// <summary>
    /// The first frame lets the machine settle in `Closed`. Ten more are enough for the 0.4 s of
    /// the opening clip.
    /// </summary>
    private void Open(Animator animator)
    {
        Run(1);
        animator.SetBool("IsOpen", true);
        Run(10);
    }

    public sealed class Gauge : Component
    {
        /// <summary>
        /// The track names this as `Gauge.Fill`, so renaming the class or the field breaks the
        /// machine text above.
        /// </summary>
        public float Fill;
    }
}
