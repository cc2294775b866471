/*
 * Yields the icons for clothes and jewellery, in units where a body spans roughly -1 to 1.
 * Garments that can be dyed are held as factories from a colour to a model, so one shape serves
 * its own colour and the dyes. The shapes cut a flat outline with Polygon or join round bodies,
 * then add trimmings on top. Belt is shared by Tunic and Kilt and needs the outline distance and
 * the depth of the garment under it.
 */
using System.Numerics;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>Clothes in their own colours and in every dye.</summary>
public sealed class Clothing : IIcons
{
    /// <summary>
    /// An entry here adds one icon for each garment in bodies, named like "tunic_leather_red".
    /// </summary>
    private static readonly (string Name, Vector3 Color)[] Dyes = [("red", Red), ("yellow", Yellow), ("blue", Sky * 0.9f), ("green", Paint.Leaf), ("black", Slate * 0.8f), ("sunset", Mix(Coral, Pink, 0.4f))];

    public IEnumerable<Icon> All
    {
        get
        {
            var hide = Mix(Orange, Rust, 0.5f);
            var bodies = new (string Name, Vector3 Own, Func<Vector3, Model> Make, float Yaw)[]
            {
                ("tunic_leather", hide, color => (p, ref c) => Tunic(p, ref c, color), 0.2f),
                ("boots_leather", Mix(Rust, Paint.Wood, 0.4f), color => (p, ref c) => Boots(p, ref c, color, false), 0.5f),
                ("kilt_linen", Mix(Cream, Hide, 0.3f), color => (p, ref c) => Kilt(p, ref c, color), 0.2f),
                ("coat_fur", Mix(Paint.Bark, StoneLight, 0.35f), color => (p, ref c) => Coat(p, ref c, color), 0.2f),
                ("boots_fur", Mix(Paint.Wood, Hide, 0.25f), color => (p, ref c) => Boots(p, ref c, color, true), 0.5f),
            };
            foreach (var (name, own, make, yaw) in bodies)
            {
                // The undyed garment comes first and carries the plain name, without a suffix.
                yield return Materials.Product(name, make(own), yaw);
                foreach (var (dye, color) in Dyes) yield return Materials.Product($"{name}_{dye}", make(color), yaw);
            }
            yield return Materials.Product("necklace_bone", (p, ref c) => Necklace(p, ref c, false));
            yield return Materials.Product("necklace_amber", (p, ref c) => Necklace(p, ref c, true));
            yield return Materials.Product("bag_leather", Bag, 0.3f);
            yield return Materials.Product("armbands_feather", Armbands, 0.3f, 0.25f);
        }
    }

    private static void Tunic(Vector3 p, ref Clay c, Vector3 color)
    {
        // The outline covers only the shoulder at negative X and falls slantwise to the other
        // side; the alternating heights at the bottom make the ragged hem.
        ReadOnlySpan<Vector2> cut =
        [
            new(-0.42f, 0.82f), new(-0.16f, 0.86f), new(0.06f, 0.5f), new(0.34f, 0.3f), new(0.5f, 0.22f), new(0.52f, -0.1f), new(0.66f, -0.66f),
            new(0.42f, -0.86f), new(0.24f, -0.7f), new(0.04f, -0.9f), new(-0.18f, -0.72f), new(-0.38f, -0.9f), new(-0.64f, -0.64f), new(-0.5f, -0.05f), new(-0.56f, 0.36f),
        ];
        float puff = 0.2f + 0.05f * MathF.Cos(p.X * 3), flat = Polygon(new(p.X, p.Y), cut);
        // Depth is left out of the sample, so a spot runs straight through the cloth. A higher
        // limit than 0.63 gives fewer and smaller spots.
        var spot = Noise(new Vector3(p.X * 3.6f + 4, p.Y * 3.6f, 2)) > 0.63f;
        c.Add(Slab(flat - 0.03f, p.Z, puff, 0.13f), spot ? Mix(color * 0.25f, Paint.Bark, 0.4f) : color * (0.8f + 0.4f * Noise(p * 12)), 0, 0.08f);
        Belt(p, ref c, flat, puff, -0.14f, Cream * 0.9f);
        c.Add(Ball(p, V(-0.02f, -0.14f, puff + 0.02f), 0.12f), Paint.Bone, 0.02f, 0.4f);
    }

