using System.Numerics;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>The exchangeable parts of a villager, fitted to a stature.</summary>
public sealed class VillagerParts(Stature s, Rig rig)
{
    static readonly Paint Skin = Channel.Skin, Hair = Channel.Hair, Cloth = Channel.Cloth, Shoe = Channel.Shoe, Accessory = Channel.Accessory;
    static readonly Paint White = Paint.Fixed(Dyes.White), Ink = Paint.Fixed(Dyes.Ink), Ivory = Paint.Fixed(Dyes.Bone);

    static Vector3 V(float x, float y, float z) => new(x, y, z);
    static Quaternion Turn(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y, x, z);
    Vector3 H(float x, float y, float z) => s.H(x, y, z);
    Vector3 R(float x, float y, float z) => V(x, y, z) * s.Head;
    float Big => s.Head.X;
    Clay Make(Paint paint, string bone, float cell = 0.02f) => new Clay(rig, paint, cell * (s.Phase == 1 ? 0.85f : 1)).Bone(bone);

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

    void AddAnchors(Figure figure)
    {
        var across = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI / 2);
        foreach (string side in new[] { "_l", "_r" })
        {
            var fist = rig.Place("hand" + side) + s.ArmWay with { X = s.ArmWay.X * (side == "_l" ? 1 : -1) } * s.Hand * .75f;
            figure.Anchors.Add(("grip" + side, "hand" + side, fist, across));
            // A staff stands upright beside the figure when the arm hangs down.
            figure.Anchors.Add(("staff" + side, "hand" + side, fist, Turn(0, 0, side == "_l" ? .16f : -.16f) * Turn(.50f, 0, 0)));
        }
        figure.Anchors.Add(("load", "chest", rig.Place("chest") + s.LoadPlace, Quaternion.Identity));
        figure.Anchors.Add(("back", "chest", rig.Place("chest") + V(0, 0, -s.ChestZ - .02f), Quaternion.Identity));
        figure.Anchors.Add(("position_bone", "root", Vector3.Zero, Quaternion.Identity));
    }

    void AddParts(Figure figure)
    {
        var skull = Skull(0);
        var trunk = Trunk(Skin, 0);
        Clay[] Head(int kind) { var head = Skull(kind).Under(Cap(.0f, .50f)); var face = Face(kind); face[0].Under(head); return [head, .. face]; }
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
            Part("hair", "hair_crown", BaldCrown(), skull);
            if (s.Phase >= 3)
            {
                Part("beard", "beard_none", []);
                Part("beard", "beard_full", FullBeard(), skull);
                Part("beard", "beard_long", LongBeard(), skull);
                Part("beard", "beard_moustache", [Moustache()], skull);
            }
        }
        Part("body", "body_a", [Arm(), Palm(), Leg()], trunk);
        Part("cloth", "cloth_hide", Hide(), skull);
        Part("cloth", "cloth_kilt", Kilt(), skull);
        Part("cloth", "cloth_fur", FurTunic(), skull);
        Part("shoe", "shoe_bare", [Sole(Skin)]);
        Part("shoe", "shoe_boots", Boots());
        Part("shoe", "shoe_wraps", Wraps());
        Part("accessory", "accessory_none", []);
        Part("accessory", "accessory_necklace", Necklace(Trunk(Skin, .026f)), trunk);
        Part("accessory", "accessory_armbands", Armbands());
        Part("bag", "bag_none", []);
        Part("bag", "bag_a", Bag(), trunk);
        Part("headwear", "headwear_none", []);
        Part("headwear", "headwear_feather", Feather(), skull);
        Part("headwear", "headwear_flower", Flower(), skull);
    }

    // Head

    Clay Skull(int kind)
    {
        var clay = Make(Skin, "head", .022f).Soft(.12f)
            .Ball(H(0, .10f, -.03f), R(1, .92f, .97f))
            .Ball(H(0, -.45f, .08f), R(.84f * s.Jaw, .52f, .80f))
            .Soft(.025f).Ball(H(1.0f, -.12f, -.06f), R(.13f, .23f, .17f), Turn(0, -.35f, 0));
        float nose = s.NoseSize * (kind == 1 ? 1.25f : 1);
        clay.Soft(.03f).Ball(H(0, -.17f, .98f), R(.19f, .15f, .20f) * nose);
        clay.Dab(Ball(H(.60f, -.33f, .72f), R(.20f, .15f, .5f)), Skin.Tint(1, .70f, .60f));
        clay.Dab(Ball(H(0, -.17f, 1.08f), R(.20f, .15f, .16f) * nose), Skin.Tint(1, .80f, .72f), 1);
        if (kind == 2)
            for (int i = 0; i < 2; i++)
                clay.Dab(Box(H(.62f, -.22f - .17f * i, .7f), R(.22f, .045f, .5f), .002f, Turn(0, 0, -.15f)), Accessory);
        return clay.Fine(1.2f).CloseUp(1.7f);
    }

    Clay[] Face(int kind)
    {
        float e = s.EyeSize * (kind == 1 ? .9f : 1);
        var eye = H(.33f, s.EyeY, .78f);
        var radii = R(.225f, .285f, .19f) * e;
        var outward = Turn(0, .25f, 0);
        var white = Make(White, "head", .009f).Pair().Ball(eye, radii, outward)
            .Dab(Ball(eye + R(-.030f, -.015f, .19f) * e, R(.120f, .165f, .14f) * e), Ink)
            .Dab(Ball(eye + R(-.010f, .045f, .21f) * e, R(.048f, .056f, .10f) * e), White, 1).UpTo(2).Fine(1.1f).CloseUp(3.2f);
        var lid = Make(Skin.Shade(.90f), "lids", .011f).Pair().Ball(eye, radii * V(1.06f, 1.03f, 1.09f), outward).Fine(.8f).CloseUp(2).UpTo(2);
        if (s.Female) lid.Dab(Beyond(eye - V(0, radii.Y * .45f, 0), V(.5f, -1, 0)), Ink, 1);
        var lash = Make(Ink, "head", .010f).Pair().Limb(eye + R(-.16f, .235f, .10f) * e, eye + R(.05f, .285f, .09f) * e, .020f * Big, .034f * Big)
            .Limb(eye + R(.05f, .285f, .09f) * e, eye + R(.27f, .14f, -.0f) * e, .034f * Big, .022f * Big).UpTo(1);

        float bushy = (s.Female ? .55f : 1) * (s.Phase == 4 ? 1.35f : s.Phase == 1 ? .7f : 1) * (kind == 1 ? 1.25f : 1);
        var brow = Make(Hair.Shade(.80f), "brow_l", .011f).Pair()
            .Limb(H(.14f, .49f, .92f), H(.37f, .50f, .90f), .065f * Big * bushy, .080f * Big * bushy)
            .Limb(H(.37f, .50f, .90f), H(.62f, .35f, .79f), .080f * Big * bushy, .030f * Big * bushy).UpTo(2).CloseUp(1.6f);

        float wide = kind == 1 ? .42f : .36f;
        var lip = Ball(H(0, -.19f, .80f), R(wide * 1.22f, .30f, .6f));
        var mouth = Make(Paint.Fixed(Dyes.Mouth), "mouth", .009f)
            .Ball(H(0, -.37f, .82f), R(wide, .28f, .16f)).Cut(lip).UpTo(2).CloseUp(2);
        if (kind == 1) mouth.Dab(Box(H(.06f, -.50f, .9f), R(.06f, .09f, .3f), .002f), White, 1);
        return s.Female ? [white, lid, brow, mouth, lash] : [white, lid, brow, mouth];
    }

    // Hair

    /// <summary>A cap of hair with an open face.</summary>
    Clay Cap(float thick = .08f, float brow = .42f, Paint? paint = null) => Make(paint ?? Hair, "head", .022f).Soft(.03f)
        .Ball(H(0, .14f, -.08f), R(1 + thick, .96f + thick, 1 + thick))
        .Cut(Ball(H(0, brow - .98f, 1.0f), R(.92f, .98f, .85f)))
        .Cut(Beyond(H(0, -.42f, .1f), V(0, -1, .35f)));

    void Lock(Clay clay, Vector3 from, Vector3 to, float thick, float tip = .25f) =>
        clay.Limb(H(from.X, from.Y, from.Z), H(to.X, to.Y, to.Z), thick * Big, thick * tip * Big);

    static Vector3 Around(float angle, float height, float far) => V(MathF.Sin(angle) * far, height, MathF.Cos(angle) * far);

    Clay[] Mop()
    {
        var hair = Cap(.07f, .60f).Lopsided().Soft(.035f);
        for (int i = 0; i < 9; i++)
        {
            float a = 1.0f + i * .53f, lift = i % 2 * .16f;
            Lock(hair, Around(a, .40f + lift, .80f), Around(a + .22f, .28f + lift * 2.4f, 1.46f - lift * .5f), .30f, .12f);
        }
        for (int i = 0; i < 5; i++) Lock(hair, Around(i * 1.25f, .88f, .35f), Around(i * 1.25f + .5f, 1.36f - i % 2 * .1f, .62f), .30f, .12f);
        for (int i = 0; i < 4; i++) Lock(hair, V(-.45f + i * .32f, .85f, .55f), V(-.62f + i * .36f, .58f - i % 2 * .06f, 1.04f - MathF.Abs(i - 1.5f) * .08f), .22f, .15f);
        return [hair];
    }

    Clay[] Crest()
    {
        var shaved = Cap(.025f, .56f, Hair.Shade(.62f));
        var crest = Make(Hair, "head", .022f).Soft(.05f);
        for (int i = 0; i < 6; i++)
        {
            float a = -.70f + i * .50f, tall = 1.72f - i * .07f;
            crest.Limb(H(0, MathF.Cos(a) * .72f + .1f, -MathF.Sin(a) * .85f), H(0, MathF.Cos(a + .2f) * tall + .05f, -MathF.Sin(a + .2f) * tall), .34f * Big, .17f * Big, .80f, V(1, 0, 0));
        }
        return [shaved.Under(crest), crest.Under(shaved)];
    }

    Clay[] Mane()
    {
        var hair = Cap(.09f, .62f).Soft(.05f);
        for (int i = 0; i < 5; i++)
        {
            float a = 1.25f + i * .47f;
            Lock(hair, Around(a, .25f, .92f), Around(a, -1.05f - i * .05f, 1.16f), .36f, .30f);
        }
        Lock(hair, V(.0f, 1.0f, .35f), V(.62f, .52f, .86f), .22f, .35f);
        Lock(hair, V(.60f, .60f, .72f), V(.98f, -.25f, .52f), .21f, .3f);
        return [hair];
    }

    /// <summary>The top of the skull, which other hair styles cover.</summary>
    Clay Scalp() => Skull(0).Keep(Cap(.04f, .48f).AsShape());

    Clay[] BaldCrown()
    {
        var hair = Make(Hair, "head", .022f).Soft(.06f);
        for (int i = 0; i < 5; i++) hair.Ball(H(MathF.Sin(1.25f + i * .47f) * .95f, .05f + i % 2 * .12f, MathF.Cos(1.25f + i * .47f) * .95f), R(.33f, .36f, .33f));
        hair.Limb(H(0, 1.0f, .10f), H(.10f, 1.34f, .22f), .06f * Big, .03f * Big);
        return [Scalp(), hair];
    }

    /// <summary>Hair combed away from a side parting, with strands that frame the face.</summary>
    Clay Swept(float thick = .07f)
    {
        var hair = Cap(thick, .70f).Lopsided().Soft(.022f);
        for (int i = 0; i < 4; i++)
        {
            float back = i * .24f;
            Lock(hair, V(-.30f, .94f - i * .02f, .42f - back), V(.66f + i * .12f, .60f - i * .12f, .78f - back * 1.3f), .17f, .75f);
        }
        Lock(hair, V(-.32f, .93f, .44f), V(-.70f, .58f, .72f), .17f, .7f);
        Lock(hair, V(-.34f, .93f, .22f), V(-.93f, .42f, .42f), .17f, .7f);
        foreach (int side in new[] { -1, 1 })
        {
            Lock(hair, V(side * .88f, .52f, .50f), V(side * 1.04f, -.05f, .42f), .13f, .9f);
            Lock(hair, V(side * 1.04f, -.05f, .42f), V(side * .93f, -.48f, .50f), .117f, .15f);
        }
        return hair;
    }

    Clay[] Topknot()
    {
        var hair = Swept();
        hair.Soft(.03f).Ball(H(0, 1.42f, -.12f), R(.44f, .40f, .44f)).FromAfar(Cap().Ball(H(0, 1.42f, -.12f), R(.44f, .40f, .44f)), 3);
        var bone = Make(Ivory, "head", .014f).Lopsided().Soft(.02f).Limb(H(-.62f, 1.26f, -.05f), H(.62f, 1.56f, -.18f), .055f * Big, .055f * Big)
            .Ball(H(-.68f, 1.33f, -.05f), .10f * Big).Ball(H(-.66f, 1.17f, -.05f), .10f * Big).Ball(H(.66f, 1.65f, -.18f), .10f * Big)
                .Ball(H(.70f, 1.50f, -.18f), .10f * Big).Fine(.7f).UpTo(2);
        var band = Make(Accessory, "head", .014f).Add(Ring(H(0, 1.08f, -.10f), .26f * Big, .26f * Big, .07f * Big, .07f * Big)).Fine(.6f).UpTo(1);
        return [hair, bone.Under(hair), band.Under(hair)];
    }

    Clay[] Ponytail()
    {
        var hair = Swept().Soft(.05f);
        hair.Limb(H(0, .92f, -.75f), H(0, 1.18f, -1.22f), .20f * Big, .30f * Big).Limb(H(0, 1.18f, -1.22f), H(0, .45f, -1.62f), .30f * Big, .34f * Big)
            .Limb(H(0, .45f, -1.62f), H(.08f, -.55f, -1.50f), .34f * Big, .05f * Big);
        var band = Make(Accessory, "head", .014f).Add(Ring(H(0, .98f, -.88f), .25f * Big, .25f * Big, .07f * Big, .08f * Big, Turn(-1.05f, 0, 0))).Fine(.6f).UpTo(1);
        return [hair, band.Under(hair)];
    }

    Clay[] Puffs()
    {
        var hair = Swept();
        hair.Soft(.03f).Ball(H(1.06f, .82f, -.22f), R(.46f, .46f, .46f)).Ball(H(-1.06f, .82f, -.22f), R(.46f, .46f, .46f))
            .FromAfar(Cap().Ball(H(1.06f, .82f, -.22f), R(.46f, .46f, .46f)), 3);
        var bands = Make(Accessory, "head", .014f).Pair().Add(Ring(H(.80f, .62f, -.18f), .24f * Big, .24f * Big, .07f * Big, .07f * Big, Turn(0, 0, -.85f))).Fine(.6f)
            .UpTo(1);
        return [hair, bands.Under(hair)];
    }

    Clay[] LongHair()
    {
        var hair = Swept(.10f).Soft(.06f);
        for (int i = 0; i < 5; i++)
        {
            float a = 1.45f + i * .42f;
            Lock(hair, Around(a, .2f, .90f), Around(a, -1.55f + MathF.Abs(i - 2) * .16f, 1.08f), .38f, .35f);
        }
        return [hair];
    }

    // Beards

    Clay[] FullBeard()
    {
        var beard = Make(Hair, "head", .020f).Soft(.05f)
            .Ball(H(0, -.72f, .32f), R(.86f, .52f, .70f))
            .Limb(H(.88f, -.10f, .12f), H(.62f, -.68f, .45f), .13f * Big, .24f * Big);
        for (int i = 0; i < 3; i++) beard.Limb(H(i * .34f, -.85f, .72f - i * .14f), H(i * .42f, -1.34f + i * .10f, .84f - i * .20f), .24f * Big, .03f * Big);
        beard.Soft(.015f).Cut(Ball(H(0, -.50f, 1.0f), R(.36f, .22f, .38f)));
        return [beard, Moustache()];
    }

    Clay[] LongBeard()
    {
        var beard = Make(Hair, "head", .020f).Soft(.06f)
            .Ball(H(0, -.72f, .34f), R(.80f, .48f, .66f))
            .Limb(H(.88f, -.10f, .12f), H(.60f, -.68f, .45f), .10f * Big, .20f * Big)
            .Limb(H(0, -.90f, .60f), H(0, -1.75f, .72f), .46f * Big, .10f * Big, .7f, V(0, 0, 1));
        beard.Soft(.015f).Cut(Ball(H(0, -.50f, 1.0f), R(.34f, .20f, .38f)));
        return [beard, Moustache()];
    }

    Clay Moustache() => Make(Hair.Shade(.88f), "head", .014f).Soft(.03f)
        .Limb(H(.06f, -.34f, 1.0f), H(.40f, -.44f, .90f), .10f * Big, .09f * Big).Limb(H(.40f, -.44f, .90f), H(.66f, -.30f, .78f), .09f * Big, .02f * Big);

    // Body and clothes

    Clay Trunk(Paint paint, float grow, float hem = 0)
    {
        float low = hem > 0 ? hem : s.Hip;
        var clay = Make(paint, "chest", .020f).Soft(.10f)
            .Ball(V(0, s.Chest + .015f, s.Stoop * .55f), V(s.ChestX + grow, (s.Neck - s.Chest) * 1.08f + grow, s.ChestZ + grow))
            .Bone("spine").Ball(V(0, (s.Spine + s.Chest) / 2, s.Belly + s.Stoop * .15f), V(s.WaistX + grow, (s.Chest - s.Spine) * 1.0f, s.ChestZ * .98f + grow))
            .Bone("hips").Ball(V(0, s.Spine - .02f, s.Belly * .5f), V(s.HipsX + grow, (s.Spine - s.Hip) * 1.5f + grow, s.ChestZ * 1.02f + grow));
        if (hem > 0)
            clay.Limb(V(0, s.Hip, 0), V(0, low + .04f, 0), s.HipsX + grow, s.HipsX * (s.Female ? 1.32f : 1.18f) + grow, .82f, V(0, 0, 1))
                .Bone("leg_l").Ball(V(s.HipX, low + .04f, 0), V(s.HipsX * .62f, .06f, s.ChestZ * .9f));
        return clay;
    }

    float Hem => s.Hip - (s.Hip - s.Knee) * (s.Female ? .62f : .50f);

    static Shape Ragged(float height, float depth, int teeth) => Of(p =>
    {
        float turn = MathF.Atan2(p.X, p.Z + .0001f) / MathF.Tau * teeth;
        return (p.Y - height - depth * (MathF.Abs(turn - MathF.Floor(turn) - .5f) * 2 - .5f)) * .75f;
    }, V(-1, -1, -1), V(1, height + depth, 1));

    void Spots(Clay clay, Paint paint, float size, params (float Angle, float Height)[] places)
    {
        foreach (var (angle, height) in places)
        {
            var from = V(0, Hem + (s.Neck - Hem) * height, s.Stoop * .3f);
            clay.Dab(Ball(clay.Outside(from, V(MathF.Sin(angle), 0, MathF.Cos(angle))), V(size, size * .8f, size)), paint, 2);
        }
    }

    Clay Belt(Paint paint) => Trunk(paint, .046f, Hem).Soft(.012f).Keep(Box(V(0, s.Spine + .015f, 0), V(1, s.Phase == 1 ? .020f : .027f, 1), .004f)).Fine(.7f);

    Clay[] Hide()
    {
        var hide = Trunk(Cloth, .022f, Hem).Lopsided().Soft(.008f);
        var bare = Beyond(V(-.02f, s.Chest + (s.Neck - s.Chest) * .42f, 0), V(-.70f, 1, 0));
        hide.Cut(Ragged(Hem, .06f, 9)).Cut(bare).FromAfar(Trunk(Cloth, .022f, Hem).Lopsided().Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(bare));
        float size = .050f * (s.Phase == 1 ? .75f : 1);
        Spots(hide, Cloth.Shade(.52f), size, (.5f, .62f), (-.45f, .30f), (.75f, .20f), (1.7f, .45f), (2.6f, .62f), (-2.5f, .40f), (3.2f, .22f), (-1.6f, .20f), (-.2f, .52f));
        hide.CloseUp(1.7f);
        var belt = Belt(Accessory.Shade(.85f)).UpTo(2);
        return [Trunk(Skin, 0).Lopsided().Under(hide), hide, belt.Under(hide)];
    }

    Clay[] Kilt()
    {
        var kilt = Trunk(Cloth, .022f, Hem).Soft(.008f).Cut(Ragged(Hem, .05f, 11)).Cut(Beyond(V(0, s.Spine + .03f, 0), V(0, 1, 0)));
        kilt.Dab(Ragged(Hem + .05f, .05f, 11), Cloth.Shade(.62f));
        kilt.FromAfar(Trunk(Cloth, .022f, Hem).Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(Beyond(V(0, s.Spine + .03f, 0), V(0, 1, 0))));
        var belt = Belt(Accessory.Shade(.9f)).UpTo(2);
        var lumps = new List<Clay> { Trunk(Skin, 0).Under(kilt), kilt, belt.Under(kilt) };
        if (s.Female)
        {
            var top = Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, s.Chest + (s.Neck - s.Chest) * .45f, 0), V(0, 1, -.1f))).Cut(Ragged(s.Chest - .05f, .03f, 11));
            top.FromAfar(Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, s.Chest + (s.Neck - s.Chest) * .45f, 0), V(0, 1, -.1f)))
                .Cut(Beyond(V(0, s.Chest - .05f, 0), V(0, -1, 0))));
            lumps[0].Under(top);
            lumps.Add(top);
        }
        else
        {
            var sash = Trunk(Cloth.Shade(.62f), .018f).Lopsided().Soft(.004f).Keep(Box(V(0, s.Chest, 0), V(1, .045f, 1), .005f, Turn(0, 0, .85f)));
            lumps.Add(sash.Under(lumps[0], kilt));
        }
        return [.. lumps];
    }

    Clay[] FurTunic()
    {
        var tunic = Trunk(Cloth, .024f, Hem).Soft(.008f).Cut(Ragged(Hem, .04f, 13)).Cut(Beyond(V(0, s.Neck - .01f, s.Stoop), V(0, 1, 0)));
        tunic.Dab(Ragged(Hem + .055f, .0f, 13), Cloth.Shade(.55f));
        tunic.FromAfar(Trunk(Cloth, .024f, Hem).Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(Beyond(V(0, s.Neck - .01f, s.Stoop), V(0, 1, 0)))
            .Dab(Beyond(V(0, Hem + .055f, 0), V(0, -1, 0)), Cloth.Shade(.55f)));
        var collar = Make(Ivory.Shade(.92f), "chest", .018f).Soft(.02f);
        float width = s.ChestX * .80f + .02f, depth = s.ChestZ * .82f + .02f;
        for (int i = 0; i <= 6; i++)
        {
            float a = i * MathF.PI / 6;
            collar.Ball(V(MathF.Sin(a) * width, s.Neck - .035f - (i % 2) * .012f, s.Stoop * .85f + MathF.Cos(a) * depth), V(.068f, .055f, .068f) * (s.Phase == 1 ? .8f : 1));
        }
        collar.Fine(.55f).UpTo(2).FromAfar(Make(Ivory.Shade(.92f), "chest", .018f).Add(Ring(V(0, s.Neck - .04f, s.Stoop * .85f), width, depth, .06f, .05f)).Under(tunic)
            .Fine(.6f));
        var belt = Belt(Accessory.Shade(.85f)).UpTo(2);
        return [tunic, collar.Under(tunic), belt.Under(tunic)];
    }

    Clay Arm() => Make(Skin, "arm_l", .017f).Pair().Soft(.03f).Reach(.09f)
        .Limb(s.ShoulderPlace - s.ArmWay * .02f, s.ElbowPlace, s.Arm * 1.15f, s.Arm * .90f)
        .Bone("forearm_l").Limb(s.ElbowPlace, s.WristPlace, s.Arm * .90f, s.Arm * (s.Female ? .88f : 1.12f));

    Clay Palm()
    {
        var centre = s.WristPlace + s.ArmWay * s.Hand * .70f;
        return Make(Skin, "hand_l", .014f).Pair().Soft(.02f)
            .Ball(centre, V(s.Hand * .74f, s.Hand * 1.08f, s.Hand * .95f), Turn(0, 0, .62f))
            .Limb(centre + V(0, 0, s.Hand * .4f), centre + V(-.25f, -.15f, 1.30f) * s.Hand, s.Hand * .38f, s.Hand * .32f);
    }

    Clay Leg() => Make(Skin, "leg_l", .017f).Pair().Soft(.03f).Reach(.09f)
        .Limb(V(s.HipX, s.Hip, 0), V(s.HipX, s.Knee, .012f), s.Leg * 1.2f, s.Leg)
        .Bone("shin_l").Limb(V(s.HipX, s.Knee, .012f), V(s.HipX, s.Ankle, 0), s.Leg, s.Leg * .85f).Under(Trunk(Skin, 0));

    Clay Sole(Paint paint)
    {
        float f = s.Foot * .115f;
        return Make(paint, "foot_l", .016f).Pair().Soft(.03f)
            .Ball(V(s.HipX + f * .10f, f * .60f, f * .70f), V(f * .92f, f * .72f, f * 1.70f), Turn(0, .18f, 0))
            .Soft(.004f).Cut(Beyond(V(0, .004f, 0), V(0, -1, 0)));
    }

    Clay[] Boots()
    {
        float f = s.Foot * .115f, top = s.Ankle + (s.Knee - s.Ankle) * .42f;
        var boot = Sole(Shoe.Shade(.66f)).Soft(.03f).Limb(V(s.HipX, s.Ankle * .8f, 0), V(s.HipX, top, 0), s.Leg * 1.10f, s.Leg * 1.22f);
        var trim = Make(Shoe, "foot_l", .016f).Pair().Add(Ring(V(s.HipX, top, 0), s.Leg * 1.22f, s.Leg * 1.22f, f * .30f, f * .34f)).Under(boot).Fine(.7f).UpTo(2);
        return [boot, trim];
    }

    Clay[] Wraps()
    {
        var foot = Sole(Skin);
        var wrap = Make(Shoe, "foot_l", .016f).Pair();
        for (int i = 0; i < 2; i++) wrap.Add(Ring(V(s.HipX, s.Ankle + i * s.Leg * .62f, .004f), s.Leg * .95f, s.Leg * .95f, s.Leg * .28f, s.Leg * .36f, Turn(.1f, 0, i * .3f - .15f)));
        return [foot, wrap.Under(Leg()).Fine(.6f).UpTo(1)];
    }

    // Finery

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
            if (i is 0 or 2) teeth.Limb(at + V(0, -.02f, .012f), at + V(0, -.085f, .020f), .018f, .004f);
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
        var way = Vector3.Normalize(V(.22f, 1, -.38f)); var flat = V(.75f, 0, .65f);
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
