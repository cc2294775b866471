namespace Tuppets.Core;

/// <summary>One service of the server; its derived classes have a call object for each method.</summary>
public class BaseService(IRemoteServices remoteServices, string name)
{
    public IRemoteServices RemoteServices { get; } = remoteServices;

    public string Name { get; } = name;

    public string BuildUrl(string methodUrl) => RemoteServices.Endpoint + methodUrl;
}
