/*
 * Links the scroll bars with the pages in both directions. UpdateScrollbars writes size and place
 * to the bars, and ShowChanges calls for it only when something has moved; a bar moved by the
 * player comes back through Follow, which shifts the pages. _isShowingBars keeps the first
 * direction from setting off the second. Fading is separate: ShowBarsFor and FadeBarsOut choose
 * the direction by two flags, and FadeBars carries it out step by step.
 */
using System.Numerics;
using Engine;

namespace Tuppets.Ui;

// The bars that show the place. They can fade in while the pages move.
public partial class WrappedScrollView
{
    /// <summary>
    /// What the bars showed last; ShowChanges compares with it to spare needless updates.
    /// </summary>
    private (Area View, Area Page, Vector2 Position) _shown;
    private bool _fadeScrollbarIn;
    private bool _fadeScrollbarOut;
    private bool _isShowingBars;

    public ScrollBar? horizontalScrollbar { get; set; }

    public ScrollBar? verticalScrollbar { get; set; }

    /// <summary>How much more visible a fading bar gets in a second.</summary>
    public float ScrollbarFadeSpeed { get; set; } = 2;

    public bool FadeScrollbar { get; set; }

    /// <summary>0 at the first page, 1 at the last.</summary>
    [NotCopied]
    public float horizontalNormalizedPosition
    {
        // With 5 pages and a view 400 wide, the whole way is 4 * 400 = 1600; a first page 800 left
        // of the middle gives 0.5.
        get => First is { } first && View.Width > 0 ? (View.Area.Center.X - CenterOf(first).X) / (View.Width * Ways) : 0;
        // Pages move against the value: from 0.5 to 0.75 in that example is -0.25 * 1600, so 400
        // to the left.
        set => MoveBy(new Vector2((horizontalNormalizedPosition - value) * View.Width * Ways, 0));
    }

    [NotCopied]
    public float verticalNormalizedPosition
    {
        get => First is { } first && View.Height > 0 ? (CenterOf(first).Y - View.Area.Center.Y) / (View.Height * Ways) : 0;
        // The sign is the reverse of the horizontal one, as the first page rises while the place
        // advances.
        set => MoveBy(new Vector2(0, (value - verticalNormalizedPosition) * View.Height * Ways));
    }

    [NotCopied]
    public Vector2 normalizedPosition
    {
        get => new(horizontalNormalizedPosition, verticalNormalizedPosition);
        set => (horizontalNormalizedPosition, verticalNormalizedPosition) = (value.X, value.Y);
    }

    private SceneObject? First => ActiveChildrenList.FirstOrDefault();

    /// <summary>
    /// Steps from the first page to the last; at least 1, so that a single page does not lead to a
    /// division by zero.
    /// </summary>
    private int Ways => Math.Max(1, ActiveChildrenList.Count - 1);

    private IEnumerable<ScrollBar> Bars => new[] { horizontalScrollbar.Alive(), verticalScrollbar.Alive() }.OfType<ScrollBar>();

    public void InitializeScrollbars()
    {
        // Fading bars are left alone here, as ShowBarsFor brings them in when pages move.
        if (FadeScrollbar || ActiveChildrenList.Count < 2)
            return;
        foreach (var bar in Bars)
        {
            bar.Object.SetActive(true);
            SetAlpha(bar, 1);
        }
    }

    public void UpdateScrollbars()
    {
        if (ActiveChildrenList.Count < 2 || Content is null)
            return;
        // Showing a place is no wish to go there.
        _isShowingBars = true;
        foreach (var bar in Bars)
        {
            bar.Size = 1f / ActiveChildrenList.Count;
            // The upright bar runs the other way: the first page stands at 1, the last at 0.
            // FollowVertical turns the value back.
            bar.Value = bar == horizontalScrollbar ? horizontalNormalizedPosition : 1 - verticalNormalizedPosition;
        }
        _isShowingBars = false;
    }

    private static float AlphaOf(ScrollBar bar) => bar.Handle?.GetBelow<Graphic>(true)?.Alpha ?? 1;

