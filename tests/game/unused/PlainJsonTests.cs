/*
 * Checks how decoded JSON turns into typed values: lenient getters on objects and arrays, refusals
 * in Json's decode methods, and the stricter lookups of JsonTable. Objects and tables are also
 * written back as text.
 */
using JsonWorkaround;

namespace Tuppets.App.Tests;

public class PlainJsonTests
{
    private const string Text = """{"a":"3.9","b":"abc","c":true,"d":[1,"TRUE",2.5,{"e":null}],"f":7}""";

    [Fact]
    public void Values_are_read_as_what_is_asked_for()
    {
        var json = Json.Decode(Text)!.ToObject()!;
        // "3.9" is cut to 3, not rounded; text without a number and a missing key give 0.
        Assert.Equal((3, 0, 0), (json.GetInt("a"), json.GetInt("b"), json.GetInt("none")));
        Assert.True(json.GetBool("c"));
        Assert.Equal("", json.GetString("none"));
        var list = json.GetArray("d")!;
        Assert.Equal((1, 0, 2.5), (list.GetInt(0), list.GetInt(9), list.GetDouble(2)));
        // The element is the text "TRUE", which does not count as true.
        Assert.False(list.GetBool(1));
        Assert.True(list.GetObject(3)!.Contains("e"));
        Assert.Equal(Text, Json.Encode(json));
        var error = Assert.Throws<ArgumentException>(() => json.SetValue(1, "a"));
        Assert.Equal("Object already contains key!", error.Message);
    }

    [Fact]
    public void Other_kinds_are_refused_or_none()
    {
        Assert.Null(Json.decode("{oops"));
        Assert.Null(Json.Decode("5"));
        Assert.Equal(5.5, Json.DecodeDouble("5.5"));
        // A whole number is not accepted as a double.
        Assert.Throws<InvalidCastException>(() => Json.DecodeDouble("5"));
    }

    [Fact]
    public void Tables_know_their_keys()
    {
        var table = new JsonTable { ["n"] = 5, ["t"] = "x", ["none"] = null, ["sub"] = new JsonTable(), ["long"] = 5L };
        // Single lookups give nothing for the null and for the long, hence the double space and
        // the trailing one, while the whole table below writes null and 5.
        Assert.Equal("""5 "x"  {} """, string.Join(' ', new[] { "n", "t", "none", "sub", "long" }.Select(table.ToJson)));
        Assert.Equal(0, table.ToInt("none"));
        Assert.True(table.IsTable("sub"));
        Assert.Throws<InvalidCastException>(() => table.GetSubtable("t"));
        Assert.Throws<KeyNotFoundException>(() => table.ToInt("m"));
        Assert.Equal("""{"n":5,"t":"x","none":null,"sub":{},"long":5}""", table.ToJson());
    }
}
