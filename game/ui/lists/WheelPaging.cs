using Engine;

namespace Tuppets.Ui;

/// <summary>Lets the mouse wheel turn the pages of the swipe list on the same object.</summary>
public class WheelPaging : Component, IScroll
{
    private const float Pause = 0.12f;

    private double _next;

    public void OnScroll(PointerEvent pointer)
    {
        // A turn of the wheel is many notches; a page is enough for several of them.
        if (Get<UpdatableWrapContent>() is not { Locked: false, DataProvider: { } pages } || World.Time.RealNow < _next)
            return;
        _next = World.Time.RealNow + Pause;
        if (pointer.Scroll < 0 && pages.HasNextPage)
            pages.JumpToNextPage();
        else if (pointer.Scroll > 0 && pages.HasPrevPage)
            pages.JumpToPrevPage();
    }
}
