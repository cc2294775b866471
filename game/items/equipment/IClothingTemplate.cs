namespace Tuppets.Items;

/// <summary>Where a piece is worn.</summary>
public enum ClothingType
{
    None = 0,
    Accessory = 1,
    Cloth = 2,
    Shoe = 3,
    Bag = 4,
}

public enum ClothigMaterial
{
    Fur = 0,
    Leaf = 1,
    Leather = 2,
    Custom = 3,
    Zebra = 4,
    FlintStone = 5,
    Giraffe = 6,
    Leopard = 7,
    Cheetah = 8,
}

/// <summary>How a kind of clothing looks on a villager.</summary>
public interface IClothingTemplate : IEquipmentTemplateExtension
{
    ClothingType ClothingType { get; }

    ClothigMaterial ClothigMaterial { get; }

    /// <summary>The dye that gave it its colour; empty for one that isn't dyed.</summary>
    string DyeId { get; }

    /// <summary>What it was before it was dyed; empty for one that isn't.</summary>
    string UncoloredClothingId { get; }

    /// <summary>The part of the figure that it replaces, by the text before the first "_".</summary>
    string VariantId { get; }
}
