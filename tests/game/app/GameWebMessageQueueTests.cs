/*
 * Runs the real GameWebMessageQueue against an HTTP handler that plays the server inside the
 * process. Exchange sends one message and steps the world until the queue has an answer; Server
 * notes every request and replies as its properties tell it. The tests follow the session cookie,
 * the repeated tries and the silence after the session has ended.
 */
using System.IO;
using System.IO.Compression;
using System.Net.Http;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Engine;
using Tuppets.Core;

namespace Tuppets.App.Tests;

public sealed class GameWebMessageQueueTests : IDisposable
{
    private readonly Session _session = new();
    private readonly Server _server = new();
    private readonly GameWebMessageQueue _transport;

    public GameWebMessageQueueTests()
    {
        var web = _session.World.System<Web>();
        web.HoldsFrames = true;
        web.UseHandler(_server);
        _transport = new SceneObject("transport").Add<GameWebMessageQueue>();
        _transport.Init();
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void The_servers_session_is_kept()
    {
        // The reply has no Content-Encoding header, so the queue must recognise the packed bytes
        // itself; the plain reply further down has to pass unchanged. The "ä" shows that the text
        // is read as UTF-8.
        _server.Reply = Pack("""{"result":"käse"}""");
        _server.Cookie = "PHPSESSID=abc; path=/";
        Assert.Equal("""{"result":"käse"}""", Exchange().result);
        _server.Reply = "plain"u8.ToArray();
        Assert.Equal("plain", Exchange().result);

        // The first request knows no session yet. The second carries the id from Set-Cookie twice,
        // in the address and in the Cookie header.
        Assert.Equal("http://server/api||application/json", _server.Requests[0]);
        Assert.Equal("http://server/api?PHPSESSID=abc|PHPSESSID=abc;  path=/; |application/json", _server.Requests[1]);
    }

    [Theory]
    [InlineData(2, WebExceptionStatus.Success)]
    [InlineData(3, WebExceptionStatus.RequestCanceled)]
    public void A_request_is_tried_three_times(int failures, WebExceptionStatus expected)
    {
        // With 2 failures the third try succeeds; with 3 the tries are used up and the message
        // comes back with an error. Either way the server sees three requests.
        _server.Failures = failures;
        var message = Exchange();
        Assert.Equal((expected, 3, 3), (message.status, message.tries, _server.Requests.Count));
        Assert.Equal(expected == WebExceptionStatus.Success, message.error == null);
    }

    [Fact]
    public void What_is_on_its_way_when_the_session_ends_never_comes_back()
    {
        _transport.Send(NewMessage());
        // The session ends before a frame has run, so the message is still open; the five frames
        // then give a late answer the chance to show up.
        _session.Bus.Publish(new DeInitializeApplicationMessage(this));
        Step(5);
        Assert.False(_transport.HasNewMessages());
    }

    private WebMessage Exchange()
    {
        var message = NewMessage();
        _transport.Send(message);
        // The server answers on another thread, so frames are run until the answer is there. After
        // 20 seconds the wait gives up, and the check below is left to fail.
        SpinWait.SpinUntil(
            () =>
            {
                Step(1);
                return _transport.HasNewMessages();
            },
            TimeSpan.FromSeconds(20));
        Assert.Same(message, _transport.Receive());
        return message;
    }

    private void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            _session.World.Step(1 / 30f);
    }

    /// <summary>
    /// The count starts at 1 because the first sending is already a try.
    /// </summary>
    private static WebMessage NewMessage() => new() { url = "http://server/api", postData = "{}", currentPostData = null, tries = 1 };

    private static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        // The packing stream must be closed before ToArray, because only then are its last bytes
        // written. ToArray still works on the memory stream that is closed along with it.
        using (var stream = new GZipStream(packed, CompressionMode.Compress))
            stream.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    private sealed class Server : HttpMessageHandler
    {
        public List<string> Requests { get; } = [];

        public byte[] Reply { get; set; } = [];

        public string? Cookie { get; set; }

        public int Failures { get; set; }

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Lets SendAsync return before the answer exists, as with a real server.
            await Task.Yield();
            var cookie = request.Headers.TryGetValues("Cookie", out var values) ? string.Join('|', values) : "";
            Requests.Add($"{request.RequestUri}|{cookie}|{request.Content!.Headers.ContentType}");
            // Counts down with each request: with 2, the first two requests fail and the third
            // finds 0 and is answered.
            if (Failures-- > 0)
                return new HttpResponseMessage(System.Net.HttpStatusCode.BadGateway);
            var response = new HttpResponseMessage { Content = new ByteArrayContent(Reply) };
            if (Cookie != null)
                response.Headers.TryAddWithoutValidation("Set-Cookie", Cookie);
            return response;
        }
    }
}
