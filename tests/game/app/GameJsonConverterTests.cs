/*
 * Pins down how GameJsonConverter reads and writes the game's objects: loose truth values, member
 * names in any letter case, lists that grow or are replaced, and classes picked by the JSON
 * itself. The small classes at the end serve as material, with PetConverter attached to Pet by
 * attribute so that the converter under test finds it without being told. Every test works on the
 * one _json of its own instance.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.App.Tests;

public class GameJsonConverterTests
{
    private readonly GameJsonConverter _json = new();

    [Theory]
    [InlineData("1", true)]
    [InlineData("\"1\"", true)]
    [InlineData("true", true)]
    [InlineData("2", false)]
    [InlineData("\"true\"", false)]
    [InlineData("1.0", false)]
    [InlineData("null", false)]
    [InlineData("{\"a\":[1]}", false)]
    public void Truth_values_come_in_several_forms(string value, bool expected)
    {
        // The name stands behind the value on purpose: it arrives only if the reader consumed the
        // whole value, even the nested object.
        var hut = _json.DeserializeObject<Hut>($$"""{"isOpen":{{value}},"name":"x"}""")!;
        Assert.Equal((expected, "x"), (hut.isOpen, hut.name));
    }

    [Fact]
    public void Members_are_written_in_their_order_and_read_in_any_letter_case()
    {
        // The enum is written as its number, 2 for Large, and a null member is written too.
        Assert.Equal("""{"name":null,"isOpen":true,"size":2,"folk":["Ann"]}""", _json.SerializeObject(new Hut { isOpen = true, size = Size.Large, folk = { "Ann" } }));
        // A text that looks like a date must stay the same text. The unknown "roof" is skipped,
        // and its "$id" is not taken for a reference.
        var hut = _json.DeserializeObject<Hut>("""{"Name":"2020-01-02T03:04:05Z","SIZE":"large","roof":[{"$id":"1"}]}""")!;
        Assert.Equal("2020-01-02T03:04:05Z", hut.name);
        Assert.Equal(Size.Large, hut.size);
    }

    [Fact]
    public void Filling_an_object_adds_to_its_lists_or_replaces_them()
    {
        var hut = new Hut { folk = { "Ann", "Bo" } };
        _json.PopulateObject(hut, """{"folk":["Cid"]}""", false);
        Assert.Equal(["Ann", "Bo", "Cid"], hut.folk);
        _json.PopulateObject(hut, """{"folk":["Dee"]}""", true);
        Assert.Equal(["Dee"], hut.folk);
    }

    [Fact]
    public void The_json_chooses_the_class()
    {
        // The date text must also survive the detour through the JObject that PetConverter looks
        // at.
        var pets = _json.DeserializeObject<List<Pet>>("""[{"kind":"bird","Wings":2,"born":"2020-01-02T03:04:05Z"},{"kind":"dog"}]""")!;
        Assert.Equal(2, Assert.IsType<Bird>(pets[0]).wings);
        Assert.Equal("2020-01-02T03:04:05Z", pets[0].born);
        Assert.IsType<Pet>(pets[1]);
        // PetConverter needs an object, so a list in its place throws.
        Assert.Throws<JsonReaderException>(() => _json.DeserializeObject<Pet>("[]"));
        Assert.Equal("""{"wings":2,"born":null}""", _json.SerializeObject(new Bird { wings = 2 }));
    }

    [Fact]
    public void Shared_converters_are_asked_in_the_order_of_their_places()
    {
        // Only the first three places are compared; converters behind them may change without
        // failing here.
        Assert.Equal(
            [typeof(BoolConverter), typeof(CompletionTimeConverter), typeof(DateTimeFromUnixConverter)],
            _json.CustomConverters.Take(3).Select(converter => converter.GetType()));
    }

    public enum Size
    {
        Small = 1,
        Large,
    }

    public sealed class Hut
    {
        public string? name;
        public bool isOpen;
        public Size size;
        public List<string> folk = [];
    }

    [JsonConverter(typeof(PetConverter))]
    public class Pet
    {
        public string? born;
    }

    public sealed class Bird : Pet
    {
        public int wings;
    }

    public sealed class PetConverter : JsonCreationConverter<Pet>
    {
        /// <summary>
        /// Without a "kind" the cast gives null, which leads to a plain Pet.
        /// </summary>
        protected override Pet Create(Type objectType, JObject jObject) => (string?)jObject["kind"] == "bird" ? new Bird() : new Pet();
    }
}
