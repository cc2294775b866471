/*
 * Builds a curly goat with horns swept back in an arc, and moves its ears. Sculpt sets the leg and
 * gait measures, places the bones, adds the ear pair and returns the body and head groups. The
 * horn is a chain of short limbs along a curve, and its ridges are dabbed on the same curve.
 * Extras turns the ear bones that Sculpt added, on top of what the Quadruped base does.
 */
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Goat() : Quadruped(.92f)
{
    protected override float Scale => .85f;

    protected override Figure Sculpt(Figure figure)
    {
        HindX = .13f; HindZ = -.26f; HindTop = .50f; ForeX = .13f; ForeZ = .20f; ForeTop = .52f; Ankle = .08f;
        Stride = .5f; StepTime = .70f; StepHeight = .10f; Bob = .024f; HeadLow = .80f; BodyLow = .24f; Girth = .24f;
        Bones(V(0, .60f, -.24f), V(0, .64f, .16f), V(0, .86f, .34f), V(0, 1.055f, .49f), V(0, .74f, -.50f), V(0, .86f, .58f));
        Rig.Bones("ear", "head", V(.13f, 1.00f, .36f));
        // A coat of curls, each one combed by a different wind.
        var body = Make(Fur, "hips").Soft(.07f).Reach(.25f).Ball(V(0, .60f, -.22f), V(.205f, .215f, .27f)).Ball(V(.12f, .66f, -.36f), V(.12f, .12f, .12f))
            .Ball(V(.13f, .60f, -.14f), V(.12f, .13f, .12f))
            .Bone("chest").Ball(V(0, .63f, .13f), V(.215f, .235f, .23f)).Ball(V(.13f, .68f, .10f), V(.12f, .13f, .12f)).Ball(V(.10f, .54f, .24f), V(.12f, .13f, .11f))
                .Soft(.10f).Limb(V(0, .74f, .24f), V(0, .88f, .34f), .135f, .10f);
        var skull = Make(Second, "head", .016f).Soft(.05f).Ball(V(0, .98f, .40f), V(.165f, .165f, .16f)).Limb(V(0, .93f, .48f), V(0, .87f, .65f), .105f, .085f)
            .Dab(Ball(V(0, .915f, .725f), V(.05f, .03f, .04f)), Bare).Dab(Ball(V(0, .845f, .74f), V(.06f, .010f, .10f)), Ink, 1);
        var horn = Make(Third, "head", .014f).Pair();
        // The one source of the horn's course: limbs and ridges both ask it for their places, so a
        // new curve moves them together.
        System.Numerics.Vector3 At(float t) => Bend(t, V(.07f, 1.11f, .38f), V(.12f, 1.40f, .34f), V(.22f, 1.40f, .02f), V(.26f, 1.12f, .06f));
        // Each limb starts where the last one ended, in place and in thickness, so the six make
        // one smooth taper from .052 to .012.
        for (var i = 0; i < 6; i++)
            horn.Limb(At(i / 6f), At((i + 1) / 6f), Mix(.052f, .012f, i / 6f), Mix(.052f, .012f, (i + 1) / 6f));
        // Ridges sit on the inner joints, leaving out the root and the tip end. Their radius is
        // the horn's own plus .002 (at i 1, .0473 against .0453), so they just reach the surface.
        // Even ones are darker.
        for (var i = 1; i < 5; i++)
            horn.Dab(Ball(At(i / 6f), .014f + .04f * (1 - i / 6f)), Third.Shade(i % 2 == 0 ? .72f : 1), 0);
        var beard = Make(Fur.Shade(.92f), "head", .014f).Soft(.02f).Limb(V(0, .83f, .60f), V(0, .66f, .63f), .060f, .012f)
            .Limb(V(.02f, .83f, .58f), V(.03f, .71f, .60f), .045f, .010f);
        var ear = Make(Second, "ear_l", .014f).Pair().Soft(.01f).Limb(V(.13f, 1.00f, .36f), V(.32f, .95f, .35f), .030f, .045f, .45f, V(0, 0, 1))
            .Limb(V(.32f, .95f, .35f), V(.38f, .91f, .35f), .045f, .012f, .45f, V(0, 0, 1));
        var tail = Make(Fur, "tail", .014f).Soft(.02f).Limb(V(0, .74f, -.48f), V(0, .86f, -.55f), .05f, .02f);
        return Assemble(Dye(figure, Dyes.Bone * .95f, Dyes.Wood * 1.1f, Dyes.Stone, Dyes.Nose),
            ("body", "body_a", [body, Hoof(true, Second.Shade(.85f), .040f, .052f).Under(body), Hoof(false, Second.Shade(.85f), .042f, .052f).Under(body), tail]),
            ("head", "head_a", [skull.Under(body), horn.Under(skull), beard.Under(skull), ear.Under(skull), .. Eyes(V(.118f, 1.005f, .490f), .056f, .85f, Second, .62f)]));
    }

    protected override void Extras(float t, float share, string clip = "")
    {
        // Two short flicks in opposite directions, around t .30 and t .70.
        var flick = Bump(.26f, .34f, t) - Bump(.66f, .74f, t);
        // The flick has the same sign for both ears, so they tip to the same side. The walking
        // flop has opposite signs, so they rise and fall together, twice in a cycle.
        P.Turn("ear_l", 0, 0, (.4f * flick + (clip == "walk" ? .25f * Wave(t * 2) : 0)) * share);
        P.Turn("ear_r", 0, 0, (.4f * flick - (clip == "walk" ? .25f * Wave(t * 2) : 0)) * share);
    }
}
