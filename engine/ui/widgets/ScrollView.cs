/*
 * Scrolls a content object within the rectangle of its own object by drag, wheel, scroll bars or
 * code. The place isn't stored: Scrolled reads it from the content's position, and Put writes it
 * back and raises Moved. During a drag, OnDrag places the content and LateUpdate measures its
 * speed; afterwards Glide lets that speed fade or draws the content softly to its goal or back
 * within bounds. A goal and a speed exclude each other, so whatever sets _goal also clears
 * _velocity. The bars are brought up to date at the end of LateUpdate.
 */
using System.Numerics;

namespace Engine;

public enum ScrollMovement
{
    /// <summary>Gives way beyond the ends and springs back.</summary>
    Elastic,

    /// <summary>Stops at the ends.</summary>
    Clamped,

    /// <summary>Goes anywhere.</summary>
    Free,
}

/// <summary>Moves its content under the finger, lets it glide on, and brings it to rest within the rectangle.</summary>
public class ScrollView : Component, IBeginDrag, IDrag, IEndDrag, IScroll, IPointerDown
{
    private const float SpringSeconds = 0.1f;
    /// <summary>
    /// Share of the speed left after a second beyond the ends. At 60 frames a second about 0.76 of
    /// it survives each frame, against 0.96 with the usual Deceleration of 0.1.
    /// </summary>
    private const float BounceDeceleration = 1e-7f;

    private Vector2 _velocity;
    private Vector2 _start;
    private Vector2 _before;
    private Vector2? _goal;
    private bool _isDragging;

    /// <summary>Called with the place, 0 to 1 in both directions, whenever the content has moved.</summary>
    public event Action<Vector2>? Moved;

