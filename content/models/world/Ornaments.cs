/*
 * Builds small decorative models, each from a method without parameters that Models lists under a
 * name. A method starts from one shape and keeps adding to it; the calls change that sculpt in
 * place and return it, so loops can drop the result. Paint, finish, lean and move act on what has
 * been added so far, which makes their order matter. Pieces meant to move apart from the rest go
 * in through AddPart, mostly with the point they hang from, and lamps carry an anchor named light.
 * Variety comes from loop indices, noise and fixed numbers.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>Things that are only pretty, and one or two that are only funny.</summary>
public sealed class Ornaments : IModelFamily
{
    public IEnumerable<string> Sources => [Trimmings.Source];

    /// <summary>
    /// The list holds the methods themselves, so reading it builds no sculpt; that happens when
    /// Make is called. A new ornament has to be entered here to be offered under a name.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("flower-patch", FlowerPatch),
        ("stump-seat", StumpSeat),
        ("mushroom-circle", MushroomCircle),
        ("lily-pond", LilyPond),
        ("blossom-tree", BlossomTree),
        ("boulder-pile", BoulderPile),
        ("scarecrow", Scarecrow),
        ("clay-jars", ClayJars),
        ("swing", Swing),
        ("stone-bench", StoneBench),
        ("wind-chime", WindChime),
        ("herb-bed", HerbBed),
        ("bee-stand", BeeStand),
        ("flag-line", FlagLine),
        ("fish-statue", FishStatue),
        ("sundial", Sundial),
        ("marble-ball", MarbleBall),
        ("bread-statue", BreadStatue),
        ("amber-lamp", AmberLamp),
        ("dancing-stones", DancingStones),
        ("pumpkin-lantern", PumpkinLantern),
        ("black-mirror", BlackMirror),
        ("snow-villager", SnowVillager),
        ("copper-gong", CopperGong),
        ("archery-dummy", ArcheryDummy),
    ];

    /// <summary>
    /// CopperGong looks for exactly this value when it paints, so the bright rings there must use
    /// it unchanged.
    /// </summary>
    private static readonly Vector3 Copper = Mix(Palette.Flame, Palette.HideRed, 0.4f);

    /// <summary>
    /// The wall starts at -0.05, below the ground, so that no gap shows under it. The last point,
    /// at radius 0, closes the top. Without a colour it is plain stone.
    /// </summary>
    private static Sculpt Base(float radius, float height, Vector3? colour = null) =>
        Lathe([(radius, -0.05f), (radius * 0.97f, height), (0, height + 0.02f)], 10, colour ?? Palette.Stone, 25).Roughen(0.02f, 3).Mottle(0.05f);

    public static Sculpt FlowerPatch()
    {
        Vector3[] petals = [Berry, Palette.White, Palette.Sky];
        return Rosette(9, 0.52f, 0.3f, Lush, 0.25f).Add(Rosette(6, 0.42f, 0.26f, Palette.Oak, 0.7f, 1)).Add(Many(9, i =>
        {
            // A turn of 2.4 radians is close to the golden angle, and the root of i keeps the
            // spacing even as the patch grows: flower 0 stands in the middle, flower 8 about 0.38
            // out. Height falls from 0.62 to 0.34, which makes a dome.
            var top = Round(i * 2.4f, 0.135f * MathF.Sqrt(i), 0.62f - (0.035f * i));
            // The stalk starts on the ground halfway out below its flower, so the stalks spread.
            // The bloom is turned on its own axis first and leaned afterwards, by an amount taken
            // from its place.
            return Stalk(top with { Y = 0 } * 0.5f, top, Lush).Add(Bloom(0.18f, petals[i % 3]).Turn(i).Lean(0.25f + (top.Z * 0.6f), -top.X), top);
        }));
    }

    /// <summary>
    /// The ring mark is drawn upright, then laid flat by a quarter turn and set at 0.37, just above
    /// the 0.36 of the stump, so that it doesn't sink into the wood.
    /// </summary>
    public static Sculpt StumpSeat() => Stub(0.34f, 0.36f, Palette.Wood).Add(Stroke(0.045f, Palette.Bark, (0.08f, 0.02f), (0.3f, 0.14f)).Lean(-Tau / 4, 0), V(0, 0.37f, 0))
        .Add(Mushroom(0.13f, Palette.Ochre), V(0.36f, 0, 0.34f)).Add(Rosette(4, 0.25f, 0.14f, Fresh, 0.5f), V(-0.32f, 0.05f, 0.3f));

    /// <summary>
    /// Nine mushrooms stand 40 degrees apart. Numbers 1, 4 and 7 are brown. Each is leaned before
    /// it goes to its place, so it tips about its own foot and the circle stays true.
    /// </summary>
    public static Sculpt MushroomCircle() => Many(9, i => As(Finish.Leaf, Mushroom(0.2f + (0.1f * Noise.Value(i, 3)), i % 3 == 1 ? Palette.Wood : Berry)).Scale(1, 1.25f, 1).Lean(-0.2f, 0.15f * MathF.Sin(i * 2)).At(Round(i * Tau / 9, 0.74f, 0)))
        .Add(Posy(Palette.White));

    private static Sculpt BlossomTree()
    {
        // The branch begins at 0.15, 1.1, which is inside the trunk where that bends to the right,
        // so no joint shows. Shift the trunk's points and the branch must move too.
        var tree = Tube([V(-0.2f, -0.1f, 0), V(-0.2f, 0.25f, 0), V(0.18f, 1, 0), V(0.2f, 1.5f, 0), V(0, 2.3f, 0)], [0.38f, 0.22f, 0.18f, 0.16f, 0.12f], 6, Palette.Wood).Add(Pole(V(0.15f, 1.1f, 0), V(-0.55f, 2, 0.1f), 0.1f, Palette.Wood));
        tree.Add(Crown(Mix(Palette.Pink, Palette.Violet, 0.15f), Mix(Palette.Pink, Palette.White, 0.5f), 1, (0, 2.75f, -0.1f, 1.6f), (0.6f, 2.25f, 0.1f, 1.1f), (-0.6f, 2.25f, 0.1f, 1.1f), (0, 2.3f, 0.55f, 1)));
        tree.Add(Strew(9, V(0, 2.55f, 0.05f), V(0.98f, 0.9f, 0.86f), _ => Bloom(0.13f, Palette.White, Palette.Pink).Lean(0.6f, 0)));
        // Fallen petals, laid flat by a quarter turn and held 0.04 above the ground. They wind
        // outwards from radius 0.4 to 0.92.
        return tree.Add(Many(14, i => Dot(0.07f, 0.05f, Mix(Palette.Pink, Palette.White, 0.4f), 4).Lean(-Tau / 4, 0).Turn(i).At(Round(i * 2.4f, 0.4f + (0.04f * i), 0.04f))));
    }

    // Shirts of all sizes, and a sock.
    private static Sculpt Laundry(int i, Vector3 colour)
    {
        // FlagLine asks for 0 to 6, so one sock hangs among six shirts. The outlines have their
        // upper edge at y 0, because that is the point placed on the rope.
        if (i == 4)
            return Daub(colour, (-0.06f, 0), (-0.06f, -0.34f), (0.07f, -0.34f), (0.07f, 0)).Add(Daub(colour, (-0.06f, -0.26f), (-0.06f, -0.42f), (0.2f, -0.42f), (0.2f, -0.33f)));
        var size = 0.8f + (0.45f * Noise.Value(i, 1));
        // Body and sleeves list their points anticlockwise. The right sleeve therefore starts at
        // its lower inner corner; a plain mirror image of the left one would run the other way
        // round.
        return Daub(colour, (-0.13f * size, 0), (-0.15f * size, -0.55f * size), (0.15f * size, -0.55f * size), (0.13f * size, 0))
            .Add(Daub(colour, (-0.13f * size, 0), (-0.27f * size, -0.12f * size), (-0.22f * size, -0.24f * size), (-0.13f * size, -0.17f * size)))
            .Add(Daub(colour, (0.13f * size, -0.17f * size), (0.22f * size, -0.24f * size), (0.27f * size, -0.12f * size), (0.13f * size, 0)));
    }

    private static Sculpt FlagLine()
    {
        // One colour for each piece of laundry; the seven here and the seven in the loop below
        // have to agree.
        Vector3[] colours = [Palette.Ochre, Palette.Glow, Palette.Sky, Palette.White, Palette.Pink, Palette.Flame, Palette.Violet];
        // A parabola stands in for the hanging rope. It is 2.1 high at both ends, and in the
        // middle, at t 0.5, it sags by 1.1 * 0.25 = 0.275 to 1.825.
        static Vector3 Rope(float t) => V((t - 0.5f) * 3.6f, 2.1f - (1.1f * t * (1 - t)), 0);
        // Eight points need eight radii. The laundry hangs at (i + 0.7) / 7.4, from about 0.09 to
        // 0.91, so the ends of the rope stay free, and piece 3 hangs exactly in the middle with no
        // sideways lean.
        var flags = Tube([.. Enumerable.Range(0, 8).Select(i => Rope(i / 7f))], [.. Enumerable.Repeat(0.028f, 8)], 3, Palette.Bone)
            .Add(Many(7, i => Laundry(i, colours[i]).BothWays().Lean(-0.2f, (i - 3) * 0.08f).At(Rope((i + 0.7f) / 7.4f))));
        // The posts lean slightly outwards and pass close to the rope's ends at x 1.8 and height
        // 2.1. The part takes that same height as its point of hanging.
        return Pair(side => Pole(V(side * 1.75f, -0.05f, 0), V(side * 1.82f, 2.3f, 0), 0.085f, Timber).Add(Binding(V(side * 1.81f, 2.1f, 0), V(0, 1, 0), 0.11f, Palette.Bone)).Add(Cobble(0.45f, 0.25f, 0.42f, 2, Palette.StoneSun), V(side * 1.74f, 0, 0)))
            .AddPart("flags", flags, V(0, 2.1f, 0));
    }

    /// <summary>A small pond with lilies and one frog who thinks it is his.</summary>
    public static Sculpt LilyPond()
    {
        var pond = Pond(1.9f, 1.9f, Palette.WaterDeep, Palette.Water, Palette.Earth, 2).Add(Rushes(1), V(-1.25f, 0, -1.15f), 0, 1.3f).Add(Rushes(2), V(-0.75f, 0, -1.5f)).Add(Rushes(4), V(1.4f, 0, -0.9f), 0, 1.15f);
        // Odd stones are pushed on by 0.28, so the gaps alternate between 1.08 and 0.52 radians
        // and the stones stand in loose pairs.
        pond.Add(Many(8, i => Cobble(0.45f + (0.25f * Noise.Value(i, 2)), 0.3f, 0.45f, i, i % 2 == 0 ? Palette.StoneSun : Palette.Stone).At(Oval((i * 0.8f) + (0.28f * (i % 2)), 1.68f, 1.68f, 2.4f))));
        // Pads 0, 2 and 4 carry a double flower. The others add an empty sculpt, which leaves the
        // pad bare. Flowering pads lie at radius 0.6 and bare ones at 0.95.
        pond.Add(Many(5, i => LilyPad(0.26f + (0.05f * (i % 3))).Turn(i * 2).Add(i % 2 == 0 ? Bloom(0.22f, Palette.Pink, petals: 6).Move(0, 0.03f, 0).Add(Bloom(0.14f, Palette.White), V(0, 0.09f, 0)) : new Sculpt()).At(Round(1.9f + (i * 0.95f), 0.6f + (0.35f * (i % 2)), 0.07f))));
        pond.Add(Posy(Palette.Glow), V(-1.45f, 0.05f, 1.3f)).Add(Posy(Palette.Violet), V(1.55f, 0.05f, 1.1f));
        // Body and head are made in Oak as a mark to be found again: the Paint call at the end
        // turns exactly that colour into GrassSun and leaves the eyes and legs as they are.
        var frog = Ball(V(0.17f, 0.12f, 0.19f), 1, Palette.Oak, 50).Add(Ball(V(0.12f, 0.09f, 0.1f), 1, Palette.Oak, 50), V(0, 0.08f, 0.14f));
        foreach (var s in new[] { -1f, 1f })
            frog.Add(Bead(0.09f, 0.1f, Palette.White), V(s * 0.08f, 0.19f, 0.18f)).Add(Bead(0.04f, 0.05f, Palette.Dark), V(s * 0.08f, 0.2f, 0.22f)).Add(Ball(V(0.07f, 0.07f, 0.13f), 0, Palette.GrassDeep, 80), V(s * 0.17f, -0.04f, -0.02f));
        return pond.Add(As(Finish.Leaf, frog.Paint((_, c) => c == Palette.Oak ? Palette.GrassSun : c)), V(0.45f, 0.24f, 0.7f), -0.3f, 1.5f).Add(LilyPad(0.46f).Paint((_, c) => c * 0.75f), V(0.45f, 0.07f, 0.75f), 3);
    }

    /// <summary>Each is larger than the one that carries it.</summary>
    public static Sculpt BoulderPile() => Cobble(1.15f, 0.7f, 1.1f, 2, Palette.Stone, 18).Add(Cobble(1.35f, 0.7f, 1.1f, 5, Palette.StoneSun, 18).Lean(0, 0.12f), V(0.12f, 0.76f, 0))
        .Add(Mossy(Cobble(1.6f, 0.8f, 1.15f, 8, Palette.Stone, 22), 0.6f).Lean(0, -0.12f), V(-0.08f, 1.55f, -0.15f))
        .Add(Pole(V(-0.85f, 0, 0.35f), V(-0.62f, 1.7f, 0.05f), 0.045f, Palette.WoodCut)).Add(Posy(Palette.Glow), V(0.65f, 0, 0.6f)).Add(Posy(Palette.White), V(0.1f, 2.3f, -0.15f));

    /// <summary>The straw body that scares birds, is shot at, and never minds.</summary>
    private static Sculpt StrawFigure(Vector3 cloth)
    {
        var figure = Pole(V(0, -0.05f, 0), V(0, 1.5f, 0), 0.06f, Timber).Add(Egg(0.3f, 0.3f, 0.3f, Palette.StrawSun).Mottle(0.05f), V(0, 1.7f, 0));
        // The warp moves just the points below 0.7, which is the hem at 0.62: five waves of 0.08
        // go round it. Depth shrinks to 0.8 everywhere, so the body is flatter than it is wide.
        figure.Add(Lathe([(0.34f, 0.62f), (0.24f, 1), (0.28f, 1.34f), (0.1f, 1.46f)], 10, cloth, 40).Warp(p => V(p.X, p.Y < 0.7f ? p.Y + (0.08f * MathF.Cos(MathF.Atan2(p.X, p.Z) * 5)) : p.Y, p.Z * 0.8f)));
        // The straw of the legs is turned over by almost half a turn, so that it hangs down from
        // 0.68 under the hem.
        figure.Add(Pair(side => Tube([V(side * 0.15f, 1.3f, 0), V(side * 0.44f, 1.34f, 0)], [0.13f, 0.11f], 6, cloth)
            .Add(Sheaf(0.2f, 0.2f, Palette.Straw, Palette.StrawSun, 2).Lean(0, -side * 1.5f), V(side * 0.42f, 1.34f, 0)).Add(Sheaf(0.2f, 0.38f, Palette.Straw, Palette.StrawSun, 4).Lean(3.14f, 0), V(side * 0.14f, 0.68f, 0))));
        // The finish is set before the face is added, so the face keeps its own. The face is drawn
        // flat, bent round a ball with the head's radius of 0.3 and lifted to the head's centre at
        // 1.7; change the head and both numbers must follow.
        return As(Finish.Leaf, figure).Add(Pair(side => Dot(0.045f, 0.055f, Palette.Dark, 6).Move(side * 0.11f, 0.05f, 0)).Add(Smile(0.13f, 0.035f), V(0, -0.13f, 0)).OnBall(0.3f, 0.35f), V(0, 1.7f, 0));
    }

    public static Sculpt Scarecrow()
    {
        var figure = StrawFigure(Palette.Ochre).Add(Dot(0.1f, 0.1f, Palette.Bone, 4).Lean(-0.2f, 0.5f), V(-0.08f, 0.86f, 0.26f));
        figure.Add(Lathe([(0.42f, 0), (0.24f, 0.06f), (0.16f, 0.3f), (0, 0.36f)], 9, Palette.Hide, 30).Lean(-0.55f, 0.15f), V(-0.02f, 1.88f, -0.12f));
        var bird = Ball(V(0.13f, 0.11f, 0.18f), 1, Palette.Sky, 50).Add(Ball(V(0.09f, 0.09f, 0.09f), 1, Palette.Sky, 50), V(0, 0.11f, 0.12f)).Add(Hull([V(-0.03f, 0.1f, 0.2f), V(0.03f, 0.1f, 0.2f), V(0, 0.14f, 0.2f), V(0, 0.09f, 0.32f)], Palette.Flame)).Add(Bead(0.03f, 0.03f, Palette.Dark), V(0.05f, 0.14f, 0.19f));
        // The bird sits on the sleeve: its underside is at 1.55 - 0.11 = 1.44, just within the top
        // of the arm at 1.34 + 0.11 = 1.45.
        return figure.Add(As(Finish.Leaf, bird), V(0.44f, 1.55f, 0.05f), 0.9f).Add(Tuft(2), V(0.2f, 0, 0.2f));
    }

    public static Sculpt ArcheryDummy()
    {
        // The discs have radii from 0.38 down to 0.095 and step forward by 0.012 each, so that
        // none shares a plane with the next. The target is made around the origin, to be leaned
        // about its own centre.
        var target = Many(4, i => Dot(0.38f - (i * 0.095f), 0.38f - (i * 0.095f), i % 2 == 0 ? Palette.Bone : Palette.Ochre, 12).Move(0, 0, 0.012f * i)).Add(Tube([V(0, 0, -0.1f), V(0, 0, -0.01f)], [0.42f, 0.42f], 12, Palette.Straw));
        static Sculpt Arrow(Vector3 hit, Vector3 end) => Pole(hit, end, 0.022f, Palette.Bark, 3, 1).Add(Bead(0.13f, 0.17f, Palette.Sky, Finish.Blade), end);
        // Two arrows hit the target, one the head and one the ground. Their points are given in
        // the coordinates of the whole figure, so they don't follow if the target is moved.
        return StrawFigure(Palette.Sand).Add(target.Lean(-0.35f, 0), V(0, 0.92f, 0.3f))
            .Add(Arrow(V(-0.15f, 1, 0.28f), V(-0.48f, 1.15f, 0.55f))).Add(Arrow(V(0.2f, 0.8f, 0.34f), V(0.5f, 0.85f, 0.56f))).Add(Arrow(V(0.1f, 1.9f, 0), V(0.42f, 2.3f, 0.1f))).Add(Arrow(V(-0.3f, 0, 0.2f), V(-0.45f, 0.5f, 0.42f)));
    }

    public static Sculpt ClayJars()
    {
        (float X, float Size, Vector3 Clay, Vector3 Paint)[] jars = [(-0.62f, 1, Palette.Hide, Palette.Sky), (0, 0.78f, Palette.Ochre, Palette.Bone), (0.48f, 0.58f, Palette.Sand, Palette.Ochre), (0.82f, 0.42f, Palette.HideRed, Palette.Glow)];
        // The count must match the rows of the table above.
        return Many(4, i =>
        {
            var (x, size, clay, paint) = jars[i];
            // The outline climbs to the lip at 1.08 and then returns inwards and down to 0.9 at
            // the axis, which makes the mouth hollow.
            var jar = Lathe([(0.2f, 0), (0.37f, 0.4f), (0.35f, 0.58f), (0.29f, 0.74f), (0.15f, 0.92f), (0.22f, 1.08f), (0.15f, 1.08f), (0, 0.9f)], 10, clay, 50, finish: Finish.Leaf);
            // Heights and the radius of 0.125 are measured on the jar at full size, so painting
            // has to come before Scale. The second test finds the inside of the mouth; the radius
            // keeps the outside of the neck from turning dark.
            return jar.PaintFacets((p, c) => p.Y is > 0.5f and < 0.68f ? paint : p.Y > 0.9f && new Vector2(p.X, p.Z).Length() < 0.125f ? Palette.Dark : c).Scale(size, size, size).Move(x, 0, 0.1f * (i % 2));
        });
    }

    /// <summary>
    /// The legs lean inwards from 0.55 to 0.44 of the width and meet under the beam at z 0. Posts,
    /// beam and bindings follow width and height, but the leaves keep a fixed x.
    /// </summary>
    private static Sculpt SwingFrame(float width, float height)
    {
        var frame = new Sculpt();
        // The last argument of Log comes out as 2, 3, 6 and 7 for the four legs, so no two are
        // given the same.
        foreach (var s in new[] { -1f, 1f })
            foreach (var z in new[] { -0.7f, 0.7f })
                frame.Add(Log(V(s * width * 0.55f, -0.1f, z), V(s * width * 0.44f, height, 0), 0.1f, z < 0 ? Palette.Wood : Timber, 6, (int)((s * 2) + z + 5)));
        return frame.Add(Log(V(-width * 0.52f, height, 0), V(width * 0.52f, height + 0.05f, 0), 0.16f, Palette.Wood, 7, 2))
            .Add(Pair(side => Binding(V(side * width * 0.44f, height + 0.02f, 0), V(1, 0, 0), 0.2f, Palette.StrawSun))).Add(Crown(Lush, Fresh, 3, (-0.75f, height + 0.25f, -0.1f, 0.6f), (-0.35f, height + 0.2f, -0.1f, 0.42f)));
    }

    public static Sculpt Swing()
    {
        var swing = SwingFrame(2.5f, 2.6f);
        var seat = Block(1.05f, 0.1f, 0.42f, 0.02f, Palette.Ochre).Move(0, 0.62f, 0);
        // The ropes belong to the seat, so they move with it. They end at 2.55, which is also the
        // point the part hangs from; that keeps their upper ends at the beam.
        foreach (var s in new[] { -1f, 1f })
            seat.Add(Pole(V(s * 0.42f, 0.62f, 0), V(s * 0.42f, 2.55f, 0), 0.035f, Palette.Bone, 4, 1));
        return swing.AddPart("seat", seat, V(0, 2.55f, 0)).Add(Posy(Palette.Pink), V(1.1f, 0, 0.7f)).Add(Posy(Palette.White), V(-1.1f, 0, 0.7f));
    }

    public static Sculpt StoneBench() => Block(1.8f, 0.2f, 0.62f, 0.07f, Palette.StoneSun * 0.95f).Roughen(0.035f, 2).Mottle(0.05f).Move(0, 0.2f, -0.08f)
        .Add(Pair(side => Block(0.42f, 0.34f, 0.66f, 0.08f, Mix(Palette.Stone, Palette.StoneSun, 0.4f)).Roughen(0.03f, 3).Move(side * 0.55f, 0, 0.02f)))
        .Add(Posy(Palette.Violet), V(0.8f, 0, 0.3f), 0, 0.85f);

    public static Sculpt WindChime()
    {
        var hook = V(0.16f, 2.42f, 0);
        // Everything that dangles is built with the hook as its origin. Later it is moved to the
        // hook, and the same point is handed to AddPart, so both must use one value.
        var bones = Lathe([(0.3f, -0.32f), (0.28f, -0.26f), (0, -0.16f)], 8, Palette.Ochre, 40).Add(Pole(V(0, -0.2f, 0), default, 0.018f, Palette.Bone, 3)).Add(Many(4, i =>
        {
            // Each bone is 0.1 longer than the one before, from 0.4 to 0.7. The longest ends at
            // -0.3 - 0.22 - 0.7 = -1.22, which leaves it 1.2 above the ground once hung at 2.42.
            Vector3 top = Round(i * Tau / 4, 0.23f, -0.3f), knob = top - V(0, 0.22f, 0), end = knob - V(0, 0.4f + (0.1f * i), 0);
            return Pole(top, knob, 0.014f, Palette.Straw, 3).Add(As(Finish.Blade, Pole(knob, end, 0.04f, Palette.Bone, 4, 1).Add(Pair(side => Bead(0.12f, 0.12f, Palette.Bone).At(knob + V(side * 0.04f, 0, 0)).Add(Bead(0.12f, 0.12f, Palette.Bone), end + V(side * 0.04f, 0, 0))))));
        }));
        return Tube([V(-0.25f, -0.1f, 0), V(-0.38f, 1.5f, 0), V(-0.3f, 2.25f, 0), V(-0.05f, 2.5f, 0), hook + V(0.08f, 0.02f, 0)], [0.09f, 0.075f, 0.06f, 0.045f, 0.03f], 6, Timber)
            .Add(Cobble(0.5f, 0.28f, 0.45f, 3, Palette.StoneSun), V(-0.22f, 0, 0)).AddPart("bones", bones.At(hook), hook);
    }

    public static Sculpt HerbBed()
    {
        var bed = Block(1.6f, 0.2f, 1.6f, 0.05f, Palette.Soil).Move(0, 0.08f, 0);
        for (var i = 0; i < 16; i++)
        {
            // Four bricks go to each side: i / 4 picks the side and i % 4 the place along it, at
            // -0.62, -0.2, 0.22 and 0.64. Brick 9, for example, is the second on side 2. Sides 2
            // and 3 run along z, so their bricks get a quarter turn.
            var side = i / 4;
            var along = -0.62f + (i % 4 * 0.42f);
            bed.Add(Block(0.4f, 0.26f, 0.2f, 0.05f, Mix(Palette.Ochre, Palette.Earth, 0.3f + (Noise.Value(i, 2) * 0.4f))), side switch { 0 => V(along, 0.12f, 0.82f), 1 => V(along, 0.12f, -0.82f), 2 => V(0.82f, 0.12f, along), _ => V(-0.82f, 0.12f, along) }, side > 1 ? 1.57f : 0);
        }
        // Nine plants in a grid of three by three. Even numbers are the corners and the middle,
        // which get flower spikes; the odd ones between them get a second, steeper rosette, so the
        // two kinds alternate like a chessboard.
        for (var i = 0; i < 9; i++)
            bed.Add(Rosette(6, 0.3f, 0.2f, i % 2 == 0 ? Tones.Willow : Palette.Oak, 0.35f, i).Add(i % 2 == 0
                ? Many(4, k => Bead(0.13f, 0.42f, Mix(Palette.Violet, Palette.White, 0.08f * k), Finish.Blade).Move(0, 0.34f, 0).Lean(0.3f, 0).Turn(k * 1.6f))
                : Rosette(5, 0.3f, 0.17f, Fresh, 0.9f)), V(-0.45f + (i % 3 * 0.45f), 0.17f, -0.45f + (i / 3 * 0.45f)), i);
        return bed;
    }

    public static Sculpt BeeStand()
    {
        var stand = Block(1.75f, 0.1f, 0.6f, 0.02f, Palette.WoodCut).Move(0, 0.55f, 0);
        foreach (var s in new[] { -1f, 1f })
            stand.Add(Log(V(s * 0.7f, -0.05f, 0), V(s * 0.66f, 0.55f, 0), 0.11f, Palette.Wood, 6, 2 + (int)s));
        // The middle hive is 1.15 times as high. Scaling comes before placing and its foot is at
        // 0, so it grows upwards and stays on the board.
        for (var i = 0; i < 3; i++)
            stand.Add(Lathe([(0.25f, 0), (0.23f, 0.6f)], 8, i == 1 ? Timber : Palette.Wood, 60, finish: Finish.Leaf).Add(Lathe([(0.29f, 0.58f), (0.16f, 0.8f), (0, 0.95f)], 8, Palette.StrawSun, 10).Mottle(0.1f))
                .Add(Dot(0.075f, 0.085f, Palette.Dark), V(0, 0.17f, 0.26f)).Scale(1, i == 1 ? 1.15f : 1, 1), V(-0.58f + (i * 0.58f), 0.6f, -0.03f));
        return stand.Add(Posy(Palette.Glow), V(0.2f, 0, 0.25f)).Add(Posy(Palette.Violet), V(-0.35f, 0, 0.25f)).AddPart("bees", Swarm(4, 0.5f, 1.9f));
    }

    public static Sculpt FishStatue()
    {
        (float X, float Girth)[] cut = [(-1, 0.1f), (-0.6f, 0.32f), (-0.2f, 0.48f), (0.25f, 0.54f), (0.7f, 0.5f), (1.15f, 0.32f), (1.38f, 0.14f)];
        // Places and girths come from one table, so their counts can't differ. Head and belly keep
        // the colours they were made with; the rest is striped by x, with Wood from -0.6 to -0.2
        // and from 0.25 to 0.7, and Timber between and behind.
        var fish = Tube([.. cut.Select(c => V(c.X, 0, 0))], [.. cut.Select(c => c.Girth)], 8, Palette.WoodCut, Palette.Bark).Scale(1, 1, 0.6f).PaintFacets((p, c) => p.X > 0.7f || p.Y < -0.22f ? c : p.X is (> -0.6f and < -0.2f) or > 0.25f ? Palette.Wood : Timber);
        // Each outline point is doubled at z 0.04 and -0.04, which gives a plate 0.08 thick.
        static Sculpt Fin(params (float X, float Y)[] outline) => Hull([.. outline.SelectMany(p => new[] { V(p.X, p.Y, 0.04f), V(p.X, p.Y, -0.04f) })], Palette.Ochre);
        // The last fin lies on the flank. The body is widest at 0.54, and flattened by 0.6 that is
        // 0.324, so 0.33 puts the fin right at the skin.
        fish.Add(Fin((-0.9f, 0), (-1.45f, 0.55f), (-1.28f, 0))).Add(Fin((-0.9f, 0), (-1.45f, -0.5f), (-1.28f, 0))).Add(Fin((0.6f, 0.45f), (0.15f, 0.88f), (-0.5f, 0.62f), (-0.5f, 0.3f))).Add(Fin((0.55f, -0.05f), (0.15f, 0.08f), (0.2f, -0.28f)), V(0, 0, 0.33f));
        // The fish is leaned and lifted before the poles and stones are added, so those stay
        // upright on the ground.
        return As(Finish.Leaf, fish).Add(Eye(0.12f).Lean(-0.3f, 0).Turn(0.25f).Move(0.95f, 0.13f, 0.27f).BothWays()).Lean(-0.15f, 0.08f).Move(0, 1.15f, 0)
            .Add(Pair(side => Pole(V(side * 0.5f, 0, 0), V(side * 0.5f, 0.9f, 0), 0.1f, Palette.Wood).Add(Cobble(0.7f, 0.28f, 0.65f, 3, Palette.StoneSun), V(side * 0.5f, 0, 0))));
    }

    public static Sculpt Sundial()
    {
        var dial = Base(0.72f, 0.32f).Add(Lathe([(0.92f, -0.07f), (0.95f, 0.05f), (0, 0.07f)], 16, Palette.StoneSun, 30).Mottle(0.04f).Lean(0.22f, 0), V(0, 0.52f, 0));
        // The marks are set out on a level circle and then given the same lean of 0.22 and the
        // same height of 0.52 as the plate, or they would leave its surface. Every third one is
        // larger and ochre.
        for (var i = 0; i < 12; i++)
            dial.Add(Bead(i % 3 == 0 ? 0.26f : 0.15f, 0.07f, i % 3 == 0 ? Palette.Ochre : Palette.Bark).Move(MathF.Sin(i * Tau / 12) * 0.74f, 0.08f, MathF.Cos(i * Tau / 12) * 0.74f).Lean(0.22f, 0), V(0, 0.52f, 0));
        return dial.Add(Pole(V(0, 0.55f, 0), V(-0.1f, 1.55f, -0.1f), 0.075f, Palette.Wood)).Add(Fruit(0.13f, Palette.Glow), V(-0.1f, 1.6f, -0.1f)).Add(Dot(0.28f, 0.28f, Palette.Flame, 10).Lean(0.22f - (Tau / 4), 0), V(0, 0.6f, 0.02f)).Add(Posy(Palette.Glow), V(0.75f, 0, 0.75f));
    }

    /// <summary>
    /// The foot ends in a shallow bowl, with its rim at 0.56 and its floor at 0.45. The ball
    /// reaches down to 0.84 - 0.37 = 0.47, so it rests below the rim. Taking 0.35 from the sine
    /// keeps the veins narrower than the white between them: the amount is above zero for about two
    /// fifths of a wave.
    /// </summary>
    public static Sculpt MarbleBall() => Lathe([(0.4f, -0.04f), (0.36f, 0.12f), (0.2f, 0.2f), (0.22f, 0.36f), (0.5f, 0.52f), (0.43f, 0.56f), (0, 0.45f)], 10, Palette.Stone, 30).Mottle(0.05f)
        .Add(Ball(new Vector3(0.37f), 2, Palette.White, 60, Finish.Leaf).Paint((p, c) => Mix(c, Mix(Palette.Stone, Palette.Sky, 0.25f), MathF.Sin((p.X * 11) + (p.Y * 8)) - 0.35f)), V(0, 0.84f, 0));

    public static Sculpt BreadStatue()
    {
        // The crust darkens with height: the amount is 0.4 at the middle of the loaf and reaches 1
        // at 0.2 above it.
        var loaf = Ball(V(0.85f, 0.48f, 0.52f), 2, Palette.Wood, 60, Finish.Leaf).Paint((p, c) => Mix(Palette.StrawSun, Mix(c, Palette.Flame, 0.35f), (p.Y * 3) + 0.4f));
        // The cuts follow the loaf's round section, a little inside its half sizes of 0.48 and
        // 0.52, and their thickness lets them stand out. The outer two shrink to 0.9, because at x
        // 0.38 the loaf itself has narrowed to about 0.89.
        loaf.Add(Many(3, i => Tube([.. new[] { -0.7f, -0.2f, 0.4f, 1f }.Select(a => V(a * 0.1f, MathF.Cos(a) * 0.46f, MathF.Sin(a) * 0.5f) * (i == 1 ? 1 : 0.9f))], [0.02f, 0.075f, 0.075f, 0.02f], 4, Palette.Bone).Move((i - 1) * 0.38f, 0, 0)));
        // Both plinths start at the ground, so the upper one shows from 0.22 to 0.55.
        return Base(0.85f, 0.22f).Add(Base(0.6f, 0.55f, Palette.StoneSun)).Add(loaf, V(0, 0.92f, 0), 0.15f)
            .Add(Pair(side => As(Finish.Leaf, Sheaf(0.3f, 0.7f, Palette.Straw, Palette.Glow, 2)).Move(side * 0.72f, 0, 0.62f)));
    }

    public static Sculpt AmberLamp()
    {
        var lamp = Pole(V(0, -0.05f, 0), V(0, 1.55f, 0), 0.08f, Timber, 6).Add(Cobble(0.55f, 0.28f, 0.5f, 4, Palette.StoneSun)).Add(Lathe([(0.05f, 1.5f), (0.17f, 1.58f), (0.15f, 1.64f)], 7, Palette.Wood, 40));
        lamp.Add(Shining(Rock(0.52f, 0.6f, 0.52f, 4, Mix(Palette.Glow, Palette.Flame, 0.7f), 14).Mottle(0.12f)), V(0, 1.86f, 0));
        // Each wire climbs a sixth of a turn and ends above the start of the next. Halfway up it
        // swings out to 0.27, just past the amber's half width of 0.26, so that it stays visible.
        for (var i = 0; i < 6; i++)
            lamp.Add(Tube([Round(i * Tau / 6, 0.16f, 1.6f), Round((i + 0.5f) * Tau / 6, 0.27f, 1.85f), Round((i + 1) * Tau / 6, 0.08f, 2.15f)], [0.025f, 0.025f, 0.025f], 3, Palette.Wood));
        return lamp.Anchor("light", V(0, 1.9f, 0));
    }

    public static Sculpt DancingStones() => Many(7, i =>
    {
        // Height follows the place in the ring: stone 3 stands at exactly half a turn and is the
        // tallest with 1.8, while stones 0 and 6 on the other side are about 1.13.
        var (paint, tall) = (i % 2 == 0 ? Palette.Ochre : Palette.Sky, 1.45f - (0.35f * MathF.Cos((i + 0.5f) * Tau / 7)));
        var foot = Dot(0.13f, 0.15f, paint).Add(Dot(0.09f, 0.15f, paint, 6), V(0.02f, -0.19f, 0)).Add(Many(4, k => Dot(0.048f - (0.006f * k), 0.055f - (0.006f * k), paint, 5).Move(-0.12f + (k * 0.088f), 0.24f - (0.025f * k), 0)));
        // The footprint is added after the finish and before the lean, so it keeps its own finish
        // yet tilts and turns with its stone. The stones sink 0.08 into the ground, which hides
        // the edge that the lean lifts.
        return As(Finish.Leaf, StandingStone(0.72f, tall, i + 4, i % 2 == 0 ? Palette.Stone : Palette.StoneSun)).Add(foot, V(0, tall * 0.55f, 0.265f))
            .Lean(-0.12f, i % 2 == 0 ? 0.2f : -0.2f).Turn(-0.4f * MathF.Sin((i + 0.5f) * Tau / 7)).At(Round((i + 0.5f) * Tau / 7, 1.42f, -0.08f));
    }).Add(Posy(Palette.Pink), V(0.25f, 0, 0.1f)).Add(Posy(Palette.White), V(-0.25f, 0, -0.1f));

    public static Sculpt PumpkinLantern()
    {
        // The face is drawn flat around the origin and later bent round a ball of 0.49, slightly
        // more than the gourd's 0.47, so that it lies on the skin and not in it.
        var face = Pair(side => Daub(Palette.Glow, (-0.085f, 0), (0.085f, 0), (0, 0.15f)).Move(side * 0.16f, 0.04f, 0))
            .Add(Stroke(0.085f, Palette.Glow, (-0.24f, -0.07f), (-0.12f, -0.17f), (0, -0.14f), (0.12f, -0.17f), (0.24f, -0.07f)));
        return Stub(0.16f, 0.8f, Palette.Wood).Add(Gourd(0.47f).Paint((_, c) => c * 0.82f).Scale(1, 1.2f, 1), V(0, 0.78f, 0)).Add(As(Finish.Glow, face.OnBall(0.49f, 0.5f)), V(0, 1.17f, 0))
            .Add(Rosette(4, 0.4f, 0.3f, Lush, 0.2f), V(0, 0.06f, 0)).Anchor("light", V(0, 1.25f, 0.15f));
    }

    public static Sculpt BlackMirror()
    {
        // The frame needs 13 points for 12 steps, because the last must fall on the first to close
        // the ring, and as many radii. It is a little larger than the glass, 0.41 by 0.88 against
        // 0.38 by 0.85. The streaks lie 0.015 in front, to stay clear of the surface.
        var mirror = Dot(0.38f, 0.85f, Palette.Dark, 12).Paint((p, c) => Mix(c * 0.6f, Mix(c, Palette.Violet, 0.35f), p.Y + 0.3f)).BothWays()
            .Add(Stroke(0.08f, Palette.Mist, (-0.2f, 0.15f), (0.1f, 0.58f)).Add(Stroke(0.035f, Palette.Mist, (-0.18f, -0.08f), (0.2f, 0.44f))), V(0, 0, 0.015f))
            .Add(As(Finish.Leaf, Tube([.. Enumerable.Range(0, 13).Select(i => V(MathF.Cos(i * Tau / 12) * 0.41f, MathF.Sin(i * Tau / 12) * 0.88f, 0))], [.. Enumerable.Repeat(0.075f, 13)], 5, Palette.WoodCut)))
            .Add(Sheaf(0.3f, 0.35f, Palette.Ochre, Palette.Glow), V(0, 0.9f, 0));
        // Glass and frame are leaned and lifted first; the stone and the props come afterwards and
        // keep their places on the ground.
        return mirror.Lean(-0.25f, 0).Move(0, 1.1f, 0.1f).Add(Cobble(0.85f, 0.28f, 0.7f, 2, Palette.StoneSun), V(0, 0, 0.35f)).Add(Posy(Palette.Violet), V(0.2f, 0, 0.75f))
            .Add(Pair(side => Pole(V(side * 0.38f, -0.05f, -0.85f), V(side * 0.34f, 1.55f, -0.08f), 0.06f, Palette.Wood)));
    }

    public static Sculpt SnowVillager()
    {
        var snow = Mix(Palette.White, Palette.Mist, 0.3f);
        // The balls overlap so that no gaps show: the lowest reaches 0.76 while the next begins at
        // 0.63, and that one reaches 1.27 while the head begins at 1.17. The lowest also sinks
        // 0.08 into the ground.
        var villager = Ball(V(0.48f, 0.42f, 0.46f), 1, snow, 40).Move(0, 0.34f, 0).Add(Ball(V(0.34f, 0.32f, 0.33f), 1, snow, 40), V(0, 0.95f, 0)).Add(Ball(V(0.25f, 0.25f, 0.25f), 1, snow, 40), V(0, 1.42f, 0));
        villager.Add(Tusk(V(0, 1.42f, 0.22f), V(0.05f, 1.38f, 0.55f), V(0, 0, 0), 0.055f, 3, 6, Palette.Flame)).Add(Bone(V(-0.25f, 1.68f, -0.05f), V(0.25f, 1.72f, -0.05f), 0.07f));
        foreach (var s in new[] { -1f, 1f })
            villager.Add(Bead(0.08f, 0.09f, Palette.Dark), V(s * 0.1f, 1.53f, 0.21f)).Add(Pole(V(s * 0.3f, 1.0f, 0), V(s * 0.58f, 1.32f, 0.05f), 0.03f, Palette.Bark, 4));
        for (var i = 0; i < 3; i++)
            villager.Add(Bead(0.08f, 0.08f, Palette.Dark), V(0, 1.1f - (i * 0.13f), 0.31f));
        // Scarf and snow patch are added after the finish is set, so they keep their own.
        return As(Finish.Leaf, villager).Add(Lathe([(0.24f, 1.2f), (0.28f, 1.25f), (0.23f, 1.3f)], 9, Palette.Ochre, 40)).Add(Patch(0.56f, 0.56f, 3, (0.5f, 0.1f, snow), (1, 0.01f, Palette.Mist)));
    }

    public static Sculpt CopperGong()
    {
        var gong = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            gong.Add(Log(V(s * 0.8f, -0.05f, 0), V(s * 0.75f, 1.95f, 0), 0.1f, Palette.Wood, 6, 3 + (int)s)).Add(Cobble(0.42f, 0.25f, 0.5f, 3, Palette.StoneSun), V(s * 0.78f, 0, 0));
        gong.Add(Log(V(-0.98f, 1.9f, 0), V(0.98f, 1.94f, 0), 0.1f, Palette.Ochre, 6, 2));
        // Four discs, from 0.62 down to 0.17, each further forward than the last. The paint tells
        // the bright rings from the dark by comparing with Copper, and it runs before the move,
        // while the gong is still centred on the origin; afterwards p.Y would be 1.05 too high and
        // the shine would shift.
        var disc = Many(4, i => Dot(0.62f - (i * 0.15f), 0.62f - (i * 0.15f), i % 2 == 0 ? Copper * 0.85f : Copper, 16).Move(0, 0, 0.015f * (i + 1)))
            .Paint((p, c) => Mix(c, Palette.Glow, c == Copper ? 0.45f + p.Y - p.X : 0.4f * (p.Y - p.X))).BothWays().Move(0, 1.05f, 0);
        // The cords are added after the disc has been lifted, so their heights are final. They end
        // at 1.9, the point the part hangs from, and swing with the disc.
        foreach (var s in new[] { -1f, 1f })
            disc.Add(Pole(V(s * 0.3f, 1.55f, 0), V(s * 0.32f, 1.9f, 0), 0.02f, Palette.Straw, 4));
        return gong.AddPart("disc", disc, V(0, 1.9f, 0)).Add(Pole(V(0.9f, 0, 0.25f), V(0.72f, 0.95f, 0.12f), 0.035f, Palette.WoodCut)).Add(Fruit(0.13f, Palette.Bone), V(0.72f, 1.0f, 0.18f));
    }
}
