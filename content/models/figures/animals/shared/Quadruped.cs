/*
 * Gives four-legged animals their rig, two kinds of leg and their clips. A subclass's Sculpt sets
 * the leg measures, calls Bones, and only then Leg or Hoof, which read the joints back from the
 * rig. When clips are recorded, Beast drives Sway, Lie, Fall and Habits, which write to the shared
 * Poser P. Rest is the common ground: the other poses return to its values when their movement is
 * 0. Extras is the hook through which a subclass moves parts of its own in step with these poses.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>Four-legged animals. They differ in shape and in a few numbers of their gait.</summary>
public abstract class Quadruped(float zoom = 1, int cells = 1) : Beast(zoom, cells)
{
    /// <summary>
    /// The leg measures and Ankle start at 0, so Sculpt must set them before Bones. HeadLow and
    /// BodyLow are angles in radians that tell how far Eat bends the head and the trunk; BodyLow
    /// also lowers the hips.
    /// </summary>
    protected float HindX, HindZ, HindTop, ForeX, ForeZ, ForeTop, Ankle, Bob = .03f, HeadLow = .9f, BodyLow = .25f;

    /// <summary>Half the thickness of the lying body.</summary>
    protected float Girth = .25f;

    /// <summary>
    /// Each foot swings for .36 of a round, in the order hind left, fore left, hind right, fore
    /// right. Swings overlap by at most two, as from .27 to .36, so at least two feet stay down.
    /// Hind knees bend forwards (1), fore knees backwards (-1).
    /// </summary>
    protected override IEnumerable<(string, string, string, float, float, float)> Steps =>
    [
        ("leg_l", "shin_l", "foot_l", 0, .36f, 1), ("foreleg_l", "foreshin_l", "forefoot_l", .27f, .36f, -1),
        ("leg_r", "shin_r", "foot_r", .5f, .36f, 1), ("foreleg_r", "foreshin_r", "forefoot_r", .77f, .36f, -1),
    ];

    protected void Bones(Vector3 hips, Vector3 chest, Vector3 head, Vector3 eye, Vector3 tail, Vector3 mouth)
    {
        float hindKnee = Mix(Ankle, HindTop, .50f), foreKnee = Mix(Ankle, ForeTop, .52f);
        // Parents come before their children. The shin sits slightly forward and the foreshin
        // slightly back, which agrees with the knee signs in Steps; keep the two in accord.
        Rig.Bone("root", null, Vector3.Zero).Bone("hips", "root", hips).Bone("chest", "hips", chest).Bone("head", "chest", head)
            .Bone("lids", "head", eye).Bone("mouth", "head", mouth).Bone("tail", "hips", tail)
            .Bones("leg", "hips", V(HindX, HindTop, HindZ)).Bones("shin", "leg", V(HindX, hindKnee, HindZ + .05f * Scale))
                .Bones("foot", "shin", V(HindX, Ankle, HindZ - .02f * Scale))
            .Bones("foreleg", "chest", V(ForeX, ForeTop, ForeZ)).Bones("foreshin", "foreleg", V(ForeX, foreKnee, ForeZ - .04f * Scale))
                .Bones("forefoot", "foreshin", V(ForeX, Ankle, ForeZ))
            .Sized("lids", LidsOpen);
    }

    /// <summary>Leg and paw of one pair of legs; the paw stands on the ground.</summary>
    protected Clay Leg(bool fore, Paint paint, float thick, float paw, float cell = .02f)
    {
        (Toe, Heel) = (paw * 1.15f, paw * .3f);
        string upper = fore ? "foreleg" : "leg", lower = fore ? "foreshin" : "shin", foot = fore ? "forefoot" : "foot";
        // Only the left side is read and shaped, and Pair stands for both legs. Without a call to
        // Bones first there would be no places to read.
        Vector3 a = Rig.Place(upper + "_l"), b = Rig.Place(lower + "_l"), c = Rig.Place(foot + "_l");
        // The paw dips below the ground on purpose: at paw .125 its middle is at .078 and its half
        // height .083. The cut at .003 then leaves a flat sole.
        return Make(paint, upper + "_l", cell).Pair()
            .Soft(.05f * Scale).Reach(.05f * Scale).Limb(a, b, thick * 1.35f, thick).Bone(lower + "_l").Limb(b, c, thick, thick * .92f)
            .Bone(foot + "_l").Ball(V(c.X, paw * .62f, c.Z + paw * .38f), V(paw * .95f, paw * .66f, paw * 1.22f)).Soft(.004f).Cut(Beyond(V(0, .003f, 0), V(0, -1, 0)));
    }

    /// <summary>A slim leg that ends in a dark hoof.</summary>
    protected Clay Hoof(bool fore, Paint paint, float thick, float hoof)
    {
        (Toe, Heel) = (hoof * .9f, hoof * .6f);
        string upper = fore ? "foreleg" : "leg", lower = fore ? "foreshin" : "shin", foot = fore ? "forefoot" : "foot";
        Vector3 a = Rig.Place(upper + "_l"), b = Rig.Place(lower + "_l"), c = Rig.Place(foot + "_l");
        // The dark dab covers everything below hoof * 1.25. Ink is a fixed paint, so the hoof
        // keeps its colour whatever Dye sets.
        return Make(paint, upper + "_l", .016f).Pair().Soft(.03f * Scale).Reach(.05f * Scale).Limb(a, b, thick * 1.7f, thick).Bone(lower + "_l")
            .Limb(b, c, thick, thick * .85f)
            .Bone(foot + "_l").Limb(c, V(c.X, hoof * .45f, c.Z + hoof * .15f), thick * .9f, hoof).Soft(.003f).Cut(Beyond(V(0, .003f, 0), V(0, -1, 0)))
            .Dab(Beyond(V(0, hoof * 1.25f, 0), V(0, -1, 0)), Ink.Tint(1.5f, 1.3f, 1.2f));
    }

    /// <summary>Ears, trunks and whatever else has a life of its own. With share 0 it hangs as it does between clips.</summary>
    protected virtual void Extras(float t, float share, string clip = "") { }

    protected override void Rest(float breath = 0)
    {
        P.Move("hips", 0, (-.015f + breath * .006f) * Scale, 0);
        P.Turn("chest", -.012f * breath);
        P.Turn("head", .03f * breath);
        P.Turn("tail", .05f * breath);
        Blink(0);
        Extras(0, 0);
        Stand();
    }

    /// <summary>
    /// At share 0 the body matches Rest(0), so a walk joins the other clips. Feet are not set here;
    /// Beast plants them after this call, once the hips are in place.
    /// </summary>
    protected override void Sway(float u, float share)
    {
        float bob = Wave(u * 2, .1f) * share, roll = Wave(u, .1f) * share;
        P.Move("hips", roll * .03f * Scale, (-.015f - .015f * share) * Scale + bob * Bob, 0);
        P.Turn("hips", .025f * Wave(u * 2) * share, .05f * Wave(u, .25f) * share, .04f * roll);
        // The chest turns and rolls against the hips, so shoulders and haunches swing opposite
        // ways.
        P.Turn("chest", -.03f * bob, -.08f * Wave(u, .25f) * share, -.05f * roll);
        P.Turn("head", .07f * Wave(u * 2, .35f) * share, .04f * Wave(u) * share);
        P.Turn("tail", .1f * share, .35f * Wave(u) * share);
        Blink(Bump(1.4f, 1.52f, u));
        Extras(u, share, "walk");
    }

    protected override IEnumerable<Clip> Habits()
    {
        yield return P.Record("idle", 4, true, t =>
        {
            Rest(Wave(t * 2));
            // The keys begin and end at 0 because this clip loops.
            P.Turn("head", .03f * Wave(t * 2), .40f * Keys(t, (0, 0), (.12f, 0), (.22f, 1), (.42f, 1), (.54f, -.8f), (.74f, -.8f), (.88f, 0), (1, 0)), .10f * Bump(.22f, .5f, t));
            P.Turn("tail", .05f * Wave(t * 2), .5f * Wave(t * 3) * Hold(.05f, .95f, .2f, t));
            Blink(Blinks(t, .15f, .48f, .80f));
            Extras(t, Hold(0, 1, .12f, t));
        });
        yield return P.Record("idle_look", 3, false, t =>
        {
            // Something was there. Or not.
            float up = Hold(.04f, .80f, .08f, t), shake = Wave(t * 15) * Hold(.82f, .96f, .04f, t);
            Rest(0);
            P.Turn("hips", -.05f * up);
            P.Turn("chest", -.05f * up, .08f * shake);
            // The look from side to side is back at 0 by .82, just when the shake begins, so the
            // two don't mix.
            P.Turn("head", -.22f * up, .55f * Keys(t, (0, 0), (.10f, .9f), (.34f, .9f), (.42f, -.9f), (.70f, -.9f), (.82f, 0), (1, 0)) + .25f * shake, .16f * up + .12f * shake);
            P.Turn("tail", -.3f * up, .2f * shake);
            Blink(Blinks(t, .38f) + .5f * Hold(.82f, .96f, .04f, t));
            Extras(t, up);
            Stand();
        });
        yield return P.Record("idle_call", 2.2f, false, t =>
        {
            float up = Hold(.06f, .90f, .14f, t), loud = Hold(.24f, .74f, .07f, t);
            Rest(0);
            P.Turn("hips", -.05f * up);
            P.Turn("chest", -.10f * up + .03f * loud);
            P.Turn("head", -.40f * up + .03f * Wave(t * 11) * loud, .10f * Wave(t) * up);
            // The jaw is opened by stretching the mouth bone upright, up to 1.9 times, and returns
            // to 1 when loud fades. The cry is timed to .24, where loud starts to rise.
            P.Size("mouth", V(1, 1 + .9f * loud, 1));
            P.Turn("tail", .25f * loud, .4f * Wave(t * 3) * up);
            Blink(.55f * loud);
            Extras(t, .5f * up);
            Stand();
        }, (.24f, "type|sfx#filenames|" + Cry));
        yield return Eat();
    }

    protected virtual Clip Eat() => P.Record("eat", 3.6f, false, t =>
    {
        float down = Keys(t, (0, 0), (.16f, 1), (.62f, 1), (.78f, 0), (1, 0)), chew = Wave(t * 12) * Hold(.1f, .96f, .06f, t);
        // Three short pulls, all while the head is held down between .16 and .62.
        var tug = Bump(.2f, .3f, t) + Bump(.36f, .46f, t) + Bump(.5f, .6f, t);
        Rest(0);
        P.Move("hips", 0, -.015f * Scale - down * BodyLow * .35f, down * BodyLow * .1f);
        P.Turn("hips", down * BodyLow * .9f);
        P.Turn("chest", down * BodyLow * .9f - tug * .05f);
        // With HeadLow .85 and BodyLow .17, hips and chest give .153 each and the head .85,
        // together 1.16 radians or about 66 degrees. Chewing nods the head only as far as it is
        // raised.
        P.Turn("head", down * HeadLow - tug * .12f + .03f * chew * (1 - down), .06f * Wave(t * 2) * down);
        P.Size("mouth", V(1, 1 + .5f * MathF.Abs(chew), 1));
        P.Turn("tail", .1f * down, .3f * Wave(t * 2));
        Blink(Blinks(t, .1f, .85f) + .25f * down);
        Extras(t, 1, "eat");
        Stand();
    }, (.22f, "type|sfx#filenames|munch-1,munch-2"));

    protected override void Lie(float down, float breath)
    {
        // The front goes down first and is settled at .75, while the hind part starts at .25.
        // Waking runs the same poses backwards, so there the hind part rises first.
        float hind = Smooth(.25f, 1, down), fore = Smooth(0, .75f, down), drop = Rig.Place("hips").Y - Girth;
        Rest(0);
        P.Move("hips", 0, -.015f * Scale - drop * hind + .02f * breath * Scale, 0);
        // Tips the body forwards only while the front is ahead, about .12 radians halfway down,
        // and is 0 at both ends.
        P.Turn("hips", .25f * (fore - hind));
        P.Turn("chest", .04f * fore - .02f * breath);
        P.Turn("head", .45f * fore + .03f * breath, .45f * hind, .15f * hind);
        P.Turn("tail", .2f * hind, .8f * hind);
        foreach (var side in new[] { "_l", "_r" })
        {
            float way = side == "_l" ? 1 : -1;
            Tuck("leg" + side, "shin" + side, "foot" + side, V(.16f * way * Scale, 0, .22f * Scale) * hind, 1);
            Tuck("foreleg" + side, "foreshin" + side, "forefoot" + side, V(.06f * way * Scale, 0, .24f * Scale) * fore, -1);
        }
        Blink(Smooth(.5f, 1, down));
        Extras(0, 0);
    }

    private void Tuck(string upper, string lower, string foot, Vector3 shift, float knee)
    {
        // Unlike Plant, this lets the knee point outwards by four times the sideways shift, so
        // folded legs splay clear of the body. The foot stays flat.
        P.Reach(upper, lower, foot, Rig.Place(foot) + shift, V(shift.X * 4, 0, knee));
        P.Face(foot, Quaternion.Identity);
    }

    protected override void Fall(float t)
    {
        float wobble = Wave(t * 3) * Hold(0, .40f, .08f, t), over = Smooth(.36f, .62f, t) - .05f * Bump(.62f, .78f, t), limp = Smooth(.55f, .9f, t);
        Rest(0);
        Stand();
        var half = Girth * .95f;
        // The hips end at half above the ground, .247 for a Girth of .26, so the animal rests on
        // its flank after the roll of 1.48 radians, about 85 degrees.
        P.Move("hips", half * .6f * over, Mix(-.015f * Scale - .04f * MathF.Abs(wobble), half - Rig.Place("hips").Y, over), 0);
        P.Turn("hips", .05f * wobble, .1f * over, .12f * wobble + 1.48f * over);
        P.Turn("chest", .05f * limp, 0, .08f * wobble);
        // Squaring wobble makes the head jerk up on swings to either side.
        P.Turn("head", -.25f * wobble * wobble + .2f * limp, .2f * wobble, .15f * wobble - .12f * over);
        P.Turn("tail", .3f * limp, 0);
        if (over > 0)
            foreach (var side in new[] { "_l", "_r" })
            {
                // The legs stay as they were and then sink.
                var sink = side == "_l" ? .10f : .28f;
                // The legs were planted before the body tipped; now they turn with it, and limp
                // lets one side sink further than the other.
                P.Turn("leg" + side, -.25f * over, 0, sink * limp);
                P.Turn("shin" + side, .15f * over);
                P.Turn("foreleg" + side, .22f * over, 0, sink * limp);
                P.Turn("foreshin" + side, -.1f * over);
            }
        // The eyes are shut by .85 and wobble has ended, so Fall(1) can serve as the still death
        // loop.
        Blink(Math.Max(.5f * MathF.Abs(wobble), Smooth(.62f, .85f, t)));
        Extras(0, 0);
    }
}
