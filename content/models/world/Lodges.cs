/*
 * Builds three lodges, each by one method that takes a stage number and adds or swaps pieces as
 * the stage rises. Calls such as Add, Put and Daub change the sculpt they are called on, since
 * their results are often dropped, so the order of statements counts. A bend or move carries along
 * what is already there, and pieces added later are given in the coordinates of the finished
 * model. The spots come last and repeat the places of the things they belong to.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where those work who like to be left alone: hunters, the shaman, painters.</summary>
public sealed class Lodges : IModelFamily
{
    /// <summary>
    /// Shared by the slit of light in the tent's door and by the first cauldron, so both change
    /// together.
    /// </summary>
    private static readonly Vector3 Witchlight = Mix(Palette.GrassSun, new(0.4f, 1, 0.4f), 0.7f);

    public IEnumerable<string> Sources => [Folder];

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        [.. Staged("hunters-hut", 2, HuntersHut), .. Staged("shaman-tent", 2, ShamanTent), .. Staged("painters-den", 2, PaintersDen)];

    /// <summary>
    /// The foot stands at the origin, so that HuntersHut can lean the spear before moving it to its
    /// side of the tent.
    /// </summary>
    private static Sculpt Spear(float length) => Pole(V(0, 0, 0), V(0, length, 0), 0.06f, Palette.WoodCut, 5, 1).Add(Bead(0.36f, 0.7f, Palette.StoneSun).Scale(1, 1, 0.4f), V(0, length + 0.25f, 0)).Add(Binding(V(0, length - 0.05f, 0), Vector3.UnitY, 0.13f, Palette.Ochre));

    /// <summary>A tent between two spears. It gets a target that nobody has hit yet, and a room for trophies.</summary>
    private static Sculpt HuntersHut(int stage)
    {
        var hut = Cone(1.4f, 2.9f, Buckskin, Palette.Hide, Palette.Ochre).Add(Portal(0.8f, 1.25f, Palette.HideRed, 0.7f), V(0, 0, 1.02f)).Add(Antlers(0.85f).Add(Blob(0.17f, 0.22f, 0.15f, Palette.Bone)), V(0, 1.5f, 1.2f));
        // The paintings go on before the bend and the move, so they follow the hide. The spears
        // come after both and keep their own places: the door ends up at z 1.02 - 0.55 = 0.47, the
        // spears at 0.15.
        hut.Daub(Mammoth(0.55f, Palette.HideRed), V(0, 0.85f, 0), -0.85f).Daub(Hand(0.45f, Palette.White), V(0, 0.85f, 0), 0.85f).Bend(0.02f).Move(0, 0, -0.55f).Add(Pair(s => Spear(2.3f).Lean(0, -s * 0.1f).Move(s * 1.35f, 0, 0.15f)));
        // Target and pelt share the place -1.35, 1.3, so the second spot below fits at any stage.
        // The rings shrink from 0.48 to 0.32 and 0.16, and each lies 0.02 further forward, so that
        // no two share a plane.
        if (stage >= 1)
            hut.Put(Boards(1.1f, 1.15f, 1.35f).Add(Many(3, i => Dot(0.48f - i * 0.16f, i == 1 ? Palette.White : Palette.Ochre, 10).Move(0, 0.68f, 0.1f + i * 0.02f))).Add(Pole(V(0.42f, 1.1f, 0), V(0.5f, 1.4f, 0.6f), 0.04f, Palette.WoodCut).Add(Bead(0.2f, 0.26f, Palette.Sky), V(0.5f, 1.4f, 0.6f))).Lean(-0.25f, 0), -1.35f, 1.3f, 0.25f);
        else
            hut.Put(Pelt(0.9f, Palette.Hide).Lean(-Tau / 4, 0).Move(0, 0.05f, 0), -1.35f, 1.3f);
        if (stage == 2)
            hut.Put(Cone(0.7f, 1.9f, Palette.Ochre, Brick, Palette.White), -1.28f, -1.3f).Add(Post(2.5f, 0.13f).Add(Trophy(0.72f), V(0, 2.6f, 0.1f)), V(1.35f, 0, -1.2f));
        hut.Put(Stump(0.32f, 0.42f).Add(Bone(V(-0.2f, 0.5f, 0), V(0.2f, 0.5f, 0.1f), 0.06f)), 1.5f, 1.45f);
        // The last two numbers of a spot repeat where its thing was put: 1.5, 1.45 is the stump
        // and -1.35, 1.3 the target or pelt. Move them together.
        return hut.Spot("groundCutting_idles", 0.78f, 1.55f, 1.5f, 1.45f).Spot("groundCutting_idles", -0.35f, 1.6f, -1.35f, 1.3f).Spot("lumbering", 1.25f, 0.72f, 1.5f, 1.45f);
    }

    /// <summary>
    /// The bubbles sit at 0.5 in a bowl that is raised by 0.2, which gives the 0.7 of the anchor.
    /// Change one of the three and the others must follow.
    /// </summary>
    private static Sculpt Brew(Vector3 colour) => Hearth(0.3f, 0.35f).Add(Bowl(0.42f, 0.5f, Palette.StoneDeep, colour).Add(Shining(Many(3, i => Blob(0.1f, 0.09f, 0.1f, Mix(colour, Palette.White, 0.3f)).MoveTo(Round(i * 2.2f, 0.17f, 0.5f))))), V(0, 0.2f, 0)).Anchor("bubbles", V(0, 0.7f, 0));

    /// <summary>A purple tent with a mobile of bones. The light inside is green; nobody asks. It gets a second cauldron and pipes for smoke that sings.</summary>
    private static Sculpt ShamanTent(int stage)
    {
        // The colours alternate by i % 2, so the number of panels has to stay even, or two alike
        // would meet where the ring closes.
        var tent = Panels([(1.35f, 0), (1.42f, 0.35f), (1.25f, 1.1f), (0.8f, 1.85f), (0.42f, 2.5f), (0.2f, 3.1f), (0, 3.7f)], 12, (i, row) => row == 0 ? Palette.Glow : Mix(Palette.Violet, Palette.Pink, i % 2 * 0.22f), 45);
        tent.Daub(Moon(0.2f, Palette.Glow), V(0.05f, 1.85f, 0)).Daub(Star(0.26f, Palette.Glow), V(0, 1, 0), 0.8f).Daub(Star(0.2f, Palette.White), V(0, 1.15f, 0), -0.8f).Add(Bead(0.3f, 0.36f, Palette.Glow, Finish.Glow), V(0, 3.7f, 0));
        tent.Add(Portal(0.85f, 1.3f, Night, 0.6f).Daub(Shining(Dot(0.34f, Witchlight, 10).Scale(1, 1.6f, 1)), V(0, 0.6f, 0)), V(0, 0, 1.15f)).Bend(-0.24f, 2).Move(0, 0, -0.55f);
        tent.Add(Tube([V(1.7f, 0, -0.3f), V(1.82f, 1.7f, -0.3f), V(1.55f, 2.6f, -0.1f), V(0.85f, 2.75f, 0.1f)], [0.11f, 0.09f, 0.07f, 0.05f], 5, Beam));
        // The ropes must end on the bent pole above. Their tops come to 2.22 + 0.5 = 2.72 at x
        // 0.95 and 1.92 + 0.7 = 2.62 at x 1.43, which is where the pole runs.
        tent.Add(Many(2, i => Rope(V(0, 0.5f + i * 0.2f, 0), default).Add(Bone(V(-0.16f, 0.04f, 0), V(0.16f, -0.04f, 0), 0.055f)).Move(0.95f + i * 0.48f, 2.22f - i * 0.3f, 0.08f - i * 0.14f)));
        tent.Put(Brew(Witchlight), -1.4f, 1.3f).Put(stage == 0 ? Mushroom(0.3f, Palette.Ochre).Put(Mushroom(0.2f, Palette.Violet), -0.35f, 0.3f) : Brew(Palette.Pink), 1.4f, 1.3f);
        // The pipes are 3.2, 2.55 and 1.9 high, and the faces use the same step of 0.65, so they
        // stay 0.48 below each top.
        if (stage == 2)
            tent.Add(Many(3, i => Chimney(0, 3.2f - i * 0.65f, 0.19f, Gay[i * 2]).Daub(OpenEyes(0.08f, 0.06f).Add(Dot(0.07f, Palette.Dark, 6).Move(0, -0.17f, 0)), V(0, 2.72f - i * 0.65f, 0)).Move(-1.35f - i * 0.19f, 0, -1.55f + i * 0.6f))).Anchor("glitter", V(-1.5f, 3.1f, -1));
        return tent.Spot("cooking", -0.58f, 1.5f, -1.4f, 1.3f).Spot("cooking", 0.55f, 1.5f, 1.4f, 1.3f).Spot("praying", 1.55f, 0.45f, 0, -0.5f);
    }

    /// <summary>Half cave, half hut, and hands in six colours. It gets a brighter lamp and a bench for visitors.</summary>
    private static Sculpt PaintersDen(int stage)
    {
        // Whole-number division gives two rows of three hands. The term i * 5 % 3 - 1 runs -1, 1,
        // 0, so neighbours in a row lean differently. Gay needs at least six entries here.
        var den = Menhir(2.4f, 2.7f, 2, Plaster).Scale(1, 1, 0.9f).Daub(Many(6, i => Hand(0.62f, Gay[i]).Lean(0, (i * 5 % 3 - 1) * 0.25f).Move((i % 3 - 1) * 0.6f, i / 3 * 0.75f, 0)), V(-0.05f, 0.85f, 0)).Move(-0.75f, 0, -1.15f);
        den.Put(Lathe([(0.85f, 0), (0.9f, 0.7f), (0.8f, 1.6f)], 10, Loam, 50).Add(Hat(1.05f, 1.5f, 2.7f, Palette.Sky, 0.35f, 3)).Add(Portal(0.7f, 1.2f, Palette.Ochre, 0.4f), V(0, 0, 0.78f))
            .Add(Pole(V(0, 2.5f, 0), V(0.15f, 3.1f, 0), 0.07f, Palette.WoodCut)).Add(Bead(0.34f, 0.6f, Palette.Ochre).Lean(0, -0.25f), V(0.2f, 3.3f, 0)), 0.98f, -0.95f);
        den.Put(Cobble(0.9f, 3), -1.55f, -1.5f).Put(Cobble(0.55f, 5), 0.25f, -0.25f).Add(Cobble(1.1f, 2), V(-0.35f, 2.3f, -1.35f)).Add(Many(6, i => Flagstone(0.12f + i % 3 * 0.05f, i, 0.03f, Gay[i]).MoveTo(V(-0.2f, 0, 0.9f) + Round(i * 2.4f, 0.3f + i * 0.1f, 0))));
        den.Add(Many(6, i => Bowl(0.2f, 0.24f, Plaster, Gay[i], 6).Move(-1.72f + i % 3 * 0.42f + i / 3 * 0.15f, 0, 1.25f + i / 3 * 0.43f)));
        // Both anchors are set on the post before it is put in place, so their heights count from
        // its foot and they travel with it.
        if (stage >= 1)
            den.Put(Post(1.9f, 0.08f).Add(Bowl(0.3f, 0.2f, Palette.White, Palette.Glow).Add(Flames(0.85f), V(0, 0.15f, 0)), V(0, 1.85f, 0)).Anchor("light", V(0, 2.3f, 0.1f)).Anchor("fire", V(0, 2.2f, 0)), -1.72f, 0.1f);
        // The painting and the legs of the easel are joined first and leaned as one, so that the
        // board stays on its legs.
        if (stage == 2)
            den.Put(Bench(1.4f, 0.45f, 0.42f).Add(Pair(s => Blob(0.26f, 0.1f, 0.2f, Gay[3 + (int)s]).Move(s * 0.35f, 0.47f, 0))), 1.15f, 1.68f)
                .Put(Block(0.8f, 0.7f, 0.08f, 0, Palette.Bone).Daub(Mammoth(0.55f, Palette.Ochre), V(-0.05f, 0.04f, 0)).Move(0, 0.9f, 0.08f).Add(Pair(s => Pole(V(s * 0.35f, 0, 0), V(s * 0.05f, 1.5f, 0), 0.05f, Beam))).Lean(-0.25f, 0), 1.52f, 0.8f, -0.2f);
        return den.Spot("cooking", -1, 0.15f, -0.9f, -1).Spot("cooking", -0.15f, 0.15f, -0.4f, -1).Spot("groundTake_idles", -0.15f, 1.3f, -1, 1.4f);
    }
}
