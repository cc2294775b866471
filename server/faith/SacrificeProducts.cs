/*
 * Turns products from the player's stock into offering points on the altar, each piece worth its
 * sacrifice_value. Both refusals come before the stock is touched.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Faith;

/// <summary>Lays things down at the altar.</summary>
public sealed class SacrificeProducts : SacrificeCommand
{
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        var altar = Altar;
        var value = (int)Tables.Product(product_id)["sacrifice_value"]!;
        if (value < 1)
            throw new Refusal(product_id + " is no worthy gift");
        if (altar.SacrificeCurrent >= altar.SacrificeSpace)
            throw new Refusal("the altar is full");
        Player.Stock.Take(product_id, amount);
        // What goes beyond the space is lost: with 90 of 100 on the altar, 5 pieces worth 4 each
        // are all taken and leave it at 100.
        altar.SacrificeCurrent = Math.Min(altar.SacrificeCurrent + amount * value, altar.SacrificeSpace);
        return null;
    }
}
