using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Goes to a place where villagers meet and does there what its spot is for, until told otherwise. The spot is taken from the start.</summary>
public class GatheringJob : BehaviourJob
{
    private readonly AnimationSpotComponent? _currentSpot;
    private readonly GatheringPlaceModule _place;
    private readonly PathNetwork _pathNetwork;
    private readonly GameEntity _tuppet;
    private bool _doneForced;
    private bool _moving;
    private bool _spotReached;

    public GatheringJob(PathNetwork pathNetwork, GatheringPlaceModule gatheringPlace, GameEntity tuppet)
    {
        _pathNetwork = pathNetwork;
        _place = gatheringPlace;
        _tuppet = tuppet;
        _currentSpot = gatheringPlace.GetFreeAnimationSpot();
        if (_currentSpot != null)
        {
            _currentSpot.Tuppet = tuppet;
            _currentSpot.Occupied = true;
        }
    }

    public override bool DoneForced
    {
        get => _doneForced;
        set
        {
            if (value)
                OwnSpot?.Occupied = false;
            _doneForced = value;
        }
    }

    // Pictures are used again: the spot may lie in the pool by now, or at another place with another villager on it.
    private AnimationSpotComponent? OwnSpot =>
        !_doneForced && _currentSpot.Alive() is { Object.ActiveInHierarchy: true } spot && spot.Tuppet == _tuppet ? spot : null;

    public override void Start(GameEntity entity, IActorController? animator)
    {
        base.Start(entity, animator);
        if (OwnSpot is not { } spot || animator == null)
        {
            DoneForced = true;
            return;
        }
        // Behind the loading screen nobody has to walk: the player finds the tribe settled.
        if (IsPutHere(entity, animator) || World.Current.System<Screen>().IsCovered)
        {
            animator.ForcePosition(spot.Position);
            animator.SetLookAtPosition(spot.LookAtPosition, 0);
            animator.ForceTargetRotation();
            _spotReached = true;
            return;
        }
        var goal = spot.Position;
        // Somebody has built all around it: he stays where he is, and the others look elsewhere.
        if (FindWay(entity.Spatial.Cell, animator.GetPosition(), goal) is not { } way)
            return;
        _moving = true;
        animator.MoveOnPath(way, 0, result =>
        {
            _spotReached = result == MotionActionResult.Success;
            _moving = false;
        });
        animator.SetTargetPosition(goal);
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        // Whoever is called away doesn't walk on to a place that is no longer his.
        if (_moving)
            animator?.StopMove();
    }

    public override bool IsDone(GameEntity entity, IActorController? animator)
    {
        if (_doneForced)
            animator?.StopMove();
        return _doneForced;
    }

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        if (OwnSpot is not { } spot)
        {
            // The place is gone or looks different by now.
            DoneForced = true;
            return;
        }
        if (_moving || _spotReached)
            entity.Follow(animator);
        if (!_spotReached || animator == null)
            return;
        animator.SetLookAtPosition(spot.LookAtPosition, 0);
        if (animator.IsTargetRotationReached())
        {
            animator.SetActivity(spot.Activity);
            _spotReached = false;
        }
    }

    /// <summary>Whoever is new was put on the corner of the place; he is already there.</summary>
    private bool IsPutHere(GameEntity entity, IActorController animator)
    {
        var cell = entity.Spatial.Cell;
        return cell == _place.Owner.Spatial.Cell && animator.GetPosition() is { } place && place == new Vector3(cell.X, place.Y, -cell.Y);
    }

    private Path? FindWay(Cell from, Vector3 position, Vector3 goal)
    {
        var start = _pathNetwork.GetNextFreeCell(from, PathNetwork.PathGroups.UnassignedDudes);
        var end = _pathNetwork.GetNextFreeCell(FindEnd(start, goal), PathNetwork.PathGroups.AllDudes);
        var path = _pathNetwork.FindWayFrom(from, end, PathNetwork.PathGroups.AllDudes);
        if (path.Nodes.Count == 0 && start != end && _place is RestingPlaceModule)
            return null;
        // The last step counts too, or a figure that is nearly there would jump.
        path.BeginAt(position);
        path.EndAt(goal);
        return path;
    }

    /// <summary>The spot's own cell, or where nobody can stand the one before it.</summary>
    private Cell FindEnd(Cell start, Vector3 goal)
    {
        var own = WalkingGround.CellAt(goal);
        var center = WalkingGround.CenterOf(start);
        return goal == center || _pathNetwork.IsCellFree(own, PathNetwork.PathGroups.AllDudes)
            ? own
            : WalkingGround.CellAt(goal - Vector3.Normalize(goal - center));
    }
}
