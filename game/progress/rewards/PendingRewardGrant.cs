namespace Tuppets.Progress;

/// <summary>One wish of the player to place a reward that waits.</summary>
internal sealed class PendingRewardGrant(VOReward reward)
{
    public VOReward Reward { get; } = reward;

    /// <summary>The player has said yes: a second question about it changes nothing any more.</summary>
    public bool IsStarted { get; set; }
}
