using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Path = Tuppets.Agents.Path;

namespace Tuppets.Villagers;

/// <summary>What a villager is seen to do for as long as it has its work: it goes to a spot and begins there.</summary>
public abstract class WorkJob(EmployeeDataProvider employee, PathNetwork pathNetwork) : BehaviourJob
{
    private const string Plain = "default";

    private bool _isWalking;
    private bool _hasArrived;

    protected EmployeeDataProvider Employee => employee;

    protected IWorkingPlaceAssignment Assignment { get; } = employee.CurrentAssignment!;

    /// <summary>The work that it was made for is over, even if the villager has new work by now.</summary>
    protected bool IsOver => employee.CurrentAssignment != Assignment || Assignment.Owner == null;

    /// <summary>It has reached its spot and begun.</summary>
    protected bool IsAtWork { get; private set; }

    protected bool IsOnItsWay => _isWalking || _hasArrived;

    public override bool IsDone(GameEntity entity, IActorController? animator) => DoneForced || IsOver;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        entity.Follow(animator);
        if (_hasArrived && animator != null)
        {
            (_hasArrived, IsAtWork) = (false, true);
            LayDownTools(animator);
            Begin(animator);
        }
    }

    public override void Stop(GameEntity entity, IActorController? animator)
    {
        if (_isWalking)
            animator?.StopMove();
        if (animator != null)
            LayDownTools(animator);
    }

    /// <summary>Called once, in the frame after each arrival.</summary>
    protected abstract void Begin(IActorController figure);

    /// <summary>Behind the loading screen nobody has to walk: the player finds them at work.</summary>
    protected void GoTo(IActorController figure, Vector3 spot, Vector3 lookAt, Func<Path> findWay)
    {
        IsAtWork = false;
        LayDownTools(figure);
        if (World.Current.System<Screen>().IsCovered)
        {
            figure.ForcePosition(spot);
            figure.ForceRotation(Angles.Looking((lookAt - spot) with { Y = 0 }, Vector3.UnitY));
            _hasArrived = true;
            return;
        }
        figure.MoveOnPath(findWay(), 0, _ => (_isWalking, _hasArrived) = (false, true));
        _isWalking = !_hasArrived;
        figure.SetTargetPosition(spot);
    }

    /// <summary>Over the cells between two places, or straight on where there are none.</summary>
    protected Path FindWay(Vector3 from, Vector3 to, PathNetwork.PathGroups groups)
    {
        var path = pathNetwork.FindWay(FreeCellAt(from, groups), FreeCellAt(to, groups), groups);
        path.BeginAt(from);
        path.EndAt(to);
        return path;
    }

    /// <summary>Its own cell, or the free one whose middle is nearest.</summary>
    protected Cell FreeCellAt(Vector3 place, PathNetwork.PathGroups groups)
    {
        var own = WalkingGround.CellAt(place);
        return View.CellExtensions.GetSurroundingCells(own, 2, 2).Append(own).Where(cell => pathNetwork.IsCellClear(cell, groups))
            .MinBy(cell => Vector3.DistanceSquared(WalkingGround.CenterOf(cell), place)) ?? pathNetwork.GetNextFreeCell(own, groups);
    }

    protected bool IsFree(Vector3 place, PathNetwork.PathGroups groups) => pathNetwork.IsCellFree(WalkingGround.CellAt(place), groups);

    /// <summary>At once: the clip that puts a tool away is never played when a walk follows.</summary>
    private void LayDownTools(IActorController figure)
    {
        employee.Owner?.GetModule<AttachmentModule>()?.PutAllAway();
        figure.GetAutoAnimationController().SetVisualState(Plain, null, null, false);
        figure.SetActivity(Plain);
    }
}
