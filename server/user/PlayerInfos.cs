namespace Tuppets.Server.User;

/// <summary>What the game tells about itself and its machine at a login.</summary>
public sealed class PlayerInfos
{
    public string? client_version;
    public string? language;
    public string? platform;
    public string? hardware;
    public string? client_os;
    public string? client_store;
}
