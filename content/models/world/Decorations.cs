/*
 * Builds free-standing props, such as a totem, a drying rack and a canoe, as sculpts made from
 * code. Models pairs a name with a method, and nothing is modelled until a caller runs that
 * method. A method starts from one shape, chains or adds further shapes to it, and returns the
 * whole; Hand and Dodo only supply pictures for Banner. Y points up with the ground near 0, and
 * faces look towards positive Z. The class keeps no state, but the order inside a chain matters,
 * because a Lean, Move or Paint acts on what has been added before it.
 */
using System.Numerics;
using Engine;
using static Tuppets.Content.Scenery.Pieces;
using static Tuppets.Content.Scenery.Shapes;
using static Tuppets.Content.Scenery.Trimmings;

namespace Tuppets.Content.Scenery;

public sealed class Decorations : IModelFamily
{
    public IEnumerable<string> Sources => [Trimmings.Source];

    /// <summary>
    /// The name need not match the method: "log-pile" is made by Firewood and "torch" by
    /// MerryTorch. Passing the methods themselves, not their results, keeps listing the names
    /// cheap.
    /// </summary>
    public IEnumerable<(string Name, Func<Sculpt> Make)> Models =>
    [
        ("totem", Totem),
        ("fence", Fence),
        ("bone-gate", BoneGate),
        ("drying-rack", DryingRack),
        ("drum", Drum),
        ("painted-stone", PaintedStone),
        ("bones", Bones),
        ("banner", Banner),
        ("idol", Idol),
        ("canoe", Canoe),
        ("log-pile", Firewood),
        ("torch", MerryTorch),
    ];

    /// <summary>
    /// The lathe profile is a list of (radius, height) pairs: it climbs to a rim at 1.5 and dips to
    /// 1.44 on the axis, which leaves a shallow bowl. The flame is moved to that same 1.44, and
    /// AddPart is given the point again, so all three must change together. Four stones a quarter
    /// turn apart hide the foot, which starts 0.05 below the ground.
    /// </summary>
    private static Sculpt MerryTorch() => Pole(V(0, -0.05f, 0), V(0, 1.4f, 0), 0.085f, Timber, 6, 0.9f)
        .Add(Lathe([(0.07f, 1.12f), (0.2f, 1.36f), (0.23f, 1.5f), (0.16f, 1.5f), (0, 1.44f)], 7, Palette.StrawSun, 20, finish: Finish.Leaf).Mottle(0.12f)).Add(Binding(V(0, 1.12f, 0), V(0, 1, 0), 0.12f, Palette.Ochre))
        .Add(Many(4, i => Cobble(0.3f, 0.2f, 0.28f, i, Palette.StoneSun, 8).At(Round(0.6f + (i * Tau / 4), 0.18f, 0))))
        .AddPart("flame", Flames(0.72f).Move(0, 1.44f, 0), V(0, 1.44f, 0)).Anchor("fire", V(0, 1.6f, 0)).Anchor("light", V(0, 1.75f, 0));

    /// <summary>The logs show their rings; moss grows on the far side.</summary>
    private static Sculpt Firewood() => Many(3, row => Many(4 - row, i =>
            Billet(0.21f, 1.35f + (0.25f * Noise.Value(i, row)), (i + row) % 2 == 0 ? Palette.Wood : Mix(Palette.Wood, Palette.Bark, 0.5f)).Move((i - ((3 - row) / 2f)) * 0.41f, 0.19f + (row * 0.35f), 0)))
        .Paint((p, c) => p.Z < -0.5f && p.Y > 0.3f ? Mix(c, Palette.Oak, 0.8f) : c)
        .Add(Crown(Lush, Fresh, 2, (-0.16f, 1.02f, -0.5f, 0.42f), (0.2f, 1, -0.56f, 0.36f)))
        .Add(Pair(side => Pair(z => Pole(V(side * 0.88f, -0.05f, z * 0.4f), V(side * 0.9f, 0.8f, z * 0.4f), 0.06f, Timber)))).Add(Mushroom(0.14f, Palette.Ochre), V(0.82f, 0, 0.78f));

