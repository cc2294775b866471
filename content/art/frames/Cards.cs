/*
 * Lists the frames that carry content and shapes the bodies only they use. A model gets a point p
 * in canvas points, with the origin in the middle and Y upwards, and adds clay to c. Plates, wells
 * and knobs come from FrameKit. Pin and Speech first work out a flat outline distance, negative
 * inside, which then gives both the thickness through Slab and the colour from rim to face.
 */
using System.Numerics;
using static Tuppets.Content.Art.FrameKit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>What carries pictures and words: cards, slots, discs, speech bubbles, badges and the bases of pins.</summary>
public sealed class Cards : IFrames
{
    /// <summary>
    /// Bodies end a little inside their canvas to leave room for the outline: a card is 48 wide and
    /// its plate 44, so 2 points per side take an outline of 1.5. A border has to contain the whole
    /// corner, here 2 + 9 = 11 of 20 points, or stretching would distort the curve.
    /// </summary>
    public IEnumerable<Frame> All =>
    [
        new("card", 48, 48, 20, (Vector3 p, ref Clay c) => Plate(p, ref c, 22, 22, 9, Cream, Straw), Outline: 1.5f, Shadow: 4),
        new("card-on", 48, 48, 20, (Vector3 p, ref Clay c) => Plate(p, ref c, 22, 22, 9, Mix(Cream, Pale, 0.6f), Orange, 5), Outline: 1.5f, Shadow: 4),
        new("card-off", 48, 48, 20, (Vector3 p, ref Clay c) => Plate(p, ref c, 22, 22, 9, Mix(Hide, StoneLight, 0.6f) * 0.72f, Mix(Tan, Stone, 0.6f)), Outline: 1.5f, Shadow: 4),
        new("slot", 44, 44, 18, (Vector3 p, ref Clay c) => Well(p, ref c, 20.5f, 20.5f, 9, Mix(Hide, Tan, 0.4f), Hide, 5), Outline: 1.5f),
        new("slot-good", 44, 44, 18, (Vector3 p, ref Clay c) => Well(p, ref c, 20.5f, 20.5f, 9, Mix(Lime, Cream, 0.45f), Mix(Lime, Cream, 0.6f), 5), Outline: 1.5f),
        new("slot-bad", 44, 44, 18, (Vector3 p, ref Clay c) => Well(p, ref c, 20.5f, 20.5f, 9, Mix(Coral, Cream, 0.4f), Mix(Coral, Cream, 0.6f), 5), Outline: 1.5f),
        new("tip", 44, 44, 18, (Vector3 p, ref Clay c) => Plate(p, ref c, 20, 20, 8, Mix(Bark, Ink, 0.25f), Wood, 3), Outline: 1.5f, Shadow: 4),
        new("disc", 92, 92, 0, (Vector3 p, ref Clay c) => Disc(p, ref c, 43, 7), Shadow: 5),
        new("disc-down", 92, 92, 0, (Vector3 p, ref Clay c) => Disc(p, ref c, 43, 7, true), Shadow: 5),
        new("disc-small", 62, 62, 0, (Vector3 p, ref Clay c) => Disc(p, ref c, 28.5f, 4.5f), Shadow: 4),
        new("disc-small-down", 62, 62, 0, (Vector3 p, ref Clay c) => Disc(p, ref c, 28.5f, 4.5f, true), Shadow: 4),
        new("badge", 26, 26, 12, (Vector3 p, ref Clay c) => Knob(p, ref c, 11, Tone.Red), Outline: 1.6f),
        new("badge-green", 26, 26, 12, (Vector3 p, ref Clay c) => Knob(p, ref c, 11, Tone.Green), Outline: 1.6f),
        new("bubble", 60, 60, 25, (Vector3 p, ref Clay c) => Plate(p, ref c, 28, 28, 18, Cream, Hide), Shadow: 5),
        new("bubble-on", 60, 60, 25, (Vector3 p, ref Clay c) => Plate(p, ref c, 28, 28, 18, Lime, Leaf), Shadow: 5),
        new("pin_bubble_base", 64, 74, 0, (Vector3 p, ref Clay c) => Pin(p, ref c, Cream, Hide), Shadow: 4),
        new("pin_notification_base", 64, 74, 0, (Vector3 p, ref Clay c) => Pin(p, ref c, Lime, Leaf), Shadow: 4),
        new("pin_notification_assigned", 64, 74, 0, (Vector3 p, ref Clay c) => Pin(p, ref c, Mix(Ice, Cream, 0.3f), Sky), Shadow: 4),
        new("pin_notification_unassigned", 64, 74, 0, (Vector3 p, ref Clay c) => Pin(p, ref c, Mix(Coral, Cream, 0.35f), Red), Shadow: 4),
        new("pin_info_base", 64, 74, 0, (Vector3 p, ref Clay c) => Pin(p, ref c, Pale, Yellow), Shadow: 4),
        new("pin_speech_base", 76, 70, new(34, 30, 34, 34), Speech, Shadow: 4),
        new("pin_text_base", 60, 36, (24, 16), (Vector3 p, ref Clay c) => Plate(p, ref c, 28, 16, 12, Mix(Bark, Ink, 0.2f), Wood, 3), Outline: 1.6f, Shadow: 3),
    ];

