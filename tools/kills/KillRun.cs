/*
 * Tests whether a park outlives sudden ends of its game and server. The constructor prepares a
 * park in a temporary folder; Run then starts both sides, kills one or both at random moments and
 * starts them again. What the game prints goes to the Journal, whose Signs show that play goes on
 * and whose Fault tells of a park that does not fit the steps before it.
 */
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Threading;

namespace Tuppets.Tools;

/// <summary>A busy player whose game and server die again and again.</summary>
public sealed class KillRun : IDisposable
{
    /// <summary>
    /// The longest wait for one sign of the game, not for the whole run.
    /// </summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(90);

    private readonly string _folder = Directory.CreateTempSubdirectory("kills").FullName;
    private readonly Journal _journal = new();
    private readonly Random _random;
    private readonly Victim _server;
    private readonly Victim _game;

    /// <summary>
    /// The seed fixes whom to kill and how long to wait, but not the deeds of the player, who draws
    /// from a Random without a seed.
    /// </summary>
    public KillRun(int seed)
    {
        _random = new Random(seed);
        // The server's day begins with the run: the gift of a new day would look like a difference.
        var late = DateTimeOffset.UtcNow.TimeOfDay;
        // Has to be done before the first start. For a run begun at 15:20 UTC, late is 15:20 and
        // the park is dated 00:00 of the same day.
        new PlayedGame(new PlaySettings { Folder = _folder, Park = park => Economy.Prepare(park, DateTimeOffset.UtcNow - late), HasGifts = true }).Dispose();
        var port = FindFreePort();
        _server = new Victim(_ => { }, KillsCommand.ServerPart, $"{port}", Path.Combine(_folder, "parks.db"), $"{late}");
        _game = new Victim(_journal.Note, KillsCommand.GamePart, _folder, $"http://127.0.0.1:{port}/game");
    }

    /// <returns>What went wrong, or nothing.</returns>
    public string Run(int times, Action<string> tell)
    {
        Start();
        for (var i = 1; i <= times; i++)
        {
            // Some die while they start, most while the player plays.
            if (i == 1 || _random.Next(4) > 0)
            {
                if (!AwaitSign())
                    return $"After {i - 1} kills the game did not go on.\n{_game.Errors}\n{_server.Errors}";
                Thread.Sleep(_random.Next(400));
            }
            else
            {
                Thread.Sleep(_random.Next(3000));
            }
            if (_server.Errors.Contains(" was refused", StringComparison.Ordinal))
                return _server.Errors;
            // 0 kills the game, 1 the server and 2 both.
            var who = _random.Next(3);
            if (who != 0)
                _server.Kill();
            if (who != 1)
                _game.Kill();
            Start();
            // Sees only what the journal has noted so far; a fault that shows up later is caught
            // in the next round or at the end.
            if (_journal.Fault.Length > 0)
                return _journal.Fault;
            if (i % 10 == 0 || i == times)
                tell($"{i} kills, {_journal.Steps} steps of the player, {_journal.Loads} parks loaded");
        }
        // The last one has to load its park, too.
        _game.Kill();
        Start();
        return AwaitSign() ? _journal.Fault : $"In the end the game did not start.\n{_game.Errors}\n{_server.Errors}";
    }

    public void Dispose()
    {
        // Both have to be gone before the folder they work in is deleted.
        _game.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, true);
    }

    private void Start()
    {
        _server.Start();
        _game.Start();
    }

    private bool AwaitSign()
    {
        // Only signs after this point count: a park loaded or a step kept. A game that merely
        // begins steps runs out of time, and one that has ended is not waited for.
        var signs = _journal.Signs;
        for (var start = Stopwatch.GetTimestamp(); _journal.Signs == signs; Thread.Sleep(5))
        {
            if (Stopwatch.GetElapsedTime(start) > _patience || !_game.IsRunning)
                return false;
        }
        return true;
    }

    private static int FindFreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        // Port 0 lets the system choose a free one. Leaving the method closes the listener, so the
        // server can take the port.
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
