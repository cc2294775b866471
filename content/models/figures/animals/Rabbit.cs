/*
 * Builds a rabbit with an optional scarf and supplies its whole set of movements, since its
 * hopping, sitting and falling are its own. Sculpt lays out the full skeleton and the parts. Every
 * clip is a function of time that poses bones by name: it usually starts from Rest, then overrides
 * some bones. Legs come last, because Plant fits them to the ground for the pose of hips and chest
 * at that moment. Turning the trunk afterwards would drag the feet along.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>Larger than life: it has to be found and tapped among huts and flowers.</summary>
public sealed class Rabbit() : Beast(1.45f)
{
    public override string[] ClipSets => ["rabbit", "pets_rabbit"];

    protected override float Scale => .45f;

    /// <summary>
    /// The last number is the way the knee bends, 1 for hind legs and -1 for forelegs. The poses
    /// below use it, and idle_call also tells hind from fore by its sign.
    /// </summary>
    protected override IEnumerable<(string, string, string, float, float, float)> Steps =>
        [("leg_l", "shin_l", "foot_l", 0, .5f, 1), ("foreleg_l", "foreshin_l", "forefoot_l", 0, .5f, -1), ("leg_r", "shin_r", "foot_r", 0, .5f, 1), ("foreleg_r", "foreshin_r", "forefoot_r", 0, .5f, -1)];

    protected override Figure Sculpt(Figure figure)
    {
        (Toe, Heel) = (.10f, .03f);
        // Parents come before their children, and the names given here are those that all poses
        // and parts refer to.
        Rig.Bone("root", null, Vector3.Zero).Bone("hips", "root", V(0, .15f, -.07f)).Bone("chest", "hips", V(0, .20f, .05f)).Bone("head", "chest", V(0, .29f, .10f))
            .Bone("lids", "head", V(0, .455f, .24f)).Bones("ear", "head", V(.055f, .48f, .10f)).Bone("tail", "hips", V(0, .17f, -.22f))
            .Bones("leg", "hips", V(.085f, .13f, -.08f)).Bones("shin", "leg", V(.09f, .085f, .0f)).Bones("foot", "shin", V(.09f, .03f, -.07f))
            .Bones("foreleg", "chest", V(.055f, .16f, .09f)).Bones("foreshin", "foreleg", V(.055f, .095f, .075f)).Bones("forefoot", "foreshin", V(.055f, .03f, .10f))
                .Sized("lids", LidsOpen);
        var body = Make(Fur, "hips").Soft(.05f).Ball(V(0, .165f, -.06f), V(.135f, .145f, .16f)).Bone("chest").Ball(V(0, .20f, .06f), V(.105f, .115f, .11f))
            .Dab(Ball(V(0, .12f, .14f), V(.07f, .12f, .10f)), Ivory);
        var skull = Make(Fur, "head").Soft(.03f).Ball(V(0, .385f, .13f), V(.135f, .125f, .125f)).Ball(V(.055f, .34f, .18f), V(.085f, .065f, .075f));
        skull.Dab(Ball(V(0, .335f, .27f), V(.07f, .05f, .07f)), Ivory).Dab(Ball(V(0, .370f, .262f), V(.024f, .018f, .03f)), Bare);
        var ear = Make(Fur, "ear_l").Pair().Soft(.02f).Limb(V(.055f, .47f, .10f), V(.085f, .62f, .07f), .036f, .046f, .5f, V(0, 0, 1))
            .Limb(V(.085f, .62f, .07f), V(.105f, .72f, .05f), .046f, .016f, .5f, V(0, 0, 1))
            .Dab(Limb(V(.065f, .52f, .13f), V(.098f, .68f, .09f), .022f, .020f), Bare);
        var teeth = Make(White, "head", .012f).Box(V(0, .294f, .243f), V(.020f, .020f, .010f), .004f).UpTo(1);
        var tail = Make(White, "tail").Ball(V(0, .18f, -.225f), V(.06f, .06f, .055f));
        // The foot reaches down to -.002; the cut takes away what lies below .002 and leaves a
        // flat sole.
        var hind = Make(Fur, "leg_l").Pair().Soft(.025f).Ball(V(.095f, .12f, -.05f), V(.055f, .085f, .095f)).Bone("foot_l")
            .Ball(V(.095f, .028f, .0f), V(.040f, .030f, .105f)).Cut(Beyond(V(0, .002f, 0), V(0, -1, 0)));
        var fore = Make(Fur, "foreleg_l").Pair().Soft(.02f).Limb(V(.055f, .16f, .09f), V(.055f, .095f, .085f), .034f, .030f).Bone("forefoot_l")
            .Limb(V(.055f, .095f, .085f), V(.055f, .03f, .115f), .030f, .030f);
        // Lopsided, because the loose end hangs down on one side.
        var scarf = Make(Paint.Fixed(Dyes.Red), "chest", .018f).Lopsided().Soft(.02f).Add(Ring(V(0, .275f, .085f), .095f, .090f, .034f, .036f, Turn(.15f, 0, 0)))
            .Limb(V(.06f, .25f, .17f), V(.10f, .13f, .19f), .028f, .034f, .4f, V(0, 0, 1));
        return Assemble(Dye(figure, Dyes.Wood * .9f, Dyes.Bone, Dyes.Bone, Dyes.Nose),
            ("body", "body_a", [body, hind.Under(body), fore.Under(body), tail.Under(body)]), ("head", "head_a", [skull, ear.Under(skull), teeth, .. Eyes(V(.075f, .405f, .222f), .040f, .45f, Fur, .85f)]),
            ("finery", "finery_none", []), ("finery", "finery_scarf", [scarf]));
    }

    /// <summary>
    /// Puts all four feet in their resting places. With fore at 1 the forefeet are lifted by .05
    /// and brought forward by .02. Call it again after turning hips or chest.
    /// </summary>
    private void Sit(float fore = 0)
    {
        foreach (var side in new[] { "_l", "_r" })
        {
            Plant("leg" + side, "shin" + side, "foot" + side, Vector3.Zero, 0, 1);
            Plant("foreleg" + side, "foreshin" + side, "forefoot" + side, V(0, fore * .05f, fore * .02f), 0, -1);
        }
    }

    /// <summary>
    /// Left and right tip forward or back on their own; apart spreads the ears with mirrored signs.
    /// </summary>
    private void Ears(float left, float right, float apart = .08f)
    {
        P.Turn("ear_l", left, 0, -apart);
        P.Turn("ear_r", right, 0, apart);
    }

    /// <summary>
    /// Sets chest, ears, lids and legs, but not hips, head or tail. Callers that change the trunk
    /// must plant the feet again.
    /// </summary>
    protected override void Rest(float breath = 0)
    {
        P.Turn("chest", .02f * breath);
        Ears(-.1f, -.1f);
        Blink(0);
        Sit();
    }

    /// <summary>
    /// Ignores both arguments: the rabbit simply sits in its resting pose.
    /// </summary>
    protected override void Sway(float u, float share) => Rest(0);

    /// <summary>Hops, each as long as half a cell; the root only travels while the feet are off the ground.</summary>
    protected override Clip Walk(string name, int cells)
    {
        // Two hops to a cell, .60 each: three cells make six hops and a length of 3.6.
        var hops = cells * 2;
        // Half a cell, converted to the units of the rig.
        var far = .5f / Rig.Zoom;
        return P.Record(name, .60f * hops, false, whole =>
        {
            // Staying just below hops keeps the last frame inside the last hop. With two hops it
            // ends at hop 1, t .9999; at exactly 2 a third hop would begin.
            float u = Math.Min(whole * hops, hops - .0001f), t = u % 1, hop = MathF.Floor(u);
            // Distance covered up to a given time: one far for each finished hop, plus a smooth
            // share of the current one between .14 and .92. It stands still outside the walk.
            float Root(float time) => time <= 0 ? 0 : time >= hops ? hops * far : far * (MathF.Floor(time) + Smooth(.14f, .92f, time % 1));
            P.Move("root", 0, 0, Root(u));
            float air = Bump(.20f, .84f, t), crouch = Bump(0, .22f, t) + Bump(.80f, 1, t);
            P.Move("hips", 0, air * .16f - crouch * .025f, 0);
            P.Turn("hips", -.38f * Bump(.12f, .5f, t) + .42f * Bump(.45f, .95f, t));
            P.Turn("chest", .12f * crouch - .10f * air);
            P.Turn("head", .25f * Bump(.12f, .5f, t) - .3f * Bump(.45f, .95f, t));
            Ears(-.1f - .9f * Bump(.15f, .6f, t) + .35f * Bump(.6f, 1, t), -.1f - .9f * Bump(.18f, .63f, t) + .35f * Bump(.62f, 1, t));
            Blink(0);
            foreach (var side in new[] { "_l", "_r" })
            {
                // The right feet follow .03 later, so that no pair moves as one.
                var late = side == "_l" ? 0 : .03f;
                // The forefeet leave at .08 and land at .78, before the hind feet, which fly from
                // .24 to .90.
                Bound("leg" + side, "shin" + side, "foot" + side, .24f + late, .90f + late, .10f, 1);
                Bound("foreleg" + side, "foreshin" + side, "forefoot" + side, .08f + late, .78f + late, .15f, -1);
            }
            void Bound(string upper, string lower, string foot, float lift, float land, float high, float knee)
            {
                // Progress of this foot's own flight: 0 until it lifts, 1 once it has landed.
                var k = Math.Clamp((t - lift) / (land - lift), 0, 1);
                // The root carries the feet along, so its travel is subtracted to hold a standing
                // foot in place on the ground. After landing in the first hop the foot is at far;
                // once the root is there too, z is 0.
                var z = (hop + Settle(k)) * far - Root(u);
                Plant(upper, lower, foot, V(0, MathF.Sin(k * MathF.PI) * high, z), .8f * Bump(0, .55f, k) - .25f * Bump(.6f, 1, k), knee);
            }
        });
    }

    protected override Clip Turn(string name, float way) => P.Record(name, .7f, false, t =>
    {
        float air = Bump(.22f, .80f, t), crouch = Bump(0, .26f, t) + Bump(.76f, 1, t);
        // A quarter turn, its side given by the sign of way, made in the same span in which the
        // feet are in the air.
        P.Turn("root", 0, way * MathF.PI / 2 * Smooth(.22f, .80f, t));
        Rest(0);
        P.Move("hips", 0, air * .10f - crouch * .025f, 0);
        P.Turn("hips", -.15f * air + .10f * crouch, 0, -.15f * air * way);
        P.Turn("head", 0, .45f * way * Bump(0, .7f, t));
        Ears(-.1f - .6f * air, -.1f - .6f * air, .08f + .15f * air);
        foreach (var (leg, shin, foot, _, _, knee) in Steps)
            Plant(leg, shin, foot, V(0, air * .10f, 0), .4f * air, knee);
    });

    protected override IEnumerable<Clip> Habits()
    {
        yield return P.Record("idle", 3, true, t =>
        {
            var sniff = Wave(t * 10) * Hold(.1f, .9f, .1f, t);
            Rest(Wave(t * 2));
            // Hold fades the turn of the head out at both ends, so the loop closes without a jerk.
            P.Turn("head", .03f * sniff, .25f * Wave(t) * Hold(0, 1, .2f, t));
            Ears(-.1f - .35f * Bump(.1f, .25f, t), -.1f - .35f * Bump(.55f, .7f, t));
            P.Turn("tail", .2f * Wave(t * 6) * Hold(.3f, .6f, .05f, t));
            Blink(Blinks(t, .3f, .7f));
        });
        yield return P.Record("idle_look", 2.8f, false, t =>
        {
            // Up on the hind legs: nobody sees a rabbit that stands like a post.
            float up = Hold(.04f, .94f, .12f, t), sniff = Wave(t * 12) * up;
            Rest(0);
            // Hips and chest lean back by .70 together, and the head bends .55 forward again to
            // stay nearly level.
            P.Turn("hips", -.45f * up);
            P.Turn("chest", -.25f * up);
            P.Turn("head", .55f * up + .03f * sniff, .6f * Keys(t, (0, 0), (.18f, 0), (.28f, 1), (.46f, 1), (.56f, -1), (.76f, -1), (.88f, 0), (1, 0)));
            Ears(-.1f + .15f * up, -.1f + .15f * up, .08f + .10f * up);
            Blink(Blinks(t, .52f));
            // Replaces the feet set by Rest, now that the trunk is up, and lifts the forefeet with
            // it.
            Sit(up);
        });
        yield return P.Record("idle_call", 1.2f, false, t =>
        {
            // A thump of the hind feet: all go home.
            float up = Hold(.05f, .9f, .15f, t), thump = Bump(.30f, .44f, t) + Bump(.52f, .66f, t);
            Rest(0);
            P.Move("hips", 0, .035f * thump, 0);
            P.Turn("hips", .10f * thump);
            P.Turn("head", -.15f * up, 0, .05f * thump);
            Ears(-.1f + .15f * up, -.1f + .15f * up, .08f + .12f * up);
            // Two thumps with the hind feet; the forefeet are planted with no lift and stay down.
            foreach (var (leg, shin, foot, _, _, knee) in Steps)
                Plant(leg, shin, foot, V(0, knee > 0 ? .06f * thump : 0, 0), 0, knee);
        }, (.40f, "type|sfx#filenames|" + Cry));
        yield return P.Record("eat", 2.4f, false, t =>
        {
            // The head is down from .12 to .70, while nibble shakes it sixteen times in a clip.
            float down = Keys(t, (0, 0), (.12f, 1), (.70f, 1), (.84f, 0), (1, 0)), nibble = Wave(t * 16) * Hold(.1f, .95f, .05f, t);
            Rest(0);
            P.Move("hips", 0, -.01f * down, 0);
            P.Turn("hips", .12f * down);
            P.Turn("chest", .40f * down);
            P.Turn("head", .38f * down + .05f * nibble);
            Ears(-.1f - .2f * down, -.1f - .2f * down, .08f + .07f * down);
            Blink(Blinks(t, .5f));
            Sit();
        }, (.15f, "type|sfx#filenames|munch-1,munch-2"));
    }

    /// <summary>
    /// At down 0 this is nearly the resting pose, at 1 the rabbit lies flat. The eyes start to
    /// close halfway.
    /// </summary>
    protected override void Lie(float down, float breath)
    {
        Rest(0);
        P.Move("hips", 0, (-.035f + .006f * breath) * down, 0);
        P.Turn("chest", .25f * down - .03f * breath);
        P.Turn("head", .10f * down, .15f * down, .1f * down);
        Ears(-.1f - 1.1f * down, -.1f - 1.1f * down);
        Blink(Smooth(.5f, 1, down));
        Sit();
    }

    protected override void Fall(float t)
    {
        // It totters first, then tips over between .36 and .60; the small dip up to .76 makes it
        // bounce once before it lies still.
        float wobble = Wave(t * 3) * Hold(0, .40f, .08f, t), over = Smooth(.36f, .60f, t) - .06f * Bump(.60f, .76f, t);
        Rest(0);
        P.Move("hips", .05f * over, -.02f * over, 0);
        P.Turn("hips", 0, .1f * over, .15f * wobble + 1.45f * over);
        P.Turn("head", 0, .2f * wobble, .2f * wobble - .1f * over);
        Ears(-.1f - .3f * over, -.1f - .5f * over, .08f + .2f * over);
        // Until it tips over, the legs stay planted by Rest. From then on they are turned
        // directly, so they go over with the body instead of clinging to the ground.
        if (over > 0)
            foreach (var (leg, shin, _, _, _, knee) in Steps)
            {
                P.Turn(leg, -.5f * knee * over);
                P.Turn(shin, .2f * over);
            }
        // The larger value wins: a squint while tottering, then lids that close for good between
        // .60 and .80.
        Blink(Math.Max(.4f * MathF.Abs(wobble), Smooth(.60f, .80f, t)));
    }
}
