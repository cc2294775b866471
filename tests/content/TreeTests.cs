/*
 * Writes whole content trees from small sources and looks at the files that come out, then checks
 * faulty sources for the messages they give. The writing tests change a source and write again in
 * the same Workplace, to see what is replaced, removed or given a new address. The checking tests
 * only call ContentBuild.Check and write no tree.
 */
using System.IO;
using System.IO.Compression;
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

public class TreeTests
{
    const string Main = "cdn/assets/Manifests/manifest_all.xml";

    static string Manifest(string resource) => $"<manifest>\n  <resources>\n    <resource {resource}/>\n  </resources>\n</manifest>\n";

    [Fact]
    public void Trees_follow_their_sources()
    {
        using var place = new Workplace().With("resources/config.xml", "<config/>").With("resources/old.txt", "x");
        place.Write();
        Assert.Equal(["resources/config.xml", "resources/old.txt"], place.Written("resources"));
        File.Delete(place.Folders.Full("resources/old.txt"));
        // The second write has to remove the file whose source is gone as well as replace the
        // changed one.
        place.With("resources/config.xml", "<config a='1'/>").Write();
        Assert.Equal(["resources/config.xml"], place.Written("resources"));
        Assert.Equal("<config a='1'/>", File.ReadAllText(Path.Combine(place.Folders.Resources, "config.xml")));
    }

    [Fact]
    public void A_changed_text_gets_a_new_address_in_every_manifest_that_leads_to_it()
    {
        // The manifests form a chain: manifest_all leads to middle, and middle to leaf.
        using var place = new Workplace()
            .With("manifest/manifest_all.xml", Manifest("loader='cdn' type='manifest' url='assets/Manifests/middle.xml' preload='true'"))
            .With("manifest/middle.xml", Manifest("loader='cdn' type='manifest' url='assets/Manifests/leaf.xml'"))
            .With("manifest/leaf.xml", "<manifest/>");
        string MiddleAddress()
        {
            place.Write();
            // The address of the middle manifest is read from the written main one, whose only url
            // it is.
            string address = Regex.Match(File.ReadAllText(Path.Combine(place.Folders.Artifacts, Main)), "url=\"([^\"]+)\"").Groups[1].Value;
            Assert.Contains("cdn/" + address, place.Written("cdn"));
            return address;
        }

        string before = MiddleAddress();
        // Writing again without a change must keep the address.
        Assert.Equal(before, MiddleAddress());
        // Only the leaf changes. Its new address alters the text of middle, which therefore needs
        // a new address too.
        place.With("manifest/leaf.xml", "<manifest><avatars/></manifest>");
        Assert.NotEqual(before, MiddleAddress());
    }

    [Fact]
    public void Bundles_lie_where_the_game_asks_for_them()
    {
        // A source folder named like a zip becomes that zip, with its files as entries, and {0}
        // becomes the platform, here Android.
        using var place = new Workplace().With("cdn/bundles/{0}/night.zip/stars.png", "stars").With("resources/bundles/{0}/day.zip/sun.png", "sun");
        place.Write();
        string version = File.ReadAllText(Path.Combine(place.Folders.Cdn, "version"));
        Assert.Matches("^v[0-9]+$", version);
        Assert.Equal(["resources/bundles/Android/day.zip"], place.Written("resources"));
        // Bundles of the cdn lie in a folder named after the version, unlike those in resources.
        using var zip = ZipFile.OpenRead(Path.Combine(place.Folders.Cdn, "bundles", "Android", version, "night.zip"));
        Assert.Equal(["stars.png"], zip.Entries.Select(e => e.FullName));

        place.With("cdn/bundles/{0}/night.zip/stars.png", "more stars").Write();
        // A changed bundle has to change the version, as that is part of its path.
        Assert.NotEqual(version, File.ReadAllText(Path.Combine(place.Folders.Cdn, "version")));
        Assert.Equal(2, place.Written("cdn").Length);
    }

    [Theory]
    [InlineData("loader='cdn' type='manifest' url='assets/Manifests/none.xml'", "no such file")]
    [InlineData("loader='resources' type='sound' url='Sounds/none'", "no such file")]
    [InlineData("loader='cdm' type='sound' url='x'", "loader=")]
    [InlineData("loader='resources' type='song' url='Sounds/drum'", "type=")]
    [InlineData("loader='resources' type='sound' url='Sounds/drum' preload='yes'", "true or false")]
    [InlineData("loader='resources' type='sound' url='Sounds/drum' name='scatter'", "scatter")]
    [InlineData("loader='resources' type='sound' url='Sounds/drum' preload='True' assetbundle='true'", "for ever")]
    [InlineData("loader='resources' type='sound' url='Sounds/drum' preload=' TRUE '", null)]
    public void Manifests_are_checked(string resource, string? fault)
    {
        // The sound exists as drum.qoa and is asked for without its ending, so the cases with
        // Sounds/drum fail only for their other attributes. The last one passes: spaces and
        // capitals around "true" are accepted, while "yes" is not.
        using var place = new Workplace().With("manifest/manifest_all.xml", Manifest(resource)).With("resources/Sounds/drum.qoa", "");
        var faults = ContentBuild.Check(place.Tree(), typeof(ContentBuild).Assembly);
        if (fault == null)
            Assert.Empty(faults);
        else
        {
            // Only the first fault is compared, so the expected one has to come first.
            Assert.Contains(fault, faults[0].Text);
            Assert.StartsWith("content/manifest/manifest_all.xml(3,6): error CONTENT: ", faults[0].ToString());
        }
    }

    [Fact]
    public void A_broken_file_is_reported_with_its_line()
    {
        using var place = new Workplace().With("resources/a.xml", "<a>\n  <b>\n</a>");
        var fault = Assert.Single(ContentBuild.Check(place.Tree(), typeof(ContentBuild).Assembly));
        Assert.Equal(("content/resources/a.xml", 3), (fault.File, fault.Line));
    }
}
