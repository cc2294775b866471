/*
 * Builds construction sites that grow through parts named level1 to level7, and scaffolds in one
 * piece. Models pairs each name with a function that sculpts only when called, and hands on half
 * the width and half the depth, so the methods measure from the centre, with the front at positive
 * z. Site marks out the ground, then fills it from Heaps, Floor, Frame and Paling, or leaves the
 * rest to Small when a side is too short. Both ways must yield the same seven level names. Add and
 * its kin change the sculpt they are called on, so their results may be dropped.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Building sites in the size of what is being built, and the scaffolds around buildings that get a new stage.</summary>
public sealed class Sites : IModelFamily
{
    /// <summary>
    /// Cells wide and deep. A size in Buildings gets a scaffold too, and no paling around its site.
    /// Keep the lists free of shared sizes, or one site name would come up twice.
    /// </summary>
    private static readonly (int Wide, int Deep)[]
        Buildings = [(3, 3), (4, 3), (4, 4), (5, 4), (5, 5), (6, 4), (6, 6)],
        Others = [(1, 1), (2, 1), (1, 2), (2, 2), (3, 1), (3, 2), (4, 1), (4, 2), (6, 2), (6, 5), (8, 8), (10, 8), (10, 10)];

    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// For (4, 3) this gives site-4x3 from Site(2, 1.5, true) and scaffold-4x3 from Scaffold(1.94,
    /// 1.44).
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        .. Buildings.Concat(Others).Select(size => ($"site-{size.Wide}x{size.Deep}", (Func<Sculpt>)(() => Site(size.Wide / 2f, size.Deep / 2f, Buildings.Contains(size))))),
        .. Buildings.Select(size => ($"scaffold-{size.Wide}x{size.Deep}", (Func<Sculpt>)(() => Scaffold(size.Wide / 2f - 0.06f, size.Deep / 2f - 0.06f)))),
    ];

    private static Sculpt Stake(float height) => Post(height, 0.06f).Add(Binding(V(0, height - 0.12f, 0), Vector3.UnitY, 0.1f, Palette.Ochre));

    /// <summary>Marked-out ground. The materials are its first step, the five after it follow the work, the last is the feast.</summary>
    private static Sculpt Site(float w, float d, bool isBuilding)
    {
        // The flag shares the back right stake. A side under three cells then leads to Small: 6x2
        // goes there, while 3x3, at exactly 1.5, stays here.
        var site = Pair(x => Pair(z => Stake(0.55f).Move(x * (w - 0.08f), 0, z * (d - 0.08f)))).Add(Flag(1.3f, Palette.Ochre, 0.5f), V(w - 0.08f, 0, 0.08f - d));
        if (MathF.Min(w, d) < 1.5f)
            return Small(site, w, d);
        // Open at the front, where the builders come in.
        Vector3 Corner(float x, float z) => V(x * (w - 0.08f), 0.45f, z * (d - 0.08f));
        site.Add(Rope(Corner(-1, -1), Corner(1, -1), 0.15f)).Add(Pair(x => Rope(Corner(x, -1), Corner(x, 1), 0.15f)));
        // Scales the frame to the shorter side: 3x3 gives 1.08 / 1.45, about 0.74, and from five
        // cells on the cap of 1.35 holds.
        var size = MathF.Min(1.35f, (MathF.Min(w, d) - 0.42f) / 1.45f);
        var (middle, reach) = (-0.12f, 1.05f * size + 0.5f);
        site.Put(Floor(), 0, middle, 0, size).Put(Litter(14, MathF.Min(w, d) * 0.85f, Palette.WoodCut), 0, 0).AddPart("level1", Heaps(w, d));
        // Frame returns six steps, which become level2 to level7, so adding or removing one there
        // shifts the level names.
        foreach (var (i, step) in Frame().Index())
            site.AddPart($"level{i + 2}", new Sculpt().Put(step, 0, middle, 0, size).Add(isBuilding ? new() : Paling(w - 0.08f, d - 0.08f, i)));
        foreach (var angle in new[] { -0.7f, 0.7f, -1.75f, 1.75f })
            site.Spot("lumbering", MathF.Sin(angle) * reach, middle + MathF.Cos(angle) * reach, 0, middle);
        return site;
    }

    /// <summary>
    /// Heaps keep to the edges to leave the middle to the frame. Wider sites get more of them, at
    /// four and at six cells of width.
    /// </summary>
    private static Sculpt Heaps(float w, float d)
    {
        var heaps = new Sculpt().Put(Firewood(2, 0.6f, 0.11f), 0.5f - w, 0.5f - d).Put(Ring(3, 0.17f, 0.32f), w - 0.48f, 0.48f - d);
        if (w >= 2)
            heaps.Put(PlankStack(3, 0.8f, 2), w - 0.55f, d - 0.45f, 0.1f).Put(Panels([(0.32f, 0), (0.17f, 0.42f), (0.17f, 0.52f), (0.3f, 0.8f), (0, 0.85f)], 8, (i, row) => row == 1 ? Palette.Ochre : i % 2 == 0 ? Palette.Straw : Palette.StrawSun), 0.45f - w, d - 0.45f);
        if (w >= 3)
            heaps.Put(LogPile(3, 1.4f, 0.13f), 0.5f - w, d - 1.7f, 1.5f).Put(PlankStack(4, 1.3f, 2), w - 0.65f, -0.6f, 1.5f);
        return heaps;
    }

    /// <summary>No room for more than a stack of logs that rises in the middle, with the builders beside and behind it: one in front would take the taps.</summary>
    private static Sculpt Small(Sculpt site, float w, float d)
    {
        // The first stones lie in the centre, where the logs will rise; the other heaps need two
        // cells both ways, or four cells of width.
        var heaps = Ring(3, 0.11f, 0.22f);
        if (MathF.Min(w, d) >= 1)
            heaps.Put(Firewood(2, 0.5f, 0.11f), w - 0.38f, d - 0.42f).Put(Ring(3, 0.13f, 0.28f), 0.38f - w, d - 0.38f);
        if (w >= 2)
            heaps.Put(Firewood(2, 0.6f, 0.12f), 0.6f - w, 0).Put(Ring(3, 0.16f, 0.32f), w - 0.55f, 0);
        site.Add(Litter(7, MathF.Min(w, d) * 0.85f, Palette.WoodCut)).Add(Flagstone(0.3f, 2)).AddPart("level1", heaps);

        // Two logs along and two across for each step.
        float along = MathF.Min(0.75f, w * 0.5f - 0.05f), across = MathF.Min(0.75f, d * 0.5f - 0.05f);
        const float log = 0.06f, foot = 0.16f;
        for (var step = 0; step < 5; step++)
        {
            // One step is two layers of logs, each 1.7 logs above the last, hence 3.4 in all. The
            // fifth step starts at 0.976 with 64% of the length, and its upper layer at 1.078
            // carries the tree placed at 1.1.
            var (y, narrow) = (foot + step * 3.4f * log, 1 - step * 0.09f);
            site.AddPart($"level{step + 2}", Pair(side => Pole(V(-along * narrow, y, side * across * narrow * 0.7f), V(along * narrow, y, side * across * narrow * 0.7f), log, Timber, 6, 1)
                .Add(Pole(V(side * along * narrow * 0.7f, y + 1.7f * log, -across * narrow), V(side * along * narrow * 0.7f, y + 1.7f * log, across * narrow), log, Palette.WoodCut, 6, 1))));
        }
        site.AddPart("level7", Topping().Scale(0.45f, 0.6f, 0.45f).Move(0, 1.1f, 0));
        // On a site one cell across, the builders behind stand outside the plot: 1x1 gives -0.85.
        var behind = MathF.Min(w, d) < 1 ? -d - 0.35f : -across - 0.45f;
        foreach (var side in new[] { -1, 1 })
            site.Spot("lumbering", side * MathF.Max(0.8f, along + 0.5f), 0.05f, 0, 0).Spot("lumbering", side * 0.42f, behind, 0, 0);
        return site;
    }

    /// <summary>
    /// Planks shorten from 1.3 in the middle to 0.8 at the sides, which makes the floor roughly
    /// round.
    /// </summary>
    private static Sculpt Floor() => Many(5, i => Block(0.27f, 0.08f, 1.3f - 0.25f * MathF.Abs(i - 2), 0, i % 2 == 0 ? Palette.WoodCut : Timber).Move((i - 2) * 0.29f, 0.05f, 0));

    /// <summary>Step by step: a round wall in three courses, a hoist after the first, rafters, and a tree on top.</summary>
    private static Sculpt[] Frame()
    {
        const float eaves = 1.5f, top = 2.5f;
        // Thirteen poles take slots 1 to 13 of 14; the empty slot at angle 0 is the doorway in
        // front.
        static float Angle(int i) => (i + 1) * Tau / 14;
        // Top of a course at pole i. Each course starts at the height where the one before ended,
        // so both must come from here. Unfinished courses are lowest beside the door (about 0.24
        // for the first) and highest at the back (0.52).
        static float Height(int i, int course) => course switch
        {
            0 => 0,
            3 => eaves + 0.1f * (i % 2),
            _ => course * (0.22f + 0.3f * MathF.Pow(MathF.Sin(Angle(i) / 2), 2)) + 0.14f * (i % 2),
        };
        static Sculpt Course(int course) =>
            Many(13, i => Pole(Round(Angle(i), 0.91f, Height(i, course - 1)), Round(Angle(i), 0.91f, Height(i, course)), 0.15f, i % 2 == 0 ? Timber : Palette.WoodCut, 6, 1));
        // The negative radius carries the poles past the axis, so that they cross near height 2.5,
        // where the binding sits. The two front feet are swung back by 0.6 to keep the doorway
        // free.
        var hoist = Many(3, i => Pole(Round((i + 0.5f) * Tau / 3 + (i - 1) * -0.6f, 1.1f, 0), Round((i + 0.5f) * Tau / 3, -0.2f, 2.95f), 0.085f, Palette.WoodCut))
            .Add(Binding(V(0, top, 0), Vector3.UnitY, 0.2f, Palette.Ochre)).Add(Rope(V(0, 2.45f, 0), V(0, 1.4f, 0.1f)))
            .Add(Log(V(-0.5f, 1.25f, 0.2f), V(0.5f, 1.45f, 0), 0.13f, Timber)).Add(Binding(V(0, 1.35f, 0.1f), V(1, 0.2f, 0), 0.16f));
        // Doubling i picks the even poles, whose tops lie at the eaves without the extra 0.1.
        var rafters = Many(7, i => Pole(Round(Angle(2 * i), 1.08f, eaves - 0.05f), Round(Angle(2 * i), 0.05f, top), 0.07f, Timber));
        var bunting = Many(7, i => Bunting(Round(i * Tau / 7 - 0.45f, 1.2f, eaves + 0.4f), Round((i + 1) * Tau / 7 - 0.45f, 1.2f, eaves + 0.4f), 3))
            .Add(Many(7, i => Pole(Round(i * Tau / 7 - 0.45f, 0.92f, eaves), Round(i * Tau / 7 - 0.45f, 1.22f, eaves + 0.45f), 0.04f, Palette.WoodCut)));
        return [Course(1), hoist, Course(2), Course(3), rafters, bunting.Add(Topping(), V(0, top, 0))];
    }

    /// <summary>The little tree that builders put up when they are done.</summary>
    private static Sculpt Topping() => Pole(default, V(0, 0.7f, 0), 0.05f, Timber)
        .Add(Many(3, i => Lathe([(0, 0), (0.42f - 0.1f * i, 0), (0, 0.5f)], 7, Palette.Grass).Move(0, 0.55f + 0.26f * i, 0)))
        .Add(Many(5, i => Ball(V(0.08f, 0.08f, 0.08f), 1, i % 2 == 0 ? Palette.Ochre : Palette.StrawSun, 50).MoveTo(Round(i * Tau / 5, 0.36f, 0.62f))));

    /// <summary>Fields and pens grow along their rope, too: each step drives in one more share of the posts.</summary>
    private static Sculpt Paling(float w, float d, int step)
    {
        // The cast comes before the doubling: 8x8 arrives as 3.92 each way, so 11.76 becomes 11
        // and then 22 posts.
        var count = (int)(2 * d + w) * 2;
        // Runs up the left side from the front, along the back and down the right side, leaving
        // the front open.
        Vector3 Along(float way) => way < 2 * d ? V(-w, 0, d - way) : way < 2 * d + 2 * w ? V(way - 2 * d - w, 0, -d) : V(w, 0, way - 3 * d - 2 * w);
        // Integer division deals the posts into shares 0 to 4: of 22 posts, 0 to 4 come first and
        // 5 to 8 next. Step 5, the feast, gets none.
        return Many(count, i => i * 5 / count == step ? Post(0.8f + 0.12f * (i % 3), 0.11f).MoveTo(Along((i + 0.5f) / count * (4 * d + 2 * w))) : new());
    }

    /// <summary>Keeps to the edge of the cells, so that it fits around whatever stands there.</summary>
    private static Sculpt Scaffold(float w, float d)
    {
        const float deck = 1.95f;
        // Back poles are taller than front ones, so the bunting along the sides can slope from 3
        // down to 2.45.
        var scaffold = Pair(x => Pair(z => Pole(V(x * w, 0, z * d), V(x * w, z < 0 ? 3.1f : 2.5f, z * d), 0.085f, Palette.WoodCut).Add(Binding(V(x * w, deck - 0.1f, z * d), Vector3.UnitY, 0.14f, Palette.Ochre)))
            .Add(Block(0.36f, 0.09f, 2 * d + 0.2f, 0, Palette.WoodCut).Lean(x * 0.02f, 0), V(x * (w - 0.08f), deck, 0)).Add(Pole(V(x * w, 0.2f, -d), V(x * w, deck, d * 0.2f), 0.06f, Timber)));
        // The rear board lies 0.1 above the side decks and rests across them; the front has none.
        scaffold.Add(Block(2 * w, 0.09f, 0.3f, 0, Timber), V(0, deck + 0.1f, 0.05f - d)).Add(Bunting(V(-w, 3, -d), V(w, 3, -d), (int)(w * 4))).Add(Pair(x => Bunting(V(x * w, 3, -d), V(x * w, 2.45f, d), (int)(d * 3))));
        scaffold.Add(Ladder(V(0.3f - w, 0, d), V(0.22f - w, deck, d - 0.3f), 0.36f, 5)).Add(Rope(V(w, deck, d - 0.3f), V(w, 1.1f, d - 0.3f))).Add(Bowl(0.2f, 0.28f, Timber, Loam, 6), V(w, 0.85f, d - 0.3f));
        return scaffold.Add(Flag(0.7f, Palette.Ochre, 0.6f), V(-w, 3, -d)).Add(Mallet(0.6f).Lean(0, 0.5f), V(w - 0.12f, 2.75f, d + 0.05f));
    }
}
