namespace Tuppets.Core;

/// <summary>A connected area of one terrain, each cell with its transition to the base terrain around it.</summary>
public partial class TileChunk(int terrainMapID)
{
    private static readonly (int Bit, int X, int Y)[] _edges = [(Tile.EDGE_NE, 0, -1), (Tile.EDGE_SE, 1, 0), (Tile.EDGE_SW, 0, 1), (Tile.EDGE_NW, -1, 0)];
    private static readonly (int Bit, int X, int Y)[] _tips = [(Tile.TIP_N, -1, -1), (Tile.TIP_E, 1, -1), (Tile.TIP_S, 1, 1), (Tile.TIP_W, -1, 1)];

    public int terrainID = terrainMapID;
    public List<Tile> tiles = [];
    public Rectangle2D bounds = new(0, 0, 0, 0, 0, 0);

    public static TileChunk buildFromSet(CellSet cells)
    {
        var chunk = new TileChunk(1);
        chunk.addTiles(cells, cells.ToArray(1), 0);
        return chunk;
    }

    public static int calcTransition(int x, int y, Array2D<int> reference, int baseMapId)
    {
        return Outside(_edges) is var edges and not 0 ? edges : Outside(_tips);

        int Outside((int Bit, int X, int Y)[] neighbours) => neighbours.Where(step => reference.get(x + step.X, y + step.Y, baseMapId) == baseMapId).Sum(step => step.Bit);
    }

    public void addTiles(IEnumerable<Cell> cells, Array2D<int> referenceMap, int baseMapId) =>
        tiles.AddRange(cells.Select(cell => new Tile(cell.X, cell.Y, calcTransition(cell.X, cell.Y, referenceMap, baseMapId))));

    public CellSet getRimCells() => CellsOf(tile => tile.type != Tile.CENTRAL);

    public CellSet getInnerCells() => getCellsByType(Tile.CENTRAL);

    public CellSet getCellsByType(int tileType) => CellsOf(tile => tile.type == tileType);

    /// <summary>The cells just outside, across the edges.</summary>
    public CellSet getSpotCells(bool includeCorners) => CellSet.FromCells(
        from tile in tiles
        where includeCorners || tile.isEdge()
        from edge in _edges
        where (tile.type & edge.Bit) != 0
        select Cell.GetCell(tile.x + edge.X, tile.y + edge.Y, 0));

    public Tile? getTile(int cellX, int cellY) => tiles.Find(tile => tile.x == cellX && tile.y == cellY);

    public void translate(int x, int y) => tiles.ForEach(tile => (tile.x, tile.y) = (tile.x + x, tile.y + y));

    public void removeAll(int type) => tiles.RemoveAll(tile => tile.type == type);

    public void removeTile(int cellX, int cellY) => tiles.RemoveAll(tile => tile.x == cellX && tile.y == cellY);

    /// <summary>A list of its own, with the same tiles in it.</summary>
    public TileChunk clone() => new(terrainID) { tiles = [.. tiles] };

    public void clearBounds() => bounds.Reset(0, 0, 0, 0, 0, 0);

    /// <summary>Makes the bounds the box that holds all tiles.</summary>
    public void updateBounds()
    {
        var box = CellsOf(_ => true).Bounds;
        bounds.Reset(box.X, box.Y, box.Width, box.Height, 0, 0);
    }

    private CellSet CellsOf(Func<Tile, bool> test) => CellSet.FromCells(tiles.Where(test).Select(tile => Cell.GetCell(tile.x, tile.y, 0)));
}
