/*
 * Checks for both sexes and all four life phases that villager clips can follow each other without
 * a visible jump. Clips are grouped by the pose they share, and Pose.Difference measures them
 * against the first frame of "idle", "sit" or "sleep". Faults are gathered and asserted at the
 * end, so one run shows them all.
 */
using Tuppets.Content.Figures;

namespace Tuppets.Content.Tests.Figures;

public class VillagerClipTests
{
    /// <summary>What a standing villager does begins and ends in one pose; only what it holds may differ.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(false, 2)]
    [InlineData(false, 3)]
    [InlineData(false, 4)]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    [InlineData(true, 3)]
    [InlineData(true, 4)]
    public void Standing_clips_meet_in_one_pose(bool isFemale, int phase)
    {
        var stature = new Stature(isFemale, phase);
        var rig = stature.MakeRig();
        var clips = new VillagerClips(stature, rig).All().ToDictionary(c => c.Name);
        var faults = new List<string>();
        string[] standing = ["idle", "idle_look", "idle_think", "idle_scratch", "idle_stretch", "happy", "hungry", "talk", "talk_listen", "talk_laugh", "talking_wave",
            "fireside_ts_default", "idle_PlayerOrder_Var02_Wink", "hunting_spear", "hunting_bow", "hunting_slingshot", "turn_left", "turn_right"];
        // "idle" is in the list too, so its last frame is compared with its own first, which
        // proves that it loops.
        foreach (string name in standing)
            foreach (int frame in new[] { 0, clips[name].Times.Length - 1 })
            {
                var (apart, bone) = Pose.Difference(rig, clips[name], frame, clips["idle"], 0);
                // The limit is .2 radians, about 11 degrees, or a distance of .02, as Pose counts
                // distances tenfold.
                if (apart > .2f)
                    faults.Add($"{name} is {apart:0.00} away at {bone} in frame {frame}");
            }
        // Names with "_ts_" are transitions with one end outside the sitting pose, so they are
        // left out here.
        foreach (var clip in clips.Values.Where(c => c.Name.StartsWith("sit", StringComparison.Ordinal) && !c.Name.Contains("_ts_")))
            foreach (int frame in new[] { 0, clip.Times.Length - 1 })
                if (Pose.Difference(rig, clip, frame, clips["sit"], 0) is ( > .2f, var bone))
                    faults.Add($"{clip.Name} is away from sitting at {bone} in frame {frame}");
        // Only the end that touches the state is compared: the last frame on the way in and the
        // first on the way out.
        foreach (string state in new[] { "sit", "sleep" })
            foreach (var (apart, bone) in new[] { Pose.Difference(rig, clips[$"default_ts_{state}"], clips[$"default_ts_{state}"].Times.Length - 1, clips[state], 0),
                Pose.Difference(rig, clips[$"{state}_ts_default"], 0, clips[state], 0) })
                if (apart > .2f)
                    faults.Add($"The way to {state} is {apart:0.00} away at {bone}");
        Assert.Empty(faults);
    }
}
