using Tuppets.Core;

namespace Tuppets.Progress;

public class RewardGrantedMessage(object sender, VOReward reward) : MessageBase(sender)
{
    public VOReward Reward { get; } = reward;
}

/// <summary>A reward that waited stands in the park now.</summary>
public class OnSubmitPendingRewardMessage(object sender, VOReward reward) : MessageBase(sender)
{
    public VOReward Reward { get; } = reward;
}