    private static void Belt(Vector3 p, ref Clay c, float flat, float puff, float y, Vector3 color)
    {
        var band = Math.Abs(p.Y - y + 0.03f * MathF.Sin(p.X * 6)) - 0.07f;
        // The larger of two distances is their overlap, so the band ends with the garment. The
        // outline is widened by 0.05 where the cloth has 0.03, and the depth by 0.04, which makes
        // the belt stand out all round.
        c.Add(Slab(Math.Max(band, flat - 0.05f), p.Z, puff + 0.04f, 0.05f), color, 0.01f);
    }

    private static void Kilt(Vector3 p, ref Clay c, Vector3 color)
    {
        // Pleats are absent at the belt, where Y is 0.5, and reach their full 0.045 at -0.5. The
        // same value raises the surface and brightens the cloth, so ridges are light and furrows
        // dark.
        float fold = 0.045f * MathF.Sin(p.X * 15) * Math.Clamp(0.5f - p.Y, 0, 1), puff = 0.24f;
        var flat = Polygon(new(p.X, p.Y), [new(-0.5f, 0.62f), new(0.5f, 0.62f), new(0.84f, -0.6f), new(0.3f, -0.68f), new(0, -0.7f), new(-0.3f, -0.68f), new(-0.84f, -0.6f)]);
        var cloth = color * (0.9f + fold * 3);
        c.Add(Slab(flat - 0.03f, p.Z, puff, 0.13f) - fold, cloth, 0, 0.05f);
        // Zero along a line that rises slightly to the sides. The two stripes below are measured
        // from it, a wide one on the line and a thin one 0.13 above.
        var hem = p.Y + 0.5f - 0.05f * p.X * p.X;
        c.Paint(Math.Abs(hem) - 0.045f, Mix(color * 0.3f, Maroon, 0.5f), 0.02f);
        c.Paint(Math.Abs(hem - 0.13f) - 0.02f, Mix(color * 0.3f, Maroon, 0.5f), 0.02f);
        Belt(p, ref c, flat, puff, 0.5f, Mix(Rust, Paint.Wood, 0.4f));
        foreach (var x in new[] { 0.1f, 0.22f }) c.Add(Stick(p, V(x * 0.7f, 0.46f, puff + 0.05f), V(x * 1.4f, -0.02f, puff + 0.1f), 0.05f, 0.06f), Mix(Rust, Paint.Wood, 0.4f), 0.02f);
        c.Add(Ball(p, V(0.08f, 0.5f, puff + 0.04f), 0.1f), Paint.Bone, 0.01f, 0.4f);
    }

    private static void Coat(Vector3 p, ref Clay c, Vector3 color)
    {
        // Only the half with positive X is outlined. The outline runs on to -0.1, past the mirror
        // line, so that no edge and no furrow appears down the middle.
        var s = V(Math.Abs(p.X), p.Y);
        // Lower frequency along Y stretches the noise into upright strands. Sampling p and not the
        // folded s keeps the fur from being mirrored.
        var strands = 0.07f * Noise(V(p.X * 15, p.Y * 6, p.Z * 15));
        var flat = Polygon(new(s.X, s.Y), [new(-0.1f, 0.74f), new(0.3f, 0.76f), new(0.62f, 0.5f), new(0.94f, -0.14f), new(0.7f, -0.32f), new(0.5f, 0), new(0.62f, -0.84f), new(-0.1f, -0.88f)]);
        // The strands are scaled by 0.07, so times 14 brings back nearly the plain noise as the
        // share between dark and light fur.
        c.Add(Slab(flat - 0.02f, p.Z, 0.26f, 0.16f) * 0.85f - strands, Mix(color * 0.7f, color * 1.15f, strands * 14), 0, 0.02f);
        // A ring around the neck with radius 0.32 and thickness 0.17; its height 0.7 - 0.2 * Z
        // lets it dip towards the front.
        var collar = MathF.Sqrt(MathF.Pow(MathF.Sqrt(p.X * p.X + (p.Z - 0.02f) * (p.Z - 0.02f)) - 0.32f, 2) + MathF.Pow(p.Y - 0.7f - 0.2f * p.Z * -1, 2)) - 0.17f;
        c.Add(collar * 0.9f - strands, Mix(Hide, Cream, strands * 14), 0.02f, 0.02f);
        // The dark opening is painted after the collar, so it runs over both, and before the
        // toggles, which keep their bone colour.
        c.Paint(Math.Abs(p.X) - 0.035f, color * 0.35f, 0.03f);
        foreach (var y in new[] { 0.3f, -0.06f, -0.42f }) c.Add(Stick(p, V(-0.13f, y, 0.33f), V(0.13f, y + 0.03f, 0.33f), 0.065f, 0.05f), Paint.Bone, 0.01f, 0.4f);
    }

