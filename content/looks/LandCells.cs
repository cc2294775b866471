using System.IO;
using Engine;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>
/// Writes down which cells the land keeps closed, so that nobody walks or builds in water, in trees and on cliffs, and which
/// are open but hidden from the camera, or lead over a bridge or a pass, so that nothing new is put there.
/// </summary>
public sealed class LandCells : IContentText
{
    private const int Side = 512;

    // As in Scenes/default.xml.
    private const float CameraTilt = 42;

    /// <summary>What the files of the valley make of its cells.</summary>
    public static (List<(int X, int Y)> Closed, List<(int X, int Y)> Hidden, List<(int X, int Y)> Fords) Survey(ContentTree tree)
    {
        var files = Files(tree).ConvertAll(file => file.Land);
        if (files.Count == 0)
            return ([], [], []);
        var survey = new LandSurvey(files);
        // Nobody can own the rest.
        var cells = Lands(tree).SelectMany(land => land.Cells).Where(cell => cell.X < Side && cell.Y < Side).ToList();
        var open = cells.Where(cell => !survey.IsClosed(cell.X, cell.Y)).ToHashSet();
        // Whoever stands there could be neither seen nor tapped. But parks have buildings there, and ways to others.
        var hidden = survey.FindHidden([.. open], Models(tree, files), CameraTilt).Except(ByHand(tree, "looks/opened-cells.txt")).ToList();
        open.UnionWith(ByHand(tree, "looks/opened-cells.txt"));
        open.ExceptWith(ByHand(tree, "looks/closed-cells.txt"));
        // Nothing may be built in gaps between trees and rocks to which no way leads.
        var reached = LargestPiece(open);
        return (cells.FindAll(cell => !reached.Contains(cell)), hidden.FindAll(reached.Contains), cells.FindAll(cell => survey.IsFord(cell.X, cell.Y)));
    }

    public static List<(string Source, LandFile Land)> Files(ContentTree tree)
    {
        using var world = new World();
        return [.. tree.Paths.Where(path => path.StartsWith("resources/Land/", StringComparison.Ordinal))
            .Select(path => (tree.SourceOf(path), Read<LandFile>(world, tree, path)))];
    }

    /// <summary>In the order in which they are opened.</summary>
    public static List<(string Id, List<(int X, int Y)> Cells)> Lands(ContentTree tree) =>
        [.. tree.Xml("cdn/assets/Manifests/extensions.xml").Descendants("extension").Select(land => ((string)land.Attribute("id")!, (
            from rect in land.Elements("rect")
            from x in Enumerable.Range((int)rect.Attribute("x")!, (int)rect.Attribute("width")!)
            from y in Enumerable.Range((int)rect.Attribute("y")!, (int)rect.Attribute("height")!)
            select (x, y)).ToList()))];

    /// <summary>The most of these cells that hang together by their sides.</summary>
    public static HashSet<(int X, int Y)> LargestPiece(IEnumerable<(int X, int Y)> cells)
    {
        HashSet<(int X, int Y)> left = [.. cells], largest = [];
        while (left.Count > largest.Count)
        {
            HashSet<(int X, int Y)> piece = [];
            var next = new Stack<(int X, int Y)>([left.First()]);
            while (next.TryPop(out var cell))
            {
                if (!left.Remove(cell))
                    continue;
                piece.Add(cell);
                foreach (var (x, y) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
                    next.Push((cell.X + x, cell.Y + y));
            }
            largest = piece.Count > largest.Count ? piece : largest;
        }
        return largest;
    }

    public void Add(ContentTree tree)
    {
        var (closed, hidden, fords) = Survey(tree);
        foreach (var (name, cells) in new[] { ("Blocked", closed), ("Hidden", hidden), ("Ford", fords) })
            if (cells.Count > 0)
                tree.AddText($"resources/{name}Cells.txt", string.Join(",\n", cells.Select(cell => $"{cell.X},{cell.Y}")) + "\n");
    }

    private static Dictionary<string, Model> Models(ContentTree tree, List<LandFile> files)
    {
        using var world = new World();
        return files.SelectMany(land => land.Growths.SelectMany(growth => growth.Models).Concat(land.Things.Select(thing => thing.Model))).Distinct()
            .Select(name => (Name: name, Path: $"resources/{name}.glb")).Where(model => tree.Has(model.Path))
            .ToDictionary(model => model.Name, model => Read<Model>(world, tree, model.Path));
    }

    private static T Read<T>(World world, ContentTree tree, string path) where T : Asset =>
        world.Assets.Read<T>(new AssetFile(path, tree.SourceOf(path), () => File.ReadAllBytes(tree.FullSourceOf(path))));

    // What "./dev edit" has saved.
    private static IEnumerable<(int X, int Y)> ByHand(ContentTree tree, string list)
    {
        var file = tree.Folders.Full(list);
        var numbers = (File.Exists(file) ? File.ReadAllText(file) : "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return numbers.Chunk(2).Select(pair => pair is [var x, var y] && int.TryParse(x, out var column) && int.TryParse(y, out var row)
            ? (column, row)
            : throw new FaultException(new("content/" + list, 0, 0, $"\"{string.Join(',', pair)}\" is no cell.")));
    }
}
