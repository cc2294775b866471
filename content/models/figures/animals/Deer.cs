/*
 * Builds a spotted deer with branching antlers and gives it ears that move one by one. Sculpt sets
 * the leg and gait measures, lays out the bones and returns the body and head groups. It also adds
 * a pair of ear bones to the rig, and Extras later turns these by name, so the names in both
 * methods must agree. The remaining movement is left to the Quadruped base.
 */
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Deer() : Quadruped(.86f)
{
    protected override Figure Sculpt(Figure figure)
    {
        HindX = .12f; HindZ = -.34f; HindTop = .80f; ForeX = .12f; ForeZ = .22f; ForeTop = .82f; Ankle = .10f;
        Stride = .6f; StepTime = .86f; StepHeight = .15f; Bob = .022f; HeadLow = .75f; BodyLow = .34f; Girth = .22f;
        Bones(V(0, .90f, -.30f), V(0, .95f, .18f), V(0, 1.34f, .46f), V(0, 1.555f, .66f), V(0, 1.02f, -.60f), V(0, 1.38f, .80f));
        Rig.Bones("ear", "head", V(.13f, 1.56f, .44f));
        var body = Make(Fur, "hips").Soft(.16f).Reach(.25f).Ball(V(0, .90f, -.32f), V(.195f, .205f, .27f)).Bone("chest").Ball(V(0, .93f, .14f), V(.205f, .235f, .26f))
            .Limb(V(0, 1.0f, .26f), V(0, 1.24f, .42f), .145f, .10f).Bone("head").Limb(V(0, 1.24f, .42f), V(0, 1.36f, .47f), .10f, .10f);
        body.Dab(Ball(V(0, .72f, -.05f), V(.16f, .10f, .40f)), Second).Dab(Ball(V(0, .98f, -.62f), V(.15f, .15f, .12f)), Second);
        // Spots further out sit lower, to follow the round of the back: x .10 gives height 1.075,
        // x .17 gives about 1.04.
        foreach (var (x, z) in new[] { (.10f, -.38f), (.12f, -.20f), (.11f, -.02f), (.12f, .14f), (.16f, -.29f), (.17f, -.10f) })
            body.Dab(Ball(V(x, 1.12f - x * .45f, z), V(.032f, .05f, .032f)), Second, 1);
        var skull = Make(Fur, "head", .016f).Soft(.06f).Ball(V(0, 1.47f, .54f), V(.185f, .18f, .18f)).Limb(V(0, 1.43f, .64f), V(0, 1.38f, .84f), .115f, .085f)
            .Dab(Ball(V(0, 1.33f, .82f), V(.085f, .07f, .14f)), Second);
        var nose = Make(Ink, "head", .012f).Ball(V(0, 1.415f, .918f), V(.052f, .038f, .032f)).UpTo(2);
        // The main beam forks at (.22, 1.84, .40) into two tines, and the last limb starts halfway
        // along the beam. Move the beam and these points must move with it, or the tines come
        // loose.
        var antler = Make(Ivory.Tint(.82f, .66f, .5f), "head", .016f).Pair().Soft(.02f).Limb(V(.07f, 1.62f, .48f), V(.22f, 1.84f, .40f), .036f, .032f)
            .Limb(V(.22f, 1.84f, .40f), V(.27f, 2.10f, .46f), .032f, .012f).Limb(V(.22f, 1.84f, .40f), V(.40f, 1.96f, .36f), .028f, .010f)
            .Limb(V(.14f, 1.73f, .44f), V(.17f, 1.82f, .62f), .026f, .009f);
        var ear = Make(Fur.Shade(.86f), "ear_l", .014f).Pair().Soft(.01f).Limb(V(.14f, 1.56f, .45f), V(.28f, 1.60f, .42f), .040f, .060f, .45f, V(0, 0, 1))
            .Limb(V(.28f, 1.60f, .42f), V(.40f, 1.63f, .40f), .060f, .012f, .45f, V(0, 0, 1)).Dab(Ball(V(.28f, 1.60f, .47f), V(.10f, .035f, .03f)), Bare);
        var tail = Make(Second, "tail", .016f).Soft(.02f).Limb(V(0, 1.03f, -.58f), V(0, .94f, -.68f), .05f, .045f).Dab(Beyond(V(0, .98f, -.62f), V(0, 1, .2f)), Fur);
        return Assemble(Dye(figure, Dyes.Skin[2], Dyes.Bone, Dyes.Bone, Dyes.Nose),
            ("body", "body_a", [body, Hoof(true, Fur.Shade(.86f), .036f, .050f).Under(body), Hoof(false, Fur.Shade(.86f), .038f, .050f).Under(body), tail]),
            ("head", "head_a", [skull.Under(body), nose, antler.Under(skull), ear.Under(skull), .. Eyes(V(.120f, 1.500f, .665f), .062f, .62f, Fur, .85f)]));
    }

    /// <summary>Each ear listens to a different story.</summary>
    protected override void Extras(float t, float share, string clip = "")
    {
        // Each ear has one long turn and a weaker one the other way while its partner is busy. At
        // t .28 left is 1 and right is -.4; both are back at zero at the ends of the clip.
        float left = Hold(.16f, .44f, .05f, t) - .5f * Hold(.60f, .74f, .04f, t), right = Hold(.50f, .80f, .05f, t) - .4f * Hold(.22f, .34f, .04f, t);
        P.Turn("ear_l", 0, -.7f * left * share, .35f * left * share);
        // The signs are opposite to those of the left ear because the two ears mirror each other;
        // share scales the whole movement, and at 0 the ears rest.
        P.Turn("ear_r", 0, .7f * right * share, -.35f * right * share);
    }
}
