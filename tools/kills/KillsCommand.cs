/*
 * Runs the kill test, and also the processes that the test kills. Victim starts this assembly
 * again with "kills" and further words; if the first of these is "game" or "server", Run plays
 * that part, and otherwise it gives a KillRun its count and seed and turns the fault it returns
 * into the exit code.
 */
using System.Globalization;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using Tuppets.Server;

namespace Tuppets.Tools;

/// <summary>Kills game and server at random moments and looks whether a park suffers.</summary>
public sealed class KillsCommand : IToolCommand
{
    public const string GamePart = "game";
    public const string ServerPart = "server";

    public string Name => "kills";

    public string Help => "kills game and server at random moments and tells what was lost: [TIMES] [--seed N]";

    public int Run(IReadOnlyList<string> words)
    {
        if (words is [GamePart or ServerPart, ..])
        {
            // This has to come before the part begins: Serve sleeps for good, so only a kill or
            // the end of the input stops it.
            EndWithParent();
            return words[0] == GamePart ? new BusyPlayer(words[1], words[2]).Play() : Serve(int.Parse(words[1], CultureInfo.InvariantCulture), words[2], TimeSpan.Parse(words[3], CultureInfo.InvariantCulture));
        }
        var seed = words.SkipWhile(word => word != "--seed").ElementAtOrDefault(1);
        // A count is heard only as the first word: "20 --seed 7" gives 20, while "--seed 7" alone
        // leaves it at 100.
        var times = words is [not "--seed", ..] ? words[0] : "100";
        using var run = new KillRun(seed is null ? Environment.TickCount : int.Parse(seed, CultureInfo.InvariantCulture));
        var fault = run.Run(int.Parse(times, CultureInfo.InvariantCulture), Console.WriteLine);
        Console.WriteLine(fault.Length == 0 ? "Nothing was lost." : fault);
        return fault.Length == 0 ? 0 : 1;
    }

    private static int Serve(int port, string file, TimeSpan late)
    {
        using var server = ServerHost.Start(new ServerSettings { Port = port, DatabaseFile = file, Clock = () => DateTimeOffset.UtcNow - late });
        Thread.Sleep(Timeout.Infinite);
        return 0;
    }

    // Whoever started this process holds its input; when that is gone, so is the reason to run.
    private static void EndWithParent()
    {
        var input = Console.OpenStandardInput();
        Task.Run(() =>
        {
            input.CopyTo(Stream.Null);
            Environment.Exit(0);
        });
    }
}
