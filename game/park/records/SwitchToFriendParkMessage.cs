using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Asks for a visit.</summary>
public sealed class SwitchToFriendParkMessage(object sender, string userId, Action? callback) : IMessage
{
    public object Sender { get; } = sender;

    public string UserId { get; } = userId;

    /// <summary>Called when the park stands.</summary>
    public Action? Callback { get; } = callback;
}
