using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>Fills its object, a row, with the tools that would do for some work.</summary>
public class ToolRow : Component
{
    private const string Tile = "Prefabs/UI/Kit/ToolTile";

    /// <summary>Hidden where hands are enough.</summary>
    public SceneObject? RequiredToolArea;

    public void Show(IEnumerable<ActivityType>? activityTypes)
    {
        var tools = ServiceLocator.Get<IEquipmentManager>().GetEquipmentForActivityTypes(activityTypes).ToList();
        RequiredToolArea?.SetActive(tools.Count > 0);
        Object.DestroyChildren();
        foreach (var tool in tools)
            World.Assets.Load<Template>(Tile)!.Build(Object).GetBelow<ProductImage>(true)!.Product = tool.ProductTemplate;
    }
}
