/*
 * Models landmarks out of rounded balls, tubes, lathes and tusks. Models pairs a name with a
 * builder that runs when its delegate is called, so reading the list builds nothing. Most builders
 * start from one large piece, add parts to it in place and return it, which is why the results of
 * many Add calls go unused. Worn, ShutEye and Trunk are the pieces they have in common. Positions
 * are written as plain numbers around the origin, with the ground at height 0, and feet or roots
 * often start a little below it so that no gap shows.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Landmarks that live, or did, or look as if they might: great trees, old bones, and rocks with faces.</summary>
public sealed class Giants : IModelFamily
{
    /// <summary>
    /// The hollow in the trunk and the hives of HoneyTree take the same tone, so that they read as
    /// belonging together.
    /// </summary>
    private static readonly Vector3 Honey = Mix(Palette.Glow, Palette.Flame, 0.45f);

    /// <summary>
    /// The two toadstools come from one builder. Their last number is added to the angle of the
    /// spots, in radians, so it turns the pattern as well as telling the two caps apart.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("rabbit-rock", RabbitRock), ("giant-ribs", Ribs), ("giant-skull", GiantSkull), ("giant-tusk", GiantTusk),
        ("old-willow", OldWillow), ("honey-tree", HoneyTree), ("baobab", Baobab),
        ("toadstool-red", () => Toadstool(Palette.Ochre, 1)), ("toadstool-violet", () => Toadstool(Palette.Violet, 4)),
        ("bear-den", BearDen), ("mammoth-rock", MammothRock), ("cat-rock", CatRock), ("footprint", Footprint),
    ];

    /// <summary>
    /// OldWillow takes its weeping crowns from Plants, so that source is named here. The path
    /// starts below the content folder.
    /// </summary>
    public IEnumerable<string> Sources => ["models/world/Plants.cs"];

    /// <summary>A boulder that wind and rain have rounded.</summary>
    private static Sculpt Worn(Vector3 at, Vector3 radii, int seed, Vector3 colour) =>
        Ball(radii, 1, colour).Roughen(MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) * 0.08f, seed).Mottle(0.04f, seed).Move(at.X, at.Y, at.Z);

    /// <summary>
    /// Draws a lid as a sagging curve through four points. With size 0.4 the ends lie 0.4 to either
    /// side, 0.12 up and 0.08 back, while the middle hangs 0.06 below the given point. The
    /// thickness is fixed and does not grow with size, so a large eye gets a relatively finer line.
    /// </summary>
    private static Sculpt ShutEye(Vector3 at, float size) =>
        Tube([at + V(-size, size * 0.3f, -size * 0.2f), at + V(-size * 0.4f, -size * 0.15f, 0), at + V(size * 0.4f, -size * 0.15f, 0), at + V(size, size * 0.3f, -size * 0.2f)], [0.05f, 0.09f, 0.09f, 0.05f], 4, Palette.Dark);

    private static Sculpt RabbitRock()
    {
        var stone = Mix(Palette.StoneSun, Palette.Stone, 0.25f);
        // The head is centred on x = -0.6, and ears, paws, eyes, nose and teeth below repeat that
        // number. Move the head and they must all follow.
        var rabbit = Worn(V(0.6f, 1.2f, -0.5f), V(2.2f, 1.7f, 1.7f), 1, stone).Add(Worn(V(-0.6f, 2.7f, 0.6f), V(1.35f, 1.15f, 1.2f), 2, stone))
            .Add(Worn(V(2.8f, 1.1f, -0.3f), V(0.65f, 0.65f, 0.65f), 3, Palette.White));
        foreach (var side in new[] { -1f, 1f })
        {
            // The ear is shaped standing at the origin, its foot at about -0.2 (1.4 - 1.6), and
            // gets its tilt before it is put on the head. Tilting it in place would swing it away
            // from the skull.
            var ear = Worn(V(0, 1.4f, 0), V(0.5f, 1.6f, 0.32f), 4, stone).Add(Worn(V(0, 1.45f, 0.17f), V(0.27f, 1.15f, 0.2f), 5, Mix(Palette.Pink, stone, 0.5f)));
            // The two ears lean by different amounts, so the rabbit does not look mirrored. They
            // stand at x = -1.1 and -0.1, half a unit to each side of the head's centre.
            rabbit.Add(ear.Lean(-0.1f, side > 0 ? -0.5f : 0.14f), V(-0.6f + (side * 0.5f), 3.4f, 0.35f));
            rabbit.Add(Worn(V(-0.6f + (side * 0.65f), 0.3f, 1.25f), V(0.5f, 0.45f, 0.75f), 6, stone)).Add(ShutEye(V(-0.6f + (side * 0.55f), 3.08f, 1.62f), 0.26f));
        }
        return rabbit.Add(Worn(V(-0.6f, 2.7f, 1.78f), V(0.22f, 0.16f, 0.14f), 7, Palette.Pink)).Add(Block(0.36f, 0.36f, 0.1f, 0.03f, Palette.White), V(-0.6f, 2.25f, 1.72f))
            .Add(Worn(V(1.1f, 2.65f, -0.6f), V(1.2f, 0.35f, 1f), 8, Palette.Oak));
    }

    private static Sculpt Ribs()
    {
        var ribs = new Sculpt();
        for (var i = 0; i < 6; i++)
        {
            // The spine arches highest near i = 1.7. Vertebra 0 sits at 4.15, vertebra 2 at 5.01
            // and vertebra 5 at 3.15. The ribs take their width from the height, so the cage
            // narrows where the back drops.
            float x = -3.2f + (i * 1.3f), high = 5.2f - (MathF.Abs(i - 1.7f) * 0.62f), wide = high * 0.42f;
            ribs.Add(Worn(V(x, high, 0), V(0.66f, 0.42f, 0.5f), i, Palette.Bone)).Add(Tusk(V(x, high, 0), V(x + 0.35f, high + 1.1f, 0), Vector3.Zero, 0.25f, 2));
            // Each rib runs through seven points and needs seven radii. Height uses a quarter turn
            // over six steps, so it falls from the vertebra to -0.3, under the ground. The
            // sideways angle runs faster and passes its peak at k = 5, so the last point comes
            // back in to 95% of the width and the rib curls inward.
            foreach (var side in new[] { -1f, 1f })
                ribs.Add(Tube([.. Enumerable.Range(0, 7).Select(k => V(x + (k * 0.09f), (high + 0.3f) * MathF.Cos(k * Tau / 24) - 0.3f, side * wide * MathF.Sin(k * Tau / 20)))], [0.22f, 0.27f, 0.3f, 0.3f, 0.27f, 0.24f, 0.2f], 5, Palette.Bone));
        }
        // The tail sinks from 2.4 to 0.3 over four bones, which shrink to 70%. The squared term
        // bends it sideways ever more: 0, 0.08, 0.32, 0.72.
        for (var i = 0; i < 4; i++)
            ribs.Add(Worn(V(4.3f + (i * 0.6f), 2.4f - (i * 0.7f), i * i * 0.08f), V(0.45f, 0.45f, 0.4f) * (1 - (i * 0.1f)), i, Palette.Bone));
        // Stains the bones from the ground up, from over half GrassDeep at height 0 to plain bone
        // at 1.4. It has to come last, since it colours what has been added so far.
        return ribs.Paint((p, c) => Mix(Mix(c, Palette.GrassDeep, 0.55f), c, p.Y / 1.4f));
    }

    /// <summary>
    /// The skull is tilted first and lifted afterwards. The moss and flowers join after both, so
    /// they lie level on the tilted bone.
    /// </summary>
    private static Sculpt GiantSkull() => Skull(3.4f).Lean(-0.35f, 0.12f).Move(0, 1.1f, 0).Add(Worn(V(-0.3f, 3.2f, -0.9f), V(0.95f, 0.3f, 0.8f), 2, Palette.Oak)).Add(Flowers(0), V(-0.3f, 3.45f, -0.8f), 0, 1.6f);

    private static Sculpt GiantTusk() => Tusk(V(0, -0.2f, 0), V(1.2f, 4.3f, 0), V(-1f, 0.2f, 0), 0.42f, 7).Add(Rock(1.2f, 0.7f, 1, 2), V(0.1f, 0.1f, 0.3f));

    private static Sculpt Trunk(float radius, float height, Vector3 bark)
    {
        var trunk = Tube([V(0, -0.1f, 0), V(0.1f, height * 0.25f, 0), V(-0.12f, height * 0.65f, 0), V(0, height, 0)], [radius * 1.25f, radius, radius * 0.88f, radius], 8, bark, crease: 30).Mottle(0.06f);
        // A step of 1.05 radians is about a sixth of a turn, so six roots go round once. Each
        // begins inside the trunk, at 0.6 of its radius, and ends at -0.1, under the ground. Their
        // reach grows with the radius, but the heights 1.1 and 0.3 are fixed whatever the height
        // of the tree.
        for (var i = 0; i < 6; i++)
            trunk.Add(Tube([Round(i * 1.05f, radius * 0.6f, 1.1f), Round(i * 1.05f, radius * 1.35f, 0.3f), Round((i * 1.05f) + 0.2f, radius * 2.1f, -0.1f)], [radius * 0.42f, radius * 0.32f, radius * 0.12f], 5, bark));
        return trunk;
    }

    private static Sculpt OldWillow() => Trunk(0.7f, 4.6f, Palette.Bark)
        .Add(Plants.Weeping(2, 24, 1), V(0, 6.2f, -0.3f)).Add(Plants.Weeping(1.6f, 22, 2), V(-2, 5.15f, -0.1f))
        .Add(Plants.Weeping(1.6f, 22, 3), V(2.1f, 5.1f, 0.2f)).Add(Plants.Weeping(1.6f, 22, 4), V(0.2f, 4.9f, -1.8f));

    private static Sculpt HoneyTree()
    {
        var bark = Mix(Palette.Bark, Palette.Wood, 0.3f);
        var tree = Trunk(1.15f, 6, bark).Add(Shining(Ball(V(0.5f, 0.75f, 0.3f), 1, Honey)), V(0.05f, 2.2f, 0.95f));
        // The leaves are gathered in a sculpt of their own, so that the paint at the end does not
        // reach the bark and the hives.
        var crown = new Sculpt().Add(Clump(5.4f, 3.4f, 1, Palette.Oak, 34), V(0, 8.3f, -1));
        // The clumps stand at angles from 0.9 to 5.4, which leaves a gap of about 1.8 radians
        // around angle 0.
        for (var i = 0; i < 6; i++)
            crown.Add(Clump(3.4f, 2.3f, i + 2, Palette.Oak), Round((i * 0.9f) + 0.9f, 2.9f, 7f + (i % 2 * 0.4f)) + V(0, 0, -0.6f));
        foreach (var (x, y, z) in new[] { (-3.1f, 4.7f, 1.5f), (2.9f, 5f, 1.6f), (-1.3f, 5f, 2.3f) })
        {
            var hive = Lathe([(0, -0.8f), (0.4f, -0.6f), (0.38f, -0.45f), (0.62f, -0.25f), (0.56f, -0.05f), (0.62f, 0.15f), (0.42f, 0.35f), (0.38f, 0.55f), (0, 0.75f)], 8, Honey, 30)
                .Add(Ball(V(0.15f, 0.15f, 0.08f), 0, Palette.Dark), V(0, -0.05f, 0.56f));
            // The hive's top comes to y + 0.3 (0.75 - 0.45), just under the bough, whose middle
            // line climbs there from y + 0.35 to y + 0.5. Change the hive's profile and this
            // offset must change too, or it will float or sink into the wood.
            tree.Add(Tube([V(0, y - 0.6f, 0), V(x * 0.6f, y + 0.35f, z * 0.6f), V(x * 1.15f, y + 0.5f, z * 1.1f)], [0.45f, 0.28f, 0.13f], 5, bark)).Add(hive, V(x, y - 0.45f, z));
        }
        // Shades the crown by height: Fir tones at 5.8 and GrassSun tones at 9.8.
        return tree.Add(crown.Paint((p, c) => Mix(Mix(c, Palette.Fir, 0.55f), Mix(c, Palette.GrassSun, 0.5f), (p.Y - 5.8f) / 4)).Mottle(0.04f));
    }

    private static Sculpt Baobab()
    {
        var bark = Mix(Palette.Wood, Palette.Stone, 0.4f);
        var tree = Lathe([(1.35f, -0.1f), (1.25f, 0.5f), (1.35f, 1.8f), (1f, 3.4f), (0.7f, 4.3f), (0, 4.6f)], 9, bark, 20).Roughen(0.08f).Mottle(0.05f);
        for (var i = 0; i < 6; i++)
        {
            // Even branches end 1.9 out and 5.9 high, odd ones 2.4 out and 5.3 high, so
            // neighbouring clumps of leaves are staggered.
            var end = Round(i * 1.05f, 1.9f + (i % 2 * 0.5f), 5.9f - (i % 2 * 0.6f));
            // The middle point lies 60% of the way out but has its height set to 4.7, so every
            // branch starts inside the trunk and then bends upward to its own end.
            tree.Add(Tube([V(0, 3.8f, 0), (end * 0.6f) with { Y = 4.7f }, end], [0.45f, 0.25f, 0.12f], 5, bark)).Add(Clump(2.1f, 0.8f, i, Mix(Palette.Oak, Palette.Straw, 0.25f), 16).Mottle(0.05f), end + V(0, 0.2f, 0));
        }
        return tree;
    }

    private static Sculpt Toadstool(Vector3 cap, int seed)
    {
        var toadstool = Tube([V(0, -0.1f, 0), V(0.1f, 0.8f, 0), V(0, 1.8f, 0)], [0.38f, 0.24f, 0.22f], 6, Palette.Bone)
            .Add(Lathe([(0.2f, 1.6f), (1.1f, 1.55f), (1f, 1.9f), (0.6f, 2.28f), (0, 2.42f)], 10, cap, 50));
        // Four spots go on an outer ring and three on an inner one. The heights follow the cap's
        // profile: between (1, 1.9) and (0.6, 2.28) it stands at about 2.04 for radius 0.85, and
        // the spots are at 2.05. A new profile needs new heights here.
        for (var i = 0; i < 7; i++)
            toadstool.Add(Bead(0.34f, 0.16f, Palette.White), i % 2 == 0 ? Round((i * 0.9f) + seed, 0.85f, 2.05f) : Round((i * 0.9f) + seed, 0.42f, 2.33f));
        return toadstool.Lean(0.08f, 0.1f).Add(Mushroom(0.45f, cap), V(0.8f, 0, 0.4f));
    }

    /// <summary>The cave has ears, and its mouth is the door.</summary>
    private static Sculpt BearDen()
    {
        var stone = Mix(Palette.Stone, Palette.Wood, 0.4f);
        // The mouth is no hole but a dark ball that reaches z = 2.35, in front of the stone around
        // it.
        var den = Worn(V(0, 2, -0.4f), V(3.3f, 3.1f, 2.5f), 1, stone).Add(Worn(V(0, 2.5f, 1.8f), V(1.35f, 0.9f, 1f), 2, Mix(stone, Palette.Sand, 0.6f)))
            .Add(Worn(V(0, 3f, 2.6f), V(0.5f, 0.34f, 0.3f), 3, Palette.Dark)).Add(Worn(V(0, 0.4f, 1.75f), V(1.15f, 1.5f, 0.6f), 4, Palette.Dark));
        foreach (var side in new[] { -1f, 1f })
        {
            den.Add(Worn(V(side * 2.2f, 4.8f, -0.2f), V(0.95f, 0.95f, 0.5f), 5, stone)).Add(Worn(V(side * 2.2f, 4.85f, 0.1f), V(0.52f, 0.52f, 0.28f), 6, Mix(stone, Palette.Dark, 0.45f)))
                .Add(Worn(V(side * 2.5f, 0.4f, 2f), V(1.1f, 0.8f, 1.1f), 7, stone)).Add(ShutEye(V(side * 1.2f, 3.75f, 1.5f), 0.4f));
            // Three claws to a paw, which spread slightly from 0.45 to 0.5 apart and come down to
            // the ground at their tips.
            for (var claw = -1; claw <= 1; claw++)
                den.Add(Tusk(V((side * 2.5f) + (claw * 0.45f), 0.55f, 2.8f), V((side * 2.5f) + (claw * 0.5f), 0, 3.4f), V(0, 0.1f, 0.1f), 0.15f, 2, 4));
        }
        return den.Add(Worn(V(-0.2f, 4.85f, -0.7f), V(1.5f, 0.4f, 1.2f), 8, Palette.Oak));
    }

    private static Sculpt MammothRock()
    {
        var stone = Mix(Palette.Stone, Palette.Hide, 0.3f);
        var mammoth = Worn(V(1.2f, 3.2f, 0), V(3.1f, 2.2f, 2f), 1, stone).Add(Worn(V(-1.7f, 4.4f, 0.3f), V(1.7f, 1.9f, 1.55f), 2, stone))
            .Add(Tube([V(-2.6f, 4.2f, 0.5f), V(-3.8f, 3.2f, 0.7f), V(-4.2f, 1.6f, 0.8f), V(-4.4f, -0.1f, 0.8f)], [0.95f, 0.72f, 0.55f, 0.62f], 6, stone, crease: 0).Roughen(0.08f).Mottle(0.04f))
            .Add(Worn(V(-0.7f, 4.2f, 1.75f), V(0.8f, 1.15f, 0.3f), 3, stone * 0.88f)).Add(ShutEye(V(-2.2f, 4.8f, 1.75f), 0.3f))
            .Add(Worn(V(1.2f, 5.05f, -0.1f), V(2.1f, 0.5f, 1.3f), 4, Mix(Palette.Grass, Palette.Straw, 0.5f))).Add(Worn(V(-1.6f, 6.1f, 0.2f), V(0.9f, 0.35f, 0.85f), 5, Mix(Palette.Grass, Palette.Straw, 0.5f)));
        foreach (var side in new[] { -1f, 1f })
        {
            mammoth.Add(Tusk(V(-2.5f, 3.4f, 0.4f + (side * 0.9f)), V(-5.6f, 4.2f, 0.6f + (side * 1.9f)), V(-0.2f, -1.3f, 0), 0.34f));
            // Two places along the body for each of the two sides make four legs. Their tops end
            // inside the body, which hides the joints.
            foreach (var x in new[] { -0.7f, 2.9f })
                mammoth.Add(Tube([V(x, -0.1f, side * 1.05f), V(x, 1.2f, side), V(x, 3, side * 0.9f)], [0.95f, 0.78f, 1], 6, stone, crease: 0).Roughen(0.1f).Mottle(0.04f));
        }
        return mammoth;
    }

    /// <summary>It has been yawning for ten thousand years.</summary>
    private static Sculpt CatRock()
    {
        var stone = Mix(Palette.Hide, Palette.Sand, 0.4f);
        // The yawn is made of layers: a dark ball for the throat, then the tongue, which reaches
        // further forward at z = 2.3 and so stays visible. The fangs in the loop below hang in
        // front of both.
        var cat = Worn(V(1.8f, 1.1f, -1f), V(3.4f, 1.9f, 1.8f), 1, stone).Add(Worn(V(-1, 3.3f, 0.3f), V(2f, 1.8f, 1.6f), 2, stone)).Add(Worn(V(-0.9f, 1.3f, 0), V(1.7f, 1.7f, 1.5f), 3, stone))
            .Add(Worn(V(-1, 2.55f, 1.5f), V(0.85f, 0.85f, 0.5f), 4, Mix(Palette.Dark, Palette.Ochre, 0.25f))).Add(Worn(V(-1, 2.1f, 1.85f), V(0.5f, 0.2f, 0.45f), 5, Palette.Pink))
            .Add(Worn(V(-1, 3.85f, 1.95f), V(0.3f, 0.2f, 0.2f), 6, Palette.HideRed))
            .Add(Tube([V(4.7f, 0.6f, -0.8f), V(5.3f, 0.4f, 0.5f), V(4.2f, 0.35f, 1.5f), V(2.8f, 0.35f, 1.5f)], [0.5f, 0.45f, 0.42f, 0.36f], 6, stone, crease: 0));
        foreach (var side in new[] { -1f, 1f })
            cat.Add(Lathe([(0.75f, 0), (0.5f, 0.7f), (0, 1.3f)], 5, stone, 0).Scale(1, 1, 0.6f).Lean(0, -side * 0.35f), V(-1 + (side * 1.1f), 4.4f, 0.2f))
                .Add(Worn(V(-1 + (side * 0.48f), 3.45f, 1.7f), V(0.6f, 0.42f, 0.45f), 7, Palette.Sand)).Add(ShutEye(V(-1 + (side * 0.8f), 4.2f, 1.55f), 0.32f))
                .Add(Tusk(V(-1 + (side * 0.7f), 3.3f, 1.9f), V(-1 + (side * 0.75f), 1.5f, 2.2f), V(0, 0, 0.15f), 0.2f, 4, 5))
                .Add(Worn(V(-1 + (side * 1.2f), 0.4f, 1.9f), V(0.75f, 0.6f, 1.4f), 8, stone));
        return cat;
    }

    /// <summary>Three toes, pressed into the mud, which has risen around them.</summary>
    private static Sculpt Footprint()
    {
        var mud = V(0.55f, 0.4f, 0.275f);
        // Rings run from the middle outward, each with its share of the radius, its height and its
        // colour. The floor stays flat and dark up to 0.62, the mud rises to 0.07 at 0.8, and the
        // edge dips to -0.01 so that it disappears into the ground.
        Sculpt Pressed(float wide, float deep, int seed) => Trimmings.Patch(wide, deep, seed, (0, 0.02f, mud * 0.55f), (0.62f, 0.02f, mud * 0.62f), (0.8f, 0.07f, mud * 1.05f), (1, -0.01f, mud * 0.95f));
        var print = Pressed(0.56f, 0.5f, 1);
        // A toe is moved out by 0.6 plus its own length, so its near edge stays 0.6 from the
        // origin however long it is. It is turned after that, which swings it around the heel.
        foreach (var (angle, length) in new[] { (0f, 0.62f), (0.68f, 0.52f), (-0.68f, 0.52f) })
            print.Add(Pressed(0.3f, length, 2).Move(0, 0, 0.6f + length), Vector3.Zero, angle);
        return print;
    }
}
