namespace Tuppets.Tests.Play;

public class KillTests
{
    /// <summary>A few of them; <c>./dev kills</c> does it a hundred times.</summary>
    [Fact]
    public void Game_and_server_can_be_killed_at_any_moment()
    {
        var seed = Environment.TickCount;
        using var run = new KillRun(seed);
        var lost = run.Run(3, _ => { });
        Assert.True(lost.Length == 0, $"With the random seed {seed}:\n{lost}");
    }
}
