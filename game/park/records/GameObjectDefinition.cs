using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>How the objects of one template lie on the grid and what they look like. Cells count from the object's anchor.</summary>
public class GameObjectDefinition
{
    public string type = "";

    public CellSet? occupation;

    /// <summary>Closed for walking; none: all that the object covers.</summary>
    public CellSet? blockingCells;

    /// <summary>Where villagers work, or where an enclosure's animals are.</summary>
    public CellSet? ValidCells;

    public CellSet? EntranceCells;

    /// <summary>By evolution level: the ground on which the object may stand. A level without an entry has no such limit.</summary>
    public Dictionary<int, CellSet> ValidPlacementCells = [];

    public List<GameObjectComponentRef> Components = [];
}
