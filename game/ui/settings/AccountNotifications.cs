using Engine;

namespace Tuppets.Ui;

/// <summary>Asks for a new e-mail address. Whoever opens it adds the button that sends it.</summary>
public class ChangeEmailNotification : AccountNotification
{
    public InputField Email { get; set; } = null!;

    public InputField Password { get; set; } = null!;

    protected override InputField[] Inputs => [Email, Password];
}

/// <summary>Asks for the old and the new password.</summary>
public class ChangePasswordNotification : AccountNotification
{
    public InputField OldPassword { get; set; } = null!;

    public InputField NewPassword { get; set; } = null!;

    protected override InputField[] Inputs => [OldPassword, NewPassword];
}

/// <summary>Asks for the password once more before everything is gone.</summary>
public class DeleteAccountNotification : AccountNotification
{
    public InputField Password { get; set; } = null!;

    protected override InputField[] Inputs => [Password];

    // Too much is lost by a key that is pressed out of habit.
    protected override void Send()
    {
    }
}

public abstract class AccountNotification : FormNotification<StandardNotificationData>
{
    public Label? Title { get; set; }

    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        if (Title != null)
            Title.Text = data.Title ?? "";
    }
}
