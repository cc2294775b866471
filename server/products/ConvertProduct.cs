using Tuppets.Server.Calls;

namespace Tuppets.Server.Products;

/// <summary>Puts several of one thing together to another one.</summary>
public sealed class ConvertProduct : Command
{
    public required string product_id;
    public required int input;

    public override object? Run()
    {
        var info = Tables.Product(product_id)["convertible_info"] ?? throw new Refusal(product_id + " can't be converted");
        var needed = (int)info["required_amount"]!;
        // The game sends whole batches, and what is left over would be lost.
        if (input < needed || input % needed != 0)
            throw new Refusal($"{product_id} is converted by {needed}, not by {input}");
        Player.Stock.Take(product_id, input);
        Player.Stock.Add((string)info["result"]!, input / needed * (int)info["result_amount"]!);
        return null;
    }
}
