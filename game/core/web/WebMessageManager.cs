namespace Tuppets.Core;

/// <summary>Knows which call waits for which request, and sends failed ones again.</summary>
public class WebMessageManager
{
    private readonly IWebMessageQueue _transport;
    private readonly Dictionary<int, IAsyncCall> _calls = [];

    public WebMessageManager(IWebMessageQueue transport)
    {
        _transport = transport;
        transport.Init();
    }

    public int MaxRetries { get; set; } = 2;

    public int Timeout
    {
        set => _transport.Timeout = value;
    }

    public int MaxTimeout
    {
        set => _transport.MaxTimeout = value;
    }

    public void QueueMessage(IAsyncCall call, WebMessage message)
    {
        message.status = WebExceptionStatus.Success;
        message.tries = 1;
        _calls[message.requestId] = call;
        _transport.Send(message);
    }

    /// <summary>Nobody waits any longer for the requests that are under way.</summary>
    public void DropAll()
    {
        foreach (var call in _calls.Values)
            call.HandleDropped();
        _calls.Clear();
    }

    /// <summary>Hands over one finished message at most, so that no frame has to digest several replies.</summary>
    public void Dispatch()
    {
        if (!_transport.HasNewMessages())
            return;
        var message = _transport.Receive();
        if (!_calls.Remove(message.requestId, out var call))
            return;
        if (message.status == WebExceptionStatus.Success)
        {
            call.HandleResult(message, message.result!);
        }
        else if (message.tries < MaxRetries)
        {
            Logger.Log("[Resend:b]Retry remote call due to error " + message.error, LogLevel.Warning);
            message.tries++;
            _calls[message.requestId] = call;
            UpdateMessageToResend(message);
            _transport.Send(message);
        }
        else
        {
            call.HandleTimeout(message.error!);
            Logger.Log($"WebException ({message.status}) during calling {message.GetLogText()}: {message.error}", LogLevel.Error);
        }
    }

    /// <summary>Marks the message ids in the body as repeated.</summary>
    public static void UpdateMessageToResend(WebMessage message)
    {
        if (string.IsNullOrEmpty(message.postData))
            Logger.Log("[Resend:b]Need to resend message but cannot add retry message id ...", LogLevel.Warning);
        else
            message.postData = message.postData.Replace("msg_", "r_msg_");
    }
}
