using System.IO;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Bakes frames, letters and icons into one picture for each of three sizes of screen.</summary>
public sealed class InterfacePictures : IBaker
{
    static readonly int[] Scales = [1, 2, 3];

    public string Folder => "art";

    public string Target => "resources/Atlas";

    public IEnumerable<Bake> Bakes =>
    [
        new("ui", ["art/atlas", "art/clay", "art/frames", "art/icons", "art/letters", "../engine/drawing/Palette.cs"], BakeInterface),
    ];

    static void BakeInterface(BakeOutput output)
    {
        var cache = new PrintCache(output.Folders);
        var alphabet = new Alphabet();
        var frames = ContentBuild.Everything<IFrames>(typeof(IFrames).Assembly).SelectMany(maker => maker.All.Select(frame =>
            (Frame: frame, Prints: cache.Get(maker.GetType(), frame.Name, Scales, frame.Bake, frame.Print)))).ToList();
        var makers = ContentBuild.Everything<IIcons>(typeof(IIcons).Assembly);
        var icons = makers.SelectMany(maker => maker.All.Select(icon =>
            (Icon: icon, Prints: cache.Get(maker.GetType(), icon.Name, Scales, icon.Bake, (e, scale) => e.Print(icon.Density(scale)))))).ToList();

        for (int i = 0; i < Scales.Length; i++)
        {
            int scale = Scales[i];
            var atlas = new AtlasBuilder(scale);
            foreach (var glyph in alphabet.Glyphs) atlas.Add(glyph);
            foreach (var (frame, prints) in frames) atlas.Add(frame.Name, prints[i], frame.Shadow, frame.Border, frame.Tile);
            foreach (var (icon, prints) in icons) atlas.Add(icon.Name, prints[i], density: icon.Density(scale));
            atlas.Add("field", Field.Disc(64, 28, 8));
            atlas.Add("ramp", Field.Ramp(32));
            atlas.Add("white", Field.White(8));
            foreach (var (name, of) in makers.SelectMany(m => m.Aliases)) atlas.AddAlias(name, of);
            // Tasks and rewards name products without their folder.
            foreach (string name in icons.Select(c => c.Icon.Name).Where(n => n.StartsWith("products/", StringComparison.Ordinal))) atlas.AddAlias(name["products/".Length..], name);
            atlas.Write(output.File($"ui{scale}.png"), output.File($"ui{scale}.json"), alphabet);
        }
        Sheet.Write(Path.Combine(output.Folders.Artifacts, "pictures", "icons.png"), icons.Select(c => c.Prints[1]), Paint.Screen(Paint.Hide));
        Sheet.Write(Path.Combine(output.Folders.Artifacts, "pictures", "frames.png"), frames.Select(c => c.Prints[1]), Paint.Screen(Paint.Leaf));
        foreach (var print in frames.SelectMany(f => f.Prints).Concat(icons.SelectMany(c => c.Prints))) print.Dispose();
    }
}
