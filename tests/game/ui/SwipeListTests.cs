/*
 * Drives a paged list the way a player does, with mouse, finger and wheel, and checks which page
 * and item views result. The constructor builds a canvas, a list of 400 by 200 with its page
 * wrapper, and inactive prototypes for pages and entries. Rebind hands numbers to the provider and
 * the provider to the config; after that Drag or a jump changes the page and Settle runs frames
 * until the movement is over. Item n has the value n and a page holds five, so page p begins with
 * the number p * 5.
 */
using System.Numerics;
using Engine;
using Tuppets.App.Tests;

namespace Tuppets.Ui.Tests;

public sealed class SwipeListTests : IDisposable
{
    private readonly Session _session;
    private readonly SwipeListConfig _config;
    private readonly UpdatableWrapContent _pages;
    private readonly SwipeListContentProvider<Entry, int> _provider;

    public SwipeListTests() : this(1280, 720)
    {
    }

    /// <summary>
    /// Builds the list for a given window size. It is private so that the test runner uses the
    /// public constructor, while the window size test makes a second instance through this one.
    /// </summary>
    private SwipeListTests(int width, int height)
    {
        _session = new Session(new WorldSettings { ScreenWidth = width, ScreenHeight = height });
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var list = Box("list", canvas, 400, 200);
        _pages = Box("pages", list, 400, 200).Add<UpdatableWrapContent>();
        _pages.Object.Add<Picture>();
        _pages.Object.Add<WheelPaging>();
        _config = list.Add<SwipeListConfig>();
        (_config.ContentWrapper, _config.ItemsPerPage, _config.CellSize) = (_pages, 5, new Vector2(60, 60));
        _config.PagePrefab = Box("page", null, 10, 10);
        _config.PagePrefab.Add<Grid>();
        _config.Prefab = Box("entry", null, 60, 60);
        _config.Prefab.Add<Entry>();
        _config.Prefab.Add<Button>();
        // Puts a second Entry inside the entry prototype. A page must still report five numbers,
        // so nested components may not be counted as item views of their own.
        new SceneObject("detail", _config.Prefab).Add<Entry>();
        // The prototypes are switched off, which is why UpdateDelegate has to switch on the views
        // it fills.
        foreach (var prototype in new[] { _config.PagePrefab, _config.Prefab })
            prototype.SetActive(false);
        _provider = new SwipeListContentProvider<Entry, int>(_config)
        {
            UpdateDelegate = static (entry, number, _) =>
            {
                entry.Object.SetActive(true);
                entry.Number = number;
            },
            ResetDelegate = static (entry, _) => entry.Number = -1,
        };
    }

    /// <summary>
    /// Numbers on the current page in order, with -1 for a place that ResetDelegate has emptied.
    /// </summary>
    private int[] Shown => [.. _provider.GetComponentsForCurrentPage().Select(entry => entry.Number)];

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// 48 items make ten pages, the last with 45, 46, 47 and two empty places. From page 0 the
    /// views reach as far as page 2. Item 12 lies on page 2, which shows 10 to 14. A search without
    /// a match returns 0 and takes the list to its last page.
    /// </summary>
    [Fact]
    public void Only_pages_in_reach_have_item_views_and_the_last_one_has_empty_places()
    {
        Bind(48);
        Assert.Equal([.. Enumerable.Range(1, 10).Select(i => $"Page{i}")], _pages.AllChildrenList.Select(page => page.Name));
        Assert.Equal([5, 5, 5, 0, 0, 0, 0, 0, 0, 0], _pages.AllChildrenList.Select(page => page.Children.Count));
        Assert.Equal(12, _provider.JumpToItem(number => number == 12));
        Settle();
        Assert.Equal([10, 11, 12, 13, 14], Shown);
        Assert.Equal(0, _provider.JumpToItem(number => number == 99));
        Settle();
        Assert.Equal([45, 46, 47, -1, -1], Shown);
        Assert.Equal(Vector2.Zero, Round(_pages.AllChildrenList[9].Rect!.AnchoredPosition));
    }

    [Fact]
    public void Item_views_move_on_with_the_player_who_swipes()
    {
        Bind(48);
        for (var page = 1; page <= 9; page++)
        {
            Drag(-120);
            Settle();
            Assert.Equal((page, page * 5), (_provider.CurrentPageIndex, Shown[0]));
            // Ten to 25 components are two to five pages of views, so the number of views stays
            // bounded while the swipes pass through all ten pages.
            Assert.InRange(_provider.GetComponents().Count, 10, 25);
        }
        // Page 9 is the last, so a further swipe to the left springs back to it.
        Drag(-120);
        Settle();
        Assert.Equal(9, _provider.CurrentPageIndex);
        Drag(120);
        Settle();
        Assert.Equal((8, 40), (_provider.CurrentPageIndex, Shown[0]));
        Assert.Equal(0, _pages.AllChildrenList[8].Rect!.AnchoredPosition.X, 0.5f);
    }

