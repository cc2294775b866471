/*
 * Times a park of 2000 objects in a played game: first the wait until the park is reported as
 * loaded, then single ticks of the simulator. Fill lays out the objects while the game is
 * prepared, and Run fails if fewer of them stand there, so a half-empty park can't pass as quick.
 * Run is an iterator, so the game lives until the caller has taken the last result.
 */
using System.Diagnostics;
using Tuppets.Park;

namespace Tuppets.Tools;

/// <summary>How long a large park takes to load, and a tick of its time.</summary>
public sealed class ParkMeasure : IMeasure
{
    private const int Objects = 2000;
    private const int Ticks = 200;

    private static readonly string[] _kinds = ["deco_torch", "building_grass_hut", "rockpile", "building_workbench", "plot_field_small"];

    public string Name => "park";

    public IEnumerable<Measured> Run()
    {
        using var game = new PlayedGame(new PlaySettings { Park = Fill });
        // Listens before the wait begins, so that a message that comes early still counts.
        var loaded = game.Listen<CompleteParkHandledMessage>();
        game.Until("the templates are there", () => game.Parks.Own.ParkManager.IsInitialized);
        var start = Stopwatch.GetTimestamp();
        game.Until("the park stands", () => loaded.Count > 0);
        yield return new Measured($"a park of {Objects} objects, from request to the end of loading", Stopwatch.GetElapsedTime(start).TotalSeconds, "s", 2);

        game.UntilRunning();
        if (game.Entities.Length < Objects)
            throw new InvalidOperationException($"Only {game.Entities.Length} objects stand in the park.");
        var ticks = new double[Ticks];
        for (var i = 0; i < Ticks; i++)
        {
            start = Stopwatch.GetTimestamp();
            game.Get<ParkSimulator>().TimedUpdate(3);
            ticks[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        // Sorted for the median: index 100 of 200, which a few disturbed ticks hardly move.
        Array.Sort(ticks);
        yield return new Measured("a tick of its time", ticks[Ticks / 2], "ms", 2);
    }

    private static void Fill(PreparedPark park)
    {
        park.NoQuests();
        // Kinds take turns and rows are 38 wide: object 40 is a deco_torch at 72, 87.
        for (var i = 0; i < Objects; i++)
            park.Put(_kinds[i % _kinds.Length], 70 + (i % 38), 86 + (i / 38 % 36));
    }
}