    /// <summary>Three birds on each other's heads, the topmost with the widest wings.</summary>
    public static Sculpt Totem()
    {
        (Vector3 Body, Vector3 Feathers)[] birds = [(Timber, Palette.Ochre), (Palette.Ochre, Palette.Bone), (Palette.Water, Palette.Glow)];
        // The index i runs from the lowest bird to the topmost and picks both its colours and its
        // wing span. The sheaf sits at 2.7, just under the top bird's crown at 2.3 + 0.43 = 2.73,
        // so no gap shows.
        return Cobble(1.3f, 0.3f, 1.1f, 3, Palette.StoneSun, 16).Add(Many(3, i =>
        {
            var (body, feathers) = birds[i];
            // The body is 0.68 deep, so its front is at z = 0.34; the beak starts at 0.33, just
            // inside it, and comes to a point at 0.66.
            var bird = As(Finish.Leaf, Block(0.76f, 0.86f, 0.68f, 0.13f, body)).Add(Hull([V(-0.13f, 0.04f, 0.33f), V(0.13f, 0.04f, 0.33f), V(0, -0.2f, 0.33f), V(0, -0.1f, 0.66f)], Palette.Glow));
            // Three feathers make a wing. Their length is 0.4 + 0.13i - 0.09k, and the first Move
            // shifts them by half of that plus 0.02, so each feather's inner end stays 0.02 from
            // the point it leans about. Change the length and the shift together. For the top bird
            // the lengths are 0.66, 0.57 and 0.48. The result of Add is dropped here, so the code
            // relies on Add changing the bird in place.
            bird.Add(Pair(side => Eye(0.125f).Move(side * 0.16f, 0.16f, 0.355f).Add(Many(3, k =>
                As(Finish.Leaf, Block(0.4f + (0.13f * i) - (0.09f * k), 0.2f, 0.12f, 0, k % 2 == 0 ? feathers : body)).Move(side * (0.22f + (0.065f * i) - (0.045f * k)), 0, 0.04f * k).Lean(-0.3f, side * (0.5f - (0.36f * k))).Move(side * 0.3f, 0.14f - (0.11f * k), 0)))));
            // Bodies are 0.86 high but only 0.84 apart, so each sinks 0.02 into the one below; the
            // lowest reaches down to 0.19, inside the 0.3 high base stone.
            return bird.Move(0, 0.62f + (i * 0.84f), 0);
        })).Add(As(Finish.Leaf, Sheaf(0.5f, 0.6f, Palette.Ochre, Palette.Glow, 1)), V(0, 2.7f, 0)).Add(Posy(Palette.White), V(0.65f, 0, 0.55f));
    }

    /// <summary>
    /// Five stakes stand at x = -0.8 to 0.8. The lower rail climbs from 0.31 to 0.35 while the
    /// upper falls from 0.67 to 0.63, so they are not quite parallel. Both run at z = 0.09, in
    /// front of the stakes.
    /// </summary>
    public static Sculpt Fence() => Many(5, i =>
    {
        float x = -0.8f + (i * 0.4f), tall = 0.8f + (0.16f * Noise.Value(i, 5)), lean = 0.04f * MathF.Sin(i * 2.3f);
        // The last ring is only 0.012 wide and makes the sharpened tip. It lies at tall + 0.16,
        // the one ring above the paint limit of tall + 0.1, so only the tip gets the cut wood
        // colour. Bindings alternate between 0.65 and 0.33, the heights of the two rails.
        return Tube([V(x, -0.1f, 0), V(x + lean, tall, 0), V(x + lean, tall + 0.16f, 0)], [0.1f, 0.095f, 0.012f], 5, i % 2 == 0 ? Timber : Palette.Wood).Paint((p, c) => p.Y > tall + 0.1f ? Palette.WoodCut : c)
            .Add(Binding(V(x + (lean / 2), i % 2 == 0 ? 0.65f : 0.33f, 0.04f), V(0, 1, 0), 0.13f, Palette.Bone));
    }).Add(Many(2, i => Pole(V(-1, 0.31f + (i * 0.36f), 0.09f), V(1, 0.35f + (i * 0.28f), 0.09f), 0.055f, Palette.WoodCut, 5, 1))).Add(Tuft(2, Fresh, 0.3f), V(0.55f, 0, 0.15f));

