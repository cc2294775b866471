using Tuppets.App;

namespace Tuppets.Publisher;

/// <summary>The publisher's news feed.</summary>
public interface INewsLetterModule : IModule
{
    /// <summary>What the player does in the feed; closing it comes as <see cref="NewsEntityClosedPopUpEventArgs"/>.</summary>
    event EventHandler? UserClickHandler;

    /// <summary>The group may be empty.</summary>
    void AddNews(NewsGroupData group);

    void OpenNewsfeed();
}

public class NewsEntityClosedPopUpEventArgs(IReadOnlyList<INewsEntity> fetchedData) : EventArgs
{
    /// <summary>The entries that were shown.</summary>
    public IReadOnlyList<INewsEntity> FetchedData { get; } = fetchedData;
}
