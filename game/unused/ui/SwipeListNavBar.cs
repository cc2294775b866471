using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>A point for each page of a swipe list; pressing one leads to its page.</summary>
public class SwipeListNavBar : Component
{
    private readonly List<SceneObject> _navPoints = [];
    private ISwipeListContentProvider? _list;

    /// <summary>One point, with a toggle.</summary>
    public SceneObject NavPointPrefab { get; set; } = null!;

    /// <summary>Hidden while there are fewer than two pages; the bar's parent where none is given.</summary>
    public SceneObject? NavBarToDisable { get; set; }

    public bool DontDisable { get; set; }

    [NotCopied]
    public ISwipeListContentProvider? List
    {
        get => _list;
        set
        {
            if (_list != null)
                _list.OnSubsetChanged -= OnSubsetChanged;
            _list = value;
            if (_list != null)
                _list.OnSubsetChanged += OnSubsetChanged;
        }
    }

    public void UpdateNavBar()
    {
        var count = _list?.PageCount ?? 0;
        if (!DontDisable)
        {
            if (NavBarToDisable is null)
            {
                NavBarToDisable = Object.Parent;
                Logger.Log("[NavBar] Add the navBar gameObject");
            }
            NavBarToDisable?.SetActive(count > 1);
            if (count < 2)
                return;
        }
        foreach (var point in _navPoints)
        {
            point.SetParent(null);
            point.SetActive(false);
            point.Destroy();
        }
        _navPoints.Clear();
        for (var i = 0; i < Math.Max(1, count); i++)
            _navPoints.Add(Things.Copy(NavPointPrefab, Object));
        if (count > 0 && _navPoints[0].Get<Toggle>() is { } first)
            first.IsOn = true;
    }

    public void OnNavButtonClicked(SceneObject point)
    {
        if (Object.ActiveInHierarchy)
            _list?.JumpToPage(_navPoints.IndexOf(point));
    }

    private static void OnSubsetChanged(object? sender, EventArgs arguments)
    {
    }
}