    /// <summary>
    /// The tusks start at x = 1.45 on either side and end 0.3 beyond the middle on the other, so
    /// they cross. Their tips are 0.08 before and behind the centre plane, which lets them pass
    /// each other, and the binding at 3.14 ties the crossing. The cast of side plus 3 gives the
    /// foot stones seeds 2 and 4, so they differ.
    /// </summary>
    public static Sculpt BoneGate() => Pair(side => As(Finish.Leaf, Tusk(V(1.45f * side, -0.1f, 0), V(-0.3f * side, 3.3f, 0.08f * side), V(0.78f * side, 0.4f, 0), 0.26f, 9, 7))
            .Add(Cobble(0.9f, 0.55f, 0.85f, (int)side + 3, Palette.Stone, 14), V(1.5f * side, 0, 0)).Add(Posy(side < 0 ? Palette.Pink : Palette.Glow), V(1.75f * side, 0.1f, 0.3f))
            .Add(Binding(V(1.62f * side, 1.15f, 0), V(0, 1, 0), 0.25f, Palette.Ochre)))
        .Add(Binding(V(0, 3.14f, 0), V(1, 0, 0), 0.2f, Palette.Ochre)).Add(Skull(0.58f).Lean(-0.3f, 0), V(0, 2.85f, 0.15f));

    public static Sculpt DryingRack()
    {
        // The outline hangs down from y = 0, so Lean swings the hide about its top edge, and the
        // last Move then brings that edge to the rail. The paint lightens the middle line but
        // stops at y = -0.9, which leaves the tail point at -1 dark.
        static Sculpt Hide(Vector3 colour, float x) => Daub(colour, (-0.27f, 0), (-0.2f, -0.3f), (-0.21f, -0.62f), (-0.3f, -0.92f), (-0.1f, -0.82f), (0, -1), (0.1f, -0.82f), (0.3f, -0.92f), (0.21f, -0.62f), (0.2f, -0.3f), (0.27f, 0))
            .Paint((p, c) => MathF.Abs(p.X) < 0.01f && p.Y > -0.9f ? Mix(c, Palette.Bone, 0.6f) : c * 0.85f).Lean(-0.25f, 0).Move(0, 0, 0.05f).BothWays().Move(x, 1.6f, 0);
        // The legs at each end go from z = 0.42 to -0.08 over a height of 1.83 and so cross 84
        // percent of the way up, at about 1.49. That is why the binding is at 1.5 and the rail
        // rests just above, at 1.58. Move one and the others must follow.
        return Pair(x => Pair(side => Pole(V(x * 0.9f, -0.05f, 0.42f * side), V(x * 0.9f, 1.78f, -0.08f * side), 0.06f, Palette.Wood)).Add(Binding(V(x * 0.9f, 1.5f, 0), V(0, 1, 0), 0.1f, Palette.Bone)))
            .Add(Pole(V(-1, 1.58f, 0), V(1, 1.58f, 0), 0.06f, Palette.WoodCut, 5, 1)).Add(Hide(Palette.Hide, -0.52f)).Add(Hide(Palette.HideRed, 0.1f))
            .Add(Pole(V(0.62f, 1.58f, 0), V(0.62f, 1.3f, 0.05f), 0.015f, Palette.Bone, 3)).Add(As(Finish.Leaf, Crafts.Fish(0.8f, Palette.Water)).Lean(0, -Tau / 4), V(0.62f, 0.95f, 0.06f));
    }

