/*
 * Cuts a map of terrain ids into connected regions, joined across the four sides of a cell.
 * extractChunksFromMap scans for a cell not yet taken and lets a new chunk grow from there. Each
 * cell taken is overwritten in the working map, which is what keeps regions apart and ends the
 * search. flood does a similar search for plain cells, but directly in the map it is given.
 */
namespace Tuppets.Core;

public partial class TileChunk
{
    /// <summary>
    /// Lies below every id that the scan accepts, so taken cells are skipped.
    /// </summary>
    private const int Taken = -1;

    private static readonly (int X, int Y)[] _growing = [(1, 0), (0, 1), (-1, 0), (0, -1)];
    /// <summary>
    /// Pushed on a stack, so the last step is tried first: (1, 0), then (0, 1), (0, -1) and (-1,
    /// 0).
    /// </summary>
    private static readonly (int X, int Y)[] _flooding = [(-1, 0), (0, -1), (0, 1), (1, 0)];

    /// <summary>All connected regions that aren't of the base terrain, in the order of reading.</summary>
    public static List<TileChunk> extractChunksFromMap(Array2D<int> referenceMap, Array2D<int> transitionMap, int baseTerrainMapID, Rectangle2D? clipRect)
    {
        // Extraction overwrites cells, so it works on a clone or a clipped map instead of the
        // reference map.
        var remaining = clipRect == null ? referenceMap.clone() : referenceMap.clipped(clipRect.X, clipRect.Y, clipRect.Width, clipRect.Height);
        var chunks = new List<TileChunk>();
        for (var y = remaining.top; y <= remaining.bottom; y++)
        {
            for (var x = remaining.left; x <= remaining.right; x++)
            {
                var id = remaining.get(x, y, baseTerrainMapID);
                if (id < 0 || id == baseTerrainMapID)
                    continue;
                chunks.Add(new TileChunk(id));
                // Takes the whole region out of the remaining map, so the scan won't start a
                // second chunk in it.
                chunks[^1].extractChunk(x, y, remaining, transitionMap, id);
            }
        }
        return chunks;
    }

    /// <summary>Appends the region around a cell, depth first, and leaves -1 in its places.</summary>
    public static void flood(Array2D<int> map, int x, int y, int id, List<Cell> result)
    {
        var open = new Stack<(int X, int Y)>([(x, y)]);
        while (open.TryPop(out var place))
        {
            // Checked on leaving the stack, as several neighbours may have pushed the same place;
            // only the first visit still finds the id.
            if (map.get(place.X, place.Y, 0) != id)
                continue;
            result.Add(Cell.GetCell(place.X, place.Y, 0));
            map.set(place.X, place.Y, Taken);
            foreach (var step in _flooding)
                open.Push((place.X + step.X, place.Y + step.Y));
        }
    }

    /// <summary>Takes the region around a cell, breadth first.</summary>
    public void extractChunk(int x, int y, Array2D<int> remainingCells, Array2D<int> transitionMap, int chunkMapId)
    {
        extractThis(x, y, remainingCells, transitionMap);
        // The tile list is both result and queue, so its count must be read anew each round. With
        // one region at (0, 0) and (1, 0), the first round adds the second tile, and the second
        // round finds nothing more and ends.
        for (var i = 0; i < tiles.Count; i++)
        {
            foreach (var step in _growing)
            {
                var (nextX, nextY) = (tiles[i].x + step.X, tiles[i].y + step.Y);
                if (remainingCells.get(nextX, nextY, 0) == chunkMapId)
                    extractThis(nextX, nextY, remainingCells, transitionMap);
            }
        }
    }

    public void extractThis(int x, int y, Array2D<int> remainingCells, Array2D<int> transitionMap)
    {
        // Marked as soon as it is taken, so that another neighbour can't add the cell again.
        remainingCells.set(x, y, Taken);
        // Both maps are read at the same coordinates, so a clipped map must keep those of the
        // whole.
        tiles.Add(new Tile(x, y, transitionMap.get(x, y, 0)));
    }
}
