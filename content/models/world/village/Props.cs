/*
 * Builds each small furnishing as one Sculpt, chained from the basic solids of Shapes, Pieces and
 * Daubs. A part is made around the origin, then squeezed, leaned or turned, and only then moved to
 * its place, since a later step acts on everything gathered so far. That is why many models are
 * drawn for size 1 and scaled in the last call. Nothing is kept between calls, and shape and
 * colour vary by seed or index. Roofs borrows Post from here and lends its Panels in return, so a
 * change to either shows in both.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>What stands about in a village: stout enough to be seen from afar, and of few faces.</summary>
public static class Props
{
    /// <summary>
    /// The foot starts 0.05 under the ground, so no gap shows on uneven soil. The middle stands
    /// 0.45 radii off towards +x, which makes the post crooked: 0.045 for the default radius. The
    /// top is at exactly height, and Rack, Gable and Awning count on that.
    /// </summary>
    public static Sculpt Post(float height, float radius = 0.1f) =>
        Tube([V(0, -0.05f, 0), V(radius * 0.45f, height * 0.5f, 0), V(0, height, 0)], [radius * 1.2f, radius, radius * 0.9f], 5, Beam, Palette.WoodCut, 80);

    /// <summary>
    /// Five outline points make four rows, 0 to 3. Row 2 is the narrow rim at full height and keeps
    /// the bark colour, row 3 closes the top to the middle and shows the cut wood.
    /// </summary>
    public static Sculpt Stump(float radius, float height) =>
        Panels([(radius * 1.2f, 0), (radius, height * 0.35f), (radius * 0.97f, height), (radius * 0.8f, height), (0, height)], 7, row => row == 3 ? Palette.WoodCut : Beam);

    /// <summary>
    /// Drops the panel number, so that colour depends on the row alone, and sets a crease of 55
    /// instead of 35. Row n lies between outline points n and n + 1, so a point put into an outline
    /// shifts the row numbers its colours are chosen by.
    /// </summary>
    private static Sculpt Panels((float, float)[] outline, int sides, Func<int, Vector3> colour) => Roofs.Panels(outline, sides, (_, row) => colour(row), 55);

    /// <summary>
    /// The three numbers are the size along each axis, not a place; callers move the ball
    /// afterwards.
    /// </summary>
    public static Sculpt Blob(float x, float y, float z, Vector3 colour) => Ball(V(x, y, z), 0, colour, 80);

    /// <summary>
    /// The seed goes into both the shape and the default mix of greys, so neighbours need different
    /// seeds to look different. A given colour replaces the mix altogether.
    /// </summary>
    public static Sculpt Cobble(float size, int seed, Vector3? colour = null) =>
        Rock(size * 1.15f, size * 0.85f, size, seed, colour ?? Mix(Boulder, Palette.Stone, Noise.Value(seed, 1) * 0.7f), 10).Move(0, size * 0.22f, 0);

    /// <summary>
    /// The index serves as seed and as angle, so two rings of equal count and size get the same
    /// stones. Each stone is turned while still at the origin and then carried out to the circle;
    /// the other way round it would swing about the middle.
    /// </summary>
    public static Sculpt Ring(int count, float radius, float size, Vector3? colour = null) => Many(count, i => Cobble(size, i, colour).Turn(i * Tau / count).MoveTo(Round(i * Tau / count, radius, 0)));

    /// <summary>A flat stone to step on.</summary>
    public static Sculpt Flagstone(float radius, int seed, float height = 0.08f, Vector3? colour = null) =>
        Lathe([(radius, 0), (radius * 0.88f, height), (0, height)], radius > 0.6f ? 11 : 6, colour ?? Mix(Boulder, Palette.StoneSun, Noise.Value(seed, 2)), 20, seed * 0.3f).Warp(p => p + p * V(1, 0, 1) * MathF.Sin(MathF.Atan2(p.X, p.Z) * 2 + seed) * 0.07f);

    /// <summary>A fat standing stone with a cap of moss.</summary>
    public static Sculpt Menhir(float width, float height, int seed, Vector3? colour = null) =>
        Lathe([(0.44f, -0.03f), (0.52f, 0.3f), (0.49f, 0.66f), (0.37f, 0.9f), (0.18f, 0.99f), (0, 1)], 7, colour ?? Mix(Boulder, Palette.StoneSun, Noise.Value(seed, 3)), 38, 0.5f).Roughen(0.022f, seed)
            .PaintFacets((p, c) => p.Y + p.X * (seed % 2 - 0.5f) * 0.7f > 0.92f ? Moss : c).Scale(width, height, width * 0.62f).Mottle(0.03f, seed);

    /// <summary>
    /// The bed of soot rises from 0.04 at its edge to 0.07 in the middle, which keeps it clear of
    /// the ground. The anchor sits at 0.3 of the flame's height and is called "fire", whereas Brand
    /// and Roofs.Mouth name theirs "light".
    /// </summary>
    public static Sculpt Hearth(float radius, float flame) => Ring(7, radius, radius * 0.72f).Add(Lathe([(radius, 0.04f), (0, 0.07f)], 7, Soot)).Add(Flames(flame)).Anchor("fire", V(0, flame * 0.3f, 0));

    /// <summary>Anything round that is filled to the brim: a bowl, a vat, a cauldron.</summary>
    public static Sculpt Bowl(float radius, float height, Vector3 colour, Vector3 filling, int sides = 8) =>
        Panels([(radius * 0.66f, 0), (radius, height * 0.5f), (radius * 0.95f, height), (radius * 0.78f, height), (0, height * 0.94f)], sides, row => row == 3 ? filling : row == 2 ? Mix(colour, Palette.Bone, 0.35f) : colour);

    /// <summary>
    /// The outline is drawn for height 1 and scaled evenly, so girth follows height: a jar of 2 has
    /// a belly of radius 0.9. Row 1 is the upright belly and takes the band; row 4 dips from the
    /// lip to 0.88 and is dark like an opening.
    /// </summary>
    public static Sculpt Jar(float height, Vector3 colour, Vector3 band) =>
        Panels([(0.24f, 0), (0.45f, 0.32f), (0.45f, 0.52f), (0.22f, 0.82f), (0.3f, 1), (0, 0.88f)], 7, row => row == 1 ? band : row == 4 ? Palette.Bark : colour).Scale(height, height, height);

    /// <summary>
    /// One fruit lies on top in the middle, and fruits 1 to 4 stand a quarter turn apart, the last
    /// at a full turn. The filling has the fruit's colour at 0.7, so the gaps between them look
    /// deep.
    /// </summary>
    public static Sculpt Hamper(float radius, Vector3 fruit) =>
        Bowl(radius, radius, Palette.Straw, fruit * 0.7f, 7).Add(Many(5, i => Bead(radius * 0.75f, radius * 0.7f, fruit).MoveTo(i == 0 ? V(0, radius * 1.35f, 0) : Round(i * Tau / 4, radius * 0.42f, radius * 1.08f))));

    /// <summary>
    /// Drawn for height 1 like Jar. The outline narrows to 0.13 at the tie, flares to 0.26 at the
    /// mouth and ends a little lower at 0.92, which leaves a hollow on top.
    /// </summary>
    public static Sculpt Bag(float height, Vector3 colour) =>
        Panels([(0.34f, 0), (0.48f, 0.25f), (0.38f, 0.6f), (0.13f, 0.78f), (0.26f, 1), (0, 0.92f)], 6, _ => colour).Scale(height, height, height);

    /// <summary>A thick slab on two stumps.</summary>
    public static Sculpt Bench(float width, float depth, float height, Vector3? top = null) =>
        Block(width, 0.18f, depth, 0.06f, top ?? Palette.WoodCut).Roughen(0.025f).Move(0, height - 0.09f, 0)
            .Add(Pair(s => Pole(V(s * width * 0.36f, 0, 0), V(s * width * 0.33f, height - 0.1f, 0), MathF.Min(0.22f, depth * 0.36f), Beam, 6)));

    /// <summary>
    /// Row n holds rows - n logs, so 3 rows take 3 + 2 + 1 = 6. Each row is centred on x = 0 and so
    /// lies half a step over the one below: with radius 0.14 the lowest logs are at -0.273, 0 and
    /// 0.273, the next at -0.137 and 0.137. Steps of 1.95 radii, just under a full width, press the
    /// logs together.
    /// </summary>
    public static Sculpt Firewood(int rows, float length, float radius = 0.14f) => Many(rows, row => Many(rows - row, i =>
        Pole(V(0, 0, -length / 2), V(0, 0, length / 2 + 0.1f * Noise.Value(i, row)), radius, (i + row) % 2 == 0 ? Beam : Timber, 6, 1).Move((i - (rows - row - 1) / 2f) * radius * 1.95f, radius * (0.9f + row * 1.65f), 0)));

    /// <summary>
    /// Turning by 2.4 radians, about the golden angle, keeps the pieces from lining up, and the
    /// square root spreads them evenly over the area. Four pieces lie at 0.5, 0.71, 0.87 and 1
    /// times reach. There is no seed, so equal counts give equal patterns.
    /// </summary>
    public static Sculpt Litter(int count, float reach, Vector3 colour, float size = 0.11f) =>
        Many(count, i => Lathe([(size, 0), (0, size * 0.6f)], 3, colour, 0).Scale(1.4f, 1, 0.8f).Turn(i).MoveTo(Round(i * 2.4f, reach * MathF.Sqrt((i + 1f) / count), 0.01f)));

    /// <summary>
    /// A sagging rope gets five points at steps of a quarter, a straight one only its two ends. A
    /// sag of zero or less counts as straight. The list of radii holds five, enough for the longer
    /// case.
    /// </summary>
    public static Sculpt Rope(Vector3 from, Vector3 to, float sag = 0) =>
        Tube([.. Enumerable.Range(0, sag > 0 ? 5 : 2).Select(i => Hanging(from, to, sag, i / (sag > 0 ? 4f : 1)))], [0.028f, 0.028f, 0.028f, 0.028f, 0.028f], 3, Palette.StrawSun);

    /// <summary>
    /// The factor 4t(1 - t) is 0 at both ends and 1 halfway, so sag is the drop in the middle: 0.2
    /// gives 0.15 at a quarter of the way. Rope and Line both ask here, which keeps hanging things
    /// on their rope.
    /// </summary>
    private static Vector3 Hanging(Vector3 from, Vector3 to, float sag, float t) => Vector3.Lerp(from, to, t) - V(0, sag * 4 * t * (1 - t), 0);

    /// <summary>A rope with things that hang from it.</summary>
    public static Sculpt Line(Vector3 from, Vector3 to, int count, Func<int, Sculpt> thing, float sag = 0.2f) =>
        Rope(from, to, sag).Add(Many(count, i => thing(i).Turn(MathF.Atan2(from.Z - to.Z, to.X - from.X)).MoveTo(Hanging(from, to, sag, (i + 0.75f) / (count + 0.5f)))));

    /// <summary>
    /// Each pennant is two triangles, the second with its corners in reverse order and 0.02 further
    /// back, so that it can be seen from both sides. The colours repeat after five, so violet, the
    /// sixth of Gay, does not appear.
    /// </summary>
    public static Sculpt Bunting(Vector3 from, Vector3 to, int count) =>
        Line(from, to, count, i => new Sculpt { Finish = Finish.Leaf }.Triangle(V(-0.17f, 0, 0), V(0, -0.42f, 0.1f), V(0.17f, 0, 0), Gay[i % 5]).Triangle(V(0.17f, 0, -0.02f), V(0, -0.42f, 0.08f), V(-0.17f, 0, -0.02f), Gay[i % 5]));

    /// <summary>
    /// Hangs down from the origin. The ripple is multiplied by v, which leaves the upper edge
    /// straight where it meets a bar, and the hem swings out to about 0.19.
    /// </summary>
    public static Sculpt Cloth(float width, float drop, Vector3 colour) => Sheet((u, v) => V((u - 0.5f) * width, -v * drop, 0.03f + v * v * 0.16f + 0.04f * MathF.Sin(u * 5) * v), 2, 2, (_, _) => colour, finish: Finish.Leaf);

    /// <summary>
    /// The cloth narrows by 1 - 0.8u: at the default length it is 0.59 tall at the pole and 0.12 at
    /// the tip. Both terms of the flutter are 0 at u = 0, so the cloth stays fixed to the pole.
    /// </summary>
    public static Sculpt Flag(float height, Vector3 colour, float length = 0.9f) => Pole(V(0, 0, 0), V(0, height, 0), 0.055f, Timber, 4).Add(Bead(0.18f, 0.2f, Palette.Glow), V(0, height, 0))
        .Add(Sheet((u, v) => V(u * length, height - 0.1f - length * (0.33f + (v - 0.5f) * 0.66f * (1 - u * 0.8f)), 0.1f * MathF.Sin(u * 6) + v * 0.08f * u), 4, 1, (_, _) => colour, finish: Finish.Leaf));

    /// <summary>A stretched skin with its four legs, upright around the origin.</summary>
    public static Sculpt Pelt(float size, Vector3 colour)
    {
        // Distances from the middle for half a turn, used twice to go round. The 0.66 entries fall
        // on the four diagonals and make the legs, 0.56 is top and bottom, 0.33 the flanks.
        // Entries 1 to 3 mirror 7 to 5; keep that, or the skin turns lopsided.
        float[] reach = [0.56f, 0.42f, 0.66f, 0.38f, 0.33f, 0.38f, 0.66f, 0.42f];
        // Index 16 is a full turn and takes reach[0] again, so the last wedge closes against the
        // first.
        Vertex Rim(int i) => new(V(-MathF.Sin(i * Tau / 16), MathF.Cos(i * Tau / 16), 0) * reach[i % 8] * size, colour);
        // Front and back have their own middle, 0.04 to either side, but share the rim, so the
        // skin is thickest in the middle and ends in a thin edge.
        Vertex Middle(float z) => new(V(0, 0, z), Mix(colour, Palette.Bone, 0.55f));
        // The back takes its rim points in reverse order, so that it faces away from the front.
        return Many(16, i => new Sculpt { Crease = 60 }.Triangle(Middle(0.04f), Rim(i), Rim(i + 1)).Triangle(Middle(-0.04f), Rim(i + 1), Rim(i)));
    }

    /// <summary>Two posts and a bar.</summary>
    public static Sculpt Rack(float width, float height) =>
        Pair(s => Post(height + 0.15f, 0.085f).Move(s * width / 2, 0, 0)).Add(Pole(V(-width / 2 - 0.14f, height - 0.03f, 0.05f), V(width / 2 + 0.14f, height + 0.03f, 0.05f), 0.07f, Palette.WoodCut, 5, 1));

    /// <summary>A fish, head up, that hangs from the origin.</summary>
    public static Sculpt Catch(float length, Vector3 colour) => Blob(0.19f, 0.42f, 0.1f, colour).Move(0, -0.4f, 0).Paint((p, c) => Mix(c, Palette.White, p.X * 3))
        .Add(Hull([V(0, -0.66f, 0.04f), V(0, -0.66f, -0.04f), V(-0.2f, -1, 0), V(0.2f, -1, 0)], colour)).Add(Bead(0.08f, 0.08f, Palette.Dark), V(0, -0.22f, 0.08f)).Scale(length, length, length);

    /// <summary>
    /// Only the handle follows length; the bowl keeps its size, so length must be more than 0.3 to
    /// leave any handle. The bowl is stretched before it is leaned, along its own axes.
    /// </summary>
    public static Sculpt Ladle(float length) => Pole(V(0, 0, 0), V(0, length - 0.3f, 0), 0.055f, Palette.WoodCut, 5, 1).Add(Bowl(0.24f, 0.16f, Palette.WoodCut, Timber, 8).Scale(0.85f, 1, 1.35f).Lean(1.1f, 0), V(0, length - 0.15f, -0.08f));

    /// <summary>A hammer of antler, head up, held by its middle.</summary>
    public static Sculpt Mallet(float size) => Pole(V(0, -0.8f, 0), V(0, 0.55f, 0), 0.08f, Palette.Hide, 5, 1).Add(Binding(V(0, 0.18f, 0), Vector3.UnitY, 0.14f, Palette.Ochre))
        .Add(Tube([V(-0.42f, 0.42f, 0), V(-0.3f, 0.42f, 0), V(0.4f, 0.45f, 0)], [0.26f, 0.2f, 0.17f], 6, Palette.Bone, Palette.Straw)).Add(Tusk(V(0.2f, 0.5f, 0), V(0.48f, 0.9f, 0), V(0.06f, -0.04f, 0), 0.1f, 2, 4)).Scale(size, size, size);

    /// <summary>The skull of an aurochs that means no harm, painted and with golden horns.</summary>
    public static Sculpt Trophy(float size) => Lathe([(0, -0.72f), (0.24f, -0.66f), (0.28f, -0.45f), (0.3f, -0.25f), (0.5f, 0.02f), (0.48f, 0.3f), (0.28f, 0.48f), (0, 0.52f)], 8, Palette.White, 60, 0.5f).Scale(1, 1, 0.65f)
        .Daub(Pair(s => Dot(0.115f, Palette.Dark).Move(s * 0.22f, 0, 0).Add(Dot(0.045f, Palette.Dark, 5).Move(s * 0.09f, -0.52f, 0))).Add(Dot(0.12f, Palette.Ochre, 4).Move(0, 0.25f, 0)), default)
        .Add(Pair(s => Tusk(V(s * 0.35f, 0.25f, 0), V(s * 0.85f, 0.95f, 0.15f), V(s * 0.32f, -0.25f, 0), 0.17f, 5, 5, Palette.StrawSun))).Lean(-0.5f, 0).Scale(size, size, size);

    /// <summary>
    /// Every x carries s, tips and bends included, so one side mirrors the other. The two tines
    /// start further out and higher along the main horn, at x 0.4 and 0.7.
    /// </summary>
    public static Sculpt Antlers(float size) => Pair(s => Tusk(V(s * 0.05f, 0, 0), V(s * 0.85f, 0.95f, 0), V(s * 0.25f, -0.18f, 0.05f), 0.11f, 4, 4)
        .Add(Many(2, i => Tusk(V(s * (0.4f + i * 0.3f), 0.1f + i * 0.24f, 0.04f), V(s * (0.24f + i * 0.28f), 0.6f + i * 0.3f, 0.08f), default, 0.08f, 2, 4)))).Scale(size, size, size);

    /// <summary>
    /// The eye is added after the ear has been moved, so its place counts from the mouse's feet and
    /// not from the ear. The tail stays outside Pair, or there would be two.
    /// </summary>
    public static Sculpt Mouse(float size) => Blob(0.3f, 0.36f, 0.28f, Palette.Stone).Move(0, 0.3f, 0).Add(Blob(0.22f, 0.2f, 0.27f, Palette.Stone), V(0, 0.72f, 0.08f))
        .Add(Pair(s => Blob(0.17f, 0.17f, 0.05f, Palette.Pink).Move(s * 0.22f, 0.93f, 0).Add(Bead(0.08f, 0.09f, Palette.Dark), V(s * 0.1f, 0.8f, 0.27f))))
        .Add(Tusk(V(0.15f, 0.08f, -0.1f), V(0.7f, 0.45f, 0), V(0.1f, -0.15f, 0), 0.05f, 3, 3, Palette.Pink)).Scale(size, size, size);

    /// <summary>
    /// The body is lifted before the eyes are daubed on, so their height counts from the ground.
    /// The tufts are leaned at the origin first and then moved, which tilts them on the spot.
    /// </summary>
    public static Sculpt Owl(float size) => Ball(V(0.42f, 0.5f, 0.38f), 1, Palette.Hide, 70).Move(0, 0.45f, 0).Daub(OpenEyes(0.17f, 0.16f), V(0, 0.52f, 0), 0, 0.4f)
        .Add(Bead(0.13f, 0.2f, Palette.Flame), V(0, 0.5f, 0.41f)).Add(Pair(s => Bead(0.2f, 0.4f, Beam).Lean(0, -s * 0.5f).Move(s * 0.28f, 0.92f, 0))).Scale(size, size, size);

    /// <summary>One big flower that looks up at the viewer.</summary>
    public static Sculpt Bloom(float height, float radius, Vector3 petals, Vector3 middle) => Pole(V(0, 0, 0), V(0, height, 0), 0.03f + radius * 0.08f, Palette.Oak, 3, 1)
        .Add(Many(7, i => Bead(radius * 0.62f, radius * 0.95f, petals).Scale(1, 1, 0.3f).Move(0, radius * 0.62f, 0).Lean(0, i * Tau / 7)).Add(Blob(radius * 0.4f, radius * 0.4f, radius * 0.22f, middle)).Lean(-0.6f, 0), V(0, height, 0.07f));

    /// <summary>A carved post of faces, one above the other.</summary>
    public static Sculpt StoryPost(int faces, int seed) => Many(faces, i =>
        Roofs.Panels([(0.28f, 0), (0.28f, 0.12f), (0.24f, 0.13f), (0.26f, 0.6f), (0, 0.64f)], 6, (_, row) => row == 0 ? Gay[(seed + i) % 3] : Palette.WoodCut, 65)
            .Daub(OpenEyes(0.1f, 0.085f), V(0, 0.44f, 0)).Add(Bead(0.17f, 0.36f, Palette.Flame).Lean(1.9f, 0), V(0, 0.3f, 0.27f)).Move(0, i * 0.6f, 0))
        .Add(Pair(s => Bead(0.26f, 0.62f, Palette.Ochre).Scale(1, 1, 0.4f).Lean(0, -s * 0.9f).Move(s * 0.33f, faces * 0.6f, 0)));

    /// <summary>
    /// The head of straw and its flame keep their size whatever the height. The anchor is 0.25
    /// above the top of the pole, inside the flame, so the light does not start in the wood.
    /// </summary>
    public static Sculpt Brand(float height) => Pole(V(0, -0.05f, 0), V(0, height, 0), 0.07f, Beam, 4, 1.1f).Add(Lathe([(0.03f, -0.2f), (0.17f, 0.06f), (0, 0.05f)], 5, Palette.Straw).Add(Flames(0.55f)), V(0, height, 0)).Anchor("light", V(0, height + 0.25f, 0));
}
