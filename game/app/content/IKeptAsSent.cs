namespace Tuppets.App;

/// <summary>
/// A reply that is kept in the server's own words. A later version of the game may understand more of them than the one that
/// received them, while the checksum stays the same.
/// </summary>
public interface IKeptAsSent
{
    /// <summary>The whole reply; none once it is kept.</summary>
    string? SentText { get; set; }
}
