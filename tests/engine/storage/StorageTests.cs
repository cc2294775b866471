/*
 * Checks what the engine keeps on disk and what it fetches over the web, with real files and faked
 * answers. MakeWorld points each world at the one temporary folder of the test, so disposing a
 * world and making another plays the part of a restart. Between two worlds the tests damage, lock
 * or block files and then ask the stores again. Requests end in Fake instead of the network, and
 * the world is stepped before a result is looked at.
 */
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees the files of another.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("data").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Preferences_give_back_the_same_code_units_after_a_restart()
    {
        // Two halves of a surrogate pair stand alone around a null character. UTF-8 cannot carry
        // such halves and a plain encoder would replace them, so equality needs some kind of
        // escape.
        var masked = "a\ud800\u0000b\udc00";
        using (var world = MakeWorld())
        {
            var preferences = world.System<Preferences>();
            preferences.Set("masked", masked);
            preferences.Set("count", 7);
            preferences.Set("share", 0.1f);
            world.Step(0);
        }
        using var next = MakeWorld();
        var again = next.System<Preferences>();
        Assert.Equal(masked, again.GetText("masked"));
        Assert.Equal((7, 0.1f), (again.GetInt("count"), again.GetFloat("share")));
        // A number asked for as text gives the fallback, so the kind of a value counts and nothing
        // is converted.
        Assert.Equal("none", again.GetText("count", "none"));
    }

    [Fact]
    public void Secrets_are_not_readable_on_disk_and_a_damaged_store_starts_anew()
    {
        // No step is taken here: the secret must be on disk once the world is disposed.
        using (var world = MakeWorld())
            world.System<ProtectedStore>().Set("login", "mammoth-soup");
        var store = Path.Combine(_folder, "secrets");
        Assert.DoesNotContain("mammoth", File.ReadAllText(store));
        using (var world = MakeWorld())
            Assert.Equal("mammoth-soup", world.System<ProtectedStore>().Get("login"));
        File.WriteAllBytes(store, [1, 2, 3]);
        using (var world = MakeWorld())
            Assert.Null(world.System<ProtectedStore>().Get("login"));
    }

    [Fact]
    public void What_cannot_be_read_is_left_alone_and_what_makes_no_sense_is_kept_beside_the_new_file()
    {
        using (var world = MakeWorld())
        {
            world.System<Preferences>().Set("count", 7);
            world.System<ProtectedStore>().Set("login", "mammoth-soup");
            world.Step(0);
        }
        foreach (var name in new[] { "preferences.json", "secrets", "secrets.key" })
        {
            var file = Path.Combine(_folder, name);
            var old = File.ReadAllBytes(file);
            // FileShare.None makes a second opening fail, so the world cannot read the file, and
            // the bytes must be the same afterwards.
            using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
                Play();
            Assert.Equal(old, File.ReadAllBytes(file));
            // Now the file can be read but not understood, and its content must survive under the
            // longer name.
            File.WriteAllText(file, "nonsense");
            Play();
            Assert.Equal("nonsense", File.ReadAllText(file + ".damaged"));
        }

        // The assertion runs in the same world as the setting, so new values must hold even while
        // one of the files is locked.
        void Play()
        {
            using var world = MakeWorld();
            world.System<Preferences>().Set("count", 8);
            world.System<ProtectedStore>().Set("login", "new");
            world.Step(0);
            Assert.Equal((8, "new"), (world.System<Preferences>().GetInt("count"), world.System<ProtectedStore>().Get("login")));
        }
    }

    [Fact]
    public void A_preference_that_makes_no_sense_counts_as_none()
    {
        // The first four values fail in different ways: no number, nothing after the mark, a lone
        // percent sign and null. Each falls back by itself, and the good entry behind them still
        // gives 7.
        File.WriteAllText(Path.Combine(_folder, "preferences.json"), """{"count":"i:many","share":"f:","name":"t:%","gone":null,"kept":"i:7"}""");
        using var world = MakeWorld();
        var preferences = world.System<Preferences>();
        Assert.Equal((1, 2, "none", "none", 7), (preferences.GetInt("count", 1), preferences.GetFloat("share", 2), preferences.GetText("name", "none"), preferences.GetText("gone", "none"), preferences.GetInt("kept")));
    }

    [Fact]
    public void What_cannot_be_written_is_a_warning_and_not_the_end()
    {
        // A folder that is not empty takes the name of the file, so no file can be written there.
        Directory.CreateDirectory(Path.Combine(_folder, "preferences.json", "in the way"));
        using var world = MakeWorld();
        var lines = new List<LogKind>();
        world.Log.Written += (_, _, kind) => lines.Add(kind);
        world.System<Preferences>().Set("count", 7);
        world.Step(0);
        Assert.Equal([LogKind.Warning], lines);
        Assert.Equal(7, world.System<Preferences>().GetInt("count"));
    }

    [Fact]
    public void Only_other_machines_are_asked_through_a_proxy()
    {
        var proxy = new ProxyForOthers(new WebProxy("http://proxy:3128"));
        foreach (var here in new[] { "http://127.0.0.1:8421/game", "http://localhost/", "http://[::1]/" })
            Assert.True(proxy.IsBypassed(new Uri(here)) && proxy.GetProxy(new Uri(here)) is null);
        Assert.Equal("proxy", proxy.GetProxy(new Uri("https://village.example/"))!.Host);
    }

    [Fact]
    public void A_request_ends_by_the_clock_of_the_engine()
    {
        using var world = MakeWorld();
        var web = world.System<Web>();
        // This answer ends by cancellation alone, so the request cannot be done before the timeout
        // strikes.
        web.UseHandler(new Fake(async cancel =>
        {
            await Task.Delay(Timeout.Infinite, cancel);
            return new HttpResponseMessage();
        }));
        var request = web.Get("http://localhost/never", timeout: 20);
        // Nineteen steps of one second stay below the timeout of 20; the step after them reaches
        // it. No real seconds need to pass.
        for (var i = 0; i < 19; i++)
            world.Step(1);
        Assert.False(request.IsDone);
        world.Step(1);
        Assert.True(request is { IsDone: true, IsNetworkError: true, Error: "Request timeout" });
    }

    [Fact]
    public void An_answer_without_an_end_is_a_fault_of_the_network()
    {
        using var world = MakeWorld();
        var endless = new Endless();
        world.System<Web>().UseHandler(new Fake(_ => Task.FromResult(new HttpResponseMessage { Content = new StreamContent(endless) })));
        var request = world.System<Web>().Get("http://localhost/endless");
        Assert.True(world.System<Web>().AwaitAnswers(TimeSpan.FromSeconds(60)));
        world.Step(0.1f);
        Assert.True(request is { IsDone: true, IsNetworkError: true, Bytes: [] });
        // 1 << 28 is 268,435,456 bytes: the reader has to give up by itself before it has asked
        // for more.
        Assert.InRange(endless.Sent, 1, 1 << 28);
    }

    [Fact]
    public void A_bundle_is_fetched_once_for_each_version_and_again_when_the_kept_one_is_damaged()
    {
        using var zip = new MemoryStream();
        // The archive writes its directory when it is disposed, hence the block of its own; the
        // last argument keeps the memory stream open for ToArray.
        using (var archive = new System.IO.Compression.ZipArchive(zip, System.IO.Compression.ZipArchiveMode.Create, true))
        {
            using var writer = new StreamWriter(archive.CreateEntry("texts/a.txt").Open());
            writer.Write("hello");
        }
        var asked = 0;
        // The counter runs on through the rounds: the first fetches, the second finds the kept
        // bundle and stays at 1, the third meets a damaged one and asks again, which makes 2.
        foreach (var (isDamaged, fetches) in new[] { (false, 1), (false, 1), (true, 2) })
        {
            if (isDamaged)
                File.WriteAllText(Assert.Single(Directory.GetFiles(Path.Combine(_folder, "bundles"))), "half a bun");
            using var world = MakeWorld();
            world.System<Web>().HoldsFrames = true;
            world.System<Web>().UseHandler(new Fake(_ =>
            {
                asked++;
                return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(zip.ToArray()) });
            }));
            var request = world.System<Bundles>().Load("http://localhost/texts", 3);
            // Steps the world by a millisecond at a time until the request is done, for at most 20
            // real seconds.
            SpinWait.SpinUntil(
                () =>
                {
                    world.Step(0.001f);
                    return request.IsDone;
                },
                TimeSpan.FromSeconds(20));
            world.Assets.Mount(request.Bundle!);
            Assert.Equal("hello", world.Assets.Load<TextAsset>("texts/a")!.Text);
            Assert.Equal(fetches, asked);
        }
    }

    private World MakeWorld() => new(new WorldSettings { DataFolder = _folder });

    /// <summary>
    /// Never returns 0, the sign by which a stream tells its end. Each read claims to have filled
    /// the whole buffer, which it leaves untouched, and Sent adds up the claims.
    /// </summary>
    private sealed class Endless : MemoryStream
    {
        public long Sent { get; private set; }

        public override int Read(Span<byte> buffer)
        {
            Sent += buffer.Length;
            return buffer.Length;
        }

        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) => new(Read(buffer.Span));
    }

    /// <summary>
    /// Passes on only the cancellation token, so that an answer can wait for it; the request itself
    /// is ignored.
    /// </summary>
    private sealed class Fake(Func<CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel) => answer(cancel);
    }
}
