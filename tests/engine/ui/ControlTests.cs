/*
 * Checks the controls of the interface by acting like a player: UiWorld taps, presses, moves and
 * types, and the tests compare state, text and events afterwards. Field and List build the input
 * field and the scroll view that several tests share, and Watched is a button that notes its
 * states and clicks. References set after a component was added are followed by switching it off
 * and on, so that it starts anew with them. Positions of scrolled content are counted from the
 * top.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class ControlTests : IDisposable
{
    private readonly UiWorld _ui = new();

    public void Dispose() => _ui.Dispose();

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var group = _ui.Canvas.Add<ToggleGroup>();
        // ToArray matters: without it each pass over the sequence would build new boxes.
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var toggle = _ui.Box("tab" + i, i * 100, 0, 50, 50).Add<Toggle>();
            toggle.Group = group;
            // The toggle was already added when it got its group, so it is switched off and on to
            // start with the group in place.
            toggle.Object.SetActive(false);
            toggle.Object.SetActive(true);
            return toggle;
        }).ToArray();
        var heard = new List<string>();
        foreach (var toggle in toggles)
            toggle.Changed += isOn => heard.Add($"{toggle.Name} {isOn}");
        _ui.Tap(toggles[1].Object);
        // The second tap on the same tab must change nothing and raise no event. Going to tab2
        // then reports the tab that goes off before the one that comes on.
        _ui.Tap(toggles[1].Object);
        _ui.Tap(toggles[2].Object);
        Assert.Equal(["tab1 True", "tab1 False", "tab2 True"], heard);
        Assert.Equal(toggles[2], group.On);
        // Only now may a tap turn off the toggle that is on, which leaves the group with none.
        group.AllowsNone = true;
        _ui.Tap(toggles[2].Object);
        Assert.Null(group.On);
    }

    [Fact]
    public void Disabled_controls_say_so_and_do_nothing()
    {
        var button = _ui.Box("button", 0, 0, 100, 50).Add<Watched>();
        _ui.Step();
        button.Interactable = false;
        _ui.Tap(button.Object);
        Assert.Equal(0, button.Clicks);
        button.Interactable = true;
        _ui.Press(_ui.PixelOf(button.Object));
        // The pointer leaves the button before the release, so the press must not count as a
        // click.
        _ui.MoveTo(Vector2.Zero);
        _ui.Release();
        Assert.Equal(0, button.Clicks);
        _ui.Tap(button.Object);
        Assert.Equal(1, button.Clicks);
        // The pointer still rests on the button when it is enabled again, so Disabled goes
        // straight to Highlighted. Leaving while pressed gives Normal, and the last tap adds
        // Highlighted, Pressed, Highlighted.
        Assert.Equal(
            [ControlState.Normal, ControlState.Disabled, ControlState.Highlighted, ControlState.Pressed, ControlState.Normal, ControlState.Highlighted, ControlState.Pressed, ControlState.Highlighted],
            button.States);
    }

    [Fact]
    public void Lists_glide_after_the_finger_and_come_to_rest_within_their_ends()
    {
        var view = List(1000, out var content);
        var middle = _ui.PixelOf(view.Object);
        var button = _ui.Box("row", 0, 0, 100, 50, content).Add<Watched>();
        _ui.Press(middle);
        // Four moves of 20 carry the content 80 along with the finger.
        for (var y = 20; y <= 80; y += 20)
            _ui.MoveTo(middle + new Vector2(0, y));
        Assert.Equal(80, content.Rect!.AnchoredPosition.Y, 0.5f);
        _ui.Release();
        Assert.Equal(0, button.Clicks);
        _ui.Step(60);
        var rest = content.Rect.AnchoredPosition.Y;
        // At least 40 more than the finger dragged must come from gliding on, and the list has to
        // stand still after 60 steps.
        Assert.InRange(rest, 120, 500);
        Assert.False(view.IsMoving);

        view.VerticalPosition = 0;
        // The lowest position is the height of the content less that of the view: 1000 - 200 =
        // 800.
        Assert.Equal(800, content.Rect.AnchoredPosition.Y, 0.5f);
        _ui.Press(middle);
        _ui.MoveTo(middle + new Vector2(0, 100));
        // Beyond the end the content follows only in part: a drag of 100 moves it between 20 and
        // 80. After the release it springs back to 800.
        Assert.InRange(content.Rect.AnchoredPosition.Y, 820, 880);
        _ui.Release();
        _ui.Step(60);
        Assert.Equal(800, content.Rect.AnchoredPosition.Y, 0.5f);

        view.VerticalPosition = 1;
        _ui.MoveTo(middle);
        _ui.Input.TurnWheel(-1);
        _ui.Step(30);
        Assert.Equal(80, content.Rect.AnchoredPosition.Y, 0.5f);
        view.Show(button.Object, false);
        Assert.True(view.Object.Rect!.WorldArea.Contains(new Vector2(button.Object.Position.X, button.Object.Position.Y)));
    }

    [Fact]
    public void Pages_snap()
    {
        var view = List(1000, out var content);
        // Rounding a drag of 60 to pages of 200 would lead back to 0, so the way the finger was
        // moving has to decide for the next page.
        view.Snap = 200;
        var middle = _ui.PixelOf(view.Object);
        _ui.Press(middle);
        _ui.MoveTo(middle + new Vector2(0, 30));
        _ui.MoveTo(middle + new Vector2(0, 60));
        _ui.Release();
        _ui.Step(60);
        Assert.Equal(200, content.Rect!.AnchoredPosition.Y, 0.5f);
    }

    [Fact]
    public void A_scroll_bar_shows_and_moves_the_list()
    {
        var view = List(800, out var content);
        var bar = _ui.Box("bar", 200, 0, 10, 200).Add<ScrollBar>();
        (bar.IsVertical, view.VerticalBar) = (true, bar);
        // The bar was attached after the view had started, so the view is restarted to take it up.
        view.Enabled = false;
        view.Enabled = true;
        _ui.Step();
        // The view shows 200 of 800, a quarter, and the top of the list is value 1.
        Assert.Equal((0.25f, 1f), (bar.Size, bar.Value));
        // The handle is 50 long and can travel 150. The press lands 10 below the upper end, on the
        // handle; 75 down is half of the way, and half of the 600 to scroll is 300.
        var top = _ui.PixelOf(bar.Object) + new Vector2(0, 90);
        _ui.Press(top);
        _ui.MoveTo(top - new Vector2(0, 75));
        _ui.Release();
        Assert.Equal(0.5f, bar.Value, 0.01f);
        Assert.Equal(300, content.Rect!.AnchoredPosition.Y, 3f);
    }

    [Fact]
    public void Input_fields_take_keys_like_any_other()
    {
        var field = Field();
        field.Text = "old name";
        _ui.Tap(field.Object);
        field.Select(0, field.Text.Length);
        _ui.Type("Mammoth Hill");
        // Control and Backspace take the whole word, leaving "Mammoth ". Home, Delete and the
        // typed letter then exchange the first one.
        _ui.Hit(Key.Backspace, Key.LeftControl);
        _ui.Type("Hollow!");
        _ui.Hit(Key.Backspace);
        _ui.Hit(Key.Home);
        _ui.Hit(Key.Delete);
        _ui.Type("m");
        Assert.Equal("mammoth Hollow", field.Text);

        _ui.Hit(Key.A, Key.LeftControl);
        _ui.Hit(Key.X, Key.LeftControl);
        Assert.Equal("", field.Text);
        _ui.Hit(Key.V, Key.LeftControl);
        // The caret stands behind the pasted text, so one step left with Shift selects its last
        // letter.
        _ui.Hit(Key.Left, Key.LeftShift);
        Assert.Equal("w", field.Selection);
        string? submitted = null;
        field.Submitted += text => submitted = text;
        _ui.Hit(Key.Return);
        Assert.Equal("mammoth Hollow", submitted);
        Assert.False(field.IsFocused);
    }

    [Fact]
    public void Escape_takes_a_change_back_and_is_used_up_by_it()
    {
        var field = Field();
        field.Text = "before";
        _ui.Tap(field.Object);
        _ui.Type("x");
        // The first Escape is spent on restoring the text and must not also count as going back;
        // the second finds no field to serve and does.
        _ui.Input.SetKey(Key.Escape, true);
        _ui.Step();
        _ui.Input.SetKey(Key.Escape, false);
        _ui.Step();
        Assert.Equal("before", field.Text);
        Assert.False(_ui.Input.IsBackReleased);
        _ui.Input.SetKey(Key.Escape, true);
        _ui.Step();
        _ui.Input.SetKey(Key.Escape, false);
        _ui.Step();
        Assert.True(_ui.Input.IsBackReleased);
    }

    /// <summary>
    /// Refused characters do not use up the limit, so 3 and 4 still fit behind the dropped letter.
    /// A limit of 0 means none, and markup counts as plain letters.
    /// </summary>
    [Theory]
    [InlineData(InputKind.Integer, 4, "12a3456", "1234")]
    [InlineData(InputKind.Email, 0, "a b@c.de\n", "ab@c.de")]
    [InlineData(InputKind.Name, 0, "Ugga 2 of Lake<", "Ugga  of Lake")]
    [InlineData(InputKind.Standard, 3, "<color=red>", "<co")]
    public void Fields_take_only_what_may_stand_in_them(InputKind kind, int limit, string typed, string expected)
    {
        var field = Field();
        (field.ContentType, field.CharacterLimit) = (kind, limit);
        _ui.Tap(field.Object);
        _ui.Type(typed);
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void Passwords_are_neither_shown_nor_copied()
    {
        var field = Field();
        field.ContentType = InputKind.Password;
        _ui.Tap(field.Object);
        _ui.Type("secret");
        _ui.Hit(Key.A, Key.LeftControl);
        _ui.Hit(Key.C, Key.LeftControl);
        // Cutting must do nothing at all: the clipboard stays empty and the text stays whole.
        _ui.Hit(Key.X, Key.LeftControl);
        Assert.Equal(("secret", "••••••", ""), (field.Text, field.TextPart!.Text, _ui.Input.Clipboard));
    }

    [Fact]
    public void A_drop_down_opens_chooses_and_closes()
    {
        // The panel starts inactive, and its one row serves as the pattern for the options, whose
        // rows are found by their text.
        _ui.Write("DropDown.xml", """
            <object name="drop" size="100 20"><DropDown Caption="#caption" Panel="#panel" Row="#row"><Options value="one"/><Options value="two"/><Options value="three"/></DropDown>
              <object name="caption" stretch="both"><Label/></object>
              <object name="panel" at="top 0 -20" size="100 60" active="false"><Canvas Order="9"/><Column/>
                <object name="row" size="100 20"><Toggle/><object name="text" stretch="both"><Label/></object></object>
              </object>
            </object>
            """);
        var drop = _ui.World.Assets.Build("DropDown", _ui.Canvas).Get<DropDown>()!;
        _ui.Step();
        _ui.Tap(drop.Object);
        Assert.True(drop.IsOpen);
        _ui.Tap(drop.Panel!.Find("two")!);
        Assert.Equal((false, 1, "two"), (drop.IsOpen, drop.Value, drop.Caption!.Text));
        _ui.Tap(drop.Object);
        // A tap away from the list closes it and leaves the choice as it was.
        _ui.Tap(new Vector2(3, 3));
        Assert.Equal((false, 1), (drop.IsOpen, drop.Value));
        _ui.Step();
        // Only the pattern row may be left once the list is closed and a step has passed.
        Assert.Single(drop.Panel.Children);
        Assert.Empty(_ui.Lines);
    }

    /// <summary>
    /// The text part is assigned after the field was added, so the field is restarted before the
    /// first step.
    /// </summary>
    private InputField Field()
    {
        var box = _ui.Box("field", 0, 0, 200, 30);
        var text = _ui.Box("text", 0, 0, 190, 30, box).Add<InputText>();
        var field = box.Add<InputField>();
        field.TextPart = text;
        field.Enabled = false;
        field.Enabled = true;
        _ui.Step();
        return field;
    }

    /// <summary>
    /// Anchors and pivot sit at the top centre, so the anchored Y is 0 at the top and grows by what
    /// is scrolled.
    /// </summary>
    private ScrollView List(float height, out SceneObject content)
    {
        var view = _ui.Box("view", 0, 0, 300, 200);
        content = _ui.Box("content", 0, 0, 300, height, view);
        content.Rect!.AnchorMin = content.Rect.AnchorMax = content.Rect.Pivot = new Vector2(0.5f, 1);
        view.Add<Picture>();
        var scroll = view.Add<ScrollView>();
        scroll.Content = content;
        _ui.Step();
        return scroll;
    }

    /// <summary>
    /// Notes each state in the order it is reported and counts clicks through the event that the
    /// game would use.
    /// </summary>
    public sealed class Watched : Button
    {
        public List<ControlState> States { get; } = [];

        public int Clicks { get; private set; }

        public Watched() => Clicked += () => Clicks++;

        protected override void OnStateChanged(ControlState state) => States.Add(state);
    }
}
