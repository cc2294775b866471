/*
 * Fills a popup form for a name and a password. Title and description come from the data of
 * whoever opens it, the texts around the inputs from the translations. RegisterNotification
 * extends it by overriding Inputs and ProcessData, so both have to stay overridable.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Asks for a name and a password. Whoever opens it adds the button that does something with them.</summary>
public class LoginNotification : FormNotification<LoginNotificationData>
{
    public Picture? Icon { get; set; }

    public Label? Title { get; set; }

    public Label? Description { get; set; }

    public Label? UsernamePlaceholder { get; set; }

    public Label? PasswordPlaceholder { get; set; }

    public InputField InUsername { get; set; }

    public InputField InPassword { get; set; }

    public Label? UsernameLabel { get; set; }

    public Label? PasswordLabel { get; set; }

    protected override InputField[] Inputs => [InUsername, InPassword];

    /// <summary>
    /// Labels are optional in the layout, so null ones are skipped. Several can share one text, as
    /// a placeholder and its label do.
    /// </summary>
    protected static void Show(string text, params Label?[] labels)
    {
        foreach (var label in labels)
        {
            if (label != null)
                label.Text = text;
        }
    }

    protected override void ProcessData(LoginNotificationData data)
    {
        base.ProcessData(data);
        Show(data.Content ?? "", Description);
        Show(data.Title ?? "", Title);
        Show(Loca.Get("popup_username_placeholder"), UsernamePlaceholder, UsernameLabel);
        Show(Loca.Get("popup_password"), PasswordPlaceholder, PasswordLabel);
    }
}
