using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>What a swipe list looks like: its item views, its pages, and how they lie.</summary>
public class SwipeListConfig : Component
{
    public int ItemsPerPage { get; set; } = 1;

    /// <summary>One item view.</summary>
    public SceneObject Prefab { get; set; } = null!;

    /// <summary>One page: a rectangle with a grid.</summary>
    public SceneObject? PagePrefab { get; set; }

    /// <summary>Pages lie side by side; else below each other.</summary>
    public bool IsHorizontalScrollView { get; set; } = true;

    public Vector2 Spacing { get; set; }

    public Vector2 CellSize { get; set; }

    public GridCorner StartCorner { get; set; }

    public LayoutAlign ChildAlignment { get; set; }

    public UpdatableWrapContent? ContentWrapper { get; set; }

    public SwipeListPager? Pager { get; set; }

    public bool EnableSwipe { get; set; } = true;

    internal GridAxis StartAxis => IsHorizontalScrollView ? GridAxis.Horizontal : GridAxis.Vertical;

    /// <summary>Has the list show what the provider holds now. Owners call it after each change of the data.</summary>
    public void UpdateDataProvider(ISwipeListContentProvider data)
    {
        if (ContentWrapper != null)
        {
            SetDirection(ContentWrapper);
            ContentWrapper.DataProvider = data;
        }
        if (Pager != null)
            Pager.DataProvider = data;
    }

    public SceneObject? GetCurrentVisiblePage() => ContentWrapper?.GetCurrentVisiblePage();

    protected override void Awake()
    {
        if (ContentWrapper != null)
            SetDirection(ContentWrapper);
        foreach (var child in Object.Children)
        {
            if (child.Get<Grid>() is not { } grid)
                continue;
            child.Rect!.SizeDelta = Object.Rect!.SizeDelta;
            (grid.CellSize, grid.Spacing, grid.StartAxis) = (CellSize, Spacing, StartAxis);
        }
    }

    private void SetDirection(WrappedScrollView view) => (view.horizontal, view.vertical) = (IsHorizontalScrollView, !IsHorizontalScrollView);
}
