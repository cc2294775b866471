/*
 * Checks XmlHelper on a small set of two clips: searching by attribute, reading with defaults,
 * writing typed values and removing elements.
 */
using Hollbek.Game.Core.Util;

namespace Tuppets.Agents.Tests;

public class AnimationXmlTests
{
    private readonly XmlHelper _root = new();

    public AnimationXmlTests() => _root.FromString("""<set><clip name="walk" tag="" speed="1.5"><event/></clip><clip name="ugg's dance"/></set>""");

    /// <summary>
    /// The apostrophe in the second name must match as plain text, and the third must find nothing
    /// instead of acting as a condition that is true everywhere. The search starts from the event
    /// node and still finds clips that are not below it.
    /// </summary>
    [Theory]
    [InlineData("walk", true)]
    [InlineData("ugg's dance", true)]
    [InlineData("x' or '1'='1", false)]
    public void A_value_is_compared_and_never_part_of_a_query(string name, bool isThere) =>
        Assert.Equal(isThere ? name : null, _root.GetChildNode("clip/event")!.FindChildNode("clip", "name", name)?.GetAttribute("name", ""));

    [Fact]
    public void Values_come_back_as_they_were_written()
    {
        var (clip, moment) = (_root.GetChildNode("clip")!, new DateTime(2020, 2, 29, 1, 2, 3));
        // An empty attribute counts as present and gives "", while a missing one gives the
        // default.
        Assert.Equal(("", "none", 1.5f), (clip.GetAttribute("tag", "none"), clip.GetAttribute("missing", "none"), clip.GetAttribute("speed", 0f)));
        // An enum is stored as its number, Friday as 5, and Parse accepts no names.
        clip.GetOrCreateChildNode("day").SetValue(DayOfWeek.Friday);
        clip.GetOrCreateChildNode("event").SetDateTime(moment);
        Assert.Equal(("5", DayOfWeek.Friday, moment), (clip.GetChildText("day", ""), clip.GetChildNode("day")!.GetValue<DayOfWeek>(), clip.GetChildNode("event")!.GetDateTime()));
        Assert.Throws<FormatException>(() => clip.Parse<DayOfWeek>("Friday"));

        // Removes the first clip and leaves the second.
        _root.DestoyElement("clip");
        Assert.Equal("""<set><clip name="ugg's dance" /></set>""", _root.GetString());
        Assert.Throws<InvalidCastException>(_root.GetParent);
    }
}
