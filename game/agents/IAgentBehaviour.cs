using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>A source of jobs, asked whenever a creature has nothing to do.</summary>
public interface IAgentBehaviour
{
    void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl);

    /// <summary>A job has ended: the behaviour's own timers start anew.</summary>
    void ResetTime();
}
