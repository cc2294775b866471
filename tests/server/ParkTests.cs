/*
 * Plays through building, resting, harvesting and opening land, and after each command reads the
 * stored state back over the wire. Village prepares what a case needs, such as goods or levels,
 * and GameClient sends the commands under test. Time passes through server.Wait on the shared
 * server, so expected times are worked out from server.Now or from the seconds waited.
 */
namespace Tuppets.Server.Tests;

/// <summary>A tribe at work: what the game tells in its commands must be there after the next start.</summary>
public sealed class ParkTests(RunningServer server) : IClassFixture<RunningServer>
{
    [Fact]
    public void A_hut_is_gathered_for_built_and_lived_in()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var workers = village.All("employees").Select(villager => (string)villager["_id"]!).ToList();
        village.Own(("product_wood", 100), ("product_stone", 100), ("product_grass", 100));

        var site = village.Build("construction_grass_hut", 90, 110);
        var plan = village.Prototype("constructions", "construction_grass_hut");
        client.Command(new
        {
            command_name = "assignEmployeeToWorkingPlace",
            employee_id = workers[0],
            working_place_type = "construction",
            working_place_id = site,
            work_bonus = 1f,
            working_option = (int?)null
        });
        // With a work bonus of 1 the work takes just the planned time. The 5 seconds allow for the
        // time between the command and this check.
        Assert.Equal(server.Now + (long)plan["construction_time"]!, (long)village.Find("constructions", site)["work_finished_time"]!, 5.0);

        var hut = Village.NewId();
        // The client chooses the id of the new building, and later commands refer to it by that
        // id.
        var create = Village.Create("createBuilding", "building_grass_hut", hut, 90, 110, site);
        // Finishing too early must be refused. This is only tried when more than a minute of work
        // is left.
        if ((long)plan["construction_time"]! > 60)
            Assert.False((bool)client.Batch(create).Single()["success"]!);
        server.Wait((long)plan["construction_time"]!);
        client.Command(create);
        // Creating the hut also has to clear away its site and release the worker, or the villager
        // would stay tied to a place that is gone.
        Assert.Empty(village.All("constructions"));
        Assert.Equal("none", (string?)village.Find("employees", workers[0])["working_place_type"]);
        Assert.Equal(1, (int)client.Call("user", "getUser")["statistics"]!["building_grass_hut_built"]!);

