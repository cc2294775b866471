/*
 * Runs the server as a real process, kills it while a client keeps renaming its player, and starts
 * it again on the same database. Session, count of answered renames and the request that got no
 * answer are carried from round to round, and each new round checks them against the stored name.
 */
using System.Diagnostics;
using System.IO;

namespace Tuppets.Server.Tests;

public sealed class KillTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("parks").FullName;

    /// <summary>Each answered batch must be there after a kill in the middle of the next ones, and a repeat must not run twice.</summary>
    [Fact]
    public void What_was_answered_survives_a_kill()
    {
        var identity = "";
        var answered = 0;
        var lost = "";
        GameClient? client = null;
        for (var round = 0; round < 3; round++)
        {
            // Port 0 lets the system choose, so the address may differ each round and a new client
            // takes over the old session.
            using var server = StartProcess(out var endpoint);
            var session = client?.Session;
            client?.Dispose();
            client = new GameClient(endpoint) { Session = session };
            // Later rounds first repeat the lost request with its old number. Whether the kill
            // came before or after it was stored, it must now count exactly once.
            if (session == null)
                client.LogIn();
            else
                Assert.Contains("\"state\":\"\"", client.Post(lost));
            if (lost != "")
                answered++;

            var user = client.Call("user", "getUser");
            identity = identity == "" ? (string)user["_id"]! : identity;
            Assert.Equal(identity, (string?)user["_id"]);
            Assert.Equal(answered == 0 ? "" : "Kill " + answered, (string?)user["login"]);

            // Fires once, after 150, 190 or 230 milliseconds.
            using var killer = new System.Threading.Timer(_ => server.Kill(), null, 150 + 40 * round, System.Threading.Timeout.Infinite);
            while (true)
            {
                // Kept before it is sent, so that it is still at hand when Post throws.
                lost = client.Body("commands", "executeBatch", new[] { new { command_name = "changeUserName", new_name = "Kill " + (answered + 1) } }, "batch_lazy");
                try
                {
                    Assert.Contains("\"state\":\"\"", client.Post(lost));
                    answered++;
                }
                catch (System.Net.Http.HttpRequestException)
                {
                    break;
                }
            }
            server.WaitForExit();
        }
        client!.Dispose();
    }

    public void Dispose() => Directory.Delete(_folder, true);

    private Process StartProcess(out string endpoint)
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardOutput = true, RedirectStandardError = true };
        foreach (var argument in new[] { typeof(Program).Assembly.Location, "--port", "0", "--data", Path.Combine(_folder, "parks.db") })
            start.ArgumentList.Add(argument);
        var process = Process.Start(start)!;
        // Keeps reading the error output, as a full pipe would block the server.
        process.BeginErrorReadLine();
        var line = process.StandardOutput.ReadLine() ?? throw new InvalidOperationException("The server did not start.");
        // Takes the third word of the first line: "a b c, d" gives "c".
        endpoint = line.Split(' ', ',')[2];
        return process;
    }
}
