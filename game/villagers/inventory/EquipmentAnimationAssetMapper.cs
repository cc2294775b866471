namespace Tuppets.Villagers;

/// <summary>Which model a figure holds when a clip asks for a type of tool.</summary>
public static class EquipmentAnimationAssetMapper
{
    /// <summary>The products of each type.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> TypeEquipmentMapping = new Dictionary<string, string[]>
    {
        ["hammer"] = ["product_stone_hammer", "product_marble_hammer"],
        ["axe"] = ["product_stone_axe", "product_marble_axe"],
        ["biface"] = ["product_biface"],
        ["shovel"] = ["product_wooden_shovel"],
        ["hinge"] = ["product_fishing_rod", "product_golden_fishing_rod"],
        ["knife"] = ["product_knife_stone", "product_knife_obsidian"],
    };

    /// <summary>The model of each product.</summary>
    public static readonly IReadOnlyDictionary<string, string> EquipmentAssetMapping = new Dictionary<string, string>
    {
        ["product_stone_hammer"] = "Hammer_Antler",
        ["product_marble_hammer"] = "product_marble_hammer",
        ["product_stone_axe"] = "product_stone_axe",
        ["product_marble_axe"] = "product_marble_axe",
        ["product_biface"] = "product_biface",
        ["product_wooden_shovel"] = "product_wooden_shovel",
        ["product_fishing_rod"] = "product_hinge",
        ["product_golden_fishing_rod"] = "product_golden_fishing_rod",
        ["product_knife_stone"] = "product_bone_knife",
        ["product_knife_obsidian"] = "product_bone_knife",
    };

    /// <summary>The model for a villager who carries nothing of that type.</summary>
    public static readonly IReadOnlyDictionary<string, string> DefaultAssetMapping = new Dictionary<string, string>
    {
        ["hammer"] = "Hammer_Antler",
        ["axe"] = "product_stone_axe",
        ["biface"] = "product_biface",
        ["shovel"] = "product_wooden_shovel",
        ["hinge"] = "product_hinge",
        ["knife"] = "product_bone_knife",
    };
}
