/*
 * Holds the player's choices together with the JSON names under which they are read and written.
 * The names differ from those of the properties: a property can be renamed freely, but with
 * another JSON name the values sent under the old one are no longer found.
 */
using Newtonsoft.Json;

namespace Tuppets.Ui;

public class Settings : ISettings
{
    [JsonProperty("avatar_id")]
    public string AvatarId { get; set; } = "";

    [JsonProperty("sound_enabled")]
    public bool SoundEnabled { get; set; }

    /// <summary>
    /// Reversed: true means no animations.
    /// </summary>
    [JsonProperty("graphic_settings_animations_off")]
    public bool AnimationsDisabled { get; set; }

    [JsonProperty("invite_enabled")]
    public bool AllowFriendRequests { get; set; }

    [JsonProperty("popup_notification_filter")]
    public NotificationFilter PopupNotificationFilterLevel { get; set; }

    [JsonProperty("username_validated")]
    public bool UsernameValidated { get; set; }

    [JsonProperty("show_ingame_infos")]
    public bool ShowIngameInfos { get; set; }

    [JsonProperty("enable_building_notifies")]
    public bool NotificationsEnabled { get; set; }

    [JsonProperty("enable_high_graphics")]
    public bool HighGraphicsEnabled { get; set; }
}
