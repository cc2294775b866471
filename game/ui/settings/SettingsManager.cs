/*
 * Keeps the player's settings and the list of avatars, and carries out changes to the account. A
 * save replaces the held settings, executes the command and then publishes the change. Changes of
 * e-mail and password and the deletion go out through SettingsService; their answers reach the
 * handlers that InitializeSelf adds and DeInitializeSelf takes off, and each handler ends in a
 * popup that tells of success or failure. Both logins end in Restart, which stores the new login
 * and then ends the running game.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>Holds the player's settings as the server sent them, saves their changes, and changes the account.</summary>
public class SettingsManager(SettingsService settingsService, IMessageBus bus, ILocalization localization) : InitializableService(bus), ISettingsManager, IGraphLoader
{
    private readonly List<string> _avatars = [];
    /// <summary>
    /// The passwords of the change under way. The server's answer is only a yes or no, so
    /// OnPasswordChanged has to find them here; they are set before the call goes out.
    /// </summary>
    private (string Old, string New) _passwordChange;

    public override int PriorityNum => 7;

    /// <summary>None before the player's record is there.</summary>
    public ISettings Settings { get; set; } = null!;

    public IReadOnlyList<string> GetAvatars() => _avatars;

    public void Load(IGraphSerializer element)
    {
        // Each start of a session brings the same ones again.
        foreach (var id in element.GetChildNodes("avatar").Select(avatar => avatar.GetAttribute("id", "")).Where(id => !_avatars.Contains(id)))
            _avatars.Add(id);
    }

    public void SaveSettings(ISettings settings)
    {
        // Replaced before the message goes out, so that a listener who reads Settings gets the new
        // object already.
        Settings = settings;
        new SaveSettingsCommand(settings).Execute();
        _bus.Publish(new SettingsChangedMessage(this, settings));
    }

    public void ChangeFriendFeatureEnabled(bool value)
    {
        // Needs the player's record, since Settings is null before it is there.
        Settings.AllowFriendRequests = value;
        SaveSettings(Settings);
    }

    public void ChangeEmail(string newMail, string password)
    {
        // A malformed address is refused here and causes no call to the server.
        if (Email.IsAddress(newMail))
            settingsService.ChangeEmail(newMail, password);
        else
            TellError("popup_portal_connection_RegisterInvalidEmail_content");
    }

    public void ChangePassword(string oldPassword, string newPassword)
    {
        _passwordChange = (oldPassword, newPassword);
        settingsService.ChangePassword(oldPassword, newPassword);
    }

    public void DeleteAccount(string password) => settingsService.DeleteAccount(password);

    // Who has mistyped stays where he is, with the login that he had.
    public void LoginWithNewCredentials(string username, string password) => settingsService.checkLogin.Call(
        isKnown =>
        {
            if (isKnown)
                Restart(() => StoreLogin(username, password));
            else
                TellError("wrong_credentials", "popup_login_with_username_and_pwd_title");
        },
        null,
        username,
        password);

    /// <summary>
    /// Restarts without a checkLogin call before it, unlike LoginWithNewCredentials.
    /// </summary>
    public void LoginWithNewPortalData(string username, string password) => Restart(() => new PortalLoginData(username, password).SaveToPlayerPrefs());

    protected override void InitializeSelf()
    {
        // checkLogin gets no handlers here, because its one call brings its own.
        settingsService.changeEmail.OnComplete += OnEmailChanged;
        settingsService.changeEmail.OnError += OnEmailChangeFailed;
        settingsService.changePassword.OnComplete += OnPasswordChanged;
        settingsService.changePassword.OnError += OnPasswordChangeFailed;
        settingsService.deleteAccount.OnComplete += OnAccountDeleted;
        settingsService.deleteAccount.OnError += OnAccountDeletionFailed;
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        // Must mirror InitializeSelf: a handler left behind would show its popup twice after the
        // next initialization.
        settingsService.changeEmail.OnComplete -= OnEmailChanged;
        settingsService.changeEmail.OnError -= OnEmailChangeFailed;
        settingsService.changePassword.OnComplete -= OnPasswordChanged;
        settingsService.changePassword.OnError -= OnPasswordChangeFailed;
        settingsService.deleteAccount.OnComplete -= OnAccountDeleted;
        settingsService.deleteAccount.OnError -= OnAccountDeletionFailed;
    }

    private static void StoreLogin(string username, string password)
    {
        // The start prefers an account of the portal.
        PortalLoginData.Remove();
        Bootstrap.SetNewLoginData(username, password);
    }

    private void Restart(Action store)
    {
        _bus.Publish(new ShowLoadingScreenMessage("", this));
        if (ServiceLocator.Get<IInstanceManager>().GetFocusCell() is { } cell)
            _bus.Publish(new FocusMessage(cell, this, false));
        // Has to come before the message that ends the game, because the next start reads the
        // stored login.
        store();
        _bus.Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
    }

    private void OnEmailChanged(ChangeEmailResponse response)
    {
        // An answer without an error can still be a no; Result tells which.
        if (response.Result)
            Tell("popup_change_email_success_text", "popup_change_email_success_title");
        else
            TellError("popup_change_email_fail");
    }

    private void OnEmailChangeFailed(WebError error)
    {
        Warn("Change email failed", error);
        TellError("popup_change_email_fail");
    }

    /// <summary>
    /// Renews the stored login only if it holds the password that was just replaced. After a change
    /// from "a" to "b", a stored "a" becomes "b", while a stored "c" stays as it is.
    /// </summary>
    private void OnPasswordChanged(bool isChanged)
    {
        // The next start logs in with it.
        if (isChanged && Bootstrap.HasOldLoginData(out var stored) && stored!.Password == _passwordChange.Old)
            Bootstrap.SetNewLoginData(stored.Name, _passwordChange.New);
        // Only after the check above, which still needs both passwords.
        _passwordChange = default;
        if (isChanged)
            Tell("popup_change_password_success_text", "popup_change_password_success_title");
        else
            TellError("popup_change_password_fail", "popup_change_password_title");
    }

    private void OnPasswordChangeFailed(WebError error)
    {
        Warn("Change Password failed", error);
        TellError("popup_change_password_fail");
    }

    private void OnAccountDeleted(bool isDeleted)
    {
        // The server can refuse without an error; the stored logins are then kept and the game
        // goes on.
        if (!isDeleted)
        {
            TellError("popup_delete_account_fail");
            return;
        }
        // Both kinds of stored login go, or the next start would try an account that is no longer
        // there.
        Bootstrap.RemoveoldLoginData();
        PortalLoginData.Remove();
        // Quitting hangs on the closing of the popup, so that the player can read the text first.
        Tell("popup_delete_account_success_text", "popup_delete_account_success_title", _ => World.Current.System<Device>().Quit());
    }

    private void OnAccountDeletionFailed(WebError error)
    {
        Warn("Delete account failed", error);
        TellError("popup_delete_account_fail");
    }

    private string Text(string key) => localization.GetString(key);

    /// <summary>
    /// Takes keys, not texts, and looks them up here. The type argument matters: without it the
    /// message would be published as ShowTextMessage instead of ShowPopupMessage.
    /// </summary>
    private void Tell(string text, string title, NotificationDelegate? onClose = null) =>
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Text(text), Text(title), NotificationIcons.SUCCESS, onClose: onClose));

    /// <summary>
    /// A missing title is passed on as null, and ShowErrorMessage then puts in its general one.
    /// </summary>
    private void TellError(string text, string? title = null) => _bus.Publish<ShowPopupMessage>(new ShowErrorMessage(this, Text(text), title is null ? null : Text(title)));

    private static void Warn(string what, WebError error) => Logger.Log($"[Settings]{what}: {error.message}", LogLevel.Warning);
}