    /// <summary>
    /// The limit itself does not count: 20 units leave the list on page 0, 21 turn it to page 1.
    /// </summary>
    [Theory]
    [InlineData(20, 0)]
    [InlineData(21, 1)]
    public void A_swipe_is_longer_than_its_threshold(float way, int page)
    {
        Bind(12);
        Drag(-way);
        Settle();
        Assert.Equal(page, _provider.CurrentPageIndex);
    }

    // Whether the list was opened, turned with an arrow or swiped before.
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_swipe_over_more_than_half_the_list_turns_one_page_too(int turned)
    {
        // 20 items make pages 0 to 3. The loop starts one page after the current one, so with
        // turned = 1 it begins at page 2. The drag of 300 covers three quarters of the list's
        // width of 400 and must still turn a single page.
        Bind(20);
        for (; turned > 0; turned--)
            _provider.JumpToNextPage();
        Settle();
        for (var page = _provider.CurrentPageIndex + 1; page <= 3; page++)
        {
            Drag(-300);
            Settle();
            Assert.Equal((page, page * 5), (_provider.CurrentPageIndex, Shown[0]));
            Assert.Equal(0, _pages.AllChildrenList[page].Rect!.AnchoredPosition.X, 0.5f);
        }
        for (var page = 2; page >= 0; page--)
        {
            Drag(300);
            Settle();
            Assert.Equal((page, page * 5), (_provider.CurrentPageIndex, Shown[0]));
        }
    }

