/*
 * Builds the figures that are held in a hand, from hammers and bows to food and filled bowls. All
 * calls the six group methods, whose entries end in Tool, sometimes by way of Rod, Spear or Feed,
 * and Tool turns a list of Clay lumps into one Figure. The lumps start in Make, which ties them to
 * the single root bone of the shared rig, so coordinates are plain distances from the gripping
 * hand. Parts are joined only by overlapping in space: moving a head means moving its cords, rings
 * and ribbons by the same amount.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>What villagers hold, under the names by which the game asks for it. A handle runs along Y and is held at the origin; the working side faces Z.</summary>
public static class Tools
{
    /// <summary>
    /// One rig serves the whole set. Rig.Bone changes the rig it is called on and returns it, so a
    /// bone added to this object later would appear in the rig of every tool.
    /// </summary>
    private static readonly Rig Hold = new Rig().Bone("root", null, Vector3.Zero);

    /// <summary>
    /// Paints are made once and shared between tools. Blue and Meat pick single entries from
    /// palettes, so Accessory must reach index 1 and Skin index 3, or the class fails on first use.
    /// </summary>
    private static readonly Paint
        Wood = Paint.Fixed(Dyes.Wood), Dark = Paint.Fixed(Dyes.Bark), Straw = Paint.Fixed(Dyes.Straw), Leaf = Paint.Fixed(Dyes.Leaf),
        Stone = Paint.Fixed(Dyes.Stone), Flint = Paint.Fixed(Dyes.Flint), Marble = Paint.Fixed(Dyes.White), Bone = Paint.Fixed(Dyes.Bone),
        Gold = Paint.Fixed(Dyes.Gold), Copper = Paint.Fixed(Dyes.Copper), Red = Paint.Fixed(Dyes.Red), Glow = Paint.Fixed(new Vector3(1, .92f, .30f)),
        Blue = Paint.Fixed(Dyes.Accessory[1]), Meat = Paint.Fixed(Dyes.Skin[3]);

    /// <summary>
    /// The spreads run the lazy group methods to their end at once, so a call builds the whole set
    /// anew and an error in one tool surfaces here.
    /// </summary>
    public static IEnumerable<Figure> All() => [.. Hammers(), .. Blades(), .. Rods(), .. Spears(), .. Shooting(), .. Food()];

    private static IEnumerable<Figure> Hammers()
    {
        // The handle, the thick striking end and the upper back tine share the point at height
        // .30, which lets them grow out of one another. The lower tine leaves the handle at .16.
        yield return Tool("Hammer_Antler",
            Make(Bone).Soft(.03f).Limb(V(0, -.16f, 0), V(0, .30f, 0), .032f, .036f).Limb(V(0, .30f, 0), V(0, .36f, .17f), .044f, .050f)
                .Limb(V(0, .30f, 0), V(0, .42f, -.13f), .034f, .012f).Limb(V(0, .16f, 0), V(.0f, .26f, -.10f), .026f, .008f),
            Lashing(.034f, -.06f, .02f));
        // A ring lies around the Y axis unless it is turned. The quarter turn about X makes this
        // one go round the head, which is long in Z, instead of round the handle.
        yield return Tool("product_marble_hammer",
            Stick(-.18f, .42f, .027f),
            Make(Marble).Soft(.02f).Box(V(0, .40f, 0), V(.075f, .080f, .145f), .030f),
            Make(Blue).Add(Ring(V(0, .40f, .09f), .085f, .090f, .012f, .016f, Turn(MathF.PI / 2))).UpTo(1));
        // The cords at .46 and .585 lie on both sides of the head's centre at .52, which is fixed
        // in AxeHead. The marble axe repeats these numbers.
        yield return Tool("product_stone_axe", Stick(-.24f, .64f, .028f), AxeHead(Stone), Lashing(.034f, .46f, .585f));
        yield return Tool("product_marble_axe",
            Stick(-.24f, .64f, .028f, Dark), AxeHead(Marble), Lashing(.034f, .46f, .585f), Make(Blue).Limb(V(0, .40f, 0), V(.02f, .26f, -.06f), .012f, .03f).UpTo(1));
        // A ball pressed in from the positive Z side hollows the blade, so the scoop opens towards
        // the working side. The crossbar at -.35 overlaps the stick's end at -.34 and forms the
        // grip.
        yield return Tool("product_wooden_shovel",
            Stick(-.34f, .46f, .026f),
            Make(Wood.Shade(1.12f)).Soft(.02f).Box(V(0, .64f, 0), V(.115f, .17f, .022f), .02f).Cut(Ball(V(0, .66f, .20f), V(.16f, .22f, .20f))),
            Make(Dark).Limb(V(-.08f, -.35f, 0), V(.08f, -.35f, 0), .026f, .026f),
            Lashing(.030f, .45f));
    }

    /// <summary>
    /// Two slanting planes meet at z = .20 and leave a wedge there. The half width that remains is
    /// .42 * (.20 - z): nothing at the edge, .042 at z = .10, and the box's own .045 from about z =
    /// .093 backwards.
    /// </summary>
    private static Clay AxeHead(Paint paint) => Make(paint).Soft(.02f).Box(V(0, .52f, .07f), V(.045f, .085f, .15f), .025f)
        .Cut(Beyond(V(0, .52f, .20f), V(1, 0, .42f))).Cut(Beyond(V(0, .52f, .20f), V(-1, 0, .42f)));

    private static IEnumerable<Figure> Blades()
    {
        yield return Tool("product_biface",
            Make(Flint).Soft(.01f).Limb(V(0, .05f, .02f), V(0, .27f, .05f), .105f, .014f, .45f, Vector3.UnitX)
                .Dab(Beyond(V(0, 0, .075f), V(0, .3f, 1)), Stone.Shade(1.15f)));
        // The blade's two pieces meet at height .27 with the same thickness .056, so the outline
        // has no step. The red ring at .12 covers the place where bone becomes flint.
        yield return Tool("product_bone_knife",
            Make(Bone).Limb(V(0, -.13f, 0), V(0, .12f, 0), .038f, .032f),
            Make(Flint).Soft(.01f).Limb(V(0, .12f, 0), V(0, .27f, .012f), .044f, .056f, .4f, Vector3.UnitX).Limb(V(0, .27f, .012f), V(0, .44f, -.015f), .056f, .008f, .4f, Vector3.UnitX),
            Make(Red).Add(Ring(V(0, .12f, 0), .034f, .034f, .016f, .022f)).UpTo(1));
        yield return Tool("product_ladle",
            Stick(-.14f, .52f, .020f),
            Make(Dark).Soft(.01f).Ball(V(0, .58f, .04f), V(.085f, .075f, .085f)).Cut(Ball(V(0, .60f, .09f), V(.065f, .070f, .065f))));
    }

    private static IEnumerable<Figure> Rods() => [Rod("product_hinge", Wood, Bone, Red), Rod("product_golden_fishing_rod", Gold, Red, Marble)];

    /// <summary>
    /// The line starts at height 1.24, just inside the tip at 1.25, and ends about .045 from the
    /// middle of the bait, near enough to touch it. At .013 it is thinner than the default cell of
    /// .014, hence the smaller cell.
    /// </summary>
    private static Figure Rod(string name, Paint wood, Paint rings, Paint bait) => Tool(name,
        Make(wood).Soft(.01f).Limb(V(0, -.30f, 0), V(0, .45f, .015f), .032f, .027f).Limb(V(0, .45f, .015f), V(0, 1.25f, .14f), .027f, .017f),
        Make(rings).Add(Ring(V(0, .06f, 0), .028f, .028f, .014f, .030f)).Add(Ring(V(0, -.12f, 0), .030f, .030f, .014f, .030f)).UpTo(1),
        Make(Bone, .010f).Limb(V(0, 1.24f, .14f), V(0, 1.02f, .62f), .013f, .013f).UpTo(2),
        Make(bait, .012f).Ball(V(0, 1.00f, .66f), V(.048f, .048f, .060f)));

    private static IEnumerable<Figure> Spears()
    {
        yield return Spear("product_spear", Wood, Stone, .16f, Bone);
        yield return Spear("product_spear_hardened", Dark, Paint.Fixed(Dyes.Ink), .20f, Red);
        yield return Spear("product_spear_bone", Wood, Bone, .22f, Bone);
        yield return Spear("product_poisoned_spear", Dark, Leaf, .16f, Leaf);
        // Three pieces form a zigzag, each starting where the one before ended and with the same
        // thickness of .055, so the corners stay closed.
        yield return Tool("product_god_spear",
            Stick(-.55f, .95f, .026f, Blue),
            Make(Glow).Soft(.005f).Limb(V(0, .92f, 0), V(.09f, 1.16f, .03f), .030f, .055f).Limb(V(.09f, 1.16f, .03f), V(-.07f, 1.18f, -.03f), .055f, .055f).Limb(V(-.07f, 1.18f, -.03f), V(.02f, 1.48f, 0), .055f, .008f),
            Lashing(.030f, .90f));
        // The dark piece runs down behind the shaft and then turns forward to z = -.01 at height
        // -.56, which makes a hook just under the butt at -.55.
        yield return Tool("product_spear_thrower",
            Stick(-.55f, .95f, .019f),
            Make(Flint).Ball(V(0, 1.04f, 0), V(.045f, .13f, .022f)),
            Make(Dark).Soft(.01f).Limb(V(.0f, -.16f, -.05f), V(0, -.52f, -.07f), .024f, .020f).Limb(V(0, -.52f, -.07f), V(0, -.56f, -.01f), .022f, .014f));
    }

    /// <summary>
    /// The tip's point lies at .96 + 2.2 * length, so .16 gives 1.312 and .22 gives 1.444. A length
    /// below about .02 would put the point under the base at 1.0. The ribbon's strands start
    /// together at .90, just under the cord at .93.
    /// </summary>
    private static Figure Spear(string name, Paint shaft, Paint tip, float length, Paint ribbon) => Tool(name,
        Stick(-.55f, .95f, .026f, shaft),
        Make(tip).Soft(.01f).Limb(V(0, 1.0f, 0), V(0, .96f + length * 2.2f, 0), .078f, .008f, .55f, Vector3.UnitZ),
        Lashing(.030f, .93f),
        Make(ribbon).Limb(V(0, .90f, .02f), V(.05f, .74f, .05f), .012f, .026f, .4f, Vector3.UnitX).Limb(V(0, .90f, .02f), V(-.04f, .72f, .06f), .012f, .024f, .4f, Vector3.UnitX).UpTo(1));

    private static IEnumerable<Figure> Shooting()
    {
        yield return Tool("product_bow_bone", Bow(Bone, Red));
        yield return Tool("product_bow_copper", Bow(Copper, Gold));
        // Two thin boxes, one broad in X and one broad in Z, cross at the same centre and make the
        // feathers.
        yield return Tool("arrow",
            Make(Wood, .012f).Limb(V(0, -.28f, 0), V(0, .26f, 0), .010f, .010f),
            Make(Flint, .012f).Ball(V(0, .30f, 0), V(.028f, .060f, .014f)),
            Make(Red, .012f).Box(V(0, -.24f, 0), V(.035f, .055f, .005f), .004f).Box(V(0, -.24f, 0), V(.005f, .055f, .035f), .004f).UpTo(1));
        yield return Tool("pebble", Make(Stone).Ball(V(0, 0, 0), .08f));
        // Both bands run from near the fork's ends to one point behind it, and the pebble is
        // centred on that point. All three places have to move together.
        yield return Tool("product_slingshot",
            Make(Wood).Soft(.02f).Limb(V(0, -.14f, 0), V(0, .14f, 0), .034f, .036f).Limb(V(0, .14f, 0), V(.13f, .36f, 0), .034f, .028f).Limb(V(0, .14f, 0), V(-.13f, .36f, 0), .034f, .028f),
            Make(Red).Limb(V(.12f, .33f, 0), V(0, .24f, -.18f), .016f, .016f).Limb(V(-.12f, .33f, 0), V(0, .24f, -.18f), .016f, .016f).UpTo(2),
            Make(Stone).Ball(V(0, .24f, -.18f), .042f));
    }

    private static Clay[] Bow(Paint wood, Paint tips)
    {
        // The bow's curve for t from -1 to 1. Only even powers bend it in Z, so both halves mirror
        // each other: z is .03 at the grip and .03 - .20 + .06 = -.11 at the tips.
        static Vector3 At(float t) => V(0, t * .50f, .03f - t * t * .20f + t * t * t * t * .06f);
        // Goes from .036 at the grip to .024 at the tips, where i is -4 or 4.
        static float Thick(int i) => .036f - .012f * MathF.Abs(i) / 4;
        var bow = Make(wood).Soft(.01f);
        // Eight straight pieces follow the curve, each ending at the place and thickness with
        // which the next begins. The division is by 4f because whole numbers would drop the
        // fractions.
        for (var i = -4; i < 4; i++)
            bow.Limb(At(i / 4f), At((i + 1) / 4f), Thick(i), Thick(i + 1));
        // The tip balls and the grip ring repeat the results of At(1), At(-1) and At(0) as plain
        // numbers, and the string ends close to the tips. A change to the curve has to be carried
        // over here.
        return
        [
            bow,
            Make(tips).Ball(V(0, .50f, -.11f), .026f).Ball(V(0, -.50f, -.11f), .026f).Add(Ring(V(0, 0, .03f), .038f, .038f, .012f, .05f)),
            Make(Bone, .010f).Limb(V(0, .49f, -.12f), V(0, -.49f, -.12f), .012f, .012f).UpTo(2),
        ];
    }

    private static IEnumerable<Figure> Food()
    {
        yield return Tool("figure_drumstick",
            Make(Bone).Soft(.01f).Limb(V(0, -.10f, 0), V(0, .10f, 0), .022f, .022f).Ball(V(.02f, -.12f, 0), .030f).Ball(V(-.02f, -.12f, 0), .030f),
            Make(Meat).Soft(.03f).Ball(V(0, .17f, 0), V(.085f, .12f, .085f)).Ball(V(0, .07f, 0), V(.045f, .05f, .045f)).Dab(Ball(V(.05f, .22f, .08f), V(.05f, .05f, .05f)), Paint.Fixed(Dyes.Skin[2])));
        // The planes at .13 and -.16 cut the body flat above and below, and the ball hollows it.
        // The boxes for the dark bands are far wider than the basket, so only their height and
        // their thinness show.
        yield return Tool("basket",
            Make(Straw, .02f).Soft(.02f).Limb(V(0, -.10f, 0), V(0, .13f, 0), .19f, .25f).Cut(Beyond(V(0, .13f, 0), V(0, 1, 0))).Cut(Beyond(V(0, -.16f, 0), V(0, -1, 0)))
                .Cut(Ball(V(0, .20f, 0), V(.23f, .16f, .23f))).Dab(Box(V(0, -.06f, 0), V(1, .018f, 1), .001f), Straw.Shade(.62f)).Dab(Box(V(0, .04f, 0), V(1, .018f, 1), .001f), Straw.Shade(.62f)),
            Make(Straw, .02f).Add(Ring(V(0, .13f, 0), .235f, .235f, .028f, .026f)).Fine(.7f).UpTo(1),
            Berries(Red, .075f, .11f));
        // A spread of .45 draws the heap together: the outermost grain lies about .050 from the
        // middle and with its size of .026 stays inside the bowl's hollow of .085.
        yield return Feed("product_feed_grain", Berries(Straw.Shade(1.15f), .026f, .02f, .45f));
        yield return Feed("product_feed_roots", Make(Paint.Fixed(Dyes.Amber)).Limb(V(-.06f, .03f, -.02f), V(.08f, .05f, .03f), .032f, .010f)
            .Limb(V(.05f, .04f, -.05f), V(-.07f, .06f, .04f), .030f, .008f).Dab(Beyond(V(-.06f, 0, 0), V(-1, 0, 0)), Leaf));
        yield return Feed("product_feed_meat", Make(Red).Soft(.02f).Ball(V(0, .05f, 0), V(.07f, .04f, .06f)).Ball(V(.05f, .05f, .03f), V(.04f, .035f, .035f))
            .Dab(Ball(V(0, .09f, 0), V(.035f, .03f, .03f)), Bone));
        var hay = Make(Leaf.Shade(1.3f));
        // A step of 2.4 radians, about 137 degrees, keeps the seven blades from lining up. They
        // lean out from a radius of .03 to .12, and i % 3 varies their tips between .13, .15 and
        // .17.
        for (var i = 0; i < 7; i++)
            hay.Limb(V(MathF.Sin(i * 2.4f) * .03f, 0, MathF.Cos(i * 2.4f) * .03f), V(MathF.Sin(i * 2.4f) * .12f, .13f + i % 3 * .02f, MathF.Cos(i * 2.4f) * .12f), .016f, .006f);
        yield return Feed("product_feed_grass", hay);
    }

    /// <summary>Something tasty in a wooden bowl.</summary>
    private static Figure Feed(string name, Clay what) => Tool(name, what,
        Make(Wood.Shade(1.1f), .012f).Soft(.01f).Ball(V(0, -.01f, 0), V(.10f, .05f, .10f)).Cut(Ball(V(0, .04f, 0), V(.085f, .06f, .085f))).UpTo(2));

    /// <summary>
    /// Places four berries around a fifth that sits .8 of a size higher. The spread moves them in X
    /// and Z but leaves their size alone, so a small spread makes them overlap.
    /// </summary>
    private static Clay Berries(Paint paint, float size, float height, float spread = 1)
    {
        var fruit = Make(paint, size < .05f ? .010f : .018f);
        foreach (var (x, z, up) in new[] { (.0f, .09f, 0f), (.10f, -.03f, 0), (-.10f, -.02f, 0), (.02f, -.11f, 0), (-.01f, .0f, .8f) })
            fruit.Ball(V(x * spread, height + up * size, z * spread), size);
        return fruit.Fine(.7f).UpTo(2);
    }

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    /// <summary>
    /// Takes radians in the order X, Y, Z, whereas the library call wants Y first.
    /// </summary>
    private static Quaternion Turn(float x, float y = 0, float z = 0) => Quaternion.CreateFromYawPitchRoll(y, x, z);

    /// <summary>
    /// The cell should suit the thinnest part of the lump: callers pass a smaller one for strings,
    /// feathers and small berries.
    /// </summary>
    private static Clay Make(Paint paint, float cell = .014f) => new Clay(Hold, paint, cell).Bone("root").Lopsided();

    private static Figure Tool(string name, params Clay[] lumps)
    {
        var figure = new Figure(name, Hold);
        figure.Add("thing_geometry", "thing", name, lumps);
        return figure;
    }

    /// <summary>A stick that somebody found, not one that somebody drew with a ruler.</summary>
    private static Clay Stick(float from, float to, float thick, Paint? paint = null)
    {
        // The ends go back and the middle forward by one fortieth of the length. A stick from -.24
        // to .64 has its middle at .20 and bends by .022 each way.
        float middle = (from + to) / 2, bend = (to - from) * .025f;
        // Both halves use the same thickness at the middle, so they join without a step. A thick
        // of .028 narrows to about .026 there and widens to about .030 at the top.
        return Make(paint ?? Wood).Soft(.01f).Limb(V(0, from, -bend), V(0, middle, bend), thick, thick * .94f).Limb(V(0, middle, bend), V(0, to, -bend), thick * .94f, thick * 1.08f);
    }

    /// <summary>
    /// Makes one ring per height in a single lump. The thickness has to exceed that of the shaft at
    /// this height, or the cord sinks into the wood.
    /// </summary>
    private static Clay Lashing(float thick, params float[] heights)
    {
        var cord = Make(Bone);
        foreach (var height in heights)
            cord.Add(Ring(V(0, height, 0), thick, thick, .016f, .022f));
        return cord.UpTo(1);
    }
}
