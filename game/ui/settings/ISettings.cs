namespace Tuppets.Ui;

/// <summary>What the player has chosen. It is kept by the server and goes with the player to every device.</summary>
public interface ISettings
{
    string AvatarId { get; set; }

    bool SoundEnabled { get; set; }

    bool AnimationsDisabled { get; set; }

    bool AllowFriendRequests { get; set; }

    NotificationFilter PopupNotificationFilterLevel { get; set; }

    /// <summary>The player has picked the login name; before, a placeholder is shown.</summary>
    bool UsernameValidated { get; set; }

    bool ShowIngameInfos { get; set; }

    bool NotificationsEnabled { get; set; }

    bool HighGraphicsEnabled { get; set; }
}
