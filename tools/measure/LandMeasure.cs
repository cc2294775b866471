/*
 * Measures the village scene in a world and window of its own, without a played game: first the
 * time to its first picture, then a usual frame while the camera wanders, then the same with a hut
 * moving as well. The first picture has to come first, as later frames find everything already set
 * up.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>What a full village with its land costs in a frame, in software rendering too.</summary>
public sealed class LandMeasure : IMeasure
{
    private const int Frames = 300;

    public string Name => "land";

    public IEnumerable<Measured> Run()
    {
        using var world = new World(new WorldSettings { Resources = [Folders.Resources] });
        using var window = new Window(world, new WindowSettings { FrameLimit = 0 });
        world.Scenes.Load("village");
        var start = Stopwatch.GetTimestamp();
        window.Step(1 / 30f);
        window.Step(1 / 30f);
        yield return new Measured("from nothing to the first picture of the village", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 3.5);

        var camera = world.Scenes.FindObject("camera")!;
        var home = camera.Position;
        double Usual(Action<int> change)
        {
            var times = new double[Frames];
            for (var i = -60; i < Frames; i++)
            {
                // Called before the clock starts, so only what the window makes of the change is
                // timed.
                change(i);
                var before = Stopwatch.GetTimestamp();
                window.Step(1 / 30f);
                if (i >= 0)
                    times[i] = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
            }
            Array.Sort(times);
            // The quicker frames: the others tell more about what else the machine does.
            return times[Frames / 10];
        }

        // Worked out from the home position and the frame number, not from the last position. Both
        // runs therefore take the same way, and the hut is what sets them apart.
        void Stroll(int frame) => camera.Position = home + new Vector3(MathF.Sin(frame * 0.04f) * 5, 0, MathF.Cos(frame * 0.03f) * 4);
        yield return new Measured("a frame of the village while looking around", Usual(Stroll), "ms", 20);

        var hut = world.Scenes.FindObject("grass-hut")!;
        yield return new Measured("the same while a hut is carried about", Usual(frame =>
        {
            Stroll(frame);
            // The small steps add up to a sway about 1 wide and back, which takes some 63 frames.
            hut.Position += new Vector3(0.05f * MathF.Sin(frame * 0.1f), 0, 0);
        }), "ms", 23);
    }
}
