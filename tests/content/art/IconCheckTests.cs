/*
 * Runs IconCheck over a small made-up atlas and one table at a time. Place builds the workplace,
 * and Faults turns each finding into one line of text, so a test can compare file, line and
 * message at once.
 */
using Tuppets.Content.Checks;

namespace Tuppets.Content.Tests;

public class IconCheckTests
{
    static Workplace Place(string table, string json) => new Workplace()
        .With("resources/Atlas/ui1.json", """{"sprites":{"hint":[],"products/icon_soup":[]}}""")
        .With("resources/Atlas/Cards/names.json", """{"research/sleep":"hint","buildings/hut":"constructions/hut"}""")
        .With("resources/Atlas/Cards/constructions/hut.png", "")
        .With($"tables/{table}.json", json);

    /// <summary>
    /// The findings are copied into an array before the using ends, because the workplace deletes
    /// its folder then.
    /// </summary>
    static string[] Faults(Workplace place)
    {
        using (place)
            return [.. new IconCheck().Check(place.Tree()).Select(f => $"{f.File}({f.Line}): {f.Text}")];
    }

    [Theory]
    [InlineData("products", """[{"skin":"icon_soup","icon":"hint"},{"icon":"Products/icon_soup"},{"icon":""}]""")]
    [InlineData("researches", """[{"_id":"sleep"}]""")]
    public void Pictures_that_exist_are_found(string table, string json) => Assert.Empty(Faults(Place(table, json)));

    [Theory]
    [InlineData("products", "[\n{\"skin\":\"icon_stew\"}]", "products/icon_stew")]
    [InlineData("gifts", "{\"daily\":[\n{\"_id\":\"icon_stew\"}]}", "gifts/daily/icon_stew")]
    public void A_missing_picture_is_reported_with_its_line(string table, string json, string picture) =>
        Assert.Equal([$"content/tables/{table}.json(2): There is no picture \"{picture}\"."], Faults(Place(table, json)));

    /// <summary>
    /// With writes names.json a second time and so replaces the list from Place. The only name left
    /// points to itself, and neither the sprites nor a picture file has it.
    /// </summary>
    [Fact]
    public void A_name_that_stands_for_no_picture_is_a_fault() =>
        Assert.Contains("\"pets/cow\" stands for \"pets/cow\"", Assert.Single(Faults(Place("products", "[]").With("resources/Atlas/Cards/names.json", """{"pets/cow":"pets/cow"}"""))));
}
