using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    Clay[] Necklace(Clay trunk)
    {
        var cord = Make(Accessory, "chest", .014f);
        var teeth = Make(Ivory, "chest", .012f);
        float y = s.Neck - .06f;
        for (int i = 0; i < 6; i++)
        {
            float a = i * .42f, drop = .055f * MathF.Cos(a);
            var at = trunk.Outside(V(0, y - drop, s.Stoop * .6f), V(MathF.Sin(a), 0, MathF.Cos(a)));
            cord.Ball(at, .026f * (s.Phase == 1 ? .8f : 1));
            if (i is 0 or 2)
                teeth.Limb(at + V(0, -.02f, .012f), at + V(0, -.085f, .020f), .018f, .004f);
        }
        return [cord.Fine(.6f).UpTo(1), teeth.UpTo(1)];
    }

    Clay[] Armbands() => [Make(Accessory, "arm_l", .013f).Pair()
        .Add(Ring(s.ShoulderPlace + s.ArmWay * s.Upper * .55f, s.Arm * 1.04f, s.Arm * 1.04f, .014f, .026f, Turn(0, 0, .62f))).Fine(.6f).UpTo(1),
        Make(Accessory, "forearm_l", .013f).Pair().Add(Ring(s.ElbowPlace + s.ArmWay * s.Fore * .80f, s.Arm * 1.10f, s.Arm * 1.10f, .014f, .024f, Turn(0, 0, .62f)))
            .Fine(.6f).UpTo(1)];

    /// <summary>A leather pouch at the right hip on a strap over the left shoulder.</summary>
    Clay[] Bag()
    {
        Paint leather = Paint.Fixed(Dyes.Wood), flap = Paint.Fixed(Dyes.Bark);
        float size = (s.Phase == 1 ? .72f : 1) * (.100f + s.HipsX * .16f);
        var strap = Trunk(flap, .038f).Lopsided().Soft(.004f).Keep(Box(V(0, (s.Spine + s.Neck) / 2, 0), V(1, s.Phase == 1 ? .016f : .022f, 1), .004f, Turn(0, 0, .80f)));
        var middle = V(-s.HipsX * .86f - size * .25f, s.Spine - size * .95f, s.ChestZ * .80f + s.Belly * .5f);
        var pouch = Make(leather, "hips", .016f).Lopsided().Soft(.02f).Ball(middle, V(.62f, .92f, 1.05f) * size)
            .Box(middle + V(0, size * .35f, 0), V(.52f, .45f, .95f) * size, size * .3f);
        pouch.Dab(Beyond(middle + V(0, size * .18f, 0), V(-.25f, 1, 0)), flap);
        var button = Make(Ivory, "hips", .012f).Lopsided().Ball(middle + V(-size * .62f, size * .12f, 0), V(.022f, .030f, .022f)).UpTo(1);
        return [strap.Fine(.7f).UpTo(2), pouch, button];
    }

    Clay[] Feather()
    {
        var band = Make(Accessory, "head", .016f).Add(Ring(H(0, .50f, -.06f), Big * 1.02f, s.Head.Z * 1.05f, .035f, .045f, Turn(-.12f, 0, 0)));
        var way = Vector3.Normalize(V(.22f, 1, -.38f));
        var flat = V(.75f, 0, .65f);
        var root = H(.70f, .50f, -.60f);
        Vector3 Along(float t) => root + way * (t * Big);
        var feather = Make(Ivory, "head", .014f).Lopsided().Soft(.01f).Limb(Along(0), Along(.45f), .035f * Big, .15f * Big, .30f, flat)
            .Limb(Along(.45f), Along(.95f), .15f * Big, .17f * Big, .30f, flat).Limb(Along(.95f), Along(1.35f), .17f * Big, .02f * Big, .30f, flat);
        feather.Dab(Beyond(Along(.95f), way), Accessory).Dab(Beyond(Along(1.2f), way), Accessory.Shade(.6f), 1);
        return [band.Under(Skull(0)).Fine(.7f).UpTo(2), feather.Fine(.8f)];
    }

    Clay[] Flower()
    {
        var petals = Make(Accessory, "head", .013f).Lopsided().Soft(.01f);
        var middle = H(.98f, .62f, .52f);
        var face = Turn(0, 1.0f, 0) * Turn(-.35f, 0, 0);
        for (int i = 0; i < 5; i++)
            petals.Ball(middle + Vector3.Transform(V(MathF.Cos(i * 1.2566f), MathF.Sin(i * 1.2566f), 0) * .20f * Big, face), V(.15f, .15f, .08f) * Big, face);
        petals.Dab(Ball(middle + Vector3.Transform(V(0, 0, .05f) * Big, face), .11f * Big), Paint.Fixed(Dyes.Accessory[3]));
        return [petals.UpTo(2)];
    }
}
