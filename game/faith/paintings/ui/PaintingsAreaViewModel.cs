/*
 * Shows the paintings of a theme as pages of a swipe list and brings a wanted one into view.
 * Refresh replaces the pages but keeps the page index, then jumps to the painting to highlight or
 * else to the first whose celebration is due. A ShowPaintingMessage jumps as well. OnAwake creates
 * the page provider that all of this needs.
 */
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The paintings of a theme, one a page.</summary>
public class PaintingsAreaViewModel : ViewModelBehavior
{
    public SwipeListConfig ListConfig = null!;

    private SwipeListContentProvider<PaintingViewModel, VOPainting> _pages = null!;
    private string? _highlighted;

    public void Refresh(List<VOPainting> paintings, string? paintingToHighlight)
    {
        // One whose window was closed before it appeared is simply there.
        foreach (var part in paintings.SelectMany(painting => painting.PartsData))
            part.PendingActivation = false;

        var page = _pages.CurrentPageIndex;
        _pages.UpdateData(paintings);
        _pages.CurrentPageIndex = page;
        ListConfig.UpdateDataProvider(_pages);
        // An id that was the last one shown does not cause another jump, so refreshing with it
        // again leaves the player's page alone unless a celebration is due.
        if (!string.IsNullOrEmpty(paintingToHighlight) && paintingToHighlight != _highlighted)
            Show(paintingToHighlight);
        else if (paintings.Find(painting => painting.IsCelebrationDue) is { } due)
            Show(due.Id);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _pages = new(ListConfig) { UpdateDelegate = static (view, data, _) => view.Data = data, ResetDelegate = static (view, _) => view.Data = null };
    }

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<ShowPaintingMessage>(message => Show(message.PaintingId)));
    }

    private void Show(string paintingId)
    {
        _highlighted = paintingId;
        if (_pages.PageCount > 0)
            _pages.JumpToItem(painting => painting.Id == paintingId);
    }
}
