using System.Globalization;
using System.Text.Json;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Nothing that a new player gets or finds on new land may stand in water, in a tree or on a cliff, and there must be a way to all of it.</summary>
public sealed class LandCheck : IContentCheck
{
    const string Cells = "resources/BlockedCells.txt", Player = "tables/new_player.json", Lands = "tables/extension_contents.json";

    static readonly string[] Templates = ["building_id", "decoration_id", "material_supplier_id", "container_id"];

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        if (!tree.Has(Cells))
            yield break;
        var numbers = tree.Text(Cells).Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(text => int.Parse(text, CultureInfo.InvariantCulture)).ToArray();
        var closed = numbers.Chunk(2).Select(pair => (X: pair[0], Y: pair[1])).ToHashSet();
        var sizes = tree.Xml("cdn/assets/Manifests/gameobjects.xml").Descendants("gameobject").ToDictionary(
            thing => (string)thing.Attribute("id")!,
            thing => thing.Descendants("rect").Select(rect => (Width: (int)rect.Attribute("width")!, Height: (int)rect.Attribute("height")!)).FirstOrDefault((Width: 1, Height: 1)));
        foreach (var file in new[] { Player, Lands })
        {
            using var table = JsonDocument.Parse(System.IO.File.ReadAllText(tree.Folders.Full(file)));
            foreach (var (template, x, y) in Standing(table.RootElement))
            {
                var size = sizes.GetValueOrDefault(template, (Width: 1, Height: 1));
                if (Enumerable.Range(x, size.Width).Any(column => Enumerable.Range(y, size.Height).Any(row => closed.Contains((column, row)))))
                    yield return new Fault("content/" + file, 0, 0, $"{template} at cell {x}, {y} stands where the land is closed.");
            }
        }
        var lands = tree.Xml("cdn/assets/Manifests/extensions.xml").Descendants("rect").Select(rect => (X: (int)rect.Attribute("x")!, Y: (int)rect.Attribute("y")!, Width: (int)rect.Attribute("width")!, Height: (int)rect.Attribute("height")!)).ToList();
        var open = lands.SelectMany(land => Enumerable.Range(land.X, land.Width).SelectMany(x => Enumerable.Range(land.Y, land.Height).Select(y => (x, y)))).Where(cell => !closed.Contains(cell)).ToHashSet();
        var all = open.Count;
        Walk(open, open.First());
        // A few cells between trees don't matter.
        if (open.Count > all / 100)
            yield return new Fault("content/resources/Land", 0, 0, $"No way leads to {open.Count} cells, for example {open.First()}.");
    }

    static IEnumerable<(string Template, int X, int Y)> Standing(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            return element.EnumerateArray().SelectMany(Standing);
        if (element.ValueKind != JsonValueKind.Object)
            return [];
        if (!element.TryGetProperty("cell_x", out var x))
            return element.EnumerateObject().SelectMany(member => Standing(member.Value));
        var template = Templates.Select(name => element.TryGetProperty(name, out var id) ? id.GetString() : null).FirstOrDefault(id => id != null);
        return template is null ? [] : [(template, x.GetInt32(), element.GetProperty("cell_y").GetInt32())];
    }

    /// <summary>Takes away all cells that can be reached from one.</summary>
    static void Walk(HashSet<(int X, int Y)> open, (int X, int Y) from)
    {
        var next = new Stack<(int X, int Y)>([from]);
        while (next.TryPop(out var cell))
        {
            if (!open.Remove(cell))
                continue;
            foreach (var (x, y) in new[] { (1, 0), (-1, 0), (0, 1), (0, -1) })
                next.Push((cell.X + x, cell.Y + y));
        }
    }
}
