/*
 * Shows how many films have been watched out of the most allowed, follows the data's event and
 * removes itself once none is left.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>Offers a film, and counts those seen today.</summary>
public class AdVideoActionButton : DataButton<UserAdInfos>
{
    public Label TxtCounter = null!;

    public override int Priority => 0;

    public override void SetData(UserAdInfos data, IMessageBus messageBus)
    {
        base.SetData(data, messageBus);
        data.EventWatchedVideo += OnWatched;
        ShowCount(data.VideosLeft);
    }

    /// <summary>
    /// Otherwise the data's event would go on calling a destroyed button.
    /// </summary>
    protected override void OnDestroyed() => Data?.EventWatchedVideo -= OnWatched;

    private void OnWatched(int videosLeft)
    {
        if (videosLeft > 0)
            ShowCount(videosLeft);
        else
            RemoveSelf();
    }

    /// <summary>
    /// With 5 as the most and 3 left it reads "2/5".
    /// </summary>
    private void ShowCount(int videosLeft) => TxtCounter.Text = FormattableString.Invariant($"{Data.MaxVideos - videosLeft}/{Data.MaxVideos}");
}
