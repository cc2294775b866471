/*
 * Tests how the player's own park is loaded: the order of requests and events, the templates kept
 * between sessions, broken records, a session that ends early, slots and new ground. Each test
 * plays the server through a ParkGate. Loading runs in coroutines, so results that depend on
 * levels or objects appear only after some frames have been stepped.
 */
using System.IO;
using Tuppets.Core;
using Tuppets.Core.Tests;

namespace Tuppets.Park.Tests;

public sealed class ParkLoadingTests : IDisposable
{
    private const string Villager = """{"_id":"v1","gender":1}""";
    private const string Rock = """{"_id":"r1","material_supplier_id":"rock","cell_x":20,"cell_y":20,"scale":1,"quarries_left":3}""";

    /// <summary>
    /// Shared by the gates that are given it, as if the game were started twice on one machine. It
    /// is deleted after each test.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("parks").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void The_own_park_stands_before_the_loading_screen_goes()
    {
        using var gate = new ParkGate();
        gate.Parks.Initialize();
        // Nothing has been kept yet, so null is sent where a later start sends the checksum of its
        // templates.
        Assert.Contains("\"getGamePrototypes\",\"params\":[null]", gate.Asked);
        gate.AnswerPrototypes();
        Assert.True(gate.Parks.IsInitialized);
        Assert.Contains("\"getCompleteParkOfUser\",\"params\":[\"player\"]", gate.Asked);
        gate.AnswerPark($"\"buildings\":[{ParkGate.Hut}],\"material_suppliers\":[{Rock}],\"employees\":[{Villager}]");
        gate.Frames();
        // The loading screen goes last, after the objects of the park have been handled.
        Assert.Equal(["no levels", "Level01", "Focus", "LevelLoaded", "Park", "CompleteParkHandled", "HideLoadingScreen"], gate.Events);
        // The answer lists the building first, but the material supplier is created before it and
        // the villager last.
        Assert.Equal(["material.rock", "buildings.hut", "female"], gate.Names(gate.Parks.Own));
        Assert.Equal(Cell.GetCell(20, 30, 0), gate.Parks.GetFocusCell());
    }

    [Fact]
    public void Templates_travel_only_when_they_have_changed()
    {
        // The first session keeps the templates together with checksum "c1", which the second one
        // then sends.
        using (var first = new ParkGate(_folder))
            first.LoadOwn();
        using (var second = new ParkGate(_folder))
        {
            second.Parks.Initialize();
            Assert.Contains("\"params\":[\"c1\"]", second.Asked);
            // The number 1 counts as true here. The answer carries no templates, so the hut can
            // only be built from those that were kept.
            second.Session.Answer("""{"result":{"checksum_matches":1}}""");
            second.AnswerPark($"\"buildings\":[{ParkGate.Hut}]");
            second.Frames();
            Assert.Equal(["buildings.hut"], second.Names(second.Parks.Own));
        }
        // The kept file is gone, but the server thinks that the game has it.
        using var third = new ParkGate();
        // With no kept templates a match is of no use: the manager stays uninitialized and asks
        // again with null to get the full set.
        third.Parks.Initialize();
        third.Session.Answer("""{"result":{"checksum_matches":true}}""");
        Assert.False(third.Parks.IsInitialized);
        Assert.Contains("\"getGamePrototypes\",\"params\":[null]", third.Asked);
    }

