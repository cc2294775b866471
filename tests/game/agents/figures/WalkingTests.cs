/*
 * Drives a figure on a FigureStage and checks how it walks, turns, changes posture and reports the
 * end of what it was told to do. The test runner makes a new instance for each case, so the stage
 * and _results start fresh. A walk hands its outcome to _results.Add, and the tests step the stage
 * until an entry turns up there, which makes a walk that never ends fail as a timeout.
 */
using System.Numerics;
using Engine;

namespace Tuppets.Agents.Tests;

public sealed class WalkingTests : IDisposable
{
    private readonly FigureStage _stage = new();
    private readonly List<MotionActionResult> _results = [];

    private HumanActorController Figure => _stage.Figure;

    [Theory]
    [InlineData(0, 5)]
    [InlineData(5, 0)]
    [InlineData(-3, -4)]
    [InlineData(0, -5)]
    public void A_walk_ends_exactly_at_its_goal_and_never_jumps(float x, float z)
    {
        var goal = new Vector3(x, 0, z);
        _stage.Step(5);
        Figure.MoveOnPath(Path.Create([Vector3.Zero, goal]), 0, _results.Add);
        // These goals lie well beyond the stop distance, so no result may come from within
        // MoveOnPath itself.
        Assert.Empty(_results);
        var (last, longest) = (_stage.Position, 0f);
        // The condition runs before each step and once more after the last one, so the step that
        // brings the result is measured too. The first comparison is of a position with itself and
        // gives 0.
        _stage.StepUntil(() =>
        {
            longest = MathF.Max(longest, Vector3.Distance(last, _stage.Position));
            last = _stage.Position;
            return _results.Count > 0;
        });
        Assert.Equal([MotionActionResult.Success], _results);
        Assert.Equal(goal, _stage.Position);
        // The last step there is drawn, the others are walked at twice the clip's pace.
        Assert.InRange(longest, 0.02f, MecaDriver.DEFAULT_STOP_DISTANCE + 0.05f);
        // The walk may still be fading out when success is reported; these frames show that it no
        // longer carries the figure away.
        _stage.Step(40);
        Assert.True(Vector3.Distance(goal, _stage.Position) < 0.01f, $"Slid to {_stage.Position}");
        Assert.Equal(0, Figure.GetDistanceToTarget());
    }

    [Fact]
    public void A_corner_is_walked_round_close_to_the_path()
    {
        Figure.AheadDistance = 0.6f;
        var path = Path.Create([Vector3.Zero, new(0, 0, 4), new(4, 0, 4)]);
        Figure.MoveOnPath(path, 0, _results.Add);
        var farthest = 0f;
        _stage.StepUntil(() =>
        {
            var (x, z) = (_stage.Position.X, _stage.Position.Z);
            // Before the corner the error is the distance to the nearer of the two legs, x = 0 or
            // z = 4; beyond z = 4 it is the overshoot. At x 0.3, z 3.8 it is 0.2.
            farthest = MathF.Max(farthest, z < 4 ? MathF.Min(MathF.Abs(x), MathF.Abs(z - 4)) : z - 4);
            return _results.Count > 0;
        });
        Assert.InRange(farthest, 0, 0.35f);
    }

    [Theory]
    [InlineData("0.3 0, -0.8 0")]
    [InlineData("0 0.3, 0 -0.8")]
    [InlineData("0 0.5, 0.1 -0.6")]
    [InlineData("0.4 0.4, -0.4 0.3, 0.2 0.2")]
    [InlineData("0 -0.4, 0 0.6, 0 -0.2")]
    [InlineData("0 1, 0.3 0.2")]
    [InlineData("0.1 -0.45")]
    public void Even_a_crooked_way_has_an_end(string way)
    {
        Figure.AheadDistance = 0.7f;
        Figure.StopDistance = 0.12f;
        Figure.DefaultMovementSpeed = 2.8f;
        _stage.Step(3);
        // Each pair is x then z, and zero goes in front: "0.3 0, -0.8 0" leads from 0 to 0.3 and
        // back past the start to -0.8.
        Figure.MoveOnPath(Path.Create([Vector3.Zero, .. way.Split(", ").Select(point => new Vector3(float.Parse(point.Split(' ')[0]), 0, float.Parse(point.Split(' ')[1])))]), 0, _results.Add);
        // The lower bound of 1 rules out a result given before any step; 300 frames are ten
        // seconds.
        Assert.InRange(_stage.StepUntil(() => _results.Count > 0), 1, 300);
    }

