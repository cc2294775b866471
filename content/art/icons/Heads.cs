/*
 * Models the faces of people, animals, moon and fire as signed distance shapes, and puts them
 * together with marks into status icons. A human face starts with Base, which makes head, eyes,
 * nose and mouth; Cap, Spikes and Beard then lay hair over it, so Base has to run first. Animals
 * and the fire share BigEyes instead. Parts that come in pairs are drawn once in mirrored space,
 * with x multiplied by a side of -1 or 1. All lists the drawings by name, and Aliases gives
 * further names to some of them.
 */
using System.Numerics;
using static Tuppets.Content.Art.Kit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>The tribe and its neighbours: avatars, ages, and what a villager can lack.</summary>
public sealed class Heads : IIcons
{
    /// <summary>
    /// Static fields are set in the order they are written, so Brown and Fair must stand before
    /// Tanned, which mixes them.
    /// </summary>
    private static readonly Vector3 Fair = SkinLight, Brown = Mix(Mix(Rust, Paint.Wood, 0.45f), SkinLight, 0.35f), Tanned = Mix(Brown, Fair, 0.55f),
        Fiery = Mix(Red, Orange, 0.4f), Black = Ink * 1.6f, Blond = Mix(Yellow, Straw, 0.5f);

    /// <summary>
    /// Composite icons shrink and shift a whole portrait with Put, which leaves room for the mark
    /// drawn after it. The last entry flips p.Y, which turns the arrow upside down.
    /// </summary>
    public IEnumerable<Icon> All =>
    [
        new("avatars/avatar_ooma", Ooma, 0.2f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_bonk", Bonk, 0.2f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_wren", Wren, 0.2f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_grandfather", Grandfather, 0.2f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_shaman", Shaman, 0.2f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_dodo", Dodo, 0.5f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_mammoth", Mammoth, 0.25f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_sabretooth", Sabretooth, 0.25f, 0.1f, Size: Icon.Large),
        new("avatars/avatar_moon", MoonFace, 0.2f, 0.05f, Size: Icon.Large),
        new("avatars/avatar_fire", FireFace, 0.15f, 0.05f, Size: Icon.Large),
        new("family/lifephase1", Child, 0.2f, 0.1f),
        new("family/lifephase2", Teenager, 0.2f, 0.1f),
        new("family/lifephase4", Grandmother, 0.2f, 0.1f),
        new("menu/friends", (p, ref c) => { c.Put(p, Bonk, V(-0.36f, 0.2f, -0.3f), 0.66f); c.Put(p, Ooma, V(0.36f, -0.2f, 0.3f), 0.68f); }, 0.1f, 0.1f),
        new("icon_unoccupied_dudes", (p, ref c) => { c.Put(p, Sleeper, V(-0.14f, -0.16f), 0.84f); Snore(p, ref c); }, 0.2f, 0.1f, Size: Icon.Large),
        new("missing_worker_icon", (p, ref c) => { c.Put(p, Bonk, V(-0.1f, 0.06f), 0.9f); Marks.Alert(p, ref c); }, 0.15f, 0.1f),
        new("upgrade_missing_worker_icon", (p, ref c) => { c.Put(p, Bonk, V(-0.1f, 0.06f), 0.9f); c.Put(p, (q, ref k) => Marks.Arrow(q, ref k, Lime, Paint.Leaf), V(0.54f, -0.44f, 0.6f), 0.5f); }, 0.15f, 0.1f),
        new("icon_needs_partner", (p, ref c) => { c.Put(p, Bonk, V(-0.2f, -0.1f), 0.82f); c.Put(p, Marks.Heart, V(0.56f, 0.46f, 0.5f), 0.42f); }, 0.15f, 0.1f, Size: Icon.Large),
        new("icon_wrong_life_phase", (p, ref c) => { c.Put(p, Child, V(-0.1f, 0.06f), 0.9f); Marks.Alert(p, ref c); }, 0.15f, 0.1f),
        new("icon_wrong_life_phase_too_old", (p, ref c) => { c.Put(p, Grandfather, V(-0.1f, 0.06f), 0.9f); Marks.Alert(p, ref c); }, 0.15f, 0.1f),
        new("employee_selected", (p, ref c) => Marks.Arrow(V(p.X, -p.Y, p.Z), ref c, Orange, Yellow), 0.3f, 0.1f),
    ];

    /// <summary>
    /// Each second name is an entry of All, so renaming an icon there means changing it here too.
    /// Life phase 3 has no drawing of its own and uses Bonk.
    /// </summary>
    public IEnumerable<(string Name, string Of)> Aliases =>
    [
        ("family/lifephase3", "avatars/avatar_bonk"), ("mann", "avatars/avatar_bonk"), ("frau", "avatars/avatar_ooma"), ("icon_employee", "avatars/avatar_bonk"),
        ("menu/villagers", "avatars/avatar_bonk"), ("berateradon", "avatars/avatar_shaman"), ("needs_partner", "icon_needs_partner"), ("icon_missing_worker", "missing_worker_icon"),
    ];

    /// <summary>
    /// Each trait has a bit of its own so that they can be joined with |, as in Laugh | Lashes. A
    /// new one needs the next free power of two, 32.
    /// </summary>
    [Flags]
    private enum Face { Plain = 0, Laugh = 1, Tooth = 2, BigNose = 4, Lashes = 8, Sleepy = 16 }

    /// <summary>A round head with wide eyes. Hair and beard come on top of it.</summary>
    private static void Base(Vector3 q, ref Clay c, Vector3 skin, Face face, Vector3 brow)
    {
        c.Add(Egg(q, Vector3.Zero, V(0.68f, 0.66f, 0.58f)), skin, 0, 0.15f);
        foreach (var s in new[] { -1f, 1f })
        {
            // Mirrors the point, so parts placed at positive x in h appear on both sides of the
            // head.
            var h = V(q.X * s, q.Y, q.Z);
            c.Add(Ball(h, V(0.68f, -0.04f, 0), 0.14f), skin * 0.94f, 0.04f, 0.1f);
            c.Paint(Ball(h, V(0.42f, -0.2f, 0.42f), 0.13f), Mix(skin, Red, 0.4f), 0.06f);
            // A closed eye is one dark stroke. The continue skips white, pupil, lashes and brow
            // for this side.
            if (face.HasFlag(Face.Sleepy)) { c.Paint(Stick(h, V(0.12f, 0.02f, 0.58f), V(0.36f, 0.03f, 0.5f), 0.04f, 0.035f), Ink, 0.02f); continue; }
            c.Add(Egg(h, V(0.225f, 0.08f, 0.44f), V(0.17f, 0.2f, 0.13f)), White, 0, 0.6f);
            c.Paint(Egg(h, V(0.21f, 0.07f, 0.58f), V(0.105f, 0.14f, 0.12f)), Ink, 0.015f);
            // Uses q and not h on purpose of position: each glint lies 0.035 towards negative x
            // from its eye, at 0.165 and -0.235. In mirrored space the light would seem to come
            // from two sides.
            c.Paint(Ball(q, V(s * 0.2f - 0.035f, 0.125f, 0.6f), 0.045f), White, 0.01f);
            if (face.HasFlag(Face.Lashes)) c.Add(Stick(h, V(0.34f, 0.2f, 0.48f), V(0.47f, 0.23f, 0.42f), 0.03f, 0.015f), Ink, 0.01f);
            c.Add(Stick(h, V(0.13f, 0.39f, 0.47f), V(0.38f, 0.33f, 0.4f), 0.045f, 0.035f), brow, 0.01f);
        }
        var big = face.HasFlag(Face.BigNose);
        c.Add(Egg(q, V(0, -0.1f, 0.58f), big ? V(0.17f, 0.15f, 0.15f) : V(0.085f, 0.07f, 0.08f)), Mix(skin, Coral, 0.12f), 0.03f, 0.25f);
        var smile = Smile(q, face.HasFlag(Face.Laugh) ? 0.19f : 0.075f);
        c.Paint(smile, Maroon * 0.8f, 0.02f);
        // The tongue is the overlap of a disc and the mouth, drawn in by 0.015 so that a dark edge
        // stays around it. It has to be painted after the mouth.
        if (face.HasFlag(Face.Laugh)) c.Paint(Math.Max(smile + 0.015f, Ball(V(q.X, q.Y), V(0, -0.5f), 0.13f)), Coral, 0.02f);
        // The tooth is clipped by the mouth shape, so it hangs from the upper lip at about -0.27
        // down to -0.33, slightly off the middle.
        if (face.HasFlag(Face.Tooth)) c.Paint(Math.Max(smile, Math.Max(Math.Abs(q.X - 0.03f) - 0.055f, -0.33f - q.Y)), White, 0.015f);
    }

    /// <summary>A crescent between the cheeks, so far open.</summary>
    private static float Smile(Vector3 q, float open)
    {
        // The mouth lies between x = -0.28 and 0.28. Its upper edge rises from -0.27 in the middle
        // to -0.17 at the corners.
        float x = q.X / 0.28f, lip = -0.27f + 0.1f * x * x;
        // The opening shrinks with 1 - x * x, so both edges meet at the corners and nothing is
        // left beyond them. With open = 0.19 the middle reaches from -0.27 to -0.46. The last term
        // limits it to the front, or the paint would mark the back of the head as well.
        return Math.Max(Math.Max(q.Y - lip, lip - open * (1 - x * x) - q.Y), 0.2f - q.Z);
    }

    /// <summary>Hair down to a line on the forehead; more at the sides with a positive drop.</summary>
    private static void Cap(Vector3 q, ref Clay c, Vector3 hair, float line, float side, float part = 0)
    {
        var mess = 0.04f * Noise(V(q.X * 8, q.Y * 3, q.Z * 8));
        // Keeps the part of the egg above a hairline that drops towards the back. With a line of
        // 0.54 and a side of 1 it lies at 0.51 for z = 0.5, at 0.24 for z = 0 and near -0.04 for z
        // = -0.3. A positive part tilts it down towards positive x.
        c.Add(Math.Max(Egg(q, V(0, 0.08f, -0.08f), V(0.77f, 0.74f, 0.68f)), -(q.Y - line + q.Z * 0.06f + part * q.X + Math.Max(0, 0.3f - q.Z) * side)) * 0.85f - mess, hair, 0.02f, 0.2f);
    }

    /// <summary>
    /// Sets tapering tufts in a fan around the top of the head; angle 0 points straight up. The
    /// count must be at least 2, because the spacing divides by count - 1.
    /// </summary>
    private static void Spikes(Vector3 q, ref Clay c, Vector3 hair, int count, float length, float from = -1.5f, float to = 1.5f)
    {
        for (var i = 0; i < count; i++)
        {
            // Both ends of the range are used. Seven tufts over the default range stand 0.5
            // radians apart, from -1.5 to 1.5.
            var a = from + (to - from) * i / (count - 1);
            // Odd and even tufts lean to opposite sides in depth, so they do not stand in one flat
            // row.
            var way = V(MathF.Sin(a), MathF.Cos(a), i % 2 * 0.2f - 0.1f);
            c.Add(Stick(q, V(0, 0.02f, -0.06f) + way * 0.6f, V(0, 0.02f, -0.06f) + way * (0.72f + length), 0.2f, 0.02f), hair, 0.06f, 0.2f);
        }
    }

    private static void Beard(Vector3 q, ref Clay c, Vector3 hair, float length)
    {
        var mess = 0.05f * Noise(V(q.X * 9, q.Y * 3, q.Z * 9));
        // Cuts the egg off above a curve that is at -0.18 in the middle and climbs towards the
        // cheeks, to about -0.08 at x = 0.5. A larger length therefore shows at the chin: 0.1
        // reaches down to -0.9 and 0.42 to -1.22.
        c.Add(Math.Max(Egg(q, V(0, -0.3f, 0.02f), V(0.68f, 0.5f + length, 0.57f)), q.Y + 0.18f - 0.42f * q.X * q.X) * 0.85f - mess, hair, 0.02f, 0.15f);
        // The beard covers the mouth made by Base, so a new one is painted on top of it, 0.06
        // lower.
        var low = q + V(0, 0.06f);
        c.Paint(Smile(low, 0.19f), Red * 0.6f, 0.02f);
        // The teeth fill the upper 0.08 of an opening of 0.19, and the red below them stays
        // visible.
        c.Paint(Math.Max(Smile(low, 0.19f), Smile(low, 0.08f)), White, 0.015f);
        foreach (var s in new[] { -1f, 1f }) c.Add(Stick(V(q.X * s, q.Y, q.Z), V(0.05f, -0.2f, 0.62f), V(0.4f, -0.19f, 0.5f), 0.075f, 0.025f), hair * 0.92f, 0.01f, 0.15f);
    }

    // The three founders, as they sit at the first fire.
    public static void Bonk(Vector3 p, ref Clay c) => Bonk(p, ref c, Face.BigNose);

    /// <summary>
    /// Takes the face as a parameter so that the sleeping villager has the same hair and beard as
    /// the waking one.
    /// </summary>
    private static void Bonk(Vector3 p, ref Clay c, Face face)
    {
        var hair = Mix(Black, Paint.Bark, 0.6f);
        Base(p, ref c, Brown, face, hair);
        Cap(p, ref c, hair, 0.54f, 1.0f);
        Spikes(p, ref c, hair, 7, 0.3f);
        Beard(p, ref c, hair, 0.1f);
    }

    public static void Ooma(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Tanned, Face.Lashes, Fiery * 0.7f);
        Cap(p, ref c, Fiery, 0.56f, 1.4f, 0.14f);
        // The absolute value of x makes one stick into a lock on each side, and the noise,
        // stretched along y, gives it long strands.
        c.Add(Stick(V(Math.Abs(p.X), p.Y, p.Z), V(0.52f, 0.2f, -0.14f), V(0.62f, -0.66f, -0.14f), 0.3f, 0.22f) - 0.03f * Noise(V(p.X * 10, p.Y * 2, p.Z * 10)), Fiery, 0.02f, 0.2f);
        // Steps of 1.257, a fifth of a full turn, set five petals around the spot where the yellow
        // heart goes next.
        for (var i = 0; i < 5; i++) c.Add(Ball(p, V(0.52f, 0.54f, 0.42f) + V(MathF.Sin(i * 1.257f), MathF.Cos(i * 1.257f)) * 0.14f, 0.105f), White, 0.01f, 0.2f);
        c.Add(Ball(p, V(0.52f, 0.54f, 0.5f), 0.085f), Yellow, 0.01f);
    }

