using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Short ways through the records that hang on one another.</summary>
public static class EquipmentExtensions
{
    /// <summary>None for what isn't clothing.</summary>
    public static IClothingTemplate? Clothing(this IEquipment? piece) => piece?.Template?.GetExtensionData<IClothingTemplate>();

    /// <inheritdoc cref="Clothing(IEquipment?)"/>
    public static IClothingTemplate? Clothing(this IProductTemplate? product) =>
        product?.GetExtensionData<IEquipmentTemplate>()?.GetExtensionData<IClothingTemplate>();

    /// <summary>Feed is used up by the portion, and nothing is left of it then.</summary>
    public static bool IsFeed(this IEquipmentTemplate template) => template.ProductTemplate.Categories.Contains(ProductCategory.AnimalFood);

    /// <summary>A pocket: it is reserved for nothing.</summary>
    public static bool IsGeneral(this IEmployeeInventorySlot slot) => !slot.Categories.Any();

    /// <summary>Its tile reads 100 %.</summary>
    public static bool IsAsNew(this IEquipment piece) => piece.Template is { } template && MathF.Ceiling(piece.Durability / template.Durability * 100) >= 100;

    public static bool IsForClothing(this IEmployeeInventorySlot slot) => slot.Categories.Contains(ProductCategory.Clothing);
}
