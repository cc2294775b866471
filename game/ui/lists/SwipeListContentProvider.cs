/*
 * Cuts a collection into pages of config.ItemsPerPage elements and shows them through item views
 * copied from the config's prefab. UpdateData comes first: until then there are no pages and a
 * subset is empty. BuildPages or BuildPage then makes the page objects, and UpdatePageContent
 * pairs a page's views with its elements by place. MovePageContent hands views on to another page
 * instead of copying new ones. UpdatableWrapContent drives this as the pages change and learns of
 * jumps through OnJumpedToPage, while SwipeListPager listens to OnSubsetChanged.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Pages a collection for a swipe list and fills its item views, with the owner's help. Item views belong to pages and move on with the player.</summary>
public class SwipeListContentProvider<Comp, Type>(SwipeListConfig config) : ISwipeListContentProvider
    where Comp : Component
{
    // So far from the current page a new page gets item views of its own.
    private const int Reach = 2;

    /// <summary>
    /// Item views by place, under their page object. A page without an entry counts as empty and
    /// gets a full set of copies from AddPageContent, so moving or deleting views must keep the
    /// entries in step.
    /// </summary>
    private readonly Dictionary<SceneObject, Comp?[]> _pages = [];
    private PagedList<Type>? _pagedList;
    /// <summary>
    /// Written by JumpToPage alone; SelectPage, NextPage and PreviousPage leave it as it was.
    /// </summary>
    private int _previousPageIndex;

    /// <param name="comp">The item view.</param>
    /// <param name="data">Its element.</param>
    /// <param name="index">Index of the page.</param>
    public delegate void UpdateViewModel(Comp comp, Type data, int index);

    public delegate void ResetViewModel(Comp comp, int index);

    /// <param name="comp">The item view.</param>
    /// <param name="index">Its place on the page.</param>
    public delegate void AddViewModel(Comp comp, int index);

    public delegate bool FindData(Type data);

    public event EventHandler? OnUpdatePageContentFinished;

    public event EventHandler? OnPagedListChanged;

    public event EventHandler? OnSubsetChanged;

    public event EventHandler? OnJumpedToPage;

    public event EventHandler? OnPageSelected;

    public UpdateViewModel? UpdateDelegate { get; set; }

    /// <summary>Clears an item view for which its page has no element.</summary>
    public ResetViewModel? ResetDelegate { get; set; }

    /// <summary>Called for every item view that is put on a page.</summary>
    public AddViewModel? AddDelegate { get; set; }

    public int CurrentPageIndex
    {
        get => _pagedList?.SelectedPageIndex ?? 0;
        // Limits the upper end: with 3 pages, 7 becomes 2; with no pages, a positive value becomes
        // 0.
        set => _pagedList?.SelectPage(Math.Min(value, Math.Max(0, PageCount - 1)));
    }

    public int PreviousPageIndex => _previousPageIndex;

    public int PageCount => _pagedList?.PageCount ?? 0;

    public bool HasPrevPage => _pagedList?.HasPreviousPage ?? false;

    public bool HasNextPage => _pagedList?.HasNextPage ?? false;

    public Grid? LayoutGroup { get; set; }

    public void UpdateData(IEnumerable<Type> data)
    {
        _pagedList = new PagedList<Type>(config.ItemsPerPage, data);
        _pagedList.OnSubsetChanged += (_, _) => OnPagedListChanged?.Invoke(this, EventArgs.Empty);
        TellOfSubset();
    }

    public void BuildPages(SceneObject parent, Vector2 pageVec, bool isHorizontal)
    {
        for (var i = 0; i < PageCount; i++)
            BuildPage(parent, i, pageVec, isHorizontal, null);
    }

    public void BuildPage(SceneObject parent, int pageIndex, Vector2 pageVec, bool isHorizontal, SceneObject? firstPage)
    {
        if (config.PagePrefab is null)
            throw new InvalidOperationException(config.Object.Name + " has no pageprefab");
        var page = Things.Copy(config.PagePrefab, parent);
        page.Rect!.SizeDelta = pageVec;
        var step = isHorizontal ? new Vector2(pageVec.X, 0) : new Vector2(0, -pageVec.Y);
        // Counts from where the first page lies now, as it may have been scrolled away: with pages
        // 400 wide and the first at -800, index 3 comes to -800 + 1200 = 400.
        page.Rect.AnchoredPosition = (firstPage?.Rect?.AnchoredPosition ?? Vector2.Zero) + (step * pageIndex);
        page.Name = $"Page{pageIndex + 1}";
        page.SetActive(true);
        if (page.Get<Grid>() is { } grid)
        {
            (grid.CellSize, grid.Spacing, grid.Align) = (config.CellSize, config.Spacing, config.ChildAlignment);
            (grid.StartCorner, grid.StartAxis) = (config.StartCorner, config.StartAxis);
        }
        // With page 5 current, pages 3 to 7 get views now. Others stay empty until views are moved
        // to them or UpdatePageContent makes some.
        if (Math.Abs(pageIndex - CurrentPageIndex) > Reach)
            return;
        AddPageContent(page);
        UpdatePageContent(page, pageIndex);
    }

    public void AddPageContent(SceneObject go)
    {
        if (_pages.ContainsKey(go))
            return;
        var views = _pages[go] = new Comp?[config.ItemsPerPage];
        for (var i = 0; i < views.Length; i++)
        {
            views[i] = Things.Copy(config.Prefab, go).Get<Comp>();
            AddDelegate?.Invoke(views[i]!, i);
        }
    }

    public void UpdatePageContent(SceneObject go, int index)
    {
        go.SetActive(true);
        AddPageContent(go);
        var views = _pages[go];
        var elements = GetSubset(index).ToArray();
        // With 8 places and 3 elements, places 0 to 2 are updated and 3 to 7 reset, so that views
        // from a fuller page can be cleared.
        for (var i = 0; i < views.Length; i++)
        {
            if (views[i].Alive() is not { } view)
                continue;
            if (i < elements.Length)
                UpdateDelegate?.Invoke(view, elements[i], index);
            else
                ResetDelegate?.Invoke(view, index);
        }
        if (index == CurrentPageIndex)
            OnUpdatePageContentFinished?.Invoke(this, EventArgs.Empty);
    }

    public void MovePageContent(SceneObject go, SceneObject newParent)
    {
        // A target that already shows views keeps them, and those of the old page are destroyed;
        // otherwise it would hold two sets.
        if (ViewsOf(newParent).Any(static view => view.Object.ActiveInHierarchy))
        {
            DeletePageContent(go);
            return;
        }
        var moved = ViewsOf(go);
        // Without this entry, the next UpdatePageContent would copy a second set beside the moved
        // views.
        if (moved.Count > 0 && !_pages.ContainsKey(newParent))
            _pages[newParent] = new Comp?[config.ItemsPerPage];
        for (var i = 0; i < moved.Count; i++)
        {
            moved[i].Object.SetParent(newParent, true);
            if (i < config.ItemsPerPage)
                _pages[newParent][i] = moved[i];
            // Runs again at each move, so the owner's handler can meet the same view more than
            // once.
            AddDelegate?.Invoke(moved[i], i);
        }
        _pages.Remove(go);
    }

    public void DeletePageContent(SceneObject go)
    {
        foreach (var view in ViewsOf(go).Where(static view => view.Object.ActiveInHierarchy))
        {
            view.Object.SetParent(null);
            view.Object.SetActive(false);
            view.Object.Destroy();
        }
        _pages.Remove(go);
    }

    /// <summary>
    /// Raises no OnJumpedToPage, the event by which UpdatableWrapContent follows; OnSubsetChanged
    /// comes even if there was no next page.
    /// </summary>
    public void NextPage()
    {
        if (HasNextPage)
            _pagedList!.NextPage();
        TellOfSubset();
    }

    public void PreviousPage()
    {
        if (HasPrevPage)
            _pagedList!.PreviousPage();
        TellOfSubset();
    }

    public void JumpToPage(int index)
    {
        // Must be read before the index changes: UpdatableWrapContent compares both to tell a step
        // to a neighbour, which can glide, from a longer jump.
        _previousPageIndex = CurrentPageIndex;
        CurrentPageIndex = index;
        OnJumpedToPage?.Invoke(this, EventArgs.Empty);
        TellOfSubset();
    }

    public void JumpToNextPage() => JumpToPage(CurrentPageIndex + 1);

    public void JumpToPrevPage() => JumpToPage(CurrentPageIndex - 1);

    /// <summary>
    /// Serves a page the player has already swiped to: OnJumpedToPage stays silent, so the view is
    /// not sent there again.
    /// </summary>
    public void SelectPage(int index)
    {
        CurrentPageIndex = index;
        OnPageSelected?.Invoke(this, EventArgs.Empty);
        TellOfSubset();
    }

    public void ClearPages() => _pages.Clear();

    IEnumerable ISwipeListContentProvider.GetSubset(int index) => throw new NotSupportedException("Use GetSubset<T>(int index) Instead.");

    public IEnumerable<Type> GetSubset(int index) => _pagedList?.GetPageSubset(index) ?? [];

    /// <summary>Jumps to the page with the first element that fits, else to the last page.</summary>
    public Type? JumpToItem(FindData find)
    {
        var elements = _pagedList?.ToList() ?? [];
        var index = elements.FindIndex(element => find(element));
        // Place 19 with 8 to a page gives page 2. If nothing fits, 16 elements give 16 / 8 = 2,
        // one past the end, which CurrentPageIndex limits to 1.
        JumpToPage((index < 0 ? elements.Count : index) / config.ItemsPerPage);
        return index < 0 ? default : elements[index];
    }

    /// <summary>The item views of all pages that have any.</summary>
    public List<Comp> GetComponents() => [.. _pages.Values.SelectMany(static views => views).Select(static view => view.Alive()).OfType<Comp>()];

    /// <summary>
    /// Goes by the page the config finds in view, not by CurrentPageIndex; empty if there is none
    /// or it has no entry.
    /// </summary>
    public Comp[] GetComponentsForCurrentPage() =>
        config.GetCurrentVisiblePage() is { } page && _pages.TryGetValue(page, out var views) ? [.. views.OfType<Comp>()] : [];

    // An item view may hold others of its own kind.
    private static List<Comp> ViewsOf(SceneObject page) => [.. page.Children.Select(static item => item.Get<Comp>()).OfType<Comp>()];

    private void TellOfSubset() => OnSubsetChanged?.Invoke(this, EventArgs.Empty);
}
