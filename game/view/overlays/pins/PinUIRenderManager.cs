using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>
/// Shows the pins over the park. Each provider says what it wants; of each kind one is seen at a time, and what is less
/// important waits. The displays are kept and used again.
/// </summary>
public partial class PinUIRenderManager : Component
{
    private const float LongestPop = 1;

    /// <summary>The canvas that fills the screen.</summary>
    public SceneObject? RootCanvasRect;

    /// <summary>What the displays hang below.</summary>
    public SceneObject? PinLayer;

    /// <summary>One template for each kind of pin, under its name.</summary>
    public List<StringGameObjectPair> Prefabs = [];

    /// <summary>Icons for types of pins that come before those of the usual place.</summary>
    public Sprite[] Sprites = [];

    [ThreadStatic]
    private static PinUIRenderManager? _instance;

    private readonly Dictionary<IPinProvider, ProvidedPins> _providers = [];
    private readonly List<(float Key, Pin Pin)> _visiblePinPins = [];
    private readonly List<IPinProvider> _toDelete = [];
    private readonly HashSet<IPinClickHandler> _pinValidators = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private IMessageBus _messageBus = null!;

    public static PinUIRenderManager? Instance => _instance.Alive();

    public bool IsPinVisible(PinConfig config) => PinsOf(config)?.FirstOf(config.PinBaseType) is { } seen && config.IsSameAs(seen);

    /// <summary>It is seen, or waits until a more important one is gone.</summary>
    public bool IsPinWanted(PinConfig config) => PinsOf(config)?.Wanted.Exists(config.IsSameAs) == true;

    /// <summary>Where the pins over an entity end, from the lower edge of the canvas; none without a pin.</summary>
    public float? TopOfPins(GameEntity entity)
    {
        float? top = null;
        foreach (var (_, pin) in _visiblePinPins)
        {
            if (pin.Config?.PinProvider?.Entity == entity && pin.Object.Parent is { Rect: { } rect } root)
                top = MathF.Max(top ?? 0, rect.AnchoredPosition.Y + (rect.Area.Top * root.LocalScale.Y));
        }

        return top;
    }

    /// <summary>What the pins of an entity cover, from the lower left corner of the canvas.</summary>
    /// <param name="withNeighbours">Those of everything that stands still, too.</param>
    public IEnumerable<Area> FindPins(GameEntity entity, bool withNeighbours)
    {
        foreach (var (_, pin) in _visiblePinPins)
        {
            if (pin.Config?.PinProvider?.Entity is { } other && (other == entity || (withNeighbours && !other.HasModule<AgentModule>())))
                yield return AreaOf(pin.Object.Parent!);
        }
    }

    /// <summary>From now on it may take taps on pins.</summary>
    public void AddPinClickValidator(IPinClickHandler validator) => _pinValidators.Add(validator);

    public void RemovePinClickValidator(IPinClickHandler validator) => _pinValidators.Remove(validator);

