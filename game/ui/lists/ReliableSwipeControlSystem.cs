using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Lets only the lists of what is in front be swiped: a popup, or else a window.</summary>
public class ReliableSwipeControlSystem : Component
{
    /// <summary>What all of the interface lies below; none: this object.</summary>
    public SceneObject? Root { get; set; }

    public SceneObject? PopUpsParent { get; set; }

    protected override void Awake()
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        _ = bus.Subscribe<WindowOpenedMessage>(_ => RefreshSwipes());
        _ = bus.Subscribe<WindowClosedMessage>(_ => RefreshSwipes());
        _ = bus.Subscribe<PopupOpenedMessage>(_ => RefreshSwipes());
        _ = bus.Subscribe<PopupClosedMessage>(_ => RefreshSwipes());
        _ = bus.Subscribe<SwipeControlMessage>(OnSwipeControl);
    }

    private void OnSwipeControl(SwipeControlMessage message)
    {
        if (message.Type == SwipeControlMessage.BLOCK_SWIPECONTROLS)
            AllowOnly(null);
        else if (message.Type == SwipeControlMessage.RELEASE_SWIPECONTROLS)
            RefreshSwipes();
    }

    private void RefreshSwipes()
    {
        var leavesWarehouse = Object.GetBelow<Navigator>()?.WarehouseModalOverlay?.ActiveSelf == true;
        var window = leavesWarehouse ? null : Object.AllBelow<BaseWindow>().LastOrDefault();
        var popup = PopupManager.Instance?.GetCurrentNotification() as Component;
        AllowOnly((popup ?? window)?.Object ?? Root ?? Object);
    }

    // Hidden lists too: one that was closed while it was blocked would come back blocked.
    private void AllowOnly(SceneObject? front)
    {
        foreach (var view in (Root ?? Object).AllBelow<WrappedScrollView>(true))
            view.InputDisable = true;
        foreach (var view in front?.AllBelow<WrappedScrollView>(true) ?? [])
            view.InputDisable = false;
    }
}
