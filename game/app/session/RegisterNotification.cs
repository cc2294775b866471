using Engine;

namespace Tuppets.App;

/// <summary>Asks for all that a new account of the portal needs.</summary>
public class RegisterNotification : LoginNotification
{
    public Label? EmailPlaceholder { get; set; }

    public InputField InEmail { get; set; }

    public Label? EmailLabel { get; set; }

    protected override InputField[] Inputs => [InUsername, InPassword, InEmail];

    protected override void ProcessData(LoginNotificationData data)
    {
        base.ProcessData(data);
        Show(Loca.Get("popup_email_placeholder"), EmailPlaceholder, EmailLabel);
    }
}
