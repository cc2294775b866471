/*
 * Plays a tribe through the commands that the game sends, in orders and at moments that plain play
 * doesn't have, and then sends reports that can't be true. Do sends a command that has to be
 * accepted, and Refused tells whether one was turned down. _village finds and prepares what a test
 * needs, and _server moves the clock. StartedBench sets up the running production that two of the
 * tests begin with.
 */
using System.Net;
using System.Net.Http;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Where honest play goes another way than the plain one, and where a report can't be honest.</summary>
public sealed partial class TribeTests
{
    /// <summary>
    /// Reads the park anew at each use, so a test that needs the same rocks later keeps the array.
    /// </summary>
    private string[] Rocks => [.. _village.All("material_suppliers").Where(one => (string?)one["material_supplier_id"] == "rockpile" && (int)one["quarries_left"]! > 0)
        .Select(one => (string)one["_id"]!)];

    [Fact]
    public void Nobody_stays_at_work_that_the_game_has_left()
    {
        var (rocks, worker) = (Rocks, _village.Work("material_supplier", Rocks[0]));
        // The worker goes to the second rock without leaving the first. The first must forget its
        // completion time, or it would be quarried by nobody.
        Do("assignEmployeeToWorkingPlace", new { employee_id = worker, working_place_type = "material_supplier", working_place_id = rocks[1], work_bonus = 1f });
        Assert.Null((long?)_village.Find("material_suppliers", rocks[0])["quarry_completion_delta_time"]);

        // The last second is over here, and not yet in the game.
        var seconds = (long)_village.Find("material_suppliers", rocks[1])["quarry_completion_delta_time"]! - _server.Now;
        // Moves the clock to the very second at which the quarrying is due, while the game still
        // reports the worker as leaving.
        _server.Wait(seconds);
        Do("unassignEmployeeFromWorkingPlace", new { employee_id = worker, work_bonus = 0f, work_time = (float)seconds });
        Assert.Null((long?)_village.Find("material_suppliers", rocks[1])["quarry_completion_delta_time"]);

        var (bench, slot) = StartedBench();
        worker = _village.Work("production_slot", slot);
        // The bench goes while somebody works at its slot; the villager must not keep a place that
        // no longer exists.
        Do("removeBuilding", new { instance_id = bench });
        Assert.Equal("none", (string?)_village.Find("employees", worker)["working_place_type"]);
    }

    [Fact]
    public void Potions_add_up_on_a_batch_whose_every_unit_costs_food()
    {
        var (bench, slot) = StartedBench();
        _village.Work("production_slot", slot);
        var recipe = _client.Call("products", "getProducts")["product_conversions"]!.Single(one => (string?)one["_id"] == "recipe_biface");
        // The gap below the full store is what the work has cost: the food of the recipe for each
        // of the three units, not once for the batch.
        Assert.Equal(3 * (int)recipe["needed_food"]!, (int)_village.Park["max_food"]! - (int)_village.Park["current_food"]!);

        string[] potions = ["product_potion_plenty", "product_potion_haste"];
        foreach (var potion in potions)
        {
            _village.Own((potion, 1));
            Do("convertPotion", new { product_id = potion, instance_id = bench, target_type = "production" });
        }
        // The second potion joins the first instead of replacing it, and their order is kept.
        Assert.Equal(potions, _village.Find("buildings", bench)["production_slots"]![0]!["potion_ids"]!.Select(id => (string?)id));
    }

    [Fact]
    public void A_late_batch_is_forgiven_also_after_builders_have_left()
    {
        var plan = _village.Prototype("constructions", "construction_tannery");
        _village.Own([.. plan["resources"]!.Select(resource => ((string)resource["product_id"]!, (int)resource["count"]!))]);
        _village.Unlock("construction_tannery");
        _village.Reach(5);
        var site = _village.Build("construction_tannery", 90, 110);
        _village.Work("construction", site);
        // Stops 87 seconds before the construction time is over. The building must be accepted
        // nevertheless.
        _server.Wait((long)plan["construction_time"]! - 3 * 29);
        var create = JObject.FromObject(Village.Create("createBuilding", "building_tannery", Village.NewId(), 90, 110, site));
        // The client chooses the ids of the slots, one for each slot that the table gives the
        // building.
        create["production_slot_ids"] = new JArray(_village.Prototype("buildings", "building_tannery")["production_slots"]!.Select(_ => Village.NewId()));
        _client.Command(create);
    }

