/*
 * Records what villagers do while standing about: idling, answering orders, rejoicing, hungering
 * and, at the end, floating away. The pose functions work from the body outwards, with Stand or
 * Hips first, then spine, chest and head, then arms and feet, and the face near the end. The order
 * matters where a hand or foot is aimed from p.World, which has to see the body already turned.
 * Stretch, Jump and Float hold motions that are shared between clips or take their sounds from
 * outside.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerClips
{
    public Clip Idle() => p.Record("idle", 4, true, t =>
    {
        // The waves make whole turns within the clip, and the keys below begin and end at 0, so
        // the last pose meets the first when the clip repeats.
        Stand(Wave(t * 2), Wave(t));
        // A long glance to one side and a weaker one, .7 as far, to the other. The third value of
        // Mood below rises only during the first.
        Look(-.02f + Wave(t * 2) * .015f, .28f * Keys(t, (0, 0), (.18f, 0), (.28f, 1), (.48f, 1), (.58f, -.7f), (.80f, -.7f), (.92f, 0), (1, 0)), Wave(t) * .03f);
        Mood(Blinks(t, .12f, .55f, .60f), .05f, .15f * Hold(.25f, .5f, .06f, t));
    });

    /// <summary>Points at something in the sky and follows it on tiptoe.</summary>
    public Clip IdleLook() => p.Record("idle_look", 4.4f, false, t =>
    {
        // Up lifts body and arm, pan follows the thing across the sky, and jab gives two short
        // pokes early on, at .22 and .34, before the arm travels.
        float up = Hold(.08f, .86f, .12f, t), pan = Keys(t, (0, 0), (.20f, -.7f), (.62f, .55f), (.78f, .55f), (1, 0)), jab = Bump(.22f, .32f, t) + Bump(.34f, .44f, t);
        Stand(Wave(t * 2), .6f * up);
        // The -.014 is the height that remains when nothing lifts the body. Stretch, Jump and
        // Hungry start from the same value, so they need to change together.
        Hips(0, -.014f + .03f * leg * up, 0, 0, pan * .10f);
        p.Turn("chest", -.03f - .10f * up, pan * .40f);
        Look(-.02f - .22f * up, pan * .9f, -.05f * up);
        var shoulder = p.World("arm_r").Place;
        // The direction is brought to length one first, so the reach depends only on the last
        // factor: .88 of the arm, and .98 at the height of a poke, which leaves the elbow slightly
        // bent.
        Hand(-1, shoulder + Vector3.Normalize(V(MathF.Sin(pan - .2f), .42f + .10f * jab, MathF.Cos(pan))) * arm * (.88f + .10f * jab), V(-1, -.6f, .1f), up);
        Foot(1, Toe(1), .30f * up, .18f);
        Foot(-1, Toe(-1), .22f * up, -.18f);
        Mood(Blinks(t, .05f, .88f), .10f + .45f * up, .6f * up);
    });

    public Clip IdleThink() => p.Record("idle_think", 4.5f, false, t =>
    {
        // The rubbing runs from .22 to .68, inside the time in which the hand is up, so it never
        // shakes a hand that is still on its way.
        float breath = Wave(t * 2), up = Hold(.10f, .78f, .10f, t), rub = Wave(t * 9) * Hold(.22f, .68f, .04f, t);
        Stand(breath, up);
        p.Turn("spine", .02f + breath * .012f, -.06f * up, -.06f * up);
        p.Turn("chest", -.03f - breath * .02f, -.08f * up, -.05f * up);
        // The last term is a glance aside that starts at .80, after the hand has left the chin at
        // .78.
        Look(-.05f * up - .14f * up, .22f * up - .25f * Bump(.80f, .98f, t), -.14f * up + rub * .02f);
        // Big heads and short arms: only the chin is within reach.
        Hand(-1, Face(-.40f, -.88f, .98f) + V(-s.Hand * .4f, -s.Hand * .5f + rub * .018f, s.Hand * .5f), V(-1, -.9f, -.1f), up);
        // The larger value wins, so a blink can close the thoughtful squint further but never open
        // it.
        Mood(Math.Max(Blinks(t, .06f, .80f), .35f * up), .12f * up, .5f * up, .12f * up);
    });

    /// <summary>A hearty scratch of the belly, with one foot joining in.</summary>
    public Clip IdleScratch() => p.Record("idle_scratch", 3.2f, false, t =>
    {
        float on = Hold(.08f, .88f, .10f, t), rub = Wave(t * 11) * Hold(.18f, .80f, .05f, t);
        Stand(Wave(t * 2), -.5f * on);
        p.Turn("spine", .02f - .10f * on, .05f * rub, .04f * on);
        p.Turn("chest", -.03f + .05f * on, 0, .05f * on);
        Look(.10f * on, .12f * on, .12f * on + rub * .02f);
        // Chest depth, belly and half a hand add up to a palm that lies on the surface. A
        // grandpa's belly pushes it out by .055, a lad's by nothing.
        Hand(1, At("spine", s.WaistX * .35f + rub * .035f, .05f + rub * .02f, s.ChestZ + s.Belly + s.Hand * .55f), V(1, .1f, -.2f), on);
        Arm(-1, .06f, .26f + .25f * on, .28f + .25f * on);
        // The absolute value makes the foot beat on both strokes of the rub, twice as often as the
        // hand goes round.
        Foot(1, Toe(1), .45f * on + .12f * MathF.Abs(rub), .18f);
        Mood(.45f * on + Blinks(t, .9f), .25f * on + .1f * rub * on, .3f * on);
    });

    /// <summary>Up on the toes, arms wide, and a yawn that shakes the whole figure at its end.</summary>
    public Clip IdleStretch() => Stretch("idle_stretch");

    /// <summary>The same, to be heard. Rare, or a large tribe would yawn all day long.</summary>
    public Clip IdleYawn() => Stretch("idle_yawn", (.30f, Voice("tired")));

    private Clip Stretch(string name, params (float, string)[] events) => p.Record(name, 4.2f, false, t =>
    {
        // Up dips to -.12 before it rises, as a wind-up that only spine and chest follow. High
        // cuts off the negative part, so hands and feet do not move the wrong way during the dip.
        float up = Keys(t, (0, 0), (.10f, -.12f), (.34f, 1), (.62f, 1.05f), (.76f, 0), (1, 0)), shake = Wave(t * 17) * Bump(.62f, .80f, t), high = Math.Max(0, up);
        Stand(0, 0);
        Hips(0, -.014f + .05f * high * leg, 0, -.05f * high, .04f * shake);
        p.Turn("spine", .02f - .14f * up, .05f * shake);
        p.Turn("chest", -.03f - .20f * up, .08f * shake);
        Look(-.02f - .26f * high, .10f * shake, .10f * high);
        foreach (var side in Sides)
        {
            var shoulder = p.World("arm" + Side(side)).Place;
            // The left hand reaches .68 of the arm outwards and the right .56, which keeps the
            // stretch from looking like a mirror image.
            Hand(side, shoulder + V(side * arm * (.62f + .06f * side), arm * .70f, -arm * .08f), V(side, -.3f, -.5f), high);
            Foot(side, Toe(side), .42f * high, .18f * side);
        }
        Mood(.95f * Bump(.14f, .74f, t) + Blinks(t, .80f, .88f), 1.0f * Bump(.20f, .68f, t), .6f * high, .25f * high);
    }, events);

    /// <summary>Turns the ear to the one who asks, ready to go.</summary>
    public Clip PlayerOrder() => p.Record("idle_PlayerOrder", 2.4f, true, t =>
    {
        // Two nods. At the top of each, .12 * nod cancels the head's tilt of -.12. They lie well
        // inside the clip and the breath makes whole turns, so the repeat is not seen.
        float breath = Wave(t * 2), nod = Bump(.30f, .42f, t) + Bump(.44f, .56f, t);
        Stand(breath * .6f, 0);
        p.Turn("spine", -.03f);
        p.Turn("chest", -.10f - .02f * breath);
        Look(-.12f + .12f * nod, 0, .07f * Wave(t));
        foreach (var side in Sides)
            Arm(side, .02f, .42f, .62f, .5f);
        Mood(Blinks(t, .15f, .7f), .25f + .1f * nod, .55f);
    });

    /// <summary>Winks at an order that can't be followed.</summary>
    public Clip PlayerOrderWink() => p.Record("idle_PlayerOrder_Var02_Wink", 1.5f, false, t =>
    {
        float up = Hold(.10f, .86f, .16f, t), pop = Bump(.26f, .50f, t);
        Stand(0, .8f * up);
        p.Turn("chest", -.10f * up, .10f * up, -.04f * up);
        Look(-.12f * up - .10f * pop, .05f * up, -.20f * up);
        // The hand goes beside the face and in front of it, and pop nudges it up and forward
        // together with the wink.
        Hand(-1, Face(-1.05f, -.62f, 1.35f) + V(0, .03f * pop, .04f * pop), V(-.8f, -1, -.1f), up);
        Grip(-1, V(0, 1, .15f), V(1, 0, .2f), up * .8f);
        // Both lids hang on one bone, so the wink is a merry squeeze with one brow up.
        Mood(Bump(.28f, .58f, t), .15f + .55f * up, .7f * up, -.10f * up);
        // Raises the right brow alone. With up and pop both at 1, the lift is 1.05 * .15 of the
        // head's Y radius, about .059 for a man.
        p.Move("brow_r", 0, (.7f * up + .35f * pop) * .15f * s.Head.Y, 0);
    }, (.28f, Voice("no")));

    /// <summary>
    /// The dust at .80 follows the landing, since the flight in Jump ends at .74. This holds for
    /// one hop only, because event times count over the whole clip.
    /// </summary>
    public Clip Happy() => Jump("happy", 1, (.80f, Sound("dust", 2)));

    /// <summary>Two hops of joy with both arms thrown up.</summary>
    private Clip Jump(string name, int hops, params (float, string)[] events) => p.Record(name, Pace(1.0f) * hops, false, whole =>
    {
        // Gives each hop its own time from 0 to 1: with two hops, a whole of .75 becomes .5 of the
        // second. The voice is set at .26 / hops for the same reason and so falls on the first
        // take-off.
        var t = whole * hops % 1;
        // The remainder at the very end is 0, which would be the start of another hop. The last
        // pose must be the end of this one.
        if (whole >= 1)
            t = 1;
        // One crouch leads into the flight and a second, weaker one catches the landing; both
        // overlap it slightly, so the body does not stand still in between. Elders jump a quarter
        // as high, whatever their pep; others get a tenth more when pep exceeds 1.2.
        float air = Bump(.30f, .74f, t), crouch = Bump(.0f, .32f, t) + Bump(.70f, 1.0f, t) * .9f, high = leg * .55f * (s.Phase == 4 ? .25f : pep > 1.2f ? 1.1f : 1);
        float up = Keys(t, (0, 0), (.12f, -.05f), (.38f, 1), (.70f, 1), (1, 0)), raised = Math.Max(0, up);
        Stand(0, 0);
        Hips(0, air * high - crouch * leg * .22f - .014f, 0, crouch * .10f);
        p.Turn("spine", .02f + crouch * .16f - air * .08f);
        p.Turn("chest", -.03f + crouch * .10f - air * .12f);
        Look(-.02f - .18f * air + .10f * crouch, 0, .08f * Wave(t));
        foreach (var side in Sides)
        {
            var kick = Bump(.34f, .74f, t);
            // The feet rise with the body but not equally: about 1.10 of its height on the left
            // and .91 on the right. The kick draws them backwards in the air.
            Foot(side, Toe(side, 1.12f + kick * .4f) + V(0, air * high * (1.05f + .10f * side) * .96f, -kick * leg * .12f), kick * .55f, .18f * side, .35f);
            var shoulder = p.World("arm" + Side(side)).Place;
            // As raised goes from 0 to 1, the hand moves from .95 to .72 of the arm outwards, from
            // .15 to .68 upwards, and from .2 in front to level with the shoulder.
            Hand(side, shoulder + V(side * arm * (.95f - .23f * raised), arm * (.15f + .53f * raised), arm * .2f * (1 - raised)), V(side * .6f, -.4f, -.6f), raised);
        }
        Mood(0, .30f + .65f * raised, .8f * raised, .15f * raised);
    }, [(.26f / hops, Voice("happy")), .. events]);

    /// <summary>Both hands on a growling belly, then a long look that says it all.</summary>
    public Clip Hungry() => p.Record("hungry", 3.6f, false, t =>
    {
        // Growl shakes belly and hands early, and plead takes over from .50. Both lie within on,
        // so the figure is bent before the look and straightens after it.
        float on = Hold(.06f, .90f, .12f, t), plead = Hold(.50f, .86f, .10f, t), growl = Wave(t * 12) * Bump(.18f, .46f, t);
        Stand(0, .4f * Wave(t) * on);
        Hips(0, -.014f - .05f * leg * on, 0, .03f * on);
        p.Turn("spine", .02f + .20f * on - .08f * plead, 0, .03f * growl);
        p.Turn("chest", -.03f + .20f * on - .12f * plead);
        // The head hangs at .26 and comes up to .26 - .44 = -.18 for the pleading look.
        Look(.26f * on - .44f * plead, .10f * plead, .16f * plead + .02f * growl);
        foreach (var side in Sides)
            Hand(side, At("spine", s.WaistX * .42f * side, .03f + .02f * growl, s.ChestZ * .95f + s.Belly + s.Hand * .55f + .012f * growl), V(side, -.1f, -.3f), on);
        // The heavy lids belong to the pain only: 1 - plead opens them for the look, while the
        // blinks still come through.
        Mood(Math.Max(.30f * on * (1 - plead), Blinks(t, .62f, .78f)), .10f * on + .25f * plead, .55f * on, .42f * on);
    }, (.20f, Voice("hungry")));

    /// <summary>Somebody who has gone ahead: floats, sways and waits with folded hands.</summary>
    public Clip Dead() => p.Record("dead", 4, true, t => Float(t, 0, 0));

    /// <summary>A last wave, and off to the great herd in the sky.</summary>
    public Clip DeadRises() => p.Record("dead_Var01", 3.4f, false, t =>
    {
        // Squaring makes the rise start gently and gain speed. Halfway through the smoothing it
        // has climbed 1.125, at the end 4.5.
        var rise = Smooth(.30f, 1, t);
        Float(t * .85f, Hold(.05f, .95f, .12f, t), rise * rise * 4.5f);
    }, (.06f, Voice("happy")));

    /// <summary>
    /// The one body behind both ghost clips. Dead passes 0 for wave and rise, which leaves the
    /// hovering alone; DeadRises adds the greeting and the climb.
    /// </summary>
    private void Float(float t, float wave, float rise)
    {
        // Runs from 0 up to 1 and back within one turn, with no speed at either end, so the
        // hovering repeats smoothly.
        var bob = .5f - .5f * MathF.Cos(t * MathF.Tau);
        Hips(.03f * Wave(t), leg * .30f + .05f * bob + rise, 0, .10f, 0, .05f * Wave(t));
        p.Turn("spine", -.04f, 0, .04f * Wave(t, -.1f));
        p.Turn("chest", -.06f - .03f * bob);
        Look(-.10f - .12f * wave, 0, .08f * Wave(t, -.15f) + .10f * wave);
        foreach (var side in Sides)
        {
            // An offset for the foot's target, not a joint. Each side swings at a slightly
            // different moment, .08 of a turn before or after the middle, so the legs trail
            // loosely.
            var knee = V(s.HipX * .7f * side, .09f * leg * side - .05f, -.15f * leg - .08f * leg * Wave(t, side * .08f));
            // The target hangs from the hips' present place, so the legs rise with the body. No
            // ground is involved, which is why this clip does not use Stand.
            p.Reach("leg" + Side(side), "shin" + Side(side), "foot" + Side(side), p.World("hips").Place + knee - V(0, leg * .92f, 0), V(.1f * side, 0, 1));
            p.Face("foot" + Side(side), Poser.Angles(.85f, 0, 0));
            Hand(side, At("chest", s.Hand * .35f * side, -.02f, s.ChestZ + s.Hand * .7f), V(side, -.7f, -.1f));
        }
        // Aims the right hand a second time, after the loop has folded both. With a wave of 0 it
        // stays folded, and as wave grows it moves to the greeting, so this line has to follow the
        // loop.
        Hand(-1, Face(-1.35f + .22f * Wave(t * 5) * wave, -.15f, .75f), V(-1, -.8f, 0), wave);
        Mood(Math.Max(.55f * (1 - wave), Blinks(t, .4f)), .12f + .45f * wave, .5f, .10f);
    }
}
