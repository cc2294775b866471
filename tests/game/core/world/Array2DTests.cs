/*
 * Checks the two-dimensional array, whose cells are addressed by world coordinates starting at its
 * left and top edge.
 */
namespace Tuppets.Core.Tests;

public class Array2DTests
{
    [Fact]
    public void Reads_with_a_fallback()
    {
        var array = new Array2D<int>(3, 2, 10, 20);
        // Right and bottom are the last cells inside: 10 + 3 - 1 = 12.
        Assert.Equal((12, 21), (array.right, array.bottom));
        array.set(10, 20, 5);
        // The fallback stands in both for a cell outside and for one that holds the default value
        // 0. Writing outside throws instead.
        Assert.Equal((5, 7, 7), (array.get(10, 20, 7), array.get(11, 20, 7), array.get(9, 20, 7)));
        Assert.Equal((5, 5), (array.localGet(0, 0, 7), array.directGet(0, 0)));
        Assert.Throws<ArgumentOutOfRangeException>(() => array.set(13, 20, 1));
    }

    [Fact]
    public void Clips_and_copies()
    {
        var array = new Array2D<int>(3, 2, 10, 20);
        for (var i = 0; i < 6; i++)
            array.set(10 + i % 3, 20 + i / 3, i + 1);
        // A clipped array keeps the requested size, even where it reaches beyond the source; there
        // it is empty.
        var part = array.clipped(11, 20, 5, 5);
        Assert.Equal((11, 20, 5, 5), (part.left, part.top, part.width, part.height));
        Assert.Equal((2, 3, 5, 6, 0, 0),
            (part.get(11, 20, 0), part.get(12, 20, 0), part.get(11, 21, 0), part.get(12, 21, 0), part.get(13, 20, 0), part.get(11, 22, 0)));
        Assert.Equal(1, array.clipped(8, 18, 3, 3).get(10, 20, 0));
        Assert.Equal(0, array.clipped(50, 50, 2, 2).get(50, 50, 0));

        var copy = array.clone();
        array.replace(2, 9);
        Assert.Equal((9, 2), (array.get(11, 20, 0), copy.get(11, 20, 0)));
        array.fill(4);
        array.clear();
        Assert.Equal(8, array.get(12, 21, 8));
    }
}
