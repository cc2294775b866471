/*
 * Sorts products into kinds; a product may carry several, and features pick theirs by them.
 */
namespace Tuppets.Items;

public enum ProductCategory
{
    Food = 0,
    Material = 1,
    Tool = 2,
    AnimalFood = 3,
    Rotten = 4,
    Seed = 5,
    Weapon = 6,
    Potion = 7,
    Clothing = 8,
    Dye = 9,
    IgnoreWarehouseSpace = 10,
    Convertible = 11,
    PaintingBox = 12,
    Gem = 13,
}
