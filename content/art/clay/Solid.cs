/*
 * Gives signed distances from a point to bodies, negative inside and zero on the surface, in the
 * form that Clay's methods take. A flat distance such as Polygon's becomes a body through Slab,
 * and Rock makes planes once for Facets to measure at every point. The turns change a point before
 * it is measured. Nothing here keeps state between calls, so the parallel rays of Oven can share
 * it.
 */
using System.Numerics;

namespace Tuppets.Content.Art;

/// <summary>Distances to simple bodies.</summary>
public static class Solid
{
    public static Vector3 V(float x, float y, float z = 0) => new(x, y, z);
    public static float Ball(Vector3 p, Vector3 c, float r) => (p - c).Length() - r;

    public static float Egg(Vector3 p, Vector3 c, Vector3 r)
    {
        p -= c;
        float k0 = (p / r).Length(), k1 = (p / (r * r)).Length();
        // An estimate, exact for a ball: radius 2 and a point 3 from the centre give 1.5 * 0.5 /
        // 0.75 = 1. At the centre k1 is 0, so the smallest half axis answers instead.
        return k1 < 1e-6f ? -Math.Min(r.X, Math.Min(r.Y, r.Z)) : k0 * (k0 - 1) / k1;
    }

    public static float Box(Vector3 p, Vector3 c, Vector3 half, float round = 0.03f)
    {
        // The outer size is half: the box shrinks by round here and grows back by it at the end.
        var q = Vector3.Abs(p - c) - half + new Vector3(round);
        return Vector3.Max(q, Vector3.Zero).Length() + Math.Min(Math.Max(q.X, Math.Max(q.Y, q.Z)), 0) - round;
    }

    /// <summary>A stick from a to b whose radius runs from ra to rb.</summary>
    public static float Stick(Vector3 p, Vector3 a, Vector3 b, float ra, float rb)
    {
        var pa = p - a; var ba = b - a;
        var h = Math.Clamp(Vector3.Dot(pa, ba) / ba.LengthSquared(), 0, 1);
        return (pa - ba * h).Length() - (ra + (rb - ra) * h);
    }

    /// <summary>A cylinder with flat, slightly rounded ends.</summary>
    public static float Log(Vector3 p, Vector3 a, Vector3 b, float r, float round = 0.03f)
    {
        var ba = b - a; var pa = p - a;
        float len = ba.Length(), along = Vector3.Dot(pa, ba) / len;
        var x = MathF.Sqrt(Math.Max(pa.LengthSquared() - along * along, 0)) - r + round;
        var y = Math.Abs(along - len * 0.5f) - len * 0.5f + round;
        return Math.Min(Math.Max(x, y), 0) + MathF.Sqrt(Math.Max(x, 0) * Math.Max(x, 0) + Math.Max(y, 0) * Math.Max(y, 0)) - round;
    }

    /// <summary>A cone frustum standing upright between heights y0 and y1.</summary>
    public static float Cone(Vector3 p, Vector3 c, float h, float r0, float r1, float round = 0.02f)
    {
        p -= c;
        // The point c is the middle of the bottom, so the cone reaches from c.Y to c.Y + h, with
        // r0 below and r1 above. From here on h is half the height.
        float qx = MathF.Sqrt(p.X * p.X + p.Z * p.Z), qy = p.Y - h * 0.5f; h *= 0.5f;
        r0 -= round; r1 -= round; h -= round;
        var k1 = new Vector2(r1, h); var k2 = new Vector2(r1 - r0, 2 * h); var q = new Vector2(qx, qy);
        var ca = new Vector2(q.X - Math.Min(q.X, q.Y < 0 ? r0 : r1), Math.Abs(q.Y) - h);
        var cb = q - k1 + k2 * Math.Clamp(Vector2.Dot(k1 - q, k2) / k2.LengthSquared(), 0, 1);
        float s = cb.X < 0 && ca.Y < 0 ? -1 : 1;
        return s * MathF.Sqrt(Math.Min(ca.LengthSquared(), cb.LengthSquared())) - round;
    }

    public static float Ring(Vector3 p, Vector3 c, float r, float thick)
    {
        p -= c;
        var q = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - r;
        return MathF.Sqrt(q * q + p.Y * p.Y) - thick;
    }

    /// <summary>Pulls a flat outline into a thick body with rounded rims.</summary>
    public static float Slab(float flat, float z, float half, float round = 0.05f)
    {
        float x = flat + round, y = Math.Abs(z) - half + round;
        return Math.Min(Math.Max(x, y), 0) + MathF.Sqrt(Math.Max(x, 0) * Math.Max(x, 0) + Math.Max(y, 0) * Math.Max(y, 0)) - round;
    }