    private static void Boots(Vector3 p, ref Clay c, Vector3 color, bool fur)
    {
        // Clay is passed on as a parameter because a local function may not capture a ref
        // parameter of the method around it.
        void Boot(ref Clay c, Vector3 at, float turn)
        {
            var q = TurnY(p - at, turn);
            var strands = fur ? 0.06f * Noise(V(q.X * 16, q.Y * 6, q.Z * 16)) : 0;
            var d = Stick(q, V(0, -0.5f, -0.05f), V(0, 0.5f, -0.05f), 0.29f, 0.31f);
            var toe = Egg(q, V(0, -0.56f, 0.26f), V(0.3f, 0.26f, 0.52f));
            // Shaft and toe are joined, then cut flat at 0.56 above and -0.74 below. The cuff at
            // 0.54 hides the upper cut, and the sole, from -0.82 to -0.7, covers the lower one.
            c.Add(Math.Max(Math.Min(d, toe), Math.Max(q.Y - 0.56f, -q.Y - 0.74f)) * 0.85f - strands, Mix(color * 0.7f, color * 1.1f, fur ? strands * 15 : q.Y * 0.5f + 0.7f), 0.05f, fur ? 0.02f : 0.4f);
            c.Add(Math.Max(Math.Min(d, toe) - 0.03f, Math.Abs(q.Y + 0.76f) - 0.06f) * 0.85f, Paint.Bark * 0.8f, 0.01f, 0.1f);
            c.Add(Ring(q, V(0, 0.54f, -0.05f), 0.27f, fur ? 0.13f : 0.08f) - strands, fur ? Mix(Hide, Cream, strands * 15) : Hide, 0.01f, 0.05f);
            if (!fur) foreach (var y in new[] { -0.24f, 0.02f }) c.Add(Ring(TurnX(q - V(0, y, -0.05f), 0.15f), Vector3.Zero, 0.31f, 0.045f), Hide, 0.01f, 0.1f);
        }
        // One boot stands further back and the other further forward, turned opposite ways, so
        // both can be seen.
        Boot(ref c, V(-0.36f, 0, -0.18f), 0.12f);
        Boot(ref c, V(0.38f, 0, 0.18f), -0.2f);
    }

    private static void Necklace(Vector3 p, ref Clay c, bool amber)
    {
        for (var i = 0; i < 13; i++)
        {
            // Runs from 0.06 to 0.94 of a half circle, so the beads leave the top open. Bead 6 has
            // a quarter turn, which puts it at the lowest point, (0, -0.56).
            var a = MathF.PI * (0.06f + i / 12f * 0.88f);
            var at = V(MathF.Cos(a) * 0.78f, 0.42f - MathF.Sin(a) * 0.98f, 0.1f * MathF.Sin(a));
            c.Add(Ball(p, at, i % 2 == 0 ? 0.09f : 0.065f), i % 2 == 0 ? amber ? Mix(Rust, Orange, 0.4f) : Red : Hide, 0, 0.4f);
            // Only beads 4, 6 and 8 carry a pendant.
            if (i is < 3 or > 9 || i % 2 == 1) continue;
            // The turn is zero for the middle pendant and opposite for its neighbours, so they fan
            // out.
            var q = TurnZ(p - at, (a - MathF.PI / 2) * -0.7f);
            if (amber && i == 6) { c.Add(Egg(q, V(0, -0.28f, 0.06f), V(0.22f, 0.3f, 0.16f)), Mix(Orange, Yellow, q.Y * 1.5f + 0.8f), 0, 0.95f, 0.3f); c.Add(Ring(q, V(0, -0.02f, 0.06f), 0.07f, 0.04f), Hide, 0.01f); }
            else if (amber) c.Add(Ball(q, V(0, -0.15f, 0.04f), 0.13f), Mix(Orange, Yellow, 0.3f), 0, 0.95f, 0.3f);
            else c.Add(Stick(q, V(0, -0.06f, 0.04f), V(0.05f, i == 6 ? -0.5f : -0.38f, 0.08f), i == 6 ? 0.13f : 0.1f, 0.03f), Paint.Bone, 0.01f, 0.5f);
        }
        // Scaling Y around 0.3 flattens the cord above and lengthens it below. Its lowest point is
        // 0.3 - 0.77 / 0.9 = -0.56, just where bead 6 hangs.
        var loop = V(p.X, (p.Y - 0.3f) * (p.Y > 0.3f ? 1.45f : 0.9f), p.Z);
        // The factor 0.68 is close to 1 / 1.45 and makes up for the distances that the scaling
        // above has enlarged.
        c.Add(Ring(TurnX(loop, MathF.PI / 2), Vector3.Zero, 0.77f, 0.05f) * 0.68f, Paint.Wood, 0.01f);
    }

