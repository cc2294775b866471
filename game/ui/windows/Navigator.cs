/*
 * Reacts to Navigate messages on the bus and keeps at most one child window switched on. Showing
 * finds the window among the children or builds it from its template, announces the closing of the
 * one that was open, then switches the children and the overlay. Closing hides the window and
 * announces it with WindowClosedMessage. Hidden windows stay as children and are used again, so a
 * template is built only when no child has the wanted type.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Owns all windows as its children: shows the one that is asked for, hides the others, and dims the game behind it.</summary>
public class Navigator : Component, IClosesOnBack
{
    /// <summary>
    /// NeedsWindow looks for templates under the same path, so both must agree on it. The class
    /// name of the window is appended.
    /// </summary>
    internal const string WindowPath = "Prefabs/UI/Windows/";

    private IMessageBus _bus = null!;
    /// <summary>
    /// The request that Show still has to fulfil. It is null once a child has been switched on, or
    /// after a window was hidden.
    /// </summary>
    private Navigate? _toNavigate;
    /// <summary>
    /// The last request to show a window, null after a Close message. CloseActiveWindow does
    /// nothing without it and takes from it the type that it announces.
    /// </summary>
    private Navigate? _currentActive;

    public SceneObject? ModalOverlay { get; set; }

    /// <summary>Leaves the warehouse usable.</summary>
    public SceneObject? WarehouseModalOverlay { get; set; }

    public BackRank BackRank => BackRank.Window;

    public bool CloseOnBack()
    {
        // Asked before closing, because afterwards no child would be active and the caller would
        // hear that there was nothing to close.
        var isOpen = IsWIndowOpen();
        CloseActiveWindow();
        return isOpen;
    }

    public bool IsWIndowOpen() => Object.Children.Any(child => child.ActiveSelf);

    /// <summary>The window that is open, or none.</summary>
    public BaseWindow? GetActiveWindow() => Object.Children.FirstOrDefault(child => child.ActiveSelf)?.Get<BaseWindow>();

    /// <summary>Closes at once, without animation.</summary>
    public void CloseActiveWindow()
    {
        if (_currentActive is null)
            return;
        SetOverlays(false, false);
        if (Object.Children.FirstOrDefault(child => child.ActiveSelf) is { } window)
            Hide(window, _currentActive.ScreenType);
    }

    protected override void Awake()
    {
        _bus = ServiceLocator.Get<IMessageBus>();
        _ = _bus.Subscribe<Navigate>(OnNavigate);
        // What a window shows belongs to the park and the session that are being left.
        _ = _bus.Subscribe<ShowLoadingScreenMessage>(_ => CloseActiveWindow());
        SetOverlays(false, false);
    }

    private void OnNavigate(Navigate message)
    {
        if (message.Action == NavigateAction.Show)
        {
            // One that can't be had closes nothing and dims nothing.
            if (FindWindow(message.ScreenType) is null && !LoadWindow(message.ScreenType))
                return;
            _toNavigate = message;
            // Must come before Show, which switches the old window off and so makes it impossible
            // to find. It is also sent when the open window is asked for again.
            if (GetActiveWindow() is { } open)
                _bus.Publish(new WindowClosedMessage(this, open.GetType()));
            _currentActive = message;
            Show(message);
            return;
        }
        _currentActive = null;
        SetOverlays(false, false);
        if (FindWindow(message.ScreenType) is { } window)
            Hide(window, message.ScreenType);
    }

    private void Show(Navigate message)
    {
        // Works on a copy, so that the list of children may change while windows wake up or go to
        // sleep.
        foreach (var child in Object.Children.ToArray())
        {
            // Only the first child that fits is shown: it clears the pending request, and each
            // child after it is switched off here.
            if (_toNavigate is null || child.Components.All(component => !message.ScreenType.IsInstanceOfType(component)))
            {
                child.SetActive(false);
                continue;
            }
            _toNavigate = null;
            // Comes before the switching on, because that runs Init of the window, which may
            // already read what it was opened with.
            child.Get<IWindowActionProvider>()?.SetWindowAction(message.WindowAction);
            child.SetActive(true);
            if (child.Get<Canvas>() is { } canvas)
                canvas.OverridesOrder = false;
        }
        switch (message.Mode)
        {
            case WindowMode.NonModal:
                SetOverlays(false, false);
                break;
            case WindowMode.WarehouseUsable:
                WarehouseModalOverlay?.SetActive(true);
                break;
            // FullyModal and RessourcesUsable both end here and get the same overlay.
            default:
                ModalOverlay?.SetActive(true);
                break;
        }
    }

    private bool LoadWindow(Type type)
    {
        var template = World.Assets.TryLoad<Template>(WindowPath + type.Name);
        if (template is null)
        {
            Logger.Log($"[Window]There is no template for the window {type.Name}.", LogLevel.Error);
            return false;
        }
        // Asleep until it is shown: it reads what it was opened with when it wakes.
        var window = template.BuildAsleep(Object);
        window.Name = type.Name;
        // OnNavigate calls this only when no child had the type, so a hit now must be the window
        // just built. Otherwise the useless object is destroyed, and does not stay among the
        // children.
        if (FindWindow(type) != null)
            return true;
        Logger.Log($"[Window]The template of the window {type.Name} has no {type.Name}.", LogLevel.Error);
        window.Destroy();
        return false;
    }

    /// <summary>
    /// Finds sleeping windows too, which is what lets them be used again.
    /// </summary>
    private SceneObject? FindWindow(Type type) => Object.Children.FirstOrDefault(child => child.Get(type) != null);

    private void Hide(SceneObject window, Type type)
    {
        window.SetActive(false);
        _toNavigate = null;
        _bus.Publish(new WindowClosedMessage(this, type));
    }

    private void SetOverlays(bool modal, bool warehouse)
    {
        ModalOverlay?.SetActive(modal);
        WarehouseModalOverlay?.SetActive(warehouse);
    }
}
