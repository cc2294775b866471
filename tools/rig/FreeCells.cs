/*
 * Keeps the set of cells on which something can still be placed, and shrinks it with each
 * placement. The constructor adds the unlocked territories, removes the blocked cells and then
 * clears the room of each recorded thing, in that order, because land added later would bring
 * removed cells back. NearFire and TakeFirst hand out a place and take it in the same call, so one
 * instance should serve all placements in a park. Sizes and blocked cells are read once for the
 * class.
 */
using System.IO;
using System.Xml.Linq;
using Tuppets.Desktop;
using Tuppets.Server;
using Tuppets.Server.Park;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

/// <summary>Finds room on the open land of a park's records, with a way around each thing.</summary>
internal sealed class FreeCells
{
    private static readonly (int X, int Y) _fire = (88, 106);

    /// <summary>
    /// Single demands exactly one matching manifest, and a repeated id throws; either stops the
    /// class from loading.
    /// </summary>
    private static readonly Dictionary<string, (int Width, int Depth)> _sizes = XDocument
        .Load(Directory.GetFiles(Path.Combine(new ServerSettings().ContentFolder, "assets/Manifests"), "gameobjects.*").Single())
        .Descendants("gameobject").ToDictionary(thing => (string)thing.Attribute("id")!, thing => (Reach(thing, "x", "width"), Reach(thing, "y", "height")));

    /// <summary>
    /// Lines without a comma are skipped.
    /// </summary>
    private static readonly (int X, int Y)[] _blocked =
        [.. new[] { "BlockedCells.txt", "HiddenCells.txt", "FordCells.txt" }.SelectMany(list => File.ReadLines(Path.Combine(Folders.Resources, list))).Select(line => line.Split(','))
            .Where(parts => parts.Length > 1).Select(parts => (int.Parse(parts[0]), int.Parse(parts[1])))];

    private readonly HashSet<(int X, int Y)> _free = [];

    public FreeCells(Player player)
    {
        var open = player.Park["unlocked_extensions"]!.Values<string>().ToArray();
        foreach (var land in player.Call.Tables["territories"].Where(land => open.Contains((string?)land["id"])))
            _free.UnionWith(Cells((int)land["x"]!, (int)land["y"]!, ((int)land["width"]!, (int)land["height"]!)));
        _free.ExceptWith(_blocked);
        foreach (var record in ParkRecord.Lists.Where(list => list != "employees").SelectMany(player.Documents.All))
            Take(PreparedPark.KindOf(record), (int)record["cell_x"]!, (int)record["cell_y"]!);
    }

    /// <summary>
    /// An id that the manifest doesn't have counts as one cell.
    /// </summary>
    public static (int Width, int Depth) SizeOf(string id) => _sizes.GetValueOrDefault(id, (1, 1));

    /// <summary>
    /// Sorts by squared distance, which gives the same order as the true one: (91, 110) counts 9 +
    /// 16 = 25.
    /// </summary>
    public (int X, int Y) NearFire(string id) =>
        TakeFirst(id, _free.OrderBy(cell => ((cell.X - _fire.X) * (cell.X - _fire.X)) + ((cell.Y - _fire.Y) * (cell.Y - _fire.Y))))
        ?? throw new PlayFailure($"The open land has no room for {id}.");

    /// <summary>The first of those places at which it fits, which is no longer free then.</summary>
    public (int X, int Y)? TakeFirst(string id, IEnumerable<(int X, int Y)> places)
    {
        foreach (var (x, y) in places)
        {
            // Only the thing's own cells have to be free, with x and y as its lowest corner; the
            // border is cleared by Take.
            if (!Cells(x, y, SizeOf(id)).All(_free.Contains))
                continue;
            Take(id, x, y);
            return (x, y);
        }
        return null;
    }

    public static IEnumerable<(int X, int Y)> Cells(int x, int y, (int Width, int Depth) size) =>
        from row in Enumerable.Range(y, size.Depth) from column in Enumerable.Range(x, size.Width) select (column, row);

    /// <summary>
    /// The furthest edge of the rectangles, counted from 0: one from 0 with width 2 and one from 2
    /// with width 3 give 5. Without rectangles it is 1.
    /// </summary>
    private static int Reach(XElement thing, string from, string size) =>
        thing.Descendants("rect").Select(rect => (int)rect.Attribute(from)! + (int)rect.Attribute(size)!).DefaultIfEmpty(1).Max();

    /// <summary>
    /// Clears a border of one cell too: a 2 by 2 thing at (10, 20) removes x 9 to 12 and y 19 to
    /// 22.
    /// </summary>
    private void Take(string id, int x, int y) => _free.ExceptWith(Cells(x - 1, y - 1, (SizeOf(id).Width + 2, SizeOf(id).Depth + 2)));
}
