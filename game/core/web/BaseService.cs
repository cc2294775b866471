namespace Tuppets.Core;

/// <summary>One service of the server; its derived classes have a call object for each method.</summary>
public class BaseService(IRemoteServices remoteServices, string name)
{
    public IRemoteServices RemoteServices { get; } = remoteServices;

    public string Name { get; } = name;

    public string BuildUrl(string methodUrl) => RemoteServices.Endpoint + methodUrl;

    /// <summary>Sends a request whose outcome reaches the handlers of the call.</summary>
    protected void Send<T>(AsyncCall<T> call, params object?[] parameters)
    {
        var message = RemoteServices.CreateMessage();
        call.PrepareMessage(message, parameters);
        RemoteServices.QueueMessage(call, message);
    }
}
