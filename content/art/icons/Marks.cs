/*
 * Draws the signs of the interface and lists them in All, each with its name, view and size;
 * Aliases lets further names share a picture. A model is called with one point and a Clay, and
 * adds, cuts and paints in a fixed order, where later steps work on what the earlier ones left.
 * Simple signs such as Bolt, Heart, Star and Twinkle are open to other classes and are set into
 * larger models with Put, as are foods, tools and gems from elsewhere. Flat signs start as an
 * outline in X and Y that gets its thickness from Slab or Cut.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Signs of the interface: energy, love, done, wrong, missing, and the pictures of the menu.</summary>
public sealed class Marks : IIcons
{
    /// <summary>
    /// The list is built anew at each reading, the boulders' planes included, so it is better read
    /// once and kept. Icons with a badge shrink their subject to 0.86 and shift it up and to the
    /// left, because Alert takes the lower right corner. The crossed spears stand 0.14 before and
    /// behind the middle, so that they pass each other instead of running into one.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        new("blitz_i", Bolt, 0.3f, 0.12f, Size: Icon.Large),
        new("icon_spell_love_i", Heart, 0.25f, 0.1f, Size: Icon.Large),
        new("icon_experience", Star),
        new("rating/lit", Star, Size: Icon.Large),
        new("rating/unlit", (p, ref c) => TintedStar(p, ref c, StoneLight * 0.7f, StoneLight), Size: Icon.Large),
        new("icon_finish", (p, ref c) => { Coin(p, ref c, Tone.Green); Tick(p - V(0, 0, 0.16f), ref c); }, Size: Icon.Large),
        new("icon_finish_upgrade", (p, ref c) => { Coin(p, ref c, Tone.Green); Arrow(TurnZ((p - V(0, 0, 0.2f)) / 0.62f, 0), ref c, White, Cream); c.Distance *= 0.7f; }),
        new("error", (p, ref c) => { Warning(p, ref c); }, Size: Icon.Large),
        new("hint", Bulb, 0.2f, 0.1f, Size: Icon.Large),
        new("icon_sprite_missing", (p, ref c) => { Rocks(p, ref c, _ => StoneLight * 0.9f); Question(p - V(-0.14f, 0.06f, 0.62f), ref c, Maroon); }, 0.2f, 0.2f),
        new("icon_arrow", (p, ref c) => Arrow(p, ref c, Lime, Paint.Leaf), 0.3f, 0.1f),
        new("icon_trash", Trash, 0, 0.1f),
        new("icon_disconnected", Snapped, 0.2f, 0.15f, Size: Icon.Large),
        new("icon_currency_default", Money, 0.45f, 0.15f),
        new("icon_pray", Moon, 0.2f, 0.05f),
        new("kristall_verbindung", (p, ref c) => { c.Put(p, Magic.Gem, V(-0.5f, -0.1f), 0.56f); c.Put(p, Magic.Gem, V(0.5f, -0.1f), 0.56f); c.Put(p, Heart, V(0, 0.42f, 0.3f), 0.32f); }),
        new("opfern", (p, ref c) => { Bowl(p - V(0, -0.3f), ref c, Slate, Orange); c.Put(p, Flame, V(0, 0.18f), 0.72f); }, 0.2f, 0.25f, Size: Icon.Large),
        Boulder(1), Boulder(2), Boulder(3),
        new("menu/food", Meals.Roast, 0.1f, 0.15f, Size: Icon.Large),
        new("icon_food_needed", (p, ref c) => { c.Put(p, Meals.Roast, V(-0.12f, 0.1f), 0.86f); Alert(p, ref c); }, 0.1f, 0.15f, Size: Icon.Large),
        new("icon_missing_materials", (p, ref c) => { c.Put(p, (q, ref k) => Rocks(q, ref k, _ => Mix(Stone, StoneLight, 0.6f)), V(-0.12f, 0.1f), 0.86f); Alert(p, ref c); }, 0.2f, 0.25f),
        new("icon_missing_production", (p, ref c) => { c.Put(p, Gear, V(-0.12f, 0.1f), 0.86f); Alert(p, ref c); }),
        new("speech_bubble_tool_missing", (p, ref c) => { c.Put(p, (q, ref k) => Tools.Axe(q, ref k, Stone, StoneLight, Straw), V(-0.12f, 0.1f), 0.86f); Alert(p, ref c); }),
        new("icon_working_option_1", (p, ref c) => Hourglass(p, ref c, 1), 0.2f, 0.15f),
        new("icon_working_option_2", (p, ref c) => Hourglass(p, ref c, 2), 0.2f, 0.15f),
        new("icon_working_option_3", (p, ref c) => Hourglass(p, ref c, 3), 0.2f, 0.15f),
        new("icon_working_option_4", (p, ref c) => { Hourglass(p, ref c, 1); c.Put(p, Bolt, V(0.5f, -0.4f, 0.5f), 0.56f); }, 0.2f, 0.15f),
        new("icon_hunting", (p, ref c) => { Tools.Spear(p - V(0, 0, -0.14f), ref c, Stone, StoneLight, Red); Tools.Spear(V(-p.X, p.Y, p.Z - 0.14f), ref c, Stone, StoneLight, Teal); }),
        new("build_icon", (p, ref c) => Tools.Hammer(p, ref c, Stone, StoneLight, Straw), 0.35f, 0.12f, Size: Icon.Large),
        new("research_icon", Painted, 0.3f, 0.12f, Size: Icon.Large),
        new("menu/tasks", Tablet, 0.35f, 0.12f),
        new("menu/settings", Gear, 0.35f, 0.2f),
        new("menu/shop", Shop, 0.4f, 0.25f),
        new("menu/store", (p, ref c) => { Materials.Basket(p, ref c); c.Put(p, Crops.Carrot, V(-0.3f, 0.26f), 0.5f, 0.5f); c.Add(Ball(p, V(0.12f, 0.14f, 0.3f), 0.27f), Red, 0, 0.7f); c.Add(Ball(p, V(0.42f, 0.1f, 0), 0.24f), Orange, 0, 0.7f); }, 0.3f, 0.35f),
        new("menu/map", Map, 0.2f, 0.95f),
        new("menu/messages", Letter, 0.25f, 0.3f),
        new("menu/ranking", Trophy, 0.25f, 0.15f),
        new("menu/gift", Gift, 0.4f, 0.3f, Size: Icon.Large),
        new("menu/cave", Cave, 0.3f, 0.2f),
        new("menu/music", Drum, 0.3f, 0.35f),
        new("menu/sound", Horn, 0.3f, 0.2f),
        new("menu/help", (p, ref c) => { Coin(p, ref c, Tone.Blue); Question(p - V(0, 0, 0.18f), ref c, White); }),
        new("menu/language", (p, ref c) => Bubbles(p, ref c), 0.2f, 0.1f),
        new("menu/camera", Handprint, 0.25f, 0.12f),
        new("menu/time", (p, ref c) => Hourglass(p, ref c, 1), 0.2f, 0.15f),
    ];

    /// <summary>
    /// The second name need not stand in the list above: the premium currency points to an icon
    /// that this class does not make. Renaming an icon in All means following it here too.
    /// </summary>
    public IEnumerable<(string Name, string Of)> Aliases =>
    [
        ("icon_currency_premium", "products/icon_product_currency_premium"), ("icon_diamond", "products/icon_product_currency_premium"), ("icon_money", "icon_currency_default"),
        ("icon_finish_2", "icon_finish"), ("icon_finish_3", "icon_finish"), ("icon_star", "icon_experience"), ("icon_energy", "blitz_i"),
        ("bundles/products", "menu/store"), ("ui/bar_full_blue", "fill-red"), ("icon_fillbar", "opfern"),
        ("features/food", "icon_food_needed"), ("features/working_options", "icon_working_option_2"),
        ("pin_cave", "menu/cave"), ("pin_cave_paintings", "research_icon"), ("pin_cave_deco", "menu/cave"),
        ("pin_cave_deco_chamber_storage", "menu/cave"), ("pin_cave_deco_chamber_events", "menu/cave"),
        ("finish_production", "icon_finish"), ("finish_repair", "icon_finish"), ("finish_construction", "icon_finish"), ("finish_sacrifice", "icon_finish"), ("finish_praying", "icon_finish"),
        ("finish_material_supplier", "icon_finish"), ("finish_baby", "icon_finish"),
    ];

    /// <summary>One of the boulders around the altar's bowl. The third bears a painted sign.</summary>
    private static Icon Boulder(int kind)
    {
        // Worked out once per boulder and kept by the lambda, which runs for every point. The kind
        // changes the first argument and with it the stone.
        var planes = Rock(40 + kind, 16, V(0.92f, 0.8f, 0.66f));
        return new($"altar/boulder_{kind}", (p, ref c) =>
        {
            // Moss grows where this falls below zero, above a ragged line at 0.5 or higher.
            // Shifting the noise by kind gives each boulder another line.
            float moss = 0.5f + 0.3f * Noise(p * 4 + V(kind, 0)) - p.Y, ring = MathF.Sqrt(p.X * p.X + p.Y * p.Y);
            var stone = Mix(Stone * 0.8f, StoneLight, p.Y * 0.5f + 0.55f + 0.12f * Noise(p * 9));
            c.Add(Facets(p, planes, 0.04f), kind != 3 && moss < 0 ? Paint.Leaf * (0.75f + 0.25f * Noise(p * 8)) : stone, 0, 0.1f);
            // The sign is a ring from 0.28 to 0.44 around a dot of 0.12. As ring leaves out Z, the
            // test for the front is needed to keep it off the back.
            if (kind == 3 && p.Z > 0) c.Paint(Math.Min(Math.Abs(ring - 0.36f) - 0.08f, ring - 0.12f), Mix(Red, Rust, 0.5f), 0.03f);
        }, 0.15f, 0.2f, Size: Icon.Large);
    }

    /// <summary>
    /// The farthest corner lies about 1.06 from the middle, and 0.04 is added all round. That still
    /// fits the 1.25 that Put allows a model; a larger bolt might not.
    /// </summary>
    public static void Bolt(Vector3 p, ref Clay c) =>
        c.Add(Kit.Cut(p, [new(0.16f, 0.95f), new(-0.6f, -0.12f), new(-0.08f, -0.1f), new(-0.28f, -0.95f), new(0.6f, 0.2f), new(0.08f, 0.18f), new(0.46f, 0.95f)], 0.24f, 0.16f) - 0.04f, Mix(Orange, Yellow, p.Y + 0.6f), 0, 0.5f, 0.25f);

    public static void Star(Vector3 p, ref Clay c) => TintedStar(p, ref c, Orange, Yellow);

    /// <summary>
    /// The colours go from below to above, the other way round than in Arrow.
    /// </summary>
    private static void TintedStar(Vector3 p, ref Clay c, Vector3 below, Vector3 above)
    {
        Span<Vector2> v = stackalloc Vector2[10];
        for (var i = 0; i < 10; i++)
        {
            var (s, o) = MathF.SinCos(i * MathF.PI / 5);
            // Sine serves as X and cosine as Y, so corner 0 points straight up. Even corners are
            // tips, odd ones notches; with the shift of 0.04 and the rounding of 0.08 the top tip
            // ends near 0.9.
            v[i] = new Vector2(s, o) * (i % 2 == 0 ? 0.86f : 0.46f) - new Vector2(0, 0.04f);
        }
        var flat = Polygon(new(p.X, p.Y), v) - 0.08f;
        // The thickness grows with the distance from the edge, from 0.16 up to at most 0.35, which
        // puffs the star up like a cushion.
        c.Add(Slab(flat, p.Z, 0.16f + Math.Clamp(-flat, 0, 0.34f) * 0.55f, 0.1f) * 0.85f, Mix(below, above, p.Y + 0.7f), 0, 0.5f, 0.15f);
    }

    public static void Twinkle(Vector3 p, ref Clay c)
    {
        // The sum of the roots gives four hollow-sided rays. Halving d and taking off 0.03 amounts
        // to a limit of 1.01 instead of 0.95, so the tips reach 1.01 squared, about 1.02.
        var d = MathF.Sqrt(Math.Abs(p.X)) + MathF.Sqrt(Math.Abs(p.Y)) - 0.95f;
        c.Add(Math.Max(d * 0.5f, Math.Abs(p.Z) - 0.1f) - 0.03f, White, 0, 0.5f, 0.8f);
    }

    public static void Heart(Vector3 p, ref Clay c)
    {
        // Mirrored softly, or a crease would run down its middle.
        var q = V(MathF.Sqrt(p.X * p.X + 0.04f * Math.Clamp(0.6f - p.Y, 0, 0.8f) * Math.Clamp(p.Y + 0.8f, 0, 1)), p.Y);
        // Only one half is modelled, a stick from the thick lobe to the narrow tip; q.X is never
        // negative and supplies the other. The softening in q ends at Y 0.6 and -0.8, so the cleft
        // and the tip stay sharp. Stretching Z by 1.3 makes the heart flatter, and the 0.72 makes
        // up for the distances this overstates.
        c.Add(Stick(V(q.X, q.Y, p.Z * 1.3f), V(0.4f, 0.26f), V(0, -0.66f), 0.48f, 0.12f) * 0.72f, Mix(Red, Mix(Coral, Pink, 0.4f), p.Y + 0.4f), 0.12f, 0.75f, 0.08f);
    }

    public static void Moon(Vector3 p, ref Clay c)
    {
        // The larger of the two values keeps what is inside the big disc and outside the small
        // one, leaving a crescent open to the right, where the twinkles go.
        float big = new Vector2(p.X + 0.1f, p.Y).Length() - 0.86f, hole = 0.7f - new Vector2(p.X - 0.34f, p.Y - 0.2f).Length(), flat = Math.Max(big, hole);
        c.Add(Slab(flat, p.Z, 0.12f + Math.Clamp(-flat, 0, 0.3f) * 0.6f, 0.1f) * 0.85f, Mix(Yellow, Pale, p.Y + 0.5f), 0, 0.3f, 0.3f);
        c.Put(p, Twinkle, V(0.48f, 0.3f), 0.34f);
        c.Put(p, Twinkle, V(0.3f, -0.14f), 0.2f);
    }

    public static void Hand(Vector3 p, ref Clay c)
    {
        var d = Egg(p, V(0, -0.3f), V(0.42f, 0.46f, 0.2f));
        // The fingers spread from a step of 0.2 at the palm to 0.3 at the tips. Measuring from 1.4
        // rather than 1.5 makes the second one the longest, at 0.57.
        for (var i = 0; i < 4; i++) d = Math.Min(d, Stick(p, V(-0.3f + i * 0.2f, -0.1f), V(-0.46f + i * 0.3f, 0.62f - 0.12f * Math.Abs(i - 1.4f)), 0.125f, 0.115f));
        d = Math.Min(d, Stick(p, V(0.26f, -0.4f), V(0.76f, 0.02f), 0.14f, 0.11f));
        c.Add(Math.Max(d, Math.Abs(p.Z) - 0.2f), Red, 0.03f, 0.1f);
    }

    public static void Coin(Vector3 p, ref Clay c, Tone tone)
    {
        var r = new Vector2(p.X, p.Y).Length();
        // The dark rim begins to fade at radius 0.82 and has given way to the tone at about 0.74.
        // The face lies at Z 0.2, so a sign on the coin needs about that depth to show.
        c.Add(Slab(r - 0.92f, p.Z, 0.2f, 0.12f), Mix(tone.Low, tone.At(p.Y * 0.7f + 0.4f), (0.82f - r) * 12), 0, 0.4f);
    }

    private static void Tick(Vector3 p, ref Clay c)
    {
        var a = V(-0.44f, 0, 0.06f);
        // Both strokes share this point, which closes the corner of the tick.
        var b = V(-0.1f, -0.36f, 0.06f);
        c.Add(Math.Min(Stick(p, a, b, 0.15f, 0.15f), Stick(p, b, V(0.46f, 0.4f, 0.06f), 0.15f, 0.15f)), White, 0.02f, 0.3f);
    }

    private static void Question(Vector3 p, ref Clay c, Vector3 color)
    {
        float a = MathF.Atan2(p.Y - 0.2f, p.X), r = new Vector2(p.X, p.Y - 0.2f).Length() - 0.26f;
        // The hook is a tube around a circle of radius 0.26, left open at the lower left. Outside
        // the angles a distance of 9 takes it out of the choice, and the stem takes over near the
        // end at -1.4.
        var arc = a is > -1.4f and < 2.9f || a < -3.2f ? MathF.Sqrt(r * r + p.Z * p.Z) - 0.11f : 9;
        c.Add(Math.Min(arc, Math.Min(Stick(p, V(0.02f, -0.06f), V(0, -0.24f), 0.11f, 0.11f), Ball(p, V(0, -0.54f), 0.14f))) * 0.8f, color, 0.01f, 0.3f);
        // Rounds off the hook's other end, where the tube would stop in a flat cut at angle 2.9.
        c.Add(Ball(p, V(-0.25f, 0.26f), 0.11f), color, 0.01f, 0.3f);
    }

    /// <summary>A red corner badge: something is wanting.</summary>
    public static void Alert(Vector3 p, ref Clay c)
    {
        // The badge is fixed to the corner and to Z 0.62 in front, so the subject must leave that
        // place free. It is added after the subject, at full size.
        var q = p - V(0.56f, -0.5f, 0.62f);
        var r = new Vector2(q.X, q.Y).Length();
        c.Add(Slab(r - 0.42f, q.Z, 0.1f, 0.08f), Mix(Maroon, Mix(Red, Coral, q.Y + 0.4f), (0.36f - r) * 16), 0, 0.4f);
        c.Add(Math.Min(Stick(q, V(0, 0.22f, 0.1f), V(0, -0.02f, 0.1f), 0.085f, 0.06f), Ball(q, V(0, -0.2f, 0.1f), 0.08f)), White, 0.01f, 0.3f);
    }

    /// <summary>
    /// Takes the upper colour first, then the lower one.
    /// </summary>
    public static void Arrow(Vector3 p, ref Clay c, Vector3 top, Vector3 low) =>
        c.Add(Kit.Cut(p, [new(0, 0.86f), new(0.78f, 0.02f), new(0.34f, 0.02f), new(0.34f, -0.78f), new(-0.34f, -0.78f), new(-0.34f, 0.02f), new(-0.78f, 0.02f)], 0.22f, 0.14f) - 0.07f, Mix(low, top, p.Y * 0.7f + 0.55f), 0, 0.5f);

    private static void Warning(Vector3 p, ref Clay c)
    {
        // A round pebble rather than a road sign: it mostly says "not yet" or "no room".
        var flat = Polygon(new(p.X, p.Y), [new(0, 0.46f), new(0.5f, -0.36f), new(-0.5f, -0.36f)]) - 0.4f;
        // Taking 0.4 off a small triangle has made it almost round. The rust rim is 0.04 deep and
        // has turned fully to orange and yellow at 0.16.
        c.Add(Slab(flat, p.Z, 0.2f, 0.16f), Mix(Rust, Mix(Orange, Yellow, p.Y + 0.6f), -flat * 9 - 0.4f), 0, 0.5f);
        var q = TurnZ(p, -0.12f);
        c.Add(Math.Min(Stick(q, V(0, 0.36f, 0.24f), V(0, -0.06f, 0.24f), 0.17f, 0.11f), Ball(q, V(0, -0.4f, 0.24f), 0.15f)), Maroon, 0.02f, 0.4f);
    }

    private static void Bulb(Vector3 p, ref Clay c)
    {
        // Glow-worms in a gourd.
        c.Add(Turned(p, [new(0.2f, -0.5f), new(0.3f, -0.3f), new(0.62f, 0.1f), new(0.62f, 0.42f), new(0.36f, 0.76f), new(0, 0.86f)], 0.06f), Mix(Orange, Pale, p.Y * 0.7f + 0.6f), 0, 0.8f, 0.55f);
        // The rings sit 0.15 apart and, with a radius of 0.09 each, overlap into one ribbed neck.
        for (var i = 0; i < 3; i++) c.Add(Ring(TurnZ(p - V(0, -0.5f - i * 0.15f), 0.08f), Vector3.Zero, 0.22f, 0.09f), i % 2 == 0 ? Paint.Wood : WoodLight, 0.01f, 0.1f);
        // The five rays fan out evenly from -1.4 to 1.4, measured from straight up, around the
        // middle of the gourd at Y 0.26.
        for (var i = 0; i < 5; i++) c.Add(Stick(p, V(0, 0.26f) + V(MathF.Sin(i * 0.7f - 1.4f), MathF.Cos(i * 0.7f - 1.4f)) * 0.94f, V(0, 0.26f) + V(MathF.Sin(i * 0.7f - 1.4f), MathF.Cos(i * 0.7f - 1.4f)) * 1.12f, 0.065f, 0.065f), Yellow, 0, 0.3f, 0.5f);
    }

    // Mostly shown at 24 points, where only lid, handle and three grooves are left of it.
    private static void Trash(Vector3 p, ref Clay c)
    {
        // The grooves are colour alone, not cut into the bin. The outer pair leans with the wall,
        // by 0.06 for each unit of height.
        var groove = Math.Min(MathF.Abs(p.X), MathF.Abs(MathF.Abs(p.X) - 0.32f - p.Y * 0.06f)) - 0.05f;
        // Ends the grooves at Y 0.1 and -0.66, short of the lid and the foot.
        groove = Math.Max(groove, MathF.Abs(p.Y + 0.28f) - 0.38f);
        c.Add(Turned(p, [new(0.5f, -0.88f), new(0.62f, 0.28f)], 0.08f), Mix(Ink, StoneLight, groove * 40), 0, 0.2f);
        c.Add(Solid.Log(p, V(0, 0.4f), V(0, 0.6f), 0.8f, 0.07f), Stone, 0, 0.3f);
        c.Add(Box(p, V(0, 0.72f), V(0.26f, 0.12f, 0.14f), 0.07f), Stone, 0.02f, 0.3f);
    }

    private static void Snapped(Vector3 p, ref Clay c)
    {
        foreach (var s in new[] { -1f, 1f })
        {
            // Changing the sign of both X and Y is a half turn, not a mirroring: one end of the
            // rope rises to the right, the other falls to the left.
            var q = V(p.X * s, p.Y * s, p.Z);
            // The same wave drives colour and thickness, so the light strands are also the raised
            // ones.
            var twist = 0.5f + 0.5f * MathF.Sin(q.X * 20 + q.Y * 14);
            c.Add(Stick(q, V(0.26f, 0.06f), V(1, 0.42f), 0.17f, 0.17f) - twist * 0.02f, Mix(Straw * 0.85f, Hide, twist), 0, 0.05f);
            for (var i = -1; i <= 1; i++) c.Add(Stick(q, V(0.3f, 0.08f), V(0.1f, 0.03f + i * 0.2f, i * 0.05f), 0.06f, 0.025f), Straw, 0.02f);
        }
        c.Add(Math.Min(Stick(p, V(-0.1f, 0.56f), V(-0.2f, 0.86f), 0.06f, 0.04f), Math.Min(Stick(p, V(0.12f, -0.56f), V(0.22f, -0.84f), 0.06f, 0.04f), Math.Min(Stick(p, V(0.06f, 0.6f), V(0.12f, 0.92f), 0.06f, 0.04f), Stick(p, V(-0.06f, -0.58f), V(-0.1f, -0.9f), 0.06f, 0.04f)))), Red, 0, 0.3f);
    }

    private static void Money(Vector3 p, ref Clay c)
    {
        // A wheel of stone, as large as trust.
        float r = new Vector2(p.X, p.Y).Length(), a = MathF.Atan2(p.Y, p.X);
        // The larger value leaves a ring between the hole of 0.24 and the rim of 0.92.
        c.Add(Slab(Math.Max(r - 0.92f, 0.24f - r), p.Z, 0.2f, 0.09f) - 0.02f * Noise(p * 4), Mix(Mix(Tan, Orange, 0.4f), Mix(Yellow, Hide, 0.4f), p.Y * 0.5f + 0.5f), 0, 0.35f);
        // The sine of four times the angle passes zero eight times, which gives eight strokes
        // between radius 0.42 and 0.74. The factor r turns a width in angle roughly into a length.
        if (p.Z > 0) c.Paint(Math.Max(Math.Abs(r - 0.58f) - 0.16f, (MathF.Abs(MathF.Sin(a * 4)) - 0.35f) * r * 0.3f), Rust * 0.8f, 0.02f);
    }

    public static void Gear(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.15f);
        float a = MathF.Atan2(q.Y, q.X), r = MathF.Sqrt(q.X * q.X + q.Y * q.Y);
        // Cutting off the boosted cosine makes flat teeth with steep flanks: eight of them, at
        // radius 0.92, with gaps at 0.68.
        var tooth = Math.Clamp(MathF.Cos(a * 8) * 2.2f, -1, 1);
        // Where the noise is high, the distance grows by 0.012, which leaves shallow chips in the
        // stone.
        c.Add(Slab(Math.Max((r - 0.8f - 0.12f * tooth) * 0.75f, 0.26f - r), q.Z, 0.24f, 0.06f) * 0.85f + (Noise(q * 5) > 0.62f ? 0.012f : 0), Mix(Stone, StoneLight, q.Y * 0.6f + 0.55f), 0, 0.15f);
        // A raised ring on the front face only, as its middle lies at Z 0.24.
        c.Add(MathF.Sqrt((r - 0.44f) * (r - 0.44f) + (q.Z - 0.24f) * (q.Z - 0.24f)) - 0.07f, StoneLight, 0.04f, 0.15f);
    }

    /// <summary>Sand in glass between two boards; more sand stands for more hours.</summary>
    private static void Hourglass(Vector3 p, ref Clay c, int hours)
    {
        var q = TurnZ(p, 0.12f);
        // The sand is colour on the glass. Below, its level rises by 0.16 an hour, with a small
        // heap towards the middle; above, it sinks by 0.12. For one hour the levels are about -0.5
        // and 0.5, for three -0.18 and 0.26.
        var sand = q.Y < -0.66f + hours * 0.16f + 0.1f * (1 - new Vector2(q.X, q.Z).Length()) || (q.Y > 0.05f && q.Y < 0.62f - hours * 0.12f);
        c.Add(Turned(q, [new(0.5f, -0.74f), new(0.52f, -0.5f), new(0.1f, 0), new(0.52f, 0.5f), new(0.5f, 0.74f)], 0.03f), sand ? hours == 3 ? Violet : hours == 2 ? Orange : Yellow : Ice, 0, 0.9f, 0.12f);
        // The sign serves twice: for the lower and upper board, and for the left and right post.
        foreach (var s in new[] { -1f, 1f })
        {
            c.Add(Solid.Log(q, V(0, s * 0.74f), V(0, s * 0.94f), 0.68f, 0.06f), Mix(WoodLight, Paint.Wood, Noise(V(q.X * 4, q.Y, q.Z * 14))), 0, 0.12f);
            c.Add(Stick(q, V(s * 0.56f, -0.8f, 0.14f), V(s * 0.56f, 0.8f, 0.14f), 0.07f, 0.07f), Paint.Wood, 0, 0.12f);
        }
    }

    private static void Tablet(Vector3 p, ref Clay c)
    {
        var q = TurnZ(p, 0.07f);
        var d = Kit.Cut(q, [new(-0.62f, -0.84f), new(0.56f, -0.8f), new(0.66f, 0.42f), new(0.5f, 0.8f), new(-0.4f, 0.86f), new(-0.64f, 0.6f)], 0.2f, 0.1f) - 0.02f;
        c.Add(d, Mix(Hide, Cream, Noise(q * 4)), 0, 0.12f);
        // Marks belong on the front alone, and points well off the surface can skip them.
        if (q.Z < 0 || d > 0.05f) return;
        // Without Z the strokes work as stencils, whatever the depth of the face.
        var flat = V(q.X, q.Y);
        for (var i = 0; i < 3; i++)
        {
            var y = 0.48f - i * 0.46f;
            // The first two rows are ticked in green; the third stays pale, as a task still open.
            c.Paint(Math.Min(Stick(flat, V(-0.44f, y), V(-0.34f, y - 0.11f), 0.05f, 0.05f), Stick(flat, V(-0.34f, y - 0.11f), V(-0.14f, y + 0.13f), 0.05f, 0.05f)), i < 2 ? Paint.Leaf * 0.85f : Tan, 0.02f);
            c.Paint(Stick(flat, V(0.08f, y), V(0.42f, y - 0.01f), 0.045f, 0.045f), Paint.Wood, 0.02f);
        }
    }

    /// <summary>A standing stone with a painted spiral: what the tribe has found out.</summary>
    private static void Painted(Vector3 p, ref Clay c)
    {
        var bump = Noise(p * 2.6f);
        // The half width depends on Y, so the stone narrows from 0.75 near the foot to 0.57 near
        // the top.
        c.Add(Box(TurnZ(p, 0.06f), V(0, 0), V(0.66f - 0.1f * p.Y, 0.92f, 0.34f), 0.26f) * 0.9f - 0.05f * bump, Mix(Stone, StoneLight, p.Y * 0.4f + 0.5f + bump * 0.2f), 0, 0.1f);
        // Counts how many windings, 0.19 apart, lie between the middle and the point, less the
        // part of a turn already gone. Where the angle jumps, this changes by exactly 1, which the
        // rounding below swallows, so the spiral has no seam.
        float a = MathF.Atan2(p.Y - 0.14f, p.X), r = new Vector2(p.X, p.Y - 0.14f).Length(), at = (a + MathF.PI) / MathF.Tau, turn = r / 0.19f - at;
        // The gap to the nearest winding is a part of a turn; times 0.19 it becomes a length. The
        // line is thus about 0.1 wide.
        if (p.Z > 0.1f && r < 0.5f) c.Paint((Math.Abs(turn - MathF.Round(turn)) - 0.26f) * 0.19f, Red, 0.02f);
        if (p.Z > 0.1f) for (var i = -1; i <= 1; i++) c.Paint(Ball(V(p.X, p.Y), V(i * 0.26f, -0.62f), 0.08f), i == 0 ? Orange : Red, 0.02f);
    }

    private static void Handprint(Vector3 p, ref Clay c)
    {
        c.Add(Box(p, Vector3.Zero, V(0.8f, 0.9f, 0.2f), 0.2f) - 0.05f * Noise(p * 2.6f), Mix(Stone, StoneLight, p.Y * 0.4f + 0.6f), 0, 0.1f);
        // The slab's face lies at about 0.2, so at 0.22 the hand stands out as a relief instead of
        // being painted on.
        c.Put(p, Hand, V(-0.04f, 0.04f, 0.22f), 0.76f);
    }

    private static void Shop(Vector3 p, ref Clay c)
    {
        foreach (var x in new[] { -0.68f, 0.68f }) c.Add(Solid.Log(p, V(x, -0.86f, 0.42f), V(x, 0.3f, 0.42f), 0.075f, 0.03f), Paint.Wood, 0, 0.08f);
        c.Add(Box(p, V(0, -0.52f, 0.2f), V(0.74f, 0.36f, 0.34f), 0.05f), Mix(WoodLight, Paint.Wood, Noise(V(p.X * 2.5f, p.Y * 14, p.Z * 3))), 0, 0.08f);
        c.Add(Box(p, V(0, -0.17f, 0.26f), V(0.82f, 0.06f, 0.42f), 0.04f), Straw, 0, 0.12f);
        // The awning falls towards the front, from 0.5 at Z 0.1 to 0.19 at the lip.
        float slope = 0.5f - (p.Z - 0.1f) * 0.42f, scallop = 0.06f * MathF.Abs(MathF.Sin((p.X + 0.02f) * 4.7f));
        // As the lip's half height grows, its middle sinks by nearly as much: the upper edge stays
        // near 0.41 while the lower one hangs in bows between 0.07 and -0.04.
        float roof = Box(p - V(0, slope, 0.1f), V(0, 0.08f, 0.12f), V(0.94f, 0.1f, 0.66f), 0.07f), lip = Box(p, V(0, 0.24f - scallop * 0.9f, 0.84f), V(0.94f, 0.17f + scallop, 0.07f), 0.05f);
        // One bow of the lip is 0.67 wide, just a red and a cream stripe together. The shared
        // offset of 0.02 keeps both in step.
        c.Add(Math.Min(roof, lip) * 0.85f, MathF.Sin((p.X + 0.02f) * 9.4f) > 0 ? Red : Cream, 0.02f, 0.15f);
        c.Add(Ball(p, V(-0.38f, 0, 0.34f), 0.17f), Red, 0, 0.6f);
        c.Add(Ball(p, V(-0.1f, -0.01f, 0.42f), 0.15f), Orange, 0, 0.6f);
        c.Add(Egg(p, V(0.32f, 0.03f, 0.34f), V(0.16f, 0.21f, 0.16f)), Ice, 0, 0.6f);
    }

    private static void Map(Vector3 p, ref Clay c)
    {
        // The fourth power leaves the middle flat and lifts the sheet only near its ends, by 0.14
        // at X 0.96.
        var curl = 0.16f * p.X * p.X * p.X * p.X;
        var q = p - V(0, curl);
        c.Add(Box(q, Vector3.Zero, V(0.96f, 0.07f, 0.7f), 0.05f) * 0.7f, Mix(Hide, Tan, Noise(q * 3) * 0.8f), 0, 0.05f);
        var river = Math.Abs(q.Z - 0.24f * MathF.Sin(q.X * 3.4f)) - 0.1f;
        c.Paint(river, Sky, 0.03f);
        // The height is left out of the marks on the sheet, so they follow its curl.
        c.Paint(Ball(V(q.X, 0, q.Z), V(-0.56f, 0, -0.42f), 0.22f), Paint.Leaf, 0.03f);
        for (var i = 0; i < 3; i++) c.Paint(Ball(V(q.X, 0, q.Z), V(-0.3f + i * 0.24f, 0, 0.5f - i * 0.07f), 0.045f), Maroon, 0.02f);
        c.Paint(Math.Min(Stick(V(q.X, 0, q.Z), V(0.46f, 0, 0.26f), V(0.68f, 0, 0.48f), 0.045f, 0.045f), Stick(V(q.X, 0, q.Z), V(0.46f, 0, 0.48f), V(0.68f, 0, 0.26f), 0.045f, 0.045f)), Red, 0.02f);
        c.Add(Cone(p, V(0.36f, 0.06f, -0.38f), 0.42f, 0.24f, 0.02f), p.Y > 0.32f ? White : Stone, 0.02f);
    }

    private static void Letter(Vector3 p, ref Clay c)
    {
        // Bark bound with cord, a feather under it.
        Materials.Feather(TurnX(p - V(0.16f, 0.36f, -0.2f), -0.5f), ref c, 0.7f, Teal);
        c.Add(Box(TurnZ(p, 0.06f), V(0, -0.12f), V(0.86f, 0.56f, 0.12f), 0.06f), Mix(Hide, Cream, Noise(p * 3)), 0, 0.08f);
        // The bark's own frame, with the same turn and middle as the box above; flap, seal and
        // heart would slip if only one were changed.
        var q = TurnZ(p, 0.06f) - V(0, -0.12f);
        // Draws the flap as a V, from 0.5 at the sides down to about -0.08 in the middle, where
        // the seal covers its point.
        if (q.Z > 0) c.Paint(Math.Abs(q.Y - 0.5f + Math.Max(0, 0.78f - Math.Abs(q.X)) * 0.74f) - 0.03f, Tan * 0.8f, 0.03f);
        c.Add(Egg(q, V(0, -0.06f, 0.12f), V(0.21f, 0.21f, 0.1f)), Red, 0, 0.6f);
        c.Put(q, Heart, V(0, -0.06f, 0.2f), 0.12f);
    }

    public static void Trophy(Vector3 p, ref Clay c)
    {
        var gold = Mix(Orange, Yellow, p.Y * 0.7f + 0.6f);
        c.Add(Turned(p, [new(0.16f, -0.5f), new(0.1f, -0.2f), new(0.36f, -0.02f), new(0.58f, 0.4f), new(0.6f, 0.78f), new(0.46f, 0.78f)], 0.05f), gold, 0, 0.9f);
        // A ring lies flat around the upright axis, so a quarter turn about X is needed to stand
        // it up as a handle.
        foreach (var s in new[] { -1f, 1f }) c.Add(Ring(TurnX(p - V(s * 0.64f, 0.42f), MathF.PI / 2), Vector3.Zero, 0.2f, 0.06f), gold, 0.03f, 0.9f);
        c.Add(Solid.Log(p, V(0, -0.88f), V(0, -0.5f), 0.44f, 0.06f), Mix(Stone, StoneLight, p.Y + 1.1f), 0, 0.2f);
        c.Put(p, Star, V(0, 0.4f, 0.62f), 0.26f);
    }

    private static void Gift(Vector3 p, ref Clay c)
    {
        // One test serves box and lid alike, so the ribbon runs on from one to the other.
        var band = Math.Abs(p.X) < 0.14f || Math.Abs(p.Z) < 0.14f;
        c.Add(Box(p, V(0, -0.34f), V(0.64f, 0.46f, 0.64f), 0.07f), band ? Red : Mix(Tan, Hide, Noise(p * 5)), 0, band ? 0.3f : 0.06f);
        c.Add(Box(p, V(0, 0.14f), V(0.72f, 0.13f, 0.72f), 0.06f), band ? Red : Hide, 0, band ? 0.3f : 0.06f);
        foreach (var s in new[] { -1f, 1f })
        {
            var q = TurnZ(V(p.X * s, p.Y, p.Z) - V(0.36f, 0.46f, 0.04f), 0.4f);
            c.Add(Egg(q, V(0, 0), V(0.36f, 0.19f, 0.2f)), Mix(Red, Coral, q.Y * 3 + 0.3f), 0.02f, 0.4f);
            // Hollows the loop just added. The ribbon's end and the knot come later and are not
            // cut.
            c.Cut(Egg(q, V(0.07f, -0.01f, 0.2f), V(0.17f, 0.08f, 0.14f)), Maroon, 0.03f);
            c.Add(Stick(V(p.X * s, p.Y, p.Z), V(0.06f, 0.3f, 0.2f), V(0.36f, 0.27f, 0.56f), 0.08f, 0.09f), Red, 0.03f, 0.3f);
        }
        c.Add(Ball(p, V(0, 0.4f, 0.1f), 0.16f), Red, 0.03f, 0.3f);
    }

    private static void Cave(Vector3 p, ref Clay c)
    {
        var bump = Noise(p * 3);
        c.Add(Math.Max(Egg(p, V(0, -0.3f), V(0.98f, 0.98f, 0.72f)), -p.Y - 0.72f) * 0.85f - 0.07f * bump, Mix(Stone * 0.85f, StoneLight, p.Y * 0.6f + 0.5f + bump * 0.3f), 0, 0.08f);
        // The opening goes deeper than the floor at -0.72, so no sill is left. Tusks and eyes have
        // to follow, as the cut would remove whatever already stood there.
        c.Cut(Math.Max(Egg(p, V(0, -0.5f, 0.6f), V(0.46f, 0.66f, 0.6f)), -p.Y - 0.9f), Ink, 0.05f);
        foreach (var s in new[] { -1f, 1f }) c.Add(Stick(p, V(s * 0.56f, -0.7f, 0.6f), V(s * 0.2f, 0.26f, 0.62f), 0.12f, 0.05f), Paint.Bone, 0.02f, 0.4f);
        Eyes(p, ref c, -0.3f, 0.14f, 0.3f, 0.01f);
        c.Add(Ball(p, V(-0.1f, -0.3f, 0.3f), 0.06f), Yellow, 0, 0, 1); c.Add(Ball(p, V(0.1f, -0.3f, 0.3f), 0.06f), Yellow, 0, 0, 1);
    }

    public static void Drum(Vector3 p, ref Clay c)
    {
        var a = MathF.Atan2(p.Z, p.X);
        c.Add(Turned(p, [new(0.56f, -0.72f), new(0.62f, -0.7f), new(0.72f, 0.2f), new(0.4f, 0.24f)], 0.04f), Mix(WoodLight, Paint.Wood, Noise(V(a * 8, p.Y * 2, 1))), 0, 0.1f);
        // On the front, where the angle runs from 0 to pi, this makes about five zigzags, with the
        // line's middle swinging between -0.16 and -0.4.
        c.Paint(Math.Abs(p.Y + 0.28f + 0.24f * MathF.Abs(a * 1.6f % 1 - 0.5f) * 2 - 0.12f) - 0.04f, Red, 0.02f);
        c.Add(Solid.Log(p, V(0, 0.18f), V(0, 0.3f), 0.76f, 0.05f), Mix(Hide, Cream, 0.5f), 0, 0.1f);
        c.Add(Ring(p, V(0, 0.2f), 0.76f, 0.06f), Straw, 0.01f);
        foreach (var s in new[] { -1f, 1f })
        {
            c.Add(Stick(p, V(s * 0.12f, 0.42f, 0.2f), V(s * 0.86f, 0.78f, -0.1f), 0.05f, 0.045f), WoodLight);
            c.Add(Ball(p, V(s * 0.12f, 0.42f, 0.2f), 0.13f), Paint.Bone, 0.01f, 0.4f);
        }
    }

    private static void Horn(Vector3 p, ref Clay c)
    {
        var last = V(-0.8f, -0.1f);
        for (var i = 1; i <= 12; i++)
        {
            var t = i / 12f;
            var next = V(-0.8f + t * 1.3f, -0.1f - 0.5f * MathF.Sin(t * 2.6f) + t * 0.62f);
            // Each piece begins about as thick as the last one ended, since 0.08 is nearly a
            // twelfth: the first ends at 0.095 and the second starts at 0.096. Another number of
            // pieces needs another value here.
            c.Add(Stick(p, last, next, 0.07f + (t - 0.08f) * 0.3f, 0.07f + t * 0.3f), i is 5 or 9 ? Red : Mix(Paint.Wood, Paint.Bone, t * 1.2f), 0.01f, 0.5f);
            last = next;
        }
        // After the loop last is the wide end, near (0.5, 0.26), and the ball hollows out the bell
        // there.
        c.Cut(Ball(p, last + V(0.2f, 0.1f), 0.3f), Paint.Bark, 0.03f);
        for (var i = 0; i < 2; i++)
        {
            // Two arcs of sound, at radius 0.5 and 0.74, around a point close to the bell; the
            // angles limit them to the side the horn faces.
            float r = new Vector2(p.X - 0.5f, p.Y - 0.24f).Length() - 0.5f - i * 0.24f, a = MathF.Atan2(p.Y - 0.24f, p.X - 0.5f);
            if (a is > -0.1f and < 1.1f) c.Add(MathF.Sqrt(r * r + p.Z * p.Z) - 0.06f, Yellow, 0, 0.3f, 0.4f);
        }
    }

    private static void Bubbles(Vector3 p, ref Clay c)
    {
        // Takes the Clay as a parameter of its own, because a local function may not capture a ref
        // parameter; p is captured.
        void Bubble(ref Clay c, Vector3 at, float side, Vector3 color)
        {
            var q = p - at;
            // The side mirrors only the tail, so -1 turns it to the left. Scaling X by 0.84 widens
            // the round part to a half width of 0.5 against a half height of 0.42.
            var flat = Math.Min(new Vector2(q.X * 0.84f, q.Y).Length() - 0.42f, Polygon(new(q.X * side, q.Y), [new(-0.1f, -0.3f), new(0.2f, -0.34f), new(0.3f, -0.68f)]));
            c.Add(Slab(flat - 0.03f, q.Z, 0.14f, 0.09f), color, 0, 0.25f);
            for (var i = -1; i <= 1; i++) c.Add(Ball(q, V(i * 0.2f, 0, 0.14f), 0.07f), Maroon, 0, 0.2f);
        }
        Bubble(ref c, V(-0.3f, 0.3f, -0.12f), -1, Cream);
        Bubble(ref c, V(0.32f, -0.1f, 0.2f), 1, Mix(Lime, Cream, 0.2f));
    }
}
