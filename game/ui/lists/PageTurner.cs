using Engine;

namespace Tuppets.Ui;

/// <summary>
/// Turns the pages of a paged list with a swipe across it or the mouse wheel, and lets each new page slide in. A swipe may
/// begin on something that can be dragged out: it counts when it also ends here.
/// </summary>
public class PageTurner : Component, IDrag, IEndDrag, IDrop, IScroll
{
    private const float SwipeLength = 70;
    private const float SlideLength = 46;
    private const float SlideSeconds = 0.16f;
    private const float WheelPause = 0.12f;

    private double _nextWheel;

    public PagerViewModel Pager { get; set; } = null!;

    /// <summary>What slides; it rests in the middle of its place.</summary>
    public CanvasGroup Page { get; set; } = null!;

    public void NextPage() => Turn(1);

    public void PreviousPage() => Turn(-1);

    public void OnDrag(PointerEvent pointer)
    {
    }

    public void OnEndDrag(PointerEvent pointer) => OnSwipe(pointer);

    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged?.GetAbove<PageTurner>() == this)
            OnSwipe(pointer);
    }

    public void OnScroll(PointerEvent pointer)
    {
        if (World.Time.RealNow < _nextWheel || pointer.IsDragging)
            return;
        _nextWheel = World.Time.RealNow + WheelPause;
        Turn(pointer.Scroll < 0 ? 1 : -1);
    }

    protected override void OnDisable()
    {
        Tweens.Cancel(Page);
        Slide(0);
    }

    private void OnSwipe(PointerEvent pointer)
    {
        var way = (pointer.Position - pointer.PressPosition) / World.System<Interface>().Scale;
        if (Math.Abs(way.X) >= SwipeLength && Math.Abs(way.X) > 1.5f * Math.Abs(way.Y))
            Turn(way.X < 0 ? 1 : -1);
    }

    private void Turn(int way)
    {
        if (!(way > 0 ? Pager.NextPageEnabled : Pager.PreviousPageEnabled))
            return;
        if (way > 0)
            Pager.OnNextPage();
        else
            Pager.OnPreviousPage();
        Object.SendUp("OnPageTurned");
        Core.ServiceLocator.Get<ISoundManager>().PlaySound("page-1");
        Tweens.Cancel(Page);
        Slide(way);
        Tweens.Value(Page, way, 0, SlideSeconds, Slide, Ease.OutCubic);
    }

    private void Slide(float away)
    {
        var rect = Page.Object.Rect!;
        rect.AnchoredPosition = rect.AnchoredPosition with { X = away * SlideLength };
        Page.Alpha = 1 - (0.8f * Math.Abs(away));
    }
}
