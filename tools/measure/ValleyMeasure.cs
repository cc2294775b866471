/*
 * Measures frames of the shown game, first in a new park, then in one with a village and all lands
 * unlocked, where it looks for the slowest land and then moves the view across. Both games keep
 * their data below one temporary folder, deleted after they are disposed. Times does the timing
 * and returns sorted values, on which the median and the longest frame here rely, as does
 * VillageMeasure.
 */
using System.Diagnostics;
using System.IO;
using System.Numerics;
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>Frames of the real game: the first screen, and the dearest of all lands in a park that has everything.</summary>
public sealed class ValleyMeasure : IMeasure
{
    private const int Frames = 60;

    public string Name => "valley";

    public IEnumerable<Measured> Run()
    {
        var folder = Directory.CreateTempSubdirectory("valley").FullName;
        try
        {
            // The braces end this game before the grown one starts, so the two never run side by
            // side.
            using (var game = Enter(Path.Combine(folder, "new")))
                yield return new Measured("a frame of a new player's first screen", Median(game), "ms", 33);

            using var grown = Enter(folder, park =>
            {
                new VillageFile("tools/villages/postcard.txt").Build(park);
                // Takes the ids from the game's own table, so lands added there are measured too.
                park.Player.Park["unlocked_extensions"] = new JArray(park.Player.Call.Tables["extensions"].Select(land => land["_id"]));
            });
            var territory = ServiceLocator.Get<IExtensionManager>();
            // MaxBy pulls the lands one at a time, so each is looked at, waited for and timed
            // before the next. An empty list would throw here.
            var (name, time) = territory.GetUserExtensions().Select(land =>
            {
                var ground = territory.GetExtensionDef(land.id);
                // Half the size added to the corner gives the middle: a land at 60 with a width of
                // 20 is viewed at 70.
                grown.LookAt(ground.Position.X + (ground.Width / 2), ground.Position.Y + (ground.Height / 2));
                grown.Wait(2);
                return (land.id, Time: Median(grown));
            }).MaxBy(land => land.Time);
            yield return new Measured($"a frame of the dearest land ({name}), with a village in the first", time, "ms", 33);

            grown.LookAt(60, 100);
            grown.Wait(3);
            // 150 steps of 0.6 ask for a way of 90 in all. The last value of the sorted times is
            // the longest frame.
            var pan = Times(grown, 150, () => ParkInputComponent.Instance!.MoveView(new Vector3(0.6f, 0, 0)));
            yield return new Measured("the longest frame while the view crosses the valley in five seconds", pan[^1], "ms", 100);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    private static PlayedGame Enter(string folder, Action<PreparedPark>? park = null)
    {
        var game = PlayedGame.Start(new PlaySettings { Folder = folder, Park = park, IsShown = true, IsStrict = false });
        game.Wait(3);
        return game;
    }

    private static double Median(PlayedGame game) => Times(game, Frames)[Frames / 2];

    /// <summary>The shortest first.</summary>
    internal static double[] Times(PlayedGame game, int frames, Action? change = null)
    {
        var times = new double[frames];
        for (var i = 0; i < frames; i++)
        {
            // Runs before the clock is read, so the change itself isn't counted, only the frame
            // that follows it.
            change?.Invoke();
            var before = Stopwatch.GetTimestamp();
            game.Wait(PlayedGame.FrameSeconds);
            times[i] = Stopwatch.GetElapsedTime(before).TotalMilliseconds;
        }
        Array.Sort(times);
        return times;
    }
}
