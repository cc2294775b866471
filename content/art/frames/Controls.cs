/*
 * Yields the frames for buttons, bars, fields, switches and tabs: first a set for each entry of
 * Tone.All, then the single pieces. The getter is an iterator, so frames are created while the
 * caller enumerates, and anew on each pass. Many models only pass sizes and colours to FrameKit.
 * In the private shapes the order of calls counts, because Cut and Paint work on clay that was
 * added before them.
 */
using System.Numerics;
using static Tuppets.Content.Art.FrameKit;
using static Tuppets.Content.Art.Paint;
using static Tuppets.Content.Art.Solid;

namespace Tuppets.Content.Art;

/// <summary>What is pressed, filled, pulled and typed into.</summary>
public sealed class Controls : IFrames
{
    public IEnumerable<Frame> All
    {
        get
        {
            // Each pass has its own tone variable, so the models may capture it and run later.
            // Frame names are built from tone.Name, such as "round-red-down"; renaming a tone
            // renames five frames.
            foreach (var tone in Tone.All)
            {
                yield return new(tone.Name, 48, 48, (21, 23), (Vector3 p, ref Clay c) => Button(p, ref c, 22, 22, 12, tone, false));
                yield return new(tone.Name + "-down", 48, 48, (21, 23), (Vector3 p, ref Clay c) => Button(p, ref c, 22, 22, 12, tone, true));
                yield return new("round-" + tone.Name, 54, 54, 0, (Vector3 p, ref Clay c) => Knob(p, ref c, 24.5f, tone), Shadow: 4);
                yield return new("round-" + tone.Name + "-down", 54, 54, 0, (Vector3 p, ref Clay c) => Knob(p, ref c, 24.5f, tone, true), Shadow: 4);
                yield return new("fill-" + tone.Name, 24, 16, (9, 7), (Vector3 p, ref Clay c) => Fill(p, ref c, tone), Outline: 0);
            }
            yield return new("off", 48, 48, (21, 23), (Vector3 p, ref Clay c) => Button(p, ref c, 22, 22, 12, Dull, true));
            yield return new("round-off", 54, 54, 0, (Vector3 p, ref Clay c) => Knob(p, ref c, 24.5f, Dull, true), Shadow: 4);
            yield return new("add", 30, 30, 0, (Vector3 p, ref Clay c) => Knob(p, ref c, 13, Tone.Green), Outline: 1.8f);
            yield return new("groove", 40, 28, (14, 13), Groove, Shadow: 2);
            yield return new("well", 40, 40, 16, (Vector3 p, ref Clay c) => Well(p, ref c, 19, 19, 8, Ice, Mix(Ice, Cream, 0.5f)), Outline: 0);
            yield return new("input", 40, 40, 16, (Vector3 p, ref Clay c) => Well(p, ref c, 18.5f, 18.5f, 9, Cream, Cream), Outline: 1.5f);
            yield return new("input-on", 40, 40, 16, (Vector3 p, ref Clay c) => Typing(p, ref c), Outline: 1.5f);
            yield return new("box", 36, 36, 0, (Vector3 p, ref Clay c) => Well(p, ref c, 16.5f, 16.5f, 7, Cream, Hide), Outline: 1.5f);
            yield return new("box-on", 36, 36, 0, Ticked, Outline: 1.5f);
            yield return new("switch", 64, 34, 0, (Vector3 p, ref Clay c) => Switch(p, ref c, false), Shadow: 2);
            yield return new("switch-on", 64, 34, 0, (Vector3 p, ref Clay c) => Switch(p, ref c, true), Shadow: 2);
            yield return new("knob", 34, 34, 0, (Vector3 p, ref Clay c) => Knob(p, ref c, 15, Ivory), Outline: 1.8f);
            yield return new("thumb", 18, 40, (8, 14), (Vector3 p, ref Clay c) => Plate(p, ref c, 7, 18, 7, WoodLight, Wood), Outline: 1.5f);
            yield return new("tab", 56, 48, new(22, 22, 22, 10), (Vector3 p, ref Clay c) => Tab(p, ref c, WoodLight, Wood));
            yield return new("tab-on", 56, 48, new(22, 22, 22, 10), (Vector3 p, ref Clay c) => Tab(p, ref c, Cream, Hide));
            yield return new("dot", 16, 16, 0, (Vector3 p, ref Clay c) => c.Add(Egg(p, Vector3.Zero, new(5.5f, 5.5f, 4)), Tan, 0, 0.2f), Outline: 1.2f);
            yield return new("dot-on", 20, 20, 0, (Vector3 p, ref Clay c) => c.Add(Egg(p, Vector3.Zero, new(7.5f, 7.5f, 5)), Mix(Orange, Yellow, p.Y / 10 + 0.5f), 0, 0.4f), Outline: 1.4f);
        }
    }

