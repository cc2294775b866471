using System.Collections;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Asks for the name by which others know the player, alone or with a password.</summary>
public static class AccountPrompt
{
    private static IUserManager Users => ServiceLocator.Get<IUserManager>();

    // With either of them the village is found again from anywhere.
    private static bool HasWayBack => PortalLoginData.Exists() || Bootstrap.LoginData.LoadFromPlayerPrefs() is { Password.Length: > 0 };

    /// <param name="onClose">Called with or without a name.</param>
    public static void AskForName(Action? onClose) => Show("popup_set_username", false, onClose);

    public static void AskForPassword(Action? onClose = null) => Show("popup_set_account", true, onClose);

    /// <summary>
    /// For whatever logs in to another village. This one would be lost if only this device knows it, so the player hears of that
    /// and can give it a name and password first.
    /// </summary>
    public static void BeforeLeaving(Action leave)
    {
        if (HasWayBack)
        {
            leave();
            return;
        }
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(
            Users,
            Loca.Get("popup_no_way_back_content"),
            Loca.Get("popup_no_way_back_title"),
            NotificationIcons.ERROR,
            [
                new NotificationButton(Loca.Get("popup_set_account_title"), _ => AskForPassword(() => LeaveIfSafe(leave))),
                new QuietNotificationButton(Loca.Get("alert_button_leave_village"), _ => leave()),
            ]));
    }

    private static void LeaveIfSafe(Action leave)
    {
        if (HasWayBack)
            leave();
    }

    private static void Show(string text, bool hasPassword, Action? onClose)
    {
        var data = new SetAccountNotificationData
        {
            Title = Loca.Get(text + "_title"),
            Content = Loca.Get(text + "_description"),
            SavedUsername = Users.User.Settings.UsernameValidated ? Users.User.Username : "",
            ShowPasswordOptions = hasPassword,
            OnSubmitName = popup => Users.ValidateUsername(popup.InUsername.Text),
            OnSubmit = popup => ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(SetAccount(popup.InUsername.Text, popup.InPassword.Text)),
            OnClose = _ => onClose?.Invoke(),
        };
        ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(Users, typeof(SetAccountNotification), [], data) { IsAnswer = true });
    }

    // What the player did before belongs to the old name.
    private static IEnumerator SetAccount(string name, string password)
    {
        yield return Bootstrap.Instance.SaveFirst();
        Users.SetAccount(name, password);
    }
}
