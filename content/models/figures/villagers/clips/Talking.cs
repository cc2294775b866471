/*
 * Builds the clips for talking, listening and laughing. They lay down the standing pose with Stand
 * and then set spine, chest, head, arms and face over it. Gestures are windows in t that fade in
 * and out, so the pose returns to standing towards the end.
 */
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerClips
{
    public Clip Talk() => p.Record("talk", 3.6f, true, t =>
    {
        // The arms take turns, the second starting at .40 while the first fades until .45.
        float beat = Wave(t * 3), left = Hold(.05f, .45f, .08f, t), right = Hold(.40f, .88f, .08f, t);
        Stand(0, right - left);
        p.Turn("spine", .02f + .03f * MathF.Abs(beat), .05f * (left - right));
        p.Turn("chest", -.03f, .12f * (left - right));
        Look(.06f * Wave(t * 4) - .02f, .10f * Wave(t), .08f * (Wave(t * 2, .2f) - Wave(.2f)));
        // With left at 0 this is the hanging arm of Stand, .06, .26 and .28; at 1 the bend goes to
        // about 1.45.
        Arm(1, .06f + left * (.59f + .14f * beat), .26f + left * .27f, .28f + left * (1.17f + .22f * Wave(t * 5)), -.4f * left);
        Arm(-1, .06f + right * (.54f - .14f * beat), .26f + right * .32f, .28f + right * (1.27f + .22f * Wave(t * 5, .3f)), -.4f * right);
        // Fast syllables under a slower swell. The window runs to 1.02, past the end, so the mouth
        // is still shut when the clip finishes. Mood clamps the blink but not the mouth, hence the
        // Clamp below.
        var words = MathF.Abs(Wave(t * 6.5f)) * (.55f + .45f * Wave(t * 2, .1f)) * (1 - Hold(.90f, 1.02f, .03f, t));
        Mood(Blinks(t, .2f, .62f), Math.Clamp(words, 0, 1), .5f * left + .2f * beat * right, .10f * right);
    });

    /// <summary>The one who was told to be quiet: nods, wonders, nods again.</summary>
    public Clip Listen() => p.Record("talk_listen", 3.2f, true, t =>
    {
        // Two nods close together, then a weaker one after the doubt has passed.
        float nod = Bump(.12f, .24f, t) + Bump(.25f, .37f, t) + .7f * Bump(.80f, .94f, t), doubt = Hold(.44f, .76f, .10f, t);
        Stand(Wave(t * 2), .5f * doubt);
        p.Turn("chest", -.03f + .04f * nod, .06f * doubt, .03f * doubt);
        Look(-.02f + .16f * nod - .08f * doubt, .08f * doubt, .20f * doubt);
        Hand(1, At("chest", -.05f, -.05f, s.ChestZ + s.Hand * .9f), V(1, -.5f, -.2f), doubt);
        Mood(Blinks(t, .2f, .5f), .10f + .15f * nod, .35f * nod + .5f * doubt, .15f * doubt);
    });

    /// <summary>Laughs from the belly up and slaps a knee.</summary>
    public Clip Laugh() => p.Record("talk_laugh", 2.8f, false, t =>
    {
        float on = Hold(.04f, .92f, .12f, t), ha = MathF.Abs(Wave(t * 5.5f)) * on, bow = Hold(.42f, .80f, .14f, t), slap = Bump(.46f, .56f, t) + Bump(.60f, .70f, t);
        Stand(0, .3f * on);
        Hips(0, -.014f - .10f * leg * bow - .012f * ha, 0, .10f * bow);
        p.Turn("spine", .02f - .14f * on + .42f * bow + .04f * ha);
        p.Turn("chest", -.03f - .14f * on + .26f * bow + .05f * ha);
        Look(-.02f - .30f * on + .34f * bow + .06f * ha, 0, .07f * Wave(t * 2) * on);
        Hand(1, At("spine", .04f, .05f, s.ChestZ + s.Belly + s.Hand * .5f + .015f * ha), V(1, .1f, -.2f), on);
        var knee = p.World("shin_r").Place;
        // The hand hovers .16 of a leg above its resting place on the knee and drops onto it as
        // slap reaches 1.
        Hand(-1, knee + V(-s.HipX * .7f, s.Hand * .7f + s.Leg + .16f * (1 - slap) * leg, s.Hand * .5f), V(-1, .2f, -.4f), bow);
        Mood(Hold(.06f, .90f, .04f, t), .25f * on + .7f * ha, .6f * on);
    }, (.06f, Voice("laugh")));
}
