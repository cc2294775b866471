/*
 * Checks how the server's JSON for a park and for the game prototypes becomes records, including
 * sloppy number and flag forms and broken entries. Read wraps a fragment into a complete reply and
 * returns its park. Several tests then go through GetAllObjectsPackageWise, which flattens the
 * park into the two packages in which its objects are spawned.
 */
using Tuppets.App;
using Tuppets.App.Tests;
using Tuppets.Faith;

namespace Tuppets.Park.Tests;

public sealed class VOParkTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// An empty fragment gives a park without any fields, which has to be readable as well.
    /// </summary>
    private static VOPark Read(string json) =>
        new GameJsonConverter().DeserializeObject<GetCompleteParkOfUserResponse>("{\"park\":{" + json + "}}")!.park;

    [Fact]
    public void Spawns_the_suppliers_first_and_animals_with_their_enclosure()
    {
        // The JSON order differs from the expected one on purpose, so the sequence must come from
        // the code. The null list of containers has to be tolerated.
        var park = Read(
            """
            "animals":[{"_id":"free"}],
            "buildings":[{"_id":"hut"}],
            "decoration":[{"_id":"statue"}],
            "enclosures":[{"_id":"pen","enclosure_id":"pen_1","animals":[{"_id":"a"},{"_id":"b"}]},{"_id":"pen2"}],
            "material_suppliers":[{"_id":"rock"}],
            "constructions":[{"_id":"site"}],
            "fields":[{"_id":"field"}],
            "containers":null
            """);
        // Enclosed animals follow after both enclosures, since an animal needs its pen to exist
        // first; the free animal comes last.
        Assert.Equal(
            ["rock", "hut statue site pen pen2 a b field free"],
            park.GetAllObjectsPackageWise().Select(package => string.Join(' ', package.Select(item => item.id.Value))));
        // Even an empty park yields both packages, so callers can rely on there being two.
        Assert.Equal(["", ""], Read("").GetAllObjectsPackageWise().Select(package => string.Concat(package)));
    }

    [Fact]
    public void A_broken_record_costs_only_itself()
    {
        // The entries with a null, a word or an object as coordinate, the bare 7 and the null
        // enclosure are dropped. Their neighbours stay, and a bad animal does not cost its pen:
        // pen2 keeps the goat.
        var park = Read(
            """
            "buildings":[{"_id":"a","cell_x":null},{"_id":"hut"},{"_id":"b","cell_x":"left"},7],
            "enclosures":[null,{"_id":"pen","animals":null},{"_id":"pen2","animals":[{"_id":"c","cell_y":{}},{"_id":"goat"}]}]
            """);
        Assert.Equal(["hut", "pen", "pen2", "goat"], park.GetAllObjectsPackageWise().SelectMany(package => package).Select(item => item.id.Value));
    }

    [Fact]
    public void Reads_what_the_server_sends()
    {
        var park = Read(
            """
            "last_sim_update":1600000000,"last_sim_tick":7,"current_food":12,"unlocked_extensions":["Level01"],
            "material_supplier_respawn_remainings":{"rock_1":{"remaining":30}},
            "employees":[{"_id":"bo","gender":1,"inventory":{"slots":[{"_id":"s","categories":["Clothing",2]}]}}],
            "buildings":[{"_id":"b1","building_id":"hut","cell_x":3,"scale":1.5,"flipped":"1","upgrades":[{"upgrade_id":"u"}],
              "production_slots":[{"_id":"p","completion_time":1600000000,"price":{"price":3,"currency":1}}],
              "family_info":{"building_instance_id":"wrong","couple":["x","y"]}},{"_id":"b2"}],
            "containers":[{"container_id":"cave","chambers":[{"chamber_id":"c","type":2}]}]
            """);
        // 1,600,000,000 seconds after the start of 1970 is 13 September 2020, 12:26:40 UTC.
        Assert.Equal((new DateTime(2020, 9, 13, 12, 26, 40), 7, 12), (park.last_sim_update, park.last_sim_tick, park.CurrentFood));
        Assert.Equal(30, park.MaterialSupplierRespawnRemainings["rock_1"].Remaining);
        // The slot's categories mix a name and a number, and both must be understood.
        Assert.Equal(("bo", 2), (park.Employees[0].Id, park.Employees[0].Inventory!.Slots[0].Categories.Count));
        var hut = park.Buildings[0];
        // The flag arrives as the text "1" and still has to be read as true.
        Assert.Equal(("hut", 3, 1.5f, true), (hut.TemplateId, hut.cell_x, hut.Scale, hut.flipped));
        Assert.Equal("u", Assert.Single(hut.Upgrades!).UpgradeId);
        Assert.Equal((3u, 1_600_000_000L), (hut.production_slots![0].Price!.Amount, hut.production_slots[0].CompletionTime!.ToLong()));
        // The family's building id is replaced by the id of the building that holds it, so "wrong"
        // from the server does not survive.
        Assert.Equal(("b1", 2), (hut.FamilyInfo!.BuildingInstanceId!.Value, hut.FamilyInfo.Couple.Count));
        // A building without family info keeps null; no empty record is made up for it.
        Assert.Null(park.Buildings[1].FamilyInfo);
        Assert.Equal(ContainerChamberType.Paintings, park.Containers[0].Chambers[0].Type);
    }

    /// <summary>
    /// The server's flag may come as a number, as a text or as a real boolean.
    /// </summary>
    [Theory]
    [InlineData("1", true)]
    [InlineData("\"1\"", true)]
    [InlineData("false", false)]
    public void Reads_prototypes(string matches, bool expected)
    {
        var reply = new GameJsonConverter().DeserializeObject<GetGamePrototypesResponse>(
            $$"""{"checksum_matches":{{matches}},"buildings":[{"_id":"hut","building_type":"house"}],"constructions":[{"_id":"plan","construction_plan_id":"x"}]}""")!;
        Assert.Equal(expected, reply.ChecksumMatches);
        Assert.Same(BuildingType.HOUSE, reply.buildings[0].building_type);
        // The plan's id is taken from _id, not from the field of the same name, which says "x".
        Assert.Equal("plan", reply.constructions[0].construction_plan_id);
        // A list missing from the reply becomes empty, not null.
        Assert.Empty(reply.pets);
    }
}
