/*
 * Checks single cells: GetCell hands out one shared object for each place, which is why results
 * can be compared with Assert.Same.
 */
namespace Tuppets.Core.Tests;

public class CellTests
{
    [Theory]
    [InlineData(2, -1, 0)]
    [InlineData(1, -1, 0)]
    [InlineData(-256, 767, 0)]
    [InlineData(-257, 768, 0)]
    [InlineData(-40000, 0, 0)]
    [InlineData(32767, 32767, 32767)]
    [InlineData(3, 4, -1)]
    public void One_cell_for_each_place(int x, int y, int z)
    {
        var cell = Cell.GetCell(x, y, z);
        Assert.Same(cell, Cell.GetCell(x, y, z));
        Assert.Equal((x, y, z), (cell.X, cell.Y, cell.Z));
    }

    /// <summary>
    /// 32767 is the highest coordinate allowed, while -40000 is accepted above. X is checked before
    /// Y and Y before Z, so with two bad values the earlier one is named.
    /// </summary>
    [Theory]
    [InlineData(32768, 40000, 0, "x")]
    [InlineData(0, 32768, 40000, "y")]
    [InlineData(0, 0, 40000, "z")]
    [InlineData(int.MaxValue, 0, 0, "x")]
    public void Places_beyond_the_limit_name_the_first_coordinate(int x, int y, int z, string named) =>
        Assert.Equal(named, Assert.Throws<ArgumentOutOfRangeException>(() => Cell.GetCell(x, y, z)).ParamName);

    /// <summary>
    /// A turn maps an offset (x, y) to (-y, x): from the centre 0.5,0.5 the cell 2,0 lies at (1.5,
    /// -0.5), which becomes (0.5, 1.5) and so 1,2. The cosine of Math.PI / 2 is not exactly 0, and
    /// such tiny errors must not shift the result to a neighbouring cell.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 90, 0, 2)]
    [InlineData(0, 0, 180, -2, 0)]
    [InlineData(0, 0, 270, 0, -2)]
    [InlineData(0, 0, -90, 0, -2)]
    [InlineData(1, 1, 90, 2, 2)]
    [InlineData(0.5f, 0.5f, 90, 1, 2)]
    public void Quarter_turns_are_exact(float centerX, float centerY, double degrees, int x, int y) =>
        Assert.Same(Cell.GetCell(x, y, 0), Cell.GetCell(2, 0, 0).RotatedAround(centerX, centerY, degrees * Math.PI / 180));

    [Fact]
    public void Measures_moves_and_flips()
    {
        var cell = Cell.GetCell(1, 2, 3);
        // 3 * 3 + 4 * 4 = 25; the other overload returns the root, 5.
        Assert.Equal(25, cell.DistanceSqr(Cell.GetCell(4, 6, 3)));
        Assert.Equal(5, cell.Distance(4.0, 6.0, 3.0));
        Assert.Same(Cell.GetCell(2, 4, 6), cell.Translated(cell));
        Assert.Same(Cell.GetCell(2, 1, 3), cell.Flipped());
        Assert.Equal("[1:2:3]", cell.ToString());
    }
}
