/*
 * Rasterises triangles into an Exposure. Add must come first: it gathers the triangles of the
 * model files in one shared vertex list, already in picture axes. Stand then measures that list to
 * size the ground and appends triangles of its own, and Bake reads it all without changing it.
 * Bake fills a depth picture seen from the sun, then one seen from the camera, and at last lights
 * each covered pixel, asking the first picture how much sun arrives. Fill does the scan conversion
 * for both.
 */
using System.Numerics;
using System.Threading.Tasks;
using Engine;
using SharpGLTF.Schema2;

namespace Tuppets.Content.Art;

/// <summary>Draws a game model (.glb with vertex colours) as a card picture: same camera, light and outline as the clay pictures.</summary>
public sealed class MeshOven
{
    private const int ShadeSize = 1024;

    private struct Vertex
    {
        public Vector3 At, Normal, Color;
        public float Glow;
    }

    /// <summary>
    /// Three entries in a row form one triangle, so anything appended must come in threes; Bake
    /// steps through the list that way.
    /// </summary>
    private readonly List<Vertex> _vertices = [];

    public float Yaw = 0.62f, Pitch = 0.5f, Outline = 2;

    /// <summary>From a model file's axes into those of the picture, in which z comes towards the viewer.</summary>
    private static readonly Matrix4x4 FromFile = Matrix4x4.CreateScale(-1, 1, 1), ToPicture = Matrix4x4.CreateScale(1, 1, -1);

    internal void Add(string file, CardPart part)
    {
        foreach (var node in ModelRoot.Load(file).LogicalNodes)
        {
            if (node.Mesh == null || !IsShown(node, part.Shapes)) continue;
            // Matrices apply from left to right. A skinned mesh ignores the place of its own node,
            // as glTF demands, so only meshes without a skin take the world matrix; no pose is
            // applied, the vertices stay where the file has them.
            var place = (node.Skin == null ? node.WorldMatrix : Matrix4x4.Identity) * FromFile * part.Place * ToPicture;
            // Index of the joint called lids within this skin, as JOINTS_0 counts it; -1 when
            // there is no skin or no such joint, which turns off the skipping of lids.
            var lids = node.Skin == null ? -1 : Enumerable.Range(0, node.Skin.JointsCount).FirstOrDefault(i => node.Skin.GetJoint(i).Joint.Name == "lids", -1);
            foreach (var surface in node.Mesh.Primitives) Add(surface, place, part, lids);
        }
    }

    /// <summary>Figures have several shapes for a slot and several levels of detail for a shape; shown are the first ones unless others are named.</summary>
    private static bool IsShown(Node node, string[] shapes)
    {
        if (!node.Name.Contains("_lod")) return shapes.Length == 0 || shapes.Contains(node.Name);
        if (!node.Name.EndsWith("_lod0", StringComparison.Ordinal)) return false;
        var shape = node.VisualParent;
        var slot = shape.VisualParent.VisualChildren.Where(n => n.VisualChildren.Any(v => v.Mesh != null)).ToList();
        // The list holds the sibling shapes with a mesh below them, this one included, so slot[0]
        // exists. With siblings a and b and shapes naming b, only b passes; with neither named, a
        // does.
        return (slot.Find(n => shapes.Contains(n.Name)) ?? slot[0]) == shape;
    }

    private void Add(MeshPrimitive surface, Matrix4x4 place, CardPart part, int lids)
    {
        var at = surface.GetVertexAccessor("POSITION").AsVector3Array();
        var normal = surface.GetVertexAccessor("NORMAL").AsVector3Array();
        var color = surface.GetVertexAccessor("COLOR_0")?.AsColorArray();
        var joints = surface.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
        var material = surface.Material?.Name ?? "";
        var own = surface.Material?.FindChannel("BaseColor")?.Color ?? Vector4.One;
        var dye = part.Dyes.TryGetValue(material, out var other) ? other : new Vector3(own.X, own.Y, own.Z);
        foreach (var (a, b, c) in surface.GetTriangleIndices())
        {
            // Resting figures sleep; their lids stay away, so that the picture looks at the player.
            if (lids >= 0 && joints != null && (int)joints[a].X == lids) continue;
            foreach (var i in new[] { a, b, c })
            {
                var tone = color == null ? Vector4.One : color[i];
                _vertices.Add(new()
                {
                    At = Vector3.Transform(at[i], place),
                    Normal = Vector3.Normalize(Vector3.TransformNormal(normal[i], place)),
                    Color = dye * part.Tint * new Vector3(tone.X, tone.Y, tone.Z),
                    Glow = material == "glow" ? 1 : 0,
                });
            }
        }
    }

