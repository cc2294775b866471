/*
 * Shapes the boar, its comb and its tusks, and moves its ears. Sculpt sets the measures, lays the
 * bones and models the pieces that Assemble joins into body and head. Extras adds the twitch of
 * the ears and, in the walk alone, a sway, and relies on the ear bones from Sculpt.
 */
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Boar() : Quadruped(.92f)
{
    protected override float Scale => .85f;

    protected override Figure Sculpt(Figure figure)
    {
        HindX = .15f; HindZ = -.30f; HindTop = .34f; ForeX = .16f; ForeZ = .24f; ForeTop = .36f; Ankle = .06f;
        Stride = .5f; StepTime = .62f; StepHeight = .07f; Bob = .022f; HeadLow = .42f; BodyLow = .16f; Girth = .27f;
        Bones(V(0, .42f, -.24f), V(0, .48f, .16f), V(0, .50f, .42f), V(0, .685f, .63f), V(0, .56f, -.56f), V(0, .34f, .70f));
        // The ears get bones of their own, since Extras turns them by the names "ear_l" and
        // "ear_r".
        Rig.Bones("ear", "head", V(.13f, .72f, .44f));
        var body = Make(Fur, "hips").Soft(.16f).Reach(.25f).Ball(V(0, .43f, -.24f), V(.255f, .255f, .31f)).Bone("chest").Ball(V(0, .48f, .14f), V(.285f, .305f, .30f));
        var skull = Make(Fur, "head", .016f).Soft(.07f).Ball(V(0, .53f, .46f), V(.235f, .24f, .23f)).Limb(V(0, .46f, .60f), V(0, .40f, .82f), .150f, .115f)
            .Ball(V(.12f, .42f, .54f), V(.09f, .10f, .12f));
        var snout = Make(Bare, "head", .014f).Ball(V(0, .400f, .915f), V(.125f, .105f, .045f)).Dab(Ball(V(.045f, .405f, .96f), V(.020f, .032f, .03f)), Ink, 2);
        // The tusk goes outwards first and then up, with both limbs .030 thick where they meet.
        var tusk = Make(Ivory, "head", .012f).Pair().Soft(.01f).Limb(V(.105f, .335f, .80f), V(.185f, .365f, .86f), .034f, .030f)
            .Limb(V(.185f, .365f, .86f), V(.200f, .50f, .87f), .030f, .006f);
        // A comb that stands up when somebody talks back.
        var comb = Make(Second, "chest", .018f).Soft(.03f);
        for (var i = 0; i < 5; i++)
        {
            // From front to back z falls from .44 to -.24 in steps of .17. The tops are .772, .80,
            // .772, .744 and .716, so the second tuft is the highest.
            float z = .44f - i * .17f, top = .80f - MathF.Abs(i - 1) * .028f;
            // Each tuft hangs on the bone beneath it, one on the head, two on the chest and two on
            // the hips, so the comb bends with the back. Its tip lies .10 behind its root.
            comb.Bone(i == 0 ? "head" : i < 3 ? "chest" : "hips").Limb(V(0, top - .14f, z), V(0, top + .05f, z - .10f), .075f, .012f, .6f, V(1, 0, 0));
        }
        var ear = Make(Fur.Shade(.8f), "ear_l", .014f).Pair().Soft(.01f).Limb(V(.13f, .71f, .44f), V(.24f, .84f, .40f), .062f, .012f, .45f, V(0, 0, 1));
        // The curl swings from x .05 to -.02, to one side and then the other, and each limb starts
        // where the last one ended.
        var tail = Make(Fur.Shade(.8f), "tail", .014f).Lopsided().Soft(.01f).Limb(V(0, .52f, -.53f), V(.05f, .58f, -.62f), .022f, .018f)
            .Limb(V(.05f, .58f, -.62f), V(-.02f, .65f, -.62f), .018f, .015f).Limb(V(-.02f, .65f, -.62f), V(0, .64f, -.70f), .015f, .030f);
        return Assemble(Dye(figure, Dyes.Bark * 1.25f, Dyes.Hair[0], Dyes.Bone, Dyes.Nose),
            ("body", "body_a", [body, comb.Under(body), Hoof(true, Fur.Shade(.7f), .052f, .066f).Under(body), Hoof(false, Fur.Shade(.7f), .054f, .066f)
                .Under(body), tail]),
            ("head", "head_a", [skull.Under(body), snout, tusk.Under(skull), ear.Under(skull), .. Eyes(V(.125f, .625f, .625f), .052f, .45f, Fur, .7f)]));
    }

    protected override void Extras(float t, float share, string clip = "")
    {
        var flick = Bump(.30f, .38f, t) + Bump(.62f, .70f, t);
        // Both ears twitch the same way, but in the walk they sway against each other, with the
        // sign of the .2 turned round. In other clips the sway is 0.
        P.Turn("ear_l", .5f * flick * share, 0, clip == "walk" ? -.2f * share * Wave(t * 2) : 0);
        P.Turn("ear_r", .5f * flick * share, 0, clip == "walk" ? .2f * share * Wave(t * 2) : 0);
    }
}
