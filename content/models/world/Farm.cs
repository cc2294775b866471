using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Fields, what grows on them, and pens. A crop fills two cells each way; its three parts are its ages.</summary>
public sealed class Farm : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("field-small", () => Field(4, 4)),
        ("field-large", () => Field(6, 4)),
        ("field-terrace", TerraceField),
        ("crop-peas", () => Crop(Peas)),
        ("crop-carrot", () => Crop(Carrot)),
        ("crop-emmer", () => Crop(Emmer)),
        ("crop-flax", () => Crop(Flax)),
        ("crop-herbs", () => Crop(Herbs)),
        ("crop-woad", () => Crop(Woad)),
        ("crop-onion", () => Crop(Onion)),
        ("crop-sunflower", () => Crop(Sunflower)),
        ("crop-pumpkin", () => Crop(Pumpkin)),
        ("crop-grapes", () => Crop(Grapes)),
        ("enclosure-round-small", () => Pen(6, 6, Palette.Wood)),
        ("enclosure-round-big", () => Pen(8, 8, Palette.Wood)),
        ("enclosure-meadow", () => Pen(10, 8, Palette.WoodCut, true)),
        ("enclosure-rock", () => Pen(10, 10, Palette.Stone)),
    ];

    /// <summary>Ridges of soil inside a low border of sticks.</summary>
    static Sculpt Field(int wide, int deep)
    {
        var field = new Sculpt();
        for (var row = 0; row < deep - 1; row++)
        {
            var z = (row - ((deep - 2) / 2f)) * 0.95f;
            field.Add(Tube([V((-wide / 2f) + 0.35f, 0, z), V(0, 0.02f, z), V((wide / 2f) - 0.35f, 0, z)], [0.17f, 0.2f, 0.17f], 5, Mix(Palette.Soil, Palette.Earth, 0.1f), crease: 0).Scale(1, 0.7f, 1).Roughen(0.03f, row));
        }
        foreach (var (at, _) in Border(wide - 0.3f, deep - 0.3f, 0.62f))
            field.Add(Tube([V(at.X, -0.08f, at.Z), V(at.X, 0.36f + (0.1f * Noise.Value((int)(at.X * 9), (int)(at.Z * 9))), at.Z), V(at.X, 0.5f, at.Z)], [0.05f, 0.05f, 0.01f], 4, Palette.Wood));
        return field.Add(Rails(wide - 0.3f, deep - 0.3f, 0.24f, 0.03f, Palette.WoodCut)).Add(Basket(0.5f, Palette.Soil), V((wide / 2f) - 0.15f, 0, (deep / 2f) - 0.1f));
    }

    static Sculpt TerraceField()
    {
        var field = Field(6, 6);
        for (var step = 0; step < 2; step++)
            for (var i = 0; i < 9; i++)
                field.Add(Rock(0.68f, 0.34f, 0.4f, i + (step * 9), i % 3 == 0 ? Palette.StoneSun : Palette.Stone, 10), V(-2.6f + (i * 0.65f), 0.06f, 1.0f - (step * 1.95f)));
        return field;
    }

    /// <summary>Places along a rectangle, and whether they belong to its near side.</summary>
    static IEnumerable<(Vector3 At, bool IsNear)> Border(float wide, float deep, float gap)
    {
        int across = (int)MathF.Round(wide / gap), along = (int)MathF.Round(deep / gap);
        for (var i = 0; i <= across; i++)
            foreach (var s in new[] { -1f, 1f })
                yield return (V((i / (float)across * wide) - (wide / 2), 0, s * deep / 2), s > 0);
        for (var i = 1; i < along; i++)
            foreach (var s in new[] { -1f, 1f })
                yield return (V(s * wide / 2, 0, (i / (float)along * deep) - (deep / 2)), false);
    }

    static Sculpt Rails(float wide, float deep, float height, float radius, Vector3 colour, float gate = 0)
    {
        var rails = new Sculpt();
        void Rail(Vector3 a, Vector3 b) => rails.Add(Tube([a, b], [radius, radius * 0.85f], 4, colour));
        float w = wide / 2, d = deep / 2;
        Rail(V(-w, height, -d), V(w, height * 1.05f, -d));
        Rail(V(-w, height * 1.05f, -d), V(-w, height, d));
        Rail(V(w, height, -d), V(w, height * 1.04f, d));
        if (gate <= 0)
            Rail(V(-w, height, d), V(w, height * 1.03f, d));
        foreach (var s in new[] { -1f, 1f })
            if (gate > 0)
                Rail(V(s * w, height, d), V(s * gate / 2, height * 1.03f, d));
        return rails;
    }

    /// <summary>A pen with a gate in the middle of its near side, a trough and straw.</summary>
    static Sculpt Pen(int wide, int deep, Vector3 material, bool hasPuddle = false)
    {
        const float gate = 1.9f;
        float w = wide - 0.5f, d = deep - 0.5f;
        var pen = new Sculpt();
        var isStone = material == Palette.Stone;
        foreach (var (at, isNear) in Border(w, d, isStone ? 0.72f : 0.95f))
        {
            if (isNear && MathF.Abs(at.X) < (gate / 2) + 0.1f)
                continue;
            var seed = (int)((at.X * 7) + (at.Z * 13));
            if (isStone)
                pen.Add(Rock(0.85f, 0.95f + (0.3f * Noise.Value(seed, 1)), 0.7f, seed, seed % 3 == 0 ? Palette.StoneSun : Palette.Stone, 10), at + V(0, 0.35f, 0));
            else
                pen.Add(Tube([at - V(0, 0.1f, 0), at + V(0, 0.85f + (0.15f * Noise.Value(seed, 2)), 0), at + V(0, 1.12f, 0)], [0.1f, 0.09f, 0.015f], 5, seed % 2 == 0 ? material : Palette.Bark));
        }
        if (!isStone)
            pen.Add(Rails(w, d, 0.38f, 0.06f, Palette.WoodCut, gate)).Add(Rails(w, d, 0.75f, 0.055f, material, gate));
        foreach (var s in new[] { -1f, 1f })
            pen.Add(Log(V(s * gate / 2, -0.1f, d / 2), V(s * gate / 2, 1.75f, d / 2), 0.14f, Palette.Bark, 7, 3 + (int)s));
        pen.Add(Log(V(-1.2f, 1.72f, d / 2), V(1.2f, 1.76f, d / 2), 0.11f, Palette.Wood, 6, 2)).Add(Skull(0.3f), V(0, 1.85f, (d / 2) + 0.1f));
        pen.Add(Tube([V(-0.7f, 0.25f, 0), V(0.7f, 0.25f, 0)], [0.26f, 0.26f], 8, Palette.Wood, Palette.WoodCut).Add(Block(1.15f, 0.1f, 0.34f, 0.02f, Palette.Straw), V(0, 0.46f, 0)), V((-w / 2) + 1.2f, 0, (-d / 2) + 0.65f));
        for (var i = 0; i < 5; i++)
            pen.Add(Sheaf(0.5f, 0.3f, Palette.Straw, Palette.StrawSun, i), V((w / 2) - 0.8f, 0, (-d / 2) + 0.8f) + Round(i * 2.4f, 0.3f, 0));
        return hasPuddle ? pen.Add(Ornaments.Pool(0.95f, 7, Palette.WaterLight, Palette.Water, 3), V((w / 2) - 1.7f, 0, (d / 2) - 1.7f)) : pen;
    }

    /// <summary>Eight plants in two rows, in each of their three ages.</summary>
    static Sculpt Crop(Func<int, int, Sculpt> plant)
    {
        var crop = new Sculpt();
        for (var age = 1; age <= 3; age++)
        {
            var all = new Sculpt();
            for (var i = 0; i < 8; i++)
                all.Add(plant(age, i), V(-0.72f + (i % 4 * 0.48f) + (0.06f * (Noise.Value(i, age) - 0.5f)), 0.1f, i < 4 ? -0.48f : 0.48f), i * 1.9f, 0.9f + (0.2f * Noise.Value(i, 7)));
            crop.AddPart("level" + age, all);
        }
        return crop;
    }

    static Sculpt Sprout(int i, Vector3 colour) => Tuft(i, colour, 0.2f, 3);

    static Sculpt Beads(int count, float reach, float low, float high, Vector3 colour, float size, int seed)
    {
        var beads = new Sculpt();
        for (var k = 0; k < count; k++)
            beads.Add(Bead(size, size, colour), Round((k * 2.4f) + seed, reach, low + ((high - low) * (k + 0.5f) / count)));
        return beads;
    }

    static Sculpt Peas(int age, int i) => age == 1 ? Sprout(i, Palette.Oak) : Pole(V(0, -0.1f, 0), V(0, age == 2 ? 0.6f : 0.85f, 0), 0.018f, Palette.WoodCut, 3).Add(Tuft(i, Palette.Oak, age == 2 ? 0.55f : 0.75f, 5)).Add(age == 3 ? Beads(3, 0.13f, 0.25f, 0.7f, Mix(Palette.Oak, Palette.GrassSun, 0.7f), 0.13f, i) : new Sculpt());

    static Sculpt Carrot(int age, int i) => Tuft(i, Palette.Oak, age == 1 ? 0.18f : age == 2 ? 0.4f : 0.5f, age == 1 ? 3 : 6).Add(age == 3 ? Lathe([(0, -0.06f), (0.09f, 0.02f), (0.05f, 0.09f)], 5, Palette.Flame, 50) : new Sculpt());

    static Sculpt Emmer(int age, int i) => age == 1 ? Sprout(i, Tones.Birch) : age == 2 ? Tuft(i, Palette.Oak, 0.62f, 6)
        : Tuft(i, Palette.Straw, 0.78f, 4).Add(Bead(0.12f, 0.34f, Mix(Palette.StrawSun, Palette.Flame, 0.15f), Finish.Leaf), V(0.1f, 0.72f, 0.05f)).Add(Bead(0.12f, 0.34f, Palette.StrawSun, Finish.Leaf), V(-0.08f, 0.78f, -0.06f));

    static Sculpt Flax(int age, int i) => age == 1 ? Sprout(i, Tones.Willow) : Tuft(i, Tones.Willow, age == 2 ? 0.5f : 0.65f, 5).Add(age == 3 ? Beads(4, 0.13f, 0.55f, 0.7f, Palette.Sky, 0.11f, i) : new Sculpt());

    static Sculpt Herbs(int age, int i) => age == 1 ? Sprout(i, Palette.GrassDeep) : Tuft(i, i % 2 == 0 ? Palette.GrassDeep : Tones.Willow, age == 2 ? 0.3f : 0.42f, 7).Add(age == 3 ? Beads(3, 0.1f, 0.35f, 0.5f, i % 2 == 0 ? Palette.Violet : Palette.White, 0.1f, i) : new Sculpt());

    static Sculpt Woad(int age, int i) => age == 1 ? Sprout(i, Tones.Willow) : Tuft(i, Mix(Tones.Willow, Palette.Sky, 0.25f), age == 2 ? 0.32f : 0.42f, 6).Add(age == 3 ? Beads(5, 0.12f, 0.45f, 0.62f, Palette.Glow, 0.09f, i) : new Sculpt());

    static Sculpt Onion(int age, int i) => Tuft(i, Palette.Oak, age == 1 ? 0.2f : age == 2 ? 0.42f : 0.45f, age == 1 ? 3 : 4).Add(age == 3 ? Lathe([(0, -0.04f), (0.13f, 0.05f), (0.04f, 0.16f)], 6, Mix(Palette.Hide, Palette.Pink, 0.3f), 50) : new Sculpt());

    static Sculpt Sunflower(int age, int i)
    {
        if (age == 1)
            return Sprout(i, Palette.Oak);
        var tall = age == 2 ? 0.65f : 1.15f;
        var plant = Pole(V(0, -0.1f, 0), V(0, tall, 0), 0.03f, Palette.Oak, 4).Add(Tuft(i, Palette.Oak, 0.35f, 4));
        return age == 2 ? plant.Add(Bead(0.16f, 0.16f, Palette.Oak), V(0, tall, 0))
            : plant.Add(Lathe([(0.02f, -0.03f), (0.24f, 0), (0.11f, 0.02f)], 9, Palette.Glow).Add(Lathe([(0.12f, 0.02f), (0, 0.05f)], 7, Palette.Bark)).Lean(0.9f, 0).Turn(-i * 1.9f), V(0, tall, 0.04f));
    }

    static Sculpt Pumpkin(int age, int i) => age == 1 ? Sprout(i, Palette.Oak) : Tuft(i, Palette.GrassDeep, 0.28f, 5).Add(i % 2 == 0 && age == 3 ? Lathe([(0, 0), (0.21f, 0.08f), (0.2f, 0.2f), (0, 0.27f)], 8, Palette.Flame, 30).Move(0.1f, -0.04f, 0) : i % 2 == 0 ? Bead(0.16f, 0.14f, Tones.Birch).Move(0.1f, 0.05f, 0) : new Sculpt());

    static Sculpt Grapes(int age, int i)
    {
        if (age == 1)
            return Sprout(i, Tones.Birch).Add(Pole(V(0, -0.1f, 0), V(0, 0.8f, 0), 0.025f, Palette.WoodCut, 3));
        var vine = Pole(V(0, -0.1f, 0), V(0, 0.95f, 0), 0.03f, Palette.WoodCut, 3).Add(Clump(0.42f, age == 2 ? 0.4f : 0.55f, i, Mix(Palette.Oak, Tones.Birch, 0.4f), 9).Move(0, 0.68f, 0));
        return age == 3 ? vine.Add(Beads(4, 0.2f, 0.38f, 0.62f, Palette.Violet, 0.14f, i)) : vine;
    }
}
