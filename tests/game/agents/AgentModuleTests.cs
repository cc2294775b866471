/*
 * Checks the order in which AgentModule asks its behaviours for work and starts, updates, stops
 * and interrupts jobs. The nested Behaviour and Job do nothing but write to the shared _events
 * list, so one string shows how their calls interleave. Take joins and empties that list, which is
 * why each assertion covers only what happened since the previous one.
 */
using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents.Tests;

public class AgentModuleTests
{
    private readonly List<string> _events = [];

    [Fact]
    public void Jobs_follow_each_other_and_behaviours_fill_the_gaps()
    {
        var agent = new AgentModule([new Behaviour(this, "work", 0), new Behaviour(this, "rest", 1), new Behaviour(this, "never", 1)]);
        agent.Advance(0);
        Assert.Equal("work rest", Take());
        // The first Advance only filled the queue. The second starts the job and the third updates
        // it, so three calls are needed before an update shows.
        agent.Advance(0);
        agent.Advance(0);
        Assert.Equal("start rest update rest", Take());

        agent.AddBehaviourJob(new Job(this, "a"), true);
        agent.AddBehaviourJob(new Job(this, "b"), false);
        // Adding a job has no effect until the next Advance, which then resets each of the three
        // behaviours, stops "rest" and starts "a".
        Assert.Equal("", Take());
        agent.Advance(0);
        Assert.Equal("reset reset reset stop rest start a", Take());
        Assert.True(agent.CurrentJobIsOfType<Job>());
        // The type must match exactly: a Job implements IBehaviourJob, yet asking for the
        // interface gives false.
        Assert.False(agent.CurrentJobIsOfType<IBehaviourJob>());
    }

    [Fact]
    public void An_interruption_starts_at_once_where_there_is_a_figure()
    {
        var agent = new AgentModule([]);
        agent.AddBehaviourJob(new Job(this, "walk"), false);
        agent.Advance(0);
        // Without a Controller the interrupting job is dropped, so "lost" leaves no event.
        agent.InterruptedCurrentJob(new Job(this, "lost"));
        agent.Controller = new TestActor();
        agent.InterruptedCurrentJob(new Job(this, "wave"));
        Assert.Equal("start walk stop walk start wave", Take());
        agent.CancelCurrentJob();
        agent.Advance(0);
        agent.Advance(0);
        // The interrupted walk is still held after "wave" ends. It gets a second stop, but neither
        // a second start nor an update.
        Assert.Equal("stop wave stop walk", Take());
    }

    private string Take()
    {
        var events = string.Join(' ', _events);
        _events.Clear();
        return events;
    }

    private sealed class Behaviour(AgentModuleTests test, string name, int jobs) : IAgentBehaviour
    {
        public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
        {
            test._events.Add(name);
            for (var i = 0; i < jobs; i++)
                AnimationJobs.Enqueue(new Job(test, name));
        }

        public void ResetTime() => test._events.Add("reset");
    }

    private sealed class Job(AgentModuleTests test, string name) : IBehaviourJob
    {
        public bool DoneForced { get; set; }

        public bool JobStarted { get; set; }

        public void Start(GameEntity entity, IActorController? animator)
        {
            JobStarted = true;
            test._events.Add("start " + name);
        }

        public void Stop(GameEntity entity, IActorController? animator) => test._events.Add("stop " + name);

        public bool IsDone(GameEntity entity, IActorController? animator) => DoneForced;

        public void Update(GameEntity entity, IActorController? animator, float dtime) => test._events.Add("update " + name);

        public Vector3 GetJobDirection() => Vector3.Zero;
    }
}
