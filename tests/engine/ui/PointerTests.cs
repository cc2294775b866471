/*
 * Drives the pointer system with a made-up mouse and fingers and checks who hears of it, and in
 * which order. Input is set first and takes effect with the next step of the world; Press, MoveTo,
 * Release and Tap of UiWorld do both. Buttons, drag sources and drop targets write to one shared
 * list, which Expect compares as a whole and then empties. Where several things share a place, the
 * names heard tell which one was hit. The window is 1280 by 720, so one canvas unit is one pixel.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class PointerTests : IDisposable
{
    private readonly UiWorld _ui = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _ui.Dispose();

    private SceneObject Button(string name, float x, float y, SceneObject? parent = null)
    {
        var box = _ui.Box(name, x, y, 100, 50, parent);
        box.Add<Button>().Clicked += () => _heard.Add(name);
        return box;
    }

    /// <summary>
    /// Covers just what was heard since the call before; without arguments it demands silence.
    /// </summary>
    private void Expect(params string[] heard)
    {
        Assert.Equal(heard, _heard);
        _heard.Clear();
    }

    [Fact]
    public void What_lies_on_top_gets_the_tap()
    {
        // Lower spans -50 to 50 and upper 10 to 110, so they overlap at 30, where the later
        // sibling wins until lower is given the higher index.
        var lower = Button("lower", 0, 0);
        Button("upper", 60, 0);
        _ui.Tap(lower);
        _ui.Tap(_ui.PixelOf(lower) + new Vector2(30, 0));
        Expect("lower", "upper");
        lower.SiblingIndex = 5;
        _ui.Tap(_ui.PixelOf(lower) + new Vector2(30, 0));
        Expect("lower");
        var overlay = _ui.Box("overlay", 0, 0, 1280, 720);
        // A picture has no click of its own but still swallows the tap until CatchesPointer is
        // off.
        var glass = overlay.Add<Picture>();
        _ui.Tap(lower);
        Expect();
        glass.CatchesPointer = false;
        _ui.Tap(lower);
        Expect("lower");
    }

    [Fact]
    public void A_press_that_ends_with_the_windows_focus_clicks_and_drops_nothing()
    {
        var button = Button("button", 0, 0);
        var pixel = _ui.PixelOf(button);
        // The focus must be had before it can be lost. The press under way at its loss gives no
        // click, whereas the tap at the end, begun and ended without focus, does.
        _ui.World.SetFocused(true);
        _ui.Tap(button);
        Expect("button");
        var input = _ui.World.System<InputState>();
        input.MoveMouse(pixel);
        input.SetButton(0, true);
        _ui.Step(2);
        _ui.World.SetFocused(false);
        input.SetButton(0, false);
        _ui.Step(2);
        Expect();
        // A desktop that never gives the window its focus still clicks.
        _ui.Tap(button);
        Expect("button");
    }

    [Fact]
    public void Masks_groups_and_disabled_buttons_hold_taps_back()
    {
        var window = _ui.Box("window", 0, 0, 200, 100);
        window.Add<Mask>();
        // Spans 30 to 130, but the mask ends at 100: the tap at 90 is heard, the one at 110 is
        // not.
        var inside = Button("inside", 80, 0, window);
        Button("behind", 300, 0).SiblingIndex = 0;
        _ui.Tap(_ui.PixelOf(inside) + new Vector2(10, 0));
        _ui.Tap(_ui.PixelOf(inside) + new Vector2(30, 0));
        Expect("inside");

        var group = window.Add<CanvasGroup>();
        group.Interactable = false;
        _ui.Tap(inside);
        Expect();
        // Lies under inside at the same place. A group that is not interactable still keeps the
        // tap from it, until BlocksPointer is off too.
        Button("below", 80, 0).SiblingIndex = 0;
        _ui.Tap(inside);
        Expect();
        group.BlocksPointer = false;
        _ui.Tap(inside);
        Expect("below");

        window.SetActive(false);
        _ui.Tap(inside);
        Expect("below");
    }

    [Fact]
    public void Canvases_lie_by_their_order_and_lists_reach_out_of_masks()
    {
        var window = _ui.Box("window", 0, 0, 100, 50);
        window.Add<Mask>();
        // Hangs below the mask, which ends at -25, so row cannot be hit there and other gets the
        // tap. A canvas of its own frees the list from the mask and, with its order, lifts it over
        // other.
        var list = _ui.Box("list", 0, -100, 100, 50, window);
        Button("row", 0, 0, list);
        Button("other", 0, -100);
        _ui.Tap(list);
        Expect("other");
        list.Add<Canvas>().Order = 5;
        _ui.Tap(list);
        Expect("row");
    }

    [Fact]
    public void Switching_a_canvas_off_and_on_does_not_lift_it()
    {
        // Neither canvas is given an order, so the later root lies on top. The taps aim at lower,
        // which shares its place with upper, and the name heard tells which canvas won.
        var second = new SceneObject("second");
        second.Add<Canvas>();
        Button("lower", 0, 0);
        Button("upper", 0, 0, second);
        _ui.Canvas.SetActive(false);
        _ui.Canvas.SetActive(true);
        _ui.Tap(_ui.Canvas.Find("lower")!);
        Expect("upper");
        _ui.Canvas.SiblingIndex = 1;
        _ui.Tap(_ui.Canvas.Find("lower")!);
        Expect("lower");
        // Inside the first canvas, second comes after lower and so lies over it.
        second.SetParent(_ui.Canvas);
        _ui.Tap(_ui.Canvas.Find("lower")!);
        Expect("upper");
    }

    [Fact]
    public void Two_taps_soon_after_each_other_at_one_place_are_a_double_tap_wherever_they_go()
    {
        var (upper, lower) = (Button("upper", 0, 0), Button("lower", 0, 0));
        lower.SiblingIndex = 0;
        // Runs after the handler that notes the name, and uncovers lower for the second tap.
        upper.Get<Button>()!.Clicked += () => upper.SetActive(false);
        _ui.Pointers.Clicking += clicked => _heard.Add($"{clicked.Name} {_ui.Pointers.IsSecondTap}");
        var pixel = _ui.PixelOf(lower);
        _ui.Tap(pixel);
        _ui.Tap(pixel + new Vector2(5, 0));
        Expect("upper False", "upper", "lower True", "lower");
        Assert.False(_ui.Pointers.IsSecondTap);
        // At 35 pixels from the tap before, this is too far for a double tap; the next one hits
        // the same place, but 15 steps later, which is too long.
        _ui.Tap(pixel + new Vector2(40, 0));
        _ui.Step(15);
        _ui.Tap(pixel + new Vector2(40, 0));
        Expect("lower False", "lower", "lower False", "lower");
    }

    [Fact]
    public void A_drag_is_no_click_and_a_drop_comes_before_its_end()
    {
        var source = _ui.Box("source", 0, 0, 50, 50);
        source.Add<DragSource>().Heard = _heard;
        var child = Button("handle", 0, 0, source);
        var target = _ui.Box("target", 200, 0, 50, 50);
        target.Add<DropTarget>().Heard = _heard;

        _ui.Press(_ui.PixelOf(child));
        // A move of 5 pixels is still a click; 20 start a drag, and coming back to the start does
        // not make it a click again. The handle has no drag handler, so its parent gets the drag.
        _ui.MoveTo(_ui.PixelOf(child) + new Vector2(5, 0));
        _ui.Release();
        Expect("handle");

        _ui.Press(_ui.PixelOf(child));
        _ui.MoveTo(_ui.PixelOf(child) + new Vector2(20, 0));
        _ui.MoveTo(_ui.PixelOf(child));
        _ui.Release();
        Expect("begin", "drag", "drag", "end");

        _ui.World.SetFocused(true);
        _ui.Press(_ui.PixelOf(child));
        _ui.MoveTo(_ui.PixelOf(target));
        // Losing the focus over the target ends the drag without a drop.
        _ui.World.SetFocused(false);
        _ui.Release();
        Expect("begin", "drag", "end");

        _ui.Press(_ui.PixelOf(child));
        _ui.MoveTo(_ui.PixelOf(target));
        _ui.Release();
        Expect("begin", "drag", "drop 42", "end");
    }

    [Fact]
    public void Fingers_work_like_the_mouse_and_several_at_once()
    {
        var (left, right) = (Button("left", -200, 0), Button("right", 200, 0));
        _ui.Input.SetFinger(0, true, _ui.PixelOf(left));
        _ui.Input.SetFinger(1, true, _ui.PixelOf(right));
        _ui.Step();
        // Lifted in the other order than pressed, so the names show that each finger keeps its own
        // press.
        _ui.Input.SetFinger(1, false, _ui.PixelOf(right));
        _ui.Step();
        _ui.Input.SetFinger(0, false, _ui.PixelOf(left));
        _ui.Step();
        Expect("right", "left");
        _ui.Input.SetFinger(0, true, _ui.PixelOf(left));
        _ui.Step();
        _ui.Input.CancelFinger(0);
        _ui.Step();
        Expect();
    }

    [Fact]
    public void A_pointer_that_rests_shows_a_tip_until_it_leaves()
    {
        var tip = _ui.Box("tip", 0, 200, 50, 50);
        var place = _ui.Box("place", 0, 0, 50, 50);
        place.Add<Picture>();
        place.Add<TipTrigger>().Tip = tip;
        tip.SetActive(false);
        _ui.Step();
        _ui.Input.SetFinger(0, true, _ui.PixelOf(place));
        // With the step before, 11 steps are too few for the tip and 21 are enough. The finger
        // stays down for it; the mouse further on rests without a button.
        _ui.Step(10);
        Assert.False(tip.ActiveSelf);
        _ui.Step(10);
        Assert.True(tip.ActiveSelf);
        _ui.Input.SetFinger(0, false, _ui.PixelOf(place));
        _ui.Step();
        Assert.False(tip.ActiveSelf);

        _ui.MoveTo(_ui.PixelOf(place));
        _ui.Step(15);
        Assert.True(tip.ActiveSelf);
        _ui.MoveTo(Vector2.Zero);
        Assert.False(tip.ActiveSelf);
    }

    [Fact]
    public void Behind_the_interface_lies_the_world()
    {
        var stone = new SceneObject("stone");
        var listener = stone.Add<DropTarget>();
        listener.Heard = _heard;
        // Finds the stone at every pixel, so only the interface can keep a tap from it.
        _ui.Pointers.Picker = new Everywhere(new PointerHit(stone, new Vector3(1, 0, 2), 9));
        var pin = _ui.Box("pin", 0, 0, 50, 50);
        pin.Add<Picture>();
        _ui.Tap(pin);
        Expect();
        _ui.Tap(_ui.PixelOf(pin) + new Vector2(60, 0));
        Expect("click (1, 0, 2)");
    }

    [Fact]
    public void The_second_half_of_a_double_tap_presses_nothing_that_the_first_has_opened()
    {
        var stone = new SceneObject("stone");
        stone.Add<DropTarget>().Heard = _heard;
        _ui.Pointers.Picker = new Everywhere(new PointerHit(stone, new Vector3(1, 0, 2), 9));
        var (below, above) = (Button("below", 0, 0), Button("above", 0, 0));
        var pixel = _ui.PixelOf(above);
        foreach (var first in new[] { "click (1, 0, 2)", "below" })
        {
            // The first round starts with a tap into the world, the second with one on a button;
            // in both, the opened button must ignore the second half.
            below.SetActive(first == below.Name);
            above.SetActive(false);
            // Lets the last tap of the round before grow too old to pair with the next.
            _ui.Step(15);
            _ui.Pointers.Clicked += Open;
            _ui.Tap(pixel);
            _ui.Tap(pixel);
            Expect(first);
            _ui.Step(15);
            _ui.Tap(pixel);
            Expect("above");
            _ui.Pointers.Clicked -= Open;
        }

        void Open(SceneObject clicked) => above.SetActive(true);
    }

    [Fact]
    public void The_second_half_of_a_double_tap_into_the_world_presses_nothing_that_the_first_has_moved_there()
    {
        var stone = new SceneObject("stone");
        stone.Add<DropTarget>().Heard = _heard;
        _ui.Pointers.Picker = new Everywhere(new PointerHit(stone, new Vector3(1, 0, 2), 9));
        var button = Button("button", 0, 0);
        var pixel = _ui.PixelOf(button);
        // Moved away after its pixel was taken, so the first tap goes into the world and brings
        // the button back under the pointer. The two quick taps that follow must press nothing.
        button.Rect!.AnchoredPosition += new Vector2(300, 0);
        _ui.Pointers.Clicked += _ => button.Rect.AnchoredPosition = Vector2.Zero;
        for (var taps = 0; taps < 3; taps++)
            _ui.Tap(pixel);
        Expect("click (1, 0, 2)");
    }

    [Fact]
    public void Buttons_call_the_operation_that_the_template_names()
    {
        // Function names a method, which is found on a component further up, here on Listening of
        // the window, and gets the clicked object.
        _ui.Write("Window.xml", """
            <object name="Window" size="300 200"><Listening/>
              <object name="close" at="top right" size="50 50"><Button Function="OnCloseClicked"/></object>
            </object>
            """);
        var window = _ui.World.Assets.Build("Window", _ui.Canvas);
        _ui.Step();
        _ui.Tap(window.Find("close")!);
        Assert.Equal("close", window.Get<Listening>()!.Closed);
        Assert.True(Pointers.Submit(window.Find("close")!));
        Assert.Empty(_ui.Lines);
    }

    private sealed class Everywhere(PointerHit hit) : IPicker
    {
        public List<PointerHit> Pick(Vector2 pixel) => [hit];
    }

    public sealed class Listening : Component
    {
        public string Closed { get; private set; } = "";

        public void OnCloseClicked(SceneObject button) => Closed = button.Name;
    }

    public sealed class DragSource : Component, IBeginDrag, IDrag, IEndDrag
    {
        public List<string> Heard { get; set; } = [];

        public void OnBeginDrag(PointerEvent pointer)
        {
            // Stays with the pointer until the drop, where it is read as "drop 42".
            pointer.Payload = 42;
            Heard.Add("begin");
        }

        public void OnDrag(PointerEvent pointer) => Heard.Add("drag");

        public void OnEndDrag(PointerEvent pointer) => Heard.Add("end");
    }

    public sealed class DropTarget : Component, IDrop, IPointerClick, IHitArea
    {
        public List<string> Heard { get; set; } = [];

        public void OnDrop(PointerEvent pointer) => Heard.Add($"drop {pointer.Payload}");

        public void OnPointerClick(PointerEvent pointer) => Heard.Add($"click ({pointer.Hit!.Value.Position.X}, {pointer.Hit.Value.Position.Y}, {pointer.Hit.Value.Position.Z})");

        /// <summary>
        /// Without a rectangle, as with the stone, this is false, so only a picker can find it.
        /// </summary>
        public bool IsHit(Vector2 point) => Object.Rect?.Area.Contains(point) ?? false;
    }
}
