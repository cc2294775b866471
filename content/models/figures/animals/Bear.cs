/*
 * Shapes the bear, with the walk and the measures set first, then the bones, then the clay for
 * body and head. Its ears are balls of the skull and have no bones, so it adds no movement of its
 * own as the aurochs and the boar do.
 */
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Bear() : Quadruped(.86f, 2)
{
    protected override float Scale => 1.15f;

    protected override Figure Sculpt(Figure figure)
    {
        // ForeX and ForeZ are used again for the claws, which therefore follow when the forelegs
        // are moved.
        HindX = .27f; HindZ = -.50f; HindTop = .62f; ForeX = .28f; ForeZ = .36f; ForeTop = .68f; Ankle = .08f;
        Stride = .78f; StepTime = 1.15f; StepHeight = .10f; Bob = .03f; HeadLow = .85f; BodyLow = .18f; Girth = .42f;
        Bones(V(0, .78f, -.42f), V(0, .92f, .20f), V(0, 1.08f, .66f), V(0, 1.38f, 1.20f), V(0, 1.0f, -.95f), V(0, 1.0f, 1.25f));
        var body = Make(Fur, "hips", .022f).Soft(.40f).Reach(.40f).Ball(V(0, .82f, -.44f), V(.47f, .45f, .46f)).Bone("chest").Ball(V(0, .98f, .24f), V(.46f, .49f, .44f))
            .Soft(.25f).Bone("head").Ball(V(0, 1.08f, .58f), V(.33f, .33f, .3f));
        var skull = Make(Fur, "head", .020f).Soft(.06f).Ball(V(0, 1.22f, .92f), V(.40f, .35f, .34f)).Ball(V(0, 1.06f, .94f), V(.37f, .24f, .28f)).Soft(.03f)
            .Ball(V(.31f, 1.53f, .84f), V(.13f, .13f, .08f)).Dab(Ball(V(.31f, 1.53f, .94f), V(.08f, .08f, .07f)), Ivory.Shade(.8f));
        var muzzle = Make(Ivory.Tint(1, .9f, .78f), "head", .018f).Soft(.04f).Ball(V(0, 1.08f, 1.24f), V(.185f, .145f, .17f))
            .Dab(Ball(V(0, 1.17f, 1.39f), V(.085f, .06f, .08f)), Ink).Dab(Ball(V(0, 1.02f, 1.42f), V(.10f, .014f, .12f)), Ink, 1)
            .Dab(Box(V(0, 1.07f, 1.44f), V(.012f, .05f, .1f), .001f), Ink, 1);
        // The ball sits exactly on the point given to Bones for the tail.
        var tail = Make(Fur, "tail", .020f).Ball(V(0, 1.0f, -.95f), V(.11f, .11f, .11f));
        // The foreleg is kept in a variable because the claws are laid against it further down.
        var fore = Leg(true, Fur.Shade(.84f), .145f, .18f);
        var hind = Leg(false, Fur.Shade(.84f), .15f, .18f);
        var claws = Make(Ivory, "forefoot_l", .012f).Pair();
        // Three claws to a paw. The outer two start .045 further back than the middle one, at z
        // .565 against .61, and spread a little towards their tips, from .09 to .099.
        foreach (var x in new[] { -.09f, 0, .09f })
            claws.Limb(V(ForeX + x, .07f, ForeZ + .25f - MathF.Abs(x) * .5f), V(ForeX + x * 1.1f, .02f, ForeZ + .33f - MathF.Abs(x) * .5f), .026f, .006f);
        return Assemble(Dye(figure, Dyes.Skin[3], Dyes.Bone, Dyes.Bone, Dyes.Skin[0]),
            ("body", "body_a", [body, fore.Under(body), hind.Under(body), tail.Under(body), claws.Under(fore).UpTo(0)]),
            ("head", "head_a", [skull, muzzle.Under(skull), .. Eyes(V(.17f, 1.27f, 1.20f), .068f, .25f, Fur, .75f)]));
    }
}