    [Fact]
    public void Nothing_comes_from_nothing()
    {
        var rock = Rocks[0];
        var stone = new { id = "product_stone", amount = 2 };
        // A hundred times two stones is more than one rock gives at once. The same call with a
        // single pair is accepted next, so the amount is what was refused.
        Assert.True(Refused("harvestMaterialSupplierWithoutEnergy", new { instance_id = rock, products = Enumerable.Repeat(stone, 100) }));
        Do("harvestMaterialSupplierWithoutEnergy", new { instance_id = rock, products = new[] { stone } });

        var energy = (double)_client.Call("user", "getUser")["energy"]!;
        // Sixty reports of a minute each claim an hour, but hardly any time has passed on the
        // server's clock. Energy may grow by one at most.
        _client.Batch([.. Enumerable.Repeat(new { command_name = "updateParkSimulation", absent_seconds = 60 }, 60)]);
        Assert.InRange((double)_client.Call("user", "getUser")["energy"]! - energy, 0, 1);

        var site = Village.NewId();
        _client.Command(Village.Create("createConstruction", "construction_grass_hut", site, 90, 110, null));
        // The site was only just begun, and a price of 5 does not pay for finishing it.
        Assert.True(Refused("buyFinishConstruction", new { instance_id = site, price_payed = 5 }));
        Assert.True(Refused("updateConstruction", new { instance_id = site, cell_x = 90, cell_y = 110, rotation = "NaN", flipped = false }));
        Assert.True(Refused("setEmployeeParts", new { employee_id = _village.All("employees").First()["_id"], parts = new[] { new string('x', 1000) } }));
        // Here the name of the command is an object. The batch must still be answered, with this
        // command marked as failed.
        Assert.False((bool)_client.Batch(new { command_name = new { no = "text" } }).Single()["success"]!);
    }

    [Theory]
    [InlineData("Origin", "http://example.com", HttpStatusCode.Forbidden)]
    [InlineData("Host", "example.com", HttpStatusCode.Forbidden)]
    [InlineData("Host", "localhost", HttpStatusCode.BadRequest)]
    public void A_web_page_is_not_served_and_the_portal_wants_a_form(string header, string value, HttpStatusCode status)
    {
        using var http = new HttpClient();
        // Each case sets one header and sends a body that is not a form. A foreign Origin or Host
        // is forbidden, whereas localhost gets as far as the body and is told that the request is
        // bad.
        using var request = new HttpRequestMessage(HttpMethod.Post, _server.Host.PortalEndpoint) { Content = new StringContent("{}"), Headers = { { header, value } } };
        using var response = http.Send(request);
        Assert.Equal(status, response.StatusCode);
    }

    /// <summary>
    /// Builds a workbench and starts a batch of three in its first slot. Nobody works there yet, so
    /// the tests send a worker themselves.
    /// </summary>
    private (string Bench, string Slot) StartedBench()
    {
        var slots = _village.Prototype("buildings", "building_workbench")["production_slots"]!.Select(_ => Village.NewId()).ToArray();
        var bench = _village.Raise("createBuilding", "building_workbench", "construction_workbench", 90, 110, new { production_slot_ids = slots });
        var slot = new { building_instance_id = bench, slot_id = slots[0] };
        // The stones have to be there before the batch of three is planned and started.
        _village.Own(("product_stone", 9));
        Do("planProduction", slot, new { product_conversion_id = "recipe_biface", amount = 3 });
        Do("startProduction", slot);
        return (bench, slots[0]);
    }
}
