using System.IO;
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests.Sounds;

public partial class SoundNameTests
{
    /// <summary>A misspelt sound is only silence, so nobody would notice it.</summary>
    [Fact]
    public void Every_sound_that_code_and_templates_ask_for_exists()
    {
        var folders = ContentFolders.Find();
        var known = folders.FilesBelow("sounds/baked").Select(file => Path.GetFileNameWithoutExtension(file)!)
            .Concat(File.ReadLines(folders.Full("sounds/names.txt")).Select(line => line.Split('\t')[0])).ToHashSet();
        string game = Path.Combine(folders.Sources, "..", "game");
        var code = Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories).Select(file => (file, Names: InCode().Matches(File.ReadAllText(file))));
        var templates = folders.FilesBelow("resources").Where(file => file.EndsWith(".xml", StringComparison.Ordinal)).Select(file => (file, Names: InTemplates().Matches(File.ReadAllText(folders.Full(file)))));
        var asked = code.Concat(templates).SelectMany(place => place.Names.Select(name => (place.file, Name: name.Groups.Values.Skip(1).First(group => group.Success).Value))).ToList();
        Assert.Contains(asked, sound => sound.Name == "atmo_loop_neu");
        Assert.DoesNotContain(asked, sound => !known.Contains(sound.Name));
    }

    [GeneratedRegex("""PlaySound\("(\w[^"]*)"|(?<=Sound = )"([\w-]+)";""")]
    private static partial Regex InCode();

    [GeneratedRegex("""<Sounds value="([^"]+)"|<PlayUISound [^>]*Sound="([^"]+)""")]
    private static partial Regex InTemplates();
}
