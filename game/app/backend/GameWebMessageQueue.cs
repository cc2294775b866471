using System.Collections;
using System.Text;
using Engine;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Posts the requests to the server, keeps its session, and tries each request up to three times.</summary>
public class GameWebMessageQueue : Component, IWebMessageQueue
{
    public const int MaxResends = 3;

    private const string SessionCookie = "PHPSESSID";

    private readonly Queue<WebMessage> _finished = new();
    private Dictionary<string, string>? _cookies;
    private string _sessionId = "";

    /// <summary>Seconds after which a try counts as failed.</summary>
    public int Timeout { get; set; }

    public int MaxTimeout { get; set; }

    public void Init() => _ = ServiceLocator.Get<IMessageBus>().Subscribe<DeInitializeApplicationMessage>(OnDeInitializeApplication);

    public void Send(WebMessage message) => StartRoutine(SendRoutine(message));

    public void Resend(WebMessage message)
    {
        message.BuildPostData();
        message.tries++;
        Send(message);
    }

    public bool HasNewMessages() => _finished.Count > 0;

    public WebMessage Receive() => _finished.Dequeue();

    public void Reset()
    {
    }

    private IEnumerator SendRoutine(WebMessage message)
    {
        if (string.IsNullOrEmpty(message.postData))
            yield break;
        // Lets the server's developers follow the requests of their own game.
        if (_cookies != null && World.Settings.IsDevelopment)
            _cookies["XDEBUG_SESSION"] = "PHPSTORM";
        var url = _sessionId.Length > 0 ? $"{message.url}?{SessionCookie}={_sessionId}" : message.url!;
        var request = new WebRequest(url, Encoding.UTF8.GetBytes(message.postData)) { Gzip = true };
        request.RequestHeaders["Content-Type"] = "application/json";
        request.BuildCookie(_cookies);
        yield return request.Send(Timeout);

        if (request.Error == null)
        {
            KeepCookies(request.ResponseHeaders!["Set-Cookie"]);
            message.result = request.Result;
            message.status = WebExceptionStatus.Success;
            _finished.Enqueue(message);
        }
        else if (message.tries < MaxResends)
        {
            Resend(message);
        }
        else
        {
            message.error = request.Error;
            message.status = WebExceptionStatus.RequestCanceled;
            _finished.Enqueue(message);
        }
    }

    // The attributes of a cookie are kept and sent back like cookies; the server is used to it.
    private void KeepCookies(string? header)
    {
        if (header == null)
            return;
        _cookies ??= [];
        foreach (var part in header.Split(';', '\n'))
        {
            var pieces = part.Split('=');
            if (pieces.Length < 2)
                continue;
            _cookies[pieces[0]] = pieces[1];
            if (pieces[0] == SessionCookie)
                _sessionId = pieces[1];
        }
    }

    /// <summary>What is still on its way belongs to the session that has ended.</summary>
    private void OnDeInitializeApplication(DeInitializeApplicationMessage message)
    {
        StopRoutines();
        _finished.Clear();
    }
}
