using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Agents;

/// <summary>Goes where the player sends a villager, and waits for the word of one who is selected.</summary>
public class EmployeeBehaviour(PathNetwork pathNetwork, IMessageBus bus) : IAgentBehaviour, IGameEntityModule
{
    private const string Stuck = "employee_stucked";

    private readonly Camera? _mainCamera = World.Current.System<Cameras>().Main;
    private IBehaviourJob? _currentJob;
    private IBehaviourJob? _nextJob;

    public bool Selected
    {
        get;
        set
        {
            field = value;
            // The wait may still be in the queue, where nobody else would end it.
            if (!value && _currentJob is WaitForPlayerInputJob waiting)
                waiting.DoneForced = true;
        }
    }

    /// <summary>Whoever leaves the park arrives nowhere.</summary>
    public GameEntity Owner
    {
        get;
        set
        {
            field = value;
            if (value == null)
                CancelOrders();
        }
    } = null!;

    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        if (_currentJob?.IsDone(Owner, ctrl) == true)
            _currentJob = null;
        if (_nextJob != null)
            _currentJob?.DoneForced = true;
        else if (_currentJob == null && Selected)
            _nextJob = new WaitForPlayerInputJob(_mainCamera, Owner.GetModule<IAttachmentModule>());
        if (_nextJob == null)
            return;
        AnimationJobs.Enqueue(_nextJob);
        _currentJob = _nextJob;
        _nextJob = null;
    }

    public void ResetTime()
    {
    }

    /// <summary>Ends the walk that it is on, and one that it hasn't begun yet.</summary>
    public void CancelOrders()
    {
        var next = _nextJob;
        _nextJob = null;
        _currentJob?.DoneForced = true;
        next?.DoneForced = true;
    }

    /// <summary>Orders a walk. It begins when the job that runs has ended.</summary>
    /// <returns>False when no way leads there.</returns>
    public bool MoveTo(Cell start, Cell target, PathNetwork.PathGroups allowedPathGroups, EntityReachedTarget? onTargetReachedCallback, JobAborted? onJobAborted)
    {
        var path = pathNetwork.FindWayFrom(start, pathNetwork.GetNextFreeCell(target, allowedPathGroups), allowedPathGroups);
        CancelOrders();
        if (path.Nodes.Count == 0)
        {
            bus.Publish(new ShowHintMessage(this, new HintConfig(
                Stuck, Loca.Get("hint_" + Stuck), "", false, HintPriority.Low, 5, HintManager.RenderTypes.Arbitrarily, true)));
            return false;
        }
        _nextJob = new FollowPathJob(path, onTargetReachedCallback, onJobAborted);
        return true;
    }
}
