/*
 * Checks how Navigator opens and closes windows and what the views inside them may do meanwhile.
 * Show publishes a Navigate message on the session's bus, the navigator answers it, and the tests
 * read the result from GetActiveWindow and from counters in two small windows. The windows come
 * from templates that the constructor writes before the navigator exists. Some checks follow a
 * call directly to show that the effect is immediate, others first let frames pass with Play.
 */
using Engine;

namespace Tuppets.Ui.Tests;

public sealed class WindowTests : IDisposable
{
    private readonly ViewFixture _views = new();
    private readonly Navigator _navigator;
    private readonly SceneObject _shade = new("shade");

    public WindowTests()
    {
        // The file has the name of the window type and the element inside names the component,
        // which is found because the fixture passes this assembly to the session.
        _views.Write("Prefabs/UI/Windows/PantryWindow", "<object><PantryWindow/></object>");
        _views.Write("Prefabs/UI/Windows/AtticWindow", "<object><AtticWindow/></object>");
        var place = new SceneObject("windows");
        // The object is switched off while the navigator is added, so ModalOverlay is set before
        // the navigator becomes active.
        place.SetActive(false);
        _navigator = place.Add<Navigator>();
        _navigator.ModalOverlay = _shade;
        place.SetActive(true);
    }

    public void Dispose() => _views.Dispose();

    /// <summary>
    /// Opening the pantry closes the attic at once. Showing the pantry again while it is open
    /// changes nothing: Row stays 3, although the new action says 4, and Init does not run. After a
    /// close the same instance is used again; Init then runs a second time and, without an action,
    /// Row falls back to 0.
    /// </summary>
    [Fact]
    public void A_window_knows_what_it_was_opened_with_and_takes_the_place_of_another()
    {
        var (opened, closed) = (_views.Hear<WindowOpenedMessage>(), _views.Hear<WindowClosedMessage>());
        Show<AtticWindow>();
        _views.Play(0.2f);
        Show<PantryWindow>(new Shelf { Row = 3 });
        var pantry = Assert.IsType<PantryWindow>(_navigator.GetActiveWindow());
        Assert.Equal((3, 1), (pantry.Row, pantry.Inits));
        Assert.Equal([typeof(AtticWindow)], closed.Select(message => message.WindowType));
        _views.Play(0.2f);
        Assert.Equal([typeof(AtticWindow), typeof(PantryWindow)], opened.Select(message => message.WindowType));

        Show<PantryWindow>(new Shelf { Row = 4 });
        Assert.Equal((3, 1), (pantry.Row, pantry.Inits));
        Assert.Equal(2, closed.Count);
        pantry.OnCloseClicked();
        Assert.False(_navigator.IsWIndowOpen());
        Assert.False(_shade.ActiveSelf);
        Show<PantryWindow>();
        Assert.Equal((0, 2), (pantry.Row, pantry.Inits));
    }

    [Fact]
    public void The_back_key_and_the_end_of_a_session_close_the_window_at_once()
    {
        Show<AtticWindow>();
        _navigator.CloseActiveWindow();
        Assert.False(_navigator.IsWIndowOpen());
        Show<AtticWindow>();
        _views.Session.Bus.Publish(new ShowLoadingScreenMessage("", this));
        Assert.False(_navigator.IsWIndowOpen());
        Assert.False(_shade.ActiveSelf);
    }

    /// <summary>
    /// The first attic closes before a frame has passed, so Init has run but LateInit and the timer
    /// never do. The second time, 0.55 seconds hold two ticks of 0.25. The message is heard once
    /// although Init has subscribed twice, which shows that the first subscription ended with the
    /// first close.
    /// </summary>
    [Fact]
    public void Subscriptions_and_timers_of_a_view_end_with_it_and_begin_anew()
    {
        Show<AtticWindow>();
        var attic = (AtticWindow)_navigator.GetActiveWindow()!;
        _navigator.CloseActiveWindow();
        _views.Play(0.5f);
        Assert.Equal((1, 0, 0), (attic.Inits, attic.LateInits, attic.Ticks));
        Show<AtticWindow>();
        _views.Play(0.55f);
        Assert.Equal((2, 1, 2), (attic.Inits, attic.LateInits, attic.Ticks));
        _views.Session.Bus.Publish(new SwipeControlMessage(this, ""));
        Assert.Equal(1, attic.Heard);
    }