    /// <summary>Puts everything onto a round piece of meadow, with water or soil in it if wanted.</summary>
    public void Stand(string ground)
    {
        if (ground == "none") return;
        // Only vertices below height 1 set the radius, so a wide top may reach out over the rim.
        // There must be such a vertex, as Max throws on an empty sequence.
        float r = _vertices.Where(c => c.At.Y < 1).Max(c => new Vector2(c.At.X, c.At.Z).Length()) * 1.02f, deep = r * 0.14f;
        var grass = Palette.Linear(Palette.Mix(Palette.Grass, Palette.Oak, 0.5f));
        void Disc(float size, float height, Vector3 color)
        {
            Vector3 Rim(int i)
            {
                // Five waves of 5 percent make the rim uneven. Their phase is the same for every
                // size, so an inner disc keeps its gap to the outer one, and i = 40 comes back to
                // the start.
                float a = i * MathF.Tau / 40, k = size * (1 + 0.05f * MathF.Sin(a * 5 + 1));
                return new(MathF.Cos(a) * k, height, MathF.Sin(a) * k);
            }
            for (var i = 0; i < 40; i++)
            {
                Vector3 a = Rim(i), b = Rim(i + 1), down = new(0, -deep, 0), side = Vector3.Normalize(a + b);
                foreach (var p in new[] { new Vector3(0, height, 0), b, a }) _vertices.Add(new() { At = p, Normal = Vector3.UnitY, Color = color });
                if (height != 0) continue;
                foreach (var p in new[] { a, b, b + down, a, b + down, a + down }) _vertices.Add(new() { At = p, Normal = side, Color = Palette.Linear(Palette.Soil) });
            }
        }
        var filled = ground is "water" or "soil";
        // Widening the grass to 1.12 r leaves a ring of about 0.16 r around the filling, which
        // lies 0.01 higher so that it wins the depth test.
        Disc(filled ? r * 1.12f : r, 0, grass);
        if (filled) Disc(r * 0.96f, 0.01f, Palette.Linear(ground == "water" ? Palette.Water : Palette.Soil));
    }

