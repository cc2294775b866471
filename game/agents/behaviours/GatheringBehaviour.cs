/*
 * Queues a GatheringJob on each call that finds a gathering place for the owner's cell, and leaves
 * the queue untouched otherwise. It keeps no state between calls.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Joins the others where there is room.</summary>
public class GatheringBehaviour(PathNetwork pathNetwork) : IAgentBehaviour
{
    public PathNetwork BehaviorPathNetwork => pathNetwork;

    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        if (Owner.EntityManager.FindGatheringPlace(Owner.Spatial.Cell) is { } place)
            AnimationJobs.Enqueue(new GatheringJob(pathNetwork, place, Owner));
    }

    public void ResetTime()
    {
    }
}
