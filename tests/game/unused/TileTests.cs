/*
 * Checks tile chunks cut from cell sets and number maps, the border a module derives from an
 * entity's cells, and the binary sprite sheet reader. Cells turns pictures such as "##.|###" into
 * cells and Places writes cells back as text, so results are compared together with their order.
 */
using System.IO;

namespace Tuppets.Core.Tests;

public class TileTests
{
    /// <summary>
    /// A type adds 1, 2, 4 and 8 for a missing left, upper, right and lower neighbour: the top left
    /// corner has 1 + 2 = 3, a lone cell 15. In the second picture the middle has these four
    /// neighbours but lacks the upper right one, which gives 32.
    /// </summary>
    [Theory]
    [InlineData("###|###|###", "3 2 6 1 0 4 9 8 12", "1,-1 -1,1 3,1 1,3")]
    [InlineData("##.|###|###", "3 6 1 32 6 9 8 12", "-1,1 1,3")]
    [InlineData("#", "15", "")]
    public void A_tile_knows_which_neighbours_lie_outside(string picture, string types, string spots)
    {
        var chunk = TileChunk.buildFromSet(Cells(picture));
        Assert.Equal(types, string.Join(' ', chunk.tiles.Select(tile => tile.type)));
        Assert.Equal(spots, Places(chunk.getSpotCells(false)));
    }

    [Fact]
    public void Regions_are_found_in_the_order_of_reading_and_the_map_stays()
    {
        string[] rows = ["2213", "2111", "2112"];
        var map = new Array2D<int>(4, 3, 0, 0);
        foreach (var cell in Cells("####|####|####"))
            map.set(cell.X, cell.Y, rows[cell.Y][cell.X] - '0');

        // The 1 leaves that terrain out, and the chunks come in the order in which their first
        // cells are read.
        var chunks = TileChunk.extractChunksFromMap(map, map, 1, null);
        Assert.Equal(["2: 0,0 1,0 0,1 0,2", "3: 3,0", "2: 3,2"], chunks.Select(chunk => $"{chunk.terrainID}: {Places(chunk.getRimCells())}"));
        Assert.Single(TileChunk.extractChunksFromMap(map, map, 1, new Rectangle2D(1, 1, 3, 2, 0, 1)));

        var flooded = new List<Cell>();
        // Unlike the extraction, flooding marks the cells it visits with -1 in the map; the
        // separate 2 at 3,2 is not reached.
        TileChunk.flood(map, 0, 0, 2, flooded);
        Assert.Equal(("0,0 1,0 0,1 0,2", -1, 2), (Places(flooded), map.get(0, 2, 0), map.get(3, 2, 0)));
    }

    [Fact]
    public void A_border_is_worked_out_anew_only_after_a_change()
    {
        var (entity, border) = (new GameEntity(), new BorderModule());
        var spatial = new SpatialModule(entity);
        entity.Spatial = spatial;
        spatial.Init(5, 5, Cells("###|###|###"), 0);
        entity.AddModule(border);
        var rim = border.RimCells;
        // Removing tiles here must not touch the module: GetChunk is asked again below and still
        // has 9 tiles.
        border.GetChunk().removeAll(Tile.CENTRAL);
        Assert.Equal((8, "1,1", 9), (rim.Count, Places(border.InnerCells), border.GetChunk().tiles.Count));
        Assert.Same(rim, border.RimCells);
        spatial.Flip();
        Assert.NotSame(rim, border.RimCells);
    }

    [Fact]
    public void A_sheet_is_read_table_after_table()
    {
        int[] numbers = [128, 256, 2, 1, 10, 30, 20, 5, 0, 6, 7, 1, 2, 3, 4, 0, 0, 0, 0];
        byte[] bytes = [.. numbers.SelectMany(BitConverter.GetBytes), .. "bär\0\0"u8];
        var sheet = new SpriteSheet();
        sheet.Load(bytes);
        // The top is counted from the other end of 256: 256 - 10 - 20 = 226 and 256 - 0 - 7 = 249.
        Assert.Equal([("bär", 226, 2, 3), ("", 249, 0, 0)], sheet.Entries.Select(entry => (entry.name, entry.sourceTop, entry.trimmedTop, entry.trimmedRight)));
        Assert.Throws<EndOfStreamException>(() => sheet.Load(bytes[..^1]));
        // These four bytes make the entry count 2147483647, so the reader runs out of data.
        Assert.Throws<EndOfStreamException>(() => sheet.Load([.. bytes[..8], 255, 255, 255, 127, .. bytes[12..]]));
        Assert.Throws<SpriteSheet.TXAParseExeption>(() => sheet.Load(bytes[..11]));
    }

    private static CellSet Cells(string picture) =>
        CellSet.FromCells(picture.Split('|').SelectMany((row, y) => row.Index().Where(sign => sign.Item == '#').Select(sign => Cell.GetCell(sign.Index, y, 0))));

    private static string Places(IEnumerable<Cell> cells) => string.Join(' ', cells.Select(cell => $"{cell.X},{cell.Y}"));
}
