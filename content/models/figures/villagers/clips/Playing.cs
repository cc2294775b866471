/*
 * Builds the clips for dancing, drumming and hunting with spear, bow and slingshot. A method hands
 * p.Record a name, a length, a pose function of t from 0 to 1 and timed events. Within a pose,
 * hips, spine and chest are set before the hands, because the shoulder, chest and head places the
 * hands aim at are read from the pose as it then stands. The hunting clips run on a few curves for
 * raising, drawing and letting go, and their detach events are timed to the same moments.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerClips
{
    /// <summary>Stamp left, stamp right, hips first: the tribe's one dance.</summary>
    public Clip Dance() => p.Record("dancing", 2, true, t =>
    {
        float beat = MathF.Abs(Wave(t * 2)), lean = Wave(t), bounce = beat * .05f * leg * pep;
        Hips(lean * .07f, -.10f * leg + bounce, 0, .05f, -.25f * Wave(t, .12f), -lean * .13f);
        p.Turn("spine", .02f, .14f * Wave(t, .12f), lean * .14f);
        p.Turn("chest", -.08f, .20f * Wave(t, .18f), lean * .08f);
        Look(-.06f + .10f * beat, .15f * lean, .14f * Wave(t, .06f));
        foreach (var side in Sides)
        {
            // The foot away from the lean is the one that lifts: with lean .8, side 1 gets up 0
            // and side -1 gets .8, so its toes rise .8 * .42, about .34 of a leg.
            float up = Math.Max(0, -lean * side), high = .5f + .5f * Wave(t, side > 0 ? .1f : .6f);
            Foot(side, Toe(side, 1.35f) + V(0, up * leg * .42f, up * leg * .12f), .45f * up, .35f * side, .6f);
            var shoulder = p.World("arm" + Side(side)).Place;
            // From high 0 to 1 the hand goes from .10 of an arm below the shoulder to .62 above
            // it.
            Hand(side, shoulder + V(side * arm * .66f, arm * (-.10f + .72f * high), arm * .42f), V(side, -.7f, -.3f));
        }
        Mood(Blinks(t, .2f, .7f), .35f + .3f * beat, .5f);
    }, (.25f, Sound("step", 4)), (.75f, Sound("step", 4)));

    /// <summary>Flat hands on a drum at the height of the belly.</summary>
    public Clip Drum() => p.Record("drumming", 2, true, t =>
    {
        // The larger bump counts, not the sum, so a hand stays within one full lift where bumps
        // meet. The first bump starts at -.02, so that hand is already moving when the clip
        // begins.
        float right = Math.Max(Math.Max(Bump(-.02f, .20f, t), Bump(.48f, .70f, t)), .6f * Bump(.72f, .86f, t)), left = Math.Max(Bump(.20f, .48f, t), Bump(.82f, 1.0f, t)), beat = MathF.Abs(Wave(t * 2));
        Stand(0, Wave(t));
        Hips(.015f * Wave(t), -.07f * leg + .02f * beat, 0, .05f);
        p.Turn("spine", .10f + .03f * beat, .10f * (left - right));
        p.Turn("chest", .05f, .12f * (left - right));
        Look(.04f + .14f * beat, .10f * Wave(t), .10f * Wave(t, .1f));
        Feet(1.5f, .35f);
        foreach (var side in Sides)
        {
            var up = side > 0 ? left : right;
            // up 0 holds the hand .52 of an arm below the shoulder and .72 ahead; up 1 lifts it to
            // .10 above and draws it in to .60.
            Hand(side, p.World("arm" + Side(side)).Place + V(-.15f * s.ShoulderX * side, -arm * (.52f - .62f * up), arm * (.72f - .12f * up)), V(side, -.3f, -.3f));
        }
        Mood(.6f * Hold(.1f, .9f, .1f, t), .25f + .2f * beat, .35f);
    }, (.0f, Sound("drum", 2)), (.34f, Sound("drum", 2)), (.48f, Sound("drum", 2)), (.72f, Sound("drum", 2)), (.84f, Sound("drum", 2)));

    /// <summary>Three steps of thought, then an arm behind it like a young tree.</summary>
    public Clip ThrowSpear() => p.Record("hunting_spear", 1.9f, false, t =>
    {
        // aim passes below zero to -.1 at .60 and back cuts that off, so the backward pull is gone
        // as fling nears its 1 at .61.
        float aim = Keys(t, (0, 0), (.16f, .5f), (.34f, 1), (.52f, 1.08f), (.60f, -.1f), (1, 0)), fling = Keys(t, (0, 0), (.52f, 0), (.61f, 1), (.76f, 1), (1, 0)), back = Math.Max(0, aim), steady = Hold(.02f, .50f, .12f, t);
        Hips(0, -.014f - .12f * leg * back - .10f * leg * fling, -.10f * leg * back + .22f * leg * fling, -.06f * back + .14f * fling, -.55f * back + .28f * fling);
        p.Turn("spine", .02f - .10f * back + .26f * fling, -.22f * back + .20f * fling);
        p.Turn("chest", -.03f - .14f * back + .22f * fling, -.30f * back + .36f * fling);
        Look(-.02f + .05f * fling, .05f * back);
        // Keeps the feet apart while back hands over to fling; the cap also holds off the 1.08
        // that aim reaches.
        var open = Math.Min(1, back + fling);
        Foot(1, Toe(1, 1.12f, leg * .48f * open), -.25f * back * (1 - fling), .18f - .1f * open);
        Foot(-1, Toe(-1, 1.12f, -leg * .40f * open), .55f * fling, -.18f - .45f * back, .3f);
        Arm(1, .06f, .26f, .28f);
        Arm(-1, .06f, .26f, .28f);
        Hand(1, At("chest", s.ShoulderX * .6f, .08f, s.ChestZ + arm * .78f), V(1, -.5f, 0), steady);
        // back has run out by .60, so the Hold from .5 to .96 takes over the share and keeps the
        // arm on its throwing path.
        Hand(-1, Vector3.Lerp(Face(-1.35f, -.15f, -.85f), At("chest", .02f, -.02f, s.ChestZ + arm * .95f), fling), V(-1, -.15f, -.5f), Math.Max(Smooth(back * 1.4f), Hold(.5f, .96f, .12f, t)));
        Grip(-1, Vector3.Lerp(V(.05f, .10f, 1), V(.1f, -.25f, 1), fling), V(0, -1, .1f), Math.Max(Smooth(back * 1.4f), fling));
        Mood(Math.Max(.35f * steady, Blinks(t, .86f)), .15f + .8f * fling, -.2f * steady + .4f * fling, -.30f * steady);
    }, (.56f, Sound("whoosh", 2)), (.57f, "type|staging#identifier|detach_spear"));

    /// <summary>
    /// Stands side-on with one arm stretched out, pulls the other hand back to the cheek and lets
    /// go.
    /// </summary>
    public Clip ShootBow() => p.Record("hunting_bow", 2.2f, false, t =>
    {
        // draw drops to 0 at once at .66, while loose starts at .655, the time of the detach
        // event.
        float raise = Hold(.02f, .90f, .16f, t), draw = Smooth(.20f, .52f, t) * (t < .66f ? 1 : 0), loose = Bump(.655f, .80f, t), tremble = Wave(t * 20) * Hold(.50f, .66f, .04f, t) * .006f;
        Stand(0, 0);
        // With spine and chest the turn adds up to -.70 - .20 - .25 = -1.15, about 66 degrees,
        // while Look keeps the head to the front.
        Hips(0, -.014f - .05f * leg * raise, 0, 0, -.70f * raise);
        p.Turn("spine", .02f, -.20f * raise);
        p.Turn("chest", -.03f - .05f * draw, -.25f * raise);
        Look(-.02f, .04f * raise, -.06f * raise);
        Foot(1, Toe(1, 1.12f, leg * .28f * raise), 0, .18f);
        Foot(-1, Toe(-1, 1.12f, -leg * .28f * raise), 0, -.18f - .7f * raise);
        // Height and reach follow the shoulder, but the sideways place is fixed to the figure, so
        // the bow stays ahead of it however far the body turns.
        var bow = V(s.ShoulderX * .20f, p.World("arm_l").Place.Y + .02f + tremble - .03f * loose, p.World("arm_l").Place.Z + arm * .96f);
        Hand(1, bow, V(1, -.3f, 0), raise);
        Grip(1, V(.12f, 1, 0), V(0, 0, 1), raise);
        // Depends on the turn of the head, so it has to come after Look.
        var cheek = Face(-.75f, -.52f, .55f);
        Hand(-1, Vector3.Lerp(bow + V(-.02f, 0, -s.Hand * 1.2f), cheek + V(-.06f * loose, 0, -.10f * loose), Math.Max(draw, Hold(.64f, .86f, .06f, t))), V(-1, .25f, -.5f), raise);
        Grip(-1, V(0, .2f, 1), V(-1, 0, 0), raise);
        Mood(Math.Max(.50f * draw, Blinks(t, .9f)), .10f + .6f * loose, -.2f * raise + .5f * loose, -.25f * raise);
    }, (.65f, Sound("whoosh", 2)), (.655f, "type|staging#identifier|detach_bow"));

    /// <summary>Fork in one fist, leather in the other, one eye nearly shut.</summary>
    public Clip ShootSlingshot() => p.Record("hunting_slingshot", 1.9f, false, t =>
    {
        // The same pattern as for the bow, with draw cut off at .60 and loose starting with the
        // detach event at .595.
        float raise = Hold(.02f, .90f, .16f, t), draw = Smooth(.22f, .50f, t) * (t < .60f ? 1 : 0), loose = Bump(.595f, .76f, t);
        Stand(0, 0);
        Hips(0, -.014f - .09f * leg * raise, -.03f * raise, 0, -.30f * raise);
        p.Turn("spine", .02f - .06f * draw + .08f * loose, -.10f * raise);
        p.Turn("chest", -.03f - .06f * draw + .06f * loose, -.15f * raise);
        Look(-.02f, .03f * raise, .14f * raise);
        Foot(1, Toe(1, 1.2f, leg * .22f * raise), 0, .18f);
        Foot(-1, Toe(-1, 1.2f, -leg * .22f * raise), 0, -.18f - .4f * raise);
        // Measured from the chest, so the fork rocks with draw and loose.
        var fork = At("chest", s.ShoulderX * .35f, .10f, s.ChestZ + arm * .80f);
        Hand(1, fork, V(1, -.5f, 0), raise);
        Grip(1, V(0, 1, .15f), V(0, 0, 1), raise);
        // After the release the Hold brings the hand at most .8 of the way to the face, a little
        // short of the full draw.
        Hand(-1, Vector3.Lerp(fork + V(-s.Hand * .4f, .03f, -s.Hand), Face(-.55f, -.55f, 1.0f) + V(0, 0, -.05f), Math.Max(draw, Hold(.60f, .82f, .05f, t) * .8f)), V(-1, -.2f, -.4f), raise);
        Mood(Math.Max(.55f * draw, Blinks(t, .88f)), .12f + .6f * loose, .5f * loose - .1f * raise, -.25f * draw);
    }, (.59f, Sound("whoosh", 2)), (.595f, "type|staging#identifier|detach_slingshot"));
}
