/*
 * Measures three waits in one temporary folder: a separate process up to its first picture, then a
 * game inside this process until it runs, then the same game after a reload. The order matters,
 * since the reload needs a game that already runs. The folder goes last, after the game in the try
 * block has been disposed.
 */
using System.Diagnostics;
using System.IO;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tools;

/// <summary>How long the player waits for the game.</summary>
public sealed class StartMeasure : IMeasure
{
    public string Name => "core: start";

    public IEnumerable<Measured> Run()
    {
        var folder = Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            yield return new Measured("from the start of the program to its first picture", ShowFirstPicture(folder), "s", 5);

            using var game = new PlayedGame(new PlaySettings { Folder = folder });
            var start = Stopwatch.GetTimestamp();
            game.UntilRunning();
            yield return new Measured("all services are ready, everything loaded for the first time", Seconds(), "s", 5);
            // Seconds reads this same variable, so setting it anew makes the next result count
            // from here.
            start = Stopwatch.GetTimestamp();
            ServiceLocator.Get<IMessageBus>().Publish(new DeInitializeApplicationMessage(this));
            Bootstrap.Instance.ReloadGame();
            game.UntilRunning();
            yield return new Measured("the same after a reload", Seconds(), "s", 2);

            double Seconds() => Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    private static double ShowFirstPicture(string folder)
    {
        // Disposal kills the process before Run opens its own game on the folder. Without a
        // picture the result is infinite and breaks the limit.
        using var program = new WatchedProgram(folder);
        return program.NumberAfter(Desktop.Program.FirstPicture);
    }
}
