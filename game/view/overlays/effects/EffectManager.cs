using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>
/// Starts effects in the order in which they were asked for. What is to be seen waits until nothing covers the park, and what comes
/// after it waits too, unless it is to be seen at once.
/// </summary>
public class EffectManager : Component
{
    public SceneObject? RootCanvasRect;

    /// <summary>Where effects put their interface objects.</summary>
    public SceneObject? OverlayParent;

    private const float SecondsBetweenPrizes = 0.35f;

    private readonly List<IEffect> _effects = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private IMessageBus _bus = null!;
    private double _nextPrize;
    private bool _visible;
    private bool _windowOpen;
    private bool _windowsChanged;
    private bool _loadingScreenActive;

    [NotCopied]
    public bool Visible
    {
        get => _visible;
        set
        {
            if (_visible != value)
            {
                _visible = value;
                _bus.Publish(new ToggleEffectsMessage(this, value));
            }
        }
    }

    protected override void Awake()
    {
        _bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            _bus.Subscribe<EffectMessage>(OnEffect),
            _bus.Subscribe<ParkMessage>(_ => SetLoading(false)),
            _bus.Subscribe<ShowLoadingScreenMessage>(_ => SetLoading(true)),
            _bus.Subscribe<HideLoadingScreenMessage>(_ => SetLoading(false)),
            _bus.Subscribe<Navigate>(_ => _windowsChanged = true),
            _bus.Subscribe<WindowClosedMessage>(_ => _windowsChanged = true),
            _bus.Subscribe<PopupClosedMessage>(OnPopupClosed),
            _bus.Subscribe<DeInitializeApplicationMessage>(_ => Clear()),
        ]);
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    protected override void Update()
    {
        if (_windowsChanged)
            LookAtWindows();
        var isHeld = false;
        for (var i = 0; i < _effects.Count;)
        {
            var next = _effects[i];
            isHeld |= !Visible && next is IVisualEffect { ShowImmediately: false };
            if (isHeld && next is not IVisualEffect { ShowImmediately: true })
            {
                i++;
                continue;
            }
            if (next is CollectEffect { IsInTurn: true } prize)
            {
                // Behind a popup nobody would see it.
                if (World.Time.Now < _nextPrize || (!prize.ShowImmediately && PopupManager.Instance?.HasOpenPopup() == true))
                {
                    i++;
                    continue;
                }
                _nextPrize = World.Time.Now + SecondsBetweenPrizes;
            }
            _effects.RemoveAt(i);
            Start(next);
        }
    }

    private void Start(IEffect effect)
    {
        try
        {
            (effect as IVisualEffect)?.SetParent(OverlayParent.Alive() ?? Object);
            effect.Start();
        }
        catch (Exception fault)
        {
            World.Log.Error($"The effect {effect.GetType().Name} is left out: {fault}");
        }
    }

    private void OnEffect(EffectMessage message)
    {
        if (message.Effect is { } effect)
            _effects.Add(effect);
    }

    // What still flies would be counted again, on top of what the next session begins with.
    private void Clear()
    {
        _effects.Clear();
        OverlayParent.Alive()?.DestroyChildren();
    }

    private void SetLoading(bool loading)
    {
        _loadingScreenActive = loading;
        Visible = !loading;
    }

    // Only the navigator knows: a window that was asked for may not exist, and the back key closes one without asking.
    private void LookAtWindows()
    {
        _windowsChanged = false;
        _windowOpen = World.Scenes.Find<Navigator>()?.IsWIndowOpen() == true;
        if (!_loadingScreenActive)
            Visible = !_windowOpen;
    }

    private void OnPopupClosed(PopupClosedMessage message)
    {
        if (!_loadingScreenActive && !_windowOpen && PopupManager.Instance?.HasNext() != true)
            Visible = true;
    }
}
