namespace Tuppets.Server.Products;

/// <summary>So many of a product more, or fewer.</summary>
public sealed class ProductChanged
{
    public required string id;
    public required int amount;

    /// <summary>One line for each product, since limits hold for all of it.</summary>
    public static IEnumerable<ProductChanged> Summed(IEnumerable<ProductChanged> lines) =>
        lines.GroupBy(line => line.id).Select(same => new ProductChanged { id = same.Key, amount = same.Sum(line => line.amount) });
}
