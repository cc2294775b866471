namespace Tuppets.Items;

/// <summary>So many of a product.</summary>
public class ProductCount
{
    public IProductTemplate Product { get; set; } = null!;

    public int Count { get; set; }
}
