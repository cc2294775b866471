/*
 * Models the ornaments that can be added to a villager: necklaces, armbands, a bag, a feather and
 * a flower. The necklaces are laid on the surface of a trunk handed in by the caller, the bag's
 * strap is sliced from a trunk of its own, and the rest is placed from the measurements of arm and
 * head. Pieces worn on one side are marked Lopsided, and those for both arms are modelled on the
 * left and paired.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    /// <summary>
    /// Beads sit on the surface of the trunk passed in, so that has to be the clay they should be
    /// seen on.
    /// </summary>
    private Clay[] Necklace(Clay trunk)
    {
        var cord = Make(Accessory, "chest", .014f);
        var teeth = Make(Ivory, "chest", .012f);
        var y = s.Neck - .06f;
        for (var i = 0; i < 6; i++)
        {
            // The cosine makes the cord hang: .055 lower in front, level at the side, and slightly
            // raised behind, where the angle reaches 2.1 radians.
            float a = i * .42f, drop = .055f * MathF.Cos(a);
            var at = trunk.Outside(V(0, y - drop, s.Stoop * .6f), V(MathF.Sin(a), 0, MathF.Cos(a)));
            cord.Ball(at, .026f * (s.Phase == 1 ? .8f : 1));
            if (i is 0 or 2)
                teeth.Limb(at + V(0, -.02f, .012f), at + V(0, -.105f, .030f), .026f, .006f);
        }
        return [cord.Fine(.6f).UpTo(1), teeth.UpTo(2)];
    }

    private Clay[] Amber(Clay trunk)
    {
        var size = s.Phase == 1 ? .8f : 1;
        var beads = Make(Paint.Fixed(Dyes.Amber), "chest", .014f);
        Vector3 At(float a) => trunk.Outside(V(0, s.Neck - .06f - .055f * MathF.Cos(a), s.Stoop * .6f), V(MathF.Sin(a), 0, MathF.Cos(a)));
        // Starts at 1 because the front place, At(0), belongs to the stone.
        for (var i = 1; i < 6; i++)
            beads.Ball(At(i * .42f), .028f * size);
        var stone = Make(Paint.Fixed(Dyes.Gold), "chest", .012f).Ball(At(0) + V(0, -.04f, .025f), V(.052f, .068f, .036f) * size);
        return [beads.Fine(.6f).UpTo(1), stone.UpTo(2)];
    }

    /// <summary>
    /// The rings are just wider than the arm where they sit: the upper arm is about 1.01 thick
    /// there and the ring 1.04, the forearm up to about 1.08 and the ring 1.10. A thicker Arm would
    /// swallow them.
    /// </summary>
    private Clay[] Armbands() => [Make(Accessory, "arm_l", .013f).Pair()
        .Add(Ring(s.ShoulderPlace + s.ArmWay * s.Upper * .55f, s.Arm * 1.04f, s.Arm * 1.04f, .014f, .026f, Turn(0, 0, .62f))).Fine(.6f).UpTo(1),
        Make(Accessory, "forearm_l", .013f).Pair().Add(Ring(s.ElbowPlace + s.ArmWay * s.Fore * .80f, s.Arm * 1.10f, s.Arm * 1.10f, .014f, .024f, Turn(0, 0, .62f)))
            .Fine(.6f).UpTo(1), ArmFeathers()];

    private Clay ArmFeathers()
    {
        var root = s.ShoulderPlace + s.ArmWay * s.Upper * .55f + V(s.Arm * .7f, s.Arm * .5f, 0);
        var feathers = Make(Paint.Fixed(Dyes.Accessory[1]), "arm_l", .013f).Pair().Soft(.01f);
        foreach (var z in new[] { -.3f, .3f })
            feathers.Limb(root, root + V(.80f, -.05f, z) * s.Upper, .018f, .040f, .5f, V(0, 0, 1));
        // The feathers reach .80 of the upper arm outwards from the root, so painting from .68 on
        // colours only the tips.
        return feathers.Dab(Beyond(root + V(s.Upper * .68f, 0, 0), V(1, 0, 0)), Paint.Fixed(Dyes.Red), 1).Fine(.6f).UpTo(2);
    }

    /// <summary>A leather pouch at the right hip on a strap over the left shoulder.</summary>
    private Clay[] Bag()
    {
        Paint leather = Paint.Fixed(Dyes.Wood), flap = Paint.Fixed(Dyes.Bark);
        var size = (s.Phase == 1 ? .72f : 1) * (.100f + s.HipsX * .16f);
        // Grown by .038, the strap passes over the clothes but under the belt, which is grown by
        // .046.
        var strap = Trunk(flap, .038f).Lopsided().Soft(.004f).Keep(Box(V(0, (s.Spine + s.Neck) / 2, 0), V(1, s.Phase == 1 ? .016f : .022f, 1), .004f, Turn(0, 0, .80f)));
        var middle = V(-s.HipsX * .86f - size * .25f, s.Spine - size * .95f, s.ChestZ * .80f + s.Belly * .5f);
        var pouch = Make(leather, "hips", .016f).Lopsided().Soft(.02f).Ball(middle, V(.62f, .92f, 1.05f) * size)
            .Box(middle + V(0, size * .35f, 0), V(.52f, .45f, .95f) * size, size * .3f);
        pouch.Dab(Beyond(middle + V(0, size * .18f, 0), V(-.25f, 1, 0)), flap);
        // Set off by .62 of size, the same as the pouch's radius along X, so it sits on the outer
        // face.
        var button = Make(Ivory, "hips", .012f).Lopsided().Ball(middle + V(-size * .62f, size * .12f, 0), V(.022f, .030f, .022f)).UpTo(1);
        return [strap.Fine(.7f).UpTo(2), pouch, button];
    }

    private Clay[] Feather()
    {
        // Thick enough to lie on a bald head and to show through a mane.
        var band = Make(Paint.Fixed(Dyes.Red), "head", .016f).Add(Ring(H(0, .58f, -.04f), Big * 1.02f, s.Head.Z * 1.04f, .058f, .036f, Turn(-.22f, 0, 0)));
        // Normalized so that t in Along counts in units of Big along the quill.
        var way = Vector3.Normalize(V(.38f, 1, -.30f));
        var flat = V(0, .3f, 1);
        var root = H(.70f, .50f, -.60f);
        Vector3 Along(float t) => root + way * (t * Big);
        // Neighbouring limbs share their width where they meet, .20 and then .24, so the vane
        // widens smoothly and only tapers at the tip.
        var feather = Make(Ivory, "head", .014f).Lopsided().Soft(.01f).Limb(Along(0), Along(.45f), .035f * Big, .20f * Big, .30f, flat)
            .Limb(Along(.45f), Along(.95f), .20f * Big, .24f * Big, .30f, flat).Limb(Along(.95f), Along(1.35f), .24f * Big, .02f * Big, .30f, flat);
        feather.Dab(Beyond(Along(.95f), way), Paint.Fixed(Dyes.Accessory[1]));
        // Skull is built here just to show the band what hides its inner side. Kind 0 will do, as
        // the kinds differ only in nose and cheek paint.
        return [band.Under(Skull(0)).Fine(.7f).UpTo(2), feather.Fine(.8f)];
    }

    private Clay[] Flower()
    {
        var petals = Make(Accessory, "head", .013f).Lopsided().Soft(.01f);
        var middle = H(.86f, .74f, .66f);
        // The right-hand turn acts first: the flower is tipped about X, then turned towards the
        // side of the head.
        var face = Turn(0, .65f, 0) * Turn(-.50f, 0, 0);
        // Five petals a fifth of a turn (1.2566 radians) apart. Their centres lie about .235 from
        // each other and each is .30 wide, so they join up.
        for (var i = 0; i < 5; i++)
            petals.Ball(middle + Vector3.Transform(V(MathF.Cos(i * 1.2566f), MathF.Sin(i * 1.2566f), 0) * .20f * Big, face), V(.15f, .15f, .08f) * Big, face);
        petals.Dab(Ball(middle + Vector3.Transform(V(0, 0, .05f) * Big, face), .11f * Big), Paint.Fixed(Dyes.Accessory[3]));
        return [petals.UpTo(2)];
    }
}
