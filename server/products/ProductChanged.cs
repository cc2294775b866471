namespace Tuppets.Server.Products;

/// <summary>So many of a product more, or fewer.</summary>
public sealed class ProductChanged
{
    public required string id;
    public required int amount;
}
