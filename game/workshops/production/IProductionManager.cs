using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Workshops;

/// <summary>Knows the recipes, and asks the player where a workshop's job costs or loses something.</summary>
public interface IProductionManager
{
    /// <summary>Those of a festival only while it lasts.</summary>
    IEnumerable<IProductConversion> GetProductConversionsForBuilding(string buildingTemplateId);

    IProductConversion? GetConversion(string productConversionId);

    /// <summary>The first recipe that makes the product.</summary>
    IProductConversion? GetConversion(IProductTemplate template);

    IEnumerable<ProductCount> GetMissingProducts(IProductConversion conversion, int quantity);

    void CancelProduction(IProductionSlot slot, GameEntity building, bool showConfirmation);

    void StartProduction(IProductionSlot slot, GameEntity building);

    /// <summary>Offers the rest of the work for crystals.</summary>
    void AccelerateProduction(IProductionSlot slot);
}
