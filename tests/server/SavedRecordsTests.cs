/*
 * Checks how a player's saved records are brought in line with the tables when the player logs in.
 * The tests follow one path: play a little, change records or tables inside the server with
 * Host.Change, log in again, and look at what the client gets. The server is shared through the
 * fixture, so tests that edit its tables put them back at the end. Each test logs in a player of
 * its own.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Upgrades;

namespace Tuppets.Server.Tests;

/// <summary>Records that name what no table has: they were written by a game that still had it.</summary>
public sealed class SavedRecordsTests(RunningServer server) : IClassFixture<RunningServer>
{
    private const string Gone = "building_gone";

    [Fact]
    public void Nothing_that_is_gone_keeps_anybody_from_work_home_or_harvest()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var user = (string)client.Call("user", "getUser")["_id"]!;
        var hut = village.Raise("createBuilding", "building_grass_hut", "construction_grass_hut", 90, 110);
        var field = village.Raise("createField", "plot_field_small", "construction_field_small", 80, 110);
        village.Own([.. village.Prototype("constructions", "construction_grass_hut")["resources"]!.Select(resource => ((string)resource["product_id"]!, (int)resource["count"]!))]);
        var site = village.Build("construction_grass_hut", 95, 115);
        var people = village.All("employees").Select(one => (string)one["_id"]!).ToArray();
        // DistinctBy keeps the first villager of each gender, which gives the couple for the hut.
        client.Command(new { command_name = "startFamily", employee_ids = people.DistinctBy(one => (int)village.Find("employees", one)["gender"]!), building_instance_id = hut });
        server.Host.Change(user, player =>
        {
            // The hut gets an id that no table has while a baby is due in it. The time 1 is one
            // second after the start of 1970, so it is long past.
            var home = player.Object("buildings", hut);
            (home["building_id"], home["family_info"]!["baby_completion_time"]) = (Gone, 1);
            // One more than the three villagers that a park begins with. After the login the count
            // must be 3.
            player.Park["current_population"] = 4;
            player.Object("fields", field)["current_seed"] = "product_gone";
            // Replaces the whole list by one product that is gone, of which one unit of three was
            // brought. The login must leave no unit counted at the site.
            player.Object("constructions", site)["resources"] = new JArray(new JObject { ["product_id"] = "product_gone", ["needed"] = 3, ["count"] = 1, ["processed"] = 0 });
            // The third villager works on the field with the lost seed and holds a tool that is
            // gone too, so both the place and the equipment have to be let go.
            var worker = player.Object("employees", people[2]);
            (worker["working_place_type"], worker["working_place_id"]) = ("field", field);
            worker["inventory"]!["slots"]![0]!["equipment"] = new JObject { ["equipment_id"] = "product_gone", ["durability"] = 5 };
            ((JArray)player.User["pending_rewards"]!).Add(new JObject { ["type"] = "Decoration", ["params"] = new JObject { ["decoration_id"] = "deco_gone" } });
            // The elders' building itself is known; only a stage in its list of upgrades is not.
            var elders = player.Documents.All("buildings").Single(building => (string?)building["building_id"] == "building_cult_place");
            ((JArray)elders["upgrades"]!).Add(Upgrades.Stage.Create("upgrade_gone").Record);
        });

        client.LogIn();
        var park = village.Park;
        // One search through the text of park and user covers all that was planted above, since
        // each of those ids contains this word.
        Assert.DoesNotContain("gone", park.ToString() + client.Call("user", "getUser"));
        Assert.Equal(3, (int)park["current_population"]!);
        // Holds for the couple, whose hut is away, and for the worker, whose field still stands
        // but has nothing growing.
        Assert.All(park["employees"]!, villager => Assert.Equal(("none", null), ((string?)villager["working_place_type"], (string?)villager["living_place_id"])));
        Assert.Equal(0, village.Find("constructions", site)["resources"]!.Sum(resource => (int)resource["count"]!));
        // An hour of simulation has to run over the cleaned records, and afterwards the field must
        // be free for a new seed.
        server.Wait(3600);
        client.Command(new { command_name = "updateParkSimulation", absent_seconds = 3600 });
        village.Own(("product_seed_peas", 3));
        client.Command(new { command_name = "addSeed", instance_id = field, product_id = "product_seed_peas" });

        // A later version has such huts again.
        server.Host.Change(user, player => player.Documents.Find("set_aside", hut)!["record"]!["building_id"] = "building_grass_hut");
        // The hut's record waited in set_aside under the hut's own id. Now that it names a known
        // building, this login brings it back.
        client.LogIn();
        // The hut has its old id again, but nobody lives in it: its couple lost their home at the
        // login before.
        Assert.Empty(village.Find("buildings", hut)["family_info"]!["couple"]!);
    }

    [Fact]
    public void What_a_finished_task_or_research_unlocks_today_is_open()
    {
        using var client = server.LogIn();
        var user = (string)client.Call("user", "getUser")["_id"]!;
        server.Host.Change(user, player =>
        {
            // Both are marked as finished directly in the records, so no step of play has unlocked
            // anything. What is open afterwards comes from the login.
            player.Documents.Find("story_tasks", "e_01_fire")!["finished_time"] = 1;
            ((JArray)player.User["finished_research"]!).Add("research_storing");
        });
        client.LogIn();
        var unlocked = client.Call("user", "getUser")["unlocked_objects"]!.Select(id => (string?)id).ToArray();
        // The first set is what must at least be there; more may be unlocked.
        Assert.Superset(new HashSet<string?> { "construction_field_small", "construction_storage_hut" }, unlocked.ToHashSet());
        // Guards against a login that simply opens everything.
        Assert.DoesNotContain("construction_food_store", unlocked);
    }

    [Fact]
    public void A_building_takes_away_what_it_gave_whatever_the_tables_say_by_then()
    {
        const string Hut = "building_storage_hut";
        using var client = server.LogIn();
        var village = new Village(server, client);
        var user = (string)client.Call("user", "getUser")["_id"]!;
        var before = Space();
        var hut = village.Raise("createBuilding", Hut, "construction_storage_hut", 90, 110);
        // What the hut gives is measured as a difference, so the test does not depend on the
        // number in the table.
        var given = Space() - before;
        // Say the space was 100 and the hut gave 20. The table now says 70, the login makes it
        // 170, and removing the hut must lead back to 100.
        Change(given + 50);
        Assert.Equal(before + given + 50, Space());
        client.Command(new { command_name = "removeBuilding", instance_id = hut });
        Assert.Equal(before, Space());
        // Puts the table back for the other tests on this server.
        Change(given);

        int Space() => (int)client.Call("user", "getUser")["warehouse"]!["max_space"]!;

        // The row alone changes nothing for the player; the new space is expected after the login.
        void Change(int space)
        {
            server.Host.Change(user, player => player.Call.Tables.Row("prototypes.buildings", Hut)["storage_space"] = space);
            client.LogIn();
        }
    }

    [Fact]
    public void Finished_stages_bring_what_the_tables_of_today_say()
    {
        const string Altar = "building_altar", Circle = "building_cult_place";
        using var client = server.LogIn();
        var village = new Village(server, client);
        var user = (string)client.Call("user", "getUser")["_id"]!;
        var altar = village.Raise("createBuilding", Altar, "construction_altar", 90, 110, new { sacrifice_slot_ids = new[] { Village.NewId() } });
        // Finishes the first stage of both buildings on the spot, without its price or its time.
        // The stage has to be planned at the building before it is completed.
        server.Host.Change(user, player =>
        {
            foreach (var building in new[] { Building.Of(player, altar), Building.Where(player, building => building.BuildingId == Circle).Single() })
            {
                var stage = building.Template(player)["upgrades"]![0]!;
                var upgrade = Stage.Create((string)stage["Id"]!);
                building.Plan(upgrade);
                FinishUpgrade.Complete(player, building, upgrade, stage);
            }
        });
        Assert.Equal((700, 2, 50), Read());
        // Adds 100 to each bonus of both stages, which are already finished. Each of the three
        // values must rise by exactly 100, so the old bonus is replaced and not added once more.
        Change(100);
        Assert.Equal((800, 102, 150), Read());
        // Lifts the energy above 50 while the maximum is 150. When the maximum falls back to 50,
        // the energy must be cut to 50 as well.
        server.Host.Change(user, player => player.AddEnergy(150));
        // Also brings the shared tables back to their first amounts.
        Change(-100);
        Assert.Equal((700, 2, 50), Read());
        server.Host.Change(user, player => Assert.Equal(50, (int)player.User["energy"]!));

        (int Space, int Wishes, int Mana) Read()
        {
            (int, int, int) read = default;
            // Change hands nothing back here, so the values leave the callback through the
            // variable outside it.
            server.Host.Change(user, player => read = (Building.Of(player, altar).SacrificeSpace, Building.Of(player, altar).MaxSacrifices, (int)player.User["max_energy"]!));
            return read;
        }

        void Change(int more)
        {
            server.Host.Change(user, player =>
            {
                foreach (var bonus in new[] { Altar, Circle }.SelectMany(id => player.Call.Tables.Row("prototypes.buildings", id)["upgrades"]![0]!["upgrade_boni"]!))
                    bonus["Amount"] = (int)bonus["Amount"]! + more;
            });
            client.LogIn();
            client.Call("user", "getUser");
        }
    }

    [Fact]
    public void Who_was_promised_to_a_full_village_comes_when_called()
    {
        using var client = server.LogIn();
        var user = (string)client.Call("user", "getUser")["_id"]!;
        // Three are promised. Two of them must turn into pending rewards and one must stay in this
        // count, so that 2 + 1 makes 3 and nobody is lost or comes twice.
        server.Host.Change(user, player => (player.Park["current_population"], player.Park["may_spawn_external_tuppets"]) = (4, 3));
        client.LogIn();
        Assert.Equal(["ExtraEmployee", "ExtraEmployee"], client.Call("user", "getUser")["pending_rewards"]!.Select(reward => (string?)reward["type"]));
        // There is room for the third.
        server.Host.Change(user, player => Assert.Equal(1, (int)player.Park["may_spawn_external_tuppets"]!));
    }

    [Fact]
    public void A_quest_begins_that_follows_a_finished_one_only_since_today()
    {
        const string Next = "q_02_store_1";
        using var client = server.LogIn();
        var user = (string)client.Call("user", "getUser")["_id"]!;
        // A reward of this kind is what makes one quest follow another.
        var follower = new JObject { ["type"] = "StoryTask", ["params"] = new JObject { ["story_task_id"] = Next } };
        server.Host.Change(user, player =>
        {
            // The quest is finished before the table knows of the follower, so finishing it can't
            // have begun the next one. Only the login can.
            StoryTasks.StoryTask.Record(player, "q_01_hunger_1")["finished_time"] = 1;
            ((JArray)StoryTasks.StoryTask.Template(player.Call, "q_01_hunger_1")["rewards"]!).Add(follower);
        });
        client.LogIn();
        client.Call("user", "getUser");
        server.Host.Change(user, player =>
        {
            Assert.True((bool)StoryTasks.StoryTask.Record(player, Next)["active"]!);
            // The reward was appended, so it is the last one. It has to go, as the template
            // belongs to the tables that other players use too.
            StoryTasks.StoryTask.Template(player.Call, "q_01_hunger_1")["rewards"]!.Last!.Remove();
        });
    }

    [Fact]
    public void Hair_that_looked_like_skin_is_dyed()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var user = (string)client.Call("user", "getUser")["_id"]!;
        // These are parts of 255, about 125, 75 and 49. The login must bring the red part from
        // 0.49 to below 0.4.
        server.Host.Change(user, player => player.Documents.All("employees")[0]["colors"]!["hair"] = new JArray(0.49019608, 0.29411766, 0.19215687));
        // Kept as text before the login, to show that the other villagers keep their colors.
        var others = village.All("employees").Skip(1).Select(villager => villager["colors"]!.ToString()).ToArray();
        client.LogIn();
        Assert.True((float)village.All("employees").First()["colors"]!["hair"]![0]! < 0.4f);
        Assert.Equal(others, village.All("employees").Skip(1).Select(villager => villager["colors"]!.ToString()));
    }

    [Fact]
    public void What_lies_in_pens_caves_and_pockets_comes_back_to_its_place()
    {
        using var client = server.LogIn();
        var village = new Village(server, client);
        var user = (string)client.Call("user", "getUser")["_id"]!;
        // Each pen has its part: the first stays as it is, the second is taken down, and the third
        // gets another animal before the lost ones return.
        var pens = new[] { (90, 110), (95, 115), (100, 120) }.Select(place =>
            village.Raise("createEnclosure", "pen_enclosure_round_small", "construction_enclosure_round_small", place.Item1, place.Item2)).ToArray();
        var cave = (string)village.All("containers").Single()["_id"]!;
        server.Host.Change(user, player =>
        {
            foreach (var pen in pens)
                ((JArray)player.Object("enclosures", pen)["animals"]!).Add(Penned("animal_gone"));
            ((JArray)Storeroom(player)["decorations"]!).Add(new JObject { ["_id"] = Village.NewId(), ["decoration_id"] = "deco_gone", ["next_rewards"] = new JArray(), ["times_used"] = 3 });
            ((JArray)player.User["pending_rewards"]!).Add(new JObject { ["type"] = "Decoration", ["params"] = new JObject { ["decoration_id"] = "deco_gone" } });
        });
        client.LogIn();
        Assert.DoesNotContain("_gone", village.Park.ToString() + client.Call("user", "getUser"));

        // Meanwhile one pen is taken down, and another has a rabbit.
        client.Command(new { command_name = "removeEnclosure", instance_id = pens[1] });
        server.Host.Change(user, player =>
        {
            ((JArray)player.Object("enclosures", pens[2])["animals"]!).Add(Penned("rabbit"));
            // The path finds both names at any depth of a record that was set aside. ToList ends
            // the search before Replace changes the tree that it walks through. Decorations become
            // a torch, and the three animals become dodos.
            foreach (var name in player.Documents.All("set_aside").SelectMany(waiting => waiting["record"]!.SelectTokens("$..['animal_id','decoration_id']")).ToList())
                name.Replace((string?)name == "deco_gone" ? "deco_torch" : "dodo");
        });
        client.LogIn();
        // The first pen has its dodo back. The third still holds one animal, as the rabbit came
        // first.
        Assert.Equal([1, 1], new[] { pens[0], pens[2] }.Select(pen => village.Find("enclosures", pen)["animals"]!.Count()));
        // Of three dodos one is in its pen. The other two, from the pen taken down and the pen now
        // in use, must live in the park as tamed animals, though they were saved as not tamed.
        Assert.Equal(2, village.All("animals").Count(animal => (bool)animal["tamed"]!));
        // The decoration returns to its chamber with its history: it was used three times before
        // it was set aside.
        server.Host.Change(user, player => Assert.Equal(3, (int)Storeroom(player)["decorations"]!.Single()["times_used"]!));
        Assert.Contains("deco_torch", client.Call("user", "getUser")["pending_rewards"]!.ToString());

        static JObject Penned(string kind) => new() { ["_id"] = Village.NewId(), ["animal_id"] = kind, ["in_enclosure"] = true, ["tamed"] = false };

        JToken Storeroom(Storage.Player player) => player.Object("containers", cave)["chambers"]!.Single(chamber => (string?)chamber["type"] == "DecoStorage");
    }
}
