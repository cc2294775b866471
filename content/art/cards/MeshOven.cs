using System.Numerics;
using System.Threading.Tasks;
using SharpGLTF.Schema2;

namespace Tuppets.Content.Art;

/// <summary>Draws a game model (.glb with vertex colours) as a card picture: same camera, light and outline as the clay pictures.</summary>
public sealed class MeshOven
{
    const int ShadeSize = 1024;

    struct Corner { public Vector3 At, Normal, Color; }

    readonly List<Corner> _corners = [];

    public float Yaw = 0.62f, Pitch = 0.5f, Outline = 2;

    /// <summary>Takes the meshes below the nodes that are wanted; a null filter takes all.</summary>
    public MeshOven Add(string file, Func<string, bool>? wanted = null, Matrix4x4? place = null)
    {
        foreach (var node in ModelRoot.Load(file).LogicalNodes)
        {
            if (node.Mesh == null || !(wanted?.Invoke(node.Name) ?? true)) continue;
            var matrix = node.WorldMatrix * (place ?? Matrix4x4.Identity);
            foreach (var part in node.Mesh.Primitives) Add(part, matrix);
        }
        return this;
    }

    void Add(MeshPrimitive part, Matrix4x4 place)
    {
        var at = part.GetVertexAccessor("POSITION").AsVector3Array();
        var normal = part.GetVertexAccessor("NORMAL").AsVector3Array();
        var color = part.GetVertexAccessor("COLOR_0")?.AsColorArray();
        foreach (var (a, b, c) in part.GetTriangleIndices())
            foreach (int i in new[] { a, b, c })
            {
                var tone = color == null ? Vector4.One : color[i];
                _corners.Add(new() { At = Vector3.Transform(at[i], place), Normal = Vector3.TransformNormal(normal[i], place), Color = new(tone.X, tone.Y, tone.Z) });
            }
    }

