/*
 * Holds the drawing steps of the signs, in a box of 100 by 100 with y growing downwards.
 * GlyphBaker.Symbol runs each with a fresh Pen, so a sign may end in cutting mode without touching
 * the next. Alphabet numbers them by their place in All, so an entry put in the middle shifts the
 * codes of those after it.
 */
namespace Tuppets.Content.Art;

/// <summary>Signs that live in the font, so that they take every text style.</summary>
public static class Signs
{
    /// <summary>
    /// The order within a sign matters, as Cut erases what is there so far. The clock fills a disc,
    /// cuts it down to a ring from 33 to 47, and needs Add before its hands, which would otherwise
    /// erase too.
    /// </summary>
    public static readonly (string Name, Action<Pen> Draw)[] All =
    [
        ("arrow", p => p.Shape(4, 50, 50, 8, 50, 32, 94, 32, 94, 68, 50, 68, 50, 92)),
        ("next", p => p.Shape(96, 50, 50, 8, 50, 32, 6, 32, 6, 68, 50, 68, 50, 92)),
        ("cross", p => p.Line(25, 18, 18, 82, 82).Line(25, 82, 18, 18, 82)),
        ("tick", p => p.Line(25, 13, 54, 38, 80, 87, 22)),
        ("plus", p => p.Line(27, 50, 13, 50, 87).Line(27, 13, 50, 87, 50)),
        ("minus", p => p.Line(27, 13, 50, 87, 50)),
        ("gear", Gear),
        ("lock", p => p.Line(14, 28, 50, 28, 30).Arc(50, 30, 22, 14, 180, 180).Line(14, 72, 30, 72, 50).Box(12, 42, 88, 96, 14).Cut().Circle(50, 64, 9).Line(10, 50, 66, 50, 80)),
        ("clock", p => p.Circle(50, 50, 47).Cut().Circle(50, 50, 33).Add().Line(11, 50, 28, 50, 50, 66, 58)),
        ("heart", p => p.Curve(b => { b.MoveTo(50, 94); b.CubicTo(10, 64, 0, 44, 5, 28); b.CubicTo(12, 4, 42, 4, 50, 26); b.CubicTo(58, 4, 88, 4, 95, 28); b.CubicTo(100, 44, 90, 64, 50, 94); })),
        ("bolt", p => p.Shape(66, 2, 14, 58, 44, 58, 34, 98, 86, 38, 56, 38)),
        ("star", Star),
        ("magnifier", p => p.Line(22, 66, 66, 88, 88).Circle(40, 40, 37).Cut().Circle(40, 40, 22)),
        ("down", p => p.Shape(10, 28, 90, 28, 50, 80)),
        ("up", p => p.Shape(10, 72, 90, 72, 50, 20)),
        ("info", p => p.Circle(50, 16, 14).Box(37, 38, 63, 96, 10)),
        ("alert", p => p.Shape(34, 4, 66, 4, 60, 62, 40, 62).Circle(50, 84, 13)),
        ("pencil", p => p.Line(28, 42, 58, 76, 24).Shape(20, 56, 44, 80, 6, 94)),
        ("music", p => p.Circle(22, 80, 16).Circle(74, 72, 16).Line(11, 32, 80, 32, 22, 84, 12, 84, 72).Shape(27, 16, 89, 4, 89, 28, 27, 40)),
        ("sound", p => p.Shape(4, 34, 24, 34, 50, 8, 50, 92, 24, 66, 4, 66).Arc(50, 50, 20, 11, -50, 100).Arc(50, 50, 42, 11, -50, 100)),
        ("person", p => p.Circle(50, 26, 23).Curve(b => { b.MoveTo(8, 96); b.CubicTo(8, 66, 28, 55, 50, 55); b.CubicTo(72, 55, 92, 66, 92, 96); b.Close(); })),
        ("again", p => p.Arc(50, 52, 33, 16, 0, 280).Shape(50, -4, 50, 42, 82, 19)),
        ("exit", p => p.Box(8, 6, 62, 94, 10).Cut().Box(24, 22, 62, 78, 0).Add().Line(16, 46, 50, 74, 50).Shape(66, 24, 98, 50, 66, 76)),
    ];

    private static void Star(Pen p)
    {
        Span<float> v = stackalloc float[20];
        for (var i = 0; i < 10; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 5);
            // Ten corners, 36 degrees apart and starting at the top, alternate between tip and
            // notch.
            float r = i % 2 == 0 ? 52 : 27;
            // The centre sits at 54 because the lower tips reach down less far than the top one
            // reaches up: the star spans y from 2 to about 96.
            v[i * 2] = 50 + s * r; v[i * 2 + 1] = 54 - c * r;
        }
        p.Shape(v);
    }

    private static void Gear(Pen p)
    {
        p.Circle(50, 50, 35);
        for (var i = 0; i < 4; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.PI / 4);
            // Four bars through the centre make eight teeth. The half length of 40 plus the cap of
            // 9 reaches 49, just within the box.
            p.Line(18, 50 + s * 40, 50 + c * 40, 50 - s * 40, 50 - c * 40);
        }
        // The hole comes last because the bars cross the centre.
        p.Cut().Circle(50, 50, 15);
    }
}
