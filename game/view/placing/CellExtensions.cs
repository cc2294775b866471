using System.Numerics;
using Tuppets.Core;

namespace Tuppets.View;

public static class CellExtensions
{
    /// <summary>Its corner in the world.</summary>
    public static Vector3 ToVector3(this Cell cell) => new(cell.X, 0, -cell.Y);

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