    private static void SetAlpha(ScrollBar bar, float alpha)
    {
        // Bar and handle get the same alpha, but AlphaOf reads only the handle's, so the handle
        // sets the pace of a fade.
        foreach (var part in new[] { bar.Get<Graphic>(), bar.Handle?.GetBelow<Graphic>(true) })
        {
            if (part != null)
                part.Alpha = Math.Clamp(alpha, 0, 1);
        }
    }

    private Vector2 CenterOf(SceneObject page) => PageArea(page).Center;

    private void MoveBy(Vector2 way)
    {
        // Drops tiny remainders of rounding, so setting the place that is already shown moves
        // nothing.
        if (Content != null && way.Length() > 0.01f)
            MoveChildren(way);
    }

    /// <summary>
    /// Unsubscribes first in either case, so repeated calls with true still leave one subscription
    /// per bar.
    /// </summary>
    private void ListenToBars(bool listens)
    {
        if (horizontalScrollbar.Alive() is { } bar)
            bar.Changed -= FollowHorizontal;
        if (verticalScrollbar.Alive() is { } upright)
            upright.Changed -= FollowVertical;
        if (!listens)
            return;
        if (horizontalScrollbar != null)
            horizontalScrollbar.Changed += FollowHorizontal;
        if (verticalScrollbar != null)
            verticalScrollbar.Changed += FollowVertical;
    }

    private void FollowHorizontal(float value) => Follow(() => horizontalNormalizedPosition = value);

    private void FollowVertical(float value) => Follow(() => verticalNormalizedPosition = 1 - value);

    // The page under the bar's handle becomes the current one, or the spring would pull the pages back.
    private void Follow(Action move)
    {
        if (_isShowingBars)
            return;
        _cachedContent = null;
        move();
    }

    private void ShowChanges()
    {
        if (Content is { } current && (View.Area, PageArea(current), current.Rect!.AnchoredPosition) != _shown)
            ShowState();
    }

    private void ShowState()
    {
        if (Content is not { } current)
            return;
        // Comes before the state is recorded; the pages stay put meanwhile, as Follow ignores
        // changes made here.
        UpdateScrollbars();
        _shown = (View.Area, PageArea(current), current.Rect!.AnchoredPosition);
        _previousPosition = _shown.Position;
    }

    private void ShowBarsFor(Vector2 step, float tolerance)
    {
        if (horizontalScrollbar.Alive() is { } bar && step.X > tolerance)
            FadeIn(bar);
        if (verticalScrollbar.Alive() is { } upright && step.Y > tolerance)
            FadeIn(upright);

        void FadeIn(ScrollBar faded)
        {
            faded.Object.SetActive(true);
            (_fadeScrollbarIn, _fadeScrollbarOut) = (true, false);
        }
    }

    private void FadeBarsOut()
    {
        // With no bar in sight there is nothing to fade, and the flags stay as they are.
        if (Bars.Any(static bar => bar.Object.ActiveInHierarchy))
            (_fadeScrollbarIn, _fadeScrollbarOut) = (false, true);
    }

    private void FadeBars()
    {
        if (!FadeScrollbar || !(_fadeScrollbarIn || _fadeScrollbarOut))
            return;
        // At a speed of 2 and 0.016 seconds a frame, alpha changes by 0.032, so a full fade takes
        // half a second.
        var step = World.Time.Delta * ScrollbarFadeSpeed * (_fadeScrollbarIn ? 1 : -1);
        foreach (var bar in Bars)
        {
            var alpha = AlphaOf(bar) + step;
            SetAlpha(bar, alpha);
            // Tests the sum before clamping, so overshooting 0 or 1 also ends the fade. The flags
            // are shared, but the step is already fixed, so the other bar still gets its share of
            // this frame.
            if (alpha is > 0 and < 1)
                continue;
            if (alpha <= 0)
                bar.Object.SetActive(false);
            (_fadeScrollbarIn, _fadeScrollbarOut) = (false, false);
        }
    }
}
