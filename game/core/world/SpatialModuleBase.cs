/*
 * Keeps an object's position as an anchor cell plus a fraction for each axis, and tells the
 * modules of its owner when the anchor, the flip or the shape changes. Deriving classes supply the
 * cells and the movements. For a move they remember the old anchor and the old occupied cells,
 * call Place or Shift, and then NotifyMoved. Neither Place nor Shift notifies, so a change without
 * that last step stays unknown to the listeners.
 */
namespace Tuppets.Core;

/// <summary>Position, revision and notification: what park objects and villagers share.</summary>
public abstract class SpatialModuleBase(GameEntity owner) : ISpatialModule
{
    // What the position has beyond the anchor. Below zero after a move towards smaller coordinates.
    private float _localOffsetX;
    private float _localOffsetY;
    private float _localOffsetZ;

    public virtual GameEntity Owner { get; set; } = owner;

    public virtual Cell Cell { get; protected set; } = Cell.Empty;

    public abstract Cell CenterCell { get; }

    public virtual bool Flipped { get; protected set; }

    /// <summary>
    /// Raised by the three Notify methods. A move within the anchor cell leaves it as it is, since
    /// NotifyMoved returns early then.
    /// </summary>
    public virtual int StateRevision { get; protected set; }

    public virtual float Y => Cell.Y + _localOffsetY;

    public virtual float X => Cell.X + _localOffsetX;

    public virtual float Z => Cell.Z + _localOffsetZ;

    public virtual float Rotation { get; set; }

    public virtual float Scale { get; set; } = 1;

    public abstract CellSet LocalCells { get; }

    public abstract CellSet OccupiedCells { get; }

    public abstract void MoveTo(Cell cell);

    public virtual void MoveTo(float x, float y, float z) => Reset(x, y, LocalCells, z);

    public abstract void Move(float dx, float dy, float dz);

    public abstract void Init(float x, float y, CellSet localOccupiedCells, float z);

    public abstract void Reset(float x, float y, CellSet localOccupiedCells, float z);

    public abstract void Flip();

    public virtual bool Occupies(Cell cell) => OccupiedCells.Contains(cell);

    /// <summary>
    /// Evaluated lazily against the anchor at the time of enumeration, so enumerate the result
    /// before the object moves on.
    /// </summary>
    public virtual IEnumerable<Cell> ToGlobal(IEnumerable<Cell> cells) => cells.Select(ToGlobal);

    public virtual Cell ToGlobal(Cell cell) => cell.Translated(Cell);

    public virtual IEnumerable<Cell> ToLocal(IEnumerable<Cell> cells) => cells.Select(ToLocal);

    public virtual Cell ToLocal(Cell cell) => cell.Translated(-Cell.X, -Cell.Y, -Cell.Z);

    /// <summary>
    /// A box that lies beyond the other on one axis, without lying wholly before it on the other
    /// axis, comes later. With a at X 2 to 3, b at X 0 to 2 and both at Y 0 to 1, the result is 1,
    /// and -1 with the two swapped.
    /// </summary>
    public virtual int CompareRenderOrder(ISpatialModule other)
    {
        var a = OccupiedCells.Bounds;
        var b = other.OccupiedCells.Bounds;
        if ((a.X >= b.X2 && b.Y < a.Y2) || (a.Y >= b.Y2 && b.X < a.X2))
            return 1;
        if ((b.X >= a.X2 && a.Y < b.Y2) || (b.Y >= a.Y2 && a.X < b.X2))
            return -1;
        // Reached when the boxes overlap or lie on opposite diagonals, where neither is clearly in
        // front. The far corner with the greater distance from the origin comes later.
        return FarCorner(a).CompareTo(FarCorner(b));

        static double FarCorner(Rectangle2D box) => (double)box.X2 * box.X2 + (double)box.Y2 * box.Y2;
    }

    public abstract void RotateAround(float rotX, float rotY, float rotation);

    protected void Place(float x, float y, float z)
    {
        // Floor, unlike a plain cast, also rounds down below zero: x = -0.25 gives cell -1 and
        // offset 0.75.
        Cell = Cell.GetCell((int)MathF.Floor(x), (int)MathF.Floor(y), (int)MathF.Floor(z));
        _localOffsetX = x - Cell.X;
        _localOffsetY = y - Cell.Y;
        _localOffsetZ = z - Cell.Z;
    }

    /// <summary>Moves by a distance and tells whether the anchor changed.</summary>
    protected bool Shift(float dx, float dy, float dz)
    {
        var old = Cell;
        Cell = Cell.Translated(Add(ref _localOffsetX, dx), Add(ref _localOffsetY, dy), Add(ref _localOffsetZ, dz));
        return Cell != old;

        static int Add(ref float offset, float distance)
        {
            offset += distance;
            // The cast cuts towards zero, so the anchor changes only after a whole cell: offset
            // 0.3 moved by -0.5 becomes -0.2 and the cell stays.
            var whole = (int)offset;
            offset -= whole;
            return whole;
        }
    }

    protected void NotifyMoved(Cell old, IReadOnlyCollection<Cell> oldOccupiedCells)
    {
        var moved = Cell;
        if (old == moved)
            return;
        // Raised before the calls, so listeners already see the new revision.
        StateRevision++;
        foreach (var listener in Owner.GetModules<ISpatialStateListener>())
            listener.OnSpatialMoved(old, moved, oldOccupiedCells);
    }

    protected void NotifyFlipped(IReadOnlyCollection<Cell> oldOccupiedCells)
    {
        StateRevision++;
        foreach (var listener in Owner.GetModules<ISpatialStateListener>())
            listener.OnSpatialFlipped(oldOccupiedCells);
    }

    protected void NotifyDeformed(IReadOnlyCollection<Cell> oldOccupiedCells)
    {
        StateRevision++;
        foreach (var listener in Owner.GetModules<ISpatialStateListener>())
            listener.OnDeformed(oldOccupiedCells);
    }
}
