using Tuppets.Core;

namespace Tuppets.Park;

public sealed class GameTickMessage(object sender) : MessageBase(sender);

/// <summary>A simulation tick is about to send its batch: what should travel with it is due now.</summary>
public sealed class PreSimTickMessage(object sender) : MessageBase(sender);

public sealed class SimTickMessage(object sender, ParkState parkState) : MessageBase(sender)
{
    public ParkState ParkState { get; } = parkState;
}
