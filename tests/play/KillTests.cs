/*
 * Kills the game in the middle of play and checks what is left when it comes back, once at random
 * moments through KillRun and once after a fixed wait.
 */
using Tuppets.Items;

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
        // The seed is in the message so that a failed run can be repeated.
        Assert.True(lost.Length == 0, $"With the random seed {seed}:\n{lost}");
    }

    [Fact]
    public void A_crash_takes_no_more_than_the_last_seconds()
    {
        const string Wood = "product_wood";
        using var game = PlayedGame.Start(park => park.NoQuests());
        var wood = game.Stock(Wood);
        for (var thrown = 1; thrown <= 3; thrown++)
        {
            new RemoveProductsCommand(game.Get<IProductManager>().GetTemplate(Wood)!, 1).Execute();
            // This wait is the loss that is allowed: what was done 2.5 seconds before the kill
            // must have been kept.
            game.Wait(2.5f);
            game.Kill();
            game.ComeBack();
            // Counted from the stock before the first crash, so a removal that is lost or done
            // twice in any round shows.
            Assert.Equal(wood - thrown, game.Stock(Wood));
        }
    }
}
