/*
 * Begins a sacrifice in the altar's slot, paid from the points that SacrificeProducts has laid up
 * and, where the recipe asks for it, from the player's crystals. Every condition on slot, amount,
 * stage, level and points is checked before anything is taken.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Faith;

public sealed class StartSacrifice : SacrificeCommand
{
    public required string product_sacrifice_id;
    public required int amount;

    public override object? Run()
    {
        var (altar, slot) = (Altar, Slot);
        var recipe = Tables.Row("products.product_sacrifice", product_sacrifice_id);
        if (slot.Started)
            throw new Refusal("another sacrifice is under way");
        if (amount < 1 || amount > altar.MaxSacrifices || (int)recipe["upgrade_stage"]! > altar.UpgradeStage || (int)recipe["evolevel"]! > Player.Level)
            throw new Refusal($"{amount} of {product_sacrifice_id} aren't possible yet");
        // The cost grows with the amount: 500 points less 3 times 120 leave 140. Exactly zero left
        // is still enough.
        var left = altar.SacrificeCurrent - (int)recipe["sacrifice_reduce"]! * amount;
        if (left < 0)
            throw new Refusal("too little lies on the altar");
        Player.Stock.Take(Stock.Crystals, (int)recipe["sacrifice_currency_premium"]! * amount);
        altar.SacrificeCurrent = left;
        slot.ProductSacrificeId = product_sacrifice_id;
        slot.Quantity = amount;
        // The amount stretches the time as well, so 3 sacrifices of 60 seconds end after 180.
        slot.EndTime = Call.Now + (long)recipe["duration"]! * amount;
        slot.Started = true;
        return null;
    }
}
