/*
 * Turns units of a product into energy for the player, and refuses when the product has no energy
 * effect or fewer than one unit is asked for.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Potions;

/// <summary>Drinks one that gives energy.</summary>
public sealed class UsePotion : Command
{
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        var effects = Potion.Effects(Call, product_id, "energy").ToList();
        if (effects.Count == 0 || amount < 1)
            throw new Refusal($"{amount} of {product_id} give no energy");
        Player.Stock.Take(product_id, amount);
        // Effects add up before the amount multiplies them: effects of 5 and 10 with 3 units give
        // 45.
        Player.AddEnergy(effects.Sum(effect => (float)effect["amount"]!) * amount);
        return null;
    }
}
