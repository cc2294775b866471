using Engine;

namespace Tuppets.App;

/// <summary>Marks the top object of something that a figure holds or wears.</summary>
public class AssetIdentifier : Component
{
    public string Identifier { get; set; } = "";
}
