using Engine;

namespace Tuppets.Buildings;

/// <summary>Tells which plans a tab of the build window stands for.</summary>
public class CategoryComponent : Component
{
    public ConstructionCategory Category;
}
