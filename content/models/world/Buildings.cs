/*
 * Sculpts the fire place, the cave, the watch towers and the shrines. Models pairs each name with
 * a function, and the tower and the shrine are listed once for each border state. Each method
 * starts from one sculpt, adds pieces to it in place and returns it, in some cases with named
 * anchors for effects such as fire and smoke. Colour is often worked out from a point's position,
 * so it matters whether a piece is painted before or after it is moved or leaned.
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

/// <summary>What stands in the valley before anything is built: the fire, the cave, and the towers and shrines at the borders.</summary>
public sealed class Buildings : IModelFamily
{
    /// <summary>
    /// WatchTower and Shrine branch on this for what they show: asleep has no flames, charged has
    /// them, and free adds flags or flowers.
    /// </summary>
    private enum Border { Asleep, Charged, Free }

    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// The entries are functions, so listing the models builds no sculpt, and each call makes a
    /// fresh one that can be changed freely.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("fire-place", FirePlace),
        ("cave-entrance", Cave),
        ("watch-tower", () => WatchTower(Border.Asleep)),
        ("watch-tower-charged", () => WatchTower(Border.Charged)),
        ("watch-tower-free", () => WatchTower(Border.Free)),
        ("shrine", () => Shrine(Border.Asleep)),
        ("shrine-charged", () => Shrine(Border.Charged)),
        ("shrine-free", () => Shrine(Border.Free)),
    ];

    /// <summary>The heart of the village: a fire in sooty stones, a ham on the spit and three logs to sit on.</summary>
    private static Sculpt FirePlace()
    {
        // Soot fades with distance from the middle: a point .5 out is all soot, and one .75 out
        // has the stone's own colour.
        var place = Ring(9, 0.64f, 0.42f, Mix(Palette.StoneDeep, Palette.Stone, 0.35f)).Paint((p, c) => Mix(Soot, c, (new Vector2(p.X, p.Z).Length() - 0.5f) * 4));
        place.Add(Shining(Lathe([(0.58f, 0.05f), (0, 0.14f)], 9, Palette.Flame).Paint((p, c) => Mix(Palette.Ochre, Palette.Glow, (p.Y - 0.05f) * 9))));
        // Each stick's upper end is .3 further round than its foot, so the five lean into a twist
        // instead of meeting in a point.
        place.Add(Many(5, i => Pole(Round(i * Tau / 5 + 0.6f, 0.52f, 0.1f), Round(i * Tau / 5 + 0.9f, 0.16f, 0.42f), 0.085f, Palette.Bark))).Add(Flames(1.15f).Scale(1.15f, 1, 1.15f), V(0, 0.1f, 0));
        // The arms of each fork open from 1.08 to 1.42, and the spit at 1.26 lies between them.
        var spit = Pair(s => Post(1.15f, 0.07f).Add(Pair(z => Pole(V(0, 1.08f, 0), V(0, 1.42f, z * 0.15f), 0.05f, Beam, 4))).Move(s * 0.86f, 0, 0));
        spit.Add(Pole(V(-1.02f, 1.26f, 0), V(1.02f, 1.26f, 0), 0.045f, Palette.WoodCut, 4, 1)).Add(Bone(V(0.2f, 1.26f, 0), V(0.6f, 1.26f, 0), 0.075f));
        // The ham is turned on an upright axis and then laid along the spit. Painting comes after
        // the lean, so the shading runs from its underside to its top, and before the lift to
        // 1.26, so p.Y is still measured from its middle.
        spit.Add(Lathe([(0, -0.42f), (0.2f, -0.35f), (0.28f, -0.12f), (0.22f, 0.16f), (0.09f, 0.38f)], 8, Brick, 70).Lean(0, -Tau / 4).Paint((p, c) => Mix(Palette.HideRed, c, p.Y * 3 + 0.5f)), V(-0.1f, 1.26f, 0));
        place.Add(spit, V(0, 0, -0.12f));
        // Logs lie behind and to both sides, which keeps the front open. The cast cuts towards
        // zero, so the three logs get 5, 3 and 1 and are not alike.
        foreach (var angle in new[] { MathF.PI, 1.62f, -1.62f })
            place.Add(Log(V(-0.78f, 0, 0), V(0.78f, 0, 0), 0.22f, Timber, 7, (int)angle + 2, 0.95f).Scale(1, 0.72f, 1.1f), Round(angle, 1.62f, 0.12f), angle);
        place.Put(Firewood(2, 0.6f, 0.12f), 1.5f, -1.55f, -0.7f).Put(Hamper(0.24f, Palette.Ochre), -1.4f, -1.45f).Put(Jar(0.45f, Brick, Palette.Bone), -1.72f, -1.2f);
        return place.Anchor("fire", V(0, 0.5f, 0)).Anchor("smoke", V(0, 1.6f, -0.1f));
    }

    /// <summary>A mossy hill of boulders with a gate of tusks. Somebody has begun to paint it, and somebody looks out of the dark.</summary>
    private static Sculpt Cave()
    {
        // The seed settles colour, turn, roughness and moss, so a boulder comes out the same each
        // time. Moss is painted before the move, while heights are still the boulder's own: at h
        // 2.6 it starts near 1.92, shifted by the jitter. The warp comes after the move and lifts
        // whatever lies below -.3, so no boulder reaches deep under the ground.
        Sculpt Lump(float x, float y, float z, float w, float h, float d, int seed) =>
            Ball(V(w, h, d), 1, Mix(Boulder, Palette.Stone, 0.05f + 0.4f * Noise.Value(seed, 2)), 22).Turn(seed % 2 * MathF.PI).Roughen(MathF.Min(w, h) * 0.11f, seed).Mottle(0.04f, seed)
                .PaintFacets((p, c) => p.Y + Noise.Jitter(p, seed).X * h * 0.2f > h * 0.74f ? Mix(Moss, Palette.GrassSun, Noise.Value((int)(p.X * 9), seed) * 0.5f) : c).Move(x, y, z).Warp(p => p with { Y = MathF.Max(p.Y, -0.3f) });
        var cave = Lump(0, 1.2f, -0.65f, 2.3f, 2.6f, 1.75f, 1).Add(Lump(-1.9f, 0.6f, 0.3f, 1.08f, 1.6f, 1.25f, 2)).Add(Lump(1.92f, 0.5f, 0.3f, 1.05f, 1.45f, 1.25f, 3));
        cave.Add(Lump(-1.75f, 0.9f, -1.35f, 1.15f, 1.9f, 1.05f, 5)).Add(Lump(1.7f, 0.8f, -1.35f, 1.2f, 1.75f, 1.05f, 8)).Add(Lump(0.75f, 3.35f, -1.1f, 0.85f, 0.7f, 0.75f, 4));
        cave.Daub(Sun(0.36f, Palette.Ochre, Palette.Glow), V(-2.15f, 1.15f, 1.3f), -0.1f, 0.4f).Daub(Hand(0.55f, Palette.Ochre).Add(Hand(0.42f, Palette.White).Lean(0, -0.4f).Move(0.5f, -0.2f, 0)), V(1.9f, 1.05f, 1.3f), 0.1f, 0.3f);
        // The glowing pair in the gateway are the eyes that look out.
        cave.Add(Portal(1.85f, 2.15f, Beam, 1.4f, 0.19f).Roughen(0.03f).Daub(Shining(Pair(s => Dot(0.13f, Palette.Glow).Scale(1, 1.35f, 1).Move(s * 0.2f, 0, 0))), V(0.25f, 0.75f, 0)), V(0, 0, 0.68f));
        cave.Add(Pair(s => Tusk(V(s * 1.2f, 0, 1.8f), V(s * 0.85f, 2.35f, 1.55f), V(s * 0.55f, 0.15f, 0.2f), 0.23f, 7, 6, Palette.White).Add(Binding(V(s * 1.37f, 0.5f, 1.83f), V(s * 0.3f, 1, 0), 0.25f, Palette.Ochre)).Put(Cobble(0.6f, 3), s * 1.2f, 1.85f)));
        cave.Add(Trophy(0.9f), V(0, 2.75f, 1.25f)).Add(Pair(s => Brand(1.1f).Move(s * 2.65f, 0, 1.85f)));
        // The stones step across by .55, shrink, and shift forward by .28 at the middle one, for
        // an uneven path.
        cave.Add(Many(3, i => Flagstone(0.42f - i * 0.05f, i).Move(i * 0.55f - 0.5f, 0, 1.85f + i % 2 * 0.28f)));
        cave.Add(Many(3, i => Clump(0.95f - i * 0.15f, 0.7f, i, i == 1 ? Tones.Birch : Palette.Oak, 14).Move(-0.75f - i * 0.45f, 3.6f - i * 0.3f, -0.9f + i % 2 * 0.4f)));
        return cave.Add(Flowers(0), V(0.75f, 3.95f, -1)).Add(Flowers(3), V(-1.9f, 2.1f, 0.3f)).Put(Mushroom(0.2f, Palette.Ochre), 2.05f, 1.8f).Put(Flowers(1), -2, 1.9f);
    }

    /// <summary>A stout lookout under a red cap. An owl keeps the place until the beacon is lit; the flag goes up when the land is ours.</summary>
    private static Sculpt WatchTower(Border state)
    {
        const float floor = 1.85f;
        // A leg leans inwards as it rises: 1.42 from the middle at the ground and .865 at the
        // floor. The half step puts the legs on the diagonals and leaves the front free for the
        // ladder.
        static Vector3 Leg(int i, float y) => Round((i + 0.5f) * Tau / 4, 1.42f - y * 0.3f, y);
        // The brace runs to leg i + 1. For the last leg that is 4, which is a full turn on and so
        // the same place as leg 0.
        var tower = Many(4, i => Log(Leg(i, -0.05f), Leg(i, floor), 0.18f, Beam, 6, i).Add(Cobble(0.55f, i).MoveTo(Leg(i, 0))).Add(Binding(Leg(i, 1.3f), Vector3.UnitY, 0.22f))
            .Add(Pole(Leg(i, 0.45f), Leg(i + 1, 1.35f), 0.08f, Timber)).Add(Pole(Round((i + 0.5f) * Tau / 4, 0.82f, floor), Round((i + 0.5f) * Tau / 4, 0.66f, 3.3f), 0.075f, Timber)));
        // The outline climbs the outer wall to floor + .52, then drops inside to a deck at floor +
        // .35, where the ladder also ends. Keep the number of panels even, or two of one colour
        // meet where the ring closes.
        tower.Add(Panels([(0.7f, floor - 0.15f), (1.06f, floor - 0.1f), (1.04f, floor + 0.2f), (1.0f, floor + 0.34f), (0.94f, floor + 0.52f), (0.82f, floor + 0.52f), (0.8f, floor + 0.35f), (0, floor + 0.35f)], 14,
            (i, row) => row is 1 or 2 or 3 ? (i % 2 == 0 ? Palette.Ochre : Palette.White) : Palette.WoodCut, 20));
        tower.Add(Hat(1, 3.05f, 4.15f, Mix(Palette.Ochre, Palette.Flame, 0.12f), 0.3f, 3)).Add(Ladder(V(-0.1f, 0, 1.4f), V(-0.1f, floor + 0.35f, 1.08f), 0.5f, 5));
        tower.Add(Pole(V(0.7f, floor, 0.5f), V(1.2f, 2.5f, 0.85f), 0.07f, Beam)).Add(Bowl(0.27f, 0.22f, Palette.Stone, Soot), V(1.17f, 2.45f, 0.85f));
        // The owl sits in the beacon's bowl while it is unlit. Once flames take that spot, the owl
        // moves to the wall, and the fire and light anchors exist only then.
        if (state == Border.Asleep)
            tower.Add(Owl(0.62f), V(1.17f, 2.62f, 0.85f));
        else
            tower.Add(Flames(0.85f), V(1.17f, 2.62f, 0.85f)).Anchor("fire", V(1.17f, 2.8f, 0.85f)).Anchor("light", V(1.17f, 2.95f, 0.9f)).Add(Owl(0.55f), V(-0.72f, floor + 0.5f, 0.68f));
        // The bunting runs from the two front legs, 3 on the left and 0 on the right, to posts
        // whose tops lie near its far ends.
        if (state == Border.Free)
            tower.Add(Flag(1.15f, Palette.Sky, 1.15f), V(0, 4.1f, 0)).Add(Bunting(Leg(3, 1.6f), V(-1.35f, 0.55f, 1.35f), 3)).Add(Bunting(Leg(0, 1.6f), V(1.35f, 0.55f, 1.35f), 3)).Add(Pair(s => Post(0.65f, 0.06f).Move(s * 1.35f, 0, 1.35f)));
        else
            tower.Add(Pole(V(0, 4.1f, 0), V(0, 4.7f, 0), 0.055f, Timber, 4)).Add(Bead(0.2f, 0.22f, Palette.Glow), V(0, 4.7f, 0));
        return tower.Put(Flowers(1), 0.55f, 0.9f).Bend(-0.012f);
    }

    /// <summary>A stone that sleeps. Charged, it opens its eyes; with the land ours it beams, and wears flowers.</summary>
    private static Sculpt Shrine(Border state)
    {
        var ink = Mix(Palette.StoneDeep, Palette.Dark, 0.5f);
        // Moss reaches lower at the back and on the -X side: at z 0 it starts at 1.85 for x -.8
        // but at 2.25 for x .8. The rule is tested before the stone moves back by .25.
        var stone = Lathe([(0.85f, 0), (1.02f, 0.6f), (0.98f, 1.3f), (0.8f, 1.95f), (0.48f, 2.38f), (0, 2.52f)], 12, Boulder, 50).Scale(1, 1, 0.78f).Roughen(0.025f)
            .PaintFacets((p, c) => p.Y - p.X * 0.25f - p.Z * 0.3f > 2.05f ? Moss : c).Move(0, 0, -0.25f);
        var eye = state == Border.Asleep ? Bow(0.42f, 0.12f, 0.08f, ink) : Shining(Dot(0.23f, Palette.Glow, 10)).Add(Dot(0.11f, Palette.Dark).Move(0, 0, 0.03f));
        // The free mouth is a broad smile, .8 wide, that sags by .15 at its middle and swells
        // there from .05 to .27. Charged has a thin bow, and asleep a small dot.
        var mouth = state == Border.Free ? Stroke(6, t => ((t - 0.5f) * 0.8f, -0.6f * t * (1 - t)), t => 0.05f + 0.22f * MathF.Sin(t * MathF.PI), ink) : state == Border.Charged ? Bow(0.5f, 0.1f, 0.08f, ink) : Dot(0.1f, ink).Move(0, -0.05f, 0);
        // Adding a cheek changes the eye itself, so each side works on its own copy.
        stone.Daub(Pair(s => eye.Copy().Move(s * 0.38f, 0.42f, 0).Add(Dot(0.15f, Mix(Palette.Pink, Boulder, 0.3f)).Move(s * 0.6f, 0.02f, 0))).Add(mouth.Move(0, -0.25f, 0)), V(0, 1.2f, 0.5f), 0, 0.2f);
        stone.Add(Blob(0.2f, 0.24f, 0.22f, Palette.StoneSun), V(0, 1.28f, 0.56f)).Add(Pair(s => Blob(0.36f, 0.22f, 0.24f, Boulder).Lean(0, -s * 0.4f).Move(s * 0.5f, 0.38f, 0.48f).Put(Cobble(0.55f, 2 + (int)s), s * 1.05f, 0.2f)));
        stone.Put(Bowl(0.3f, 0.22f, Brick, Soot), 0, 1).Put(Flowers(1), 0.85f, 0.9f).Put(Mushroom(0.18f, Palette.Ochre), -0.85f, 0.85f);
        // Leaves early, so a sleeping shrine has neither flames nor an eyes anchor.
        if (state == Border.Asleep)
            return stone.Add(Tuft(2, Palette.Grass, 0.5f), V(0, 2.48f, -0.25f));
        stone.Add(Flames(0.5f), V(0, 0.2f, 1)).Anchor("eyes", V(0, 1.65f, 0.6f));
        // The index gives colours 0, 2 and 4 in turn. The ring is squeezed to .8 in depth and
        // moved back by .25 to follow the flattened stone.
        return state == Border.Free ? stone.Add(Many(7, i => Bloom(0.15f, 0.24f, Gay[i % 3 * 2 % 5], Palette.White).MoveTo(Round(i * Tau / 7, 0.66f, 2.1f) * V(1, 1, 0.8f) - V(0, 0, 0.25f)))) : stone;
    }
}
