/*
 * Binds a label and two buttons to one paged list at a time. UpdateData swaps the list and picks
 * the page, and from then on each OnSubsetChanged of that list leads to Refresh, which redraws
 * label and buttons.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Shows the page of a paged list and turns it with two buttons.</summary>
public class PagerViewModel : Component, IViewModel
{
    private IPagedList? _data;

    public Label? Label { get; set; }

    public Button PrevPage { get; set; } = null!;

    public Button NextPage { get; set; } = null!;

    /// <summary>Like "2/5".</summary>
    [NotCopied]
    public string PageLabel { get; set; } = "";

    [NotCopied]
    public bool NextPageEnabled { get; set; }

    [NotCopied]
    public bool PreviousPageEnabled { get; set; }

    /// <summary>The number that players read, or "0/0" where there is no page.</summary>
    public static string Describe(int index, int count) => count == 0 ? "0/0" : $"{index + 1}/{count}";

    public void UpdateData(IPagedList data) => UpdateData(data, false);

    public void UpdateData(IPagedList data, bool keepPage)
    {
        // Must be read from the old list before that is replaced; without an old list it is 0.
        var page = keepPage ? _data?.SelectedPageIndex ?? 0 : 0;
        if (_data != null)
            _data.OnSubsetChanged -= OnChanged;
        _data = data;
        _data.OnSubsetChanged += OnChanged;
        // With index 4 kept and just 3 pages now, index 2 is chosen; an empty list gives 0.
        _data.SelectedPageIndex = Math.Min(page, Math.Max(0, data.PageCount - 1));
        Refresh();
    }

    public void OnNextPage()
    {
        if (_data is { HasNextPage: true })
            _data.NextPage();
    }

    public void OnPreviousPage()
    {
        if (_data is { HasPreviousPage: true })
            _data.PreviousPage();
    }

    private void OnChanged(object? sender, EventArgs arguments) => Refresh();

    private void Refresh()
    {
        if (Label != null)
            Label.Text = PageLabel = Describe(_data!.SelectedPageIndex, _data.PageCount);
        // PageTurner asks these flags before it turns a page, so they change together with the
        // buttons.
        PrevPage.Interactable = PreviousPageEnabled = _data!.HasPreviousPage;
        NextPage.Interactable = NextPageEnabled = _data.HasNextPage;
    }
}
