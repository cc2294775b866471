/*
 * Sends commands that break the rules and checks that they are refused, mostly next to a similar
 * one that is accepted, so that the reason for the refusal is plain. The test framework creates
 * the class anew for each test, so each gets its own player and village on the shared server.
 * Change writes the player's stored state directly to prepare a case, while Refuse goes through
 * the client.
 */
using System.IO;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Commands that the game never sends. They are refused, and nothing is lost or won by them.</summary>
public sealed class HandMadeTests : IClassFixture<RunningServer>, IDisposable
{
    private const string Shard = "product_premium_shard";

    private readonly RunningServer _server;
    private readonly GameClient _client;
    private readonly Village _village;

    public HandMadeTests(RunningServer server)
    {
        _server = server;
        _client = server.LogIn();
        _village = new Village(server, _client);
    }

    public void Dispose() => _client.Dispose();

    [Fact]
    public void What_cannot_be_built_again_stays()
    {
        var hut = _village.Raise("createBuilding", "building_grass_hut", "construction_grass_hut", 90, 110);
        // Gives the hut a pending child and a finished upgrade, states that are quicker to write
        // into the record than to play for.
        Change(player =>
        {
            var record = player.Object("buildings", hut);
            record["family_info"]!["baby_completion_time"] = 1;
            ((JArray)record["upgrades"]!).Add(Upgrades.Stage.Create("upgrade_building_grass_hut_1", finished: true).Record);
        });
        // The hut, and all that every tribe begins with: fire, circle and watch tower.
        foreach (var building in _village.All("buildings"))
            Refuse(new { command_name = "removeBuilding", instance_id = building["_id"] });
        // The upgrade is already finished, so there is nothing left to cancel or abort.
        foreach (var command in new[] { "cancelUpgrade", "abortUpgrade" })
            Refuse(new { command_name = command, instance_id = hut, upgrade_id = "upgrade_building_grass_hut_1" });
        // Only the child's time is cleared and the finished upgrade stays. As the removal now
        // succeeds, it was the child that held the hut.
        Change(player => player.Object("buildings", hut)["family_info"]!["baby_completion_time"] = null);
        _client.Command(new { command_name = "removeBuilding", instance_id = hut });
    }

    [Fact]
    public void Goods_are_used_for_what_they_are_good_for()
    {
        _village.Own(("product_potion_haste", 1), ("product_potion_spark", 1), (Shard, 25));
        var bush = (string)_village.All("material_suppliers").First(supplier => (string?)supplier["material_supplier_id"] == "berrybush")["_id"]!;
        _village.Work("material_supplier", bush);
        // The same bush takes the haste potion further down, so it is the spark potion that does
        // not fit, not the target.
        Refuse(new { command_name = "convertPotion", product_id = "product_potion_spark", instance_id = bush, target_type = "material_supplier" });
        Refuse(new { command_name = "usePotion", product_id = "product_potion_haste", amount = 1 });
        // All 25 shards are in stock, so the refusal is about the amount itself; 20 are accepted
        // next.
        Refuse(new { command_name = "convertProduct", product_id = Shard, input = 25 });
        _client.Command(new { command_name = "convertProduct", product_id = Shard, input = 20 });
        _client.Command(new { command_name = "convertPotion", product_id = "product_potion_haste", instance_id = bush, target_type = "material_supplier" });
        // Only the two accepted commands have taken anything: haste 1 - 1 = 0, shards 25 - 20 = 5,
        // and the spark potion is still there.
        Assert.Equal((0, 1, 5), (_village.Stock("product_potion_haste"), _village.Stock("product_potion_spark"), _village.Stock(Shard)));
    }

    [Fact]
    public void Nobody_works_for_more_than_the_own_skill_allows()
    {
        var villager = (string)_village.All("employees").First()["_id"]!;
        var bush = _village.All("material_suppliers").First(supplier => (string?)supplier["material_supplier_id"] == "berrybush")["_id"];
        // The same bonus is refused without the skill and accepted with it, while 10 stays too
        // much even then. The limit thus depends on what is stored for the villager, not on what
        // the command claims.
        Refuse(Assign(1.4f));
        Change(player => ((JArray)player.Object("employees", villager)["skills"]!).Add(new JObject { ["skill_id"] = "skill_gatherer", ["level"] = 2, ["skill_type"] = "harvest_food" }));
        Refuse(Assign(10));
        _client.Command(Assign(1.4f));

        object Assign(float bonus) =>
            new { command_name = "assignEmployeeToWorkingPlace", employee_id = villager, working_place_type = "material_supplier", working_place_id = bush, work_bonus = bonus };
    }

    [Fact]
    public void Who_has_bought_the_starter_pack_is_not_given_it_again()
    {
        const string Pack = "game.tuppets.starter_pack";
        // Purchases need the practice store, so this test starts a second server. It has a
        // database of its own but shares the content folder and the log with the fixture's server.
        var settings = new ServerSettings { DatabaseFile = Path.Combine(_server.Folder, "store.db"), ContentFolder = _server.Content, Log = _server.Log.Enqueue };
        using var store = ServerHost.Start(settings.WithPracticeStore());
        using var buyer = GameClient.LoggedIn(store.Endpoint);
        var transaction = Village.NewId();
        // The receipt repeats the pack and the transaction given beside it.
        Assert.True((bool)buyer.Call("Payment", "submitReceipt", Pack, transaction, $"practice:{Pack}:{transaction}"));
        Assert.False((bool)buyer.Batch(new { command_name = "grantStarterPackRewards" }).Single()["success"]!);
    }

    /// <summary>
    /// Asks for the player's id over the wire first, so the client needs an open session.
    /// </summary>
    private void Change(Action<Storage.Player> change) => _server.Host.Change((string)_client.Call("user", "getUser")["_id"]!, change);

    private void Refuse(object command) => Assert.False((bool)_client.Batch(command).Single()["success"]!, command.ToString());
}
