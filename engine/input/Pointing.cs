/*
 * Turns the positions and button changes of one pointer into enter, exit, down, up, click, drag,
 * drop and scroll calls on scene objects. Move has to come first in a frame, since the other
 * methods read the place and the object under it from the shared event. Press picks who is to get
 * the click, the drag and the up; Hold may turn the press into a drag; Release settles what is
 * left and clears it.
 */
using System.Numerics;

namespace Engine;

/// <summary>One finger, or the mouse, from the moment it comes down on something until it lets go.</summary>
internal sealed class Pointing(Pointers pointers, int pointer)
{
    /// <summary>
    /// One event object serves all calls of this pointer, so its values change under a handler that
    /// keeps it.
    /// </summary>
    private readonly PointerEvent _event = new(pointers, pointer);
    private readonly List<SceneObject> _entered = [];
    private SceneObject? _pressed;
    /// <summary>
    /// Null while a release can't click: nothing answered at the press, a drag began, or the press
    /// was dropped.
    /// </summary>
    private SceneObject? _clickable;
    private bool _isDown;
    private bool _isCancelled;

    public void Move(Vector2 position, PointerHit? interfaceHit)
    {
        _event.Move(position, interfaceHit);
        Enter(interfaceHit?.Object);
    }

    public void Press()
    {
        (_isDown, _isCancelled) = (true, false);
        (_event.PressPosition, _event.IsDragging, _event.Payload) = (_event.Position, false, null);
        var over = _event.Over;
        // The selection survives only a press whose nearest ISelect handler is the selected
        // object; a press on nothing ends it too.
        if (pointers.Selected is { } selected && Pointers.HandlerOf<ISelect>(over) != selected)
            pointers.Selected = null;
        _clickable = Pointers.HandlerOf<IPointerClick>(over);
        _event.Dragged = Pointers.HandlerOf<IDrag>(over);
        _pressed = Pointers.HandlerOf<IPointerDown>(over);
        Tell<IPointerDown>(_pressed, static (handler, e) => handler.OnPointerDown(e));
        // Whoever took the down also gets the up. Only if nobody did is a handler of the up alone
        // looked for.
        _pressed ??= Pointers.HandlerOf<IPointerUp>(over);
    }

    public void Hold()
    {
        if (!_isDown)
            return;
        // At an interface scale of 2 the pointer must be more than 16 pixels from where it was
        // pressed. Without a drag handler no distance ends the click.
        if (!_event.IsDragging && _event.Dragged != null && Vector2.Distance(_event.Position, _event.PressPosition) > pointers.DragThreshold)
        {
            // What turned into a drag is no click any more, even if it ends where it began.
            if (_pressed != _event.Dragged)
                LetGo();
            _clickable = null;
            _event.IsDragging = true;
            Tell<IBeginDrag>(_event.Dragged, static (handler, e) => handler.OnBeginDrag(e));
        }
        if (_event.IsDragging && _event.Delta != Vector2.Zero)
            Tell<IDrag>(_event.Dragged, static (handler, e) => handler.OnDrag(e));
    }

    public void Release()
    {
        if (!_isDown)
            return;
        _isDown = false;
        LetGo();
        var over = _event.Over;
        // TellClicking must be asked last: it remembers the tap and raises Clicking, so it may
        // only run once the release is known to be over the pressed handler.
        if (_clickable is { } clicked && Pointers.HandlerOf<IPointerClick>(over) == clicked && pointers.TellClicking(clicked, _event.Position))
        {
            Tell<IPointerClick>(clicked, static (handler, e) => handler.OnPointerClick(e));
            pointers.TellClicked(clicked);
        }
        else if (!_event.IsDragging)
        {
            pointers.TellLost(_event.Position);
        }
        if (_event.IsDragging)
        {
            var target = Pointers.HandlerOf<IDrop>(over);
            if (target != _event.Dragged && !_isCancelled)
                Tell<IDrop>(target, static (handler, e) => handler.OnDrop(e));
            // Told after the drop and also after a cancel, so a begun drag gets its end while the
            // payload is still there.
            Tell<IEndDrag>(_event.Dragged, static (handler, e) => handler.OnEndDrag(e));
        }
        (_clickable, _event.Dragged, _event.IsDragging, _event.Payload) = (null, null, false, null);
    }

    /// <summary>
    /// The pointer stays down and keeps its drag handler, so a drag can go on or still begin.
    /// </summary>
    public void DropPress()
    {
        LetGo();
        _clickable = null;
    }

    /// <summary>The device took the pointer away: nothing is clicked, and what is being dragged falls on nobody.</summary>
    public void Cancel()
    {
        _isCancelled = true;
        DropPress();
    }

    public void Scroll(float notches)
    {
        _event.Scroll = notches;
        Tell<IScroll>(Pointers.HandlerOf<IScroll>(_event.Over), static (handler, e) => handler.OnScroll(e));
        _event.Scroll = 0;
    }

    public void Leave() => Enter(null);

    private void LetGo()
    {
        var pressed = _pressed;
        // Forgotten before the call, so a handler that drops the presses can't cause a second up.
        _pressed = null;
        Tell<IPointerUp>(pressed, static (handler, e) => handler.OnPointerUp(e));
    }

    // Everybody above the pointer is entered; who was above it before and isn't now is left.
    private void Enter(SceneObject? over)
    {
        // Backwards, because removing shifts the later entries. Going from one button to its
        // sibling leaves the first and enters the second; their common parents hear nothing.
        for (var i = _entered.Count - 1; i >= 0; i--)
        {
            var place = _entered[i];
            if (over?.IsWithin(place) == true)
                continue;
            _entered.RemoveAt(i);
            Tell<IPointerExit>(place, static (handler, e) => handler.OnPointerExit(e));
        }
        for (var place = over; place != null; place = place.Parent)
        {
            if (_entered.Contains(place))
                continue;
            _entered.Add(place);
            Tell<IPointerEnter>(place, static (handler, e) => handler.OnPointerEnter(e));
        }
    }

    private void Tell<T>(SceneObject? target, Action<T, PointerEvent> call)
        where T : class
    {
        if (target.Alive() is { } alive)
            Pointers.Send<T>(alive, handler => call(handler, _event));
    }
}
