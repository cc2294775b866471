using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>A recipe of a workshop.</summary>
public interface IProductConversion
{
    /// <summary>The template of the workshop.</summary>
    string BuildingId { get; }

    MongoId Id { get; }

    IEnumerable<IProductConversionEntry> ProductSources { get; }
}

/// <summary>A line of a recipe.</summary>
public interface IProductConversionEntry
{
    IProductTemplate Product { get; }

    int Quantity { get; }
}
