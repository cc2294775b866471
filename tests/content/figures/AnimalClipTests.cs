/*
 * Holds every animal's clips to what the game needs to play them one after another: poses that
 * meet, steps of exact length and feet that don't slide. The animals are found by reflection, so a
 * new concrete subclass of Beast is tested without being listed here. Each test makes the beast
 * and its clips anew with Make and measures them with Pose.
 */
using System.Numerics;
using System.Xml.Linq;
using Tuppets.Content.Builder;
using Tuppets.Content.Figures;

namespace Tuppets.Content.Tests.Figures;

public class AnimalClipTests
{
    static readonly ContentFolders Folders = ContentFolders.Find();

    public static TheoryData<Type> Animals => [.. typeof(Beast).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Beast)) && !t.IsAbstract)];

    /// <summary>
    /// Activator needs a constructor without parameters on each animal, and ToDictionary throws if
    /// two clips share a name.
    /// </summary>
    static (Beast Beast, Dictionary<string, Clip> Clips) Make(Type animal)
    {
        var beast = (Beast)Activator.CreateInstance(animal)!;
        return (beast, beast.Clips().ToDictionary(c => c.Name));
    }

    /// <summary>Animals change from clip to clip without a fade.</summary>
    [Theory]
    [MemberData(nameof(Animals))]
    public void Clips_follow_each_other_without_a_jump(Type animal)
    {
        var (beast, clips) = Make(animal);
        var states = XDocument.Load(Folders.Full("resources/Animations/animal.graph.xml")).Root!.Elements("state").ToDictionary(s => (string)s.Attribute("name")!);
        // A state's resting pose is the first frame of its first animation that has no target or
        // the target "default"; animations leading elsewhere are passed over.
        Clip Stay(string state) => clips[(string)states[state].Elements("animation").First(a => a.Attribute("target") is null or { Value: "default" }).Attribute("name")!];
        var faults = new List<string>();
        foreach (var (state, animations) in states)
            foreach (var animation in animations.Elements("animation"))
            {
                var clip = clips[(string)animation.Attribute("name")!];
                // Who is shot in its sleep may wake up for it.
                if (state != "sleep" || clip.Name != "default_ts_death")
                    Check($"{clip.Name} begins", clip, 0, Stay(state));
                // The last frame must meet the resting pose of the state the animation leads to,
                // or of its own state if it names no target.
                Check($"{clip.Name} ends", clip, clip.Times.Length - 1, Stay((string?)animation.Attribute("target") ?? state));
            }
        Assert.Empty(faults);

        void Check(string what, Clip clip, int frame, Clip stay)
        {
            // Pose.Difference leaves out bone 0, so the way an animal has walked is no jump. The
            // limit of .10 means about 5.7 degrees at a joint or a distance of .01.
            var (apart, bone) = Pose.Difference(beast.Rig, clip, frame, stay, 0);
            if (apart > .10f)
                faults.Add($"{what} {apart:0.00} away at {bone}");
        }
    }

    [Theory]
    [MemberData(nameof(Animals))]
    public void Steps_carry_over_whole_cells(Type animal)
    {
        var (beast, clips) = Make(animal);
        // Each row holds the clip, the cells it moves forward along Z, and the X part of the
        // forward axis at the end. A quarter turn to the left takes (0, 0, 1) to (1, 0, 0), hence
        // 1, and one to the right gives -1.
        foreach (var (name, cells, turn) in new[] { ("walk_1", 1f, 0f), ("walk_2", 2, 0), ("walk_4", 4, 0), ("turnLeft", 0, 1), ("turnRight", 0, -1) })
        {
            var end = Pose.Of(beast.Rig, clips[name], clips[name].Times.Length - 1, 0);
            Assert.Equal(0, Vector3.Distance(end.Translation, new(0, 0, cells)), 3);
            Assert.Equal(turn, Vector3.TransformNormal(Vector3.UnitZ, end).X, 3);
        }
    }

    /// <summary>A foot that carries the animal doesn't slide over the ground.</summary>
    [Theory]
    [MemberData(nameof(Animals))]
    public void Feet_stand_still_while_they_are_down(Type animal)
    {
        var (beast, clips) = Make(animal);
        foreach (string name in new[] { "walk_2", "turnLeft" })
            foreach (int foot in Enumerable.Range(0, beast.Rig.Count).Where(b => beast.Rig.Name(b).Contains("foot")))
            {
                var places = Enumerable.Range(0, clips[name].Times.Length).Select(f => Pose.Of(beast.Rig, clips[name], f, foot).Translation).ToArray();
                // The lowest point the foot reaches in this clip stands for the ground, and up to
                // 4 mm above it still counts as down.
                float ground = places.Min(p => p.Y) + .004f, slid = 0;
                int down = 0;
                for (int i = 1; i < places.Length; i++)
                    if (places[i].Y < ground && places[i - 1].Y < ground)
                    {
                        slid += Vector2.Distance(new(places[i].X, places[i].Z), new(places[i - 1].X, places[i - 1].Z));
                        down++;
                    }
                // More than five steps between frames must be on the ground, or a foot that hardly
                // lands would pass unmeasured. Sliding .012 in 6 steps is 2 mm a frame and passes,
                // .024 is 4 mm and fails. Math.Max only keeps the message from dividing by zero.
                Assert.True(down > 5 && slid / down < .003f, $"{beast.Rig.Name(foot)} slides {slid / Math.Max(1, down) * 1000:0.0} mm a frame in {name} ({down} frames down)");
            }
    }
}
