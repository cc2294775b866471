/*
 * Marks one of the player's notifications as fetched and returns its id; when MarkFetched finds
 * nothing to mark, the command is refused.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Notifications;

public sealed class SetNotificationFetched : Command
{
    public required string notification_id;
    public JObject? param;

    public override object Run()
    {
        if (!Notification.MarkFetched(Player, notification_id))
            throw new Refusal("there is no notification " + notification_id);
        return notification_id;
    }
}
