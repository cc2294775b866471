/*
 * Models the icons for raw and worked materials as solids computed by formula, not as meshes or
 * pictures. All pairs each name with a model and a viewing angle through Product. A model receives
 * a point p and a Clay by reference, works out how far p lies from each part (below zero is
 * inside) and hands that distance and a colour to c.Add. The models keep no state between calls,
 * so the result rests on p and the calls made on c. Order counts within a model: c.Paint and c.Cut
 * come after the c.Add whose surface they alter.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>What the land gives and what the workshops make of it.</summary>
public sealed class Materials : IIcons
{
    /// <summary>
    /// Each read builds the list anew, but no model runs until something calls it. Models that
    /// differ only in colour or gloss share a method and pass a colour function of the point.
    /// Copper ore, for example, is green where its noise passes 0.62, orange below 0.34 and plain
    /// stone between. Marble is most veined where its noise is near 0.5, and the vein weight
    /// reaches zero about 0.083 to either side.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        Product("wood", WoodPile, 0.55f, 0.35f),
        Product("stone", (p, ref c) => Rocks(p, ref c, _ => Mix(Stone, StoneLight, 0.6f)), 0.4f, 0.4f),
        Product("grass", Grass),
        Product("bark", Bark, 0.5f, 0.3f),
        Product("bone", (p, ref c) =>
        {
            // The two bones turn by equal and opposite angles, about 45 degrees, and sit at
            // different depths so that one crosses in front of the other.
            Kit.Bone(TurnZ(p - V(0, 0, -0.12f), 0.78f), ref c, V(-0.78f, 0), V(0.78f, 0), 0.14f);
            Kit.Bone(TurnZ(p - V(0, 0, 0.14f), -0.78f), ref c, V(-0.78f, 0), V(0.78f, 0), 0.14f);
        }),
        Product("hide", (p, ref c) => Pelt(p, ref c, Mix(Tan, Paint.Wood, 0.35f), Mix(Hide, Tan, 0.4f))),
        Product("fur", Fur, 0.15f, 0.15f),
        Product("feather", (p, ref c) => { Feather(p - V(0.22f, 0, -0.1f), ref c, 0.5f, Teal); Feather(p - V(-0.2f, -0.02f, 0.12f), ref c, -0.3f, Cream); }),
        Product("flint", (p, ref c) => Rocks(p, ref c, q => Mix(Slate * 0.9f, Mix(Slate, Tan, 0.5f), (Noise(q * 3.3f) - 0.45f) * 5), 0.55f), 0.4f, 0.4f),
        Product("willow", (p, ref c) => { Sheaf(p, ref c, Mix(Paint.Wood, Paint.Leaf, 0.25f), Straw); foreach (var i in new[] { -3, -1, 2, 3 }) Kit.Leaf(p, ref c, Top(i) + V(0, -0.1f, 0.06f), -i * 0.45f, 0.34f, Paint.Leaf); }),
        Product("hardwood", Hardwood, 0.5f, 0.3f),
        Product("ochre", Ochre, 0.3f, 0.3f),
        Product("clay", ClayLump, 0.3f, 0.3f),
        Product("wool", Wool, 0.3f, 0.2f),
        Product("salt", Salt, 0.5f, 0.45f),
        Product("marble", (p, ref c) => Blocks(p, ref c, q => Mix(White, Stone, 0.75f - 9 * Math.Abs(Noise(q * 1.9f + V(3, 1)) - 0.5f)), 0.6f, 1), 0.55f, 0.4f),
        Product("obsidian", (p, ref c) => Shards(p, ref c, Ink * 0.7f, Mix(Stone, Violet, 0.4f) * 0.7f, 1f), 0.3f, 0.25f),
        Product("copper_ore", (p, ref c) => Rocks(p, ref c, q => Noise(q * 3.4f + V(1, 2)) is var n && n > 0.62f ? Mix(Teal, Paint.Leaf, 0.3f) * 1.2f : n < 0.34f ? Orange : Stone, 0.3f), 0.4f, 0.4f),
        Product("ivory", Tusk, 0.3f, 0.15f),
        Product("compost", Compost, 0.3f, 0.3f),
        Product("mush", Mush, 0.2f, 0.2f),
        Product("plank", Planks, 0.65f, 0.45f),
        Product("leather", Leather, 0.55f, 0.35f),
        Product("rope", Coil, 0.3f, 0.55f),
        Product("basket", (p, ref c) => Basket(p, ref c), 0.3f, 0.35f),
        Product("pot", Pot, 0.2f, 0.2f),
        Product("brick", Bricks, 0.6f, 0.4f),
        Product("cloth", Cloth, 0.6f, 0.4f),
        Product("block", (p, ref c) => Blocks(p, ref c, _ => StoneLight * 0.85f, 0.1f, 3), 0.6f, 0.45f),
        Product("copper", Ingots, 0.6f, 0.45f),
    ];

    /// <summary>
    /// The name becomes part of the icon's path, so "wood" gives "products/icon_product_wood";
    /// renaming an entry in All changes that path. Entries that give no angles get the default yaw
    /// and pitch.
    /// </summary>
    public static Icon Product(string name, Model model, float yaw = 0.2f, float pitch = 0.12f) => new("products/icon_product_" + name, model, yaw, pitch);

    /// <summary>
    /// Two logs lie side by side and the third rests in the dip between them. The ends stop at
    /// different z values so that the pile looks stacked by hand.
    /// </summary>
    private static void WoodPile(Vector3 p, ref Clay c)
    {
        Log(p, ref c, V(-0.42f, -0.38f, -0.75f), V(-0.42f, -0.38f, 0.7f), 0.38f, Paint.Wood, Hide);
        Log(p, ref c, V(0.4f, -0.4f, -0.7f), V(0.4f, -0.4f, 0.78f), 0.36f, Paint.Wood, Hide);
        Log(p, ref c, V(-0.02f, 0.28f, -0.72f), V(-0.02f, 0.28f, 0.62f), 0.38f, Paint.Wood, Hide);
    }

    private static void Hardwood(Vector3 p, ref Clay c)
    {
        // Paint.Bark needs its qualifier, because the method Bark in this class hides the
        // statically imported colour of that name.
        Log(p, ref c, V(-0.05f, -0.1f, -0.85f), V(-0.05f, -0.1f, 0.75f), 0.62f, Paint.Bark * 0.9f, Mix(Tan, Straw, 0.4f));
        Log(p, ref c, V(0.3f, 0.3f, 0.05f), V(0.78f, 0.72f, 0.05f), 0.17f, Paint.Bark * 0.9f, Tan);
        Kit.Leaf(p, ref c, V(0.72f, 0.74f, 0.12f), -0.8f, 0.5f, Paint.Leaf, 0.36f);
        Kit.Leaf(p, ref c, V(0.6f, 0.76f, 0.12f), 0.5f, 0.46f, Lime * 0.9f, 0.36f);
    }

    private static void Grass(Vector3 p, ref Clay c)
    {
        // Nine blades fan out from the middle. Height falls with the square of i, and odd blades
        // gain 0.12: i = 0 gives 0.95, i = 1 gives 1.035 and i = 4 gives 0.39. The test i & 1 also
        // yields 1 for negative odd numbers, so both sides match.
        for (var i = -4; i <= 4; i++)
        {
            float lean = i * 0.13f, bend = i * 0.06f, tall = 0.95f - 0.035f * i * i + 0.12f * (i & 1);
            var q = p - V(0, 0, 0.12f * MathF.Cos(i * 2.3f));
            // Lean and bend are measured from y = -0.3, the height of the lashing, so the blades
            // stay gathered there. Multiplying by the absolute value keeps the sign of the squared
            // term, which makes the stalks below the knot spread the other way.
            q.X -= lean * (q.Y + 0.3f) * 1.5f + bend * (q.Y + 0.3f) * Math.Abs(q.Y + 0.3f);
            var w = 0.105f * Math.Clamp((tall - q.Y) * 1.3f, 0.05f, 1);
            // The blade runs from y = -0.9 up to tall, since the centre is (tall - 0.9) / 2 and
            // the half height (tall + 0.9) / 2. Scaling by 0.62 leaves the surface in place and
            // only lowers the distance, which the shear above has distorted.
            c.Add(Slab(Math.Max(Math.Abs(q.X) - w, Math.Abs(q.Y - (tall - 0.9f) / 2) - (tall + 0.9f) / 2), q.Z, 0.05f, 0.04f) * 0.62f, Mix(Forest * 1.4f, i % 2 == 0 ? Lime : Paint.Leaf, q.Y + 0.7f), 0, 0.15f);
        }
        Lashing(p, ref c, V(0, -0.3f), 0.34f, 0.1f, Straw);
    }

    private static void Bark(Vector3 p, ref Clay c)
    {
        // A strip that rolls itself up: radius grows with the turn.
        var q = p;
        float a = MathF.Atan2(q.Y, q.X), r = MathF.Sqrt(q.X * q.X + q.Y * q.Y), best = 9;
        // Atan2 covers one turn only, so each pass adds a full turn and keeps the nearest layer.
        // The end of one turn has the same radius as the start of the next, so the sheet has no
        // step. Layers lie about 0.26 apart, and the limit of 14 ends the strip after roughly 2.2
        // turns at a radius near 0.79.
        for (var turn = 0; turn < 3; turn++)
        {
            var at = a + MathF.PI + turn * MathF.Tau;
            if (at < 14) best = Math.Min(best, Math.Abs(r - 0.2f - at * 0.042f));
        }
        var d = Math.Max(best - 0.05f, Math.Abs(q.Z) - 0.9f) * 0.85f;
        var mark = Noise(new Vector3(a * 2.2f, 3, q.Z * 9));
        // A radius above 0.66 is reached only on about the last half turn, so just the outside of
        // the roll gets the pale skin and dark marks.
        c.Add(d - 0.01f, r > 0.66f && mark > 0.66f ? Ink * 1.6f : r > 0.66f ? Mix(White, StoneLight, 0.15f) : Mix(Tan, Coral, 0.25f), 0, 0.1f);
        c.Add(Ring(TurnX(q - V(0, 0, 0.1f), MathF.PI / 2), Vector3.Zero, 0.78f, 0.06f), Red * 0.8f, 0.01f);
    }

    private static void Pelt(Vector3 p, ref Clay c, Vector3 dark, Vector3 light)
    {
        var q = TurnZ(p, 0.1f);
        // Taking the absolute value of x mirrors one half of the hide. The outline therefore
        // starts at x = -0.2, past the middle, so that the fold line lies well inside the shape
        // and not on an edge.
        var s = V(Math.Abs(q.X), q.Y) * 1.1f;
        var flat = Polygon(new(s.X, s.Y), [new(-0.2f, 0.96f), new(0.14f, 0.96f), new(0.26f, 0.66f), new(0.56f, 0.8f), new(0.86f, 0.72f), new(0.74f, 0.5f), new(0.48f, 0.36f), new(0.5f, -0.3f), new(0.84f, -0.56f), new(0.8f, -0.8f), new(0.4f, -0.74f), new(0.12f, -0.68f), new(0.06f, -0.98f), new(-0.2f, -0.98f)]) - 0.1f;
        c.Add(Slab(flat, q.Z - 0.12f * MathF.Cos(q.X * 3), 0.09f, 0.07f) * 0.8f, Mix(dark, light, -flat * 6 - 0.5f), 0, 0.04f);
        c.Paint(Math.Abs(q.X + 0.02f * MathF.Sin(q.Y * 12)) - 0.028f, dark * 0.8f, 0.04f);
    }

    private static void Fur(Vector3 p, ref Clay c)
    {
        var gray = Mix(Paint.Bark, StoneLight, 0.4f);
        // The noise runs faster across x than along y, which stretches it into upright hairs. The
        // same value moves the outline, the thickness and the brightness, so tufts and their
        // shading coincide.
        var strands = Noise(V(p.X * 17, p.Y * 6, p.Z * 8));
        var flat = Math.Min(Egg(V(p.X, p.Y), V(0, 0.1f), V(0.56f, 0.72f, 1)), Stick(V(p.X, p.Y), V(0, -0.5f), V(0.16f, -0.92f), 0.1f, 0.16f));
        // Each pass makes a pair of legs through the mirrored x. The foot is at 1.7 times the y of
        // the joint, so the upper pair reaches up to about 0.71 and the lower pair down to about
        // -0.44.
        foreach (var y in new[] { 0.42f, -0.26f }) flat = Math.Min(flat, Stick(V(Math.Abs(p.X), p.Y), V(0.3f, y), V(0.76f, y * 1.7f), 0.26f, 0.14f));
        c.Add(Slab(flat - 0.12f * strands + 0.04f, p.Z, 0.16f, 0.12f) * 0.7f - 0.04f * strands, Mix(Mix(Cream, gray, -flat * 6), Paint.Bark * 0.8f, 1 - Math.Abs(p.X) * 5) * (0.75f + 0.5f * strands), 0, 0.02f);
    }

    public static void Feather(Vector3 p, ref Clay c, float turn, Vector3 color)
    {
        var q = TurnZ(p, turn);
        // Shifting x by the square of y bends the vane and the shaft together, because both are
        // measured in q afterwards.
        q.X -= 0.16f * q.Y * q.Y;
        // The half width follows an ellipse centred on y = 0.18: 0.31 there and zero at -0.62 and
        // 0.98. The clamp keeps the square root from getting a negative number beyond those tips.
        float w = 0.31f * MathF.Sqrt(Math.Clamp(1 - MathF.Pow((q.Y - 0.18f) / 0.8f, 2), 0, 1)), barb = 0.018f * MathF.Abs(MathF.Sin((q.Y - Math.Abs(q.X) * 1.2f) * 13));
        var split = q is { X: > 0.06f, Y: > 0.1f and < 0.2f } ? 0.06f : 0;
        c.Add(Slab(Math.Max(Math.Abs(q.X) - w + barb + split, Math.Abs(q.Y - 0.18f) - 0.8f), q.Z, 0.06f, 0.05f) * 0.6f, Mix(color * 0.75f, color, q.Y + 0.5f) * (1 - barb * 9), 0, 0.1f);
        c.Add(Stick(q, V(0, -0.98f), V(0, 0.8f), 0.05f, 0.02f), Hide, 0.01f, 0.3f);
    }

    /// <summary>Wet lumps, and the hand of whoever dug them.</summary>
    private static void ClayLump(Vector3 p, ref Clay c)
    {
        var tone = Mix(Mix(Rust, Tan, 0.4f), Stone, 0.3f);
        c.Add(Box(TurnZ(p, 0.12f), V(-0.08f, 0), V(0.66f, 0.54f, 0.46f), 0.3f) * 0.75f - 0.16f * Noise(p * 3.2f), Mix(tone * 0.75f, tone, p.Y + 0.6f), 0, 0.45f);
        c.Add(Egg(p, V(0.66f, -0.46f, 0.5f), V(0.3f, 0.22f, 0.24f)) * 0.8f - 0.08f * Noise(p * 5), tone, 0.02f, 0.45f);
        var q = V(p.X + 0.04f, p.Y + 0.08f);
        var hand = Math.Min(Ball(q, Vector3.Zero, 0.19f), Stick(q, Vector3.Zero, V(-0.33f, 0.1f), 0.07f, 0.055f));
        // Four fingers spread from the palm, their tips further apart than their roots. The second
        // is longest, with its tip at 0.445, while the last ends at 0.375.
        for (var i = 0; i < 4; i++) hand = Math.Min(hand, Stick(q, V(i * 0.08f - 0.11f, 0.1f), V(i * 0.17f - 0.22f, 0.46f - 0.05f * Math.Abs(i - 1.3f)), 0.05f, 0.05f));
        // The hand is drawn in x and y alone and would run through the whole lump; the maximum
        // with 0.1 - p.Z confines it to the side where z is above 0.1.
        c.Paint(Math.Max(hand, 0.1f - p.Z), tone * 0.42f, 0.03f);
    }

    private static void Ochre(Vector3 p, ref Clay c)
    {
        Heap(p, ref c, Red * 0.65f, Mix(Red, Orange, 0.3f), 0.05f, 14);
        // The lambda works on the q and k that c.Put supplies, which carry the placing and scale.
        // It could not use c in any case, since C# forbids capturing a ref parameter; the local
        // functions below take their own ref c for the same reason.
        c.Put(p, (q, ref k) => Rocks(q, ref k, _ => Mix(Yellow, Orange, 0.5f), 0.05f), V(0.46f, -0.36f, 0.62f), 0.46f);
    }

    private static void Wool(Vector3 p, ref Clay c)
    {
        float d = 9;
        for (var i = 0; i < 14; i++)
        {
            // Spreads 14 tufts evenly over a ball, turning 2.4 radians, close to the golden angle,
            // at each step. The half step keeps y between about -0.93 and 0.93, so s never falls
            // to zero and no tufts pile up at the poles.
            float y = 1 - 2 * (i + 0.5f) / 14, a = i * 2.4f, s = MathF.Sqrt(1 - y * y);
            d = Math.Min(d, Ball(p, V(s * MathF.Cos(a) * 0.6f, y * 0.46f, s * MathF.Sin(a) * 0.5f), 0.34f + 0.03f * (i % 3)));
        }
        var curl = MathF.Sin(p.X * 16 + 3 * MathF.Sin(p.Y * 7)) * MathF.Sin(p.Y * 16 + 3 * MathF.Sin(p.X * 7));
        // The tufts are merged into one distance first, so the curl pattern runs across them
        // without a break and is applied once. Its sign also picks the colour, with raised curls
        // whiter.
        c.Add((d - curl * 0.016f) * 0.9f, Mix(Cream, White, curl * 0.5f + 0.5f), 0, 0.02f);
    }

    private static void Salt(Vector3 p, ref Clay c)
    {
        Heap(p, ref c, StoneLight, White, 0.05f, 22);
        void Cube(ref Clay c, Vector3 at, float size, float turn) => c.Add(Box(TurnX(TurnY(p - at, turn), turn * 0.6f), Vector3.Zero, V(size, size, size), 0.03f), Mix(Ice, White, 0.75f), 0, 0.8f, 0.1f);
        Cube(ref c, V(-0.16f, 0.32f, 0.1f), 0.28f, 0.5f);
        Cube(ref c, V(0.42f, -0.12f, 0.4f), 0.23f, 1.1f);
        Cube(ref c, V(-0.48f, -0.3f, 0.5f), 0.19f, 0.2f);
        Cube(ref c, V(0.12f, -0.4f, 0.78f), 0.13f, 0.8f);
    }

    private static void Blocks(Vector3 p, ref Clay c, Func<Vector3, Vector3> paint, float gloss, int count)
    {
        void Block(ref Clay c, Vector3 at, Vector3 half, float turn)
        {
            var q = TurnY(p - at, turn);
            // Adding the block's position to the noise gives each block its own chips. A chip
            // raises the distance by 0.02, which sinks the surface there.
            var chip = Noise(q * 4.5f + at * 3) > 0.68f ? 0.02f : 0;
            c.Add(Box(q, Vector3.Zero, half, 0.06f) + chip, paint(q), 0, gloss);
        }
        // A count of 1 gives a large block with a small piece in front of it; any other value
        // gives the stack of three.
        if (count == 1)
        {
            Block(ref c, V(0, 0.04f), V(0.74f, 0.6f, 0.6f), 0);
            Block(ref c, V(0.5f, -0.4f, 0.85f), V(0.24f, 0.18f, 0.2f), 0.5f);
            return;
        }
        Block(ref c, V(-0.44f, -0.42f), V(0.42f, 0.32f, 0.5f), 0.04f);
        Block(ref c, V(0.46f, -0.42f), V(0.42f, 0.32f, 0.5f), -0.05f);
        Block(ref c, V(0.02f, 0.26f), V(0.44f, 0.32f, 0.48f), 0.12f);
    }

    /// <summary>Long splinters of glass or crystal that stand together.</summary>
    public static void Shards(Vector3 p, ref Clay c, Vector3 dark, Vector3 light, float gloss, float glow = 0)
    {
        void Shard(ref Clay c, Vector3 foot, float turn, float length, float r)
        {
            var q = TurnZ(p - foot, turn);
            // The shard keeps its full radius for the first 55 percent of its length, then narrows
            // to a point: at length 1.6 it is straight up to 0.88 and closes at 1.6. Past the tip
            // taper turns negative, so the distance stays above zero.
            float taper = Math.Min(1, (length - q.Y) / (length * 0.45f)), far = -9;
            var side = 0;
            for (var i = 0; i < 5; i++)
            {
                var (s, o) = MathF.SinCos(i * MathF.Tau / 5 + 0.9f);
                // The largest projection onto five directions gives the distance to a five-sided
                // prism, and its index tells which face is nearest. far starts at -9 so that the
                // first direction replaces it.
                if (q.X * o + q.Z * s > far) (far, side) = (q.X * o + q.Z * s, i);
            }
            // side % 3 runs 0, 1, 2, 0, 1 around the prism, so neighbouring faces always differ in
            // shade and the edges show.
            c.Add(Math.Max(far - r * taper, -q.Y - 0.1f) * 0.6f, Mix(dark, light, 0.3f * (side % 3) + q.Y * 0.3f), 0, gloss, glow);
        }
        Shard(ref c, V(0.04f, -0.8f), 0.06f, 1.6f, 0.4f);
        Shard(ref c, V(-0.34f, -0.8f, 0.1f), -0.42f, 1.3f, 0.3f);
        Shard(ref c, V(0.36f, -0.8f, 0.14f), 0.46f, 1.2f, 0.3f);
        Shard(ref c, V(0.16f, -0.8f, 0.42f), 0.18f, 0.75f, 0.24f);
    }

    private static void Tusk(Vector3 p, ref Clay c)
    {
        var last = V(-0.95f, -0.3f);
        for (var i = 1; i <= 16; i++)
        {
            float a = -2.6f + i * 0.165f, r = 0.92f;
            var next = V(MathF.Cos(a) * r - 0.1f, MathF.Sin(a) * r + 0.18f);
            // Each piece starts at the radius where the one before ended: the first goes from
            // 0.302 to 0.284, the second from 0.284 to 0.266. Change both constants together or
            // the tusk gets steps.
            c.Add(Stick(p, last, next, 0.32f - i * 0.018f, 0.302f - i * 0.018f), Mix(Paint.Bone, Tan, 0.55f - i * 0.06f), 0.03f, 0.6f);
            last = next;
        }
        // The bands repeat the arc's own radius and offsets to sit on the tusk, so a change to the
        // curve above must be made here too.
        foreach (var a in new[] { -2.05f, -1.85f }) c.Add(Ring(TurnZ(p - V(MathF.Cos(a) * 0.92f - 0.1f, MathF.Sin(a) * 0.92f + 0.18f), -a), Vector3.Zero, 0.25f, 0.06f), Red, 0.01f);
    }

    private static void Compost(Vector3 p, ref Clay c)
    {
        Heap(p, ref c, Paint.Bark * 0.55f, Paint.Bark, 0.3f, 7);
        Kit.Leaf(p, ref c, V(0.02f, 0.34f, 0.05f), 0.75f, 0.55f, Paint.Leaf);
        Kit.Leaf(p, ref c, V(0.04f, 0.34f, 0.05f), -0.7f, 0.5f, Lime);
        // The stem rises to 0.42, past the 0.34 where both leaves are placed, and so joins them to
        // the heap.
        c.Add(Stick(p, V(0.02f, 0.1f, 0.02f), V(0.03f, 0.42f, 0.05f), 0.05f, 0.045f), Paint.Leaf);
        c.Add(Egg(p, V(-0.42f, -0.2f, 0.5f), V(0.15f, 0.07f, 0.1f)), Orange, 0.01f, 0.3f);
        c.Add(Egg(TurnZ(p - V(0.38f, -0.26f, 0.55f), 0.5f), Vector3.Zero, V(0.16f, 0.08f, 0.1f)), Red * 0.9f, 0.01f, 0.3f);
    }

    private static void Mush(Vector3 p, ref Clay c)
    {
        var tone = Mix(Paint.Wood, Paint.Leaf, 0.45f);
        c.Add(Egg(p, V(0, -0.5f), V(0.95f, 0.22f, 0.75f)), tone * 0.75f, 0, 0.7f);
        c.Add(Egg(p, V(-0.08f, -0.3f), V(0.7f, 0.32f, 0.6f)) - 0.05f * Noise(p * 4), tone * 0.9f, 0.1f, 0.7f);
        c.Add(Egg(p, V(0.06f, -0.04f), V(0.46f, 0.28f, 0.42f)) - 0.05f * Noise(p * 4), tone * 1.1f, 0.1f, 0.7f);
        // The rest of a fish.
        var f = TurnZ(p - V(0.16f, 0.2f, 0.05f), -0.35f);
        c.Add(Stick(f, V(0, -0.3f), V(0, 0.72f), 0.045f, 0.04f), Paint.Bone, 0.01f, 0.3f);
        // The ribs and tail are placed in f, the tilted space of the spine, so the skeleton turns
        // as one piece.
        foreach (var y in new[] { 0.16f, 0.36f }) c.Add(Stick(f, V(-0.2f, y + 0.06f), V(0.2f, y + 0.06f), 0.04f, 0.04f), Paint.Bone, 0.01f, 0.3f);
        // The tail starts at y = 0.66, short of the spine's end at 0.72, so the two overlap and
        // leave no gap.
        c.Add(Kit.Cut(f, [new(-0.04f, 0.66f), new(0.04f, 0.66f), new(0.24f, 0.94f), new(0, 0.84f), new(-0.24f, 0.94f)], 0.05f, 0.03f) - 0.02f, Paint.Bone, 0.02f, 0.3f);
        c.Add(Ball(p, V(-0.42f, 0.28f, 0.3f), 0.13f), Lime * 0.9f, 0, 0.9f);
        c.Add(Ball(p, V(0.62f, 0.06f, 0.36f), 0.15f), Lime * 0.9f, 0, 0.9f);
        c.Add(Ball(p, V(-0.62f, 0.56f, 0.2f), 0.08f), Lime * 0.9f, 0, 0.9f);
    }

    private static void Planks(Vector3 p, ref Clay c)
    {
        void Plank(ref Clay c, float x, float y, float turn)
        {
            var q = TurnY(p - V(x, y), turn);
            // The slow change along z draws the grain out along the plank, and y * 7 gives each
            // layer a different grain.
            var grain = Noise(new Vector3(q.X * 9, q.Y * 6 + y * 7, q.Z * 1.2f));
            c.Add(Box(q, Vector3.Zero, V(0.36f, 0.13f, 0.95f), 0.03f) - grain * 0.012f, Mix(Straw, WoodLight, grain * 1.3f), 0, 0.1f);
        }
        Plank(ref c, -0.4f, -0.42f, 0.02f);
        Plank(ref c, 0.4f, -0.42f, -0.03f);
        Plank(ref c, -0.36f, -0.13f, -0.05f);
        Plank(ref c, 0.42f, -0.13f, 0.03f);
        Plank(ref c, 0.02f, 0.17f, 0.16f);
    }

    private static void Leather(Vector3 p, ref Clay c)
    {
        // The angle a jumps by a full turn at the seam, which the sine does not notice, so the
        // spiral is unbroken. Its windings lie about 0.21 apart.
        float a = MathF.Atan2(p.Y, p.X), r = MathF.Sqrt(p.X * p.X + p.Y * p.Y), spiral = 0.5f + 0.5f * MathF.Sin(r * 30 - a);
        // Only the end of the roll towards positive z shows the spiral; the limit of 0.46 leaves a
        // plain rim inside the radius of 0.5.
        var face = p.Z > 0.82f && r < 0.46f;
        c.Add(Solid.Log(p, V(0, 0, -0.9f), V(0, 0, 0.86f), 0.5f, 0.05f) + (face ? spiral * 0.03f : 0), face ? Mix(Tan, Paint.Bark, spiral) : Mix(Rust, Paint.Wood, 0.35f), 0, 0.35f);
        c.Add(Box(TurnZ(p - V(0.42f, -0.5f), 0.05f), Vector3.Zero, V(0.44f, 0.05f, 0.86f), 0.04f), Mix(Rust, Paint.Wood, 0.35f), 0.08f, 0.35f);
        foreach (var z in new[] { -0.42f, 0.42f }) c.Add(Ring(TurnX(p - V(0, 0, z), MathF.PI / 2), Vector3.Zero, 0.52f, 0.06f), Hide, 0.01f, 0.1f);
    }

    private static void Coil(Vector3 p, ref Clay c)
    {
        void Turn(ref Clay c, float y, float r)
        {
            var q = p - V(0, y);
            // The number of twists grows with the ring's radius, so strands look equally long on
            // each: about 19 twists at 0.74 and 11 at 0.42.
            float a = MathF.Atan2(q.Z, q.X), twist = 0.5f + 0.5f * MathF.Sin(a * 26 * r + q.Y * 20);
            c.Add(Ring(q, Vector3.Zero, r, 0.135f) * 0.9f - twist * 0.014f, Mix(Straw * 0.85f, Hide, twist), 0, 0.05f);
        }
        Turn(ref c, -0.34f, 0.74f);
        Turn(ref c, -0.1f, 0.7f);
        Turn(ref c, 0.14f, 0.72f);
        Turn(ref c, -0.3f, 0.42f);
        var q = p - V(0.1f, 0.1f, 0.82f);
        var twine = 0.5f + 0.5f * MathF.Sin((q.Y - q.X) * 20);
        c.Add(Stick(q, V(0.1f, 0.16f), V(0.52f, -0.5f, 0.22f), 0.12f, 0.11f) - twine * 0.014f, Mix(Straw * 0.85f, Hide, twine), 0.02f);
        c.Add(Ball(q, V(0.54f, -0.54f, 0.24f), 0.16f), Straw, 0.04f);
    }

    public static void Basket(Vector3 p, ref Clay c)
    {
        var a = MathF.Atan2(p.Z, p.X);
        // Sixteen strands go round, and every second row, each 0.125 high, is shifted by half a
        // wave to pass over where its neighbour passes under. The second factor falls to zero at
        // the row borders, which hides the sudden shift.
        var weave = MathF.Sin(a * 16 + MathF.Floor((p.Y + 2) * 8) % 2 * MathF.PI) * MathF.Abs(MathF.Sin((p.Y + 2) * 8 * MathF.PI));
        c.Add(Turned(p, [new(0.5f, -0.82f), new(0.56f, -0.8f), new(0.76f, 0), new(0.68f, 0), new(0.5f, -0.6f)], 0.04f) * 0.8f - weave * 0.015f, Mix(Straw, Paint.Wood, 0.35f - weave * 0.3f), 0, 0.1f);
        c.Add(Ring(p, V(0, 0.02f), 0.76f, 0.09f), WoodLight, 0.02f, 0.12f);
        var h = MathF.Sqrt(p.X * p.X + (p.Y - 0.02f) * (p.Y - 0.02f)) - 0.74f;
        // The handle is a ring standing in the x-y plane. The test on p.Y leaves out its lower
        // half, which would otherwise run through the basket.
        if (p.Y > 0) c.Add(MathF.Sqrt(h * h + p.Z * p.Z) - 0.07f, WoodLight, 0.02f, 0.12f);
    }

    private static void Pot(Vector3 p, ref Clay c)
    {
        var tone = Mix(Rust, Coral, 0.3f);
        c.Add(Turned(p, [new(0.36f, -0.86f), new(0.42f, -0.84f), new(0.74f, -0.3f), new(0.7f, 0.1f), new(0.36f, 0.48f), new(0.46f, 0.74f), new(0.32f, 0.74f), new(0.26f, 0.46f)], 0.05f), Mix(tone * 0.75f, tone, p.Y + 0.7f), 0, 0.3f);
        // The remainder of a negative angle is negative, so its absolute value is taken; this also
        // mirrors the pattern, and the two sides meet at the back. The band swings between y =
        // -0.2 and y = -0.38.
        float a = MathF.Atan2(p.Z, p.X), zigzag = Math.Abs(MathF.Abs(a * 2.2f % 1) - 0.5f) * 0.36f;
        c.Paint(Math.Abs(p.Y + 0.2f + zigzag) - 0.045f, Cream, 0.02f);
        c.Paint(Math.Abs(p.Y - 0.14f) - 0.04f, Maroon, 0.02f);
        // The opening reaches up to 0.9, above the rim at 0.74, so that no skin is left across the
        // mouth.
        c.Cut(Turned(p, [new(0.3f, 0.6f), new(0.34f, 0.9f)], 0.01f), Ink, 0.03f);
    }

    private static void Bricks(Vector3 p, ref Clay c)
    {
        void Brick(ref Clay c, Vector3 at, float turn, float light) =>
            c.Add(Box(TurnY(p - at, turn), Vector3.Zero, V(0.36f, 0.2f, 0.6f), 0.06f) - 0.02f * Noise(p * 11), Mix(Rust, Coral, 0.35f) * light, 0, 0.06f);
        Brick(ref c, V(-0.42f, -0.5f), 0.03f, 0.9f);
        Brick(ref c, V(0.4f, -0.5f), -0.04f, 1.05f);
        Brick(ref c, V(-0.38f, -0.06f), -0.05f, 1.05f);
        Brick(ref c, V(0.42f, -0.06f), 0.05f, 0.88f);
        Brick(ref c, V(0.02f, 0.38f), 0.3f, 1);
    }

    private static void Cloth(Vector3 p, ref Clay c)
    {
        for (var i = 0; i < 3; i++)
        {
            var q = TurnY(p - V(0.03f * i, -0.42f + i * 0.36f), i * 0.07f);
            var sag = 0.03f * MathF.Cos(q.X * 2.4f);
            // Below zero inside either of two stripes, a wide one at 0.5 from the middle and a
            // narrow one at 0.3, repeated on both sides by the absolute value. The middle fold
            // gets red stripes, the others blue.
            var stripe = Math.Min(Math.Abs(Math.Abs(q.X) - 0.5f) - 0.06f, Math.Abs(Math.Abs(q.X) - 0.3f) - 0.025f);
            c.Add(Box(q - V(0, sag), Vector3.Zero, V(0.78f, 0.18f, 0.6f), 0.16f), stripe < 0 ? i == 1 ? Red * 0.9f : Sky * 0.9f : Mix(Cream, White, 0.3f), 0, 0.03f);
        }
    }

    private static void Ingots(Vector3 p, ref Clay c)
    {
        void Bar(ref Clay c, Vector3 at, float turn)
        {
            var q = TurnY(p - at, turn);
            // Dividing x and z by slope narrows the bar towards the top: the factor is 1.01 at y =
            // -0.22 and 0.79 at 0.22, so the half width goes from about 0.38 to 0.30.
            var slope = Math.Clamp(1 - (q.Y + 0.2f) * 0.5f, 0.75f, 1.05f);
            // The pale gleam is strongest on a slanting plane through the bar and fades out about
            // 0.13 to either side in the summed coordinate.
            c.Add(Box(V(q.X / slope, q.Y, q.Z / slope), Vector3.Zero, V(0.38f, 0.22f, 0.66f), 0.05f) * 0.75f, Mix(Mix(Rust * 0.8f, Coral, 0.45f + q.Y), Pale, 0.8f - Math.Abs(q.Z * 0.6f + q.X + q.Y - 0.3f) * 6), 0, 0.95f);
        }
        Bar(ref c, V(-0.44f, -0.34f), 0.04f);
        Bar(ref c, V(0.44f, -0.34f), -0.04f);
        Bar(ref c, V(0, 0.12f), 0.1f);
        c.Put(p, Marks.Twinkle, V(0.62f, 0.5f, 0.2f), 0.3f);
    }
}
