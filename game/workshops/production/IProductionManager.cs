using Tuppets.Items;

namespace Tuppets.Workshops;

public interface IProductionManager
{
    IProductConversion? GetConversion(string productConversionId);

    /// <summary>The first recipe that makes the product.</summary>
    IProductConversion? GetConversion(IProductTemplate template);
}
