/*
 * Keeps two cell sets: the local ones, counted from the anchor, and the occupied ones, derived
 * from them by turning and shifting. Move, Reset and Flip share one order: RememberCells saves the
 * occupied cells, the state changes, RenewOccupiedCells derives them again, and then listeners are
 * told. RotateAround and SilentMoveTo tell nobody.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>The place of a park object, which covers cells.</summary>
public class SpatialModule : SpatialModuleBase
{
    public static int InstanceCount;

    // Told to listeners as the old cells. One list, so that a move allocates nothing.
    private readonly List<Cell> _rememberedCells = [];
    /// <summary>
    /// Refilled in place, so whoever holds OccupiedCells sees each change.
    /// </summary>
    private readonly CellSet _globalOccupiedCells = new(0, 0, 0, 0, 0, 0);
    private CellSet _localOccupiedCells = new(0, 0, 0, 0, 0, 0);
    /// <summary>
    /// Sum of the turns by RotateAround, in degrees. The local cells stay unturned, so
    /// RenewOccupiedCells applies it each time.
    /// </summary>
    private float _cellRotation;

    public SpatialModule(GameEntity owner) : base(owner) => Interlocked.Increment(ref InstanceCount);

    ~SpatialModule() => Interlocked.Decrement(ref InstanceCount);

    public override Cell CenterCell
    {
        get
        {
            var bounds = _globalOccupiedCells.Bounds;
            // Whole halves: bounds of 3 by 2 give the offset (1, 1), a single cell gives (0, 0).
            return Cell.Translated(bounds.Width / 2, bounds.Height / 2, 0);
        }
    }

    public override CellSet LocalCells => _localOccupiedCells;

    public override CellSet OccupiedCells => _globalOccupiedCells;

    /// <summary>
    /// Passes its own local cells, so Reset finds no deformation and stops early if the anchor
    /// stays. The position within the cell is lost.
    /// </summary>
    public override void MoveTo(Cell cell) => Reset(cell.X, cell.Y, _localOccupiedCells, cell.Z);

    public override void Move(float dx, float dy, float dz)
    {
        var old = Cell;
        // If Shift returns false, the occupied cells stay valid and nobody is told.
        if (Shift(dx, dy, dz))
        {
            RememberCells();
            RenewOccupiedCells();
            NotifyMoved(old, _rememberedCells);
        }
    }

    public override void Init(float x, float y, CellSet localOccupiedCells, float z)
    {
        var old = Cell;
        Place(x, y, z);
        RememberCells();
        _localOccupiedCells = localOccupiedCells;
        _localOccupiedCells.TranslatedCopyTo(Cell.X, Cell.Y, _globalOccupiedCells, Cell.Z);
        StateRevision++;
        // Told without comparing, even if nothing changed, and each listener hears of the move
        // before the deformation. Reset goes the other way round.
        foreach (var listener in Owner.GetModules<ISpatialStateListener>())
        {
            listener.OnSpatialMoved(old, Cell, _rememberedCells);
            listener.OnDeformed(_rememberedCells);
        }
    }

    public override void Reset(float x, float y, CellSet localOccupiedCells, float z)
    {
        var old = Cell;
        // Compares the cells, not the reference: an equal set counts as unchanged, and the module
        // then keeps its old one.
        var deformed = !localOccupiedCells.HasSameCells(_localOccupiedCells);
        Place(x, y, z);
        // Place has already stored the exact position, so a shift within the cell is kept although
        // nobody hears of it.
        if (!deformed && Cell == old)
            return;
        RememberCells();
        if (deformed)
            _localOccupiedCells = localOccupiedCells;
        RenewOccupiedCells();
        if (deformed)
            NotifyDeformed(_rememberedCells);
        NotifyMoved(old, _rememberedCells);
    }

    public override void Flip()
    {
        Flipped = !Flipped;
        RememberCells();
        // Changes the set that was handed to Init or Reset, so its giver sees the mirrored cells
        // too.
        _localOccupiedCells.Flip();
        RenewOccupiedCells();
        NotifyFlipped(_rememberedCells);
    }

    public override void RotateAround(float rotX, float rotY, float rotation)
    {
        _globalOccupiedCells.RotateAround(rotX, rotY, ToRadians(rotation));
        // The remainder drops full turns: 270 plus 180 gives 90.
        _cellRotation = (_cellRotation + rotation) % 360;
        // Turning about a point moves the object, so the anchor is taken anew from the turned
        // cells.
        Cell = _globalOccupiedCells.GetTopLeftCell();
    }

    /// <summary>Changes the position alone: cells and listeners learn of it with the next change.</summary>
    public void SilentMoveTo(float x, float y, float z) => Place(x, y, z);

    private static double ToRadians(float degrees) => degrees * Math.PI / 180;

    /// <summary>
    /// Must run before the occupied cells are refilled, or the old ones are lost.
    /// </summary>
    private void RememberCells()
    {
        _rememberedCells.Clear();
        foreach (var cell in _globalOccupiedCells)
            _rememberedCells.Add(cell);
    }

    private void RenewOccupiedCells()
    {
        if (_cellRotation == 0)
        {
            _localOccupiedCells.TranslatedCopyTo(Cell.X, Cell.Y, _globalOccupiedCells, Cell.Z);
            return;
        }
        // Turning about (0, 0) may leave the cells anywhere around it, so the next lines bring
        // their top left cell back to the anchor.
        _localOccupiedCells.RotatedAroundCopyTo(0, 0, ToRadians(_cellRotation), _globalOccupiedCells);
        var corner = _globalOccupiedCells.GetTopLeftCell();
        // With the corner at (-2, 0) and the anchor at (10, 5) the shift is (12, 5).
        _globalOccupiedCells.Translate(Cell.X - corner.X, Cell.Y - corner.Y, Cell.Z - corner.Z);
    }
}