        client.Command(new { command_name = "assignToLivingPlace", employee_ids = new[] { workers[0] }, building_instance_id = hut });
        // Who lives where is stored on both sides, with the villager and with the building, and
        // the two must agree.
        Assert.Equal(hut, (string?)village.Find("employees", workers[0])["living_place_id"]);
        Assert.Equal(workers[0], (string?)village.Find("buildings", hut)["family_info"]!["employees"]!.Single());
    }

    [Fact]
    public void Days_of_play_and_buildings_finished_for_crystals_count_for_quests()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        village.Own((Products.Stock.Crystals, 100), ("product_wood", 100), ("product_grass", 100));
        var site = village.Build("construction_grass_hut", 90, 110);
        client.Command(new { command_name = "buyFinishConstruction", price_payed = 50, instance_id = site });
        server.Wait(24 * 60 * 60);
        // The first call of the new day is the one that shows the player is back. Its answer is
        // dropped and the counters are read from the next one.
        _ = client.Call("user", "getUser");
        var counters = client.Call("user", "getUser")["statistics"]!;
        // Two days in a row are the day of the login and the one after it.
        Assert.Equal((1, 2), ((int)counters["buildings_accelerated"]!, (int)counters["played_in_row"]!));
    }

    [Fact]
    public void Time_passes_by_the_same_rules_as_in_the_game()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var bush = village.All("material_suppliers").First(supplier => (string?)supplier["material_supplier_id"] == "berrybush");
        var id = (string)bush["_id"]!;
        // Each harvest uses up one quarry and brings two berries. The count comes from the bush as
        // it was read before the loop, so it does not shrink along the way.
        for (var i = 0; i < (int)bush["quarries_left"]!; i++)
            client.Command(new { command_name = "harvestMaterialSupplierWithoutEnergy", instance_id = id, products = new[] { new { id = "product_berries", amount = 2 } } });
        Assert.False((bool)client.Batch(new { command_name = "harvestMaterialSupplierWithoutEnergy", instance_id = id, products = new[] { new { id = "product_berries", amount = 2 } } })
            .Single()["success"]!);
        // The refused harvest must not have added its two berries.
        Assert.Equal(12, village.Stock("product_berries"));

        server.Wait(600);
        var first = client.Command(new { command_name = "updateParkSimulation", absent_seconds = 600, respawns = new Dictionary<string, string[]> { ["berrybush"] = [id] } })!;
        Assert.Equal("gift_berries", (string?)first["gifts_info"]!.Single());
        Assert.Equal(4, (int)village.Find("material_suppliers", id)["quarries_left"]!);
        // 600 seconds are ten minutes at 0.12 each: 30 + 1.2 = 31.2.
        Assert.Equal(30 + 10 * 0.12, (double)client.Call("user", "getUser")["energy"]!, 3);

        // Nobody can let more time pass than has passed.
        var second = client.Command(new { command_name = "updateParkSimulation", absent_seconds = 50_000, respawns = new { } })!;
        Assert.Empty(second["gifts_info"]!);
        // Of the 50,000 seconds claimed only one more minute is credited, which gives 31.32.
        Assert.Equal(30 + 11 * 0.12, (double)client.Call("user", "getUser")["energy"]!, 3);

        // What has gone off has no freshness left, and not less than none.
        village.Unlock("feature_food");
        village.Own(("product_fish", 1));
        // The claim matches the wait each time, so all 240,000 seconds count.
        for (var day = 0; day < 3; day++)
        {
            server.Wait(80_000);
            client.Command(new { command_name = "updateParkSimulation", absent_seconds = 80_000, respawns = new { } });
        }
        // The entry stays in the warehouse with a count of 0; Single would throw if it were
        // removed.
        var food = client.Call("user", "getUser")["warehouse"]!["products"]!.Single(entry => (string?)entry["product_id"] == "product_fish");
        Assert.Equal((0, 0.0), ((int)food["count"]!, (double)food["durability"]!));
    }

    [Fact]
    public void New_land_opens_once_its_tower_is_charged()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var tower = village.All("buildings").Single(building => (string?)building["extension_id"] == "Level02");
        var land = client.Call("extension", "getExtensions").Single(extension => (string?)extension["_id"] == "Level02");
        // The same command is sent three times: before the tower is charged, after it, and once
        // the land is open. Only the second may succeed.
        var extend = new { command_name = "extendPark", extension_id = "Level02", used_products = Array.Empty<object>() };
        // Price and level are met beforehand, so the first refusal can only come from the tower.
        village.Own(land["cost"]!.Select(cost => ((string)cost["product_id"]!, (int)cost["quantity"]!)).ToArray());
        village.Reach((int)land["evo_level"]!);
        Assert.False((bool)client.Batch(extend).Single()["success"]!);

        client.Command(new { command_name = "chargeBuildingWithEnergy", building_instance_id = tower["_id"] });
        var opened = client.Command(extend)!;
        // The opened land brings a building that belongs to the next extension, just as the tower
        // of Level02 stood ready here.
        Assert.Contains(opened["buildings"]!, building => (string?)building["extension_id"] == "Level03");
        Assert.All(opened["material_suppliers"]!, supplier => village.Find("material_suppliers", (string)supplier["_id"]!));
        Assert.Equal(["Level01", "Level02"], village.Park["unlocked_extensions"]!.Select(id => (string?)id));
        Assert.False((bool)client.Batch(extend).Single()["success"]!);
    }
}
