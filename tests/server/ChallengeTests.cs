/*
 * Plays a time challenge against the running server: its state is set up directly through
 * Host.Change, time is moved with server.Wait, and the prize is claimed by command as a client
 * would.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Timechallenge;

namespace Tuppets.Server.Tests;

public sealed class ChallengeTests(RunningServer server) : IClassFixture<RunningServer>
{
    private const string Festival = "challenge_festival_ground";
    private const int TwoWeeks = 14 * 24 * 60 * 60;

    /// <summary>
    /// Only stage 3 wins, and it may be claimed a little late: 20 seconds past the two weeks still
    /// count, 120 do not.
    /// </summary>
    [Theory]
    [InlineData(TwoWeeks - 60, 3, true)]
    [InlineData(TwoWeeks + 20, 3, true)] // The batch was on its way.
    [InlineData(TwoWeeks + 120, 3, false)]
    [InlineData(60, 2, false)]
    public void The_prize_is_paid_once_and_only_for_the_last_stage_in_time(int seconds, int stage, bool wins)
    {
        using var client = server.LogIn();
        var user = (string)client.Call("user", "getUser")["_id"]!;
        bool Collect() => (bool)client.Batch(new { command_name = "collectTimeChallenge", template_id = Festival }).Single()["success"]!;
        Assert.False(Collect());

        server.Host.Change(user, player => Challenge.Start(player, Festival));
        server.Wait(seconds);
        server.Host.Change(user, player =>
        {
            // A second start gives no new time.
            Challenge.Start(player, Festival);
            Challenge.OnStageFinished(player, new Buildings.Building(new JObject { ["building_id"] = "building_festival_ground", ["upgrade_stage"] = stage }));
        });
        // Tuples are evaluated from left to right, so the second Collect is the repeated claim.
        Assert.Equal((wins, false), (Collect(), Collect()));
    }
}
