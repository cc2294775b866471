/*
 * Checks that texts exist for the keys in game code and for the things in the tables. The first
 * test searches the real sources with two patterns: Asking cuts out the first argument of a call,
 * and WholeKey picks the finished keys from it. The others run TextCheck on small tables of their
 * own.
 */
using System.IO;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;
using Tuppets.Content.Checks;

namespace Tuppets.Content.Tests;

/// <summary>A text that is missing shows its key to the player.</summary>
public partial class TextKeyTests
{
    private static readonly ContentFolders Folders = ContentFolders.Find();

    [Fact]
    public void Every_text_that_the_code_asks_for_exists()
    {
        using var texts = JsonDocument.Parse(File.ReadAllText(Folders.Full("texts/en.json")));
        var known = texts.RootElement.EnumerateObject().Select(text => text.Name).ToList();
        // An argument such as ok ? "yes_text" : "no_text" gives both keys, while "mill_" + id
        // gives none, since its key is known only at run time.
        var asked = (from file in Directory.GetFiles(Path.Combine(Folders.Sources, "..", "game"), "*.cs", SearchOption.AllDirectories)
                     from place in Asking().Matches(File.ReadAllText(file))
                     from key in WholeKey().Matches(place.Groups["first"].Value)
                     select (File: Path.GetFileName(file), Key: key.Groups[1].Value)).ToList();

        // EnumerateObject returns a repeated name twice, so a key written twice in the JSON is
        // caught here.
        Assert.Distinct(known);
        // Guards the patterns: if they stopped matching, the list would be empty and the last
        // assertion would pass without testing anything.
        Assert.Contains(asked, text => text.Key == "general_error");
        Assert.Empty(asked.ExceptBy(known, text => text.Key));
    }

    [Fact]
    public void A_thing_without_words_is_told_where_its_table_names_it()
    {
        using var place = new Workplace()
            .With("texts/en.json", """{"construction_plan_mill_name":"Mill","construction_plan_mill_info_text":"","mill_1_name":"Sails"}""")
            .With("tables/prototypes.json", "{\"constructions\":[{\"_id\":\"mill\"}],\"buildings\":[{\"_id\":\"mill\",\"upgrades\":[\n{\"Id\":\"mill_1\"}]}]}");
        Assert.Equal(
            ["(1): There is no text \"construction_plan_mill_info_text\" in content/texts/en.json.", "(2): There is no text \"mill_1_description\" in content/texts/en.json."],
            new TextCheck().Check(place.Tree()).Select(fault => $"({fault.Line}): {fault.Text}").Order());
    }

    [Fact]
    public void Only_goods_that_no_workshop_makes_have_to_say_where_they_come_from()
    {
        // Fat comes only from loot and peas only from a harvest, so both need a source text. Rope
        // is loot too, but a conversion makes it, and seed grows from itself.
        using var place = new Workplace()
            .With("texts/en.json", "{}")
            .With("tables/prototypes.json", """{"animals":[{"_id":"","loot_info":{"Loot":[{"product_id":"fat"},{"product_id":"rope"}]}}]}""")
            .With("tables/products.json", """
                {"products":[{"_id":"seed","seed_info":{"HarvestResults":[{"product_id":"peas"},{"product_id":"seed"}]}}],
                "product_conversions":[{"product_id":"rope"}]}
                """);
        // With no texts at all other keys are missing as well, so only those ending in _source are
        // compared. The key is what stands between the first two quotes of the message.
        Assert.Equal(["product_fat_source", "product_peas_source"],
            new TextCheck().Check(place.Tree()).Select(fault => fault.Text.Split('"')[1]).Where(key => key.EndsWith("_source", StringComparison.Ordinal)).Order());
    }

    // The first argument of Loca.Get or of a view's Text(key, fallback), and constants named …TextKey.
    [GeneratedRegex("""(?:Loca\.Get\(|(?<![\w.])Text\(|TextKey = )(?<first>[^,();]*)""")]
    private static partial Regex Asking();

    // Alone or a branch of a choice, but not a piece that a key is put together from.
    [GeneratedRegex("""(?<=^|[?:] )"([a-z]\w*)"(?=$|\s+:)""")]
    private static partial Regex WholeKey();
}
