using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>Hands over a present that has charged and starts the next wait, whose true end the answer brings.</summary>
/// <param name="chargeTime">Seconds of a wait before any use.</param>
/// <param name="entity">Where the present flies from.</param>
public abstract class CollectChargedRewardCommand(IChargingReward reward, int chargeTime, GameEntity entity) : GrantRandomRewardCommand(reward, entity)
{
    /// <summary>False: the waits don't grow.</summary>
    protected virtual bool CountsUse => true;

    /// <summary>False: no <see cref="DecoRewardCollectedMessage"/>.</summary>
    protected virtual bool IsAnnounced => true;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        var response = new CollectDecorationRewardResponse();
        if (result.data != null)
            RemoteServices.Converter.PopulateObject(response, result.data.ToString(Formatting.None), false);
        reward.next_charge_time = response.NextChargeTime;
    }

    protected override void ExecuteCommand()
    {
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        if (CountsUse)
            reward.times_used++;
        reward.next_charge_time = EpochTime.FromDelta(reward.GetChargeSeconds(chargeTime));
        if (IsAnnounced)
            MessageBus.Publish(new DecoRewardCollectedMessage(this));
    }
}

/// <summary>The present of a decoration or of an event's building was collected, in the park or in the cave.</summary>
public class DecoRewardCollectedMessage(object sender) : MessageBase(sender);
