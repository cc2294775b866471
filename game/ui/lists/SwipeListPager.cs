/*
 * Mirrors the state of a content provider in a label, two arrow buttons and a row of icons, and
 * passes page turns back to it. Label and arrows follow the provider's OnSubsetChanged. The icons
 * are instead compared with the provider at each Update, so they also catch a changed page count,
 * once Start has built them.
 */
using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>Shows where a swipe list stands: page number, arrows, and a dot for each page.</summary>
public class SwipeListPager : Component
{
    private Dictionary<int, PagerIconViewModel>? _pagerIconList;
    private ISwipeListContentProvider? _dataProvider;

    public Label? PageLabel { get; set; }

    public Button? LeftButton { get; set; }

    public Button? RightButton { get; set; }

    public LayoutGroup? PagerIconContainer { get; set; }

    public PagerIconViewModel? Prefab { get; set; }

    [NotCopied]
    public virtual ISwipeListContentProvider? DataProvider
    {
        get => _dataProvider;
        set
        {
            // Leaves the old provider before taking the new one, so setting the same provider
            // again does not subscribe twice.
            if (_dataProvider != null)
                _dataProvider.OnSubsetChanged -= OnCurrentPageChanged;
            _dataProvider = value;
            if (value is null)
                return;
            Object.SetActive(value.PageCount > 1);
            value.OnSubsetChanged += OnCurrentPageChanged;
            // The event tells only of later changes, so the present state is shown by hand.
            OnCurrentPageChanged(this, EventArgs.Empty);
        }
    }

    public void NextPage()
    {
        // Checked here because a jump raises its events even if the page stays the same.
        if (_dataProvider is not { HasNextPage: true } provider)
            return;
        provider.JumpToNextPage();
        UpdateIcons();
    }

    public void PrevPage()
    {
        if (_dataProvider is not { HasPrevPage: true } provider)
            return;
        provider.JumpToPrevPage();
        UpdateIcons();
    }

    public void Refresh()
    {
        if (LeftButton != null)
            LeftButton.Interactable = _dataProvider?.HasPrevPage == true;
        if (RightButton != null)
            RightButton.Interactable = _dataProvider?.HasNextPage == true;
    }

    public virtual void OnCurrentPageChanged(object? sender, EventArgs arguments)
    {
        if (PageLabel != null && _dataProvider != null)
            PageLabel.Text = PagerViewModel.Describe(_dataProvider.CurrentPageIndex, _dataProvider.PageCount);
        Refresh();
    }

    protected override void Start() => BuildIcons();

    protected override void Update()
    {
        if (_pagerIconList is null || _dataProvider is null)
            return;
        // Icons are keyed by page index, so a different count means that the row no longer fits
        // and is built anew.
        if (_pagerIconList.Count != _dataProvider.PageCount)
            BuildIcons();
        else
            UpdateIcons();
    }

    private void BuildIcons()
    {
        if (Prefab is null || PagerIconContainer is null)
            return;
        var container = PagerIconContainer.Object;
        // Clears out whatever lies in the container, so it should hold nothing but these icons.
        container.DestroyChildren();
        _pagerIconList = [];
        for (var i = 0; i < (_dataProvider?.PageCount ?? 0); i++)
            _pagerIconList[i] = Things.Copy(Prefab, container);
        UpdateIcons();
    }

    private void UpdateIcons()
    {
        foreach (var (index, icon) in _pagerIconList ?? [])
            icon.OnSetActive(index == _dataProvider?.CurrentPageIndex);
    }
}
