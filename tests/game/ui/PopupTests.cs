/*
 * Tests the queue of PopupManager: which popup is shown next, what holds it back, and what happens
 * to views, buttons and callbacks when one closes. Tests publish ShowPopupMessage on the session's
 * bus and look at the current notification. The manager begins as if the loading screen were up,
 * so HideLoadingScreen has to come before an ordinary popup can appear. The constructor writes the
 * views as markup, and closing a popup brings up the next one at once.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tests;

namespace Tuppets.Ui.Tests;

public sealed class PopupTests : IDisposable
{
    private readonly ViewFixture _views = new();
    private readonly PopupManager _popups;

    public PopupTests()
    {
        _views.Write("button", "<object size='100 40'><Button/><object name='label'><Label/></object></object>");
        _views.Write("price", "<object><PriceDisplayConfig/></object>");
        // Each view is named after its type, which is how the manager finds it. In the markup, #
        // points to a named object inside the view and @ to another view, here the button written
        // above.
        foreach (var view in new[] { nameof(StandardNotification), nameof(NoteA), nameof(NoteB), nameof(NoteC) })
            _views.Write("Prefabs/UI/Notifications/" + view, $"""
                <object><{view} TitleLabel="#title" TextLabel="#text" SubTitle="#subtitle" ButtonGroup="#buttons" ButtonPrefab="@button"/>
                  <object name="title"><Label/></object><object name="text"><Label/></object><object name="subtitle"><Label/></object><object name="buttons"/>
                </object>
                """);
        _views.Write("Prefabs/UI/Notifications/ErrorNotification", "<object><ErrorNotification/></object>");
        ((ServiceManager)ServiceLocator.Instance).RegisterInstance(null, Fake.Of<IInstanceManager>(("IsOwn", _ => true)));
        // Created last, when the views and the instance manager it may ask for are in place.
        _popups = new SceneObject("popups").Add<PopupManager>();
    }

    public void Dispose() => _views.Dispose();

    [Fact]
    public void Popups_come_one_at_a_time_the_most_important_first()
    {
        HideLoadingScreen();
        // Nothing else is open, so this one is shown at once in spite of the lowest priority; the
        // other four have to queue behind it.
        Ask("now", 0);
        foreach (var (title, priority) in new[] { ("a", 10), ("b", 80), ("c", 10), ("d", 100) })
            Ask(title, priority);
        var order = new List<string>();
        while (_popups.HasOpenPopup())
        {
            order.Add(Shown.Title!);
            _popups.GetCurrentNotification()!.Close();
        }
        // Higher numbers go first, and the two with priority 10 keep the order in which they came.
        Assert.Equal(["now", "d", "b", "a", "c"], order);
        Assert.False(_popups.HasNext());
    }

    [Fact]
    public void Over_the_loading_screen_only_errors_are_shown_and_it_closes_what_is_open()
    {
        Ask("later", 50);
        Assert.False(_popups.HasOpenPopup());
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(ErrorNotification), [], new ErrorNotificationData { Title = "error" }));
        Assert.IsType<ErrorNotification>(_popups.GetCurrentNotification());
        HideLoadingScreen();
        // The end of loading doesn't push the error aside; "later" has to wait until it is closed.
        Assert.IsType<ErrorNotification>(_popups.GetCurrentNotification());
        _popups.GetCurrentNotification()!.Close();
        Assert.Equal("later", Shown.Title);

        var closed = 0;
        // Shown returns the data of the open popup itself, so a handler set now is the one in
        // force at closing.
        Shown.OnClose = _ => closed++;
        Ask("next", 0, _ => closed++);
        _popups.Afterwards(() => Assert.Fail("Whoever leaves has something else in mind."));
        // Loading closes "later" without calling its OnClose and drops the action given to
        // Afterwards, which would fail the test if it ran. The queue survives, so "next" appears
        // when loading is over.
        _views.Session.Bus.Publish(new ShowLoadingScreenMessage("", this));
        Assert.False(_popups.HasOpenPopup());
        HideLoadingScreen();
        Assert.Equal("next", Shown.Title);
        _popups.GetCurrentNotification()!.Close();
        // Two popups carry a counting handler, but only "next" was closed in the usual way.
        Assert.Equal(1, closed);
    }

    [Fact]
    public void While_something_is_to_be_seen_only_answers_come()
    {
        HideLoadingScreen();
        // Holds popups back for 5 seconds of world time; the step of 6 at the end outlasts that.
        _views.Session.Bus.Publish(new HoldPopupsMessage(this, 5));
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(NoteA), [], new StandardNotificationData { Title = "news", Priority = PopupPriority.PRIORITY_TASKS }));
        Assert.False(_popups.HasOpenPopup());
        // A question with priority 0 gets through the hold, while the news with the priority of
        // tasks keeps waiting.
        Ask("Really leave?", 0);
        Assert.Equal("Really leave?", Shown.Title);
        var view = _popups.GetCurrentNotification()!;
        view.Close();
        // The sender is a popup's view, already closed by now; what it leads to isn't held back
        // either.
        _views.Session.Bus.Publish(new ShowPopupMessage(view, typeof(NoteB), [], new StandardNotificationData { Title = "of a view" }));
        Assert.Equal("of a view", Shown.Title);
        _popups.GetCurrentNotification()!.Close();
        Assert.False(_popups.HasOpenPopup());
        _views.Session.World.Step(6);
        Assert.Equal("news", Shown.Title);
    }

    [Fact]
    public void What_a_popup_leads_to_comes_after_those_that_are_held_back_too()
    {
        HideLoadingScreen();
        var deeds = new List<string>();
        Ask("A new age", 0);
        Tell();
        _views.Session.Bus.Publish(new HoldPopupsMessage(this, 5));
        // The action waits for the whole queue, not just for the open popup: "news" is still held
        // back, so closing "A new age" doesn't release it.
        _popups.Afterwards(() => deeds.Add("window"));
        _popups.GetCurrentNotification()!.Close();
        Assert.False(_popups.HasOpenPopup());
        Assert.Empty(deeds);
        _views.Session.World.Step(6);
        Assert.Equal("news", Shown.Title);
        _popups.GetCurrentNotification()!.Close();
        Assert.Equal(["window"], deeds);

        // Nobody waits for one that is taken back.
        _views.Session.Bus.Publish(new HoldPopupsMessage(this, 5));
        Tell();
        _popups.Afterwards(() => deeds.Add("next window"));
        Assert.Single(deeds);
        // Tell names this test as sender, and Withdraw with the same sender removes the waiting
        // "news". With the queue empty, the second action can run without a popup having been
        // shown.
        _popups.Withdraw(this);
        _views.Session.World.Step(6);
        Assert.Equal(["window", "next window"], deeds);

        void Tell() => _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(NoteA), [], new StandardNotificationData { Title = "news", Priority = PopupPriority.PRIORITY_TASKS }));
    }

    [Fact]
    public void A_button_acts_once_and_a_view_that_is_used_again_has_only_new_ones()
    {
        HideLoadingScreen();
        var clicks = new List<string>();
        NotificationButton Make(string label) => new(label, _ => clicks.Add(label));
        var data = new StandardNotificationData { Title = "first", SubTitle = "more" };
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), [Make("yes"), Make("no")], data));
        // This repeats the data of the popup that is already open, so it isn't queued, even though
        // its buttons differ.
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), [], data));
        Assert.False(_popups.HasNext());
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), [Make("well")], new StandardNotificationData { Title = "second" }));

        var view = (StandardNotification)_popups.GetCurrentNotification()!;
        Assert.True(view.SubTitle!.Object.ActiveSelf);
        // These are the buttons of the first popup; the clicks below go to them even after the
        // view has moved on to the second.
        var buttons = view.ButtonGroup!.AllBelow<Button>();
        Assert.Equal(["yes", "no"], view.ButtonGroup.AllBelow<Label>().Select(label => label.Text));
        buttons[0].Click();
        // The first click closed "first", so this one and the click on "no" come from buttons that
        // have had their turn. They must neither act nor close "second".
        buttons[0].Click();
        buttons[1].Click();
        Assert.Same(view, _popups.GetCurrentNotification());
        // One view serves both popups, so whatever the new data leaves out has to be hidden:
        // "second" has no subtitle.
        Assert.Equal(("second", false), (view.TitleLabel!.Text, view.SubTitle.Object.ActiveSelf));
        Assert.Equal(["well"], view.ButtonGroup.AllBelow<Label>().Select(label => label.Text));
        Assert.Equal(["yes"], clicks);
    }

    /// <summary>
    /// Only "yes" gets an action here. It moves ahead of "no", while two buttons without an action
    /// keep the order in which they were given.
    /// </summary>
    [Theory]
    [InlineData("yes no", "yes no")]
    [InlineData("no yes", "yes no")]
    [InlineData("no well", "no well")]
    public void Whatever_does_something_stands_at_the_left(string asked, string shown)
    {
        HideLoadingScreen();
        var buttons = asked.Split(' ').Select(label => new NotificationButton(label, label == "yes" ? _ => { } : null));
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(StandardNotification), buttons, new StandardNotificationData()));
        Assert.Equal(shown, string.Join(' ', ((StandardNotification)_popups.GetCurrentNotification()!).ButtonGroup!.AllBelow<Label>().Select(label => label.Text)));
    }

    [Fact]
    public void Only_a_few_views_are_kept()
    {
        HideLoadingScreen();
        foreach (var type in new[] { typeof(StandardNotification), typeof(NoteA), typeof(NoteB) })
            ShowAndClose(type);
        // Closed views stay below the manager's object to be used again.
        Assert.Equal(3, _popups.Object.Children.Count);
        ShowAndClose(typeof(NoteC));
        // A fourth kind doesn't just replace the oldest: all the kept views go, its own included.
        Assert.Empty(_popups.Object.Children);
    }

    [Fact]
    public void What_can_not_be_shown_holds_up_nobody()
    {
        HideLoadingScreen();
        // No view was written for Lost, so there is nothing to load for it.
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(Lost), [], new StandardNotificationData()));
        // Here the view exists but is given data of the wrong kind. The manager logs that and goes
        // on, otherwise "next" would never get its turn.
        _views.Session.Bus.Publish(new ShowPopupMessage(this, typeof(ErrorNotification), [], new StandardNotificationData()));
        Ask("next", 0);
        Assert.Equal("next", Shown.Title);
        Assert.Contains(_views.Lines, line => line.Contains("ErrorNotification can't show StandardNotificationData", StringComparison.Ordinal));
    }

    /// <summary>
    /// The messages are only built, not published: title, icon and buttons are already in them.
    /// Labels are translated texts, seen here as their keys in angle brackets.
    /// </summary>
    [Fact]
    public void Ready_made_questions_have_the_usual_buttons_and_icons()
    {
        var (error, text, question) = (new ShowErrorMessage(this, "text"), new ShowTextMessage(this, "text", "title", null), new ShowTextMessageYesNo(this, "text", "title", "icon", null));
        Assert.Equal(("<general_error>", "error"), (error.Data.Title, ((StandardNotificationData)error.Data).Icon));
        Assert.Equal(["<alert_button_ok>"], text.Buttons.Select(button => button.Label));
        Assert.Equal(["<alert_button_yes>", "<alert_button_no>"], question.Buttons.Select(button => button.Label));
    }

    /// <summary>
    /// Needs an open popup with standard data; without one it throws instead of returning null.
    /// </summary>
    private StandardNotificationData Shown => (StandardNotificationData)_popups.GetCurrentNotification()!.GetData()!;

    private void HideLoadingScreen() => _views.Session.Bus.Publish(new LoadingScreenHiddenMessage(this));

    /// <summary>
    /// The number is cast, so a test can use priorities that PopupPriority has no name for.
    /// </summary>
    private void Ask(string title, int priority, NotificationDelegate? onClose = null) => _views.Session.Bus.Publish(
        new ShowPopupMessage(this, typeof(StandardNotification), [], new StandardNotificationData { Title = title, Priority = (PopupPriority)priority, OnClose = onClose }));

    /// <summary>
    /// Only works while nothing else is open or held back, since it closes whichever popup is
    /// current.
    /// </summary>
    private void ShowAndClose(Type type)
    {
        _views.Session.Bus.Publish(new ShowPopupMessage(this, type, [], new StandardNotificationData()));
        _popups.GetCurrentNotification()!.Close();
    }

    /// <summary>
    /// This type and the two after it add nothing of their own; they exist so that the manager has
    /// several kinds of view to keep.
    /// </summary>
    public sealed class NoteA : StandardNotification;

    public sealed class NoteB : StandardNotification;

    public sealed class NoteC : StandardNotification;

    private sealed class Lost : StandardNotification;
}
