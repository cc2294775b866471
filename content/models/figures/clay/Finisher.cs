/*
 * Makes the final vertices of one lump at one level of detail and adds them to a PartMesh. Finish
 * lists the triangles around each point, takes a normal for each triangle corner from the lump's
 * slope, merges similar normals at a point into groups, and computes shade once per group through
 * Openness. The last loop adds paint, glaze and bones, and places mirrored copies for symmetric
 * and paired lumps.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Turns a reduced surface into vertices with normals, baked shade and bone weights.</summary>
public static class Finisher
{
    public static void Finish(Clay clay, Surface surface, Rig rig, IReadOnlyList<Clay> surroundings, PartMesh target, float crease)
    {
        var fans = new List<int>[surface.Points.Count];
        for (var i = 0; i < fans.Length; i++)
            fans[i] = [];
        for (var i = 0; i < surface.Triangles.Count; i++)
        {
            var t = surface.Triangles[i];
            fans[t.A].Add(i);
            fans[t.B].Add(i);
            fans[t.C].Add(i);
        }

        var normals = new Vector3[surface.Triangles.Count, 3];
        for (var i = 0; i < surface.Triangles.Count; i++)
        {
            var t = surface.Triangles[i];
            var middle = (surface.Points[t.A] + surface.Points[t.B] + surface.Points[t.C]) / 3;
            var face = Vector3.Normalize(Vector3.Cross(surface.Points[t.B] - surface.Points[t.A], surface.Points[t.C] - surface.Points[t.A]));
            for (var k = 0; k < 3; k++)
            {
                var p = surface.Points[k == 0 ? t.A : k == 1 ? t.B : t.C];
                // Sampling 12 percent of the way towards the triangle's middle lets the triangles
                // on both sides of a sharp edge read their own side.
                var slope = clay.Slope(p + (middle - p) * 0.12f, 0.004f);
                // A weak slope has no clear direction, and one more than about 73 degrees off the
                // triangle is misleading; both fall back to the flat normal.
                var n = slope.LengthSquared() > 0.05f ? Vector3.Normalize(slope) : face;
                normals[i, k] = Vector3.Dot(n, face) > 0.3f ? n : face;
            }
        }

        // Vertices that meet at a point share a normal unless a crease runs between them.
        var groups = new List<(Vector3 Sum, float Open)>[fans.Length];
        var groupOf = new int[surface.Triangles.Count, 3];
        for (var v = 0; v < fans.Length; v++)
        {
            var own = groups[v] = [];
            foreach (var i in fans[v])
            {
                var t = surface.Triangles[i];
                var slot = t.A == v ? 0 : t.B == v ? 1 : 2;
                var n = normals[i, slot];
                // Each normal joins the first group whose running sum is close enough, so a lower
                // crease value merges more: 0.70 allows about 46 degrees and 0.35 about 70.
                var g = own.FindIndex(o => Vector3.Dot(Vector3.Normalize(o.Sum), n) > crease);
                if (g < 0)
                {
                    g = own.Count;
                    own.Add((n, 1));
                }
                else
                    own[g] = (own[g].Sum + n, 1);
                groupOf[i, slot] = g;
            }
            var p = surface.Points[v];
            for (var g = 0; g < own.Count; g++)
            {
                var normal = Vector3.Normalize(own[g].Sum);
                // On the middle plane a nearly upright normal loses its sideways part, so the
                // vertex and its mirror image become equal and PartMesh.Add can join them.
                // Stronger sideways normals stay, as a crease along the middle.
                if (clay.IsSymmetric && p.X == 0 && Math.Abs(normal.X) < 0.4f)
                    normal = Vector3.Normalize(normal with { X = 0 });
                // From here on the first value is the unit normal, no longer a sum, and the second
                // replaces the filler 1.
                own[g] = (normal, Openness(p, normal, surroundings));
            }
        }

        for (var i = 0; i < surface.Triangles.Count; i++)
        {
            var t = surface.Triangles[i];
            var paint = clay.PaintOf(t.Paint);
            Span<int> vertices = [t.A, t.B, t.C];
            var finished = new ClayVertex[3];
            for (var k = 0; k < 3; k++)
            {
                var p = surface.Points[vertices[k]];
                var (normal, open) = groups[vertices[k]][groupOf[i, k]];
                var colour = paint.Colour * open;
                if (clay.Glaze != null)
                    colour *= clay.Glaze(p);
                var (first, second, share) = clay.Hold(p);
                finished[k] = new ClayVertex(p, normal, Vector3.Clamp(colour, Vector3.Zero, Vector3.One), (byte)first, (byte)second, (byte)MathF.Round(share * 255));
            }
            Place(finished[0], finished[1], finished[2]);
            // Mirroring reverses the winding, so the second and third corners swap to keep the
            // triangle facing outwards.
            if (clay.IsSymmetric || clay.IsPair)
                Place(Flip(finished[0]), Flip(finished[2]), Flip(finished[1]));

            void Place(ClayVertex a, ClayVertex b, ClayVertex c)
            {
                // Add returns the index of an equal vertex if there is one, so a tiny triangle may
                // collapse and is dropped. It also creates the layer that the next lines look up.
                int ia = target.Add(paint.Channel, a), ib = target.Add(paint.Channel, b), ic = target.Add(paint.Channel, c);
                if (ia != ib && ib != ic && ic != ia)
                    target.Layers[paint.Channel].Indices.AddRange([ia, ib, ic]);
            }
            ClayVertex Flip(ClayVertex c) => c with
            {
                Position = c.Position with { X = -c.Position.X },
                Normal = c.Normal with { X = -c.Normal.X },
                First = (byte)rig.Mirror(c.First),
                Second = (byte)rig.Mirror(c.Second),
            };
        }
    }

    private static readonly Vector3[] Directions = Enumerable.Range(0, 14).Select(i =>
    {
        // Y is the share along the normal and runs from about 0.97 down to 0.08, so each ray
        // points away from the surface. Turning about 137.5 degrees per step keeps the rays from
        // lining up.
        float y = 1 - (i + 0.5f) / 14 * 0.95f, r = MathF.Sqrt(1 - y * y), a = i * 2.39996f;
        return new Vector3(r * MathF.Cos(a), y, r * MathF.Sin(a));
    }).ToArray();

    /// <summary>How much of the sky a point sees past the lumps around it.</summary>
    private static float Openness(Vector3 p, Vector3 normal, IReadOnlyList<Clay> surroundings)
    {
        // The helper axis changes when the normal is close to Y, as the cross product of parallel
        // vectors is zero.
        var side = Vector3.Normalize(Vector3.Cross(normal, Math.Abs(normal.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var up = Vector3.Cross(side, normal);
        float seen = 0, total = 0;
        foreach (var d in Directions)
        {
            var ray = side * d.X + normal * d.Y + up * d.Z;
            float free = 1;
            // Samples at 0.05, 0.09, 0.162 and about 0.29 along the ray.
            for (var reach = 0.05f; reach < 0.4f; reach *= 1.8f)
            {
                var at = p + normal * 0.012f + ray * reach;
                float near = 9;
                foreach (var c in surroundings)
                    near = Math.Min(near, c.Distance(c.IsPair ? at with { X = Math.Abs(at.X) } : at));
                // The worst sample decides. Touching a lump at reach 0.05 leaves 0.25 + 0.04 =
                // 0.29, and at 0.29 about 0.48, so distant lumps darken less.
                free = Math.Min(free, Math.Clamp(near / (reach * 0.7f) + 0.25f + reach * 0.8f, 0, 1));
            }
            seen += free * d.Y;
            total += d.Y;
        }
        // Rays near the normal count more through d.Y. The result runs from 0.42 to 1; half the
        // sky seen gives about 0.69.
        return 0.42f + 0.58f * MathF.Pow(seen / total, 1.1f);
    }
}
