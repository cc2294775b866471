using System.Net;

namespace Engine;

/// <summary>The system's proxy for whatever lies elsewhere. It can't reach what runs on this machine, such as the game's own server.</summary>
internal sealed class ProxyForOthers(IWebProxy usual) : IWebProxy
{
    public ICredentials? Credentials
    {
        get => usual.Credentials;
        set => usual.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : usual.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || usual.IsBypassed(host);
}
