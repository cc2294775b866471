/*
 * Poses a villager at work, clip by clip: each public method hands Record a name, a length, a
 * flag, a function from clip time t to a pose, and events as pairs of time and string. A pose
 * function first derives a few drivers from t with Keys, Bump, Hold and Wave, then poses hips,
 * spine and chest, and places the hands last, because hand targets are often read from the bones
 * just turned. Reach serves the taking and putting away of tools, Strike serves both Chop and
 * Mine, and Carve poses GroundCutting. Side -1 is the right hand, on negative X.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

/// <summary>Work with and without tools. A state is called after its tool, which is taken from behind the back on the way in and put away on the way out.</summary>
public sealed partial class VillagerClips
{
    /// <summary>What is worked at shakes and sheds its bits.</summary>
    private const string Blow = "type|effect#effecttype|working";

    public Clip TakeHammer() => Reach("default_ts_hammer", "hammer", true);
    public Clip PutHammer() => Reach("hammer_ts_default", "hammer", false);
    public Clip TakeAxe() => Reach("default_ts_axe", "axe", true);
    public Clip PutAxe() => Reach("axe_ts_default", "axe", false);
    public Clip TakeShovel() => Reach("default_ts_shovel", "shovel", true);
    public Clip PutShovel() => Reach("shovel_ts_default", "shovel", false);
    /// <summary>
    /// The rod goes by the state name "hinge", the name under which Fish records its clip, so the
    /// two have to change together.
    /// </summary>
    public Clip TakeRod() => Reach("default_ts_hinge", "hinge", true);
    public Clip PutRod() => Reach("hinge_ts_default", "hinge", false);
    public Clip TakeKnife() => Reach("default_ts_knife", "knife", true);
    public Clip PutKnife() => Reach("knife_ts_default", "knife", false);
    /// <summary>
    /// The ladle calls the longer Reach directly, with its own attach and detach strings, since its
    /// state is "cooking" while the thing held is product_ladle.
    /// </summary>
    public Clip TakeLadle() => Reach("default_ts_cooking", true, "type|attach#assedId|product_ladle#target|grip_r");
    public Clip PutLadle() => Reach("cooking_ts_default", false, "type|detach#assedId|product_ladle#target|grip_r");
    public Clip TakeBiface() => Reach("default_ts_biface", "biface", true);
    public Clip PutBiface() => Reach("biface_ts_default", "biface", false);

    /// <summary>
    /// Turns a tool name into the event string, Take or Put, that the other overload fires halfway
    /// through the clip.
    /// </summary>
    private Clip Reach(string name, string tool, bool takes) => Reach(name, takes, takes ? Take(tool) : Put(tool));

    /// <summary>A hand goes behind the back and comes out with a tool, or without it.</summary>
    private Clip Reach(string name, bool takes, string change) => p.Record(name, Pace(.8f), false, t =>
    {
        // The tool changes hands at .5, so armed is tied to that moment: when taking it stays 0
        // until .5 and reaches 1 at the end, when putting away it falls from 1 to 0 by .5. The
        // holding pose is thus blended in only while there is a tool to hold.
        float there = Bump(0, 1, t), armed = takes ? Smooth(.5f, 1, t) : 1 - Smooth(0, .5f, t);
        Stand(0, 0);
        p.Turn("spine", .02f + .05f * there, -.14f * there);
        p.Turn("chest", -.03f, -.22f * there, -.05f * there);
        Look(-.02f + .06f * there, .10f * there, .05f * there);
        Hand(-1, At("chest", -s.ShoulderX * .55f, -.10f, -s.ChestZ - s.Hand * .8f), V(-1, .2f, -.6f), there);
        // While the hand is far behind the back, there halves the share of the holding pose so
        // that the two targets don't pull equally on the arm.
        Ready(armed * (1 - .5f * there));
        Mood(Blinks(t, .4f), .15f * there, .2f * there);
    }, (.5f, change));

    /// <summary>A tool held in front of the hip.</summary>
    private void Ready(float share = 1)
    {
        // The same share weighs both the hand's place and its grip, so the tool turns into
        // position at the pace of the arm. Wipe calls this with the full share to keep the tool
        // still.
        Hand(-1, At("spine", -s.ShoulderX * .9f, .04f, arm * .55f), V(-1, -.2f, -.5f), share);
        Grip(-1, V(.15f, .85f, .55f), V(0, -.5f, 1), share);
    }

    /// <summary>Two light knocks and a good one, with the tongue out.</summary>
    public Clip Hammer() => p.Record("hammer", Pace(1.8f), true, t =>
    {
        // Height of the hammer over the clip: it touches 0 at .12, .36 and .72, after rises to .50
        // and 1.12. The first and last keys are both .55 so that the end meets the start; the
        // sounds below follow these low points and must move with them.
        var up = Keys(t, (0, .55f), (.10f, .05f), (.12f, 0), (.24f, .50f), (.34f, .05f), (.36f, 0), (.56f, 1.1f), (.62f, 1.12f), (.72f, 0), (.78f, .04f), (1, .55f));
        // The two knocks count half and the last blow counts full, and this one value drives the
        // jolt in hips, spine, chest, head and eyes.
        var hit = .5f * Bump(.10f, .20f, t) + .5f * Bump(.34f, .44f, t) + Bump(.71f, .86f, t);
        Stand(0, .4f);
        Hips(0, -.06f * leg - .02f * hit, .02f, .08f, -.12f);
        p.Turn("spine", .20f - .10f * up + .06f * hit, -.05f * up);
        p.Turn("chest", .14f - .16f * up + .05f * hit, -.16f * up);
        Look(.14f - .05f * up + .05f * hit, .05f);
        Foot(1, Toe(1, 1.3f, leg * .16f), 0, .2f);
        Foot(-1, Toe(-1, 1.3f, -leg * .14f), 0, -.35f);
        var mark = At("chest", -.02f, -arm * .42f, s.ChestZ + arm * .62f);
        Hand(1, mark + V(s.Hand * 1.3f, -.01f * hit, 0), V(1, -.5f, -.2f));
        // Goes from beside the mark at up 0 to a point by the face at up 1. Vector3.Lerp does not
        // stop at 1, so the clamp allows an overshoot of .12 past the face and no more.
        Hand(-1, Vector3.Lerp(mark + V(-s.Hand * .6f, s.Hand * 1.2f, -arm * .38f), Face(-1.25f, .10f, .05f), Math.Clamp(up, 0, 1.12f)), V(-1, -.1f + .3f * up, -.5f));
        // Keys serves here as a plain curve from height to angle, not over time. At up 0 the head
        // points almost straight ahead (-.05 radians), at up 1 it stands a little past upright
        // (1.75).
        var swing = Keys(up, (0, -.05f), (1, 1.75f), (1.12f, 1.9f));
        // The second vector is the first one's swing turned by a quarter, so the two stay at right
        // angles in the plane of the blow at any angle.
        Grip(-1, V(.16f, MathF.Sin(swing), MathF.Cos(swing)), V(0, -MathF.Cos(swing), MathF.Sin(swing)));
        Mood(Math.Max(Blinks(t, .5f), .9f * hit), .20f + .25f * Math.Max(0, up), -.10f - .15f * hit, -.18f);
    }, (.11f, Sound("hammer", 3)), (.35f, Sound("hammer", 3)), (.72f, Sound("hammer", 3)), (.72f, Blow));

    public Clip Chop() => Strike("axe", Pace(1.3f), .47f, Sound("chop", 3), .52f, 0);

    /// <summary>The same blow from higher up, into the ground in front.</summary>
    public Clip Mine() => Strike("mine", Pace(1.5f), .47f, Sound("mine", 3), .80f, .14f);

    /// <summary>Rises slowly, waits a moment above, falls fast, sticks, comes free.</summary>
    private Clip Strike(string name, float length, float moment, string sound, float depth, float bow) => p.Record(name, length, true, t =>
    {
        // The key at moment sits between those at .34 and .53, so moment has to stay within that
        // span to keep the keys in order; both callers pass .47. Sound, shaking and the jolt in
        // hit hang on the same value.
        float up = Keys(t, (0, .62f), (.22f, 1f), (.34f, 1.06f), (moment, 0), (.53f, .03f), (.62f, 0), (.72f, .04f), (1, .62f)), hit = Bump(moment - .01f, .60f, t), x = s.ShoulderX;
        Hips(-.02f * up, -.075f + .055f * up - .02f * hit, .05f * (1 - up), .10f - .14f * up + bow * (1 - up), -.22f + .10f * up);
        p.Turn("spine", .34f - .46f * up + bow * (1 - up), -.10f * up);
        p.Turn("chest", .24f - .36f * up, .20f - .42f * up, -.05f * up);
        Look(.12f - .05f * up + .06f * hit + bow, .12f);
        Foot(1, Toe(1, 1.45f, leg * .36f), 0, .15f, .3f);
        // At the top up reaches 1.06, and without the Min the last factor would turn negative: .10
        // * (1 - 1.06) is -.006.
        Foot(-1, Toe(-1, 1.45f, -leg * .30f), .10f * (1 - Math.Min(1, up)), -.45f, .4f);
        // The three hand marks below are measured from the figure's own origin, so they are
        // shifted by .8 of the distance the chest has moved from the rig's place for it. This only
        // works once the hips, spine and chest have been posed.
        var lean = p.World("chest").Place - p.Rig.Place("chest");
        var low = V(-x * .10f, s.Shoulder - arm * (.26f + depth), arm * .98f);
        var front = V(-x * .40f - .10f, s.Shoulder + arm * .30f, arm * .86f);
        var high = V(-x * .95f - .12f, s.Shoulder + arm * .55f, arm * .10f);
        // Two nested blends make a curve from low to high that bends towards front without
        // reaching it: at up .5 the hand is a quarter low, half front and a quarter high. Past 1
        // the curve simply runs on a little.
        Hand(-1, Vector3.Lerp(Vector3.Lerp(low, front, up), Vector3.Lerp(front, high, up), up) + lean * .8f, V(-1, -.5f + up * .7f, -.2f));
        var swing = Keys(up, (0, -.10f - bow), (.45f, 1.15f), (1, 2.80f), (1.1f, 2.95f));
        // Leans outwards on its way up, past the big head.
        var hold = Poser.Angles(0, .10f, .62f * Smooth(.1f, .6f, up)) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -swing);
        // The right-hand factor of a quaternion product acts first, so the tool is swung about X
        // and then leaned outwards.
        p.Face("hand_r", hold);
        // Reads the right hand back after it has been placed and turned. The left hand is then set
        // 1.75 hand sizes back along the tool's own Z axis, which keeps both on one handle through
        // the whole swing.
        var (hand, turn) = p.World("hand_r");
        Hand(1, hand - Vector3.Transform(Vector3.UnitZ, turn) * s.Hand * 1.75f + V(s.Hand * .5f, 0, 0), V(1, -.6f, 0));
        p.Face("hand_l", hold);
        Mood(Math.Max(Blinks(t, .25f), .8f * hit), .25f * Math.Min(1, up) + .5f * hit, -.15f - .2f * hit, -.28f);
    }, (moment, sound), (moment, Blow));

    /// <summary>Leans on the tool for a breath and wipes the brow.</summary>
    public Clip Wipe() => p.Record("work_wipe", 3, false, t =>
    {
        // on carries the whole gesture in and out, wipe moves the hand across only between .28 and
        // .50 and back after .64, and puff is the breath that follows.
        float on = Hold(.04f, .90f, .14f, t), wipe = Keys(t, (0, 0), (.28f, 0), (.50f, 1), (.64f, 1), (1, 0)), puff = Bump(.56f, .84f, t);
        Stand(2 * Wave(t * 3) * on, .8f * on);
        Ready();
        p.Turn("chest", -.03f + .05f * on - .10f * puff, .08f * on);
        Look(-.02f - .10f * on, .10f * on - .35f * wipe * on, -.10f * on);
        // The hand crosses the brow from .55 on its own side to -.55 on the other, since 1.10 *
        // wipe is taken off the start.
        Hand(1, Face(.55f - 1.10f * wipe, .55f, 1.10f), V(1, .25f, .35f), on);
        Grip(1, V(-.9f, .3f, 0), V(0, 0, 1), on * .6f);
        Mood(Math.Max(.85f * Hold(.22f, .56f, .06f, t), Blinks(t, .8f)), .15f + .6f * puff, .45f * on, .2f * on);
    });

    /// <summary>Drives the blade in, leans on it, throws the earth aside.</summary>
    public Clip Dig() => p.Record("shovel", Pace(2.2f), true, t =>
    {
        // push drives the blade in during the first third, lift starts at .32 while push is
        // already easing off, and toss swings the body sideways around the top of the lift.
        float push = Keys(t, (0, 0), (.16f, 1), (.30f, 1.06f), (.44f, .2f), (1, 0)), lift = Keys(t, (0, 0), (.32f, 0), (.56f, 1), (.66f, 1.05f), (.90f, 0), (1, 0)), toss = Bump(.54f, .82f, t);
        // push overshoots to 1.06; the Min keeps the bend of the legs at .19 of their length at
        // most, while the lean still follows the overshoot.
        Hips(.03f * toss, -.09f * leg - .10f * leg * Math.Min(1, push), .05f * push, .10f + .08f * push, -.10f + .35f * toss);
        p.Turn("spine", .26f + .12f * push - .30f * lift, .22f * toss);
        p.Turn("chest", .16f + .08f * push - .18f * lift, .30f * toss);
        Look(.18f - .12f * lift, .10f + .30f * toss);
        Foot(1, Toe(1, 1.4f, leg * .34f), 0, .2f, .3f);
        Foot(-1, Toe(-1, 1.4f, -leg * .26f), .3f * toss, -.35f, .3f);
        var blade = V(-s.ShoulderX * .2f + .50f * toss, .02f - .05f * push + s.Hip * .95f * lift, arm * 1.30f + .10f * toss);
        var top = V(-s.ShoulderX * .75f - .08f * toss, s.Hip + arm * .62f - .12f * push + .06f * lift, arm * (.48f - .12f * lift));
        // The shaft runs from the upper hand to the blade. The blade lies at least .82 arm lengths
        // further forward than the hand, so the distance can't shrink to zero and Normalize is
        // well defined.
        var line = Vector3.Normalize(blade - top);
        // The lower hand is put on the shaft at a fixed .62 arm lengths from the upper one, so the
        // hands don't slide on the wood however the blade moves.
        var low = top + line * arm * .62f;
        Hand(-1, low, V(-1, .1f, -.4f));
        Grip(-1, line, V(0, 1, .6f));
        Hand(1, top, V(1, .2f, -.2f));
        Grip(1, line, V(0, 1, .6f));
        Mood(Math.Max(Blinks(t, .7f), .5f * Bump(.1f, .32f, t)), .15f + .35f * toss, .1f * lift - .15f * push, -.15f);
    }, (.15f, Sound("dust", 2)), (.68f, Sound("dust", 2)), (.15f, Blow));

    /// <summary>Waits, dozes off, and then there is one on the line.</summary>
    public Clip Fish() => p.Record("hinge", Pace(6.4f), true, t =>
    {
        // The nap ends at .52, the waking starts at .54 and the pull at .56. The fast shaking in
        // fight is let through only from .58 to .80, while something is on the line.
        float doze = Hold(.18f, .52f, .10f, t), pull = Keys(t, (0, 0), (.56f, 0), (.62f, 1), (.70f, .55f), (.76f, 1.1f), (.88f, .9f), (1, 0)), fight = Wave(t * 26) * Hold(.58f, .80f, .03f, t), wake = Bump(.54f, .64f, t);
        Stand(Wave(t * 3) * .8f, 0);
        Hips(0, -.014f - .07f * leg * pull - .015f * doze, -.05f * pull, -.06f * pull);
        p.Turn("spine", .04f + .10f * doze - .16f * pull, .04f * fight);
        p.Turn("chest", .02f + .10f * doze - .18f * pull, .05f * fight);
        Look(.04f + .32f * doze - .14f * pull - .10f * wake, .05f * fight, .14f * doze);
        Foot(1, Toe(1, 1.3f, leg * .22f), -.25f * Math.Min(1, pull), .15f);
        Foot(-1, Toe(-1, 1.3f, -leg * .16f), 0, -.3f);
        var fists = At("chest", 0, -arm * (.36f - .22f * pull) - .04f * doze, s.ChestZ + arm * (.52f - .10f * pull));
        // Angle of the rod above the horizontal in radians: .55 at rest, .37 in full sleep, and
        // about 1.23 at the strongest pull of 1.1, before the shaking is added.
        var tip = .55f - .18f * doze + .62f * pull + .06f * fight;
        var line = V(.04f, MathF.Sin(tip), MathF.Cos(tip));
        // Both hands are measured from fists along the rod, .7 hand sizes ahead and .9 behind, so
        // they stay 1.6 apart along it while its angle changes.
        Hand(-1, fists + line * s.Hand * .7f - V(s.Hand * .3f, 0, 0), V(-1, -.5f, -.2f));
        Grip(-1, line, V(0, -MathF.Cos(tip), MathF.Sin(tip)));
        Hand(1, fists - line * s.Hand * .9f + V(s.Hand * .3f, 0, 0), V(1, -.5f, -.2f));
        Grip(1, line, V(0, -MathF.Cos(tip), MathF.Sin(tip)));
        Mood(Math.Max(.92f * doze, Blinks(t, .08f, .9f)), .10f + .25f * doze + .8f * wake + .4f * Math.Max(0, pull), .7f * wake + .4f * pull, .12f * doze);
    }, (.58f, Sound("splash", 2)), (.76f, Sound("splash", 2)), (.58f, Blow), (.76f, Blow));

    /// <summary>Bends down, picks with both hands and puts it into the crook of the arm.</summary>
    public Clip GroundTake() => p.Record("groundTake", Pace(2.6f), true, t =>
    {
        // The right hand picks during one and the left during two. The larger of them bends the
        // body, so it goes down for both, and each tug falls inside the hold of its own hand.
        float one = Hold(.06f, .40f, .14f, t), two = Hold(.50f, .84f, .14f, t), down = Math.Max(one, two), tug = Bump(.20f, .34f, t) + Bump(.64f, .78f, t);
        Stand(0, two - one);
        Hips(.02f * (two - one), -.014f - .34f * leg * down, -.06f * leg * down, .25f * down);
        p.Turn("spine", .02f + .46f * down - .06f * tug, .16f * (one - two));
        p.Turn("chest", -.03f + .34f * down - .06f * tug, .20f * (one - two));
        Look(.10f + .42f * down - .10f * tug, .22f * (two - one));
        Feet(1.45f, .35f);
        Hand(-1, V(-s.ShoulderX * .35f, s.Hand * .8f + .08f * tug * one, arm * .95f), V(-1, .3f, -.2f), one);
        Hand(1, V(s.ShoulderX * .35f, s.Hand * .8f + .08f * tug * two, arm * .95f), V(1, .3f, -.2f), two);
        // What a hand doesn't give to the ground it gives to the crook of the arm: with one at 1
        // the right hand is fully at the ground and its weight here is 0.
        foreach (var side in Sides)
            Hand(side, At("chest", s.WaistX * (side > 0 ? .20f : .45f) * side, side > 0 ? -.12f : .02f, s.ChestZ + s.Belly + s.Hand), V(side, -.6f, -.2f), 1 - (side < 0 ? one : two));
        Mood(Blinks(t, .45f, .9f), .15f + .2f * tug, .2f - .2f * tug, -.1f * tug);
    }, (.24f, Sound("berries", 3)), (.68f, Sound("berries", 3)), (.24f, Blow), (.68f, Blow));

    /// <summary>On one knee, with short pulls of the blade.</summary>
    public Clip GroundCutting() => p.Record("knife", Pace(2.4f), true, t => Carve(t, .22f, 0), (.10f, Sound("saw", 2)), (.50f, Sound("saw", 2)), (.10f, Blow), (.50f, Blow));

    /// <summary>
    /// Poses one moment of cutting. width is the length of the stroke as a share of the arm; height
    /// 0 is work on the ground, and larger values raise hips and hands and straighten the back.
    /// </summary>
    private void Carve(float t, float width, float height)
    {
        // On the ground there are five strokes to a clip, at any greater height only two, and the
        // pause for a look is then half as deep. Hold spans the whole clip to quiet the stroke
        // where the end meets the start.
        float cut = Wave(t * (height > 0 ? 2 : 5)) * Hold(0, 1, .04f, t), check = Hold(.70f, .96f, .09f, t) * (height > 0 ? .5f : 1);
        Stand(0, 0);
        // At height 0 the hips sink by half their height, at height 1 by only .14 of it.
        Hips(.02f * cut * height, -s.Hip * (.50f - .36f * height), -.05f * leg, .10f);
        p.Turn("spine", .26f - .16f * check - .16f * height, .08f * cut);
        p.Turn("chest", .16f - .12f * check - .10f * height, .14f * cut);
        Look(.30f - .24f * check - .18f * height, .08f * cut + .10f * check, .16f * check);
        Foot(1, Toe(1, 1.3f, leg * .42f), 0, .1f, .35f);
        Foot(-1, Toe(-1, 1.2f, -leg * .42f), .75f * (1 - .6f * height), -.1f, .3f);
        // The work point hangs from the middle between the posed shoulders, so it has to be worked
        // out after hips, spine and chest, and it then stays within reach however the body leans.
        var shoulders = (p.World("arm_l").Place + p.World("arm_r").Place) / 2;
        var work = shoulders + V(0, -arm * (.80f - .62f * height), s.ChestZ + arm * (.36f + .16f * height));
        Hand(-1, work + V(-s.Hand * .4f + cut * width * arm, .05f * MathF.Abs(cut) + .10f * check, -.04f * MathF.Abs(cut)), V(-1, .1f, -.3f));
        Grip(-1, V(.55f, -.30f - .2f * (1 - height), .75f), V(0, -1, 0));
        Hand(1, work + V(s.Hand * 1.7f + .02f * cut, -.01f + .06f * height, -.02f), V(1, .1f, -.3f));
        Mood(Blinks(t, .33f, .9f), .18f + .08f * MathF.Abs(cut), .3f * check - .15f, -.15f + .2f * check);
    }

    /// <summary>Something tasty on the open hand, and a lot of patience.</summary>
    public Clip Feed() => p.Record("animals_Feeding", Pace(3.6f), true, t =>
    {
        float offer = Keys(t, (0, .7f), (.18f, 1), (.30f, .85f), (.42f, 1.05f), (.62f, .9f), (.80f, .5f), (1, .7f)), coax = Wave(t * 4) * Hold(.1f, .7f, .08f, t);
        Stand(Wave(t), 0);
        Hips(0, -.22f * leg, -.05f * leg + .05f * offer, .16f);
        p.Turn("spine", .20f + .06f * offer, .10f * offer);
        p.Turn("chest", .10f, .14f * offer);
        Look(.08f, .06f * coax, .16f + .05f * coax);
        Foot(1, Toe(1, 1.3f, -leg * .20f), .25f, .3f, .3f);
        Foot(-1, Toe(-1, 1.3f, leg * .28f), 0, -.05f, .3f);
        // Measured from the posed right shoulder. Forward reach runs from .715 of the arm at offer
        // .5 to about .90 at 1.05, so the arm doesn't lock straight.
        Hand(-1, p.World("arm_r").Place + V(s.ShoulderX * .25f, -arm * .16f + .02f * coax, arm * (.55f + .33f * offer)), V(-1, -.6f, 0));
        p.Face("hand_r", Quaternion.CreateFromAxisAngle(Vector3.UnitZ, -1.2f) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -.3f));
        Hand(1, At("spine", s.WaistX * .9f, 0, -s.ChestZ * .9f), V(1, .1f, -.5f));
        Mood(Blinks(t, .25f, .66f), .20f + .25f * MathF.Abs(coax), .5f, .15f);
    });

    /// <summary>Stirs with the whole body, tastes, and is surprised every time.</summary>
    public Clip Cook() => p.Record("cooking", Pace(4.6f), true, t =>
    {
        // x and z are the same wave a quarter apart, which makes the ladle go round in a circle,
        // three times a clip. round fades the body's sway as the tasting begins.
        float taste = Hold(.56f, .90f, .10f, t), stir = t * 3, round = 1 - taste, x = Wave(stir), z = Wave(stir, .25f);
        Stand(0, .5f * x * round);
        Hips(.02f * x * round, -.03f * leg, .015f * z * round, .06f, .06f * x * round);
        p.Turn("spine", .16f + .05f * z * round - .14f * taste, .08f * x * round);
        p.Turn("chest", .10f - .12f * taste, .10f * x * round);
        Look(.16f - .20f * taste, .04f * x * round, .12f * taste);
        var pot = At("chest", 0, -arm * .10f, s.ChestZ + arm * .62f);
        // taste moves the ladle from the circle to the mouth, and because the circle sits inside
        // the blend it dies away on the same scale.
        Hand(-1, Vector3.Lerp(pot + V(.11f * x - s.Hand * .4f, .04f, .10f * z), Face(-.16f, -.85f, 1.25f), taste), V(-1, -.2f, -.3f));
        Grip(-1, Vector3.Lerp(V(.1f + .15f * x, -1, .25f + .15f * z), V(.65f, .55f, -.2f), taste), V(0, .4f, 1));
        Hand(1, Vector3.Lerp(pot + V(s.Hand * 2.6f, -.03f, -.06f), At("spine", s.WaistX * 1.05f, 0, .02f), taste), V(1, .1f, -.4f));
        // The eyes close from .66 to .76, and the raised brows take over at .76, so the surprise
        // comes right after the taste.
        Mood(Math.Max(Blinks(t, .2f), .8f * Hold(.66f, .76f, .03f, t)), .12f + .5f * Bump(.58f, .70f, t) + .35f * Bump(.76f, .92f, t), .2f + .5f * Hold(.76f, .92f, .05f, t));
    }, (.02f, Sound("cook", 2)));
}
