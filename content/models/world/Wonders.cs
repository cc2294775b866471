/*
 * Builds landmark meshes in code, without a field that changes. Models pairs each name with a
 * function, and nothing is sculpted until that function is called. Most methods turn an outline
 * into a solid with Lathe or draw a Tube along points, then bend, roughen and colour it, and add
 * smaller pieces. Those calls change the sculpt in place and hand it back, which is why some chain
 * them and others drop the result. Order matters: a call affects what the sculpt holds at that
 * moment, so pieces added later escape it.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Landmarks that earth, fire and weather have made: arches, crystals, springs, the smoking mountain and the rainbow.</summary>
public sealed class Wonders : IModelFamily
{
    private static readonly Vector3
        Ash = Mix(Palette.StoneDeep, Palette.Dark, 0.3f),
        Chalk = Mix(Palette.White, Palette.StoneSun, 0.4f),
        Rust = Mix(Palette.Ochre, Palette.Hide, 0.55f),
        Ice = Mix(Palette.Mist, Palette.Sky, 0.3f),
        Lava = Mix(Palette.Flame, Palette.Ochre, 0.25f);

    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("red-arch", Arch), ("hoodoo-0", () => Hoodoo(4.2f, 1)), ("hoodoo-1", () => Hoodoo(2.9f, 5)),
        ("chalk-needle-0", () => Needle(6.5f, 2)), ("chalk-needle-1", () => Needle(4.2f, 6)),
        ("salt-pools", SaltPools), ("salt-crystals", () => Crystals(Mix(Palette.StoneSun, Palette.Pink, 0.5f), Palette.White, 2)),
        ("green-crystals", () => Crystals(Palette.Fir, Mix(Palette.WaterLight, Palette.Oak, 0.12f), 4)), ("ice-crystals", () => Crystals(Mix(Ice, Palette.Sky, 0.4f), Palette.White, 7)),
        ("amber-crystals", () => Crystals(Palette.Flame, Palette.Glow, 9)),
        ("mud-pot", () => Vent(Palette.Soil, Mix(Palette.Soil, Palette.Earth, 0.6f), false)), ("fire-vent", () => Vent(Ash, Lava, true)),
        ("basalt", Basalt), ("termite-hill", TermiteHill), ("volcano", Volcano), ("rainbow", Rainbow),
    ];

    /// <summary>
    /// Colours repeat every three bands of 0.7. Height 1.5 gives 1.5 / 0.7 = 2.14, band 2, the
    /// sandy mix. Just below ground the band is -1, whose remainder is also -1; the default arm
    /// catches it, so the cycle runs on unbroken.
    /// </summary>
    private static Vector3 Layered(float height) => ((int)MathF.Floor(height / 0.7f) % 3) switch { 0 => Mix(Rust, Palette.HideRed, 0.5f), 1 => Rust, _ => Mix(Rust, Palette.Sand, 0.5f) };

    /// <summary>Layers of soft stone below a hat of hard one.</summary>
    private static Sculpt Hoodoo(float height, int seed)
    {
        // Height is cut to whole rings: 2.9 gives 4. It must be at least 0.7, or the outline would
        // divide zero by zero.
        var rings = (int)(height / 0.7f);
        // The step of 0.7 equals the band height in Layered, so change both together. Radius
        // shrinks with the square root, fast at the foot and slowly above, and odd rings bulge by
        // 0.14. With 4 rings the radii start 1.05, 0.88 and end at 0.43.
        var outline = Enumerable.Range(0, rings + 1).Select(i => (1.05f - (0.62f * MathF.Sqrt(i / (float)rings)) + (i % 2 * 0.14f), (i * 0.7f) - 0.05f));
        return Lathe([.. outline], 7, Rust, 0).Roughen(0.09f, seed).PaintFacets((p, _) => Layered(p.Y)).Mottle(0.04f, seed)
            .Add(Rock(1.7f, 0.8f, 1.5f, seed, Mix(Palette.HideRed, Palette.Stone, 0.35f)), V(0.08f, (rings * 0.7f) + 0.15f, 0));
    }

    private static Sculpt Arch()
    {
        // Thirteen points cover half a turn, from x -3.3 to 3.3, with both feet sunk to -0.4 and
        // the crown at 5.5. Abs is needed because the sine of the last angle can round to just
        // below zero, and a fractional power of a negative number is NaN.
        Vector3[] bow = [.. Enumerable.Range(0, 13).Select(i => V(-3.3f * MathF.Cos(i * Tau / 24), (5.9f * MathF.Pow(MathF.Abs(MathF.Sin(i * Tau / 24)), 0.8f)) - 0.4f, 0))];
        // Thickness grows with the square of the distance from point 7, one past the crown at 6.
        // That makes the arch lopsided: 1.66 at the first foot, 0.68 at its thinnest, 1.18 at the
        // last foot.
        return Tube(bow, [.. Enumerable.Range(0, 13).Select(i => 0.68f + (0.02f * (i - 7) * (i - 7)))], 7, Rust, crease: 0).Roughen(0.17f, 2).PaintFacets((p, _) => Layered(p.Y)).Mottle(0.04f)
            .Add(Rock(1.9f, 1.3f, 1.6f, 3, Rust), V(4.3f, 0.3f, 0.9f)).Add(Rock(1.2f, 0.9f, 1.1f, 4, Rust), V(-4.3f, 0.2f, 1.1f));
    }

    /// <summary>
    /// Only the heights scale with the argument. The radii are fixed, so a lower needle comes out
    /// stouter, and the greenery is placed from the same height to stay on top.
    /// </summary>
    private static Sculpt Needle(float height, int seed) =>
        Lathe([(1.35f, -0.4f), (1.05f, height * 0.2f), (1.1f, height * 0.42f), (0.82f, height * 0.65f), (0.85f, height * 0.88f), (0.7f, height)], 7, Chalk, 0).Roughen(0.17f, seed).Mottle(0.04f, seed)
            .Add(Clump(1.9f, 0.7f, seed, Palette.Grass, 16), V(0, height, 0)).Add(Clump(0.9f, 0.9f, seed + 1, Palette.Oak, 14), V(0.3f, height + 0.55f, -0.1f))
            .Add(Rock(1.3f, 1.3f, 1.1f, seed, Chalk), V(1.2f, 0.1f, 0.6f));

    /// <summary>Basins above one another, each spilling into the next.</summary>
    private static Sculpt SaltPools()
    {
        var pools = new Sculpt();
        var seed = 0;
        // Basins run from the tallest at the back to the lowest in front.
        foreach (var (x, z, radius, height) in new[] { (0f, -1.7f, 1.7f, 3.1f), (-1.8f, -0.6f, 1.8f, 2.2f), (1.7f, -0.3f, 2f, 1.7f), (-0.6f, 1.2f, 2f, 1.1f), (-3.1f, 1.2f, 1.5f, 0.65f), (2.6f, 1.9f, 1.6f, 0.5f), (0.2f, 3f, 1.5f, 0.3f) })
        {
            // The water meets the inner lip exactly. That lip falls from height + 0.05 at 0.95 of
            // the radius to height - 0.06 at 0.84, so at 0.86 it stands at height - 0.04, the
            // water's own level. Change these numbers together.
            var basin = Lathe([(radius * 0.98f, -0.3f), (radius * 0.9f, height * 0.5f), (radius, height - 0.1f), (radius * 0.95f, height + 0.05f), (radius * 0.84f, height - 0.06f)], 14, Palette.White, 20)
                .Paint((p, c) => Mix(Mix(Palette.Sand, Palette.Pink, 0.22f), c, p.Y / height))
                .Add(Lathe([(radius * 0.86f, height - 0.04f), (radius * 0.55f, height - 0.04f), (0, height - 0.04f)], 14, Palette.Water)
                    .Paint((p, _) => Mix(Mix(Palette.Water, Palette.Sky, 0.3f), Palette.WaterLight, new Vector2(p.X, p.Z).Length() / radius)));
            // A copy made inside the loop, so each lambda captures its own phase and not the
            // shared counter.
            var phase = ++seed;
            // Rim and water are warped as one, so they still meet. The warp works around the
            // basin's own middle and must come before placing. The factor 5 has to stay whole, or
            // the wave would break where Atan2 jumps from pi to -pi.
            pools.Add(basin.Warp(p => p * V(1 + (0.07f * MathF.Sin((MathF.Atan2(p.X, p.Z) * 5) + phase)), 1, 0.85f)), V(x, 0, z));
        }
        return pools;
    }

    private static Sculpt Crystals(Vector3 foot, Vector3 tip, int seed)
    {
        var crystals = new Sculpt();
        for (var i = 0; i < 6; i++)
        {
            float tall = 2.3f - (i * 0.29f), thick = 0.2f + (tall * 0.1f);
            var shard = new Sculpt();
            foreach (var face in Lathe([(thick * 0.7f, -0.3f), (thick, tall * 0.75f), (0, tall)], 6, foot, 0).Paint((p, c) => Mix(c, tip, p.Y / tall)).Mottle(0.07f, i).Faces)
            {
                // Two of three sides shine from within; the third gives it a shadow.
                var middle = face.A.Position + face.B.Position + face.C.Position;
                // Adding Tau keeps the angle positive. Without it the cast would round toward zero
                // from both sides, and the side at angle 0 would count double. Angle 0.3 gives
                // 6.29, sector 6, plain; angle -1.57 gives 4.5, sector 4, glowing. The sum of the
                // corners will do for the middle, since only its direction counts.
                shard.Faces.Add((int)((MathF.Atan2(middle.X, middle.Z) + Tau) * 6 / Tau) % 3 == 0 ? face : face with { Finish = Finish.Glow });
            }
            // The first and tallest shard stands nearly upright in the centre. The others lean
            // more as they get shorter, and steps of 2.4 radians keep them from lining up.
            crystals.Add(shard.Lean(i == 0 ? 0.08f : 0.3f + (i * 0.06f), 0), Round((i * 2.4f) + seed, i == 0 ? 0 : 0.38f, 0), (i * 2.4f) + seed);
        }
        return crystals;
    }

    private static Sculpt Vent(Vector3 rim, Vector3 brew, bool glows)
    {
        // The filling is 0.62 wide at height 0.55, where the rim's inner slope is only 0.57 wide.
        // Its edge is buried in the wall, which hides gaps that roughening could open.
        var filling = Lathe([(0.62f, 0.55f), (0, 0.55f)], 9, brew).Add(Ball(V(0.22f, 0.2f, 0.22f), 0, brew * 1.12f, 80), V(0.15f, 0.58f, 0.1f));
        return Lathe([(1.3f, -0.1f), (0.9f, 0.3f), (0.72f, 0.7f), (0.52f, 0.5f)], 9, rim, 0).Roughen(0.06f).Mottle(0.06f).Add(glows ? Shining(filling) : filling);
    }

    private static Sculpt Basalt()
    {
        var columns = new Sculpt();
        for (var i = 0; i < 10; i++)
        {
            var height = 2.9f - (i * 0.24f) + (Noise.Value(i, 2) * 0.6f);
            // Distance grows with the square root of the index, so the columns stay evenly dense
            // from the centre to 1.26 at the last.
            columns.Add(Tube([V(0, -0.1f, 0), V(0, height, 0)], [0.42f, 0.4f], 6, Ash * (1 + (Noise.Value(i, 3) * 0.25f)), Mix(Ash, Palette.Stone, 0.5f), 0), Round(i * 2.4f, 0.42f * MathF.Sqrt(i), 0));
        }
        return columns;
    }

    private static Sculpt TermiteHill()
    {
        var hill = new Sculpt();
        // All feet are 0.62 wide and stand less than that from the centre, so the spires merge
        // into one hill.
        foreach (var (x, z, height) in new[] { (0f, 0f, 2.3f), (0.5f, 0.2f, 1.4f), (-0.4f, 0.3f, 0.9f) })
            hill.Add(Lathe([(0.62f, -0.1f), (0.36f, height * 0.4f), (0.22f, height * 0.85f), (0, height)], 6, Mix(Rust, Palette.Earth, 0.5f), 0).Roughen(0.06f), V(x, 0, z));
        return hill.Mottle(0.06f);
    }

    private static Sculpt Volcano()
    {
        (float Radius, float Height)[] outline = [(7.2f, -0.2f), (6f, 0.9f), (4.8f, 2.4f), (3.7f, 4.2f), (2.8f, 6.1f), (2.3f, 7.6f), (1.9f, 7.7f), (1.5f, 7f)];
        // Gullies run down between ribs. The lava takes some of them, through notches that it has cut into the rim.
        const float gap = Tau / 10, notch = 6.85f, level = 7.28f;
        (int Gully, int Lowest)[] streams = [(0, 0), (-1, 2), (2, 1)];
        // The cosine is 1 at every multiple of gap, which pulls the gullies in by 7 percent and
        // pushes the ribs between them out by as much. Corners above the notch and within 0.1 of a
        // stream's angle drop to it. Gully numbers must fit Atan2's range: the one at -36 degrees
        // is -1, not 9.
        Vector3 Ribbed(Vector3 p)
        {
            var angle = MathF.Atan2(p.X, p.Z);
            var isCut = p.Y > notch && streams.Any(stream => MathF.Abs(angle - (stream.Gully * gap)) < 0.1f);
            return (p * V(1, 0, 1) * (1 - (0.07f * MathF.Cos(angle * 10)))) + V(0, isCut ? notch : p.Y, 0);
        }
        // Ribbed compares exact heights and angles, so it has to run before Roughen shifts the
        // corners.
        var cone = Lathe(outline, 20, Ash, 0).Warp(Ribbed).Roughen(0.1f, 6).PaintFacets((p, c) => Mix(Palette.StoneDeep, Mix(c, Palette.HideRed, 0.3f), p.Y / 6)).Mottle(0.07f);
        var lava = Lathe([(1.8f, 7.25f), (0.9f, 7.3f), (0, 7.4f)], 12, Lava).Paint((p, c) => Mix(Palette.Glow, c, new Vector2(p.X, p.Z).Length() / 1.6f));
        foreach (var (gully, lowest) in streams)
        {
            // Each quad joins ring i to the next one up. Ring 7 stands for a place in the crater
            // pool, not for the last outline point. A stream with lowest 2 starts at height 2.5,
            // one with 0 at the foot.
            for (var i = lowest; i < 7; i++)
            {
                Vertex At(int ring, float side)
                {
                    // It fills the gully from side to side, and ends in a point.
                    var (radius, height) = ring == 7 ? (1.3f, level) : (outline[ring].Radius, MathF.Min(outline[ring].Height + 0.1f, level));
                    // A half width of 0.3 or 0.42, turned into an angle by dividing by the radius.
                    // The radius factor below follows the rock: 0.93 on the gully floor, 1.07 at a
                    // rib half a gap away. The extra 0.08 lifts the lava clear of it.
                    var aside = ring == lowest ? 0.01f : (0.3f + (ring % 2 * 0.12f)) / radius;
                    return new(Round((gully * gap) + (side * aside), (radius * (0.93f + (0.28f * aside / gap))) + 0.08f, height), Mix(Lava, Palette.Glow, ring == 7 ? 0.2f : (MathF.Min(ring, 5) / 8f) - (side * 0.2f)));
                }
                lava.Quad(At(i, -1), At(i, 1), At(i + 1, 1), At(i + 1, -1));
            }
        }
        return cone.Add(Shining(lava));
    }

    /// <summary>It leans back to face the viewer, and each foot stands in a cloud.</summary>
    private static Sculpt Rainbow()
    {
        Vector3[] colours = [Mix(Palette.Ochre, Palette.Pink, 0.5f), Palette.Flame, Palette.Glow, Mix(Palette.Oak, Palette.WaterLight, 0.3f), Palette.Sky, Palette.Violet];
        var bow = new Sculpt { Finish = Finish.Glow };
        for (var band = 0; band < colours.Length; band++)
            for (var i = 0; i < 28; i++)
            {
                // Edge 1 of a band has the same radius as edge 0 of the next, so the bands touch
                // without gaps, from 6.4 on the outside to 4.78 within.
                Vector3 At(int k, int edge) => V(-MathF.Cos(k * Tau / 56), MathF.Sin(k * Tau / 56), 0) * (6.4f - ((band + edge) * 0.27f));
                bow.Quad(At(i, 1), At(i + 1, 1), At(i + 1, 0), At(i, 0), Mix(colours[band], Palette.White, 0.25f));
            }
        // The bow leans before the clouds are added, so they stay upright.
        bow.Lean(-0.3f, 0);
        // Clouds centre on 5.6, the middle of the bow's width. Later puffs shrink and fall in turn
        // outside and inside it: 0, -0.3, 0.72, -0.9.
        foreach (var side in new[] { -1f, 1f })
            for (var i = 0; i < 4; i++)
                bow.Add(Shining(Ball(V(0.85f, 0.7f, 0.7f) * (1 - (i * 0.1f)), 1, Palette.White).Paint((p, c) => Mix(Mix(Palette.Mist, Palette.Violet, 0.15f), c, 0.4f + (p.Y * 1.3f)))), V(side * (5.6f + ((i % 2 == 0 ? 0.36f : -0.3f) * i)), i == 0 ? 0.75f : 0.4f, 0.2f + (i * 0.1f)));
        return bow;
    }
}
