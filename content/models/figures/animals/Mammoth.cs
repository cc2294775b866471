/*
 * Builds a mammoth with a layered coat, curved tusks and a jointed trunk, and animates its ears
 * and trunk. Sculpt sets the leg and gait measures, adds three trunk bones and the ears to the
 * rig, and models the parts; locks of hair are laid out in half rings by angle. Extras turns the
 * same trunk and ear bones by name. It has one trunk movement for eating and another for all other
 * clips.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Mammoth() : Quadruped(.76f, 2)
{
    protected override float Scale => 1.35f;

    protected override Figure Sculpt(Figure figure)
    {
        HindX = .36f; HindZ = -.70f; HindTop = 1.02f; ForeX = .38f; ForeZ = .42f; ForeTop = 1.08f; Ankle = .16f;
        Stride = 1.25f; StepTime = 1.7f; StepHeight = .16f; Bob = .035f; HeadLow = .12f; BodyLow = .06f; Girth = .62f;
        Bones(V(0, 1.30f, -.55f), V(0, 1.50f, .25f), V(0, 1.80f, .80f), V(0, 2.16f, 1.38f), V(0, 1.55f, -1.22f), V(0, 1.55f, 1.35f));
        // Each trunk bone hangs from the one before. The pivots of trunk_b and trunk_c lie exactly
        // where two limbs of the trunk meet, so it bends at its joints; move a pivot and its limb
        // ends together.
        Rig.Bone("trunk_a", "head", V(0, 1.78f, 1.42f)).Bone("trunk_b", "trunk_a", V(0, 1.22f, 1.72f)).Bone("trunk_c", "trunk_b", V(0, .76f, 1.74f))
            .Bones("ear", "head", V(.46f, 2.02f, .92f));

        var body = Make(Fur, "hips", .026f).Reach(.5f).Soft(.35f)
            .Ball(V(0, 1.38f, -.62f), V(.66f, .62f, .66f)).Bone("chest").Ball(V(0, 1.62f, .22f), V(.70f, .80f, .70f));
        // Long locks hang all around the body and hide the tops of the legs.
        var coat = Make(Fur.Shade(.74f), "hips", .026f).Reach(.4f).Soft(.07f)
            .Limb(V(0, 1.10f, -.66f), V(0, 1.12f, .0f), .60f, .64f, .8f, V(0, 1, 0)).Bone("chest")
                .Limb(V(0, 1.12f, .0f), V(0, 1.18f, .46f), .64f, .60f, .85f, V(0, 1, 0));
        for (var i = 0; i < 9; i++)
        {
            // The angle runs from .28 to 2.96, just short of pi, so all nine locks have positive x
            // and describe one flank. Odd locks end .12 higher, at .64 instead of .52, which gives
            // a ragged hem.
            float a = .28f + i * .335f, long_ = i % 2 * .12f;
            Vector3 way = V(MathF.Sin(a), 0, MathF.Cos(a) * 1.55f), from = V(0, 1.22f, -.10f) + way * .50f, to = V(0, .52f + long_, -.10f) + way * .70f;
            // A lock follows the half of the body it hangs from: the first four point forward and
            // go with the chest, the other five with the hips.
            coat.Bone(way.Z > 0 ? "chest" : "hips").Limb(from, to, .25f, .05f);
        }
        var mantle = Make(Fur, "chest", .026f).Reach(.4f).Soft(.07f);
        for (var i = 0; i < 7; i++)
        {
            // The same half ring as for the coat, from .55 to 2.71, but higher up and tied to the
            // chest alone.
            float a = .55f + i * .36f, long_ = i % 2 * .10f;
            Vector3 way = V(MathF.Sin(a), 0, MathF.Cos(a) * 1.15f), from = V(0, 1.72f, .10f) + way * .48f, to = V(0, 1.10f + long_, .06f) + way * .78f;
            mantle.Limb(from, to, .24f, .05f);
        }
        var skull = Make(Fur, "head", .024f).Soft(.16f).Ball(V(0, 1.92f, 1.02f), V(.50f, .50f, .46f)).Ball(V(0, 2.34f, .92f), V(.36f, .32f, .34f))
            .Bone("trunk_a").Limb(V(0, 1.80f, 1.38f), V(0, 1.22f, 1.72f), .26f, .175f).Bone("trunk_b").Limb(V(0, 1.22f, 1.72f), V(0, .76f, 1.74f), .175f, .135f)
                .Bone("trunk_c").Limb(V(0, .76f, 1.74f), V(0, .52f, 1.98f), .135f, .105f);
        // The rings are wider than the trunk and filled to the centre, so each marks a thin crease
        // right across it. They go down in steps of .20 and lean with the trunk.
        for (var i = 0; i < 4; i++)
            skull.Dab(Ring(V(0, 1.42f - i * .20f, 1.60f + i * .045f), .6f, .6f, .6f, .022f, Turn(-.35f + i * .08f, 0, 0)), Fur.Shade(.70f), 1);
        var tuft = Make(Second, "head", .024f).Lopsided().Soft(.04f);
        foreach (var (x, z, h) in new[] { (-.16f, .98f, 2.78f), (.02f, 1.10f, 2.90f), (.18f, .96f, 2.76f), (-.05f, .78f, 2.84f), (.1f, .7f, 2.7f) })
            tuft.Limb(V(x * .5f, 2.50f, z * .6f + .36f), V(x * 2.1f, h, z), .17f, .02f);
        var fringe = Make(Second, "head", .024f).Soft(.03f);
        for (var i = 0; i < 3; i++)
            fringe.Limb(V(i * .14f, 2.46f, 1.12f - i * .04f), V(i * .19f, 2.17f - i * .015f, 1.42f - i * .09f), .12f, .025f);
        var tusk = Make(Ivory, "head", .022f).Pair();
        Vector3 Tusk(float t) => Bend(t, V(.22f, 1.72f, 1.26f), V(.52f, 1.02f, 1.62f), V(.70f, .62f, 2.45f), V(.26f, 1.36f, 2.72f));
        // Squaring t keeps the tusk thick for longer: halfway it is still .0925, where an even
        // taper would give .067.
        static float Thick(float t) => Mix(.118f, .016f, t * t);
        for (var i = 0; i < 9; i++)
            tusk.Limb(Tusk(i / 9f), Tusk((i + 1) / 9f), Thick(i / 9f), Thick((i + 1) / 9f));
        var ear = Make(Fur.Shade(.8f), "ear_l", .024f).Pair().Ball(V(.62f, 1.90f, .84f), V(.20f, .27f, .07f), Turn(0, .7f, -.2f));
        var tail = Make(Fur.Shade(.8f), "tail", .024f).Soft(.04f).Limb(V(0, 1.58f, -1.20f), V(0, 1.08f, -1.36f), .07f, .05f)
            .Ball(V(0, .96f, -1.38f), V(.09f, .17f, .09f));
        var fore = Leg(true, Fur.Shade(.86f), .20f, .26f, .022f);
        var hind = Leg(false, Fur.Shade(.86f), .20f, .26f, .022f);
        // Three claws per foot; the outer two sit .07 further back than the middle one, to follow
        // the round toe.
        foreach (var x in new[] { -.14f, 0f, .14f })
        {
            fore.Dab(Ball(V(ForeX + x, .05f, ForeZ + .40f - MathF.Abs(x) * .5f), V(.055f, .075f, .08f)), Ivory, 1);
            hind.Dab(Ball(V(HindX + x, .05f, HindZ + .38f - MathF.Abs(x) * .5f), V(.055f, .075f, .08f)), Ivory, 1);
        }
        // Hair gets lighter and redder towards its tips.
        static Vector3 Tips(Vector3 at) => Vector3.Lerp(V(1.15f, 1.0f, .85f), V(.62f, .62f, .68f), Smooth(.5f, 1.25f, at.Y)) * Mix(1, 1.75f, Smooth(1.2f, 2.3f, at.Y));
        // Tips turns a height into a colour factor: (1.15, 1, .85) at .5 and below, about (.62,
        // .62, .68) at 1.25, then brighter again further up.
        coat.Glazed(Tips);
        // The mantle goes the other way from the coat: its hanging ends are darkest, .72 at height
        // 1.0, and it reaches full brightness at 1.7.
        mantle.Glazed(at => V(1, .96f, .92f) * Mix(.72f, 1, Smooth(1.0f, 1.7f, at.Y)));
        return Assemble(Dye(figure, Dyes.Hair[1], Dyes.Hair[2], Dyes.Bone, Dyes.Skin[3]),
            ("body", "body_a", [body.Under(mantle), mantle.Under(body), coat.Under(body), fore.Under(body), hind.Under(body), tail.Under(body)]),
            ("head", "head_a", [skull, tuft.Under(skull), fringe.Under(skull), tusk.Under(skull), ear.Under(skull), .. Eyes(V(.30f, 2.04f, 1.36f), .125f, .38f, Fur)]));
    }

    protected override void Extras(float t, float share, string clip = "")
    {
        var flap = Wave(t * 3) * Hold(.5f, .85f, .08f, t) * share;
        P.Turn("ear_l", 0, -.25f * flap);
        P.Turn("ear_r", 0, .25f * flap);
        if (clip == "eat")
        {
            // The trunk reaches down and holds until .34, then grab fades out as feed fades in,
            // and the trunk curls to the mouth from .55 to .78. Both are zero at the start and
            // end.
            float grab = Keys(t, (0, 0), (.18f, 1), (.34f, 1), (.55f, 0), (.80f, 0), (1, 0)), feed = Keys(t, (0, 0), (.34f, 0), (.55f, 1), (.78f, 1), (1, 0));
            P.Turn("trunk_a", .10f * grab - .55f * feed, .12f * grab);
            P.Turn("trunk_b", -.35f * grab + 1.15f * feed, .15f * grab);
            P.Turn("trunk_c", -.22f - .53f * grab + 1.57f * feed + .08f * Wave(t * 8) * feed);
            // Leaves here so that the idle swing below does not touch the same three bones.
            return;
        }
        // In a walk the three sideways swings are offset by 0, -.12 and -.24, so the bend runs
        // down the trunk instead of swinging it stiffly.
        var swing = clip == "walk" ? Wave(t) : Wave(t * 2, .1f);
        P.Turn("trunk_a", .05f * Wave(t * 2) * share, .10f * swing * share);
        P.Turn("trunk_b", -.08f * Wave(t * 2, .15f) * share, .16f * Wave(t, -.12f) * share);
        // The -.22 is the resting curl of the tip. It is not scaled by share and is the same in
        // the eating branch, so the two fit together.
        P.Turn("trunk_c", -.22f + .25f * Wave(t * 2, .3f) * share, .20f * Wave(t, -.24f) * share);
    }
}
