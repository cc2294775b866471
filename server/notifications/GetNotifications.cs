using Tuppets.Server.Calls;

namespace Tuppets.Server.Notifications;

/// <summary>All messages for the player, again and again until each is marked as fetched.</summary>
public sealed class GetNotifications : Command
{
    public override object Run() => Notification.Waiting(Player);
}
