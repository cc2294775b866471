/*
 * Derives pages from the item count, the page size and the selected index; no page is stored.
 * NextPage, PreviousPage and SelectPage all go through the SelectedPageIndex setter, which limits
 * or wraps the index. A new index, a new page size or a change announced by the base list leads to
 * Rebuild, which recounts PageItemCount and raises OnSubsetChanged.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>A list that knows its page size and selected page, and tells its views when the visible page changes.</summary>
public class PagedList<T> : OberservableList<T>, IPagedList
{
    private int _itemsPerPage;
    private int _selectedPageIndex;

    public PagedList() : this(5)
    {
    }

    public PagedList(int itemsPerPage) : this(itemsPerPage, [])
    {
    }

    public PagedList(int itemsPerPage, IEnumerable<T> initialData)
    {
        // The field is still 0 here, and PageCount divides by it, so the size is set before
        // anything else.
        ItemsPerPage = itemsPerPage;
        AddRange(initialData);
        // Subscribing after AddRange leaves the initial data to the single Rebuild below.
        OnChanged += (_, _) => Rebuild();
        Rebuild();
    }

    public event EventHandler? OnSubsetChanged;

    /// <summary>Whether paging goes on at the other end.</summary>
    public bool isEndlessList { get; set; }

    /// <summary>How many items the selected page has.</summary>
    public int PageItemCount { get; set; }

    /// <summary>
    /// Division rounded up: with 5 per page, 11 items give 15 / 5 = 3 pages, 10 give 14 / 5 = 2 and
    /// none give 4 / 5 = 0.
    /// </summary>
    public int PageCount => (Count + ItemsPerPage - 1) / ItemsPerPage;

    public bool HasNextPage => SelectedPageIndex + 1 < PageCount;

    public bool HasPreviousPage => SelectedPageIndex > 0;

    public int ItemsPerPage
    {
        get => _itemsPerPage;
        set
        {
            // Zero and negative sizes become 1, which keeps PageCount from dividing by zero.
            value = Math.Max(value, 1);
            if (value == _itemsPerPage)
                return;
            _itemsPerPage = value;
            Rebuild();
        }
    }

    /// <summary>One past the last page can be selected too; it has no items.</summary>
    public int SelectedPageIndex
    {
        get => _selectedPageIndex;
        // With 3 pages an endless list turns -1 into 2 and 3 into 0; otherwise -1 becomes 0 and 7
        // becomes 3.
        set
        {
            if (!isEndlessList)
                value = Math.Clamp(value, 0, PageCount);
            else if (value < 0)
                value = Math.Max(PageCount - 1, 0);
            else if (value >= PageCount)
                value = 0;
            if (value == _selectedPageIndex)
                return;
            _selectedPageIndex = value;
            Rebuild();
        }
    }

    /// <summary>The items of the selected page, read one by one.</summary>
    public IEnumerable<T> Subset
    {
        get
        {
            // The limits are read again at each step, so a change of page or items during the
            // enumeration takes effect at once.
            for (var i = SelectedPageIndex * ItemsPerPage; i < Count && i < (SelectedPageIndex + 1) * ItemsPerPage; i++)
                yield return this[i];
        }
    }

    IEnumerable IPagedList.Subset => throw new NotImplementedException("Use Subset<T>() Instead.");

    IEnumerable IPagedList.PageSubset(int index) => throw new NotImplementedException("Use PageSubset<T>(int index) Instead.");

    public void NextPage() => SelectedPageIndex++;

    public void PreviousPage() => SelectedPageIndex--;

    public void SelectPage(int index) => SelectedPageIndex = index;

    public IEnumerable<T> GetPageSubset(int index)
    {
        // PositiveModulo would divide by zero without pages.
        if (PageCount == 0)
            return [];
        // The selection stays as it is. With 3 pages an endless list reads -1 as page 2 and 4 as
        // page 1.
        return ItemsOf(isEndlessList ? MathUtil.PositiveModulo(index, PageCount) : Math.Clamp(index, 0, PageCount));
    }

    private IEnumerable<T> ItemsOf(int page)
    {
        for (var i = page * ItemsPerPage; i < Count && i < (page + 1) * ItemsPerPage; i++)
            yield return this[i];
    }

    private void Rebuild()
    {
        // For 11 items and 5 per page, page 0 has 5, page 2 has 11 - 10 = 1, and page 3 gives -4,
        // raised to 0. It is set before the event so that handlers can read it.
        PageItemCount = Math.Clamp(Count - (ItemsPerPage * SelectedPageIndex), 0, ItemsPerPage);
        OnSubsetChanged?.Invoke(this, EventArgs.Empty);
    }
}
