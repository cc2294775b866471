/*
 * Shapes the aurochs and twitches its ears. Sculpt sets the inherited measures, lays the bones,
 * models body and head piece by piece and hands them to Assemble. Extras turns the two ear bones
 * that Sculpt has added, so their names must agree.
 */
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Aurochs() : Quadruped(.84f, 2)
{
    protected override float Scale => 1.15f;

    protected override Figure Sculpt(Figure figure)
    {
        // These inherited fields come before the calls to the inherited helpers, so that a helper
        // that reads them finds the aurochs's numbers.
        HindX = .27f; HindZ = -.62f; HindTop = .78f; ForeX = .29f; ForeZ = .32f; ForeTop = .84f; Ankle = .12f;
        Stride = .85f; StepTime = 1.25f; StepHeight = .12f; Bob = .028f; HeadLow = .55f; BodyLow = .14f; Girth = .44f;
        Bones(V(0, 1.00f, -.52f), V(0, 1.14f, .18f), V(0, 1.16f, .72f), V(0, 1.385f, 1.12f), V(0, 1.20f, -1.08f), V(0, .98f, 1.30f));
        // The ears are no part of the common skeleton. The ear below starts close to this point,
        // so that it turns about its root; move both together.
        Rig.Bones("ear", "head", V(.30f, 1.36f, .84f));
        // Bone changes where the following balls hang, so this one lump goes from the hips over
        // the chest to the head.
        var body = Make(Fur, "hips", .022f).Soft(.34f).Reach(.4f).Ball(V(0, 1.00f, -.56f), V(.42f, .43f, .52f)).Bone("chest").Ball(V(0, 1.10f, .20f), V(.48f, .52f, .52f))
            .Ball(V(0, 1.40f, .22f), V(.28f, .26f, .34f)).Bone("head").Ball(V(0, 1.16f, .64f), V(.30f, .36f, .30f));
        // A pale line runs along the back.
        body.Dab(Box(V(0, 1.75f, -.30f), V(.07f, .45f, .85f), .01f), Second.Shade(.8f));
        var skull = Make(Fur, "head", .020f).Soft(.08f).Ball(V(0, 1.24f, .94f), V(.30f, .32f, .28f)).Limb(V(0, 1.14f, 1.08f), V(0, .99f, 1.30f), .215f, .175f);
        var muzzle = Make(Second, "head", .018f).Soft(.04f).Ball(V(0, .98f, 1.37f), V(.215f, .155f, .145f)).Dab(Ball(V(0, 1.03f, 1.50f), V(.13f, .075f, .07f)), Bare)
            .Dab(Ball(V(.065f, 1.04f, 1.56f), V(.026f, .034f, .04f)), Ink, 1).Dab(Ball(V(0, .915f, 1.50f), V(.13f, .012f, .12f)), Ink, 1);
        var horn = Make(Third, "head", .020f).Pair();
        // A point on the curve of the horn, for t from 0 at the skull to 1 at the tip.
        System.Numerics.Vector3 At(float t) => Bend(t, V(.20f, 1.47f, .90f), V(.72f, 1.42f, .86f), V(.92f, 1.74f, 1.16f), V(.66f, 2.02f, 1.24f));
        // Seven straight pieces make the curve. Each begins at the point and with the thickness at
        // which the one before ended, so no step shows at the joints.
        for (var i = 0; i < 7; i++)
            horn.Limb(At(i / 7f), At((i + 1) / 7f), Mix(.095f, .016f, i / 7f), Mix(.095f, .016f, (i + 1) / 7f));
        horn.Dab(Ball(At(1), .22f), Ink.Tint(1.4f, 1.3f, 1.3f));
        var tuft = Make(Second.Shade(.72f), "head", .018f).Lopsided().Soft(.03f);
        // The five locks start closer together than they end: one that ends at x .13 starts at
        // .078.
        foreach (var (x, y, z) in new[] { (-.13f, 1.36f, 1.20f), (0f, 1.31f, 1.26f), (.13f, 1.37f, 1.19f), (-.06f, 1.44f, 1.22f), (.07f, 1.45f, 1.21f) })
            tuft.Limb(V(x * .6f, 1.54f, .96f), V(x, y, z), .10f, .022f);
        // Two limbs meet at the same point with the same .075, which makes the ear widest in the
        // middle.
        var ear = Make(Fur.Shade(.8f), "ear_l", .018f).Pair().Soft(.01f).Limb(V(.28f, 1.36f, .84f), V(.48f, 1.28f, .80f), .050f, .075f, .45f, V(0, 0, 1))
            .Limb(V(.48f, 1.28f, .80f), V(.60f, 1.22f, .79f), .075f, .015f, .45f, V(0, 0, 1));
        var tail = Make(Fur.Shade(.8f), "tail", .018f).Soft(.03f).Limb(V(0, 1.22f, -1.04f), V(0, .74f, -1.16f), .045f, .032f)
            .Ball(V(0, .62f, -1.17f), V(.065f, .14f, .065f));
        // Under takes the piece that lies against this one: muzzle, horns, tuft and ears go with
        // the skull, and the skull with the body.
        return Assemble(Dye(figure, Dyes.Bark * .95f, Dyes.Cloth[5], Dyes.Bone, Dyes.Nose * .8f),
            ("body", "body_a", [body, Hoof(true, Fur.Shade(.82f), .098f, .125f).Under(body), Hoof(false, Fur.Shade(.82f), .100f, .125f).Under(body), tail.Under(body)]),
            ("head", "head_a", [skull.Under(body), muzzle.Under(skull), horn.Under(skull), tuft.Under(skull), ear.Under(skull), .. Eyes(V(.190f, 1.300f, 1.130f), .072f, .50f, Fur, .72f)]));
    }

    protected override void Extras(float t, float share, string clip = "")
    {
        // Two short twitches in a round, at .20 to .28 and .55 to .63. A share of 0 leaves the
        // ears still.
        var flick = (Bump(.20f, .28f, t) + Bump(.55f, .63f, t)) * share;
        // The two ears turn by different amounts and with opposite signs, so they don't look like
        // one piece.
        P.Turn("ear_l", 0, 0, -.4f * flick);
        P.Turn("ear_r", 0, 0, .25f * flick);
    }
}
