namespace Tuppets.Core;

/// <summary>Carries requests to the server. The same message may be sent again.</summary>
public interface IWebMessageQueue
{
    void Init();

    /// <summary>Starts the transfer and returns at once.</summary>
    void Send(WebMessage message);

    bool HasNewMessages();

    /// <summary>Takes out the message that was finished first.</summary>
    WebMessage Receive();

    void Reset();

    int Timeout { get; set; }

    int MaxTimeout { get; set; }
}
