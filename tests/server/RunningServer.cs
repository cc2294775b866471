/*
 * Runs a ServerHost inside the test process as an xUnit fixture, so the tests of a class share its
 * players, tables and clock. Tests play through the clients from LogIn, or reach into the server
 * through Host. Wait moves the server's clock on without sleeping, and the time stays moved for
 * the tests that follow. Dispose stops the host before it deletes the folder with the database.
 */
using System.Collections.Concurrent;
using System.IO;

namespace Tuppets.Server.Tests;

/// <summary>One server for a class of tests, with a folder of its own and a clock that the tests move.</summary>
public sealed class RunningServer : IDisposable
{
    private long _ahead;

    public RunningServer()
    {
        Directory.CreateDirectory(Content);
        // The properties below have their values before this body runs, so Folder and Log can be
        // used here.
        Host = ServerHost.Start(new ServerSettings
        {
            DatabaseFile = Path.Combine(Folder, "parks.db"),
            ContentFolder = Content,
            PasswordRounds = 1000,
            Clock = () => DateTimeOffset.UtcNow.AddSeconds(_ahead),
            Random = new Random(1),
            Log = Log.Enqueue,
            TakesPracticeReceipts = true,
        });
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("parks").FullName;
    public string Content => Path.Combine(Folder, "content");
    public ServerHost Host { get; }
    public ConcurrentQueue<string> Log { get; } = new();

    public GameClient LogIn() => GameClient.LoggedIn(Host.Endpoint);

    /// <summary>
    /// Adds the same seconds as the server's clock, so that times from the server can be compared
    /// with it.
    /// </summary>
    public long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds() + _ahead;

    public void Wait(long seconds) => _ahead += seconds;

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(Folder, true);
    }
}
