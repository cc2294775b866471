using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The server has answered a simulation step with news.</summary>
public sealed class ParkBackendSimulationMessage(object sender, ParkSimulationResponse simulation) : MessageBase(sender)
{
    public ParkSimulationResponse Simulation { get; } = simulation;
}
