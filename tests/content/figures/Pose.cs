using System.Numerics;
using Tuppets.Content.Figures;

namespace Tuppets.Content.Tests.Figures;

/// <summary>Where the bones of a clip are at one of its frames, in a world in which the figure begins at the origin.</summary>
public static class Pose
{
    public static Matrix4x4 Of(Rig rig, Clip clip, int frame, int bone)
    {
        var local = Matrix4x4.CreateFromQuaternion(clip.Turns[bone][frame]);
        local.Translation = rig.Parent(bone) < 0 ? clip.Moves[bone][frame] * rig.Zoom : rig.Finished(bone, clip.Moves[bone][frame]);
        return rig.Parent(bone) < 0 ? local : local * Of(rig, clip, frame, rig.Parent(bone));
    }

    /// <summary>The largest difference of two poses: radians a joint, or its distance times ten.</summary>
    public static (float Apart, string Bone) Difference(Rig rig, Clip a, int frameA, Clip b, int frameB)
    {
        var worst = (Apart: 0f, Bone: "");
        for (int bone = 1; bone < rig.Count; bone++)
        {
            float turn = 2 * MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(a.Turns[bone][frameA], b.Turns[bone][frameB]))));
            float apart = Math.Max(turn, Vector3.Distance(a.Moves[bone][frameA], b.Moves[bone][frameB]) * 10);
            if (apart > worst.Apart)
                worst = (apart, rig.Name(bone));
        }
        return worst;
    }
}
