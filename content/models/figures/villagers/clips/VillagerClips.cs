using System.Numerics;
using System.Reflection;
using static Tuppets.Content.Figures.Curve;

namespace Tuppets.Content.Figures;

/// <summary>All movements of a villager, worked out for the leg and arm lengths of a stature. Every method without parameters that returns a clip is one of them.</summary>
/// <remarks>Clips that follow each other without a fade begin and end in the pose of <see cref="Stand"/>, or in that of their own state.</remarks>
public sealed partial class VillagerClips
{
    /// <summary>How far the toes reach beyond the ankle, for a foot of size one.</summary>
    private const float Toes = .195f;

    private readonly Stature s;
    private readonly Poser p;
    private readonly float pep, leg, arm;

    public VillagerClips(Stature stature, Rig rig)
    {
        s = stature;
        p = new Poser(rig);
        pep = s.Phase switch { 1 => 1.35f, 2 => 1.05f, 3 => 1, _ => .6f };
        leg = s.Hip - s.Ankle;
        arm = s.Upper + s.Fore;
    }

    public IEnumerable<Clip> All() =>
        from method in GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
        where method.ReturnType == typeof(Clip) && method.GetParameters().Length == 0
        select (Clip)method.Invoke(this, [])!;

    private static Vector3 V(float x, float y, float z) => new(x, y, z);

    private static string Side(float side) => side > 0 ? "_l" : "_r";

    private static readonly float[] Sides = [1, -1];

    /// <summary>Elders take their time, children don't.</summary>
    private float Pace(float seconds) => MathF.Round(seconds * (s.Phase == 4 ? 1.2f : s.Phase == 1 ? .88f : 1) * 30) / 30;

    /// <summary>One of a few sounds that are alike.</summary>
    private static string Sound(string name, int variants = 1) =>
        "type|sfx#filenames|" + (variants == 1 ? name : string.Join(',', Enumerable.Range(1, variants).Select(i => $"{name}-{i}")));

    private string Voice(string mood) => Sound($"{s.Who}-{mood}");

    private static string Take(string tool) => $"type|attach#assetType|{tool}#target|grip_r";

    private static string Put(string tool) => $"type|detach#assetType|{tool}#target|grip_r";

    /// <summary>Lets an arm hang or swing: forward, away from the body, and bent at the elbow.</summary>
    private void Arm(float side, float forward, float away, float bend, float inward = 0)
    {
        p.Turn("arm" + Side(side), Quaternion.CreateFromAxisAngle(Vector3.UnitX, -forward) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (away - .62f) * side));
        p.Turn("forearm" + Side(side), Quaternion.CreateFromAxisAngle(Vector3.UnitY, -inward * side) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, -bend));
    }

    private void Hand(float side, Vector3 target, Vector3 elbow, float share = 1) =>
        p.Reach("arm" + Side(side), "forearm" + Side(side), "hand" + Side(side), target, elbow, share);

    /// <summary>Turns a fist so that what it holds points along a line with its working side to the front.</summary>
    private void Grip(float side, Vector3 along, Vector3 front, float share = 1) => p.Face("hand" + Side(side), Poser.Along(along, front), share);

    /// <summary>A place that moves with a bone, measured from that bone in the rest pose.</summary>
    private Vector3 At(string bone, float x, float y, float z)
    {
        var (place, turn) = p.World(bone);
        return place + Vector3.Transform(V(x, y, z), turn);
    }

    /// <summary>A place on or around the head, in head radii.</summary>
    private Vector3 Face(float x, float y, float z)
    {
        var (place, turn) = p.World("head");
        return place + Vector3.Transform(s.H(x, y, z) - p.Rig.Place("head"), turn);
    }

    /// <summary>Sets a foot down by the place of its toes. A positive pitch lifts the heel and rolls over the toes, a negative one stands on the heel.</summary>
    private void Foot(float side, Vector3 ball, float pitch = 0, float yaw = 0, float kneeOut = .15f)
    {
        float front = s.Foot * Toes, back = s.Foot * .035f;
        var straight = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw);
        var turn = straight * Quaternion.CreateFromAxisAngle(Vector3.UnitX, pitch);
        var ankle = pitch >= 0
            ? ball + Vector3.Transform(V(0, s.Ankle, -front), turn)
            : ball + Vector3.Transform(V(0, 0, -front - back), straight) + Vector3.Transform(V(0, s.Ankle, back), turn);
        p.Reach("leg" + Side(side), "shin" + Side(side), "foot" + Side(side), ankle, Vector3.Transform(V(kneeOut * side, 0, 1), straight));
        p.Face("foot" + Side(side), turn);
    }

    private Vector3 Toe(float side, float wide = 1.12f, float forward = 0) => V(s.HipX * wide * side, 0, s.Foot * Toes + forward);

    private void Feet(float wide = 1.12f, float yaw = .18f)
    {
        foreach (var side in Sides)
            Foot(side, Toe(side, wide), 0, yaw * side);
    }

    private void Mood(float blink = 0, float mouth = 0, float brows = 0, float frown = 0)
    {
        p.Size("lids", Vector3.Lerp(s.LidsOpen, Vector3.One, Math.Clamp(blink, 0, 1)));
        p.Size("mouth", Vector3.Lerp(Stature.MouthShut, V(.88f, 1.9f, 1), mouth));
        foreach (var side in Sides)
        {
            p.Move("brow" + Side(side), 0, brows * .05f * s.Head.Y * 3, 0);
            p.Turn("brow" + Side(side), 0, 0, frown * side);
        }
    }

    private static float Blinks(float t, params float[] at) => at.Max(a => Bump(a, a + .045f, t));

    private void Hips(float x, float y, float z, float bow = 0, float turn = 0, float tilt = 0)
    {
        p.Move("hips", x, y, z);
        p.Turn("hips", bow, turn, tilt);
    }

    /// <summary>The head looks this way whatever the body does, a little upwards, because it is mostly seen from above.</summary>
    private void Look(float bow, float turn = 0, float tilt = 0) => p.Face("head", Poser.Angles(bow - .10f, turn, tilt));

    /// <summary>The pose in which standing clips begin and end, with a little life in it.</summary>
    private void Stand(float breath = 0, float sway = 0)
    {
        Hips(sway * .018f, -.014f - breath * .004f, 0, 0, 0, -sway * .02f);
        p.Turn("spine", .02f + breath * .012f, 0, sway * .025f);
        p.Turn("chest", -.03f - breath * .025f, 0, sway * .01f);
        Look(-.02f + breath * .015f, 0, sway * .03f);
        foreach (var side in Sides)
            Arm(side, .06f + breath * .03f, .26f + breath * .025f, .28f + breath * .03f);
        Feet();
    }
}
