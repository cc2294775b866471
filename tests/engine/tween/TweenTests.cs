/*
 * Checks tweens, eases and curves by stepping a world in frames of 0.1 seconds and comparing the
 * values with ones worked out by hand. A test starts tweens on _thing or through Tweens, lets Run
 * pass some frames, then looks at the object or at what the callbacks noted. Counts of frames
 * therefore stand for times: Run(5) is half a second.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private const float Frame = 0.1f;

    private readonly World _world = new();
    private readonly SceneObject _thing;

    /// <summary>
    /// Field initialisers run first, so the world exists before the object, which is not handed
    /// one.
    /// </summary>
    public TweenTests() => _thing = new SceneObject("thing");

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Worked out with the usual formulas at 0.5: the square is 0.25, 1 - 0.5³ is 0.875, and the
    /// bounce gives 7.5625 * (0.5 - 1.5 / 2.75)² + 0.75 = 0.765625.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.5f)]
    [InlineData(Ease.InQuad, 0.25f)]
    [InlineData(Ease.InOutCubic, 0.5f)]
    [InlineData(Ease.OutCubic, 0.875f)]
    [InlineData(Ease.InOutSine, 0.5f)]
    [InlineData(Ease.OutBounce, 0.765625f)]
    public void Eases_reach_the_middle_as_they_should(Ease ease, float middle) => Assert.Equal(middle, ease.At(0.5f), 4);

    [Fact]
    public void Every_ease_begins_at_its_start_and_ends_at_its_end_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0));
            Assert.Equal(1, ease.At(1));
            Assert.InRange(ease.At(0.001f), -0.01f, 0.01f);
            Assert.InRange(ease.At(0.999f), 0.99f, 1.01f);
        }
    }

    [Fact]
    public void Values_are_read_when_the_delay_is_over()
    {
        var done = 0;
        // The object is moved to 2 during the delay, and the tween must start from there: halfway
        // it stands at 2 + (10 - 2) / 2 = 6.
        _thing.MoveTo(new Vector3(10, 0, 0), 0.4f, Ease.Linear).After(0.2f).Then(() => done++);
        _thing.Position = new Vector3(2, 0, 0);
        Run(2);
        Assert.Equal(2, _thing.Position.X, 3);
        Run(2);
        Assert.Equal(6, _thing.Position.X, 3);
        Assert.Equal(0, done);
        Run(2);
        Assert.Equal(10, _thing.Position.X, 3);
        Assert.Equal(1, done);
        Assert.False(Tweens.IsTweened(_thing));
    }

    [Fact]
    public void A_squash_of_tweens_on_one_object_ends_at_its_rest_scale()
    {
        var low = new Vector3(1, 0.9f, 1);
        // Two rounds, at 0 and 0.2: down, up, down, up, each 0.1 long. The tween without duration
        // at 0.4 then sets the rest scale exactly.
        for (var time = 0f; time < 0.3f; time += 0.2f)
        {
            _thing.ScaleTo(low, 0.1f, Ease.Linear).After(time);
            _thing.ScaleTo(Vector3.One, 0.1f, Ease.Linear).After(time + 0.1f);
        }
        _thing.ScaleTo(Vector3.One, 0, Ease.Linear).After(0.4f);
        Run(1);
        Assert.Equal(0.9f, _thing.LocalScale.Y, 3);
        Run(5);
        Assert.Equal(Vector3.One, _thing.LocalScale);
        Assert.False(Tweens.IsTweened(_thing));
    }

    [Fact]
    public void Cancelling_leaves_a_move_where_it_is_and_calls_nobody()
    {
        var done = false;
        _thing.MoveTo(Vector3.UnitX, 1, Ease.Linear).Then(() => done = true);
        Run(5);
        Tweens.Cancel(_thing);
        Run(10);
        Assert.Equal(0.5f, _thing.Position.X, 3);
        Assert.False(done);
    }

    [Fact]
    public void A_looping_punch_is_cancelled_by_name_and_leaves_no_dent()
    {
        var other = new SceneObject("other");
        _thing.PunchScale(Vector3.One * 0.5f, 0.7f).Repeated().Named("pulse");
        var move = other.MoveTo(Vector3.UnitX, 5);
        // 2.2 seconds are three rounds of 0.7 and 0.1 of the fourth, so the scale is off its rest.
        // Cancelling must restore it at once, without a step.
        Run(22);
        Assert.NotEqual(Vector3.One, _thing.LocalScale);
        Tweens.Cancel("pulse");
        Assert.Equal(Vector3.One, _thing.LocalScale);
        Assert.True(move.IsRunning);
    }

    [Fact]
    public void Paused_time_holds_tweens_that_do_not_ask_for_real_time()
    {
        _world.Time.Scale = 0;
        var value = 0f;
        _thing.MoveTo(Vector3.UnitX, 0.2f);
        Tweens.Value(_thing, 0, 8, 0.2f, v => value = v).InRealTime();
        Run(3);
        Assert.Equal(0, _thing.Position.X);
        Assert.Equal(8, value);
    }

    [Fact]
    public void A_destroyed_object_ends_its_tweens_without_a_call_and_a_failing_callback_ends_only_its_own()
    {
        var calls = 0;
        _thing.MoveTo(Vector3.UnitX, 0.3f).Then(() => calls++);
        Tweens.Value(null, 0, 1, 0.3f, _ => throw new InvalidOperationException("broken"));
        // Adding 10 here and 1 above lets the sum tell which callbacks ran: 10 means this one
        // alone, once.
        Tweens.Value(null, 0, 1, 0.3f, _ => { }).Then(() => calls += 10);
        _thing.Destroy();
        Run(5);
        Assert.Equal(10, calls);
    }

    [Fact]
    public void A_path_leads_evenly_through_its_points()
    {
        _thing.Position = Vector3.Zero;
        // Both legs are equally long, about 2.83, so half of the time leads to the middle point.
        _thing.MoveAlong([new Vector3(2, 2, 0), new Vector3(4, 0, 0)], 1, Ease.Linear);
        Run(5);
        Assert.True(Vector3.Distance(new Vector3(2, 2, 0), _thing.Position) < 0.05f, $"{_thing.Position}");
        Run(5);
        Assert.Equal(new Vector3(4, 0, 0), _thing.Position);
    }

    [Fact]
    public void Rounds_start_again_or_run_back()
    {
        var values = new List<float>();
        // A round lasts two frames: 1 and 2 on the way out, 1 and 0 on the way back. Rounding
        // takes off float noise.
        Tweens.Value(_thing, 0, 2, 0.2f, v => values.Add(MathF.Round(v, 2))).Repeated(2, true);
        Run(4);
        Assert.Equal([1, 2, 1, 0], values);
    }

    [Fact]
    public void Curves_are_written_as_points()
    {
        // An ease shapes the stretch that leads to its point: at 0.5 the value is 2 * 0.5² = 0.5.
        // Beyond the ends the outer values hold.
        var curve = Curve.Parse("0 0, 1 2 InQuad, 2 1");
        Assert.Equal([0, 0.5f, 2, 1.5f, 1], new[] { -1, 0.5f, 1, 1.5f, 9 }.Select(curve.At));
        Assert.Equal(3, Curve.Parse("3").At(5));
        Assert.Throws<FormatException>(() => Curve.Parse("0 0, much"));
    }

    private void Run(int frames)
    {
        for (var i = 0; i < frames; i++)
            _world.Step(Frame);
    }
}