    public SceneObject? Content { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public ScrollMovement Movement { get; set; }

    /// <summary>Whether it glides on after the finger has left.</summary>
    public bool Glides { get; set; } = true;

    /// <summary>What is left of the speed after a second.</summary>
    public float Deceleration { get; set; } = 0.1f;

    /// <summary>Comes to rest at multiples of this length, such as a page or a row; 0: anywhere.</summary>
    public float Snap { get; set; }

    /// <summary>Canvas units for a notch of the wheel.</summary>
    public float WheelStep { get; set; } = 80;

    public ScrollBar? HorizontalBar { get; set; }

    public ScrollBar? VerticalBar { get; set; }

    public bool IsMoving => _isDragging || _goal != null || _velocity != Vector2.Zero;

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float VerticalPosition
    {
        // Scrolled counts downwards while this counts upwards: with an overlap of 400 and 100
        // scrolled, it is 1 - 100 / 400 = 0.75. Content that fits counts as being at the top.
        get => Overlap is { Y: > 0 } over ? Math.Clamp(1 - (Scrolled.Y / over.Y), 0, 1) : 1;
        set => JumpTo(Scrolled with { Y = (1 - value) * Overlap.Y });
    }

    /// <summary>0 at the left, 1 at the right.</summary>
    public float HorizontalPosition
    {
        get => Overlap is { X: > 0 } over ? Math.Clamp(Scrolled.X / over.X, 0, 1) : 0;
        set => JumpTo(Scrolled with { X = value * Overlap.X });
    }

    /// <summary>How far the content has been scrolled to the right and down.</summary>
    private Vector2 Scrolled
    {
        get
        {
            if (Content.Alive()?.Rect is not { } content || Object.Rect is not { } view)
                return Vector2.Zero;
            var (inner, outer, at) = (content.Area, view.Area, content.LocalPosition);
            // Compares the left and top edges of content and view, so (0, 0) means that both
            // corners meet, and content whose top is 40 above the view's gives a Y of 40.
            return new Vector2(outer.X - (at.X + inner.X), at.Y + inner.Top - outer.Top);
        }
    }

    /// <summary>How much larger the content is than the view.</summary>
    private Vector2 Overlap => Content.Alive()?.Rect is { } content && Object.Rect is { } view ? Vector2.Max(Vector2.Zero, content.Size - view.Size) : Vector2.Zero;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    public void StopMovement() => (_velocity, _goal) = (Vector2.Zero, null);

    /// <summary>Brings something in the content into view, gliding there if asked.</summary>
    public void Show(SceneObject item, bool glides = true)
    {
        if (item.Rect is not { } rect || Object.Rect is not { } view)
            return;
        var area = rect.Area;
        var low = Object.ToLocal(item.ToWorld(new Vector3(area.X, area.Y, 0)));
        var (left, bottom) = (low.X - view.Area.X, low.Y - view.Area.Y);
        // Each part is the least shift that brings the item in, and 0 if it is in view already. In
        // a room of 100, a start of 90 with length 30 gives 20, and a start of -10 gives -10. The
        // vertical part is negated because it is measured from the bottom, while Scrolled grows
        // downwards.
        var shift = new Vector2(Beyond(left, area.Width, view.Width), -Beyond(bottom, area.Height, view.Height));
        if (shift * Axes == Vector2.Zero)
            return;
        var goal = Vector2.Clamp(Scrolled + (shift * Axes), Vector2.Zero, Overlap);
        if (glides)
            (_goal, _velocity) = (goal, Vector2.Zero);
        else
            JumpTo(goal);

        static float Beyond(float start, float length, float room) => start < 0 ? start : Math.Max(0, start + length - room);
    }

    public virtual void OnPointerDown(PointerEvent pointer) => StopMovement();

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        StopMovement();
        (_isDragging, _start) = (true, Scrolled);
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (!_isDragging)
            return;
        // Measured from the press rather than the last event, so Rubber gets the whole pull each
        // time and its give doesn't add up. Dividing by Scale turns screen distance into canvas
        // units.
        var way = (pointer.Position - pointer.PressPosition) / World.System<Interface>().Scale;
        var pull = _start + (new Vector2(-way.X, way.Y) * Axes);
        Put(Movement switch
        {
            ScrollMovement.Clamped => Vector2.Clamp(pull, Vector2.Zero, Overlap),
            ScrollMovement.Elastic => new Vector2(Rubber(pull.X, Overlap.X, Object.Rect!.Width), Rubber(pull.Y, Overlap.Y, Object.Rect.Height)),
            _ => pull,
        });
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        _isDragging = false;
        if (!Glides)
            _velocity = Vector2.Zero;
        if (Snap <= 0)
            return;
        // Where it would glide to decides the place of rest.
        var reach = _velocity / -MathF.Log(Deceleration);
        // The reach is the sum of a speed that fades by Deceleration, which must be below 1: at
        // 0.1, a speed of 230 goes about 100 further. It is cut to one Snap, so with Snap 100, a
        // strong flick at 130 aims at 230 and rests at 200.
        var goal = Scrolled + Vector2.Clamp(reach, new Vector2(-Snap), new Vector2(Snap));
        // Clamped after rounding, so the end of the content is a place of rest even if it isn't a
        // multiple of Snap.
        _goal = Vector2.Clamp(new Vector2(MathF.Round(goal.X / Snap), MathF.Round(goal.Y / Snap)) * Snap * Axes, Vector2.Zero, Overlap);
        _velocity = Vector2.Zero;
    }

    public virtual void OnScroll(PointerEvent pointer)
    {
        // Steps on from a goal not yet reached, so quick notches add up: two of 80 lead 160 away
        // from the start.
        var step = (Snap > 0 ? Snap : WheelStep) * -pointer.Scroll;
        var along = Vertical ? new Vector2(0, step) : new Vector2(step, 0);
        (_goal, _velocity) = (Vector2.Clamp((_goal ?? Scrolled) + along, Vector2.Zero, Overlap), Vector2.Zero);
    }

    protected override void OnEnable()
    {
        StopMovement();
        _isDragging = false;
        // The bars must be set before this runs and stay the same until OnDisable, as their events
        // are joined and left only in these two methods.
        if (VerticalBar != null)
            VerticalBar.Changed += FollowVertical;
        if (HorizontalBar != null)
            HorizontalBar.Changed += FollowHorizontal;
    }

    protected override void OnDisable()
    {
        if (VerticalBar != null)
            VerticalBar.Changed -= FollowVertical;
        if (HorizontalBar != null)
            HorizontalBar.Changed -= FollowHorizontal;
    }

