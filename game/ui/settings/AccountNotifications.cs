using Engine;

namespace Tuppets.Ui;

/// <summary>Asks for a new e-mail address. Whoever opens it adds the button that sends it.</summary>
public class ChangeEmailNotification : AbstractNotification<StandardNotificationData>
{
    public Label? Title { get; set; }

    public InputField Email { get; set; } = null!;

    public InputField Password { get; set; } = null!;

    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        AccountInputs.Begin(Title, data, Email, Password);
    }
}

/// <summary>Asks for the old and the new password.</summary>
public class ChangePasswordNotification : AbstractNotification<StandardNotificationData>
{
    public Label? Title { get; set; }

    public InputField OldPassword { get; set; } = null!;

    public InputField NewPassword { get; set; } = null!;

    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        AccountInputs.Begin(Title, data, OldPassword, NewPassword);
    }
}

/// <summary>Asks for the password once more before everything is gone.</summary>
public class DeleteAccountNotification : AbstractNotification<StandardNotificationData>
{
    public Label? Title { get; set; }

    public InputField Password { get; set; } = null!;

    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        AccountInputs.Begin(Title, data, Password);
    }
}

internal static class AccountInputs
{
    /// <summary>The view may have served before: what was typed then is gone.</summary>
    public static void Begin(Label? title, StandardNotificationData data, params InputField[] inputs)
    {
        if (title != null)
            title.Text = data.Title ?? "";
        foreach (var input in inputs)
            input.Text = "";
    }
}
