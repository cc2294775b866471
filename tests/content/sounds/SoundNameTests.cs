/*
 * Compares the sounds asked for by name in the game's code and in the XML templates with those
 * that exist, and checks that each villager voice has its own file. The names are found in the
 * source text by two regular expressions, so a call written in a form they don't match goes
 * unchecked.
 */
using System.IO;
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;
using Tuppets.Villagers;

namespace Tuppets.Content.Tests.Sounds;

public partial class SoundNameTests
{
    /// <summary>A misspelt sound is only silence, so nobody would notice it.</summary>
    [Fact]
    public void Every_sound_that_code_and_templates_ask_for_exists()
    {
        var folders = ContentFolders.Find();
        // A name is known if it is a baked file or the first tab-separated column of names.txt.
        var known = folders.FilesBelow("sounds/baked").Select(file => Path.GetFileNameWithoutExtension(file)!)
            .Concat(File.ReadLines(folders.Full("sounds/names.txt")).Select(line => line.Split('\t')[0])).ToHashSet();
        string game = Path.Combine(folders.Sources, "..", "game");
        var code = Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories).Select(file => (file, Names: InCode().Matches(File.ReadAllText(file))));
        var templates = folders.FilesBelow("resources").Where(file => file.EndsWith(".xml", StringComparison.Ordinal))
            .Select(file => (file, Names: InTemplates().Matches(File.ReadAllText(folders.Full(file)))));
        // Each alternative of a pattern has its own group, and only the one that matched is
        // filled. Group 0 is the whole match and is skipped.
        var asked = code.Concat(templates).SelectMany(place => place.Names.Select(name => (place.file, Name: name.Groups.Values.Skip(1).First(group => group.Success).Value))).ToList();
        // These five must be among the names found, or a pattern that no longer matches anything
        // would let the test pass.
        Assert.Superset(new HashSet<string> { "atmo_loop_neu", "Introtheme_p2", "menu_open", "haemmern_sound", "lightning" }, asked.Select(sound => sound.Name).ToHashSet());
        Assert.DoesNotContain(asked, sound => !known.Contains(sound.Name));
    }

    [Fact]
    public void Each_sex_and_age_has_a_voice_of_its_own_for_each_occasion()
    {
        var folders = ContentFolders.Find();
        var files = (from gender in new[] { Gender.Male, Gender.Female }
                     from phase in new uint[] { 1, 2, 3, 4 }
                     from mood in Enum.GetValues<VoiceMood>()
                     select folders.Full($"sounds/baked/{VillagerVoice.SoundOf(gender, phase, mood)}.qoa")).ToList();
        // No two combinations of gender, phase and mood may share a file.
        Assert.Distinct(files);
        Assert.DoesNotContain(files, file => !File.Exists(file));
    }

    /// <summary>
    /// PlaySound("menu_open" fills the first group, Sound = "menu_open"; the second.
    /// </summary>
    [GeneratedRegex("""PlaySound\("(\w[^"]*)"|(?<=Sound = |_BUILDING = |\bPlay\()"([\w-]+)"[;,]""")]
    private static partial Regex InCode();

    /// <summary>
    /// A leading "Sounds/" is left out of the name, so "Sounds/fire" is looked up as "fire".
    /// </summary>
    [GeneratedRegex("""<Sounds value="([^"]+)"|<(?:PlayUISound|SoundSource) [^>]*Sound="(?:Sounds/)?([^"]+)""")]
    private static partial Regex InTemplates();
}
