/*
 * Assembles a villager figure for one stature and rig: it sets the starting colours, adds the
 * named choices for every slot, then adds the anchors where things are held or carried. Make is
 * the way in and calls AddParts before AddAnchors. The short helpers turn head units into places
 * and sizes, and the part methods build on them. What a villager can choose depends on the
 * stature's sex and phase.
 */
using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>The exchangeable parts of a villager, fitted to a stature.</summary>
public sealed partial class VillagerParts(Stature s, Rig rig)
{
    /// <summary>
    /// Channel paints take their colour from the figure, which Make fills with a first dye for
    /// each. The paints below are fixed and stay the same whatever is chosen.
    /// </summary>
    private static readonly Paint Skin = Channel.Skin, Hair = Channel.Hair, Cloth = Channel.Cloth, Shoe = Channel.Shoe, Accessory = Channel.Accessory;
    private static readonly Paint White = Paint.Fixed(Dyes.White), Ink = Paint.Fixed(Dyes.Ink), Ivory = Paint.Fixed(Dyes.Bone);

    private static Vector3 V(float x, float y, float z) => new(x, y, z);
    /// <summary>
    /// CreateFromYawPitchRoll wants the turn about Y first, so the arguments are swapped to let
    /// callers write x, y, z.
    /// </summary>
    private static Quaternion Turn(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y, x, z);
    private Vector3 H(float x, float y, float z) => s.H(x, y, z);
    /// <summary>
    /// Scales a size by the head on each axis and adds no offset, so it suits radii, while H is for
    /// places.
    /// </summary>
    private Vector3 R(float x, float y, float z) => V(x, y, z) * s.Head;
    /// <summary>
    /// Thickness of limbs and rings follows the width of the head alone, which keeps them round on
    /// a head that is not.
    /// </summary>
    private float Big => s.Head.X;
    /// <summary>
    /// Phase 1 gets finer cells, .85 of the given size: .02 becomes .017.
    /// </summary>
    private Clay Make(Paint paint, string bone, float cell = 0.02f) => new Clay(rig, paint, cell * (s.Phase == 1 ? 0.85f : 1)).Bone(bone);

    public Figure Make()
    {
        var figure = new Figure(s.Name, rig)
        {
            Colours = { [Channel.Hair] = Dyes.Hair[1], [Channel.Skin] = Dyes.Skin[1], [Channel.Cloth] = Dyes.Cloth[0], [Channel.Shoe] = Dyes.Shoe[0], [Channel.Accessory] = Dyes.Accessory[0] },
        };
        AddParts(figure);
        AddAnchors(figure);
        return figure;
    }

    private void AddAnchors(Figure figure)
    {
        var across = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        foreach (var side in new[] { "_l", "_r" })
        {
            // The arm's direction is mirrored in X for the right side, then followed for three
            // quarters of the hand from the hand's place. The with expression binds before the
            // multiplication, so only the direction is mirrored.
            var fist = rig.Place("hand" + side) + s.ArmWay with { X = s.ArmWay.X * (side == "_l" ? 1 : -1) } * s.Hand * .75f;
            figure.Anchors.Add(("grip" + side, "hand" + side, fist, across));
            // A staff stands upright beside the figure when the arm hangs down.
            figure.Anchors.Add(("staff" + side, "hand" + side, fist, Turn(0, 0, side == "_l" ? .16f : -.16f) * Turn(.50f, 0, 0)));
        }
        figure.Anchors.Add(("load", "chest", rig.Place("chest") + s.LoadPlace, Quaternion.Identity));
        // Lies .02 behind the depth of the chest, since the back faces -Z.
        figure.Anchors.Add(("back", "chest", rig.Place("chest") + V(0, 0, -s.ChestZ - .02f), Quaternion.Identity));
        figure.Anchors.Add(("position_bone", "root", Vector3.Zero, Quaternion.Identity));
    }

    private void AddParts(Figure figure)
    {
        // The bare skull and trunk are made once and handed to many parts as their neighbours.
        var skull = Skull(0);
        var trunk = Trunk(Skin, 0);
        Clay[] Head(int kind)
        {
            // The skull goes under a cap of no extra thickness, so the crown is left for the hair
            // part to cover, or for Scalp to fill.
            var head = Skull(kind).Under(Cap(.0f, .50f));
            var face = Face(kind);
            // Works on the clay in place and its result is dropped. Face must return at least one
            // lump.
            face[0].Under(head);
            return [head, .. face];
        }
        // Face, hair, beard and headwear go to the head geometry, and any other slot falls to the
        // body. A new slot on the head must be added to this list.
        void Part(string slot, string name, Clay[] lumps, params Clay[] near) =>
            figure.Add(slot is "face" or "hair" or "beard" or "headwear" ? "head_geometry" : "body_geometry", slot, name, lumps, near);

        Part("face", "face_a", Head(0));
        Part("face", "face_b", Head(1));
        Part("face", "face_c", Head(2));
        if (s.Female)
        {
            Part("hair", "hair_topknot", Topknot(), skull);
            Part("hair", "hair_ponytail", Ponytail(), skull);
            Part("hair", "hair_puffs", Puffs(), skull);
            Part("hair", "hair_long", LongHair(), skull);
        }
        else
        {
            Part("hair", "hair_mop", Mop(), skull);
            Part("hair", "hair_crest", Crest(), skull);
            Part("hair", "hair_mane", Mane(), skull);
            // One name covers two styles, so a villager who keeps this choice has curls before
            // phase 3 and a bald crown from then on.
            Part("hair", "hair_crown", s.Phase >= 3 ? BaldCrown() : Curls(), skull);
            if (s.Phase >= 3)
            {
                // An empty array makes wearing nothing a choice with a name of its own.
                Part("beard", "beard_none", []);
                Part("beard", "beard_full", FullBeard(), skull);
                Part("beard", "beard_long", LongBeard(), skull);
                Part("beard", "beard_moustache", [Moustache()], skull);
            }
        }
        Part("body", "body_a", [Arm(), Palm(), Leg()], trunk);
        // The first is what shows on whoever wears nothing.
        Part("cloth", "cloth_leaf", Leaves(), skull);
        Part("cloth", "cloth_hide", Hide(), skull);
        Part("cloth", "cloth_kilt", Kilt(), skull);
        Part("cloth", "cloth_fur", FurTunic(), skull);
        Part("shoe", "shoe_bare", [Sole(Skin)]);
        Part("shoe", "shoe_boots", Boots());
        Part("shoe", "shoe_wraps", Wraps());
        Part("accessory", "accessory_none", []);
        Part("accessory", "accessory_necklace", Necklace(Trunk(Skin, .026f)), trunk);
        Part("accessory", "accessory_amber", Amber(Trunk(Skin, .026f)), trunk);
        Part("accessory", "accessory_armbands", Armbands());
        Part("bag", "bag_none", []);
        Part("bag", "bag_a", Bag(), trunk);
        Part("headwear", "headwear_none", []);
        Part("headwear", "headwear_feather", Feather(), skull);
        Part("headwear", "headwear_flower", Flower(), skull);
    }
}
