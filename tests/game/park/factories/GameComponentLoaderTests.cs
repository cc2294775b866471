/*
 * Tests how the loader reads the parts of pictures from XML into the component repository,
 * including a repeated id, missing attributes and a number that cannot be read.
 */
using Tuppets.Core;
using Tuppets.Core.Tests;

namespace Tuppets.Park.Tests;

public class GameComponentLoaderTests
{
    [Fact]
    public void Parts_of_pictures_are_read_and_the_later_one_counts()
    {
        using var log = new RecordedLog();
        var repository = new GameComponentRepository();
        new GameComponentLoader(repository).Load(new XmlGraphSerializerFactory().CreateSerializer("gamecomponents", """
            <gamecomponents>
              <gamecomponent id="hut" type="old"/>
              <gamecomponent id="hut" type="house">
                <visualobject id="walls">
                  <element cellX="2" cellY="-1"><prefab suffix="roof" offsetX="0.5" offsetY="-1.5" scale="2"/><image/></element>
                  <element><image offsetX="left" offsetY="1"/></element>
                </visualobject>
              </gamecomponent>
            </gamecomponents>
            """));
        // Both entries are called "hut", and the second replaces the first.
        var hut = repository.GetEntry("hut");
        Assert.Equal("house", hut.type);
        // In the first element the prefab is taken although an image follows it. The second has no
        // cell, suffix or scale and gets Cell.Empty, an empty text and 1; its offsetX "left" is no
        // number and becomes 0.
        Assert.Equal(
            [(Cell.GetCell(2, -1, 0), "prefab", "roof", 0.5f, -1.5f, 2f), (Cell.Empty, "image", "", 0f, 1f, 1f)],
            hut.visualObjects.Single().elements.Select(part => (part.cell, part.type, part.suffix, part.offsetX, part.offsetY, part.scale)));
        Assert.Equal(LogLevel.Warning, log.Entries.Single().Level);
    }
}
