/*
 * Checks how the XML definition of a game object becomes cells, placement sets and components, and
 * that a mistake in it is reported with the object's id. The tests pass XML text to Read, which
 * runs it through the serializer and GameObjectReader.
 */
using Tuppets.Core;

namespace Tuppets.Park.Tests;

public class GameObjectReaderTests
{
    [Fact]
    public void Reads_cells_ground_and_looks()
    {
        var definition = Read("""
            <gameobject id="hut" type="building">
              <occupation><rect x="0" y="0" width="2" height="3"/><cell x="4" y="1"/><cell x="1" y="1"/></occupation>
              <blockingCells/>
              <validplacementcells><validplacementcellset epoche="1"><cell x="9" y="9"/></validplacementcellset></validplacementcells>
              <validplacementcells><validplacementcellset epoche="2"><rect x="8" y="8" width="2" height="2"/></validplacementcellset></validplacementcells>
              <component id="constructionsite" interruptable="False"/>
              <component id="house" compref="hut_parts"/>
              <component id="smoke" state=""/>
            </gameobject>
            """);
        Assert.Equal("building", definition.type);
        // Two by three cells make 6 and 4,1 makes 7; the cell 1,1 already lies in the rectangle
        // and is not counted twice.
        Assert.Equal(7, definition.occupation!.Count);
        Assert.True(definition.occupation.Contains(Cell.GetCell(1, 2, 0)));
        // An empty element gives an empty set and a missing one gives null, so callers can tell
        // "none" from "not stated".
        Assert.Empty(definition.blockingCells!);
        Assert.Null(definition.ValidCells);
        // Both placement elements are merged by epoch: one cell for the first, two by two for the
        // second.
        Assert.Equal([1, 4], definition.ValidPlacementCells.Values.Select(cells => cells.Count));
        // A construction site without a state gets a default, other components keep null, and an
        // empty state stays empty.
        Assert.Equal(["under_construction", null, ""], definition.Components.Select(component => component.state));
        Assert.Equal([false, true, true], definition.Components.Select(component => component.interruptable));
    }

    /// <summary>
    /// In turn: a missing height, a coordinate that is no number, a flag that is not a boolean
    /// word, and the same epoch twice.
    /// </summary>
    [Theory]
    [InlineData("""<occupation><rect x="0" y="0" width="2"/></occupation>""")]
    [InlineData("""<occupation><cell x="0" y="one"/></occupation>""")]
    [InlineData("""<component id="house" interruptable="1"/>""")]
    [InlineData("""<validplacementcells><validplacementcellset epoche="1"/><validplacementcellset epoche="1"/></validplacementcells>""")]
    public void Content_with_a_mistake_names_its_object(string inner)
    {
        var fault = Assert.Throws<FormatException>(() => Read($"""<gameobject id="hut" type="building">{inner}</gameobject>"""));
        Assert.Contains("'hut'", fault.Message);
    }

    internal static GameObjectDefinition Read(string xml) => GameObjectReader.Read(new XmlGraphSerializerFactory().CreateSerializer("gameobject", xml));
}
