namespace Tuppets.Progress;

/// <summary>Grants a reward of the type for which it was registered.</summary>
public delegate void RewardHandler(Dictionary<string, string> parameters);

/// <summary>The one way by which the game grants rewards.</summary>
public interface IRewardManager
{
    void GrantRewards(IEnumerable<IReward> rewards);

    void GrantRewards(IEnumerable<VOReward> rewards);

    /// <summary>The first handler of a type stays.</summary>
    void AddRewardHandler(RewardType type, RewardHandler handler);

    /// <summary>Lets the player place a reward that waits.</summary>
    void GrantPendingReward(VOReward reward);
}
