/*
 * Checks the XML wrapper: moving children, typed attributes, searching, and writing or packing
 * whole documents. The tests get their root node from the factory and reach other nodes through
 * it.
 */
using System.Xml;
using Resources;

namespace Tuppets.Core.Tests;

public class XmlHelperTests
{
    private readonly XmlGraphSerializerFactory _factory = new();

    /// <summary>
    /// A move past either end leaves a node at the end where it already stands: D by 1 and A by -1
    /// change nothing.
    /// </summary>
    [Theory]
    [InlineData("B", 1, "ACBD")]
    [InlineData("B", -1, "BACD")]
    [InlineData("D", 1, "ABCD")]
    [InlineData("A", 3, "BCDA")]
    [InlineData("C", 0, "ABCD")]
    [InlineData("A", -1, "ABCD")]
    public void Children_move_by_places(string name, int offset, string expected)
    {
        var root = _factory.CreateSerializer("r", "<r><A/><B/><C/><D/></r>");
        root.MoveChildNode(root.GetChildNode(name), offset);
        Assert.Equal(expected, string.Concat(root.GetChildNodes().Select(child => child.Name)));
    }

    [Fact]
    public void Attributes_have_defaults_and_types()
    {
        var node = (XmlHelper)_factory.CreateSerializer("p:r", "<p:r xmlns:p='urn:p' empty='' day='Friday' number='2' weight='1.5'/>");
        Assert.Equal("r", node.Name);
        // An attribute that is present but empty wins over the fallback; only a missing one yields
        // it.
        Assert.Equal("", node.GetAttribute("empty", "x"));
        Assert.Equal("x", node.GetAttribute("none", "x"));
        Assert.Equal(DayOfWeek.Friday, node.GetAttribute("day", DayOfWeek.Monday));
        // Enumerations are read by name or by number, 2 being Tuesday, but written as numbers, so
        // Saturday comes back as "6".
        Assert.Equal(DayOfWeek.Tuesday, node.GetAttribute("number", DayOfWeek.Monday));
        Assert.Equal(1.5f, node.GetAttribute("weight", 0f));
        node.SetAttribute("day", DayOfWeek.Saturday);
        Assert.Equal("6", node.GetAttribute("day", ""));
    }

    [Fact]
    public void Nodes_are_found_by_path_and_by_attribute()
    {
        var root = _factory.CreateSerializer("r", "<r><a><hut id=\"it's\" n='1'/></a><hut id='2'/><hut id='3'/>text</r>");
        var inner = root.GetChildNode("a/hut")!;
        // The search starts at a hut without children and still finds the one below "a", so it is
        // not limited to a node's own descendants. The apostrophe must not break the query.
        Assert.Equal("1", root.GetChildNodes("hut").First().FindChildNode("hut", "id", "it's")!.GetAttribute("n", ""));
        Assert.Null(root.FindChildNode("hut", "id", "'] | //*['"));
        // The index starts at 0 and counts direct children only; with the nested hut included,
        // this would be number 2.
        Assert.Equal("3", root.GetChildNode("hut", 1)!.GetAttribute("id", ""));
        Assert.Null(root.GetChildNode("hut", 5));
        Assert.Equal("a", inner.GetParent().Name);
        // The parent of the root is the document, which is no element.
        Assert.Throws<InvalidCastException>(root.GetParent);
        // The trailing text is a child too, and it cannot be cast to an element.
        Assert.Throws<InvalidCastException>(() => root.GetChildNodes().Count());
    }

    [Fact]
    public void Documents_are_written_indented_and_can_be_packed()
    {
        var root = _factory.CreateSerializer("village");
        root.CreateChildNode("hut").CreateChildNode("hearth").Text = "Käse & Brot";
        Assert.Equal("<village>|  <hut>|    <hearth>Käse &amp; Brot</hearth>|  </hut>|</village>", root.GetAsString("|"));

        var packed = _factory.PackBase64(root);
        // The number at offset 5 is the unpacked length in bytes. It exceeds the character count
        // by 1, as "ä" takes two bytes in UTF-8, and by 3, the size of a UTF-8 byte order mark.
        Assert.Equal(root.GetAsString("\r\n").Length + 1 + 3, BitConverter.ToInt64(Convert.FromBase64String(packed), 5));
        Assert.Equal(root.GetAsString(null), _factory.UnpackBase64(packed, "village").GetAsString(null));
        Assert.Throws<XmlException>(() => _factory.UnpackBase64(packed, "town"));
    }
}
