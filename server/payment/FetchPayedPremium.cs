using Tuppets.Server.Calls;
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
        var payment = Player.Object(Pending, payment_id);
        Player.Stock.Add(Stock.Crystals, (int)payment["amount"]!);
        Reward.Grant(Player, payment["granted_rewards"]);
        Player.Documents.Remove(Pending, payment_id);
        return null;
    }
}
