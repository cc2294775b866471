/*
 * Builds the clips for walking, carrying and turning on the spot. Steps moves the root forward and
 * lets Step place the feet against that movement, while TurnOnSpot does the same with a rotation.
 * In both, a foot that is down has to cancel what the root does, so root and foot formulas can be
 * changed only together. HoldLoad puts the hands to the load and depends on the chest, so it comes
 * after the body is posed.
 */
using System.Numerics;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

public sealed partial class VillagerClips
{
    /// <summary>The game plays steps at double speed, so they are recorded at half of it.</summary>
    private const float Slow = 2;

    public Clip Walk() => Steps("walk", false);

    public Clip Carry() => Steps("carry", true);

    public Clip TurnLeft() => TurnOnSpot("turn_left", MathF.PI / 2);

    public Clip TurnRight() => TurnOnSpot("turn_right", -MathF.PI / 2);

    private Clip Steps(string name, bool loaded)
    {
        var stride = leg * (loaded ? 1.55f : 1.95f) * (s.Phase == 4 ? .72f : s.Phase == 1 ? 1.15f : 1);
        // Rounded to whole thirtieths of a second before doubling: an elder's walk is .80 * 1.2 =
        // .96, which becomes 29/30 and then about 1.93 seconds.
        var length = MathF.Round((loaded ? .95f : .80f) * (s.Phase == 4 ? 1.2f : s.Phase == 1 ? .72f : 1) * 30) / 30 * Slow;
        const float down = .56f;
        // Half the way a foot covers on the ground: it lands .28 of a stride ahead and leaves .28
        // behind.
        var reach = stride * down / 2;
        return p.Record(name, length, true, t =>
        {
            p.Move("root", 0, 0, stride * t);
            float bounce = (loaded ? .022f : .032f) * pep * leg / .45f, sway = loaded ? .045f : .028f;
            float lift = Wave(t * 2, -.16f), lean = Wave(t, .03f);
            Hips(lean * sway, -.035f * leg / .45f + lift * bounce, 0, .02f, -Wave(t, .25f) * .14f, -lean * (loaded ? .07f : .05f));
            p.Turn("spine", (loaded ? -.10f : .05f) + lift * .02f, Wave(t, .25f) * .10f, lean * .05f);
            p.Turn("chest", loaded ? -.06f : .03f, Wave(t, .25f) * .15f, lean * .03f);
            Look(-.02f - lift * .045f, 0, lean * .05f);
            foreach (var side in Sides)
            {
                // The other foot runs half a cycle later. Each is down for .56 of the cycle, so
                // both are down for .12 of it in all.
                float phase = side > 0 ? t : (t + .5f) % 1, swing = Wave(phase, .25f);
                Step(side, phase, down, reach, stride);
                if (!loaded)
                    Arm(side, -.50f * swing * MathF.Sqrt(pep) + .06f, .30f + .06f * MathF.Abs(swing), .42f - .28f * swing, .15f);
            }
            if (loaded)
                HoldLoad();
            Mood(0, loaded ? .12f : .05f, loaded ? .25f : .1f, loaded ? -.10f : 0);
        }, (.02f, Sound("step", 4)), (.52f, Sound("step", 4)));
    }

    /// <summary>While a foot is down it moves back exactly as fast as the figure moves on, so it stands still in the world.</summary>
    private void Step(float side, float phase, float down, float reach, float stride)
    {
        float z, y = 0, pitch;
        if (phase < down)
        {
            var k = phase / down;
            // Takes back the stride * t of the root.
            z = reach - stride * phase;
            pitch = -.32f * (1 - Smooth(0, .16f, k)) + .62f * Smooth(.66f, 1.0f, k);
        }
        else
        {
            var k = (phase - down) / (1 - down);
            // Settle carries the foot one stride through the world, and the last term takes off
            // what the root moves meanwhile. It ends at -.28 + 1 - .44 = .28 of a stride, where
            // the next step lands.
            z = -reach + stride * Settle(k) - stride * (phase - down);
            // Zero at lift-off and landing. A child's pep of 1.35 counts as 1.1 here; an elder's
            // .6 gives about .10 of a leg.
            y = MathF.Sin(k * MathF.PI) * leg * .17f * Math.Min(pep, 1.1f);
            // Starts at the .62 and ends at the -.32 of the part on the ground, so the foot
            // doesn't snap at either change.
            pitch = Keys(k, (0, .62f), (.30f, .55f), (.85f, -.36f), (1, -.32f));
        }
        Foot(side, V(s.HipX * .92f * side, y, s.Foot * (Toes - .03f) + z), pitch, .06f * side, .10f);
    }

    private void HoldLoad(float share = 1)
    {
        foreach (var side in Sides)
            Hand(side, At("chest", s.LoadPlace.X + s.ShoulderX * .62f * side, s.LoadPlace.Y - .05f, s.LoadPlace.Z - .02f), V(.8f * side, -.6f, -.3f), share);
    }

    public Clip CarryIdle() => p.Record("carry_idle", 3, true, t =>
    {
        float breath = Wave(t * 2), sway = Wave(t);
        Hips(sway * .014f, -.022f - breath * .004f, 0, 0, 0, -sway * .02f);
        p.Turn("spine", -.08f + breath * .012f, 0, sway * .02f);
        p.Turn("chest", -.05f - breath * .02f);
        // A glance to one side and a shorter one to the other, back at 0 for the loop.
        Look(0, .25f * Keys(t, (0, 0), (.2f, 0), (.3f, 1), (.5f, 1), (.62f, -.6f), (.82f, -.6f), (1, 0)));
        Feet(1.15f);
        HoldLoad();
        Mood(Blinks(t, .15f, .7f), .08f, .2f);
    });

    private Clip TurnOnSpot(string name, float angle)
    {
        // 1 or -1, so it can be compared with a side: the foot on the side of the turn steps
        // first.
        float way = MathF.Sign(angle);
        return p.Record(name, s.Phase == 4 ? 1.0f : .7f, false, t =>
        {
            var turned = angle * Smooth(t);
            Stand(0, 0);
            p.Turn("root", 0, turned);
            // Dips deepest at .25 and .75, around the middle of the two steps, and is level at 0,
            // .5 and 1.
            Hips(0, -.014f - .03f * (1 - MathF.Abs(MathF.Cos(t * MathF.Tau))), 0, 0, .12f * way * Bump(0, 1, t));
            p.Turn("chest", -.03f, .22f * way * Bump(0, .9f, t));
            Look(-.02f, .55f * way * Bump(0, .85f, t));
            foreach (var side in Sides)
            {
                var isFirst = side == way;
                float k = isFirst ? Smooth(0, .50f, t) : Smooth(.45f, .97f, t), lift = isFirst ? Bump(0, .50f, t) : Bump(.45f, .97f, t);
                // The foot's own turn less that of the root. While k is 0 and the root has turned
                // 45 degrees, this is -45, so the foot stays put in the world; at the end both
                // match and the feet stand as in Stand.
                var back = Quaternion.CreateFromAxisAngle(Vector3.UnitY, angle * k - turned);
                Foot(side, Vector3.Transform(Toe(side), back) + V(0, lift * leg * .18f, 0), 0, angle * k - turned + .18f * side);
                Arm(side, .06f, .26f + .16f * Bump(0, 1, t), .28f + .08f * Bump(0, 1, t));
            }
            Mood(Blinks(t, .1f));
        }, (.48f, Sound("step", 4)), (.95f, Sound("step", 4)));
    }
}
