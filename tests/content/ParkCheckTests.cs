/*
 * Builds a mill from simple shapes, writes it with the tables, looks and activities it needs, and
 * runs three checks over the result. The cases differ only in the two models, the first stage and
 * the later one. A sound mill must give no fault, and the others a fault with the expected words
 * at the manifest that declares the object.
 */
using System.IO;
using System.Numerics;
using Tuppets.Content.Builder;
using Tuppets.Content.Checks;
using Tuppets.Content.Scenery;

namespace Tuppets.Content.Tests;

/// <summary>A mill of 4 x 4 cells with one later stage, sound but for one thing.</summary>
public class ParkCheckTests
{
    /// <summary>
    /// The block is 1 deep around z, so at z 0 it ends at 0.5 and leaves the spots at 1.5 free.
    /// </summary>
    static Sculpt Wall(float width, float z = 0) => Shapes.Block(width, 2, 1, 0, Vector3.One).Move(0, 1, z);

    /// <summary>
    /// Both spots belong to the first stage. The parameters move or rename the second one, while
    /// the first stays at x -1.
    /// </summary>
    static Sculpt Mill(float x = 1, string activity = "cooking") => Wall(2).Spot("cooking", -1, 1.5f, 0, 0).Spot(activity, x, 1.5f, 0, 0);

    /// <summary>
    /// The 4 cells reach 2 to either side of the middle. A wall of 4 just fits, one of 6 reaches 3
    /// and so 1.00 beyond, and a spot at 2.5 lies outside. A wall at z 1.1 covers 0.6 to 1.6 and
    /// swallows the spots at 1.5. The crowded spots stand 0.2 apart instead of 2.
    /// </summary>
    static readonly Dictionary<string, (Sculpt? First, Sculpt? Second)> Mills = new()
    {
        ["sound"] = (Mill(), Wall(4)),
        ["no model"] = (null, null),
        ["no second stage"] = (Mill(), null),
        ["too wide later"] = (Mill(), Wall(6)),
        ["walled in later"] = (Mill(), Wall(4, 1.1f)),
        ["one spot"] = (Wall(2).Spot("cooking", 0, 1.5f, 0, 0), Wall(2)),
        ["spot outside"] = (Mill(2.5f), Wall(2)),
        ["crowded"] = (Mill(-0.8f), Wall(2)),
        ["misspelt"] = (Mill(1, "coking"), Wall(2)),
    };

    [Theory]
    [InlineData("sound", null)]
    [InlineData("no model", "something else stands in")]
    [InlineData("no second stage", "stage 1 has no model")]
    [InlineData("too wide later", "mill-1 reaches 1.00 beyond")]
    [InlineData("walled in later", "the spot at 1 -1.5 is stuck in Models/World/mill-1")]
    [InlineData("one spot", "has 1 spots for 2 at \"upgrade_building\"")]
    [InlineData("spot outside", "lies outside its cells")]
    [InlineData("crowded", "too near")]
    [InlineData("misspelt", "no activity \"coking\"")]
    public void The_fault_is_told_at_the_object(string mill, string? told)
    {
        // The upgrade has max_workers 2, which is why a mill with one spot falls short. The graph
        // knows "cooking" but not "coking".
        using var place = new Workplace()
            .With("manifest/gameobjects.xml", """<manifest><gameobjects><gameobject id="building_mill" type="building"><occupation><rect x="0" y="0" width="4" height="4"/></occupation>"""
                + """</gameobject></gameobjects></manifest>""")
            .With("looks/looks.xml", """<looks><kind type="building" template="building" standin="rock"><component id="look" skin="{id}"/>"""
                + """<component id="look" skin="{id}" state="upgrading"/></kind></looks>""")
            .With("tables/prototypes.json", """{"buildings":[{"_id":"building_mill","building_type":"production","production_slots":[{},{}],"upgrades":[{"max_workers":2}]}]}""")
            .With("resources/Animations/villager.graph.xml", """<graph><activity name="cooking"/><activity name="lumbering"/></graph>""");
        Directory.CreateDirectory(place.Folders.Full("resources/Models/World"));
        // A null model writes no file, which is how the cases without a model come about.
        foreach (var (name, model) in new[] { ("mill", Mills[mill].First), ("mill-1", Mills[mill].Second) })
            if (model != null)
                GlbWriter.Write(place.Folders.Full($"resources/Models/World/{name}.glb"), name, SculptMesher.Bake(model));

        var tree = place.Tree();
        var faults = new IContentCheck[] { new ParkLookCheck(), new FootprintCheck(), new SpotCheck() }.SelectMany(check => check.Check(tree)).ToList();

        // Only the sound mill is held to having no other faults; in the other cases further faults
        // may stand beside the expected one.
        if (told == null)
            Assert.Empty(faults);
        else
            Assert.Contains(faults, fault => fault.File == "content/manifest/gameobjects.xml" && fault.Text.Contains(told, StringComparison.Ordinal));
    }
}
