using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>
/// The pages of a swipe list. There is one for each page of the data, but only the current one and its neighbours are filled:
/// the item views of a page that falls behind move on to the page that comes into reach.
/// </summary>
public class UpdatableWrapContent : WrappedScrollView
{
    private ISwipeListContentProvider? _dataProvider;
    private bool _pagesBuilt;
    private bool _initialized;
    private Vector2 _pageVec;

    [NotCopied]
    public ISwipeListContentProvider? DataProvider
    {
        get => _dataProvider;
        set
        {
            if (_dataProvider != null)
                _dataProvider.OnJumpedToPage -= OnJumped;
            _dataProvider = value;
            if (value is null)
                return;
            value.OnJumpedToPage += OnJumped;
            if (!_pagesBuilt)
            {
                _pageVec = View.Size;
                value.BuildPages(Object, _pageVec, horizontal);
                UpdateChildrenLists();
                m_CurrentPage = ActiveChildrenList.FirstOrDefault();
                _pagesBuilt = true;
            }
            value.LayoutGroup = Get<Grid>();
            if (!_initialized)
                return;
            UpdateAllPages();
            InitializeScrollbars();
        }
    }

    /// <summary>Brings pages and item views in line with the data.</summary>
    public void UpdateAllPages()
    {
        if (_dataProvider is not { } provider)
            return;
        UpdateChildrenLists();
        var count = provider.PageCount;
        for (var i = ActiveChildrenList.Count; i < count; i++)
        {
            if (i < AllChildrenList.Count)
                AllChildrenList[i].SetActive(true);
            else
                provider.BuildPage(Object, i, _pageVec, horizontal, m_FirstPage.Alive() ?? AllChildrenList.FirstOrDefault());
        }
        foreach (var surplus in ActiveChildrenList.Skip(count))
            surplus.SetActive(false);
        UpdateChildrenLists();
        if (count == 0)
            return;
        FillAround(provider.CurrentPageIndex);
        (m_FirstPage, m_LastPage) = (ActiveChildrenList[0], ActiveChildrenList[^1]);
        horizontalScrollbar?.Object.SetActive(count > 1);
        verticalScrollbar?.Object.SetActive(count > 1);
        UpdateScrollbars();
        // The smallest of moves has a change of the current page noticed.
        MoveChildren(new Vector2(0.01f, 0));
        JumpToPage();
    }

    /// <summary>Puts the provider's page into the view with the next frame.</summary>
    public void JumpToPage()
    {
        if (_dataProvider is not { } provider || provider.CurrentPageIndex >= AllChildrenList.Count)
            return;
        m_DestPage = AllChildrenList[provider.CurrentPageIndex];
        UpdateScrollbars();
        m_JumpToPage = true;
    }

    public SceneObject? GetCurrentVisiblePage() => Content?.GetBelow<Grid>()?.Object;

    public SceneObject? GetCurrentVerticalPage() => Content;

    public int GetIdOfPage(SceneObject page) => AllChildrenList.IndexOf(page);

    public void SetCanvasGroupAlphaValue(SceneObject page, float value)
    {
        if (page.Get<CanvasGroup>() is { } group)
            group.Alpha = value;
    }

    protected override void Start()
    {
        base.Start();
        _initialized = true;
        // Whoever filled the list before it was shown gets first and last page, bars and place now.
        if (_dataProvider is null)
            return;
        UpdateAllPages();
        InitializeScrollbars();
    }

    protected override void UpdatePageSelection(ScrollDirection dir)
    {
        World.Log.Write("UpdatePageSelection");
        if (_dataProvider is not { } provider || !_initialized || Content is not { } content)
            return;
        var isNext = dir == ScrollDirection.NEXT;
        if (isNext ? provider.CurrentPageIndex + 1 == provider.PageCount : provider.CurrentPageIndex == 0)
            return;
        provider.SelectPage(AllChildrenList.IndexOf(content));
        ServiceLocator.Get<ISoundManager>().PlaySound("page-1");
        var current = provider.CurrentPageIndex;
        provider.UpdatePageContent(ActiveChildrenList[current], current);
        SetCanvasGroupAlphaValue(ActiveChildrenList[current], 1);
        MoveViews(current, isNext);
        Fill(current + 1);
        if (!isNext)
            Fill(current - 1);
    }

    private void OnJumped(object? sender, EventArgs arguments)
    {
        var provider = _dataProvider!;
        var (current, previous) = (provider.CurrentPageIndex, provider.PreviousPageIndex);
        if (Math.Abs(current - previous) == 1)
            MoveViews(current, current > previous);
        FillAround(current);
        if (Math.Abs(current - previous) == 1 && _initialized && _isShown && movementType == MovementType.Elastic && current < AllChildrenList.Count)
            GlideTo(AllChildrenList[current]);
        else
            JumpToPage();
    }

    // The neighbour comes in as if it had been swiped.
    private void GlideTo(SceneObject page)
    {
        m_JumpToPage = false;
        _cachedContent = m_CurrentPage = page;
    }

    /// <summary>Takes the item views of the page that is now two behind to the one that is next.</summary>
    private void MoveViews(int current, bool isNext)
    {
        var (from, to) = isNext ? (current - 2, current + 1) : (current + 2, current - 1);
        if (Math.Min(from, to) >= 0 && Math.Max(from, to) < ActiveChildrenList.Count)
            _dataProvider!.MovePageContent(ActiveChildrenList[from], ActiveChildrenList[to]);
    }

    private void FillAround(int current)
    {
        for (var i = current - 1; i <= current + 1; i++)
            Fill(i);
    }

    private void Fill(int index)
    {
        if (index >= 0 && index < ActiveChildrenList.Count)
            _dataProvider!.UpdatePageContent(ActiveChildrenList[index], index);
    }
}
