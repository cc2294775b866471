using System.Diagnostics;
using System.IO;
using System.Threading;

namespace Tuppets.Tools;

/// <summary>What the real program asks of a returning player's patience and machine, with a new park and with one that has everything.</summary>
public sealed class ProgramMeasure : IMeasure
{
    private const string CoverLifted = "Hide LoadingScreen";
    private const int Starts = 3;

    public string Name => "speed: the program";

    public IEnumerable<Measured> Run() => [.. Visit("new park", new PlaySettings(), 2.5, 470), .. Visit("all", new PlaySettings { Park = FullVillage.Build }, 4, 560)];

    /// <param name="settings">How the park comes about; one that is kept is played on in its folder.</param>
    internal static List<Measured> Visit(string park, PlaySettings settings, double seconds, double megabytes)
    {
        var folder = settings.Folder ?? Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            PlayedGame.Start(settings with { Folder = folder }).Dispose();
            // The quickest: the others tell more about what else the machine does.
            var start = Enumerable.Range(1, Starts - 1).Min(_ =>
            {
                using var earlier = new WatchedProgram(folder);
                return earlier.NumberAfter(Desktop.Program.StartButton);
            });
            using var program = new WatchedProgram(folder);
            List<Measured> rows = [new($"{park}: to the start button", Math.Min(start, program.NumberAfter(Desktop.Program.StartButton)), "s", seconds)];
            if (XDesktop.IsThere)
                rows.AddRange(Play(program, park, megabytes));
            return rows;
        }
        finally
        {
            if (settings.Folder is null)
                Directory.Delete(folder, true);
        }
    }

    private static IEnumerable<Measured> Play(WatchedProgram program, string park, double megabytes)
    {
        using var desktop = new XDesktop();
        // On the start button.
        desktop.PointAt(640, 575);
        desktop.TakeFocusAway();
        Thread.Sleep(2000);
        var click = Stopwatch.GetTimestamp();
        desktop.Click();
        var waking = program.Await(CoverLifted) is null ? double.PositiveInfinity : Stopwatch.GetElapsedTime(click).TotalMilliseconds;
        yield return new Measured($"{park}: a dozing window answers the first click", waking, "ms", 200);

        Thread.Sleep(5000);
        yield return new Measured($"{park}: peak memory", program.PeakMegabytes, "MB", megabytes);

        desktop.TakeFocusAway();
        Thread.Sleep(2000);
        yield return new Measured($"{park}: unfocused or minimised", program.Busy(5), "% core", 5);
    }
}
