using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>How many films the player may still watch for a reward today.</summary>
public class UserAdInfos(int maxVideos, int videosLeft)
{
    /// <summary>Tells how many are left.</summary>
    public event Action<int>? EventWatchedVideo;

    public int MaxVideos { get; } = maxVideos;

    public int VideosLeft { get; private set; } = videosLeft;

    public void WatchVideo(int videosLeft)
    {
        VideosLeft = videosLeft;
        EventWatchedVideo?.Invoke(videosLeft);
    }
}

public class AddAdVideoButtonMessage(object sender, UserAdInfos data, Action<UserAdInfos> onClick) : MessageBase(sender)
{
    public UserAdInfos Data { get; } = data;

    public Action<UserAdInfos> OnClick { get; } = onClick;
}
