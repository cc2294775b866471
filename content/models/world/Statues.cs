using System.Numerics;
using Engine;
using SharpGLTF.Schema2;
using Tuppets.Content.Builder;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Wonders for the pride of the village: carved animals, great stones, springs, and the three decorations that bring luck.</summary>
public sealed class Statues : IModelFamily
{
    const string Figures = "models/figures/baked/Models/Figures/";

    static readonly Vector3 Gold = Mix(Palette.Glow, Palette.Flame, 0.35f);

    public IEnumerable<string> Sources => new[] { "bear", "dodo", "mammoth", "sabretooth" }.Select(name => $"{Figures}{name}.glb");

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

    /// <summary>An animal of the park as if it were carved: in one material, painted by height and by its own light and dark places.</summary>
    static Sculpt Carved(string animal, Func<Vector3, float, Vector3> paint, float crease = 0, Vector3? tusks = null)
    {
        var sculpt = new Sculpt { Crease = crease };
        foreach (var node in ModelRoot.Load(ContentFolders.Find().Full($"{Figures}{animal}.glb")).LogicalNodes)
        {
            if (node.Mesh is null || !node.Name.EndsWith("a_lod2", StringComparison.Ordinal))
                continue;
            foreach (var primitive in node.Mesh.Primitives)
            {
                var at = primitive.GetVertexAccessor("POSITION").AsVector3Array();
                var shade = primitive.GetVertexAccessor("COLOR_0").AsColorArray();
                Corner Corner(int i) => new(at[i], tusks != null && primitive.Material.Name == "fixed" ? tusks.Value : paint(at[i], MathF.Sqrt((shade[i].X + shade[i].Y + shade[i].Z) / 3)));
                foreach (var (a, b, c) in primitive.GetTriangleIndices())
                    sculpt.Triangle(Corner(a), Corner(b), Corner(c));
            }
        }
        var (low, high) = (sculpt.Faces.Select(f => f.A.Position).Aggregate(Vector3.Min), sculpt.Faces.Select(f => f.A.Position).Aggregate(Vector3.Max));
        return sculpt.Move(-(low.X + high.X) / 2, 0, -(low.Z + high.Z) / 2);
    }

    static Sculpt Pedestal(float width, float depth, float height) =>
        Block(width, height, depth, 0.09f, Palette.StoneSun).Roughen(0.02f, 5).Mottle(0.05f).Move(0, height / 2, 0).Add(Block(width + 0.25f, 0.16f, depth + 0.25f, 0.05f, Palette.Stone).Mottle(0.05f), V(0, 0.05f, 0));

    public static Sculpt BearStatue() => Pedestal(1.35f, 1.5f, 0.35f)
        .Add(Carved("bear", (p, shade) => Mix(Palette.Bark, Palette.WoodCut, 0.2f + (0.55f * shade) + (0.08f * MathF.Sin(p.Y * 22)))).Scale(1.15f, 1.2f, 1.15f), V(0, 0.34f, -0.1f), 0.25f);

    public static Sculpt GoldenDodo() => Pedestal(1.2f, 1.2f, 0.5f)
        .Add(Carved("dodo", (p, shade) => Mix(Palette.Hide, Mix(Gold, Palette.StrawSun, Math.Clamp(p.Y - 0.4f, 0, 1)), 0.35f + (0.65f * shade)), 35).Scale(1.6f, 1.6f, 1.6f), V(0, 0.5f, 0), 0.3f).Add(Flowers(3), V(0.8f, 0, 0.75f)).Add(Flowers(1), V(-0.8f, 0, 0.7f));

