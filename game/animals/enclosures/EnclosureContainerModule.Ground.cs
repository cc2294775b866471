using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

// Keeps the animals inside the fence, wherever the player takes the pen.
public sealed partial class EnclosureContainerModule : ISpatialStateListener
{
    public bool IsInside(Cell cell) => ValidCells.Contains(Owner.Spatial.ToLocal(cell));

    /// <summary>Puts an animal by chance near a cell: never into the fence, and on nobody else while there is room.</summary>
    /// <param name="around">One that isn't inside stands for the middle.</param>
    /// <param name="reach">In cells to each side.</param>
    public void Scatter(GameEntity animal, Cell around, int reach)
    {
        var middle = IsInside(around) ? around : Owner.Spatial.CenterCell;
        var places = Owner.Spatial.ToGlobal(ValidCells).Where(cell => Math.Abs(cell.X - middle.X) <= reach && Math.Abs(cell.Y - middle.Y) <= reach).ToArray();
        World.Current.Random.Shuffle(places);
        animal.PutAt(places.Where(cell => GroundAt(cell).All(IsInside)).MinBy(cell => GroundAt(cell).Count(IsTaken)) ?? middle);

        IEnumerable<Cell> GroundAt(Cell cell) => animal.Spatial.LocalCells.Translated(cell.X, cell.Y, 0);
        bool IsTaken(Cell cell) => _containedObjects.Exists(other => other != animal && other.Spatial.Occupies(cell));
    }

    public void SnapAnimalsIntoEnclosure() => _containedObjects.ForEach(animal => Scatter(animal, Owner.Spatial.CenterCell, 1));

    /// <summary>Lets a villager leave by the gate; left to himself he would walk through the fence.</summary>
    public void ShowOut(EmployeeDataProvider villager, PathNetwork.PathGroups groups)
    {
        if (Owner.GetModule<EnclosurePathModule>()?.FindCellBeforeGate() is { } outside && villager.Owner is { } walker)
            walker.GetModule<AgentModule>()?.GetBehaviour<EmployeeBehaviour>()?.MoveTo(walker.Spatial.Cell, outside, groups, null, null);
    }

    public void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) => SnapAnimalsIntoEnclosure();

    public void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells)
    {
        foreach (var animal in _containedObjects)
        {
            var mirrored = Owner.Spatial.ToGlobal(Owner.Spatial.ToLocal(animal.Spatial.Cell).Flipped());
            animal.Spatial.Flip();
            animal.PutAt(mirrored);
        }
    }

    public void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells)
    {
    }

    private void OnMoveCommitted(GameEntityMovedMessage message)
    {
        if (message.GameEntity != Owner)
            return;
        SnapAnimalsIntoEnclosure();
        foreach (var animal in GetContainedModules<AnimalCollectModule>())
            animal.isBeingMovedInEnclosure = false;
    }
}
