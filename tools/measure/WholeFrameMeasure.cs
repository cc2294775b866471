/*
 * Measures frames of the "evening" scene with a build window open, stepping an engine world and
 * window directly instead of a PlayedGame. The camera circles about its starting place while each
 * step is timed. The sorted times give two results under the same limit: the median, and a value
 * that only the quickest tenth stays below or equals.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>The whole frame as a player has it: village, forty people at work, display and an open window, while looking around.</summary>
public sealed class WholeFrameMeasure : IMeasure
{
    private const int Frames = 300;
    private const int WarmUp = 60;

    public string Name => "speed: forty villagers";

    public IEnumerable<Measured> Run()
    {
        using var world = new World(new WorldSettings { Resources = [Folders.Resources] });
        using var window = new Window(world, new WindowSettings { FrameLimit = 0 });
        world.Scenes.Load("evening");
        window.Step(1 / 30f);
        var build = world.Assets.Build("Prefabs/UI/Samples/BuildWindow", world.Scenes.FindObject("windows"));
        build.Get<Animator>()?.SetBool("IsOpen", true);

        var camera = world.Scenes.FindObject("camera")!;
        var home = camera.Position;
        var times = new double[Frames];
        // Frames -60 to -1 are drawn but not kept, so the costs of first use stay out of the 300
        // that count.
        for (var i = -WarmUp; i < Frames; i++)
        {
            // Reckoned from home each time, so the camera can't drift: at most 5 away in x and 4
            // in z.
            camera.Position = home + new Vector3(MathF.Sin(i * 0.04f) * 5, 0, MathF.Cos(i * 0.03f) * 4);
            var before = Stopwatch.GetTimestamp();
            window.Step(1 / 30f);
            if (i >= 0)
                times[i] = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
        }
        Array.Sort(times);
        yield return new Measured("village, 40 villagers, display and a window: median", times[Frames / 2], "ms", 16.5);
        yield return new Measured("the quicker frames, when nothing else disturbs", times[Frames / 10], "ms", 16.5);
    }
}
