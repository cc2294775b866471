using Tuppets.Core;

namespace Tuppets.Ui;

public enum NavigateAction
{
    Show,
    Close,
}

/// <summary>What stays usable while a window is open.</summary>
public enum WindowMode
{
    FullyModal,
    RessourcesUsable,
    NonModal,
    WarehouseUsable,
}

/// <summary>Opens or closes a window: nobody does it in another way.</summary>
public class Navigate(
    object sender,
    Type screenType,
    NavigateAction action,
    WindowMode mode = WindowMode.FullyModal,
    BaseWindowAction? windowAction = null,
    bool showAdvisor = true) : MessageBase(sender)
{
    public Type ScreenType { get; } = screenType;

    public NavigateAction Action { get; } = action;

    public WindowMode Mode { get; } = mode;

    public BaseWindowAction? WindowAction { get; } = windowAction;

    public bool ShowAdvisor { get; } = showAdvisor;
}

/// <summary>What a window is opened with.</summary>
public abstract class BaseWindowAction;

public interface IWindowActionProvider
{
    void SetWindowAction(BaseWindowAction? action);
}

public class WindowOpenedMessage(object sender, Type windowType) : MessageBase(sender)
{
    public Type WindowType { get; } = windowType;
}

public class WindowClosedMessage(object sender, Type windowType) : MessageBase(sender)
{
    public Type WindowType { get; } = windowType;
}