    public static float Polygon(Vector2 p, ReadOnlySpan<Vector2> v)
    {
        float d = (p - v[0]).LengthSquared(), s = 1;
        for (int i = 0, j = v.Length - 1; i < v.Length; j = i, i++)
        {
            var e = v[j] - v[i]; var w = p - v[i];
            var b = w - e * Math.Clamp(Vector2.Dot(w, e) / e.LengthSquared(), 0, 1);
            d = Math.Min(d, b.LengthSquared());
            // The sign flips when the edge spans the height of p and passes on one given side of
            // it, so an odd number of crossings leaves it negative, inside. One bound takes
            // equality and the other does not, so that a shared corner is not counted twice.
            bool c1 = p.Y >= v[i].Y, c2 = p.Y < v[j].Y, c3 = e.X * w.Y > e.Y * w.X;
            if (c1 == c2 && c2 == c3) s = -s;
        }
        return s * MathF.Sqrt(d);
    }

    /// <summary>A stone or jewel: the room inside many planes, with softened edges.</summary>
    public static float Facets(Vector3 p, ReadOnlySpan<Vector4> planes, float soft)
    {
        // A smooth maximum over the planes, starting from a value far inside. Their normals must
        // have length 1, as those from Rock do, for e to be a distance.
        float d = -10;
        foreach (var n in planes)
        {
            var e = p.X * n.X + p.Y * n.Y + p.Z * n.Z - n.W;
            var h = Math.Clamp(0.5f - 0.5f * (d - e) / soft, 0, 1);
            d = d + (e - d) * h + soft * h * (1 - h);
        }
        return d;
    }

    public static Vector4[] Rock(int seed, int count, Vector3 size, float rough = 0.16f)
    {
        var r = new Random(seed);
        var planes = new Vector4[count];
        for (var i = 0; i < count; i++)
        {
            // Heights are spread evenly from top to bottom, 0.75, 0.25, -0.25 and -0.75 for four
            // planes, while the angle moves on by about 137.5 degrees each time, so the normals
            // look to all sides.
            float y = 1 - 2 * (i + 0.5f) / count, a = i * 2.399963f + r.NextSingle() * 0.7f, s = MathF.Sqrt(1 - y * y);
            var n = Vector3.Normalize(new Vector3(s * MathF.Cos(a), y + (r.NextSingle() - 0.5f) * 0.3f, s * MathF.Sin(a)));
            // The length is where a plane touches an ellipsoid with half axes size; rough moves
            // the plane inwards by up to that share.
            var w = (n * size).Length() * (1 - r.NextSingle() * rough);
            planes[i] = new Vector4(n, w);
        }
        return planes;
    }

    /// <summary>
    /// Angles are in radians. Turning the point turns the body the other way.
    /// </summary>
    public static Vector3 TurnX(Vector3 p, float a) { var (s, c) = MathF.SinCos(a); return new(p.X, c * p.Y - s * p.Z, s * p.Y + c * p.Z); }
    public static Vector3 TurnY(Vector3 p, float a) { var (s, c) = MathF.SinCos(a); return new(c * p.X + s * p.Z, p.Y, -s * p.X + c * p.Z); }
    public static Vector3 TurnZ(Vector3 p, float a) { var (s, c) = MathF.SinCos(a); return new(c * p.X - s * p.Y, s * p.X + c * p.Y, p.Z); }

    public static float Noise(Vector3 p)
    {
        // Floor, not a plain cast, keeps the cells equal in size below zero: -0.5 lies in cell -1.
        int x = (int)MathF.Floor(p.X), y = (int)MathF.Floor(p.Y), z = (int)MathF.Floor(p.Z);
        float fx = p.X - x, fy = p.Y - y, fz = p.Z - z;
        fx = fx * fx * (3 - 2 * fx); fy = fy * fy * (3 - 2 * fy); fz = fz * fz * (3 - 2 * fz);
        float L(float a, float b, float t) => a + (b - a) * t;
        return L(L(L(Hash(x, y, z), Hash(x + 1, y, z), fx), L(Hash(x, y + 1, z), Hash(x + 1, y + 1, z), fx), fy),
                 L(L(Hash(x, y, z + 1), Hash(x + 1, y, z + 1), fx), L(Hash(x, y + 1, z + 1), Hash(x + 1, y + 1, z + 1), fx), fy), fz);
    }

    private static float Hash(int x, int y, int z)
    {
        var h = (uint)(x * 73856093 ^ y * 19349663 ^ z * 83492791);
        h = (h ^ (h >> 15)) * 2246822519u; h = (h ^ (h >> 13)) * 3266489917u; h ^= h >> 16;
        // The low 24 bits over their largest value give 0 to 1, both ends included.
        return (h & 0xffffff) / 16777215f;
    }
}
