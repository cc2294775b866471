/*
 * Builds the places where villagers gather stone, salt, amber, ochre, clay, ivory and bone. Each
 * builder returns a Supply, whose first sculpt is the crumbs or ground and whose others are
 * separate portions lying on it; whatever is joined with Add belongs to the same portion. Models
 * hands the builders to Supply.ModelsOf, which makes the named models, and Bake sends each sculpt
 * through Layers.BakePiledUp. Rubble and Footing supply the common ground, while the shapes
 * special to one material are mostly local functions inside its builder.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

/// <summary>Rocks, pits and bones that villagers break and dig in.</summary>
public sealed class Quarries : IModelFamily
{
    /// <summary>
    /// Shared tints: RockPile draws its stones from Slate, and TuskBog its frozen parts from Ice.
    /// </summary>
    private static readonly Vector3 Slate = Mix(Palette.Stone, Palette.Mist, 0.3f), Ice = Mix(Palette.WaterLight, Palette.Mist, 0.65f);

    public IEnumerable<string> Sources => Supply.Sources;

    /// <summary>
    /// Passes the builders themselves, not finished sculpts. A new quarry needs a builder that
    /// returns a Supply and an entry here.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models => Supply.ModelsOf(
        ("rockpile", RockPile),
        ("flintrock", Flint),
        ("salt-rock", Salt),
        ("marble-rock", Marble),
        ("obsidian-rock", Obsidian),
        ("copper-vein", CopperVein),
        ("amber-drift", AmberDrift),
        ("ochre-bank", OchreBank),
        ("claypit", ClayPit),
        ("tusk-bog", TuskBog),
        ("bone-heap", BoneHeap));

    public BakedSculpt Bake(Sculpt sculpt) => Layers.BakePiledUp(sculpt);

    /// <summary>Crumbs around the edge, which still tell what stood here when all is gone.</summary>
    private static Sculpt Rubble(int count, float wide, float deep, Vector3 colour) =>
        Many(count, i => Cobble(0.24f + (0.12f * Noise.Value(i, 2)), 0.17f, 0.24f, i, colour, 7).At(Oval(-1.9f + (i * 3.8f / (count - 1)), wide, deep, 3)));

    /// <summary>
    /// A low, wide stone, a tenth darker than the colour it is given, so that what stands on it
    /// sets itself off.
    /// </summary>
    private static Sculpt Footing(float wide, float deep, Vector3 colour) => Cobble(wide, 0.3f, deep, 5, colour * 0.9f, 24).Mottle(0.07f);

    /// <summary>
    /// The third cobble rests at y = 0.7 on the two beside each other below it, so the order of the
    /// arguments goes from the ground up. Rubble(5, ...) puts crumbs at the angles -1.9, -0.95, 0,
    /// 0.95 and 1.9; it divides by count - 1, so it needs a count of at least 2.
    /// </summary>
    private static Supply RockPile() => new(
        Rubble(5, 0.88f, 0.42f, Palette.StoneSun),
        Cobble(1.15f, 0.9f, 0.98f, 2, Slate, 22).Move(-0.42f, 0, -0.03f),
        Cobble(1.02f, 0.76f, 0.95f, 7, Mix(Slate, Palette.StoneDeep, 0.2f), 20).Move(0.5f, 0, 0),
        Cobble(0.95f, 0.72f, 0.82f, 4, Mix(Slate, Palette.StoneSun, 0.6f), 20).Move(0.06f, 0.7f, -0.1f),
        Footing(0.7f, 0.5f, Slate));

    /// <summary>A blade of stone whose facets catch the light in turn.</summary>
    private static Sculpt Shard(float width, float height, Vector3 dark, Vector3 gleam, float lean, int seed)
    {
        // The profile widens up to 55% of the height and then runs to a point. Starting at -0.15
        // keeps the foot below ground once the blade leans.
        var shard = Lathe([(width * 0.42f, -0.15f), (width * 0.55f, height * 0.55f), (0, height)], 5, dark, 0, seed * 0.37f, Finish.Leaf).Roughen(width * 0.1f, seed).Scale(1, 1, 0.8f);
        // Facets on the left above the widest ring get the full gleam, the others at most a noisy
        // share of it. Painting comes before Lean, so that the tests on X and Y see the upright
        // blade.
        return shard.PaintFacets((p, c) => p.X < 0 && p.Y > height * 0.55f ? gleam : Mix(c, gleam, 0.3f * Noise.Value((int)(p.X * 40), (int)(p.Z * 40)))).Lean(-0.08f, lean);
    }

    /// <summary>
    /// Common plan of Flint and Obsidian, scaled by the size of the main blade: for Obsidian, 0.8
    /// by 2.15, the second blade is 0.6 wide and 1.63 tall. The side blades lean opposite ways, and
    /// each has a small one joined to it, so three portions hold five blades.
    /// </summary>
    private static Supply Shards(Vector3 dark, Vector3 gleam, Vector3 bed, float wide, float tall) => new(
        Footing(1.7f, 1.45f, bed).Add(Rubble(5, 0.82f, 0.82f, dark)),
        Shard(wide, tall, dark, gleam, 0.05f, 1).Move(0, 0, -0.25f),
        Shard(wide * 0.75f, tall * 0.76f, dark, gleam, -0.3f, 2).Move(0.42f, 0, -0.05f).Add(Shard(wide * 0.5f, tall * 0.42f, dark, gleam, -0.25f, 5), V(0.35f, 0, 0.48f)),
        Shard(wide * 0.75f, tall * 0.7f, dark, gleam, 0.32f, 3).Move(-0.42f, 0, 0).Add(Shard(wide * 0.55f, tall * 0.46f, dark, gleam, 0.2f, 7), V(-0.2f, 0, 0.48f)));

    private static Supply Flint() => Shards(Mix(Palette.StoneDeep, Palette.Dark, 0.3f), Mix(Palette.Stone, Palette.Mist, 0.3f), Palette.StoneSun * 0.92f, 1.05f, 1.7f);

    /// <summary>
    /// Narrower and taller than Flint, with a violet sheen in place of a grey one.
    /// </summary>
    private static Supply Obsidian() => Shards(Mix(Palette.Dark, Palette.Violet, 0.12f) * 0.75f, Mix(Palette.Violet, Palette.Sky, 0.55f) * 0.85f, Palette.StoneDeep, 0.8f, 2.15f);

    private static Supply Salt()
    {
        // Strews small blocks through an ellipsoid. Every third one is pinkish, and sines of the
        // index tilt each by up to 0.4 radians, so that the crystals look grown and not stacked.
        static Sculpt Cubes(int count, Vector3 middle, Vector3 radii, int seed) => Strew(count, middle, radii, i =>
            As(Finish.Leaf, Block(0.3f, 0.3f, 0.3f, 0, i % 3 == 2 ? Mix(Palette.White, Palette.Pink, 0.3f) : Palette.White)).Lean(0.4f * MathF.Sin(i + seed), 0.4f * MathF.Cos(i * 2)).Turn(i + seed), seed);
        // A dark rock whose facets above 55% of its height turn white. The number of crystals
        // follows the width, cut down to a whole number: 1.45 gives 4, and 0.9 gives 2.
        static Sculpt Crusted(float width, float height, int seed) => Cobble(width, height, width * 0.9f, seed, Palette.StoneDeep, 24).PaintFacets((p, c) => p.Y > height * 0.55f ? Palette.White : c)
            .Add(Cubes((int)(width * 3), V(0, height * 0.6f, -0.05f), V(width * 0.33f, height * 0.42f, width * 0.3f), seed));
        return new(
            Patch(0.98f, 0.98f, 3, (0, 0.05f, Palette.White), (0.8f, 0.04f, Palette.Mist), (1, 0.01f, Palette.StoneSun)).Add(Rubble(4, 0.8f, 0.8f, Palette.Stone)),
            Crusted(1.45f, 1.3f, 3).Move(0, 0, -0.25f),
            Crusted(0.9f, 0.72f, 5).Move(0.5f, 0, 0.42f),
            Crusted(0.85f, 0.6f, 8).Move(-0.5f, 0, 0.46f),
            Footing(1, 0.8f, Palette.Stone));
    }

    /// <summary>Half rock, half quarry: it comes away in blocks.</summary>
    private static Supply Marble()
    {
        // Builds a block around its own middle, puts the veins on, and only then tapers, tilts and
        // lifts it.
        static Sculpt Veined(float width, float height, float depth, float turn)
        {
            var grey = Mix(Palette.Stone, Palette.WaterDeep, 0.2f);
            // Points are fractions of the face, so the same pattern fits any block. The thin side
            // vein starts on the second point of the main one, which makes it a fork.
            Sculpt Vein(float wide, float high) => Stroke(0.04f, grey, (-wide * 0.3f, -high * 0.38f), (-wide * 0.12f, -high * 0.05f), (wide * 0.14f, high * 0.06f), (wide * 0.27f, high * 0.38f)).Add(Stroke(0.025f, grey, (-wide * 0.12f, -high * 0.05f), (-wide * 0.24f, high * 0.28f)));
            // One vein lies on the front, and one is laid flat on top with the depth as its
            // height. Both float 0.012 off the stone so they aren't lost in its surface.
            return As(Finish.Leaf, Block(width, height, depth, 0.1f, Palette.White)).Add(Vein(width, height), V(0, 0, (depth / 2) + 0.012f)).Add(Vein(width, depth).Lean(-Tau / 4, 0), V(0, (height / 2) + 0.012f, 0))
                .Warp(p => p * (V(1, 1, 1) - (V(0.1f, 0, 0.1f) * p.Y / height))).Lean(-0.06f, turn * 0.2f).Turn(turn).Move(0, (height / 2) - 0.06f, 0);
        }
        var pale = Mix(Palette.White, Palette.Mist, 0.6f);
        return new(
            Footing(2.8f, 1.7f, Palette.StoneSun).Add(Rubble(6, 1.3f, 0.82f, Palette.White)),
            Cobble(1.7f, 1.75f, 1.1f, 6, pale, 18).Move(-0.35f, 0, -0.42f).Add(Veined(1, 1.25f, 0.8f, 0.2f), V(0, 0, -0.05f)),
            Veined(0.85f, 0.95f, 0.9f, -0.25f).Move(0.88f, 0, -0.1f),
            Veined(0.85f, 0.65f, 0.7f, 0.4f).Move(-0.8f, 0, 0.4f).Add(Veined(0.6f, 0.48f, 0.45f, -0.1f), V(0.3f, 0, 0.65f)));
    }

    private static Supply CopperVein()
    {
        Vector3 green = Mix(Palette.Fir, Palette.WaterLight, 0.45f) * V(0.8f, 1.15f, 1.05f), copper = Mix(Palette.Flame, Palette.Ochre, 0.35f);
        // Shapes the rock at unit size first and stretches it afterwards, so one set of band
        // heights serves every rock.
        Sculpt Striped(float width, float height, int seed)
        {
            // The profile has rings at 0.3, 0.48 and 0.56, the same heights at which the colours
            // change. Keep the two lists in step, or the green band will cut through facets.
            var rock = Lathe([(0.5f, -0.15f), (0.52f, 0.3f), (0.46f, 0.48f), (0.43f, 0.56f), (0.3f, 0.9f), (0, 1)], 8, Palette.Stone, 0, seed * 0.3f)
                .PaintFacets((p, c) => p.Y is > 0.3f and < 0.48f ? green : p.Y is > 0.48f and < 0.56f ? green * 0.7f : Mix(Palette.StoneDeep, c, p.Y + 0.3f)).Roughen(0.045f, seed).Mottle(0.07f, seed);
            // Adding a quarter of X to Y tilts the level bands into a slanting vein: a point at X
            // 0.5 and Y 0.4 ends up at 0.525 of the height. This must follow the painting, which
            // tests level heights. The copper lumps are added after the warp and keep their shape.
            return As(Finish.Leaf, rock).Warp(p => V(p.X * width, (p.Y + (p.X * 0.25f)) * height, p.Z * width * 0.8f))
                .Add(Strew((int)(width * 2.6f), V(0, height * 0.5f, 0), V(width * 0.4f, height * 0.45f, width * 0.34f), i => As(Finish.Leaf, Rock(0.36f, 0.3f, 0.3f, i, copper, 8)), seed));
        }
        return new(
            Footing(2.7f, 1.6f, Palette.StoneDeep).Add(Rubble(6, 1.3f, 0.82f, green)),
            Striped(1.7f, 1.7f, 1).Move(0, 0, -0.22f),
            Striped(1.1f, 1.1f, 4).Move(0.88f, 0, 0.25f),
            Striped(1.1f, 0.95f, 6).Move(-0.86f, 0, 0.3f));
    }

    private static Supply AmberDrift()
    {
        // Colours the lump around its own middle, brighter towards the top left, before Move
        // shifts the coordinates the colour depends on. Larger lumps are lifted more: a size of
        // 0.62 puts the middle at about 0.38.
        static Sculpt Amber(float size, float x, float z, int seed) =>
            As(Finish.Glow, Rock(size, size * 1.15f, size * 0.85f, seed, points: 12).PaintFacets((p, _) => Mix(Mix(Palette.Flame, Palette.Ochre, 0.4f), Palette.Glow, 0.4f + ((p.Y - p.X) / size * 1.5f)))).Move(x, 0.16f + (size * 0.35f), z);
        var bank = Patch(1, 0.52f, 3, (0, 0.24f, Palette.Sand), (0.7f, 0.17f, Mix(Palette.Sand, Palette.Earth, 0.4f)), (1, 0, Palette.Soil));
        // The dead branch has a side twig that starts on its second point, so the two join.
        bank.Add(Tube([V(-0.85f, 0.08f, -0.15f), V(-0.45f, 0.3f, -0.32f), V(0.1f, 0.32f, -0.36f), V(0.45f, 0.72f, -0.36f)], [0.14f, 0.12f, 0.09f, 0.04f], 5, Palette.Stone, Palette.Bone)).Add(Pole(V(-0.45f, 0.3f, -0.32f), V(-0.55f, 0.75f, -0.36f), 0.06f, Palette.Stone, 4)).Add(Tuft(2, Tones.Willow, 0.6f), V(0.78f, 0.05f, -0.15f));
        return new(bank, Amber(0.62f, 0, 0.02f, 1), Amber(0.4f, -0.55f, 0.12f, 4).Add(Amber(0.22f, -0.25f, 0.32f, 5)), Amber(0.42f, 0.52f, 0.1f, 7).Add(Amber(0.2f, 0.26f, 0.33f, 9)));
    }

    /// <summary>A small hill whose near side has been cut away, down through its layers.</summary>
    private static Supply OchreBank()
    {
        Vector3 red = Mix(Mix(Palette.Ochre, Palette.HideRed, 0.5f), Palette.Earth, 0.25f), yellow = Palette.Earth;
        (float X, float Top, float Z)[] edge = [(-1.02f, 0.08f, 0.25f), (-0.72f, 0.8f, 0.12f), (-0.3f, 1.12f, -0.12f), (0.18f, 1.05f, -0.05f), (0.62f, 0.72f, -0.08f), (1.02f, 0.08f, 0.28f)];
        (float From, float To, Vector3 Colour)[] layers = [(-0.05f, 0.35f, red), (0.35f, 0.48f, yellow), (0.48f, 0.85f, red), (0.85f, 1, Palette.Soil)];
        // The foot of the cut stands 0.3 further forward than its lip: point 2 goes from Z 0.18 at
        // the bottom to -0.12 at the top.
        Vector3 Cut(int i, float up) => V(edge[i].X, edge[i].Top * up, edge[i].Z + (0.3f * (1 - up)));
        // Step 1 is the crest, a little higher than the lip and set back; step 2 is the foot of
        // the far side. Each step draws the hill in by a fifth of its width.
        Vector3 Turf(int i, int step) => V(edge[i].X * (1 - (0.2f * step)), step == 1 ? edge[i].Top * 1.08f : -0.05f, (edge[i].Z * 0.3f) - (0.5f * step));
        var hill = new Sculpt { Finish = Finish.Leaf };
        // Six outline points make five slices, each with its four layers, a strip of turf and a
        // back.
        for (var i = 0; i + 1 < edge.Length; i++)
        {
            foreach (var (from, to, colour) in layers)
                hill.Quad(Cut(i, from), Cut(i + 1, from), Cut(i + 1, to), Cut(i, to), colour);
            // The turf starts at Cut(i, 1), the upper edge of the last layer, so no seam shows
            // along the lip.
            hill.Quad(Cut(i, 1), Cut(i + 1, 1), Turf(i + 1, 1), Turf(i, 1), Palette.Grass).Quad(Turf(i, 1), Turf(i + 1, 1), Turf(i + 1, 2), Turf(i, 2), Palette.GrassDeep);
        }
        static Sculpt Lump(float size, float x, float z, int seed) => As(Finish.Leaf, Cobble(size, size * 0.62f, size * 0.9f, seed, Mix(Palette.Ochre, Palette.Flame, 0.2f))).Move(x, 0, z);
        return new(
            hill.Roughen(0.035f, 2).Mottle(0.06f).Add(Tuft(2, Fresh), V(-0.4f, 1.05f, -0.3f)).Add(Tuft(5, Fresh), V(0.35f, 0.92f, -0.3f)).Add(Rubble(4, 0.85f, 0.9f, red)),
            Lump(0.6f, 0.05f, 0.68f, 1),
            Lump(0.52f, 0.62f, 0.62f, 4),
            Lump(0.55f, -0.55f, 0.68f, 8).Add(Lump(0.38f, 0.3f, 0.6f, 3).Move(0, 0.3f, 0)));
    }

    private static Supply ClayPit()
    {
        var clay = Mix(Palette.Hide, Palette.HideRed, 0.4f);
        // The floor is low, the rim rises to 0.24 at 82% of the radius, and the outer edge falls
        // back to the ground.
        var pit = Patch(1.5f, 1, 5, (0, 0.04f, Palette.Bark), (0.62f, 0.04f, Palette.HideRed * 0.8f), (0.82f, 0.24f, clay), (0.9f, 0.22f, Palette.Hide), (1, 0, Palette.HideRed));
        pit.Add(Patch(0.52f, 0.3f, 2, (0, 0.06f, Mix(Palette.Water, Palette.Mist, 0.5f)), (0.8f, 0.06f, Mix(Palette.Soil, Palette.Water, 0.5f)), (1, 0.05f, Palette.Bark)), V(-0.4f, 0, 0.15f));
        pit.Add(Pole(V(-0.85f, 0.1f, -0.5f), V(-1, 1.2f, -0.62f), 0.045f, Timber).Add(Block(0.3f, 0.4f, 0.05f, 0, Palette.WoodCut).Lean(-0.1f, 0.13f), V(-0.87f, 0.3f, -0.5f)));
        // Wet clay catches light at the top left, so the colour is set before Turn. Turning by x *
        // 5 gives each lump its own angle without a further argument.
        Sculpt Lump(float size, float x, float y, float z) => As(Finish.Leaf, Block(size * 1.9f, size * 1.25f, size * 1.5f, size * 0.3f, Palette.Hide, 50)).Roughen(0.03f, 3)
            .Paint((p, c) => Mix(clay, Mix(c, Palette.Skin, 0.25f), 0.5f + ((p.Y - (p.X * 0.4f)) / size))).Turn(x * 5).Move(x, y + (size * 0.55f), z);
        // The last lump sits at height 0.48 between the first two, so it lies on top of them.
        return new(pit, Lump(0.42f, 0.3f, 0, -0.28f), Lump(0.38f, 0.9f, 0.08f, -0.05f).Add(Lump(0.26f, 0.48f, 0, 0.35f)), Lump(0.33f, 0.6f, 0.48f, -0.2f).Add(Lump(0.25f, -0.28f, 0.05f, -0.45f)));
    }

    private static Supply TuskBog()
    {
        var bog = Pond(1.5f, 1, Palette.Bark, Mix(Palette.Soil, Palette.Water, 0.35f), Ice, 6);
        bog.Add(Many(4, i => Cobble(0.5f, 0.34f, 0.4f, i, Ice, 9).At(Oval(1.3f + (i * 1.25f), 1.25f, 0.8f, 2.4f))));
        // Dots laid flat by a quarter turn become plates of ice, with the middle one set further
        // back than its neighbours.
        bog.Add(Many(3, i => Dot(0.2f, 0.13f, Ice, 5).Lean(-Tau / 4, 0).Turn(i).At(V(-0.7f + (i * 0.7f), 0.07f, i == 1 ? -0.45f : 0.35f))));
        // The tip goes against the bend by 35% of it: for the left tusk, with x and bend both
        // -0.5, it ends at -0.325. So the outer tusks bow outwards while their tips close in.
        static Sculpt Ivory(float x, float z, float bend, float tall) => As(Finish.Leaf, Tusk(V(x, -0.05f, z), V(x - (bend * 0.35f), tall, z - 0.1f), V(bend, -0.08f, 0), tall * 0.12f, 7));
        return new(bog, Ivory(-0.5f, -0.1f, -0.5f, 1.75f), Ivory(0.55f, -0.12f, 0.5f, 1.6f), Ivory(-0.02f, 0.35f, 0.3f, 1.05f));
    }

    private static Supply BoneHeap()
    {
        // Pair calls this with side -1 and 1, which makes two mirrored ribs. Their bulge grows
        // with their height, so tall ribs also arch wider.
        static Sculpt Ribs(float z, float tall) => As(Finish.Leaf, Pair(side => Tusk(V(side * 0.3f, 0.08f, z), V(side * 0.22f, tall, z), V(side * tall * 0.36f, -0.22f, 0), 0.125f, 6, 5))).Move(-0.48f, 0, 0);
        // The vertebrae share the ribs' shift of -0.48 and so run down the middle between them. As
        // part of the first sculpt, they belong to the ground and not to a portion.
        var spine = Many(5, i => As(Finish.Leaf, Cobble(0.55f, 0.3f, 0.34f, i, Palette.Bone, 10)).Move(-0.48f, 0, -0.7f + (i * 0.33f)));
        return new(
            Patch(1.45f, 0.95f, 4, (0, 0.05f, Palette.Bark), (0.75f, 0.04f, Palette.Soil), (1, 0.01f, Palette.Earth)).Add(spine),
            Ribs(-0.6f, 1.85f).Add(As(Finish.Leaf, Skull(0.75f)).Lean(-0.4f, 0.1f), V(0.88f, 0.3f, -0.2f), -0.1f),
            Ribs(-0.05f, 1.55f).Add(As(Finish.Leaf, Bone(V(0.25f, 0.12f, 0.7f), V(1, 0.12f, 0.76f), 0.085f))),
            Ribs(0.5f, 1.15f));
    }
}
