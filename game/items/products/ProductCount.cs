namespace Tuppets.Items;

/// <summary>So many of a product.</summary>
public class ProductCount
{
    public IProductTemplate Product { get; set; } = null!;

    public int Count { get; set; }

    /// <summary>Shown instead of the number where it isn't known yet.</summary>
    public string? UnlockableProductText { get; set; }
}

/// <summary>So many of a product, and how many the player has.</summary>
public class ProductUserCount : ProductCount
{
    public int UserCount { get; set; }
}