    protected override void Awake()
    {
        _instance = this;
        _messageBus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            _messageBus.Subscribe<ShowPinMessage>(OnShowPin),
            _messageBus.Subscribe<HidePinMessage>(message => HidePin(message.Config)),
            _messageBus.Subscribe<HideAllPinsMessage>(OnHideAllPins),
            _messageBus.Subscribe<PinProviderRemovedMessage>(message => _toDelete.Add(message.Provider)),
            _messageBus.Subscribe<ParkSwitchedMessage>(_ => _toDelete.AddRange(_providers.Keys)),
            _messageBus.Subscribe<EmployeeSelectedMessage>(message => TellMissingWorkers(pin => pin.OnEmployeeSelected(message))),
            _messageBus.Subscribe<EmployeeDeselectedMessage>(message => TellMissingWorkers(pin => pin.OnEmployeeDeselected(message))),
        ]);
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    protected override void Update()
    {
        foreach (var provider in _toDelete)
            Discard(provider);
        _toDelete.Clear();
        SortPins();
        ThinOut();
    }

    private void OnShowPin(ShowPinMessage message)
    {
        var provider = message.Config.PinProvider!;
        if (!_providers.TryGetValue(provider, out var pins))
            _providers[provider] = pins = new ProvidedPins();
        ShowPin(pins, message.Config);
    }

    private void ShowPin(ProvidedPins pins, PinConfig config)
    {
        if (pins.Wanted.Exists(config.IsSameAs) || (pins.Displays.Find(shown => shown.Kind == config.PinBaseType) ?? BuildDisplay(pins, config.PinBaseType)) is not { } display)
            return;
        var first = pins.FirstOf(config.PinBaseType);
        pins.Wanted.Add(config);
        if (first?.Depth > config.Depth)
            return;
        // Whoever still wants what it replaces asks again.
        if (first != null)
            pins.Wanted.Remove(first);
        Fill(display, config);
    }

    private PinDisplay? BuildDisplay(ProvidedPins pins, PinBaseType kind)
    {
        if (Prefabs.Find(pair => pair.key == kind.ToString())?.prefab is not { } template)
            return null;
        var root = Things.Copy(template, PinLayer.Alive() ?? Object);
        root.LocalScale = Vector3.One;
        if (root.GetBelow<Pin>(true) is not { } pin)
        {
            root.Destroy();
            return null;
        }
        var display = new PinDisplay(kind, root, pin);
        pins.Displays.Add(display);
        return display;
    }

    private void HidePin(PinConfig config)
    {
        if (PinsOf(config) is not { } pins || pins.Wanted.Find(config.IsSameAs) is not { } wanted)
            return;
        pins.Wanted.Remove(wanted);
        if (pins.Displays.Find(display => display.Pin.Config == wanted) is { } display)
            PopOut(display.Pin);
    }

    private void OnHideAllPins(HideAllPinsMessage message)
    {
        foreach (var (provider, pins) in _providers)
        {
            if (message.Provider == null || message.Provider == provider)
                pins.Wanted.ToList().ForEach(HidePin);
        }
    }

    private static void PopOut(Pin pin)
    {
        pin.IconImage?.Get<PunchScale>()?.StopEffect();
        if (pin.Get<AppearingEffects>() is { } effects && !effects.IsClosing())
            effects.PopOut(false);
    }

    // It has popped out, for whatever reason: the next one may come.
    private void OnDisappeared(PinDisplay display)
    {
        display.Root.SetActive(false);
        if (display.Pin.Config is not { } config || PinsOf(config) is not { } pins)
            return;
        pins.Wanted.Remove(config);
        if (pins.FirstOf(display.Kind) is { } next)
            Fill(display, next);
    }

    private bool OnPinClicked(Pin pin)
    {
        // While it pops out it still takes the finger, but has nothing more to say.
        if (pin.Config is not { PinProvider: { } provider } config || PinsOf(config)?.Wanted.Contains(config) != true)
            return false;
        if (_pinValidators.FirstOrDefault(handler => handler.HandlesPinClick(config)) is { } handler)
            handler.HandlePinClick(config, provider.Entity);
        else if (ParkInputComponent.Instance?.IsLateTap == true)
            return false;
        else
            provider.PinClicked(config);
        _messageBus.Publish(new PinClickedMessage(this, pin.PinType));
        if (pin.RemoveOnClick)
            HidePin(config);
        return true;
    }

    private void Discard(IPinProvider provider)
    {
        if (!_providers.Remove(provider, out var pins))
            return;
        pins.Displays.ForEach(display => display.Root.Destroy());
    }

    /// <summary>Nearer pins are painted over farther ones.</summary>
    private void SortPins()
    {
        _visiblePinPins.Clear();
        foreach (var pin in FindShown())
            _visiblePinPins.Add((pin.SortKey, pin));
        _visiblePinPins.Sort(static (a, b) => b.Key.CompareTo(a.Key));
        for (var i = 0; i < _visiblePinPins.Count; i++)
        {
            var root = _visiblePinPins[i].Pin.Object.Parent!;
            if (root.SiblingIndex != i)
                root.SiblingIndex = i;
        }
    }

    private void TellMissingWorkers(Action<MissingWorkerPin> tell)
    {
        foreach (var missing in FindShown().OfType<MissingWorkerPin>())
            tell(missing);
    }

    private ProvidedPins? PinsOf(PinConfig config) => config.PinProvider is { } provider ? _providers.GetValueOrDefault(provider) : null;

    private IEnumerable<Pin> FindShown()
    {
        foreach (var pins in _providers.Values)
        {
            foreach (var display in pins.Displays)
            {
                if (display.Pin.Config is { } config && pins.Wanted.Contains(config))
                    yield return display.Pin;
            }
        }
    }

    private sealed record PinDisplay(PinBaseType Kind, SceneObject Root, Pin Pin);

    /// <summary>The pins of one provider: what it has to show them, and what it wants to be seen.</summary>
    private sealed class ProvidedPins
    {
        public List<PinDisplay> Displays { get; } = [];

        public List<PinConfig> Wanted { get; } = [];

        /// <summary>The most important one of a kind, and of equals the latest.</summary>
        public PinConfig? FirstOf(PinBaseType kind) => Wanted.Where(pin => pin.PinBaseType == kind).OrderBy(pin => pin.Depth).LastOrDefault();
    }
}
