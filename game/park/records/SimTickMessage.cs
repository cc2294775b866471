/*
 * Hands over the simulator's own state object, not a copy.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class SimTickMessage(object sender, ParkState parkState) : MessageBase(sender)
{
    public ParkState ParkState { get; } = parkState;
}
