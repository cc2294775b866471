/*
 * Builds four huts and a long house that grows in stages, each under a name in Models. A hut
 * method makes walls and roof around the origin, paints them, and moves the body back a little;
 * only then does it add the door and the BoneArch in front, so their positions are final ones.
 * Things on the ground follow, and Bend comes last so that it works on the whole group. Calls
 * whose result is dropped rely on the sculpt being changed in place.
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

/// <summary>Where people live.</summary>
public sealed class Dwellings : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// LongHouse takes a stage number and so goes through Staged, whose entries are spread into the
    /// same list; the huts are plain methods.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        [("grass-hut", StrawHut), ("grass-hut-1", HideHut), ("grass-hut-2", PlankHut), ("grass-hut-3", ClayHut), .. Staged("long-house", 2, LongHouse)];

    /// <summary>The family takes its gate along into every new hut.</summary>
    private static Sculpt BoneArch(float z) => Pair(s => Tusk(V(s * 0.62f, 0, z), V(s * -0.08f, 1.78f, z), V(s * 0.36f, 0.2f, 0.05f), 0.15f, 6, 5)).Put(Flagstone(0.34f, 2), 0, 1.68f);

    private static Sculpt StrawHut()
    {
        // Wall panels alternate between a straw share of 0.3 and 0.8, which makes stripes. The
        // roof is 1.72 wide against at most 1.4 for the wall, so the eaves stand out.
        var hut = Panels([(1.36f, 0), (1.4f, 0.5f), (1.3f, 1.3f)], 18, (i, _) => Mix(Tones.StrawOld, Palette.Straw, 0.3f + i % 2 * 0.5f), 15).Add(Hat(1.72f, 0.8f, 2.95f, Palette.Straw, 0.85f)).Add(Topknot(2.98f, Palette.Ochre));
        hut.Move(0, 0, -0.15f).Add(Portal(0.9f, 1.4f, Palette.Straw), V(0, 0, 1.15f)).Add(BoneArch(1.55f));
        // The smoke anchor repeats the -0.15 by which the hut was moved, since it is added after
        // that Move; change both together.
        return hut.Put(Jar(0.6f, Brick, Palette.Bone), 1.35f, 1.35f).Put(Firewood(2, 0.6f), -1.35f, 1.35f, -0.5f).Anchor("smoke", V(0, 3.3f, -0.15f)).Bend(0.09f, 1.7f);
    }

    /// <summary>Patched hides over a cage of poles.</summary>
    private static Sculpt HideHut()
    {
        (float Radius, float Height)[] dome = [(1.55f, 0), (1.62f, 0.7f), (1.48f, 1.45f), (1.1f, 2.15f), (0.6f, 2.62f), (0.16f, 2.85f)];
        Vector3[] hides = [Buckskin, Palette.Hide, Plaster, Mix(Palette.Hide, Palette.Flame, 0.25f), Buckskin];
        // Picks a hide so that patches are two panels wide and two rows high, with every other
        // pair shifted by a row, like bricks. Panel 0 gets hides 0, 0, 1, 1, 2 from the bottom up;
        // panels 1 and 2 get 2, 3, 3, 4, 4.
        var hut = Panels(dome, 14, (i, row) => hides[((i + 1) / 2 * 2 + (row + (i + 1) / 2 % 2) / 2) % 5]).Frieze(0.55f, 0.2f, 12, Palette.Ochre, Palette.White, 0.75f);
        hut.Daub(Sun(0.36f, Palette.Ochre, Palette.Glow), V(0, 2.15f, 1), 0, 0.6f).Daub(Hand(0.5f, Palette.White), Round(0.9f, 1.4f, 1.5f), 0.9f, 0.3f).Daub(Spiral(0.26f, Palette.HideRed), Round(-0.9f, 1.4f, 1.5f), -0.9f, 0.3f);
        // The pattern "is var a" always matches and only names the angle. The half step keeps
        // poles away from angle 0, where the door is; the nearest stand about 26 degrees off. A
        // pole follows the dome 0.03 outside it, then its negative last radius carries it across
        // the middle, so the tips cross above the roof. The seven widths match six dome rings plus
        // the tip; a new ring needs a new width.
        hut.Add(Many(7, i => (i + 0.5f) * Tau / 7 is var a
            ? Tube([.. dome.Select(ring => Round(a, ring.Radius + 0.03f, ring.Height)), Round(a + 0.5f, -0.45f, 3.45f)], [0.08f, 0.08f, 0.075f, 0.07f, 0.07f, 0.06f, 0.05f], 4, Beam).Add(Cobble(0.42f, i).MoveTo(Round(a, 1.6f, 0)))
            : new()));
        hut.Add(Binding(V(0, 2.92f, 0), Vector3.UnitY, 0.26f, Palette.Ochre)).Move(0, 0, -0.15f).Add(Portal(0.9f, 1.4f, Palette.HideRed), V(0, 0, 1.27f)).Add(BoneArch(1.66f));
        return hut.Put(Jar(0.6f, Brick, Palette.Bone), 1.5f, 1.45f).Put(Hamper(0.3f, Palette.Ochre), -1.45f, 1.45f).Anchor("smoke", V(0, 3.2f, -0.15f)).Bend(-0.05f, 1.5f);
    }

    /// <summary>Planks under a steep roof of shingles, with a window in the gable.</summary>
    private static Sculpt PlankHut()
    {
        // The front and back walls have gables up to 3.1, while the side walls are level at 1.45
        // and turned a quarter. Corner posts are added after that turn, so they are placed in the
        // hut's own directions.
        var hut = Pair(z => Boards(2.75f, 1.5f, 3.1f).Move(0, 0, z * 1.2f)).Add(Pair(x => Boards(2.4f, 1.45f, 1.45f).Turn(Tau / 4).Move(x * 1.35f, 0, 0).Add(Pair(z => Post(1.5f, 0.14f).Move(x * 1.36f, 0, z * 1.22f)))));
        // The middle of a window needs a plank to hang on, and behind them all it is dark.
        hut.Daub(Window(0.2f, Palette.Sky), V(0.04f, 2.2f, 0));
        // This dark core keeps inside the boards, at 1.28 against 1.35 and 1.12 against 1.2, and
        // below the ridge at 3.35. If it grew past them it would show through the walls.
        hut.Add(Hull([.. from z in new[] { -1.12f, 1.12f } from p in new[] { V(1.28f, 0, z), V(1.28f, 1.7f, z), V(0, 3.2f, z), V(-1.28f, 1.7f, z), V(-1.28f, 0, z) } select p], Mix(Timber, Palette.Dark, 0.45f)));
        // The quarter turn makes the ridge run from front to back, in line with the gables; the
        // long house leaves it out.
        hut.Add(Saddle(2.7f, 3.5f, 1.3f, 3.35f, Mix(Palette.Water, Palette.Fir, 0.45f)).Turn(Tau / 4)).Move(0, 0, -0.2f);
        hut.Add(Portal(0.9f, 1.4f, Palette.Sky, 0.3f), V(0, 0, 1.02f)).Add(BoneArch(1.36f)).Add(Antlers(0.5f), V(0, 2.6f, 1.2f));
        hut.Put(Bench(0.8f, 0.36f, 0.4f), -1.35f, 1.5f).Put(Firewood(3, 0.55f), 1.4f, 1.45f);
        return hut.Add(Chimney(2.2f, 3.5f, 0.22f, Boulder), V(0.7f, 0, -0.8f)).Bend(0.018f);
    }

    /// <summary>White plaster, a red roof, lit windows and a chimney.</summary>
    private static Sculpt ClayHut()
    {
        var hut = Panels([(1.5f, 0), (1.6f, 0.35f), (1.6f, 0.95f), (1.48f, 1.7f), (1.3f, 2.3f)], 16, (_, row) => row == 0 ? Brick : Plaster, 50).Frieze(0.52f, 0.15f, 16, Palette.Sky, Palette.Ochre, 0.55f);
        // None of the four turns is near 0, which keeps the windows clear of the door.
        foreach (var turn in new[] { -0.8f, 0.8f, 2.3f, -2.3f })
            hut.Daub(Window(0.2f, Palette.Sky), V(0, 1.2f, 0), turn);
        // The chimney is added before the Move here and shifts back with the hut, unlike that of
        // PlankHut.
        hut.Add(Hat(1.7f, 1.98f, 3.75f, Mix(Palette.Ochre, Palette.Flame, 0.45f), 0.45f)).Add(Blob(0.2f, 0.24f, 0.2f, Palette.Glow), V(0, 3.85f, 0)).Add(Chimney(2.3f, 3.85f, 0.28f, Plaster), V(-0.9f, 0, 0.1f));
        // The three door stripes stand 0.25 apart, and the middle one reaches 1.27 instead of
        // 1.18, so their tops form an arch.
        hut.Move(0, 0, -0.2f).Add(Portal(0.9f, 1.4f, Brick).Daub(Many(3, i => Dash(i * 0.25f - 0.25f, 0.03f, i * 0.25f - 0.25f, i == 1 ? 1.27f : 1.18f, 0.23f, Palette.Sky)).Add(Dot(0.06f, Palette.Glow, 5).Move(0.22f, 0.65f, 0.02f)), default), V(0, 0, 1.22f)).Add(BoneArch(1.62f));
        return hut.Add(Pair(s => Bowl(0.28f, 0.3f, Brick, Palette.Soil, 6).Add(Bloom(0.62f, 0.26f, s > 0 ? Palette.Pink : Palette.Glow, Palette.White)).Move(s * 1.45f, 0, 1.5f))).Bend(0.05f, 1.6f);
    }

    /// <summary>Room for everybody under a meadow. It gets a floor of warm stones with lit windows, then carved beams.</summary>
    private static Sculpt LongHouse(int stage)
    {
        // The walls reach up to 1.825 and the gable prism starts at 1.7, so they overlap and leave
        // no slit.
        var house = Block(5.1f, 1.95f, 2.5f, 0.25f, stage == 0 ? Loam : Plaster).Move(0, 0.85f, 0).Add(Hull([.. from x in new[] { -2.45f, 2.45f } from p in new[] { V(x, 1.7f, 1.15f), V(x, 1.7f, -1.15f), V(x, 2.9f, 0) } select p], Timber));
        foreach (var x in new[] { -1.9f, -1.05f, 1.05f, 1.9f })
            house.Daub(stage == 0 ? Dot(0.2f, Palette.Dark) : Window(0.18f, stage == 1 ? Beam : Palette.Ochre), V(x, 0.98f, 0));
        house.Add(Pair(z => Many(4, i => Post(1.8f, 0.12f).Move(new[] { -2.45f, -1.47f, 1.47f, 2.45f }[i], 0, z * 1.25f))));
        house.Add(Saddle(5.5f, 2.8f, 1.85f, 3.15f, Moss)).Add(Pair(s => Chimney(2.7f, 3.6f, 0.22f, stage == 0 ? Loam : Brick).Move(s * 1.95f, 0, -0.25f)));
        house.Add(Many(3, i => Flowers(i * 3 % 4).Lean(0.6f, 0).Move(i * 1.6f - 1.7f, 2.6f + (i == 1 ? -0.02f : 0.08f), 0.72f))).Add(Portal(0.95f, 1.4f, Timber), V(0, 0, 1.2f)).Move(0, 0, -0.4f);
        // Stages build on each other through early returns. Stage 0 ends here with a single
        // flagstone and firewood, things the later stages do not get; stage 1 ends after the
        // floor; any higher stage goes on to the posts, tusks and trophy.
        if (stage == 0)
            return house.Put(Flagstone(0.4f, 1), 0, 1.45f).Put(Firewood(3, 0.6f), 2.1f, 1.35f);
        house.Add(Many(7, i => Flagstone(0.46f, i, 0.16f, Mix(Brick, Loam, i % 2 * 0.6f)).Move((i - 3) * 0.8f, 0, 1.4f))).Add(Pelt(0.9f, Palette.Bone).Lean(-Tau / 4, 0), V(-1.6f, 0.19f, 1.4f)).Add(Hamper(0.28f, Palette.Flame), V(1.7f, 0.16f, 1.35f));
        if (stage == 1)
            return house;
        // The posts stand at 0.15, on the 0.16 thick floor stones. Their last argument becomes 0
        // and 2, so the two differ.
        house.Add(Pair(s => StoryPost(3, 1 + (int)s).Move(s * 0.88f, 0.15f, 1.45f)));
        return house.Add(Pair(s => Tusk(V(s * 2.6f, 3.15f, -0.4f), V(s * 2.6f, 4.2f, -0.4f), V(s * 0.42f, -0.05f, 0), 0.2f, 5, 5, Palette.Ochre))).Add(Trophy(0.6f), V(0, 3.3f, -0.1f));
    }
}
