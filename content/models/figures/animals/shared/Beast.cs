using System.Numerics;
using static Tuppets.Content.Figures.Curve;
using static Tuppets.Content.Figures.Shape;

namespace Tuppets.Content.Figures;

/// <summary>What all animals share: eyes, steps, and the clips that every one of them has. A new class below this one is a new animal.</summary>
/// <remarks>Animals get about only by clips that carry them over whole cells. All clips begin and end in the pose of <see cref="Rest"/>, so they follow each other without a jump.</remarks>
public abstract class Beast
{
    protected static readonly Paint Fur = Channel.Hair, Second = Channel.Cloth, Third = Channel.Accessory, Bare = Channel.Skin;
    protected static readonly Paint White = Paint.Fixed(Dyes.White), Ink = Paint.Fixed(Dyes.Ink), Ivory = Paint.Fixed(Dyes.Bone);

    public Rig Rig { get; }
    protected readonly Poser P;
    protected Vector3 LidsOpen = new(1, .10f, .45f);

    /// <summary>How far a foot reaches before and behind its bone.</summary>
    protected float Toe = .1f, Heel = .03f;

    /// <summary>Of one round of steps: its length on the ground and its seconds.</summary>
    protected float Stride = .5f, StepTime = 1;

    /// <param name="zoom">Size of the finished animal against its model.</param>
    /// <param name="cells">Cells along each side.</param>
    protected Beast(float zoom = 1, int cells = 1)
    {
        var shift = (cells - 1) / 2f / zoom;
        Rig = new Rig { Zoom = zoom, Shift = new(shift, 0, shift) };
        Model = Sculpt(new Figure(Name, Rig) { Scale = Scale, Errors = [0.004f, 0.011f, 0.024f, 0.060f] });
        P = new Poser(Rig);
    }

    /// <summary>The name of the model file.</summary>
    public virtual string Name => GetType().Name.ToLowerInvariant();

    /// <summary>The folders in which the game looks for this animal's clips.</summary>
    public virtual string[] ClipSets => [Name];

    /// <summary>Stands before the names of its clips, where it shares a folder with another animal.</summary>
    public virtual string ClipPrefix => "";

    /// <summary>The sound that it makes.</summary>
    protected virtual string Cry => Name;

    public Figure Model { get; }

    /// <summary>How large the model is against a dog-sized one; sets the fineness of its surface.</summary>
    protected virtual float Scale => 1;

    protected abstract Figure Sculpt(Figure figure);

    /// <summary>Stands still with a little life in it; at breath 0 this is the pose between clips.</summary>
    protected abstract void Rest(float breath = 0);

    /// <summary>Moves the body in time with its steps, from standing (0) to full walk (1).</summary>
    protected abstract void Sway(float round, float share);

    /// <summary>Legs in the order in which they step, with the moment of a round at which they lift and the time they swing.</summary>
    protected abstract IEnumerable<(string Leg, string Shin, string Foot, float Lift, float Swing, float Knee)> Steps { get; }

    /// <summary>From standing (0) to asleep on the ground (1).</summary>
    protected abstract void Lie(float down, float breath);

    /// <summary>From the last wobble (0) to lying still (1).</summary>
    protected abstract void Fall(float t);

    protected abstract IEnumerable<Clip> Habits();

    public IEnumerable<Clip> Clips() =>
    [
        .. Habits(), Walk("walk_1", 1), Walk("walk_2", 2), Walk("walk_4", 4), Turn("turnLeft", 1), Turn("turnRight", -1),
        P.Record("default_ts_sleep", 1.6f, false, t => Lie(Smooth(t), 0)), P.Record("sleep", 3.6f, true, t => Lie(1, .5f - .5f * MathF.Cos(t * MathF.Tau))), P.Record("sleep_ts_default", 1.3f, false, t => Lie(1 - Smooth(t), 0)),
        P.Record("default_ts_death", 1.5f, false, Fall, (.62f, "type|sfx#filenames|dust-1,dust-2")), P.Record("death", 2, true, _ => Fall(1)),
    ];

