using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>A popup that shows what the player has just been given. As it closes, that flies to its counters.</summary>
public abstract class RewardsNotification<T> : AbstractNotification<T>
    where T : class, INotificationData
{
    public RewardViewModel RewardPrefab = null!;

    /// <summary>From a source of its own: the common one is busy with whatever has earned the popup.</summary>
    protected void PlaySound(string name) => _serviceLocator.GetService<ISoundManager>().PlaySound(name, Get<SoundSource>() ?? Object.Add<SoundSource>(), true);

    /// <returns>Whether there is anything to show.</returns>
    protected bool ShowGiven(SceneObject list, IEnumerable<IReward>? rewards)
    {
        var tiles = RewardViewModel.Fill(list, RewardPrefab, rewards);
        FlyOnClose(tiles);
        return tiles.Count > 0;
    }

    protected void FlyOnClose(List<RewardViewModel> tiles) => _onClose = _ =>
    {
        foreach (var tile in tiles)
        {
            if (tile.Reward is VOReward reward)
                RewardFlight.Start(_bus, reward, tile.Object.Position);
        }
    };
}
