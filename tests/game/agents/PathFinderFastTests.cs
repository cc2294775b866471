/*
 * Runs PathFinderFast on small hand-drawn grids and compares whole paths as text. Draw turns rows
 * of characters into the grid of permitted groups, and Find runs one search and prints its nodes.
 * Paths read from goal to start with both ends included, and a search without a result prints as
 * an empty string.
 */
using Tuppets.Core;
using static Tuppets.Park.PathNetwork;

namespace Tuppets.Agents.Tests;

public class PathFinderFastTests
{
    /// <summary>Rows of a picture: '#' is closed, 'a' open to the unassigned only, the rest open.</summary>
    private static PathFinderFast Draw(params string[] rows)
    {
        var grid = new PathGroups[8, 8];
        for (var x = 0; x < 8; x++)
        {
            // The picture is read as rows[y][x] but stored as grid[x, y]. Rows left out are
            // closed, while a row that is given needs eight characters or the index runs out of
            // range.
            for (var y = 0; y < 8; y++)
                grid[x, y] = y >= rows.Length || rows[y][x] == '#' ? PathGroups.None : rows[y][x] == 'a' ? PathGroups.UnassignedDudes : PathGroups.All;
        }
        return new PathFinderFast(grid);
    }

    private static string Find(PathFinderFast finder, int x, int y, int toX, int toY, PathGroups group = PathGroups.AssignedDudes) =>
        string.Join(' ', (finder.FindPath(Cell.GetCell(x, y, 0), Cell.GetCell(toX, toY, 0), group) ?? []).Select(node => $"{node.X},{node.Y}"));

    [Fact]
    public void Goes_round_walls_and_between_corners()
    {
        var finder = Draw("........", ".######.", "........");
        // The left way takes 5 steps against 9 on the right. The step from 1,0 to 0,1 cuts the
        // closed corner at 1,1.
        Assert.Equal("3,2 2,2 1,2 0,1 1,0 2,0", Find(finder, 2, 0, 3, 2));
        // Both cells beside this diagonal, 2,0 and 1,1, are closed and it is still allowed.
        Assert.Equal("2,1 1,0", Find(Draw("..#.....", ".#......"), 1, 0, 2, 1));
        // Start and goal are the same closed cell, which yields a path of one node.
        Assert.Equal("5,1", Find(finder, 5, 1, 5, 1));
    }

    [Fact]
    public void Respects_groups_edges_and_its_limit()
    {
        var finder = Draw("...a....", "...a....");
        Assert.Equal("", Find(finder, 0, 0, 7, 0));
        Assert.Equal("7,0 6,0 5,0 4,0 3,0 2,0 1,0 0,0", Find(finder, 0, 0, 7, 0, PathGroups.AllDudes));
        Assert.Equal("", Find(finder, -1, 0, 7, 0, PathGroups.AllDudes));
        finder.SearchLimit = 3;
        Assert.Equal("", Find(finder, 0, 0, 7, 0, PathGroups.AllDudes));
        // Stopped tells a search that ran into SearchLimit from one that found no way, as both
        // return nothing.
        Assert.True(finder.Stopped);
    }

    [Fact]
    public void Finds_the_same_way_however_often_it_is_asked()
    {
        var finder = Draw("........", ".######.", "........");
        // One finder serves all 400 searches, so anything left over from an earlier one would show
        // as a different path.
        Assert.All(Enumerable.Range(0, 400), _ => Assert.Equal("3,2 2,2 1,2 0,1 1,0 2,0", Find(finder, 2, 0, 3, 2)));
    }

    [Fact]
    public void Refuses_odd_grids()
    {
        // Assert.Throws wants exactly ArgumentException; a derived type such as
        // ArgumentNullException would fail here.
        Assert.Equal("Grid cannot be null", Assert.Throws<ArgumentException>(() => new PathFinderFast(null)).Message);
        Assert.Equal("Invalid Grid, size in X and Y must be power of 2",
            Assert.Throws<ArgumentException>(() => new PathFinderFast(new PathGroups[8, 7])).Message);
    }
}
