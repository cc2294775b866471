/*
 * Queues one job for a villager who is working on an assignment that has an owner, and nothing
 * otherwise. The assignment's place decides which kind of job it is.
 */
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Agents;

/// <summary>Lets a villager work who has a place for it.</summary>
public class WorkingBehaviour(PathNetwork pathNetwork) : IAgentBehaviour
{
    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        if (Owner.GetModule<EmployeeDataProvider>() is not { IsWorking: true, CurrentAssignment: { Owner: not null } assignment } employee)
            return;
        // The order matters: a hunting place whose owner has a WorkingPlacePathModule gets the
        // stroll job, not the hunt.
        WorkJob job = assignment.Owner.HasModule<WorkingPlacePathModule>() ? new EmployeeStrollAndWorkJob(employee, pathNetwork)
            : assignment.WorkingPlaceType == WorkingPlaceType.ANIMAL_HUNT ? new HuntingJob(employee, pathNetwork)
            : new EmployeeWorkAnimationJob(employee, pathNetwork);
        AnimationJobs.Enqueue(job);
    }

    public void ResetTime()
    {
    }
}