    /// <summary>
    /// Each lace starts at one of six points below and runs half a step to either side above. The
    /// upper end of i + 0.5 is also that of (i + 1) - 0.5, so neighbours meet and form a zigzag.
    /// </summary>
    public static Sculpt Drum() => Lathe([(0.34f, 0), (0.43f, 0.3f), (0.42f, 0.7f)], 10, Palette.Ochre, 40, finish: Finish.Leaf)
        .Add(Lathe([(0.45f, 0.62f), (0.45f, 0.76f), (0.36f, 0.79f), (0, 0.79f)], 10, Palette.Sand, 30).Paint((p, c) => MathF.Abs(p.X) + MathF.Abs(p.Z) < 0.01f ? Palette.Hide : c))
        .Add(Many(6, i => Pair(side => Pole(Round(i * Tau / 6, 0.43f, 0.2f), Round((i + (side * 0.5f)) * Tau / 6, 0.46f, 0.64f), 0.028f, Palette.Bone, 3, 1))))
        .Add(Pair(side => Pole(V(side * 0.34f, 0.82f, 0.34f), V(side * -0.1f, 0.88f, -0.1f), 0.032f, Palette.Bark, 4, 1).Add(Fruit(0.085f, Palette.HideRed), V(side * -0.14f, 0.89f, -0.14f))));

    /// <summary>Its face leans back, so that the viewer sees the hand and the deer.</summary>
    public static Sculpt PaintedStone()
    {
        (float X, float Y)[] face = [(-0.36f, -0.1f), (0.38f, -0.1f), (0.43f, 0.8f), (0.26f, 1.5f), (-0.14f, 1.62f), (-0.41f, 1)];
        // The six outline points lie flat at z = 0 and are repeated, larger, at z = -0.2, which
        // bevels the edge; three more points close the back. The front must stay flat, because the
        // pictures are laid 0.015 before it.
        var stone = As(Finish.Leaf, Hull([.. face.Select(p => V(p.X, p.Y, 0)), .. face.Select(p => V(p.X * 1.2f, p.Y * 1.05f, -0.2f)), V(-0.3f, -0.3f, -0.6f), V(0.3f, -0.3f, -0.6f), V(0, 1.1f, -0.45f)], Mix(Palette.Stone, Palette.StoneSun, 0.6f)));
        // Finger 0 is the thumb, shorter and leaning 1.3 radians. The others fan out evenly at
        // 0.52, 0.14, -0.24 and -0.62.
        var hand = Dot(0.12f, 0.12f, Palette.Ochre).Add(Many(5, i => Stroke(0.052f, Palette.Ochre, (0, 0), (0, i == 0 ? 0.2f : 0.27f)).Lean(0, i == 0 ? 1.3f : 0.9f - (i * 0.38f))));
        var deer = Dot(0.2f, 0.1f, Palette.HideRed).Add(Stroke(0.045f, Palette.HideRed, (-0.17f, -0.24f), (-0.12f, 0), (0.1f, 0), (0.15f, -0.24f))).Add(Stroke(0.07f, Palette.HideRed, (0.12f, 0.02f), (0.2f, 0.17f), (0.29f, 0.14f))).Add(Stroke(0.03f, Palette.HideRed, (0.1f, 0.31f), (0.19f, 0.19f), (0.25f, 0.32f)));
        // The pictures are added before Lean so that they tilt with the stone; the grass comes
        // after it and stays upright.
        return stone.Add(hand, V(-0.02f, 1.12f, 0.015f)).Add(deer, V(-0.03f, 0.5f, 0.015f)).Lean(-0.26f, 0).Move(0, 0, 0.38f).Add(Tuft(1, Fresh, 0.3f), V(0.36f, 0, 0.34f));
    }

