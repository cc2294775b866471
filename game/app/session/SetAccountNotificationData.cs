using Tuppets.Ui;

namespace Tuppets.App;

public class SetAccountNotificationData : INotificationData
{
    public Action<SetAccountNotification>? OnSubmitName { get; set; }

    public Action<SetAccountNotification>? OnSubmit { get; set; }

    public Action<SetAccountNotification>? OnClose { get; set; }

    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    /// <summary>False where the player only picks a name.</summary>
    public bool ShowPasswordOptions { get; set; }

    /// <summary>The name that the player has now.</summary>
    public string? SavedUsername { get; set; }
}