    private static void Bag(Vector3 p, ref Clay c)
    {
        var hide = Mix(Rust, Paint.Wood, 0.35f);
        var h = MathF.Abs(MathF.Sqrt(p.X * p.X * 1.2f + MathF.Pow(p.Y - 0.16f, 2)) - 0.72f);
        // Only the upper part of the loop is drawn; its ends at Y = 0 are inside the bag, whose
        // top is at 0.22.
        if (p.Y > 0) c.Add(MathF.Sqrt(h * h + p.Z * p.Z) * 0.9f - 0.075f, hide * 0.8f, 0, 0.2f);
        c.Add(Box(p, V(0, -0.34f), V(0.8f, 0.56f, 0.34f), 0.28f), Mix(hide * 0.75f, hide, p.Y + 1), 0, 0.3f);
        var flap = Polygon(new(p.X, p.Y), [new(-0.78f, 0.16f), new(0.78f, 0.16f), new(0.72f, -0.2f), new(0.2f, -0.46f), new(-0.2f, -0.46f), new(-0.72f, -0.2f)]);
        c.Add(Slab(flap - 0.05f, p.Z - 0.12f, 0.27f, 0.1f), hide * 1.2f, 0.01f, 0.3f);
        // A seam 0.06 inside the flap's edge. The second term limits it to points in front of Z =
        // 0.1, so the back stays plain.
        c.Paint(Math.Max(Math.Abs(flap + 0.06f) - 0.022f, 0.1f - p.Z), Hide, 0.015f);
        c.Add(Stick(p, V(-0.12f, -0.4f, 0.44f), V(0.12f, -0.4f, 0.44f), 0.075f, 0.06f), Paint.Bone, 0.01f, 0.4f);
    }

    private static void Armbands(Vector3 p, ref Clay c)
    {
        // The two bands are placed at opposite points and turned opposite ways, the second nearer
        // to the viewer.
        c.Put(p, Armband, V(-0.36f, 0.2f, -0.3f), 0.74f, 0.25f);
        c.Put(p, Armband, V(0.36f, -0.2f, 0.3f), 0.74f, -0.25f);
    }

    private static void Armband(Vector3 p, ref Clay c)
    {
        // The outer feathers stand 0.1 lower than the middle one and lean by 0.5 to either side;
        // they sit behind the band's centre.
        for (var i = -1; i <= 1; i++) c.Put(p, (q, ref k) => Materials.Feather(q, ref k, 0, i == 0 ? Red : Teal), V(i * 0.34f, 0.36f - 0.1f * i * i, -0.36f), 0.7f, i * 0.5f);
        var ring = TurnX(p - V(0, -0.5f), -0.45f);
        // A wall from radius 0.43 to 0.57. Passing ring.Y as the depth makes Slab give the band
        // its height.
        c.Add(Slab(Math.Abs(MathF.Sqrt(ring.X * ring.X + ring.Z * ring.Z) - 0.5f) - 0.07f, ring.Y, 0.17f, 0.05f), Mix(Rust, Paint.Wood, 0.4f), 0, 0.3f);
        // The beads sit on the wall's outer radius of 0.57 and are measured in ring, so they
        // follow its tilt.
        for (var i = -1; i <= 1; i++) c.Add(Ball(ring, V(MathF.Sin(i * 0.65f), 0, MathF.Cos(i * 0.65f)) * 0.57f, 0.1f), Paint.Bone, 0.01f, 0.4f);
    }
}
