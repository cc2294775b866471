/*
 * The choices for PopupNotificationFilterLevel in the settings; None is the default value.
 */
namespace Tuppets.Ui;

public enum NotificationFilter
{
    None,
    Miniquests,
}