    /// <summary>
    /// The search goes up from the button: "Open" is found on the chest, "Sweep" is not and goes on
    /// to the attic, and "Nobody" matches nothing and passes without an exception.
    /// </summary>
    [Fact]
    public void A_click_reaches_the_nearest_view_that_knows_what_to_do()
    {
        Show<AtticWindow>();
        var attic = (AtticWindow)_navigator.GetActiveWindow()!;
        var chest = new SceneObject("chest", attic.Object);
        chest.Add<Chest>();
        var button = new SceneObject("button", chest).Add<BubblingAction>();
        foreach (var name in new[] { "Open", "Sweep", "Nobody" })
        {
            button.functionName = name;
            button.TriggerAction();
        }
        Assert.Equal((button.Object, 1), (chest.Get<Chest>()!.Opened, attic.Sweeps));
        // The button has a BubblingAction itself, so null shows that the search in parents leaves
        // out the object it starts from.
        Assert.Null(button.GetComponentInParents<BubblingAction>());
    }

    /// <summary>
    /// An open window locks the list outside it and leaves its own free. The block message locks
    /// the inner list as well until the release message comes, and closing the window frees the
    /// outer list at once.
    /// </summary>
    [Fact]
    public void Only_the_lists_of_the_front_window_can_be_swiped()
    {
        var root = new SceneObject("root");
        root.Add<ReliableSwipeControlSystem>();
        // The navigator moves below the object with the swipe control system, so its windows and
        // the outer list share one root.
        _navigator.Object.SetParent(root);
        var outside = new SceneObject("list", root) { Rect = new UiRect() }.Add<WrappedScrollView>();
        Show<AtticWindow>();
        var inside = new SceneObject("list", _navigator.GetActiveWindow()!.Object) { Rect = new UiRect() }.Add<WrappedScrollView>();
        _views.Play(0.2f);
        Assert.Equal((true, false), (outside.Locked, inside.Locked));
        _views.Session.Bus.Publish(new SwipeControlMessage(this, SwipeControlMessage.BLOCK_SWIPECONTROLS));
        Assert.True(inside.Locked);
        _views.Session.Bus.Publish(new SwipeControlMessage(this, SwipeControlMessage.RELEASE_SWIPECONTROLS));
        Assert.False(inside.Locked);
        _navigator.CloseActiveWindow();
        Assert.False(outside.Locked);
    }

    private void Show<T>(BaseWindowAction? action = null) =>
        _views.Session.Bus.Publish(new Navigate(this, typeof(T), NavigateAction.Show, WindowMode.RessourcesUsable, action));

    public sealed class Shelf : BaseWindowAction
    {
        public int Row { get; init; }
    }

    public sealed class PantryWindow : BaseWindow<Shelf>
    {
        public int Row { get; private set; }

        public int Inits { get; private set; }

        /// <summary>
        /// Runs at each opening and not once per instance, so Row is set anew and an action from
        /// the opening before cannot linger.
        /// </summary>
        protected override void Init()
        {
            base.Init();
            Inits++;
            Row = _windowAction?.Row ?? 0;
        }
    }

    public sealed class AtticWindow : BaseWindow
    {
        public int Inits { get; private set; }

        public int LateInits { get; private set; }

        public int Ticks { get; private set; }

        public int Heard { get; private set; }

        public int Sweeps { get; private set; }

        /// <summary>
        /// Takes no argument, while Chest.Open takes the button's object; a function name may lead
        /// to either kind.
        /// </summary>
        public void Sweep() => Sweeps++;

        /// <summary>
        /// Starts the timer and subscribes again at each opening. The subscription is handed over
        /// for cleanup, so it ends when the window closes.
        /// </summary>
        protected override void Init()
        {
            base.Init();
            Inits++;
            StartTimer(0.25f);
            AddSubscribtionForCleanup(_bus.Subscribe<SwipeControlMessage>(_ => Heard++));
        }

        protected override void LateInit()
        {
            base.LateInit();
            LateInits++;
        }

        protected override void OnTimerTick() => Ticks++;
    }

    public sealed class Chest : ViewModelBehavior
    {
        public SceneObject? Opened { get; private set; }

        public void Open(SceneObject button) => Opened = button;
    }
}
