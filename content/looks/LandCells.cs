using System.IO;
using Engine;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>Writes down which cells the land keeps closed, so that nobody walks or builds in water, in trees and on cliffs.</summary>
public sealed class LandCells : IContentText
{
    const int Side = 512;

    /// <summary>All cells that the files of the valley close.</summary>
    public static IEnumerable<(int X, int Y)> Closed(ContentTree tree)
    {
        using var world = new World();
        var files = tree.Paths.Where(path => path.StartsWith("resources/Land/", StringComparison.Ordinal))
            .Select(path => world.Assets.Read<LandFile>(new AssetFile(path, tree.SourceOf(path), () => File.ReadAllBytes(tree.FullSourceOf(path))))).ToList();
        if (files.Count == 0)
            return [];
        var survey = new LandSurvey(files);
        var lands = tree.Xml("cdn/assets/Manifests/extensions.xml").Descendants("rect").Select(rect => (X: (int)rect.Attribute("x")!, Y: (int)rect.Attribute("y")!, Width: (int)rect.Attribute("width")!, Height: (int)rect.Attribute("height")!));
        // Nobody can own the rest.
        return [.. from land in lands from x in Enumerable.Range(land.X, land.Width) from y in Enumerable.Range(land.Y, land.Height) where x < Side && y < Side && survey.IsClosed(x, y) select (x, y)];
    }

    public void Add(ContentTree tree)
    {
        if (Closed(tree).ToList() is { Count: > 0 } closed)
            tree.AddText("resources/BlockedCells.txt", string.Join(",\n", closed.Select(cell => $"{cell.X},{cell.Y}")) + "\n");
    }
}
