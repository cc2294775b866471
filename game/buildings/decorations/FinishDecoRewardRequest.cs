/*
 * Lets the player pay to end a decoration's wait, by mapping the completion time of the general
 * request onto the record's next_charge_time and updating sparkle and panel when it finishes.
 */
using Tuppets.App;
using Tuppets.Shop;
using Tuppets.Tutorial;

namespace Tuppets.Buildings;

/// <summary>Buys the rest of a decoration's wait. The next tap collects.</summary>
public class FinishDecoRewardRequest(IPrice price, DecorationDataProvider decoration) : FinishNowRequest<FinishDecoRewardRequest>(price)
{
    public override string CommandName => "finishDecoReward";

    protected override EpochTime? CompletionTime
    {
        get => decoration.Data.next_charge_time;
        set => decoration.Data.next_charge_time = value;
    }

    /// <summary>
    /// The decoration may have left the park since the request was made.
    /// </summary>
    protected override bool IsWorthBuying => !decoration.IsGone && base.IsWorthBuying;

    protected override void Finish()
    {
        base.Finish();
        // Checks at once rather than at the next simulation update.
        decoration.CheckSparkle();
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(DecorationIngameInfo), decoration.Owner, true));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", decoration.Id);
    }
}
