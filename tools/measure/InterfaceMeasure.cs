/*
 * Measures what the interface costs by itself, apart from the rest of the frame. Start and End
 * paint just before and after it and note the time, and Usual takes the difference for each frame
 * while something changes or nothing does. Describe calls the layout and the search under the
 * pointer directly, without painting.
 */
using System.Diagnostics;
using Engine;
using Tuppets.Buildings;

namespace Tuppets.Tools;

/// <summary>What the display and an open window cost in a frame, in software rendering too.</summary>
public sealed class InterfaceMeasure : IMeasure
{
    private const int Frames = 300;

    public string Name => "interface";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { IsShown = true });
        var (world, start, end) = (game.World, game.World.System<Start>(), game.World.System<End>());
        game.Tap("build");
        var window = game.UntilShown<ConstructionWindow>().Object;
        var countdown = game.Controls("crystals")[0].GetBelow<Label>()!;

        yield return new Measured("layout and a search for what lies under the pointer", Describe(world), "ms", 0.5);
        yield return new Measured("display and window, nothing new", Usual(_ => { }), "ms", 1.5);
        yield return new Measured("display and window, a new number in every frame", Usual(frame => countdown.Text = $"{frame % 60}"), "ms", 1.9);
        // In the timed frames the scale jumps between 1 and 0.99, so the window never stands as it
        // did one frame before.
        yield return new Measured("the same with everything painted anew", Usual(frame => window.Parent!.LocalScale = new System.Numerics.Vector3(1 - (frame % 2 * 0.01f))), "ms", 15);

        // The quicker frames: the others tell more about what else the machine does.
        double Usual(Action<int> change)
        {
            var times = new double[Frames];
            // Windows open first.
            for (var i = -30; i < Frames; i++)
            {
                // The change lies outside the measured span; only what it makes the interface do
                // while painting counts.
                change(i);
                (start.Ticks, end.Ticks) = (0, 0);
                game.Step();
                // Both times were set to 0 before the step, so nothing from an earlier frame can
                // slip in.
                if (i >= 0)
                    times[i] = Stopwatch.GetElapsedTime(start.Ticks, end.Ticks).TotalMilliseconds;
            }
            Array.Sort(times);
            // Entry 30 of 300 sorted times: a tenth of the frames were at least as quick.
            return times[Frames / 10];
        }
    }

    private static double Describe(World world)
    {
        var screen = world.System<Interface>();
        var times = new double[Frames];
        for (var i = 0; i < Frames; i++)
        {
            var start = Stopwatch.GetTimestamp();
            screen.Arrange();
            _ = screen.HitsAt(new System.Numerics.Vector2(600, 300));
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[Frames / 10];
    }

    private sealed class Start : WorldSystem
    {
        public long Ticks { get; set; }

        /// <summary>
        /// Together with the 101 of End this encloses the interface. If the order of the interface
        /// changes, both have to move with it.
        /// </summary>
        public override int Order => 99;

        // After the cameras, right before the interface.
        public override void Paint()
        {
            // Waits until the drawing ordered so far is done; otherwise the work of the cameras
            // would be charged to the interface.
            Gl.Finish();
            Ticks = Stopwatch.GetTimestamp();
        }
    }

    private sealed class End : WorldSystem
    {
        public long Ticks { get; set; }

        public override int Order => 101;

        public override void Paint()
        {
            // Without this wait, only the handing over of the drawing commands would be timed, not
            // the drawing.
            Gl.Finish();
            Ticks = Stopwatch.GetTimestamp();
        }
    }
}
