/*
 * Makes the calls with which the game loads a park, and checks the form of the answers and a few
 * rules behind them. Prototypes are sent again only if their checksum differs, parks share no ids,
 * and settings pass through a filter. Each test logs in players of its own, so they don't get in
 * each other's way on the shared server.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>What the game asks for between the login and the loaded park.</summary>
public sealed class StartTests(RunningServer server) : IClassFixture<RunningServer>
{
    /// <summary>
    /// The last column names the lists that the answer must contain, separated by spaces. Where it
    /// is empty, the answer itself must be a list with something in it.
    /// </summary>
    [Theory]
    [InlineData("evolevels", "getEvoLevels", "")]
    [InlineData("research", "getResearches", "")]
    [InlineData("extension", "getExtensions", "")]
    [InlineData("products", "getProducts", "products product_conversions product_repairs paintings reward_multiplier product_sacrifice")]
    [InlineData("employees", "getPrototypeInfos", "ExperienceInfos SkillInfos EmployeeNames")]
    [InlineData("storyTasks", "getStoryTasks", "templates")]
    [InlineData("gifts", "getGiftsProviders", "daily")]
    [InlineData("Payment", "getPaymentPrototypes", "buy_options payment_rewards")]
    [InlineData("User", "getPaymentConfig", "payment_configs primeday_items payment_items_v2 payment_items_config_v2 premium_chest")]
    [InlineData("Highscores", "getUserHighscores", "highscores")]
    public void Each_call_of_the_start_is_answered(string source, string method, string lists)
    {
        using var client = server.LogIn();
        // The brackets send one argument that is null, where the other calls send none.
        var result = source == "Payment" ? client.Call(source, method, [null]) : client.Call(source, method);
        if (lists == "")
            Assert.NotEmpty(Assert.IsType<JArray>(result));
        foreach (var list in lists.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Assert.IsType<JArray>(result[list]);
    }

    [Fact]
    public void Prototypes_travel_only_when_they_changed()
    {
        using var client = server.LogIn();
        // A client without prototypes has no checksum to offer, so it gets everything.
        var first = client.Call("park", "getGamePrototypes", [null]);
        Assert.False((bool)first["checksum_matches"]!);
        Assert.NotEmpty(first["buildings"]!);
        // With the checksum just received, the answer confirms the match and leaves the buildings
        // out.
        var again = client.Call("park", "getGamePrototypes", first["checksum"]);
        Assert.True((bool)again["checksum_matches"]!);
        Assert.Null(again["buildings"]);
    }

    [Fact]
    public void Everybody_begins_in_a_park_of_their_own_that_others_may_visit()
    {
        using var client = server.LogIn();
        using var neighbour = server.LogIn();
        var user = client.Call("user", "getUser");
        var park = client.Call("park", "getCompleteParkOfUser", user["_id"])["park"]!;
        Assert.NotEmpty(user["story_tasks"]!);
        Assert.Equal(3, park["employees"]!.Count());
        // A new park is simulated up to the present. Ten seconds are left for a slow machine.
        Assert.InRange((long)user["server_time"]! - (long)park["last_sim_update"]!, 0, 10);

        // Slots and chambers still name the object that they belong to.
        var elders = park["buildings"]!.Single(building => (string?)building["building_id"] == "building_cult_place");
        Assert.Equal((string?)elders["_id"], (string?)elders["research_slots"]![0]!["building_instance_id"]);

        var own = neighbour.Call("park", "getCompleteParkOfUser", neighbour.Call("user", "getUser")["_id"])["park"]!;
        // The path takes the id of each entry in the lists directly below the park. None may
        // appear in both parks, so a new park can't be a plain copy with the same ids.
        Assert.Empty(own.SelectTokens("$.*[*]._id").Select(id => (string?)id).Intersect(park.SelectTokens("$.*[*]._id").Select(id => (string?)id)));
        // A visitor gets the same park as its owner, down to the last value.
        Assert.True(JToken.DeepEquals(park, neighbour.Call("park", "getCompleteParkOfUser", user["_id"])["park"]));
        Assert.Equal(-32602, neighbour.ErrorOf("park", "getCompleteParkOfUser", "nobody"));
    }

    [Fact]
    public void Settings_are_kept_but_not_the_claim_to_have_a_name()
    {
        using var client = server.LogIn();
        // The capitals in Sound_Enabled are on purpose: the setting is read back in small letters.
        // The client may not declare its own name validated, so that value stays false.
        client.Command(new { command_name = "saveSettings", settings = new { avatar_id = "avatar_bonk", Sound_Enabled = false, username_validated = true } });
        var settings = client.Call("user", "getUser")["settings"]!;
        Assert.Equal(("avatar_bonk", false, false), ((string?)settings["avatar_id"], (bool)settings["sound_enabled"]!, (bool)settings["username_validated"]!));
        // A number where a text belongs is refused. Batch is used because it shows the success of
        // each command.
        Assert.False((bool)client.Batch(new { command_name = "saveSettings", settings = new { avatar_id = 7 } }).Single()["success"]!);
    }
}
