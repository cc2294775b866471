/*
 * Shapes the large grounds and banners out of distances in canvas points. Logs, Stones,
 * StretchedHide and Boards are tiled, so what they draw along an edge has to come back after 80
 * points, while corner details stay within the borders. Sign and Ribbon are stretched and keep
 * their details near the ends. Folding with Math.Abs draws mirrored parts once, and shifts in Z
 * decide which part lies in front.
 */
using System.Numerics;
using static Tuppets.Content.Art.FrameKit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Large grounds: logs lashed with rope, field stones, a stretched hide, nailed boards. Their edges repeat every 80 points.</summary>
public sealed class Panels : IFrames
{
    /// <summary>
    /// The tiled frames leave exactly 80 points between their borders, such as 256 - 2 * 88, which
    /// is the repeat length of their patterns. Changing a size or a border alone would make the
    /// seams visible.
    /// </summary>
    public IEnumerable<Frame> All =>
    [
        new("window", 256, 256, 88, Logs, Tile: true, Shadow: 12),
        new("slab", 216, 216, 68, Stones, Tile: true, Shadow: 12),
        new("hide", 192, 192, 56, StretchedHide, Tile: true, Shadow: 8),
        new("board", 176, 176, 48, Boards, Tile: true, Shadow: 8),
        new("sign", 200, 68, (64, 33), Sign, Shadow: 6),
        new("ribbon", 168, 56, (64, 27), (Vector3 p, ref Clay c) => Ribbon(p, ref c, Tone.Red), Shadow: 4),
        new("ribbon-gold", 168, 56, (64, 27), (Vector3 p, ref Clay c) => Ribbon(p, ref c, Tone.Yellow), Shadow: 4),
        new("ribbon-blue", 168, 56, (64, 27), (Vector3 p, ref Clay c) => Ribbon(p, ref c, Tone.Blue), Shadow: 4),
    ];

    private static void Logs(Vector3 p, ref Clay c)
    {
        const float at = 106, r = 14;
        var inner = RoundRect(p, at, at, 4);
        var edge = Math.Clamp(-(inner + r) / 26f, 0, 1);
        // The ground carries its shade as colour: the real one of the ropes would look like a stain in the corner.
        var shade = (0.52f + 0.48f * Soft((at - r - p.Y) / 15)) * (0.7f + 0.3f * Soft((p.X + at - r) / 8));
        // Ground colour goes from Tan at the logs' inner edge to Hide 26 points further in. The
        // shade is darkest under the top log, 0.52, and beside the left one, 0.7, and has faded
        // after 15 and 8 points.
        c.Add(Slab(inner, p.Z + 6, 4, 1), Mix(Tan, Hide, MathF.Sqrt(edge)) * shade * 0.66f, 0, 0.02f, 1);
        foreach (var s in new[] { -1f, 1f }) Beam(p, ref c, true, s * at, 124, r);
        // The level logs lie 5 points further forward, so they cross over the upright ones.
        foreach (var s in new[] { -1f, 1f }) Beam(new Vector3(p.X, p.Y, p.Z - 5), ref c, false, s * at, 124, r);
        var q = new Vector3(Math.Abs(p.X) - at, Math.Abs(p.Y) - at, p.Z - 3);
        // Folding puts the origin on the nearest crossing, with negative values towards the
        // middle. Points more than 34 away are beyond the ropes' reach and are spared the work.
        if (q.X <= -34 || q.Y <= -34) return;
        // Turns lie 6 points apart with a radius of 3.1, so neighbours just touch. The second
        // diagonal is lifted by 2.5 to pass over the first.
        for (var i = -1; i <= 1; i++)
        {
            Rope(q, ref c, 0.785f, i * 6f, 3.1f);
            Rope(q, ref c, -0.785f, i * 6f, 3.1f, 2.5f);
        }
    }

    /// <summary>
    /// Eases in and out between 0 and 1: 0.25 gives 0.16, 0.5 gives 0.5, and values outside the
    /// range are clamped first.
    /// </summary>
    private static float Soft(float t) => Math.Clamp(t, 0, 1) is var x ? x * x * (3 - 2 * x) : 0;

    private static void Beam(Vector3 p, ref Clay c, bool upright, float offset, float half, float r)
    {
        float along = upright ? p.Y : p.X, across = (upright ? p.X : p.Y) - offset, z = p.Z;
        var grain = Grain(along, across * 0.35f, z * 0.2f);
        var body = MathF.Sqrt(across * across + z * z) - r;
        var end = Math.Abs(along) - half;
        // The formula of RoundRect applied to the round side and the flat end, which rounds the
        // rim of the end by 4 points. On the side, where body is 0, it still gives 4 - 4 = 0, so
        // the radius is kept.
        var d = Math.Min(Math.Max(body + 4, end + 4), 0) + MathF.Sqrt(MathF.Pow(Math.Max(body + 4, 0), 2) + MathF.Pow(Math.Max(end + 4, 0), 2)) - 4;
        c.Add(d - grain * 0.9f, Mix(WoodLight, Wood, grain * 1.5f - 0.2f), 0, 0.12f);
    }

