/*
 * Models plants, a nest and a pond whose yield is taken in portions. Each builder returns a
 * Supply: first the part that holds no yield, then three helpings, and in many cases a leftover
 * for the spent place. Supply.ModelsOf turns these builders into named models, and Bake hands the
 * finished sculpts to Layers.BakePiledUp. The pieces of one Supply are built around the same
 * origin and have to fit together without further moves, so a change to one usually means checking
 * the others. Bearing serves the two bushes, while the other builders divide their shapes by hand.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>Plants and waters that villagers gather from. What they give is larger and brighter than life, so that they stand out from the scenery.</summary>
public sealed class Harvest : IModelFamily
{
    public IEnumerable<string> Sources => Supply.Sources;

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models => Supply.ModelsOf(
        ("berrybush", BerryBush),
        ("hazelbush", HazelBush),
        ("tallgrass", TallGrass),
        ("firtree", FirTree),
        ("birchtree", BirchTree),
        ("willowtree", WillowTree),
        ("oaktree", OakTree),
        ("beehive", Beehive),
        ("mushroom-ring", MushroomRing),
        ("fish-swarm", FishSwarm));

    public BakedSculpt Bake(Sculpt sculpt) => Layers.BakePiledUp(sculpt);

    /// <summary>Fruit all over a plant, in three helpings.</summary>
    private static Supply Bearing(Sculpt plant, int count, Vector3 middle, Vector3 radii, Func<int, Sculpt> fruit)
    {
        // Every helping goes over the same count of places and puts an empty sculpt where a fruit
        // belongs to another third. The places therefore match between helpings and no two fruits
        // share one. With a count of 14 the helpings get 5, 5 and 4 fruits. Strewing a third of
        // the count instead would lay the helpings out over the same spots.
        Sculpt Helping(int third) => Strew(count, middle, radii, i => i % 3 == third ? fruit(i) : new Sculpt());
        return new(plant, Helping(0), Helping(1), Helping(2));
    }

    private static Supply BerryBush()
    {
        var bush = Crown(Palette.Fir * 0.8f, Lush, 3, (0, 0.68f, -0.05f, 1.2f), (0.3f, 0.36f, 0.14f, 0.74f), (-0.3f, 0.36f, 0.16f, 0.74f));
        bush.Add(Many(9, i => Leaf(0.36f, 0.26f, Lush, 0.15f).Move(0, 0.12f, 0.34f).Turn(i * Tau / 9)));
        // Seven leaves start at 1.2 radians and end at 5.1, so they leave a gap, unlike the nine
        // below them, which close the circle.
        bush.Add(Many(7, i => Leaf(0.34f, 0.22f, Fresh, 0.5f).Move(0, 0.98f + (0.06f * (i % 2)), 0.3f).Turn(1.2f + (i * 0.65f))));
        bush.Add(Strew(3, V(0, 0.66f, 0), V(0.58f, 0.55f, 0.6f), _ => Bloom(0.1f, Palette.White).Lean(0.6f, 0), 4));
        // The radii stay just under half of the main lobe's size of 1.2, so the berries sit near
        // the surface of the leaves instead of hiding inside or floating off.
        return Bearing(bush, 14, V(0, 0.62f, 0), V(0.58f, 0.57f, 0.58f), i => Fruit(0.15f + (0.03f * Noise.Value(i, 2)), Berry));
    }

    private static Supply HazelBush()
    {
        // Four stems fan out from 0.1 to 0.32 and end at 0.9, inside the crown that is added next.
        var bush = Many(4, i => Pole(Round(i * 1.6f, 0.1f, -0.05f), Round(i * 1.6f, 0.32f, 0.9f), 0.07f, Palette.Wood, 4));
        bush.Add(Crown(Lush * 0.85f, Fresh, 7, (0, 1.25f, -0.08f, 1.2f), (0.34f, 0.92f, 0.05f, 0.76f), (-0.34f, 0.95f, 0.05f, 0.76f)));
        bush.Add(Many(8, i => Leaf(0.36f, 0.3f, Fresh, 0.2f).Move(0, 0.85f + (0.5f * (i % 2)), 0.42f).Turn(0.9f + (i * 0.64f))));
        // The shell is painted by its own coordinates, so this has to happen before it is tilted:
        // a pale top above 0.15, then a lit side for negative x and a dark one for the rest. The
        // husk comes after the paint and keeps its colour.
        static Sculpt Nut(int i) => As(Finish.Blade, Lathe([(0, -0.15f), (0.15f, -0.05f), (0.135f, 0.09f), (0, 0.21f)], 6, Palette.Wood).Paint((p, c) => p.Y > 0.15f ? Palette.WoodCut : p.X < 0 ? Mix(c, Palette.Flame, 0.45f) : Palette.HideRed))
            .Add(Bloom(0.22f, Palette.StrawSun, petals: 6).Move(0, -0.07f, 0)).Lean(0.35f, 0.5f * MathF.Sin(i * 2));
        // Bearing fills in the plant and three helpings, so the leftover is set on a copy of its
        // result.
        return Bearing(bush, 8, V(0, 1.18f, 0), V(0.6f, 0.62f, 0.62f), Nut) with { Leftover = Rosette(4, 0.3f, 0.2f, Palette.Straw, 0.1f).Move(0.2f, 0.04f, 0.3f) };
    }

    /// <summary>Ripe and golden, since green is lost in the meadow.</summary>
    private static Supply TallGrass()
    {
        static Sculpt Bunch(int seed, float tall, float x, float z)
        {
            var bunch = new Sculpt { Finish = Finish.Blade };
            for (var i = 0; i < 13; i++)
            {
                // A step of 2.4 radians is close to the golden angle, so blades spread evenly
                // without forming rows. The seed turns the bunch and also varies the heights.
                float angle = (i * 2.4f) + seed, high = tall * (0.62f + (0.38f * Noise.Value(i, seed)));
                // The blades lean outward by their angle, but all are widened along x, so their
                // flat sides face the same way.
                Vector3 root = Round(angle, 0.13f, 0), knee = Round(angle, 0.26f, high * 0.58f), side = V(0.09f, 0, 0);
                Vector3 green = Mix(Palette.Fir, Lush, Noise.Value(i, seed, 2)), gold = Mix(Palette.Flame, Palette.Glow, 0.6f + (0.4f * Noise.Value(i, seed, 3)));
                // Every third blade is green up to the knee and turns golden above it, while the
                // others are golden from the knee. The right edge is darkened to 88%, which gives
                // a flat blade some shape.
                Vertex left = new(knee - side, i % 3 == 0 ? green : gold), right = new(knee + side, Mix(green, gold, i % 3 == 0 ? 0 : 0.8f) * 0.88f);
                // A blade is a quad from root to knee and a triangle from knee to tip. Both use
                // the same left and right vertices, so there is no seam in place or colour, and
                // both go round in the same direction.
                bunch.Quad(new Vertex(root - side, Palette.Fir * 0.7f), new Vertex(root + side, Palette.Fir * 0.7f), right, left).Triangle(left, right, new Vertex(Round(angle, 0.44f, high), gold));
            }
            for (var i = 0; i < 3; i++)
            {
                // The three ears rise to 0.92, 1 and 1.08 of the bunch's height, above the blades.
                var top = Round((i * 2.1f) + seed, 0.2f, tall * (0.92f + (0.08f * i)));
                // The ear sits at 1.08 of the way, just below the stalk's end at 1.1, and tilts
                // outward in proportion to how far it stands from the middle in x.
                bunch.Add(Stalk(default, top * 1.1f, Palette.Straw)).Add(Bead(0.17f, 0.5f, Palette.Bone, Finish.Blade).Paint((p, c) => p.Y < 0 || p.X > 0.02f ? Palette.Straw : c).Lean(0, -top.X * 1.6f), top * 1.08f);
            }
            return As(Finish.TallBlade, bunch).Move(x, 0, z);
        }
        // Distance grows with the square root of the index, which spaces the stubs evenly over the
        // disc instead of crowding them at the centre. The last one stands about 0.35 out at its
        // foot.
        var stubble = Many(16, i => Pole(Round(i * 2.4f, 0.09f * MathF.Sqrt(i), 0), Round(i * 2.4f, 0.105f * MathF.Sqrt(i), 0.16f + (0.04f * (i % 3))), 0.045f, i % 3 == 0 ? Fresh : Palette.Straw, 3, 1));
        // The shortest bunch stands in front at 1.15 and the taller two behind it at 1.45 and
        // 1.58, so that none hides another.
        return new(Rosette(8, 0.55f, 0.2f, Lush, 0.25f), Bunch(1, 1.15f, 0.02f, 0.16f), Bunch(4, 1.45f, -0.2f, -0.08f), Bunch(9, 1.58f, 0.2f, -0.14f), stubble);
    }

    /// <summary>
    /// Planted in the leftovers of the four trees as a sign that they will grow again.
    /// </summary>
    private static Sculpt Sapling() => Pole(default, V(0, 0.3f, 0), 0.025f, Palette.Wood, 3).Add(Rosette(4, 0.26f, 0.17f, Fresh, 0.4f), V(0, 0.28f, 0));

    /// <summary>Sunnier than the firs of the wood, with cones above and firewood below. It loses its lowest boughs first.</summary>
    private static Supply FirTree()
    {
        // Makes one tier of the tree as a star-shaped cone. The bottom height sets more than the
        // place: it also turns the tier and shifts its cones, so moving a tier up or down changes
        // its look.
        static Sculpt Boughs(float radius, float bottom, float height, int tips)
        {
            var boughs = new Sculpt { Finish = Finish.Leaf };
            Vertex apex = new(V(0, bottom + height, 0), Palette.Fir * 0.85f), under = new(V(0, bottom + 0.3f, 0), Palette.Fir * 0.6f);
            for (var i = 0; i < tips; i++)
            {
                // A step of k is one point of the star. Adding the bottom height turns the tier by
                // its fractional part, so 2.6 with seven tips is offset by 0.6 of a point and the
                // tiers do not line up.
                Vector3 Edge(float k, float share, float lift) => Round((k + bottom) * Tau / tips, radius * share, bottom + lift);
                Vertex a = new(Edge(i, 0.74f, 0.2f), Lush), b = new(Edge(i + 1, 0.74f, 0.2f), Lush), tip = new(Edge(i + 0.5f, 0.95f + (0.12f * Noise.Value(i, tips)), 0), Mix(Palette.Oak, Palette.GrassSun, 0.55f));
                // Two triangles make the upper side of a point and the third closes it underneath.
                // The notch at i + 1 is the next point's first notch, and after the last tip the
                // angle has gone a full turn, so the ring closes. The lower centre lies 0.3 above
                // the tips, which makes the underside hollow.
                boughs.Triangle(a, tip, apex).Triangle(tip, b, apex).Triangle(b, a, under);
            }
            return boughs.Add(Many(2, i => As(Finish.Blade, Lathe([(0, -0.2f), (0.11f, 0), (0, 0.12f)], 5, Palette.Hide).Paint((p, c) => p.X > 0 || p.Y < -0.1f ? Palette.HideRed : c)).At(Round((i * 1.5f) - 0.9f + (0.4f * MathF.Sin(bottom * 5)), radius * 0.76f, bottom + 0.3f))));
        }
        var bark = Mix(Palette.Wood, Palette.HideRed, 0.3f);
        var trunk = Tube([V(0, -0.05f, -0.12f), V(0, 0.25f, -0.12f), V(0, 3f, -0.12f)], [0.36f, 0.24f, 0.1f], 7, bark);
        // The trunk belongs to the first helping, with the two top tiers, and the lowest tier is
        // the third. The tree holds together only if helpings go from the third to the first;
        // otherwise boughs would hang without a trunk. The firewood follows the same order, since
        // the third billet lies at 0.41 on top of the other two. The shift of -0.12 in z matches
        // the trunk's own points.
        return new(
            Many(5, i => Dot(0.08f, 0.045f, Palette.WoodCut, 4).Lean(-1.5f, 0).Turn(i * 2).At(Round(i * 1.1f, 0.44f, 0.04f))),
            trunk.Add(Boughs(0.5f, 3.2f, 1, 6).Add(Boughs(0.72f, 2.6f, 1.15f, 7)).Move(0, 0, -0.12f)).Add(Billet(0.16f, 0.5f, bark), V(0.1f, 0.15f, 0.34f)),
            Boughs(0.9f, 2, 1.25f, 8).Move(0, 0, -0.12f).Add(Billet(0.15f, 0.5f, Palette.Wood), V(0.41f, 0.14f, 0.3f)),
            Boughs(1.05f, 1.4f, 1.3f, 9).Move(0, 0, -0.12f).Add(Billet(0.15f, 0.5f, bark), V(0.26f, 0.41f, 0.31f)),
            Stub(0.27f, 0.36f, bark).Move(0, 0, -0.12f).Add(Sapling(), V(0.32f, 0, 0.28f)));
    }

    /// <summary>A stout white trunk under golden leaves, with rolls of bark at its foot.</summary>
    private static Supply BirchTree()
    {
        var trunk = As(Finish.Leaf, Tube([V(0, -0.05f, 0), V(0, 0.3f, 0), V(0, 3, 0)], [0.32f, 0.22f, 0.14f], 7, Palette.White));
        // Seven marks climb from 0.42 to 1.98. Their depth shrinks by 0.008 a step to follow the
        // taper, so they stay just outside the bark, which is about 0.216 thick at the lowest and
        // 0.17 at the highest.
        trunk.Add(Many(7, i => Dot(0.1f, 0.035f, Palette.Dark, 4).Move(0, 0.42f + (i * 0.26f), 0.225f - (i * 0.008f)).Turn(i % 2 == 0 ? -0.4f : 0.35f)));
        trunk.Add(Pair(side => Pole(V(0, 1.7f, 0), V(side * 0.55f, 2.5f + (0.1f * side), 0), 0.08f, Palette.White, 4)));
        Vector3 dark = Mix(Palette.Grass, Palette.Straw, 0.45f), bright = Mix(Palette.GrassSun, Palette.Glow, 0.75f);
        static Sculpt Roll(float x, float y, float turn) => Billet(0.13f, 0.5f, Palette.White).Add(Dot(0.055f, 0.055f, Palette.Bark, 5), V(0, 0, 0.275f)).Turn(turn).Move(x, y, 0.3f);
        // As with the fir, the trunk comes with the first helping and the crowns of the other two
        // lean on it. The third has leaves but no roll of bark.
        return new(
            Rosette(5, 0.5f, 0.18f, Lush, 0.2f),
            trunk.Add(Crown(dark, bright, 2, (0, 3.35f, -0.05f, 1.4f))).Add(Roll(0.34f, 0.13f, 0.3f)),
            Crown(dark, bright, 5, (0.55f, 2.7f, 0.05f, 1.05f)).Add(Roll(-0.34f, 0.13f, -0.4f)),
            Crown(dark, bright, 8, (-0.55f, 2.55f, 0.05f, 1.05f), (0.02f, 2.65f, 0.42f, 0.85f)),
            Stub(0.24f, 0.38f, Palette.White).Add(Sapling(), V(-0.32f, 0, 0.26f)));
    }

    /// <summary>A pollard: rods spring from its head and hang down as a curtain.</summary>
    private static Supply WillowTree()
    {
        static Sculpt Rods(int third) => Many(7, k =>
        {
            // Deals 21 rods out in turn, so each helping gets every third rod around the tree and
            // the curtain thins evenly instead of losing one side.
            var i = (k * 3) + third;
            // Angles run from 0.42 to 5.86, which leaves an opening of about 0.84 radians. Later
            // helpings start lower and reach further out: 0.85, 0.99 and 1.13, so the layers do
            // not cut through each other.
            float angle = 0.42f + (i * 5.44f / 20), reach = 0.85f + (0.14f * third), top = 3.35f - (0.3f * third), end = 0.75f + (0.6f * Noise.Value(i, 3));
            (float Out, float Y, float Wide)[] way = [(0.15f, top - 0.1f, 0.05f), (reach * 0.6f, top, 0.2f), (reach, top - 0.6f, 0.24f), (reach * 1.08f, end + 0.45f, 0.2f), (reach * 1.04f, end, 0.01f)];
            var tone = Mix(Tones.Willow, Palette.GrassSun, 0.15f + (0.5f * Noise.Value(i, 5)));
            var strand = new Sculpt { Finish = Finish.Leaf, Crease = 60 };
            // Gives a point on one edge of the strand, pale at the top and darker toward Fir
            // further down. The left edge is 7% brighter and the right 7% darker.
            Vertex On(int n, float side) => new(V(side * way[n].Wide, way[n].Y, way[n].Out), Mix(Mix(tone, Palette.StrawSun, 0.3f), Mix(tone, Palette.Fir, 0.45f), n / 3f) * (1 - (0.07f * side)));
            // Five points along the way make four quads, hence n + 1 stays within the array.
            for (var n = 0; n < 4; n++)
                strand.Quad(On(n, -1), On(n + 1, -1), On(n + 1, 1), On(n, 1));
            return strand.Turn(angle);
        });
        static Sculpt Bundle(float x, float lean) => Many(6, i => Pole(Round(i, 0.12f, 0), Round(i + 2.4f, 0.17f, 0.95f), 0.04f, i % 2 == 0 ? Palette.Straw : Palette.Flame, 3)).Add(Binding(V(0, 0.42f, 0), V(0, 1, 0), 0.11f, Palette.Bone)).Lean(-0.25f, lean).Move(x, 0, 0.78f);
        var trunk = Tube([V(0, -0.05f, 0), V(0, 0.3f, 0), V(-0.06f, 1.1f, 0), V(0, 1.6f, 0), V(0, 1.85f, 0)], [0.6f, 0.38f, 0.32f, 0.46f, 0.25f], 8, Palette.Wood, Palette.WoodCut);
        var shoots = Many(7, i => Pole(Round(i * 0.9f, 0.2f, 1.7f), Round(i * 0.9f, 0.42f, 2.9f), 0.05f, Palette.Straw, 3));
        // Here the trunk is the lasting part, since a pollard keeps its head when the rods are
        // cut. The leftover therefore holds just short shoots, ending at 2.15 instead of 2.9, and
        // a sapling on the head at 1.85.
        return new(
            trunk.Add(Rushes(2), V(-0.65f, 0, 0.5f), 0, 0.7f),
            shoots.Add(Crown(Tones.Willow * 0.8f, Mix(Tones.Willow, Palette.GrassSun, 0.6f), 3, (0, 2.85f, 0, 1.3f))).Add(Rods(0)),
            Rods(1).Add(Bundle(0.3f, 0.1f)),
            Rods(2).Add(Bundle(0.62f, 0.25f)),
            Many(7, i => Pole(Round(i * 0.9f, 0.22f, 1.7f), Round(i * 0.9f, 0.4f, 2.15f), 0.05f, Palette.Straw, 4)).Add(Sapling(), V(0, 1.85f, 0)));
    }

    private static Supply OakTree()
    {
        Vector3 bark = Mix(Palette.Bark, Palette.Wood, 0.55f), dark = Lush * 0.9f, bright = Mix(Palette.Oak, Palette.GrassSun, 0.7f);
        // The nut is stretched before its cup is added, so the cup keeps its proportions. The sine
        // of the index tilts acorns to different sides.
        static Sculpt Acorn(int i) => Fruit(0.15f, Mix(Palette.Straw, Palette.Flame, 0.4f)).Scale(0.9f, 1.25f, 0.9f).Add(Lathe([(0.17f, 0.05f), (0.12f, 0.17f), (0, 0.22f)], 5, Palette.Bark)).Lean(-0.4f, 0.5f * MathF.Sin(i * 3));
        // Acorns are strewn over radii slightly above half the crown's size, so they show at the
        // surface of the leaves.
        Sculpt Bough(int seed, float x, float y, float z, float size) => Crown(dark, bright, seed, (x, y, z, size)).Add(Strew(2, V(x, y, z), V(size, size * 0.86f, size) * 0.52f, Acorn, seed));
        var trunk = Tube([V(0, -0.05f, -0.15f), V(0, 0.35f, -0.15f), V(0.05f, 1.4f, -0.15f), V(0, 2.9f, -0.15f)], [0.7f, 0.48f, 0.4f, 0.3f], 8, bark).Mottle(0.06f);
        trunk.Add(Pair(side => Tube([V(0, 1.4f, -0.15f), V(side * 0.65f, 2, -0.1f), V(side * 0.85f, 2.6f, 0)], [0.26f, 0.18f, 0.12f], 5, bark, Palette.WoodCut)));
        // The roots stay and the trunk goes with the first helping, which also bears the highest
        // bough. The third billet rests at 0.55, across the two on the ground.
        return new(
            Many(5, i => Tube([Round(i * 1.26f, 0.35f, 0.16f), Round(i * 1.26f, 0.85f, -0.02f)], [0.2f, 0.06f], 4, bark).Move(0, 0, -0.15f)),
            trunk.Add(Bough(1, 0, 3.5f, -0.25f, 2)).Add(Billet(0.22f, 0.7f, Palette.Bark), V(0.25f, 0.2f, 0.62f)),
            Bough(2, 0.85f, 2.85f, 0, 1.45f).Add(Billet(0.2f, 0.7f, bark), V(0.68f, 0.19f, 0.55f)),
            Bough(3, -0.85f, 2.8f, 0, 1.45f).Add(Bough(4, 0, 2.85f, 0.55f, 1.25f)).Add(Billet(0.2f, 0.7f, Palette.Bark), V(0.47f, 0.55f, 0.57f)),
            Stub(0.5f, 0.5f, bark).Move(0, 0, -0.15f).Add(Sapling(), V(0.55f, 0, 0.55f)));
    }

    private static Supply Beehive()
    {
        var bark = Mix(Palette.Bark, Palette.Wood, 0.6f);
        var trunk = Stub(0.3f, 0.75f, bark).Add(Tube([V(-0.12f, 0.4f, -0.2f), V(-0.36f, 1.2f, -0.28f), V(-0.3f, 1.75f, -0.28f)], [0.16f, 0.1f, 0.06f], 5, bark)).Add(Rosette(4, 0.32f, 0.22f, Fresh, 0.3f), V(-0.3f, 1.75f, -0.28f));
        float[] girth = [0.36f, 0.45f, 0.43f, 0.33f, 0.17f];
        // Each ring bulges out to its girth and draws in by 0.1 at the top, except the last, which
        // closes to a point. The rings are 0.18 tall but 0.16 apart, so they overlap by 0.02 and
        // no slit shows. The five entries of girth must match the count here.
        var nest = As(Finish.Leaf, Many(5, i => Lathe([(girth[i] - 0.06f, 0), (girth[i], 0.08f), (i < 4 ? girth[i] - 0.1f : 0, 0.18f)], 9, i % 2 == 0 ? Mix(Palette.Straw, Palette.Flame, 0.4f) : Palette.Glow, 70).Move(0, 0.72f + (i * 0.16f), 0)));
        nest.Add(Dot(0.11f, 0.12f, Palette.Dark).Lean(-0.2f, 0), V(0, 1.06f, 0.46f));
        static Sculpt Honey(float angle, float y) => Fruit(0.1f, Palette.Flame).Scale(1, 2.1f, 0.8f).At(Round(angle, 0.34f, y));
        // The helpings differ in kind: the nest, then the honey, then the bees. The stump and
        // flowers make up the lasting part.
        return new(
            trunk.Add(Posy(Palette.White), V(0.3f, 0, 0.3f), 0, 0.85f),
            nest,
            Honey(-0.5f, 0.6f).Add(Honey(0.15f, 0.5f)).Add(Honey(0.8f, 0.62f)),
            Swarm(3, 0.66f, 1.45f));
    }

    private static Supply MushroomRing()
    {
        static Sculpt Cep(int i)
        {
            // Number 0 is the big one for the middle; the others vary in size with the noise.
            var size = i == 0 ? 1.15f : 0.68f + (0.25f * Noise.Value(i, 3));
            // Below 0.4 the cap shows its pale underside. Above that it goes from Wood at 0.45 to
            // full colour at 0.575, and this relies on the heights the cap has before it is moved.
            var cap = Lathe([(0.1f, 0.36f), (0.33f, 0.38f), (0.29f, 0.52f), (0.16f, 0.62f), (0, 0.65f)], 7, Palette.HideRed, 60, finish: Finish.Leaf).Paint((p, c) => p.Y < 0.4f ? Palette.WoodCut : Mix(Palette.Wood, c, (p.Y - 0.45f) * 8));
            // The cap is drawn at its height on the stem, so it is brought down by 0.36, tilted
            // there and lifted by 0.38. Tilted where it was drawn, it would slide off the stem.
            var cep = Lathe([(0.15f, 0), (0.1f, 0.4f)], 5, Palette.White, 80, finish: Finish.Blade).Add(cap.Move(0, -0.36f, 0).Lean(-0.3f, 0.3f * MathF.Sin(i * 2)).Move(0, 0.38f, 0));
            return cep.Scale(size, size, size).At(i == 0 ? V(0, 0, -0.05f) : Round(i * Tau / 8, 0.8f, 0.04f));
        }
        var moss = Patch(1, 1, 2, (0, 0.12f, Palette.GrassDeep), (0.8f, 0.08f, Lush), (1, 0, Palette.Oak)).Mottle(0.06f).Add(Many(4, i => Rosette(5, 0.26f, 0.12f, Fresh, 0.4f, i).At(Round(0.4f + (i * Tau / 4), 0.85f, 0.05f))));
        var buds = Many(5, i => Fruit(0.08f, Palette.WoodCut).At(Round(i * 1.26f, 0.66f, 0.12f)));
        // The three formulas give 1, 4, 7, then 2, 5, 8, then 0, 3, 6, so each of the nine appears
        // once and neighbours on the ring belong to different helpings. The big one in the middle
        // goes with the third.
        return new(moss, Many(3, i => Cep(1 + (i * 3))), Many(3, i => Cep(2 + (i * 3))), Many(3, i => Cep(i * 3)), buds);
    }

    /// <summary>The fish turn about the middle: two helpings swim, the third leaps and dives below the ground.</summary>
    private static Supply FishSwarm()
    {
        var pond = Pond(1.17f, 1.17f, Mix(Palette.WaterDeep, Palette.Sky, 0.3f) * 0.85f, Mix(Palette.Sky, Palette.Water, 0.5f), Palette.Earth, 4);
        pond.Add(Rushes(1), V(-0.7f, 0.05f, -0.72f)).Add(Rushes(3), V(0.78f, 0.05f, -0.66f), 0, 0.75f).Add(LilyPad(0.17f), V(0.55f, 0.065f, 0.55f));
        pond.Add(Cobble(0.5f, 0.32f, 0.4f, 2), V(0.2f, 0, -0.9f)).Add(Cobble(0.4f, 0.24f, 0.34f, 5, Palette.StoneSun), V(-0.8f, 0, 0.72f)).Add(Cobble(0.26f, 0.18f, 0.24f, 7), V(-0.52f, 0, 0.92f));
        // Colours the fish by height: white at the belly, where y = -0.125 gives a share of 0, and
        // full colour from about 0.04 up. The eyes are added after the paint and stay dark.
        static Sculpt Carp(Vector3 colour) => As(Finish.Blade, Tube([V(-0.24f, 0, 0), V(0, 0, 0), V(0.17f, 0, 0), V(0.29f, 0, 0)], [0.03f, 0.125f, 0.11f, 0.02f], 6, colour)
            .Add(Hull([V(-0.2f, 0.02f, 0), V(-0.2f, -0.02f, 0), V(-0.44f, 0.13f, -0.12f), V(-0.44f, -0.02f, 0.15f)], colour))
            .Paint((p, c) => Mix(Palette.White, c, 0.75f + (p.Y * 6))))
            .Add(Pair(side => Bead(0.06f, 0.06f, Palette.Dark).Move(0.18f, 0.06f, side * 0.08f)));
        // Bends the fish along a curve before moving it 0.56 out, so that its body follows the
        // circle it swims in. Bending after the move or the turn would use the wrong x.
        static Sculpt Swimmer(float angle, Vector3 colour) => Carp(colour).Warp(p => V(p.X, p.Y, p.Z - (p.X * p.X))).Move(0, 0.09f, 0.56f).Turn(angle);
        // Bends it downward at head and tail instead, for the arc of a leap. The scaling comes
        // first, so the bend works on the larger fish.
        var leaper = Carp(Palette.Flame).Scale(1.2f, 1.2f, 1.2f).Warp(p => V(p.X, p.Y - (p.X * p.X * 0.9f), p.Z)).Move(0, 0.55f, 0);
        // The swimmers stand 2.1 radians apart, a third of a turn, with one in the first helping
        // and two in the second.
        return new(pond, Swimmer(0, Palette.Flame), Swimmer(2.1f, Palette.Glow).Add(Swimmer(4.2f, Mix(Palette.Flame, Palette.Ochre, 0.5f))), leaper);
    }
}
