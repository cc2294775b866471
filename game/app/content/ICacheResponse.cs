namespace Tuppets.App;

/// <summary>A reply that stays out when what the client has kept is still right.</summary>
public interface ICacheResponse
{
    bool ChecksumMatches { get; }

    string Checksum { get; }
}
