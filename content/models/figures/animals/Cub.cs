/*
 * Builds the sabretooth cub as a four-legged figure whose skull is wider than its trunk. Sculpt
 * first sets the leg and gait measures, then places the bones, then models each part in clay tied
 * to a bone by name. Assemble joins the dyed figure and the finished parts into a body group and a
 * head group. Nothing here poses a bone, so the movement is left to the Quadruped base.
 */
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>The sabretooth as a pet: mostly head, teeth and paws.</summary>
public sealed class Cub() : Quadruped(.52f)
{
    // The game looks for its clips among those of its parents.
    public override string[] ClipSets => ["sabretooth"];

    /// <summary>
    /// The clip set carries the parents' name, so this prefix marks which clip names are the cub's.
    /// </summary>
    public override string ClipPrefix => "cub_";

    protected override string Cry => "cub";

    protected override Figure Sculpt(Figure figure)
    {
        HindX = .18f; HindZ = -.34f; HindTop = .44f; ForeX = .19f; ForeZ = .18f; ForeTop = .46f; Ankle = .08f;
        Stride = .64f; StepTime = .60f; StepHeight = .10f; Bob = .018f; HeadLow = .35f; BodyLow = .14f; Girth = .26f;
        Bones(V(0, .52f, -.26f), V(0, .58f, .08f), V(0, .76f, .30f), V(0, 1.19f, .80f), V(0, .64f, -.54f), V(0, .86f, .82f));
        var stripe = Fur.Shade(.52f);
        var body = Make(Fur, "hips").Soft(.16f).Reach(.25f).Ball(V(0, .54f, -.28f), V(.28f, .27f, .30f)).Bone("chest").Ball(V(0, .58f, .10f), V(.29f, .29f, .30f))
            .Bone("head").Ball(V(0, .76f, .28f), .22f).Dab(Ball(V(0, .48f, .38f), V(.17f, .20f, .16f)), Ivory);
        // Three stripes run along the back, .19 apart, at z -.42, -.23 and -.04.
        for (var i = 0; i < 3; i++)
            body.Dab(Box(V(0, .86f, -.42f + i * .19f), V(.34f, .24f, .035f), .01f, Turn(.15f, 0, 0)), stripe);
        var skull = Make(Fur, "head", .018f).Soft(.07f).Ball(V(0, 1.04f, .50f), V(.42f, .37f, .36f)).Ball(V(0, .88f, .54f), V(.43f, .22f, .29f))
            .Limb(V(.34f, .90f, .50f), V(.55f, .84f, .44f), .10f, .02f).Limb(V(0, 1.36f, .52f), V(0, 1.52f, .60f), .08f, .02f)
            .Dab(Box(V(0, 1.44f, .62f), V(.04f, .16f, .22f), .01f), stripe).Dab(Box(V(.16f, 1.40f, .58f), V(.03f, .12f, .2f), .01f, Turn(0, 0, -.25f)), stripe, 1);
        var muzzle = Make(Ivory, "head", .016f).Soft(.04f).Ball(V(.08f, .87f, .80f), V(.13f, .10f, .11f)).Ball(V(0, .79f, .74f), V(.12f, .06f, .10f))
            .Dab(Ball(V(0, .955f, .89f), V(.065f, .05f, .07f)), Bare);
        // Both limbs meet at one point with the same thickness, .045, so the fang bends without a
        // step.
        var fang = Make(White, "head", .012f).Pair().Soft(.01f).Limb(V(.12f, .83f, .84f), V(.12f, .63f, .90f), .058f, .045f).Limb(V(.12f, .63f, .90f), V(.11f, .44f, .86f), .045f, .012f);
        var ear = Make(Fur, "head", .016f).Pair().Ball(V(.33f, 1.36f, .40f), V(.15f, .16f, .07f), Turn(0, .3f, -.3f)).Dab(Ball(V(.34f, 1.36f, .50f), V(.10f, .11f, .07f)), Bare);
        var tail = Make(Fur, "tail", .018f).Soft(.03f).Limb(V(0, .64f, -.52f), V(0, .88f, -.70f), .07f, .075f).Dab(Beyond(V(0, .82f, 0), V(0, 1, 0)), stripe);
        // The dab covers what lies below height .15, which leaves the leg above it in the fur
        // colour.
        Clay Paw(bool fore) => Leg(fore, Fur, .095f, .15f).Dab(Beyond(V(0, .15f, 0), V(0, -1, 0)), Ivory).Under(body);
        return Assemble(Dye(figure, Dyes.Cloth[0], Dyes.Bone, Dyes.Bone, Dyes.Nose),
            ("body", "body_a", [body, Paw(true), Paw(false), tail.Under(body)]),
            ("head", "head_a", [skull, muzzle.Under(skull), fang.Under(muzzle), ear.Under(skull), .. Eyes(V(.175f, 1.08f, .785f), .118f, .30f, Fur, .9f)]));
    }
}
