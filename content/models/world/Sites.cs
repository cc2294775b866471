using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Building sites in the size of what is being built: marked ground, and on it as much scaffold as there is room for.</summary>
public sealed class Sites : IModelFamily
{
    static readonly (int Wide, int Deep)[] Sizes =
        [(1, 1), (2, 1), (1, 2), (2, 2), (3, 1), (3, 2), (3, 3), (4, 1), (4, 2), (4, 3), (4, 4), (5, 4), (5, 5), (6, 2), (6, 4), (6, 5), (6, 6), (8, 8), (10, 8), (10, 10)];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        Sizes.Select(size => ($"site-{size.Wide}x{size.Deep}", (Func<Sculpt>)(() => Site(size.Wide, size.Deep)))).Append(("building-site", BuildingSite));

    static Sculpt Site(int wide, int deep)
    {
        var site = new Sculpt();
        float w = (wide / 2f) - 0.14f, d = (deep / 2f) - 0.14f;
        Vector3[] corners = [V(-w, 0, d), V(w, 0, d), V(w, 0, -d), V(-w, 0, -d)];
        for (var i = 0; i < 4; i++)
        {
            Vector3 a = corners[i], b = corners[(i + 1) % 4];
            site.Add(Pole(a - V(0, 0.1f, 0), a + V(0, 0.62f, 0), 0.06f, Palette.WoodCut)).Add(Tube([a + V(0, 0.5f, 0), ((a + b) / 2) + V(0, 0.38f, 0), b + V(0, 0.5f, 0)], [0.022f, 0.022f, 0.022f], 4, Palette.StrawSun));
        }
        if (Math.Min(wide, deep) < 3)
        {
            site.Add(PlankStack(3, MathF.Min(1.3f, wide * 0.55f), 2).Scale(0.8f, 1, 0.7f), V(wide * -0.08f, 0, 0), 0.2f).Add(Rock(0.3f, 0.22f, 0.28f, wide, Palette.StoneSun, 9), V(w * 0.55f, 0.05f, d * 0.4f));
            return wide > 1 ? site.Add(LogPile(2, 0.8f, 0.11f), V(w * 0.5f, 0, -d * 0.3f), 0.1f) : site;
        }
        // The scaffold stands at the back, material in front of it.
        var size = MathF.Min(1.15f, Math.Min(wide, deep) / 4f);
        return site.Add(Scaffold(), V(0, 0, (-d * 0.25f) + 0.1f), 0, size).Add(LogPile(3, 1.35f, 0.13f), V(-w * 0.45f, 0, d * 0.72f), 0.1f).Add(PlankStack(3, 1.3f, 2), V(w * 0.4f, 0, d * 0.74f), -0.08f);
    }

    static Sculpt BuildingSite() => Site(4, 4);

    /// <summary>A round wall that has got half way, with planks around it.</summary>
    static Sculpt Scaffold()
    {
        var site = new Sculpt();
        for (var i = 0; i < 10; i++)
        {
            var a = (i + 0.9f) * Tau / 11.5f;
            var tall = i is > 2 and < 8 ? 1.6f + 0.2f * (i % 2) : 0.6f + 0.3f * (i % 3);
            site.Add(Log(Round(a, 1.28f, -0.1f), Round(a, 1.26f, tall), 0.13f, i % 2 == 0 ? Palette.Wood : Palette.Bark, 6, i));
        }
        site.Add(Lathe([(1.2f, 0), (1.22f, 0.55f), (1.12f, 0.55f), (1.12f, 0.05f), (0, 0.05f)], 12, Palette.Earth, 30));
        foreach (var s in new[] { -1f, 1f })
        {
            site.Add(Pole(V(1.55f * s, -0.1f, -0.95f), V(1.45f * s, 2.75f, -0.9f), 0.08f, Palette.Bark));
            site.Add(Pole(V(1.55f * s, -0.1f, 0.25f), V(1.45f * s, 2.75f, 0.2f), 0.08f, Palette.Bark));
            site.Add(Pole(V(1.5f * s, 1.72f, -1.15f), V(1.5f * s, 1.72f, 0.45f), 0.06f, Palette.Wood));
        }
        site.Add(Pole(V(-1.7f, 2.55f, -0.9f), V(1.7f, 2.55f, -0.9f), 0.06f, Palette.Wood));
        for (var i = 0; i < 3; i++)
            site.Add(Block(3.35f, 0.08f, 0.3f, 0.02f, i % 2 == 0 ? Palette.WoodCut : Palette.Wood), V(0, 1.82f, -0.85f + i * 0.34f), 0.02f * i);
        site.Add(Ladder(V(0.75f, 0, 1.05f), V(0.75f, 1.85f, 0.05f), 0.5f, 5));
        return site;
    }
}
