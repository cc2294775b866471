/*
 * Opens the popups behind the buttons of the settings window and hands what the player enters to
 * the managers. Ask publishes the request with the popup's type, its data and its buttons. Answer
 * builds a button that casts the popup to its type, so that its fields are read at the tap and not
 * before. Send passes the texts of two fields on to a manager. Support and the legal pages open an
 * address through Open instead.
 */
using System.Globalization;
using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

// What the buttons of the window do; the template names these operations.
public partial class SettingsWindow
{
    public void OnClickAdvancedSettings()
    {
        // Without settings the popup would have nothing to show or to save.
        if (_settings is null)
            return;
        var data = new AdvancedSettingsData { Title = Loca.Get("popup_set_account_title"), Content = Loca.Get("popup_set_account_description"), Settings = _settings };
        Ask<AdvancedSettingsNotification>(data);
    }

    public void OnClickSetAccount() => AccountPrompt.AskForPassword();

    /// <summary>
    /// The popup is opened by a callback given to BeforeLeaving, because this login restarts the
    /// game as another player.
    /// </summary>
    public void OnClickLogin() => AccountPrompt.BeforeLeaving(() => Ask<LoginNotification>(
        Login("popup_login_with_username_and_pwd"),
        Answer<LoginNotification>("alert_button_login", popup => Send(_settingsManager.LoginWithNewCredentials, popup.InUsername, popup.InPassword))));

    public void OnConnectPortal() => Ask<LoginNotification>(
        Login("popup_connect_portal"),
        Answer<LoginNotification>("alert_button_login", popup => Send(_userManager.ConnectPortalAccount, popup.InUsername, popup.InPassword)));

    /// <summary>
    /// Send passes on two texts only, so the lambda reads the e-mail itself, at the same tap; it
    /// goes out as typed, without trimming.
    /// </summary>
    public void OnRegisterPortal() => Ask<RegisterNotification>(Login("popup_register_portal"), Answer<RegisterNotification>("alert_button_register", popup =>
        Send((name, password) => _userManager.RegisterPortalAccount(name, password, popup.InEmail.Text), popup.InUsername, popup.InPassword)));

    /// <summary>
    /// Send trims the first field unless its kind is Password. A name " bob " goes out as "bob",
    /// while an old password in a password field keeps its blanks.
    /// </summary>
    public void OnChangePassword() => Ask<ChangePasswordNotification>(
        Titled("popup_change_password_title"),
        Answer<ChangePasswordNotification>("alert_button_confirm", popup => Send(_settingsManager.ChangePassword, popup.OldPassword, popup.NewPassword)));

    public void OnChangeEmail() => Ask<ChangeEmailNotification>(
        Titled("popup_change_email_title"),
        Answer<ChangeEmailNotification>("alert_button_confirm", popup => Send(_settingsManager.ChangeEmail, popup.Email, popup.Password)));

    /// <summary>
    /// Two steps: "delete" here only opens the popup that asks for the password, and the button of
    /// that one deletes. Cancel has no handler and so does nothing more than close.
    /// </summary>
    public void OnDeleteAccount() => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this,
        Loca.Get("popup_delete_user_content"),
        Loca.Get("popup_delete_user_title"),
        NotificationIcons.ERROR,
        [new NotificationButton(Loca.Get("alert_button_delete"), _ => AskForPassword()), new NotificationButton(Loca.Get("alert_button_cancel"), null)]));

    public void OnClickSupport()
    {
        // Without a user the number is 0.
        var (game, user) = (Bootstrap.Instance.GetSetting("support/app"), (_user?.PaymentId ?? 0).ToString(CultureInfo.InvariantCulture));
        // The order of salt, user and game is part of the result: another order gives another
        // hash.
        var hash = CryptoHelper.CreateMD5(Bootstrap.Instance.GetSetting("support/salt") + user + game);
        Open($"{Bootstrap.Instance.GetSetting("support/site")}index.php?game={game}&user={user}&hash={hash}&isApp=1");
    }

    public void OnClickImprint() => Open(Loca.Get("link_imprint"));

    public void OnClickPrivacy() => Open(Loca.Get("link_privacy"));

    public void OnClickTerms() => Open(Loca.Get("link_terms"));

    public void OnGameSettingsClicked()
    {
    }

    /// <summary>
    /// From "popup_connect_portal" come the keys "popup_connect_portal_title" and
    /// "popup_connect_portal_description"; both must exist for each key used here.
    /// </summary>
    private static LoginNotificationData Login(string key) => new() { Title = Loca.Get(key + "_title"), Content = Loca.Get(key + "_description") };

    private static StandardNotificationData Titled(string key) => new() { Title = Loca.Get(key) };

    /// <summary>
    /// TPopup must be the same as in the Ask that takes the button: for a popup of another type the
    /// cast gives null, and the answer fails when it reads a field.
    /// </summary>
    private static NotificationButton Answer<TPopup>(string label, Action<TPopup> answer)
        where TPopup : class => new(Loca.Get(label), popup => answer((popup as TPopup)!));

    // A blank behind a name was not meant.
    private static void Send(Action<string, string> call, InputField first, InputField second) =>
        call(first.ContentType == InputKind.Password ? first.Text : first.Text.Trim(), second.Text);

    private void AskForPassword() => Ask<DeleteAccountNotification>(
        Titled("popup_delete_user_title"),
        Answer<DeleteAccountNotification>("alert_button_delete", popup => _settingsManager.DeleteAccount(popup.Password.Text)));

    /// <summary>
    /// TPopup gives only the type to open. Nothing here checks that the data is of the kind which
    /// that popup processes, so the two must be chosen together.
    /// </summary>
    private void Ask<TPopup>(INotificationData data, params NotificationButton[] buttons) => _bus.Publish(new ShowPopupMessage(this, typeof(TPopup), buttons, data));

    private void Open(string address) => World.System<Device>().OpenUrl(address);
}
