/*
 * Checks the set of cells: its order, bounds, copies, rims, searches, comparisons and byte forms.
 * Cells and Text convert between a set and a string such as "0,0 1,0", while Box builds a filled
 * rectangle in layer 0. Since Text keeps the order of enumeration, most expectations fix that
 * order along with the members, and a change to the storage can break them.
 */
using System.IO;

namespace Tuppets.Core.Tests;

public class CellSetTests
{
    /// <summary>
    /// The constructor takes x, y, width, height, z and depth, in this order.
    /// </summary>
    private static CellSet Box(int x, int y, int width, int height) => new(x, y, width, height, 0, 1);

    /// <summary>Reads "0,0 1,0" as cells of the ground.</summary>
    private static CellSet Cells(string text) => CellSet.FromCells(
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split(',').Select(int.Parse).ToArray())
            .Select(at => Cell.GetCell(at[0], at[1], at.Length > 2 ? at[2] : 0)));

    /// <summary>
    /// Leaves out a Z of 0; only cells of other layers show three numbers.
    /// </summary>
    private static string Text(IEnumerable<Cell> cells) =>
        string.Join(' ', cells.Select(cell => cell.Z == 0 ? $"{cell.X},{cell.Y}" : $"{cell.X},{cell.Y},{cell.Z}"));

    [Fact]
    public void Keeps_the_order_of_adding_and_reuses_the_place_freed_last()
    {
        var set = Cells("0,0 1,0 2,0 3,0");
        set.Remove(Cell.GetCell(1, 0, 0));
        set.Remove(Cell.GetCell(2, 0, 0));
        // The clone is taken while two places are free and must not see the later merge.
        var copy = set.Clone();
        // 7,0 takes the place of 2,0, freed last, then 8,0 that of 1,0. The duplicate 0,0 uses no
        // place, and 9,0 finds none free and goes to the end.
        set.Merge(Cells("7,0 0,0 8,0 9,0"));
        Assert.Equal("0,0 8,0 7,0 3,0 9,0", Text(set));
        Assert.Equal("0,0 3,0", Text(copy));

        set.Translate(0, 1, 0);
        Assert.Equal("0,1 8,1 7,1 3,1 9,1", Text(set));
        // Clearing also forgets the free places, so the next cells stand in the order of adding
        // again.
        set.Clear();
        set.Merge(Cells("5,5 4,4"));
        Assert.Equal("5,5 4,4", Text(set));
    }

    [Fact]
    public void Bounds_follow_every_change()
    {
        var set = Box(2, 3, 4, 5);
        Assert.Equal("X: 2, Y: 3, Z: 0, Width: 4, Height: 5, Depth: 1", set.Bounds.ToString());
        // The columns now run from 2 to 10, hence a width of 9; removing the cell must shrink the
        // bounds again.
        set.Add(Cell.GetCell(10, 3, 0));
        Assert.Equal(9, set.Bounds.Width);
        set.Remove(10, 0, 1, 9, 0, 1);
        Assert.Equal(4, set.Bounds.Width);
        // Flipping swaps X and Y, and with them width and height.
        set.Flip();
        Assert.Equal((3, 2, 5, 4), (set.Bounds.X, set.Bounds.Y, set.Bounds.Width, set.Bounds.Height));
        set.Clear();
        // An empty set has bounds of all zeros, including the depth.
        Assert.True(set.Bounds.Equals(new Rectangle2D(0, 0, 0, 0, 0, 0)));
    }

    [Fact]
    public void Copies_leave_their_source_alone()
    {
        var set = Cells("0,0 1,0 2,0");
        var target = Cells("9,9");
        Assert.Equal("1,2 2,2 3,2", Text(set.Translated(1, 2, 0)));
        Assert.Equal("0,0 0,1 0,2", Text(set.Flipped()));
        Assert.Equal("0,0 0,1 0,2", Text(set.RotatedAround(0, 0, Math.PI / 2)));
        // The copying methods replace what the target held: 9,9 is gone, and each later call drops
        // the result before it.
        set.TranslatedCopyTo(1, 2, target, 0);
        Assert.Equal("1,2 2,2 3,2", Text(target));
        set.FlippedCopyTo(target);
        Assert.Equal("0,0 0,1 0,2", Text(target));
        set.RotatedAroundCopyTo(0, 0, Math.PI, target);
        Assert.Equal("0,0 -1,0 -2,0", Text(target));
        Assert.Equal("0,0 1,0 2,0", Text(set));
    }

    /// <summary>
    /// Where no cell lies furthest in both directions, the first in order wins: with 1,0 0,1 both
    /// questions yield 1,0, and with the order reversed both yield 0,1. An empty set answers 0,0.
    /// </summary>
    [Theory]
    [InlineData("0,0 1,0 0,1 1,1", "0,0", "1,1")]
    [InlineData("1,0 0,1", "1,0", "1,0")]
    [InlineData("0,1 1,0", "0,1", "0,1")]
    [InlineData("", "0,0", "0,0")]
    public void Corners_of_odd_shapes_follow_the_order(string cells, string topLeft, string bottomRight) =>
        Assert.Equal((topLeft, bottomRight), (Text([Cells(cells).GetTopLeftCell()]), Text([Cells(cells).GetBottomRightCell()])));

    [Fact]
    public void Rims_and_borders()
    {
        var one = Box(5, 5, 1, 1);
        // The border is the ring of eight cells in the same layer, diagonals included: first the
        // top and bottom of each column, then the sides.
        Assert.Equal("4,4 4,6 5,4 5,6 6,4 6,6 4,5 6,5", Text(one.GetBorderCells()));
        // A lone cell is top, bottom and side at once but must appear only once.
        Assert.Equal("5,5", Text(one.GetInnerBorderCells()));
        // Bordering cells share a face with the set, so diagonals are missing and the layers below
        // and above count.
        Assert.Equal("4,5 6,5 5,6 5,4 5,5,-1 5,5,1", Text(one.GetBorderingCells()));
        var block = Box(0, 0, 3, 3);
        Assert.Equal("0,0 0,2 1,0 1,2 2,0 2,2 0,1 2,1", Text(block.GetInnerBorderCells()));
        // The same eight cells as the inner border, but column by column.
        Assert.Equal("0,0 0,1 0,2 1,0 1,2 2,0 2,1 2,2", Text(block.GetInnerRimCells()));
    }

    /// <summary>
    /// The result is a step of one cell, not a place: 3,1 lies right of the box and gives 1,0.
    /// Diagonally off a corner, as at 3,3, there is no single direction and the result is null.
    /// </summary>
    [Theory]
    [InlineData(3, 1, "1,0")]
    [InlineData(-1, 1, "-1,0")]
    [InlineData(1, -1, "0,-1")]
    [InlineData(1, 3, "0,1")]
    [InlineData(3, 3, "")]
    public void Steps_away_from_the_border(int x, int y, string step)
    {
        var found = Box(0, 0, 3, 3).GetNextCellInBorderDirection(Cell.GetCell(x, y, 0));
        Assert.Equal(step, found == null ? "" : Text([found]));
    }

    [Fact]
    public void Finds_the_closest_cell()
    {
        var set = Cells("0,0 2,0 2,5");
        // 0,0 and 2,0 are equally far away; the first in order wins.
        Assert.Equal("0,0", Text([set.GetClosest(Cell.GetCell(1, 0, 0))!]));
        Assert.Equal("2,5", Text([set.GetClosest(Cell.GetCell(2, 5, 0))!]));
        // Distances run to the coordinates of a cell, not to its middle: the squares are 2.5 for
        // 0,0 and 0.5 for 2,0, whereas measured to the middles both would be 1.
        Assert.Equal("2,0", Text([set.GetClosest(1.5f, 0.5f, 0)!]));
        Assert.Null(Cells("").GetClosest(Cell.Empty));
    }

    /// <summary>
    /// Contact needs a shared side: 2,1 touches the 2x2 box, while 2,2 meets it only at a corner.
    /// </summary>
    [Theory]
    [InlineData("1,1", true, true, true)]
    [InlineData("1,1 2,1", false, true, true)]
    [InlineData("2,1", false, false, true)]
    [InlineData("2,2", false, false, false)]
    [InlineData("4,0", false, false, false)]
    public void Compares_sets(string other, bool contains, bool intersects, bool touches)
    {
        var set = Box(0, 0, 2, 2);
        Assert.Equal((contains, intersects, touches),
            (set.Contains(Cells(other)), set.Intersects(Cells(other)), set.HasContactOrIntersects(Cells(other))));
    }

    [Fact]
    public void Draws_every_member()
    {
        var set = Cells("0,0 1,0 2,0");
        var random = new Random(1);
        // The fixed seed makes the hundred draws repeatable; sorting removes the order in which
        // the cells happened to come up.
        Assert.Equal("0,0 1,0 2,0", Text(Enumerable.Range(0, 100).Select(_ => set.GetRandomCell(random)).Distinct().OrderBy(cell => cell.X)));
        // A null generator is allowed.
        Assert.Same(Cell.GetCell(4, 4, 0), Box(4, 4, 1, 1).GetRandomCell(null));
        Assert.Throws<ArgumentOutOfRangeException>(() => Cells("").GetRandomCell(null));
    }

    [Fact]
    public void Means_and_arrays()
    {
        var set = Cells("10,20 12,21");
        set.CalcBarycenter(out var x, out var y);
        // The mean is taken over the middles of the cells: (10 + 12) / 2 + 0.5 = 11.5 and 20.5 +
        // 0.5 = 21.
        Assert.Equal((11.5f, 21f), (x, y));
        var array = set.ToArray(7);
        Assert.Equal((3, 2, 10, 20), (array.width, array.height, array.left, array.top));
        // Within the bounds, cells that are not in the set stay 0.
        Assert.Equal((7, 0, 7), (array.get(10, 20, 0), array.get(11, 20, 0), array.get(12, 21, 0)));
        Cells("").CalcBarycenter(out x, out y);
        // Without cells the mean is NaN and nothing is thrown, so callers have to check for it.
        Assert.True(float.IsNaN(x) && float.IsNaN(y));
    }

    /// <summary>
    /// The compact form stores boxes, so a full rectangle of six cells takes 7 bytes, but three
    /// cells around a corner take 13.
    /// </summary>
    [Theory]
    [InlineData("0,0 1,0 0,1", true, "02000000020101000100010101")]
    [InlineData("0,0 1,0 2,0 0,1 1,1 2,1", true, "01000000030201")]
    [InlineData("1,0 0,1 1,1", true, "02010000010201000100010101")]
    [InlineData("1,0", false, "01000000010000000000")]
    public void Cells_come_back_from_their_bytes(string text, bool isCompact, string bytes)
    {
        // The reading set starts with a cell at 9,9, which must be gone afterwards.
        var (cells, read) = (Cells(text), new CellSet(9, 9, 1, 1, 0, 1));
        // Disposing the writer would close this stream, which is read back below.
        using var stream = new MemoryStream();
        (isCompact ? cells.SerializeCompact : (Action<BinaryWriter>)cells.Serialize)(new BinaryWriter(stream));
        Assert.Equal(bytes, Convert.ToHexString(stream.ToArray()));
        stream.Position = 0;
        (isCompact ? read.DeserializeCompact : (Action<BinaryReader>)read.Deserialize)(new BinaryReader(stream));
        Assert.True(cells.HasSameCells(read) && cells.Bounds.Equals(read.Bounds));
    }

    [Fact]
    public void What_a_form_cannot_hold_is_refused_before_a_byte_is_written()
    {
        using var writer = new BinaryWriter(new MemoryStream());
        var scattered = CellSet.FromCells(Enumerable.Range(0, 256).Select(i => Cell.GetCell(i % 16 * 2, i / 16 * 2, 0)));
        foreach (var cells in new[] { new CellSet(128, 0, 1, 1, 0, 1), new CellSet(-128, 0, 256, 1, 0, 1), scattered })
            Assert.Throws<OverflowException>(() => cells.SerializeCompact(writer));
        Assert.Throws<OverflowException>(() => new CellSet(-40000, 0, 1, 1, 0, 1).Serialize(writer));
        Assert.Equal(0, writer.BaseStream.Length);
    }
}
