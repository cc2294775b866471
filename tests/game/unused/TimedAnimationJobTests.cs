/*
 * Checks that a timed animation job reports its end once its time has run out, calls its callback
 * a single time, and is done at once when there is no figure to animate.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Agents.Tests;

public sealed class TimedAnimationJobTests : IDisposable
{
    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly GameEntity _villager = new();
    private readonly TestActor _figure = new();
    private readonly List<string> _told = [];

    [Fact]
    public void Timed_jobs_tell_once_and_last_no_time_without_a_figure()
    {
        var job = new CallbackTimedAnimationJob("wave", 0.25f, Vector3.UnitX, () => _told.Add("over"));
        job.Update(_villager, _figure, 0.25f);
        // One update of the full duration does not finish the job; the next one does.
        Assert.False(job.IsDone(_villager, _figure));
        job.Update(_villager, _figure, 0.25f);
        Assert.True(job.IsDone(_villager, _figure));
        Assert.True(job.IsDone(_villager, _figure));
        Assert.Equal(["over"], _told);
        Assert.True(new TimedAnimationJob("wave", 9, default).IsDone(_villager, null));
    }

    public void Dispose() => _world.Dispose();
}