    /// <summary>Puts everything onto a round piece of meadow.</summary>
    public MeshOven OnMeadow()
    {
        float r = _corners.Where(c => c.At.Y < 1).Max(c => new Vector2(c.At.X, c.At.Z).Length()) * 1.02f, deep = r * 0.14f;
        Vector3 Rim(int i)
        {
            float a = i * MathF.Tau / 40, k = r * (1 + 0.05f * MathF.Sin(a * 5 + 1));
            return new(MathF.Cos(a) * k, 0, MathF.Sin(a) * k);
        }
        for (int i = 0; i < 40; i++)
        {
            Vector3 a = Rim(i), b = Rim(i + 1), down = new(0, -deep, 0), side = Vector3.Normalize(a + b);
            foreach (var p in new[] { Vector3.Zero, b, a }) _corners.Add(new() { At = p, Normal = Vector3.UnitY, Color = Paint.Leaf });
            foreach (var p in new[] { a, b, b + down, a, b + down, a + down }) _corners.Add(new() { At = p, Normal = side, Color = Paint.Wood });
        }
        return this;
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
        float reach = _corners.Max(c => c.At.Length()) * 1.05f;
        Vector3 ToSun(Vector3 p) => new((Vector3.Dot(p, sunRight) / reach + 1) * ShadeSize / 2, (Vector3.Dot(p, sunUp) / reach + 1) * ShadeSize / 2, Vector3.Dot(p, sun));
        var shade = new float[ShadeSize * ShadeSize];
        Array.Fill(shade, float.MinValue);
        for (int i = 0; i < _corners.Count; i += 3)
            Fill(ToSun(_corners[i].At), ToSun(_corners[i + 1].At), ToSun(_corners[i + 2].At), ShadeSize, ShadeSize, (k, z, _) => shade[k] = Math.Max(shade[k], z));

        var flat = _corners.Select(c => new Vector3(Vector3.Dot(c.At, right), -Vector3.Dot(c.At, up), Vector3.Dot(c.At, back))).ToArray();
        float l = flat.Min(p => p.X), r = flat.Max(p => p.X), t = flat.Min(p => p.Y), b = flat.Max(p => p.Y), room = 2 * (Outline + 0.5f) * Exposure.Fine;
        float zoom = Math.Min((pw - room) / (r - l), (ph - room) / (b - t));
        for (int i = 0; i < flat.Length; i++) flat[i] = new((flat[i].X - (l + r) / 2) * zoom + pw / 2f, (flat[i].Y - (t + b) / 2) * zoom + ph / 2f, flat[i].Z);

        // What is in front is found first, so that each pixel is lit once.
        var nearest = new (int Triangle, Vector3 Share)[pw * ph];
        var depth = new float[pw * ph];
        Array.Fill(depth, float.MinValue);
        for (int i = 0; i < _corners.Count; i += 3)
        {
            int triangle = i + 1;
            Fill(flat[i], flat[i + 1], flat[i + 2], pw, ph, (k, z, m) =>
            {
                if (z > depth[k]) (depth[k], nearest[k]) = (z, (triangle, m));
            });
        }
        Parallel.For(0, ph, Oven.Threads, y =>
        {
            for (int k = y * pw; k < (y + 1) * pw; k++)
            {
                var (triangle, m) = nearest[k];
                if (triangle == 0) continue;
                Corner a = _corners[triangle - 1], c1 = _corners[triangle], c2 = _corners[triangle + 1];
                var normal = Vector3.Normalize(a.Normal * m.X + c1.Normal * m.Y + c2.Normal * m.Z);
                var at = ToSun(a.At * m.X + c1.At * m.Y + c2.At * m.Z + normal * reach * 0.012f);
                float wrap = Math.Clamp((Vector3.Dot(normal, sun) + 0.22f) / 1.22f, 0, 1) * (0.12f + 0.88f * Open(shade, at, reach)), sky = 0.5f + 0.5f * normal.Y;
                var color = a.Color * m.X + c1.Color * m.Y + c2.Color * m.Z;
                plate.Light[k] = new(color * (Light.Sun * wrap + Light.Sky * sky + Light.Bounce * (1 - sky)), 1);
            }
        });
        return plate;
    }

    /// <summary>How much of the sun reaches a point: the share of places around it in the shadow picture that lie behind it.</summary>
    static float Open(float[] shade, Vector3 at, float reach)
    {
        float open = 0;
        for (int s = 0; s < 25; s++)
        {
            int x = Math.Clamp((int)at.X + (s % 5 - 2) * 2, 0, ShadeSize - 1), y = Math.Clamp((int)at.Y + (s / 5 - 2) * 2, 0, ShadeSize - 1);
            if (shade[y * ShadeSize + x] <= at.Z + reach * 0.01f) open += 1 / 25f;
        }
        return open;
    }

    /// <summary>Calls draw for every pixel inside the triangle with its depth and the shares of the three corners.</summary>
    static void Fill(Vector3 a, Vector3 b, Vector3 c, int w, int h, Action<int, float, Vector3> draw)
    {
        float area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (Math.Abs(area) < 1e-6f) return;
        int x0 = Math.Max(0, (int)MathF.Min(a.X, MathF.Min(b.X, c.X))), x1 = Math.Min(w - 1, (int)MathF.Max(a.X, MathF.Max(b.X, c.X)) + 1);
        int y0 = Math.Max(0, (int)MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), y1 = Math.Min(h - 1, (int)MathF.Max(a.Y, MathF.Max(b.Y, c.Y)) + 1);
        for (int y = y0; y <= y1; y++)
            for (int x = x0; x <= x1; x++)
            {
                float px = x + 0.5f, py = y + 0.5f;
                float u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area, v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area, q = 1 - u - v;
                if (u < 0 || v < 0 || q < 0) continue;
                draw(y * w + x, a.Z * u + b.Z * v + c.Z * q, new(u, v, q));
            }
    }
}
