using System.Collections;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Asks for a name without a password, for windows in which other players see it.</summary>
public static class UsernamePrompt
{
    private static IUserManager Users => ServiceLocator.Get<IUserManager>();

    /// <param name="window">The server's answers are heard as long as it is open.</param>
    /// <param name="onClose">Called with or without a name.</param>
    public static void Show(ViewModelBehavior window, Action? onClose)
    {
        var bus = ServiceLocator.Get<IMessageBus>();
        window.AddSubscribtionForCleanup(bus.Subscribe<ValidatedCredentialsMessage>(OnCredentialsValidated));
        bus.Publish(new ShowPopupMessage(window, typeof(SetAccountNotification), [], new SetAccountNotificationData
        {
            Title = Loca.Get("popup_set_username_title"),
            Content = Loca.Get("popup_set_username_description"),
            SavedUsername = "",
            OnSubmitName = popup => Users.ValidateUsername(popup.InUsername.Text),
            OnSubmit = popup => window.StartRoutine(OnSubmitAccount(popup.InUsername.Text)),
            OnClose = _ => onClose?.Invoke(),
        }));
    }

    // What the player did before belongs to the old name.
    private static IEnumerator OnSubmitAccount(string name)
    {
        yield return Bootstrap.Instance.SaveFirst();
        Users.SetAccount(name, "");
    }

    private static void OnCredentialsValidated(ValidatedCredentialsMessage message)
    {
        if (PopupManager.Instance?.GetCurrentNotification() is not SetAccountNotification popup)
            return;

        if (message.MessageReason == ValidatedCredentialsMessage.Reason.UsernameAllreadyGiven)
            popup.SetNameInvalid(Loca.Get("username_already_in_use"));
        else if (message.MessageReason is ValidatedCredentialsMessage.Reason.CredentialsAreValid or ValidatedCredentialsMessage.Reason.AccountSet)
            popup.SetNameValid();
    }
}
