using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Where the portal is, and the key by which it knows the game.</summary>
public record PortalConnectionData(string BaseEndpoint, string AppKey)
{
    public static PortalConnectionData GetDefault(IConfig config) => new(config.GetValue("portal/endpoint") ?? "", config.GetValue("portal/key") ?? "");
}
