/*
 * Checks three services of the running game: the module registry, the scrambled preferences and
 * the removal of scene objects. The tests hand one shared list of events to small helper modules
 * and components, then compare that list, so both the calls and their order count. The Session has
 * to be alive throughout, since the preferences and the time steps come from its world.
 */
using Engine;

namespace Tuppets.App.Tests;

public sealed class PublisherTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Modules_leave_in_the_opposite_order()
    {
        var events = new List<string>();
        var first = ModuleManager.RegisterModule(new News(events));
        // This Ads still writes to its own list while it is registered, so no "ads" entry is
        // expected below. The shared list is handed over only afterwards.
        ModuleManager.RegisterModule<Ads>();
        var second = new News(events);
        // A second News comes back to the caller but does not take the place of the first:
        // GetModule still finds the first, and "news" is noted once.
        Assert.Same(second, ModuleManager.RegisterModule(second));
        Assert.Same(first, ModuleManager.GetModule<News>());
        Assert.Equal("MODULES", ModuleManager.RegisterModule<Ads>().Object.Name);
        ModuleManager.GetModule<Ads>()!.Events = events;
        ModuleManager.OnFinishLoading();
        ModuleManager.UnregisterAllModules();
        Assert.Equal(["news", "news ready", "ads ready", "ads gone", "news gone"], events);
        Assert.Null(ModuleManager.GetModule<News>());
    }

    [Fact]
    public void Scrambled_preferences_read_plain_ones_too()
    {
        var plain = _session.World.System<Preferences>();
        PlayerPrefsEncrypted.Setup("smoke");
        plain.Set("tries", 3);
        Assert.Equal(3, PlayerPrefsEncrypted.GetInt("tries"));
        PlayerPrefsEncrypted.SetInt("tries", 4);
        PlayerPrefsEncrypted.SetString("name", "Höhle 9");
        // Writing through the scrambled side removes the plain entry, so an old value of 3 cannot
        // compete with the new 4.
        Assert.False(plain.Has("tries"));
        // "name" holds a text, so reading it as a number yields the given default of 7.
        Assert.Equal((4, 7, "Höhle 9"), (PlayerPrefsEncrypted.GetInt("tries"), PlayerPrefsEncrypted.GetInt("name", 7), PlayerPrefsEncrypted.GetString("name")));
        Assert.DoesNotContain("Höhle", plain.GetText("name_encoded"));
    }

    [Fact]
    public void A_removed_child_is_gone_at_once_and_never_wakes()
    {
        var root = new SceneObject("root");
        // Under an inactive root the children do not wake when they are added; they must be
        // destroyed before they ever get the chance.
        root.SetActive(false);
        var events = new List<string>();
        for (var i = 0; i < 3; i++)
            new SceneObject("child", root).Add<Sleeper>().Events = events;
        root.DestroyChildren();
        Assert.Empty(root.Children);
        // The children are already gone from the list before this step. The step gives any
        // postponed Awake a frame in which it would show up.
        _session.World.Step(0.1f);
        Assert.Empty(events);
    }

    private sealed class News(List<string> events) : IModule
    {
        public void OnRegister() => events.Add("news");

        public void OnGameInitialized() => events.Add("news ready");

        public void Dispose() => events.Add("news gone");
    }

    public sealed class Ads : Component, IModule
    {
        public List<string> Events = [];

        public void OnRegister() => Events.Add("ads");

        public void OnGameInitialized() => Events.Add("ads ready");

        public void Dispose() => Events.Add("ads gone");
    }

    public sealed class Sleeper : Component
    {
        public List<string> Events = [];

        protected override void Awake() => Events.Add("awake");
    }
}
