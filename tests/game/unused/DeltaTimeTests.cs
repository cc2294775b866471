/*
 * Checks the countdown text: 6310 seconds are 1 h 45 min 10 s, hours appear when needed and run
 * past 24, and negative time shows 00:00 while the number stays negative.
 */
using Engine;

namespace Tuppets.Park.Tests;

public class DeltaTimeTests
{
    [Theory]
    [InlineData(6310, "01:45:10")]
    [InlineData(59, "00:59")]
    [InlineData(100000, "27:46:40")]
    [InlineData(0, "00:00")]
    [InlineData(-5, "00:00")]
    public void Counts_down(int seconds, string text)
    {
        using var world = new World();
        var time = new DeltaTime(seconds);
        Assert.Equal((text, seconds), (time.GetRemainingTimeString(), time.GetRemainingSeconds()));
        time.Add(TimeSpan.FromSeconds(10));
        Assert.Equal(seconds + 10, time.ToInt());
    }
}
