/*
 * Tells of a change from one instance to another, with both ends and whether the player is home.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class ParkSwitchedMessage(Instance old, Instance @new, object sender, bool own) : IMessage
{
    public Instance Old { get; } = old;

    public Instance New { get; } = @new;

    public object Sender { get; } = sender;

    /// <summary>The player is back home.</summary>
    public bool IsOwn { get; } = own;
}
