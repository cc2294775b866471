using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Closes the ground of a working place to all but its workers, and tells these where to stand.</summary>
public class WorkingPlacePathModule : PathBlockerModule
{
    private const string AnyWork = "default";

    private readonly PathNetwork.PathGroups _pathGroup;
    private readonly CellSet? _validCells;
    private readonly AnimationSpots _spots;

    /// <param name="validCells">Where they work, counted from the object's anchor; none: all of its ground.</param>
    public WorkingPlacePathModule(PathNetwork pathNetwork, PathNetwork.PathGroups pathGroup, CellSet? validCells)
        : base(pathNetwork)
    {
        _pathGroup = pathGroup;
        _validCells = validCells;
        _spots = new AnimationSpots(this);
    }

    public void AddAnimationSpots(IEnumerable<AnimationSpotComponent> spots) => _spots.Add(spots);

    /// <summary>A free spot for that kind of work, by chance when there are several; none when all are taken.</summary>
    public AnimationSpotComponent? GetFreeAnimationSpot(WorkingPlaceType workingPlaceType)
    {
        var work = _spots.Current.Any(spot => spot.ActivityType == workingPlaceType.TypeString) ? workingPlaceType.TypeString : AnyWork;
        var building = Owner.GetModule<BuildingDataProvider>();
        var stage = building?.UpgradeStage ?? 0;
        // A place of research looks different at each stage, the others only grow.
        var isExact = building?.BuildingType == BuildingType.RESEARCH;
        var needsRoom = _spots.Current.Any(HasRoom);
        var free = _spots.Free
            .Where(spot => !needsRoom || HasRoom(spot))
            .Where(spot => spot.ActivityType == work && (isExact ? spot.UpgradeLevel == stage : spot.UpgradeLevel <= stage))
            .ToArray();
        return free.Length == 0 ? null : free[World.Current.Random.Next(free.Length)];
    }

    public override void BlockPath()
    {
        base.BlockPath();
        if (BlockingCells == null)
            PathNetwork.SetAccessibleCells(_validCells == null ? Owner.Spatial.OccupiedCells : OnGround(_validCells), _pathGroup);
    }

    /// <param name="cells">Counted from the object's anchor.</param>
    protected virtual CellSet OnGround(CellSet cells) => cells.Translated(Owner.Spatial.Cell.X, Owner.Spatial.Cell.Y, 0);

    /// <summary>Those of the smallest sites lie next door, where something else may stand.</summary>
    private bool HasRoom(AnimationSpotComponent spot) =>
        WalkingGround.CellAt(spot.Position) is var cell && (Owner.Spatial.Occupies(cell) || PathNetwork.IsCellClear(cell, PathNetwork.PathGroups.UnassignedDudes));
}
