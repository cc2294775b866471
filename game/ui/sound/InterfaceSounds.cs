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

    /// <summary>Its own, so that it cuts off nobody else.</summary>
    public SoundSource? Source { get; set; }

    protected override void Awake()
    {
        _soundManager = ServiceLocator.Get<ISoundManager>();
        World.System<Pointers>().Clicked += OnClicked;
        var bus = ServiceLocator.Get<IMessageBus>();
        _ = bus.Subscribe<WindowOpenedMessage>(_ => Play(OpeningSound));
        _ = bus.Subscribe<WindowClosedMessage>(_ => Play(ClosingSound));
        _ = bus.Subscribe<PopupOpenedMessage>(_ => Play(OpeningSound));
        _ = bus.Subscribe<PopupClosedMessage>(_ => Play(ClosingSound));
    }

    protected override void OnDestroyed() => World.System<Pointers>().Clicked -= OnClicked;

    private void OnClicked(SceneObject clicked)
    {
        if (clicked is { IsDestroyed: false, Rect: not null } && clicked.Get<Selectable>() is { } control && clicked.Get<PlayUISound>() is null)
            Play(control.IsInteractable ? ClickSound : RefusalSound);
    }

    private void Play(string sound) => _soundManager?.PlaySound(sound, Source, true);
}
