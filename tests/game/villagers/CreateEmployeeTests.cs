/*
 * Checks what the commands that create villagers choose, what they store and what they send to the
 * server, and how a body shape is picked. Tribe supplies the session, the villagers already there
 * and the record of population and owed newcomers. Each command test lets the tribe arrive first,
 * executes one command and then reads the newest villager, the record or the batch for the server.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Agents;
using Tuppets.Core;

namespace Tuppets.Villagers.Tests;

public sealed class CreateEmployeeTests : IDisposable
{
    private readonly Tribe _tribe = new();

    public void Dispose() => _tribe.Dispose();

    [Fact]
    public void Newcomers_look_like_nobody_else()
    {
        var red = Tribe.Woman("a");
        red.Colors.HairRGB = [1, 0, 0];
        var elder = Tribe.Woman("old", phase: 4);
        elder.Colors.HairRGB = [0, 0, 1];
        _tribe.Arrive(red, elder);
        _tribe.Record.MaySpawnExternalTuppetsCounter = 1;
        new CreateEmployeeCommand(3, WorkerType.External, null).Execute();
        var son = (VOEmployee)_tribe.Villagers.Last();
        Assert.Equal([0, 0, 1], son.Colors.HairRGB);
        // The first shape is for children, and a hat is nothing that grows.
        Assert.Equal((true, ""), (son.Parts[0] is "face_b" or "face_c", son.Parts[1]));
        // The tribe has two women, so a man comes. He was asked for in phase 3 and therefore
        // starts at age 200, not 0.
        Assert.Equal((Gender.Male, 200ul, 1000ul, 90ul), (son.Gender, son.Age, son.LifeSpan, son.Experience.Max));
        Assert.Equal([false, true, true, true, false, false, false], son.Inventory!.Slots.Select(slot => slot.Locked));
        // The colour is kept twice, as numbers in the data and as a Color on the entity, and both
        // must agree.
        Assert.Equal(Color.Of(0, 0, 1), _tribe.Of(son.Id).Owner.GetModule<ColorSchemeModule>()!.HairColor);
    }

    [Fact]
    public void The_server_learns_all_that_was_chosen()
    {
        _tribe.Arrive();
        new GrantExtraEmployeeCommand(3, WorkerType.External, null, 5).Execute();
        var villager = (VOEmployee)Assert.Single(_tribe.Villagers);
        // The batch is URL-encoded with other text before the JSON, so it is decoded and cut at
        // the first brace. The entry is then found by its forced_id, wherever it is nested.
        var sent = JObject.Parse(System.Net.WebUtility.UrlDecode(_tribe.Yard.Park.SendBatch()) is var text ? text[text.IndexOf('{')..] : "")
            .Descendants().OfType<JObject>().First(entry => entry["forced_id"] != null);
        Assert.Equal(("createRewardExtraEmployee", villager.Id, "Female", 3, 5),
            ((string?)sent["command_name"], (string?)sent["forced_id"], (string?)sent["gender"], (int)sent["lifePhase"]!, (int)sent["skill_points"]!));
        Assert.Equal((villager.EmployeeNameId, 7, 3), ((string?)sent["name"], sent["inventory"]!.First!.First!.Count(), sent["hairColor"]!.Count()));
        // The skill points that were sent are also credited locally as experience.
        Assert.Equal(5ul, villager.Experience.Points);
    }

    [Fact]
    public void A_baby_has_the_name_that_its_parents_chose()
    {
        _tribe.Arrive(Tribe.Man("a"));
        // Gender and name come from the family's data here and are not worked out from the tribe.
        var family = new VOFamilyInfo { BabyGender = Gender.Male, BabyNameId = "bonk" };
        new CreateEmployeeCommand(1, WorkerType.Born, family) { SpawnAtCell = Cell.GetCell(30, 31, 0) }.Execute();
        var baby = _tribe.Villagers.Last();
        Assert.Equal((Gender.Male, "bonk", 0ul), (baby.Gender, baby.EmployeeNameId, baby.Age));
        Assert.Equal(Cell.GetCell(30, 31, 0), _tribe.Of(baby.Id).Owner.Spatial.Cell);
        // Nobody was owed, so nobody is owed less.
        Assert.Equal((2, 0), (_tribe.Record.CurrentPopulation, _tribe.Record.MaySpawnExternalTuppetsCounter));
    }

    /// <summary>
    /// In phase 3 "a" is too young a shape and the unused "b" beats "c", used once. In phase 1 "b"
    /// is out and "c" with one use beats "a" with two. The unused "d" would win there if its
    /// category did not rule it out.
    /// </summary>
    [Theory]
    [InlineData(3, "b")]
    [InlineData(1, "c")]
    public void The_least_used_shape_wins(uint phase, string expected)
    {
        var shapes = new Core.XmlGraphSerializerFactory().CreateSerializer("parts", """
            <parts type="hair"><part id="a" minPhase="1" maxPhase="2"/><part id="b" minPhase="3" maxPhase="4"/><part id="c" minPhase="1" maxPhase="4"/>
              <part id="d" minPhase="1" maxPhase="4" category="Cloth"/></parts>
            """);
        var definition = new BodyPartDefinition(shapes, "male");
        foreach (var variant in shapes.GetChildNodes("part"))
            definition.AddVariant(new BodyPartVariant(variant));
        Assert.Equal(expected, definition.ChooseLeastUsed(phase, new Dictionary<string, int> { ["a"] = 2, ["c"] = 1 }));
    }
}