    protected static Vector3 V(float x, float y, float z) => new(x, y, z);
    protected static Quaternion Turn(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(y, x, z);
    protected Clay Make(Paint paint, string bone, float cell = .02f) => new Clay(Rig, paint, cell * Scale).Reach(.16f * Scale).Bone(bone);

    protected static Figure Dye(Figure figure, Vector3 fur, Vector3 second, Vector3 third, Vector3 bare)
    {
        (figure.Colours[Channel.Hair], figure.Colours[Channel.Cloth], figure.Colours[Channel.Accessory], figure.Colours[Channel.Skin]) = (fur, second, third, bare);
        return figure;
    }

    /// <summary>Puts all parts together. A part may have variants, of which the first one is shown unless another is asked for.</summary>
    protected Figure Assemble(Figure figure, params (string Slot, string Name, Clay[] Lumps)[] parts)
    {
        var all = parts.DistinctBy(p => p.Slot).SelectMany(p => p.Lumps).ToArray();
        foreach (var (slot, name, lumps) in parts)
            figure.Add("animal_geometry", slot, name, lumps, all);
        figure.Anchors.Add(("center_bone", "hips", Rig.Place("hips"), Quaternion.Identity));
        return figure;
    }

    /// <summary>Round white eyes with lids; the lids bone must sit at the upper rim of the eye.</summary>
    protected Clay[] Eyes(Vector3 eye, float size, float outward, Paint lidPaint, float pupil = .62f)
    {
        var turn = Turn(-.1f, outward, 0);
        Vector3 At(float x, float y, float z) => eye + Vector3.Transform(V(x, y, z) * size, turn);
        var white = Make(White, "head", .15f * size / Scale).Pair().Ball(eye, V(.80f, 1, .62f) * size, turn)
            .Dab(Ball(At(-.10f, -.05f, .62f), V(.62f, .72f, .5f) * size * pupil), Ink).Dab(Ball(At(.05f, .26f, .72f), V(.22f, .25f, .35f) * size), White, 1).UpTo(2);
        var lid = Make(lidPaint.Shade(.88f), "lids", .15f * size / Scale).Pair().Ball(eye, V(.88f, 1.06f, .72f) * size, turn).Fine(.8f).UpTo(2);
        return [white, lid];
    }

    protected void Blink(float amount) => P.Size("lids", Vector3.Lerp(LidsOpen, Vector3.One, Math.Clamp(amount, 0, 1)));

    protected static float Blinks(float t, params float[] at) => at.Max(a => Bump(a, a + .05f, t));

    /// <summary>Goes straight on over some cells, from standing to standing.</summary>
    protected virtual Clip Walk(string name, int cells)
    {
        const float pause = .45f, ramp = .9f, gather = .72f;
        float far = cells / Rig.Zoom, rounds = MathF.Max(1, MathF.Round(far / Stride)), stride = far / rounds, whole = pause + rounds + ramp + gather;
        // Speeds up, keeps its pace and slows down; the rounds between the middles of both ramps make the distance.
        float Speed(float u) => Smooth((u - pause) / ramp) * (1 - Smooth((u - pause - rounds) / ramp));
        float Place(float u) => stride * (Ramp((u - pause) / ramp) - Ramp((u - pause - rounds) / ramp)) * ramp;
        return P.Record(name, whole * StepTime, false, t =>
        {
            var u = t * whole;
            P.Move("root", 0, 0, Place(u));
            Sway(u, Speed(u));
            Plant(u, v => (V(0, 0, Place(v)), 0));
        });
    }

    /// <summary>The distance after a stretch of speeding up from 0 to 1 as <see cref="Smooth(float)"/> does.</summary>
    private static float Ramp(float t) => t <= 0 ? 0 : t >= 1 ? t - .5f : t * t * t * (1 - t / 2);

    protected virtual Clip Turn(string name, float way)
    {
        const float pause = .45f, rounds = 1.5f, gather = .72f;
        float Angle(float u) => way * MathF.PI / 2 * Smooth((u - pause) / rounds);
        return P.Record(name, (pause + rounds + gather) * StepTime, false, t =>
        {
            var u = t * (pause + rounds + gather);
            P.Turn("root", 0, Angle(u));
            Sway(u, .6f * Bump(0, pause + rounds, u));
            P.Turn("head", .05f * Bump(0, pause + rounds, u), .5f * way * Bump(0, pause + rounds, u));
            Plant(u, v => (Vector3.Zero, Angle(v)));
        });
    }

    /// <summary>Sets all feet. Each one stands still in the world until it lifts, and lands where the body will be in the middle of its next stand.</summary>
    private void Plant(float u, Func<float, (Vector3 Place, float Turn)> root)
    {
        foreach (var (leg, shin, foot, lift, swing, knee) in Steps)
        {
            float lifted = lift + MathF.Floor(u - lift), landing = lifted + swing, k = (u - lifted) / swing;
            var middle = (landing + lifted + 1) / 2;
            var home = Rig.Place(foot) - Rig.Shift;
            var next = InWorld(home, root(middle));
            var before = InWorld(home, root(middle - 1));
            var high = k >= 1 ? 0 : MathF.Sin(k * MathF.PI) * Math.Min(1, Vector3.Distance(next, before) / Stride * 1.6f);
            var place = k >= 1 ? next : Vector3.Lerp(before, next, Settle(k));
            var (at, turn) = root(u);
            var local = Vector3.Transform(place - at, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -turn)) + Rig.Shift - Rig.Place(foot);
            Plant(leg, shin, foot, local + V(0, high * StepHeight, 0), high * (.55f * Bump(0, .6f, k) - .25f * Bump(.6f, 1, k)), knee);
        }
    }

    protected float StepHeight = .1f;

    private static Vector3 InWorld(Vector3 place, (Vector3 Place, float Turn) root) => root.Place + Vector3.Transform(place, Quaternion.CreateFromAxisAngle(Vector3.UnitY, root.Turn));

    /// <summary>Puts a foot down at a distance from its rest place. A lifted heel rolls over the toes, lifted toes turn about the heel.</summary>
    protected void Plant(string upper, string lower, string foot, Vector3 shift, float pitch, float knee)
    {
        var pivot = V(0, -Rig.Place(foot).Y, pitch > 0 ? Toe : -Heel);
        shift += pivot - Vector3.Transform(pivot, Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch));
        P.Reach(upper, lower, foot, Rig.Place(foot) + shift, V(0, 0, knee));
        P.Face(foot, Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch));
    }

    protected void Stand()
    {
        foreach (var (leg, shin, foot, _, _, knee) in Steps)
            Plant(leg, shin, foot, Vector3.Zero, 0, knee);
    }
}
