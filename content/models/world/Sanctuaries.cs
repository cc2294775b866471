using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where people think, pray, paint, look at the stars and feast.</summary>
public sealed class Sanctuaries : IModelFamily
{
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("cult-place", CultPlace),
        ("painters-den", PaintersDen),
        ("shaman-tent", ShamanTent),
        ("star-watch", StarWatch),
        ("festival-ground", FestivalGround),
        ("shrine", Shrine),
    ];

    /// <summary>The Elders' circle: leaning stones with red hands, more of them with each stage, and a bowl of fire.</summary>
    public static Sculpt CultPlace()
    {
        Sculpt Stone(int i, float tall) => StandingStone(0.72f, tall, i).Add(HandPrint(0.17f, i % 3 == 1 ? Palette.White : Palette.Ochre), V(0, tall * 0.62f, 0.215f)).Lean(-0.09f, 0.07f * ((i % 3) - 1));
        var place = Lathe([(2.2f, -0.04f), (2.15f, 0.07f), (0, 0.09f)], 16, Palette.Sand).Roughen(0.03f, 2).Mottle(0.05f);
        place.Add(Lathe([(0.3f, 0.05f), (0.22f, 0.3f), (0.55f, 0.62f), (0.62f, 0.72f), (0.48f, 0.68f), (0, 0.58f)], 10, Palette.Stone, 35).Mottle(0.05f)).Add(Flames(0.75f), V(0, 0.62f, 0)).Anchor("fire", V(0, 0.9f, 0));
        for (var i = 0; i < 5; i++)
        {
            var a = MathF.PI + ((i - 2) * 0.62f);
            place.Add(Stone(i, i == 2 ? 2.5f : 1.9f), Round(a, 1.85f, 0), a + MathF.PI);
        }
        for (var i = 0; i < 3; i++)
            place.Add(Log(Round((i - 1) * 0.75f, 1.35f, 0.17f) - V(0.35f, 0, 0), Round((i - 1) * 0.75f, 1.35f, 0.17f) + V(0.35f, 0, 0), 0.16f, Palette.Wood, 7, i));
        for (var stage = 1; stage < 4; stage++)
        {
            var more = new Sculpt();
            foreach (var side in new[] { -1f, 1f })
            {
                var a = MathF.PI + (side * (1.24f + (stage * 0.5f)));
                more.Add(Stone(stage + 6 + (int)side, 1.75f - (stage * 0.22f)), Round(a, 1.95f, 0), a + MathF.PI);
            }
            place.AddPart("stage" + stage, more);
        }
        var lintels = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            lintels.Add(Block(1.5f, 0.3f, 0.45f, 0.07f, Palette.StoneSun).Roughen(0.03f, 3).Lean(0, s * 0.16f), Round(MathF.PI + (s * 0.31f), 1.8f, 2.18f), s * 0.31f);
        place.AddPart("stage4", lintels);
        return place.AddPart("stage5", Skull(0.62f).Move(0, 2.75f, -1.7f).Add(Torch(1.5f), V(-1.05f, 0, 1.7f)).Add(Torch(1.5f), V(1.05f, 0, 1.7f)));
    }

    /// <summary>Half cave, half hut, and six colours of hands on the rock.</summary>
    public static Sculpt PaintersDen()
    {
        Vector3[] colours = [Palette.Ochre, Palette.StrawSun, Palette.White, Palette.Dark, Palette.Sky, Palette.Flame];
        var den = new Sculpt();
        den.Add(Rock(3.3f, 3.3f, 2.4f, 4, Mix(Palette.Stone, Palette.StoneSun, 0.5f), 20), V(-0.55f, 1.05f, -0.85f)).Add(Rock(1.6f, 1.9f, 1.7f, 7, Palette.Stone, 15), V(-1.5f, 0.5f, 0.1f)).Add(Rock(1.4f, 1.2f, 1.4f, 9, Palette.StoneSun, 14), V(0.75f, 2.25f, -1.1f));
        den.Paint((p, c) => Mix(c * 0.84f, c, p.Y / 1.6f)).Paint((p, c) => p.Y > 2.5f ? Mix(c, Palette.Grass, (p.Y - 2.5f) * 1.8f) : c);
        den.Add(StandingStone(1.7f, 1.95f, 2, Palette.StoneSun).Scale(1, 1, 0.5f), V(-0.55f, 0, 0.42f));
        for (var i = 0; i < 6; i++)
            den.Add(HandPrint(0.19f, colours[i]), V(-1.05f + (i % 3 * 0.5f), 0.75f + (i / 3 * 0.62f), 0.69f), 0);
        den.Add(Shed(1.9f, 1.9f, 2.05f, 2.45f, Palette.Sky, 0.3f, 4).Move(1.05f, 0, 0.15f)).Add(Doorway(0.95f, 1.5f, 0.9f), V(1.0f, 0, -0.45f));
        for (var i = 0; i < 6; i++)
            den.Add(Lathe([(0.15f, 0), (0.2f, 0.16f), (0.15f, 0.16f), (0, 0.12f)], 7, Palette.HideRed, 40), V(-1.6f + (i * 0.42f), 0, 1.3f + (0.15f * (i % 2)))).Add(Lathe([(0.15f, 0.15f), (0, 0.16f)], 7, colours[i]), V(-1.6f + (i * 0.42f), 0, 1.3f + (0.15f * (i % 2))));
        den.AddPart("stage1", HideFrame(Palette.Sand, 1.15f, 3).Add(HandPrint(0.2f, Palette.Ochre), V(-0.05f, 0.85f, 0.1f)).Turn(-0.35f).Move(1.55f, 0, 1.35f));
        return den.AddPart("stage2", new Sculpt().Add(Ladder(V(-1.75f, 0, 1.0f), V(-1.6f, 2.1f, 0.35f), 0.5f, 5)).Add(Torch(1.6f), V(0.25f, 0, 1.1f)));
    }

    /// <summary>A purple tent with a mobile of bones. The light inside is green; nobody asks.</summary>
    public static Sculpt ShamanTent()
    {
        var dark = Mix(Palette.Violet, Palette.Dark, 0.3f);
        var tent = Tent(Palette.Violet, dark, Mix(Palette.Violet, Palette.Pink, 0.4f), false).Scale(1, 0.95f, 1);
        var light = new Sculpt { Finish = Finish.Glow };
        foreach (var face in Ball(V(0.26f, 0.55f, 0.1f), 1, Tones.Birch, 80).Faces)
            light.Triangle(face.A, face.B, face.C);
        tent.Add(light, V(0, 0.75f, 1.05f)).Add(Skull(0.34f), V(0, 2.25f, 1.15f)).Anchor("smoke", V(0, 4, 0));
        tent.Add(Tube([V(1.45f, -0.1f, 0.95f), V(1.5f, 1.9f, 0.95f), V(1.3f, 2.5f, 1.05f), V(0.85f, 2.6f, 1.35f)], [0.08f, 0.07f, 0.05f, 0.03f], 6, Palette.Bark));
        for (var i = 0; i < 4; i++)
        {
            var at = V(0.9f + (i * 0.16f), 2.55f - (0.02f * i), 1.32f - (i * 0.09f));
            tent.Add(Pole(at, at - V(0, 0.5f + (0.14f * (i % 2)), 0), 0.012f, Palette.Straw, 3, 1)).Add(Bone(at - V(0.12f, 0.55f + (0.14f * (i % 2)), 0), at - V(-0.12f, 0.55f + (0.14f * (i % 2)), 0), 0.04f));
        }
        tent.Add(Pot(1.15f, Palette.StoneDeep, Tones.Birch), V(-1.35f, 0.1f, 1.2f)).Add(Flames(0.4f), V(-1.35f, 0, 1.25f)).Add(Mushroom(0.26f, Palette.Violet), V(1.6f, 0, 1.5f)).Add(Mushroom(0.18f, Palette.Violet), V(1.85f, 0, 1.25f));
        tent.AddPart("stage1", Table(1.1f, 0.55f, 0.65f, 3).Add(Pot(0.4f, Palette.Sky), V(-0.3f, 0.7f, 0)).Add(Pot(0.36f, Palette.Oak), V(0.02f, 0.7f, 0.05f)).Add(Pot(0.42f, Palette.Ochre), V(0.32f, 0.7f, 0)).Turn(0.5f).Move(-1.6f, 0, 0.15f));
        return tent.AddPart("stage2", new Sculpt().Add(Totem(Palette.Violet), V(1.75f, 0, 0.1f), -0.4f));
    }

    static Sculpt Totem(Vector3 colour)
    {
        var totem = new Sculpt();
        for (var i = 0; i < 2; i++)
        {
            totem.Add(Block(0.62f, 0.72f, 0.55f, 0.12f, i == 0 ? Palette.Wood : colour).Mottle(0.04f), V(0, 0.36f + (i * 0.72f), 0), i * 0.1f);
            foreach (var s in new[] { -1f, 1f })
                totem.Add(Ball(V(0.1f, 0.1f, 0.05f), 0, Palette.Bone, 80), V(s * 0.14f, 0.46f + (i * 0.72f), 0.27f)).Add(Ball(V(0.045f, 0.05f, 0.04f), 0, Palette.Dark, 80), V(s * 0.14f, 0.46f + (i * 0.72f), 0.31f));
            totem.Add(Hull([V(-0.06f, 0.3f, 0.26f), V(0.06f, 0.3f, 0.26f), V(0, 0.18f, 0.42f), V(0, 0.38f, 0.27f)], Palette.Flame), V(0, i * 0.72f, 0));
        }
        return totem.Add(Sheaf(0.55f, 0.6f, Palette.Ochre, Palette.Glow, 1), V(0, 1.45f, 0));
    }

    /// <summary>A platform to count the stars. It grows a ladder tower, a ring for the moon and a gate.</summary>
    public static Sculpt StarWatch()
    {
        var place = Lathe([(2.3f, -0.05f), (2.25f, 0.28f), (1.75f, 0.32f), (1.7f, 0.58f), (0, 0.6f)], 16, Palette.StoneSun).Roughen(0.04f, 4).Mottle(0.06f);
        for (var i = 0; i < 10; i++)
            place.Add(StandingStone(0.34f, 0.75f + (0.3f * (i % 2)), i), Round(i * Tau / 10, 2.0f, 0.25f), i * Tau / 10);
        for (var i = 0; i < 7; i++)
            place.Add(Bead(0.16f, 0.1f, Palette.Glow, Finish.Glow), V(-0.75f + (i * 0.25f), 0.64f, -0.2f + (MathF.Sin(i * 1.7f) * 0.45f)));
        place.Add(Block(0.8f, 0.2f, 0.5f, 0.05f, Palette.Stone), V(0, 0.08f, 2.35f));
        var tower = new Sculpt();
        foreach (var x in new[] { -0.55f, 0.55f })
            foreach (var z in new[] { -1.15f, -0.25f })
                tower.Add(Log(V(x * 1.2f, 0.5f, ((z + 0.7f) * 1.2f) - 0.7f), V(x, 3.0f, z), 0.1f, Palette.Bark, 6, (int)((x + z) * 4) + 9));
        tower.Add(Block(1.45f, 0.13f, 1.25f, 0.03f, Palette.WoodCut), V(0, 3.0f, -0.7f)).Add(Ladder(V(0, 0.6f, 0.35f), V(0, 3.05f, -0.1f), 0.5f, 7));
        place.AddPart("stage1", tower);
        var ring = new Sculpt();
        for (var i = 0; i < 14; i++)
        {
            float a = i * Tau / 14, b = (i + 1) * Tau / 14;
            ring.Add(Tube([V(MathF.Cos(a) * 0.85f, MathF.Sin(a) * 0.85f, 0), V(MathF.Cos(b) * 0.85f, MathF.Sin(b) * 0.85f, 0)], [0.09f, 0.09f], 6, i % 7 == 0 ? Palette.Glow : Palette.Bone, crease: 60));
        }
        place.AddPart("stage2", ring.Lean(0.5f, 0.2f).Move(0, 4.05f, -0.7f).Add(Pole(V(0, 3.0f, -0.7f), V(0, 3.3f, -0.7f), 0.08f, Palette.Wood)));
        var gate = new Sculpt();
        foreach (var s in new[] { -1f, 1f })
            gate.Add(StandingStone(0.5f, 2.1f, 3 + (int)s), V(s * 0.72f, 0.1f, 2.0f)).Add(Torch(1.3f), V(s * 1.3f, 0.25f, 1.95f));
        return place.AddPart("stage3", gate.Add(Block(2.1f, 0.34f, 0.5f, 0.08f, Palette.StoneSun), V(0, 2.3f, 2.0f)).Add(Ball(V(0.24f, 0.24f, 0.1f), 1, Palette.Glow, 80), V(0, 2.3f, 2.25f)));
    }

    /// <summary>A trampled round place for feasts; it gets drums, a floor and a great fire.</summary>
    public static Sculpt FestivalGround()
    {
        Vector3[] flags = [Palette.Ochre, Palette.StrawSun, Palette.Sky, Palette.Oak, Palette.Pink];
        var place = new Sculpt();
        for (var i = 0; i < 8; i++)
        {
            var a = (i + 0.5f) * Tau / 8;
            place.Add(Log(Round(a, 2.65f, -0.1f), Round(a, 2.62f, 2.2f), 0.08f, Palette.Bark, 6, i));
            if (i is 3 or 7)
                continue;
            Vector3 from = Round(a, 2.62f, 2.1f), to = Round(a + (Tau / 8), 2.62f, 2.1f);
            for (var k = 0; k < 5; k++)
            {
                Vector3 l = Vector3.Lerp(from, to, (k + 0.15f) / 5), r = Vector3.Lerp(from, to, (k + 0.85f) / 5), sag = V(0, -0.35f * (1 - MathF.Pow((k - 2) / 2.5f, 2)), 0);
                place.Add(new Sculpt().Triangle(l + sag, r + sag, ((l + r) / 2) + sag - V(0, 0.34f, 0), flags[(i + k) % 5]).Triangle(r + sag, l + sag, ((l + r) / 2) + sag - V(0, 0.34f, 0), flags[(i + k) % 5]));
            }
        }
        for (var i = 0; i < 5; i++)
            place.Add(Log(Round((i + 0.5f) * Tau / 5, 2.0f, 0.16f) - Round(((i + 0.5f) * Tau / 5) + 1.57f, 0.5f, 0), Round((i + 0.5f) * Tau / 5, 2.0f, 0.16f) + Round(((i + 0.5f) * Tau / 5) + 1.57f, 0.5f, 0), 0.17f, Palette.Wood, 7, i));
        for (var i = 0; i < 8; i++)
            place.Add(Rock(0.36f, 0.3f, 0.32f, i, i % 2 == 0 ? Palette.Stone : Palette.StoneSun, 9), Round(i * Tau / 8, 0.6f, 0.08f));
        place.Add(Flames(0.7f), V(0, 0.05f, 0)).Anchor("fire", V(0, 0.4f, 0));
        var drums = new Sculpt();
        for (var i = 0; i < 3; i++)
            drums.Add(Lathe([(0.34f, 0), (0.46f, 0.35f), (0.4f, 0.74f)], 10, i == 1 ? Palette.Ochre : Palette.HideRed, 40).Add(Lathe([(0.43f, 0.68f), (0.45f, 0.77f), (0, 0.8f)], 10, Palette.Bone, 30)), V(-2.1f + (i * 0.62f), 0, -1.65f - (0.3f * i)), 0, 1 - (0.13f * i));
        place.AddPart("stage1", drums);
        var floor = new Sculpt();
        for (var i = 0; i < 11; i++)
        {
            var x = (i - 5) * 0.34f;
            var half = MathF.Sqrt((1.95f * 1.95f) - (x * x));
            foreach (var s in new[] { -1f, 1f })
            {
                var inner = MathF.Abs(x) < 0.75f ? MathF.Sqrt((0.78f * 0.78f) - (x * x)) : 0;
                floor.Add(Block(0.31f, 0.08f, half - inner, 0.02f, i % 2 == 0 ? Palette.WoodCut : Palette.Wood), V(x, 0.05f, s * (half + inner) / 2));
            }
        }
        place.AddPart("stage2", floor);
        return place.AddPart("stage3", Flames(1.9f, 1).Move(0, 0.1f, 0).Add(Log(V(-0.5f, 0.1f, 0.1f), V(0.2f, 1.0f, 0), 0.12f, Palette.Bark, 6, 1)).Add(Log(V(0.5f, 0.1f, 0), V(-0.15f, 1.1f, 0.05f), 0.12f, Palette.Bark, 6, 2)).Add(Skull(0.6f), V(0, 2.3f, -2.45f)).Add(Log(V(0, -0.1f, -2.6f), V(0, 2.3f, -2.55f), 0.12f, Palette.Bark, 6, 4)));
    }

    /// <summary>A standing stone with a sleeping face. Its eyes open once it is charged.</summary>
    public static Sculpt Shrine()
    {
        var stone = Rock(1.7f, 3.2f, 1.35f, 6, Mix(Palette.Stone, Palette.StoneSun, 0.45f), 22).Move(0, 1.35f, 0).Add(Rock(2.1f, 1.5f, 1.7f, 8, Palette.Stone, 16), V(0, 0.2f, -0.15f)).Paint((p, c) => Mix(c * 0.85f, c, p.Y / 1.5f));
        stone = Mossy(stone, 2.35f);
        stone.Add(Hull([V(-0.1f, 1.85f, 0.5f), V(0.1f, 1.85f, 0.5f), V(-0.17f, 1.32f, 0.62f), V(0.17f, 1.32f, 0.62f), V(0, 1.36f, 0.86f), V(0, 1.85f, 0.62f)], Palette.StoneSun));
        stone.Add(Tube([V(-0.32f, 1.02f, 0.62f), V(0, 0.94f, 0.72f), V(0.32f, 1.02f, 0.62f)], [0.05f, 0.07f, 0.05f], 5, Palette.StoneDeep));
        var open = new Sculpt { Finish = Finish.Glow };
        foreach (var s in new[] { -1f, 1f })
        {
            stone.Add(Tube([V(s * 0.18f, 1.74f, 0.58f), V(s * 0.38f, 1.64f, 0.58f), V(s * 0.56f, 1.74f, 0.45f)], [0.04f, 0.055f, 0.04f], 5, Palette.StoneDeep)).Add(Tube([V(s * 0.12f, 2.02f, 0.56f), V(s * 0.36f, 2.1f, 0.55f), V(s * 0.6f, 2.0f, 0.4f)], [0.07f, 0.09f, 0.06f], 5, Palette.StoneSun));
            foreach (var face in Ball(V(0.15f, 0.12f, 0.08f), 1, Palette.Glow, 80).Move(s * 0.37f, 1.73f, 0.58f).Faces)
                open.Triangle(face.A, face.B, face.C);
            stone.Add(Rock(0.55f, 0.4f, 0.5f, 3 + (int)s, Palette.StoneSun, 11), V(s * 0.95f, 0.1f, 0.4f)).Add(Torch(1.05f), V(s * 1.15f, 0, 0.85f));
        }
        stone.Add(Lathe([(0.22f, 0), (0.34f, 0.2f), (0.27f, 0.2f), (0, 0.12f)], 8, Palette.HideRed, 40), V(0, 0.05f, 0.98f)).Add(Flowers(0), V(0.45f, 0, 0.95f)).Add(Flowers(3), V(-0.5f, 0, 0.9f));
        return stone.AddPart("charged", open).Anchor("eyes", V(0, 1.75f, 0.7f));
    }
}
