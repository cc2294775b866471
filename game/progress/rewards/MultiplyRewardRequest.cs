/*
 * Sells further grants of a reward for premium currency. The request names the reward and the
 * offer; once the command is added, the copies are granted and shown. A negative price counts as
 * 0, because the cast to uint would wrap it.
 */
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Progress;

/// <summary>Buys a reward again as often as an offer allows.</summary>
public class MultiplyRewardRequest(VOReward reward, VORewardMulitplier multiplier)
    : BasePaymentRequest<MultiplyRewardRequest>(new VOPrice((uint)Math.Max(0, multiplier.Price), Currency.Premium), 1)
{
    public override string CommandName => "buyMultiplyReward";

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("reward_type", reward.Type.ToString().ToLowerInvariant());
        data.Add("params", reward.Params);
        data.Add("multiplier_id", multiplier.Id);
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        // The copies must not bring up the offer again.
        reward.Params.Remove(RewardManager.MultiplierId);
        var copies = new List<VOReward>();
        // The reward itself counts as the first, so a factor of 3 adds two copies and a factor of
        // 1 none.
        for (var i = 0; i < multiplier.Factor - 1; i++)
            copies.Add(reward);
        var rewards = ServiceLocator.Get<IRewardManager>();
        rewards.GrantRewards(copies);
        rewards.ShowRewards(copies, null, false);
    }
}
