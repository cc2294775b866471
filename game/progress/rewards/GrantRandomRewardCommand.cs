using System.Numerics;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Collects loot that was rolled in advance. The answer brings that of the next time.</summary>
/// <param name="entity">Where the loot flies from.</param>
public abstract class GrantRandomRewardCommand(IRandomRewardProvider randomRewardProvider, GameEntity entity) : AbstractCommand
{
    /// <summary>False: the loot stays where it is.</summary>
    protected bool _grantRandomReward = true;

    /// <summary>Where the entity is seen on the interface.</summary>
    protected virtual Vector3 UiPosition => new(WorldGUIUtils.Cell2UIPosition(entity.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        var response = new RandomRewardResponse();
        if (result.data != null)
            RemoteServices.Converter.PopulateObject(response, result.data.ToString(Formatting.None), false);
        randomRewardProvider.next_rewards = response.NextRewards;
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        if (!_grantRandomReward)
            return;
        if (randomRewardProvider.next_rewards is { Count: > 0 } loot)
        {
            var rewards = ServiceLocator.Get<IRewardManager>();
            loot.RemoveAll(reward => rewards.RewardHasMultiplier(reward) && !rewards.RewardHasActiveMultiplier(reward));
            rewards.GrantRewards(loot);
            ShowRewards(UiPosition);
        }

        randomRewardProvider.next_rewards = null;
    }

    protected virtual void ShowRewards(Vector3 uiPosition)
    {
        foreach (var reward in randomRewardProvider.next_rewards?.Where(reward => reward.Type != RewardType.Premium) ?? [])
            RewardFlight.Start(MessageBus, reward, uiPosition, reward.Type is RewardType.Energy or RewardType.Product);
    }
}
