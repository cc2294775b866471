/*
 * Tracks the position of an entity without deriving covered cells from it. One cell set serves as
 * both local and occupied cells, and moving leaves it as it is. Listeners are told through the
 * Notify methods of the base class, which get this set as the old cells.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>The place of a villager, who covers no cells.</summary>
public class SimpleSpatialModule : SpatialModuleBase
{
    public static int InstanceCount;

    // Never translated: local and occupied cells are the same.
    private CellSet _dummyCellSet = new(0, 0, 0, 0, 0, 0);

    public SimpleSpatialModule(GameEntity owner) : base(owner) => Interlocked.Increment(ref InstanceCount);

    /// <summary>
    /// The finalizer runs on another thread, hence the interlocked count, which falls only when the
    /// module is collected.
    /// </summary>
    ~SimpleSpatialModule() => Interlocked.Decrement(ref InstanceCount);

    public override Cell CenterCell => Cell;

    public override CellSet LocalCells => _dummyCellSet;

    public override CellSet OccupiedCells => _dummyCellSet;

    /// <summary>Keeps the position within the cell.</summary>
    public override void MoveTo(Cell cell)
    {
        var old = Cell;
        Cell = cell;
        NotifyMoved(old, _dummyCellSet);
    }

    public override void Move(float dx, float dy, float dz)
    {
        var old = Cell;
        // The result of Shift is not used: NotifyMoved is called for each step, whereas
        // SpatialModule calls it only if Shift returns true.
        Shift(dx, dy, dz);
        NotifyMoved(old, _dummyCellSet);
    }

    public override void Init(float x, float y, CellSet localOccupiedCells, float z) => Reset(x, y, localOccupiedCells, z);

    public override void Reset(float x, float y, CellSet localOccupiedCells, float z)
    {
        var old = Cell;
        Place(x, y, z);
        // Keeps the caller's set itself, not a copy.
        _dummyCellSet = localOccupiedCells;
        NotifyMoved(old, _dummyCellSet);
    }

    public override void Flip()
    {
        // Only the flag changes; no cells are mirrored.
        Flipped = !Flipped;
        NotifyFlipped(_dummyCellSet);
    }

    /// <summary>
    /// Has no effect: neither cells, anchor nor display rotation change.
    /// </summary>
    public override void RotateAround(float rotX, float rotY, float rotation)
    {
    }
}
