namespace Tuppets.Publisher;

/// <summary>A page of the feed, or a group of them.</summary>
public interface INewsEntity
{
    /// <summary>A <see cref="Park.MongoId"/> for what comes from the game's server.</summary>
    object Id { get; }

    bool AlreadyFetched { get; set; }
}

public class NewsPage : INewsEntity
{
    public required object Id { get; init; }

    public List<string> Titles { get; init; } = [];

    public List<string> Descriptions { get; init; } = [];

    public List<string>? Links { get; init; }

    /// <summary>Addresses.</summary>
    public List<string> Images { get; init; } = [];

    public string LayoutGroup { get; init; } = "";

    public DateTime EndTime { get; init; }

    public int Priority { get; init; }

    public bool FetchAfterReading { get; init; }

    public bool AlreadyFetched { get; set; }
}
