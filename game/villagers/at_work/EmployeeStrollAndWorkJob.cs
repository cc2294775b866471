/*
 * Sends a worker from one animation spot of its workplace to the next. Update first checks that
 * the spot is still its own, lets the base class handle arrival, and then picks another spot when
 * there is none or the stay has run out. A spot is marked with its worker while in use and must be
 * released through ReleaseSpot. The entrance of the last spot is remembered beyond that, because
 * the way out leads through it.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using static Tuppets.Park.PathNetwork.PathGroups;
using Path = Tuppets.Agents.Path;

namespace Tuppets.Villagers;

/// <summary>Works a while at one spot of a workshop, site or field, then at another.</summary>
public class EmployeeStrollAndWorkJob(EmployeeDataProvider employee, PathNetwork pathNetwork) : WorkJob(employee, pathNetwork)
{
    private const int ShortestStay = 10;
    private const int LongestStay = 19;

    private readonly WorkingPlacePathModule _pathModule = employee.CurrentAssignment!.Owner.GetModule<WorkingPlacePathModule>()!;
    private AnimationSpotComponent? _currentSpot;

    // Where the spot and the way to it lay when it was taken.
    private (Vector3 Spot, Vector3 Entrance)? _taken;
    private float _timeLeft;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        // If the spot is lost during the walk, the figure still finishes its way; Begin then finds
        // no spot, and a new one is sought in the same update.
        if (_currentSpot != null && !KeepSpot(entity))
            ReleaseSpot(entity);
        base.Update(entity, animator, dtime);
        // Only time at work counts, not the walk.
        _timeLeft -= IsAtWork ? dtime : 0;
        if (animator != null && !IsOnItsWay && (_currentSpot == null || _timeLeft < 0))
            MoveToNextJob(entity, animator);
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        base.Stop(entity, animator);
        ReleaseSpot(entity);
        // Needed only when the work is over and the figure stands where villagers without work
        // can't walk.
        if (IsOver && _taken != null && animator != null && !IsFree(animator.GetPosition(), UnassignedDudes))
        {
            // Whoever has no work here knows no way between the props.
            var outside = WalkingGround.CenterOf(FreeCellAt(_taken.Value.Entrance, UnassignedDudes));
            entity.GetModule<AgentModule>()?.AddBehaviourJob(new FollowPathJob(FindWayFromHere(animator, outside), null, null), false);
        }
        // Only now, since the way out above still needs the entrance.
        _taken = null;
    }

    protected override void Begin(IActorController figure)
    {
        if (_currentSpot is not { } spot)
            return;
        figure.SetActivity(spot.Activity);
        figure.SetLookAtPosition(spot.LookAtPosition, 0);
        if (spot.AnimationSlave)
            Assignment.InitializeSlaveAnimations();
    }

    private void MoveToNextJob(GameEntity entity, IActorController figure)
    {
        // Set before the search: if no other spot is free, the worker stays for another 10 to 19
        // where it is. Without a spot it tries again at the next update.
        _timeLeft = World.Current.Random.Next(ShortestStay, LongestStay + 1);
        if (_pathModule.GetFreeAnimationSpot(Assignment.WorkingPlaceType) is not { } spot)
            return;
        ReleaseSpot(entity);
        (_currentSpot, spot.Tuppet, spot.Occupied) = (spot, entity, true);
        GoTo(figure, spot.Position, spot.LookAtPosition, () =>
        {
            var path = FindWayFromHere(figure, spot.Entrance);
            path.JoinBack(spot.Position);
            return path;
        });
        // After GoTo, which may call the path function at once: that one still needs the entrance
        // of the old spot to lead the figure out.
        _taken = (spot.Position, spot.Entrance);
    }

    /// <summary>A spot is left the way that it was reached.</summary>
    private Path FindWayFromHere(IActorController figure, Vector3 goal)
    {
        var here = figure.GetPosition();
        var path = FindWay(_taken is { } last && Vector3.Distance(last.Spot, here) < 0.5f ? last.Entrance : here, goal, AllDudes);
        path.JoinFront(here);
        return path;
    }

    /// <summary>The picture of the place is built anew now and then; its spots are free again after that, or elsewhere.</summary>
    private bool KeepSpot(GameEntity entity)
    {
        // A spot at the same place that has moved, been switched off or gone to somebody else no
        // longer counts.
        if (_currentSpot.Alive() is not { Object.ActiveInHierarchy: true } spot || spot.Place != _pathModule || spot.Tuppet != entity || spot.Position != _taken?.Spot)
            return false;
        spot.Occupied = true;
        return true;
    }

    private void ReleaseSpot(GameEntity entity)
    {
        // Another worker may have taken the spot by now, and then it isn't ours to free.
        if (_currentSpot?.Tuppet == entity)
            (_currentSpot.Occupied, _currentSpot.Tuppet) = (false, null);
        _currentSpot = null;
    }
}