    // The spring swings back within a long frame, away from the page that was swiped to.
    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.08f)]
    [InlineData(0.15f)]
    public void A_swipe_in_long_frames_turns_the_arrows_and_dots_too(float frame)
    {
        Bind(10);
        // Two pages and alternating directions: a negative way has to end on page 1, the positive
        // one after it on page 0. The way is part of the compared pair so that a failure names the
        // swipe it belongs to.
        foreach (var way in (float[])[-60, 60, -180, 180, -300, 300])
        {
            Drag(way, frame);
            Settle(frame);
            Assert.Equal((way, way < 0 ? 1 : 0), (way, _provider.CurrentPageIndex));
            Assert.Equal(0, _pages.AllChildrenList[_provider.CurrentPageIndex].Rect!.AnchoredPosition.X, 0.5f);
        }
    }

    [Theory]
    [InlineData(960, 540)]
    [InlineData(3840, 2160)]
    public void The_page_stays_under_the_finger_in_every_window_and_what_it_drags_is_not_clicked(int width, int height)
    {
        using var test = new SwipeListTests(width, height);
        test.Bind(12);
        var clicks = 0;
        // The handlers are attached before the drag, and the finger goes down on the centre of the
        // first entry. A count of 0 at the end shows that a press which became a drag is no click.
        foreach (var entry in test._provider.GetComponents())
            entry.Object.Get<Button>()!.Clicked += () => clicks++;
        var input = test._session.World.System<InputState>();
        var entryPlace = test._provider.GetComponentsForCurrentPage()[0].Object;
        var grip = test._session.World.System<Interface>().ToScreen(entryPlace.Rect!.WorldArea.Center);
        input.SetFinger(7, true, grip);
        test._session.World.Step(1 / 30f);
        // Steps are in screen pixels and grow with the window: 24 for a width of 960, 96 for 3840.
        // After three of them the entry must have moved 72 or 288 pixels, to within one pixel.
        var step = new Vector2(-width / 40f, 0);
        for (var i = 1; i <= 3; i++)
        {
            input.SetFinger(7, true, grip + (step * i));
            test._session.World.Step(1 / 30f);
        }
        // Measured while the finger is still down, before the list springs to a page.
        var now = test._session.World.System<Interface>().ToScreen(entryPlace.Rect.WorldArea.Center);
        Assert.Equal(grip.X + (step.X * 3), now.X, 1f);
        input.SetFinger(7, false, grip + (step * 3));
        test.Settle();
        Assert.Equal((1, 0), (test._provider.CurrentPageIndex, clicks));
    }

    [Fact]
    public void No_swipe_is_lost_in_frames_that_are_faster_than_the_fixed_steps()
    {
        Bind(48);
        var input = _session.World.System<InputState>();
        for (var page = 1; page <= 9; page++)
        {
            // The finger stays down for 21 frames on the first page and 29 on the last, so the
            // release falls at varying points between the fixed steps. It moves 6 units a frame
            // and lifts in the last pass, where frame equals 20 + page.
            for (var frame = 0; frame <= 20 + page; frame++)
            {
                input.SetFinger(page, frame < 20 + page, new Vector2(700 - (frame * 6), 360));
                _session.World.Step(1 / 144f);
            }
            _session.World.Step(1 / 144f);
            Settle();
            Assert.Equal(page, _provider.CurrentPageIndex);
        }
    }

    [Fact]
    public void The_wheel_turns_pages_and_a_locked_list_stays_where_it_is()
    {
        Bind(12);
        var input = _session.World.System<InputState>();
        // The pointer rests on the middle of the list before the wheel turns. A turn of -1 leads
        // to the next page.
        input.MoveMouse(new Vector2(640, 360));
        Step();
        input.TurnWheel(-1);
        Settle();
        Assert.Equal(1, _provider.CurrentPageIndex);

        _pages.InputDisable = true;
        // Clearing Locked has no effect while InputDisable is set. The drag and the wheel turn
        // that follow would both lead back to page 0, so staying on page 1 shows that both are
        // ignored.
        _pages.Locked = false;
        Assert.True(_pages.Locked);
        Drag(120);
        input.TurnWheel(1);
        Settle();
        Assert.Equal(1, _provider.CurrentPageIndex);
        _pages.InputDisable = false;
        Drag(120);
        Settle();
        Assert.Equal(0, _provider.CurrentPageIndex);
    }

    [Fact]
    public void Fewer_data_hide_pages_and_more_bring_them_back()
    {
        Bind(12);
        _provider.JumpToPage(2);
        Settle();
        // Shrinking from 12 items to 3 while page 2 is shown brings the list back to page 0. The
        // two spare pages are hidden and kept, so three exist and one is active. 22 items later
        // need five pages, the last with 20 and 21.
        Rebind(3);
        Assert.Equal((1, 3), (_pages.ActiveChildrenList.Count, _pages.AllChildrenList.Count));
        Assert.Equal([0, 1, 2, -1, -1], Shown);
        Rebind(0);
        Assert.Empty(_pages.ActiveChildrenList);
        Rebind(22);
        Assert.Equal(5, _pages.ActiveChildrenList.Count);
        _provider.JumpToPage(4);
        Settle();
        Assert.Equal([20, 21, -1, -1, -1], Shown);
        Assert.Equal(0, _pages.AllChildrenList[4].Rect!.AnchoredPosition.X, 0.5f);
    }

    private static SceneObject Box(string name, SceneObject? parent, float width, float height) =>
        new(name, parent) { Rect = new UiRect { SizeDelta = new Vector2(width, height) } };

    /// <summary>
    /// Rounds to one decimal so that the tiny rest of a spring movement does not fail an exact
    /// comparison.
    /// </summary>
    private static Vector2 Round(Vector2 value) => new(MathF.Round(value.X, 1), MathF.Round(value.Y, 1));

    private void Bind(int count)
    {
        Rebind(count);
        Settle();
    }

    /// <summary>
    /// Gives the provider the numbers 0 to count - 1 before the config gets the provider, then lets
    /// the list come to rest. Zero is allowed and leaves no active page.
    /// </summary>
    private void Rebind(int count)
    {
        _provider.UpdateData(Enumerable.Range(0, count));
        _config.UpdateDataProvider(_provider);
        Settle();
    }

    private void Step(float seconds = 1 / 30f) => _session.World.Step(seconds);

    /// <summary>
    /// Runs 40 frames, about 1.3 seconds at the default length and 6 seconds at 0.15, so that the
    /// spring has ended before a test looks.
    /// </summary>
    private void Settle(float frame = 1 / 30f)
    {
        for (var i = 0; i < 40; i++)
            Step(frame);
    }

    /// <summary>
    /// Swipes with the mouse from the middle of a 1280 by 720 window. Press, four equal moves and
    /// release have a frame each, so the list sees them one after another: -120 passes x = 610,
    /// 580, 550 and 520. A negative way leads to the next page.
    /// </summary>
    private void Drag(float way, float frame = 1 / 30f)
    {
        var input = _session.World.System<InputState>();
        var middle = new Vector2(640, 360);
        input.MoveMouse(middle);
        Step(frame);
        input.SetButton(0, true);
        Step(frame);
        for (var i = 1; i <= 4; i++)
        {
            input.MoveMouse(middle + new Vector2(way * i / 4, 0));
            Step(frame);
        }
        input.SetButton(0, false);
        Step(frame);
    }

    public sealed class Entry : Component
    {
        public int Number { get; set; }
    }
}
