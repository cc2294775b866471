/*
 * Plays parks whose saved data does not match the tables that the server now loads, and checks
 * that they stay playable and that client and server still agree. Every test has a temporary table
 * folder of its own: CopyTables fills it from the server's default tables, Edit rewrites one table
 * in it, and Dispose deletes it. OpenOldPark starts a server on that folder, puts the old quest
 * records into the player's data and restarts on the default tables, so the data is brought up to
 * date when the player returns. Tables change only while no server runs on them.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Server;
using Tuppets.Server.Storage;
using Tuppets.Server.StoryTasks;
using Tuppets.Server.Tables;
using Tuppets.Server.User;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>Parks that began as "first_new_player.json" has it, the table of the first version that saved any.</summary>
public sealed class OldParkTests : IDisposable
{
    private readonly string _tables = Directory.CreateTempSubdirectory("tables").FullName;

    [Fact]
    public void An_old_park_gets_the_quests_that_it_lacks_and_is_played_on()
    {
        using var game = OpenOldPark(level: 1);
        // The yardstick is a player made afresh from today's tables. Only the old park's records
        // are sorted by id, because added ones stand last, so the fresh list has to be in id order
        // already.
        Assert.Equal(
            game.Ask(player => new JArray(new Player(NewPlayer.Create(player.Call), player.Call).Documents.All("story_tasks")).ToString()),
            game.Ask(player => new JArray(player.Documents.All("story_tasks").OrderBy(epoch => (string?)epoch["story_task_id"])).ToString()));

        // The counter is set to 19 during the absence, which leaves a single gathering to play.
        // The second return shows that the finished quest was also saved.
        game.ComeBack(meanwhile: park => park.Count("product_berries_collected", 19));
        game.Gather("berrybush");
        game.ComeBack();
        Assert.True(game.Get<IStoryTaskManager>().IsStoryTaskDone("q_01_hunger_1"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_new_quest_counts_as_done_in_a_finished_chapter_and_begins_in_a_running_one()
    {
        // At level 12 OpenOldPark has marked the first 11 records as finished and left the twelfth
        // running, so both cases of an added quest occur in one park.
        using var game = OpenOldPark(level: 12);
        var story = game.Get<IStoryTaskManager>();
        Assert.Equal((true, true, true), (story.IsStoryTaskDone("q_05_giant_2"), story.IsStoryTaskDone("q_05_giant_3"), story.IsStoryTaskActive("q_12_wood_3")));
        // OpenOldPark wrote this 1, so a record that was finished before has kept its time.
        Assert.Equal(1, game.Ask(player => (long)StoryTask.Record(player, "q_05_giant_1")["finished_time"]!));
        // The records that were made anew stand after all others.
        Assert.Equal(Loca.Get("story_task_e_12_brew_name"), game.World.Scenes.Find<LevelCounter>()!.Epoch!.Text);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_was_built_where_nothing_new_may_stand_stays_within_reach()
    {
        const string Hut = "building_grass_hut";
        // Where players built before ground that the camera can't see was kept free. Some of these places lie behind a neck of such ground.
        using var game = PlayedGame.Start(park => park.Level(14).NoQuests()
            .Put(Hut, 75, 139).Put("building_garden_hut", 85, 72).Put("building_woodyard", 119, 131).Put("building_food_store", 63, 106).Put("building_repair_bench", 97, 128)
            .Field("plot_field_small", x: 101, y: 139).Pen("pen_enclosure_round_big", x: 61, y: 127).AddVillager());
        var paths = game.Parks.Own.PathNetwork;
        // Routes start from a free cell beside the fire, since the fire itself covers its centre.
        var start = paths.GetNextFreeCell(game.Thing("building_campfire").Spatial.CenterCell, PathNetwork.PathGroups.UnassignedDudes);
        // Animals are left out; everything else that offers work must be reachable.
        foreach (var thing in game.Entities.Where(entity => !entity.HasModule<AnimalDataProvider>()))
        {
            foreach (var job in thing.GetModules<IWorkerAssignmentModule>())
            {
                // The working cell may itself be blocked for this job's path groups, so the route
                // leads to the next free cell. An empty path means that there is no way.
                var door = paths.GetNextFreeCell(job.GetWorkingCell(start)!, job.AllowedPathGroups);
                Assert.True(paths.FindPath(start, door, job.AllowedPathGroups).Count > 0, $"No way leads to {thing.GetModule<ParkObjectDataProvider>()?.Data.TemplateId} at {thing.Spatial.Cell}.");
            }
        }

        var hut = game.Thing(Hut);
        game.Tap(game.Villagers[^1]);
        game.Tap(hut);
        // Finding a path is not enough, so one villager really moves into the hut, which stands at
        // one of these places.
        game.Until("somebody has moved in", () => !hut.GetModule<LivingPlaceModule>()!.IsEmpty());
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_fire_that_was_once_thrown_away_comes_back_as_a_present()
    {
        const string Fire = "building_campfire";
        using var game = OpenOldPark(level: 1);
        // The record is looked up by its building_id but removed by its _id, the key of the single
        // document.
        game.ComeBack(meanwhile: park => park.Player.Documents.Remove("buildings", (string)park.Player.Documents.All("buildings").First(building => (string?)building["building_id"] == Fire)["_id"]!));
        Assert.Empty(game.Things(Fire));
        game.Tap(game.UntilShown<ActionButtons>().Buttons.OfType<PendingRewardButton>().Single());
        game.Tap("=Yes");
        game.Wait(1);
        game.Tap("confirm");
        Assert.Single(game.Things(Fire));
        game.ComeBack();
        // The second return proves that the present was saved, and that it is not given again.
        Assert.Single(game.Things(Fire));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_park_is_played_on_when_its_tables_have_gained_and_lost_something()
    {
        const string Yard = "building_woodyard", Seat = "deco_stump_seat", Tunic = "product_tunic_leather_red", Axe = "product_stone_axe";
        CopyTables();
        // The park begins under tables in which the yard has no upgrades and lacks its last
        // production slot. Restoring them later is what the tables "gain".
        Edit("prototypes", prototypes =>
        {
            var yard = Row(prototypes["buildings"]!, Yard);
            yard.Remove("upgrades");
            yard["production_slots"]!.Last!.Remove();
        });
        var tables = _tables;
        using var game = PlayedGame.Start(new PlaySettings
        {
            Park = park => park.Level(10).NoQuests().Energy(10).Put(Yard).Put(Seat).Goods(Tunic, 2).Villager(1, tools: [Tunic]).Villager(2, tools: [Axe]),
            Server = settings => settings with { TablesFolder = tables },
        });
        // CopyTables undoes the earlier edit, so the yard regains its upgrades and slot. The edits
        // after it take away the seat and the tunic, which the park already holds, and give new
        // players additional fields.
        Restart(() =>
        {
            CopyTables();
            Edit("prototypes", prototypes => Row(prototypes["decorations"]!, Seat).Remove());
            Edit("products", products =>
            {
                Row(products["products"]!, Tunic).Remove();
                Row(products["product_repairs"]!, "repair_tunic_leather_red").Remove();
            });
            Edit("new_player", start =>
            {
                (start["user"]!["songs"], start["user"]!["settings"]!["hums"], start["park"]!["weather"]) = (new JArray(), true, "fine");
                start["park"]!["employees"]![0]!["experience"]!["songs"] = 3;
            });
        });

        // The fields were added only to the template of new players, yet the existing player has
        // them. The template changed its first employee, while the check reads the last one.
        Assert.Equal("[] True fine 3", game.Ask(player =>
            $"{player.User["songs"]} {player.User["settings"]!["hums"]} {player.Park["weather"]} {player.Documents.All("employees")[^1]["experience"]!["songs"]}"));
        Assert.Equal((0, 1, 3), (game.Things(Seat).Length, game.Things(Yard).Length, game.Ask(player => player.Documents.All("buildings").Single(one => (string?)one["building_id"] == Yard)["production_slots"]!.Count())));
        // Villager 2 was given the axe, which no edit touched, so it must still be in the first
        // slot.
        Assert.Equal(Axe, game.Ask(player => (string?)player.Documents.All("employees")[2].SelectToken("inventory.slots[0].equipment.equipment_id")));
        game.Skip(TimeSpan.FromMinutes(5));
        game.Save();
        // The park began with 10 energy, so anything above shows that time still works on the
        // converted data.
        Assert.True(game.Ask(player => (double)player.User["energy"]!) > 10);
        game.Tap(Yard);
        game.Wait(1);
        game.Tap("UpgradeButton/improve");
        game.Wait(0.5f);
        game.Tap(game.UntilShown<UpgradeView>().Object.AllBelow<UpgradeViewModel>().Single(card => card.UpgradeInfo!.MayUpgrade).UpgradeButton!);
        game.UntilShown<UpgradeIngameInfo>();
        game.AssertBothSidesAgree();

        // What comes back finds its place taken.
        var seat = game.Ask(player => player.Documents.All("set_aside").Single(thing => (string?)thing["list"] == "decoration")["record"]!);
        // The seat's record was put in set_aside when its row vanished. A torch now takes the very
        // cell noted there, so the seat has to find another when its row returns.
        game.ComeBack(meanwhile: park => park.Put("deco_torch", (int)seat["cell_x"]!, (int)seat["cell_y"]!));
        Restart(CopyTables);
        // Three tunics are the 2 from the stock and the 1 that villager 1 had.
        Assert.Equal((1, 3), (game.Things(Seat).Length, game.Stock(Tunic)));
        game.AssertBothSidesAgree();

        // The game closes before its server stops, and the tables are changed between stop and
        // start, so no running server sees a half-written folder.
        void Restart(Action change)
        {
            game.Close();
            game.StopServer();
            change();
            game.StartServer();
            game.ComeBack();
        }
    }

    /// <summary>
    /// The game is disposed at the end of the test method, before xUnit calls this, so the folder
    /// is no longer in use by it.
    /// </summary>
    public void Dispose() => Directory.Delete(_tables, true);

    /// <summary>
    /// Single throws when the id is absent or occurs twice, so a renamed row fails the test instead
    /// of leaving the tables unedited.
    /// </summary>
    private static JObject Row(JToken list, string id) => list.Cast<JObject>().Single(row => (string?)row["_id"] == id);

    /// <summary>
    /// Overwriting also takes back whatever Edit did before.
    /// </summary>
    private void CopyTables()
    {
        foreach (var table in Directory.GetFiles(new ServerSettings().TablesFolder))
            File.Copy(table, Path.Combine(_tables, Path.GetFileName(table)), overwrite: true);
    }

    /// <summary>
    /// Reads the copy in the temporary folder, so CopyTables must have run first. Edits add up
    /// until the next copy.
    /// </summary>
    private void Edit(string table, Action<JObject> change)
    {
        var file = Path.Combine(_tables, table + ".json");
        var rows = JObject.Parse(File.ReadAllText(file));
        change(rows);
        File.WriteAllText(file, rows.ToString());
    }

    /// <summary>
    /// Returns a running game whose player reached the given level under the first tables and has
    /// just come back under today's. Level 1 leaves all quests unfinished.
    /// </summary>
    private PlayedGame OpenOldPark(int level)
    {
        CopyTables();
        var first = JObject.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "saved/first_new_player.json")));
        // The old quests are held back from the table and entered by hand below, in their old
        // form.
        var story = first["user"]!["story_tasks"]!;
        first["user"]!["story_tasks"] = new JArray();
        File.WriteAllText(Path.Combine(_tables, "new_player.json"), first.ToString());
        // The lambda captures the variable and not its value, so clearing it before StartServer
        // moves the next server to the default tables.
        var isOld = true;
        var game = new PlayedGame(new PlaySettings { Server = settings => isOld ? settings with { TablesFolder = _tables } : settings });
        game.Server.Change(game.PlayerId, player =>
        {
            player.User["evolevel"] = level;
            player.Notes("story_tasks").RemoveAll();
            foreach (var record in player.Documents.All("story_tasks"))
                player.Documents.Remove("story_tasks", (string)record["story_task_id"]!);
            foreach (var record in story)
                player.Documents.Add("story_tasks", (string)record["story_task_id"]!, (JObject)record.DeepClone());
            // Take(level - 1) goes by the order of the records: level 12 finishes the first 11,
            // each along with its parts.
            foreach (var record in player.Documents.All("story_tasks").Take(level - 1).SelectMany(GameTables.WithParts))
                (record["active"], record["finished_time"]) = (true, 1);
        });
        game.Kill();
        game.StopServer();
        isOld = false;
        game.StartServer();
        game.ComeBack();
        return game;
    }
}
