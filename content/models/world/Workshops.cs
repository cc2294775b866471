/*
 * Builds the meshes of craft yards, most of them in stages that grow with an upgrade number.
 * Models pairs names with functions, so a yard is built only when asked for. Each method shapes
 * its main piece around its own origin, moves it into place, then puts the rest around it in yard
 * coordinates, choosing or sizing pieces by stage. Calls change the sculpt in place, so a lean,
 * scale or move takes along what was added before it and leaves later pieces alone. Spots and
 * anchors at fixed coordinates then mark where things happen, and must follow when a piece is
 * moved.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where things of wood, stone, clay and ore are made.</summary>
public sealed class Workshops : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// The number beside a name is the highest stage its method provides for. Raising it needs new
    /// branches: the pieces that Mason guards with stage == 2, for example, would be gone at 3.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        .. Staged("workbench", 2, Workbench), ("repair-bench", RepairBench), .. Staged("woodyard", 2, Woodyard), .. Staged("mason", 2, Mason),
        .. Staged("pottery", 2, Pottery), .. Staged("smelter", 1, Smelter), .. Staged("jeweller", 1, Jeweller),
    ];

    private static Sculpt HandAxe(float size, Vector3 colour) => Lathe([(0, 0), (0.32f, 0.2f), (0.3f, 0.5f), (0, 1)], 6, colour, 0).Mottle(0.1f).Scale(size, size, size * 0.5f);

    /// <summary>
    /// The top lies at 0.42 + 0.2 = 0.62 whatever the radius, so callers can lay tools on it at a
    /// fixed height.
    /// </summary>
    private static Sculpt Anvil(float radius) => Stump(radius, 0.42f).Add(Flagstone(radius * 0.85f, 2, 0.2f, Palette.Stone), V(0, 0.42f, 0));

    /// <summary>
    /// Teeth stand 0.2 apart, half a step in from the end. Length 1 gives five, at -0.4, -0.2, 0,
    /// 0.2 and 0.4. A length that is no multiple of 0.2 leaves a bare piece at one end.
    /// </summary>
    private static Sculpt Saw(float length) => Block(length, 0.26f, 0.04f, 0, Palette.StoneSun).Add(Many((int)(length * 5), i => Bead(0.2f, 0.24f, Palette.Bone).Scale(1, 1, 0.2f).Move(i * 0.2f + 0.1f - length / 2, -0.14f, 0)))
        .Add(Pair(s => Pole(V(s * length / 2, -0.15f, 0), V(s * length / 2, 0.45f, 0), 0.07f, Palette.Ochre)));

    /// <summary>
    /// Raised by half its height, so that it rests on its own origin and can be stacked by 0.66 of
    /// its size.
    /// </summary>
    private static Sculpt Ashlar(float size, int seed) => Block(size, size * 0.66f, size * 0.75f, 0.06f, seed % 2 == 0 ? Palette.White : Palette.StoneSun).Roughen(0.015f, seed).Move(0, size * 0.33f, 0);

    /// <summary>A low table full of chips, and the hammer that made them. It gets a second anvil under a sunshade, then a wall of tools.</summary>
    private static Sculpt Workbench(int stage)
    {
        // The planks are 0.18 thick around height 0.6, so they reach from 0.51 to 0.69. The logs
        // below end at 0.53 and sink in slightly, which leaves no gap.
        var table = Many(3, i => Block(2.1f + i % 2 * 0.16f, 0.18f, 0.33f, 0.05f, i == 1 ? Timber : Palette.WoodCut).Roughen(0.015f, i).Move(0, 0.6f, (i - 1) * 0.34f)).Add(Pair(s => Pole(V(s * 0.72f, 0.26f, -0.5f), V(s * 0.72f, 0.26f, 0.55f), 0.27f, Beam, 7, 1)));
        table.Add(Litter(9, 0.42f, Palette.StoneDeep, 0.08f).Scale(2, 1, 1), V(0, 0.69f, 0)).Add(HandAxe(0.75f, Mix(Palette.StoneDeep, Palette.Sky, 0.25f)).Lean(-0.2f, 0.15f), V(-0.5f, 0.65f, 0)).Add(Cobble(0.4f, 2, Palette.Stone), V(0.6f, 0.7f, -0.05f)).Add(Bone(V(-0.05f, 0.76f, 0.3f), V(0.35f, 0.76f, 0.2f), 0.055f));
        // The table takes its tools along in this move; whatever is put down afterwards uses yard
        // coordinates.
        var yard = table.Move(-0.15f, 0, -0.15f).Put(Litter(14, 0.9f, Palette.StoneSun, 0.09f).Scale(1.6f, 1, 0.8f), 0, 0.6f);
        yard.Put(Stump(0.4f, 0.55f).Add(Mallet(0.9f).Lean(0, 0.25f), V(-0.15f, 1.15f, 0)), 1.48f, -0.2f).Put(Hamper(0.3f, Palette.StoneDeep), -1.62f, -0.45f);
        // The anvil replaces the firewood from stage 1 on. The awning belongs to stage 1 only,
        // because the tool wall of stage 2 stands in nearly the same place.
        if (stage == 0)
            yard.Put(Firewood(2, 1.1f), -0.5f, -1.1f, 1.5f);
        else
            yard.Put(Anvil(0.36f).Add(HandAxe(0.4f, Palette.Flame), V(0, 0.6f, 0)), -1.52f, 1.03f);
        if (stage == 1)
            yard.Put(Awning(2.4f, 0.8f, 1.75f, Buckskin, Palette.Hide), -0.15f, -1.03f);
        if (stage == 2)
            yard.Put(Boards(2.6f, 1.75f, 2.45f).Add(Axe(0.55f).Lean(0, 0.2f), V(-0.85f, 1.3f, 0.15f)).Add(Mallet(0.65f), V(0.05f, 1.5f, 0.15f)).Add(HandAxe(0.55f, Palette.Sky), V(0.8f, 1.1f, 0.14f))
                .Add(Saddle(0.6f, 3.2f, 1.65f, 2.75f, Palette.Ochre).Turn(Tau / 4)), -0.15f, -1.15f);
        // The last two numbers of a spot match the place of what is worked on there, such as the
        // stump at 1.48, -0.2. Move both together.
        return yard.Spot("lumbering", -0.7f, 0.8f, -0.55f, -0.15f).Spot("groundCutting_idles", 0.35f, 0.82f, 0.2f, -0.15f).Spot("lumbering", 1.45f, 0.72f, 1.48f, -0.2f);
    }

    /// <summary>A table that needs mending itself, with clamps, glue and one leg of something.</summary>
    private static Sculpt RepairBench()
    {
        // The two strokes of the cross lie at 0.005 and 0.015 above the top. At one height their
        // overlapping faces would flicker.
        var top = Block(1.9f, 0.16f, 0.9f, 0.05f, Palette.WoodCut).Daub(Pair(s => Dash(-0.2f, s * -0.2f, 0.2f, s * 0.2f, 0.13f, Palette.White).Move(0, 0, 0.01f + s * 0.005f)), V(0.55f, 0, 0.1f), 0, Tau / 4);
        top.Add(Pair(s => Block(0.14f, 0.55f, 0.12f, 0, Palette.Ochre).Add(Block(0.16f, 0.12f, 0.42f, 0, Palette.Ochre), V(0, 0.26f, -0.14f)).Move(s * 0.38f - 0.3f, 0.12f, 0.5f)));
        top.Add(Tube([V(-0.85f, 0.2f, 0.25f), V(0, 0.2f, 0.2f), V(0.1f, 0.85f, -0.1f)], [0.14f, 0.12f, 0.07f], 6, Palette.Flame).Add(Many(3, i => Pole(V(0.1f, 0.85f, -0.1f), V(0.1f + (i - 1) * 0.3f, 1.18f, -0.1f), 0.07f, Palette.Flame, 4, 0.5f))));
        // Clamps and the broken leg were added before the lean and tilt with the top; the supports
        // come after it and stay upright. The tilt puts the underside near 0.74 above the posts,
        // which are 0.78 high, and near 0.59 above the stones, which reach 0.61. Changing the lean
        // means changing the supports.
        var bench = top.Lean(0, -0.1f).Move(0, 0.74f, 0).Add(Pair(z => Post(0.78f, 0.1f).Move(-0.75f, 0, z * 0.3f))).Add(Many(3, i => Flagstone(0.36f - i * 0.04f, i, 0.21f).Move(0.68f, i * 0.2f, 0.12f))).Move(0, 0, -0.4f);
        bench.Put(Awning(2.3f, 0.7f, 1.75f, Palette.Hide, Palette.Sand, 5).Daub(Many(3, i => Dot(0.24f, Gay[i * 2 % 3], 4).Lean(0, i + 0.5f).Move((i - 1) * 0.72f, i % 2 * 0.1f, 0.02f)), V(0, 2.25f, 0), 0, 0.9f).Lean(0, 0.05f), 0.05f, -1.08f);
        bench.Put(Bowl(0.3f, 0.45f, Palette.StoneDeep, Palette.Glow).Add(Pole(V(0, 0.4f, 0), V(0.2f, 0.95f, 0), 0.05f, Beam)).Add(Flagstone(0.24f, 1, 0.04f, Palette.Glow), V(-0.2f, 0, 0.25f)).Anchor("steam", V(0, 0.5f, 0)), 1.13f, 0.95f);
        return bench.Spot("lumbering", -0.8f, 0.6f, -0.4f, -0.4f).Spot("lumbering", 0.3f, 0.62f, 0.2f, -0.4f);
    }

    /// <summary>Saw horse, planks and shavings before a roof of bark. It gets a long saw and a pit in which steam bends wood.</summary>
    private static Sculpt Woodyard(int stage)
    {
        var yard = Gable(2.5f, 1.5f, 1.55f, 2.7f, Mix(Palette.Fir, Palette.Oak, 0.3f)).Put(Firewood(4, 1.3f, 0.22f), 0, 0.1f).Add(Axe(0.75f).Lean(0, -0.6f), V(-0.15f, 2.3f, 0.88f)).Move(-1.15f, 0, -1.2f);
        // The log's centre is at 0.5 + thick, so its underside stays at 0.5 for every thickness.
        // The saw hangs 0.12 above the top: at 1.06 over a top of 0.94 in stage 0, at 1.38 over
        // 1.26 later. Its teeth reach down into the wood.
        var (length, thick) = stage == 0 ? (0.9f, 0.22f) : (1.15f, 0.38f);
        // Each leg runs from one side at the foot to the other at the head. The pair crosses at
        // about 0.42, and the log lies in the fork above.
        var horse = Pair(x => Pair(z => Pole(V(x * 0.6f, 0, z * 0.38f), V(x * 0.6f, 0.75f, -z * 0.3f), 0.08f, Palette.WoodCut))).Add(Log(V(-length, 0.5f + thick, 0), V(length, 0.5f + thick, 0), thick, Beam, 8, 2, 1));
        yard.Put(horse.Add(Saw(stage == 0 ? 0.8f : 1.8f).Lean(0, 0.25f), V(0.1f, 0.62f + thick * 2, 0), stage == 0 ? 0.9f : 0.55f), 0.1f, 0.7f, -0.15f).Put(Litter(18, 0.9f, Palette.StrawSun).Scale(1.8f, 1, 0.8f), 0.1f, 1.1f);
        yard.Put(Stump(0.36f, 0.45f).Add(Axe(0.55f).Lean(0, -2.3f), V(-0.1f, 0.85f, 0)), -1.95f, 0.6f).Put(PlankStack(3 + stage * 2, 1.2f, 2), 2.1f, 0.7f, 1.55f);
        // The steam pit takes the place of the second plank stack. Each bent plank is a half
        // circle of seven points, k from 0 to 6, and needs the same number of thicknesses. Their
        // crowns step down from 1.75 to 1.45 and 1.15.
        if (stage < 2)
            yard.Put(PlankStack(4 + stage * 3, 1.7f), 1.35f, -1.3f, 0.08f);
        else
            yard.Put(Ring(10, 0.72f, 0.42f).Add(Lathe([(0.72f, 0.2f), (0, 0.2f)], 9, Palette.WaterLight)).Add(Many(3, i => Tube([.. Enumerable.Range(0, 7).Select(k => V(-MathF.Cos(k * Tau / 12) * 0.62f, 0.15f + MathF.Sin(k * Tau / 12) * (1.6f - i * 0.3f), (i - 1) * 0.36f))], [.. Enumerable.Repeat(0.1f, 7)], 4, Palette.WoodCut)))
                .Anchor("steam", V(-0.2f, 0.3f, 0.3f)).Anchor("smoke", V(0.1f, 0.4f, -0.2f)), 1.42f, -1.05f);
        return yard.Spot("lumbering_working", -1.7f, 1.5f, -1.95f, 0.6f).Spot("lumbering_working", -0.5f, 1.55f, -0.4f, 0.6f).Spot("lumbering", 1.3f, 1.65f, 2.1f, 0.8f);
    }

    /// <summary>Blocks on rollers and a crane that is proud of itself. It gets a wet saw, and then the crane grows up.</summary>
    private static Sculpt Mason(int stage)
    {
        var high = stage == 2 ? 3.5f : 2.2f;
        // The crane is measured from these two points, so a change of height carries legs, boom,
        // rope and load along.
        Vector3 top = V(-0.9f, high, -1.15f), tip = V(1.1f, high + 0.75f, -0.6f);
        // The boom's far end is top + 0.45 * (top - tip), a point on the line through both, so the
        // boom passes exactly over the legs. The two factors must differ by 1. In stage 0 it ends
        // at x = -1.305 - 0.495 = -1.8.
        var yard = Many(3, i => Pole(top with { Y = 0 } + Round(i * Tau / 3 + 1, 0.72f, 0), top, 0.14f, Timber, 6)).Add(Log(top * 1.45f - tip * 0.45f, tip, 0.14f, Palette.WoodCut)).Add(Binding(top, Vector3.UnitY, 0.26f, Palette.Ochre));
        // The counterweight uses 1.42 and 0.42 to hang just short of the boom's end. The rope is
        // 0.9 long, and the block's drop is chosen to meet it: size 1 is 0.66 high, so its top is
        // 1.55 - 0.66 = 0.89 below the tip; size 0.6 gives 1.28 - 0.396, about 0.88.
        yard.Add(Cobble(0.62f, 2), top * 1.42f - tip * 0.42f - V(0, 0.4f, 0)).Add(Rope(tip, tip - V(0, 0.9f, 0))).Add(Ashlar(stage == 2 ? 1 : 0.6f, 0).Add(Block(0.1f, stage == 2 ? 0.72f : 0.45f, stage == 2 ? 0.8f : 0.5f, 0, Palette.Straw), V(0, stage == 2 ? 0.33f : 0.2f, 0)), tip - V(0, stage == 2 ? 1.55f : 1.28f, 0));
        // The wheel's outline ends on its first point, which closes the rim. Each pole crosses the
        // whole wheel, so three make six spokes. Its radius of 0.85 goes with a centre at 0.87,
        // which sets it on the ground.
        if (stage == 2)
            yard.Add(Flag(0.9f, Palette.Ochre), top).Add(Lathe([(0.7f, -0.2f), (0.85f, -0.2f), (0.85f, 0.2f), (0.7f, 0.2f), (0.7f, -0.2f)], 10, Palette.Ochre, 20).Add(Many(3, i => Pole(Round(i * Tau / 6, 0.8f, 0), Round(i * Tau / 6, -0.8f, 0), 0.06f, Palette.WoodCut, 4, 1))).Lean(Tau / 4, 0), V(-1.2f, 0.87f, -0.35f));
        // Blocks 3 and 4 form a second row at 0.53, the height of a block of size 0.8. They start
        // at 0.8, right over the joint between the blocks at 0.4 and 1.22.
        yard.Add(Many(stage == 0 ? 3 : 5, i => Ashlar(0.8f, i).Turn(i * 0.06f).Move(i < 3 ? 0.4f + i * 0.82f : 0.8f + (i - 3) * 0.82f, i < 3 ? 0 : 0.53f, -1.55f)));
        // Rollers of radius 0.12 lie on the ground, so the block rests on them at 0.24.
        yard.Put(Many(3, i => Pole(V(i * 0.4f - 0.4f, 0.12f, -0.5f), V(i * 0.4f - 0.4f, 0.12f, 0.55f), 0.12f, Timber, 6, 1)).Add(Ashlar(1.1f, 0), V(0, 0.24f, 0)), -1.8f, 1.3f);
        yard.Put(Menhir(0.85f, 1.5f, 2, Palette.White).Daub(Pair(s => Dot(0.06f, Palette.StoneDeep, 5).Move(s * 0.14f, 0.2f, 0)).Add(Bow(0.3f, 0.09f, 0.05f, Palette.StoneDeep)), V(0, 0.72f, 0)).Add(Litter(12, 0.9f, Palette.White)).Anchor("dust", V(0, 0.4f, 0.2f)), 0.15f, 0.55f);
        yard.Put(stage == 0 ? Ring(3, 0.25f, 0.55f) : Bowl(0.55f, 0.45f, Timber, Palette.Sky).Add(Pair(s => Ashlar(0.34f, 0).Move(s * 0.2f, 0.4f, 0))).Add(Saw(1).Lean(0, 0.15f), V(0, 0.85f, 0), 0.6f), 1.85f, 0.5f);
        return yard.Spot("mining", -0.55f, 1.1f, 0.15f, 0.55f).Spot("lumbering", 0.65f, 1.3f, 0.15f, 0.55f).Spot("mining", 1.75f, 1.55f, 1.85f, 0.5f);
    }

    /// <summary>A domed kiln and rows of pots that are nearly equal. It gets a kick wheel, and the kiln grows into a giant jug.</summary>
    private static Sculpt Pottery(int stage)
    {
        var kiln = Kiln(1.08f, 1.75f, Brick, Plaster).Frieze(1.05f, 0.16f, 14, Palette.White, Palette.Glow, 0.2f);
        // The eight outline points make seven rows, counted from 0 at the bottom. Row 1 is the
        // blue belt, row 5 the rim and row 6 the dark mouth that dips inward, so a point added
        // below them shifts these numbers.
        if (stage < 2)
            kiln.Add(Chimney(1.5f, 2.25f, 0.27f, Brick));
        else
            kiln.Add(Panels([(0.7f, 1.35f), (0.82f, 1.95f), (0.76f, 2.25f), (0.36f, 2.85f), (0.4f, 3.2f), (0.58f, 3.45f), (0.42f, 3.42f), (0, 3.2f)], 10, (_, row) => row == 1 ? Palette.Sky : row == 6 ? Palette.Dark : row == 5 ? Plaster : Brick, 50))
                .Add(Pair(s => Tube([V(s * 0.35f, 3.1f, 0), V(s * 0.9f, 3.05f, 0), V(s * 1.02f, 2.55f, 0), V(s * 0.7f, 2.2f, 0)], [0.1f, 0.1f, 0.1f, 0.1f], 5, Brick))).Anchor("smoke", V(0, 3.5f, 0));
        var yard = kiln.Move(-0.8f, 0, -0.85f);
        // Both steps stand on the ground, since each is raised by half its height; their tops are
        // at 0.3 and 0.8, where the jars are set. Only the last jar in front is bent, and it bends
        // before the move, around its own foot.
        yard.Put(Many(2, row => Block(1.45f, 0.3f + row * 0.5f, 0.55f, 0, Palette.WoodCut).Move(0, 0.15f + row * 0.25f, -row * 0.55f).Add(Many(3, i => Jar(0.5f + 0.06f * ((i + row) % 2), Brick, stage == 0 ? Plaster : Gay[i + row]).Bend(i == 2 && row == 0 ? 0.9f : 0).Move((i - 1) * 0.47f, 0.3f + row * 0.5f, -row * 0.55f)))), 1.18f, -0.5f);
        // The wheel takes the place of the stump. Its disc ends at 0.66, the height at which the
        // jar is set.
        if (stage == 0)
            yard.Put(Stump(0.36f, 0.4f).Add(Blob(0.28f, 0.22f, 0.28f, Palette.Hide), V(0, 0.55f, 0)), 1.4f, 1.35f);
        else
            yard.Put(Flagstone(0.5f, 1, 0.16f, Palette.Stone).Add(Post(0.6f)).Add(Lathe([(0.1f, 0.5f), (0.46f, 0.56f), (0.46f, 0.66f), (0, 0.66f)], 9, Palette.WoodCut)).Add(Jar(0.62f, Palette.Hide, Palette.Hide).Bend(0.3f), V(0, 0.66f, 0)), 1.42f, 1.38f)
                .Put(Awning(1.45f, 0.8f, 1.75f, Palette.Water, Palette.White, 5), 1.18f, -1.5f);
        yard.Add(Many(3, i => Jar(0.75f - i * 0.15f, i == 1 ? Plaster : Brick, Gay[2 - i]).Move(-1.6f + i * 0.6f, 0, 1.55f + i * 0.05f)));
        return yard.Spot("cooking", -0.2f, 0.8f, -0.8f, 0).Spot("groundCutting_idles", 0.55f, 1.45f, 1.4f, 1.35f).Spot("groundTake_idles", 1.1f, 0.3f, 1.2f, -0.5f);
    }

    /// <summary>A furnace in which green stones turn red. With bigger bellows it roars.</summary>
    private static Sculpt Smelter(int stage)
    {
        // The top is measured from this height, so bowl, flames and anchors rise together. The
        // fire anchor is at 3.0 in stage 0 and at 3.7 in stage 1.
        var high = 2.6f + stage * 0.7f;
        var yard = Brickwork(1.35f, 0.68f, high, 7 + stage, Mix(Palette.Ochre, Palette.StoneDeep, 0.4f)).Add(Mouth(1.15f, Palette.StoneSun), V(0, 0, 1.12f)).Add(Bowl(0.82f, 0.35f, Palette.StoneDeep, Palette.Ochre, 10).Add(Flames(0.9f + stage * 0.7f), V(0, 0.3f, 0)), V(0, high - 0.1f, 0))
            .Anchor("fire", V(0, high + 0.4f, 0)).Anchor("smoke", V(0, high + 0.9f, 0)).Move(-0.9f, 0, -1);
        var size = 0.95f + stage * 0.35f;
        // Moving each bag out by 0.6 before it leans makes the origin a hinge. Angles of 0, 0.24
        // and 0.48 open them like a fan, with the board on top at 0.5. The other order would tilt
        // each bag on the spot.
        var bellows = Many(3, i => Blob(0.66f, 0.24f, 0.66f, i == 1 ? Palette.HideRed : Palette.Hide).Move(0.6f, 0, 0).Lean(0, i * 0.24f)).Add(Block(1.45f, 0.08f, 0.2f, 0, Palette.WoodCut).Move(0.75f, 0.18f, 0).Lean(0, 0.5f)).Add(Pole(V(0.2f, 0.05f, 0), V(-0.6f, 0.1f, 0), 0.14f, Palette.Flame));
        // The mould's top is at 0.14, and the metal is 0.05 thick around that height, so it shows
        // by 0.025. The crosspiece sits 0.01 higher so that the two glowing tops don't share a
        // plane.
        yard.Add(bellows, V(0.7f, 0.2f, -1), 0, size).Add(Shining(Block(0.2f, 0.05f, 0.9f, 0, Palette.Flame).Add(Block(0.6f, 0.05f, 0.32f, 0, Palette.Glow), V(0, 0.01f, 0.55f))), V(-0.9f, 0.14f, 1)).Add(Block(0.42f, 0.14f, 0.9f, 0, Soot).Add(Block(0.85f, 0.14f, 0.55f, 0, Soot), V(0, 0, 0.55f)), V(-0.9f, 0.07f, 1));
        // Three stones form a triangle and the fourth lies on them.
        yard.Add(Many(4, i => Cobble(0.48f, i, Mix(Palette.Water, Palette.Oak, i % 2 * 0.4f)).MoveTo(i == 3 ? V(-1.95f, 0.28f, 1.8f) : V(-1.95f, 0, 1.8f) + Round(i * Tau / 3, 0.26f, 0)))).Put(Anvil(0.42f).Add(Mallet(0.45f).Lean(0, 1.3f), V(0, 0.8f, 0)), 1.75f, 1.2f);
        // Ingots from index 3 on make a second layer. Index 3 becomes 0.5, which puts it over the
        // joint between the first two.
        yard.Add(Many(3 + stage * 2, i => Block(0.28f, 0.16f, 0.55f, 0.04f, Mix(Palette.Flame, Palette.Ochre, 0.3f)).Move(0.3f + (i < 3 ? i : i - 2.5f) * 0.31f, i < 3 ? 0.08f : 0.24f, 2.1f)));
        return yard.Spot("working", 0, 1.1f, -0.9f, 0.3f).Spot("lumbering", 0.9f, 1, 1.75f, 1.2f).Spot("working", 1.6f, 0.2f, 1.5f, -0.8f);
    }

    /// <summary>Beads on strings, a stone table and the lens that finds every flaw; later one of crystal, under a canopy.</summary>
    private static Sculpt Jeweller(int stage)
    {
        static Sculpt Gem(float size, Vector3 colour) => Lathe([(0, 0), (0.55f, 0.55f), (0.32f, 0.85f), (0, 0.85f)], 5, colour, 0).Mottle(0.14f).Scale(size, size, size);
        // The table is stretched before the gems are added, so they keep their shape. Index i * 2
        // % 5 picks colours 0, 2, 4 and 1, so Gay needs at least five entries.
        var shop = Flagstone(0.62f, 1, 0.55f, Palette.Stone).Add(Flagstone(0.72f, 2, 0.16f, Palette.White), V(0, 0.55f, 0)).Scale(1.45f, 1, 0.8f).Add(Many(4, i => Gem(0.32f, Gay[i * 2 % 5]).Move(i * 0.3f - 0.65f, 0.68f, i % 2 * 0.28f - 0.1f))).Move(0, 0, -0.1f);
        var radius = 0.3f + stage * 0.16f;
        // The glass is two flat cones back to back; the one for s < 0 is turned over by half a
        // turn so that both bulge outward.
        var lens = Lathe([(radius, -0.06f), (radius + 0.09f, 0), (radius, 0.06f)], 10, stage == 0 ? Timber : Palette.Glow, 60).Add(Pair(s => Lathe([(radius, 0), (0, 0.08f)], 10, Palette.WaterLight, stage == 0 ? 70 : 0).Lean(s < 0 ? MathF.PI : 0, 0)));
        // Adding the radius to the height keeps the lower rim about level when the lens grows, so
        // it doesn't sink into the table.
        shop.Add(Post(0.4f, 0.05f).Add(lens.Lean(1.1f, 0), V(0, 0.38f + radius, -0.1f)), V(0.62f, 0.7f, -0.1f)).Anchor("glitter", V(0, 0.9f, 0));
        shop.Put(stage == 0 ? Rack(2.2f, 1.95f) : Awning(2.2f, 0.6f, 2.1f, Palette.Violet, Palette.White), 0, -1.12f);
        // The strings hang at z -1.02 from the rack and at -0.9 from the awning. The third of the
        // five beads is white on each string.
        shop.Add(Many(3, k => Line(V(k * 0.72f - 1.08f, 1.95f, -0.9f - (1 - stage) * 0.12f), V(k * 0.72f - 0.38f, 1.95f, -0.9f - (1 - stage) * 0.12f), 5, i => Bead(0.19f, 0.21f, i == 2 ? Palette.White : Gay[k * 2]), 0.6f)));
        // The leans come out as 0, 0.4 and -0.4, so the tallest crystal stands upright with one
        // tilted to either side.
        shop.Put(stage == 0 ? Hamper(0.26f, Palette.Flame) : Many(3, i => Lathe([(0.12f, 0), (0.17f, 0.6f - i * 0.12f), (0, 0.85f - i * 0.15f)], 5, Mix(Palette.Violet, Palette.White, 0.15f * i), 0).Lean(0, (i + 1) % 3 * 0.4f - 0.4f)), -1.08f, 1.05f);
        return shop.Spot("groundCutting_idles", -0.35f, 0.85f, -0.2f, -0.1f).Spot("lumbering", 0.85f, 0.8f, 0.4f, -0.1f).Spot("lumbering", -1.35f, 0.1f, 0, -0.1f);
    }
}
