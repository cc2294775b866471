using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Agents;

/// <summary>Lets a villager work who has a place for it.</summary>
public class WorkingBehaviour(PathNetwork pathNetwork) : IAgentBehaviour
{
    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        if (Owner.GetModule<EmployeeDataProvider>() is not { IsWorking: true, CurrentAssignment: { } assignment } employee)
        {
            return;
        }
        // Each kind of work is a feature of its own.
        var job = assignment.Owner.HasModule<WorkingPlacePathModule>() ? Features.Create<IBehaviourJob>("EmployeeStrollAndWorkJob", employee, pathNetwork)
            : Features.Find<IWorkingPlace>("HuntingTarget")?.IsInstanceOfType(assignment.WorkingPlace) == true ? Features.Create<IBehaviourJob>("HuntingJob", employee, pathNetwork)
            : Features.Create<IBehaviourJob>("EmployeeWorkAnimationJob", employee);
        if (job != null)
        {
            AnimationJobs.Enqueue(job);
        }
    }

    public void ResetTime()
    {
    }
}
