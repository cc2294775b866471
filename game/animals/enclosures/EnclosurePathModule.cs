using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>Closes the fence of a pen. The ground inside is for its animals, and the gate for those who look after them.</summary>
public class EnclosurePathModule(PathNetwork pathNetwork, CellSet? innerCells, CellSet? entranceCells) : WorkingPlacePathModule(pathNetwork, PathNetwork.PathGroups.Enclosure, innerCells)
{
    public override void BlockPath()
    {
        base.BlockPath();
        if (entranceCells != null)
            PathNetwork.SetAccessibleCells(OnGround(entranceCells), PathNetwork.PathGroups.EnclosureEntrance);
    }

    /// <summary>None when the gate is built over, or there is none.</summary>
    public Cell? FindCellBeforeGate() =>
        entranceCells == null ? null : PathNetwork.GetNextFreeCell(OnGround(entranceCells), PathNetwork.PathGroups.UnassignedDudes, 2);

    protected override CellSet OnGround(CellSet cells) => base.OnGround(Owner.Spatial.Flipped ? cells.Flipped() : cells);
}