    /// <summary>
    /// The four cases are an unknown template, no template id, no own id but an empty slot, and no
    /// record at all.
    /// </summary>
    [Theory]
    [InlineData("""{"_id":"x","building_id":"unknown","scale":1}""")]
    [InlineData("""{"_id":"x","scale":1}""")]
    [InlineData("""{"building_id":"hut","scale":1,"production_slots":[{}]}""")]
    [InlineData("null")]
    public void A_broken_record_costs_one_object(string broken)
    {
        using var log = new RecordedLog();
        using var gate = new ParkGate();
        // The lists hold more trouble besides: a null list, a null villager, and one of gender 0,
        // for which no layout was defined.
        gate.LoadOwn($"\"buildings\":[{broken},{ParkGate.Hut}],\"decoration\":null,\"employees\":[null,{{\"_id\":\"v0\",\"gender\":0}},{Villager}]");
        // Counted from the end, since the good hut and the good villager come last in their lists
        // whatever becomes of the broken record before them.
        Assert.Equal("buildings.hut", gate.Names(gate.Parks.Own)[^2]);
        Assert.Equal("female", gate.Names(gate.Parks.Own)[^1]);
        Assert.Contains(log.Entries, entry => entry.Level == LogLevel.Error && entry.Text.StartsWith("[Park]Left out", StringComparison.Ordinal));
        // A visit can still be requested afterwards, so the broken record did not leave the
        // manager stuck in loading.
        gate.Session.Bus.Publish(new SwitchToFriendParkMessage(this, "friend", null));
        Assert.Contains("friend", gate.Asked);
    }

    /// <summary>
    /// Each level takes a frame and the answer names three, so the session ends before the first
    /// step or between levels.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void A_session_that_ends_while_the_levels_load_builds_nothing_more(int frames)
    {
        using var log = new RecordedLog();
        using var gate = new ParkGate();
        gate.Parks.Initialize();
        gate.AnswerPrototypes();
        gate.AnswerPark($"\"buildings\":[{ParkGate.Hut}],\"material_suppliers\":[{{\"material_supplier_id\":\"rock\"}}]", "\"Level01\",\"Level02\",\"Level01\"");
        gate.Frames(frames);
        gate.Parks.DeInitialize();
        // Cleared after DeInitialize, so that only what the remaining frames would add is checked.
        gate.Events.Clear();
        gate.Frames();
        Assert.Empty(gate.Events);
        Assert.DoesNotContain(log.Entries, entry => entry.Level == LogLevel.Error);
    }

    [Fact]
    public void Slots_know_their_building_and_its_cap()
    {
        using var gate = new ParkGate();
        gate.LoadOwn("""
            "buildings":[{"_id":"h1","building_id":"hut","scale":1,"cur_max_production":7,"production_slots":[{"_id":"s1"}],"research_slots":[{"_id":"s2"}],
            "praying_slot":{},"repair_slots":[{"_id":"s3"}],"sacrifice_slots":[{"_id":"s4"}]}]
            """);
        var hut = gate.Parks.Own.ParkManager.ParkData!.Buildings.Single();
        // The slots in the answer know nothing of their building. While loading they receive its
        // id, "h1", and the production slot also gets the building's cap of 7.
        Assert.Equal(("h1", 7), (hut.production_slots![0].BuildingInstanceId, hut.production_slots[0].MaxProduction));
        Assert.Equal(
            ["h1", "h1", "h1", "h1"],
            [hut.research_slots![0].BuildingInstanceId, hut.PrayingSlot!.BuildingInstanceId, hut.repair_slots![0].BuildingInstanceId, hut.sacrifice_slots![0].BuildingInstanceId]);
    }

    [Fact]
    public void New_ground_opens_with_what_stands_on_it()
    {
        using var gate = new ParkGate();
        gate.LoadOwn();
        // The new hut stands at x 60, inside Level02. The extension counts as unlocked at once,
        // but its level and objects follow over the next frames.
        gate.Parks.Own.ParkManager.ExtendPark(new ExtendParkResponse
        {
            ExtensionId = "Level02",
            buildings = [new VOBuilding { id = "h2", building_id = "hut", cell_x = 60, cell_y = 10, Scale = 1 }],
        });
        Assert.Equal(["Level01", "Level02"], gate.Parks.Own.ParkManager.ParkData!.UnlockedExtensions);
        gate.Frames();
        Assert.Equal(["Level02", "ParkExtended"], gate.Events);
        Assert.Equal(2, gate.Names(gate.Parks.Own).Length);
        // The test unlocks the ground itself. Cell (70, 10) lies in Level02 and away from the hut,
        // which covers x 60 and 61.
        gate.Territory.Unlocked.Add("Level02");
        Assert.True(gate.Parks.Own.PathNetwork.IsCellFree(Cell.GetCell(70, 10, 0), PathNetwork.PathGroups.All));
    }
}
