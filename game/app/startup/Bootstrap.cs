/*
 * Builds the game's container and drives it frame by frame. Awake calls Create, which loads the
 * settings, registers the services and builds them; an activated service passes through
 * ServiceLocator_Activated, where it gets settings and updater and joins the lists for pauses and
 * the back key. Start then fetches the bus, subscribes the session's handlers and asks for the
 * version check. Update steps the services and afterwards takes down a session that has ended.
 * Leave, pauses and the back key have no effect until _allInitialized is set.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>The component that the game starts with: it builds all services, steps them and runs their routines.</summary>
public partial class Bootstrap : Component, ICoroutineStarter, IStartUp
{
    /// <summary>
    /// Each thread has its own, so Instance is null on a thread where no Awake has run.
    /// </summary>
    [ThreadStatic]
    private static Bootstrap? _instance;

    /// <summary>
    /// Finds the running routine for an enumerator, by reference; the weak keys let finished ones
    /// be collected. Routines started through StartRoutine alone aren't in it, and StopCoroutine
    /// ignores them.
    /// </summary>
    private readonly ConditionalWeakTable<IEnumerator, Routine> _routines = [];
    private readonly List<IHearsOfPauses> _pauseListeners = [];
    private readonly List<IClosesOnBack> _closeOnBack = [];
    private ServiceManager _serviceLocator = null!;
    private IDisposable? _locatorScope;
    private ServiceConfig _config = null!;
    private IMessageBus _eventBus = null!;
    private IUpdater? _updater;
    private bool _allInitialized;
    private bool _paused;

    public static Bootstrap Instance => _instance!;

    public string? Language { get; set; }

    public int StartWidth { get; private set; }

    public int StartHeight { get; private set; }

    public Random Random { get; private set; } = null!;

    public string AnimationVersion { get; set; } = "";

    public int AssetBundlesVersion { get; set; }

    public SoundSource? AmbientLoopAudioSource { get; set; }

    public SoundSource? DefaultAudioSource { get; set; }

    /// <summary>Whether the game has been up and running once.</summary>
    public bool IsRunning => _allInitialized;

    /// <summary>
    /// Nothing stands between site and language, so the site has to end in a slash: "S/", "DE" and
    /// "A" give "S/de/app_feedback/A".
    /// </summary>
    public string FeedbackUrl =>
        $"{_config.GetValue("support/site")}{LanguageHelper.GetLanguageCode().ToLowerInvariant()}/app_feedback/{_config.GetValue("support/app")}";

    void ICoroutineStarter.StartCoroutine(IEnumerator routine) => GetNewCoroutine(routine);

    void ICoroutineStarter.StopCoroutine(IEnumerator routine)
    {
        if (_routines.TryGetValue(routine, out var running))
            running.Stop();
    }

    public Routine GetNewCoroutine(IEnumerator routine)
    {
        var running = StartRoutine(routine);
        // If the same enumerator is started twice, the newer routine replaces the older here and
        // is the one that StopCoroutine reaches.
        _routines.AddOrUpdate(routine, running);
        return running;
    }

    /// <summary>A built-in setting; empty where there is none.</summary>
    public string GetSetting(string path) => _config.GetValue(path) ?? "";

    /// <summary>The player closes the game, turns to another window or logs in anew; saving has to follow.</summary>
    public void Leave()
    {
        if (_allInitialized && !_error)
            _eventBus.Publish(new PlayerLeavesMessage(this));
    }

    /// <summary>Sends what the player has done; true once the server knows all of it, or when no session runs that could tell it.</summary>
    public bool Save()
    {
        if (_serviceLocator.GetService<IBatchManager>() is not { } batches)
            return true;
        // Update and SaveFirst call this every frame while they wait, so the batch is executed
        // again each time. One that is held counts as done, and nobody waits for it.
        batches.LazyBatch.Execute();
        return batches.LazyBatch.IsEmpty || batches.LazyBatch.IsHeld;
    }

    /// <summary>For routines whose next call must not overtake the player's last actions: waits for <see cref="Save"/>, some seconds at most.</summary>
    public IEnumerator SaveFirst()
    {
        // At a RealNow of 40 the wait ends at about 45, saved or not. Save stands first in the
        // condition, so it runs at least once.
        var end = World.Time.RealNow + LongestSaving;
        while (!Save() && World.Time.RealNow < end)
            yield return null;
    }

    /// <summary>Calls the action once this frame has been drawn.</summary>
    public void WaitTillNextFrame(Action action) => StartRoutine(After(Wait.EndOfFrame, action));

    public void WaitTillNextFrame<T>(Action<T> action, T param) => WaitTillNextFrame(() => action(param));

    public void WaitUntil(Action action, Func<bool> condition) => StartRoutine(After(Wait.Until(condition), action));

    public void WaitUntil<T>(Action<T> action, T param, Func<bool> condition) => WaitUntil(() => action(param), condition);

    /// <summary>Seconds of game time: they stand still while the game is paused.</summary>
    public void WaitForSeconds(Action action, float seconds) => StartRoutine(After(Wait.Seconds(seconds), action));

    /// <summary>Opens a page, or the window that an "action:" link names.</summary>
    public void OpenLink(string link)
    {
        if (link.Contains("http", StringComparison.Ordinal))
        {
            World.System<Device>().OpenUrl(link);
        }
        else if (link.Contains("action:", StringComparison.Ordinal))
        {
            // Drops the first seven characters and ignores case: "action:shop" gives "SHOP" and so
            // the ShopWindow. An unknown name gives null, and nothing opens.
            var window = link[Math.Min(link.Length, "action:".Length)..].ToUpperInvariant() switch
            {
                "PAYMENT" => typeof(Shop.BankWindow),
                "SHOP" => typeof(Friends.ShopWindow),
                _ => null,
            };
            // A payment module that isn't initialized yet sends the player through Bank.Open;
            // without a module, or with a ready one, the window is shown directly.
            if (window == typeof(Shop.BankWindow) && ModuleManager.GetModule<Shop.IPaymentModule>() is { IsInitialized: false })
                Shop.Bank.Open();
            else if (window != null)
                _eventBus.Publish(new Navigate(this, window, NavigateAction.Show));
        }
        else
        {
            World.Log.Warn("Invalid link!");
        }
    }

    protected override void Awake()
    {
        (StartWidth, StartHeight) = (World.System<Device>().ScreenWidth, World.System<Device>().ScreenHeight);
        // Comes after the sizes were read, because a change of screen mode can alter them.
        RestoreFullScreen();
        Random = World.Random;
        // Set before Create, so that services can reach Instance while they are being built.
        _instance = this;
        Create();
    }

    protected override void Start()
    {
        _eventBus = _serviceLocator.GetService<IMessageBus>();
        // The subscriptions stand before ValidateVersion, whose answer would find no listener here
        // if it came at once.
        _ = _eventBus.Subscribe<UserLoggedInMessage>(OnLoggedIn);
        _ = _eventBus.Subscribe<TerminateGameMessage>(OnTerminateGame);
        _ = _eventBus.Subscribe<AllInitializedMessage>(OnAllInitialized);
        _ = _eventBus.Subscribe<GameVersionValidatedMessage>(OnGameVersionValidated);
        _serviceLocator.GetService<IUserManager>().ValidateVersion();
        if (Get<Publisher.INewsLetterModule>() is { } news)
            ModuleManager.RegisterModule(news);
    }

    protected override void Update()
    {
        // There is no catch: a fault still leaves Update, but after the session's end and the back
        // key have been dealt with.
        try
        {
            _updater?.Update(World.Time.Delta);
        }
        finally
        {
            // A fault that comes back every frame must still let the session end.
            if (_error && (World.Time.RealNow >= _savingEnds || Save()))
                DeInitialize();
            if (_allInitialized && World.System<InputState>().IsBackReleased)
                GoBack();
        }
    }

    /// <summary>
    /// Both events lead to PauseGame, which drops the second of a pair since _paused already has
    /// that value.
    /// </summary>
    protected override void OnPaused(bool paused) => PauseGame(paused);

    protected override void OnFocused(bool focused) => PauseGame(!focused);

    protected override void OnDestroyed()
    {
        // Without this the log would go on calling, and holding, a destroyed component.
        World.Log.Written -= HandleLog;
        _locatorScope?.Dispose();
        if (_instance == this)
            _instance = null;
    }

    protected virtual ServiceConfig CreateServiceConfig() => new();

    protected virtual void Create()
    {
        World.Log.Written += HandleLog;
        _config = CreateServiceConfig();
        _config.LoadConfig(World.Assets.Load<TextAsset>("config")!.Text);
        // Overrides go in before a service sees the settings. SetValue changes existing elements,
        // so a path that the built-in settings lack has no effect.
        foreach (var (path, value) in World.System<ConfigOverrides>().Values)
            _config.SetValue(value, path);
        _showLoginSelection = _config.GetValue("debug/showlogin") == "true";

        _serviceLocator = new ServiceManager();
        _locatorScope = ServiceLocator.Use(_serviceLocator);
        // Hooked up before the first service is built; one activated earlier would get no
        // settings, no updater and no place in the initializer.
        _serviceLocator.Activated += ServiceLocator_Activated;
        var queue = Get<GameWebMessageQueue>() ?? Object.Add<GameWebMessageQueue>();
        _serviceLocator.RegisterInstance<IWebMessageQueue>("WebMessageQueue", queue);
        _serviceLocator.RegisterInstance<ICoroutineStarter>(null, this);
        if (Get<ILevelLoader>() is { } levels)
            _serviceLocator.RegisterInstance("LevelLoader", levels);
        // The factories have to be known first: RegisterManifestLoaders already builds services
        // through them.
        _config.ConfigureServiceLocator(_serviceLocator);
        _config.RegisterManifestLoaders(_serviceLocator);
        _serviceLocator.LoadServices();

        _updater = _serviceLocator.GetService<IUpdater>();
        if (DefaultAudioSource != null)
            _serviceLocator.GetService<ISoundManager>().SetDefaultAudioSource(DefaultAudioSource);
    }

    // Everybody learns of settings, updater and start-up in the order in which the container finishes them.
    private void ServiceLocator_Activated(object service)
    {
        if (service is IConfigurable configurable)
            configurable.Configure(_config);
        if (service is IUpdatable updatable)
            updatable.SetUpdater(_serviceLocator.GetService<IUpdater>());
        if (service is IInitializable initializable)
            _serviceLocator.GetService<IInitializer>().RegisterInitializable(initializable, 0);
        if (service is IHearsOfPauses listener)
            _pauseListeners.Add(listener);
        if (service is IClosesOnBack open)
            _closeOnBack.Add(open);
    }

    private void RestoreFullScreen()
    {
        var preferences = World.System<Preferences>();
        if (preferences.Has("fullscreen_enabled"))
            World.System<Device>().SetFullScreen(preferences.GetInt("fullscreen_enabled") == 1);
    }

    // With nothing open the player may want to leave.
    private void GoBack()
    {
        // Behind the popup that ends a session nothing runs any more: its button is the only way on.
        if (_wayOn is { Notification: { } ending } && ending == PopupManager.Instance?.GetCurrentNotification())
        {
            _wayOn.OnUIButtonClicked();
            return;
        }
        // Nothing can be asked over the loading screen: the question would greet the player behind it.
        var isCovered = World.System<Screen>().IsCovered;
        // Asks services and scene components in order of BackRank and stops at the first that
        // reports a close, so one press closes one thing. While the screen is covered, ranks other
        // than Popup are passed over, and the question below is skipped in any case.
        if (_closeOnBack.Concat(World.Scenes.FindAll<IClosesOnBack>()).OrderBy(open => open.BackRank).Any(open => (!isCovered || open.BackRank == BackRank.Popup) && open.CloseOnBack()) || isCovered)
            return;
        _eventBus.Publish(new GamePausedMessage(this));
        // The type is spelled out, since ShowTextMessage would be inferred and the message would
        // be published under another type than EndWith's popups.
        _eventBus.Publish<ShowPopupMessage>(new ShowTextMessage(
            this,
            Loca.Get("popup_quit_application_content"),
            Loca.Get("popup_quit_application_title"),
            "avatars/avatar_fire",
            [new NotificationButton(Loca.Get("alert_button_yes"), QuitApplication), new NotificationButton(Loca.Get("alert_button_no"), null)]));
    }

    private void QuitApplication(INotification notification)
    {
        World.Log.Write("Quit Application");
        World.System<Device>().Quit();
    }

    private void PauseGame(bool pause)
    {
        World.Log.Write("[Game:b]APP PAUSE STATE = " + pause);
        // Repeats are dropped here, as are pauses before the first complete start; those leave
        // _paused untouched.
        if (pause == _paused || !_allInitialized)
            return;
        _paused = pause;
        // PlayerLeavesMessage goes out ahead of GamePausedMessage and before game time is stopped.
        if (pause)
            Leave();
        World.Log.Write("device: pause");
        World.Log.Write(pause ? "set timescale 0" : "reset timescale");
        World.Time.Scale = pause ? 0 : 1;
        World.Log.Write(pause ? "send gamepausedmessage" : "send gameresumedmessage");
        if (pause)
            _eventBus.Publish(new GamePausedMessage(this));
        else
            _eventBus.Publish(new GameResumedMessage(this));
        foreach (var listener in _pauseListeners)
            listener.OnGamePaused(pause);
    }

    /// <summary>
    /// Serves all the delayed calls above. The action runs once, and not if the routine is stopped
    /// while it waits.
    /// </summary>
    private static IEnumerator After(object awaited, Action action)
    {
        yield return awaited;
        action();
    }
}
