using Newtonsoft.Json;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>A line of a recipe or an idea.</summary>
public interface IProductConversionEntry
{
    string ProductId { get; }

    /// <summary>None when the catalogue doesn't know it.</summary>
    IProductTemplate? Product { get; }

    IProductConversion? ProductConversion { get; }

    int Quantity { get; }
}

public class VOProductConversionEntry : IProductConversionEntry
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    public int Quantity { get; set; }

    [JsonIgnore]
    public IProductTemplate? Product { get; set; }

    [JsonIgnore]
    public IProductConversion? ProductConversion { get; set; }
}

public static class ProductConversionEntries
{
    public static void Link(this List<VOProductConversionEntry>? lines, IProductManager products) => lines?.ForEach(line => line.Product = products.GetTemplate(line.ProductId));

    public static bool AreInStock(this IEnumerable<IProductConversionEntry> lines, int quantity) =>
        lines.All(line => ServiceLocator.Get<IProductManager>().GetProductCount(line.ProductId) >= line.Quantity * quantity);

    /// <summary>What so many units come to; unknown products are left out.</summary>
    public static List<ProductCount> Times(this IEnumerable<IProductConversionEntry> lines, int quantity) =>
        [.. lines.Where(line => line.Product != null).Select(line => new ProductCount { Product = line.Product!, Count = line.Quantity * quantity })];

    /// <summary>What so many units come to, as the stock and the server count it.</summary>
    public static List<ProductChanged> Changes(this IEnumerable<IProductConversionEntry> lines, int quantity) =>
        [.. lines.Select(line => new ProductChanged { ProductId = line.ProductId, Amount = line.Quantity * quantity })];
}
