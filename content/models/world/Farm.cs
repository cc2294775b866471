/*
 * Builds crop fields and animal pens, measured in cells and centred on the origin with the front
 * towards positive Z. Garden and Terraces lay out rows of Beds and enclose them with Wattle,
 * through Front and Back. RoundPen and Meadow ask Around for post places, string a Fence along
 * them and hang the Gate at the depth of the first post; RockPen sets stones on such places
 * instead. Fodder and Litter fill the pens. Variation comes from seeds and indices, so the only
 * shared data are constants and the Petals colours.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>Fields and pens. A field has a bed on every two cells each way; a pen keeps all that it has on its outermost cells.</summary>
public sealed class Farm : IModelFamily
{
    /// <summary>
    /// Height of one terrace. Terraces derives the blocks, the retaining stones and the raised back
    /// fence from it.
    /// </summary>
    private const float Step = 0.5f;

    private static readonly Vector3[] Petals = [Palette.Pink, Palette.White, Palette.Glow, Palette.Violet];

    /// <summary>
    /// Bed takes the place of its ridges from Crops.Row, so the crops source is named as well.
    /// </summary>
    public IEnumerable<string> Sources => [Trimmings.Source, "models/world/Crops.cs"];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("field-small", () => Garden(4, 4)),
        ("field-large", () => Garden(6, 4)),
        ("field-terrace", Terraces),
        ("enclosure-round-small", () => RoundPen(6, Palette.Sky)),
        ("enclosure-round-big", () => RoundPen(8, Palette.Ochre)),
        ("enclosure-meadow", Meadow),
        ("enclosure-rock", RockPen),
    ];

    /// <summary>Dark soil in two ridges.</summary>
    private static Sculpt Bed(int seed)
    {
        (float Z, float Y)[] cut = [(0.84f, -0.02f), (0.74f, 0.1f), (Crops.Row, 0.19f), (0, 0.1f), (-Crops.Row, 0.19f), (-0.74f, 0.1f), (-0.84f, -0.02f)];
        float[] along = [-0.86f, -0.7f, -0.24f, 0.24f, 0.7f, 0.86f];
        // Gives a grid point: i runs along the bed, k across its profile. Both ends are pressed
        // down to -0.02 and narrowed to 0.8, so the bed closes into the ground. Height also sets
        // the colour: the mix weight y * 7 - 0.45 is 0.88 on a ridge at 0.19 and 0.25 in the
        // furrow at 0.1.
        Vertex On(int i, int k)
        {
            var (z, y) = cut[k];
            var isEnd = i is 0 or 5;
            return new(V(along[i], isEnd ? -0.02f : y, isEnd ? z * 0.8f : z), Mix(Palette.Bark * 0.85f, Mix(Palette.Soil, Palette.Earth, 0.15f), (y * 7) - 0.45f));
        }
        var bed = new Sculpt();
        // Six positions along and seven across need 5 by 6 quads; i + 1 and k + 1 then reach just
        // the last entries.
        for (var i = 0; i < 5; i++)
            for (var k = 0; k < 6; k++)
                bed.Quad(On(i, k), On(i + 1, k), On(i + 1, k + 1), On(i, k + 1));
        // The shift depends on the point itself, so corners that neighbouring quads share move
        // alike and the surface does not tear. The factors hold the height change smallest, to
        // keep the ridges readable.
        return bed.Warp(p => p + (Noise.Jitter(p, seed) * V(0.07f, 0.022f, 0.05f))).Mottle(0.07f, seed).Add(Rosette(3, 0.16f, 0.1f, Fresh, 0.3f, seed), V(0.76f, 0.06f, 0.72f * MathF.Sin(seed * 2)));
    }

    /// <summary>
    /// Takes the width in cells and makes one bed for two of them. The centres are 2i + 1 - wide /
    /// 2: -1 and 1 for four cells, -2, 0 and 2 for six.
    /// </summary>
    private static Sculpt Beds(int wide, float z) => Many(wide / 2, i => Bed(i + (int)z).Move((2 * i) + 1 - (wide / 2f), 0, z));

    /// <summary>Rods woven around stakes.</summary>
    private static Sculpt Wattle(Vector3 from, Vector3 to, float height)
    {
        // Chooses the number of gaps that comes nearest to 0.75 each, but at least two. A side
        // 3.86 long gives 5.15, so five gaps and six stakes.
        var gaps = Math.Max(2, (int)MathF.Round(Vector3.Distance(from, to) / 0.75f));
        // A level direction square to the fence. The ends must differ and not lie straight above
        // each other, or Normalize would divide by zero.
        var aside = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * 0.045f;
        Vector3 Post(int i) => Vector3.Lerp(from, to, i / (float)gaps);
        // The rods swap sides at each stake, and because rod is added to the index, the second
        // passes in front where the first passes behind.
        return Many(gaps + 1, i => Pole(Post(i) - V(0, 0.05f, 0), Post(i) + V(0, height + (0.1f * Noise.Value(i, gaps)), 0), 0.06f, Palette.Wood, 4, 0.9f)).Add(Many(2, rod =>
            Tube([.. Enumerable.Range(0, gaps + 1).Select(i => Post(i) + (aside * ((i + rod) % 2 == 0 ? 1 : -1)) + V(0, height * (0.35f + (0.38f * rod)), 0))], [.. Enumerable.Repeat(0.048f, gaps + 1)], 3, rod == 0 ? Timber : Palette.StrawSun, crease: 130)));
    }

    private static Sculpt Birdhouse() => Pole(V(0, -0.05f, 0), V(0, 1.15f, 0), 0.055f, Palette.Wood)
        .Add(Lathe([(0.12f, 1.1f), (0.21f, 1.2f), (0.18f, 1.56f)], 7, Palette.WoodCut, 60, finish: Finish.Leaf)).Add(Lathe([(0.23f, 1.55f), (0, 1.85f)], 7, Palette.Ochre, 20)).Add(Dot(0.07f, 0.07f, Palette.Dark, 6), V(0, 1.3f, 0.215f));

    /// <summary>A low fence with a way in at the front, two cells wide, then flowers, a jar of water and a basket.</summary>
    private static Sculpt Front(float w, float d) => Pair(side => Wattle(V(side * w, 0, d), V(side * 1.05f, 0, d), 0.32f).Add(Posy(side < 0 ? Palette.Pink : Palette.White, 2), V(side * 1.32f, 0.05f, d - 0.04f)))
        .Add(Pot(0.62f, Palette.Hide).Add(Lathe([(0.13f, 0.38f), (0, 0.38f)], 6, Palette.Sky)), V(-w + 0.1f, 0, d - 0.1f)).Add(Basket(0.6f, Palette.StrawSun), V(w - 0.1f, 0, d - 0.1f));

    /// <summary>
    /// The number of flower bunches follows from the half width: w = 1.93 gives two, at x = -1.73
    /// and 0.07.
    /// </summary>
    private static Sculpt Back(float w, float z) => Wattle(V(-w, 0, z), V(w, 0, z), 0.66f).Add(Birdhouse(), V(w - 0.12f, 0, z + 0.1f))
        .Add(Many((int)w + 1, i => Posy(Petals[i % 4], i).Move(-w + 0.2f + (i * 1.8f), 0.42f, z + 0.1f)));

    private static Sculpt Garden(int wide, int deep)
    {
        // Half the size, less 0.07 so that the fence stays inside the field's own cells: four
        // cells give 1.93.
        float w = (wide / 2f) - 0.07f, d = (deep / 2f) - 0.07f;
        return Many(deep / 2, row => Beds(wide, (2 * row) + 1 - (deep / 2f))).Add(Front(w, d)).Add(Back(w, -d)).Add(Pair(side => Wattle(V(side * w, 0, -d), V(side * w, 0, d), 0.45f)));
    }

    private static Sculpt Terraces()
    {
        const float w = 2.93f;
        // The lowest terrace lies at z = 2 on the ground, and only it has side fences, from 1.1
        // forwards. The back fence is raised by two steps to stand on the top terrace.
        var field = Beds(6, 2).Add(Front(w, w)).Add(Pair(side => Wattle(V(side * w, 0, 1.1f), V(side * w, 0, w), 0.4f))).Add(Back(w - 0.1f, -w + 0.06f), V(0, 2 * Step, 0));
        foreach (var step in new[] { 1, 2 })
        {
            // Step 1 has its top at 0.5 and its middle at z = 0; step 2 has 1 and -2. Each terrace
            // is thus 2 further back and one step higher.
            float top = step * Step, middle = 2 - (2 * step);
            // The block is placed by its centre, so half its height brings its underside to the
            // ground.
            field.Add(Block(5.8f, top, 1.96f, 0, Palette.Earth), V(0, top / 2, middle)).Add(Beds(6, middle), V(0, top, 0));
            // These stones face the front edge. They begin at the level of the terrace below and
            // rise 0.06 above this one, which hides the edge of the earth.
            field.Add(Many(10, i => Cobble(0.78f, Step + 0.06f, 0.36f, i + (step * 10), i % 3 == step ? Palette.Stone : Palette.StoneSun, 11).Move(-2.64f + (i * 0.587f), top - Step, middle + 1)));
            field.Add(Pair(side => Many(3, i => Cobble(0.32f, top + 0.08f, 0.8f, i + step, i == 1 ? Palette.Stone : Palette.StoneSun, 11).Move(side * 2.9f, 0, middle - 0.62f + (i * 0.62f)))));
            // The index step + side runs over 0 and 2, then 1 and 3, so it stays within the four
            // Petals; a third step would run past the end.
            field.Add(Pair(side => Posy(Petals[step + (int)side], step).Move(side, top, middle + 0.95f)));
        }
        return field;
    }

    /// <summary>Places at equal distances around a pen, from the right gate post to the left one.</summary>
    private static Vector3[] Around(float wide, float deep, float power, float gap)
    {
        // Samples the outline in 721 points and drops those at the front with x between -1 and 1.
        // The outline starts and ends in the middle of that opening, so what is left is one
        // unbroken run from gate post to gate post.
        var line = Enumerable.Range(0, 721).Select(i => Oval(i * Tau / 720, wide, deep, power)).Where(p => p.Z < 0 || MathF.Abs(p.X) >= 1).ToArray();
        // Holds the distance walked to each sample, so its last entry is the length of the whole
        // fence.
        var way = new float[line.Length];
        for (var i = 1; i < line.Length; i++)
            way[i] = way[i - 1] + Vector3.Distance(line[i - 1], line[i]);
        // Rounding fits a whole number of gaps into the length, so the real gap differs a little
        // from the one asked for. It must come to at least 1, since the next line divides by it.
        var count = (int)MathF.Round(way[^1] / gap);
        // Takes the first sample at or past each wanted distance. The 0.001 allows for rounding:
        // if the last target came out just above the full length, FindIndex would return -1 and
        // the lookup would throw.
        return [.. Enumerable.Range(0, count + 1).Select(i => line[Array.FindIndex(way, gone => gone >= (way[^1] * i / count) - 0.001f)])];
    }

    /// <summary>
    /// The rails run through the posts in array order and are not closed, which leaves the gateway
    /// open between the last post and the first.
    /// </summary>
    private static Sculpt Fence(Vector3[] posts, Vector3 rails) => Many(posts.Length, i => Pole(posts[i] - V(0, 0.05f, 0), posts[i] + V(0.04f * MathF.Sin(i * 3), 0.92f + (0.16f * Noise.Value(i, 2)), 0), 0.115f, i % 2 == 0 ? Palette.Wood : Timber, 5, 0.9f))
        .Add(Many(2, rail => Tube([.. posts.Select((post, i) => post + V(0, 0.34f + (0.36f * rail) + (0.07f * Noise.Value(i, rail)), 0))], [.. posts.Select(_ => 0.065f)], 4, rails, crease: 100)));

    /// <summary>Two posts with pennants between them, and wings that stand open.</summary>
    private static Sculpt Gate(float z, Vector3 colour) => Pair(side =>
    {
        // The hinges stand at x = -1 and 1, the limit at which Around cuts its opening, so they
        // meet the fence ends. The wings point back into the pen, 0.62 deep.
        Vector3 hinge = V(side, 0, z), end = V(side * 0.72f, 0, z - 0.62f);
        return Log(hinge - V(0, 0.1f, 0), hinge + V(0, 2.2f, 0), 0.14f, Palette.Wood).Add(Binding(hinge + V(0, 2.02f, 0), Vector3.UnitY, 0.16f, Palette.StrawSun))
            .Add(Many(2, i => Pole(hinge + V(0, 0.3f + (i * 0.4f), 0), end + V(0, 0.3f + (i * 0.4f), 0), 0.05f, Palette.WoodCut, 4, 1))).Add(Pole(end + V(0, 0.12f, 0), end + V(0, 0.88f, 0), 0.055f, Timber, 4, 1))
            .Add(Posy(side < 0 ? Palette.White : Palette.Pink), hinge + V(side * 0.4f, 0, -0.02f));
    }).Add(Tube([V(-1, 2.04f, z), V(0, 1.92f, z), V(1, 2.04f, z)], [0.025f, 0.025f, 0.025f], 3, Palette.StrawSun))
        .Add(Many(5, i => Daub(i % 2 == 0 ? colour : Palette.Bone, (-0.15f, 0), (0, -0.38f), (0.15f, 0)).Lean(-0.3f, 0).Move((i - 2) * 0.33f, 1.92f + (0.04f * Math.Abs(i - 2)), z + 0.03f)));

    /// <summary>A hollowed log.</summary>
    private static Sculpt Trough(Sculpt filling) => Lathe([(0.8f, 0), (1, 0.34f), (0.82f, 0.36f), (0.76f, 0.24f)], 12, Timber, 30, finish: Finish.Leaf).Paint((p, c) => p.Y > 0.35f ? Palette.WoodCut : c).Mottle(0.05f)
        .Warp(p => (Oval(MathF.Atan2(p.X, p.Z), 0.62f, 0.3f, 3) * new Vector2(p.X, p.Z).Length()) with { Y = p.Y }).Add(filling);

    /// <summary>
    /// A trough is warped to a half width of 0.62, so at 0.66 from the middle the two stand 0.08
    /// apart.
    /// </summary>
    private static Sculpt Troughs() => Trough(Patch(0.52f, 0.25f, 1, (0, 0.46f, Palette.Glow), (1, 0.28f, Palette.Straw)).Add(Many(3, i => Rosette(4, 0.22f, 0.1f, Fresh, 0.4f, i).Move((i - 1) * 0.26f, 0.42f, 0)))).Move(-0.66f, 0, 0)
        .Add(Trough(Patch(0.55f, 0.27f, 2, (0, 0.3f, Palette.Sky), (1, 0.3f, Palette.WaterLight))), V(0.66f, 0, 0));

    private static Sculpt Hay(float size) => ThatchCone([(0.46f, 0.04f), (0.38f, 0.38f), (0.22f, 0.66f), (0.02f, 0.85f)], 12, 0.04f, 3).Add(Pole(V(0, 0.7f, 0), V(0.03f, 1.1f, 0), 0.04f, Palette.Wood, 4)).Scale(size, size, size);

    /// <summary>Troughs at the far side and hay at the left, all just inside a fence that runs at these distances from the middle.</summary>
    private static Sculpt Fodder(float wide, float deep) => Troughs().Move(0, 0, 0.52f - deep)
        .Add(Hay(1), V(0.42f - wide, 0, -0.3f)).Add(Hay(0.7f), V(0.45f - wide, 0, 0.4f));

    /// <summary>
    /// A turn of 2.4 radians, close to the golden angle, with a radius that grows as a square root
    /// spreads the wisps evenly instead of crowding the middle. The root stays below 1, so their
    /// places stay within reach. Each straw of a wisp lies 0.004 above the last, so they do not
    /// share a plane.
    /// </summary>
    private static Sculpt Litter(int count, float reach) => Many(count, i => Many(3, k => Dot(0.22f, 0.03f, k == 1 ? Palette.Wood : Palette.Straw, 4).Lean(-Tau / 4, 0).Turn(i + (k * 0.5f)).Move(0.08f * k, 0.004f * k, 0.1f * k)).At(Round(i * 2.4f, reach * MathF.Sqrt((i + 0.5f) / count), 0.05f)));

    private static Sculpt RoundPen(int size, Vector3 pennants)
    {
        // Half the size in cells, less 0.14 to keep the posts inside: size 6 gives 2.86.
        var radius = (size / 2f) - 0.14f;
        var posts = Around(radius, radius, 2.2f, 0.85f);
        var nest = Lathe([(0.34f, 0), (0.36f, 0.16f), (0.24f, 0.18f), (0, 0.06f)], 8, Palette.Straw, 20).Mottle(0.12f);
        return Fence(posts, Palette.WoodCut).Add(Gate(posts[0].Z, pennants)).Add(Fodder(radius, radius)).Add(nest, V(radius - 0.48f, 0, 0)).Add(Litter(size * 2, radius - 1));
    }

    private static Sculpt Meadow()
    {
        var posts = Around(4.8f, 3.8f, 7, 1.15f);
        // Fodder must get the same 4.8 and 3.8 as Around, or the hay and troughs would leave the
        // fence. The flowers run from angle 0.5 to 5.78, which leaves an equal gap on both sides
        // of the gate at angle 0.
        return Fence(posts, Palette.Bone).Add(Gate(posts[0].Z, Palette.Oak)).Add(Fodder(4.8f, 3.8f))
            .Add(Patch(1.1f, 0.8f, 3, (0, 0.04f, Palette.Sky), (0.75f, 0.04f, Palette.Water), (0.85f, 0.04f, Palette.WaterLight), (0.88f, 0.04f, Palette.Soil), (1, 0.02f, Palette.Earth)), V(3.2f, 0, 1.4f))
            .Add(Rushes(2), V(4.4f, 0, 1.2f)).Add(Rushes(5), V(4.35f, 0, 1.8f), 0, 0.75f)
            .Add(Pole(V(4.2f, 0, -3.3f), V(4.1f, 1.8f, -3.3f), 0.17f, Palette.Wood)).Add(Crown(Lush, Palette.Grass, 4, (4.1f, 2.3f, -3.2f, 1.6f), (3.4f, 1.95f, -3.2f, 1.05f)))
            .Add(Many(12, i => Posy(Petals[i % 3], i).At(Oval(0.5f + (i * 0.48f), 4.4f, 3.4f, 7))))
            .Add(Many(22, i => Tuft(i, Fresh, 0.3f, 5).At(Oval(i * 2.4f, 3.6f, 2.7f, 4) * MathF.Sqrt((i + 1) / 22f))));
    }

    private static Sculpt RockPen()
    {
        var stones = Around(4.58f, 4.58f, 9, 0.8f);
        // The first and last places are left out, because the two larger gate stones stand there.
        var wall = Many(stones.Length - 2, i =>
        {
            // Height falls by 0.06 for each unit towards the front: before the noise it is about
            // 1.22 at z = -4.58 and 0.68 at z = 4.58.
            var at = stones[i + 1];
            // High at the back, and low enough in front to look over.
            var tall = 0.95f - (0.06f * at.Z) + (0.35f * Noise.Value(i, 4));
            // Stones at the left and right get a quarter turn so that their long side follows the
            // wall. At 1.15 long and about 0.8 apart they overlap and leave no gaps.
            var stone = Cobble(1.15f, tall, 0.84f, i, i % 3 == 0 ? Palette.StoneSun : Palette.Stone, 14).Turn(MathF.Abs(at.X) > MathF.Abs(at.Z) ? Tau / 4 : 0);
            return (i % 4 == 1 ? Mossy(stone, tall * 0.65f) : stone).At(at);
        });
        var gate = Pair(side => Cobble(0.8f, 1.25f, 0.8f, 3 + (int)side, Palette.StoneSun, 16).Move(side * 1.35f, 0, 4.55f).Add(As(Finish.Leaf, Tusk(V(side * 1.35f, 0.9f, 4.55f), V(side * 0.2f, 2.9f, 4.55f), V(side * 0.45f, 0.3f, 0), 0.2f, 7))));
        return wall.Add(gate).Add(Troughs().Scale(1.4f, 1.3f, 1), V(0, 0, -4.22f)).Add(Hay(1.3f), V(-4.15f, 0, -4.1f)).Add(Litter(22, 3.6f));
    }
}
