using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tutorial;

/// <summary>Keeps the panels over the park, one of a type for each entity. A tap elsewhere closes them.</summary>
public sealed class IngameInfoManager : Component, IClosesOnBack
{
    /// <summary>For the panels that <see cref="IngameInfo.StaysOpen"/> says it of.</summary>
    public SceneObject? BehindPins;

    private const string Folder = "Prefabs/UI/Infos/";

    [ThreadStatic]
    private static IngameInfoManager? _instance;

    private readonly List<IngameInfo> _panels = [];
    private readonly List<MessageSubscriptionToken> _subscriptions = [];

    /// <summary>The entities that were tapped, or whose panels were asked for, in this frame.</summary>
    private readonly HashSet<GameEntity> _meant = [];

    public static IngameInfoManager? Instance => _instance.Alive();

    internal static bool AlwaysShow => ServiceLocator.Get<ISettingsManager>().Settings is { ShowIngameInfos: true };

    public BackRank BackRank => BackRank.Panels;

    public bool IsIngameInfoVisible(Type ingameInfoType, GameEntity entity) => Find(ingameInfoType, entity) is { Object.ActiveSelf: true };

    /// <summary>What the panels cover that go before this one: those in front of it.</summary>
    public IEnumerable<Area> FindPanelsBefore(IngameInfo panel)
    {
        foreach (var other in _panels)
        {
            var isBefore = other.Object.Parent == panel.Object.Parent ? other.Object.SiblingIndex > panel.Object.SiblingIndex : panel.StaysOpen;
            if (isBefore && other.Object.ActiveInHierarchy)
                yield return other.Cover;
        }
    }

    /// <summary>Where that is seen which the other open panels are about.</summary>
    public IEnumerable<Area> FindOtherSubjects(IngameInfo panel) =>
        _panels.Where(other => other.Entity != panel.Entity && other.Object.ActiveInHierarchy).Select(other => other.Subject);

    /// <summary>Whether some of a panel that lies behind the pins is seen there.</summary>
    public bool IsBehindPins(Area area) => _panels.Exists(panel => panel.Object.Parent == BehindPins && panel.Object.ActiveInHierarchy && !panel.Cover.Cut(area).IsEmpty);

    /// <summary>The key also closes what else stays open for a player who likes to see it.</summary>
    public bool CloseOnBack() => HideAll(false);

    /// <summary>Closes the panels that don't have to stay.</summary>
    public void HideAll() => HideAll(AlwaysShow);

    protected override void Awake()
    {
        _instance = this;
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            bus.Subscribe<ShowIngameInfoMessage>(OnShow),
            bus.Subscribe<HideIngameInfoMessage>(OnHide),
            bus.Subscribe<GameEntitySelectedMessage>(message => OnTapped(message.GameEntity)),
            bus.Subscribe<EntitiesRemovedMessage>(message => Remove(panel => message.Entities.Contains(panel.Entity))),
            bus.Subscribe<DeInitializeApplicationMessage>(_ => Remove(_ => true)),
            bus.Subscribe<WindowOpenedMessage>(_ => HideAll()),
            bus.Subscribe<SettingsChangedMessage>(_ => HideAll()),
        ]);
        World.System<Pointers>().Clicked += OnClicked;
    }

    protected override void Update()
    {
        _meant.Clear();
        _panels.RemoveAll(panel => panel.Object.IsBeingDestroyed);
        foreach (var panel in _panels)
        {
            if (BehindPins != null && panel.StaysOpen != (panel.Object.Parent == BehindPins))
                panel.Object.SetParent(panel.StaysOpen ? BehindPins : Object);
        }

        // They belong to the own park, and are in the way of what is being placed.
        var areSeen = _panels.Count == 0
            || (ServiceLocator.Get<IInstanceManager>().IsOwn && ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is not IPlacementInputMode);
        foreach (var layer in (ReadOnlySpan<SceneObject?>)[Object, BehindPins])
        {
            if (layer?.Get<CanvasGroup>() is { } group && group.BlocksPointer != areSeen)
                (group.Alpha, group.BlocksPointer) = (areSeen ? 1 : 0, areSeen);
        }
    }

    protected override void OnDestroyed()
    {
        _subscriptions.ForEach(subscription => subscription.Dispose());
        World.System<Pointers>().Clicked -= OnClicked;
    }

    /// <returns>Whether one has closed.</returns>
    private bool HideAll(bool alwaysShow)
    {
        var shown = _panels.FindAll(panel => panel.Object.ActiveSelf && !_meant.Contains(panel.Entity));
        shown.ForEach(panel => panel.Hide(alwaysShow));
        return shown.Exists(panel => !panel.Object.ActiveSelf);
    }

    private void OnShow(ShowIngameInfoMessage message)
    {
        if (Find(message.IngameInfo, message.Entity) is { } panel)
            panel.Config = message.Config;
        else
            panel = Build(message);
        if (!message.MakeVisible || panel.Object.IsBeingDestroyed)
            return;
        _meant.Add(message.Entity);
        panel.Show();
    }

    private IngameInfo Build(ShowIngameInfoMessage message)
    {
        var name = message.IngameInfo.Name;
        var template = World.Assets.TryLoad<Template>(Folder + name) ?? throw new InvalidOperationException($"The panel {name} has no template.");
        var panel = Things.Copy(template.Prototype, Object).Get<IngameInfo>() ?? throw new InvalidOperationException($"{name} is no panel.");
        panel.Object.Name = name;
        (panel.Entity, panel.Config, panel.RootCanvasRect) = (message.Entity, message.Config, Object);
        _panels.Add(panel);
        panel.Init();
        if (!message.MakeVisible)
            panel.Hide(false);
        return panel;
    }

    private void OnHide(HideIngameInfoMessage message)
    {
        var panel = Find(message.IngameInfo, message.Entity);
        if (message.Remove)
            panel?.HideAndDestroy();
        else
            panel?.Hide(false);
    }

    private void OnTapped(GameEntity entity)
    {
        _meant.Add(entity);
        _panels.FindAll(panel => panel.Entity == entity && panel.Object.ActiveSelf).ForEach(panel => panel.BringToFront());
    }

    private void OnClicked(SceneObject clicked)
    {
        if (clicked.Alive()?.Get<ParkInputComponent>() is { IsLateTap: false })
            HideAll();
    }

    private IngameInfo? Find(Type type, GameEntity? entity) =>
        _panels.Find(panel => panel.GetType() == type && !panel.Object.IsBeingDestroyed && (entity == null ? panel.Object.ActiveSelf : panel.Entity == entity));

    private void Remove(Predicate<IngameInfo> which) => _panels.FindAll(panel => !panel.Object.IsBeingDestroyed && which(panel)).ForEach(panel => panel.HideAndDestroy());
}
