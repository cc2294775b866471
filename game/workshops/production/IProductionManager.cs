namespace Tuppets.Workshops;

public interface IProductionManager
{
    IProductConversion? GetConversion(string productConversionId);
}
