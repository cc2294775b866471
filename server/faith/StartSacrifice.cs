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
        if ((bool)slot["started"]!)
            throw new Refusal("another sacrifice is under way");
        if (amount < 1 || amount > (int)altar["max_sacrifices"]! || (int)recipe["upgrade_stage"]! > (int)altar["upgrade_stage"]! || (int)recipe["evolevel"]! > Player.Level)
            throw new Refusal($"{amount} of {product_sacrifice_id} aren't possible yet");
        var left = (int)altar["sacrifice_current"]! - (int)recipe["sacrifice_reduce"]! * amount;
        if (left < 0)
            throw new Refusal("too little lies on the altar");
        Player.Stock.Take(Stock.Crystals, (int)recipe["sacrifice_currency_premium"]! * amount);
        altar["sacrifice_current"] = left;
        slot["product_sacrifice_id"] = product_sacrifice_id;
        slot["quantity"] = amount;
        slot["completion_time"] = Call.Now + (long)recipe["duration"]! * amount;
        slot["started"] = true;
        return null;
    }
}
