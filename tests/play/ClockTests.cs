/*
 * Sets the client's clock wrong by days during play and checks after each change that client and
 * server still agree, and then that two days away are two days on the server.
 */
namespace Tuppets.Tests.Play;

public sealed class ClockTests
{
    [Fact]
    public void A_clock_that_was_wrong_while_the_game_ran_costs_no_time_away()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests());
        // The last value is 0, so the absence that follows starts with a right clock.
        foreach (var days in new[] { 15, 30, 0, -10, 0 })
        {
            game.ClockError = TimeSpan.FromDays(days);
            game.Hurry(130);
            game.AssertBothSidesAgree();
        }
        var before = game.Server.Now;
        game.ComeBack(TimeSpan.FromDays(2));
        Assert.Equal(2, (game.Server.Now - before).TotalDays, 0.01);
        game.ClosePopups();
        game.Gather("berrybush");
        game.AssertBothSidesAgree();
    }
}