    private static void Wren(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Fair, Face.Laugh | Face.Lashes, Blond * 0.6f);
        // Leaving z out of the point makes the stripe run through the whole head, and 0.1 - p.Z
        // then limits it to the front. So the paint follows the cheek without needing its exact
        // depth.
        foreach (var y in new[] { -0.17f, -0.26f }) c.Paint(Math.Max(Stick(V(Math.Abs(p.X), p.Y), V(0.38f, y), V(0.56f, y + 0.03f), 0.022f, 0.022f), 0.1f - p.Z), White, 0.015f);
        Cap(p, ref c, Blond, 0.56f, 1.4f, -0.14f);
        c.Add(Ball(p, V(0.04f, 0.96f, -0.08f), 0.27f) - 0.03f * Noise(p * 7), Blond, 0.05f, 0.2f);
        Kit.Bone(TurnZ(p - V(0.04f, 0.96f, 0.02f), 0.16f), ref c, V(-0.42f, 0), V(0.42f, 0), 0.06f);
    }

    private static void Grandfather(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Fair * 0.97f, Face.BigNose, Cream);
        foreach (var s in new[] { -1f, 1f })
        {
            var h = V(p.X * s, p.Y, p.Z);
            // The tuft is placed in mirrored space but its noise is read at p, so the two sides
            // are not exact copies.
            c.Add(Egg(h, V(0.66f, 0.16f, -0.06f), V(0.2f, 0.3f, 0.3f)) - 0.03f * Noise(p * 8), White, 0.02f, 0.1f);
            // Thicker white brows go over the thin ones from Base.
            c.Add(Stick(h, V(0.1f, 0.36f, 0.54f), V(0.4f, 0.32f, 0.44f), 0.085f, 0.05f), White, 0.01f, 0.1f);
        }
        Beard(p, ref c, Mix(StoneLight, White, 0.6f), 0.42f);
        c.Add(Stick(p, V(0, 0.62f, -0.04f), V(0.1f, 0.86f, 0), 0.04f, 0.02f), White, 0.02f);
        c.Add(Stick(p, V(0, 0.62f, -0.04f), V(-0.08f, 0.84f, 0), 0.035f, 0.02f), White, 0.02f);
    }

    private static void Grandmother(Vector3 p, ref Clay c)
    {
        var gray = Mix(StoneLight, White, 0.4f);
        Base(p, ref c, Fair * 0.95f, Face.Laugh | Face.Lashes, gray);
        Cap(p, ref c, gray, 0.54f, 1.2f);
        c.Add(Ball(p, V(0, 0.92f, -0.08f), 0.28f) - 0.03f * Noise(p * 7), gray, 0.04f, 0.15f);
        foreach (var s in new[] { -1f, 1f }) c.Add(Stick(p, V(0, 0.92f, 0.06f), V(s * 0.44f, 1.1f, 0.12f), 0.04f, 0.035f), Red, 0, 0.2f);
    }

    private static void Child(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Fair, Face.Laugh | Face.Tooth, Rust);
        // Three tufts from one root stand in for a full head of hair, so no Cap is called here.
        c.Add(Stick(p, V(0, 0.6f), V(0.08f, 0.98f, 0.02f), 0.1f, 0.03f), Rust, 0.06f, 0.2f);
        c.Add(Stick(p, V(0, 0.6f), V(-0.16f, 0.88f, 0.02f), 0.09f, 0.03f), Rust, 0.06f, 0.2f);
        c.Add(Stick(p, V(0, 0.6f), V(0.26f, 0.82f, 0.02f), 0.08f, 0.03f), Rust, 0.06f, 0.2f);
    }

    private static void Teenager(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Brown, Face.Plain, Black);
        Cap(p, ref c, Black, 0.5f, 0.9f, 0.2f);
        Spikes(p, ref c, Black, 5, 0.2f, -1.1f, 0.7f);
        // A slanted band, 0.13 high, cut from an egg a little larger than that of the hair (0.83
        // against 0.77 wide), so it lies on top of the hair all around.
        c.Add(Math.Max(Math.Abs(p.Y - 0.58f + p.X * 0.1f) - 0.065f, Egg(p, V(0, 0.08f, -0.06f), V(0.83f, 0.8f, 0.75f))) * 0.9f, Red, 0.01f, 0.1f);
    }

    private static void Shaman(Vector3 p, ref Clay c)
    {
        Base(p, ref c, Brown, Face.BigNose, Cream);
        Beard(p, ref c, Mix(StoneLight, White, 0.3f), 0.3f);
        foreach (var s in new[] { -1f, 1f })
        {
            var h = V(p.X * s, p.Y, p.Z);
            c.Paint(Math.Max(Stick(V(h.X, h.Y), V(0.3f, -0.18f), V(0.54f, -0.14f), 0.04f, 0.04f), 0.1f - p.Z), Teal, 0.02f);
            c.Add(Stick(h, V(0.5f, 0.6f, 0), V(0.8f, 0.8f, 0), 0.13f, 0.1f), Paint.Bone, 0.04f, 0.4f);
            // The second piece of the horn starts where the first one ends, with the same radius
            // of 0.1, so the bend has no step.
            c.Add(Stick(h, V(0.8f, 0.8f, 0), V(0.78f, 1.16f, 0), 0.1f, 0.03f), Paint.Bone, 0.04f, 0.4f);
        }
        // A hood of violet hide with a row of teeth.
        Cap(p, ref c, Mix(Plum, Violet, 0.55f), 0.44f, 1.3f);
        // The squares of i bend the row of teeth along the hood: the outer ones sit 0.08 lower and
        // 0.2 further back than the middle one.
        for (var i = -2; i <= 2; i++) c.Add(Stick(p, V(i * 0.2f, 0.5f - 0.02f * i * i, 0.56f - 0.05f * i * i), V(i * 0.2f, 0.36f - 0.02f * i * i, 0.6f - 0.05f * i * i), 0.06f, 0.02f), Paint.Bone, 0.01f, 0.4f);
        c.Add(Egg(p, V(0, 0.66f, 0.5f), V(0.1f, 0.12f, 0.08f)), Teal, 0, 0.9f, 0.2f);
    }

    /// <summary>
    /// Pupil and glint are placed and sized in parts of size, so the eyes scale as one. The pupils
    /// are pulled a tenth towards the middle, and both glints move the same way in x so that the
    /// light agrees.
    /// </summary>
    private static void BigEyes(Vector3 q, ref Clay c, float x, float y, float z, float size)
    {
        foreach (var s in new[] { -1f, 1f })
        {
            c.Add(Ball(q, V(s * x, y, z), size), White, 0, 0.6f);
            c.Paint(Ball(q, V(s * x * 0.9f, y - size * 0.05f, z + size * 0.85f), size * 0.55f), Ink, 0.015f);
            c.Paint(Ball(q, V(s * x * 0.9f - size * 0.2f, y + size * 0.3f, z + size * 0.95f), size * 0.22f), White, 0.01f);
        }
    }

    public static void Dodo(Vector3 p, ref Clay c)
    {
        var blue = Mix(Sky, Stone, 0.55f);
        c.Add(Egg(p, V(0, 0.1f), V(0.56f, 0.6f, 0.56f)), blue, 0, 0.12f);
        c.Add(Stick(p, V(0, -0.2f, -0.06f), V(0, -0.84f, -0.1f), 0.4f, 0.52f), blue, 0.1f, 0.12f);
        c.Add(Stick(p, V(0, 0, 0.4f), V(0, -0.06f, 0.94f), 0.24f, 0.2f), Mix(Orange, Yellow, 0.35f), 0.03f, 0.5f);
        c.Add(Stick(p, V(0, -0.04f, 0.94f), V(0, -0.26f, 1.08f), 0.2f, 0.09f), Ink * 1.8f, 0.02f, 0.5f);
        // A thin line at y = -0.1 marks where the beak opens. The limit on z keeps it from running
        // around the head.
        c.Paint(Math.Max(Math.Abs(p.Y + 0.1f) - 0.02f, 0.5f - p.Z), Rust, 0.02f);
        BigEyes(p, ref c, 0.27f, 0.28f, 0.36f, 0.2f);
        for (var i = -1; i <= 1; i++) c.Add(Stick(p, V(0, 0.62f, -0.06f), V(i * 0.2f, 0.98f - 0.08f * i * i, -0.16f), 0.08f, 0.06f), Cream, 0.02f, 0.1f);
    }

    public static void Mammoth(Vector3 p, ref Clay c)
    {
        var shag = 0.05f * Noise(V(p.X * 12, p.Y * 3.5f, p.Z * 12));
        var fur = Mix(Rust, Paint.Bark, 0.62f);
        c.Add(Egg(p, V(0, 0.12f), V(0.62f, 0.7f, 0.56f)) - shag, fur, 0, 0.05f);
        foreach (var s in new[] { -1f, 1f })
        {
            var h = V(p.X * s, p.Y, p.Z);
            c.Add(Egg(h, V(0.72f, 0.1f, -0.1f), V(0.26f, 0.36f, 0.12f)) - shag, fur * 1.2f, 0.03f, 0.05f);
            // The tusk is a chain: each piece starts at the end of the one before, so last has to
            // be moved on at the end of every step.
            var last = V(0.26f, -0.26f, 0.42f);
            foreach (var next in new[] { V(0.42f, -0.62f, 0.6f), V(0.6f, -0.8f, 0.78f), V(0.84f, -0.66f, 0.9f), V(0.92f, -0.4f, 0.92f) })
            {
                // The tusk thins as it moves outwards, from about 0.127 at the end of the first
                // piece to about 0.085 at the tip.
                var thick = 0.14f - 0.028f * (next.X - 0.26f) * 3;
                c.Add(Stick(h, last, next, thick + 0.02f, thick), Paint.Bone, 0.02f, 0.5f);
                last = next;
            }
        }
        var at = V(0, -0.06f, 0.5f);
        for (var i = 0; i < 5; i++)
        {
            // Each piece of the trunk goes 0.21 down and a little less far forward than the one
            // before, while the square of i bends it gently sideways. Five pieces end near y =
            // -1.11.
            var next = at + V(0.02f * i * i * 0.3f, -0.21f, 0.1f - i * 0.01f);
            // The radii shrink by 0.022 per piece, so a piece starts at nearly the width where the
            // last one ended (0.198 after 0.2). The sine presses rings into the skin.
            c.Add(Stick(p, at, next, 0.22f - i * 0.022f, 0.2f - i * 0.022f) - 0.012f * MathF.Sin(p.Y * 34), fur * 1.12f, 0.03f, 0.1f);
            at = next;
        }
        BigEyes(p, ref c, 0.26f, 0.2f, 0.42f, 0.14f);
        // Spikes has a fixed centre, so the point is moved instead to bring the tuft up and
        // forward.
        Spikes(p - V(0, 0.12f, 0.1f), ref c, Fiery, 6, 0.16f, -0.8f, 0.8f);
    }

    public static void Sabretooth(Vector3 p, ref Clay c)
    {
        // Upright stripes on the forehead, level ones on the outer cheeks. The shift of 1.57, a
        // quarter turn, makes the sine even in x, so the forehead pattern is the same on both
        // sides with a stripe in the middle.
        var stripe = p.Y > 0.28f && MathF.Sin(p.X * 17 + 1.57f) > 0.45f || Math.Abs(p.X) > 0.5f && MathF.Sin(p.Y * 17) > 0.45f;
        c.Add(Egg(p, V(0, 0.05f), V(0.76f, 0.68f, 0.6f)), stripe ? Paint.Bark : Mix(Orange, Rust, 0.2f), 0, 0.1f);
        foreach (var s in new[] { -1f, 1f })
        {
            var h = V(p.X * s, p.Y, p.Z);
            c.Add(Ball(h, V(0.56f, 0.66f, -0.04f), 0.22f), Mix(Orange, Rust, 0.3f), 0.03f, 0.1f);
            c.Paint(Ball(h, V(0.56f, 0.66f, 0.16f), 0.13f), Pink, 0.03f);
            c.Add(Egg(h, V(0.17f, -0.26f, 0.52f), V(0.24f, 0.2f, 0.18f)), Cream, 0.02f, 0.1f);
            c.Add(Stick(h, V(0.22f, -0.38f, 0.6f), V(0.2f, -0.92f, 0.64f), 0.1f, 0.025f), White, 0, 0.6f);
            c.Add(Stick(h, V(0.12f, 0.36f, 0.54f), V(0.42f, 0.3f, 0.46f), 0.055f, 0.045f), Paint.Bark, 0.01f);
            for (var i = 0; i < 3; i++) c.Add(Stick(h, V(0.6f, -0.14f - i * 0.14f, 0), V(0.92f, -0.12f - i * 0.2f, 0.04f), 0.13f, 0.02f), Mix(Orange, Cream, 0.3f), 0.04f, 0.1f);
        }
        BigEyes(p, ref c, 0.26f, 0.1f, 0.46f, 0.13f);
        c.Add(Egg(p, V(0, -0.1f, 0.7f), V(0.13f, 0.09f, 0.08f)), Coral, 0.01f, 0.5f);
    }

    private static void MoonFace(Vector3 p, ref Clay c)
    {
        // The value of hole is positive inside a second disc, so Max takes that disc out of the
        // big one and leaves a crescent.
        float big = new Vector2(p.X + 0.06f, p.Y).Length() - 0.92f, hole = 0.74f - new Vector2(p.X - 0.52f, p.Y - 0.12f).Length(), flat = Math.Max(big, hole);
        // The thickness grows with the distance from the edge, from 0.16 up to at most 0.4, which
        // swells the crescent instead of leaving it flat.
        c.Add(Slab(flat, p.Z, 0.16f + Math.Clamp(-flat, 0, 0.4f) * 0.6f, 0.12f) * 0.85f, Mix(Yellow, Pale, p.Y + 0.5f), 0, 0.25f, 0.25f);
        // Asleep, as always by day.
        var z = 0.3f - p.Z;
        // The lower half of a ring of radius 0.12 makes a closed eyelid. The term z - 0.2 equals
        // 0.1 - p.Z and limits the paint to the front.
        c.Paint(Math.Max(Math.Abs(new Vector2(p.X + 0.42f, p.Y - 0.2f).Length() - 0.12f) - 0.028f, Math.Max(p.Y - 0.2f, z - 0.2f)), Ink, 0.02f);
        c.Paint(Math.Max(Stick(V(p.X, p.Y), V(-0.38f, -0.3f), V(-0.2f, -0.34f), 0.03f, 0.03f), z - 0.2f), Maroon, 0.02f);
        c.Paint(Math.Max(Ball(V(p.X, p.Y), V(-0.52f, -0.08f), 0.1f), z - 0.2f), Coral, 0.06f);
        c.Put(p, Marks.Twinkle, V(0.5f, 0.46f), 0.34f);
        c.Put(p, Marks.Twinkle, V(0.66f, -0.1f), 0.2f);
    }

    private static void FireFace(Vector3 p, ref Clay c)
    {
        // Scaling the point by 0.92 draws the flame about 9 percent larger, and adding 0.12 moves
        // it down towards the logs.
        Flame(p * 0.92f + V(0, 0.12f), ref c);
        var q = p - V(0.02f, 0.02f, 0.08f);
        BigEyes(q, ref c, 0.15f, 0.02f, 0.5f, 0.12f);
        c.Add(Egg(q, V(0, -0.2f, 0.52f), V(0.14f, 0.08f, 0.06f)), Maroon, 0.01f);
        // The side flips both the direction and the depth, so the two logs cross with their axes
        // 0.2 apart.
        foreach (var s in new[] { -1f, 1f }) Log(p, ref c, V(-s * 0.62f, -0.86f, s * 0.1f), V(s * 0.62f, -0.6f, s * 0.1f), 0.15f, Paint.Wood, Hide);
    }

    private static void Sleeper(Vector3 p, ref Clay c) => Bonk(p, ref c, Face.BigNose | Face.Sleepy);

    private static void Snore(Vector3 p, ref Clay c)
    {
        void Z(ref Clay c, Vector3 at, float s)
        {
            // The letter is laid out at unit size. Its distance is multiplied by s again below, so
            // that it fits the scale of the other parts.
            var q = (p - at) / s;
            // Three strokes joined by Min: top bar, diagonal and bottom bar, sharing their end
            // points so that the corners close.
            var d = Math.Min(Stick(q, V(-0.3f, 0.3f), V(0.3f, 0.3f), 0.11f, 0.11f), Math.Min(Stick(q, V(0.3f, 0.3f), V(-0.3f, -0.3f), 0.11f, 0.11f), Stick(q, V(-0.3f, -0.3f), V(0.3f, -0.3f), 0.11f, 0.11f)));
            c.Add(d * s, Sky, 0, 0.4f);
        }
        Z(ref c, V(0.62f, 0.36f, 0.4f), 0.52f);
        Z(ref c, V(0.86f, 0.84f, 0.4f), 0.36f);
    }
}