    /// <summary>A hedge that somebody has trimmed for a very long time. The tusks are real.</summary>
    public static Sculpt LeafMammoth()
    {
        var leaves = new Sculpt { Finish = Finish.Leaf };
        foreach (var face in Carved("mammoth", (p, _) => Mix(Mix(Palette.Oak, Palette.Fir, 0.6f), Mix(Palette.Oak, Palette.GrassSun, 0.4f), p.Y / 2.2f), tusks: Palette.Bone).Scale(1.05f, 1.05f, 1.05f).Roughen(0.05f, 4).Mottle(0.06f).Faces)
            leaves.Triangle(face.A, face.B, face.C);
        var bush = new Sculpt().Add(leaves).Turn(-1.2f);
        for (var i = 0; i < 9; i++)
            bush.Add(Bead(0.13f, 0.13f, i % 2 == 0 ? Palette.Pink : Palette.White), Round(i * 2.4f, 0.55f + (0.2f * Noise.Value(i, 2)), 1.45f + (0.35f * Noise.Value(i, 4))));
        return bush.Add(Tuft(2), V(1.3f, 0, 0.7f)).Add(Flowers(0), V(-1.4f, 0, 0.8f)).Add(Flowers(1), V(1.5f, 0, -0.5f));
    }

    /// <summary>Walk through a sabretooth's smile.</summary>
    public static Sculpt ToothArch()
    {
        var arch = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
        {
            arch.Add(Rock(1.05f, 3.6f, 1.1f, 4 + (int)s, Palette.Hide, 18), V(s * 1.5f, 1.1f, 0)).Add(Rock(1.2f, 0.8f, 1.2f, 7 + (int)s, Mix(Palette.Hide, Palette.Bark, 0.3f), 13), V(s * 1.5f, 0.1f, 0)).Add(Tusk(V(s * 0.85f, 2.75f, 0.35f), V(s * 0.72f, 0.85f, 0.65f), V(s * 0.12f, 0, 0.28f), 0.24f, 7, 7));
            arch.Add(Ball(V(0.2f, 0.24f, 0.12f), 1, Palette.Glow, 60), V(s * 0.62f, 3.5f, 0.45f)).Add(Ball(V(0.08f, 0.16f, 0.08f), 0, Palette.Dark, 80), V(s * 0.6f, 3.5f, 0.56f));
            arch.Add(Hull([V(s * 0.75f, 3.8f, 0.1f), V(s * 1.35f, 3.6f, 0.1f), V(s * 1.25f, 4.25f, 0), V(s * 1.0f, 3.7f, -0.25f), V(s * 1.0f, 3.6f, 0.25f)], Palette.HideRed));
            for (var i = 0; i < 3; i++)
                arch.Add(Tusk(V(s * (1.1f - (i * 0.05f)), 0.15f, 0.55f - (i * 0.42f)), V(s * (0.95f - (i * 0.05f)), 0.75f, 0.5f - (i * 0.42f)), default, 0.11f, 3));
        }
        arch.Add(Rock(3.5f, 1.5f, 1.35f, 8, Palette.Hide, 22), V(0, 3.1f, 0)).Add(Ball(V(0.34f, 0.2f, 0.2f), 1, Palette.Dark, 60), V(0, 3.2f, 0.68f));
        for (var i = 0; i < 4; i++)
            arch.Add(Tusk(V(-0.42f + (i * 0.28f), 2.5f, 0.5f), V(-0.42f + (i * 0.28f), 2.15f, 0.52f), default, 0.1f, 3));
        return arch.Add(Tuft(3), V(2.0f, 0, 0.4f)).Add(Tuft(5), V(-2.0f, 0, 0.3f));
    }