    /// <summary>Red cloth with the sun on it.</summary>
    public static Sculpt Banner()
    {
        // The lower edge is cut up to -1.15 between corners at -1.45. The paint factor falls with
        // x, from about 1.05 at the left edge to 0.83 at the right, which shades the cloth
        // sideways. The pictures come after Paint and so keep their own colours.
        var cloth = Daub(Palette.Ochre, (-0.38f, 0), (-0.38f, -1.45f), (0, -1.15f), (0.38f, -1.45f), (0.38f, 0)).Paint((p, c) => c * (0.94f - (p.X * 0.3f))).BothWays()
            .Add(Hand(), V(0, -0.42f, 0.015f)).Add(Dodo(), V(0, -0.93f, 0.015f))
            .Add(Dot(0.06f, 0.05f, Palette.Bark, 7).Add(Dot(0.03f, 0.04f, Palette.Bark, 6), V(0.06f, -0.09f, 0)), V(-0.24f, -0.68f, 0.015f));
        // The cloth is a part of its own, named "cloth". Its top edge, the crossbar and the point
        // given to AddPart all lie at 2.72; keep them equal, or the cloth parts from its bar.
        return Pole(V(0, -0.1f, -0.08f), V(0, 3, -0.08f), 0.08f, Timber).Add(Pole(V(-0.48f, 2.72f, 0), V(0.48f, 2.72f, 0), 0.05f, Palette.WoodCut, 5, 1))
            .Add(As(Finish.Leaf, Sheaf(0.25f, 0.42f, Palette.Bone, Palette.White)), V(0, 2.92f, -0.08f)).Add(Cobble(0.62f, 0.32f, 0.55f, 3, Palette.StoneSun))
            .AddPart("cloth", cloth.Lean(-0.2f, 0).Move(0, 2.72f, 0.05f), V(0, 2.72f, 0.05f));
    }

    /// <summary>
    /// Fingers start 0.07 apart and end 0.1 apart, so they spread from the palm; the thumb is the
    /// separate stroke.
    /// </summary>
    private static Sculpt Hand() => Dot(0.12f, 0.12f, Palette.Glow, 8)
        .Add(Many(4, i => Stroke(0.06f, Palette.Glow, ((i * 0.07f) - 0.1f, 0.06f), ((i * 0.1f) - 0.15f, 0.27f)))).Add(Stroke(0.06f, Palette.Glow, (0.08f, -0.02f), (0.25f, 0.07f)));

    private static Sculpt Dodo() => Dot(0.17f, 0.12f, Palette.Glow, 8).Add(Stroke(0.08f, Palette.Glow, (0.1f, 0.03f), (0.17f, 0.24f))).Add(Dot(0.075f, 0.07f, Palette.Glow, 6), V(0.17f, 0.25f, 0))
        .Add(Daub(Palette.Glow, (0.2f, 0.3f), (0.32f, 0.2f), (0.2f, 0.2f))).Add(Pair(side => Stroke(0.035f, Palette.Glow, (side * 0.06f, -0.08f), (side * 0.06f, -0.21f))));

    /// <summary>A stout stone figure that has folded its arms and frowns.</summary>
    public static Sculpt Idol()
    {
        var idol = Lathe([(0.48f, -0.05f), (0.46f, 0.16f), (0.3f, 0.18f), (0.45f, 0.5f), (0.4f, 0.85f), (0.2f, 1.12f)], 9, Palette.StoneSun, 50).Add(Egg(0.38f, 0.36f, 0.35f, Palette.StoneSun), V(0, 1.36f, 0));
        // The arms end 0.12 past the middle, one at 0.80 and the other at 0.68, so that they lie
        // over each other without running through the same place.
        idol.Add(Pair(side => Tube([V(side * 0.3f, 0.98f, 0), V(side * 0.4f, 0.74f, 0.26f), V(side * -0.12f, 0.74f + (side * 0.06f), 0.44f)], [0.12f, 0.11f, 0.09f], 5, Palette.Stone)));
        // Brows that drop towards the nose and a mouth whose corners hang make the frown.
        var face = Pair(side => Stroke(0.045f, Palette.Dark, (side * 0.05f, 0.07f), (side * 0.22f, 0.15f)).Add(Dot(0.035f, 0.035f, Palette.Dark, 6), V(side * 0.14f, 0.02f, 0)))
            .Add(Stroke(0.035f, Palette.Dark, (-0.1f, -0.16f), (0, -0.11f), (0.1f, -0.16f)));
        // Mottle runs before the face and flowers are added, so those stay evenly coloured. OnBall
        // gets 0.38, the width given to the head, and the face goes to the head's centre at 1.36;
        // resize or move both together.
        return As(Finish.Leaf, idol.Mottle(0.03f)).Add(face.OnBall(0.38f, 0.4f), V(0, 1.36f, 0)).Add(Many(5, i => Bloom(0.1f, i % 2 == 0 ? Palette.Ochre : Palette.Glow, Palette.White).At(Round(i * Tau / 5, 0.17f, 1.71f))));
    }

