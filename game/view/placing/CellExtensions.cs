/*
 * Turns grid cells into world positions and picks cells around a given one; the world's Z runs
 * against the grid's Y, so cell (3, 2) fills X 3 to 4 and Z -2 to -3.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

public static class CellExtensions
{
    /// <summary>Its corner in the world.</summary>
    public static Vector3 ToVector3(this Cell cell) => new(cell.X, 0, -cell.Y);

    /// <summary>Outlines it in the editor, just above the ground.</summary>
    public static void DrawGizmo(this Cell cell, Color color, bool xed)
    {
        var at = cell.ToVector3() + new Vector3(0, 0.1f, 0);
        Vector3[] corners = [at, at + Vector3.UnitX, at + Vector3.UnitX - Vector3.UnitZ, at - Vector3.UnitZ];
        var gizmos = World.Current.System<Gizmos>();
        for (var i = 0; i < corners.Length; i++)
        {
            gizmos.DrawLine(corners[i], corners[(i + 1) % corners.Length], color);
            // The diagonals run from corner 0 to 2 and from 1 to 3.
            if (xed && i < 2)
                gizmos.DrawLine(corners[i], corners[i + 2], color);
        }
    }

    /// <summary>Reaches one cell further towards small coordinates than towards large ones.</summary>
    public static IEnumerable<Cell> GetSurroundingCells(this Cell center, int radX, int radY)
    {
        // A radius of 1 gives the offsets -1 and 0, so four cells with the centre among them; 0
        // gives none.
        for (var x = -radX; x < radX; x++)
        {
            for (var y = -radY; y < radY; y++)
                yield return Cell.GetCell(center.X + x, center.Y + y, 0);
        }
    }

    /// <summary>
    /// Null if a radius is 0; of equally near cells the first one met wins.
    /// </summary>
    public static Cell? GetNearestSurroundingCell(this Cell center, int radX, int radY, Cell from) =>
        center.GetSurroundingCells(radX, radY).MinBy(cell => cell.Distance(from));
}
