/*
 * Runs single jobs, and once a whole AgentModule, against a TestActor that notes the orders it
 * gets instead of moving. Take returns the orders noted since it was last called, so each check
 * covers one stretch of the job. The tests play the figure's part themselves by setting Position
 * or FacesTarget and by calling EndWalk or Succeed. What the walk's two callbacks report is
 * collected in _told.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Agents.Tests;

public sealed class JobTests : IDisposable
{
    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly GameEntity _villager = new();
    private readonly TestActor _figure = new();
    private readonly List<string> _told = [];

    public JobTests() => _villager.Spatial = new SimpleSpatialModule(_villager);

    [Fact]
    public void A_walk_takes_its_villager_along_and_tells_of_its_end()
    {
        var walk = MakeWalk();
        walk.Start(_villager, _figure);
        _figure.Position = new Vector3(4.5f, 0, -7.25f);
        walk.Update(_villager, _figure, 0.1f);
        // The figure's Z becomes the villager's Y with its sign turned, -7.25 to 7.25, and the
        // height is left out.
        Assert.Equal((4.5f, 7.25f), (_villager.Spatial.X, _villager.Spatial.Y));
        Assert.False(walk.IsDone(_villager, _figure));
        _figure.EndWalk!(MotionActionResult.Success);
        Assert.True(walk.IsDone(_villager, _figure));
        // Calling off a walk that has already arrived must not add "aborted".
        walk.DoneForced = true;
        Assert.Equal(["reached"], _told);
    }

    [Fact]
    public void A_walk_that_is_called_off_stops_and_tells_it_once()
    {
        var walk = MakeWalk();
        walk.Start(_villager, _figure);
        // Neither the second call-off, nor a later update, nor a late success from the figure may
        // add an order or another report.
        walk.DoneForced = true;
        walk.DoneForced = true;
        walk.Update(_villager, _figure, 0.1f);
        _figure.EndWalk!(MotionActionResult.Success);
        Assert.Equal(["aborted"], _told);
        Assert.Equal("walk, stop", _figure.Take());
        Assert.True(walk.IsDone(_villager, _figure));
    }

    [Fact]
    public void An_interrupted_walk_ends_without_a_step_when_its_turn_comes()
    {
        var agent = new AgentModule([]) { Owner = _villager, Controller = _figure };
        agent.AddBehaviourJob(MakeWalk(), false);
        agent.Advance(0);
        // The walk is stopped and the animation begins within this call, with no Advance in
        // between.
        agent.InterruptedCurrentJob(new PriorityAnimationJob("happy", null, 0.25f));
        Assert.Equal("walk, stop, play happy", _figure.Take());
        _figure.Succeed();
        // The walk's turn comes again after the animation. It has to leave the queue without a new
        // walk order or a second "aborted".
        for (var i = 0; i < 3; i++)
            agent.Advance(0.1f);
        Assert.Equal("", _figure.Take());
        Assert.Equal(["aborted"], _told);
        Assert.Empty(agent.BehaviorJobs);
    }

    [Fact]
    public void An_animation_waits_until_the_villager_looks_the_right_way()
    {
        var job = new SpecialAnimationJob("happy", false, new Vector3(0, 0, 5));
        job.Start(_villager, _figure);
        // 99 updates make 9.9 seconds and bring a single look; the hundredth reaches ten seconds
        // and the figure is told to look again.
        for (var i = 0; i < 99; i++)
            job.Update(_villager, _figure, 0.1f);
        Assert.Equal("default, look", _figure.Take());
        job.Update(_villager, _figure, 0.1f);
        Assert.Equal("look", _figure.Take());
        _figure.FacesTarget = true;
        // Once the figure faces the target, one more look comes before the animation, and the job
        // stays open until that animation succeeds.
        for (var i = 0; i < 3; i++)
            job.Update(_villager, _figure, 0.1f);
        Assert.Equal("look, play happy", _figure.Take());
        Assert.False(job.IsDone(_villager, _figure));
        _figure.Succeed();
        Assert.True(job.IsDone(_villager, _figure));
    }

    [Fact]
    public void Without_a_direction_a_state_is_set_at_once_and_can_be_called_off()
    {
        // Calling off a job that hasn't started gives the figure no order. Setting the flag back
        // to false makes the job usable again.
        var job = new SpecialAnimationJob("idleVar", true) { DoneForced = true };
        Assert.Equal("", _figure.Take());
        job.DoneForced = false;
        job.Start(_villager, _figure);
        job.Update(_villager, _figure, 0.1f);
        job.DoneForced = true;
        Assert.Equal("default, state idleVar, abort", _figure.Take());
        Assert.True(job.IsDone(_villager, _figure));
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The first callback is for arrival and the second for a walk called off, so _told shows which
    /// one ran.
    /// </summary>
    private FollowPathJob MakeWalk() => new(Path.Create([Vector3.Zero, Vector3.UnitX]), () => _told.Add("reached"), () => _told.Add("aborted"));
}
