/*
 * Sells an offer whose coins value is the price in crystals, and grants the rewards of the first
 * bracket whose level range, both ends included, holds the player's level.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Payment;

public sealed class BuyPrimedayItem() : OfferCommand("primeday_items")
{
    protected override long Price => (long)Offer["coins"]!;

    protected override void Deliver()
    {
        var bracket = Offer["evolevel_rewards"]!.FirstOrDefault(rewards => (int)rewards["min_evolevel"]! <= Player.Level && Player.Level <= (int)rewards["max_evolevel"]!)
            ?? throw new Refusal("it holds nothing for this level");
        Reward.Grant(Player, bracket["rewards"]);
    }
}
