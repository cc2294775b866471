using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;

namespace Tuppets.Progress;

/// <summary>The record of something that has a present ready from time to time: a decoration, a pet, the building of an event.</summary>
public interface IChargingReward : IRandomRewardProvider
{
    /// <summary>None: it never gets ready.</summary>
    EpochTime? next_charge_time { get; set; }

    /// <summary>Each use makes the next wait longer.</summary>
    int times_used { get; set; }
}

public static class ChargingRewardExtensions
{
    public static bool IsCharged(this IChargingReward reward) => reward.next_charge_time?.GetRemainingSeconds() == 0;

    public static int GetChargeSeconds(this IChargingReward reward, int chargeTime) => Renewal.PresentWait(chargeTime, reward.times_used);

    /// <summary>Whether the basket takes the next present; if not, the player is told.</summary>
    public static bool CheckWarehouseSpace(this IChargingReward reward) => ServiceLocator.Get<IProductManager>().CheckWarehouseSpace(
        ProductUtils.Counts((reward.next_rewards ?? []).Where(next => next.Type == RewardType.Product).Select(next => (next.Param("product_id"), next.Number("amount")))));

    /// <summary>Goes on where another record of the same object stands.</summary>
    public static void TakeOver(this IChargingReward reward, IChargingReward other) =>
        (reward.next_charge_time, reward.next_rewards, reward.times_used) = (other.next_charge_time, other.next_rewards, other.times_used);

    /// <summary>Takes over the answer to the command that has created it.</summary>
    public static void ReadCreation(this IChargingReward reward, ExecutionBatchResult result)
    {
        var created = new CreateDecorationResult();
        if (result.data != null)
            RemoteServices.Converter.PopulateObject(created, result.data.ToString(Formatting.None), false);
        (reward.next_charge_time, reward.next_rewards, reward.times_used) = (created.NextChargeTime, created.NextRewards, created.TimesUsed);
    }
}
