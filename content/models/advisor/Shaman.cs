/*
 * Puts the shaman together from the shared parts of the villagers and a hood of his own. Shaman
 * sets the dyes, makes the head first and then adds the pieces with the skull passed along where
 * they lie against it. Hood gives back four lumps of clay, with the horns, teeth and stone placed
 * around the cap.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    /// <summary>A grandfather in violet, under a hood with horns and a row of teeth.</summary>
    public Figure Shaman()
    {
        var figure = new Figure("berateradon", rig)
        {
            Colours =
            {
                [Channel.Hair] = Dyes.Hair[4], [Channel.Skin] = Dyes.Skin[2], [Channel.Cloth] = Engine.Palette.Linear(new Vector3(.53f, .30f, .70f)),
                [Channel.Shoe] = Dyes.Shoe[0], [Channel.Accessory] = Dyes.Accessory[1],
            },
        };
        var skull = Skull(2);
        var face = Face(0);
        // This first piece of the face is put under the skull before the array is spread into the
        // figure.
        face[0].Under(skull);
        figure.Add("head_geometry", "face", "face_shaman", [skull, .. face]);
        figure.Add("head_geometry", "headwear", "headwear_hood", Hood(), skull);
        figure.Add("head_geometry", "beard", "beard_long", LongBeard(), skull);
        figure.Add("body_geometry", "body", "body_a", [Arm(), Palm(), Leg()], Trunk(Skin, 0));
        figure.Add("body_geometry", "cloth", "cloth_fur", FurTunic(), skull);
        figure.Add("body_geometry", "shoe", "shoe_wraps", Wraps());
        figure.Add("body_geometry", "accessory", "accessory_armbands", Armbands());
        return figure;
    }

    /// <summary>
    /// Teeth and stone ask the finished cap for its outside, so the cap has to be shaped first.
    /// </summary>
    private Clay[] Hood()
    {
        var hood = Cap(.15f, .68f, Cloth).Limb(H(.92f, .1f, -.05f), H(.98f, -.72f, -.12f), .26f * Big, .17f * Big);
        var horns = Make(Ivory, "head", .014f).Pair().Soft(.02f)
            .Limb(H(.70f, .78f, 0), H(1.20f, 1.05f, .05f), .20f * Big, .15f * Big).Limb(H(1.20f, 1.05f, .05f), H(1.16f, 1.62f, .08f), .15f * Big, .03f * Big);
        var teeth = Make(Ivory, "head", .010f);
        for (var i = 0; i < 3; i++)
        {
            // The teeth go from the front round to the side and drop ever faster: the angles are
            // .30, .66 and 1.02, the heights .80, .765 and .66.
            var at = hood.Outside(H(0, .80f - i * i * .035f, 0), V(MathF.Sin(.30f + i * .36f), 0, MathF.Cos(.30f + i * .36f)));
            teeth.Limb(at, at + R(.02f, -.20f, .10f), .075f * Big, .02f * Big);
        }
        var stone = Make(Accessory, "head", .010f).Ball(hood.Outside(H(0, .84f, 0), V(0, 0, 1)), R(.14f, .17f, .10f));
        return [hood.CloseUp(1.5f), horns.CloseUp(2), teeth.CloseUp(2), stone.CloseUp(2)];
    }
}