    protected override void LateUpdate()
    {
        // ShowBars uses both rectangles without a check of its own and relies on this one.
        if (Content.Alive()?.Rect is null || Object.Rect is null)
            return;
        var seconds = World.Time.RealDelta;
        var now = Scrolled;
        if (_isDragging)
            TrackSpeed(now, seconds);
        else
            Glide(now, seconds);
        ShowBars();
    }

    private void FollowVertical(float value) => VerticalPosition = value;

    private void FollowHorizontal(float value) => HorizontalPosition = value;

    private void TrackSpeed(Vector2 now, float seconds)
    {
        // A running mean that evens out jerky frames: at 60 frames a second the newest speed
        // weighs 0.25. A finger that rests before letting go thus loses its speed within some
        // frames. A frame of no length is left out, as it would divide by zero.
        if (seconds > 0)
            _velocity = Vector2.Lerp(_velocity, (now - _before) / seconds, Math.Min(1, seconds * 15));
        _before = now;
    }

    private void Glide(Vector2 now, float seconds)
    {
        // Kept up to date outside of drags too, so the first TrackSpeed of a drag measures from
        // the last frame's place.
        _before = now;
        var rest = _goal ?? (Movement == ScrollMovement.Free ? now : Vector2.Clamp(now, Vector2.Zero, Overlap));
        if (_goal == null && _velocity != Vector2.Zero)
        {
            var isBeyond = rest != now;
            _velocity *= MathF.Pow(isBeyond ? BounceDeceleration : Deceleration, seconds);
            // Beyond the ends the glide is cut off much earlier, since the way back below begins
            // only when the speed is zero.
            if (_velocity.Length() < (isBeyond ? 150 : 8))
                _velocity = Vector2.Zero;
            now += _velocity * seconds;
            rest = Movement == ScrollMovement.Free ? now : Vector2.Clamp(now, Vector2.Zero, Overlap);
            // Clamped content stops dead at the end, while Elastic may run past it and is drawn
            // back.
            if (Movement == ScrollMovement.Clamped && rest != now)
                (_velocity, now) = (Vector2.Zero, rest);
            Put(now);
        }
        if (rest == now || _velocity != Vector2.Zero)
            return;
        // A soft approach that doesn't depend on the length of the frames.
        var next = Vector2.Lerp(now, rest, 1 - MathF.Exp(-seconds / SpringSeconds));
        // The approach covers a share of what is left each frame and would never quite arrive, so
        // the last bit is jumped and the goal dropped.
        if (Vector2.Distance(next, rest) < 0.3f)
            (next, _goal) = (rest, null);
        Put(next);
    }

    private static float Rubber(float pull, float end, float room)
    {
        var over = pull < 0 ? pull : Math.Max(0, pull - end);
        if (over == 0)
            return pull;
        // The further the pull, the less it gives, and it stays below the size of the view: in a
        // room of 100, a pull 100 past the end moves the content by 1 - 1 / 1.55 of the room,
        // about 35.
        var give = (1 - (1 / ((Math.Abs(over) * 0.55f / room) + 1))) * room;
        return pull < 0 ? -give : end + give;
    }

    private void JumpTo(Vector2 scrolled)
    {
        StopMovement();
        Put(scrolled);
    }

    private void Put(Vector2 scrolled)
    {
        // Directions that are switched off are dropped here, so callers may pass any place.
        // Without a real change, Moved isn't raised.
        var change = (scrolled - Scrolled) * Axes;
        if (change == Vector2.Zero || Content.Alive()?.Rect is not { } content)
            return;
        content.AnchoredPosition += new Vector2(-change.X, change.Y);
        Moved?.Invoke(new Vector2(HorizontalPosition, VerticalPosition));
    }

    private void ShowBars()
    {
        // At least 1 in each direction, so that empty content doesn't divide by zero. A view of
        // 200 over content of 800 gives a handle of 0.25. ShowQuietly doesn't raise the bar's
        // Changed, which would come back through FollowVertical or FollowHorizontal and stop the
        // glide.
        var (view, content) = (Object.Rect!.Size, Vector2.Max(Vector2.One, Content!.Rect!.Size));
        HorizontalBar.Alive()?.ShowQuietly(HorizontalPosition, view.X / content.X);
        VerticalBar.Alive()?.ShowQuietly(VerticalPosition, view.Y / content.Y);
    }
}
