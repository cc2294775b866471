using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Lets every button be heard that has no sound of its own, and windows and popups when they come and go.</summary>
public class InterfaceSounds : Component
{
    private const string ClickSound = "click";
    private const string RefusalSound = "click_fail";
    private const string OpeningSound = "menu_open";
    private const string ClosingSound = "menu_close";

    private ISoundManager? _soundManager;

    /// <summary>For clicks; its own, so that they cut off nobody else.</summary>
    public SoundSource? Source { get; set; }

    /// <summary>For windows and popups, which often come with a click.</summary>
    public SoundSource? Windows { get; set; }

    protected override void Awake()
    {
        _soundManager = ServiceLocator.Get<ISoundManager>();
        World.System<Pointers>().Clicking += OnClicking;
        var bus = ServiceLocator.Get<IMessageBus>();
        _ = bus.Subscribe<WindowOpenedMessage>(_ => Play(OpeningSound, Windows));
        _ = bus.Subscribe<WindowClosedMessage>(_ => Play(ClosingSound, Windows));
        _ = bus.Subscribe<PopupOpenedMessage>(_ => Play(OpeningSound, Windows));
        _ = bus.Subscribe<PopupClosedMessage>(_ => Play(ClosingSound, Windows));
    }

    protected override void OnDestroyed() => World.System<Pointers>().Clicking -= OnClicking;

    // Many a button is switched off by its own click, so it is asked before.
    private void OnClicking(SceneObject clicked)
    {
        if (clicked.Rect != null && clicked.Get<Selectable>() is { } control && clicked.Get<PlayUISound>() is null)
            Play(control.IsInteractable ? ClickSound : RefusalSound, Source);
    }

    private void Play(string sound, SoundSource? source) => _soundManager?.PlaySound(sound, source, true);
}
