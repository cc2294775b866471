/*
 * Writes one villager clip to a temporary file, loads it again with strict validation and compares
 * it with the clip in memory. Name, events and skeleton come first, then every bone at every
 * frame.
 */
using System.IO;
using System.Numerics;
using System.Text.Json.Nodes;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;
using Tuppets.Content.Figures;

namespace Tuppets.Content.Tests.Figures;

public class ClipFileTests
{
    [Fact]
    public void A_clip_file_is_sound_and_holds_the_movement()
    {
        var stature = new Stature(true, 2);
        var rig = stature.MakeRig();
        var clip = new VillagerClips(stature, rig).ThrowSpear();
        string file = Path.GetTempFileName();
        ClipWriter.Write(rig, clip, file);
        var model = ModelRoot.Load(file, new ReadSettings { Validation = ValidationMode.Strict });
        File.Delete(file);

        var animation = Assert.Single(model.LogicalAnimations);
        Assert.Equal("hunting_spear", animation.Name);
        Assert.Contains("detach_spear", ((JsonArray)animation.Extras!["events"]!).Select(e => (string)e!["text"]!).Last());
        var joints = model.LogicalSkins[0].Joints;
        Assert.Equal("root", joints[0].Name);
        // The file's joints must stand in the same order as the rig's bones, since one index is
        // used for both.
        for (int bone = 0; bone < rig.Count; bone++)
        {
            var turn = animation.FindRotationChannel(joints[bone])?.GetRotationSampler().CreateCurveSampler();
            var place = animation.FindTranslationChannel(joints[bone])?.GetTranslationSampler().CreateCurveSampler();
            for (int frame = 0; frame < clip.Times.Length; frame++)
            {
                // A bone without a channel reads as unturned here and at its rig offset below, so
                // leaving a channel out passes only where the clip keeps the bone at rest.
                var read = turn?.GetPoint(clip.Times[frame]) ?? Quaternion.Identity;
                // A quaternion and its negative are the same turn, hence the absolute value. The
                // limit allows about 1.6 degrees.
                Assert.True(MathF.Abs(Quaternion.Dot(read, clip.Turns[bone][frame])) > .9999f, $"{rig.Name(bone)} turns elsewhere at frame {frame}");
                Assert.True(Vector3.Distance(place?.GetPoint(clip.Times[frame]) ?? rig.Offset(bone), clip.Moves[bone][frame]) < .002f, $"{rig.Name(bone)} moves elsewhere at frame {frame}");
            }
        }
    }
}
