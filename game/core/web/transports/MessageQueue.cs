/*
 * Posts queued messages over HTTP from a background thread and hands them back with a reply or an
 * error. Send puts a message into _outgoing; the thread that Init starts takes it out, Transfer
 * fills in its result or error and its status, and the message moves on to _incoming. The caller
 * polls HasNewMessages and then calls Receive. Messages sent before Init wait in _outgoing until a
 * worker runs.
 */
using System.Collections.Concurrent;
using System.IO;
using System.Net;
using System.Net.Http;
using System.Text;
using System.Threading;

namespace Tuppets.Core;

/// <summary>Sends requests one after the other on a thread of its own. Log and converter belong to the game's thread, so the worker uses neither.</summary>
public sealed class MessageQueue : IWebMessageQueue, IDisposable
{
    // One for all, and with it the cookies.
    private static readonly Lazy<HttpClient> _client = new(() =>
        new HttpClient(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.GZip }) { Timeout = TimeSpan.FromSeconds(30) });

    private readonly ConcurrentQueue<WebMessage> _incoming = new();
    private readonly BlockingCollection<WebMessage> _outgoing = [];
    private readonly ConcurrentBag<CancellationTokenSource> _workers = [];

    /// <summary>Raised on the worker's thread, with the request's id.</summary>
    public static event Action<int>? RequestSent;

    /// <summary>Raised on the worker's thread, with the request's id and the reply.</summary>
    public static event Action<int, string>? RequestResponded;

    public int Timeout { get; set; }

    public int MaxTimeout { get; set; }

    public void Init()
    {
        // Every call starts one more thread on the same two queues, so requests go out strictly
        // one after the other only while a single worker runs.
        var worker = new CancellationTokenSource();
        _workers.Add(worker);
        new Thread(() => Work(worker.Token)) { IsBackground = true, Name = nameof(MessageQueue) }.Start();
    }

    public void Send(WebMessage message)
    {
        Logger.Log("[MessageQueuePost] " + message.GetLogText());
        _outgoing.Add(message);
    }

    public bool HasNewMessages() => !_incoming.IsEmpty;

    public WebMessage Receive()
    {
        // An empty queue is an error here, so ask HasNewMessages first. Failed messages are
        // returned like the others; the caller tells them apart by status.
        if (!_incoming.TryDequeue(out var message))
            throw new InvalidOperationException("No message has come.");
        if (message.status == WebExceptionStatus.Success)
            Logger.Log("[MessageQueueResp] " + message.result);
        return message;
    }

    /// <summary>Stops the workers; a request that is under way comes back as cancelled.</summary>
    public void Reset()
    {
        // Cancelling wakes a worker that waits for a message and breaks off a running request.
        // Messages still in _outgoing stay there for the worker of the next Init.
        while (_workers.TryTake(out var worker))
            worker.Cancel();
    }

    public void Dispose() => Reset();

    public void Log(string text) => Logger.Log($"[MessageQueue] ({Environment.CurrentManagedThreadId}): {text}");

    private void Work(CancellationToken end)
    {
        try
        {
            foreach (var message in _outgoing.GetConsumingEnumerable(end))
            {
                Transfer(message, end);
                // Queued only after Transfer has written its last field, so the receiving thread
                // never sees a half-filled message.
                _incoming.Enqueue(message);
            }
        }
        catch (OperationCanceledException)
        {
            // Reset while it waited.
        }
    }

    private static void Transfer(WebMessage message, CancellationToken end)
    {
        try
        {
            // Handlers run inside the try: one that throws makes the message fail, even if the
            // reply has already come.
            RequestSent?.Invoke(message.requestId);
            var reply = Post(message, end);
            RequestResponded?.Invoke(message.requestId, reply);
            (message.result, message.status) = (reply, WebExceptionStatus.Success);
        }
        catch (Exception failure)
        {
            (message.error, message.status) = (failure.Message, StatusOf(failure));
        }
    }

    private static string Post(WebMessage message, CancellationToken end)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, message.url) { Content = new ByteArrayContent(Encoding.UTF8.GetBytes(message.postData ?? "")) };
        request.Headers.ExpectContinue = false;
        foreach (var (name, value) in message.headers)
            request.Headers.Add(name, value);
        // Content-Type is a content header, which the request's own header collection refuses.
        // With null, none is sent, as ByteArrayContent sets none itself.
        if (message.contentType != null)
            request.Content.Headers.Add("Content-Type", message.contentType);
        // Blocks until the whole body is buffered, so the client's 30 seconds cover the body too.
        using var response = _client.Value.Send(request, end);
        // A reply such as 404 throws here with its StatusCode set, which StatusOf turns into
        // ProtocolError.
        using var reader = new StreamReader(response.EnsureSuccessStatusCode().Content.ReadAsStream(end));
        return reader.ReadToEnd();
    }

    /// <summary>
    /// The first matching arm wins, so the narrow cases must stay above the broad ones. HttpClient
    /// reports its own timeout as a cancellation with a TimeoutException inside, giving Timeout; a
    /// cancellation by Reset lacks it and falls through to RequestCanceled.
    /// </summary>
    private static WebExceptionStatus StatusOf(Exception failure) => failure switch
    {
        HttpRequestException { StatusCode: not null } => WebExceptionStatus.ProtocolError,
        HttpRequestException { HttpRequestError: HttpRequestError.NameResolutionError } => WebExceptionStatus.NameResolutionFailure,
        HttpRequestException { HttpRequestError: HttpRequestError.ConnectionError } => WebExceptionStatus.ConnectFailure,
        HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError } => WebExceptionStatus.SecureChannelFailure,
        OperationCanceledException { InnerException: TimeoutException } => WebExceptionStatus.Timeout,
        OperationCanceledException or IOException or { InnerException: IOException } => WebExceptionStatus.RequestCanceled,
        _ => WebExceptionStatus.UnknownError,
    };
}
