using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Opens menus over the things of the park, one at a time, and closes them when something bigger opens.</summary>
public sealed class ContextMenuManager : Component, IClosesOnBack
{
    /// <summary>Menus open in it and find their place by it.</summary>
    public SceneObject RootTransform = null!;

    private const string Folder = "Prefabs/UI/Menus/";

    /// <summary>Menus named like their classes. Others are looked for in the folder of the menus.</summary>
    public List<SceneObject> ContextMenuPrefabs = [];

    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private ContextMenuBase? _currentMenu;

    public event ContextMenuClosed? ClosedEvent;

    public ContextMenuBase? CurrentMenu => _currentMenu.Alive();

    public BackRank BackRank => BackRank.Menu;

    public bool CloseOnBack()
    {
        if (CurrentMenu == null)
            return false;
        ServiceLocator.Get<IMessageBus>().Publish(new HideContextMenuMessage(this, null));
        return true;
    }

    /// <summary>A second call for the same entity changes nothing.</summary>
    public void Show(GameEntity entity, Type? contextMenu, IContextMenuConfig? config)
    {
        if (entity == CurrentMenu?.Entity)
            return;
        Hide(null);
        if (contextMenu == null || FindTemplate(contextMenu.Name) is not { } found)
            return;
        var menu = Things.Copy(found, RootTransform).Get<ContextMenuBase>() ?? throw new InvalidOperationException($"{found.Name} is no menu.");
        _currentMenu = menu;
        menu.RootCanvasRect = RootTransform;
        (menu.Entity, menu.Config, menu.Manager) = (entity, config, this);
        ClosedEvent += config?.OnClosed;
        menu.Object.SetActive(true);
        menu.Init();
    }

    /// <param name="type">Only a menu of this class; none: any.</param>
    public void Hide(Type? type)
    {
        if (CurrentMenu is not { } menu || (type != null && menu.GetType() != type))
            return;
        _currentMenu = null;
        ClosedEvent?.Invoke();
        Close(menu);
    }

    protected override void Awake()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            bus.Subscribe<ShowContextMenuMessage>(message => Show(message.Entity, message.ContextMenu, message.Config)),
            bus.Subscribe<HideContextMenuMessage>(message => Hide(message.ContextMenu)),
            bus.Subscribe<Navigate>(OnNavigate),
            bus.Subscribe<PopupOpenedMessage>(_ => Hide(null)),
            bus.Subscribe<MoveEntityStartedMessage>(_ => Hide(null)),
            bus.Subscribe<EntitiesRemovedMessage>(OnRemoved),
            bus.Subscribe<DeInitializeApplicationMessage>(OnDeInitialize),
        ]);
    }

    protected override void OnDestroyed() => _subscriptions.ForEach(subscription => subscription.Dispose());

    private SceneObject? FindTemplate(string name) =>
        ContextMenuPrefabs.Find(template => template.Name == name) ?? World.Assets.TryLoad<Template>(Folder + name)?.Prototype;

    private void OnNavigate(Navigate message)
    {
        if (message.Action == NavigateAction.Show)
            Hide(null);
    }

    private void OnRemoved(EntitiesRemovedMessage message)
    {
        if (CurrentMenu?.Entity is { } entity && message.Entities.Contains(entity))
            Hide(null);
    }

    // The game begins anew: nobody is told any more.
    private void OnDeInitialize(DeInitializeApplicationMessage message)
    {
        if (CurrentMenu is { } menu)
        {
            _currentMenu = null;
            Close(menu);
        }
    }

    private void Close(ContextMenuBase menu)
    {
        ClosedEvent -= menu.Config?.OnClosed;
        menu.HideAndDestroy();
    }
}
