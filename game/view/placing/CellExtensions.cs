using System.Numerics;
using Tuppets.Core;

namespace Tuppets.View;

public static class CellExtensions
{
    /// <summary>Its corner in the world.</summary>
    public static Vector3 ToVector3(this Cell cell) => new(cell.X, 0, -cell.Y);

    /// <summary>The middle of the cells in the world; the origin when there are none.</summary>
    public static Vector3 Middle(this IEnumerable<Cell> cells)
    {
        var (sum, count) = (Vector3.Zero, 0);
        foreach (var cell in cells)
        {
            (sum, count) = (sum + cell.ToVector3() + new Vector3(0.5f, 0, -0.5f), count + 1);
        }
        return count == 0 ? sum : sum / count;
    }

    /// <summary>Reaches one cell further towards small coordinates than towards large ones.</summary>
    public static IEnumerable<Cell> GetSurroundingCells(this Cell center, int radX, int radY)
    {
        for (var x = -radX; x < radX; x++)
        {
            for (var y = -radY; y < radY; y++)
            {
                yield return Cell.GetCell(center.X + x, center.Y + y, 0);
            }
        }
    }

    public static Cell? GetNearestSurroundingCell(this Cell center, int radX, int radY, Cell from) =>
        center.GetSurroundingCells(radX, radY).MinBy(cell => cell.Distance(from));
}
