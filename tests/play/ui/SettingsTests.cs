using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class SettingsTests : IDisposable
{
    private readonly RunningGame _game = new();

    public SettingsTests() => _game.PressStart();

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
        Swipe(pages, 150);
        Assert.Equal(0, pages.DataProvider.CurrentPageIndex);
        Swipe(pages, -150);
        Assert.Equal((1, "avatar_ooma"), (pages.DataProvider.CurrentPageIndex, Settings.AvatarId));
        var faces = _game.World.Scenes.FindAll<AvatarViewModel>().Where(face => face.Avatar.Length > 0).ToArray();
        var chosen = faces.First(face => face.Avatar == "avatar_moon");
        _game.Tap(_game.World.System<Interface>().ToScreen(chosen.Object.Rect!.WorldArea.Center));

        Press("options");
        Press("sound/switch");
        Press("graphics/switch");
        Press("screen/switch");
        Assert.True(_game.World.System<Device>().IsFullScreen);
        Assert.True(_game.World.System<Engine.Sounds>().IsOn);
        Back();
        Assert.False(_game.World.System<Engine.Sounds>().IsOn);
        Back();
        Assert.False(_game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
        Assert.Equal(("avatar_moon", false), (Settings.AvatarId, Settings.SoundEnabled));
        ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();
        _game.Until("it is saved", () => ServiceLocator.Get<IBatchManager>().LazyBatch.IsEmpty);
        _game.World.System<Preferences>().Finish();

        using var next = new RunningGame(_game.DataFolder, _game.Server);
        next.Step(2);
        next.Until("the settings are there", () => Settings != null);
        Assert.Equal(("avatar_moon", false), (Settings.AvatarId, Settings.SoundEnabled));
        Assert.False(next.World.System<Engine.Sounds>().IsOn);
        Assert.True(next.World.System<Device>().IsFullScreen);
        Assert.Equal(0, next.World.System<Device>().QualityLevel);
    }

    [Fact]
    public void Name_password_and_e_mail_can_be_set_and_the_village_deleted()
    {
        Press("settings");
        // It asks for a password, and there is none yet.
        Assert.Null(_game.World.Scenes.FindObject("delete"));
        Press("set account");
        Type("username/field", "Ugga");
        Type("password/field", "mammoth");
        Type("again/field", "mammoth");
        Press("submit");
        _game.Until("the server knows the name", () => Settings.UsernameValidated && !PopupManager.Instance!.HasOpenPopup());
        Assert.Equal("Ugga", ServiceLocator.Get<IUserManager>().User.Username);

        Press("password");
        Type("old/field", "mammoth");
        Type("new/field", "dodo");
        Answer("popup_change_password_success_text");
        Press("password");
        Type("old/field", "mammoth");
        Type("new/field", "goat");
        Answer("popup_change_password_fail");
        Press("email");
        Type("email/field", "ugga@example.org");
        Type("password/field", "dodo");
        Answer("popup_change_email_success_text");

        Press("delete");
        _game.Tap("PopupButton");
        _game.Until("the password is asked for", () => PopupManager.Instance!.GetCurrentNotification() is DeleteAccountNotification);
        _game.Step(15);
        Type("password/field", "dodo");
        Answer("popup_delete_account_success_text");
        Assert.True(_game.World.System<Device>().HasQuit);
    }

    [Fact]
    public void A_window_or_popup_without_template_is_told_of_and_blocks_nothing()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        Press("settings");
        bus.Publish(new Navigate(this, typeof(LostWindow), NavigateAction.Show));
        bus.Publish(new ShowPopupMessage(this, typeof(LostPopup), [], new StandardNotificationData()));
        bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", null));
        _game.Step(20);
        Assert.Equal(2, _game.Faults.Count(fault => fault.Contains("Lost", StringComparison.Ordinal)));
        Assert.IsType<StandardNotification>(PopupManager.Instance!.GetCurrentNotification());
        Assert.IsType<SettingsWindow>(_game.World.Scenes.Find<Navigator>()!.GetActiveWindow());
        Back();
        Back();
        Assert.False(_game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
    }

    private void Press(string path)
    {
        var parts = path.Split('/');
        var thing = Visible(parts[0]);
        if (parts.Length > 1)
            thing = thing.Find(parts[1])!;
        _game.Tap(_game.World.System<Interface>().ToScreen(thing.Rect!.WorldArea.Center));
        _game.Step(15);
    }

    private void Swipe(UpdatableWrapContent pages, float way)
    {
        var input = _game.World.System<InputState>();
        var place = _game.World.System<Interface>().ToScreen(pages.Object.Rect!.WorldArea.Center);
        for (var i = 0; i <= 5; i++)
        {
            input.SetFinger(3, true, place + new System.Numerics.Vector2(way * i / 5, 0));
            _game.Step();
        }
        input.SetFinger(3, false, place + new System.Numerics.Vector2(way, 0));
        _game.Step(30);
    }

    // The one on top, as a player would take it.
    private SceneObject Visible(string name) => _game.World.Scenes.Roots.SelectMany(Below).Last(thing => thing.Name == name);

    private static IEnumerable<SceneObject> Below(SceneObject place) => !place.ActiveSelf ? [] : place.Children.SelectMany(Below).Prepend(place);

    private void Type(string path, string text)
    {
        Press(path);
        _game.World.System<InputState>().Type(text);
        _game.Step(2);
    }

    /// <summary>Confirms the open popup and closes the one that tells what came of it.</summary>
    private void Answer(string key)
    {
        _game.Tap("PopupButton");
        _game.Until(key, () => PopupManager.Instance!.GetCurrentNotification()?.GetData()?.Content == Loca.Get(key));
        _game.Step(15);
        _game.Tap("PopupButton");
        _game.Until("the popup is closed", () => !PopupManager.Instance!.HasOpenPopup());
    }

    private void Back()
    {
        _game.World.System<InputState>().SetKey(Key.Escape, true);
        _game.Step();
        _game.World.System<InputState>().SetKey(Key.Escape, false);
        _game.Step(15);
    }

    private sealed class LostWindow : BaseWindow;

    private sealed class LostPopup : StandardNotification;
}