    /// <summary>The great ring: tall stones, lintels, and one light that the sun meets once a year.</summary>
    public static Sculpt StarCircle()
    {
        var circle = Lathe([(2.85f, -0.04f), (2.8f, 0.06f), (0, 0.08f)], 20, Mix(Palette.Sand, Palette.GrassSun, 0.4f)).Mottle(0.05f);
        const int stones = 10;
        for (var i = 0; i < stones; i++)
        {
            var a = (i + 0.5f) * Tau / stones;
            circle.Add(StandingStone(0.66f, 2.35f, i, i % 3 == 0 ? Palette.StoneSun : Palette.Stone), Round(a, 2.4f, 0), a);
            if (i % 5 != 4)
                circle.Add(Block(1.62f, 0.34f, 0.5f, 0.07f, Palette.StoneSun).Roughen(0.025f, i).Mottle(0.04f), Round(a + (Tau / stones / 2), 2.3f, 2.52f), a + (Tau / stones / 2));
        }
        circle.Add(Base(0.8f, 0.35f)).Add(Lathe([(0.2f, 0.3f), (0.14f, 1.0f), (0.3f, 1.15f), (0, 1.1f)], 8, Palette.StoneSun, 35)).Add(Shining(Hull([V(0, 0.45f, 0), V(0, -0.35f, 0), V(0.24f, 0, 0.1f), V(-0.24f, 0, 0.1f), V(0.1f, 0, -0.24f), V(-0.1f, 0, -0.24f), V(0, 0.05f, 0.27f)], Mix(Palette.Glow, Palette.White, 0.4f))), V(0, 1.55f, 0));
        return circle.Anchor("light", V(0, 1.6f, 0));
    }

    static Sculpt Base(float radius, float height) => Lathe([(radius, -0.05f), (radius * 0.95f, height), (0, height + 0.02f)], 10, Palette.Stone, 25).Roughen(0.02f, 3).Mottle(0.05f);

    /// <summary>The endless table, with one uncle who has had enough.</summary>
    public static Sculpt FeastTable()
    {
        var table = Table(5.4f, 0.95f, 0.78f, 2);
        table.Add(Pole(V(0, -0.04f, 0), V(0, 0.78f, 0), 0.09f, Palette.Bark));
        for (var i = 0; i < 11; i++)
        {
            var at = V(-2.45f + (i * 0.48f), 0.84f, (i % 2 == 0 ? 0.15f : -0.18f));
            table.Add((i % 6) switch
            {
                0 => Pot(0.45f, Palette.HideRed, Palette.Ochre),
                1 => Bread(0.75f).Move(0, 0.08f, 0),
                2 => Basket(0.5f, Palette.Ochre),
                3 => Ball(V(0.3f, 0.19f, 0.2f), 1, Palette.HideRed, 50).Move(0, 0.14f, 0).Add(Bone(V(0.25f, 0.14f, 0), V(0.5f, 0.16f, 0), 0.04f)),
                4 => Basket(0.5f, Palette.Oak),
                _ => Fish(0.62f, Palette.Flame).Move(0, 0.08f, 0),
            }, at, i * 0.7f);
        }
        foreach (var z in new[] { -0.78f, 0.82f })
            table.Add(Log(V(-2.5f, 0.3f, z), V(z < 0 ? 2.5f : 1.3f, 0.3f, z), 0.15f, Palette.Wood, 7, (int)(z * 3) + 4));
        var uncle = Tube([V(1.55f, 0.25f, 0.85f), V(2.1f, 0.3f, 0.85f), V(2.5f, 0.2f, 0.88f)], [0.26f, 0.3f, 0.16f], 8, Palette.Ochre).Add(Ball(V(0.25f, 0.24f, 0.25f), 1, Palette.Skin, 50), V(1.25f, 0.32f, 0.86f)).Add(Clump(0.5f, 0.4f, 3, Palette.Bone, 14), V(1.12f, 0.42f, 0.84f)).Add(Bead(0.11f, 0.1f, Palette.Hide), V(1.3f, 0.34f, 1.1f));
        foreach (var z in new[] { -0.1f, 0.12f })
            uncle.Add(Tube([V(2.5f, 0.16f, 0.88f + z), V(2.85f, 0.08f, 0.92f + z)], [0.1f, 0.08f], 5, Palette.Skin));
        return table.Add(uncle).Add(Torch(1.5f), V(-2.8f, 0, -0.7f)).Add(Torch(1.5f), V(2.8f, 0, -0.7f));
    }

