/*
 * Covers where an entity stands, which cells it occupies and what its listeners hear about it. The
 * constructor joins a SpatialModule and a logging Listener through one entity, because changes
 * reach listeners by way of the entity's modules. Tests place the shape with Init, empty the log
 * with TakeLog, then act and compare messages, cells and StateRevision. SimpleSpatialModule is
 * tested on the same entity and so reports to the same Listener.
 */
namespace Tuppets.Core.Tests;

public class SpatialModuleTests
{
    private readonly List<string> _log = [];
    private readonly GameEntity _entity = new();
    private readonly SpatialModule _spatial;

    public SpatialModuleTests()
    {
        _spatial = new SpatialModule(_entity);
        _entity.Spatial = _spatial;
        _entity.AddModule(new Listener(_log));
    }

    private static CellSet Row(int length) => new(0, 0, length, 1, 0, 1);

    private static string Text(IEnumerable<Cell> cells) => string.Join(' ', cells.Select(cell => $"{cell.X},{cell.Y}"));

    /// <summary>
    /// Reading also empties the log, so each call returns only what happened since the one before.
    /// </summary>
    private string TakeLog()
    {
        var text = string.Join("; ", _log);
        _log.Clear();
        return text;
    }

    [Fact]
    public void First_placement_tells_move_and_deformation()
    {
        // The exact position is kept, while the cell is its whole part: 2.5 and 3.25 give cell
        // 2,3, to which the shape's own cells are added.
        _spatial.Init(2.5f, 3.25f, Row(2), 0);
        Assert.Equal((2.5f, 3.25f, 0f), (_spatial.X, _spatial.Y, _spatial.Z));
        Assert.Equal("2,3 3,3", Text(_spatial.OccupiedCells));
        Assert.Equal("moved [0:0:0] [2:3:0] (); deformed ()", TakeLog());
        // Two messages, but a single step of the revision.
        Assert.Equal(1, _spatial.StateRevision);
    }

    [Fact]
    public void Only_real_changes_are_told()
    {
        _spatial.Init(2.5f, 3.25f, Row(2), 0);
        TakeLog();
        // The cell and shape stay the same, so nothing is told and the revision stays at 1,
        // although X ends at 2 instead of 2.5.
        _spatial.MoveTo(Cell.GetCell(2, 3, 0));
        _spatial.Reset(2, 3, Row(2), 0);
        Assert.Equal(("", 1, 2f), (TakeLog(), _spatial.StateRevision, _spatial.X));

        _spatial.MoveTo(4, 3, 0);
        Assert.Equal(("moved [2:3:0] [4:3:0] (2,3 3,3)", 2), (TakeLog(), _spatial.StateRevision));
        // Shape and cell both change here. Deformation is told first, both messages carry the
        // cells occupied before the call, and the revision rises by two.
        _spatial.Reset(5, 3, Row(1), 0);
        Assert.Equal(("deformed (4,3 5,3); moved [4:3:0] [5:3:0] (4,3 5,3)", 4), (TakeLog(), _spatial.StateRevision));
        Assert.Equal("5,3", Text(_spatial.OccupiedCells));
    }

    [Fact]
    public void Small_steps_add_up()
    {
        _spatial.Init(0, 0, Row(1), 0);
        TakeLog();
        // 0.7 stays within cell 0, but the fraction is kept, so the second step reaches 1.4 and
        // cell 1.
        _spatial.Move(0.7f, 0, 0);
        Assert.Equal("", TakeLog());
        _spatial.Move(0.7f, 0, 0);
        Assert.Equal("moved [0:0:0] [1:0:0] (0,0)", TakeLog());
        Assert.Equal(1.4f, _spatial.X, 0.001f);
        // X is now about 0.8, yet the cell remains 1: stepping back a little over the border does
        // not change it.
        _spatial.Move(-0.6f, 0, 0);
        Assert.Same(Cell.GetCell(1, 0, 0), _spatial.Cell);
    }

