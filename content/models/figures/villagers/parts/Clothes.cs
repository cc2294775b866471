using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerParts
{
    /// <summary>
    /// Joins three balls on the chest, spine and hips so the torso can bend. grow widens them by a
    /// fixed amount; a hem above 0 adds a skirt down to that height, while 0 leaves the body alone.
    /// </summary>
    private Clay Trunk(Paint paint, float grow, float hem = 0)
    {
        var low = hem > 0 ? hem : s.Hip;
        var clay = Make(paint, "chest", .020f).Soft(.10f)
            .Ball(V(0, s.Chest + .015f, s.Stoop * .55f), V(s.ChestX + grow, (s.Neck - s.Chest) * 1.08f + grow, s.ChestZ + grow))
            .Bone("spine").Ball(V(0, (s.Spine + s.Chest) / 2, s.Belly + s.Stoop * .15f), V(s.WaistX + grow, (s.Chest - s.Spine) * 1.0f, s.ChestZ * .98f + grow))
            .Bone("hips").Ball(V(0, s.Spine - .02f, s.Belly * .5f), V(s.HipsX + grow, (s.Spine - s.Hip) * 1.5f + grow, s.ChestZ * 1.02f + grow));
        if (hem > 0)
            clay.Limb(V(0, s.Hip, 0), V(0, low + .04f, 0), s.HipsX + grow, s.HipsX * (s.Female ? 1.32f : 1.18f) + grow, .82f, V(0, 0, 1))
                .Bone("leg_l").Ball(V(s.HipX, low + .04f, 0), V(s.HipsX * .62f, .06f, s.ChestZ * .9f));
        return clay;
    }

    /// <summary>
    /// The skirt ends a share of the way from hip to knee. With hip .40 and knee .20 it ends at
    /// .276 for a woman and at .30 for a man.
    /// </summary>
    private float Hem => s.Hip - (s.Hip - s.Knee) * (s.Female ? .62f : .50f);

    /// <summary>
    /// Everything below a zigzag edge, to be cut away or painted. teeth has to be a whole number
    /// for the pattern to meet itself at the back, where the angle jumps.
    /// </summary>
    private static Shape Ragged(float height, float depth, int teeth) => Of(p =>
    {
        var turn = MathF.Atan2(p.X, p.Z + .0001f) / MathF.Tau * teeth;
        // The triangle wave runs from -.5 to .5, so height is the middle of the edge: with height
        // .30 and depth .06 it moves between .27 and .33. Depth 0 gives a straight edge. The
        // factor .75 shrinks the value because on the slanted teeth the true distance is shorter
        // than the vertical one.
        return (p.Y - height - depth * (MathF.Abs(turn - MathF.Floor(turn) - .5f) * 2 - .5f)) * .75f;
    }, V(-1, -1, -1), V(1, height + depth, 1));

    /// <summary>
    /// Angle is in radians round the body from the front, towards positive X. Height is a share of
    /// the way from the hem (0) to the neck (1).
    /// </summary>
    private void Spots(Clay clay, Paint paint, float size, params (float Angle, float Height)[] places)
    {
        foreach (var (angle, height) in places)
        {
            // Starts inside the body and looks outwards, so that each spot lands on the surface
            // whatever the girth of the wearer.
            var from = V(0, Hem + (s.Neck - Hem) * height, s.Stoop * .3f);
            clay.Dab(Ball(clay.Outside(from, V(MathF.Sin(angle), 0, MathF.Cos(angle))), V(size, size * .8f, size)), paint, 2);
        }
    }

    /// <summary>
    /// A thin slice of a trunk grown by .046. That is more than any garment here, the widest being
    /// .034, so the belt lies on top of them.
    /// </summary>
    private Clay Belt(Paint paint) => Trunk(paint, .046f, Hem).Soft(.012f).Keep(Box(V(0, s.Spine + .015f, 0), V(1, s.Phase == 1 ? .020f : .027f, 1), .004f)).Fine(.7f);

    /// <summary>Two rows of leaves on a vine, the upper one in the colour of the wearer.</summary>
    private Clay[] Leaves()
    {
        Paint green = Paint.Fixed(Dyes.Leaf);
        float length = s.Spine - Hem, waist = s.Spine + .02f;
        // One skirt row, cut off above the waist and toothed below. From afar the teeth give way
        // to a level edge at the same height.
        Clay Row(Paint paint, float grow, float hem, float depth, int leaves) => Trunk(paint, grow, Hem).Soft(.006f).Cut(Ragged(hem, depth, leaves)).Cut(Beyond(V(0, waist, 0), V(0, 1, 0)))
            .FromAfar(Trunk(paint, grow, Hem).Soft(.006f).Cut(Beyond(V(0, hem, 0), V(0, -1, 0))).Cut(Beyond(V(0, waist, 0), V(0, 1, 0))));
        // The tips of the upper row hang to .32 of the length and the notches of the lower one
        // rise to .33, so the rows overlap. Nine leaves against eight keep the tips from lining
        // up.
        var (lower, upper) = (Row(green, .020f, Hem + length * .12f, length * .42f, 9), Row(Cloth, .034f, Hem + length * .52f, length * .40f, 8));
        var vine = Belt(green.Shade(.7f)).UpTo(2);
        var skin = Trunk(Skin, 0).Under(lower, upper);
        var lumps = new List<Clay> { skin, lower.Under(upper), upper, vine.Under(upper) };
        if (s.Female)
        {
            float top = s.Chest + (s.Neck - s.Chest) * .40f, tip = s.Chest - (s.Chest - s.Spine) * .25f;
            var wrap = Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, top, 0), V(0, 1, -.1f))).Cut(Ragged(tip, (s.Neck - s.Chest) * .35f, 8));
            wrap.Dab(Beyond(V(0, top - (s.Neck - s.Chest) * .16f, 0), V(0, 1, -.1f)), green);
            wrap.FromAfar(Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, top, 0), V(0, 1, -.1f))).Cut(Beyond(V(0, tip, 0), V(0, -1, 0))));
            skin.Under(wrap);
            lumps.Add(wrap);
        }
        return [.. lumps];
    }

    private Clay[] Hide()
    {
        var hide = Trunk(Cloth, .022f, Hem).Lopsided().Soft(.008f);
        // The plane slopes, with its normal up and towards negative X, so it takes away the right
        // shoulder and leaves the left one covered. The distant version needs the same cut or the
        // shoulder would change with distance.
        var bare = Beyond(V(-.02f, s.Chest + (s.Neck - s.Chest) * .42f, 0), V(-.70f, 1, 0));
        hide.Cut(Ragged(Hem, .06f, 9)).Cut(bare).FromAfar(Trunk(Cloth, .022f, Hem).Lopsided().Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(bare));
        var size = .050f * (s.Phase == 1 ? .75f : 1);
        Spots(hide, Cloth.Shade(.52f), size, (.5f, .62f), (-.45f, .30f), (.75f, .20f), (1.7f, .45f), (2.6f, .62f), (-2.5f, .40f), (3.2f, .22f), (-1.6f, .20f), (-.2f, .52f));
        hide.CloseUp(1.7f);
        var belt = Belt(Accessory.Shade(.85f)).UpTo(2);
        return [Trunk(Skin, 0).Lopsided().Under(hide), hide, belt.Under(hide)];
    }

    private Clay[] Kilt()
    {
        var kilt = Trunk(Cloth, .022f, Hem).Soft(.008f).Cut(Ragged(Hem, .05f, 11)).Cut(Beyond(V(0, s.Spine + .03f, 0), V(0, 1, 0)));
        // The same teeth as the hem, .05 higher, which paints a border of even width along the
        // zigzag.
        kilt.Dab(Ragged(Hem + .05f, .05f, 11), Cloth.Shade(.62f));
        kilt.FromAfar(Trunk(Cloth, .022f, Hem).Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(Beyond(V(0, s.Spine + .03f, 0), V(0, 1, 0))));
        var belt = Belt(Accessory.Shade(.9f)).UpTo(2);
        var lumps = new List<Clay> { Trunk(Skin, 0).Under(kilt), kilt, belt.Under(kilt) };
        if (s.Female)
        {
            var top = Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, s.Chest + (s.Neck - s.Chest) * .45f, 0), V(0, 1, -.1f))).Cut(Ragged(s.Chest - .05f, .03f, 11));
            top.FromAfar(Trunk(Cloth, .020f).Soft(.006f).Cut(Beyond(V(0, s.Chest + (s.Neck - s.Chest) * .45f, 0), V(0, 1, -.1f)))
                .Cut(Beyond(V(0, s.Chest - .05f, 0), V(0, -1, 0))));
            // The skin has to stay first in the list, as both this and the sash find it by its
            // index.
            lumps[0].Under(top);
            lumps.Add(top);
        }
        else
        {
            // A thin box tilted by .85 radians keeps only a diagonal band of a slightly grown
            // trunk, so the sash follows the body.
            var sash = Trunk(Cloth.Shade(.62f), .018f).Lopsided().Soft(.004f).Keep(Box(V(0, s.Chest, 0), V(1, .045f, 1), .005f, Turn(0, 0, .85f)));
            lumps.Add(sash.Under(lumps[0], kilt));
        }
        return [.. lumps];
    }

    private Clay[] FurTunic()
    {
        var tunic = Trunk(Cloth, .024f, Hem).Soft(.008f).Cut(Ragged(Hem, .04f, 13)).Cut(Beyond(V(0, s.Neck - .01f, s.Stoop), V(0, 1, 0)));
        tunic.Dab(Ragged(Hem + .055f, .0f, 13), Cloth.Shade(.55f));
        tunic.FromAfar(Trunk(Cloth, .024f, Hem).Soft(.008f).Cut(Beyond(V(0, Hem, 0), V(0, -1, 0))).Cut(Beyond(V(0, s.Neck - .01f, s.Stoop), V(0, 1, 0)))
            .Dab(Beyond(V(0, Hem + .055f, 0), V(0, -1, 0)), Cloth.Shade(.55f)));
        var collar = Make(Ivory.Shade(.92f), "chest", .018f).Soft(.02f);
        float width = s.ChestX * .80f + .02f, depth = s.ChestZ * .82f + .02f;
        // Seven tufts from the front (0) to the back (half a turn) on the positive X side only,
        // every second one .012 lower to look uneven.
        for (var i = 0; i <= 6; i++)
        {
            var a = i * MathF.PI / 6;
            collar.Ball(V(MathF.Sin(a) * width, s.Neck - .035f - (i % 2) * .012f, s.Stoop * .85f + MathF.Cos(a) * depth), V(.068f, .055f, .068f) * (s.Phase == 1 ? .8f : 1));
        }
        collar.Fine(.55f).UpTo(2).FromAfar(Make(Ivory.Shade(.92f), "chest", .018f).Add(Ring(V(0, s.Neck - .04f, s.Stoop * .85f), width, depth, .06f, .05f)).Under(tunic)
            .Fine(.6f));
        var belt = Belt(Accessory.Shade(.85f)).UpTo(2);
        // No skin is returned here: the tunic closes up to just under the neck and takes the place
        // of the trunk.
        return [tunic, collar.Under(tunic), belt.Under(tunic)];
    }

    /// <summary>
    /// Starts a little inside the shoulder. Both limbs have the radius .90 at the elbow, so there
    /// is no step where the bones change; the same holds at the knee in Leg.
    /// </summary>
    private Clay Arm() => Make(Skin, "arm_l", .017f).Pair().Soft(.03f).Reach(.09f)
        .Limb(s.ShoulderPlace - s.ArmWay * .02f, s.ElbowPlace, s.Arm * 1.15f, s.Arm * .90f)
        .Bone("forearm_l").Limb(s.ElbowPlace, s.WristPlace, s.Arm * .90f, s.Arm * (s.Female ? .88f : 1.12f));

    private Clay Palm()
    {
        var centre = s.WristPlace + s.ArmWay * s.Hand * .70f;
        return Make(Skin, "hand_l", .014f).Pair().Soft(.02f)
            .Ball(centre, V(s.Hand * .74f, s.Hand * 1.08f, s.Hand * .95f), Turn(0, 0, .62f))
            .Limb(centre + V(0, 0, s.Hand * .4f), centre + V(-.25f, -.15f, 1.30f) * s.Hand, s.Hand * .38f, s.Hand * .32f);
    }

    private Clay Leg() => Make(Skin, "leg_l", .017f).Pair().Soft(.03f).Reach(.09f)
        .Limb(V(s.HipX, s.Hip, 0), V(s.HipX, s.Knee, .012f), s.Leg * 1.2f, s.Leg)
        .Bone("shin_l").Limb(V(s.HipX, s.Knee, .012f), V(s.HipX, s.Ankle, 0), s.Leg, s.Leg * .85f).Under(Trunk(Skin, 0));

    private Clay Sole(Paint paint)
    {
        var f = s.Foot * .115f;
        // The ball reaches .12 f below the ground and is cut off flat at .004. Soft is lowered
        // first to keep that edge crisp, which is why Boots and Wraps raise it again.
        return Make(paint, "foot_l", .016f).Pair().Soft(.03f)
            .Ball(V(s.HipX + f * .10f, f * .60f, f * .70f), V(f * .92f, f * .72f, f * 1.70f), Turn(0, .18f, 0))
            .Soft(.004f).Cut(Beyond(V(0, .004f, 0), V(0, -1, 0)));
    }

    private Clay[] Boots()
    {
        float f = s.Foot * .115f, top = s.Ankle + (s.Knee - s.Ankle) * .42f;
        var boot = Sole(Shoe.Shade(.85f)).Soft(.03f).Limb(V(s.HipX, s.Ankle * .8f, 0), V(s.HipX, top, 0), s.Leg * 1.10f, s.Leg * 1.22f);
        var trim = Make(Shoe, "foot_l", .016f).Pair().Add(Ring(V(s.HipX, top, 0), s.Leg * 1.22f, s.Leg * 1.22f, f * .30f, f * .34f)).Under(boot).Fine(.7f).UpTo(2);
        return [boot, trim];
    }

    /// <summary>Shaggy boots, twice as thick as the leg.</summary>
    private Clay[] Wraps()
    {
        var top = s.Ankle + (s.Knee - s.Ankle) * .50f;
        var boot = Sole(Shoe).Soft(.03f).Limb(V(s.HipX, s.Ankle * .8f, 0), V(s.HipX, top, 0), s.Leg * 1.20f, s.Leg * 1.25f);
        var fur = Make(Ivory.Shade(.92f), "foot_l", .016f).Pair().Soft(.02f);
        for (var i = 0; i < 6; i++)
            fur.Ball(V(s.HipX, top + i % 2 * .012f, 0) + Around(i * MathF.Tau / 6, 0, s.Leg * 1.05f), s.Leg * .62f);
        return [boot, fur.Under(boot).Fine(.6f).UpTo(2)];
    }
}
