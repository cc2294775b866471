/*
 * Checks when a context menu opens, stays, follows its object and closes. The constructor builds a
 * small menu prefab by hand and gives it to a ContextMenuManager; the tests then drive that
 * manager through messages on the park's bus. Each menu opened by Open writes its name to _log
 * when its OnClosed runs, so the log shows which menus were told that they closed, and in what
 * order.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.View.Tests;

public sealed class MenuTests : IDisposable
{
    private readonly HandPark _park = new();
    private readonly ContextMenuManager _menus;
    private readonly List<string> _log = [];
    private readonly GameEntity _house;
    private readonly GameEntity _other;

    public MenuTests()
    {
        // The root stays inactive until the prefab and RootTransform are set, and is switched on
        // last, so that nothing is activated on a half-filled manager.
        var root = new SceneObject("menus");
        root.Add<Canvas>();
        root.SetActive(false);
        var button = new SceneObject("button") { Rect = new UiRect() };
        button.SetActive(false);
        var face = new SceneObject("face", button) { Rect = new UiRect() };
        var parts = button.Add<ContextMenuButton>();
        parts.Button = face.Add<Button>();
        parts.Label = new SceneObject("label", face) { Rect = new UiRect() }.Add<Label>();
        // The prefab is of the same type that Open asks for in its message; a menu of another type
        // would need a prefab of its own in ContextMenuPrefabs.
        var menu = new SceneObject(nameof(EmployeeChooseJobMenu)) { Rect = new UiRect() };
        menu.SetActive(false);
        var jobs = menu.Add<EmployeeChooseJobMenu>();
        (jobs.ButtonGroup, jobs.ButtonPrefab) = (menu, button);
        _menus = root.Add<ContextMenuManager>();
        _menus.RootTransform = root;
        _menus.ContextMenuPrefabs.Add(menu);
        root.SetActive(true);
        (_house, _other) = (_park.Add(100, 100, 2, 2), _park.Add(105, 100, 2, 2));
    }

    /// <summary>
    /// Searches the open menu anew at each read, so a menu must be open.
    /// </summary>
    private ContextMenuButton[] Buttons => [.. _menus.CurrentMenu!.Object.AllBelow<ContextMenuButton>(true)];

    public void Dispose() => _park.Dispose();

    [Fact]
    public void One_menu_is_open_at_a_time_and_a_second_tap_keeps_it()
    {
        Open(_house, "first");
        var menu = _menus.CurrentMenu;
        Open(_house, "again");
        Assert.Same(menu, _menus.CurrentMenu);
        Open(_other, "second");
        // The second tap on the house kept the open menu and its first config: "again closed" is
        // not logged, now or later.
        Assert.Equal(["first closed"], _log);
        Assert.Same(_other, _menus.CurrentMenu!.Entity);
        // A hide message names a menu type, and one for another type leaves the menu open.
        _park.Bus.Publish(new HideContextMenuMessage(this, typeof(MenuTests)));
        Assert.NotNull(_menus.CurrentMenu);
        _park.Bus.Publish(new HideContextMenuMessage(this, typeof(EmployeeChooseJobMenu)));
        Assert.Equal(["first closed", "second closed"], _log);
        Assert.Null(_menus.CurrentMenu);
    }

    /// <summary>
    /// A popup or a newly shown window closes the menu and runs OnClosed. A window that closes
    /// leaves it alone, and a reload drops the menu without running OnClosed, so the log stays
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("popup", true, true)]
    [InlineData("window", true, true)]
    [InlineData("window closes", false, false)]
    [InlineData("reload", true, false)]
    public void Something_bigger_closes_it(string what, bool isClosed, bool isTold)
    {
        Open(_house, "menu");
        switch (what)
        {
            case "popup":
                _park.Bus.Publish(new PopupOpenedMessage(this, typeof(StandardNotification)));
                break;
            case "reload":
                _park.Bus.Publish(new DeInitializeApplicationMessage(this));
                break;
            default:
                _park.Bus.Publish(new Navigate(this, GetType(), what == "window" ? NavigateAction.Show : NavigateAction.Close));
                break;
        }
        Assert.Equal((isClosed, isTold), (_menus.CurrentMenu is null, _log.Count == 1));
    }

    /// <summary>
    /// CloseOnClick and Enabled work apart from each other. The first button runs its delegate and
    /// keeps the menu open; the second skips its delegate, yet still closes the menu because its
    /// config leaves CloseOnClick at its default.
    /// </summary>
    [Fact]
    public void A_button_that_is_off_does_nothing_but_closes_the_menu()
    {
        Open(_house, "menu", new ContextMenuButtonConfig { Label = "on", ClickDelegate = _ => _log.Add("on"), CloseOnClick = false },
            new ContextMenuButtonConfig { Enabled = false, ClickDelegate = _ => _log.Add("off") });
        var buttons = Buttons;
        Assert.Equal(("on", false), (buttons[0].Label!.Text, buttons[1].Label!.Object.ActiveSelf));
        buttons[0].Clicked();
        Assert.NotNull(_menus.CurrentMenu);
        buttons[1].Clicked();
        Assert.Equal(["on", "menu closed"], _log);
    }

    [Fact]
    public void A_menu_stays_over_its_object_while_the_view_moves()
    {
        Open(_house, "menu");
        foreach (var along in (float[])[0, 4, -9])
        {
            _park.Hand.MoveView(new System.Numerics.Vector3(along, 0, along / 2));
            _park.Step();
            // The middle of the 2x2 house at 100,100 is 100 + 2 / 2 = 101 both ways, with cell y
            // along negative z. The step before lets the menu catch up with the moved view.
            var middle = _park.PixelOf(new System.Numerics.Vector3(101, 0, -101));
            Assert.Equal(middle.X, _menus.CurrentMenu!.Object.Rect!.AnchoredPosition.X, 0.1f);
            Assert.Equal(middle.Y, _menus.CurrentMenu.Object.Rect.AnchoredPosition.Y, 0.1f);
        }
    }

    private void Open(GameEntity entity, string name, params ContextMenuButtonConfig[] buttons) => _park.Bus.Publish(new ShowContextMenuMessage(
        this, typeof(EmployeeChooseJobMenu), entity, new ContextMenuBaseConfig { Buttons = buttons, OnClosed = () => _log.Add(name + " closed") }));
}
