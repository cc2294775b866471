using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where something is grown, cooked, smoked, baked or burnt. Parts named after a stage are added with it.</summary>
public sealed class Kitchens : IModelFamily
{
    static readonly Vector3 Clay = Mix(Palette.Skin, Palette.Earth, 0.55f);

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("garden-hut", GardenHut),
        ("kitchen", Kitchen),
        ("pottery", Pottery),
        ("smokehouse", Smokehouse),
        ("bakery", Bakery),
        ("smelter", Smelter),
    ];

    static Sculpt Rake(float length) => Pole(V(0, 0, 0), V(0, length, 0), 0.045f, Palette.WoodCut)
        .Add(Pole(V(-0.32f, length, 0), V(0.32f, length, 0), 0.045f, Palette.Wood, 5, 1))
        .Add(Pole(V(-0.28f, length, 0), V(-0.28f, length + 0.22f, 0.03f), 0.03f, Palette.Bone, 4)).Add(Pole(V(0, length, 0), V(0, length + 0.22f, 0.03f), 0.03f, Palette.Bone, 4)).Add(Pole(V(0.28f, length, 0), V(0.28f, length + 0.22f, 0.03f), 0.03f, Palette.Bone, 4));

    static Sculpt Bed(Vector3 leaves, int seed)
    {
        var bed = Block(1.25f, 0.2f, 0.62f, 0.06f, Palette.Soil).Move(0, 0.06f, 0);
        for (var i = 0; i < 8; i++)
            bed.Add(Tuft(i + seed, leaves, 0.34f, 5), V(-0.48f + (i % 4 * 0.32f), 0.15f, i < 4 ? -0.15f : 0.15f));
        return bed;
    }

    /// <summary>A lean-to with seed pouches, a rake and flowers on the roof.</summary>
    public static Sculpt GardenHut()
    {
        var hut = Shed(2.9f, 1.7f, 2.3f, 1.6f, Palette.Oak, 0.45f, 3).Move(-0.3f, 0, -0.5f);
        hut.Add(LogWall(V(-1.55f, 0, -1.15f), V(0.95f, 0, -1.15f), 1.4f, 5)).Add(Table(1.5f, 0.6f, 0.75f, 5), V(-0.55f, 0, -0.45f));
        for (var i = 0; i < 5; i++)
            hut.Add(Sack(0.32f, i % 2 == 0 ? Palette.Sand : Palette.Hide), V(-1.1f + (i * 0.28f), 0.8f, -0.45f + (0.1f * (i % 2))));
        hut.Add(Rake(1.55f).Lean(-0.12f, -0.1f), V(0.72f, 0, 0.35f)).Add(Pot(0.55f, Palette.HideRed), V(0.95f, 0, -0.4f)).Add(Tuft(3, Palette.Oak, 0.4f), V(0.95f, 0.34f, -0.4f));
        for (var i = 0; i < 4; i++)
            hut.Add(Flowers(i), V(-1.2f + (i * 0.6f), 2.22f - (0.12f * (i % 2)), -0.55f + (0.25f * (i % 2))), i);
        hut.Add(Bed(Palette.Oak, 1), V(-0.95f, 0, 0.85f)).Add(Bed(Tones.Birch, 4), V(0.65f, 0, 0.95f));
        var giant = Tube([V(0, -0.05f, 0), V(0.06f, 0.9f, 0), V(-0.05f, 1.85f, 0.05f)], [0.07f, 0.06f, 0.05f], 5, Palette.Oak);
        giant.Add(Lathe([(0.3f, -0.05f), (0.32f, 0.04f), (0, 0.08f)], 9, Palette.Bark, 50).Lean(0.9f, 0), V(-0.05f, 1.92f, 0.12f));
        for (var i = 0; i < 11; i++)
            giant.Add(Hull([V(-0.07f, 0, 0), V(0.07f, 0, 0), V(0, 0.3f, 0.05f), V(0, 0.02f, 0.05f)], Palette.Glow).Lean(0, i * Tau / 11).Lean(-0.65f, 0), V(-0.05f, 1.92f, 0.12f) + V(-MathF.Sin(i * Tau / 11) * 0.29f, MathF.Cos(i * Tau / 11) * 0.2f, MathF.Cos(i * Tau / 11) * -0.18f));
        hut.AddPart("stage1", giant.Move(1.6f, 0, -0.35f).Add(Basket(0.75f, Palette.Ochre), V(1.55f, 0, 0.3f)));
        return hut.AddPart("stage2", new Sculpt().Add(Tub(0.42f, 0.55f, Palette.Water), V(1.65f, 0, 1.05f)).Add(Torch(1.5f), V(-1.85f, 0, 0.2f)));
    }

    /// <summary>Three fires below an open roof, and ladles as tall as children.</summary>
    public static Sculpt Kitchen()
    {
        var kitchen = new Sculpt();
        for (var i = 0; i < 3; i++)
        {
            var at = V(-1.1f + (i * 1.1f), 0, 0.72f - (0.45f * (i % 2)));
            for (var k = 0; k < 6; k++)
                kitchen.Add(Rock(0.3f, 0.26f, 0.26f, i + k, k % 2 == 0 ? Palette.Stone : Palette.StoneSun, 9), at + Round(k * Tau / 6, 0.36f, 0.07f));
            kitchen.Add(Flames(0.42f, i), at).Add(Pot(0.82f, i == 1 ? Palette.StoneDeep : Palette.HideRed, i == 0 ? Palette.Ochre : i == 1 ? Palette.Oak : Palette.Glow), at + V(0, 0.3f, 0));
            kitchen.Add(Pole(at + V(0.1f, 0.7f, 0), at + V(0.42f, 1.55f, -0.15f), 0.04f, Palette.WoodCut)).Anchor("steam", at + V(0, 1, 0));
        }
        kitchen.Add(Table(2.6f, 0.7f, 0.78f, 3), V(0, 0, -0.95f)).Add(Basket(0.55f, Palette.Ochre), V(-0.9f, 0.83f, -0.95f)).Add(Bread(0.7f), V(-0.25f, 0.93f, -0.95f)).Add(Fish(0.6f, Palette.Sky), V(0.35f, 0.9f, -0.9f)).Add(Bone(V(0.7f, 0.92f, -1.05f), V(1.1f, 0.92f, -0.85f), 0.06f));
        kitchen.Add(Log(V(-1.65f, -0.05f, 1.45f), V(-1.65f, 0.45f, 1.45f), 0.27f, Palette.Bark, 8, 2, 0.95f)).Add(Log(V(1.6f, -0.05f, 1.5f), V(1.6f, 0.45f, 1.5f), 0.27f, Palette.Bark, 8, 5, 0.95f));
        kitchen.AddPart("stage1", Shed(3.6f, 1.6f, 2.7f, 2.1f, Palette.Flame, 0.4f, 4).Move(0, 0, -1.05f));
        var rack = new Sculpt();
        for (var i = 0; i < 6; i++)
            rack.Add(Pole(V(-1.2f + (i * 0.48f), 2.5f, -0.4f), V(-1.2f + (i * 0.48f), 2.2f, -0.38f), 0.012f, Palette.Straw, 3)).Add(i % 2 == 0 ? Bead(0.16f, 0.36f, Palette.Ochre) : Bead(0.2f, 0.24f, Palette.Bone), V(-1.2f + (i * 0.48f), 2.05f, -0.38f));
        kitchen.AddPart("stage2", rack.Add(LogPile(3, 0.9f, 0.12f), V(1.6f, 0, 0.55f), 1.3f));
        return kitchen.AddPart("stage3", new Sculpt().Add(Ladle(), V(0.2f, 3.2f, -0.55f)).Add(Torch(1.6f), V(-1.85f, 0, 0.3f)));
    }

    /// <summary>The sign of the house: a ladle that would feed a mammoth.</summary>
    static Sculpt Ladle() => Pole(V(-1.0f, -0.1f, 0), V(0.55f, 0.5f, 0), 0.07f, Palette.WoodCut, 6, 1)
        .Add(Lathe([(0.05f, -0.26f), (0.3f, -0.14f), (0.36f, 0.1f), (0.28f, 0.1f), (0, -0.12f)], 10, Palette.Wood, 40), V(0.85f, 0.5f, 0));

    /// <summary>A domed kiln and rows of pots that are nearly equal.</summary>
    public static Sculpt Pottery()
    {
        var yard = Oven(1.15f, 1.75f, Clay, 0.5f).Move(-0.7f, 0, -0.75f);
        Vector3[] tones = [Palette.HideRed, Palette.Hide, Mix(Palette.Ochre, Palette.Earth, 0.5f)];
        for (var row = 0; row < 2; row++)
            for (var i = 0; i < 4; i++)
                yard.Add(Pot(0.55f + (0.12f * Noise.Value(i, row)), tones[(i + row) % 3]), V(-1.55f + (i * 0.58f), 0, 0.95f + (row * 0.55f)));
        yard.Add(Lathe([(0.34f, 0), (0.34f, 0.12f), (0.08f, 0.14f), (0.08f, 0.5f), (0.42f, 0.52f), (0.42f, 0.6f), (0, 0.6f)], 12, Palette.StoneSun, 40), V(1.25f, 0, 0.55f)).Add(Pot(0.62f, Palette.Earth), V(1.25f, 0.6f, 0.55f));
        yard.Add(Log(V(1.3f, -0.05f, 1.35f), V(1.3f, 0.4f, 1.35f), 0.26f, Palette.Bark, 8, 2, 0.95f)).Add(Ball(V(0.36f, 0.24f, 0.32f), 1, Clay, 40).Roughen(0.03f), V(1.75f, 0.14f, 0.95f));
        var shelf = new Sculpt();
        foreach (var x in new[] { -0.7f, 0.7f })
            shelf.Add(Log(V(x, -0.05f, 0), V(x, 1.75f, 0), 0.08f, Palette.Bark, 6, 2 + (int)x));
        foreach (var y in new[] { 0.55f, 1.2f })
            shelf.Add(Block(1.6f, 0.08f, 0.45f, 0.02f, Palette.WoodCut), V(0, y, 0)).Add(Pot(0.5f, tones[0]), V(-0.45f, y + 0.04f, 0)).Add(Pot(0.44f, tones[2]), V(0.02f, y + 0.04f, 0)).Add(Pot(0.5f, tones[1]), V(0.45f, y + 0.04f, 0));
        yard.AddPart("stage1", shelf.Move(1.15f, 0, -0.95f));
        return yard.AddPart("stage2", Shed(1.9f, 1.4f, 2.55f, 2.1f, Palette.Ochre, 0.4f, 2).Move(1.1f, 0, -0.95f).Add(Torch(1.6f), V(0.15f, 0, 1.35f)));
    }

    /// <summary>A narrow tower of bricks; the fish look out of the window.</summary>
    public static Sculpt Smokehouse()
    {
        var brick = Mix(Palette.HideRed, Palette.Earth, 0.25f);
        var tower = new Sculpt();
        for (var row = 0; row < 9; row++)
            for (var i = 0; i < 12; i++)
            {
                var a = (i + (row * 0.5f)) * Tau / 12;
                if (row < 4 && MathF.Abs(MathF.IEEERemainder(a, Tau)) < 0.4f)
                    continue;
                var r = 1.08f - (row * 0.035f);
                tower.Add(Block(0.55f, 0.3f, 0.26f, 0.03f, Mix(brick, Palette.Earth, Noise.Value(i, row) * 0.5f)), Round(a, r, 0.16f + (row * 0.325f)), a);
            }
        tower.Add(Lathe([(1.0f, 0), (0.72f, 2.9f)], 12, Palette.Dark)).Add(Doorway(0.8f, 1.2f, 0.3f), V(0, 0, 0.95f));
        tower.Add(Dye(ThatchCone([(1.35f, 2.75f), (0.95f, 3.25f), (0.5f, 3.85f), (0.22f, 4.25f)], 16, 0.12f, 5), Palette.HideRed, 0.4f)).Add(Lathe([(0.2f, 4.1f), (0.16f, 4.55f), (0.09f, 4.5f), (0, 4.3f)], 8, brick, 40));
        tower.Add(Block(0.75f, 0.6f, 0.2f, 0.04f, Palette.Dark), V(0, 2.02f, 0.85f)).Add(Block(0.95f, 0.1f, 0.3f, 0.03f, Palette.WoodCut), V(0, 1.68f, 0.95f));
        for (var i = 0; i < 3; i++)
            tower.Add(Fish(0.62f, i == 1 ? Palette.Pink : Palette.Hide).Lean(0, 1.2f), V(-0.22f + (i * 0.22f), 2.0f, 0.98f));
        tower.Add(LogPile(4, 1.0f, 0.13f), V(-1.5f, 0, 0.55f), 0.3f).Add(Basket(0.85f, Palette.Sky), V(1.35f, 0, 0.95f)).Anchor("smoke", V(0, 4.6f, 0));
        var rack = ClothesLine(1.8f, 1.45f);
        for (var i = 0; i < 5; i++)
            rack.Add(Fish(0.7f, i % 2 == 0 ? Palette.Hide : Palette.Pink).Lean(0, 1.57f), V(-0.6f + (i * 0.3f), 0.95f, 0.02f));
        tower.AddPart("stage1", rack.Turn(0.12f).Move(0.65f, 0, 1.6f));
        return tower.AddPart("stage2", new Sculpt().Add(Tub(0.45f, 0.6f, Palette.Bone), V(-1.1f, 0, 1.45f)).Add(Torch(1.6f), V(1.65f, 0, -0.2f)));
    }

    /// <summary>An oven like a sleeping dodo, with shelves of bread beside it.</summary>
    public static Sculpt Bakery()
    {
        var bakery = Oven(1.3f, 1.6f, Clay).Move(-0.45f, 0, -0.5f);
        bakery.Add(Ball(V(0.5f, 0.45f, 0.48f), 1, Clay, 50).Roughen(0.02f), V(-1.45f, 1.35f, 0.05f)).Add(Tusk(V(-1.75f, 1.3f, 0.25f), V(-2.05f, 0.85f, 0.55f), V(-0.2f, 0.08f, 0.12f), 0.24f, 5, 7, Palette.Flame));
        bakery.Add(Tube([V(-1.4f, 1.4f, 0.51f), V(-1.25f, 1.36f, 0.52f), V(-1.1f, 1.42f, 0.48f)], [0.025f, 0.03f, 0.025f], 4, Palette.Dark)).Add(Sheaf(0.4f, 0.5f, Palette.Hide, Palette.Bone, 2), V(0.75f, 1.0f, -0.75f));
        bakery.Add(Tube([V(-0.45f, 1.45f, -0.85f), V(-0.45f, 2.5f, -0.9f)], [0.24f, 0.19f], 8, Mix(Clay, Palette.HideRed, 0.3f))).Anchor("smoke", V(-0.45f, 2.6f, -0.9f));
        var shelf = new Sculpt();
        foreach (var x in new[] { -0.55f, 0.55f })
            shelf.Add(Log(V(x, -0.05f, 0), V(x, 1.7f, -0.05f), 0.08f, Palette.Bark, 6, 3 + (int)(x * 2)));
        for (var row = 0; row < 3; row++)
        {
            shelf.Add(Block(1.35f, 0.07f, 0.5f, 0.02f, Palette.WoodCut).Lean(0.18f, 0), V(0, 0.4f + (row * 0.52f), 0));
            for (var i = 0; i < 3; i++)
                shelf.Add(Bread(0.62f), V(-0.4f + (i * 0.4f), 0.54f + (row * 0.52f), 0.02f), i * 0.2f);
        }
        bakery.Add(shelf, V(1.3f, 0, 0.2f), -0.2f).Add(Table(1.25f, 0.62f, 0.72f, 6), V(0.55f, 0, 1.35f)).Add(Bread(0.8f), V(0.35f, 0.88f, 1.35f)).Add(Ball(V(0.2f, 0.12f, 0.18f), 1, Palette.Bone, 60), V(0.85f, 0.84f, 1.35f));
        bakery.Add(Sack(0.8f, Palette.Bone), V(-1.4f, 0, 1.25f)).Add(Sack(0.65f, Palette.Sand), V(-0.95f, 0, 1.5f));
        bakery.AddPart("stage1", Shed(1.9f, 1.5f, 2.5f, 2.05f, Palette.Flame, 0.3f, 7).Move(1.15f, 0, -0.15f));
        return bakery.AddPart("stage2", new Sculpt().Add(Bread(2.6f).Lean(0, 0.15f), V(1.15f, 3.05f, 0.25f)).Add(Torch(1.6f), V(-1.85f, 0, 0.75f)));
    }

    /// <summary>A furnace with leather bellows; inside, green stones turn red.</summary>
    public static Sculpt Smelter()
    {
        var brick = Mix(Palette.HideRed, Palette.Stone, 0.3f);
        var yard = Oven(1.35f, 2.6f, brick, 0.9f).Move(-0.55f, 0, -0.7f);
        for (var i = 0; i < 3; i++)
            yard.Add(Lathe([(1.33f - (i * 0.16f), 0.6f + (i * 0.62f)), (1.42f - (i * 0.17f), 0.7f + (i * 0.62f)), (1.28f - (i * 0.17f), 0.8f + (i * 0.62f))], 14, Palette.StoneDeep, 40), V(-0.55f, 0, -0.7f));
        yard.Add(Hull([V(-0.2f, 0.35f, 0.14f), V(-0.2f, 0.35f, -0.14f), V(0.95f, 0.75f, 0.42f), V(0.95f, 0.75f, -0.42f), V(0.95f, 0.12f, 0.42f), V(0.95f, 0.12f, -0.42f)], Palette.Hide).Add(Block(0.12f, 0.75f, 0.95f, 0.03f, Palette.Wood), V(0.98f, 0.45f, 0)).Add(Pole(V(-0.65f, 0.33f, 0), V(-0.1f, 0.35f, 0), 0.07f, Palette.Flame)), V(1.25f, 0.1f, -0.25f), -0.25f);
        foreach (var (x, z, i) in new[] { (-1.75f, 1.2f, 1), (-1.3f, 1.55f, 2), (-1.9f, 1.75f, 3), (-1.55f, 1.4f, 4) })
            yard.Add(Rock(0.55f, 0.42f, 0.5f, i, i % 2 == 0 ? Mix(Palette.Stone, Palette.Fir, 0.6f) : Palette.Stone, 11), V(x, i == 4 ? 0.42f : 0.14f, z));
        yard.Add(Block(0.95f, 0.28f, 0.5f, 0.05f, Palette.StoneDeep), V(0.45f, 0.12f, 1.45f), 0.15f).Add(Block(0.65f, 0.06f, 0.2f, 0.01f, Palette.Flame), V(0.45f, 0.28f, 1.45f), 0.15f);
        yard.Add(Log(V(1.75f, -0.05f, 1.3f), V(1.75f, 0.6f, 1.3f), 0.34f, Palette.Bark, 8, 3, 0.95f)).Add(Block(0.55f, 0.22f, 0.4f, 0.05f, Palette.StoneDeep), V(1.75f, 0.72f, 1.3f)).Add(Hammer(0.75f).Lean(0.1f, -1.9f), V(1.75f, 1.15f, 1.3f));
        return yard.AddPart("stage1", new Sculpt().Add(Shed(2.2f, 1.8f, 2.7f, 2.15f, Palette.Stone, 0.45f, 6), V(1.45f, 0, 0.35f)).Add(Torch(1.7f), V(-2.15f, 0, 0.4f)));
    }
}
