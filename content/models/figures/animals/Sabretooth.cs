/*
 * Builds the model of a striped, long-fanged four-legged animal and hands Quadruped the numbers
 * for its gait and clips. Beast's constructor calls Sculpt once, before it creates the Poser.
 * Sculpt sets the numbers, lets Bones build the rig from them, shapes lumps of clay on those bones
 * and passes them to Assemble as a body and a head.
 */
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Sabretooth() : Quadruped(.70f)
{
    protected override Figure Sculpt(Figure figure)
    {
        HindX = .20f; HindZ = -.46f; HindTop = .58f; ForeX = .21f; ForeZ = .34f; ForeTop = .62f; Ankle = .07f;
        // Walk fits whole rounds of steps into the distance: one cell is 1 / .70 = 1.43 units,
        // which over a Stride of .95 gives 1.504, so walk_1 takes 2 rounds of .71 each.
        Stride = .95f; StepTime = .95f; StepHeight = .11f; Bob = .018f; HeadLow = .85f; BodyLow = .17f; Girth = .26f;
        Bones(V(0, .66f, -.36f), V(0, .76f, .18f), V(0, .96f, .58f), V(0, 1.25f, 1.10f), V(0, .80f, -.74f), V(0, .98f, 1.1f));
        var body = Make(Fur, "hips", .020f).Soft(.16f).Reach(.25f).Ball(V(0, .70f, -.42f), V(.27f, .28f, .33f)).Ball(V(0, .72f, -.08f), V(.25f, .24f, .3f))
            .Bone("chest").Ball(V(0, .80f, .28f), V(.33f, .35f, .36f)).Bone("head").Ball(V(0, .98f, .54f), V(.26f, .26f, .24f));
        for (var i = 0; i < 5; i++)
            body.Dab(Box(V(0, 1.06f, -.62f + i * .21f), V(.34f, .26f, .035f), .01f, Turn(.15f, 0, 0)), Fur.Shade(.48f));
        var skull = Make(Fur, "head", .018f).Soft(.07f).Ball(V(0, 1.12f, .84f), V(.36f, .31f, .31f)).Ball(V(0, .95f, .90f), V(.34f, .20f, .24f));
        for (var i = 0; i < 3; i++)
            skull.Limb(V(.26f, 1.04f - i * .08f, .82f), V(.50f - i * .02f, 1.00f - i * .12f, .74f), .09f, .015f);
        skull.Dab(Box(V(0, 1.42f, .86f), V(.035f, .2f, .2f), .01f), Fur.Shade(.48f))
            .Dab(Box(V(.14f, 1.40f, .82f), V(.03f, .16f, .2f), .01f, Turn(0, 0, -.25f)), Fur.Shade(.48f), 1);
        var muzzle = Make(Ivory, "head", .016f).Soft(.04f).Ball(V(.075f, .985f, 1.14f), V(.13f, .105f, .13f)).Ball(V(0, .90f, 1.08f), V(.13f, .07f, .12f))
            .Dab(Ball(V(0, 1.075f, 1.25f), V(.065f, .05f, .07f)), Bare);
        // Both limbs share the point where they meet and its thickness of .034, so the fang bends
        // without a step.
        var fang = Make(White, "head", .012f).Pair().Soft(.01f).Limb(V(.105f, .94f, 1.19f), V(.10f, .76f, 1.25f), .045f, .034f)
            .Limb(V(.10f, .76f, 1.25f), V(.095f, .60f, 1.21f), .034f, .007f);
        var ear = Make(Fur, "head", .016f).Pair().Ball(V(.27f, 1.39f, .74f), V(.11f, .12f, .06f), Turn(0, .3f, -.3f))
            .Dab(Ball(V(.27f, 1.39f, .83f), V(.07f, .08f, .06f)), Bare);
        var tail = Make(Fur, "tail", .018f).Soft(.03f).Limb(V(0, .82f, -.70f), V(0, .98f, -.92f), .07f, .06f).Dab(Beyond(V(0, .93f, 0), V(0, 1, 0)), Fur.Shade(.48f));
        var brow = Make(Fur.Shade(.48f), "head", .012f).Pair().Limb(V(.08f, 1.27f, 1.12f), V(.22f, 1.33f, 1.04f), .026f, .016f).UpTo(1);
        // Leg sets Toe and Heel anew at each call, so the hind paw's .115, built last, decides how
        // all four feet roll.
        return Assemble(Dye(figure, Dyes.Cloth[0], Dyes.Bone, Dyes.Bone, Dyes.Nose),
            ("body", "body_a", [body, Leg(true, Fur, .085f, .125f).Under(body), Leg(false, Fur, .085f, .115f).Under(body), tail.Under(body)]),
            ("head", "head_a", [skull, muzzle.Under(skull), fang.Under(muzzle), ear.Under(skull), brow.Under(skull), .. Eyes(V(.145f, 1.17f, 1.085f), .082f, .25f, Fur)]));
    }
}