    private static readonly Tone Ivory = new("ivory", Mix(Hide, Straw, 0.3f), Cream, Wood);
    /// <summary>
    /// Used only with down set, so what is switched off has the sunken shape and mixes just Mid and
    /// Low. Being outside Tone.All, it gets no set of its own.
    /// </summary>
    private static readonly Tone Dull = new("dull", Mix(Stone, StoneLight, 0.55f), StoneLight, Mix(Stone, Slate, 0.25f));

    /// <summary>
    /// The body fills the 24 by 16 canvas to its edge, which leaves no room for an outline; its
    /// frame therefore sets Outline to 0.
    /// </summary>
    private static void Fill(Vector3 p, ref Clay c, Tone tone) =>
        c.Add(Slab(RoundRect(p, 12, 8, 7), p.Z, 7, 6), Mix(Mix(tone.Mid, tone.Low, 0.1f), tone.Top, p.Y / 8 * 0.9f + 0.4f), 0, 0.5f, 0.25f);

    private static void Groove(Vector3 p, ref Clay c)
    {
        var flat = RoundRect(p, 18, 12, 12);
        c.Add(Slab(flat, p.Z, 6, 3), WoodLight, 0, 0.15f);
        // Adding 3.2 to the distance shrinks the outline by that much, which leaves a wooden lip
        // of 3.2 points around the hollow. The cutting body is moved forward so that it opens the
        // front and not the back.
        c.Cut(Slab(flat + 3.2f, p.Z - 6, 9, 2), Bark * 0.75f, 0.6f);
    }

    private static void Typing(Vector3 p, ref Clay c)
    {
        Well(p, ref c, 18.5f, 18.5f, 9, White, Cream);
        c.Paint(Math.Abs(RoundRect(p, 18.5f, 18.5f, 9) + 1.4f) - 1.5f, Orange, 0.5f);
    }

    private static void Ticked(Vector3 p, ref Clay c)
    {
        Well(p, ref c, 16.5f, 16.5f, 7, Lime, Leaf);
        // Both strokes share the knee at (-2.5, -7) and the radius 2.6, so they meet without a
        // step.
        var tick = Math.Min(Stick(p, new(-8, -1, 4), new(-2.5f, -7, 4), 2.6f, 2.6f), Stick(p, new(-2.5f, -7, 4), new(8, 7, 4), 2.6f, 2.6f));
        c.Add(tick, White, 0.3f, 0.3f);
    }

    private static void Switch(Vector3 p, ref Clay c, bool on)
    {
        var flat = RoundRect(p, 30, 14, 14);
        c.Add(Slab(flat, p.Z, 6, 3), WoodLight, 0, 0.15f);
        c.Cut(Slab(flat + 3.2f, p.Z - 6, 9, 2), on ? Leaf : Mix(Bark, Wood, 0.3f), 0.6f);
        // Moving p moves the knob. Its outer edge reaches 15.5 + 12.5 = 28 of the body's 30
        // points, and the 4 points forward lift it over the lip, which it partly covers.
        Knob(p - new Vector3(on ? 15.5f : -15.5f, 0, 4), ref c, 12.5f, Ivory);
    }

    private static void Tab(Vector3 p, ref Clay c, Vector3 face, Vector3 low)
    {
        // Below -12 the outline is frozen at its shape there, so the sides run straight down to
        // the canvas edge at -24 and the tab has no lower rim. The corner curve starts at -9 and
        // has taken only about 0.35 points off the width by then.
        var flat = RoundRect(new Vector3(p.X, Math.Max(p.Y, -12), p.Z), 26, 22, 13);
        c.Add(Slab(flat, p.Z, 6, 4), Mix(low, face, p.Y / 24 + 0.6f), 0, 0.1f);
    }
}
