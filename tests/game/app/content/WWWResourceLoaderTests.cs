/*
 * Follows WWWResourceLoader from the request through its cache to the handler, against a content
 * server inside the process. The test class itself is the loader's configuration and the handler
 * of its resources, so what arrives ends up in _handled. Define describes a resource, LoadResource
 * queues it, and Until runs frames until the expected state is reached. Disposing the session and
 * calling Start again plays a second run on the same folder and the same server.
 */
using System.Collections;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.App.Tests;

public sealed class WWWResourceLoaderTests : IDisposable, IResourceTypeHandler, IConfig
{
    private readonly string _folder = Directory.CreateTempSubdirectory("cdn").FullName;
    /// <summary>
    /// Lives longer than a session, so Requests counts over both runs of a test.
    /// </summary>
    private readonly ContentServer _server = new();
    private readonly List<string> _handled = [];
    private Session _session = null!;
    private WWWResourceLoader _loader = null!;

    public WWWResourceLoaderTests() => Start();

    public void Dispose()
    {
        _session.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Texts_are_fetched_in_order_and_then_kept()
    {
        _server.Files["/a.xml"] = "käse";
        _server.Files["/b.xml"] = "brot";
        var first = Define("a.xml");
        _loader.LoadResource(first);
        // Asking again for a resource that is already under way must not cause a second request;
        // the two requests counted below are one for each file.
        _loader.LoadResource(first);
        _loader.LoadResource(Define("b.xml"));
        Until(() => !_loader.Loading && _handled.Count == 2);
        // Fetched data reaches the handler as bytes, while kept data arrives as a string. The type
        // in the entry therefore tells where a text came from.
        Assert.Equal(["a.xml Byte[] käse", "b.xml Byte[] brot"], _handled);
        Assert.Equal((ResourceState.Loaded, 2), (first.state, _server.Requests.Count));

        _session.Dispose();
        Start();
        _loader.LoadResource(Define("a.xml"));
        Until(() => _handled.Count == 3);
        // Still two requests in total, so the second run took the text from the cache.
        Assert.Equal(("a.xml String käse", 2), (_handled[2], _server.Requests.Count));
    }

    [Theory]
    [InlineData(9, 10, "a.xml Byte[] käse")]
    [InlineData(10, 10, "")]
    public void A_resource_gets_ten_tries_and_never_holds_up_the_next(int failures, int requests, string expected)
    {
        _server.Files["/a.xml"] = "käse";
        _server.Files["/b.xml"] = "brot";
        // Resources are loaded one after the other, so all failures fall on a.xml. After 9 the
        // tenth try succeeds; after 10 the loader gives up and goes on to b.xml.
        _server.Failures = failures;
        var given = Define("a.xml", preload: true);
        _loader.LoadResource(given);
        _loader.LoadResource(Define("b.xml"));
        Until(() => _handled.LastOrDefault() == "b.xml Byte[] brot");
        Assert.Equal(requests, _server.Requests.Count(path => path == "/a.xml"));
        // With only b.xml handled there is a single entry, and the empty text stands for the
        // missing a.xml.
        Assert.Equal(expected, _handled.Count > 1 ? _handled[0] : "");
        if (expected.Length > 0)
            return;
        // The player must not wait for it for ever.
        Assert.Equal(TerminateError.CriticalCommunicationTimeout, Assert.Single(_session.Ends).ErrorType);
        Assert.Equal(ResourceState.Unloaded, given.state);
        // The failure is also reported to the server through the ErrorLogger; its text is the
        // second parameter of the first request.
        Assert.Equal("failed to load asset: a.xml", (string?)JObject.Parse(_session.Transport.Sent[0].postData!)["params"]![1]);
    }

    [Fact]
    public void A_broken_resource_does_not_stop_the_others()
    {
        _server.Files["/a.xml"] = "throw";
        _server.Files["/b.xml"] = "brot";
        var faults = new List<string>();
        // Other kinds of log entries become empty texts, so only a logged exception can match
        // below.
        _session.World.Log.Written += (text, _, kind) => faults.Add(kind == LogKind.Exception ? text : "");
        _loader.LoadResource(Define("a.xml"));
        _loader.LoadResource(Define("b.xml"));
        Until(() => _handled.Count == 1);
        Assert.Contains("FormatException: broken", faults);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_text_that_can_not_be_read_is_fetched_anew(bool wasKept)
    {
        _server.Files["/a.xml"] = "throw";
        // Kept under the full address, the base address from GetValue plus the location, as that
        // is where the loader looks.
        if (wasKept)
            _loader.Get<Orvane.Cache.XmlCache>()!.AddToCache("http://content/a.xml", "throw", null);
        var text = Define("a.xml");
        _loader.LoadResource(text);
        // The handler threw, so the resource falls back to Unloaded. The unreadable text must not
        // stay in the cache either, or the second run would fail on it again.
        Until(() => text.state == ResourceState.Unloaded);

        _server.Files["/a.xml"] = "käse";
        _session.Dispose();
        Start();
        _loader.LoadResource(Define("a.xml"));
        // A text that throws is never added, so this one entry is the new text from the second
        // run.
        Until(() => _handled.Count == 1);
    }

    [Fact]
    public void A_server_that_never_answers_ends_the_wait()
    {
        _server.IsSilent = true;
        _session.World.System<Web>().HoldsFrames = false;
        _loader.LoadResource(Define("a.xml", preload: true));
        // Runs at most 2500 frames of 0.1 s, which is 250 s in the world's time but much less for
        // the test. Waiting for the preloaded resource has to end the session before that.
        for (var step = 0; step < 2500 && _session.Ends.Count == 0; step++)
            _session.World.Step(0.1f);
        Assert.Equal(TerminateError.CriticalCommunicationTimeout, Assert.Single(_session.Ends).ErrorType);
    }

    IEnumerator IResourceTypeHandler.Handle(ResourceDefinition def, object? data)
    {
        var text = data as string ?? System.Text.Encoding.UTF8.GetString((byte[])data!);
        // Puts the rest into a later frame, so the exception arises while the routine is running
        // and not when it is started.
        yield return null;
        if (text == "throw")
            throw new FormatException("broken");
        _handled.Add($"{def.name} {data!.GetType().Name} {text}");
    }

    /// <summary>
    /// Paths other than these two give null, as if they were not configured.
    /// </summary>
    string? IConfig.GetValue(string path) => path switch { "cdn/baseurl" => "http://content", "timeout" => "20", _ => null };

    void IConfig.SetValue(string value, string key) => throw new NotSupportedException();

    private ResourceDefinition Define(string name, bool preload = false) => new() { name = name, location = name, preload = preload, typeHandler = this };

    /// <summary>
    /// The folder stays the same in each call, which is what lets a later session find the earlier
    /// one's cache. The server has to be in place before the loader can send anything.
    /// </summary>
    private void Start()
    {
        _session = new Session(new WorldSettings { DataFolder = _folder });
        _session.Services.RegisterInstance(null, new ErrorLogger(new ErrorLoggerService(_session.Gateway)));
        _session.World.System<Web>().HoldsFrames = true;
        _session.World.System<Web>().UseHandler(_server);
        _loader = new SceneObject("loader").Add<WWWResourceLoader>();
        _loader.Configure(this);
    }

    /// <summary>
    /// The limit is 20 seconds of real time, not of the world's, because answers may come from
    /// other threads. Unlike a bare wait it fails the test when the time is up.
    /// </summary>
    private void Until(Func<bool> isTrue) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            _session.World.Step(1 / 30f);
            return isTrue();
        },
        TimeSpan.FromSeconds(20)));

    private sealed class ContentServer : HttpMessageHandler
    {
        public Dictionary<string, string> Files { get; } = [];

        public List<string> Requests { get; } = [];

        public int Failures { get; set; }

        public bool IsSilent { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            if (IsSilent)
                return new TaskCompletionSource<HttpResponseMessage>().Task;
            Requests.Add(request.RequestUri!.AbsolutePath);
            // Counts down with each request: 1 means that just the next one gets a 404. After that
            // the path, with its leading slash, must be a key in Files, or the lookup throws.
            return Task.FromResult(Failures-- > 0
                ? new HttpResponseMessage(HttpStatusCode.NotFound)
                : new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent(Files[request.RequestUri.AbsolutePath]) });
        }
    }
}
