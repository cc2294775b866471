/*
 * Gives two-legged animals their rig, legs and clips. A subclass's Sculpt sets HipX and Hip, then
 * calls Bones and Legs; later Beast's Clips uses Habits, Sway, Lie and Fall to pose the shared
 * Poser P at each moment of a clip. Habits, Lie and Fall start from Rest and restate its small
 * offsets, so that with no movement they meet the pose between clips. Feet are planted after the
 * hips are placed, because the legs reach from there.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

/// <summary>Walking birds: upright on two legs, with small wings and a nodding head.</summary>
public abstract class Bird(float zoom = 1) : Beast(zoom)
{
    /// <summary>
    /// HipX and Hip start at 0 and must be set before Bones reads them. Girth decides how high the
    /// hips end up in Lie and Fall.
    /// </summary>
    protected float HipX, Hip, Ankle = .035f, Peck = 1.2f, Neck = .5f, Girth = .26f;

    protected override float Scale => .8f;

    /// <summary>
    /// The left foot swings from 0 to .42 of a round and the right from .5 to .92, so one foot is
    /// always down. The -1 bends the knee backwards, in line with the shin's -.03 in Bones.
    /// </summary>
    protected override IEnumerable<(string, string, string, float, float, float)> Steps => [("leg_l", "shin_l", "foot_l", 0, .42f, -1), ("leg_r", "shin_r", "foot_r", .5f, .42f, -1)];

    protected void Bones(Vector3 body, Vector3 neck, Vector3 head, Vector3 eye, Vector3 wing, Vector3 tail)
    {
        // Replaces Beast's fixed .1, so that short legs lift less: a Hip of .27 gives .043.
        StepHeight = Hip * .16f;
        Rig.Bone("root", null, Vector3.Zero).Bone("hips", "root", body).Bone("neck", "hips", neck).Bone("head", "neck", head).Bone("lids", "head", eye)
            .Bones("wing", "hips", wing).Bone("tail", "hips", tail)
            .Bones("leg", "hips", V(HipX, Hip, 0)).Bones("shin", "leg", V(HipX, Mix(Ankle, Hip, .5f), -.03f)).Bones("foot", "shin", V(HipX, Ankle, 0))
                .Sized("lids", LidsOpen);
    }

    protected Clay[] Legs(Paint paint, float thick, float toe)
    {
        (Toe, Heel) = (toe + thick * .4f, toe * .45f);
        var leg = Make(paint, "leg_l", .014f).Pair().Soft(.01f).Reach(.05f).Limb(V(HipX, Hip, 0), V(HipX, Mix(Ankle, Hip, .5f), -.03f), thick * 1.3f, thick)
            .Bone("shin_l").Limb(V(HipX, Mix(Ankle, Hip, .5f), -.03f), V(HipX, Ankle, 0), thick, thick).Bone("foot_l");
        foreach (var a in new[] { -.55f, 0, .55f })
            leg.Limb(V(HipX, Ankle * .8f, 0), V(HipX + MathF.Sin(a) * toe, thick * .7f, MathF.Cos(a) * toe), thick, thick * .75f);
        // The hind toe is as long as Heel, toe * .45, about which Plant turns lifted toes; change
        // both together.
        leg.Limb(V(HipX, Ankle * .8f, 0), V(HipX, thick * .7f, -toe * .45f), thick, thick * .7f);
        return [leg.Fine(.8f)];
    }

    private void Wings(float lift, float flap = 0)
    {
        P.Turn("wing_l", 0, 0, lift + flap);
        P.Turn("wing_r", 0, 0, -lift - flap);
    }

    protected override void Rest(float breath = 0)
    {
        P.Move("hips", 0, -.012f + .004f * breath, 0);
        P.Turn("hips", .02f * breath);
        P.Turn("neck", -.05f);
        P.Turn("head", .05f);
        P.Turn("tail", .08f * breath);
        Wings(.05f);
        Blink(0);
        // Has to follow the hips; a clip that moves them after Rest plants the feet again.
        Stand();
    }

    /// <summary>
    /// At share 0 each value equals that of Rest(0), which lets a walk begin and end in the pose
    /// between clips. The feet are left to Plant, which the caller runs next.
    /// </summary>
    protected override void Sway(float u, float share)
    {
        var nod = Wave(u * 2) * share;
        P.Move("hips", .018f * Wave(u) * share, -.012f + (-.008f + .012f * Wave(u * 2, .1f)) * share, 0);
        P.Turn("hips", .05f * share + .03f * nod, .10f * Wave(u, .25f) * share, -.10f * Wave(u) * share);
        P.Turn("neck", Mix(-.05f, .10f, share) + Neck * .35f * nod, -.08f * Wave(u, .25f) * share);
        // The head takes back the angle by which the neck nods, so it travels to and fro without
        // tipping.
        P.Turn("head", Mix(.05f, -.12f, share) - Neck * .35f * nod, 0, .08f * Wave(u) * share);
        Wings(.05f + .07f * share, .10f * nod);
        P.Turn("tail", .05f * nod, .18f * Wave(u) * share);
        Blink(0);
    }

    protected override IEnumerable<Clip> Habits()
    {
        yield return P.Record("idle", 3.6f, true, t =>
        {
            Rest(Wave(t * 2));
            // Birds turn the head in jerks.
            var look = .7f * (Smooth(.08f, .11f, t) - 1.7f * Smooth(.30f, .33f, t) + .7f * Smooth(.55f, .58f, t));
            // By now look has gone to .7, then to .7 * (1 - 1.7) = -.49, then to 0. The three
            // steps must add up to 0, or the loop would jump.
            P.Turn("neck", -.05f, look * .4f);
            P.Turn("head", .05f, look, .35f * (Smooth(.16f, .19f, t) - Smooth(.30f, .33f, t)));
            Blink(Blinks(t, .2f, .45f, .85f));
        });
        yield return P.Record("idle_look", 2.4f, false, t =>
        {
            // Puffs up, shakes and pretends that nothing happened.
            float puff = Hold(.06f, .80f, .12f, t), shake = Wave(t * 13) * Hold(.30f, .66f, .05f, t);
            Rest(0);
            P.Move("hips", 0, -.012f + .03f * puff, 0);
            P.Turn("hips", -.12f * puff, .08f * shake, .12f * shake);
            P.Turn("neck", -.05f - .22f * puff, .10f * shake);
            P.Turn("head", .05f + .12f * puff, .35f * shake, .15f * shake);
            Wings(.05f + .55f * puff, .5f * MathF.Abs(shake));
            P.Turn("tail", .35f * puff, .5f * shake);
            Blink(.6f * Hold(.28f, .68f, .05f, t) + Blinks(t, .8f));
            Stand();
        });
        yield return P.Record("idle_call", 1.9f, false, t =>
        {
            float up = Hold(.06f, .88f, .12f, t), loud = Hold(.22f, .72f, .06f, t), shake = Wave(t * 12) * loud;
            Rest(0);
            P.Turn("hips", -.16f * up);
            P.Turn("neck", -.05f - .20f * up + .25f * loud);
            P.Turn("head", .05f - .35f * up + .05f * shake, .06f * shake);
            Wings(.05f + .5f * loud, .25f * MathF.Abs(shake));
            P.Turn("tail", .3f * loud, .1f * shake);
            Blink(.6f * loud);
            Stand();
        }, (.22f, "type|sfx#filenames|" + Cry));
        yield return P.Record("eat", 2.6f, false, t =>
        {
            // The beak is down at .10, .20 and .32, and the first and last of these carry a munch
            // sound. The -.10 at .60 tosses the head up to swallow; Math.Max keeps that from
            // lifting the hips or lowering the wings.
            float down = Keys(t, (0, 0), (.10f, 1), (.15f, .72f), (.20f, 1), (.27f, .72f), (.32f, 1), (.44f, 0), (.60f, -.10f), (.75f, 0), (1, 0)), gulp = Bump(.50f, .72f, t) * Wave(t * 12);
            Rest(0);
            P.Move("hips", 0, -.012f - .03f * Math.Max(0, down), -.02f * down);
            P.Turn("hips", .62f * down * Peck);
            P.Turn("neck", -.05f + .67f * down * Peck);
            P.Turn("head", .05f + .15f * down + .10f * gulp);
            Wings(.05f + .15f * Math.Max(0, down));
            P.Turn("tail", -.15f * down);
            Blink(Blinks(t, .55f));
            Stand();
        }, (.10f, "type|sfx#filenames|munch-1,munch-2"), (.32f, "type|sfx#filenames|munch-1,munch-2"));
    }

    protected override void Lie(float down, float breath)
    {
        Rest(0);
        // Hips modelled at .42 with a Girth of .26 sink by .16 at down 1, on top of Rest's -.012.
        P.Move("hips", 0, -.012f - (Rig.Place("hips").Y - Girth) * down + .012f * breath, 0);
        P.Turn("hips", -.06f * down);
        P.Turn("neck", -.05f + .10f * down, .5f * down);
        P.Turn("head", .05f + .35f * down + .03f * breath, .8f * down, .25f * down);
        Wings(.05f + .10f * down, .03f * breath);
        foreach (var (leg, shin, foot, _, _, knee) in Steps)
            Plant(leg, shin, foot, V(0, 0, .08f * down), 0, knee);
        Blink(Smooth(.5f, 1, down));
    }

    /// <summary>
    /// The looping death clip holds Fall(1), so wobble and twitch must have died away before t
    /// reaches 1.
    /// </summary>
    protected override void Fall(float t)
    {
        // Over backwards, feet up, as every good actor does.
        float wobble = Wave(t * 3) * Hold(0, .40f, .08f, t), over = Smooth(.34f, .60f, t) - .06f * Bump(.60f, .76f, t), twitch = Bump(.76f, .88f, t);
        Rest(0);
        P.Move("hips", 0, Mix(-.012f, Girth * .95f - Rig.Place("hips").Y, over), -.12f * over);
        P.Turn("hips", -1.5f * over, 0, .14f * wobble);
        P.Turn("neck", -.05f + .30f * over, 0, .10f * wobble);
        P.Turn("head", .05f + .15f * over, .2f * wobble, .2f * wobble + .15f * over);
        Wings(.05f + 1.0f * over, .3f * MathF.Abs(wobble));
        if (over > 0)
            foreach (var side in new[] { "_l", "_r" })
            {
                // From here the legs follow fixed angles instead of planted feet, so they rise
                // with the tipping body.
                P.Turn("leg" + side, (side == "_l" ? .18f : -.12f) * over - .3f * twitch);
                P.Turn("shin" + side, -.2f * over);
                P.Turn("foot" + side, .7f * over);
            }
        Blink(Math.Max(.4f * MathF.Abs(wobble), Smooth(.60f, .80f, t)));
    }
}
