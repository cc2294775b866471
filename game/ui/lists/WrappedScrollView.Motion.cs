using System.Numerics;
using Engine;

namespace Tuppets.Ui;

// How the pages move by themselves, in real time: they come to rest while the game stands still too.
public partial class WrappedScrollView
{
    private const float SlowestGlide = 1;

    private Vector2 _previousPosition;

    private Vector2 Axis => new(horizontal ? 1 : 0, vertical ? 1 : 0);

    /// <summary>Moves all pages along the directions that are switched on.</summary>
    public void MoveChildren(Vector2 offset)
    {
        offset *= Axis;
        foreach (var page in AllChildrenList)
        {
            if (page.Alive()?.Rect is { } rect)
                rect.AnchoredPosition += offset;
        }
        if (offset.X > 0 || offset.Y < 0)
            NoticePage(ScrollDirection.PREV);
        else if (offset.X < 0 || offset.Y > 0)
            NoticePage(ScrollDirection.NEXT);
    }

    protected override void LateUpdate()
    {
        if (Content is not { } current)
            return;
        if (m_JumpToPage && m_DestPage.Alive()?.Rect is { } goal && Rounded(goal.AnchoredPosition) != Vector2.Zero)
        {
            Jump(current, goal);
            return;
        }
        var seconds = World.Time.RealDelta;
        var offset = Rounded(GetOffset(current));
        if (Rounded(_velocity) == Vector2.Zero)
            _velocity = Vector2.Zero;
        if (!_dragging && !_swipeTriggered && (offset != Vector2.Zero || _velocity != Vector2.Zero))
        {
            _velocity = new Vector2(
                horizontal ? Slow(current, _velocity.X, offset.X, seconds, 1) : 0,
                vertical ? Slow(current, _velocity.Y, offset.Y, seconds, -1) : 0);
            if (_velocity != Vector2.Zero)
                MoveChildren(_velocity * seconds);
        }
        if (_dragging && inertia && seconds > 0)
            _velocity = Vector2.Lerp(_velocity, (current.Rect!.AnchoredPosition - _previousPosition) / seconds, Math.Min(1, seconds * 10));
        ShowChanges();
        if (_velocity == Vector2.Zero && !_dragging)
            FadeBarsOut();
        FadeBars();
        _swipeTriggered = false;
    }

    private static Vector2 Rounded(Vector2 value) => new(MathF.Round(value.X, 2), MathF.Round(value.Y, 2));

    private void Jump(SceneObject current, UiRect goal)
    {
        var way = horizontal ? current.Rect!.AnchoredPosition.X - goal.AnchoredPosition.X : current.Rect!.AnchoredPosition.Y - goal.AnchoredPosition.Y;
        if (way == 0 && movementType == MovementType.Unrestricted)
            way = View.AnchoredPosition.X - current.Rect.AnchoredPosition.X;
        if (MathF.Round(way, 2) != 0)
            MoveChildren(new Vector2(way));
        _cachedContent = m_DestPage;
        m_JumpToPage = false;
    }

    private void NoticePage(ScrollDirection direction)
    {
        if (m_JumpToPage || Content is not { } current || current == m_CurrentPage)
            return;
        UpdatePageSelection(direction);
        m_CurrentPage = Content;
    }

    /// <param name="current">The current page.</param>
    /// <param name="speed">Speed along one axis.</param>
    /// <param name="offset">What the page lacks to lie in the view.</param>
    /// <param name="seconds">Length of the frame.</param>
    /// <param name="backwards">Sign of a move towards earlier pages.</param>
    private float Slow(SceneObject current, float speed, float offset, float seconds, int backwards)
    {
        if (movementType == MovementType.Elastic && offset != 0)
            return Spring(speed, offset, seconds);
        if (!inertia)
            return 0;
        if (movementType == MovementType.Unrestricted)
            _cachedContent = null;
        speed *= MathF.Pow(decelerationRate, seconds);
        if (MathF.Abs(speed) < SlowestGlide)
            speed = 0;
        var isLeaving = (current == m_FirstPage && speed * backwards > 0) || (current == m_LastPage && speed * backwards < 0);
        return isLeaving ? Spring(speed, offset, seconds) : speed;
    }

    /// <summary>The speed after one step of a spring that swings no further than its rest.</summary>
    private float Spring(float speed, float offset, float seconds)
    {
        var stiffness = 2 / Math.Max(0.0001f, elasticity);
        var x = stiffness * seconds;
        var pull = (speed - (stiffness * offset)) * seconds;
        return (speed - (stiffness * pull)) / (1 + x + (0.48f * x * x) + (0.235f * x * x * x));
    }

    /// <summary>How far the page has to go to fill the view.</summary>
    private Vector2 GetOffset(SceneObject current)
    {
        var (view, page) = (View.Area, PageArea(current));
        var (left, right) = (view.X - page.X, view.Right - page.Right);
        var (top, bottom) = (view.Top - page.Top, view.Y - page.Y);
        return new Vector2(
            !horizontal ? 0 : left < 0 ? left : right > 0 ? right : 0,
            !vertical ? 0 : top > 0 ? top : bottom < 0 ? bottom : 0);
    }

    /// <summary>Where a page lies in the view's own space; one that is smaller counts as large as the view.</summary>
    private Area PageArea(SceneObject page)
    {
        var (rect, view) = (page.Rect!, View.Size);
        var (size, place) = (rect.Size, new Vector2(page.LocalPosition.X, page.LocalPosition.Y));
        var grown = new Vector2(horizontal ? Math.Max(size.X, view.X) : size.X, vertical ? Math.Max(size.Y, view.Y) : size.Y);
        var corner = place - (grown * rect.Pivot);
        return new Area(corner.X, corner.Y, grown.X, grown.Y);
    }
}
