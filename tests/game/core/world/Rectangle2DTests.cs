/*
 * Checks the box arithmetic on whole cells: containment, contact, growth and quarter turns. A box
 * starts at its lowest cell and covers width by height cells on one or more layers, so a 2 by 2
 * box at 0,0 ends at cell 1,1.
 */
namespace Tuppets.Core.Tests;

public class Rectangle2DTests
{
    private static Rectangle2D Flat(int x, int y, int width, int height) => new(x, y, width, height, 0, 1);

    [Theory]
    [InlineData(1, 1, 0, true)]
    [InlineData(2, 1, 0, false)]
    [InlineData(1, 1, 1, false)]
    public void Contains_cells_of_its_layer(int x, int y, int z, bool expected) =>
        Assert.Equal(expected, Flat(0, 0, 2, 2).Contains(Cell.GetCell(x, y, z)));

    /// <summary>
    /// Cell 2 adjoins the box without overlapping it, and a shared corner (2,2) counts as contact;
    /// at 3 a gap of one cell remains.
    /// </summary>
    [Theory]
    [InlineData(1, 1, true, true)]
    [InlineData(2, 0, false, true)]
    [InlineData(2, 2, false, true)]
    [InlineData(3, 0, false, false)]
    public void Meets_other_boxes(int x, int y, bool intersects, bool touches)
    {
        var other = Flat(x, y, 1, 1);
        Assert.Equal((intersects, touches), (Flat(0, 0, 2, 2).Intersects(other), Flat(0, 0, 2, 2).HasContactOrIntersects(other)));
        Assert.Equal(touches, Flat(0, 0, 2, 2).HasContactOrContains(Cell.GetCell(x, y, 0)));
    }

    [Fact]
    public void Grows_to_hold_others()
    {
        var box = Flat(0, 0, 2, 2);
        // Merge changes the box itself: cells 0 to 5 give a width of 6.
        box.Merge(Flat(5, 5, 1, 1));
        Assert.True(box.Equals(Flat(0, 0, 6, 6)));
        // Columns -1 to 5 make 7, layers 0 and 1 make 2.
        Assert.True(box.AddCell(Cell.GetCell(-1, 2, 1)).Equals(new Rectangle2D(-1, 0, 7, 6, 0, 2)));
    }

    [Theory]
    [InlineData(90, 2, 3, 1, 4)]
    [InlineData(-90, 2, 0, 1, 4)]
    [InlineData(180, -1, 3, 4, 1)]
    [InlineData(450, 2, 3, 1, 4)]
    public void Turns_by_quarters(double degrees, int x, int y, int width, int height)
    {
        var box = Flat(2, 3, 4, 1);
        // The pivot is a cell, not a corner: a half turn maps columns 2 to 5 onto -1 to 2.
        box.RotateAround90(new Point2D(2, 3), degrees);
        Assert.True(box.Equals(Flat(x, y, width, height)), box.ToString());
    }

    [Fact]
    public void Refuses_other_angles()
    {
        var box = Flat(2, 3, 4, 1);
        var error = Assert.ThrowsAny<Exception>(() => box.RotateAround90(new Point2D(2, 3), 45));
        Assert.Equal("degrees must be a numerous of 90° but it is 45", error.Message);
        Assert.True(box.Equals(Flat(2, 3, 4, 1)));
    }
}