    [Fact]
    public void A_path_within_the_stop_distance_is_a_success_at_once()
    {
        Figure.StopDistance = 0.8f;
        _stage.Step();
        // At 0.9 the goal is outside the stop distance of 0.8 but inside 0.8 + 0.2, so success
        // comes during the call. The next goal, at 1.1, is outside both and must add no result
        // yet.
        Figure.MoveOnPath(Path.Create([Vector3.Zero, new(0.9f, 0, 0)]), 0.2f, _results.Add);
        Assert.Equal([MotionActionResult.Success], _results);
        Figure.MoveOnPath(Path.Create([Vector3.Zero, new(1.1f, 0, 0)]), 0.2f, _results.Add);
        Assert.Single(_results);
    }

    [Fact]
    public void Each_path_has_one_result()
    {
        var other = new List<MotionActionResult>();
        // Stopping with no path under way must report nothing, or _results would hold an entry too
        // many below.
        Figure.StopMove();
        Figure.MoveOnPath(Path.Create([Vector3.Zero, new(0, 0, 5)]), 0, _results.Add);
        // The new path cancels the old one within this call, and only the old path's callback
        // hears of it.
        Figure.MoveOnPath(Path.Create([Vector3.Zero, new(0, 0, -5)]), 0, other.Add);
        Assert.Equal([MotionActionResult.Canceled], _results);
        _stage.Step(10);
        Figure.StopMove();
        Figure.StopMove();
        Assert.Equal([MotionActionResult.Canceled], other);
        _stage.StepUntil(() => Figure.GetMotionState() == MotionState.PlayAnimation);
    }

    [Theory]
    [InlineData(90)]
    [InlineData(-170)]
    [InlineData(12)]
    public void A_standing_figure_turns_to_what_it_looks_at_before_it_plays(float degrees)
    {
        _stage.Step(20);
        // The target is 3 above the ground, so the turn has to come from its direction alone and
        // not from its height.
        var target = Vector3.Transform(new Vector3(0, 3, 10), Angles.Turned(degrees));
        Figure.SetLookAtPosition(target, 0);
        // None of the three angles is within 5 degrees, so each case has to start as not reached.
        Assert.Equal(MathF.Abs(degrees) <= 5, Figure.IsTargetRotationReached());
        var last = Figure.Object.Turn;
        _stage.StepUntil(() =>
        {
            // A turn of more than 15 degrees in one frame counts as a jump, so a figure that snaps
            // round by 90 fails here.
            Assert.InRange(MathF.Abs(Angles.Difference(last, Figure.Object.Turn)), 0, 15);
            last = Figure.Object.Turn;
            return Figure.IsTargetRotationReached();
        });
        // The target may count as reached a little early; the extra two seconds bring the turn
        // within 0.2 degrees.
        _stage.Step(60);
        Assert.Equal(0, Angles.Difference(degrees, Figure.Object.Turn), 0.2f);
        Assert.Equal(MotionState.PlayAnimation, Figure.GetMotionState());
    }

    [Fact]
    public void A_sitting_figure_stands_up_before_it_walks_and_idles_after()
    {
        _stage.Step(5);
        Figure.SetActivity("sitting");
        _stage.Step(60);
        Assert.Equal("sit", _stage.Played[^1]);
        // Cleared so that the list holds just what begins from the walk order onwards.
        _stage.Played.Clear();
        Figure.MoveOnPath(Path.Create([Vector3.Zero, new(0, 0, 3)]), 0, _results.Add);
        // Stops at the first movement. By then the figure must have begun to stand up, and idle
        // must not have started.
        _stage.StepUntil(() => _stage.Position != Vector3.Zero);
        Assert.Equal(["sit_ts_default"], _stage.Played);
        _stage.StepUntil(() => _results.Count > 0);
        _stage.Step(20);
        Assert.Equal(["sit_ts_default", "idle"], _stage.Played);
    }

    [Fact]
    public void An_animation_reports_its_end_once_even_when_it_is_cut_short()
    {
        var ends = new List<string>();
        _stage.Step(10);
        Figure.PlayAnimation("happy", end => ends.Add($"{end.AnimationName} {end.AnimResult}"), 0.1f);
        _stage.StepUntil(() => _stage.Played[^1] == "happy");
        Assert.Empty(ends);
        Figure.AbortCurrentAnimation(0.2f);
        _stage.Step(3);
        // An animation that is cut short still ends as Success; Failed comes for a name the graph
        // doesn't have, and comes during the call.
        Assert.Equal(["happy Success"], ends);
        Figure.PlayAnimation("no such thing", end => ends.Add($"{end.AnimResult}"));
        Assert.Equal("Failed", ends[^1]);
    }

    [Fact]
    public void Figures_that_begin_together_dont_move_alike()
    {
        var figures = Enumerable.Range(0, 6).Select(_ => _stage.Add()).ToArray();
        _stage.Step(3);
        // Compares the six added figures by clip time in hundredths of a second, so tiny
        // differences don't count as variety.
        Assert.Equal(6, figures.Select(figure => MathF.Round(figure.Get<Animator>()!.Current.Time, 2)).Distinct().Count());
    }

    public void Dispose() => _stage.Dispose();
}
