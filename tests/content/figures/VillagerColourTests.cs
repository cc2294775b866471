/*
 * Compares every hair colour of the villagers' prefab with every skin colour, as the distance
 * between their red, green and blue parts.
 */
using System.Globalization;
using System.IO;
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

public class VillagerColourTests
{
    [Fact]
    public void Nobody_looks_bald_because_hair_and_skin_are_alike()
    {
        var colours = XElement.Load(Path.Combine(ContentFolders.Find().Sources, "resources/Prefabs/AgentKinds/villagers.xml")).Descendants().ToLookup(one => one.Name.LocalName, one => (string?)one.Attribute("value"));
        foreach (var hair in colours["_HairColors"])
            Assert.All(colours["_SkinColors"], skin => Assert.True(Difference(hair!, skin!) > 35, $"Hair {hair} looks like skin {skin}."));
    }

    /// <summary>
    /// The parts start at 1, 3 and 5, after one leading sign. "#000000" and "#141414" differ by 20
    /// in each part, which gives 34.6 and is too close.
    /// </summary>
    private static double Difference(string one, string other) => Math.Sqrt(new[] { 1, 3, 5 }.Sum(at => Math.Pow(Part(one, at) - Part(other, at), 2)));

    private static int Part(string colour, int at) => int.Parse(colour.AsSpan(at, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
}
