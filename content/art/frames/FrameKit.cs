/*
 * Provides the basic bodies and the edge noise from which the frame classes build their pictures.
 * RoundRect gives the flat distance to an outline; Plate, Well and Button turn it into clay with
 * Slab, and Knob does the same with a circle. The caller owns c, and the methods keep no state, so
 * what lies on top depends only on positions and on the order of calls.
 */
using System.Numerics;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Bodies that several frames share.</summary>
internal static class FrameKit
{
    public static float RoundRect(Vector3 p, float hw, float hh, float r)
    {
        float x = Math.Abs(p.X) - hw + r, y = Math.Abs(p.Y) - hh + r;
        // Negative inside, 0 on the edge. For hw = hh = 22 and r = 9 the middle gives -13 - 9 =
        // -22, the point (22, 0) gives 0, and the square corner (22, 22) gives 12.7 - 9 = 3.7,
        // which is outside. Z is ignored, and r must not exceed hw or hh.
        return Math.Min(Math.Max(x, y), 0) + MathF.Sqrt(Math.Max(x, 0) * Math.Max(x, 0) + Math.Max(y, 0) * Math.Max(y, 0)) - r;
    }

    public static void Plate(Vector3 p, ref Clay c, float hw, float hh, float r, Vector3 face, Vector3 rim, float wide = 4)
    {
        var flat = RoundRect(p, hw, hh, r);
        // The colour share is 0 at 0.3 * wide inside the edge and 1 at 1.3 * wide, so 1.2 and 5.2
        // points by default.
        c.Add(Slab(flat, p.Z, 5, 2.2f), Mix(rim, face, -flat / wide - 0.3f), 0, 0.05f);
    }

    /// <summary>A hollow pressed into a plate of clay.</summary>
    public static void Well(Vector3 p, ref Clay c, float hw, float hh, float r, Vector3 top, Vector3 low, float deep = 6)
    {
        var flat = RoundRect(p, hw, hh, r);
        var face = Mix(low, top, p.Y / hh * 0.5f + 0.5f);
        c.Add(Slab(flat, p.Z, 6, 1), face, 0, 0);
        c.Cut(Slab(flat + 2, p.Z - 6, deep, 2), face, 0.5f);
    }

    /// <summary>A glossy cap on a darker foot; a pressed one sits deep in it.</summary>
    public static void Button(Vector3 p, ref Clay c, float hw, float hh, float r, Tone tone, bool down)
    {
        c.Add(Slab(RoundRect(p, hw, hh, r), p.Z, 4, 3), tone.Low, 0, 0.1f);
        var q = p - new Vector3(0, down ? -0.6f : 3, 0);
        var height = Math.Clamp(q.Y / hh * 0.8f + 0.35f, 0, 1);
        // For hh = 22 a raised cap spans -15.5 to 21.5 and shows 6.5 points of foot below; a
        // pressed one spans -19.1 to 17.9 and shows 2.9.
        c.Add(Slab(RoundRect(q, hw - (down ? 2 : 1), hh - 3.5f, r - 1), q.Z - (down ? 0 : 3), 7, 5), down ? Mix(tone.Mid, tone.Low, 0.22f - height * 0.1f) : tone.At(height), 0, down ? 0.12f : 0.35f);
    }

    public static void Knob(Vector3 p, ref Clay c, float r, Tone tone, bool down = false)
    {
        var flat = MathF.Sqrt(p.X * p.X + p.Y * p.Y) - r;
        c.Add(Slab(flat, p.Z, 4, 3), tone.Low, 0, 0.1f);
        var q = p - new Vector3(0, down ? -r * 0.02f : r * 0.09f, 0);
        // Raised, the cap's radius 0.91 r plus its shift of 0.09 r just touches the foot's upper
        // edge, so the foot shows as a crescent below.
        float f = MathF.Sqrt(q.X * q.X + q.Y * q.Y) - r * 0.91f, height = Math.Clamp(q.Y / r * 0.7f + 0.4f, 0, 1);
        c.Add(Slab(f, q.Z - (down ? 0 : 2), 3 + r * 0.22f, r * 0.22f), down ? Mix(tone.Mid, tone.Low, 0.2f) : tone.At(height), 0, down ? 0.15f : 0.4f);
    }

    /// <summary>Noise that repeats every 80 points along one axis; knots says how much happens on the way.</summary>
    public static float Grain(float along, float a, float b, float knots = 1.1f)
    {
        // A step of 80 is one full turn on a circle in the noise, which is why the ends match.
        // This holds only while a and b do not depend on along.
        var (s, c) = MathF.SinCos(along / 80 * MathF.Tau);
        return Noise(new Vector3(c * knots + 5, s * knots + 5, 0) + new Vector3(a, b, a * 0.5f + b));
    }
}
