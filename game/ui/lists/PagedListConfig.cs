using Engine;

namespace Tuppets.Ui;

/// <summary>Where a <see cref="PagedListProvider{Type, Comp}"/> puts its item views, how many there are, and what pages them.</summary>
public class PagedListConfig : Component
{
    public int ItemsPerPage { get; set; } = 1;

    public SceneObject Prefab { get; set; } = null!;

    public LayoutGroup LayoutGroup { get; set; } = null!;

    public PagerViewModel? Pager { get; set; }

    public SwipebarViewModel? Swipebar { get; set; }
}
