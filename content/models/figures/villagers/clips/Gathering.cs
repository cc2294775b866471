/*
 * Records what villagers do around the fire: waving, dreaming, telling, laughing and clapping.
 * Each clip hands p.Record a function that poses the whole figure for a time t, with sounds tied
 * to moments of the same time. A pose is built from the body outwards: Sit or Stand first, then
 * spine, chest and head, then hands, whose targets depend on where the body has come to rest.
 * Greet and Dangle are pieces shared by several clips and expect the body to be placed already.
 */
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

// Life around the fire. It is seen from far away, so the gestures are large and the faces are held up.
public sealed partial class VillagerClips
{
    /// <summary>Greets the player from the log, and swings the legs for joy.</summary>
    public Clip SitWave() => p.Record("sitting_wave", 3, false, t =>
    {
        // Fades the gesture in and out. What the clip adds to plain sitting is multiplied by it,
        // so the clip joins others without a jump.
        var on = Hold(.02f, .98f, .14f, t);
        Sit(0, 1, 0);
        Dangle(t * 4, on);
        Greet(t, on);
    }, (.10f, Voice("happy")));

    public Clip TalkWave() => p.Record("talking_wave", 3, false, t =>
    {
        var on = Hold(.02f, .98f, .14f, t);
        Stand(0, .6f * Wave(t * 3) * on);
        Greet(t, on);
    }, (.10f, Voice("happy")));

    /// <summary>
    /// Works for sitting and standing alike, because it touches only what lies above the spine.
    /// </summary>
    private void Greet(float t, float on)
    {
        var swing = Wave(t * 6) * on;
        p.Turn("chest", -.04f - .14f * on, 0, -.16f * on + .05f * swing);
        Look(-.02f - .36f * on, 0, -.20f * on + .04f * swing);
        // The shoulder's place is read after the chest has turned, so the hand follows the lean.
        // Offsets are shares of the arm's length and fit child and adult. A swing of 1 takes the
        // hand out and down, a swing of -1 in and up.
        Hand(-1, p.World("arm_r").Place + V(-arm * (.72f + .26f * swing), arm * (.72f - .16f * swing), arm * .22f), V(-1, -.6f, 0), on);
        Mood(Blinks(t, .5f), .12f + .65f * on, .15f + .6f * on);
    }

    /// <summary>Kicks with one foot after the other.</summary>
    private void Dangle(float round, float share)
    {
        foreach (var side in Sides)
        {
            // Side is 1 or -1, so the wave is positive for only one foot at a time and the other
            // stays at 0. A wave of .5 lifts the left foot by half a kick.
            var kick = Math.Max(0, Wave(round) * side) * share;
            SitFoot(side, 1, V(0, .40f, .42f) * leg * kick, -.5f * kick);
        }
    }

    /// <summary>Leans back and watches the clouds go by.</summary>
    public Clip SitDream() => p.Record("sit_dream", 5, false, t =>
    {
        var on = Hold(.02f, .98f, .14f, t);
        Sit(Wave(t * 2), 1, -.55f * on);
        Dangle(t * 4, on);
        Look(-.02f - .38f * on, .30f * Wave(t) * on, .14f * Wave(t * 4) * on);
        // The hands are planted behind the hips and just outside them, as props for the lean.
        foreach (var side in Sides)
            Hand(side, At("hips", (s.HipsX + s.Hand) * side, 0, -.10f), V(side * .4f, 0, -1), on);
        Mood(Blinks(t, .3f, .7f), .12f + .2f * on, .15f + .4f * on);
    });

