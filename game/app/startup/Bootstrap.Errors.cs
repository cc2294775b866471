/*
 * Turns a TerminateGameMessage into the end of the session: OnTerminateGame picks the texts and a
 * button, and EndWith shows the popup and sets _error. That flag drives the rest: Update sees it
 * and calls DeInitialize, at once or when saving is done, and DeInitialize clears it again.
 * ReloadGame, called by the restart button, waits for that clearing before it starts anew.
 * HandleLog brings uncaught exceptions onto the same path through the bus.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.App;

// The one way in which a session ends: a popup says why, all services are taken down, a button loads the game anew.
public partial class Bootstrap
{
    /// <summary>
    /// Values of error.code that OnTerminateGame treats apart; with another code the text for the
    /// error type stays and the error's message is added to it.
    /// </summary>
    private const int WipMode = 1;
    private const int DuplicateLogin = -1;
    private const int ClientWrong = -2;
    private const int AdminMode = -3;
    private const int ForceReload = -4;

    // Seconds that a restart which nothing forces waits for the player's last actions to be saved.
    private const float LongestSaving = 5;

    private bool _error;
    /// <summary>
    /// Set when a termination is accepted, cleared by ReloadGame and by a login.
    /// </summary>
    private bool _attemptingRestart;
    /// <summary>
    /// A time on the World.Time.RealNow clock; 0 lets Update take the session down without waiting
    /// for Save.
    /// </summary>
    private double _savingEnds;
    private string? _lastLog;
    /// <summary>
    /// The button of the popup that ended the session, kept so that GoBack can press it for the
    /// player.
    /// </summary>
    private NotificationButton? _wayOn;

    public void OnTerminateGame(TerminateGameMessage message)
    {
        // The first reason stands: a later fault doesn't replace its popup. Wrong credentials get
        // through even then.
        if ((_attemptingRestart || _error) && message.ErrorType != TerminateError.WrongCredentials)
            return;
        _attemptingRestart = true;
        _savingEnds = 0;
        if (message.ErrorType == TerminateError.ForceRestart)
        {
            // Has to come before EndWith, since Leave publishes nothing once _error is set. At a
            // RealNow of 100 the deadline becomes 105, and Update takes the session down earlier
            // if Save returns true.
            Leave();
            _savingEnds = World.Time.RealNow + LongestSaving;
        }
        if (message.ErrorType == TerminateError.AbsentTimeExceeded)
        {
            // No popup is shown here: Update takes the session down because of _error, and
            // ReloadGame waits if that hasn't happened by the end of the frame.
            _error = true;
            _eventBus.Publish(new ShowLoadingScreenMessage("", this));
            WaitTillNextFrame(ReloadGame);
            return;
        }

        var (title, content, icon) = Describe(message.ErrorType);
        if (message.Error is { } error)
        {
            switch (error.code)
            {
                case DuplicateLogin:
                    content = Text("error_duplicate_login", "You were logged in twice.");
                    break;
                case ClientWrong:
                    ShowUnavailableNotification(Text("error_no_longer_logged_in", "You have been away for a while. Please come in again."));
                    return;
                case WipMode or AdminMode:
                    ShowMaintainanceNotification(error.message);
                    return;
                case ForceReload:
                    ShowUnavailableNotification(error.message);
                    break;
            }
            if (error.message != null)
                content += "\n\n" + error.message;
        }
        Logger.Log(title + ": " + content, LogLevel.Error);
        // Where in the code it was is for the log alone.
        content = content.Split("\n   at ")[0];
        var button = message.ErrorType switch
        {
            TerminateError.AccountBanned => SupportButton(),
            // Nothing has failed.
            TerminateError.ForceRestart => new NotificationButton(Text("alert_button_ok", "OK"), _ => ReloadGame()),
            _ => new NotificationButton(Text("button_reload_game", "Restart"), _ => ReloadGame()),
        };
        EndWith(typeof(ErrorNotification), button, new ErrorNotificationData { Title = title, Content = content, Icon = icon, ShowInForeignPark = true });
    }

    public void ShowUnavailableNotification(string? message) =>
        EndWith(typeof(ErrorNotification), QuitButton(), new ErrorNotificationData { Title = "Currently not available", Content = message, ShowInForeignPark = true });

    public void ShowMaintainanceNotification(string? message) =>
        EndWith(typeof(SpecialErrorNotification), QuitButton(), new StandardNotificationData { Content = message, Priority = PopupPriority.PRIORITY_ERROR, ShowInForeignPark = true });

    private static (string Title, string Content, string Icon) Describe(TerminateError type) => type switch
    {
        TerminateError.CriticalCommunicationTimeout => (
            Text("communication_error", "Connection problems"),
            Text("error_communication_timeout", "No connection to server. Check if there is an active connection to the internet and try again."),
            "icon_disconnected"),
        TerminateError.ForceRestart => Localised("popup_app_restart_requested", "One moment", "Please come in again."),
        TerminateError.WrongCredentials => ("Wrong credentials", "Username or password incorrect. App will restart.", "icon_unoccupied_dudes"),
        TerminateError.SteamClientNotRunning => Localised("popup_steamclient_not_running", "Something is asleep", "Please start the shop program first."),
        TerminateError.AccountBanned => Localised("popup_account_banned", "The elders have spoken", "This village is closed. Ask for help if you think they are wrong."),
        _ => (Text("general_error", "Something fell over"), Text("error_main_global_error_text", "Sorry! Please start again."), "icon_unoccupied_dudes"),
    };

    /// <summary>
    /// The key "popup_account_banned" looks up "popup_account_banned_title" and
    /// "popup_account_banned_content"; each falls back by itself.
    /// </summary>
    private static (string Title, string Content, string Icon) Localised(string key, string title, string content) =>
        (Text(key + "_title", title), Text(key + "_content", content), "icon_unoccupied_dudes");

    // The texts may not be there yet, or never come.
    private static string Text(string key, string otherwise) => Loca.Get(key) is var text && text != key ? text : otherwise;

    private void EndWith(Type popup, NotificationButton button, INotificationData data)
    {
        // Asked for twice, the loading screen would close the popup that has just been opened.
        if (!_error)
            _eventBus.Publish(new ShowLoadingScreenMessage("", this));
        (_error, _wayOn) = (true, button);
        _eventBus.Publish(new ShowPopupMessage(this, popup, [button], data));
        if (_serviceLocator.GetService<IInstanceManager>()?.GetFocusCell() is { } cell)
            _eventBus.Publish(new FocusMessage(cell, this, false));
    }

    private NotificationButton QuitButton() => new("OK", _ => World.System<Device>().Quit());

    private NotificationButton SupportButton() => GetSetting("support/site").Length > 0 ? new(Text("button_support", "Help"), _ => GetSupport()) : QuitButton();

    private void GetSupport()
    {
        World.System<Device>().OpenUrl(_config.GetValue("support/site") ?? "");
        World.System<Device>().Quit();
    }

    /// <summary>Uncaught exceptions are told to the server and end the session.</summary>
    private void HandleLog(string log, string stackTrace, LogKind type)
    {
        // Drops a repeat of the last text, so an exception thrown every frame is reported once.
        // The log is hooked up before the services exist, hence the null check.
        if (type != LogKind.Exception || log == _lastLog || _serviceLocator is null)
            return;
        _lastLog = log;
        _serviceLocator.GetService<ErrorLogger>()?.LogError((int)type, log + " " + (stackTrace.Length > 0 ? stackTrace : Environment.StackTrace));
        // The bus is fetched in Start; an exception from before that ends no session.
        _eventBus?.Publish(new TerminateGameMessage(this, TerminateError.UncaughtException, new WebError { message = log }));
    }

    private void DeInitialize()
    {
        Logger.Log("Deinitialize");
        // A download left running would go on to log in while the session is taken down.
        _manifestDownload?.Stop();
        try
        {
            _serviceLocator.GetService<IInputManager>().StopInputMode(InputModeStop.Cancel);
        }
        finally
        {
            // Stands in the finally block so that a failing input manager can't keep _error set:
            // Update would try again every frame and ReloadGame would go on waiting.
            _error = false;
            _eventBus.Publish(new DeInitializeApplicationMessage(this));
        }
    }
}