    /// <summary>One turn of cord around a crossing of two beams, seen from the front.</summary>
    private static void Rope(Vector3 q, ref Clay c, float turn, float shift, float r, float lift = 0)
    {
        var t = TurnZ(q, turn);
        var reach = 25 - Math.Abs(shift) * 0.6f;
        // The cord bends back over the logs: 19 points high in the middle, 19 - 17.5 = 1.5 at 25
        // points out.
        var arch = 19 + lift - t.X * t.X * 0.028f;
        var y = t.Y - shift;
        var d = MathF.Sqrt(y * y + (t.Z - arch) * (t.Z - arch)) - r;
        d = Math.Max(d, Math.Abs(t.X) - reach);
        var twist = 0.5f + 0.5f * MathF.Sin(t.X * 1.3f + y * 0.9f);
        // Measuring to the arch straight along Z overstates the distance where the cord is steep;
        // the factor 0.7 takes some of that back.
        c.Add(d * 0.7f - twist * 0.25f, Mix(Straw, Hide, twist), 0, 0.05f);
    }

    private static void Stones(Vector3 p, ref Clay c)
    {
        const float at = 86;
        var inner = RoundRect(p, at, at, 6);
        c.Add(Slab(inner, p.Z + 5, 4, 1), Mix(Tan, Cream, MathF.Sqrt(Math.Clamp(-(inner + 12) / 20f, 0, 1))), 0, 0.02f);
        for (var side = 0; side < 4; side++)
        {
            // Sides 0 and 1 are top and bottom, 2 and 3 right and left; across is 0 on the middle
            // line of the row of stones.
            float along = side < 2 ? p.X : p.Y, across = (side < 2 ? p.Y : p.X) - (side % 2 == 0 ? at : -at);
            if (Math.Abs(across) > 26 || Math.Abs(along) > 78) continue;
            var x = along - MathF.Floor((along + 40) / 80) * 80;
            // x is wrapped to -40 up to 40, so 50 becomes -30. The neighbours at k = -1 and 1 are
            // needed for stones close to the wrap. Two stones are 43.2 and 35.2 wide and leave 1.6
            // of the 80 points for two gaps.
            for (var k = -1; k <= 1; k++)
            {
                Pebble(new Vector3(x - k * 80 + 18, across + 0.8f, p.Z), ref c, 21.6f, 11.5f, side);
                Pebble(new Vector3(x - k * 80 - 22, across - 0.8f, p.Z), ref c, 17.6f, 12.5f, side + 4);
            }
        }
        var q = new Vector3(Math.Abs(p.X) - at, Math.Abs(p.Y) - at, p.Z - 2);
        // The fold would give four mirrored corner stones; seeds 9 to 12 make them differ from one
        // another and from the edge stones, which use 0 to 7.
        Pebble(q, ref c, 18, 17, 9 + (p.X > 0 ? 1 : 0) + (p.Y > 0 ? 2 : 0));
    }

    private static void Pebble(Vector3 p, ref Clay c, float hw, float hh, float seed)
    {
        // The bumps are sampled from the stone's own centre, so a stone looks the same in each
        // repeat; only the seed sets it apart.
        var bump = Noise(new Vector3(p.X * 0.09f + seed * 7, p.Y * 0.09f, p.Z * 0.09f));
        var d = Box(p, Vector3.Zero, new Vector3(hw - 1.2f, hh, 11), 7) - bump * 2.2f;
        var tone = Noise(new Vector3(seed * 3.7f, 1, 2));
        c.Add(d * 0.8f, Mix(Stone, StoneLight, tone * 0.6f + bump * 0.35f), 0, 0.08f);
    }

    /// <summary>Distance along the nearest edge, running from -80 to 80 at the corners of a square of that size.</summary>
    private static (float Along, float Across) Edge(Vector3 p, float half) =>
        Math.Abs(p.X) > Math.Abs(p.Y) ? (p.Y, Math.Abs(p.X) - half) : (p.X, Math.Abs(p.Y) - half);

    private static void StretchedHide(Vector3 p, ref Clay c)
    {
        const float half = 90;
        var (along, _) = Edge(p, half);
        var wave = 1.5f * MathF.Sin(along / 80 * MathF.Tau) + 1.1f * MathF.Sin(along / 80 * MathF.Tau * 3 + 1);
        // The waves repeat after 80 and 80 / 3 points and fade out between 74 and 84, before the
        // corner. Together they reach at most 2.6, so the 3 points taken off keep the edge within
        // half.
        var flat = RoundRect(p, half, half, 22) + 3 + wave * Math.Clamp((84 - Math.Abs(along)) / 10, 0, 1);
        var inside = Math.Clamp(-flat / 26, 0, 1);
        c.Add(Slab(flat, p.Z, 6, 4), Mix(Mix(Tan, WoodLight, 0.35f), Hide, MathF.Sqrt(inside) * 1.1f), 0, 0.04f);
        // Stitches of leather cord, four to a repeat.
        var x = along - MathF.Round((along - 10) / 20) * 20 - 10;
        // Stitch centres are at 10, 30 and 50 on either side; the last ends at 50 + 5.4 + 1.9 =
        // 57.3, so this leaves the corners free without cutting one.
        if (Math.Abs(along) > 60) return;
        var (_, across) = Edge(p, half - 13);
        var stitch = new Vector2(Math.Max(Math.Abs(x) - 5.4f, 0), across).Length() - 1.9f;
        c.Add(MathF.Sqrt(MathF.Pow(Math.Max(stitch + 1.9f, 0), 2) + MathF.Pow(p.Z - 6, 2)) - 1.9f, Mix(Bark, Wood, 0.5f), 0.3f, 0.1f);
    }

