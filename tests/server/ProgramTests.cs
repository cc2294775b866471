/*
 * Starts the server as a child process through dotnet and judges it from outside, by its exit code
 * and by the words it prints. Server builds the command line, and Expect runs it, waits for its
 * end and compares. The test of the taken port calls ServerHost.Start in the test process instead,
 * since it looks at the exception itself. xUnit makes a new instance for each case, so each has a
 * temporary folder of its own, which Dispose deletes.
 */
using System.Diagnostics;
using System.IO;
using System.Net;
using System.Net.Sockets;

namespace Tuppets.Server.Tests;

/// <summary>The server on its own, started as a program.</summary>
public sealed class ProgramTests : IDisposable
{
    /// <summary>
    /// Linux tells here the lowest port that a process may bind without the net_bind_service right.
    /// </summary>
    private const string RestrictedPorts = "/proc/sys/net/ipv4/ip_unprivileged_port_start";
    private const int Restricted = 81;

    private readonly string _folder = Directory.CreateTempSubdirectory("program").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData(0, "--port N", "--help")]
    [InlineData(2, "--prot", "--prot", "5")]
    [InlineData(2, "--port N", "--port", "many")]
    [InlineData(1, "/nowhere/tables", "--content", "/nowhere/tables")]
    public void It_tells_what_it_can_be_told(int code, string words, params string[] options) => Expect(code, words, Server(options));

    [Fact]
    public void A_port_that_the_system_keeps_for_itself_is_told_like_one_in_use()
    {
        // Ends without a check where the system has no such limit, where the limit is 81 or lower
        // and the port is open to anybody, or where setpriv is not installed. With a limit of 1024
        // the test goes on.
        if (!File.Exists(RestrictedPorts) || int.Parse(File.ReadAllText(RestrictedPorts)) <= Restricted || !File.Exists("/usr/bin/setpriv"))
            return;
        // Takes from an administrator what others don't have anyway.
        var rights = Environment.IsPrivilegedProcess ? new[] { "/usr/bin/setpriv", "--bounding-set=-net_bind_service" } : [];
        // With rights to give up, setpriv comes first and runs the dotnet command that follows it.
        Expect(1, $"Port {Restricted} can't be used", [.. rights, .. Server("--port", $"{Restricted}", "--data", Path.Combine(_folder, "parks.db"))]);
    }

    [Fact]
    public void A_server_that_finds_its_port_taken_leaves_the_parks_alone()
    {
        var parks = Path.Combine(_folder, "parks.db");
        // Port 0 lets the system choose a free port. It is known only after Start, and it stays
        // taken until the test ends.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var port = ((IPEndPoint)other.LocalEndpoint).Port;
        Assert.Contains($"Port {port}", Assert.Throws<IOException>(() => ServerHost.Start(new ServerSettings { Port = port, DatabaseFile = parks, ContentFolder = _folder })).Message);
        Assert.False(File.Exists(parks));
    }

    private static string[] Server(params string[] options) => ["dotnet", typeof(ServerHost).Assembly.Location, .. options];

    private static void Expect(int code, string words, string[] command)
    {
        using var program = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        // A server that starts against expectation would run on, so the wait has a limit.
        if (!program.WaitForExit(TimeSpan.FromMinutes(1)))
            program.Kill();
        var told = program.StandardOutput.ReadToEnd() + program.StandardError.ReadToEnd();
        Assert.True(program.ExitCode == code && told.Contains(words, StringComparison.Ordinal), told);
    }
}
