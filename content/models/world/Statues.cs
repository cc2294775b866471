/*
 * Sculpts twelve decorations, each from its own method, which Models lists by name and which takes
 * no input. A method builds its figure around the origin, gives it colour and finish, and then
 * adds what should keep its own look, so the order of calls decides what is painted, turned or
 * moved. Pieces that must be handled apart become named parts, such as left1 and up for wishes,
 * and anchors mark the points for light, steam, fire and the like. Limb, Pedestal, Base and Gold
 * are the only things shared here, and nothing is kept between calls.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>Wonders for the pride of the village: carved animals, great stones, springs, and the three decorations that bring luck.</summary>
public sealed class Statues : IModelFamily
{
    private static readonly Vector3 Gold = Mix(Palette.Glow, Palette.Flame, 0.35f);

    public IEnumerable<string> Sources => [Trimmings.Source];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("bear-statue", BearStatue),
        ("golden-dodo-statue", GoldenDodo),
        ("leaf-mammoth", LeafMammoth),
        ("tooth-arch", ToothArch),
        ("star-circle", StarCircle),
        ("feast-table", FeastTable),
        ("rainbow-stone", RainbowStone),
        ("hot-spring", HotSpring),
        ("geyser", Geyser),
        ("cradle-tree", CradleTree),
        ("stork-nest", StorkNest),
        ("moon-swing", MoonSwing),
    ];

    /// <summary>
    /// A tube with one thickness for each end, so it tapers evenly from the first point to the
    /// second.
    /// </summary>
    private static Sculpt Limb(Vector3 from, Vector3 to, float thick, float thin, Vector3 colour) => Tube([from, to], [thick, thin], 7, colour);

    /// <summary>
    /// The block is lifted by half its height to stand on the ground, so its top lies at the given
    /// height and a figure can be added right there. The wider foot reaches from -0.03 to 0.13 and
    /// hides the seam with the ground.
    /// </summary>
    private static Sculpt Pedestal(float width, float depth, float height) =>
        Block(width, height, depth, 0.09f, Palette.StoneSun).Roughen(0.02f, 5).Mottle(0.05f).Move(0, height / 2, 0).Add(Block(width + 0.25f, 0.16f, depth + 0.25f, 0.05f, Palette.Stone).Mottle(0.05f), V(0, 0.05f, 0));

    /// <summary>It stands on its hind legs and waves.</summary>
    public static Sculpt BearStatue()
    {
        // The bear is built with its feet at 0 and raised onto the stump only at the end.
        var bear = Ball(V(0.6f, 0.74f, 0.5f), 1, Palette.Wood).Move(0, 1.05f, 0).Add(Ball(V(0.4f, 0.5f, 0.22f), 1, Palette.WoodCut), V(0, 1.05f, 0.34f)).Add(Ball(V(0.47f, 0.42f, 0.42f), 1, Palette.Wood), V(0, 2.02f, 0.02f));
        bear.Add(Egg(0.22f, 0.16f, 0.2f, Palette.WoodCut), V(0, 2, 0.38f)).Add(Egg(0.1f, 0.07f, 0.07f, Palette.Dark), V(0, 2.09f, 0.55f)).Add(Pair(side =>
        {
            // The arm ends here and the hand sits here, so both follow when this moves. It lies
            // 0.27 above the shoulder, which lifts the arms into a wave.
            var paw = V(side * 0.92f, 1.72f, 0.35f);
            return Limb(V(side * 0.3f, 0, 0), V(side * 0.28f, 0.7f, 0), 0.22f, 0.28f, Palette.Wood).Add(Ball(V(0.22f, 0.14f, 0.3f), 0, Timber), V(side * 0.32f, 0.1f, 0.16f))
                .Add(Limb(V(side * 0.42f, 1.45f, 0.05f), paw, 0.22f, 0.16f, Palette.Wood)).Add(Ball(new Vector3(0.2f), 0, Timber), paw)
                .Add(Ball(V(0.17f, 0.17f, 0.1f), 0, Timber), V(side * 0.36f, 2.38f, -0.02f)).Add(Egg(0.055f, 0.065f, 0.05f, Palette.Dark), V(side * 0.18f, 2.21f, 0.34f));
        }));
        // Only the bear goes through As, so the stump keeps its own finish. It is raised 0.33 onto
        // a stump of 0.35, sinking in slightly so that no gap shows.
        return Stub(0.66f, 0.35f, Palette.Bark).Add(As(Finish.Leaf, bear.Mottle(0.06f)), V(0, 0.33f, 0));
    }

    public static Sculpt GoldenDodo()
    {
        // The bird looks along positive x: head and beak lie there, the tail on the other side,
        // and pairs mirror across z.
        var dodo = Egg(0.6f, 0.5f, 0.46f, Gold).Move(-0.08f, 0.92f, 0).Add(Limb(V(0.25f, 1.1f, 0), V(0.36f, 1.65f, 0), 0.24f, 0.17f, Gold)).Add(Egg(0.29f, 0.28f, 0.26f, Gold), V(0.38f, 1.75f, 0));
        // The last points drop while the thickness falls to 0.02, which gives the beak its hook.
        dodo.Add(Tube([V(0.55f, 1.73f, 0), V(0.8f, 1.74f, 0), V(0.95f, 1.66f, 0), V(0.96f, 1.5f, 0)], [0.14f, 0.15f, 0.12f, 0.02f], 6, Palette.Flame));
        // Each tail feather is lifted by 0.22 before it leans, so it turns about its root. The
        // leans of 0.1, 0.65 and 1.2 spread the three into a fan on the rump.
        dodo.Add(Many(3, i => Egg(0.14f, 0.26f, 0.13f, Gold).Move(0, 0.22f, 0).Lean(0, 0.1f + (i * 0.55f)).Move(-0.55f, 1.12f, 0))).Add(Pair(side => Egg(0.32f, 0.2f, 0.1f, Palette.Flame).Lean(0, 0.3f).Move(-0.1f, 0.98f, side * 0.42f)));
        // One leg reaches the ground; the other is stretched forward with its foot held upright at
        // 0.52.
        dodo.Add(Limb(V(-0.1f, 0, -0.1f), V(-0.1f, 0.55f, -0.1f), 0.07f, 0.09f, Palette.Flame)).Add(Egg(0.22f, 0.06f, 0.16f, Palette.Flame), V(0, 0.04f, -0.1f))
            .Add(Limb(V(0.05f, 0.58f, 0.18f), V(0.5f, 0.42f, 0.25f), 0.09f, 0.06f, Palette.Flame)).Add(Egg(0.06f, 0.2f, 0.15f, Palette.Flame), V(0.55f, 0.52f, 0.25f));
        // Gold is dark below and nearly white where it mirrors the sky.
        var smooth = As(Finish.Leaf, dodo.Paint((p, c) => Mix(c, Palette.White, 0.3f * MathF.Sin((p.Y * 7) - (p.X * 4)))));
        // The eyes come after the painting, so the shine does not streak them. The 0.5 in the move
        // equals the height of the pedestal; change both together.
        return Pedestal(1.25f, 1.1f, 0.5f).Add(smooth.Add(Eye(0.085f).Lean(-0.35f, 0).Move(0.43f, 1.85f, 0.26f).BothWays()), V(-0.05f, 0.5f, 0), -0.2f).Add(Pair(side => Posy(Palette.Pink).Move(side * 0.72f, 0, 0.72f))).Anchor("glitter", V(0, 1.4f, 0));
    }

    /// <summary>A hedge that somebody has trimmed for a very long time. The tusks are real.</summary>
    public static Sculpt LeafMammoth()
    {
        // The head clump lies on the negative x side of the body, so trunk, tusks and eyes all go
        // that way.
        var hedge = Clump(2.2f, 1.7f, 1, Lush, 48).Scale(1, 1, 0.75f).Move(0.5f, 1.45f, 0).Add(Clump(1.35f, 1.45f, 2, Lush, 36), V(-0.62f, 1.95f, 0));
        // The trunk falls to 0.45 and its last point climbs back to 0.72, which curls the tip.
        hedge.Add(Tube([V(-1.05f, 1.9f, 0), V(-1.45f, 1.35f, 0), V(-1.45f, 0.7f, 0), V(-1.72f, 0.45f, 0), V(-1.92f, 0.72f, 0)], [0.36f, 0.28f, 0.21f, 0.17f, 0.13f], 6, Lush, crease: 0));
        // Here side runs across the body and x along it, giving four legs. They stand 0.58 from
        // the middle at the ground and 0.52 at the top, so they splay a little.
        hedge.Add(Pair(side => Pair(x => Tube([V(0.45f + (x * 0.58f), 0, side * 0.42f), V(0.45f + (x * 0.52f), 1.2f, side * 0.38f)], [0.33f, 0.36f], 6, Lush, crease: 0)))).Add(Pole(V(1.5f, 1.7f, 0), V(1.85f, 1.05f, 0), 0.1f, Lush));
        // Colours the greenery by height, halfway from Lush to Fresh at 1.1. This has to come
        // before the ears, tusks, eyes and flowers, or they would turn green as well.
        hedge = As(Finish.Leaf, hedge.Paint((p, _) => Mix(Lush, Fresh, p.Y / 2.2f)).Mottle(0.06f));
        // Each ear is flattened, leaned and turned while still at the origin and only then moved
        // to the head; moving first would swing it away from its place.
        hedge.Add(Pair(side => Clump(0.85f, 1.1f, 5, Palette.Oak, 22).Scale(1, 1, 0.3f).Lean(side * -0.3f, 0).Turn(side * -0.5f).Move(-0.22f, 2.15f, side * 0.62f)
            .Add(As(Finish.Leaf, Tusk(V(-0.95f, 1.5f, side * 0.35f), V(-1.85f, 1.75f, side * 0.75f), V(-0.1f, -0.5f, side * 0.1f), 0.14f, 7)))));
        hedge.Add(Eye(0.12f).Lean(-0.4f, 0).Turn(-0.5f).Move(-0.92f, 2.2f, 0.58f).BothWays()).Add(Strew(7, V(0.6f, 1.48f, 0), V(1.02f, 0.85f, 0.83f), i => Bloom(0.13f, i % 2 == 0 ? Palette.Pink : Palette.White).Lean(0.5f, 0)));
        // The mammoth is turned before the posies are added, so they stand at the given places and
        // not at turned ones.
        return hedge.Turn(0.25f).Add(Posy(Palette.Glow), V(1.5f, 0, 0.9f)).Add(Posy(Palette.Pink), V(-0.7f, 0, 1.1f));
    }

    /// <summary>Walk through a sabretooth's smile.</summary>
    public static Sculpt ToothArch()
    {
        // One mix for head, legs and ears, so that the arch reads as a single animal.
        var fur = Mix(Palette.Hide, Palette.Flame, 0.35f);
        var head = Ball(V(1.75f, 0.85f, 0.75f), 1, fur).Move(0, 3.2f, -0.15f).Add(Egg(0.26f, 0.17f, 0.16f, Palette.Dark), V(0, 3.2f, 0.8f)).Add(Many(4, i => Tusk(V(-0.36f + (i * 0.24f), 2.68f, 0.6f), V(-0.36f + (i * 0.24f), 2.3f, 0.62f), default, 0.11f, 2)));
        // The legs stand at 1.5 either side and carry the head, and the long fangs hang between
        // them at about 0.8, ending at height 1.05 and a little in front of the passage.
        head.Add(Pair(side => Tube([V(side * 1.5f, -0.05f, -0.15f), V(side * 1.52f, 1.5f, -0.15f), V(side * 1.3f, 3.1f, -0.15f)], [0.48f, 0.38f, 0.5f], 7, fur, crease: 0)
            .Add(Ball(V(0.46f, 0.3f, 0.5f), 1, Palette.Sand), V(side * 1.5f, 0.16f, 0.35f)).Add(Ball(V(0.56f, 0.34f, 0.4f), 1, Palette.Bone), V(side * 0.46f, 2.9f, 0.48f))
            .Add(Tusk(V(side * 0.8f, 2.8f, 0.55f), V(side * 0.82f, 1.05f, 0.75f), V(side * 0.1f, 0, 0.15f), 0.22f, 6, 7))
            .Add(Ball(V(0.36f, 0.4f, 0.18f), 0, fur), V(side * 1.15f, 3.95f, -0.25f)).Add(Ball(V(0.2f, 0.24f, 0.1f), 0, Palette.Pink), V(side * 1.15f, 3.97f, -0.12f))));
        // Eyes and stripes are added after the mottling and stay clean. The stripes lean back
        // almost flat and lie just above the crown of the head, which peaks at 4.05; the middle
        // one is set higher to follow the curve.
        return As(Finish.Leaf, head.Mottle(0.04f)).Add(Pair(side => Eye(0.21f).Lean(-0.65f, 0).Turn(side * 0.15f).Move(side * 0.6f, 3.62f, 0.48f)))
            .Add(Many(3, i => Daub(Palette.HideRed, (-0.11f, 0), (0, -0.5f), (0.11f, 0)).Lean(-1.25f, 0).Move((i - 1) * 0.36f, i == 1 ? 4.1f : 4.08f, -0.2f)));
    }

    /// <summary>The great ring: tall stones, lintels, and one light that the sun meets once a year.</summary>
    public static Sculpt StarCircle()
    {
        // The rays are drawn upright, laid flat by a quarter turn and then turned to their
        // directions. At 0.095 they lie just above the floor, whose middle is at 0.08; any lower
        // and it would cover them.
        var circle = Lathe([(2.85f, -0.04f), (2.8f, 0.06f), (0, 0.08f)], 20, Palette.Earth).Mottle(0.05f)
            .Add(Many(8, i => Daub(i % 2 == 0 ? Palette.Ochre : Palette.Bone, (-0.22f, 0.9f), (0.22f, 0.9f), (0, i % 2 == 0 ? 2 : 1.6f)).Lean(-Tau / 4, 0).Turn(i * Tau / 8).Move(0, 0.095f, 0)));
        // The stone numbers tested in the loop (0, 9 and below 8) belong to this count and must
        // change with it.
        const int stones = 10;
        for (var i = 0; i < stones; i++)
        {
            // The half step puts a gap, not a stone, at angle 0 in front, with stones 0 and 9 on
            // either side of it.
            var a = (i + 0.5f) * Tau / stones;
            // Those in front are low, so that the gem is seen.
            circle.Add(As(Finish.Leaf, StandingStone(0.7f, i is 0 or 9 ? 0.9f : 2.35f, i, i % 3 == 0 ? Palette.StoneSun : Palette.Stone)), Round(a, 2.4f, 0), a);
            // A lintel spans stones i and i + 1, so 1 to 7 covers the tall stones 1 to 8 and
            // spares the low ones. Neighbours stand about 1.48 apart, and the length of 1.62 lets
            // each lintel rest on both. Its middle at 2.52, less half of 0.34, meets the stone
            // tops at 2.35.
            if (i is > 0 and < 8)
                circle.Add(Block(1.62f, 0.34f, 0.5f, 0.07f, Palette.StoneSun).Roughen(0.025f, i).Mottle(0.04f), Round(a + (Tau / stones / 2), 2.3f, 2.52f), a + (Tau / stones / 2));
        }
        // The column starts at 0.3, inside the base of 0.35, and its top dips to 1.1 to cup the
        // gem.
        circle.Add(Base(0.8f, 0.35f)).Add(Lathe([(0.2f, 0.3f), (0.14f, 1.0f), (0.3f, 1.15f), (0, 1.1f)], 8, Palette.StoneSun, 35));
        // The gem is a part of its own. With six sides, the sine of three times the angle changes
        // sign from one side to the next, so light and dark facets alternate, and the last term
        // whitens them towards the tip.
        circle.AddPart("gem", Lathe([(0, 1.12f), (0.42f, 1.7f), (0.26f, 1.98f), (0, 2)], 6, Palette.Sky, 0, finish: Finish.Glow).PaintFacets((p, c) => Mix(c, Palette.White, 0.25f + (0.25f * MathF.Sin(MathF.Atan2(p.X, p.Z) * 3)) + ((p.Y - 1.6f) * 0.6f))));
        return circle.Anchor("light", V(0, 1.6f, 0));
    }

    /// <summary>
    /// Starts 0.05 below the ground, more than the roughening of 0.02, so that the lower edge stays
    /// hidden.
    /// </summary>
    private static Sculpt Base(float radius, float height) => Lathe([(radius, -0.05f), (radius * 0.95f, height), (0, height + 0.02f)], 10, Palette.Stone, 25).Roughen(0.02f, 3).Mottle(0.05f);

    /// <summary>The endless table, with one uncle who has had enough.</summary>
    public static Sculpt FeastTable()
    {
        // The cloth lies at 0.84, which is also the height at which the dishes are placed below.
        var table = Table(5.4f, 0.95f, 0.78f, 2).Add(Block(5.2f, 0.02f, 0.4f, 0, Palette.Ochre), V(0, 0.84f, 0));
        table.Add(Pole(V(0, -0.04f, 0), V(0, 0.78f, 0), 0.09f, Palette.Bark));
        for (var i = 0; i < 11; i++)
        {
            var at = V(-2.45f + (i * 0.48f), 0.84f, (i % 2 == 0 ? 0.15f : -0.18f));
            // Six dishes take turns: number 7 is bread again, at x 0.91 on the far side of the
            // cloth. Each is turned 0.7 further than the one before, so that repeats look
            // different.
            table.Add((i % 6) switch
            {
                0 => Pot(0.45f, Palette.HideRed, Palette.Ochre),
                1 => Bread(0.75f).Move(0, 0.08f, 0),
                2 => Basket(0.5f, Palette.Ochre),
                3 => Ball(V(0.3f, 0.19f, 0.2f), 1, Palette.HideRed, 50).Move(0, 0.14f, 0).Add(Bone(V(0.25f, 0.14f, 0), V(0.5f, 0.16f, 0), 0.04f)),
                4 => Basket(0.5f, Palette.Oak),
                _ => Fish(0.62f, Palette.Flame).Move(0, 0.08f, 0),
            }, at, i * 0.7f, 1.2f);
        }
        // Shifts only what has been added so far; the stools come afterwards and keep their own z.
        // They end at x 0.48, which leaves the right end of the bench side to the uncle.
        table.Move(0, 0, -0.2f).Add(Many(5, i => Stub(0.19f, 0.36f, Palette.Wood).Move(-2.4f + (i * 0.72f), 0, 0.68f)));
        // He lies along the x axis with his head at 1.4 and his feet at 2.83.
        var uncle = Egg(0.48f, 0.32f, 0.3f, Palette.Water).Move(2.05f, 0.28f, 0.7f).Add(Egg(0.3f, 0.3f, 0.3f, Palette.Skin), V(1.4f, 0.34f, 0.7f)).Add(Egg(0.16f, 0.18f, 0.22f, Palette.White), V(1.66f, 0.5f, 0.8f)).Add(Egg(0.07f, 0.07f, 0.07f, Palette.Pink), V(1.44f, 0.58f, 0.9f));
        // The arm ends at 0.56, close to the top of the belly at 0.6, so the hand rests on it.
        uncle.Add(Pair(side => Limb(V(2.4f, 0.16f, 0.7f + (side * 0.13f)), V(2.8f, 0.1f, 0.7f + (side * 0.17f)), 0.11f, 0.08f, Palette.Skin).Add(Egg(0.07f, 0.14f, 0.09f, Palette.Skin), V(2.83f, 0.17f, 0.7f + (side * 0.17f)))))
            .Add(Limb(V(1.8f, 0.35f, 0.95f), V(2.1f, 0.56f, 0.82f), 0.08f, 0.07f, Palette.Skin));
        // Closed eyes are drawn for an upright face, given a quarter turn because he is lying
        // down, and then wrapped onto a ball of the head's radius, 0.3. They are added at the
        // head's own position, which has to be kept the same in both places.
        var eyes = Pair(side => Smile(0.06f, 0.025f).Move(side * 0.12f, 0.05f, 0)).Lean(0, Tau / 4).OnBall(0.3f, 0.9f);
        // The fire anchor is set on the torch before the move, so each of the two flames travels
        // with its torch.
        return As(Finish.Leaf, table.Add(uncle)).Add(eyes, V(1.4f, 0.34f, 0.7f)).Add(Pair(side => Torch(1.5f).Anchor("fire", V(0, 1.6f, 0)).Move(side * 2.8f, 0, -0.8f)));
    }

    public static Sculpt RainbowStone()
    {
        // One colour for each band, from the ground up. The outer loop counts to seven to match.
        Vector3[] stripes = [Palette.Ochre, Palette.Flame, Palette.Glow, Palette.Oak, Palette.Sky, Palette.Violet, Palette.Pink];
        var stone = new Sculpt { Crease = 25 };
        // Radius at height t from 0 to 1: about 0.35 at the foot, widest with 0.42 near t 0.43,
        // and 0 at the tip. The inner maximum keeps the square root from a negative value.
        float Width(float t) => 0.42f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((t * 1.75f) - 0.75f, 4)));
        for (var k = 0; k < 7; k++)
            for (var i = 0; i < 9; i++)
            {
                // Corner a at height t. The remainder makes corner 9 bulge exactly like corner 0,
                // so the ring closes without a gap. The 0.2 twists the stone by a fifth of a side
                // towards the top, and the radius never falls below 0.02, so the tip stays a tiny
                // ring.
                Vector3 P(int a, float t) => Round((a + (0.2f * t)) * Tau / 9, MathF.Max(0.02f, Width(t)) * (1 + (0.08f * MathF.Sin(a % 9 * 2.3f))), (t * 1.9f) - 0.05f);
                // Neighbouring bands share their corner positions but not their colour, so the
                // stripes meet in a sharp line.
                stone.Quad(P(i, k / 7f), P(i + 1, k / 7f), P(i + 1, (k + 1) / 7f), P(i, (k + 1) / 7f), Mix(stripes[k], Palette.White, 0.2f));
            }
        return As(Finish.Leaf, stone).Add(Cobble(0.3f, 0.2f, 0.28f, 3, Palette.StoneSun, 9), V(0.34f, 0, 0.32f)).Add(Posy(Palette.White), V(-0.3f, 0, 0.32f), 0, 0.8f).Anchor("glitter", V(0, 1.1f, 0));
    }

    /// <summary>Somebody is already in.</summary>
    public static Sculpt HotSpring()
    {
        var warm = Mix(Palette.Stone, Palette.Hide, 0.45f);
        // The water comes first, and thirteen stones then close the ring around it.
        var spring = Pond(1.8f, 1.8f, Palette.Sky, Palette.WaterLight, Palette.Sand, 5).Add(Many(13, i =>
        {
            // Before the noise, stones grow from 0.63 at angle 0 to about 1.07 opposite. Height
            // goes with the square, so it rises from about 0.28 to 0.8 and the low side leaves the
            // pool open to view.
            var size = 0.85f - (0.22f * MathF.Cos(i * Tau / 13)) + (0.15f * Noise.Value(i, 3));
            return Cobble(size, size * size * 0.7f, size * 0.85f, i, i % 3 == 0 ? Palette.StoneSun : warm, 14).At(Oval(i * Tau / 13, 1.55f, 1.55f, 2.4f));
        }));
        // The middle of the head is the origin here, with the towel above and the shoulders 0.28
        // below. Placed at 0.34, the shoulders end up at 0.06, so just head and shoulders show.
        var bather = As(Finish.Leaf, Egg(0.28f, 0.28f, 0.28f, Palette.Skin).Add(Block(0.32f, 0.1f, 0.26f, 0.04f, Palette.White), V(0, 0.28f, -0.06f)).Add(Egg(0.42f, 0.12f, 0.22f, Palette.Skin), V(0, -0.28f, 0)))
            .Add(Pair(side => Smile(0.055f, 0.025f).Move(side * 0.11f, 0.03f, 0)).Add(Smile(0.08f, 0.025f), V(0, -0.12f, 0)).OnBall(0.28f, 0.4f));
        return spring.Add(bather, V(0.4f, 0.34f, -0.35f)).Anchor("steam", V(0.6f, 0.1f, 0.6f)).Anchor("steam", V(-0.6f, 0.1f, 0.4f)).Anchor("steam", V(-0.4f, 0.1f, -0.6f));
    }

    public static Sculpt Geyser()
    {
        var crust = Mix(Palette.White, Palette.StoneSun, 0.35f);
        // The outline climbs two low terraces to the rim at 1.02, then turns inwards and down to
        // 0.78, which leaves a crater for the jet.
        var cone = Lathe([(1.35f, -0.05f), (1.15f, 0.12f), (0.95f, 0.16f), (0.72f, 0.5f), (0.42f, 1.0f), (0.3f, 1.02f), (0.22f, 0.8f), (0, 0.78f)], 14, crust, 25).Roughen(0.05f, 4).Mottle(0.04f);
        // Colours by height: blue below 0.25, a yellow band up to 0.4, bare crust above. The
        // crater floor at 0.78 keeps the crust colour.
        cone.Paint((p, c) => p.Y < 0.25f ? Mix(Palette.Sky, Palette.WaterLight, 0.6f) : p.Y < 0.4f ? Palette.Glow : c);
        var water = Mix(Palette.Sky, Palette.WaterLight, 0.55f);
        // The jet whitens as it rises, by 0.4 for each unit above 1, with four paler streaks
        // around it. Of the six white balls, the first crowns the jet and the others form a ring
        // of five.
        var fountain = Lathe([(0.2f, 0.8f), (0.14f, 1.6f), (0.22f, 2.3f), (0.3f, 2.55f)], 8, water, 60, finish: Finish.Blade).Paint((p, c) => Mix(c, Palette.White, ((p.Y - 1) * 0.4f) + (0.25f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 4))))
            .Add(Many(6, i => Fruit(i == 0 ? 0.3f : 0.22f, Palette.White).At(i == 0 ? V(0, 2.72f, 0) : Round(i * Tau / 5, 0.3f, 2.52f))));
        // The jet is a part of its own, so it can be handled apart from the cone. Its outline
        // already starts at 0.8; the point passed along marks its foot and is no further shift.
        return As(Finish.Leaf, cone).Add(Many(5, i => Cobble(0.42f, 0.26f, 0.38f, i, Palette.StoneSun, 9).At(Round(0.6f + (i * 1.3f), 1.25f, 0))))
            .AddPart("fountain", fountain, V(0, 0.8f, 0)).Anchor("steam", V(0.3f, 1, 0.2f)).Anchor("spray", V(0, 2.6f, 0));
    }

    /// <summary>A bent tree with a hide cradle for each wish that is left.</summary>
    public static Sculpt CradleTree()
    {
        // Starts below the ground, so that no gap shows under the trunk.
        var tree = Tube([V(-0.2f, -0.1f, -0.35f), V(-0.25f, 0.4f, -0.35f), V(0.05f, 1.4f, -0.4f), V(0.15f, 2.2f, -0.4f), V(0, 3, -0.4f)], [0.45f, 0.27f, 0.22f, 0.19f, 0.13f], 7, Palette.Wood);
        tree.Add(Crown(Lush, Mix(Fresh, Palette.GrassSun, 0.6f), 1, (0, 3.35f, -0.35f, 1.55f), (-0.58f, 2.95f, -0.3f, 1.05f), (0.6f, 3, -0.3f, 1.05f))).Add(Posy(Palette.Pink), V(0.4f, 0, 0.1f));
        (Vector3 Hook, Vector3 Colour)[] cradles = [(V(0, 2.05f, 0.68f), Palette.Pink), (V(-0.72f, 2.2f, 0.2f), Palette.Sky), (V(0.72f, 2.25f, 0.2f), Palette.Glow)];
        for (var i = 0; i < 3; i++)
        {
            var (hook, colour) = cradles[i];
            // The hook is the origin: both cords run up to it from the rim, and the bowl hangs 0.9
            // below. The sleeper's head is added after the scaling, or it would be stretched with
            // the bowl.
            var cradle = Lathe([(0, -0.2f), (0.2f, -0.14f), (0.26f, 0.04f), (0.21f, 0.04f)], 8, Palette.Sand, 60).Add(Egg(0.2f, 0.1f, 0.21f, colour), V(0, 0.04f, 0)).Scale(1.3f, 1, 0.9f).Add(Egg(0.12f, 0.12f, 0.12f, Palette.Skin), V(0.18f, 0.15f, 0)).Move(0, -0.9f, 0)
                .Add(Pair(side => Pole(V(side * 0.31f, -0.86f, 0), default, 0.022f, Palette.Bone, 3, 1)));
            // The branch starts on the trunk, rises and then flattens out to the hook; for the
            // first cradle its heights are 1.55, 1.95 and 2.08. It belongs to the tree, so it
            // stays when the part left1, left2 or left3 is taken away.
            tree.Add(Tube([V(0.05f, 1.55f, -0.4f), (hook * 0.6f) + V(0, 0.72f, -0.12f), hook + V(hook.X * 0.15f, 0.03f, 0.08f)], [0.13f, 0.09f, 0.06f], 5, Palette.Wood)).AddPart("left" + (i + 1), As(Finish.Leaf, cradle).At(hook), hook);
        }
        return tree;
    }

    /// <summary>A nest on a tall pole, with an egg for each wish that is left.</summary>
    public static Sculpt StorkNest()
    {
        // Heights up to the stork are given before the final warp. Below 0.8 nothing changes, from
        // there to 2.8 the pole shrinks to 45% of its length, and above that things drop by 1.1:
        // the rim at 3.72 ends at 2.62.
        var nest = Log(V(0, -0.1f, 0), V(0.05f, 3.4f, 0), 0.14f, Palette.Wood, 7, 2);
        // The first pole of each round props the foot; the second, half a step further round,
        // carries the nest from below.
        for (var i = 0; i < 4; i++)
            nest.Add(Pole(Round(i * Tau / 4, 0.5f, -0.05f), V(0, 0.8f, 0), 0.07f, Palette.Wood)).Add(Pole(Round((i + 0.5f) * Tau / 4, 0.12f, 2.9f), Round((i + 0.5f) * Tau / 4, 0.6f, 3.45f), 0.05f, Palette.Wood));
        // The outline runs outwards under the nest to the rim and back in to 3.56, which forms the
        // hollow for the eggs.
        nest.Add(Lathe([(0.35f, 3.35f), (0.78f, 3.5f), (0.85f, 3.72f), (0.62f, 3.74f), (0.5f, 3.58f), (0, 3.56f)], 12, Palette.Straw, 25).Roughen(0.05f, 3).Mottle(0.14f));
        // Steps of 1.3 radians do not divide the full turn evenly, so the twigs overlap
        // irregularly instead of stacking up.
        for (var i = 0; i < 16; i++)
            nest.Add(Pole(Round(i * 1.3f, 0.72f, 3.55f + (0.12f * Noise.Value(i, 2))), Round((i * 1.3f) + 0.9f, 0.86f, 3.6f + (0.16f * Noise.Value(i, 3))), 0.028f, i % 2 == 0 ? Palette.Bark : Palette.WoodCut, 3));
        // One part for each egg, left1 to left4, in four quarters of the hollow.
        for (var i = 0; i < 4; i++)
            nest.AddPart("left" + (i + 1), new Sculpt().Add(Ball(V(0.17f, 0.23f, 0.17f), 1, i % 2 == 0 ? Palette.White : Mix(Palette.White, Palette.Sky, 0.3f), 50).Lean(0.3f, 0), Round((i + 0.5f) * Tau / 4, 0.3f, 3.78f) + V(0.05f, 0, 0.1f)));
        // Built around its own body and facing positive z, then turned and enlarged by 1.2 when it
        // is added.
        var stork = Ball(V(0.2f, 0.18f, 0.33f), 1, Palette.White, 50).Add(Ball(V(0.17f, 0.12f, 0.2f), 1, Palette.Dark, 50), V(0, 0.03f, -0.24f)).Add(Tube([V(0, 0.08f, 0.24f), V(0, 0.4f, 0.34f), V(0, 0.58f, 0.32f)], [0.08f, 0.06f, 0.06f], 6, Palette.White)).Add(Ball(V(0.1f, 0.1f, 0.12f), 1, Palette.White, 50), V(0, 0.62f, 0.36f));
        // There is one leg only, and its end at -0.6 sets the height of the bird: 4.38 less 0.72
        // is 3.66, down in the straw of the rim.
        stork.Add(Tusk(V(0, 0.61f, 0.45f), V(0, 0.52f, 0.92f), default, 0.045f, 3, 5, Palette.Ochre)).Add(Pole(V(0.05f, -0.1f, 0), V(0.05f, -0.6f, 0.02f), 0.025f, Palette.Ochre, 4, 1));
        foreach (var s in new[] { -1f, 1f })
            stork.Add(Bead(0.035f, 0.04f, Palette.Dark), V(s * 0.08f, 0.65f, 0.42f));
        // The pole is drawn in, so that the viewer looks into the nest.
        return As(Finish.Leaf, nest.Add(stork, V(-0.3f, 4.38f, -0.58f), 1.2f, 1.2f)).Warp(p => p with { Y = p.Y - Math.Clamp(p.Y - 0.8f, 0, 2) * 0.55f }).Add(Posy(Palette.Pink), V(0.5f, 0, 0.5f)).Add(Posy(Palette.Sky), V(-0.5f, 0, 0.45f));
    }

    /// <summary>A crescent to sit in, and a glowing bead for each wish that is left.</summary>
    public static Sculpt MoonSwing()
    {
        var swing = new Sculpt();
        // Each tusk starts on one side and ends 0.2 beyond the middle on the other, so the two
        // cross at the top. A stone covers each foot.
        foreach (var s in new[] { -1f, 1f })
            swing.Add(As(Finish.Leaf, Tusk(V(s * 1.15f, -0.1f, 0), V(s * -0.2f, 3.55f, 0), V(s * 0.75f, 0.35f, 0), 0.2f, 9, 7))).Add(Cobble(0.65f, 0.4f, 0.6f, 4 + (int)s), V(s * 1.17f, 0, 0));
        var moon = new Sculpt { Crease = 70, Finish = Finish.Leaf };
        const int parts = 14;
        for (var i = 0; i < parts; i++)
            for (var k = 0; k < 6; k++)
            {
                // Point b of six around the crescent, at cut a of its length. Cut 0 and cut 14 are
                // the horns.
                Vector3 P(int a, int b)
                {
                    // The angle runs from 157.5 to 382.5 degrees, through the lowest point at 270,
                    // so the opening faces up. The thickness is 0.275 there and 0.015 at the
                    // horns, which keeps the ends from collapsing to a point.
                    float t = a / (float)parts, angle = ((t * 1.25f) + 0.875f) * MathF.PI, thick = 0.26f * MathF.Sin(t * MathF.PI) + 0.015f;
                    var middle = V(MathF.Cos(angle) * 0.85f, (MathF.Sin(angle) * 0.85f) + 1.55f, 0);
                    var outward = Vector3.Normalize(V(MathF.Cos(angle), MathF.Sin(angle), 0));
                    // The ring is spanned by the direction away from the centre and by z, so it
                    // stands square to the curve. Point 6 falls on point 0 and closes the tube.
                    return middle + (outward * MathF.Cos(b * Tau / 6) * thick) + V(0, 0, MathF.Sin(b * Tau / 6) * thick);
                }
                moon.Quad(P(i, k), P(i + 1, k), P(i + 1, k + 1), P(i, k + 1), Palette.Glow);
            }
        foreach (var s in new[] { -1f, 1f })
            moon.Add(Pole(V(s * 0.82f, 1.6f, 0), V(s * 0.05f, 3.4f, 0), 0.025f, Palette.Violet, 4, 1));
        // The cords meet at 3.4, and the same point goes along with the part, so the moon can
        // swing about it while the frame stands still.
        swing.AddPart("moon", moon, V(0, 3.4f, 0));
        // A shallow curve for i from 0 to 6, lowest at 2.3 in the middle and 2.57 at the ends.
        // Cord and beads both use it, so the beads stay on the line.
        static Vector3 Cord(int i) => V((i - 3) * 0.32f, 2.3f + (0.03f * (i - 3) * (i - 3)), 0.16f);
        swing.Add(Tube([.. Enumerable.Range(0, 7).Select(Cord)], [.. Enumerable.Repeat(0.02f, 7)], 3, Palette.Bark)).Add(Binding(V(0, 3.42f, 0), V(1, 0, 0), 0.15f, Palette.Violet));
        // Beads sit on points 1 to 5 and leave the two ends of the cord bare. Their colour moves
        // from violet towards sky with i.
        for (var i = 1; i <= 5; i++)
            swing.AddPart("left" + i, Shining(Fruit(0.15f, Mix(Palette.Violet, Palette.Sky, i / 6f) * 1.2f)).At(Cord(i)));
        // The light sits just above the seat, whose upper side reaches about 0.98.
        return swing.Add(Pair(side => Posy(Palette.Violet).Move(side * 0.85f, 0, 0.5f))).Anchor("light", V(0, 1, 0));
    }
}
