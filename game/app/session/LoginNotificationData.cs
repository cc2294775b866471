/*
 * Carries the texts and popup settings for LoginNotification, which shows a null text as empty.
 */
using Tuppets.Ui;

namespace Tuppets.App;

public class LoginNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }
}
