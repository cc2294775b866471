using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Stands at the root of the interface and lets only the lists of the front window be swiped.</summary>
public class ReliableSwipeControlSystem : Component
{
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
            DisableAllSwipes();
        else if (message.Type == SwipeControlMessage.RELEASE_SWIPECONTROLS)
            RefreshSwipes();
    }

    private void RefreshSwipes()
    {
        DisableAllSwipes();
        var front = Object.AllBelow<BaseWindow>().LastOrDefault()?.Object ?? Object;
        foreach (var view in front.AllBelow<WrappedScrollView>())
            view.InputDisable = false;
    }

    private void DisableAllSwipes()
    {
        foreach (var view in Object.AllBelow<WrappedScrollView>())
            view.InputDisable = true;
    }
}
