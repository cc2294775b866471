using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Payment;

/// <summary>A chest with more crystals in it than it costs, once for each player.</summary>
public sealed class BuyPremiumChest() : OfferCommand("premium_chest")
{
    protected override long Price => (long)Offer["premium_needed"]!;

    protected override void Deliver()
    {
        if (Player.Contains("premium_chests", template_id) || Player.Level <= (int)Offer["min_evolevel"]!)
            throw new Refusal("the chest isn't for this player");
        ((JArray)Player.User["premium_chests"]!).Add(template_id);
        Player.Stock.Add(Stock.Crystals, (int)Offer["premium_rewarded"]!);
    }
}
