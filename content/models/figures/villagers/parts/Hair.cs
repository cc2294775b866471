/*
 * Shapes the hair and beards of a villager as clays on the head bone. AddParts picks a style by
 * sex and phase and takes its lumps as an array. Hairstyles build on Cap, either directly or
 * through Swept, while BaldCrown and the beards start from a bare Make. Places are written in head
 * units with the face towards +Z and go through H, and sizes go through R or Big, so one set of
 * numbers fits any stature. Shaping calls change the clay they are made on, so their order
 * matters.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    /// <summary>A cap of hair with an open face.</summary>
    private Clay Cap(float thick = .08f, float brow = .42f, Paint? paint = null) => Make(paint ?? Hair, "head", .022f).Soft(.03f)
        .Ball(H(0, .14f, -.08f), R(1 + thick, .96f + thick, 1 + thick))
        .Cut(Ball(H(0, brow - .98f, 1.0f), R(.92f, .98f, .85f)))
        .Cut(Beyond(H(0, -.42f, .1f), V(0, -1, .35f)));

    /// <summary>
    /// Takes both ends in head units and converts them here, so callers must not pass them through
    /// H first. The tip is a fraction of thick, not a size: .30 with a tip of .12 ends at .036
    /// times Big.
    /// </summary>
    private void Lock(Clay clay, Vector3 from, Vector3 to, float thick, float tip = .25f) =>
        clay.Limb(H(from.X, from.Y, from.Z), H(to.X, to.Y, to.Z), thick * Big, thick * tip * Big);

    /// <summary>
    /// Angle 0 points to the face, a quarter turn to +X and half a turn to the back of the head.
    /// The result is still in head units, ready for Lock.
    /// </summary>
    private static Vector3 Around(float angle, float height, float far) => V(MathF.Sin(angle) * far, height, MathF.Cos(angle) * far);

    private Clay[] Mop()
    {
        var hair = Cap(.07f, .60f).Lopsided().Soft(.035f);
        // Angles run from 1.0 to 5.24, almost a full turn less 1.0, which leaves the face free on
        // both sides. Odd locks start .16 higher, and their tips end at .664 instead of .28 and
        // reach a little less far out.
        for (var i = 0; i < 9; i++)
        {
            float a = 1.0f + i * .53f, lift = i % 2 * .16f;
            Lock(hair, Around(a, .40f + lift, .80f), Around(a + .22f, .28f + lift * 2.4f, 1.46f - lift * .5f), .30f, .12f);
        }
        // Five steps of 1.25 make 6.25, just short of a full turn, so the tufts ring the crown
        // evenly.
        for (var i = 0; i < 5; i++)
            Lock(hair, Around(i * 1.25f, .88f, .35f), Around(i * 1.25f + .5f, 1.36f - i % 2 * .1f, .62f), .30f, .12f);
        // The fringe follows the round of the brow: the two middle tips reach z 1.0, the outer two
        // .92.
        for (var i = 0; i < 4; i++)
            Lock(hair, V(-.45f + i * .32f, .85f, .55f), V(-.62f + i * .36f, .58f - i % 2 * .06f, 1.04f - MathF.Abs(i - 1.5f) * .08f), .22f, .15f);
        return [hair];
    }

    private Clay[] Crest()
    {
        var shaved = Cap(.025f, .56f, Hair.Shade(.62f));
        var crest = Make(Hair, "head", .022f).Soft(.05f);
        // Here the angle runs over the head in the middle plane: 0 is the top, -.70 lies towards
        // the brow and the last, 1.80, is past the back. The reach shrinks from 1.72 to 1.37 on
        // the way.
        for (var i = 0; i < 6; i++)
        {
            float a = -.70f + i * .50f, tall = 1.72f - i * .07f;
            crest.Limb(H(0, MathF.Cos(a) * .72f + .1f, -MathF.Sin(a) * .85f), H(0, MathF.Cos(a + .2f) * tall + .05f, -MathF.Sin(a + .2f) * tall), .34f * Big, .17f * Big, .80f, V(1, 0, 0));
        }
        return [shaved.Under(crest), crest.Under(shaved)];
    }

    private Clay[] Mane()
    {
        var hair = Cap(.09f, .62f).Soft(.05f);
        // Angles go from 1.25 to 3.13, so only the +X half is written, as in Curls and BaldCrown.
        // Styles that call Lopsided write out both sides instead.
        for (var i = 0; i < 5; i++)
        {
            var a = 1.25f + i * .47f;
            Lock(hair, Around(a, .25f, .92f), Around(a, -1.05f - i * .05f, 1.16f), .36f, .30f);
        }
        Lock(hair, V(.0f, 1.0f, .35f), V(.62f, .52f, .86f), .22f, .35f);
        // Starts close to where the lock above ends, so the two read as one strand falling past
        // the cheek.
        Lock(hair, V(.60f, .60f, .72f), V(.98f, -.25f, .52f), .21f, .3f);
        return [hair];
    }

    /// <summary>The top of the skull, which other hair styles cover.</summary>
    private Clay Scalp() => Skull(0).Keep(Cap(.04f, .48f).AsShape());

    /// <summary>
    /// Brings its own scalp, because AddParts puts the skull of each face under a cap of hair and
    /// this style has no cap to show there.
    /// </summary>
    private Clay[] BaldCrown()
    {
        var hair = Make(Hair, "head", .022f).Soft(.06f);
        for (var i = 0; i < 5; i++)
            hair.Ball(H(MathF.Sin(1.25f + i * .47f) * .95f, .05f + i % 2 * .12f, MathF.Cos(1.25f + i * .47f) * .95f), R(.33f, .36f, .33f));
        hair.Limb(H(0, 1.0f, .10f), H(.10f, 1.34f, .22f), .06f * Big, .03f * Big);
        return [Scalp(), hair];
    }

    /// <summary>What a boy has who will be bald as a man.</summary>
    private Clay[] Curls()
    {
        var hair = Cap(.05f, .62f).Soft(.02f).Ball(H(0, 1.04f, -.08f), R(.34f, .30f, .34f));
        // The top curls step by an eighth of a turn from front to back, and the side curls start
        // at 1.2 to stay clear of the face.
        for (var i = 0; i < 5; i++)
        {
            var (top, side) = (Around(i * MathF.PI / 4, .84f, .60f), Around(1.2f + i * .48f, .30f, .92f));
            hair.Ball(H(top.X, top.Y, top.Z - .04f), R(.30f, .28f, .30f)).Ball(H(side.X, side.Y, side.Z - .06f), R(.30f, .32f, .30f));
        }
        return [hair];
    }

    /// <summary>Hair combed away from a side parting, with strands that frame the face.</summary>
    private Clay Swept(float thick = .07f)
    {
        var hair = Cap(thick, .70f).Lopsided().Soft(.022f);
        // Each lock starts further back along the parting at x -.30 and ends lower and further
        // out, from x .66 to 1.02.
        for (var i = 0; i < 4; i++)
        {
            var back = i * .24f;
            Lock(hair, V(-.30f, .94f - i * .02f, .42f - back), V(.66f + i * .12f, .60f - i * .12f, .78f - back * 1.3f), .17f, .75f);
        }
        Lock(hair, V(-.32f, .93f, .44f), V(-.70f, .58f, .72f), .17f, .7f);
        Lock(hair, V(-.34f, .93f, .22f), V(-.93f, .42f, .42f), .17f, .7f);
        foreach (var side in new[] { -1, 1 })
        {
            Lock(hair, V(side * .88f, .52f, .50f), V(side * 1.04f, -.05f, .42f), .13f, .9f);
            // Carries on from the end of the lock above: same point, and .117 is .13 times its tip
            // of .9, so there is no step at the join.
            Lock(hair, V(side * 1.04f, -.05f, .42f), V(side * .93f, -.48f, .50f), .117f, .15f);
        }
        return hair;
    }

    private Clay[] Topknot()
    {
        var hair = Swept();
        // The shape given to FromAfar repeats the knot on a plain cap without the locks. Move or
        // resize both balls together.
        hair.Soft(.03f).Ball(H(0, 1.42f, -.12f), R(.44f, .40f, .44f)).FromAfar(Cap().Ball(H(0, 1.42f, -.12f), R(.44f, .40f, .44f)), 3);
        // The bone climbs from y 1.26 to 1.56, so its middle passes through the centre of the
        // knot, and its ends at x .62 stick out beyond the knot's .44.
        var bone = Make(Ivory, "head", .014f).Lopsided().Soft(.02f).Limb(H(-.62f, 1.26f, -.05f), H(.62f, 1.56f, -.18f), .085f * Big, .085f * Big)
            .Ball(H(-.68f, 1.33f, -.05f), .10f * Big).Ball(H(-.66f, 1.17f, -.05f), .10f * Big).Ball(H(.66f, 1.65f, -.18f), .10f * Big)
                .Ball(H(.70f, 1.50f, -.18f), .10f * Big).Fine(.7f).UpTo(2);
        var band = Make(Accessory, "head", .014f).Add(Ring(H(0, 1.08f, -.10f), .26f * Big, .26f * Big, .07f * Big, .07f * Big)).Fine(.6f).UpTo(1);
        return [hair, bone.Under(hair), band.Under(hair)];
    }

    private Clay[] Ponytail()
    {
        var hair = Swept().Soft(.05f);
        // Each limb begins at the point and thickness where the last one ended, .30 and then .34,
        // so the tail is one unbroken curve.
        hair.Limb(H(0, .92f, -.75f), H(0, 1.18f, -1.22f), .20f * Big, .30f * Big).Limb(H(0, 1.18f, -1.22f), H(0, .45f, -1.62f), .30f * Big, .34f * Big)
            .Limb(H(0, .45f, -1.62f), H(.08f, -.55f, -1.50f), .34f * Big, .05f * Big);
        var band = Make(Accessory, "head", .014f).Add(Ring(H(0, .98f, -.88f), .25f * Big, .25f * Big, .07f * Big, .08f * Big, Turn(-1.05f, 0, 0))).Fine(.6f).UpTo(1);
        return [hair, band.Under(hair)];
    }

    private Clay[] Puffs()
    {
        var hair = Swept();
        // Both puffs are written out since Swept is lopsided, while the plain cap for FromAfar
        // names just the +X one.
        hair.Soft(.03f).Ball(H(1.06f, .82f, -.22f), R(.46f, .46f, .46f)).Ball(H(-1.06f, .82f, -.22f), R(.46f, .46f, .46f))
            .FromAfar(Cap().Ball(H(1.06f, .82f, -.22f), R(.46f, .46f, .46f)), 3);
        var bands = Make(Accessory, "head", .014f).Pair().Add(Ring(H(.80f, .62f, -.18f), .24f * Big, .24f * Big, .07f * Big, .07f * Big, Turn(0, 0, -.85f))).Fine(.6f)
            .UpTo(1);
        return [hair, bands.Under(hair)];
    }

    private Clay[] LongHair()
    {
        var hair = Swept(.10f).Soft(.06f);
        for (var i = -4; i <= 4; i++)
        {
            var a = MathF.PI + i * .42f;
            // The hem waves: tips hang lowest, at -1.55, for i of 2 and -2, and rise to -1.23 at
            // the middle and the outer ends.
            Lock(hair, Around(a, .2f, .90f), Around(a, -1.55f + MathF.Abs(MathF.Abs(i) - 2) * .16f, 1.08f), .38f, .35f);
        }
        // So plain a shape needs more points than others, or its shadow has corners.
        return [hair.Fine(2)];
    }

    private Clay[] FullBeard()
    {
        var beard = Make(Hair, "head", .020f).Soft(.05f)
            .Ball(H(0, -.72f, .32f), R(.86f, .52f, .70f))
            .Limb(H(.88f, -.10f, .12f), H(.62f, -.68f, .45f), .13f * Big, .24f * Big);
        for (var i = 0; i < 3; i++)
            beard.Limb(H(i * .34f, -.85f, .72f - i * .14f), H(i * .42f, -1.34f + i * .10f, .84f - i * .20f), .24f * Big, .03f * Big);
        // The opening for the mouth is cut last, since clay added afterwards could fill it again.
        beard.Soft(.015f).Cut(Ball(H(0, -.50f, 1.0f), R(.36f, .22f, .38f)));
        return [beard, Moustache()];
    }

    private Clay[] LongBeard()
    {
        var beard = Make(Hair, "head", .020f).Soft(.06f)
            .Ball(H(0, -.72f, .34f), R(.80f, .48f, .66f))
            .Limb(H(.88f, -.10f, .12f), H(.60f, -.68f, .45f), .10f * Big, .20f * Big)
            .Limb(H(0, -.90f, .60f), H(0, -1.75f, .72f), .46f * Big, .10f * Big, .7f, V(0, 0, 1));
        beard.Soft(.015f).Cut(Ball(H(0, -.50f, 1.0f), R(.34f, .20f, .38f)));
        return [beard, Moustache()];
    }

    /// <summary>
    /// A separate, darker clay that both beards share and that also serves alone. The second limb
    /// starts at the end and thickness of the first.
    /// </summary>
    private Clay Moustache() => Make(Hair.Shade(.88f), "head", .014f).Soft(.03f)
        .Limb(H(.06f, -.34f, 1.0f), H(.40f, -.44f, .90f), .10f * Big, .09f * Big).Limb(H(.40f, -.44f, .90f), H(.66f, -.30f, .78f), .09f * Big, .02f * Big);
}
