/*
 * Keeps the game covered until it may be seen, and decides when that is. Being enabled marks the
 * screen as covered and starts the slides, the dots and the texts, while InitializedMessage moves
 * the bar. A wish to hide is noted in _doHide and goes through Hide, which holds it back during
 * start-up or a park switch and may wait for preparation before it calls Lift. Lift either offers
 * the start button, which leads through SkipIntro back to Hide, or switches the object off and
 * publishes LoadingScreenHiddenMessage. Awake has to come first, since the other methods use the
 * services it fetches.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Ui;

/// <summary>Covers the game while it starts, reloads or changes parks. After a start the player lifts it with a button.</summary>
public partial class LoadingScreen : Component
{
    public const int INITIALIZEABLEOBJECTS = 40;

    private const int TipCount = 12;
    private const float SlideTime = 6;

    // After so many seconds one long frame is better than waiting on.
    private const float LongestPreparing = 5;

    private IMessageBus _bus = null!;
    private IUserManager _userManager = null!;
    private ILocalization _localization = null!;
    private ISettingsManager? _settingsManager;
    private IInstanceManager? _instanceManager;
    private ISoundManager? _soundManager;
    /// <summary>
    /// Stays true once set, so start-up no longer holds Hide back when the screen comes up again
    /// later.
    /// </summary>
    private bool _allInitialized;
    private bool _doHide;
    private bool _showIntro;
    private int _alreadyInitialized;
    private int _currentIndex;
    private string _userNameOverride = "";
    private string _messageOverride = "";
    private Routine? _slides;
    private Routine? _untilPrepared;

    public Label? Label { get; set; }

    /// <summary>Put in front of the tip; hidden itself.</summary>
    public Label? TipTitle { get; set; }

    public Label? TipLabel { get; set; }

    public Label? VersionText { get; set; }

    public Fillbar? LoadingBar { get; set; }

    public List<SceneObject> LoadingImages { get; set; } = [];

    public Button? SkipButton { get; set; }

    public Label? SkipButtonLabel { get; set; }

    public int DotCount { get; set; } = 3;

    public float DotDelay { get; set; } = 0.5f;

    /// <summary>The start button.</summary>
    public void SkipIntro()
    {
        // Cleared before Hide, as Lift would otherwise offer the button again instead of leaving.
        _showIntro = false;
        Hide();
        _slides?.Stop();
        _bus.Publish(new OnHideLoadingScreenMessage(this));
        _currentIndex = 0;
    }

    public void ShowLoadingImage()
    {
        for (var i = 0; i < LoadingImages.Count; i++)
            LoadingImages[i].SetActive(i == _currentIndex);
        _slides?.Stop();
        // With three pictures, indexes 0 and 1 start a timer and 2 doesn't, so the last one stays.
        if (_currentIndex <= LoadingImages.Count - 2)
            _slides = StartRoutine(ShowNextImage());
        _currentIndex++;
    }

    protected override void Awake()
    {
        _bus = ServiceLocator.Get<IMessageBus>();
        _userManager = ServiceLocator.Get<IUserManager>();
        _localization = ServiceLocator.Get<ILocalization>();
        _settingsManager = ServiceLocator.Get<ISettingsManager>();
        _instanceManager = ServiceLocator.Get<IInstanceManager>();
        _soundManager = ServiceLocator.Get<ISoundManager>();
        _ = _bus.Subscribe<AllInitializedMessage>(OnAllInitialized);
        _ = _bus.Subscribe<ShowLoadingScreenMessage>(Show);
        _ = _bus.Subscribe<HideLoadingScreenMessage>(_ => Hide());
        _ = _bus.Subscribe<ShowIntroMessage>(_ => _showIntro = true);
        _ = _bus.Subscribe<InitializedMessage>(OnInitialized);
        SetBar(0);
        SkipButton?.Object.SetActive(false);
        SetLazily(VersionText, "settings_game_version", new() { ["version"] = World.System<Device>().AppVersion });
    }

    protected override void OnDisable() => World.System<Screen>().IsCovered = World.System<Screen>().IsLoading = false;

    // Each time it comes up: what ran before has ended with the object.
    protected override void OnEnable()
    {
        World.System<Screen>().IsCovered = World.System<Screen>().IsLoading = true;
        StartRoutine(MoveDots());
        StartRoutine(WaitForPlayer());
        _currentIndex = 0;
        ShowLoadingImage();
    }

    protected override void Update()
    {
        PlayIntro();
        MergeTip();
    }

    /// <summary>
    /// The cast keeps the fraction: 10 of 40 reports give 0.25, where whole numbers would give 0.
    /// </summary>
    private void OnInitialized(InitializedMessage message) => SetBar(++_alreadyInitialized / (float)INITIALIZEABLEOBJECTS);

    private void OnAllInitialized(AllInitializedMessage message)
    {
        _allInitialized = true;
        SetBar(1);
        if (_doHide)
            Hide();
    }

    private void Show(ShowLoadingScreenMessage message)
    {
        SkipButton?.Object.SetActive(false);
        LoadingBar?.Object.SetActive(true);
        SetBar(0);
        _alreadyInitialized = 0;
        // Withdraws a hide that is still pending: HideWhenPrepared checks this flag after its
        // wait.
        _doHide = false;
        World.System<Screen>().IsLoading = true;
        _userNameOverride = message.UserName;
        _messageOverride = message.Message;
        Label?.Object.SetActive(true);
        // An object that is already active gets no OnEnable, so the texts are started here.
        // Otherwise switching it on does that, and the overrides have to be set by then.
        if (Object.ActiveSelf)
            StartRoutine(WaitForPlayer());
        else
            Object.SetActive(true);
    }

    private void Hide()
    {
        _doHide = true;
        // The wish stays noted, and OnAllInitialized tries again once start-up is done.
        if (!_allInitialized || _instanceManager?.Switching == true)
            return;
        // Once the button is offered, it has to work at once.
        if (!World.System<Screen>().IsPreparing || !Object.ActiveInHierarchy || SkipButton?.Object.ActiveSelf == true)
            Lift();
        else if (_untilPrepared is null or { IsDone: true })
            _untilPrepared = StartRoutine(HideWhenPrepared());
    }

    private void Lift()
    {
        World.System<Screen>().IsLoading = false;
        // The object stays active on this way, so the screen still counts as covered, though no
        // longer as loading.
        if (_showIntro)
        {
            if (SkipButtonLabel != null)
                SkipButtonLabel.Text = Loca.Get("button_start_game");
            ShowStart();
            Label?.Object.SetActive(false);
            LoadingBar?.Object.SetActive(false);
            return;
        }
        Logger.Log("Hide LoadingScreen time: " + World.Time.RealNow);
        Object.SetActive(false);
        _bus.Publish(new LoadingScreenHiddenMessage(this));
    }

    private IEnumerator HideWhenPrepared()
    {
        var end = World.Time.RealNow + LongestPreparing;
        yield return Wait.Until(() => !World.System<Screen>().IsPreparing || World.Time.RealNow > end);
        // During the wait Show may have withdrawn the wish, or a park switch may have begun.
        if (_doHide && _instanceManager?.Switching != true)
            Lift();
    }

    private void ShowStart()
    {
        // A button that is already visible is left alone, so a repeated Hide doesn't restart its
        // animation.
        if (SkipButton?.Object is not { ActiveSelf: false } start)
            return;
        start.SetActive(true);
        start.LocalScale = new Vector3(0.6f);
        start.ScaleTo(Vector3.One, 0.35f, Ease.OutBack).InRealTime();
    }

    private IEnumerator WaitForPlayer()
    {
        // Waits for both the user and the settings, unless a friend's name was given, which ends
        // the wait at once.
        while ((_userManager.User is null || _settingsManager?.Settings is null) && _userNameOverride.Length == 0)
            yield return null;
        SetLazily(TipTitle, "loading_tip_title");
        // The upper bound is exclusive, so the keys run from loading_tip_001 to loading_tip_012.
        SetLazily(TipLabel, $"loading_tip_{World.Random.Next(1, TipCount + 1):000}");
        ShowLoadingLine();
    }

    private void ShowLoadingLine()
    {
        // Spaces hold the room that MoveDots fills later.
        var tokens = new Dictionary<string, string> { ["dots"] = new(' ', DotCount) };
        var key = "game_module_load_park";
        if (_userNameOverride.Length > 0)
        {
            tokens["user"] = _userNameOverride;
            key += "_username";
        }
        // A message replaces the whole key, even when there is a user name, which then still goes
        // along as a token.
        SetLazily(Label, _messageOverride.Length > 0 ? _messageOverride : key, tokens);
    }

    private void SetLazily(Label? label, string key, Dictionary<string, string>? tokens = null)
    {
        if (label != null)
            _localization.GetStringLazyInit(text => label.Text = text, key, tokens);
    }

    // The line keeps its width, so that it doesn't jump about.
    private IEnumerator MoveDots()
    {
        for (var dots = 0; ; dots = (dots + 1) % (DotCount + 1))
        {
            // The old tail is trimmed off first, or the line would grow with each step. With a
            // DotCount of 3 the new one has 0 to 3 dots and 3 to 0 spaces, so three characters in
            // all.
            if (Label != null)
                Label.Text = Label.Text.TrimEnd(' ', '.') + new string('.', dots) + new string(' ', DotCount - dots);
            yield return Wait.Seconds(DotDelay);
        }
    }

    private IEnumerator ShowNextImage()
    {
        yield return Wait.Seconds(SlideTime);
        ShowLoadingImage();
    }

    private void MergeTip()
    {
        if (TipTitle is null || TipLabel is null)
            return;
        TipTitle.Object.SetActive(false);
        // Checked in each update, because the texts are filled in by callbacks and both have to be
        // there. The prefix test keeps the title from being added again.
        if (TipTitle.Text.Length > 0 && TipLabel.Text.Length > 0 && !TipLabel.Text.StartsWith(TipTitle.Text, StringComparison.Ordinal))
            TipLabel.Text = $"{TipTitle.Text} {TipLabel.Text}";
    }

    private void SetBar(float value)
    {
        if (LoadingBar != null)
            LoadingBar.Value = value;
    }
}
