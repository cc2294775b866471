/*
 * Models the head and the features on it, placed with H and sized with R so that they follow the
 * head's measurements. Skull gives the skin with ears, nose and cheeks, and Face gives the parts
 * that need their own bones or paint: eyes, lids, brows and mouth. The parameter kind varies both:
 * 1 has a bigger nose, smaller eyes, heavier brows and a wider mouth with a tooth, and 2 has
 * painted cheeks.
 */
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    private Clay Skull(int kind)
    {
        // A large Soft melts cranium and jaw into one form; it is lowered before the ear and the
        // nose so that these stay distinct.
        var clay = Make(Skin, "head", .022f).Soft(.12f)
            .Ball(H(0, .10f, -.03f), R(1, .92f, .97f))
            .Ball(H(0, -.45f, .08f), R(.84f * s.Jaw, .52f, .80f))
            .Soft(.025f).Ball(H(1.0f, -.12f, -.06f), R(.13f, .23f, .17f), Turn(0, -.35f, 0));
        var nose = s.NoseSize * (kind == 1 ? 1.25f : 1);
        clay.Soft(.03f).Ball(H(0, -.17f, .98f), R(.19f, .15f, .20f) * nose);
        clay.Dab(Ball(H(.60f, -.33f, .72f), R(.20f, .15f, .5f)), Skin.Tint(1, .70f, .60f));
        clay.Dab(Ball(H(0, -.17f, 1.08f), R(.20f, .15f, .16f) * nose), Skin.Tint(1, .80f, .72f), 1);
        if (kind == 2)
            for (var i = 0; i < 2; i++)
                clay.Dab(Box(H(.62f, -.22f - .17f * i, .7f), R(.22f, .045f, .5f), .002f, Turn(0, 0, -.15f)), Accessory);
        return clay.Fine(1.2f).CloseUp(1.7f);
    }

    private Clay[] Face(int kind)
    {
        var e = s.EyeSize * (kind == 1 ? .9f : 1);
        var eye = H(.33f, s.EyeY, .78f);
        var radii = R(.225f, .285f, .19f) * e;
        var outward = Turn(0, .25f, 0);
        var white = Make(White, "head", .009f).Pair().Ball(eye, radii, outward)
            .Dab(Ball(eye + R(-.030f, -.015f, .19f) * e, R(.120f, .165f, .14f) * e), Ink)
            .Dab(Ball(eye + R(-.010f, .045f, .21f) * e, R(.048f, .056f, .10f) * e), White, 1).UpTo(2).Fine(1.1f).CloseUp(3.2f);
        // The eyeball's own shape, enlarged on each axis so that it encloses the eye, and put on
        // the bone "lids" to move apart from the head.
        var lid = Make(Skin.Shade(.90f), "lids", .011f).Pair().Ball(eye, radii * V(1.20f, 1.10f, 1.34f), outward).Fine(1.1f).CloseUp(2).UpTo(2);
        lid.Dab(Beyond(eye - V(0, radii.Y * .55f, 0), V(s.Female ? .5f : 0, -1, 0)), Ink, 1);
        var lash = Make(Ink, "head", .010f).Pair().Limb(eye + R(-.16f, .235f, .10f) * e, eye + R(.05f, .285f, .09f) * e, .020f * Big, .034f * Big)
            .Limb(eye + R(.05f, .285f, .09f) * e, eye + R(.27f, .14f, -.0f) * e, .034f * Big, .022f * Big).UpTo(1);

        // The factors multiply: a woman in phase 4 of kind 1 gets .55 * 1.35 * 1.25, about .93.
        var bushy = (s.Female ? .55f : 1) * (s.Phase == 4 ? 1.35f : s.Phase == 1 ? .7f : 1) * (kind == 1 ? 1.25f : 1);
        var brow = Make(Hair.Shade(.80f), "brow_l", .011f).Pair()
            .Limb(H(.14f, .49f, .92f), H(.37f, .50f, .90f), .065f * Big * bushy, .080f * Big * bushy)
            .Limb(H(.37f, .50f, .90f), H(.62f, .35f, .79f), .080f * Big * bushy, .030f * Big * bushy).UpTo(2).CloseUp(1.6f);

        var wide = kind == 1 ? .42f : .36f;
        // Cutting this wider ball out of the mouth leaves a smile: in the middle about .16
        // remains, from -.65 to -.49, and it thins out towards the raised corners.
        var lip = Ball(H(0, -.19f, .80f), R(wide * 1.22f, .30f, .6f));
        var mouth = Make(Paint.Fixed(Dyes.Mouth), "mouth", .009f)
            .Ball(H(0, -.37f, .82f), R(wide, .28f, .16f)).Cut(lip).UpTo(2).CloseUp(2);
        if (kind == 1)
            mouth.Dab(Box(H(.06f, -.50f, .9f), R(.06f, .09f, .3f), .002f), White, 1);
        return s.Female ? [white, lid, brow, mouth, lash] : [white, lid, brow, mouth];
    }
}
