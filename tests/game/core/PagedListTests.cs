/*
 * Checks PagedList on ranges of whole numbers: what a page shows, where the selection can go and
 * when OnSubsetChanged is raised. Items equal their positions, so the expected text shows which
 * slice was taken.
 */
namespace Tuppets.Core.Tests;

public class PagedListTests
{
    /// <summary>
    /// Twelve items at five a page fill pages 0 to 2, the last with two items. Page 3 and anything
    /// beyond it show nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false, "")]
    [InlineData(12, 0, true, "0 1 2 3 4")]
    [InlineData(12, 2, false, "10 11")]
    [InlineData(12, 3, false, "")]
    [InlineData(12, 9, false, "")]
    public void Pages_are_selected_up_to_one_past_the_last(int items, int page, bool hasNext, string shown)
    {
        var list = new PagedList<int>(5, Enumerable.Range(0, items));
        list.SelectPage(page);
        Assert.Equal(hasNext, list.HasNextPage);
        Assert.Equal(shown, string.Join(' ', list.Subset));
        Assert.Equal(shown, string.Join(' ', list.GetPageSubset(page)));
        Assert.Equal(list.Subset.Count(), list.PageItemCount);
    }

    /// <summary>
    /// Three pages wrap around: -1 and -4 both mean page 2, 3 means page 0 and 7 means page 1.
    /// </summary>
    [Theory]
    [InlineData(-1, "10 11")]
    [InlineData(-4, "10 11")]
    [InlineData(3, "0 1 2 3 4")]
    [InlineData(7, "5 6 7 8 9")]
    public void Endless_lists_go_on_at_the_other_end(int page, string shown)
    {
        var list = new PagedList<int>(5, Enumerable.Range(0, 12)) { isEndlessList = true };
        Assert.Equal(shown, string.Join(' ', list.GetPageSubset(page)));
        // GetPageSubset has not moved the selection, so this steps back from page 0.
        list.PreviousPage();
        Assert.Equal(2, list.SelectedPageIndex);
        list.NextPage();
        Assert.Equal(0, list.SelectedPageIndex);

        var empty = new PagedList<int> { isEndlessList = true };
        empty.PreviousPage();
        Assert.Equal(0, empty.SelectedPageIndex);
    }

    [Fact]
    public void Views_hear_of_a_changed_page_only()
    {
        var list = new PagedList<int>(5, Enumerable.Range(0, 7));
        var changes = 0;
        list.OnSubsetChanged += (_, _) => changes++;

        list.SelectPage(0);
        list.Remove(99);
        list[0] = 1;
        Assert.Equal(0, changes);

        list.NextPage();
        // Page 1 shows 5 and 6, so the new item lands on the visible page and counts as a change.
        list.Add(7);
        Assert.Equal(2, changes);
        Assert.Equal(3, list.PageItemCount);

        list.ItemsPerPage = -3;
        Assert.Equal(1, list.ItemsPerPage);
        list.Clear();
        Assert.Equal(3, changes);
        Assert.Equal(1, list.PageItemCount);
    }
}
