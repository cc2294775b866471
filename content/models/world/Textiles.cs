/*
 * Builds the workshops for leather, weaving, sewing and dyeing, each in several stages of growth.
 * Models hands the stage functions to Staged, and each function makes its whole scene anew for the
 * stage it is given, adding or swapping parts by comparing that number. Small helpers such as
 * Stretcher, Vat, Loom and Mannequin supply the repeated pieces. The Spot calls at the end repeat
 * ground coordinates of the furniture, so both must be changed together.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Crafts;
using static Tuppets.Content.Scenery.Daubs;
using static Tuppets.Content.Scenery.Plans;
using static Tuppets.Content.Scenery.Props;
using static Tuppets.Content.Scenery.Roofs;
using static Tuppets.Content.Scenery.Shapes;

namespace Tuppets.Content.Scenery;

/// <summary>Where hides, yarn and cloth become something to wear.</summary>
public sealed class Textiles : IModelFamily
{
    public IEnumerable<string> Sources => [Folder];

    /// <summary>
    /// The number beside each name matches the highest stage its function tests for: 2 for the
    /// first three, 1 for the dyehouse. A new stage needs both a branch and a higher number.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
        [.. Staged("tannery", 2, Tannery), .. Staged("weaver", 2, Weaver), .. Staged("tailor", 2, Tailor), .. Staged("dyehouse", 1, Dyehouse)];

    /// <summary>A hide in a hoop that leans back into the sun.</summary>
    private static Sculpt Stretcher(float size, Vector3 hide, bool spotted)
    {
        // The pelt is made around its own middle, so spots and hoop can be placed from there
        // before everything is raised. The spots climb evenly from -0.26 to 0.26 of the size while
        // the sine scatters them sideways.
        var pelt = Pelt(size, hide);
        if (spotted)
            pelt.Daub(Many(5, i => Dot(0.07f * size, Palette.HideRed, 5).Move(MathF.Sin(i * 2.4f) * 0.17f * size, (i - 2) * 0.13f * size, 0)), default);
        // Eleven points make ten segments, and the last point falls on the first to close the
        // hoop. The lift leaves its lower edge 0.25 above the ground: at size 1.2 the middle is at
        // 1.042 and the radius 0.792. The back pole is added after Lean, so that it props the
        // tilted frame instead of tilting with it.
        return pelt.Add(Tube([.. Enumerable.Range(0, 11).Select(i => V(MathF.Sin(i * Tau / 10), MathF.Cos(i * Tau / 10), 0) * size * 0.66f)], [.. Enumerable.Repeat(0.07f, 11)], 4, Timber)).Move(0, size * 0.66f + 0.25f, 0)
            .Add(Pair(s => Pole(V(s * size * 0.6f, 0, 0), V(s * size * 0.62f, size * 1.2f, -0.08f), 0.07f, Beam))).Lean(-0.3f, 0).Add(Pole(V(0, 0, -size * 0.5f), V(0, size * 1.25f, -size * 0.44f), 0.06f, Beam));
    }

    private static Sculpt Vat(float radius, Vector3 brew) => Tub(radius, radius * 1.1f, brew, Timber, true).Anchor("steam", V(0, radius * 1.1f, 0));

    /// <summary>Stretched hides and a vat that nobody wants to fall into; then a second vat, then more frames.</summary>
    private static Sculpt Tannery(int stage)
    {
        // The ladle is added before the Move, so it travels with the vat.
        var yard = Vat(0.62f, Mix(Palette.GrassSun, Palette.Straw, 0.4f)).Add(Ladle(1.3f).Lean(-0.1f, 0.3f), V(-0.1f, 0.4f, 0)).Move(-1.25f, 0, 0.55f);
        yard.Put(stage == 0 ? Vat(0.34f, Palette.Flame) : Vat(0.66f, Palette.Flame), 1.25f, 0.55f);
        yard.Put(Stretcher(1.2f, Palette.Hide, false), -1.1f, -0.85f, 0.2f).Put(Stretcher(1.2f, Palette.Glow, true), 1.1f, -0.85f, -0.2f);
        // Later stages keep what earlier ones added, hence "at least 1" here and "exactly 2"
        // below. Each pelt is laid flat first and then turned, so it spins on the pile, 0.07 above
        // the last.
        if (stage >= 1)
            yard.Put(Many(4, i => Pelt(0.8f, i % 2 == 0 ? Palette.Hide : Palette.Bone).Lean(-Tau / 4, 0).Turn(i * 0.5f).Move(0, 0.06f + i * 0.07f, 0)), 1.4f, 1.55f);
        if (stage == 2)
            yard.Put(Rack(3.5f, 3).Add(Many(3, i => Pelt(i == 1 ? 1.5f : 1.05f, i == 1 ? Palette.White : i == 0 ? Palette.HideRed : Palette.Stone).Move((i - 1) * 1.2f, i == 1 ? 2.4f : 2.6f, 0.15f))).Add(Antlers(0.55f), V(0, 3.15f, 0.1f)), 0, -1.8f);
        yard.Put(Log(V(-0.5f, 0.18f, 0), V(0.5f, 0.18f, 0), 0.18f, Timber).Add(Blob(0.3f, 0.2f, 0.26f, Buckskin), V(0, 0.2f, 0)), -1.3f, 1.65f);
        // The cooking spots end with the places of the two vats, (-1.25, 0.55) and (1.25, 0.55).
        // The second vat is there at stage 0 too, only smaller, so the spots hold for all stages.
        return yard.Spot("cooking", -0.25f, 0.95f, -1.25f, 0.55f).Spot("cooking", 0.25f, 0.3f, 1.25f, 0.55f).Spot("groundCutting_idles", -0.4f, -0.35f, -1.1f, -1);
    }

    /// <summary>
    /// Five bands of cloth, each 0.12 of the height, run without a gap from 0.97 down to 0.37. The
    /// threads start at 0.38, just inside the cloth, and end in weights. The seed shifts the
    /// colours: 0 gives 0, 1, 2 and 2 gives 2, 3, 4. The test with var only names x and always
    /// succeeds.
    /// </summary>
    private static Sculpt Loom(float width, float height, int seed) => Rack(width, height)
        .Add(Many(5, i => Sheet((u, v) => V((u - 0.5f) * (width - 0.25f), height * (0.97f - (i + v) * 0.12f), 0.12f), 1, 1, (_, _) => i % 2 == 0 ? Gay[(i / 2 + seed) % 6] : Palette.Bone)))
        .Add(Many(5, i => (i - 2) * (width - 0.35f) / 4 is var x ? Rope(V(x, height * 0.38f, 0.11f), V(x, 0.3f, 0.11f)).Add(Bead(0.17f, 0.2f, Palette.Stone), V(x, 0.25f, 0.11f)) : new())).Lean(-0.16f, 0);

    /// <summary>An open tent, balls of yarn and a loom, which grows and then gets a twin.</summary>
    private static Sculpt Weaver(int stage)
    {
        var tent = Marquee(3.7f, 2.7f + stage * 0.25f, 1.35f, Palette.White, stage == 0 ? Palette.StrawSun : Palette.Sky).Move(0, 0, -1.25f);
        if (stage < 2)
            tent.Put(Loom(1.3f + stage * 0.35f, 1.6f + stage * 0.65f, 0), 0, -0.2f);
        else
            tent.Add(Pair(s => Loom(1.35f, 2.15f, 1 + (int)s).Move(s * 0.8f, 0, -0.12f))).Add(Flag(0.8f, Palette.Pink), V(0, 3.15f, -0.6f));
        // Balls alternate left and right and step inwards and forwards by pairs, with three sizes
        // in turn. Ball 3 has radius 0.36 at x 1.2, z 1.65. Ball 4 would land at z 2.25 by the
        // same rule, so it is sent back to 0.35.
        for (var i = 0; i < 3 + stage; i++)
            tent.Add(Ball(Vector3.One * (0.36f - i % 3 * 0.06f), 1, Gay[i], 70).PaintFacets((p, c) => (int)((p.X + p.Y + 1) * 9) % 2 == 0 ? c : Mix(c, Palette.White, 0.3f)), V((i % 2 * 2 - 1) * (1.55f - i / 2 % 2 * 0.35f), 0.32f - i % 3 * 0.05f, i < 4 ? 1.05f + i / 2 * 0.6f : 0.35f));
        return tent.Add(Tube([V(-1.3f, 0.04f, 1.2f), V(-0.6f, 0.04f, 1.7f), V(0, 0.04f, 1.3f), V(0.5f, 0.04f, 1.75f)], [0.04f, 0.04f, 0.04f, 0.04f], 3, Palette.Ochre))
            .Spot("cooking", -0.7f, 0.5f, -0.5f, -0.3f).Spot("cooking", 0.7f, 0.5f, 0.5f, -0.3f).Spot("groundCutting_idles", 0.65f, 1.3f, 1.55f, 1.05f);
    }

    /// <summary>
    /// The sleeves hang 0.03 in front, so that the two sheets don't share one plane.
    /// </summary>
    private static Sculpt Shirt(Vector3 colour) => Cloth(0.42f, 0.65f, colour).Add(Cloth(0.74f, 0.24f, colour), V(0, 0, 0.03f));

    /// <summary>
    /// The head's lower edge, 1.52 - 0.28 = 1.24, sinks into the neck, which ends at 1.3, so no gap
    /// shows.
    /// </summary>
    private static Sculpt Mannequin(Vector3 dress) => Panels([(0.14f, 0), (0.14f, 0.35f), (0.48f, 0.36f), (0.42f, 0.52f), (0.26f, 0.88f), (0.27f, 0.98f), (0.34f, 1.15f), (0.1f, 1.3f)], 8, (_, row) => row == 0 ? Boulder : row is 2 or 4 ? Palette.White : dress, 50)
        .Add(Ball(V(0.3f, 0.28f, 0.27f), 1, Boulder, 60).Daub(Pair(s => Dot(0.04f, Palette.Dark, 5).Move(s * 0.1f, 0.08f, 0)).Add(Bow(0.18f, 0.05f, 0.035f, Palette.Dark).Move(0, -0.05f, 0)), default, 0, 0.4f), V(0, 1.52f, 0))
        .Add(Pole(V(-0.62f, 1.1f, 0), V(0.62f, 1.16f, 0), 0.06f, Timber, 4, 1));

    /// <summary>A clothes line, and a mannequin of stone that never complains. It gets a stone to stand on and a canopy, then buttons.</summary>
    private static Sculpt Tailor(int stage)
    {
        // The disc is made with radius 1 and scaled before the holes are painted, because their
        // places already contain the radius: 0.55 puts them about 0.15 from the middle each way.
        static Sculpt Button(float radius, Vector3 colour) => Lathe([(0, 0), (1, 0), (1, 0.25f), (0.8f, 0.25f), (0, 0.18f)], 8, colour, 30).Scale(radius, radius, radius)
            .Daub(Many(4, i => Dot(radius * 0.15f, Palette.Dark, 4).Move((i % 2 - 0.5f) * radius * 0.55f, (i / 2 - 0.5f) * radius * 0.55f, 0)), default, 0, Tau / 4);
        var shop = Pair(s => Post(2.3f).Move(s * 1.8f, 0, -1.3f)).Add(Line(V(-1.8f, 2.2f, -1.25f), V(1.8f, 2.2f, -1.25f), 4, i => Shirt(Gay[i]), 0.3f));
        shop.Put(Bench(1.4f, 0.7f, 0.65f).Add(Many(2, i => Pole(V(-0.55f, 0.78f, i * 0.3f - 0.15f), V(0.2f + i * 0.2f, 0.78f, i * 0.3f - 0.15f), 0.14f, Gay[2 + i * 2], 6, 1))), -1.05f, 0.1f);
        shop.Put(Bowl(0.26f, 0.35f, Timber, Palette.Ochre).Add(Pole(V(0, 0.3f, 0), V(-0.2f, 1.3f, 0), 0.04f, Palette.Bone, 4, 2)), -1.6f, 1.5f);
        if (stage == 0)
            shop.Put(Mannequin(Palette.Hide), 1.1f, 0.35f);
        else
            shop.Put(Flagstone(0.72f, 1, 0.18f).Add(Flagstone(0.52f, 2, 0.36f, Palette.White)).Add(Mannequin(stage == 1 ? Palette.Pink : Palette.Violet), V(0, 0.35f, 0)), 1.1f, 0.35f).Put(Awning(3.5f, 0.55f, 2.55f, Palette.Pink, Palette.White, 9), 0, -1.65f);
        // The colour index runs from left to right through the operators and gives 0, 4 and 2 for
        // the three buttons.
        if (stage == 2)
            shop.Add(Button(0.55f, Palette.Glow).Lean(1, 0), V(0, 3.35f, -1.4f)).Put(Block(0.85f, 0.36f, 0.5f, 0.05f, Palette.Sky).Move(0, 0.18f, 0).Add(Many(3, i => Button(0.2f, Gay[i * 2 % 3 * 2 % 5]).Lean(0.6f, 0).Move((i - 1) * 0.3f, 0.44f + i % 2 * 0.08f, 0))), 1.4f, 1.62f);
        return shop.Spot("groundCutting_idles", -1.05f, 0.88f, -1.05f, 0).Spot("groundCutting_idles", 0.3f, 1.05f, 1.1f, 0.35f).Spot("cooking", 0.05f, -0.55f, 0, -1.3f);
    }

    /// <summary>Six tubs with six colours, and the proof of each on the line. The seventh holds a sunset.</summary>
    private static Sculpt Dyehouse(int stage)
    {
        // Tubs 0 to 2 stand on the left and 3 to 5 on the right, at z 1.5, 0.58 and -0.34. The
        // change of sign keeps each coloured stone on the inner side.
        var yard = Many(6, i => Bowl(0.43f, 0.5f, i % 2 == 0 ? Timber : Palette.WoodCut, Gay[i]).Add(Flagstone(0.2f, i, 0.03f, Gay[i]), V(i < 3 ? 0.42f : -0.42f, 0, 0.28f)).Move(i < 3 ? -1.5f : 1.5f, 0, 1.5f - i % 3 * 0.92f));
        // The second line hangs higher and further back, so its cloths show above the first. Row 0
        // takes colours 0 to 2 and row 1 takes 3 to 5, the same as the tubs.
        foreach (var (row, height, z) in new[] { (0, 1.75f, -1.05f), (1, 2.5f, -1.8f) })
            yard.Add(Pair(s => Post(height + 0.1f).Move(s * 1.82f, 0, z))).Add(Line(V(-1.82f, height, z), V(1.82f, height, z), 3, i => Cloth(0.85f, 1.05f, Gay[i + row * 3])));
        // The arcs run through half a turn, since k goes from 0 to 8 sixteenths. They shrink by
        // 0.17 each, less than the tube's width of 0.2, so the colours touch. Their ends rest at
        // the height and depth of the rear line.
        if (stage == 1)
            yard.Put(Bowl(0.68f, 0.85f, Palette.White, Palette.Flame, 10).Daub(Sun(0.27f, Palette.Ochre, Palette.Glow), V(0, 0.5f, 0)).Anchor("glitter", V(0, 1, 0)), 0, -0.15f)
                .Add(Many(4, i => Tube([.. Enumerable.Range(0, 9).Select(k => V(-MathF.Cos(k * Tau / 16) * (1.8f - i * 0.17f), 2.5f + MathF.Sin(k * Tau / 16) * (1.15f - i * 0.17f), -1.8f))], [.. Enumerable.Repeat(0.1f, 9)], 4, new[] { Palette.Violet, Palette.Pink, Palette.Flame, Palette.Glow }[i])));
        return yard.Spot("cooking", -0.68f, 1.5f, -1.5f, 1.5f).Spot("cooking", 0.68f, 0.75f, 1.5f, 0.58f).Spot("cooking", 0.68f, 1.55f, 1.5f, 1.5f);
    }
}
