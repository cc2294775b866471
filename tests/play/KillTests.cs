namespace Tuppets.Tests.Play;

public class KillTests
{
    /// <summary>A few of them; <c>./dev kills</c> does it a hundred times.</summary>
    [Fact]
    public void Game_and_server_can_be_killed_at_any_moment()
    {
        using var run = new KillRun(Environment.TickCount);
        Assert.Equal("", run.Run(3, _ => { }));
    }
}
