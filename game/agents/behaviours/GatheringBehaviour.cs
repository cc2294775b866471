using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Joins the others at the first place that has room.</summary>
public class GatheringBehaviour(PathNetwork pathNetwork) : IAgentBehaviour
{
    public PathNetwork BehaviorPathNetwork => pathNetwork;

    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        foreach (var building in Owner.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS))
        {
            if (building.CurrentState != GameEntityState.Placing && building.GetModule<GatheringPlaceModule>() is { } place && place.HasPlace())
            {
                AnimationJobs.Enqueue(new GatheringJob(pathNetwork, place, Owner));
                return;
            }
        }
    }

    public void ResetTime()
    {
    }
}
