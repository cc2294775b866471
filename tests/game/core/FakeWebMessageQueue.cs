/*
 * Holds outgoing messages in a list and hands finished ones back through a queue, in the order in
 * which the test answered or failed them.
 */
namespace Tuppets.Core.Tests;

/// <summary>A transport without a net: the test answers what was sent.</summary>
public sealed class FakeWebMessageQueue : IWebMessageQueue
{
    private readonly Queue<WebMessage> _finished = new();

    public List<WebMessage> Sent { get; } = [];

    public int Timeout { get; set; }

    public int MaxTimeout { get; set; }

    /// <summary>
    /// The message stays in Sent; only its result and status are set before it is queued for
    /// Receive.
    /// </summary>
    public void Answer(WebMessage message, string reply)
    {
        message.result = reply;
        message.status = WebExceptionStatus.Success;
        _finished.Enqueue(message);
    }

    public void Fail(WebMessage message, string error)
    {
        message.error = error;
        message.status = WebExceptionStatus.RequestCanceled;
        _finished.Enqueue(message);
    }

    public void Init()
    {
    }

    public void Send(WebMessage message) => Sent.Add(message);

    public bool HasNewMessages() => _finished.Count > 0;

    /// <summary>
    /// Throws on an empty queue, so HasNewMessages has to be asked first.
    /// </summary>
    public WebMessage Receive() => _finished.Dequeue();

    public void Reset()
    {
    }
}
