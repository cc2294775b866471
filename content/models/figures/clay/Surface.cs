/*
 * Turns the distance field of a lump into a triangle mesh and paints it. Of samples the field on a
 * grid, puts one point into each cell that the surface crosses, and joins the points of four cells
 * around each crossed grid edge with two triangles. Settle then pulls the points onto the true
 * surface, and DropHidden removes triangles buried in covers. Painted works on a copy, moving
 * points to the paint rims before it colours the triangles. Distances are negative inside
 * throughout.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>A triangle mesh with one paint number per triangle.</summary>
public sealed class Surface
{
    public List<Vector3> Points { get; } = [];
    public List<(int A, int B, int C, int Paint)> Triangles { get; } = [];

    /// <summary>Finds the surface of a lump on a fine grid. Of a symmetric lump only the left half is made.</summary>
    public static Surface Of(Clay clay)
    {
        var cell = clay.Cell;
        var min = clay.Min - new Vector3(cell * 1.5f);
        var max = clay.Max + new Vector3(cell * 1.5f);
        // The first column of cells then reaches from half a cell left of X = 0 to half a cell
        // right of it, so its points can be set exactly onto the middle plane.
        if (clay.IsSymmetric)
            min.X = -cell * 0.5f;
        // Counts nodes, one more than cells. A lump 1 wide with cells of 0.25 spans 1.75 with its
        // margins, which makes 7 cells and 8 nodes.
        int nx = (int)MathF.Ceiling((max.X - min.X) / cell) + 1, ny = (int)MathF.Ceiling((max.Y - min.Y) / cell) + 1, nz = (int)MathF.Ceiling((max.Z - min.Z) / cell) + 1;
        var field = new float[nx * ny * nz];
        int Node(int x, int y, int z) => (z * ny + y) * nx + x;
        for (var z = 0; z < nz; z++)
            for (var y = 0; y < ny; y++)
                for (var x = 0; x < nx; x++)
                    field[Node(x, y, z)] = clay.Distance(min + new Vector3(x, y, z) * cell);

        var surface = new Surface();
        var vertex = new int[field.Length];
        Array.Fill(vertex, -1);
        Span<float> corner = stackalloc float[8];
        for (var z = 0; z < nz - 1; z++)
            for (var y = 0; y < ny - 1; y++)
                for (var x = 0; x < nx - 1; x++)
                {
                    var inside = 0;
                    for (var i = 0; i < 8; i++)
                    {
                        // The bits of i pick the corner: 1 steps along X, 2 along Y and 4 along Z,
                        // so corner 5 is (x + 1, y, z + 1).
                        corner[i] = field[Node(x + (i & 1), y + (i >> 1 & 1), z + (i >> 2))];
                        if (corner[i] < 0)
                            inside++;
                    }
                    if (inside is 0 or 8)
                        continue;
                    var sum = Vector3.Zero;
                    var crossings = 0;
                    for (var i = 0; i < 8; i++)
                        for (var axis = 1; axis < 8; axis <<= 1)
                        {
                            // Starting only from corners without the axis bit visits each of the
                            // cell's 12 edges once.
                            if ((i & axis) != 0)
                                continue;
                            float a = corner[i], b = corner[i | axis];
                            if (a < 0 == b < 0)
                                continue;
                            // The share of the edge at which the distance passes zero: -0.25 and
                            // 0.75 give 0.25. The signs differ here, so the divisor is not zero.
                            var t = a / (a - b);
                            sum += new Vector3((i & 1) + (axis == 1 ? t : 0), (i >> 1 & 1) + (axis == 2 ? t : 0), (i >> 2) + (axis == 4 ? t : 0));
                            crossings++;
                        }
                    var p = min + (new Vector3(x, y, z) + sum / crossings) * cell;
                    if (clay.IsSymmetric && x == 0)
                        p.X = 0;
                    vertex[Node(x, y, z)] = surface.Points.Count;
                    surface.Points.Add(p);
                }

        void Quad(int a, int b, int c, int d, bool flip)
        {
            if (a < 0 || b < 0 || c < 0 || d < 0)
                return;
            // Swapping b and d reverses the winding. The callers flip when the far node is the
            // solid one, so that triangles face out of the lump.
            if (flip)
                (b, d) = (d, b);
            surface.Triangles.Add((a, b, c, 0));
            surface.Triangles.Add((a, c, d, 0));
        }
        for (var z = 1; z < nz - 1; z++)
            for (var y = 1; y < ny - 1; y++)
                for (var x = 0; x < nx - 1; x++)
                {
                    var here = field[Node(x, y, z)];
                    var solid = here < 0;
                    if (solid != field[Node(x + 1, y, z)] < 0)
                        Quad(vertex[Node(x, y - 1, z - 1)], vertex[Node(x, y, z - 1)], vertex[Node(x, y, z)], vertex[Node(x, y - 1, z)], !solid);
                    // The other two directions need the cells at x - 1, which the first column
                    // does not have.
                    if (x == 0)
                        continue;
                    if (solid != field[Node(x, y + 1, z)] < 0)
                        Quad(vertex[Node(x - 1, y, z - 1)], vertex[Node(x - 1, y, z)], vertex[Node(x, y, z)], vertex[Node(x, y, z - 1)], !solid);
                    if (solid != field[Node(x, y, z + 1)] < 0)
                        Quad(vertex[Node(x - 1, y - 1, z)], vertex[Node(x, y - 1, z)], vertex[Node(x, y, z)], vertex[Node(x - 1, y, z)], !solid);
                }

        surface.Settle(clay);
        surface.DropHidden(clay);
        return surface;
    }

    private void Settle(Clay clay)
    {
        for (var i = 0; i < Points.Count; i++)
            Points[i] = OnSurface(clay, Points[i], 3);
    }

    private static Vector3 OnSurface(Clay clay, Vector3 p, int rounds)
    {
        var middle = clay.IsSymmetric && p.X == 0;
        var start = p;
        for (var round = 0; round < rounds; round++)
        {
            var slope = clay.Slope(p);
            if (middle)
                slope.X = 0;
            var steep = slope.LengthSquared();
            if (steep < 0.05f)
                break;
            // Dividing by the squared slope gives the right step for slopes of any length:
            // distance 0.02 and slope length 2 move the point by 0.01. Near-flat places stop
            // above, where the step would grow wild.
            p -= slope * (clay.Distance(p) / steep);
        }
        // A point that has strayed too far probably went to another part of the surface, so it
        // returns to its start.
        return Vector3.Distance(p, start) < clay.Cell * 1.2f ? p : start;
    }

    private void DropHidden(Clay clay)
    {
        if (clay.Covers.Count == 0)
            return;
        var depth = -clay.Cell * 1.7f;
        var hidden = Points.Select(p => clay.Covers.Any(c => c.Distance(p) < depth)).ToArray();
        // A triangle goes only if all its corners are hidden, so those that cross into a cover
        // stay. The points stay in the list too, which keeps the indices valid.
        Triangles.RemoveAll(t => hidden[t.A] && hidden[t.B] && hidden[t.C]);
    }

    /// <summary>Paints a copy. Points near the rim of a painted region move exactly onto the rim, so that colours meet in a clean line.</summary>
    public Surface Painted(Clay clay, int level)
    {
        var copy = new Surface();
        copy.Points.AddRange(Points);
        copy.Triangles.AddRange(Triangles);
        copy.PaintEdges(clay, level);
        return copy;
    }

    private void PaintEdges(Clay clay, int level)
    {
        for (var brush = 0; brush < clay.BrushCount; brush++)
        {
            if (!clay.HasBrush(brush, level))
                continue;
            var shape = clay.BrushShape(brush);
            for (var i = 0; i < Points.Count; i++)
            {
                var p = Points[i];
                if (Math.Abs(shape.Distance(p)) > clay.Cell * 0.55f)
                    continue;
                var middle = clay.IsSymmetric && p.X == 0;
                for (var round = 0; round < 3; round++)
                {
                    var g = shape.Distance(p);
                    const float step = 0.002f;
                    var slope = new Vector3(
                        shape.Distance(p + new Vector3(step, 0, 0)) - shape.Distance(p - new Vector3(step, 0, 0)),
                        shape.Distance(p + new Vector3(0, step, 0)) - shape.Distance(p - new Vector3(0, step, 0)),
                        shape.Distance(p + new Vector3(0, 0, step)) - shape.Distance(p - new Vector3(0, 0, step))) / (2 * step);
                    var normal = Vector3.Normalize(clay.Slope(p));
                    // Taking out the part along the surface normal lets the point slide over the
                    // surface towards the rim instead of leaving it.
                    slope -= normal * Vector3.Dot(slope, normal);
                    if (middle)
                        slope.X = 0;
                    var steep = slope.LengthSquared();
                    if (steep < 0.05f)
                        break;
                    p -= slope * (g / steep);
                }
                if (Vector3.Distance(p, Points[i]) < clay.Cell * 0.8f)
                    Points[i] = OnSurface(clay, p, 1);
            }
        }
        // Paint is chosen at the triangles' centres, so it has to wait until all brushes have
        // moved their points.
        for (var i = 0; i < Triangles.Count; i++)
        {
            var t = Triangles[i];
            Triangles[i] = t with { Paint = clay.PaintAt((Points[t.A] + Points[t.B] + Points[t.C]) / 3, level) };
        }
    }
}
