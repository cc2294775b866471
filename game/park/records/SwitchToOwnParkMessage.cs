using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Asks for the end of a visit.</summary>
public sealed class SwitchToOwnParkMessage(object sender, Action? callback) : IMessage
{
    public object Sender { get; } = sender;

    public Action? Callback { get; } = callback;
}