    private static void Boards(Vector3 p, ref Clay c)
    {
        const float half = 85;
        float row = MathF.Floor((p.Y + 100) / 40), y = p.Y + 100 - row * 40 - 20;
        // The planks above and below the middle repeat keep their own grain, the repeat itself has one.
        var seed = Math.Abs(p.Y) < 40 ? row % 2 : row;
        float grain = Grain(p.X, y * 0.26f + seed * 9, seed, 0.45f), edge = RoundRect(p, half, half, 9);
        // The gap grows over the last 1.6 points of a plank's half height of 20. It lowers the
        // surface by up to 2.24 and darkens the colour to 0.6.
        var gap = Math.Clamp(1.6f - (20 - Math.Abs(y)), 0, 1.6f);
        var d = Slab(edge, p.Z, 8, 4) - grain * 0.8f + gap * 1.4f;
        c.Add(d * 0.9f, Mix(WoodLight, Wood, grain * 1.4f - 0.15f + gap * 0.5f) * (1 - gap * 0.25f), 0, 0.12f);
        // One nail per plank at each end. At 72 points from the middle it lies in the side
        // borders, so it is not repeated along the width.
        var nail = new Vector3(Math.Abs(p.X) - 72, y, p.Z - 8);
        c.Add(Egg(nail, Vector3.Zero, new Vector3(3.2f, 3.2f, 2.4f)), Mix(Slate, Stone, 0.6f), 0.4f, 0.4f);
    }

    private static void Sign(Vector3 p, ref Clay c)
    {
        // Zero in the middle 72 points, the part that is stretched. Edge wave, grain and crack
        // hang on it, so nothing there varies with X and stretching does not show.
        var far = Math.Clamp(Math.Abs(p.X) - 36, 0, 100);
        var wave = far > 0 ? 1.8f * MathF.Sin(p.Y * 0.32f + MathF.Sign(p.X)) : 0;
        var flat = RoundRect(p, 94 + wave, 30, 9);
        var grain = Noise(new Vector3(far * 0.03f * MathF.Sign(p.X), p.Y * 0.24f, 0));
        var crack = Math.Abs(p.Y - 4 - 2 * MathF.Sin(p.X * 0.08f));
        // The crack starts 62 points from the middle and is fully open at 82. Added to the
        // distance below, it sinks the surface.
        var split = far > 26 ? Math.Clamp(1.8f - crack, 0, 1.8f) * Math.Clamp((far - 26) / 20, 0, 1) : 0;
        c.Add(Slab(flat, p.Z, 9, 5) - grain * 0.9f + split, Mix(WoodLight, Wood, grain * 1.6f - 0.3f + split), 0, 0.15f);
        var nail = new Vector3(Math.Abs(p.X) - 80, p.Y, p.Z - 9);
        c.Add(Egg(nail, Vector3.Zero, new Vector3(4.5f, 4.5f, 3)), Bone, 0.5f, 0.4f);
    }

    /// <summary>A strip of cloth with folded ends that hang behind it.</summary>
    private static void Ribbon(Vector3 p, ref Clay c, Tone tone)
    {
        var q = new Vector3(Math.Abs(p.X), p.Y, p.Z);
        // The tails begin at 40, hidden behind the strip that reaches to 62 and lies further
        // forward. The small darker triangle below joins the two as the turned cloth.
        Span<Vector2> tail = [new(40, 10), new(81, 10), new(70, -7.5f), new(81, -25), new(40, -25)];
        c.Add(Slab(Polygon(new(q.X, q.Y), tail) - 0.6f, q.Z + 6, 2, 1.4f), tone.Mid * 0.72f, 0, 0.1f);
        Span<Vector2> fold = [new(44, -18), new(61, -18), new(46, -25)];
        c.Add(Slab(Polygon(new(q.X, q.Y), fold) - 0.4f, q.Z + 2, 2, 1), tone.Low * 0.8f, 0, 0.05f);
        var hem = Math.Clamp(1.4f - Math.Abs(Math.Abs(p.Y - 4) - 17), 0, 1);
        c.Add(Slab(RoundRect(p - new Vector3(0, 4, 0), 62, 22, 3), p.Z - 3, 4, 2.5f), Mix(Mix(tone.Mid, tone.Top, (p.Y - 4) / 44 + 0.35f), Cream, hem * 0.55f), 0, 0.15f);
    }
}
