using System.Diagnostics;
using System.Net.Http;

namespace Engine;

/// <summary>Web requests. They travel beside the game; their answers are seen at the beginning of a frame.</summary>
public sealed class Web : WorldSystem
{
    private readonly List<WebRequest> _running = [];
    private HttpClient _client = MakeClient(null);

    // For every client in the program, made here or not.
    static Web() => HttpClient.DefaultProxy = new ProxyForOthers(HttpClient.DefaultProxy);

    /// <summary>
    /// For worlds whose frames run faster than the clock: the game waits a moment for each answer, so that time-outs don't strike before a
    /// real server could speak, and that every run gets them in the same frame and order.
    /// </summary>
    public bool HoldsFrames { get; set; }

    /// <summary>How long that moment is.</summary>
    public TimeSpan FirstHold { get; set; } = TimeSpan.FromMilliseconds(400);

    /// <summary>Seconds of the real clock for which one request may do so. Tests of servers that never answer need only a few.</summary>
    public double LongestHold { get; set; } = double.MaxValue;

    /// <summary>Lets tests answer in place of the network.</summary>
    public void UseHandler(HttpMessageHandler handler) => _client = MakeClient(handler);

    public WebRequest Get(string url, IReadOnlyDictionary<string, string>? headers = null, float timeout = 0) =>
        Send(HttpMethod.Get, url, null, headers, timeout);

    public WebRequest Post(string url, byte[] body, IReadOnlyDictionary<string, string>? headers = null, float timeout = 0) =>
        Send(HttpMethod.Post, url, new ByteArrayContent(body), headers, timeout);

    public WebRequest PostForm(string url, IReadOnlyDictionary<string, string> fields, float timeout = 0) =>
        Send(HttpMethod.Post, url, new FormUrlEncodedContent(fields), null, timeout);

    public override void ReadInput()
    {
        if (HoldsFrames)
            _running.ForEach(Hold);
        for (var i = _running.Count - 1; i >= 0; i--)
        {
            _running[i].Poll(World.Time.RealDelta);
            if (_running[i].IsDone)
                _running.RemoveAt(i);
        }
    }

    public override void Dispose()
    {
        foreach (var request in _running)
            request.Abort();
        _client.Dispose();
        base.Dispose();
    }

    /// <summary>Waits until all that is on its way has been answered; false if that takes longer.</summary>
    internal bool AwaitAnswers(TimeSpan longest)
    {
        var start = Stopwatch.GetTimestamp();
        return _running.TrueForAll(request =>
            request.Task.IsCompleted || (longest - Stopwatch.GetElapsedTime(start) is { Ticks: > 0 } left && ((IAsyncResult)request.Task).AsyncWaitHandle.WaitOne(left)));
    }

    private WebRequest Send(HttpMethod method, string url, HttpContent? body, IReadOnlyDictionary<string, string>? headers, float timeout)
    {
        var message = new HttpRequestMessage(method, new Uri(url, UriKind.RelativeOrAbsolute)) { Content = body };
        message.Headers.ExpectContinue = false;
        foreach (var (name, value) in headers ?? new Dictionary<string, string>())
        {
            if (!message.Headers.TryAddWithoutValidation(name, value) && body != null)
            {
                body.Headers.Remove(name);
                body.Headers.TryAddWithoutValidation(name, value);
            }
        }
        var request = new WebRequest(_client, message, timeout);
        _running.Add(request);
        if (HoldsFrames)
            Hold(request);
        return request;
    }

    // After a first wait the frames run no faster than the real clock for as long as a request is on its way.
    private void Hold(WebRequest request)
    {
        if (request.HeldSeconds >= LongestHold)
            return;
        var wait = request.HeldSeconds > 0 ? TimeSpan.FromSeconds(World.Time.RealDelta) : FirstHold;
        ((IAsyncResult)request.Task).AsyncWaitHandle.WaitOne(wait);
        request.HeldSeconds += wait.TotalSeconds;
    }

    private static HttpClient MakeClient(HttpMessageHandler? handler) => new(handler ?? new SocketsHttpHandler
    {
        UseCookies = false,
        AutomaticDecompression = System.Net.DecompressionMethods.None,
        ConnectTimeout = TimeSpan.FromSeconds(15),
    })
    {
        Timeout = System.Threading.Timeout.InfiniteTimeSpan,
    };
}