    public Exposure Bake(int width, int height)
    {
        var plate = new Exposure(width, height) { Outline = Outline };
        int pw = plate.Columns, ph = plate.Rows;
        var (sy, cy) = MathF.SinCos(Yaw);
        var (sp, cp) = MathF.SinCos(Pitch);
        Vector3 back = new(sy * cp, sp, cy * cp), right = new(cy, 0, -sy), up = Vector3.Cross(back, right);
        var sun = Vector3.Normalize(right * Light.Key.X + Vector3.UnitY * Light.Key.Y + Vector3.Normalize(new Vector3(sy, 0, cy)) * Light.Key.Z);

        Vector3 sunRight = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, sun)), sunUp = Vector3.Cross(sun, sunRight);
        // No vertex is farther from the origin than reach, so ToSun stays inside the shadow
        // picture: the origin lands at 512 and the farthest possible point at about 1000.
        var reach = _vertices.Max(c => c.At.Length()) * 1.05f;
        Vector3 ToSun(Vector3 p) => new((Vector3.Dot(p, sunRight) / reach + 1) * ShadeSize / 2, (Vector3.Dot(p, sunUp) / reach + 1) * ShadeSize / 2, Vector3.Dot(p, sun));
        var shade = new float[ShadeSize * ShadeSize];
        Array.Fill(shade, float.MinValue);
        for (var i = 0; i < _vertices.Count; i += 3)
            Fill(ToSun(_vertices[i].At), ToSun(_vertices[i + 1].At), ToSun(_vertices[i + 2].At), ShadeSize, ShadeSize, (k, z, _) => shade[k] = Math.Max(shade[k], z));

        var flat = _vertices.Select(c => new Vector3(Vector3.Dot(c.At, right), -Vector3.Dot(c.At, up), Vector3.Dot(c.At, back))).ToArray();
        // Room for the outline and half a point more on both sides, in fine pixels: 2 * 2.5 * 6 =
        // 30 with the default outline.
        float l = flat.Min(p => p.X), r = flat.Max(p => p.X), t = flat.Min(p => p.Y), b = flat.Max(p => p.Y), room = 2 * (Outline + 0.5f) * Exposure.Fine;
        var zoom = Math.Min((pw - room) / (r - l), (ph - room) / (b - t));
        for (var i = 0; i < flat.Length; i++) flat[i] = new((flat[i].X - (l + r) / 2) * zoom + pw / 2f, (flat[i].Y - (t + b) / 2) * zoom + ph / 2f, flat[i].Z);

        // What is in front is found first, so that each pixel is lit once.
        var nearest = new (int Triangle, Vector3 Share)[pw * ph];
        var depth = new float[pw * ph];
        Array.Fill(depth, float.MinValue);
        for (var i = 0; i < _vertices.Count; i += 3)
        {
            // Numbered from 1, because 0 in a fresh array means that no triangle covers the pixel.
            var triangle = i + 1;
            Fill(flat[i], flat[i + 1], flat[i + 2], pw, ph, (k, z, m) =>
            {
                if (z > depth[k]) (depth[k], nearest[k]) = (z, (triangle, m));
            });
        }
        Parallel.For(0, ph, Oven.Threads, y =>
        {
            for (var k = y * pw; k < (y + 1) * pw; k++)
            {
                var (triangle, m) = nearest[k];
                if (triangle == 0) continue;
                Vertex a = _vertices[triangle - 1], c1 = _vertices[triangle], c2 = _vertices[triangle + 1];
                var normal = Vector3.Normalize(a.Normal * m.X + c1.Normal * m.Y + c2.Normal * m.Z);
                // The point is lifted a little off the surface, so that the surface does not shade
                // itself.
                var at = ToSun(a.At * m.X + c1.At * m.Y + c2.At * m.Z + normal * reach * 0.012f);
                // Light wraps past the edge: facing the sun gives 1, side-on 0.18, and it ends at
                // a cosine of -0.22. Full shadow still leaves 12 percent.
                float wrap = Math.Clamp((Vector3.Dot(normal, sun) + 0.22f) / 1.22f, 0, 1) * (0.12f + 0.88f * Open(shade, at, reach)), sky = 0.5f + 0.5f * normal.Y;
                var color = a.Color * m.X + c1.Color * m.Y + c2.Color * m.Z;
                var lit = color * (Light.Sun * wrap + Light.Sky * sky + Light.Bounce * (1 - sky));
                plate.Light[k] = new(Vector3.Lerp(lit, color * 1.5f, a.Glow), 1);
            }
        });
        return plate;
    }

    /// <summary>How much of the sun reaches a point: the share of places around it in the shadow picture that lie behind it.</summary>
    private static float Open(float[] shade, Vector3 at, float reach)
    {
        float open = 0;
        for (var s = 0; s < 25; s++)
        {
            // Steps of two texels, from -4 to 4 in both directions, soften the edge of the shadow.
            // Texels that nothing was drawn to hold float.MinValue and count as open.
            int x = Math.Clamp((int)at.X + (s % 5 - 2) * 2, 0, ShadeSize - 1), y = Math.Clamp((int)at.Y + (s / 5 - 2) * 2, 0, ShadeSize - 1);
            if (shade[y * ShadeSize + x] <= at.Z + reach * 0.01f) open += 1 / 25f;
        }
        return open;
    }

    /// <summary>Calls draw for every pixel inside the triangle with its depth and the shares of the three corners.</summary>
    private static void Fill(Vector3 a, Vector3 b, Vector3 c, int w, int h, Action<int, float, Vector3> draw)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        // Triangles seen edge-on cover nothing and would divide by zero.
        if (Math.Abs(area) < 1e-6f) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(w - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(h - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        for (var y = y0; y <= y1; y++)
            for (var x = x0; x <= x1; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                // Dividing by the signed area makes the shares positive inside for either winding,
                // so back faces are drawn too and mirrored models need no reordering.
                float u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area, v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area, q = 1 - u - v;
                if (u < 0 || v < 0 || q < 0) continue;
                draw(y * w + x, a.Z * u + b.Z * v + c.Z * q, new(u, v, q));
            }
    }
}