    public static Sculpt RainbowStone()
    {
        Vector3[] stripes = [Palette.Ochre, Palette.Flame, Palette.Glow, Palette.Oak, Palette.Sky, Palette.Violet, Palette.Pink];
        var stone = new Sculpt { Crease = 25 };
        float Width(float t) => 0.42f * MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow((t * 1.75f) - 0.75f, 4)));
        for (var k = 0; k < 7; k++)
            for (var i = 0; i < 9; i++)
            {
                Vector3 P(int a, float t) => Round((a + (0.2f * t)) * Tau / 9, MathF.Max(0.02f, Width(t)) * (1 + (0.08f * MathF.Sin(a % 9 * 2.3f))), (t * 1.9f) - 0.05f);
                stone.Quad(P(i, k / 7f), P(i + 1, k / 7f), P(i + 1, (k + 1) / 7f), P(i, (k + 1) / 7f), Mix(stripes[k], Palette.White, 0.2f));
            }
        return stone.Add(Rock(0.35f, 0.25f, 0.3f, 3, Palette.StoneSun, 9), V(0.42f, 0.05f, 0.2f)).Add(Flowers(2), V(-0.35f, 0, 0.3f));
    }

    public static Sculpt HotSpring()
    {
        var spring = Ornaments.Pool(1.45f, 14, Palette.WaterLight, Mix(Palette.Water, Palette.Sky, 0.5f), 5);
        spring.Add(Rock(1.2f, 0.95f, 0.9f, 3, Palette.StoneSun, 15), V(-1.1f, 0.25f, -1.15f)).Add(Rock(0.85f, 0.7f, 0.75f, 6, Palette.Stone, 14), V(1.2f, 0.2f, -0.95f)).Add(Rock(0.6f, 0.45f, 0.6f, 8, Palette.StoneSun, 12), V(0.45f, 0.1f, -1.5f));
        var cap = Ball(V(0.2f, 0.2f, 0.2f), 1, Palette.Skin, 50).Add(Block(0.26f, 0.07f, 0.22f, 0.02f, Palette.White), V(0, 0.2f, 0));
        foreach (var s in new[] { -1f, 1f })
            cap.Add(Block(0.08f, 0.02f, 0.02f, 0.005f, Palette.Dark), V(s * 0.08f, 0.03f, 0.19f));
        return spring.Add(cap, V(0.35f, 0.2f, -0.25f)).Anchor("steam", V(0, 0.1f, 0)).Anchor("steam", V(-0.6f, 0.1f, 0.4f));
    }

    public static Sculpt Geyser()
    {
        var crust = Mix(Palette.White, Palette.StoneSun, 0.35f);
        var cone = Lathe([(1.35f, -0.05f), (1.15f, 0.12f), (0.95f, 0.16f), (0.72f, 0.5f), (0.42f, 1.0f), (0.3f, 1.02f), (0.22f, 0.8f), (0, 0.78f)], 14, crust, 25).Roughen(0.05f, 4).Mottle(0.04f);
        cone.Paint((p, c) => p.Y < 0.25f ? Mix(Palette.WaterLight, c, 0.35f) : p.Y < 0.4f ? Mix(Palette.Flame, c, 0.6f) : c);
        var fountain = new Sculpt { Finish = Finish.Leaf };
        foreach (var face in Tube([V(0, 0.75f, 0), V(0, 1.7f, 0), V(0, 2.4f, 0)], [0.16f, 0.2f, 0.34f], 8, Palette.WaterLight).Add(Ball(V(0.62f, 0.34f, 0.62f), 1, Palette.White, 40).Roughen(0.07f, 2), V(0, 2.55f, 0)).Faces)
            fountain.Triangle(face.A, face.B, face.C);
        for (var i = 0; i < 9; i++)
            fountain.Add(Ball(V(0.11f, 0.13f, 0.11f), 0, i % 2 == 0 ? Palette.White : Palette.WaterLight, 80), Round(i * 2.4f, 0.6f + (0.3f * Noise.Value(i, 2)), 1.5f + (1.0f * Noise.Value(i, 3))));
        return cone.AddPart("fountain", fountain, V(0, 0.8f, 0)).Anchor("steam", V(0, 1, 0)).Add(Rock(0.45f, 0.35f, 0.4f, 3, Palette.Stone, 10), V(1.2f, 0.08f, 0.5f));
    }

    /// <summary>A bent tree with a hide cradle for each wish that is left.</summary>
    public static Sculpt CradleTree()
    {
        var tree = Tube([V(-0.25f, -0.1f, 0), V(-0.3f, 0.5f, 0), V(-0.05f, 1.4f, 0), V(0.35f, 2.2f, 0), V(0.15f, 2.9f, 0)], [0.42f, 0.26f, 0.22f, 0.17f, 0.13f], 7, Palette.Bark);
        tree.Add(Tube([V(0, 1.5f, 0), V(-0.75f, 2.1f, 0.25f)], [0.13f, 0.08f], 5, Palette.Bark)).Add(Tube([V(0.3f, 2.1f, 0), V(1.0f, 2.25f, 0.3f)], [0.12f, 0.07f], 5, Palette.Bark)).Add(Tube([V(0.1f, 1.7f, 0), V(0.15f, 2.1f, 0.85f)], [0.11f, 0.07f], 5, Palette.Bark));
        var crown = new Sculpt();
        foreach (var (x, y, z, w, i) in new[] { (0.1f, 3.2f, -0.1f, 1.9f, 1), (-0.75f, 2.75f, -0.1f, 1.25f, 2), (0.95f, 2.8f, -0.05f, 1.25f, 3) })
            crown.Add(Clump(w, w * 0.78f, i, Palette.Oak, 22), V(x, y, z));
        tree.Add(crown.Paint((p, _) => Mix(Mix(Palette.Oak, Palette.Fir, 0.5f), Mix(Tones.Birch, Palette.GrassSun, 0.3f), (p.Y - 2.2f) / 1.7f)).Mottle(0.04f));
        (Vector3 At, Vector3 Colour)[] cradles = [(V(-0.75f, 2.0f, 0.35f), Palette.Pink), (V(0.15f, 1.98f, 0.9f), Palette.Sky), (V(0.98f, 2.1f, 0.4f), Palette.Glow)];
        for (var i = 0; i < 3; i++)
        {
            var (at, colour) = cradles[i];
            var cradle = Ball(V(0.3f, 0.19f, 0.2f), 1, Palette.Hide, 50).Paint((p, c) => p.Y > 0.05f ? Mix(colour, Palette.White, 0.25f) : c).Move(0, -0.75f, 0);
            foreach (var s in new[] { -1f, 1f })
                cradle.Add(Pole(V(s * 0.25f, -0.7f, 0), V(0, 0, 0), 0.018f, Palette.Straw, 3, 1));
            tree.AddPart("left" + (i + 1), cradle.Add(Ball(V(0.09f, 0.09f, 0.09f), 1, Palette.Skin, 60), V(0.16f, -0.57f, 0.06f)).Move(at.X, at.Y, at.Z), at);
        }
        return tree;
    }

    /// <summary>A nest on a tall pole, with an egg for each wish that is left.</summary>
    public static Sculpt StorkNest()
    {
        var nest = Log(V(0, -0.1f, 0), V(0.05f, 3.4f, 0), 0.14f, Palette.Bark, 7, 2);
        for (var i = 0; i < 4; i++)
            nest.Add(Pole(Round(i * Tau / 4, 0.5f, -0.05f), V(0, 0.8f, 0), 0.07f, Palette.Wood)).Add(Pole(Round((i + 0.5f) * Tau / 4, 0.12f, 2.9f), Round((i + 0.5f) * Tau / 4, 0.6f, 3.45f), 0.05f, Palette.Wood));
        nest.Add(Lathe([(0.35f, 3.35f), (0.78f, 3.5f), (0.85f, 3.72f), (0.62f, 3.74f), (0.5f, 3.58f), (0, 3.56f)], 12, Palette.Straw, 25).Roughen(0.05f, 3).Mottle(0.14f));
        for (var i = 0; i < 16; i++)
            nest.Add(Pole(Round(i * 1.3f, 0.72f, 3.55f + (0.12f * Noise.Value(i, 2))), Round((i * 1.3f) + 0.9f, 0.86f, 3.6f + (0.16f * Noise.Value(i, 3))), 0.028f, i % 2 == 0 ? Palette.Bark : Palette.WoodCut, 3));
        for (var i = 0; i < 4; i++)
            nest.AddPart("left" + (i + 1), new Sculpt().Add(Ball(V(0.17f, 0.23f, 0.17f), 1, i % 2 == 0 ? Palette.White : Mix(Palette.White, Palette.Sky, 0.3f), 50).Lean(0.3f, 0), Round(i * Tau / 4, 0.26f, 3.8f)));
        var stork = Ball(V(0.2f, 0.18f, 0.33f), 1, Palette.White, 50).Add(Ball(V(0.17f, 0.12f, 0.2f), 1, Palette.Dark, 50), V(0, 0.03f, -0.24f)).Add(Tube([V(0, 0.08f, 0.24f), V(0, 0.4f, 0.34f), V(0, 0.58f, 0.32f)], [0.08f, 0.06f, 0.06f], 6, Palette.White)).Add(Ball(V(0.1f, 0.1f, 0.12f), 1, Palette.White, 50), V(0, 0.62f, 0.36f));
        stork.Add(Tusk(V(0, 0.61f, 0.45f), V(0, 0.52f, 0.92f), default, 0.045f, 3, 5, Palette.Ochre)).Add(Pole(V(0.05f, -0.1f, 0), V(0.05f, -0.6f, 0.02f), 0.025f, Palette.Ochre, 4, 1));
        foreach (var s in new[] { -1f, 1f })
            stork.Add(Bead(0.035f, 0.04f, Palette.Dark), V(s * 0.08f, 0.65f, 0.42f));
        return nest.Add(stork, V(-0.25f, 4.3f, -0.35f), -0.5f, 1.15f);
    }

    /// <summary>A crescent to sit in, and a glowing bead for each wish that is left.</summary>
    public static Sculpt MoonSwing()
    {
        var swing = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            swing.Add(Tusk(V(s * 1.4f, -0.1f, 0), V(s * 0.05f, 3.5f, 0), V(s * 0.72f, 0.3f, 0), 0.2f, 9, 7)).Add(Rock(0.7f, 0.5f, 0.6f, 4 + (int)s, Palette.Stone, 12), V(s * 1.42f, 0.08f, 0));
        var moon = new Sculpt { Crease = 50 };
        const int parts = 14;
        for (var i = 0; i < parts; i++)
            for (var k = 0; k < 6; k++)
            {
                Vector3 P(int a, int b)
                {
                    float t = a / (float)parts, angle = ((t * 1.25f) + 0.875f) * MathF.PI, thick = 0.26f * MathF.Sin(t * MathF.PI) + 0.015f;
                    var middle = V(MathF.Cos(angle) * 0.85f, (MathF.Sin(angle) * 0.85f) + 1.55f, 0);
                    var outward = Vector3.Normalize(V(MathF.Cos(angle), MathF.Sin(angle), 0));
                    return middle + (outward * MathF.Cos(b * Tau / 6) * thick) + V(0, 0, MathF.Sin(b * Tau / 6) * thick);
                }
                moon.Quad(P(i, k), P(i + 1, k), P(i + 1, k + 1), P(i, k + 1), Mix(Palette.Glow, Palette.White, 0.35f));
            }
        foreach (var s in new[] { -1f, 1f })
            moon.Add(Pole(V(s * 0.72f, 1.6f, 0), V(s * 0.18f, 3.35f, 0), 0.025f, Palette.StrawSun, 4, 1));
        swing.AddPart("moon", moon, V(0, 3.4f, 0));
        for (var i = 0; i < 5; i++)
            swing.AddPart("left" + (i + 1), Shining(Ball(V(0.11f, 0.12f, 0.11f), 1, Mix(Palette.Glow, Palette.White, 0.3f), 80).Move(-0.9f + (i * 0.45f), 3.05f - (0.38f * MathF.Abs(i - 2)), 0.22f)));
        return swing.Add(Flowers(2), V(0.9f, 0, 0.6f)).Add(Flowers(1), V(-0.9f, 0, 0.65f));
    }
}
