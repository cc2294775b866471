namespace Tuppets.Park;

/// <summary>Changes as time passes in the own park. Modules of its entities are registered by themselves.</summary>
public interface ISimulationListener
{
    /// <summary>One step with the rates of the state, about every minute.</summary>
    void AdvanceSimulation(ParkState state);

    /// <summary>The game tick, every three seconds: look whether something is due.</summary>
    void UpdateSimulation();
}
