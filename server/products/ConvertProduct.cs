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
        if (input < needed)
            throw new Refusal($"{needed} of {product_id} are needed");
        Player.Stock.Take(product_id, input);
        Player.Stock.Add((string)info["result"]!, input / needed * (int)info["result_amount"]!);
        return null;
    }
}
