/*
 * Works out the clips for sitting, sleeping and praying. Sit and Lie each describe a whole
 * movement by one number, so going down, staying there and getting up run through the same poses
 * and meet without a jump. Both begin with Stand and then set their own values over it. Kneel and
 * KneeDown do the same for praying, with the knee placed from the height of the hips.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerClips
{
    /// <summary>The height of the logs around the fire.</summary>
    private const float Seat = .26f;

    /// <summary>
    /// down is complete at .92 and the lean is over at .95, so the clip ends in Sit(0, 1, 0), the
    /// pose from which StandUp starts.
    /// </summary>
    public Clip SitDown() => p.Record("default_ts_sit", Pace(1.1f), false, t => Sit(0, Smooth(0, .92f, t), Bump(.1f, .95f, t)), (.80f, Sound("dust", 2)));

    public Clip StandUp() => p.Record("sit_ts_default", Pace(1.0f), false, t => Sit(0, 1 - Smooth(.12f, 1, t), Bump(0, .8f, t)));

    public Clip SitIdle() => p.Record("sit", 4, true, t =>
    {
        Sit(Wave(t * 2), 1, 0);
        // Comes after Sit, which sets the head too. The glance goes one way from .28 to .46, the
        // other from .6 to .82, and is back at 0 for the loop.
        Look(-.02f - .14f * Hold(0, 1, .15f, t) + Wave(t * 2) * .01f, .45f * Keys(t, (0, 0), (.15f, 0), (.28f, 1), (.46f, 1), (.6f, -.8f), (.82f, -.8f), (1, 0)), .05f * Wave(t));
        Mood(Blinks(t, .14f, .57f), .12f, .15f);
    });

    /// <summary>Rubs the hands and holds them out to the fire.</summary>
    public Clip SitWarm() => p.Record("sit_warm", 4.2f, false, t =>
    {
        // swipe is tied to rub, so the quick strokes fade out before the hands open to the fire.
        float on = Hold(.04f, .94f, .12f, t), rub = Hold(.14f, .50f, .06f, t), swipe = Wave(t * 14) * rub;
        Sit(Wave(t * 2), 1, .18f * on);
        foreach (var side in Sides)
        {
            // While rubbing, the hands are .30 of s.Hand off the middle and .34 of an arm ahead;
            // held out, .85 and .58. swipe * side moves them in opposite directions.
            Hand(side, At("chest", s.Hand * (.30f + .55f * (1 - rub)) * side, -.01f + .03f * (1 - rub), s.ChestZ + arm * (.34f + .24f * (1 - rub)) + swipe * side * .03f), V(side, -.7f, 0), on);
            Grip(side, V(-.25f * side, .9f, .45f), V(0, -.4f, 1), on * (1 - rub));
        }
        Mood(Math.Max(Blinks(t, .1f), .45f * Hold(.55f, .9f, .08f, t)), .10f + .25f * on, .3f * on);
    });

    /// <summary>Bites off more than fits, chews with full cheeks.</summary>
    public Clip SitEat() => p.Record("sit_eat", 4.8f, false, t =>
    {
        // The hand is at the mouth from .20 to .27 and from .60 to .66, and waits a quarter of the
        // way up in between. Chewing sets in as each bite ends.
        float bite = Keys(t, (0, 0), (.10f, .2f), (.20f, 1), (.27f, 1), (.36f, .25f), (.52f, .25f), (.60f, 1), (.66f, 1), (.76f, .2f), (.92f, 0), (1, 0)), chew = MathF.Abs(Wave(t * 9)) * Math.Max(Hold(.26f, .54f, .04f, t), Hold(.66f, .94f, .04f, t));
        // held spans .02 to .98, around the attach event at .04 and the detach event at .96.
        float tug = Bump(.22f, .32f, t) + Bump(.62f, .71f, t), held = Hold(.02f, .98f, .08f, t);
        Sit(Wave(t * 2), 1, 0);
        p.Turn("chest", .04f * bite - .10f * tug);
        Look(.06f * bite - .20f * tug + .02f * chew, .10f * tug, .04f * Wave(t * 4) * chew);
        // The fist stops .6 of s.Hand below the point at the mouth, as what it holds sticks up out
        // of it.
        Hand(-1, Vector3.Lerp(At("chest", -.10f, -.14f, s.ChestZ + s.Fore * .7f), Face(-.10f, -.62f, 1.18f) - V(0, s.Hand * .6f, 0), bite), V(-1, -.8f, 0), held);
        Grip(-1, V(.45f, .85f, .1f), V(0, 0, 1), held);
        // The mouth opens for a bite just near the top of the curve: bite .8 adds nothing, .9
        // gives .72.
        Mood(Math.Max(.55f * tug, Blinks(t, .45f, .85f)), Math.Max(bite > .8f ? .8f * bite : 0, .45f * chew), .4f * bite, .12f * tug);
    }, (.04f, "type|attach#assedId|figure_drumstick#target|grip_r"), (.24f, Sound("munch", 2)), (.64f, Sound("munch", 2)), (.96f, "type|detach#assedId|figure_drumstick#target|grip_r"));

    /// <summary>Between standing (0) and sitting on a log (1), leaning forward on the way.</summary>
    private void Sit(float breath, float down, float lean)
    {
        // Breath from standing fades out as the figure sits down. With down and lean at 0 the
        // values below equal those of Stand, such as -.014 for the hips.
        Stand(breath * (1 - down), 0);
        // Offset from the standing hip height that brings the hips to the log, but lowers them by
        // at most .62 of that height. With s.Hip .8 and s.Leg .1 it is -.47, above the limit of
        // -.496; with s.Hip 1 the limit of -.62 counts instead of -.67.
        float low = Math.Max(Seat + s.Leg * .9f - s.Hip - .02f, -s.Hip * .62f), back = leg * .62f;
        Hips(0, Mix(-.014f, low, down), -back * Smooth(down), .14f * lean);
        p.Turn("spine", .02f + .36f * lean + .06f * down + breath * .012f);
        p.Turn("chest", -.03f + .16f * lean - .02f * down - breath * .025f);
        Look(-.02f + .10f * lean);
        foreach (var side in Sides)
        {
            SitFoot(side, down);
            // Read after SitFoot, which bends the leg and so decides where the knee is.
            var knee = p.World("shin" + Side(side)).Place;
            Hand(side, knee + V(-.01f * side, s.Leg + s.Hand * .35f, -s.Hand * .5f), V(side, -.1f, -.5f), Smooth(.45f, 1, down));
        }
        Mood(.3f * lean, .12f * down, .15f);
    }

    /// <summary>
    /// At down 0 this is the foot as Feet sets it, yaw .18 and knee .15 outward, so standing and
    /// sitting join.
    /// </summary>
    private void SitFoot(float side, float down, Vector3 lift = default, float pitch = 0) =>
        Foot(side, Vector3.Lerp(Toe(side), Toe(side, 1.5f, -leg * .06f), down) + lift, pitch, Mix(.18f, .30f, down) * side, Mix(.15f, .5f, down));

    public Clip LieDown() => p.Record("default_ts_sleep", Pace(2.0f), false, t => Lie(0, t), (.35f, Voice("tired")));

    public Clip WakeUp() => p.Record("sleep_ts_default", Pace(1.8f), false, t => Lie(0, 1 - t));

    /// <summary>
    /// The breath is 0 at both ends of the loop, which matches LieDown's last pose and WakeUp's
    /// first, and 1 at .5, where the snore sounds.
    /// </summary>
    public Clip Sleep() => p.Record("sleep", 4, true, t => Lie(.5f - .5f * MathF.Cos(t * MathF.Tau), 1), (.5f, Sound("snore", 2)));

    /// <summary>From standing over sitting on the ground (a half) to lying on the back.</summary>
    private void Lie(float breath, float t)
    {
        // Sitting down takes the first half and lying back the second; they overlap from .50 to
        // .52, so the movement doesn't stop between them.
        float sit = Smooth(0, .52f, t), flat = Smooth(.50f, 1, t), yawn = Bump(.12f, .50f, t), back = s.ChestZ * .95f;
        Stand(0, 0);
        // Leaves the hips at a height of back - .02, about the depth of the body, so that they
        // rest on the ground.
        var ground = -s.Hip - .02f + back;
        Hips(0, Mix(-.014f, ground, sit), Mix(0, -leg * .45f, sit) + flat * s.Hip * .35f, .25f * Bump(0, .5f, t) - 1.50f * flat);
        p.Turn("spine", .02f + .35f * Bump(0, .62f, t) + .08f * flat - .03f * breath);
        p.Turn("chest", -.03f + .15f * Bump(0, .6f, t) + (.08f - s.Stoop) * flat - .05f * breath);
        Look(-.02f - .15f * yawn, 0, .12f * yawn);
        // Look holds the head upright whatever the body does, so this has to follow it and turn
        // the head back as flat grows.
        p.Face("head", Poser.Angles(-1.12f + .04f * breath, .20f, .10f), flat);
        var hips = p.World("hips").Place;
        // One leg lies, the other one stands bent.
        foreach (var side in Sides)
        {
            // The ankle of side 1 lies .97 of a leg from the hips, nearly stretched; that of side
            // -1 just .62, which bends its knee.
            float up = side > 0 ? .12f : .46f, far = side > 0 ? .97f : .62f;
            var seated = V(s.HipX * 1.5f * side, s.Ankle, hips.Z + leg * .86f);
            var lying = V(s.HipX * 1.45f * side, side > 0 ? s.Leg * .9f : s.Ankle, hips.Z + leg * far);
            // Reach wants the ankle, not the toes: s.Foot * Toes cancels out what Toe added, so z
            // is 0.
            var standing = Toe(side) + V(0, s.Ankle, -s.Foot * Toes);
            var place = Vector3.Lerp(Vector3.Lerp(standing, seated, sit), lying, flat);
            // The knee points ahead while standing and mostly upward once the figure sits or lies.
            p.Reach("leg" + Side(side), "shin" + Side(side), "foot" + Side(side), place, V(.25f * side, Mix(.2f, 1, sit), 1 - .8f * flat));
            p.Face("foot" + Side(side), Poser.Angles(-up * 2.6f * flat * (side > 0 ? 1 : 0) - .35f * sit * (1 - flat), .18f * side + .2f * side * flat));
        }
        foreach (var side in Sides)
        {
            // Props itself up behind the back on the way down.
            var prop = V((s.ShoulderX + arm * .25f) * side, s.Hand * .6f, hips.Z - arm * .42f);
            Hand(side, prop, V(side, .3f, -1), Hold(.34f, .80f, .14f, t));
        }
        // Rests on the belly and rises with the breath.
        Hand(1, At("spine", .02f, .03f, s.ChestZ + s.Belly + s.Hand * .8f + .02f * breath), V(1, .1f, 0), flat);
        var shoulder = p.World("arm_r").Place;
        Hand(-1, V(shoulder.X - arm * .75f, s.Hand * .8f, shoulder.Z - arm * .35f), V(0, .3f, -1), flat);
        Mood(Math.Max(.8f * yawn, flat), Math.Max(.9f * yawn, flat * (.15f + .75f * breath)), .4f * yawn + .25f * breath);
    }

    /// <summary>Knees down, arms to the sky, forehead to the ground.</summary>
    public Clip Pray() => p.Record("praying", Pace(5.0f), true, t =>
    {
        // The arms start down at bow .05 and have arrived at .55, so the hands reach the ground
        // before the forehead does.
        float bow = Keys(t, (0, 0), (.12f, 0), (.38f, 1), (.54f, 1), (.80f, 0), (1, 0)), up = 1 - Smooth(.05f, .55f, bow);
        Kneel(.5f);
        Hips(0, -s.Hip + s.Knee + s.Leg * .6f - .10f * leg * bow, -leg * .25f - leg * .18f * bow, .55f * bow);
        p.Turn("spine", -.06f + .50f * bow);
        p.Turn("chest", -.12f + .40f * bow);
        Look(-.30f * up + .75f * bow, 0, .04f * Wave(t * 2) * up);
        foreach (var side in Sides)
        {
            // Hips has moved since Kneel, so the legs have to be worked out again for the new
            // place.
            KneeDown(side);
            var shoulder = p.World("arm" + Side(side)).Place;
            var sky = shoulder + V(side * arm * .50f, arm * (.72f + .05f * Wave(t * 3)), arm * .30f);
            Hand(side, Vector3.Lerp(sky, V(side * s.ShoulderX * .9f, s.Hand * .6f, shoulder.Z + arm * .75f), 1 - up), V(side, -.4f, -.2f));
        }
        Mood(Math.Max(.6f * bow, Blinks(t, .08f, .9f)), .35f * up * MathF.Abs(Wave(t * 4)), .4f * up);
    });

    /// <summary>Both knees on the ground.</summary>
    private void Kneel(float apart)
    {
        Stand(0, 0);
        Hips(0, -s.Hip + s.Knee + s.Leg * .6f, -leg * .25f);
        foreach (var side in Sides)
            KneeDown(side, apart);
    }

    private void KneeDown(float side, float apart = .5f)
    {
        float shin = s.Knee - s.Ankle, thigh = s.Hip - s.Knee;
        var hip = p.World("leg" + Side(side)).Place;
        // How far the knee lies ahead of the hip, by Pythagoras: a thigh of .30 with the hip .24
        // above the knee gives the root of .09 - .0576, which is .18. The floor of .0004 keeps the
        // root real when the hip is higher than the thigh is long, and leaves .02.
        var reach = MathF.Sqrt(Math.Max(.0004f, thigh * thigh - (hip.Y - s.Leg) * (hip.Y - s.Leg)));
        var knee = V(hip.X + apart * .10f * side, s.Leg, hip.Z + reach);
        // The ankle goes .98 of a shin behind the knee, just short of the full length, with the
        // knee bending down and forward.
        p.Reach("leg" + Side(side), "shin" + Side(side), "foot" + Side(side), knee + V(0, .01f, -shin * .98f), V(.1f * side, -1, 1.5f));
        p.Face("foot" + Side(side), Poser.Angles(1.35f));
    }
}
