/*
 * Brings a product from the player's stock to a construction site. The new count is checked before
 * the stock is touched, so a refused delivery costs nothing.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Construction;

public sealed class AddMaterialToConstruction : Command
{
    public required string construction_instance_id;
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        var resource = Site.Of(Player, construction_instance_id).Resources.FirstOrDefault(resource => (string?)resource["product_id"] == product_id)
            ?? throw new Refusal($"no {product_id} is needed there");
        var count = (int)resource["count"]! + amount;
        // With 3 of 5 brought, an amount of 2 is accepted and 3 is refused.
        if (count > (int)resource["needed"]!)
            throw new Refusal($"{count} of {product_id} are more than are needed");
        Player.Stock.Take(product_id, amount);
        resource["count"] = count;
        return null;
    }
}
