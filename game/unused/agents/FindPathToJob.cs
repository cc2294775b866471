using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Looks for a way through the own park and moves along it, for creatures without a figure that walks.</summary>
public class FindPathToJob(Cell targetPosition) : BehaviourJob
{
    private Queue<Vector2> _path = [];
    private Vector2 _currentTarget;

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        // From the goal, so that the cells come in walking order.
        var cells = ServiceLocator.Get<IInstanceManager>().Own.PathNetwork.FindPath(targetPosition, entity.Spatial.Cell, PathNetwork.PathGroups.UnassignedDudes);
        _path = new Queue<Vector2>(cells.Select(node => new Vector2(node.X, node.Y)));
        if (_path.Count == 0)
            Logger.Log("unable to find path", LogLevel.Warning);
    }

    public override bool IsDone(GameEntity entity, IActorController? animator) => DoneForced || _path.Count == 0;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        if (_currentTarget == Vector2.Zero || Vector2.Distance(MoveToJob.PlaceOf(entity), _currentTarget) < MoveToJob.Reached)
        {
            if (!_path.TryDequeue(out _currentTarget))
                return;
        }
        MoveToJob.Move(entity, _currentTarget, dtime);
    }
}
