using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>Grants a reward of the type for which it was registered.</summary>
public delegate void RewardHandler(Dictionary<string, string> parameters);

/// <summary>The one way by which the game grants rewards.</summary>
public interface IRewardManager
{
    void GrantRewards(IEnumerable<IReward>? rewards);

    void GrantRewards(IEnumerable<VOReward>? rewards);

    /// <summary>The first handler of a type stays.</summary>
    void AddRewardHandler(RewardType type, RewardHandler handler);

    /// <summary>Lets the player place a reward that waits.</summary>
    void GrantPendingReward(VOReward reward);

    /// <summary>Lets what was won fly to where it is counted. Nothing is granted.</summary>
    /// <param name="entity">Where it comes from; none: the middle of the screen.</param>
    /// <param name="showEffectImmediately">True: also while a popup is open.</param>
    void ShowRewards(List<IReward> templateRewards, GameEntity? entity, bool showEffectImmediately);

    void ShowRewards(List<VOReward> templateRewards, GameEntity? entity, bool showEffectImmediately);

    void GrantTimeSkipReward(VOReward reward, ITimeSkipable target);

    /// <summary>Whether an offer to multiply it belongs to the reward, running or not.</summary>
    bool RewardHasMultiplier(VOReward reward);

    bool RewardHasActiveMultiplier(VOReward reward);
}
