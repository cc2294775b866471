/*
 * Goes through the settings window as a player does: switches, faces, account, and the deletion of
 * the village. Press and Swipe act on the controls and let frames pass, while Answer confirms a
 * popup and waits for the one that reports the result. The account test is a chain in which each
 * step needs the password that the step before has left. Settings are compared before and after
 * coming back, to show that they were stored and not just displayed.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class SettingsTests : IDisposable
{
    /// <summary>
    /// A new game for each test, as xUnit creates the class anew each time; without quests, so that
    /// none gets in the way.
    /// </summary>
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    /// <summary>
    /// Looked up at each use, because after ComeBack the settings must be those of the new session
    /// and not an object kept from the old one.
    /// </summary>
    private static ISettings Settings => ServiceLocator.Get<ISettingsManager>().Settings;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Sound_full_screen_and_face_stay_as_the_player_has_set_them()
    {
        Assert.True(_game.World.System<Engine.Sounds>().IsOn);
        Press("settings");
        var pages = _game.World.Scenes.Find<SettingsWindow>()!.SwipeListConfig.ContentWrapper!;
        Press("next");
        Assert.Equal(1, pages.DataProvider!.CurrentPageIndex);
        // A finger moving right turns back a page, one moving left turns to the next.
        Swipe(pages, 150);
        Assert.Equal(0, pages.DataProvider.CurrentPageIndex);
        Swipe(pages, -150);
        Assert.Equal((1, "avatar_ooma"), (pages.DataProvider.CurrentPageIndex, Settings.AvatarId));
        // Views without an avatar are empty places in the grid and cannot be chosen.
        var faces = _game.World.Scenes.FindAll<AvatarViewModel>().Where(face => face.Avatar.Length > 0).ToArray();
        var chosen = faces.First(face => face.Avatar == "avatar_moon");
        _game.Tap(chosen);

        Press("options");
        Press("sound/switch");
        Press("graphics/switch");
        Press("screen/switch");
        // Full screen is applied with the press. The sound stays on until the options are left by
        // the first Back, and only then follows its switch.
        Assert.True(_game.World.System<Device>().IsFullScreen);
        Assert.True(_game.World.System<Engine.Sounds>().IsOn);
        _game.Back();
        Assert.False(_game.World.System<Engine.Sounds>().IsOn);
        // The second Back leaves the settings window itself.
        _game.Back();
        Assert.False(_game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
        Assert.Equal(("avatar_moon", false), (Settings.AvatarId, Settings.SoundEnabled));
        _game.AssertBothSidesAgree();
        _game.ComeBack();
        // Read after a new start: the face and the switches have to come from what was saved.
        Assert.Equal(("avatar_moon", false), (Settings.AvatarId, Settings.SoundEnabled));
        Assert.False(_game.World.System<Engine.Sounds>().IsOn);
        Assert.True(_game.World.System<Device>().IsFullScreen);
        Assert.Equal(0, _game.World.System<Device>().QualityLevel);
    }

    [Fact]
    public void Name_password_and_e_mail_can_be_set_and_the_village_deleted()
    {
        Press("settings");
        // They ask for a password, and a name alone brings none.
        Assert.Null(_game.World.Scenes.FindObject("delete"));
        Press("set account");
        // The blank at the end is typed on purpose; the name is expected as "Ugga" below.
        _game.Type("username/field", "Ugga ");
        Press("submit");
        _game.Until("the server knows the name", () => Settings.UsernameValidated && !PopupManager.Instance!.HasOpenPopup());
        Assert.All(["password", "email", "delete"], button => Assert.Null(_game.World.Scenes.FindObject(button)));
        // The account can be set a second time, now with a password, which has to be typed twice.
        // Only then are the buttons for password, e-mail and deletion used.
        Press("set account");
        _game.Type("password/field", "mammoth");
        _game.Type("again/field", "mammoth");
        Press("submit");
        _game.Until("the server knows the name", () => Settings.UsernameValidated && !PopupManager.Instance!.HasOpenPopup());
        Assert.Equal("Ugga", ServiceLocator.Get<IUserManager>().User.Username);

        Press("password");
        _game.Type("old/field", "mammoth");
        _game.Type("new/field", "dodo");
        Answer("popup_change_password_success_text");
        Press("password");
        // The password is "dodo" since the change above, so the old one must be refused. The steps
        // that follow go on using "dodo".
        _game.Type("old/field", "mammoth");
        _game.Type("new/field", "goat");
        Answer("popup_change_password_fail");
        Press("email");
        // An address without an @ is refused although the password is right; the next round sends
        // a whole one.
        _game.Type("email/field", "grog");
        _game.Type("password/field", "dodo");
        Answer("popup_portal_connection_RegisterInvalidEmail_content");
        Press("email");
        _game.Type("email/field", "ugga@example.org");
        _game.Type("password/field", "dodo");
        Answer("popup_change_email_success_text");

        Press("delete");
        // Deleting takes two popups: this tap confirms the first, and the second wants the
        // password. Its field must have the focus by itself, so that the player can type at once.
        _game.Tap("PopupButton");
        _game.Until("the password is asked for", () => PopupManager.Instance!.GetCurrentNotification() is DeleteAccountNotification);
        _game.Step(15);
        Assert.True(_game.World.Scenes.Find<DeleteAccountNotification>()!.Password.IsFocused);
        _game.Type("password/field", "dodo");
        Answer("popup_delete_account_success_text");
        Assert.True(_game.World.System<Device>().HasQuit);
    }

    [Fact]
    public void A_name_that_is_refused_is_not_kept()
    {
        ((UserManager)_game.Get<IUserManager>()).ChangeUserName("Ugga");
        // The name must have reached the server before the device changes. On the other device
        // another player starts, for whom "Ugga" is already taken.
        _game.Save();
        _game.Device = "other";
        _game.ComeBack();
        Press("settings");
        var window = _game.UntilShown<SettingsWindow>();
        // Both the user's name and the one shown in the window are kept, since a refusal may
        // change neither.
        var before = (_game.Get<IUserManager>().User.Username, window.Username!.Text);
        // Listening starts before the name is sent, so that the answer cannot be missed.
        var answers = _game.Listen<ValidatedCredentialsMessage>();
        Press("set account");
        _game.Type("username/field", "Ugga");
        Press("submit");
        _game.Until("the server has answered", () => answers.Count > 0);
        Assert.Equal(ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven, answers[0].MessageReason);
        Assert.Equal(before, (_game.Get<IUserManager>().User.Username, window.Username.Text));
    }

    [Fact]
    public void A_window_or_popup_without_template_is_told_of_and_blocks_nothing()
    {
        _game.Expect("Lost");
        var bus = ServiceLocator.Get<IMessageBus>();
        Press("settings");
        // Two requests that cannot be met, then an ordinary popup. That one must still open and
        // the settings must stay the active window, while each failure is reported once.
        bus.Publish(new Navigate(this, typeof(LostWindow), NavigateAction.Show));
        bus.Publish(new ShowPopupMessage(this, typeof(LostPopup), [], new StandardNotificationData()));
        bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "hint"));
        _game.Step(20);
        Assert.Equal(2, _game.Faults.Count(fault => fault.Contains("Lost", StringComparison.Ordinal)));
        Assert.IsType<StandardNotification>(PopupManager.Instance!.GetCurrentNotification());
        Assert.IsType<SettingsWindow>(_game.World.Scenes.Find<Navigator>()!.GetActiveWindow());
        // The first Back closes the popup, the second the window below it.
        _game.Back();
        _game.Back();
        Assert.False(_game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
    }

    /// <summary>
    /// The frames after the tap give windows and popups time to open or close before the next
    /// control is looked for.
    /// </summary>
    private void Press(Target control)
    {
        _game.Tap(control);
        _game.Step(15);
    }

    private void Swipe(UpdatableWrapContent pages, float way)
    {
        var place = _game.PixelOf(pages);
        // Puts the finger down and moves it in five equal parts, a frame for each: a way of 150
        // gives 0, 30, 60, 90, 120 and 150. It is lifted at the end of the way, and 30 frames let
        // the page come to rest.
        for (var i = 0; i <= 5; i++)
        {
            _game.Input.SetFinger(3, true, place + new System.Numerics.Vector2(way * i / 5, 0));
            _game.Step();
        }
        _game.Input.SetFinger(3, false, place + new System.Numerics.Vector2(way, 0));
        _game.Step(30);
    }

    /// <summary>Confirms the open popup and closes the one that tells what came of it.</summary>
    private void Answer(string key)
    {
        _game.Tap("PopupButton");
        // Waits for the exact text of the key, so any other answer of the server lets the wait
        // fail under the name of the key that was expected.
        _game.Until(key, () => PopupManager.Instance!.GetCurrentNotification()?.GetData()?.Content == Loca.Get(key));
        _game.Step(15);
        _game.Tap("PopupButton");
        _game.Until("the popup is closed", () => !PopupManager.Instance!.HasOpenPopup());
    }

    /// <summary>
    /// Has no template to be built from. "Lost" in the names of both types is what the test looks
    /// for among the faults.
    /// </summary>
    private sealed class LostWindow : BaseWindow;

    private sealed class LostPopup : StandardNotification;
}
