/*
 * Checks how paths merge points that almost coincide and how a ContinuousFloat nears its target.
 */
using System.Numerics;

namespace Tuppets.Agents.Tests;

public class PathTests
{
    [Fact]
    public void Points_that_are_nearly_the_same_are_joined()
    {
        // Points 0.04 apart merge and points 0.06 apart stay, so 1.04 and the first JoinFront
        // vanish. Length is 0.06 + 1, as the climb of 7 at the end adds nothing.
        var path = Path.Create([new(1, 0, 0), new(1.04f, 0, 0), new(2, 0, 0)]);
        path.JoinFront(new Vector3(1, 0.04f, 0));
        path.JoinFront(new Vector3(1, 0, 0.06f));
        path.JoinBack(new Vector3(2, 7, 0));
        Assert.Equal([new(1, 0, 0.06f), new(1, 0, 0), new(2, 0, 0), new(2, 7, 0)], path.Nodes.Select(node => node.TargetPosition));
        Assert.Equal(1.06f, path.Length, 4);
        Assert.Equal(0, new Path().Length);
    }

    /// <summary>
    /// In 0.1 seconds the number gets halfway from 0 to 1; given a whole second it stops on the
    /// target.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0.1f, 0.5f)]
    [InlineData(0, -0.2f, 1, -0.2f)]
    [InlineData(0.4f, 0.5f, 1, 0.5f)]
    public void A_smooth_number_never_overshoots(float from, float to, float seconds, float expected)
    {
        var number = new ContinuousFloat(from);
        number.Change(to, seconds);
        Assert.Equal(expected, number.Value, 4);
    }
}
