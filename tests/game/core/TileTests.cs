/*
 * Checks tile chunks, border modules, the byte forms of cell sets and the sprite sheet reader.
 * Shapes are drawn as text: Cells turns a picture such as "##|#." into a CellSet, and Places turns
 * cells back into text, so one string comparison checks both the cells and their order.
 */
using System.IO;

namespace Tuppets.Core.Tests;

public class TileTests
{
    /// <summary>
    /// The type adds up the open sides: in the full square the left edge is 1, the top edge 2 and
    /// the corner between them 3. In the second picture the middle tile lacks only a diagonal
    /// neighbour and gets 32. In these pictures a spot lies just outside a tile with a single open
    /// side, so the lone cell has none.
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

        // The region of the value passed as third argument, here 1, is left out of the result.
        var chunks = TileChunk.extractChunksFromMap(map, map, 1, null);
        Assert.Equal(["2: 0,0 1,0 0,1 0,2", "3: 3,0", "2: 3,2"], chunks.Select(chunk => $"{chunk.terrainID}: {Places(chunk.getRimCells())}"));
        Assert.Single(TileChunk.extractChunksFromMap(map, map, 1, new Rectangle2D(1, 1, 3, 2, 0, 1)));

        // Flooding comes last because it overwrites the cells it visits with -1; the 2 at 3,2 is
        // not connected and stays.
        var flooded = new List<Cell>();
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
        // Tiles removed from a returned chunk must not be missing from the next one, which has
        // nine again.
        border.GetChunk().removeAll(Tile.CENTRAL);
        Assert.Equal((8, "1,1", 9), (rim.Count, Places(border.InnerCells), border.GetChunk().tiles.Count));
        Assert.Same(rim, border.RimCells);
        // A flipped 3x3 square covers the same cells, so only the identity of the collection shows
        // that it was worked out anew.
        spatial.Flip();
        Assert.NotSame(rim, border.RimCells);
    }

    [Theory]
    [InlineData("##|#.", true, "02000000020101000100010101")]
    [InlineData("###|###", true, "01000000030201")]
    [InlineData(".#|##", true, "02010000010201000100010101")]
    [InlineData(".#", false, "01000000010000000000")]
    public void Cells_come_back_from_their_bytes(string picture, bool isCompact, string bytes)
    {
        var (cells, read) = (Cells(picture), new CellSet(9, 9, 1, 1, 0, 1));
        using var stream = new MemoryStream();
        (isCompact ? cells.SerializeCompact : (Action<BinaryWriter>)cells.Serialize)(new BinaryWriter(stream));
        Assert.Equal(bytes, Convert.ToHexString(stream.ToArray()));
        stream.Position = 0;
        (isCompact ? read.DeserializeCompact : (Action<BinaryReader>)read.Deserialize)(new BinaryReader(stream));
        Assert.True(cells.HasSameCells(read) && cells.Bounds.Equals(read.Bounds));
    }

    [Fact]
    public void What_a_form_cannot_hold_is_refused_before_a_byte_is_written()
    {
        using var writer = new BinaryWriter(new MemoryStream());
        var scattered = CellSet.FromCells(Enumerable.Range(0, 256).Select(i => Cell.GetCell(i % 16 * 2, i / 16 * 2, 0)));
        // Each set breaks one limit of the compact form: a coordinate of 128, a width of 256
        // although its cells run only from -128 to 127, and 256 cells of which no two touch.
        foreach (var cells in new[] { new CellSet(128, 0, 1, 1, 0, 1), new CellSet(-128, 0, 256, 1, 0, 1), scattered })
            Assert.Throws<OverflowException>(() => cells.SerializeCompact(writer));
        Assert.Throws<OverflowException>(() => new CellSet(-40000, 0, 1, 1, 0, 1).Serialize(writer));
        Assert.Equal(0, writer.BaseStream.Length);
    }

    [Fact]
    public void A_sheet_is_read_table_after_table()
    {
        int[] numbers = [128, 256, 2, 1, 10, 30, 20, 5, 0, 6, 7, 1, 2, 3, 4, 0, 0, 0, 0];
        byte[] bytes = [.. numbers.SelectMany(BitConverter.GetBytes), .. "bär\0\0"u8];
        var sheet = new SpriteSheet();
        sheet.Load(bytes);
        Assert.Equal([("bär", 226, 2, 3), ("", 249, 0, 0)], sheet.Entries.Select(entry => (entry.name, entry.sourceTop, entry.trimmedTop, entry.trimmedRight)));
        // Without its last byte the second, empty name has no terminator.
        Assert.Throws<EndOfStreamException>(() => sheet.Load(bytes[..^1]));
        // The third number, the count of entries, becomes int.MaxValue; the reader must run out of
        // data instead of failing on a huge allocation.
        Assert.Throws<EndOfStreamException>(() => sheet.Load([.. bytes[..8], 255, 255, 255, 127, .. bytes[12..]]));
        // Eleven bytes end inside the third number, which is reported with the reader's own
        // exception.
        Assert.Throws<SpriteSheet.TXAParseExeption>(() => sheet.Load(bytes[..11]));
    }

    private static CellSet Cells(string picture) =>
        CellSet.FromCells(picture.Split('|').SelectMany((row, y) => row.Index().Where(sign => sign.Item == '#').Select(sign => Cell.GetCell(sign.Index, y, 0))));

    private static string Places(IEnumerable<Cell> cells) => string.Join(' ', cells.Select(cell => $"{cell.X},{cell.Y}"));
}
