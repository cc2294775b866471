/*
 * Sends account requests through the user service and turns its answers into messages and popups.
 * SetAccount and the two portal methods first park what the player typed in fields, because the
 * answer brings only a code; OnAccountSet and OnPortalLinked then read those fields. Portal
 * trouble arrives by two routes: OnPortalConnectionError for linking, which mostly ends in a
 * popup, and OnPortalLoginError for the login, which ends the game. ListenToAccount has to run
 * before any of these requests, since it attaches the handlers.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

// Names, passwords and the account at the portal. Nothing is stored for the next start before the server has agreed to it.
public partial class UserManager
{
    private Bootstrap.LoginData? _newLogin;
    /// <summary>
    /// Kept after FAILURE_LINK_PORTAL too, because the popup's yes button logs in with it; other
    /// refusals in OnPortalLinked clear it.
    /// </summary>
    private PortalLoginData? _portalLogin;

    // The name is the player's only once the server has agreed.
    private string? _newName;

    public void SetAccount(string username, string password)
    {
        // A name alone changes no login.
        _newLogin = password.Length > 0 ? new Bootstrap.LoginData(username, password, false) : null;
        // Set before the call goes out, as OnAccountSet reads it when the answer comes.
        _newName = username;
        _userService.SetAccount(username, password);
    }

    public void ValidateUsername(string username) => _userService.ValidateUsername(username);

    public void ChangeUserName(string newName)
    {
        new ChangeUserNameCommand(User, newName).Execute();
        // Running LazyBatch straight after the command keeps the rename from waiting for a later
        // run of the batch.
        ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();
    }

    public void ConnectPortalAccount(string username, string password)
    {
        _portalLogin = new PortalLoginData(username, password);
        _userService.ConnectPortalAccount(username, password);
    }

    public void RegisterPortalAccount(string username, string password, string email)
    {
        _portalLogin = new PortalLoginData(username, password);
        _userService.RegisterPortalAccount(username, password, email);
    }

    /// <summary>
    /// Called once from the constructor; a second call would attach each handler twice and so
    /// double popups and messages.
    /// </summary>
    private void ListenToAccount()
    {
        _userService.setAccount.OnComplete += OnAccountSet;
        _userService.setAccount.OnError += Logger.Log;
        _userService.validateUsername.OnComplete += OnUsernameChecked;
        _userService.validateUsername.OnError += Logger.Log;
        _userService.connectPortal.OnComplete += OnPortalLinked;
        _userService.connectPortal.OnError += Logger.Log;
        _userService.EventPortalConnectionError += OnPortalConnectionError;
        _userService.EventPortalLoginError += OnPortalLoginError;
    }

    private void OnAccountSet(int code)
    {
        if (code == SUCCESS)
        {
            // Null after a change of name alone, so an existing stored login is left as it is.
            _newLogin?.SaveToPlayerPrefs();
            User.Settings.UsernameValidated = true;
            User.Username = _newName ?? User.Username;
        }
        // Dropped after success and refusal alike, so that a later answer can't save an old
        // password.
        _newLogin = null;
        TellOfCredentials(code switch
        {
            SUCCESS => ValidatedCredentialsMessage.Reason.AccountSet,
            FAILURE_IDENTITY_AMBIGUOUS => ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven,
            _ => ValidatedCredentialsMessage.Reason.Refused,
        });
    }

    /// <summary>
    /// Codes other than these two publish nothing, so a window waiting for the check hears no
    /// verdict.
    /// </summary>
    private void OnUsernameChecked(int code)
    {
        if (code == SUCCESS)
            TellOfCredentials(ValidatedCredentialsMessage.Reason.CredentialsAreValid);
        else if (code == FAILURE_IDENTITY_AMBIGUOUS)
            TellOfCredentials(ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven);
    }

    private void TellOfCredentials(ValidatedCredentialsMessage.Reason reason) => _bus.Publish(new ValidatedCredentialsMessage(this, reason));

    private void OnPortalLinked(int? code)
    {
        switch (code)
        {
            // A success without a remembered login falls through to default and shows the error
            // popup, since there would be no name to take and nothing to save.
            case SUCCESS when _portalLogin != null:
                // The name is shown before the login is saved and the popup appears; the check
                // that may take it back answers later.
                TakePortalName(_portalLogin.Name);
                _portalLogin.SaveToPlayerPrefs();
                World.Current.Log.Write("account erfolgreich mit portalaccount verknüpft");
                ShowPopup(Loca.Get("popup_portal_connection_successful_title"), Loca.Get("popup_portal_connection_successful_content"), NotificationIcons.SUCCESS);
                break;
            case FAILURE_LINK_PORTAL:
                World.Current.Log.Write("portal Account already connected, try logging in...");
                ShowPopup(
                    Loca.Get("popup_portal_login_info_title"),
                    Loca.Get("popup_portal_login_info_content"),
                    "error",
                    new NotificationButton(Loca.Get("alert_button_yes"), _ => AccountPrompt.BeforeLeaving(LoginWithLinkedAccount)),
                    new NotificationButton(Loca.Get("alert_button_no"), null));
                break;
            default:
                _portalLogin = null;
                ShowPopup(Loca.Get("popup_portal_connection_error_title"), Loca.Get("popup_portal_connection_error_content"), "error");
                break;
        }
    }

    /// <summary>
    /// Gives the player the portal name at once and asks the server afterwards. If the name turns
    /// out to be ambiguous, the callback restores the earlier one and marks it as not validated.
    /// </summary>
    private void TakePortalName(string name)
    {
        // A name the server has already confirmed is not overwritten by the portal's.
        if (User.Settings.UsernameValidated)
            return;
        // Must be read before ShowName overwrites it, or the callback would have nothing to go
        // back to.
        var before = User.Username;
        ShowName(name, true);
        // The server links the account all the same when another player has the name, but leaves this one nameless.
        _userService.validateUsername.Call(
            code =>
            {
                if (code == FAILURE_IDENTITY_AMBIGUOUS)
                    ShowName(before, false);
            },
            null,
            name);
    }

    private void ShowName(string name, bool isValidated)
    {
        User.Settings.UsernameValidated = isValidated;
        User.Username = name;
        // The response is built here rather than received, so listeners treat the local change
        // like a rename that succeeded.
        _bus.Publish(new UserNameChangedMessage(this, new ChangeUserNameResponse { Success = true, Username = User.Username }));
    }

    /// <summary>
    /// Runs from the yes button by way of AccountPrompt, possibly long after the answer, hence the
    /// renewed null check.
    /// </summary>
    private void LoginWithLinkedAccount()
    {
        if (_portalLogin == null)
            return;
        World.Current.Log.Write("started portal login");
        _settingsManager?.LoginWithNewPortalData(_portalLogin.Name, _portalLogin.Password);
    }

    private void OnPortalConnectionError(PortalErrorCode error)
    {
        World.Current.Log.Write("portal connection error");
        // A blocked account ends the game. Other errors pick their text by the enum's name:
        // FailedUnknown reads the key popup_portal_connection_FailedUnknown_content, so each such
        // value needs a matching text.
        if (error == PortalErrorCode.LoginBlockedAccount)
            _bus.Publish(new TerminateGameMessage(this, TerminateError.AccountBanned));
        else
            ShowPopup(Loca.Get("popup_portal_connection_error_title"), Loca.Get($"popup_portal_connection_{error}_content"), "error");
    }

    /// <summary>
    /// Sorts the errors by what happens to the stored login: a blocked account and an unknown
    /// failure leave it in place, while the rest remove it, so that the next start does not try it
    /// again.
    /// </summary>
    private void OnPortalLoginError(PortalErrorCode error)
    {
        World.Current.Log.Write("portal login error");
        if (error == PortalErrorCode.LoginBlockedAccount)
        {
            _bus.Publish(new TerminateGameMessage(this, TerminateError.AccountBanned));
            return;
        }
        // Clears only the copy in memory; the stored one goes further down, by
        // PortalLoginData.Remove.
        _portalLogin = null;
        if (error == PortalErrorCode.FailedUnknown)
        {
            // A portal out of reach says nothing about the account.
            _bus.Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationTimeout));
            return;
        }
        PortalLoginData.Remove();
        _bus.Publish(new TerminateGameMessage(this, TerminateError.WrongCredentials));
    }

    /// <summary>
    /// An empty button list is passed on as null, not as an empty array.
    /// </summary>
    private void ShowPopup(string title, string content, string? icon, params NotificationButton[] buttons)
        => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, content, title, icon, buttons.Length > 0 ? buttons : null, true));
}
