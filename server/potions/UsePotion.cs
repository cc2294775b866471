using Tuppets.Server.Calls;

namespace Tuppets.Server.Potions;

/// <summary>Drinks one that gives energy.</summary>
public sealed class UsePotion : Command
{
    public required string product_id;
    public required int amount;

    public override object? Run()
    {
        var energy = Potion.Effects(Call, product_id, "energy").Sum(effect => (double)effect["amount"]!);
        Player.Stock.Take(product_id, amount);
        Player.AddEnergy(energy * amount);
        return null;
    }
}
