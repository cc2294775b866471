/*
 * Builds a dodo on the Bird base, with a plain and a rainbow body and an optional whistle on a
 * cord. Sculpt sets the leg, step and peck measures, places the bones and models the parts.
 * Assemble then receives several entries for the same group name, which are the alternatives for
 * that group. Wing and tail serve both bodies, so a change to them shows in both.
 */
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed class Dodo : Bird
{
    public override string[] ClipSets => ["dodo", "pets_dodo"];

    protected override Figure Sculpt(Figure figure)
    {
        (HipX, Hip, Stride, StepTime, Peck, Neck) = (.11f, .26f, .5f, .72f, 1.15f, .6f);
        Bones(V(0, .42f, -.02f), V(0, .62f, .16f), V(0, .80f, .22f), V(0, .985f, .33f), V(.25f, .54f, .02f), V(0, .58f, -.32f));
        // A function rather than one shared shape, because Dab changes the shape it is called on:
        // the plain body and the rainbow each need their own clay.
        Clay Body() => Make(Fur, "hips").Soft(.12f).Ball(V(0, .46f, -.04f), V(.30f, .275f, .34f)).Bone("neck").Limb(V(0, .58f, .16f), V(0, .80f, .21f), .17f, .13f);
        var body = Body().Dab(Ball(V(0, .36f, .22f), V(.22f, .20f, .20f)), Second);
        var rainbow = Body();
        // Each colour is painted over everything below its height, and the next one covers the
        // lower part again, so the order here is the order from top to bottom. Red starts at 2,
        // above the whole body, and fills it; amber starts at .698, and violet, the last, at .388.
        System.Numerics.Vector3[] stripes = [Dyes.Red, Dyes.Amber, Dyes.Gold, Dyes.Leaf, Dyes.Accessory[1], Engine.Palette.Linear(Engine.Palette.Sky), Engine.Palette.Linear(Engine.Palette.Violet)];
        // In rings around the body, so that all colours show from every side.
        for (var i = 0; i < stripes.Length; i++)
            rainbow.Dab(Beyond(V(0, i == 0 ? 2 : .76f - i * .062f, 0), V(0, -1, .1f)), Paint.Fixed(stripes[i]));
        var skull = Make(Fur, "head").Soft(.04f).Ball(V(0, .895f, .23f), V(.175f, .17f, .175f)).Dab(Ball(V(0, .90f, .42f), V(.16f, .17f, .14f)), Second.Shade(.96f));
        var beak = Make(Third, "head", .016f).Soft(.04f).Limb(V(0, .885f, .36f), V(0, .865f, .55f), .085f, .070f).Limb(V(0, .865f, .55f), V(0, .775f, .61f), .072f, .022f)
            .Ball(V(0, .825f, .44f), V(.065f, .045f, .10f))
            .Dab(Beyond(V(0, .83f, .565f), V(0, -.35f, 1)), Ink.Tint(1.6f, 1.5f, 1.4f)).Dab(Ball(V(.05f, .92f, .50f), V(.03f, .016f, .022f)), Ink, 1);
        var crest = Make(Second, "head").Soft(.02f).Limb(V(0, 1.04f, .20f), V(0, 1.16f, .12f), .035f, .015f).Limb(V(.02f, 1.03f, .16f), V(.06f, 1.11f, .05f), .03f, .012f)
            .UpTo(2);
        var wing = Make(Fur.Shade(.78f), "wing_l").Pair().Soft(.03f).Ball(V(.285f, .47f, -.02f), V(.05f, .12f, .155f), Turn(.5f, 0, .18f))
            .Ball(V(.29f, .40f, -.13f), V(.035f, .06f, .09f), Turn(.7f, 0, .1f)).Dab(Beyond(V(0, .43f, -.10f), V(0, -.6f, -1)), Second);
        var tail = Make(Second, "tail").Soft(.02f).Ball(V(0, .66f, -.38f), V(.10f, .11f, .10f)).Ball(V(.08f, .60f, -.40f), V(.08f, .09f, .08f))
            .Ball(V(0, .74f, -.46f), V(.06f, .07f, .06f));
        // At this height the neck is about .148 thick, so a ring of .165 lies just outside it.
        var cord = Make(Paint.Fixed(Dyes.Red), "neck", .014f).Add(Ring(V(0, .70f, .19f), .165f, .165f, .020f, .024f, Turn(.25f, 0, 0))).Fine(.6f).UpTo(2);
        // The mouthpiece sticks out to one side, hence Lopsided; elsewhere a shape given at
        // positive x stands for both sides.
        var whistle = Make(Paint.Fixed(Dyes.Gold), "neck", .012f).Lopsided().Soft(.01f).Ball(V(0, .585f, .375f), .042f)
            .Limb(V(0, .60f, .38f), V(.075f, .615f, .40f), .022f, .022f);
        // The empty finery_none entry is the choice of wearing nothing.
        return Assemble(Dye(figure, Dyes.Slate, Dyes.Bone, Dyes.Amber, Dyes.Cloth[0]),
            ("body", "body_a", [body, wing.Under(body), tail.Under(body), .. Legs(Bare, .034f, .12f)]), ("body", "body_rainbow", [rainbow, wing, tail, .. Legs(Bare, .034f, .12f)]),
            ("head", "head_a", [skull, beak.Under(skull), crest.Under(skull), .. Eyes(V(.098f, .945f, .355f), .058f, .45f, Second, .5f)]),
            ("finery", "finery_none", []), ("finery", "finery_whistle", [cord, whistle]));
    }
}
