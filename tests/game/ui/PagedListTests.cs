/*
 * Checks that a paged list shows its items in a fixed set of rows and keeps the pager's label and
 * buttons in step. PagedListProvider takes its settings from PagedListConfig and fills each row
 * through UpdateDelegate or blanks it through ResetDelegate. Shown puts rows and pager into one
 * line of text for comparison.
 */
using Engine;

namespace Tuppets.Ui.Tests;

public sealed class PagedListTests : IDisposable
{
    private readonly ViewFixture _views = new();
    private readonly PagerViewModel _pager;
    private readonly PagedListProvider<int, Label> _list;

    public PagedListTests()
    {
        var place = new SceneObject("list");
        _pager = place.Add<PagerViewModel>();
        (_pager.Label, _pager.PrevPage, _pager.NextPage) = (place.Add<Label>(), new SceneObject("previous").Add<Button>(), new SceneObject("next").Add<Button>());
        var config = place.Add<PagedListConfig>();
        (config.ItemsPerPage, config.Pager, config.LayoutGroup, config.Prefab) = (5, _pager, ViewFixture.Box("rows", place, 10, 10).Add<Column>(), ViewFixture.Box("row", null, 10, 10));
        // The prefab needs its Label before the provider is built, because the rows are handled
        // through that component.
        config.Prefab.Add<Label>();
        _list = new PagedListProvider<int, Label>(config)
        {
            UpdateDelegate = static (row, number) => row.Text = $"{number}",
            ResetDelegate = static row => row.Text = "",
        };
    }

    /// <summary>
    /// A button that can't be pressed appears as a dash: "-&gt;" is the first of several pages,
    /// "--" no way to go.
    /// </summary>
    private string Shown => string.Join(' ', _list.GetComponents().Select(row => row.Text))
        + $" | {_pager.Label!.Text} {(_pager.PrevPage.Interactable ? '<' : '-')}{(_pager.NextPage.Interactable ? '>' : '-')}";

    public void Dispose() => _views.Dispose();

    [Fact]
    public void Pages_are_shown_in_the_same_rows()
    {
        _list.UpdateData(Enumerable.Range(0, 11));
        Assert.Equal("0 1 2 3 4 | 1/3 ->", Shown);
        _pager.OnNextPage();
        _pager.OnNextPage();
        // One step more than there are pages: 11 items at 5 a page make 3, and the list stays on
        // the third.
        _pager.OnNextPage();
        Assert.Equal("10     | 3/3 <-", Shown);
        // With true the page is kept as far as it exists: page 3 becomes page 2 of 2. Without it
        // the list goes back to the first page.
        _list.UpdateData(Enumerable.Range(0, 8), true);
        Assert.Equal("5 6 7   | 2/2 <-", Shown);
        _list.UpdateData(Enumerable.Range(0, 8));
        Assert.Equal("0 1 2 3 4 | 1/2 ->", Shown);
        _list.UpdateData([]);
        Assert.Equal("     | 0/0 --", Shown);
    }
}
