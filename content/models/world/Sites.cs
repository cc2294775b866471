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
    static readonly (int Wide, int Deep)[]
        Buildings = [(3, 3), (4, 3), (4, 4), (5, 4), (5, 5), (6, 4), (6, 6)],
        Others = [(1, 1), (2, 1), (1, 2), (2, 2), (3, 1), (3, 2), (4, 1), (4, 2), (6, 2), (6, 5), (8, 8), (10, 8), (10, 10)];

    public IEnumerable<string> Sources => [Folder];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        .. Buildings.Concat(Others).Select(size => ($"site-{size.Wide}x{size.Deep}", (Func<Sculpt>)(() => Site(size.Wide / 2f, size.Deep / 2f)))),
        .. Buildings.Select(size => ($"scaffold-{size.Wide}x{size.Deep}", (Func<Sculpt>)(() => Scaffold(size.Wide / 2f - 0.06f, size.Deep / 2f - 0.06f)))),
    ];

    static Sculpt Stake(float height) => Post(height, 0.06f).Add(Binding(V(0, height - 0.12f, 0), Vector3.UnitY, 0.1f, Palette.Ochre));

    static Sculpt Site(float w, float d)
    {
        var site = Pair(x => Pair(z => Stake(0.55f).Move(x * (w - 0.08f), 0, z * (d - 0.08f))));
        if (MathF.Min(w, d) < 1.5f)
            return Small(site, w, d);
        // Open at the front, where the builders come in.
        Vector3 Corner(float x, float z) => V(x * (w - 0.08f), 0.45f, z * (d - 0.08f));
        site.Add(Rope(Corner(-1, -1), Corner(1, -1), 0.15f)).Add(Pair(x => Rope(Corner(x, -1), Corner(x, 1), 0.15f)));
        var size = MathF.Min(1.35f, (MathF.Min(w, d) - 0.42f) / 1.45f);
        var (middle, reach) = (-0.12f, 1.05f * size + 0.5f);
        site.Put(Frame(), 0, middle, 0, size).Put(Litter(14, MathF.Min(w, d) * 0.85f, Palette.WoodCut), 0, 0);
        site.Put(Firewood(2, 0.6f, 0.11f), 0.5f - w, 0.5f - d).Put(Ring(3, 0.17f, 0.32f), w - 0.48f, 0.48f - d);
        if (w >= 2)
            site.Put(PlankStack(3, 0.8f, 2), w - 0.55f, d - 0.45f, 0.1f).Put(Panels([(0.32f, 0), (0.17f, 0.42f), (0.17f, 0.52f), (0.3f, 0.8f), (0, 0.85f)], 8, (i, row) => row == 1 ? Palette.Ochre : i % 2 == 0 ? Palette.Straw : Palette.StrawSun), 0.45f - w, d - 0.45f);
        if (w >= 3)
            site.Put(LogPile(3, 1.4f, 0.13f), 0.5f - w, d - 1.7f, 1.5f).Put(PlankStack(4, 1.3f, 2), w - 0.65f, -0.6f, 1.5f);
        foreach (var angle in new[] { -0.7f, 0.7f, -1.75f, 1.75f })
            site.Spot("lumbering", MathF.Sin(angle) * reach, middle + MathF.Cos(angle) * reach, 0, middle);
        return site;
    }

    /// <summary>No room for more than a heap in the middle and a builder on each side of it.</summary>
    static Sculpt Small(Sculpt site, float w, float d)
    {
        var (along, turn) = (MathF.Max(w, d), d > w ? Tau / 4 : 0);
        site.Add(Litter(7, MathF.Min(w, d) * 0.85f, Palette.WoodCut)).Add(Flag(1.3f, Palette.Ochre, 0.5f), V(w - 0.08f, 0, 0.08f - d));
        if (along < 1)
            site.Add(Ring(3, 0.13f, 0.3f)).Add(PlankStack(3, 0.75f, 1), default, 0.78f);
        else
            site.Add(PlankStack(3, 0.6f + along * 0.35f, MathF.Min(w, d) < 1 ? 1 : 3).Add(Cobble(0.26f, 1), V(0.3f * (along - 1), 0.2f, 0)), default, turn);
        if (MathF.Min(w, d) >= 1)
            site.Put(Firewood(2, 0.5f, 0.11f), w - 0.38f, d - 0.42f).Put(Ring(3, 0.13f, 0.28f), 0.38f - w, d - 0.38f);
        if (along >= 2)
            site.Put(Firewood(2, 0.6f, 0.12f), 0.6f - w, 0).Put(Ring(3, 0.16f, 0.32f), w - 0.55f, 0);
        float x = MathF.Min(w - 0.04f, w * 0.4f + 0.45f), z = MathF.Min(d - 0.04f, d * 0.4f + 0.45f);
        return site.Spot("lumbering", -x, 0, 0, 0).Spot("lumbering", x, 0, 0, 0).Spot("lumbering", 0, -z, 0, 0).Spot("lumbering", 0, z, 0, 0);
    }

    /// <summary>A round wall that has got half way, under a hoist with the next log on its rope.</summary>
    static Sculpt Frame()
    {
        var frame = Many(13, i => (i + 1) * Tau / 14 is var a ? Pole(Round(a, 0.92f, 0), Round(a, 0.9f, 0.35f + 1.05f * MathF.Pow(MathF.Sin(a / 2), 2) + 0.16f * (i % 2)), 0.15f, i % 2 == 0 ? Timber : Palette.WoodCut, 6, 0.95f) : new());
        frame.Add(Many(5, i => Block(0.27f, 0.08f, 1.3f - 0.25f * MathF.Abs(i - 2), 0, i % 2 == 0 ? Palette.WoodCut : Timber).Move((i - 2) * 0.29f, 0.05f, 0)));
        frame.Add(Many(3, i => Pole(Round((i + 0.5f) * Tau / 3 + (i - 1) * -0.6f, 1.1f, 0), Round((i + 0.5f) * Tau / 3, -0.2f, 2.95f), 0.085f, Palette.WoodCut))).Add(Binding(V(0, 2.5f, 0), Vector3.UnitY, 0.2f, Palette.Ochre));
        frame.Add(Rope(V(0, 2.45f, 0), V(0, 1.4f, 0.1f))).Add(Log(V(-0.5f, 1.25f, 0.2f), V(0.5f, 1.45f, 0), 0.13f, Timber)).Add(Binding(V(0, 1.35f, 0.1f), V(1, 0.2f, 0), 0.16f));
        return frame.Add(Flag(0.85f, Palette.Ochre, 0.7f), V(0, 2.5f, 0));
    }

    /// <summary>Keeps to the edge of the cells, so that it fits around whatever stands there.</summary>
    static Sculpt Scaffold(float w, float d)
    {
        const float deck = 1.95f;
        var scaffold = Pair(x => Pair(z => Pole(V(x * w, 0, z * d), V(x * w, z < 0 ? 3.1f : 2.5f, z * d), 0.085f, Palette.WoodCut).Add(Binding(V(x * w, deck - 0.1f, z * d), Vector3.UnitY, 0.14f, Palette.Ochre)))
            .Add(Block(0.36f, 0.09f, 2 * d + 0.2f, 0, Palette.WoodCut).Lean(x * 0.02f, 0), V(x * (w - 0.08f), deck, 0)).Add(Pole(V(x * w, 0.2f, -d), V(x * w, deck, d * 0.2f), 0.06f, Timber)));
        scaffold.Add(Block(2 * w, 0.09f, 0.3f, 0, Timber), V(0, deck + 0.1f, 0.05f - d)).Add(Bunting(V(-w, 3, -d), V(w, 3, -d), (int)(w * 4))).Add(Pair(x => Bunting(V(x * w, 3, -d), V(x * w, 2.45f, d), (int)(d * 3))));
        scaffold.Add(Ladder(V(0.3f - w, 0, d), V(0.22f - w, deck, d - 0.3f), 0.36f, 5)).Add(Rope(V(w, deck, d - 0.3f), V(w, 1.1f, d - 0.3f))).Add(Bowl(0.2f, 0.28f, Timber, Loam, 6), V(w, 0.85f, d - 0.3f));
        return scaffold.Add(Flag(0.7f, Palette.Ochre, 0.6f), V(-w, 3, -d)).Add(Mallet(0.6f).Lean(0, 0.5f), V(w - 0.12f, 2.75f, d + 0.05f));
    }
}