    public static Sculpt Canoe()
    {
        var boat = new Sculpt { Crease = 40 };
        const int parts = 8;
        // Gives a point on one long edge of the hull. t runs from -1 at i = 0 to 1 at i = 8. The
        // width term is 0 at both ends, so the two sides meet in a point, and 0.22 * t * t lifts
        // bow and stern. With inset 0, i = 4 gives half the full width, 0.48, and i = 0 gives x =
        // -1.55 with no width.
        Vector3 Rim(int i, float side, float inset, float y)
        {
            var t = i / (float)parts * 2 - 1;
            var wide = (0.48f - inset) * MathF.Sqrt(MathF.Max(0, 1 - t * t * t * t));
            return V(t * (1.55f - inset), y + 0.22f * t * t, side * wide);
        }
        for (var i = 0; i < parts; i++)
            foreach (var side in new[] { -1f, 1f })
            {
                void Strip(float insetA, float yA, float insetB, float yB, Vector3 colour)
                {
                    Vector3 a = Rim(i, side, insetA, yA), b = Rim(i + 1, side, insetA, yA), c = Rim(i + 1, side, insetB, yB), d = Rim(i, side, insetB, yB);
                    // The far side is a mirror image, so its corners go in reverse order to keep
                    // the faces turned the right way.
                    if (side > 0) boat.Quad(a, b, c, d, colour); else boat.Quad(d, c, b, a, colour);
                }
                // Four strips go from the outer skin over the rim and down the inner wall to the
                // floor. Each begins where the last ended, so a changed inset or height must be
                // changed in both. The floor stops at inset 0.47, only 0.01 from the middle line.
                Strip(0.2f, -0.12f, 0, 0.22f, Timber);
                Strip(0, 0.22f, 0.09f, 0.23f, Palette.WoodCut);
                Strip(0.09f, 0.23f, 0.22f, 0.0f, Palette.Wood);
                Strip(0.22f, 0.0f, 0.47f, 0.0f, Palette.Wood);
            }
        boat.Add(Block(0.2f, 0.07f, 0.75f, 0.02f, Palette.WoodCut), V(-0.4f, 0.2f, 0));
        boat.Add(Pole(V(-0.1f, 0.3f, -0.42f), V(0.9f, 0.36f, 0.25f), 0.04f, Palette.WoodCut)).Add(Block(0.5f, 0.04f, 0.24f, 0.01f, Palette.Ochre), V(1, 0.38f, 0.32f), -0.6f);
        // Moving before scaling stretches the lift too: the floor ends up at 0.08 * 1.25 = 0.1.
        // The basket is added afterwards and keeps its shape.
        return As(Finish.Leaf, boat.Move(0, 0.08f, 0).Scale(0.95f, 1.25f, 1)).Add(Basket(0.5f, Palette.Water), V(-0.85f, 0.2f, 0));
    }

    public static Sculpt Bones()
    {
        var pile = new Sculpt();
        for (var i = 0; i < 4; i++)
        {
            var a = i * 1.1f;
            // The ends are 2.9 radians apart, a little short of opposite, so the bones cross near
            // the middle. Each one starts 0.08 higher than the last, which builds a heap for the
            // skull to rest on.
            pile.Add(Bone(Round(a, 0.6f, 0.12f + i * 0.08f), Round(a + 2.9f, 0.55f, 0.12f + i * 0.1f), 0.085f));
        }
        return pile.Add(Skull(0.45f), V(0.1f, 0.55f, 0.05f), 0.4f);
    }
}
