using System.Collections;
using System.Numerics;
using Engine;

namespace Tuppets.Ui;

/// <summary>Follows fingers and mouse buttons for one list, and tells at the end of a drag whether it was a swipe.</summary>
public class ReliableSwipeControl
{
    private readonly Dictionary<int, Vector2> _activeTouches = [];
    private readonly Dictionary<int, Vector2> _activeButtons = [];
    private readonly Dictionary<int, Vector2> _deltaButtons = [];
    private readonly HashSet<int> _seenFingers = [];

    // Buttons that went down elsewhere: what they drag over the list is none of its business.
    private readonly HashSet<int> _foreignButtons = [];

    /// <summary>Whether a drag may begin at that point of the screen.</summary>
    public delegate bool HitCheck(Vector2 position);

    public delegate void BeginDragEvent(Vector2 position);

    /// <param name="position">Where the pointer is.</param>
    /// <param name="step">How far it went since the last report.</param>
    public delegate void DragEvent(Vector2 position, Vector2 step);

    public delegate void EndDragEvent();

    public SwipeDirection SwipeType { get; set; }

    public SwipeTrigger GetSwipeTrigger(Vector2 delta) => SwipeType == SwipeDirection.Horizontal
        ? delta.X switch { < 0 => SwipeTrigger.Right, > 0 => SwipeTrigger.Left, _ => SwipeTrigger.None }
        : delta.Y switch { < 0 => SwipeTrigger.Up, > 0 => SwipeTrigger.Down, _ => SwipeTrigger.None };

    /// <summary>Looks at the input in every fixed step, until its routine is stopped.</summary>
    public IEnumerator SwipeInput(Action<SwipeTrigger> onSwipe, HitCheck? checkPosition, BeginDragEvent onBeginDrag, DragEvent onDrag, EndDragEvent onEndDrag, WrappedScrollView scrollView)
    {
        _activeTouches.Clear();
        _activeButtons.Clear();
        _deltaButtons.Clear();
        _foreignButtons.Clear();
        _seenFingers.Clear();
        var input = World.Current.System<InputState>();
        while (true)
        {
            EndLostTouches();
            if (input.Touches.Count > 0)
                FollowTouches();
            else
                FollowMouse();
            yield return Wait.FixedStep;
        }

        void FollowTouches()
        {
            foreach (var touch in input.Touches)
            {
                var isKnown = _activeTouches.TryGetValue(touch.Finger, out var start);
                // A fast frame has no fixed step, so the beginning may have passed unseen.
                switch (_seenFingers.Add(touch.Finger) && touch.Phase != TouchPhase.Ended ? TouchPhase.Began : touch.Phase)
                {
                    // A frame may have several steps; the second one sees the same beginning.
                    case TouchPhase.Began when !(isKnown && start == touch.Position) && checkPosition?.Invoke(touch.Position) != false:
                        _activeTouches[touch.Finger] = _deltaButtons[touch.Finger] = touch.Position;
                        onBeginDrag(touch.Position);
                        break;
                    case TouchPhase.Moved when isKnown:
                        Report(touch.Finger, touch.Position);
                        break;
                    case TouchPhase.Ended when isKnown:
                        EndTouch(touch.Finger, touch.Position);
                        break;
                }
            }
        }

        // So may the end.
        void EndLostTouches()
        {
            if (_seenFingers.Count == 0)
                return;
            foreach (var finger in _seenFingers.Except(input.Touches.Select(static touch => touch.Finger)).ToArray())
            {
                _seenFingers.Remove(finger);
                if (_activeTouches.ContainsKey(finger))
                    EndTouch(finger, _deltaButtons[finger]);
            }
        }

        void EndTouch(int finger, Vector2 position)
        {
            onEndDrag();
            Judge(position - _activeTouches[finger]);
            _activeTouches.Remove(finger);
            _deltaButtons.Remove(finger);
        }

        void FollowMouse()
        {
            for (var button = 0; button < InputState.Buttons; button++)
            {
                var isHeld = input.IsHeld(button);
                if (!isHeld)
                    _foreignButtons.Remove(button);
                if (isHeld && !_activeButtons.ContainsKey(button))
                {
                    if (_foreignButtons.Contains(button))
                        continue;
                    if (checkPosition?.Invoke(input.Mouse) == false)
                    {
                        _foreignButtons.Add(button);
                        continue;
                    }
                    _activeButtons[button] = _deltaButtons[button] = input.Mouse;
                    onBeginDrag(input.Mouse);
                }
                if (!_activeButtons.TryGetValue(button, out var start))
                    continue;
                Report(button, input.Mouse);
                if (isHeld)
                    continue;
                Judge(input.Mouse - start);
                _activeButtons.Remove(button);
                _deltaButtons.Remove(button);
                onEndDrag();
            }
        }

        void Report(int pointer, Vector2 position)
        {
            var step = position - _deltaButtons[pointer];
            _deltaButtons[pointer] = position;
            onDrag(position, step);
        }

        // The threshold is that of a window of the usual height, so a swipe is as long for the hand on every screen.
        void Judge(Vector2 way)
        {
            if (way.Length() > scrollView.NextPageThreshold * scrollView.PixelsPerUnit)
                onSwipe(GetSwipeTrigger(way));
        }
    }
}
