using Tuppets.Server.Calls;
using Tuppets.Server.Notifications;
using Tuppets.Server.Products;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Payment;

/// <summary>The player has seen a purchase arrive; it is credited once.</summary>
public sealed class FetchPayedPremium : Command
{
    public const string Pending = "pending_payments";

    public required string payment_id;

    public override object? Run()
    {
        // The game answers every listing, and a second one may have left before its first answer came.
        if (Player.Documents.Find(Pending, payment_id) is not { } payment)
            return null;
        Player.Stock.Add(Stock.Crystals, (int)payment["amount"]!);
        Reward.Grant(Player, payment["granted_rewards"]);
        Player.Documents.Remove(Pending, payment_id);
        // The popup that announces a payment doesn't report itself as seen.
        Notification.MarkFetched(Player, payment_id);
        return null;
    }
}
