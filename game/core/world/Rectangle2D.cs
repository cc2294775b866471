/*
 * Keeps a box as its lowest corner and its size, and derives the far edges, which lie just
 * outside. Reset, Merge, AddCell, Translate and RotateAround90 change the box in place, while
 * Translated returns a new one. The tests for overlap and contact share the half-open ranges but
 * differ in whether equal edges count.
 */
namespace Tuppets.Core;

/// <summary>A box of cells. The tests for cells look at its layer Z alone.</summary>
public sealed class Rectangle2D
{
    public Rectangle2D(int vx, int vy, int w, int h, int vz, int d) => Reset(vx, vy, w, h, vz, d);

    public int X { get; set; }

    public int Y { get; set; }

    public int Z { get; set; }

    public int Width { get; set; }

    public int Height { get; set; }

    public int Depth { get; set; }

    /// <summary>The first column past the box, as Y2 and Z2 for rows and layers.</summary>
    public int X2 => X + Width;

    public int Y2 => Y + Height;

    public int Z2 => Z + Depth;

    /// <summary>
    /// Counts the cells of all layers: 2 by 3 with depth 2 gives 12.
    /// </summary>
    public int Area => Width * Height * Depth;

    /// <summary>
    /// Mind the order of arguments: the layer comes after width and height, whereas the private
    /// Merge takes it third.
    /// </summary>
    public Rectangle2D Reset(int vx, int vy, int w, int h, int vz, int d)
    {
        (X, Y, Width, Height, Z, Depth) = (vx, vy, w, h, vz, d);
        return this;
    }

    public bool Contains(Cell cell) => Contains(cell.X, cell.Y, cell.Z);

    /// <summary>
    /// With X = 2 and Width = 3 the columns 2, 3 and 4 are inside, 5 is not.
    /// </summary>
    public bool Contains(int x, int y, int z) => x >= X && x < X2 && y >= Y && y < Y2 && z == Z;

    public bool Contains(Rectangle2D o) =>
        o.X >= X && o.X2 <= X2 && o.Y >= Y && o.Y2 <= Y2 && o.Z >= Z && o.Z2 <= Z2;

    /// <summary>
    /// Strict comparison: columns 0 to 1 and columns 2 to 3 share the edge 2 and do not intersect.
    /// </summary>
    public bool Intersects(Rectangle2D o) => X < o.X2 && o.X < X2 && Y < o.Y2 && o.Y < Y2 && o.Z == Z;

    /// <summary>Also true for boxes that touch along a side or at a corner.</summary>
    public bool HasContactOrIntersects(Rectangle2D o) => Reaches(o.X, o.Y, o.X2, o.Y2, o.Z);

    /// <summary>
    /// The cell counts as a box of size 1, so diagonal neighbours match too: X = 2 with Width = 3
    /// reaches columns 1 to 5.
    /// </summary>
    public bool HasContactOrContains(Cell cell) => Reaches(cell.X, cell.Y, cell.X + 1, cell.Y + 1, cell.Z);

    public void Merge(Rectangle2D o) => Merge(o.X, o.Y, o.Z, o.X2, o.Y2, o.Z2);

    /// <summary>
    /// The corner of a box without size counts as well: at (0, 0), adding cell (3, 3) gives width
    /// and height 4.
    /// </summary>
    public Rectangle2D AddCell(Cell cell)
    {
        Merge(cell.X, cell.Y, cell.Z, cell.X + 1, cell.Y + 1, cell.Z + 1);
        return this;
    }

    public void Translate(int tx, int ty, int tz) => (X, Y, Z) = (X + tx, Y + ty, Z + tz);

    public Rectangle2D Translated(int tx, int ty, int tz) => new(X + tx, Y + ty, Width, Height, Z + tz, Depth);

    public void RotateAround90(Point2D pivot, double degrees)
    {
        if (degrees % 90 != 0)
            throw new ArgumentException(FormattableString.Invariant($"degrees must be a numerous of 90° but it is {degrees}"));
        var rad = degrees * 0.017453292519943295;
        // Rounded because the sine and cosine of such angles are not exact in floating point, and
        // a bare cast would cut 0.999 to 0.
        var sin = (int)Math.Round(Math.Sin(rad));
        var cos = (int)Math.Round(Math.Cos(rad));
        var (firstX, firstY) = Turn(X, Y);
        // Turns the last cell inside, not the far edge, since cells map to cells. A box at (0, 0),
        // 2 wide and 3 high, turned by 90 about (0, 0): (1, 2) goes to (-2, 1), so the box starts
        // at (-2, 0), 3 wide and 2 high.
        var (lastX, lastY) = Turn(X2 - 1, Y2 - 1);
        X = Math.Min(firstX, lastX);
        Y = Math.Min(firstY, lastY);
        // The sine is 0 for half and full turns, which keep width and height.
        if (sin != 0)
            (Width, Height) = (Height, Width);

        (int X, int Y) Turn(int x, int y) =>
            (pivot.X + cos * (x - pivot.X) - sin * (y - pivot.Y), pivot.Y + sin * (x - pivot.X) + cos * (y - pivot.Y));
    }

    public bool Equals(Rectangle2D? other) =>
        other != null && X == other.X && Y == other.Y && Z == other.Z
        && Width == other.Width && Height == other.Height && Depth == other.Depth;

    public override string ToString() => $"X: {X}, Y: {Y}, Z: {Z}, Width: {Width}, Height: {Height}, Depth: {Depth}";

    private bool Reaches(int x, int y, int x2, int y2, int z) => x2 >= X && X2 >= x && y2 >= Y && Y2 >= y && z == Z;

    private void Merge(int x, int y, int z, int x2, int y2, int z2)
    {
        (x, y, z) = (Math.Min(X, x), Math.Min(Y, y), Math.Min(Z, z));
        // Sizes run from the new corner to the larger far edge. X2, Y2 and Z2 are read before
        // Reset overwrites what they derive from.
        Reset(x, y, Math.Max(X2, x2) - x, Math.Max(Y2, y2) - y, z, Math.Max(Z2, z2) - z);
    }
}
