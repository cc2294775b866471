/*
 * Checks the squares and arrows that appear on the ground when a message asks for them, and the
 * arithmetic for a cell's neighbours. The overlay tests publish on the park's bus and then read
 * the scene objects under Cells. xUnit builds a new instance for each test case, so no squares
 * carry over from one to the next.
 */
using System.Numerics;
using Tuppets.Core;
using static Tuppets.View.ShowMoveArrowsMessage;

namespace Tuppets.View.Tests;

public sealed class CellOverlayTests : IDisposable
{
    private readonly HandPark _park = new();

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Squares_are_used_again()
    {
        int Count(bool isShown) => _park.Cells.Object.Children.Count(square => square.Name == "ValidCell" && square.ActiveSelf == isShown);
        var many = new CellSet(0, 0, 10, 6, 0, 1);
        // Fifty hidden squares exist beforehand. Sixty cells make the pool grow by ten, and later
        // messages hide squares instead of removing them, so the total stays 60.
        Assert.Equal((0, 50), (Count(true), Count(false)));
        _park.Bus.Publish(new ShowValidCellsMessage(this, many));
        Assert.Equal((60, 0), (Count(true), Count(false)));
        _park.Bus.Publish(new ShowValidCellsMessage(this, [Cell.GetCell(7, 9, 0)]));
        Assert.Equal((1, 59), (Count(true), Count(false)));
        var square = _park.Cells.Object.Children.Single(square => square.Name == "ValidCell" && square.ActiveSelf);
        Assert.Equal(new Vector3(7, 0.01f, -9), square.Position);
        _park.Bus.Publish(new ShowValidCellsMessage(this, []));
        Assert.Equal((0, 60), (Count(true), Count(false)));
    }

    /// <summary>
    /// An arrow is centred on its side of the object at 10,20. For 5x5 and size 3, the spare (5 -
    /// 3) / 2 = 1 gives across 11 and along -21; right is 10 + 5, below is -(20 + 5), and left is
    /// 10 - 3, as the arrow's own size lies in between.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 10, 11, 9, -20, -21)]
    [InlineData(2, 4, 2, 10, 12, 8, -21, -24)]
    [InlineData(5, 5, 3, 11, 15, 7, -21, -25)]
    public void Arrows_touch_the_middle_of_each_side(int width, int height, float size, float across, float right, float left, float along, float below)
    {
        _park.World.Step(0);
        _park.Bus.Publish(new ShowMoveArrowsMessage(this, new CellSet(10, 20, width, height, 0, 1), Direction.East | Direction.North));
        var cells = _park.Cells;
        Assert.Equal((true, false, false, true), (cells.ArrowPosX.ActiveSelf, cells.ArrowPosY.ActiveSelf, cells.ArrowNegX.ActiveSelf, cells.ArrowNegY.ActiveSelf));
        Assert.Equal(new Vector3(size), cells.ArrowPosX.LocalScale);
        // They jump away from the object and come back.
        var jump = cells.ArrowPosX.LocalPosition.X - right;
        Assert.InRange(jump, 0, size == 1 ? 1 : 0.2f * size);
        Assert.Equal((along, left - jump), (cells.ArrowPosX.LocalPosition.Z, cells.ArrowNegX.LocalPosition.X), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
        Assert.Equal((across, below - jump), (cells.ArrowPosY.LocalPosition.X, cells.ArrowPosY.LocalPosition.Z), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
    }

    [Fact]
    public void Cells_around_a_cell_reach_farther_towards_small_numbers()
    {
        var middle = Cell.GetCell(5, 5, 0);
        Assert.Equal(["[4:4:0]", "[4:5:0]", "[5:4:0]", "[5:5:0]"], middle.GetSurroundingCells(1, 1).Select(cell => cell.ToString()));
        // 4,5 is 4 across and 1 down from the target, nearer than 4,4 with 4 and 2.
        Assert.Equal("[4:5:0]", middle.GetNearestSurroundingCell(1, 1, Cell.GetCell(0, 6, 0))!.ToString());
        // A range of 0 in one direction leaves no cells to choose from, hence null.
        Assert.Null(middle.GetNearestSurroundingCell(0, 3, middle));
    }
}
