using System.Numerics;
using Engine;

namespace Tuppets.Ui;

// What the player's hands do to the pages. Pixels become canvas units here, so a page stays under the finger in every window.
public partial class WrappedScrollView
{
    private const float ClickTolerance = 2;
    private const float DragTolerance = 8;
    private const float BarTolerance = 7;

    private Routine? _reliableSwiping;
    private Vector2 _draggedDeltaSinceDragStart;
    private Vector2 _velocity;

    // A long drag brings the neighbour nearer than it, and would go on from there.
    private SceneObject? _draggedPage;
    private bool _dragging;
    private bool _swipeTriggered;

    public Vector2 velocity
    {
        get => _velocity;
        set => _velocity = value;
    }

    /// <summary>A swipe has been recognised since the last frame.</summary>
    public bool SwipeTriggered => _swipeTriggered;

    // What lies on top of the list keeps the finger: a popup, a tip, another window.
    private bool PositionCheck(Vector2 point)
    {
        if (!View.ContainsScreen(point))
            return false;
        var hits = World.System<Interface>().HitsAt(point);
        return hits.Count == 0 || hits[0].Object.IsWithin(Object) || Object.IsWithin(hits[0].Object);
    }

    private void OnBeginSwipeDrag(Vector2 point)
    {
        if (!IsActive)
            return;
        _dragging = true;
        _draggedPage = Content;
        _draggedDeltaSinceDragStart = Vector2.Zero;
    }

    private void OnSwipeDrag(Vector2 point, Vector2 pixels)
    {
        if (!IsActive || !_dragging)
            return;
        var step = pixels / PixelsPerUnit;
        if (step.Length() > ClickTolerance)
            Object.SendUp("SetCanvasGroups", false);
        if (ActiveChildrenList.Count > 1)
            ShowBarsFor(Vector2.Abs(step), BarTolerance);
        _draggedDeltaSinceDragStart += step;
        // What began on a button and became a drag is no click.
        if (_draggedDeltaSinceDragStart.Length() > DragTolerance)
            World.System<Pointers>().DropPresses();
        MoveChildren(step);
        ShowChanges();
    }

    private void OnEndSwipeDrag()
    {
        _dragging = false;
        _velocity = _draggedDeltaSinceDragStart * UnrestrictedSwipeSpeed * Axis;
        if (!_swipeTriggered)
            Object.SendUp("SetCanvasGroups", true);
        _draggedDeltaSinceDragStart = Vector2.Zero;
    }

    private void OnSwipe(SwipeTrigger trigger)
    {
        if (trigger == SwipeTrigger.None)
            return;
        var isNext = trigger == (horizontal ? SwipeTrigger.Right : SwipeTrigger.Down);
        var neighbour = (_draggedPage.Alive() ?? FindNearest()) is { } page ? AllChildrenList.IndexOf(page) + (isNext ? 1 : -1) : -1;
        if (neighbour >= 0 && neighbour < AllChildrenList.Count)
        {
            _cachedContent = AllChildrenList[neighbour];
            // At once: within a long frame the spring may swing back, and the page would seem to come from the other side.
            NoticePage(isNext ? ScrollDirection.NEXT : ScrollDirection.PREV);
        }
        else
            Object.SendUp("SetCanvasGroups", true);
        _swipeTriggered = true;
    }
}
