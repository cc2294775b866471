/*
 * Shows one page of news at a time and reports on closing which ones were seen. Init opens the
 * first page, and the buttons lead to ShowPage, which refills the whole popup and notes how far
 * the player has come. Close hands that many pages, counted from the front, to OnRead before the
 * base class closes. Once IsClosing is set, pages no longer turn and OnRead is not called again.
 */
using Engine;
using Orvane.Cache;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>The news, a page at a time. Only the pages that the player has turned to count as read.</summary>
public class NewsFeedNotification : AbstractNotification<NewsFeedNotificationData>
{
    public Label Headline = null!;
    public Label Body = null!;
    public Label PageNumber = null!;
    public DownloadedPicture Image = null!;
    public SceneObject Pager = null!;
    public SceneObject PreviousButton = null!;
    public SceneObject NextButton = null!;
    public SceneObject LinkButton = null!;
    public Label ContinueLabel = null!;

    private int _page;
    /// <summary>
    /// A count, not an index: after the page at index 2 it is 3, and turning back does not lower
    /// it.
    /// </summary>
    private int _pagesShown;

    /// <summary>
    /// False without data, as a comparison with null is; Continue then tries NextPage, which does
    /// nothing.
    /// </summary>
    private bool IsLastPage => _page + 1 >= _data?.Pages.Count;

    /// <summary>
    /// Empty links are skipped; null hides the link button.
    /// </summary>
    private string? Link => _data?.Pages[_page].Links?.FirstOrDefault(link => link.Length > 0);

    public void PreviousPage() => ShowPage(_page - 1);

    public void NextPage() => ShowPage(_page + 1);

    public void Continue()
    {
        if (IsLastPage)
            Close();
        else
            NextPage();
    }

    public void OpenLink()
    {
        if (IsClosing || Link is not { } link)
            return;
        // A window would open behind the news.
        if (!link.Contains("http", StringComparison.Ordinal))
            Close();
        Bootstrap.Instance.OpenLink(link);
    }

    public override void Close()
    {
        if (!IsClosing)
            _data?.OnRead([.. _data.Pages.Take(_pagesShown)]);
        base.Close();
    }

    protected override void Init()
    {
        base.Init();
        // Reset before ShowPage, which can only raise it.
        _pagesShown = 0;
        ShowPage(0);
    }

    private void ShowPage(int number)
    {
        // An index outside the list, such as -1, gives null, so a step past either end keeps the
        // current page.
        if (IsClosing || _data?.Pages.ElementAtOrDefault(number) is not { } page)
            return;
        (_page, _pagesShown) = (number, Math.Max(_pagesShown, number + 1));
        (Headline.Text, Body.Text) = (page.Titles.FirstOrDefault() ?? "", page.Descriptions.FirstOrDefault() ?? "");
        // A page without a picture passes null, which leaves the placeholder.
        Image.Show(_data.Cache, page.Images.FirstOrDefault(), _data.ExpireDate);
        PageNumber.Text = FormattableString.Invariant($"{number + 1}/{_data.Pages.Count}");
        Pager.SetActive(_data.Pages.Count > 1);
        PreviousButton.SetActive(number > 0);
        // IsLastPage and Link read _page, so it has to be set before the buttons are.
        NextButton.SetActive(!IsLastPage);
        LinkButton.SetActive(Link != null);
        ContinueLabel.Text = Loca.Get(IsLastPage ? "alert_button_ok" : "button_news_next");
    }
}

public class NewsFeedNotificationData : StandardNotificationData
{
    public required IReadOnlyList<NewsPage> Pages { get; init; }

    public required TextureCache Cache { get; init; }

    /// <summary>Until then the pictures are kept.</summary>
    public required string ExpireDate { get; init; }

    /// <summary>Gets the pages that were shown, when the popup closes.</summary>
    public required Action<IReadOnlyList<NewsPage>> OnRead { get; init; }
}
