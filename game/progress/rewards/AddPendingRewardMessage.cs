using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>A reward waits until the player finds a place for it.</summary>
public class AddPendingRewardMessage(object sender, VOReward reward, Action<VOReward> onClick) : MessageBase(sender)
{
    public VOReward Reward { get; } = reward;

    public Action<VOReward> OnClick { get; } = onClick;
}