    /// <summary>The fish was this big. No: this big.</summary>
    public Clip SitTell() => p.Record("sit_tell", 5, false, t =>
    {
        // The fish grows in three steps, .12, about .5 and then 1.05, which overshoots before it
        // settles at 1. The voice at .62 comes just before that peak.
        float on = Hold(.02f, .98f, .10f, t), size = Keys(t, (0, 0), (.14f, .12f), (.30f, .12f), (.38f, .5f), (.54f, .45f), (.64f, 1.05f), (.70f, .95f), (.86f, 1), (1, 0));
        // Tells one neighbour, then the other, and faces forward for the largest fish.
        var audience = Keys(t, (0, 0), (.14f, 1), (.32f, 1), (.42f, -1), (.55f, -1), (.66f, 0), (1, 0));
        Sit(0, 1, (.25f - .55f * size) * on);
        p.Turn("chest", -.05f - .10f * size, .25f * audience);
        Look(-.02f - (.12f + .16f * size) * on + .05f * Wave(t * 7) * on, .50f * audience);
        // At size 0 the hands are one hand's width from the middle and half an arm in front. As
        // the size grows they move apart and up, and come back towards the body.
        foreach (var side in Sides)
            Hand(side, At("chest", (s.Hand + (s.ShoulderX + arm * .85f) * size) * side, .04f + .24f * size + .02f * Wave(t * 7), s.ChestZ + arm * (.5f - .5f * size)), V(side, -.8f, -.2f), on);
        Mood(Blinks(t, .34f), .12f + .7f * MathF.Abs(Wave(t * 9)) * on, .15f + .7f * size);
    }, (.62f, Voice("chat")));

    /// <summary>Laughs so hard that the feet leave the ground.</summary>
    public Clip SitLaugh() => p.Record("sit_laugh", 3, false, t =>
    {
        // The lean back ends at .58 and the bow begins at .52. This overlap swings the body over
        // without a stop in the upright pose.
        float on = Hold(.02f, .98f, .14f, t), ha = MathF.Abs(Wave(t * 6)) * on, back = Hold(.04f, .58f, .16f, t), bow = Hold(.52f, .96f, .16f, t);
        Sit(0, 1, -.75f * back + .45f * bow + .12f * ha);
        foreach (var side in Sides)
        {
            // Feet and hands follow back, not on, so they return to their places when the body
            // bows forward.
            SitFoot(side, 1, V(0, .42f + .10f * side * Wave(t * 6), .28f) * leg * back, -.5f * back);
            Hand(side, At("spine", s.WaistX * .5f * side, .05f, s.ChestZ + s.Belly + s.Hand * .5f), V(side, 0, -.2f), back);
        }
        Look(-.02f - .42f * back + .08f * ha, 0, .10f * Wave(t * 2) * on);
        Mood(Hold(.04f, .94f, .04f, t), .12f + .25f * on + .6f * ha, .15f + .5f * on);
    }, (.08f, Voice("laugh")));

    /// <summary>Claps and sways to a song that everybody knows.</summary>
    public Clip SitClap() => p.Record("sit_clap", 4, false, t =>
    {
        // The hands meet when t is a multiple of 1/8. The seven clap sounds use the same eighths,
        // .005 early, so the first falls at .12. A new rhythm has to change both.
        float on = Hold(.01f, .99f, .10f, t), apart = MathF.Abs(Wave(t * 4)), sway = Wave(t * 2) * on;
        Sit(0, 1, 0);
        Dangle(t * 4, .5f * on);
        p.Turn("spine", .08f - .08f * on, 0, .16f * sway);
        p.Turn("chest", -.05f - .05f * on, .12f * sway, .08f * sway);
        Look(-.02f - .20f * on + .05f * apart * on, .12f * sway, .24f * sway);
        foreach (var side in Sides)
            Hand(side, At("chest", (s.Hand * .7f + arm * .70f * apart) * side, .08f + .06f * apart, s.ChestZ + arm * .45f), V(side, -.7f, 0), on);
        Mood(Hold(.35f, .65f, .03f, t), .12f + .45f * on, .15f + .4f * on);
    }, [.. Enumerable.Range(1, 7).Select(beat => (beat / 8f - .005f, Sound("clap", 3)))]);

    /// <summary>The moment in which somebody who had jumped up is ready for something else.</summary>
    public Clip CalmDown() => p.Record("fireside_ts_default", .2f, false, _ =>
    {
        // The time is ignored: the clip is one still pose made of default values.
        Stand();
        Mood();
    });
}
