/*
 * Checks the map cell by cell, from the rectangles in the manifests and the positions in the
 * tables. Cells turns every rectangle into single cells, so overlap, free ground and nearness
 * become questions about sets. Footprints and Lands are read once and shared by the tests. The
 * last test also needs the built list of blocked cells among the artifacts.
 */
using System.IO;
using System.Xml.Linq;
using Newtonsoft.Json.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

/// <summary>The lands lie side by side, and what stands on them has room.</summary>
public class LandTests
{
    /// <summary>
    /// Only game objects with an occupation get an entry, so placing one without it in a table
    /// fails with a missing key.
    /// </summary>
    static readonly Dictionary<string, XElement> Footprints = Manifest("gameobjects.xml").Descendants("gameobject").Where(one => one.Element("occupation") != null)
        .ToDictionary(one => (string)one.Attribute("id")!, one => one.Element("occupation")!.Element("rect")!);

    static readonly Dictionary<string, (int X, int Y)[]> Lands = Manifest("extensions.xml").Descendants("extension")
        .ToDictionary(land => (string)land.Attribute("id")!, land => Cells(land.Element("rect")!, 0, 0).ToArray());

    [Fact]
    public void Lands_neither_overlap_nor_leave_the_map()
    {
        var cells = Lands.Values.SelectMany(land => land).ToList();
        // A cell that belongs to two lands is counted twice in the list but once among the
        // distinct ones.
        Assert.Equal(cells.Count, cells.Distinct().Count());
        Assert.All(cells, cell => Assert.True(cell.X is >= 0 and < 511 && cell.Y is >= 0 and < 511));
        Assert.Equal(Tables.Ids("extensions").Order(), Lands.Keys.Order());
    }

    [Fact]
    public void Everything_stands_on_free_ground_of_its_own_land()
    {
        var taken = new Dictionary<(int X, int Y), string>();
        var faults = new List<string>();
        void Place(string land, JToken one, string kind)
        {
            var id = one.Text(kind);
            // The position in the table is added to the footprint's own offset. A cell outside the
            // land is reported and not marked as taken; on a taken cell the first object stays and
            // is named in the fault.
            foreach (var cell in Cells(Footprints[id], (int)one["cell_x"]!, (int)one["cell_y"]!))
                if (!Lands[land].Contains(cell))
                    faults.Add($"{id} stands outside {land}");
                else if (!taken.TryAdd(cell, id))
                    faults.Add($"{id} stands on {taken[cell]} in {land}");
        }

        var park = Tables.Table("new_player")["park"]!;
        var contents = Tables.Table("extension_contents").ToDictionary(land => land.Text("extension_id"));
        // The starting park counts as the contents of Level01. All lands share one set of taken
        // cells, and a list that a land doesn't have is skipped.
        foreach (var (land, content) in contents.Append(new("Level01", park)))
            foreach (var (list, kind) in new[] { ("buildings", "building_id"), ("material_suppliers", "material_supplier_id"), ("containers", "container_id") })
                foreach (var one in content[list] as JArray ?? [])
                    Place(land, one, kind);
        // An object is reported once for each bad cell, so equal messages are merged.
        Assert.Empty(faults.Distinct());
    }

    [Fact]
    public void The_first_ten_minutes_can_happen_within_sight_of_the_fire()
    {
        var park = Tables.Table("new_player")["park"]!;
        // The singular word gives both names: "building" leads to the list "buildings" and the key
        // "building_id".
        var things = (
            from kind in new[] { "building", "material_supplier", "container" }
            from one in park[kind + "s"]!
            select (Id: one.Text(kind + "_id"), Cells: Cells(Footprints[one.Text(kind + "_id")], (int)one["cell_x"]!, (int)one["cell_y"]!).ToArray())).ToList();
        var fire = things.Single(thing => thing.Id == "building_campfire").Cells[0];
        // The view reaches 16 cells to each side of a point two cells beyond the fire's first
        // cell, and 12 up and down. With the fire at X 100, that is 86 to 118.
        bool IsNear((int X, int Y) cell) => Math.Abs(cell.X - fire.X - 2) <= 16 && Math.Abs(cell.Y - fire.Y) <= 12;
        foreach (var needed in new[] { "berrybush", "firtree", "rockpile", "tallgrass" })
            Assert.True(things.Count(thing => thing.Id == needed && thing.Cells.All(IsNear)) >= 2, needed);

        // Hut, bench and two more, each with a way around it.
        var closed = File.ReadLines(Path.Combine(ContentFolders.Find().Artifacts, "resources/BlockedCells.txt"))
            .Select(line => line.Split(',')).Select(pair => (int.Parse(pair[0]), int.Parse(pair[1])));
        // What remains is ground of the first land that is in view, not blocked and not built on.
        var free = Lands["Level01"].Where(IsNear).Except(closed).Except(things.SelectMany(thing => thing.Cells)).ToHashSet();
        var lots = 0;
        // Lots of 5 by 5 cells are taken greedily, each starting at the cell in hand. Their cells
        // leave the free set at once, so no two lots overlap. Another arrangement might fit more,
        // so the count is a lower bound, which is enough to prove that four fit.
        foreach (var (x, y) in Lands["Level01"])
        {
            var lot = (from dx in Enumerable.Range(0, 5) from dy in Enumerable.Range(0, 5) select (x + dx, y + dy)).ToList();
            if (!free.IsSupersetOf(lot))
                continue;
            free.ExceptWith(lot);
            lots++;
        }
        Assert.InRange(lots, 4, int.MaxValue);
    }

    static XDocument Manifest(string name) => XDocument.Load(Path.Combine(ContentFolders.Find().Sources, "manifest", name));

    /// <summary>
    /// A rectangle with x -1 and width 3, placed at 10, covers 9 to 11.
    /// </summary>
    static IEnumerable<(int X, int Y)> Cells(XElement rect, int x, int y) =>
        from dx in Enumerable.Range(0, (int)rect.Attribute("width")!)
        from dy in Enumerable.Range(0, (int)rect.Attribute("height")!)
        select (x + (int)rect.Attribute("x")! + dx, y + (int)rect.Attribute("y")! + dy);
}
