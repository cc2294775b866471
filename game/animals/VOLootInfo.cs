namespace Tuppets.Animals;

/// <summary>What a hunted animal leaves.</summary>
public class VOLootInfo
{
    public List<VOLoot> Loot { get; set; } = [];
}
