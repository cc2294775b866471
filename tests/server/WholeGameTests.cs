/*
 * Takes one player through the whole game: first the story tasks, then goods, research and land,
 * and at last a thing from nearly each building plan. The order matters, as the tasks bring the
 * level to 30 and the later steps draw on that level and on the goods handed out after it. Tasks
 * and research are tried in rounds until none is left, and a round without progress fails the test
 * with the names of those that are stuck.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Goes once through everything that the tables hold, so that no row meets a server that can't deal with it.</summary>
public sealed class WholeGameTests(RunningServer server) : IClassFixture<RunningServer>
{
    [Fact]
    public void Every_task_land_and_building_can_be_had()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);

        foreach (var epoch in client.Call("storyTasks", "getStoryTasks")["templates"]!)
        {
            // The parts of a task come before the task itself, and some only begin when another one is done.
            var waiting = Parts(epoch).Select(task => (string)task["_id"]!).ToList();
            while (waiting.Count > 0)
            {
                // Sends all that is left in one batch. Results come in the order of the commands,
                // so the position tells which task each one belongs to.
                var results = client.Batch([.. waiting.Select(id => new { command_name = "storyTaskDone", story_task_id = id })]);
                var done = waiting.Where((_, i) => (bool)results[i]["success"]!).ToList();
                // With no task done in this round the next would go the same way, so this also
                // keeps the loop from running for ever.
                Assert.True(done.Count > 0, "stuck with " + string.Join(", ", waiting));
                waiting.RemoveAll(done.Contains);
            }
        }
        Assert.Equal(30, village.Level);

        // 100,000 of each product, so that no cost further down runs short.
        village.Own([.. client.Call("products", "getProducts")["products"]!.Select(product => ((string)product["_id"]!, 100_000))]);
        Think(client, village);
        // The first entry is left out, and the others are opened in the order of the list.
        foreach (var land in client.Call("extension", "getExtensions").Skip(1))
        {
            // Energy is filled again for each land, since charging the gate uses it. The maximum
            // is raised along with it, so that the amount fits below it.
            server.Host.Change((string)client.Call("user", "getUser")["_id"]!, player => player.User["energy"] = player.User["max_energy"] = 1000);
            var gate = village.All("buildings").Single(building => (string?)building["extension_id"] == (string?)land["_id"]);
            client.Command(new { command_name = "chargeBuildingWithEnergy", building_instance_id = gate["_id"] });
            client.Command(new { command_name = "extendPark", extension_id = land["_id"] });
        }

        var prototypes = client.Call("park", "getGamePrototypes", [null]);
        foreach (var (list, command) in new[] { ("buildings", "createBuilding"), ("decorations", "createDecoration"), ("enclosures", "createEnclosure"), ("fields", "createField") })
            foreach (var template in prototypes[list]!)
            {
                var plan = prototypes["constructions"]!.Single(one => (string?)one["_id"] == (string?)template["construction_plan_id"]);
                // Things whose plan belongs to this category are passed over.
                if ((string?)plan["category"] != "PaymentItem")
                    Build(client, command, template, plan);
            }
        // Catches trouble that the server wrote to its log although the answers looked fine.
        Assert.DoesNotContain(server.Log, line => line.Contains("Exception"));
    }

    /// <summary>
    /// Tries each waiting research with four commands at once and drops it when the last,
    /// finishResearch, succeeds. No villager has to work and no time passes, because the rest is
    /// bought for 0. Research that depends on another stays for a later round.
    /// </summary>
    private static void Think(GameClient client, Village village)
    {
        var elders = village.All("buildings").Single(building => (string?)building["building_id"] == "building_cult_place");
        var (building_instance_id, slot_id) = (elders["_id"], elders["research_slots"]![0]!["_id"]);
        var waiting = client.Call("research", "getResearches").Select(research => (string)research["_id"]!).ToList();
        while (waiting.Count > 0)
            Assert.True(waiting.RemoveAll(research_id => (bool)client.Batch(
                new { command_name = "planResearch", building_instance_id, slot_id, research_id },
                new { command_name = "startResearch", building_instance_id, slot_id, research_id },
                new { command_name = "buyFinishResearch", price_payed = 0, building_instance_id, slot_id },
                new { command_name = "finishResearch", building_instance_id, slot_id })[3]["success"]!) > 0, "stuck with " + string.Join(", ", waiting));
    }

    /// <summary>
    /// Sends the whole way from site to finished thing as one batch, with the material between the
    /// site and its completion. Everything is put on the cell 90, 110, so the test counts on the
    /// server letting things share a place.
    /// </summary>
    private static void Build(GameClient client, string command, JToken template, JToken plan)
    {
        var (site, thing) = (Village.NewId(), Village.NewId());
        var create = JObject.FromObject(Village.Create(command, (string)template["_id"]!, thing, 90, 110, site));
        // Makes one new id for each slot in the template. A template without such a list gets no
        // key for it.
        foreach (var (slots, ids) in new[] { ("production_slots", "production_slot_ids"), ("repair_slots", "repair_slot_ids"),
            ("sacrifice_slots", "sacrifice_slot_ids"), ("research_slots", "research_slot_ids") })
            if (template[slots] is JArray some)
                create[ids] = new JArray(some.Select(_ => Village.NewId()));
        object[] commands =
        [
            Village.Create("createConstruction", (string)plan["_id"]!, site, 90, 110, null),
            .. plan["resources"]!.Select(resource => new { command_name = "addMaterialToConstruction", construction_instance_id = site,
                product_id = resource["product_id"], amount = resource["count"] }),
            new { command_name = "buyFinishConstruction", price_payed = (int)Math.Ceiling((double)plan["completion_price"]!), instance_id = site },
            create,
        ];
        // A command can fail in two ways: without success, or with success and a result above 0 in
        // its data. A missing result counts as good, because comparing null with 0 gives false.
        var failed = client.Batch(commands).Where(result => !(bool)result["success"]! || (int?)result["data"]?.SelectToken("result") > 0);
        Assert.True(!failed.Any(), $"{template["_id"]}: {string.Join(", ", failed)}");
    }

    /// <summary>
    /// Gives the inner tasks first and the task itself last, at any depth. A task without a list of
    /// parts gives just itself.
    /// </summary>
    private static IEnumerable<JToken> Parts(JToken task) => [.. (task["tasks"] as JArray ?? []).SelectMany(Parts), task];
}