    [Fact]
    public void Flips_there_and_back()
    {
        _spatial.Init(5, 5, Row(3), 0);
        TakeLog();
        // A flip swaps the two axes around the entity's cell, so the row along x becomes a column
        // along y. Each message lists the cells from before its flip.
        _spatial.Flip();
        Assert.Equal(("5,5 5,6 5,7", true), (Text(_spatial.OccupiedCells), _spatial.Flipped));
        _spatial.Flip();
        Assert.Equal(("5,5 6,5 7,5", false), (Text(_spatial.OccupiedCells), _spatial.Flipped));
        Assert.Equal("flipped (5,5 6,5 7,5); flipped (5,5 5,6 5,7)", TakeLog());
    }

    [Fact]
    public void Turns_keep_for_later_moves()
    {
        _spatial.Init(5, 5, Row(3), 0);
        TakeLog();
        // Unlike a flip, a turn sends no message and leaves the revision alone; the turned shape
        // is carried along by later moves.
        _spatial.RotateAround(5, 5, 90);
        Assert.Equal(("5,5 5,6 5,7", "", 1), (Text(_spatial.OccupiedCells), TakeLog(), _spatial.StateRevision));
        _spatial.MoveTo(Cell.GetCell(8, 8, 0));
        Assert.Equal("8,8 8,9 8,10", Text(_spatial.OccupiedCells));
        _spatial.RotateAround(8, 8, -90);
        _spatial.MoveTo(Cell.GetCell(1, 1, 0));
        Assert.Equal("1,1 2,1 3,1", Text(_spatial.OccupiedCells));
    }

    [Fact]
    public void Local_and_park_cells()
    {
        // The shape covers 5 to 7 by 6 to 7, and its centre is 5 + 3/2 and 6 + 2/2 in whole
        // numbers, that is 6,7. Conversion also accepts local cells outside the shape, such as
        // 1,2.
        _spatial.Init(5, 6, new CellSet(0, 0, 3, 2, 0, 1), 0);
        Assert.Same(Cell.GetCell(6, 7, 0), _spatial.CenterCell);
        Assert.Equal("6,8", Text(_spatial.ToGlobal([Cell.GetCell(1, 2, 0)])));
        Assert.Same(Cell.GetCell(1, 2, 0), _spatial.ToLocal(Cell.GetCell(6, 8, 0)));
        Assert.True(_spatial.Occupies(Cell.GetCell(7, 7, 0)));
    }

    /// <summary>
    /// The result is negative when the other box lies further along x or y. An offset of 2 places
    /// the 2 by 2 boxes side by side without overlap.
    /// </summary>
    [Theory]
    [InlineData(2, 0, -1)]
    [InlineData(0, 2, -1)]
    [InlineData(-2, 0, 1)]
    [InlineData(0, -2, 1)]
    [InlineData(2, 2, -1)]
    [InlineData(0, 0, 0)]
    public void Orders_for_drawing(int x, int y, int expected)
    {
        var other = new SpatialModule(new GameEntity());
        _spatial.Init(5, 5, new CellSet(0, 0, 2, 2, 0, 1), 0);
        other.Init(5 + x, 5 + y, new CellSet(0, 0, 2, 2, 0, 1), 0);
        Assert.Equal(expected, _spatial.CompareRenderOrder(other));
    }

    [Fact]
    public void Villagers_cover_nothing()
    {
        var villager = new SimpleSpatialModule(_entity);
        villager.MoveTo(1.5f, 2, 0);
        villager.MoveTo(Cell.GetCell(4, 2, 0));
        villager.MoveTo(Cell.GetCell(4, 2, 0));
        // Moving to cell 4 left X at 4.5, so this step ends at 4.25 in the same cell and is not
        // told. Two moves and the flip make revision 3.
        villager.Move(-0.25f, 0, 0);
        villager.Flip();
        Assert.Equal("moved [0:0:0] [1:2:0] (); moved [1:2:0] [4:2:0] (); flipped ()", TakeLog());
        Assert.Equal((4.25f, 3), (villager.X, villager.StateRevision));
        Assert.False(villager.Occupies(villager.Cell));
    }

    private sealed class Listener(List<string> log) : ISpatialStateListener
    {
        public void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) =>
            log.Add($"moved {old} {@new} ({Text(oldOccupiedCells)})");

        public void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells) => log.Add($"flipped ({Text(oldOccupiedCells)})");

        public void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells) => log.Add($"deformed ({Text(oldOccupiedCells)})");
    }
}