    private static void Disc(Vector3 p, ref Clay c, float r, float thick, bool down = false)
    {
        float flat = MathF.Sqrt(p.X * p.X + p.Y * p.Y), a = MathF.Atan2(p.Y, p.X);
        // Sampling along a circle, not by the angle itself, avoids a seam in the grain where Atan2
        // jumps from pi to -pi.
        var grain = Noise(new Vector3(MathF.Cos(a) * 3, MathF.Sin(a) * 3, flat * 0.35f));
        var x = flat - r + thick;
        var face = Mix(Mix(Hide, Straw, 0.35f), Cream, p.Y / r * 0.8f + 0.5f);
        // The face ends on the centre line of the rim, at radius 36 for r = 43 and thick = 7, so
        // its edge is buried in the tube added next.
        c.Add(Slab(flat - r + thick, p.Z + 2, 5, 2), down ? face * new Vector3(0.86f, 0.78f, 0.66f) : face, 0, 0.1f);
        c.Add(MathF.Sqrt(x * x + p.Z * p.Z) - thick - grain * 0.6f, Mix(WoodLight, Wood, grain), 0, 0.2f);
    }

    /// <summary>A round plate whose point shows what it speaks of.</summary>
    private static void Pin(Vector3 p, ref Clay c, Vector3 face, Vector3 rim)
    {
        // The head sits 5 points above the middle to make room for the tip, which ends at 5 - 38.5
        // - 1.5 = -35, inside the half height of 37.
        var q = new Vector2(p.X, p.Y - 5);
        Span<Vector2> point = [new(-14, -22), new(14, -22), new(0, -38.5f)];
        float round = q.Length() - 29, flat = Math.Min(round, Polygon(q, point) - 1.5f);
        // Weight of a smooth union: 1 is pure circle, 0 pure point. While the two distances differ
        // by less than 6, the last term below rounds the notch between them; with both at 0 it
        // gives -0.75 - 1.5 = -2.25, where a plain minimum gives -1.5.
        var joint = Math.Clamp(0.5f + 0.5f * (Polygon(q, point) - round) / 6, 0, 1);
        flat = Math.Min(flat, round * joint + (Polygon(q, point) - 1.5f) * (1 - joint) - 6 * joint * (1 - joint));
        c.Add(Slab(flat, p.Z, 6, 4), Mix(rim, face, -flat / 6 - 0.35f), 0, 0.2f);
    }

    private static void Speech(Vector3 p, ref Clay c)
    {
        var body = RoundRect(p - new Vector3(0, 6, 0), 36, 27, 20);
        // The roots at -14 lie above the body's lower edge at 6 - 27 = -21, so tail and body
        // overlap without a gap. The whole tail is inside the bottom border of 34 points and keeps
        // its length when the bubble grows taller.
        Span<Vector2> tail = [new(-9, -14), new(9, -14), new(-3, -32)];
        var flat = Math.Min(body, Polygon(new(p.X, p.Y), tail) - 1.5f);
        c.Add(Slab(flat, p.Z, 5, 2.6f), Mix(Hide, Cream, -flat / 5 - 0.2f), 0, 0.05f);
    }
}
