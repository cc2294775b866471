/*
 * Describes one bake for the letters and one for each class of frames or icons, with the sources
 * it depends on and the action that writes its pages. The actions collect pictures in an
 * AtlasBuilder and write a PNG with a JSON index per scale, named after the class and the scale.
 * InterfaceAtlas later finds the pages by these names and merges them. Sources works out the
 * dependencies by following class names through the text of the files.
 */
using System.IO;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>
/// Bakes frames, icons and letters, each class of them into pages of its own: so a changed icon leaves all other results
/// as they are. The pages are only put together when the content is laid out.
/// </summary>
public sealed partial class InterfacePictures : IBaker
{
    public const string Pages = "art/baked/", Letters = "Letters";

    /// <summary>
    /// Every bake here depends on these, so a change in one of them concerns all the pages.
    /// </summary>
    private static readonly string[] Shared = ["art/clay", "art/atlas/AtlasBuilder.cs", "../engine/drawing/Palette.cs"];

    public string Folder => "art";

    public string Target => "";

    public IEnumerable<Bake> Bakes
    {
        get
        {
            var folders = ContentFolders.Find();
            yield return new(Letters, [.. Shared, "art/letters"], output => BakeLetters(output));
            foreach (var maker in ContentBuild.Everything<IFrames>(typeof(IFrames).Assembly)) yield return new(NameOf(maker), Sources(folders, "art/frames/", NameOf(maker)), output => BakeFrames(output, maker));
            // Icons also depend on CloseUp, as their bake writes the finer prints too.
            foreach (var maker in ContentBuild.Everything<IIcons>(typeof(IIcons).Assembly)) yield return new(NameOf(maker), [CloseUp.Source, .. Sources(folders, "art/icons/", NameOf(maker))], output => BakeIcons(output, maker));
        }
    }

    private static string NameOf(object maker) => maker.GetType().Name;

    /// <summary>
    /// One page of scale 1 serves all screens: InterfaceAtlas falls back to it for the larger
    /// scales, and the index then carries density 1 for its sprites.
    /// </summary>
    private static void BakeLetters(BakeOutput output)
    {
        var alphabet = new Alphabet();
        var page = new AtlasBuilder(1);
        foreach (var glyph in alphabet.Glyphs) page.Add(glyph);
        page.Add("field", Field.Disc(64, 28, 8));
        page.Add("ramp", Field.Ramp(32));
        page.Add("white", Field.White(8));
        (page.Traits["edge"], page.Traits["range"]) = (alphabet.Edge, alphabet.Range);
        (page.Traits["ascent"], page.Traits["descent"], page.Traits["line"]) = (alphabet.Ascent, alphabet.Descent, alphabet.Line);
        // Measures, symbols and kerning travel as traits, which AddPage takes over into the index
        // of the finished atlas.
        page.Traits["symbols"] = JsonSerializer.SerializeToNode(alphabet.Symbols);
        page.Traits["kerning"] = JsonSerializer.SerializeToNode(alphabet.Kerning);
        Write(output, Letters, 1, page);
    }

    private static void BakeFrames(BakeOutput output, IFrames maker)
    {
        // The list holds the exposures, so each frame is baked once and only printed again for
        // each scale. Without ToList every scale would bake anew.
        var frames = maker.All.Select(frame => (Frame: frame, Exposure: frame.Bake())).ToList();
        foreach (var scale in InterfaceAtlas.Scales)
        {
            var page = new AtlasBuilder(scale);
            foreach (var (frame, exposure) in frames) page.Add(frame.Name, frame.Print(exposure, scale), frame.Shadow, frame.Border, frame.Tile);
            Write(output, NameOf(maker), scale, page);
        }
    }

    private static void BakeIcons(BakeOutput output, IIcons maker)
    {
        var icons = maker.All.Select(icon => (icon.Name, Exposure: icon.Bake())).ToList();
        // Icons are mostly shown smaller than they are, so that two pixels a point do for the largest screens too.
        foreach (var scale in new[] { 1, 2 })
        {
            var page = new AtlasBuilder(scale);
            foreach (var (name, exposure) in icons) page.Add(name, exposure.Print(scale));
            Write(output, NameOf(maker), scale, page);
        }
        foreach (var (name, exposure) in icons) CloseUp.Write(output, name, exposure);
    }

    private static void Write(BakeOutput output, string name, int scale, AtlasBuilder page) => page.Write(output.File($"{name}{scale}.png"), output.File($"{name}{scale}.json"));

    /// <summary>The file that bears the name of a class, and those beside it that it names.</summary>
    private static string[] Sources(ContentFolders folders, string folder, string name)
    {
        // Takes up each capitalised word as a possible file in the same folder and drops those
        // that don't exist. If Goat.cs names Horn and Horn.cs names Curl, all three are sources. A
        // file is read once, so classes that name each other end the search. Words in comments
        // count as well, which can only add sources.
        var seen = new SortedSet<string>(StringComparer.Ordinal);
        var left = new Queue<string>([folder + name + ".cs"]);
        while (left.TryDequeue(out var file))
            if (File.Exists(folders.Full(file)) && seen.Add(file))
                foreach (Match word in Word().Matches(File.ReadAllText(folders.Full(file)))) left.Enqueue(folder + word.Value + ".cs");
        // Sorted, so that the order of the search doesn't show in the list. If no file bears the
        // name of the class, only the shared sources remain.
        return [.. Shared, .. seen];
    }

    /// <summary>
    /// Needs a capital and at least one more character, so names of one letter are not followed.
    /// </summary>
    [GeneratedRegex(@"\b[A-Z]\w+\b")]
    private static partial Regex Word();
}
