using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Shows one page of a collection in item views that are made once. The owner fills them.</summary>
public class PagedListProvider<Type, Comp>(PagedListConfig config)
    where Comp : class
{
    private Comp[] _viewModels = [];
    private Type[] _currentPage = [];
    private PagedList<Type>? _pagedList;

    public delegate void UpdateViewModel(Comp comp, Type data);

    public delegate void ResetViewModel(Comp comp);

    public UpdateViewModel? UpdateDelegate { get; set; }

    /// <summary>Clears an item view for which the page has no element.</summary>
    public ResetViewModel? ResetDelegate { get; set; }

    public int PageCount => _pagedList?.PageCount ?? 0;

    public bool HasNextPage => _pagedList?.HasNextPage ?? false;

    public bool HasPreviousPage => _pagedList?.HasPreviousPage ?? false;

    /// <param name="data">What is shown from now on.</param>
    /// <param name="keepPage">Stays on the page with that number, if there is a pager.</param>
    public void UpdateData(IEnumerable<Type> data, bool keepPage = false)
    {
        if (_viewModels.Length == 0)
            _viewModels = [.. Enumerable.Range(0, config.ItemsPerPage).Select(_ => Things.Copy(config.Prefab, config.LayoutGroup.Object).Get<Comp>()!)];
        if (_pagedList != null)
            _pagedList.OnSubsetChanged -= OnPagedListDataChanged;
        _pagedList = new PagedList<Type>(config.ItemsPerPage, data);
        _pagedList.OnSubsetChanged += OnPagedListDataChanged;
        config.Pager?.UpdateData(_pagedList, keepPage);
        config.Swipebar?.UpdateData(_pagedList);
        Refresh();
    }

    public void NextPage()
    {
        if (HasNextPage)
            _pagedList!.NextPage();
    }

    public void PreviousPage()
    {
        if (HasPreviousPage)
            _pagedList!.PreviousPage();
    }

    public void JumpToPage(int index) => _pagedList?.SelectPage(Math.Min(index, Math.Max(0, PageCount - 1)));

    /// <summary>All item views, also those without an element.</summary>
    public List<Comp> GetComponents() => [.. _viewModels];

    private void OnPagedListDataChanged(object? sender, EventArgs arguments) => Refresh();

    private void Refresh()
    {
        _currentPage = [.. _pagedList!.Subset];
        for (var i = 0; i < _viewModels.Length; i++)
        {
            if (i < _currentPage.Length)
                UpdateDelegate?.Invoke(_viewModels[i], _currentPage[i]);
            else
                ResetDelegate?.Invoke(_viewModels[i]);
        }
    }
}
