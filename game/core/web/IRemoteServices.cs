namespace Tuppets.Core;

/// <summary>The gateway through which every call reaches the server.</summary>
public interface IRemoteServices
{
    WebMessage CreateMessage();

    string Endpoint { get; set; }

    void QueueMessage(IAsyncCall call, WebMessage message);
}
