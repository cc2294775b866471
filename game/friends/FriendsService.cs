using Tuppets.Core;

namespace Tuppets.Friends;

/// <summary>The way to the server's friend lists. The server keeps none, and a call that it doesn't know would end the session.</summary>
public class FriendsService(IRemoteServices remoteServices)
{
    public IRemoteServices RemoteServices { get; } = remoteServices;
}
