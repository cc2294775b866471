/*
 * Plays a tribe's life against a running server: the tests send commands through a logged-in
 * client, then read the answers, the park or the user to see what came of them. xUnit makes a new
 * instance per test, so each test has its own log-in, while the server is shared through the class
 * fixture. Village prepares levels, goods and buildings, partly by changing the player on the
 * server directly, and the helpers at the end send a command or tell whether it is refused. Order
 * matters within a test: what a plan requires comes first, and a worker is sent before the server
 * waits for the work.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Everyday life of a tribe, as the game reports it.</summary>
public sealed partial class TribeTests : IClassFixture<RunningServer>, IDisposable
{
    private readonly RunningServer _server;
    private readonly GameClient _client;
    private readonly Village _village;

    public TribeTests(RunningServer server)
    {
        _server = server;
        _client = server.LogIn();
        _village = new Village(server, _client);
    }

    /// <summary>
    /// xUnit calls this after each test, so a client lives no longer than the test that logged it
    /// in.
    /// </summary>
    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_workshop_makes_things_and_teaches_who_works_there()
    {
        // The ids are made up here and handed over when the workbench is created, so the test can
        // name a slot without looking it up first.
        var slots = new[] { Village.NewId(), Village.NewId(), Village.NewId() };
        var bench = _village.Raise("createBuilding", "building_workbench", "construction_workbench", 90, 110, new { production_slot_ids = slots });
        var slot = new { building_instance_id = bench, slot_id = slots[0] };
        // Tops the stock up to exactly 9, whatever is there already, because three bifaces at
        // three stones each must leave nothing over. This comes after the workbench is raised, as
        // building moves goods in and out of the same stock.
        _village.Own(("product_stone", 9 - _village.Stock("product_stone")));
        Do("planProduction", slot, new { product_conversion_id = "recipe_biface", amount = 3 });
        var tooEarly = new { employee_id = _village.All("employees").First()["_id"], working_place_type = "production_slot", working_place_id = slots[0], work_bonus = 1f };
        // The slot is planned but not started, and that is enough to turn a worker away. The same
        // slot takes one further down, once production has started.
        Assert.True(Refused("assignEmployeeToWorkingPlace", tooEarly));
        // The list of spent products is empty, yet the nine stones are gone afterwards: the server
        // works out the cost from the plan and doesn't go by the client's list.
        Do("startProduction", slot, new { spent_products = Array.Empty<object>() });
        Assert.Equal(0, _village.Stock("product_stone"));

        var worker = _village.Work("production_slot", slots[0]);
        // Nothing was planned in the second slot, so there is nothing to collect from it.
        Assert.True(Refused("collectProductsSlot", new { building_instance_id = bench, slot_id = slots[1] }));
        _server.Wait(60);
        // Again the product list is empty, and the three bifaces come from the amount that was
        // planned.
        Do("collectProductsSlot", slot, new { products = Array.Empty<object>(), work_times = new[] { new { employee_id = worker, work_time = 60f } } });
        Assert.Equal(3, _village.Stock("product_biface"));
        Assert.Equal(3, Counter("product_biface_produced"));
        // The key must still be there and hold a JSON null. If it were missing, the indexer would
        // give a C# null and reading the type would throw.
        Assert.Equal(JTokenType.Null, _village.Find("buildings", bench)["production_slots"]![0]!["product_conversion_id"]!.Type);
        // Collecting emptied the slot, so a second try must not pay again.
        Assert.True(Refused("collectProductsSlot", slot));
        Assert.True(Refused("planProduction", slot, new { product_conversion_id = "recipe_biface", amount = 4 }));
    }

    [Fact]
    public void Research_brings_its_rewards()
    {
        var elders = _village.All("buildings").Single(building => (string?)building["building_id"] == "building_cult_place");
        var research = _client.Call("research", "getResearches")[0]!;
        // Slot holds the keys that the research commands share; each command merges them with its
        // own. The cult place is there from the beginning and its first slot is used.
        var (id, slot) = ((string)research["_id"]!, new { building_instance_id = elders["_id"], slot_id = elders["research_slots"]![0]!["_id"] });
        _village.Reach((int)research["evolevel"]!);
        // Level, sources and duration are read from the research itself, so the test still fits
        // when the numbers in the tables change.
        _village.Own(research["sources"]!.Select(source => ((string)source["product_id"]!, (int)source["quantity"]!)).ToArray());
        Do("planResearch", slot, new { research_id = id });
        Do("startResearch", slot, new { research_id = id });
        _village.Work("research_slot", (string)slot.slot_id!);
        _server.Wait((long)research["duration"]!);
        Do("finishResearch", slot);
        var user = _client.Call("user", "getUser");
        // Single also checks that nothing else was marked as finished on the way.
        Assert.Equal(id, (string?)user["finished_research"]!.Single());
        Assert.Contains((string)research["rewards"]![0]!["params"]!["object_id"]!, user["unlocked_objects"]!.Select(unlocked => (string?)unlocked));
        // The slot is free again by now, but a research that has been finished can't be planned a
        // second time.
        Assert.True(Refused("planResearch", slot, new { research_id = id }));
    }

    [Fact]
    public void A_stage_makes_a_hut_better_for_those_who_live_there()
    {
        var hut = _village.Raise("createBuilding", "building_grass_hut", "construction_grass_hut", 90, 110);
        var stage = _village.Prototype("buildings", "building_grass_hut")["upgrades"]![0]!;
        var upgrade = new { instance_id = hut, upgrade_id = stage["Id"], upgrade_target_type = "building" };
        var villager = (string)_village.All("employees").First()["_id"]!;
        // The villager moves in before the upgrade, so that the bonus can be checked on somebody
        // who already lives there.
        Do("assignToLivingPlace", new { employee_ids = new[] { villager }, building_instance_id = hut });
        // Level, unlocked object and products are still to come, so the plan must be turned down.
        // The three lines of preparation below make the same command pass.
        Assert.True(Refused("planUpgrade", upgrade));
        _village.Reach((int)stage["evo_level"]!);
        _village.Unlock((string)stage["require_unlock_object"]!);
        _village.Own(stage["required_products"]!.Select(product => ((string)product["product_id"]!, (int)product["amount"]!)).ToArray());
        Do("planUpgrade", upgrade);
        Do("startUpgrade", upgrade);
        // Work takes the first villager without a working place. Living in the hut doesn't count
        // as one, so this may be the resident.
        var worker = _village.Work("upgrade_building", hut);
        _server.Wait((long)stage["upgrade_duration"]!);
        Do("finishUpgrade", upgrade, new { work_times = new[] { new { employee_id = worker, work_time = (float)stage["upgrade_duration"]! } } });
        Assert.Equal(1, (int)_village.Find("buildings", hut)["upgrade_stage"]!);
        var resident = _village.Find("employees", villager);
        // The stage lifts the resident's factor to 1.1. It is compared to three decimals, because
        // a fraction like this needn't come back exactly.
        Assert.Equal(1.1, (double)resident["experience"]!["bonus_factor"]!, 3);
        // Experience goes to who did the work, so it is checked on the resident just when the
        // resident was also the builder.
        if (worker == villager)
            Assert.True((int)resident["experience"]!["current"]! > 0);
    }

    [Fact]
    public void A_field_is_sown_tended_and_harvested()
    {
        var field = _village.Raise("createField", "plot_field_small", "construction_field_small", 90, 110);
        _village.Own(("product_seed_peas", 3));
        Do("addSeed", new { instance_id = field, product_id = "product_seed_peas" });
        // Seeds are left in the stock, so it is the field, already sown, that refuses.
        Assert.True(Refused("addSeed", new { instance_id = field, product_id = "product_seed_peas" }));
        // Counted after sowing, so that the four seeds of the harvest can be told from those that
        // were left over.
        var seeds = _village.Stock("product_seed_peas");
        var worker = _village.Work("field", field, option: 2);
        // 360 * 8 is 2880 seconds, the same time that the harvest below reports as work.
        _server.Wait(360 * 8);
        var harvest = new
        {
            instance_id = field,
            work_times = new[] { new { employee_id = worker, work_time = 2880f } },
            products_changed = new[] { new { id = "product_peas", amount = 14 }, new { id = "product_seed_peas", amount = 4 } }
        };
        Do("harvestField", harvest);
        Assert.Equal((14, seeds + 4), (_village.Stock("product_peas"), _village.Stock("product_seed_peas")));
        Assert.Equal(JTokenType.Null, _village.Find("fields", field)["current_seed"]!.Type);
    }

    // Carrots take an hour and cost 6; the third option yields 2.5 times as much and takes many hours.
    [Theory]
    [InlineData(null, 0, 6)]
    [InlineData(null, 3590, 1)]
    [InlineData(3, 0, 12)]
    public void Ripeness_costs_by_the_time_left_and_the_yield_and_never_nothing(int? option, int grown, int price)
    {
        var field = _village.Raise("createField", "plot_field_small", "construction_field_small", 90, 110);
        _village.Own(("product_seed_carrot", 3), ("product_currency_premium", 20));
        Do("addSeed", new { instance_id = field, product_id = "product_seed_carrot" });
        _village.Work("field", field, option: option);
        // With 3590 of 3600 seconds gone, the share still to pay is 6 * 10 / 3600, about 0.02
        // crystals, which is raised to 1. With 0 seconds gone the full price is due.
        _server.Wait(grown);
        var crystals = _village.Stock("product_currency_premium");
        // One crystal less than the price, so 5, 0 and 11 in the three cases. The crystals must
        // stay untouched, which shows that the server reckons the price itself.
        Do("buyAccelerateSeed", new { instance_id = field, price_payed = price - 1 });
        Assert.Equal(crystals, _village.Stock("product_currency_premium"));
        Do("buyAccelerateSeed", new { instance_id = field, price_payed = price });
        Assert.Equal(crystals - price, _village.Stock("product_currency_premium"));
        // There is no further wait: the paid crystals alone have made the carrots ripe.
        Do("harvestField", new { instance_id = field, products_changed = new[] { new { id = "product_carrot", amount = 9 } } });
    }

    [Fact]
    public void An_animal_is_hunted_comes_back_and_moves_into_a_pen()
    {
        var land = _client.Call("extension", "getExtensions").Single(extension => (string?)extension["_id"] == "Level02");
        _village.Reach(10);
        _village.Own(land["cost"]!.Select(cost => ((string)cost["product_id"]!, (int)cost["quantity"]!)).ToArray());
        // The building that stands for the land has to be charged before the land can be added,
        // and it is found by the land's id.
        Do("chargeBuildingWithEnergy", new { building_instance_id = _village.All("buildings").Single(building => (string?)building["extension_id"] == "Level02")["_id"] });
        Do("extendPark", new { extension_id = "Level02" });
        var rabbit = (string)_village.All("animals").First(animal => (string?)animal["animal_id"] == "rabbit")["_id"]!;

        var hunter = _village.Work("animal_hunt", rabbit);
        // The hunted rabbit stays in the list with its id and is merely no longer alive, which is
        // why it can be looted and can come back later.
        Do("executeHunt", new { instance_id = rabbit, cell_x = 100, cell_y = 100, work_times = new[] { new { employee_id = hunter, work_time = 10f } } });
        Assert.False((bool)_village.Find("animals", rabbit)["alive"]!);
        _village.Work("animal_loot", rabbit);
        Assert.Equal(3, (int)_village.Find("animals", rabbit)["current_job"]!);
        _server.Wait(600);
        Do("collectLoot", new { instance_id = rabbit, granted_loot = new[] { new { id = "product_hide", amount = 1 } } });
        // Goes on in steps of an hour, at 0, 60 and 120 minutes, so at most three times, and stops
        // as soon as the rabbit is alive. The park is told of the same 3600 seconds that the
        // server has waited.
        for (var minutes = 0; minutes < 3 * 60 && !(bool)_village.Find("animals", rabbit)["alive"]!; minutes += 60)
        {
            _server.Wait(3600);
            Do("updateParkSimulation", new { absent_seconds = 3600 });
        }

        var pen = _village.Raise("createEnclosure", "pen_enclosure_round_small", "construction_enclosure_round_small", 90, 110);
        _village.Work("animal_tame", rabbit);
        _server.Wait(660);
        Do("tameFinished", new { instance_id = rabbit });
        Do("animalEnterEnclosure", new { instance_id = rabbit, enclosure_instance_id = pen, cell_x = 91, cell_y = 111 });
        // A tamed animal moves from the park's own list into that of the pen and keeps its id. It
        // must not stand in both.
        Assert.DoesNotContain(_village.All("animals"), animal => (string?)animal["_id"] == rabbit);
        Assert.Equal(rabbit, (string?)_village.Find("enclosures", pen)["animals"]!.Single()["_id"]);

        _village.Work("animal_collect", rabbit);
        _server.Wait(1800);
        Do("collectAnimalProducts", new { instance_id = rabbit, products_changed = Array.Empty<object>() });
        Do("setAnimalFree", new { instance_id = rabbit, enclosure_instance_id = pen, cell_x = 100, cell_y = 100 });
        // Find throws when the id isn't there, so this also checks that the rabbit is back in the
        // park's list.
        Assert.False((bool)_village.Find("animals", rabbit)["in_enclosure"]!);
    }

    [Fact]
    public void A_couple_gets_a_baby_that_the_server_announces_once()
    {
        var hut = _village.Raise("createBuilding", "building_grass_hut", "construction_grass_hut", 90, 110);
        // Takes the first villager of each gender, which gives the two ids that a family needs.
        var adults = _village.All("employees").GroupBy(villager => (int)villager["gender"]!).Select(one => (string)one.First()["_id"]!).ToArray();
        Do("startFamily", new { employee_ids = adults, building_instance_id = hut });
        // Waits and then reports the same number of seconds as absence, so that server time and
        // simulation go forward together. The answer carries the news.
        JToken Tick(int seconds)
        {
            _server.Wait(seconds);
            return _client.Command(new { command_name = "updateParkSimulation", absent_seconds = seconds })!;
        }

        // Nothing after 60 seconds, the baby after 180, and no second announcement after 300.
        // Assert.Null asks for the key to be missing, since a JSON null would still be an object
        // here.
        Assert.Null(Tick(60)["baby_info"]);
        var baby = Tick(120)["baby_info"]!;
        Assert.Equal(hut, (string?)baby["building_instance_id"]);
        Assert.Null(Tick(120)["baby_info"]);
        // The baby counts from its announcement on. The number is still 4 after the birth below,
        // so the birth must not count it again.
        Assert.Equal(4, (int)_village.Park["current_population"]!);

        Do("confirmBabyBirth", new { building_instance_id = hut, baby_name_id = "name_ugg", baby_gender = 0 });
        _server.Wait(480);
        var id = Village.NewId();
        float[] color = [0.5f, 0.5f, 0.5f];
        Do("birthBaby", new
        {
            forced_id = id,
            hairColor = color,
            skinColor = color,
            clothColor = color,
            shoeColor = color,
            accessoryColor = color,
            parts = new[] { "face_a", "" },
            gender = "Male",
            lifePhase = 1,
            name = "name_ugg",
            inventory = new { Slots = Enumerable.Range(0, 7).Select(_ => new { _id = Village.NewId() }) },
            building_instance_id = hut,
        });
        Assert.Equal(4, (int)_village.Park["current_population"]!);
        // Both sides are sorted, because the order of the parents doesn't matter.
        Assert.Equal(adults.Order(), _village.Find("employees", id)["parents"]!.Select(parent => (string)parent!).Order());
        // The skill points were settled with the announcement, and the born child has to get those
        // same points.
        Assert.Equal((int)baby["baby_skill_points"]!, (int)_village.Find("employees", id)["experience"]!["points"]!);
        Assert.Equal(1, Counter("babies_born"));
    }

    [Fact]
    public void Crystals_pay_and_too_few_are_told()
    {
        var missing = new { price_payed = 1, added_products = new[] { new { product_id = "product_berries", amount = 10 } }, object_type = "construction", object_id = "x" };
        Assert.Equal(0, (int)_client.Command(Merged("buyMissingProducts", missing))!["result"]!);
        // Ten berries for one crystal: the player had 4 berries and 15 crystals before.
        Assert.Equal((14, 14), (_village.Stock("product_berries"), _village.Stock("product_currency_premium")));

        // The price of 21 is more than the 14 crystals left, which gives reason 3. A price too low
        // for the goods gives reason 4, and neither may change the stock.
        var tooMany = new { price_payed = 21, added_products = new[] { new { product_id = "product_berries", amount = 1000 } } };
        Assert.Equal(3, (int)_client.Command(Merged("buyMissingProducts", tooMany))!["error_reason"]!);
        var tooCheap = new { price_payed = 0, added_products = new[] { new { product_id = "product_berries", amount = 10 } } };
        Assert.Equal(4, (int)_client.Command(Merged("buyMissingProducts", tooCheap))!["error_reason"]!);
        Assert.Equal(14, _village.Stock("product_berries"));
    }

    [Fact]
    public void A_finished_task_starts_the_next_and_pays_once()
    {
        Do("storyTaskDone", new { story_task_id = "q_01_hunger_1" });
        Assert.Equal(9, _village.Stock("product_berries"));
        Assert.True(Refused("storyTaskDone", new { story_task_id = "q_01_hunger_1" }));
        // This task is refused while its second part is still open.
        Assert.True(Refused("storyTaskDone", new { story_task_id = "c_01_hunger" }));
        Do("storyTaskDone", new { story_task_id = "q_01_hunger_2" });
        Assert.Equal(40, (double)_client.Call("user", "getUser")["energy"]!);
    }

    /// <summary>
    /// Drops the answer. A test that cares about the outcome looks at the stock or the park
    /// afterwards.
    /// </summary>
    private void Do(string command, params object[] keys) => _client.Command(Merged(command, keys));

    /// <summary>
    /// Sends a batch of one, because a batch gives a success flag for its command that can be read
    /// here.
    /// </summary>
    private bool Refused(string command, params object[] keys) => !(bool)_client.Batch(Merged(command, keys)).Single()["success"]!;

    /// <summary>
    /// A counter that hasn't been written yet is missing from the statistics and reads as 0.
    /// </summary>
    private int Counter(string name) => (int?)_client.Call("user", "getUser")["statistics"]![name] ?? 0;

    /// <summary>
    /// Puts the command's name and the keys of several objects into one flat entry: a slot with two
    /// ids and a recipe with an amount give five keys. On a clash the later object wins.
    /// </summary>
    private static JObject Merged(string command, params object[] keys)
    {
        var entry = new JObject { ["command_name"] = command };
        foreach (var some in keys)
            entry.Merge(JObject.FromObject(some));
        return entry;
    }
}
