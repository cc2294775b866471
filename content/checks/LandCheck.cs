/*
 * Checks the land in three steps: that the files of the lands name existing models and clouds,
 * that things placed by two tables stand on usable cells, and that each land has room and a way to
 * it. The last two rest on the list of closed cells and are skipped without it. Lands are taken in
 * the order LandCells gives them, and each is judged together with all before it. Read parses the
 * lists of cells, and Standing finds placed things at any depth of a table.
 */
using System.Globalization;
using System.Text.Json;
using Tuppets.Content.Builder;
using Tuppets.Content.Looks;

namespace Tuppets.Content.Checks;

/// <summary>Nothing that a new player gets or finds on new land may stand in water, in a tree, on a cliff or out of sight or on a bridge, and each land must have room, and a way to it, as soon as it is opened.</summary>
public sealed class LandCheck : IContentCheck
{
    private const string Cells = "resources/BlockedCells.txt", Hidden = "resources/HiddenCells.txt", Fords = "resources/FordCells.txt", Player = "tables/new_player.json", Lands = "tables/extension_contents.json";

    /// <summary>
    /// The share of its cells that a land needs free: 40 of 100.
    /// </summary>
    private const float LeastOpen = 0.4f;

    // A few cells behind a tree, which the next land opens up, don't matter.
    private const int MostAstray = 12;

    /// <summary>
    /// The order counts: the first of these that an entry has is its template.
    /// </summary>
    private static readonly string[] Templates = ["building_id", "decoration_id", "material_supplier_id", "container_id", "animal_id"];

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        foreach (var (source, land) in LandCells.Files(tree))
        {
            var named = land.Growths.SelectMany(growth => growth.Models).Concat(land.Things.Select(thing => thing.Model)).Select(model => model + ".glb").Concat(land.Clouds.Select(cloud => cloud + ".png"));
            foreach (var missing in named.Where(path => !tree.Has("resources/" + path)))
                yield return new Fault(source, 0, 0, $"There is no {missing}.");
        }
        if (!tree.Has(Cells))
            yield break;
        var closed = Read(tree.Text(Cells));
        // Cells that can be walked but not built on. They count against room and against things
        // that stand there, but not against the way. Either list may be missing.
        HashSet<(int X, int Y)> kept = [.. new[] { Hidden, Fords }.Where(tree.Has).SelectMany(list => Read(tree.Text(list)))];
        // Only the first rect gives the size, and an object without one takes a single cell. Ids
        // have to be unique, as ToDictionary throws on a repeated one.
        var sizes = tree.Xml("cdn/assets/Manifests/gameobjects.xml").Descendants("gameobject").ToDictionary(
            thing => (string)thing.Attribute("id")!,
            thing => thing.Descendants("rect").Select(rect => (Width: (int)rect.Attribute("width")!, Height: (int)rect.Attribute("height")!)).FirstOrDefault((Width: 1, Height: 1)));
        foreach (var file in new[] { Player, Lands })
        {
            using var table = JsonDocument.Parse(System.IO.File.ReadAllText(tree.Folders.Full(file)));
            foreach (var (template, x, y) in Standing(table.RootElement))
            {
                var size = sizes.GetValueOrDefault(template, (Width: 1, Height: 1));
                // A thing of width 2 and height 3 at 5, 7 covers columns 5 and 6 and rows 7 to 9;
                // one bad cell is enough for a fault.
                if (Enumerable.Range(x, size.Width).Any(column => Enumerable.Range(y, size.Height).Any(row => closed.Contains((column, row)) || kept.Contains((column, row)))))
                    yield return new Fault("content/" + file, 0, 0, $"{template} at cell {x}, {y} stands where the land is closed or hidden, or on a ford.");
            }
        }
        var open = new HashSet<(int X, int Y)>();
        foreach (var (land, cells) in LandCells.Lands(tree))
        {
            var own = cells.FindAll(cell => !closed.Contains(cell));
            var room = own.Count(cell => !kept.Contains(cell));
            if (room < cells.Count * LeastOpen)
                yield return new Fault($"content/resources/Land/{land}.land", 0, 0, $"Only {room} of its {cells.Count} cells can be reached, seen and built on.");
            // Joined before the largest piece is sought, so that a way may lead through lands
            // opened earlier.
            open.UnionWith(own);
            var astray = own.Except(LandCells.LargestPiece(open)).ToList();
            if (astray.Count > MostAstray)
                yield return new Fault($"content/resources/Land/{land}.land", 0, 0, $"When it is opened, no way leads to {astray.Count} of its cells, for example {astray[0]}.");
        }
    }

    /// <summary>
    /// "3,4, 5,6" gives the cells (3, 4) and (5, 6). The numbers have to come in pairs: a single
    /// one left at the end would throw.
    /// </summary>
    private static HashSet<(int X, int Y)> Read(string cells) =>
        [.. cells.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(text => int.Parse(text, CultureInfo.InvariantCulture)).Chunk(2).Select(pair => (pair[0], pair[1]))];

    private static IEnumerable<(string Template, int X, int Y)> Standing(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            return element.EnumerateArray().SelectMany(Standing);
        if (element.ValueKind != JsonValueKind.Object)
            return [];
        // Only an object with cell_x is a placed thing; others are searched further down. Nothing
        // inside a placed thing is searched.
        if (!element.TryGetProperty("cell_x", out var x))
            return element.EnumerateObject().SelectMany(member => Standing(member.Value));
        // An entry with none of the ids is left out instead of being reported.
        var template = Templates.Select(name => element.TryGetProperty(name, out var id) ? id.GetString() : null).FirstOrDefault(id => id != null);
        return template is null ? [] : [(template, x.GetInt32(), element.GetProperty("cell_y").GetInt32())];
    }
}
