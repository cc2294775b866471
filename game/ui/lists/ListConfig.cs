using Engine;

namespace Tuppets.Ui;

/// <summary>Where a <see cref="ListProvider{Type, Comp}"/> puts its rows, and what they look like.</summary>
public class ListConfig : Component
{
    public SceneObject Prefab { get; set; } = null!;

    public LayoutGroup LayoutGroup { get; set; } = null!;
}
